/*
 * Draws one large button of the bar and turns clicks into requests to the owner, which does the
 * selecting and hiding. Painting goes from background to cross, with colours, style and picture
 * size asked of the owner each time. The close cross depends on the pointer alone: crossSlot()
 * derives its colour from the last position, and both hoverMoved and draw rely on that one answer.
 */
#include "glimora/shortcutbar/u_cst_shortcutitem.h"

#include "runtime/draw/colours.h"
#include "runtime/draw/units.h"

namespace {
constexpr char kFace[] = "Tahoma";
// In layout units from the right edge. The caption ends where this area begins, so the two do not
// overlap.
constexpr int kCloseAreaWidth = 120;

// A pattern without a row here, such as nopattern, draws nothing.
constexpr struct {
    ShortcutOwner::Pattern pattern;
    const char* sign;
} kPatterns[] = {{ShortcutOwner::solidcircle, "●"}, {ShortcutOwner::hollowcircle, "○"},
                 {ShortcutOwner::solidsquare, "■"}, {ShortcutOwner::hollowsquare, "□"},
                 {ShortcutOwner::star, "★"},        {ShortcutOwner::wave, "░"},
                 {ShortcutOwner::bar, "║"},         {ShortcutOwner::diamond, "◆"}};

constexpr std::string_view kCross[] = {
    "##....##",  //
    ".##..##.",  //
    "..####..",  //
    "...##...",  //
    "..####..",  //
    ".##..##.",  //
    "##....##",
};
}  // namespace

u_cst_shortcutitem::u_cst_shortcutitem(QWidget* parent, const char* name)
    : ShortcutPart(parent, name), iuo_object(parent) {
    setUnitWidth(581);
    of_setsize(ShortcutOwner::small);
    setBackColour(colours::ButtonFace);
    setCursor(Qt::PointingHandCursor);
}

int u_cst_shortcutitem::of_settext(const QString& as_text) {
    is_text = as_text;
    return 1;
}

int u_cst_shortcutitem::of_setimage(const QString& as_image) {
    is_image = as_image;
    picture_.load(as_image);
    return 1;
}

// Changes the height only. Picture size and text position follow the bar's sizeClass(), so the two
// have to be kept in step.
int u_cst_shortcutitem::of_setsize(int al_size) {
    if (al_size == ShortcutOwner::small) setUnitHeight(122);
    if (al_size == ShortcutOwner::large) setUnitHeight(134);
    return 1;
}

int u_cst_shortcutitem::of_position(int al_x, int al_y, int al_width, int al_height) {
    if (ControlBase* control = iuo_object.get()) control->place(al_x, al_y, al_width, al_height);
    return 1;
}

// ---- Mouse ----

bool u_cst_shortcutitem::isInCloseArea(QPoint point) const {
    // For a small item of 581 by 122 units this is x above 461 and y below 57; at the large height
    // of 134, y below 69.
    return ib_displayclosebutton && point.x() > unitWidth() - kCloseAreaWidth &&
           point.y() < unitHeight() - 65;
}

QString u_cst_shortcutitem::crossSlot() const {
    // The cross exists only while the pointer is on the item, and only if the item has been given
    // a close button.
    if (!ib_displayclosebutton || !of_ismousecaptured()) return {};
    return isInCloseArea(lastPosition()) ? "BORDER" : "SELECTED2";
}

void u_cst_shortcutitem::hoverMoved(int, int) {
    // Repaints only when the cross changes colour, appears or goes. Moving about within the
    // caption costs nothing; passing from x = 461 to 462 near the top repaints once.
    if (std::exchange(crossAtLastMove_, crossSlot()) != crossSlot()) update();
}

// Also called by the item's icon in the tray, not just by a click on the item itself.
void u_cst_shortcutitem::clicked(int xpos, int ypos) {
    if (!iuo_parent) return;
    // indexOf counts from 0 and gives -1 for an item that is not in use, so the owner receives a
    // position from 1, or 0 for such an item.
    if (isInCloseArea({xpos, ypos}))
        iuo_parent->of_hideitem(int(iuo_parent->usedItems().indexOf(this)) + 1);
    else
        iuo_parent->of_setselected(this);
}

// ---- Drawing ----

void u_cst_shortcutitem::draw(const DeviceContext& hdc) {
    drawBackground(iuo_parent->shadesFor(ib_selected, of_ismousecaptured()), "BORDER");
    // The pattern belongs to the plain look; a selected or hovered item shows its background
    // without it.
    if (!ib_selected && !of_ismousecaptured()) of_drawpattern();
    of_drawimage(hdc);
    of_drawtext();
    // The wash comes after picture and caption so that it dulls both, and before the cross, which
    // keeps its full colour.
    if (!ib_enabled) of_drawdisabled(hdc);
    if (const QString slot = crossSlot(); !slot.isEmpty())
        of_drawclosebutton(hdc, iuo_parent->of_getcolor(slot));
}

void u_cst_shortcutitem::of_drawpattern() {
    for (const auto& [pattern, sign] : kPatterns) {
        if (pattern == iuo_parent->of_getpattern())
            in_gradient.of_drawpattern(this, sign, iuo_parent->of_getcolor("BACKCOLOR1"), kFace, 12,
                                       unitWidth(), unitHeight());
    }
}

void u_cst_shortcutitem::of_drawimage(const DeviceContext& ahdc) const {
    // The larger picture starts 10 units higher to suit the taller item.
    const QPoint at(units::toPixelsX(30), units::toPixelsY(isSmall() ? 30 : 20));
    picture_.draw(ahdc, at, isSmall() ? ShortcutOwner::small : ShortcutOwner::large, true);
}

void u_cst_shortcutitem::of_drawtext() {
    in_gradient.of_drawtext(this, {.text = is_text,
                                   .color = iuo_parent->of_getcolor("ITEMTEXT"),
                                   .font = kFace,
                                   .size = 11,
                                   .bold = true,
                                   .x = isSmall() ? 130 : 160,
                                   .y = isSmall() ? 36 : 40,
                                   .right = unitWidth() - kCloseAreaWidth,
                                   .bottom = 64,
                                   .displayshadow = iuo_parent->of_shadowtext()});
}

void u_cst_shortcutitem::of_drawdisabled(const DeviceContext& ahdc) const {
    ahdc.wash(rect().adjusted(1, 1, -1, -1));
}

void u_cst_shortcutitem::of_drawclosebutton(const DeviceContext& ahdc, quint32 al_color) const {
    // At a width of 581 the box starts at 501, inside the close area that begins beyond 461.
    const QPoint box(units::toPixelsX(unitWidth() - 80), units::toPixelsY(20));
    ahdc.mark(box + QPoint(1, 1), kCross, colours::resolve(al_color));
}
