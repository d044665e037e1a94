#pragma once
#include <QDeadlineTimer>

#include "runtime/window/button.h"
#include "runtime/window/edit_mask.h"
#include "runtime/window/list_box.h"
#include "zadiz/app/recent_use.h"
#include "zadiz/mainwindow/desk.h"
#include "zadiz/mainwindow/parts/sura_list.h"

/// Going to a sura and verse by number: the toolbar's two boxes and their pick lists.
class GoToBoxes {
    Desk& desk;
    const SuraList& suras;

  public:
    GoToBoxes(Desk& desk, const SuraList& suras);

    ListBox lb_sure_ara{&desk.host, "lb_sure_ara"}, lb_ayet_ara{&desk.host, "lb_ayet_ara"};
    Button pb_bul1{&desk.host, "pb_bul1", "", "Find!", "Ara"};  ///< hidden
    EditMask em_ayet_ara{&desk.host, "em_ayet_ara", 3}, em_sure_ara{&desk.host, "em_sure_ara", 3};

    void setNumbers(const QString& sure, const QString& ayet);
    void showCurrentVerse();
    /// Goes to the verse that the boxes name, or to its sura's first when the sura has no such
    /// verse.
    void pb_bul1_clicked();
    /// The same, and the keyboard goes to the text.
    void goToAndRead();
    /// A press on another window has just taken the keyboard from a box, and with that has led to
    /// what the box said: the press was meant for the verse before.
    bool hasJustBeenLeft() const { return !left_.hasExpired(); }
    /// Somebody is going to a verse with one of the boxes: its pick list is open.
    bool isInUse() const {
        return (lb_sure_ara.isShown() || lb_ayet_ara.isShown()) && use_.lasts();
    }

  private:
    void go_to_modified();
    bool go_to_ue_key(Qt::Key key);
    void em_sure_ara_getfocus();
    void em_ayet_ara_getfocus();
    void showPickList(ListBox& list, int width);
    void hideSoon(ListBox& list);
    void lb_sure_ara_selectionchanged(int index);
    void lb_ayet_ara_selectionchanged(int index);

    QDeadlineTimer left_;
    RecentUse use_;
};
