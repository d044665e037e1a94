#include "glimora/scroll/scroll_bands.h"

#include <QEvent>
#include <QScopedValueRollback>

ScrollBands::ScrollBands(ControlBase* bar, Themed* theme, Step step)
    : uo_scrolldown(bar->widget(), "uo_scrolldown"),
      uo_scrollup(bar->widget(), "uo_scrollup"),
      bar_(bar),
      step_(std::move(step)) {
    uo_scrollup.of_setarrow("up");
    for (const Direction direction : {Up, Down}) {
        band(direction).of_setparent(theme);
        band(direction).mouseenter = [this, direction] { scroll(direction); };
    }
    show(false, false);
    timer_.setTimerType(Qt::PreciseTimer);
    timer_.setInterval(15);
    timer_.callOnTimeout([this] { stepOn(); });
    bar->widget()->installEventFilter(this);
}

// A mere move can change the bar's size in pixels.
bool ScrollBands::eventFilter(QObject*, QEvent* event) {
    if (event->type() == QEvent::Resize) place();
    return false;
}

void ScrollBands::place() {
    const int width = bar_->unitWidth(), height = uo_scrolldown.unitHeight();
    uo_scrollup.setUnitWidth(width);
    uo_scrolldown.place(0, bar_->unitHeight() - height, width, height);
    // Rounded by themselves they can be a pixel off the bar's edges, and lose part of their frame.
    const QWidget& bar = *bar_->widget();
    const int rows = uo_scrollup.height();
    uo_scrollup.resize(bar.width(), rows);
    uo_scrolldown.setGeometry(0, bar.height() - rows, bar.width(), rows);
}

void ScrollBands::show(bool up, bool down) {
    // Qt reports the entering at once, while the bar is still in the middle of its layout.
    const QScopedValueRollback showing(showing_, true);
    uo_scrollup.setShown(up);
    uo_scrolldown.setShown(down);
}

bool ScrollBands::isEdge(int ypos) const {
    return ypos < uo_scrolldown.unitHeight() || ypos > uo_scrolldown.unitY();
}

int ScrollBands::scroll(Direction direction) {
    if (!band(direction).of_ismousecaptured()) return 1;
    direction_ = direction;
    timer_.start();
    if (!showing_) stepOn();
    return 1;
}

void ScrollBands::stepOn() {
    if (band(direction_).of_ismousecaptured())
        step_(direction_);
    else
        timer_.stop();
}
