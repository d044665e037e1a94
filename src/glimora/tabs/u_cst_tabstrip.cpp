/*
 * Turns pointer events on the strip into calls to the owner, which finds, marks, selects and
 * paints the tabs. The hovered tab is kept by the owner, so a press acts on what the last move
 * found and does no search of its own.
 */
#include "glimora/tabs/u_cst_tabstrip.h"

u_cst_tabstrip::u_cst_tabstrip(QWidget* parent) : ThemedPart(parent, "uo_tabs") {
    il_id = inv_tooltip.of_addtool(*this, "");
}

void u_cst_tabstrip::draw(const DeviceContext&) {
    drawBackground("TABBACK2", "TABBACK1");
    iuo_parent->drawRow(in_gradient);
}

void u_cst_tabstrip::hoverMoved(int xpos, int ypos) {
    if (!iuo_parent) return;
    // The first half of a double click may scroll the row; the second still means the same tab.
    const bool resting = std::exchange(tested_, lastPosition()) == lastPosition();
    // If no tab is hovered the search goes on even at rest, since a tab may have come under the
    // pointer.
    if (resting && iuo_parent->hoveredTab() > 0) return;

    const int index = iuo_parent->of_indexfrompoint(xpos, ypos);
    if (index == iuo_parent->hoveredTab()) return;
    iuo_parent->of_mouseover(index);

    const QString tip = iuo_parent->of_gettiptext(index);
    const bool hasTip = !tip.trimmed().isEmpty();
    // An empty area and text replace the tip of the tab hovered before.
    inv_tooltip.of_updatetiprect(this, il_id, hasTip ? rect() : QRect());
    inv_tooltip.of_settiptext(this, il_id, hasTip ? tip : QString());
}

void u_cst_tabstrip::hoverEnded() {
    if (iuo_parent) iuo_parent->of_mouseleave();
}

void u_cst_tabstrip::leftPressed(int, int) {
    if (iuo_parent) iuo_parent->of_selecttab(iuo_parent->hoveredTab());
}

void u_cst_tabstrip::rightPressed(int, int) {
    // The index is -1 when the pointer is on the strip but on no tab.
    if (iuo_parent) iuo_parent->rightclicked.raise(iuo_parent->hoveredTab());
}
