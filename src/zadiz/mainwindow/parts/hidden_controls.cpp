/*
 * Sets up controls that start hidden and connects them with work shared with the other parts:
 * stepping, searching, printing, copying and exporting. Steps write numbers into the go-to boxes
 * and then use their jump, so both ways of moving follow the same rules. The list that id_aktifdw
 * points to at that moment is the one that is stepped through, zoomed or printed. Other buttons
 * only pass a command text to the desk.
 */
#include "zadiz/mainwindow/parts/hidden_controls.h"

#include <QClipboard>
#include <QGuiApplication>
#include <QPrinter>

#include "runtime/files/paths.h"
#include "runtime/files/safe_file.h"
#include "runtime/window/questions.h"
#include "zadiz/app/globals.h"
#include "zadiz/app/maker.h"
#include "zadiz/content/commentary.h"
#include "zadiz/content/search_filter.h"
#include "zadiz/mainwindow/kept_verse.h"

HiddenControls::HiddenControls(Desk& desk, const SuraList& suras, GoToBoxes& goTo,
                               SearchBox& search, VerseDetails& details)
    : desk(desk), suras(suras), goTo(goTo), search(search) {
    // Takes controls of different types in one call and hides each of them.
    const auto hide = [](auto&... controls) { (controls.setShown(false), ...); };
    hide(pb_1, pb_2, pb_3, pb_4, pb_5, pb_6, pb_7, pb_8, pb_9, pb_10, pb_11);
    hide(pb_bul2, pb_aramakapat, cb_1, cb_2, cb_3, cb_4, cb_5);
    hide(dw_ayet_numaralari, dw_sure_ayet, dw_db, dw_ayet_detay_print, dw_zadiz_print);
    hide(lb_ara, p_ikon, vsb_1, hpb_1, st_yuzde, st_1);
    dw_db.setEnabled(false);
    // The slider's position is used directly as the zoom value. Range and start value are set
    // before the signal is connected below, so they cannot change the active list.
    vsb_1.setMaximum(1000);
    vsb_1.setValue(100);

    pb_8.clicked.connect([this] { stepSura(-1); });
    pb_7.clicked.connect([this] { stepSura(+1); });
    pb_6.clicked.connect([this] { stepVerse(-1); });
    pb_5.clicked.connect([this] { stepVerse(+1); });

    // The pointer is captured by value, so each button appends its own text.
    for (Button* letter : {&cb_1, &cb_2, &cb_3})
        letter->clicked.connect([this, letter] { appendLetter(letter->text()); });
    lb_ara.selectionChanged.connect(this, &HiddenControls::lb_ara_selectionchanged);
    pb_bul2.clicked.connect(this, &HiddenControls::pb_bul2_clicked);
    pb_aramakapat.clicked.connect(this, &HiddenControls::pb_aramakapat_clicked);

    pb_1.clicked.connect([&desk] { desk.wf_islem("Seçtiklerim"); });
    pb_9.clicked.connect([&desk] { desk.wf_islem("Ayet Genişlet/Daralt"); });
    pb_11.clicked.connect([&desk] { desk.wf_islem("Etiketler"); });
    // The details part is not kept as a member, so it must live as long as this button can be
    // clicked. The target is read at the click.
    pb_10.clicked.connect([&details] { details.wf_ayet_detay(gdw_aktif_detay); });
    cb_4.clicked.connect(this, &HiddenControls::cb_4_clicked);
    cb_5.clicked.connect(this, &HiddenControls::cb_5_clicked);
    vsb_1.moved.connect([](int position) { id_aktifdw->setZoom(position); });
    dw_ayet_numaralari.clicked.connect(this, &HiddenControls::dw_ayet_numaralari_clicked);
    pb_4.clicked.connect(this, &HiddenControls::pb_4_clicked);
    pb_3.clicked.connect(this, &HiddenControls::pb_3_clicked);
    pb_2.clicked.connect(this, &HiddenControls::pb_2_clicked);
}

// ---- Stepping ----

void HiddenControls::stepByGoTo(const DataWindow& list, int row) {
    goTo.em_sure_ara.setText(list.text(row, "sure_no"));
    // Only a row of the active list supplies a verse number. Coming from the sura list, the box
    // keeps its number, and the jump falls back to verse 1 if the new sura is shorter.
    if (&list == id_aktifdw) goTo.em_ayet_ara.setText(list.text(row, "ayet_no"));
    goTo.pb_bul1_clicked();
}

void HiddenControls::stepVerse(int step) {
    const int row = id_aktifdw->currentRow() + step;
    // The current row is tested separately, because from row 0 a step of +1 would give row 1 and
    // pass the range check.
    if (id_aktifdw->currentRow() && row >= 1 && row <= id_aktifdw->rowCount())
        stepByGoTo(*id_aktifdw, row);
}

