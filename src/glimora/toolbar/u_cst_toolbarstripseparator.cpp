/*
 * Paints the strip's plain background and then a vertical line in the SEPARATOR colour; in the
 * other order the background would cover the line.
 */
#include "glimora/toolbar/u_cst_toolbarstripseparator.h"

u_cst_toolbarstripseparator::u_cst_toolbarstripseparator(QWidget* parent)
    : u_cst_toolbarstripitem(parent, "u_cst_toolbarstripseparator") {
    place(0, 0, 27, 88);
}

void u_cst_toolbarstripseparator::draw(const DeviceContext&) {
    drawBackground("BACKGROUND1", "BACKGROUND2");
    of_drawline();
}

int u_cst_toolbarstripseparator::of_drawline() {
    in_gradient.of_drawverticalline(10, 10, 10, 70, iuo_parent->of_getcolor("SEPARATOR"));
    return 1;
}
