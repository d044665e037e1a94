#pragma once
#include "runtime/window/line_edit.h"

/// A line that takes so many digits from the keyboard, as in the mask "###". Code may put any text
/// into it.
class EditMask : public LineEdit {
  public:
    /// Whether the keyboard goes on to the next control with the last digit.
    enum WhenFull { GoOn, Stay };

    EditMask(QWidget* parent, const char* name, int digits, WhenFull whenFull = GoOn);

  protected:
    void keyPressEvent(QKeyEvent* event) override;
    void dropEvent(QDropEvent* event) override;

  private:
    /// Whether a text may be put in where the cursor is.
    bool takes(const QString& more) const;

    int digits_;
    WhenFull whenFull_;
};
