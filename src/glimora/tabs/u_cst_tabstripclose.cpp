/*
 * Paints a red box with a white cross and asks the owner to close the selected tab on a click. The
 * colours are fixed, so neither hovering nor a theme calls for a repaint.
 */
#include "glimora/tabs/u_cst_tabstripclose.h"

#include "runtime/draw/colours.h"

namespace {
constexpr std::string_view kCross[] = {
    "##...##",  //
    ".##.##.",  //
    "..###..",  //
    "...#...",  //
    "..###..",  //
    ".##.##.",  //
    "##...##",
};
}  // namespace

u_cst_tabstripclose::u_cst_tabstripclose(QWidget* parent) : ThemedPart(parent, "uo_close") {
    place(0, 0, 64, 56);
}

void u_cst_tabstripclose::draw(const DeviceContext& hdc) {
    using colours::rgb;
    in_gradient.of_xpgradient(rgb(240, 169, 151), rgb(194, 42, 0), this, true, rgb(167, 25, 15));
    of_drawx(hdc);
}

int u_cst_tabstripclose::of_drawx(const DeviceContext& ahdc) const {
    // The cross is 7 pixels square and so covers pixels 3 to 9 in both directions.
    ahdc.mark({3, 3}, kCross, Qt::white);
    return 1;
}

void u_cst_tabstripclose::leftClicked(int, int) {
    if (iuo_parent) iuo_parent->of_closeselectedtab();
}
