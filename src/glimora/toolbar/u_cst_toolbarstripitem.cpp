/*
 * Frames the painting of each strip item: onpaint() lends the device context to the gradient
 * painter, lets draw() paint, and takes it back. An item without an owner paints nothing, since
 * its colours come from there.
 */
#include "glimora/toolbar/u_cst_toolbarstripitem.h"

int u_cst_toolbarstripitem::of_setparent(ToolbarStripOwner* auo_parent) {
    iuo_parent = auo_parent;
    return 1;
}

int u_cst_toolbarstripitem::of_setstyle(int al_style) {
    il_currentstyle = al_style;
    return 1;
}

int u_cst_toolbarstripitem::onpaint(const DeviceContext& hdc) {
    if (iuo_parent) {
        in_gradient.of_sethdc(&hdc);
        draw(hdc);
        in_gradient.of_sethdc(nullptr);
    }
    return 1;
}

void u_cst_toolbarstripitem::drawBackground(const char* top, const char* bottom,
                                            const char* frame) {
    // Without a frame name the owner is not asked for a frame colour, and 0 is passed.
    in_gradient.of_verticalgradient(iuo_parent->of_getcolor(top), iuo_parent->of_getcolor(bottom),
                                    this, frame, frame ? iuo_parent->of_getcolor(frame) : 0,
                                    il_currentstyle);
}
