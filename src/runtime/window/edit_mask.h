#pragma once
#include "runtime/window/line_edit.h"

/// A line that takes so many digits from the keyboard, as in the mask "###", and goes on to the
/// next control when it is full. Code may put any text into it.
class EditMask : public LineEdit {
  public:
    EditMask(QWidget* parent, const char* name, int digits);

  protected:
    void keyPressEvent(QKeyEvent* event) override;

  private:
    int digits_;
};
