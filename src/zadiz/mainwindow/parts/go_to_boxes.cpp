/*
 * Turns two typed or picked numbers into a jump to a verse. Changed text, Enter and a choice from
 * a list all end in pb_bul1_clicked(), which reads both boxes, leaves results or a comparison,
 * filters to the sura and publishes a row. A box that gets the focus opens its pick list, and one
 * that loses it hides the list by a posted call, so the order of posted calls matters.
 */
#include "zadiz/mainwindow/parts/go_to_boxes.h"

#include <QApplication>
#include <QCursor>

#include "runtime/draw/fonts.h"
#include "runtime/draw/units.h"
#include "runtime/text.h"
#include "runtime/window/keys.h"
#include "runtime/window/posted.h"
#include "zadiz/app/globals.h"
#include "zadiz/content/sura_functions.h"
#include "zadiz/mainwindow/verse_conditions.h"

GoToBoxes::GoToBoxes(Desk& desk, const SuraList& suras) : desk(desk), suras(suras) {
    pb_bul1.setShown(false);
    pb_bul1.clicked.connect(this, &GoToBoxes::pb_bul1_clicked);
    for (EditMask* box : {&em_sure_ara, &em_ayet_ara}) {
        box->setText("111");
        box->keyPressed.connect(this, &GoToBoxes::go_to_ue_key);
        box->modified.connect(this, &GoToBoxes::go_to_modified);
    }
    em_sure_ara.gotFocus.connect(this, &GoToBoxes::em_sure_ara_getfocus);
    em_ayet_ara.gotFocus.connect(this, &GoToBoxes::em_ayet_ara_getfocus);
    em_sure_ara.lostFocus.connect([this] { hideSoon(lb_sure_ara); });
    em_ayet_ara.lostFocus.connect([this] { hideSoon(lb_ayet_ara); });
    for (ListBox* list : {&lb_sure_ara, &lb_ayet_ara}) {
        list->setShown(false);
        // The box keeps the keyboard, and so the list stays, while its scroll bar is used.
        list->setFocusPolicy(Qt::NoFocus);
    }
    lb_sure_ara.selectionChanged.connect(this, &GoToBoxes::lb_sure_ara_selectionchanged);
    lb_ayet_ara.selectionChanged.connect(this, &GoToBoxes::lb_ayet_ara_selectionchanged);
}

// ---- The boxes ----

void GoToBoxes::setNumbers(const QString& sure, const QString& ayet) {
    em_sure_ara.setText(sure);
    em_ayet_ara.setText(ayet);
}

void GoToBoxes::showCurrentVerse() {
    setNumbers(QString::number(ii_aktif_sure_no), QString::number(ii_aktif_ayet_no));
    // What is typed next replaces the number, as it would have replaced the one before.
    for (EditMask* box : {&em_sure_ara, &em_ayet_ara})
        if (box->hasFocus()) box->selectAll();
}

void GoToBoxes::pb_bul1_clicked() {
    hideSoon(lb_ayet_ara);
    const auto numberIn = [](const EditMask& box) {
        return isNumberText(box.text()) ? wholeNumber(box.text()) : 0;
    };
    const int sure = numberIn(em_sure_ara), ayet = numberIn(em_ayet_ara);
    // Zero stands for an empty box and for text that is no number as well as for a typed 0. The
    // boxes then go back to the current verse.
    if (sure == 0 || ayet == 0) return showCurrentVerse();

    // Comes before the sura is looked up, so an unknown sura number ends the results or the
    // comparison too.
    if (desk.ib_ara || desk.ib_meal_kiyas) desk.wf_islem("Normal Görünüme Dön");
    if (suras.dw_sure.find(suraIs(sure)) < 1) return showCurrentVerse();
    desk.showSura(sure);
    const int row = desk.dw_zadiz.find(verseIs(sure, ayet));
    // For sura 1, which has 7 verses, and verse 99, find() gives no row and max() picks row 1.
    // This relies on showSura() having just filtered the table.
    desk.showVerseRow(std::max(row, 1));
}

