// Adding and removing groups and their items.
#include "glimdeck/listbar/u_cst_xplistbar.h"

// Adds the group at the end, so the count afterwards is its number. Numbers of later groups shift
// down when an earlier one is removed, so a kept number is good only until then.
int u_cst_xplistbar::of_addgroup(const QString& as_label, const QString& as_picture, int al_style) {
    // of_clearall() and the removal of the last group leave il_y where scrolling had put it.
    // Without this, the first group of a refilled bar would start at that old offset.
    if (iuo_items.count() == 0) il_y = kHome;
    u_cst_xplistbargroup& group = iuo_items.add(this, *this);
    group.of_settext(as_label);
    group.of_setimage(as_picture);
    group.of_setstyle(al_style);
    fitWidth(group);
    group.of_reorganize();
    group.setShown(true);
    return iuo_items.count();
}

int u_cst_xplistbar::of_additem(const QString& as_label, const QString& as_picture, int al_style,
                                int al_parent) {
    // The answer is 1 even when al_parent names no group, so a caller cannot tell from it that
    // nothing was added.
    if (auto* group = iuo_items.at(al_parent)) group->of_additem(as_label, as_picture, al_style);
    return 1;
}

int u_cst_xplistbar::of_addlink(const QString& as_label, const QString& as_picture, int al_parent) {
    return of_additem(as_label, as_picture, link, al_parent);
}

int u_cst_xplistbar::of_addlabel(const QString& as_label, const QString& as_picture,
                                 int al_parent) {
    return of_additem(as_label, as_picture, label, al_parent);
}

int u_cst_xplistbar::of_addline(int al_parent) { return of_additem({}, {}, line, al_parent); }

int u_cst_xplistbar::of_addobject(ControlBase* a_object, const QString& as_picture, int al_parent) {
    if (auto* group = iuo_items.at(al_parent)) group->of_additem(a_object, as_picture);
    return 1;
}

int u_cst_xplistbar::of_removegroup(int al_group) {
    iuo_items.remove(al_group);
    // Moves the later groups up into the gap, and returns the column to kHome if what remains ends
    // above the visible part.
    restack();
    return 1;
}

int u_cst_xplistbar::of_removegroup(const QString& as_group) {
    // An unknown title becomes 0, which names no group.
    return of_removegroup(of_getgroupnumber(as_group));
}

int u_cst_xplistbar::of_removeitem(int al_group, int al_item) {
    if (auto* group = iuo_items.at(al_group)) group->of_removeitem(al_item);
    return 1;
}

int u_cst_xplistbar::of_removeitem(const QString& as_group, const QString& as_item) {
    auto* group = iuo_items.at(of_getgroupnumber(as_group));
    const int item = group ? group->of_getitemnumber(as_item) : 0;
    // item is above 0 only if the group was found, so group is not null here.
    return item > 0 ? group->of_removeitem(item) : 0;
}

int u_cst_xplistbar::of_cleargroup(int al_group) {
    if (auto* group = iuo_items.at(al_group)) group->of_destroyitems();
    return 1;
}

int u_cst_xplistbar::of_cleargroup(const QString& as_group) {
    return of_cleargroup(of_getgroupnumber(as_group));
}

int u_cst_xplistbar::of_clearall() {
    iuo_items.clear();
    restack();
    return 1;
}
