// The commands of the main window, named by the captions of its toolbars.
#include <QClipboard>
#include <QGuiApplication>
#include <QHash>

#include "runtime/window/questions.h"
#include "zadiz/annotations/w_etiketler.h"
#include "zadiz/annotations/w_silme.h"
#include "zadiz/app/globals.h"
#include "zadiz/app/w_about.h"
#include "zadiz/content/sura_functions.h"
#include "zadiz/content/word_meanings.h"
#include "zadiz/mainwindow/w_main.h"
#include "zadiz/network/w_guncelleme.h"
#include "zadiz/presentation/screen/w_ayet_detay.h"
#include "zadiz/presentation/w_ayet_detay_kontrol.h"
#include "zadiz/printing/w_grafik.h"
#include "zadiz/printing/w_yazdir.h"
#include "zadiz/settings/w_settings.h"

namespace {
// For windows that stay open beside the main window. bringUp() follows even when the window was
// open already, so repeating the command fetches it to the front. Windows that must be finished
// first use runModal() instead.
template <class W, class... Arguments>
void showWindow(Arguments... arguments) {
    openWindow<W>(arguments...).bringUp();
}
}  // namespace

void w_main::wf_islem(const QString& as_islem) {
    using Command = void (*)(w_main&);
    // Built once, at the first call. The lambdas capture nothing, which lets them be stored as
    // plain function pointers, and they get the window as an argument. The keys must match the
    // captions letter for letter, also those passed by the buttons of the panes and by
    // stepSlideShow().
    static const QHash<QString, Command> commands = {
        // Windows
        {"Güncelleme", [](w_main& w) { openWindow<w_guncelleme>(&w).runModal(); }},
        {"Grafik", [](w_main& w) { showWindow<w_grafik>(&w); }},
        {"Ayarlar", [](w_main& w) { showWindow<w_settings>(&w); }},
        {"Yazdır", [](w_main& w) { openWindow<w_yazdir>(&w).runModal(); }},
        {"Hakkında", [](w_main& w) { openWindow<w_about>(&w).runModal(); }},
        {"Veritabanını Sıfırla", [](w_main& w) { openWindow<w_silme>(&w).runModal(); }},
        {"Sunum", [](w_main&) { showWindow<w_ayet_detay_kontrol>(); }},
        {"Etiketler",
         [](w_main&) {
             auto* tags = the<w_etiketler>();
             // A switch: hides the window when it is in sight and otherwise brings it up. Unlike
             // the neighbouring commands it does not open one that is missing.
             if (tags) tags->isInSight() ? tags->setShown(false) : tags->bringUp();
         }},
        {"Ayet Büyüt", [](w_main& w) { w.showInPresentation(); }},
        {"Slide Gösterisi (Rastgele)", [](w_main& w) { w.switchSlideShow("R"); }},
        {"Slide Gösterisi (Sıralı)", [](w_main& w) { w.switchSlideShow("S"); }},
        // The verse in other forms
        {"Tefsir", [](w_main& w) { w.details.switchCommentary(); }},
        {"Meal Kıyaslama", [](w_main& w) { w.wf_meal_kiyas(); }},
        {"Ses", [](w_main& w) { w.switchSound(); }},
        {"Küçült", [](w_main& w) { w.zoomBy(-5); }},
        {"Büyüt", [](w_main& w) { w.zoomBy(+5); }},
        {"Ayet Genişlet/Daralt", [](w_main& w) { w.switchRowHeight(); }},
        {"Ayet Kopyala", [](w_main& w) { w.copyVerse(); }},
        {"Tüm Ayetleri Kopyala", [](w_main& w) { w.copyAllVerses(); }},
        // Another verse
        {"Rastgele Ayet", [](w_main& w) { w.showRandomVerse(); }},
        {"Önceki Sure", [](w_main& w) { w.suras.previousSura(SuraList::FirstVerse); }},
        {"Önceki Ayet", [](w_main& w) { w.previousVerse(); }},
        {"Sonraki Ayet", [](w_main& w) { w.nextVerse(); }},
        {"Sonraki Sure", [](w_main& w) { w.suras.nextSura(); }},
        // Another view
        {"Ara", [](w_main& w) { w.search.run(); }},
        {"Seçtiklerim", [](w_main& w) { w.showResults("yildiz_secim = 1", "SEÇTİKLERİM"); }},
        {"İlgili Ayetler", [](w_main& w) { w.showRelatedVerses(); }},
        {"Normal Görünüme Dön",
         [](w_main& w) {
             w.returnToNormalView({ii_aktif_sure_no, ii_aktif_ayet_no});
         }},
        {"Kaydet",
         [](w_main& w) {
             const QString error = w.verseSaver.saveNow();
             if (!error.isEmpty()) questions::ask("HATA", error, questions::Stop);
         }},
    };
    // An unknown caption yields a null pointer and is passed over without a message.
    if (const Command command = commands.value(as_islem)) command(*this);
}

// ---- Sound ----

