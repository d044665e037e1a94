#pragma once
#include <QRadioButton>

#include "runtime/window/control.h"

class RadioButton;

/// Radio buttons of which at most one is checked. Qt would make one set of all on a window, and
/// would not let the last one be unchecked. A set is declared before its buttons.
using RadioSet = QList<RadioButton*>;

/// Checking it unchecks the others of its set. Checking by code raises nothing.
class RadioButton : public Control<QRadioButton> {
  public:
    RadioButton(QWidget* parent, const char* name, const QString& text, RadioSet& set);

    Event<void()> clicked{this, "clicked"};  ///< also when it was checked already

  protected:
    void nextCheckState() override { setChecked(true); }
};
