/*
 * Draws a flat band with an arrow and tells its owner when hovering begins. draw() chooses the
 * colours by whether the mouse is captured, gives both ends of the background the same one, and
 * puts the arrow on top.
 */
#include "glimora/scroll/scroll_band.h"

#include "runtime/draw/units.h"

namespace {
constexpr std::string_view kUp[] = {
    "...#...",  //
    "..###..",  //
    ".#####.",  //
    "#######",
};
// The same rows from last to first, so a change to the up arrow carries over.
constexpr std::string_view kDown[] = {kUp[3], kUp[2], kUp[1], kUp[0]};
}  // namespace

ScrollBand::ScrollBand(QWidget* parent, const char* name) : ThemedPart(parent, name) {
    place(0, 0, 699, 36);
}

int ScrollBand::of_setarrow(const QString& as_arrow) {
    if (as_arrow == "up" || as_arrow == "down") ib_arrowup = as_arrow == "up";
    return 1;
}

void ScrollBand::draw(const DeviceContext& hdc) {
    if (of_ismousecaptured())
        drawBackground(kHoverFill.name, kHoverFill.name, kHoverBorder.name);
    else
        drawBackground(kFill.name, kFill.name, kBorder.name);
    of_drawarrow(hdc);
}

int ScrollBand::of_drawarrow(const DeviceContext& ahdc) const {
    const int centre = units::toPixelsX(unitWidth() / 2);
    ahdc.mark({centre - (ib_arrowup ? 4 : 2), 2}, ib_arrowup ? kUp : kDown, Qt::black);
    return 1;
}

void ScrollBand::hoverBegan() {
    update();
    // Calling an empty std::function would throw, and a band may have no listener.
    if (mouseenter) mouseenter();
}
