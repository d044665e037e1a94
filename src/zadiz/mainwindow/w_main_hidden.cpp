// The controls that the window carries but never shows. The user reaches what they do through the
// commands.
#include <QClipboard>
#include <QGuiApplication>
#include <QPrinter>

#include "runtime/window/questions.h"
#include "zadiz/app/globals.h"
#include "zadiz/app/maker.h"
#include "zadiz/content/search_filter.h"
#include "zadiz/mainwindow/w_main.h"

void w_main::connectHidden() {
    // Folds over the arguments, so controls of different types can be hidden in one call.
    const auto hide = [](auto&... controls) { (controls.setShown(false), ...); };
    hide(pb_1, pb_2, pb_3, pb_4, pb_5, pb_6, pb_7, pb_8, pb_9, pb_10, pb_11);
    hide(pb_bul1, pb_bul2, pb_aramakapat, cb_1, cb_2, cb_3, cb_4, cb_5);
    hide(dw_ayet_numaralari, dw_sure_ayet, dw_sure_org, dw_db, dw_ayet_detay_print, dw_zadiz_print);
    hide(lb_ara, p_image, p_ikon, vsb_1, hpb_1, st_yuzde, st_1);
    dw_db.setEnabled(false);
    // The slider's position is passed to setZoom unchanged, so it starts at 100 within a range up
    // to 1000.
    vsb_1.setMaximum(1000);
    vsb_1.setValue(100);

    pb_8.clicked.connect([this] { stepSura(-1); });
    pb_7.clicked.connect([this] { stepSura(+1); });
    pb_6.clicked.connect([this] { stepVerse(-1); });
    pb_5.clicked.connect([this] { stepVerse(+1); });

    // The pointer is captured by value; a reference to the loop variable would dangle once the
    // loop is over.
    for (Button* letter : {&cb_1, &cb_2, &cb_3})
        letter->clicked.connect([this, letter] { appendLetter(letter->text()); });
    lb_ara.selectionChanged.connect(this, &w_main::lb_ara_selectionchanged);
    pb_bul2.clicked.connect(this, &w_main::pb_bul2_clicked);
    pb_aramakapat.clicked.connect(this, &w_main::pb_aramakapat_clicked);

    pb_9.clicked.connect(this, &w_main::switchRowHeight);
    // id_aktifdw is read when the slider moves, so the zoom goes to the list active then, not to
    // the one active at connection.
    vsb_1.moved.connect([](int position) { id_aktifdw->setZoom(position); });
    dw_ayet_numaralari.clicked.connect(this, &w_main::dw_ayet_numaralari_clicked);
    pb_4.clicked.connect(this, &w_main::pb_4_clicked);
    pb_3.clicked.connect(this, &w_main::pb_3_clicked);
    pb_2.clicked.connect(this, &w_main::pb_2_clicked);
}

// ---- Stepping ----

void w_main::stepByGoTo(const DataWindow& list, int row) {
    // Steps by filling the go-to boxes and running their button handler, so stepping follows the
    // same path as typing a number.
    em_sure_ara.setText(list.text(row, "sure_no"));
    // Only a row of the verse list names a verse. From dw_sure the verse box keeps its number, and
    // the go-to falls back to the sura's first verse if there is no such number.
    if (&list == id_aktifdw) em_ayet_ara.setText(list.text(row, "ayet_no"));
    pb_bul1_clicked();
}

void w_main::stepVerse(int step) {
    const int row = id_aktifdw->currentRow() + step;
    // Without a current row, a step of +1 would give row 1 and pass the range test, so the current
    // row is tested by itself. At either end nothing happens; the step does not wrap around.
    if (id_aktifdw->currentRow() && row >= 1 && row <= id_aktifdw->rowCount())
        stepByGoTo(*id_aktifdw, row);
}

/// To the nearest verse of another sura in the verse list, or else to the sura list's neighbour.
void w_main::stepSura(int step) {
    // Needs a current verse and a neighbour in the sura list, even if the target is then found in
    // the verse list.
    const int current = id_aktifdw->currentRow(), neighbour = dw_sure.currentRow() + step;
    if (!current || neighbour < 1 || neighbour > dw_sure.rowCount()) return;
    const QString other =
        (step < 0 ? "sure_no < " : "sure_no > ") + id_aktifdw->text(current, "sure_no");
    // The search runs from the current row towards row 1 or the last row. In sura 4, stepping back
    // looks upwards for "sure_no < 4" and stops at the closest such row.
    const int found = id_aktifdw->find(other, current, step < 0 ? 1 : id_aktifdw->rowCount());
    found > 0 ? stepByGoTo(*id_aktifdw, found) : stepByGoTo(dw_sure, neighbour);
}

// ---- Searching ----

void w_main::appendLetter(const QString& letter) {
    mle_ara.setText(mle_ara.text() + letter);
    mle_ara.setFocus();
    if (letter == cb_1.text()) mle_ara.end(false);
}

void w_main::lb_ara_selectionchanged(int index) {
    mle_ara.setText(lb_ara.text(index));
    lb_ara.setShown(false);
    mle_ara.setFocus();
}

void w_main::pb_bul2_clicked() {
    const QString typed = mle_ara.text().trimmed();
    // Blank input is ignored, so the view on screen stays as it is.
    if (!typed.isEmpty()) showResults(wordFilter(typed), "ARAMA SONUÇLARI: '" + typed + '\'');
}

void w_main::pb_aramakapat_clicked() {
    pb_aramakapat.setShown(false);
    wf_islem("Normal Görünüme Dön");
}

// ---- Verse numbers, information, printing and copying ----

void w_main::dw_ayet_numaralari_clicked(const ListHit&) {
    // Emptied first, so another click rebuilds the numbers from the rows now in view instead of
    // adding to the old ones.
    dw_ayet_numaralari.reset();
    for (int row = 1; row <= dw_zadiz.rowCount(); ++row)
        dw_ayet_numaralari.setValue(dw_ayet_numaralari.insertRow(), "ayet_no",
                                    dw_zadiz.value(row, "ayet_no"));
}

void w_main::pb_4_clicked() {
    questions::ask("Hakkında",
                   QStringLiteral("Bu program %1 tarafından geliştirilmiştir.\r\nİletişim: %2")
                       .arg(maker::kName, maker::kMail));
}

void w_main::pb_3_clicked() {
    QPrinter printer(QPrinter::HighResolution);
    // False ends the command before anything is printed.
    if (!questions::setUpPrinter(printer)) return;
    // An empty text means that printing succeeded; anything else is shown as the error.
    const QString error = id_aktifdw->print(printer);
    if (!error.isEmpty()) questions::ask("HATA", error, questions::Stop);
}

void w_main::pb_2_clicked() {
    // The first arg call fills %1 to %3 and leaves %4 for the number. The second line ends like
    // "[Bakara-255]".
    QGuiApplication::clipboard()->setText(QStringLiteral("%1\n%2 [%3-%4]")
                                              .arg(is_aktif_ayet2, is_aktif_ayet, is_aktif_sure)
                                              .arg(ii_aktif_ayet_no));
}
