/*
 * Stacks a header and its items and keeps the group as high as its state demands. Adding, removing
 * or rewrapping items ends in of_reorganize(), which computes the expanded height and passes the
 * current one to takeHeight(), where the bar is told to restack. Expanding and collapsing go
 * through setExpanded(), in one jump or by way of glide(). While glide() runs, moving_ keeps other
 * calls from starting a second move or from setting the height.
 */
#include "glimora/listbar/u_cst_xplistbargroup.h"

#include "runtime/draw/colours.h"
#include "runtime/draw/units.h"
#include "runtime/window/posted.h"

namespace {
constexpr int kHostHeight = 100;  ///< of an item with a control
constexpr int kAboveItems = 20, kBelowItems = 40, kBesideItems = 20;
constexpr int kFrameTop = 96;  // its upper line lies behind the header
constexpr int kAcceleration = 20;
}  // namespace

u_cst_xplistbargroup::u_cst_xplistbargroup(QWidget* parent, ListBarOwner& bar)
    : u_canvas(parent, "uo_group"), iuo_parent(bar) {}

int u_cst_xplistbargroup::of_setstyle(int al_style) {
    // A header of this style ignores clicks, so it gives up the hand pointer.
    if (al_style == ListBarOwner::noarrow) uo_header.setCursor(Qt::ArrowCursor);
    return uo_header.of_setstyle(al_style);
}

int u_cst_xplistbargroup::onpaint(const DeviceContext& hdc) {
    const auto colour = [this](const char* slot) {
        return colours::resolve(bar().of_getcolor(slot));
    };
    hdc.fill(rect(), colour("ITEMBACK1"));
    hdc.rectangle(rect().adjusted(0, units::toPixelsY(kFrameTop), 0, 0),
                  bar().of_gettheme() == Themed::classic ? colour("HEADER1") : QColor(Qt::white));
    return 1;
}

// The header's corners show the bar's background, which differs from row to row.
void u_cst_xplistbargroup::moveEvent(QMoveEvent*) { uo_header.update(); }

void u_cst_xplistbargroup::unitsResized() {
    // Changes of height alone stop here. They come from takeHeight() and would otherwise lead
    // through of_reorganize() back to it.
    if (uo_header.unitWidth() == unitWidth()) return;
    uo_header.setUnitWidth(unitWidth());
    for (const auto& item : iuo_items)
        item->setUnitWidth(unitWidth() - kBesideItems);
    // The new width can rewrap captions and so change the height of items; they are stacked after
    // all of them have their width.
    of_reorganize();
}

u_cst_xplistbaritem& u_cst_xplistbargroup::addItem(int style, int x, const QString& image) {
    u_cst_xplistbaritem& item = iuo_items.add(this, style);
    // The width has to be set before the picture and the caption, because a link or label wraps
    // its caption to that width when it measures itself.
    item.place(x, 0, unitWidth() - kBesideItems, item.unitHeight());
    item.of_setimage(image);
    // Needed even though items restack on their own: they do so only when their height changes,
    // which setting the picture need not cause.
    of_reorganize();
    // An item added to a collapsed group stays hidden until the group expands.
    item.setShown(ib_expanded);
    return item;
}

int u_cst_xplistbargroup::of_additem(const QString& as_text, const QString& as_image,
                                     int al_style) {
    addItem(al_style, 5, as_image).of_settext(as_text);
    return iuo_items.count();
}

int u_cst_xplistbargroup::of_additem(ControlBase* a_object, const QString& as_image) {
    if (!a_object || a_object->widget()->isAncestorOf(this)) return 0;
    u_cst_xplistbaritem& item = addItem(ListBarOwner::object, 12, as_image);
    item.setUnitHeight(kHostHeight);
    // Setting the height directly does not pass through contentChanged(), so the stack has to be
    // renewed by hand.
    of_reorganize();
    item.iuo_object.take(a_object);
    // The item's picture begins at 60, so a control beside one starts at 160. In a group 600 wide
    // it then gets 600 - 160 - 60 = 380, without a picture 500.
    const int x = as_image.isEmpty() ? 40 : 160;
    a_object->place(x, 2, unitWidth() - x - 60, a_object->unitHeight());
    a_object->setShown(true);
    return iuo_items.count();
}

int u_cst_xplistbargroup::of_removeitem(int al_item) {
    iuo_items.remove(al_item);
    return of_reorganize();
}

int u_cst_xplistbargroup::of_destroyitems() {
    iuo_items.clear();
    return of_reorganize();
}

int u_cst_xplistbargroup::of_reorganize() {
    // With a header of 100 and two items of 68, the items lie at 120 and 188, y ends at 256 and
    // the expanded height is 296. Without items it is the header's 100, the same as collapsed.
    int y = uo_header.unitHeight() + kAboveItems;
    for (const auto& item : iuo_items) {
        item->setUnitY(y);
        y += item->unitHeight();
    }
    il_origheight = iuo_items.count() > 0 ? y + kBelowItems : uo_header.unitHeight();
    // During a glide only il_origheight is renewed; glide() reads it again before each step and so
    // heads for the new target.
    if (!moving_) takeHeight(heightWhen(ib_expanded));
    return 1;
}

int u_cst_xplistbargroup::heightWhen(bool expanded) const {
    return expanded ? il_origheight : uo_header.unitHeight();
}

void u_cst_xplistbargroup::takeHeight(int height) {
    setUnitHeight(height);
    bar().restack();
}

int u_cst_xplistbargroup::setExpanded(bool expanded) {
    if (moving_ || expanded == ib_expanded) return 0;
    // Items have to be visible during the move in both directions. When collapsing, ib_expanded
    // thus stays true, and the arrow unchanged, until the group has arrived.
    showItems(true);
    // When glide() answers false this object no longer exists, so no member may be touched after
    // that.
    if (bar().expandsSmoothly() && !glide(expanded)) return 1;
    showItems(expanded);
    // Covers the distance that glide() leaves over, or all of it when the bar does not move
    // smoothly.
    takeHeight(heightWhen(expanded));
    return 1;
}

void u_cst_xplistbargroup::showItems(bool shown) {
    ib_expanded = shown;
    uo_header.update();
    for (const auto& item : iuo_items)
        item->setShown(shown);
}

// Ever faster, as long as there is room for two steps. Items may come and go between the steps.
bool u_cst_xplistbargroup::glide(bool expanding) {
    const QPointer<QWidget> alive(this);
    const int sign = expanding ? 1 : -1;
    moving_ = true;
    // From 100 to 296 the steps are 0, 20, 40 and 60, which leads to 220. The next step of 80
    // would need 160 units but only 76 are left, so the loop ends. The sign makes the distance
    // positive when collapsing too.
    for (int step = 0; 2 * step <= sign * (heightWhen(expanding) - unitHeight());
         step += kAcceleration) {
        takeHeight(unitHeight() + sign * step);
        yield(false);
        // Other code can run during yield() and destroy the group; the guard is a local variable
        // and can still be asked then.
        if (!alive) return false;
    }
    moving_ = false;
    return true;
}
