/*
 * Draws the area beside the tabs with its two scroll arrows, and holds the close box. Moves set
 * hovered_ to the arrow under the pointer, and a press scrolls by that arrow without testing the
 * point again. Whether an arrow can scroll is asked of the owner at each press and each painting
 * and is not stored here.
 */
#include "glimora/tabs/u_cst_tabstripnavigate.h"

#include "runtime/draw/colours.h"
#include "runtime/draw/units.h"

namespace {
constexpr std::string_view kLeft[] = {
    "...#",  //
    "..##",  //
    ".###",  //
    "####",  //
    "####",  //
    ".###",  //
    "..##",  //
    "...#",
};
constexpr std::string_view kRight[] = {
    "#...",  //
    "##..",  //
    "###.",  //
    "####",  //
    "####",  //
    "###.",  //
    "##..",  //
    "#...",
};
constexpr std::string_view kChevron[] = {
    "##.##..",  //
    ".##.##.",  //
    "..##.##",  //
    ".##.##.",  //
    "##.##..",  //
    ".......",  //
    ".......",  //
    ".#####.",  //
    "..###..",  //
    "...#...",
};
}  // namespace

struct u_cst_tabstripnavigate::Arrow {
    bool isLeft;
    QRect box;  ///< of its highlight, in pixels
    // Slightly smaller than the highlight: the left box covers x 6 to 17 and y 5 to 18, its hot
    // zone x 7 to 17 and y 5 to 17. Column 18 thus belongs to neither arrow.
    QRect hotZone() const { return box.adjusted(1, 0, 0, -1); }
};
// hovered_ points into this static array, so arrows are compared by address and the pointer cannot
// dangle.
const u_cst_tabstripnavigate::Arrow u_cst_tabstripnavigate::arrows[] = {
    {true, QRect(6, 5, 12, 14)}, {false, QRect(18, 5, 12, 14)}};

u_cst_tabstripnavigate::u_cst_tabstripnavigate(QWidget* parent)
    : ThemedPart(parent, "uo_navigation") {
    uo_close.place(155, 20, 59, 52);
}

int u_cst_tabstripnavigate::of_setparent(TabOwner* auo_parent) {
    // The close box is a part of its own and needs the owner to act on a click.
    uo_close.of_setparent(auo_parent);
    return ThemedPart::of_setparent(auo_parent);
}

bool u_cst_tabstripnavigate::canScroll(const Arrow& arrow) const {
    return iuo_parent &&
           (arrow.isLeft ? iuo_parent->canScrollLeft() : iuo_parent->canScrollRight());
}

// ---- Mouse ----

void u_cst_tabstripnavigate::hoverMoved(int xpos, int ypos) {
    const QPoint pixel(units::toPixelsX(xpos), units::toPixelsY(ypos));
    for (const Arrow& arrow : arrows) {
        if (arrow.hotZone().contains(pixel)) return hover(&arrow);
    }
    // Between or outside the arrows the highlight has to go.
    hover(nullptr);
}

void u_cst_tabstripnavigate::hover(const Arrow* arrow) {
    // Moves within the same arrow cause no repaint.
    if (std::exchange(hovered_, arrow) != arrow) update();
}

void u_cst_tabstripnavigate::leftPressed(int, int) {
    // canScroll() is false without an owner, which is why the next line may use iuo_parent
    // unchecked.
    if (!hovered_ || !canScroll(*hovered_)) return;
    hovered_->isLeft ? iuo_parent->of_scrollleft() : iuo_parent->of_scrollright();
}

// ---- Painting ----

void u_cst_tabstripnavigate::draw(const DeviceContext& hdc) {
    drawBackground("TABBACK2", "TABBACK1");
    if (iuo_parent->hasArrows()) of_drawarrow(hdc);
    // The line runs along the side that faces the page: near the bottom when the row is on top,
    // else at the top edge.
    const int y = iuo_parent->isRowOnTop() ? unitHeight() - 4 : 1;
    in_gradient.of_drawline(0, y, units::fromPixelsX(width()), y,
                            iuo_parent->of_getcolor("BORDER"));
}

int u_cst_tabstripnavigate::of_drawarrow(const DeviceContext& ahdc) const {
    for (const Arrow& arrow : arrows) {
        const bool enabled = canScroll(arrow);
        // An arrow that cannot scroll is drawn grey and gets no highlight, even under the pointer.
        if (enabled && hovered_ == &arrow)
            ahdc.fill(arrow.box, colours::resolve(iuo_parent->of_getcolor("BACKCOLOR2")));
        // The offset centres the 4 by 8 arrow in its 12 by 14 box, with 4 pixels free at each side
        // and 3 above and below.
        ahdc.mark(arrow.box.topLeft() + QPoint(4, 3), arrow.isLeft ? kLeft : kRight,
                  enabled ? QColor(Qt::black) : QColor(100, 100, 100));
    }
    return 1;
}

int u_cst_tabstripnavigate::of_drawchevron(const DeviceContext& ahdc) const {
    ahdc.mark({40, 6}, kChevron, Qt::black);
    return 1;
}
