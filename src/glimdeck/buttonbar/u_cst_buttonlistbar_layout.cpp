// Where the buttons stand, and how they scroll.
#include "glimdeck/buttonbar/u_cst_buttonlistbar.h"
#include "runtime/draw/units.h"

namespace {
/// In pixels: beside the buttons, around picture and caption together, and between two buttons.
constexpr int kMargin = 10, kPadding = 12, kGap = 2;
}  // namespace

void u_cst_buttonlistbar::unitsResized() {
    bands_.place();
    layoutChanged();
}

int u_cst_buttonlistbar::of_reorganize(int al_y) {
    il_y = al_y;
    return layoutChanged();
}

// Several changes in a row queue only one layout: the first sets ib_dirty, and those after it find
// it set. The queued call is tied to this object, so Qt drops it if the bar is destroyed first.
int u_cst_buttonlistbar::layoutChanged() {
    if (!std::exchange(ib_dirty, true))
        QMetaObject::invokeMethod(
            this, [this] { refreshLayout(); }, Qt::QueuedConnection);
    setRedraw(true);
    return 1;
}

void u_cst_buttonlistbar::refreshLayout() {
    if (ib_dirty) of_updatepoints();
}

// The flag is cleared first, so a refresh that is still queued finds nothing left to do.
int u_cst_buttonlistbar::of_updatepoints() {
    ib_dirty = false;
    update();
    bands_.show(il_y < kHome, isBelowTheBar(stackButtons()));
    return 1;
}

int u_cst_buttonlistbar::stackButtons() {
    const int room = width() - 2 * kMargin;
    int top = units::toPixelsY(il_y);
    for (int number = 1; exists(number); ++number) {
        buttons& record = ist_buttons[number - 1];
        const int caption = in_gradient.captionHeight(this, record.as_text, room);
        // With pictures of 24 and a caption 16 high, the outline is 24 + 16 + 12 = 52 high and the
        // next button starts 54 further down.
        record.ast_point = QRect(kMargin, top, room, il_currentsize + caption + kPadding);
        giveLook(number, number == il_index);
        top += record.ast_point.height() + kGap;
    }
    return top;
}

int u_cst_buttonlistbar::of_indexfrompoint(int xpos, int ypos) {
    // A pending change would otherwise have the point compared with outdated outlines.
    refreshLayout();
    const QPoint point(units::toPixelsX(xpos), units::toPixelsY(ypos));
    for (int number = 1; exists(number); ++number) {
        const buttons& record = button(number);
        // Qt takes a rectangle of negative size for its mirror image.
        if (record.ab_enabled && record.ast_point.isValid() && record.ast_point.contains(point))
            return number;
    }
    return -1;
}

// ---- Scrolling ----

int u_cst_buttonlistbar::of_setscrollspeed(int al_speed) {
    il_speed = al_speed;
    return 1;
}

void u_cst_buttonlistbar::scrollStep(ScrollBands::Direction direction) {
    refreshLayout();
    if (ist_buttons.empty()) return;
    const bool down = direction == ScrollBands::Down;
    // Reckoned in 64 bits, since the speed can be any int and the sum could overflow before it is
    // clamped.
    const qint64 from = button(1).ast_point.top();
    const qint64 to = std::clamp<qint64>(down ? from - il_speed : from + il_speed,
                                         -ScrollBands::kFarthest, ScrollBands::kFarthest);
    if (to >= (down ? 10 : 0)) {  // back at the top
        // This only marks the layout as outdated and queues it; the refresh that follows brings
        // outlines and bands up to date within this step.
        of_reorganize(kHome);
        return refreshLayout();
    }
    // A step moves the outlines alone and leaves il_y as it was, so the next full layout starts
    // from il_y again. For the same reason the upper band is asked for with a plain true below,
    // not by comparing il_y with kHome.
    for (buttons& record : ist_buttons)
        record.ast_point.translate(0, int(to - from));
    update();
    bands_.show(true, isBelowTheBar(ist_buttons.back().ast_point.bottom() + 1));
}

// The row is turned into layout units before the comparison, in 64 bits because the product may
// not fit an int.
bool u_cst_buttonlistbar::isBelowTheBar(int row) const {
    return qint64(row) * units::fromPixelsY(1) > unitHeight();
}
