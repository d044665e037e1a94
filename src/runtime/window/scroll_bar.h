#pragma once
#include <QScrollBar>

#include "runtime/window/control.h"

/// An upright scroll bar by itself. Moving it by code raises nothing.
class ScrollBar : public Control<QScrollBar> {
  public:
    ScrollBar(QWidget* parent, const char* name);

    int position() const { return value(); }

    Event<void(int scrollpos)> moved{this, "moved"};
};
