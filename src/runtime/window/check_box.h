#pragma once
#include <QCheckBox>

#include "runtime/window/control.h"

/// Ticked or not. Ticking by code raises nothing.
class CheckBox : public Control<QCheckBox> {
  public:
    CheckBox(QWidget* parent, const char* name, const QString& text);

    Event<void()> clicked{this, "clicked"};
};
