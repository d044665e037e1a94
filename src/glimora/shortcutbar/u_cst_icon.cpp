/*
 * Draws the tray's button for a hidden item and passes clicks on to that item. Caption and
 * selection are read from the item when they are needed, but the picture is loaded here by
 * of_setimage and has to be set again when the item's changes.
 */
#include "glimora/shortcutbar/u_cst_icon.h"

#include "runtime/draw/units.h"

u_cst_icon::u_cst_icon(QWidget* parent, const char* name) : ShortcutPart(parent, name) {
    place(0, 0, 114, 100);
    il_id = inv_tooltip.of_addtool(*this, "");
}

int u_cst_icon::of_setimage(const QString& as_image) {
    is_image = as_image;
    picture_.load(as_image);
    update();
    return 1;
}

int u_cst_icon::of_settiptext(const QString& as_text) {
    setToolTip(as_text);
    return 1;
}

void u_cst_icon::hoverBegan() {
    if (!iuo_shortcutitem) return;
    inv_tooltip.of_updatetiprect(this, il_id, rect());
    // Fetched at each hover, because an item does not report a new caption.
    inv_tooltip.of_settiptext(this, il_id, iuo_shortcutitem->of_gettext());
    update();
}

void u_cst_icon::leftClicked(int, int) {
    // The point (0, 0) is outside the close area of an item 581 units wide, so the click selects
    // the item and cannot hide it.
    if (iuo_shortcutitem) iuo_shortcutitem->clicked(0, 0);
}

void u_cst_icon::draw(const DeviceContext& hdc) {
    if (!iuo_shortcutitem) return;
    drawBackground(iuo_parent->shadesFor(iuo_shortcutitem->ib_selected, of_ismousecaptured()));
    of_drawimage(hdc);
    if (!ib_enabled) of_drawdisabled(hdc);
}

void u_cst_icon::of_drawimage(const DeviceContext& ahdc) const {
    picture_.draw(ahdc, {units::toPixelsX(14), units::toPixelsY(25)}, ShortcutOwner::small, true);
}

void u_cst_icon::of_drawdisabled(const DeviceContext& ahdc) const {
    ahdc.wash(rect().adjusted(1, 1, -1, 0));
}
