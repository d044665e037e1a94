/*
 * Paints the title strip of a group and turns a click on it into expanding or collapsing. Whether
 * the group is expanded is not stored here but asked of the group, which updates the strip when
 * that changes. The colours follow from the style, from whether the mouse is captured and, for the
 * special style, from whether there is a picture. The corners are painted last because they have
 * to cover the gradient.
 */
#include "glimora/listbar/u_cst_xplistbarheader.h"

#include "glimora/listbar/u_cst_xplistbargroup.h"
#include "runtime/draw/colours.h"
#include "runtime/draw/units.h"

namespace {
constexpr quint32 kWhite = colours::rgb(255, 255, 255);
constexpr std::string_view kUp[] = {
    "...#...",  //
    "..###..",  //
    ".##.##.",  //
    "##...##",
};
// The same four rows from bottom to top, so that both arrows keep the same shape and size of 7 by
// 4 pixels.
constexpr std::string_view kDown[] = {kUp[3], kUp[2], kUp[1], kUp[0]};
}  // namespace

u_cst_xplistbarheader::u_cst_xplistbarheader(u_cst_xplistbargroup* group)
    : ListBarRow(group, "uo_header", 100) {}

int u_cst_xplistbarheader::of_setstyle(int al_style) {
    il_groupstyle = al_style;
    setRedraw(true);
    return 1;
}

void u_cst_xplistbarheader::leftClicked(int, int) {
    if (!iuo_parent || il_groupstyle == ListBarOwner::noarrow) return;
    // Both calls return only when the move has ended, and the group may have been destroyed by
    // then, this header with it. Nothing that uses a member may follow.
    iuo_parent->isExpanded() ? iuo_parent->of_collapse() : iuo_parent->of_expand();
}

void u_cst_xplistbarheader::draw(const DeviceContext& hdc) {
    in_gradient.of_horizontalgradient(colour(isSpecial() ? "HEADERSPECIAL1" : "HEADER1"),
                                      colour(isSpecial() ? "HEADERSPECIAL2" : "HEADER2"), this,
                                      false);
    drawCaption();
    drawPicture(hdc, 25, 18);
    if (il_groupstyle != ListBarOwner::noarrow) of_drawarrow(hdc);
    of_drawcorners(hdc);
}

quint32 u_cst_xplistbarheader::captionColour() const {
    // Outside the special style caption and arrow share one colour in either mouse state.
    if (!isSpecial()) return arrowColour();
    if (of_ismousecaptured()) return colour("HEADERSPECIALTEXTSELECTED");
    return hasPicture() ? kWhite : colour("HEADERSPECIALTEXT");
}

quint32 u_cst_xplistbarheader::arrowColour() const {
    if (of_ismousecaptured()) return colour(isSpecial() ? "SPECIALARROW" : "ITEMTEXTSELECTED");
    return isSpecial() ? kWhite : colour("ITEMTEXT");
}

void u_cst_xplistbarheader::drawCaption() {
    // A picture takes its room from both edges: at a width of 600 the caption runs from 30 to 460
    // without one, and from 130 to 360 with one.
    const int room = hasPicture() ? 100 : 0;
    GradientPainter::Text text = caption();
    text.color = captionColour();
    text.bold = text.elipse = true;
    text.x = 30 + room;
    text.y = 25;
    text.right = unitWidth() - 140 - room;
    text.bottom = 75;
    in_gradient.of_drawtext(this, text);
}

void u_cst_xplistbarheader::of_drawarrow(const DeviceContext& ahdc) const {
    // These are pixels, not layout units, counted from the right edge: at a width of 200 the
    // circle spans 178 to 193 and the marks begin at 182.
    in_gradient.of_drawcircle(width() - 22, 5, width() - 7, 20,
                              colour(isSpecial() ? "SPECIALCIRCLEBORDER" : "CIRCLEBORDER"),
                              colour(isSpecial() ? "SPECIALCIRCLEFILL" : "CIRCLEFILL"));
    const bool up = iuo_parent->isExpanded();
    // Two arrows of four rows each, one directly below the other: rows 8 to 15 when pointing up,
    // and one row lower when pointing down.
    for (const int top : {8, 12}) {
        ahdc.mark({width() - 18, up ? top : top + 1}, up ? kUp : kDown,
                  colours::resolve(arrowColour()));
    }
}

void u_cst_xplistbarheader::of_drawcorners(const DeviceContext& ahdc) const {
    const QColor behind = iuo_parent->bar().backgroundAt(units::toPixelsY(iuo_parent->unitY()));
    // Three pixels at each upper corner, two in the first row and one in the second, take the
    // bar's background, which makes the strip look rounded.
    for (const QRect piece : {QRect(0, 0, 2, 1), QRect(0, 1, 1, 1), QRect(width() - 2, 0, 2, 1),
                              QRect(width() - 1, 1, 1, 1)})
        ahdc.fill(piece, behind);
}
