#pragma once
#include "runtime/window/drop_down_list.h"
#include "zadiz/mainwindow/desk.h"

/// Recites the current verse, in the language that the toolbar's list names.
class Reciter {
    Desk& desk;

  public:
    explicit Reciter(Desk& desk);

    DropDownList ddlb_ses_dili{&desk.host, "ddlb_ses_dili", {"Arapça", "Türkçe"}};
    bool ib_ses_clicked = false;  ///< the sound was just switched on: the same verse plays again

    /// Plays the verse, or with the sound off only takes its length. -1 while rows are loaded.
    int wf_ses();
    /// The slide show goes on one second after the recitation has ended.
    static int slideSeconds();

  private:
    void takeUpRecitation(const QString& file);
    void ddlb_ses_dili_selectionchanged(int index);
};
