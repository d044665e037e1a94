/*
 * Keeps one icon for each possible position, all made hidden at the start, and shows or hides them
 * as items enter and leave the tray. Adding, removing and resizing all end in layOut(), which
 * packs the shown icons leftwards from the chevron.
 */
#include "glimora/shortcutbar/u_cst_icontray.h"

u_cst_icontray::u_cst_icontray(QWidget* parent) : ShortcutPart(parent, "uo_icontray") {
    uo_chevron.place(0, 8, 78, 108);
    for (int position = 1; position <= ShortcutOwner::kMostItems; ++position) {
        // A deque leaves its elements in place when it grows at the end, so widgets that cannot be
        // moved may live in it.
        u_cst_icon& added = iuo_items.emplace_back(this, "uo_" + QByteArray::number(position));
        added.place(0, 8, 101, 108);
        added.setShown(false);
    }
    place(0, 0, 581, 124);
}

int u_cst_icontray::of_setparent(ShortcutOwner* auo_parent) {
    uo_chevron.of_setparent(auo_parent);
    for (u_cst_icon& each : iuo_items)
        each.of_setparent(auo_parent);
    return ShortcutPart::of_setparent(auo_parent);
}

u_cst_icon* u_cst_icontray::icon(int position) {
    // Position 1 is index 0 and 32 is index 31; 0 and 33 give null.
    return position >= 1 && position <= std::ssize(iuo_items) ? &iuo_items[position - 1] : nullptr;
}

int u_cst_icontray::of_additem(u_cst_shortcutitem* auo_object, int al_index) {
    u_cst_icon* added = icon(al_index);
    if (!added || !auo_object) return 0;
    added->iuo_shortcutitem = auo_object;
    // An item that returns to the tray with the same picture is not loaded again.
    if (added->of_getimage() != auo_object->of_getimage())
        added->of_setimage(auo_object->of_getimage());
    added->setShown(true);
    layOut();
    return 1;
}

int u_cst_icontray::of_removeitem(const u_cst_shortcutitem*, int al_index) {
    u_cst_icon* removed = icon(al_index);
    if (!removed) return 0;
    removed->setShown(false);
    layOut();
    return 1;
}

int u_cst_icontray::of_refresh() {
    setRedraw(true);
    return 1;
}

int u_cst_icontray::of_setbackcolor(quint32 al_color) {
    for (u_cst_icon& each : iuo_items)
        each.setBackColour(al_color);
    uo_chevron.setBackColour(al_color);
    return 1;
}

void u_cst_icontray::draw(const DeviceContext&) {
    drawBackground("BACKCOLOR1", "BACKCOLOR2", "BORDER");
}

void u_cst_icontray::layOut() {
    // With a width of 581 and a chevron of 78, the chevron starts at 493 and the first two icons
    // placed, each 101 wide, at 392 and 291.
    int x = unitWidth() - uo_chevron.unitWidth() - 10;
    uo_chevron.setUnitX(x);
    // Backwards, so that the highest position ends up next to the chevron and the row reads in
    // ascending order.
    for (auto each = iuo_items.rbegin(); each != iuo_items.rend(); ++each) {
        if (!each->isShown()) continue;
        x -= each->unitWidth();
        each->setUnitX(x);
    }
}
