#pragma once
#include <QCheckBox>

#include "runtime/window/control.h"

/// Ticked or not. Ticking by code raises nothing. After setTristate() clicks lead from clear to
/// ticked to the third state, in which it still counts as ticked.
class CheckBox : public Control<QCheckBox> {
  public:
    CheckBox(QWidget* parent, const char* name, const QString& text);

    bool isThirdState() const { return checkState() == Qt::PartiallyChecked; }

    Event<void()> clicked{this, "clicked"};

  protected:
    void nextCheckState() override;
};
