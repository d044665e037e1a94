#pragma once
#include <QScrollBar>

#include "runtime/window/control.h"

/// A scroll bar that lies across. Unlike Qt's it does not move for its arrows and its trough: it
/// raises their events, and the handler moves it. A dragged thumb moves by itself and raises
/// "moved" all the way. Moving it by code raises nothing; beyond its range it stands at the end.
class HorizontalScrollBar : public Control<QScrollBar> {
  public:
    HorizontalScrollBar(QWidget* parent, const char* name, int maxPosition);

    int position() const { return value(); }
    void setPosition(int position) { setValue(position); }

    Event<void()> lineLeft{this, "lineleft"}, lineRight{this, "lineright"};
    Event<void()> pageLeft{this, "pageleft"}, pageRight{this, "pageright"};
    Event<void(int scrollpos)> moved{this, "moved"};

  private:
    void act(int action);
};
