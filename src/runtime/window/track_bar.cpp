#include "runtime/window/track_bar.h"

TrackBar::TrackBar(QWidget* parent, const char* name, Qt::Orientation orientation, int minimum,
                   int maximum)
    : Control(parent, name) {
    setOrientation(orientation);
    setRange(minimum, maximum);
    setInvertedAppearance(orientation == Qt::Vertical);
    setInvertedControls(orientation == Qt::Vertical);
    setTickPosition(TicksBelow);
    setTickInterval(10);
    connect(this, &QSlider::actionTriggered, this, &TrackBar::acted);
}

void TrackBar::acted(int action) {
    // Qt tells of the action before it takes the thumb's new place over.
    setValue(sliderPosition());
    if (action == SliderSingleStepAdd || action == SliderSingleStepSub)
        lineStepped.raise();
    else if (action == SliderPageStepAdd || action == SliderPageStepSub)
        pageStepped.raise();
    else
        moved.raise(position());
}
