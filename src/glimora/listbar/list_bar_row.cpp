/*
 * Keeps the caption and the picture of a row within a group. The setters store the new content
 * before they call contentChanged(), so that a derived row can measure itself with it.
 */
#include "glimora/listbar/list_bar_row.h"

#include "glimora/listbar/u_cst_xplistbargroup.h"
#include "runtime/draw/units.h"

ListBarRow::ListBarRow(u_cst_xplistbargroup* group, const char* name, int height)
    : ThemedPart(group, name) {
    of_setparent(group);
    setUnitHeight(height);
    setCursor(Qt::PointingHandCursor);
}

int ListBarRow::of_settext(const QString& as_text) {
    is_text = as_text;
    contentChanged();
    return 1;
}

int ListBarRow::of_setimage(const QString& as_image) {
    hasPicture_ = !as_image.isEmpty();
    picture_.load(as_image);
    contentChanged();
    return 1;
}

bool ListBarRow::isExcluded(int, int ypos) const {
    // The bar judges rows in its own coordinates, so the tops of the group and of this row are
    // added: 300 + 120 + 10 asks about row 430. A row without a group is excluded everywhere.
    return !iuo_parent || iuo_parent->bar().isEdge(iuo_parent->unitY() + unitY() + ypos);
}

quint32 ListBarRow::colour(const char* slot) const { return iuo_parent->bar().of_getcolor(slot); }

void ListBarRow::drawPicture(const DeviceContext& hdc, int x, int y) const {
    picture_.draw(hdc, {units::toPixelsX(x), units::toPixelsY(y)}, 16, true);
}
