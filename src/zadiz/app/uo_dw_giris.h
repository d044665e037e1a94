#pragma once
#include "runtime/list/data_window.h"

/// A list for entering data: Enter adds a row in front of the current one, Ctrl+D deletes the
/// current row once the user agrees, a value that does not fit stays in its field without a
/// message, and an object named "focus_rect" in the layout follows width and scrolling.
class uo_dw_giris : public DataWindow {
  public:
    uo_dw_giris(QWidget* parent, const char* name, const QString& dataObject);

    /// Tells the user about a database error in Turkish. An empty mandatory column (1048) is named
    /// and gets the focus. Answers 1: no further message is wanted.
    int dberror(int sqldbcode, const QString& sqlerrtext, const QString& sqlsyntax, int row);

  private:
    bool ue_key(Qt::Key);
    void ue_resize();
    void ue_scrollhorizontal(int scrollpos);
    void addRow();
    void deleteCurrentRow();
    bool hasFocusRect() const;
};
