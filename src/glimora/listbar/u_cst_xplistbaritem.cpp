/*
 * Lays out and paints one entry of a group and reports clicks to the bar. For links and labels the
 * height follows the caption: new content and a new size both lead to fitHeight(), which measures
 * the box that draw() later writes into, so both wrap alike. New content that changes the height
 * makes the group restack. A new width does not, since the group that sets it restacks afterwards.
 */
#include "glimora/listbar/u_cst_xplistbaritem.h"

#include "glimora/listbar/u_cst_xplistbargroup.h"

namespace {
constexpr int kBelowCaption = 4;
}

u_cst_xplistbaritem::u_cst_xplistbaritem(u_cst_xplistbargroup* group, int al_style)
    : ListBarRow(group, "uo_item", 68), il_style(al_style) {
    // Relies on label, line and object being consecutive in the enum; links keep the hand pointer.
    if (al_style >= ListBarOwner::label && al_style <= ListBarOwner::object)
        setCursor(Qt::ArrowCursor);
}

GradientPainter::Text u_cst_xplistbaritem::placedCaption() const {
    GradientPainter::Text text = caption();
    text.wordwrap = true;
    text.x = hasPicture() ? 160 : 60;
    text.y = 10;
    text.right = unitWidth() - 60;
    text.bottom = unitHeight() - kBelowCaption;
    return text;
}

void u_cst_xplistbaritem::fitHeight() {
    // Separators and hosts keep the height they were given, whatever their caption.
    if (il_style != ListBarOwner::link && il_style != ListBarOwner::label) return;
    in_gradient.of_drawtext(this, placedCaption());  // outside painting it only measures
    // il_newheight is the bottom edge of the text, so the space above it is already included. The
    // margin added here is the one that placedCaption() takes off: a result equal to the bottom of
    // the box leaves the height unchanged.
    setUnitHeight(in_gradient.il_newheight + kBelowCaption);
}

void u_cst_xplistbaritem::contentChanged() {
    const int before = unitHeight();
    fitHeight();
    if (iuo_parent && unitHeight() != before) iuo_parent->of_reorganize();
}

void u_cst_xplistbaritem::draw(const DeviceContext& hdc) {
    in_gradient.of_horizontalgradient(colour("ITEMBACK1"), colour("ITEMBACK2"), this, false);
    drawPicture(hdc, 60, 2);
    GradientPainter::Text text = placedCaption();
    if (il_style == ListBarOwner::link) {
        text.color = colour(of_ismousecaptured() ? "ITEMTEXTSELECTED" : "ITEMTEXT");
        text.underline = of_ismousecaptured();
    }
    in_gradient.of_drawtext(this, text);
    if (il_style == ListBarOwner::line) of_drawline();
}

void u_cst_xplistbaritem::of_drawline() const {
    // Slightly below the middle: at a height of 68 the line lies at 39.
    const int y = unitHeight() / 2 + 5;
    in_gradient.of_drawline(50, y, unitWidth() - 40, y, colour("LINE"));
}

bool u_cst_xplistbaritem::isExcluded(int xpos, int ypos) const {
    return il_style != ListBarOwner::link || ListBarRow::isExcluded(xpos, ypos);
}

void u_cst_xplistbaritem::leftClicked(int, int) {
    if (iuo_parent) iuo_parent->bar().itemselected.raise(iuo_parent->of_gettext(), of_gettext());
}
