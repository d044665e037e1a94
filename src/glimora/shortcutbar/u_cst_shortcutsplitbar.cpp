/*
 * Draws the band with its row of dots and hands button and pointer events straight to the owner.
 * It keeps no drag state: each move it receives is passed on, held or not, so the owner has to
 * combine splitBarHeld with splitBarPointedAt.
 */
#include "glimora/shortcutbar/u_cst_shortcutsplitbar.h"

#include "runtime/draw/units.h"

namespace {
/// A raised dot, colour by colour.
constexpr struct {
    // The three layers share no pixel, so together they make a 3 by 3 dot, dark at the upper left
    // and white at the lower right.
    std::string_view rows[3];
    QColor colour;
} kDot[] = {{{"##.", "#..", "..."}, {40, 50, 71}},
            {{"...", ".#.", "..."}, {97, 116, 152}},
            {{"...", "..#", ".##"}, {255, 255, 255}}};
}  // namespace

u_cst_shortcutsplitbar::u_cst_shortcutsplitbar(QWidget* parent)
    : ShortcutPart(parent, "uo_splitbar") {
    place(0, 0, 581, 24);
    setCursor(Qt::PointingHandCursor);
}

int u_cst_shortcutsplitbar::of_position(int al_x, int al_y, int al_width, int al_height) {
    // Without a control there is nothing to place, and the call still returns 1.
    if (iuo_object) iuo_object->place(al_x, al_y, al_width, al_height);
    return 1;
}

void u_cst_shortcutsplitbar::draw(const DeviceContext& hdc) {
    drawBackground("SPLITBAR1", "SPLITBAR2");
    of_drawgrabbers(hdc);
}

int u_cst_shortcutsplitbar::of_drawgrabbers(const DeviceContext& ahdc) const {
    const int centre = units::toPixelsX(unitWidth() / 2);
    // Steps of 4 from -16 to 16 give nine dots, each 3 pixels wide with a gap of one.
    for (int x = centre - 16; x <= centre + 16; x += 4) {
        for (const auto& layer : kDot)
            ahdc.mark({x - 1, 1}, layer.rows, layer.colour);
    }
    return 1;
}

void u_cst_shortcutsplitbar::lbuttondown(int, int) {
    if (iuo_parent) iuo_parent->splitBarHeld(true);
}

void u_cst_shortcutsplitbar::lbuttonup(int, int) {
    if (iuo_parent) iuo_parent->splitBarHeld(false);
}

void u_cst_shortcutsplitbar::mousemove(int, int ypos) {
    if (iuo_parent) iuo_parent->splitBarPointedAt(ypos);
}
