// Going to a sura and verse by number: the two boxes and their pick lists.
#include <QCursor>

#include "runtime/draw/fonts.h"
#include "runtime/draw/units.h"
#include "runtime/text.h"
#include "runtime/window/keys.h"
#include "runtime/window/posted.h"
#include "zadiz/app/globals.h"
#include "zadiz/content/sura_functions.h"
#include "zadiz/mainwindow/verse_conditions.h"
#include "zadiz/mainwindow/w_main.h"

void w_main::connectGoTo() {
    pb_bul1.clicked.connect(this, &w_main::pb_bul1_clicked);
    for (EditMask* box : {&em_sure_ara, &em_ayet_ara}) {
        box->setText("111");
        box->keyPressed.connect(this, &w_main::go_to_ue_key);
        box->modified.connect(this, &w_main::pb_bul1_clicked);
    }
    em_sure_ara.gotFocus.connect(this, &w_main::em_sure_ara_getfocus);
    em_ayet_ara.gotFocus.connect(this, &w_main::em_ayet_ara_getfocus);
    // Posted, so that a click on an item still finds the list.
    em_sure_ara.lostFocus.connect([this] { post(this, [this] { lb_sure_ara.setShown(false); }); });
    em_ayet_ara.lostFocus.connect([this] { post(this, [this] { lb_ayet_ara.setShown(false); }); });
    for (ListBox* list : {&lb_sure_ara, &lb_ayet_ara}) {
        list->setShown(false);
        // The box keeps the keyboard, and so the list stays, while its scroll bar is used.
        list->setFocusPolicy(Qt::NoFocus);
    }
    lb_sure_ara.selectionChanged.connect(this, &w_main::lb_sure_ara_selectionchanged);
    lb_ayet_ara.selectionChanged.connect(this, &w_main::lb_ayet_ara_selectionchanged);
}

// ---- The boxes ----

/// Goes to the verse that the boxes name, or to its sura's first when the sura has no such verse.
void w_main::pb_bul1_clicked() {
    post(this, [this] { lb_ayet_ara.setShown(false); });
    const auto numberIn = [](const EditMask& box) {
        return isNumberText(box.text()) ? wholeNumber(box.text()) : 0;
    };
    const int sure = numberIn(em_sure_ara), ayet = numberIn(em_ayet_ara);
    if (sure == 0 || ayet == 0) return;

    if (ib_ara || ib_meal_kiyas) wf_islem("Normal Görünüme Dön");
    if (dw_sure.find(suraIs(sure)) < 1) return;
    showSura(sure);
    const int row = dw_zadiz.find(verseIs(sure, ayet));
    showVerseRow(std::max(row, 1));
}

void w_main::goToAndRead() {
    pb_bul1_clicked();
    focusText();
}

bool w_main::go_to_ue_key(Qt::Key key) {
    if (key == Qt::Key_Escape) {
        em_sure_ara.setText(QString::number(ii_aktif_sure_no));
        em_ayet_ara.setText(QString::number(ii_aktif_ayet_no));
        focusText();
        return true;
    }
    if (!keys::isDown(Qt::Key_Return)) return stepFromBox(key);
    goToAndRead();
    return true;
}

// ---- The pick lists ----

void w_main::em_sure_ara_getfocus() {
    em_sure_ara.selectAll();
    lb_sure_ara.clear();
    Table byName(suraTable().sharedColumns());
    byName.copyFrom(suraTable());
    byName.sort("sure_adi A");
    for (int row = 1; row <= byName.rowCount(); ++row)
        lb_sure_ara.addItem(QStringLiteral("%1 - %2")
                                .arg(byName.value(row, "sure_no").integer(), 3, 10, QChar('0'))
                                .arg(byName.value(row, "sure_adi").text()));
    showPickList(lb_sure_ara, 622);
}

void w_main::em_ayet_ara_getfocus() {
    em_ayet_ara.selectAll();
    lb_ayet_ara.clear();
    const int verses = suraFigure(wholeNumber(em_sure_ara.text()), "ayet_sayisi");
    for (int verse = 1; verse <= verses; ++verse)
        lb_ayet_ara.addItem(QString::number(verse));
    // The go-to that has sent the focus on here hides the list once more.
    post(this, [this] {
        if (em_ayet_ara.hasFocus()) showPickList(lb_ayet_ara, 251);
    });
}

/// Under the mouse pointer, as long as the window leaves room for it, in letters as large as those
/// of the lists.
void w_main::showPickList(ListBox& list, int width) {
    constexpr int kLeastHeight = 400, kHeight = 2500;
    list.setFont(fonts::points("Tahoma", 8 * il_kuranzoom / 100.0));
    width = width * il_kuranzoom / 100;
    const QPoint pointer = mapFromGlobal(QCursor::pos());
    const int x = std::min(units::fromPixelsX(pointer.x()), workspaceWidth() - width);
    const int y = std::min(units::fromPixelsY(pointer.y()) + 50, workspaceHeight() - kLeastHeight);
    list.place(std::max(0, x), std::max(0, y), width,
               std::min(kHeight, workspaceHeight() - std::max(0, y)));
    list.setShown(true);
    list.raise();
    list.scrollToTop();
}

void w_main::lb_sure_ara_selectionchanged(int index) {
    em_sure_ara.setText(lb_sure_ara.text(index).left(3));
    goToAndRead();
}

void w_main::lb_ayet_ara_selectionchanged(int index) {
    em_ayet_ara.setText(lb_ayet_ara.text(index));
    goToAndRead();
}
