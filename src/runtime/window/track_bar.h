#pragma once
#include <QSlider>

#include "runtime/window/control.h"

/// A thumb on a scale with a tick at every tenth position; an upright one has its minimum at the
/// top. Its events come after the thumb has moved. Code that sets the position or the range raises
/// nothing, and the position is held within the range.
class TrackBar : public Control<QSlider> {
  public:
    TrackBar(QWidget* parent, const char* name, Qt::Orientation orientation, int minimum,
             int maximum);

    int position() const { return value(); }
    void setPosition(int position) { setValue(position); }

    Event<void(int scrollpos)> moved{this, "moved"};  ///< by dragging, the wheel, Home and End
    Event<void()> lineStepped{this, "line"};          ///< by an arrow key, either way
    Event<void()> pageStepped{this, "page"};          ///< by a page key or a click beside the thumb

  private:
    void acted(int action);
};