/// To the nearest verse of another sura in the verse list, or else to the sura list's neighbour.
void HiddenControls::stepSura(int step) {
    const int current = id_aktifdw->currentRow(), neighbour = suras.dw_sure.currentRow() + step;
    // The sura list limits the step even when the verse list could supply the target: with 114
    // suras listed and the last one current, +1 gives 115 and nothing happens.
    if (!current || neighbour < 1 || neighbour > suras.dw_sure.rowCount()) return;
    const QString other =
        (step < 0 ? "sure_no < " : "sure_no > ") + id_aktifdw->text(current, "sure_no");
    // From a verse of sura 5 a step back looks for "sure_no < 5" between the current row and row
    // 1. In the normal view the list holds a single sura, so nothing is found and the sura list's
    // neighbour is used.
    const int found = id_aktifdw->find(other, current, step < 0 ? 1 : id_aktifdw->rowCount());
    found > 0 ? stepByGoTo(*id_aktifdw, found) : stepByGoTo(suras.dw_sure, neighbour);
}

// ---- Searching ----

void HiddenControls::appendLetter(const QString& letter) {
    search.mle_ara.setText(search.mle_ara.text() + letter);
    search.mle_ara.setFocus();
    if (letter == cb_1.text()) search.mle_ara.end(false);
}

void HiddenControls::lb_ara_selectionchanged(int index) {
    search.mle_ara.setText(lb_ara.text(index));
    lb_ara.setShown(false);
    search.mle_ara.setFocus();
}

void HiddenControls::pb_bul2_clicked() {
    // Blanks alone count as nothing typed; filter and title both use the trimmed text.
    const QString typed = search.mle_ara.text().trimmed();
    if (!typed.isEmpty()) desk.showResults(wordFilter(typed), "ARAMA SONUÇLARI: '" + typed + '\'');
}

void HiddenControls::pb_aramakapat_clicked() {
    pb_aramakapat.setShown(false);
    desk.wf_islem("Normal Görünüme Dön");
}

// ---- Verse numbers, information, printing and copying ----

void HiddenControls::dw_ayet_numaralari_clicked(const ListHit&) {
    // Emptied first, so that a second click does not list the numbers twice. Only the verses that
    // the present filter lets through are copied.
    dw_ayet_numaralari.reset();
    for (int row = 1; row <= desk.dw_zadiz.rowCount(); ++row)
        dw_ayet_numaralari.setValue(dw_ayet_numaralari.insertRow(), "ayet_no",
                                    desk.dw_zadiz.value(row, "ayet_no"));
}

void HiddenControls::pb_4_clicked() {
    questions::ask("Hakkında",
                   QStringLiteral("Bu program %1 tarafından geliştirilmiştir.\r\nİletişim: %2")
                       .arg(maker::kName, maker::kMail));
}

void HiddenControls::pb_3_clicked() {
    // Taken before the printer dialog opens, because the list may move to another verse meanwhile.
    const KeptVerse verse(desk);
    QPrinter printer(QPrinter::HighResolution);
    // The verse is brought back only after the dialog was accepted. If the window has closed by
    // then, the list is not touched any more.
    if (!questions::setUpPrinter(printer) || !verse.bringBack()) return;
    const QString error = id_aktifdw->print(printer);
    if (!error.isEmpty()) questions::ask("HATA", error, questions::Stop);
}

void HiddenControls::pb_2_clicked() {
    // Gives is_aktif_ayet2 on the first line and is_aktif_ayet on the second, followed by sura and
    // verse in brackets, so that verse 5 ends in "-5]".
    QGuiApplication::clipboard()->setText(QStringLiteral("%1\n%2 [%3-%4]")
                                              .arg(is_aktif_ayet2, is_aktif_ayet, is_aktif_sure)
                                              .arg(ii_aktif_ayet_no));
}

// ---- Two tools that make one table of all commentaries in their pane ----

void HiddenControls::cb_4_clicked() {
    if (desk.dw_tefsir.dataObject() != "d_tefsir") desk.dw_tefsir.setDataObject("d_tefsir");
    // Fetched after the switch, so that the import fills the table that belongs to d_tefsir.
    const std::shared_ptr<Table> commentaries = desk.dw_tefsir.sharedTable();
    // If the text file cannot be read, the import is skipped and the table is exported with the
    // rows it already has.
    if (const auto combined = readFile("zadiz_combinedtxt.txt"))
        importCommentaries(*combined, *commentaries);
    saveFile(paths::inProgramFolder("tefsir.csv"), commentaries->toCsv(true));
}

// Exports the pane's table as it stands, with no import, under a second name that leaves the other
// export alone.
void HiddenControls::cb_5_clicked() {
    saveFile(paths::inProgramFolder("tefsir2.csv"), desk.dw_tefsir.table().toCsv(true));
}
