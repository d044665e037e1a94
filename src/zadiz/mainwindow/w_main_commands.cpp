// The commands of the main window, named by the captions of its toolbars.
#include <QClipboard>
#include <QGuiApplication>
#include <QHash>
#include <QRandomGenerator>

#include "runtime/window/questions.h"
#include "zadiz/annotations/verse_notes.h"
#include "zadiz/annotations/w_etiketler.h"
#include "zadiz/annotations/w_silme.h"
#include "zadiz/app/globals.h"
#include "zadiz/app/list_functions.h"
#include "zadiz/app/w_about.h"
#include "zadiz/content/sura_functions.h"
#include "zadiz/content/word_meanings.h"
#include "zadiz/mainwindow/verse_records.h"
#include "zadiz/mainwindow/w_main.h"
#include "zadiz/pending.h"

namespace {
template <class W, class... Arguments>
void showWindow(Arguments... arguments) {
    openWindow<W>(arguments...);
    if (W* window = the<W>()) window->bringUp();
}
}  // namespace

void w_main::wf_islem(const QString& as_islem) {
    using Command = void (*)(w_main&);
    static const QHash<QString, Command> commands = {
        // Windows
        {"Güncelleme", [](w_main&) { showWindow<w_guncelleme>(); }},
        {"Grafik", [](w_main& w) { showWindow<w_grafik>(&w); }},
        {"Ayarlar", [](w_main& w) { showWindow<w_settings>(&w); }},
        {"Yazdır", [](w_main&) { showWindow<w_yazdir>(); }},
        {"Hakkında", [](w_main& w) { openWindow<w_about>(&w).runModal(); }},
        {"Veritabanını Sıfırla", [](w_main& w) { openWindow<w_silme>(&w).runModal(); }},
        {"Sunum", [](w_main&) { showWindow<w_ayet_detay_kontrol>(); }},
        {"Etiketler",
         [](w_main&) {
             if (auto* tags = the<w_etiketler>()) tags->setShown(!tags->isShown());
         }},
        {"Ayet Büyüt", [](w_main& w) { w.showInPresentation(); }},
        {"Slide Gösterisi (Rastgele)", [](w_main& w) { w.switchSlideShow("R"); }},
        {"Slide Gösterisi (Sıralı)", [](w_main& w) { w.switchSlideShow("S"); }},
        // The verse in other forms
        {"Tefsir", [](w_main& w) { w.switchCommentary(); }},
        {"Meal Kıyaslama", [](w_main& w) { w.wf_meal_kiyas(); }},
        {"Ses", [](w_main& w) { w.switchSound(); }},
        {"Küçült", [](w_main& w) { w.zoomBy(-5); }},
        {"Büyüt", [](w_main& w) { w.zoomBy(+5); }},
        {"Ayet Genişlet/Daralt", [](w_main& w) { w.pb_9_clicked(); }},
        {"Ayet Kopyala", [](w_main& w) { w.copyVerse(); }},
        {"Tüm Ayetleri Kopyala", [](w_main& w) { w.copyAllVerses(); }},
        // Another verse
        {"Rastgele Ayet", [](w_main& w) { w.showRandomVerse(); }},
        {"Önceki Sure", [](w_main& w) { w.previousSura(FirstVerse); }},
        {"Önceki Ayet", [](w_main& w) { w.previousVerse(); }},
        {"Sonraki Ayet", [](w_main& w) { w.nextVerse(); }},
        {"Sonraki Sure", [](w_main& w) { w.nextSura(); }},
        // Another view
        {"Ara", [](w_main& w) { w.search(); }},
        {"Seçtiklerim", [](w_main& w) { w.showFavourites(); }},
        {"İlgili Ayetler", [](w_main& w) { w.showRelatedVerses(); }},
        {"Normal Görünüme Dön", [](w_main& w) { w.returnToNormalView(); }},
        {"Kaydet",
         [](w_main& w) {
             const QString error = w.save();
             if (!error.isEmpty()) questions::ask("HATA", error, questions::Stop);
         }},
    };
    if (const Command command = commands.value(as_islem)) command(*this);
}

