#pragma once
#include <QPushButton>

#include "runtime/window/control.h"

/// A button with a text, a picture or both. Code that wants a click calls clicked.raise(), also
/// while the button is hidden.
class Button : public Control<QPushButton> {
  public:
    Button(QWidget* parent, const char* name, const QString& text, const QString& picture = {},
           const QString& tip = {});

    Event<void()> clicked{this, "clicked"};
};
