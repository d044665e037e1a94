#include "runtime/window/horizontal_scroll_bar.h"

HorizontalScrollBar::HorizontalScrollBar(QWidget* parent, const char* name, int maxPosition)
    : Control(parent, name) {
    setOrientation(Qt::Horizontal);
    setRange(0, maxPosition);
    connect(this, &QScrollBar::actionTriggered, this, &HorizontalScrollBar::act);
}

/// Qt has moved the thumb, and takes its place for the value once this returns.
void HorizontalScrollBar::act(int action) {
    const std::pair<SliderAction, const Event<void()>*> steps[] = {
        {SliderSingleStepSub, &lineLeft},
        {SliderSingleStepAdd, &lineRight},
        {SliderPageStepSub, &pageLeft},
        {SliderPageStepAdd, &pageRight},
    };
    for (const auto& [step, event] : steps) {
        if (action != step) continue;
        setValue(value());  // the thumb goes back
        return event->raise();
    }
    setValue(sliderPosition());
    moved.raise(value());
}
