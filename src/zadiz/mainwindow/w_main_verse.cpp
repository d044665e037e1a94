// The current verse, and the steps to another one.
#include "runtime/window/posted.h"
#include "zadiz/app/globals.h"
#include "zadiz/content/sura_functions.h"
#include "zadiz/mainwindow/w_main.h"
#include "zadiz/presentation/screen/w_ayet_detay.h"
#include "zadiz/presentation/w_ayet_detay_kontrol.h"

// ---- The current verse ----

int w_main::wf_ayet_change(int ai_row) {
    if (ib_loading || ib_resize || ai_row < 1 || ai_row > dw_zadiz.rowCount()) return -1;

    ii_aktif_sure_no = dw_zadiz.number(ai_row, "sure_no");
    ii_aktif_ayet_no = dw_zadiz.number(ai_row, "ayet_no");
    is_aktif_ayet = dw_zadiz.text(ai_row, "ayet_text");
    is_aktif_ayet2 = dw_zadiz.text(ai_row, "ayet_text2");
    is_aktif_aciklama = dw_zadiz.text(ai_row, "aciklama").trimmed();
    is_aktif_sure = f_sure_adi(ii_aktif_sure_no);
    suras.moveTo(ai_row);
    // The title of a random verse lasts only as long as that verse is current.
    if (titleNamesVerse_) setViewTitle(viewTitle_);

    const QString sure = QString::number(ii_aktif_sure_no);
    const QString ayet = QString::number(ii_aktif_ayet_no);
    goTo.showCurrentVerse();
    gstr_settings.son_okunan_sure = sure;
    gstr_settings.son_okunan_ayet = ayet;

    details.wf_hat_picture_size();
    const auto* detail = the<w_ayet_detay>();
    if (gb_ekran_koruyucu)
        post(this, [this] { fillActiveBox(); });
    else if (detail && detail->isInUse() && gstr_settings.otomatik_detaya_yansit == "1")
        post(this, [this] { wf_islem("Ayet Büyüt"); });
    if (auto* control = the<w_ayet_detay_kontrol>())
        control->showVerse(sure + "/" + is_aktif_sure + "-" + ayet + "\r\n" + is_aktif_ayet,
                           sure + "-" + ayet);

    refreshPanes(ai_row);
    post(this, [this] { reciter.wf_ses(); });
    return 0;
}

/// The side panes follow the verse while the main window is in front, or the presentation's control
/// window when the user wants that; otherwise they are emptied.
void w_main::refreshPanes(int row) {
    const bool follow = gs_aktif_window == "w_main" || (gs_aktif_window == "w_ayet_detay_kontrol" &&
                                                        gstr_settings.detay_ayet_bilgi == "1");
    follow ? panes.fill(row) : panes.clear();
    if (dw_tefsir.isShown()) {
        details.wf_tefsir();
        details.wf_arapca_hat();
    }
    if (follow) recent.wf_songez();
}

// ---- Stepping ----

/// Nothing lies beyond the ends of a result view or a comparison, however the suras are sorted.
bool w_main::goesOnInNextSura() const { return !ib_ara && !ib_meal_kiyas; }

void w_main::previousVerse() {
    const int row = id_aktifdw->currentRow();
    if (row > 1)
        id_aktifdw->setCurrentRow(row - 1);
    else if (row > 0 && goesOnInNextSura())
        suras.previousSura(SuraList::LastVerse);
}

void w_main::nextVerse() {
    const int row = id_aktifdw->currentRow();
    if (row < id_aktifdw->rowCount())
        id_aktifdw->setCurrentRow(row + 1);
    else if (row > 0 && goesOnInNextSura())
        suras.nextSura();
}

void w_main::showRandomVerse() {
    if (!suras.showRandomVerse()) return;
    uo_baslik.of_text("RASTGELE AYET:" + verseName(ii_aktif_sure_no, ii_aktif_ayet_no));
    dw_zadiz.setObjectText("t_baslik", "");
    titleNamesVerse_ = true;
}