// ---- The verse in other forms ----

void w_main::switchCommentary() {
    dw_tefsir.setShown(!dw_tefsir.isShown());
    // It shares its place with the verse table.
    if (dw_tefsir.isShown()) dw_tefsir.raise();
    focusText();
    // Without a verse the pane is empty.
    if (wf_ayet_change(dw_zadiz.currentRow()) != 0) wf_tefsir();
}

void w_main::switchSound() {
    gb_ses = !gb_ses;
    uo_toolbarstrip2.of_setimage("Ses", gb_ses ? "sound-on.svg" : "sound-off.svg");
    if (gb_ses) ib_ses_clicked = true;
    wf_ses();
}

void w_main::zoomBy(int percent) {
    il_kuranzoom += percent;
    wf_zoom();
}

namespace {
QString verseBlock(const QString& sura, const QString& ayet, const QString& transliteration,
                   const QString& translation) {
    return '[' + sura + '-' + ayet + "]\n" + transliteration + '\n' + translation + "\n\n";
}
}  // namespace

void w_main::copyVerse() {
    QGuiApplication::clipboard()->setText(verseBlock(is_aktif_sure,
                                                     QString::number(ii_aktif_ayet_no),
                                                     is_aktif_ayet2, is_aktif_ayet) +
                                          f_kelimeler_compute(ii_aktif_sure_no, ii_aktif_ayet_no));
}

void w_main::copyAllVerses() {
    QString text;
    for (int row = 1; row <= dw_zadiz.rowCount(); ++row)
        text +=
            verseBlock(f_sure_adi(dw_zadiz.number(row, "sure_no")), dw_zadiz.text(row, "ayet_no"),
                       dw_zadiz.text(row, "ayet_text2"), dw_zadiz.text(row, "ayet_text"));
    if (!text.isEmpty()) QGuiApplication::clipboard()->setText(text);
}

// ---- Presentation ----

void w_main::showInPresentation() {
    if (!the<w_ayet_detay>()) openWindow<w_ayet_detay>();
    if (auto* detail = the<w_ayet_detay>()) {
        // Without taking the keyboard: the command follows every verse.
        if (!detail->isShown()) detail->setShown(true);
        if (detail->state() == Minimized) detail->setState(Normal);
    }
    if (!the<w_ayet_detay_kontrol>()) openWindow<w_ayet_detay_kontrol>();
    wf_ayet_detay(gdw_aktif_detay);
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

    if (gs_ekran_koruyucu_tip.isEmpty() || gs_ekran_koruyucu_tip == order)
        gb_ekran_koruyucu = !gb_ekran_koruyucu;
    gs_ekran_koruyucu_tip = order;
    uo_toolbarstrip2.of_setimage(own.caption, gb_ekran_koruyucu ? "stop.ico" : own.picture);
    if (gb_ekran_koruyucu) uo_toolbarstrip2.of_setimage(other.caption, other.picture);
    uo_toolbarstrip2.of_reorganize();

    if (!the<w_ayet_detay>()) openWindow<w_ayet_detay>();
    if (!the<w_ayet_detay_kontrol>()) openWindow<w_ayet_detay_kontrol>();
    wf_ayet_detay(gdw_aktif_detay);
}

// ---- Another verse ----

void w_main::showRandomVerse() {
    if (ib_ara && dw_zadiz.rowCount() == 0) return;
    if (ib_ara)
        showVerseRow(randomRow(dw_zadiz.rowCount()));
    else
        followSuraList(
            dw_sure.find(QStringLiteral("detay_mi = 0 and sure_no = %1").arg(randomRow(114)), 1,
                         dw_sure.rowCount()),
            RandomVerse);
    uo_baslik.of_text(
        QStringLiteral("RASTGELE AYET:%1-%2").arg(is_aktif_sure).arg(ii_aktif_ayet_no));
    dw_zadiz.setObjectText("t_baslik", "");
    titleNamesVerse_ = true;
}

