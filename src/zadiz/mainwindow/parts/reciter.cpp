#include "zadiz/mainwindow/parts/reciter.h"

#include "runtime/media/sound.h"
#include "zadiz/app/globals.h"
#include "zadiz/content/missing_file.h"
#include "zadiz/content/recitation.h"
#include "zadiz/presentation/screen/w_ayet_detay.h"

namespace {
/// As the settings name them, in the order of the list.
const QStringList kLanguages = {"AR", "TR"};

QString currentRecitation() {
    return recitationFile(gstr_settings.okuma_dili, ii_aktif_sure_no, ii_aktif_ayet_no);
}
}  // namespace

Reciter::Reciter(Desk& desk) : desk(desk) {
    ddlb_ses_dili.select(int(kLanguages.indexOf(gstr_settings.okuma_dili)) + 1);
    ddlb_ses_dili.selectionChanged.connect(this, &Reciter::ddlb_ses_dili_selectionchanged);
}

int Reciter::wf_ses() {
    if (ib_loading) return -1;
    const QString file = currentRecitation();
    // At once: the next one may have to be fetched first.
    if (!gb_ses || gb_kapat || file != gs_last_played) sound::stop();
    if (gb_kapat) return 0;
    const auto takeUp = [=, this] { takeUpRecitation(file); };
    if (gb_ses && !file.isEmpty()) {
        fetchMissingFile(
            {&desk.host, file, desk.statusTeller(), file + " ses dosyası indiriliyor...", takeUp});
        // As if it were there already: a reader who goes back hears the verse before once more.
        if (isRecitationAwaited()) gs_last_played.clear();
    } else {
        giveUpRecitation();
        takeUp();
    }
    return 0;
}

void Reciter::takeUpRecitation(const QString& file) {
    // The reader may have gone on while it was fetched.
    if (file != currentRecitation()) return;
    if (file == gs_last_played && !file.isEmpty() && !ib_ses_clicked) return;

    gs_last_played = file;
    gl_last_played_length = f_play_mp3(file, gb_ses ? 1 : 0);
    if (auto* detail = the<w_ayet_detay>();
        detail && gb_ekran_koruyucu && !detail->restUnderFilm())
        detail->setTimer(slideSeconds());
    ib_ses_clicked = false;
}

void Reciter::ddlb_ses_dili_selectionchanged(int index) {
    gstr_settings.okuma_dili = kLanguages.value(index - 1, gstr_settings.okuma_dili);
    wf_ses();
}

int Reciter::slideSeconds() {
    return gl_last_played_length > 0 ? gl_last_played_length / 1000 + 1 : 28;
}
