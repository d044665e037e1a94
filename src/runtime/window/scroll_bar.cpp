#include "runtime/window/scroll_bar.h"

ScrollBar::ScrollBar(QWidget* parent, const char* name) : Control(parent, name) {
    connect(this, &QScrollBar::sliderMoved, this, [this](int position) { moved.raise(position); });
}