void w_main::switchSound() {
    gb_ses = !gb_ses;
    uo_toolbarstrip2.of_setimage("Ses", gb_ses ? "sound-on.svg" : "sound-off.svg");
    // Set before wf_ses() and just when switching on. wf_ses() itself runs in both directions,
    // since it also has to react to the sound going off.
    if (gb_ses) reciter.ib_ses_clicked = true;
    reciter.wf_ses();
}

// ---- Copying ----

namespace {
// The empty line at the end separates one verse from the next, and in copyVerse() the verse from
// its word meanings.
QString verseBlock(int sure, int ayet, const QString& transliteration, const QString& translation) {
    return '[' + verseName(sure, ayet) + "]\n" + transliteration + '\n' + translation + "\n\n";
}
}  // namespace

void w_main::copyVerse() {
    // Takes the verse from the shared variables, not from the table, so it does not depend on a
    // row.
    QGuiApplication::clipboard()->setText(
        verseBlock(ii_aktif_sure_no, ii_aktif_ayet_no, is_aktif_ayet2, is_aktif_ayet) +
        f_kelimeler_compute(ii_aktif_sure_no, ii_aktif_ayet_no));
}

void w_main::copyAllVerses() {
    QString text;
    for (int row = 1; row <= dw_zadiz.rowCount(); ++row)
        text += verseBlock(dw_zadiz.number(row, "sure_no"), dw_zadiz.number(row, "ayet_no"),
                           dw_zadiz.text(row, "ayet_text2"), dw_zadiz.text(row, "ayet_text"));
    // With an empty table the clipboard keeps what it had.
    if (!text.isEmpty()) QGuiApplication::clipboard()->setText(text);
}

// ---- Presentation ----

void w_main::showInPresentation() {
    if (auto* detail = the<w_ayet_detay>()) detail->bringUp();
    fillActiveBox();
}

/// Starts and stops the slide show of one order; while the other order runs, it only changes the
/// order.
void w_main::switchSlideShow(const QString& order) {
    struct Item {
        const char *caption, *picture;
    };
    static const Item random = {"Slide Gösterisi (Rastgele)", "slides-random.svg"};
    static const Item sequential = {"Slide Gösterisi (Sıralı)", "slides.svg"};
    const auto& [own, other] =
        order == "R" ? std::pair(random, sequential) : std::pair(sequential, random);

    // With "S" running, a call with "R" leaves the flag true and just replaces the order below; a
    // second call with "R" then stops the show. The comparison needs the old order, so the
    // assignment has to come after it.
    if (gs_ekran_koruyucu_tip.isEmpty() || gs_ekran_koruyucu_tip == order)
        gb_ekran_koruyucu = !gb_ekran_koruyucu;
    gs_ekran_koruyucu_tip = order;
    if (goTo.isInUse()) focusText();  // or else the slide show would rest from the start
    uo_toolbarstrip2.of_setimage(own.caption, gb_ekran_koruyucu ? "stop.ico" : own.picture);
    // The other button may still carry the stop picture from before a change of order, so it gets
    // its own picture back.
    if (gb_ekran_koruyucu) uo_toolbarstrip2.of_setimage(other.caption, other.picture);
    uo_toolbarstrip2.of_reorganize();
    // Filling the box also applies the switch: wf_ayet_detay() reads the flag and the order, and
    // sets the icon and timer of the presentation by them.
    fillActiveBox();
}

void w_main::fillActiveBox() {
    // Both windows are opened first, because the lines below use them without a test.
    if (!the<w_ayet_detay>()) openWindow<w_ayet_detay>();
    if (!the<w_ayet_detay_kontrol>()) openWindow<w_ayet_detay_kontrol>();
    // After several verses at once the last box is active, also where the view leaves it out.
    if (gdw_aktif_detay && !gdw_aktif_detay->isShown())
        gdw_aktif_detay = &the<w_ayet_detay_kontrol>()->activeBox();
    the<w_ayet_detay_kontrol>()->stopEndedMedia();
    // A null active box is allowed here: wf_ayet_detay() then takes the first box and makes it the
    // active one.
    if (!gb_ekran_koruyucu) return wf_ayet_detay(gdw_aktif_detay);
    wf_ayet_detay(&the<w_ayet_detay>()->slideBox());
    the<w_ayet_detay>()->restUnderFilm();
}

void w_main::stepSlideShow() {
    // The row alone would not do: going from row 1 of one sura to row 1 of another is a move,
    // though the row number stays the same.
    const auto place = [this] { return std::pair(ii_aktif_sure_no, dw_zadiz.currentRow()); };
    const auto before = place();
    wf_islem(gs_ekran_koruyucu_tip == "R" ? "Rastgele Ayet" : "Sonraki Ayet");
    // An unchanged place means that the command found nowhere to go, as at the end of a result
    // list.
    if (place() == before) beginAnew();
}

void w_main::beginAnew() {
    // Where the verses run on from sura to sura, the beginning is the first sura; in other views
    // it is the first row listed.
    if (goesOnInNextSura()) return suras.firstSura();
    readAnew(1);
}

void w_main::readAnew(int row) {
    // Set before the row is shown, so that the request is in place when the verse changes. An
    // empty table leaves it alone, or it would linger until some later verse.
    if (dw_zadiz.rowCount() > 0) reciter.ib_ses_clicked = true;
    showVerseRow(row);
}