/// To the nearest sura above, past the verse rows of open ones. From a verse row it goes to the row
/// above the verse's own sura, which in an open sura is its last verse.
void w_main::previousSura(Verse verse) {
    int row = dw_sure.currentRow();
    const bool fromVerse = row && dw_sure.number(row, "detay_mi") == 1;
    do
        --row;
    while (row > 0 && dw_sure.number(row, "detay_mi") == 1);
    if (fromVerse) --row;
    if (row > 0) followSuraList(row, verse);
}

void w_main::nextSura() {
    int row = dw_sure.find("detay_mi = 0", dw_sure.currentRow() + 1, dw_sure.rowCount());
    if (row < 1) return;
    if (dw_sure.number(row, "detay_acik") == 1) ++row;
    dw_sure.setCurrentRow(row);
}

void w_main::previousVerse() {
    const int row = id_aktifdw->currentRow();
    if (row == 1)
        previousSura(LastVerse);
    else
        id_aktifdw->setCurrentRow(row - 1);
}

void w_main::nextVerse() {
    const int row = id_aktifdw->currentRow();
    if (row < id_aktifdw->rowCount())
        id_aktifdw->setCurrentRow(row + 1);
    else
        nextSura();
}

// ---- Another view ----

void w_main::showFavourites() {
    ib_grup_ara = false;
    wf_arama("yildiz_secim = 1");
    setViewTitle("SEÇTİKLERİM");
}

void w_main::showRelatedVerses() {
    const QString title = QStringLiteral("İLGİLİ AYETLER: %1-%2")
                              .arg(f_sure_adi(ii_aktif_sure_no))
                              .arg(ii_aktif_ayet_no);
    const VerseNotes notes(dw_zadiz.table(), {ii_aktif_sure_no, ii_aktif_ayet_no});
    QString filter;
    for (const VerseNumber& verse : notes.relatedVerses())
        filter +=
            QStringLiteral("(sure_no = %1 and ayet_no = %2) or ").arg(verse.sure).arg(verse.ayet);
    ib_grup_ara = false;
    wf_arama(filter + " 0 = 1 ");
    setViewTitle(title);
}

void w_main::returnToNormalView() {
    const int sure = ii_aktif_sure_no, ayet = ii_aktif_ayet_no;
    if (!VerseNotes(dw_zadiz.table(), {sure, ayet}).exists()) {
        // A link to a verse that there is not leads nowhere.
        wf_ayet_change(dw_zadiz.currentRow());
        return;
    }
    removeAddedRows(dw_zadiz.table());
    ib_ara = ib_grup_ara = ib_meal_kiyas = false;
    uo_toolbarstrip.of_setenabled("Normal Görünüme Dön", false);
    setLabelsShown(false);
    setViewTitle("");

    f_dw_copy(dw_sure_org, dw_sure);
    gs_filter = QStringLiteral("sure_no = %1").arg(sure);
    moveSuraListQuietly(dw_sure.find(gs_filter, 1, dw_sure.rowCount()));
    dw_zadiz.setFilter(gs_filter);
    dw_zadiz.setSort("sure_no A, ayet_no A");
    showVerseRow(std::max(
        1, dw_zadiz.find(QStringLiteral("ayet_no = %1").arg(ayet), 1, dw_zadiz.rowCount())));
    if (auto* chart = the<w_grafik>()) chart->wf_grafik();
}

/// The labels of the comparison and the tag-group view.
void w_main::setLabelsShown(bool shown) {
    dw_zadiz.setObjectVisible("aciklama", shown);
    dw_zadiz.setObjectVisible("c_sira", shown);
}

QString w_main::save() {
    // Start-up found the file damaged and has said that it stays as it is.
    if (is_aktif_db_file.isEmpty()) return {};
    return saveVerses(dw_zadiz.table(), is_aktif_db_file);
}