void GoToBoxes::go_to_modified() {
    constexpr int kPressFollows = 200;  // milliseconds
    pb_bul1_clicked();
    // Set only when the keyboard went to another window; a move within the main window does not
    // start the timer.
    if (QApplication::activeWindow() != &desk.host) left_.setRemainingTime(kPressFollows);
}

void GoToBoxes::goToAndRead() {
    pb_bul1_clicked();
    desk.focusText();
}

bool GoToBoxes::go_to_ue_key(Qt::Key key) {
    use_.note();
    if (key == Qt::Key_Escape) {
        // The numbers are put back before the focus leaves, because leaving a box with a changed
        // number goes to that verse.
        showCurrentVerse();
        desk.focusText();
        return true;
    }
    if (!keys::isDown(Qt::Key_Return)) return desk.stepFromBox(key);
    goToAndRead();
    return true;
}

// ---- The pick lists ----

void GoToBoxes::em_sure_ara_getfocus() {
    em_sure_ara.selectAll();
    lb_sure_ara.clear();
    // A copy is sorted, so that the sura table itself keeps its order.
    Table byName(suraTable().sharedColumns());
    byName.copyFrom(suraTable());
    byName.sort("sure_adi A");
    // The number is padded to three digits because the selection handler cuts off exactly three:
    // sura 2 is listed as "002 - " and its name, and "002" goes into the box.
    for (int row = 1; row <= byName.rowCount(); ++row)
        lb_sure_ara.addItem(QStringLiteral("%1 - %2")
                                .arg(byName.value(row, "sure_no").integer(), 3, 10, QChar('0'))
                                .arg(byName.value(row, "sure_adi").text()));
    showPickList(lb_sure_ara, 622);
}

void GoToBoxes::em_ayet_ara_getfocus() {
    em_ayet_ara.selectAll();
    lb_ayet_ara.clear();
    // Counts the verses of the sura typed in the other box, which need not be the current one.
    const int verses = suraFigure(wholeNumber(em_sure_ara.text()), "ayet_sayisi");
    for (int verse = 1; verse <= verses; ++verse)
        lb_ayet_ara.addItem(QString::number(verse));
    // The go-to that has sent the focus on here hides the list once more.
    post(&desk.host, [this] {
        // The focus may have moved on before this runs; a list opened then would have no loss of
        // focus to hide it.
        if (em_ayet_ara.hasFocus()) showPickList(lb_ayet_ara, 251);
    });
}

/// Under the mouse pointer, as long as the window leaves room for it, in letters as large as those
/// of the lists.
void GoToBoxes::showPickList(ListBox& list, int width) {
    use_.note();
    constexpr int kLeastHeight = 400, kHeight = 2500;
    list.setFont(fonts::points("Tahoma", 8 * desk.il_kuranzoom / 100.0));
    // At a zoom of 150 a width of 622 becomes 933, and the letters grow from 8 to 12 points.
    width = width * desk.il_kuranzoom / 100;
    const QPoint pointer = desk.host.mapFromGlobal(QCursor::pos());
    const int x = std::min(units::fromPixelsX(pointer.x()), desk.host.workspaceWidth() - width);
    const int y =
        std::min(units::fromPixelsY(pointer.y()) + 50, desk.host.workspaceHeight() - kLeastHeight);
    // In a workspace 3000 high with the pointer at 1000, the list starts at 1050 and gets the
    // remaining 1950 instead of 2500. The lower bound of 0 matters when the window is smaller than
    // the list.
    list.place(std::max(0, x), std::max(0, y), width,
               std::min(kHeight, desk.host.workspaceHeight() - std::max(0, y)));
    list.setShown(true);
    list.raise();
    list.scrollToTop();
}

/// Posted, so that a click on an item still finds the list.
void GoToBoxes::hideSoon(ListBox& list) {
    post(&desk.host, [&list] { list.setShown(false); });
}

void GoToBoxes::lb_sure_ara_selectionchanged(int index) {
    em_sure_ara.setText(lb_sure_ara.text(index).left(3));
    goToAndRead();
}

void GoToBoxes::lb_ayet_ara_selectionchanged(int index) {
    em_ayet_ara.setText(lb_ayet_ara.text(index));
    goToAndRead();
}
