/*
 * Lines up buttons, separators and other controls from left to right on a shaded strip, and owns
 * the items that hold them. Whatever is added passes through append(), which places it behind the
 * rest, gives it its parent and shows it. Places are worked out then and in of_reorganize(), not
 * in between. Changes by caption go through itemsOf(), which may find several items or none.
 */
#include "glimdeck/u_cst_toolbarstrip.h"

#include "glimora/toolbar/u_cst_toolbarstripbutton.h"
#include "glimora/toolbar/u_cst_toolbarstripseparator.h"
#include "runtime/draw/colours.h"
#include "runtime/draw/units.h"
#include "runtime/text.h"

namespace {
constexpr int kLeft = 8, kTop = 6, kGap = 4;

using colours::rgb;
constexpr Themed::Slot colourTable[] = {
    // name, blue, silver, olive, classic
    {"BORDER", rgb(4, 56, 148), rgb(112, 111, 145), rgb(99, 122, 68), rgb(128, 128, 128)},
    {"BACKGROUND1", rgb(221, 236, 254), rgb(243, 244, 250), rgb(244, 247, 222), rgb(245, 244, 242)},
    {"BACKGROUND2", rgb(129, 169, 226), rgb(153, 151, 181), rgb(183, 198, 145), rgb(213, 210, 202)},
    {"HIGHLIGHT1", rgb(255, 244, 204), rgb(255, 244, 204), rgb(255, 244, 204), rgb(182, 189, 210)},
    {"HIGHLIGHT2", rgb(255, 208, 145), rgb(255, 208, 145), rgb(255, 208, 145), rgb(182, 189, 210)},
    {"HIGHLIGHTBORDER", rgb(0, 0, 128), rgb(75, 75, 111), rgb(63, 93, 56), rgb(10, 36, 106)},
    {"SELECTED1", rgb(254, 145, 78), rgb(254, 145, 78), rgb(254, 145, 78), rgb(133, 146, 181)},
    {"SELECTED2", rgb(255, 211, 142), rgb(255, 211, 142), rgb(255, 211, 142), rgb(133, 146, 181)},
    {"SEPARATOR", rgb(106, 140, 203), rgb(110, 109, 143), rgb(96, 128, 88), rgb(166, 166, 166)},
    {"CAP", rgb(59, 97, 156), rgb(112, 111, 145), rgb(99, 122, 68), rgb(128, 128, 128)},
};
}  // namespace

u_cst_toolbarstrip::u_cst_toolbarstrip(QWidget* parent, const char* name)
    : ThemedPart(parent, name), ToolbarStripOwner(this, colourTable) {
    of_setparent(this);
    place(0, 0, 498, 104);
}

// The items are also children of the strip; deleted here, they go while it is still whole and
// leave nothing for QWidget to delete. The list holds plain pointers, so an item must not be
// deleted elsewhere while it is listed.
u_cst_toolbarstrip::~u_cst_toolbarstrip() { qDeleteAll(iuo_items); }

int u_cst_toolbarstrip::of_getwindow() {
    if (iw_parent) return 0;
    // A strip that stands in no window yet is its own window(). iw_parent then stays empty, and
    // the next append() tries again.
    if (window() != this) iw_parent = window();
    return 1;
}

// ---- Adding ----

int u_cst_toolbarstrip::append(u_cst_toolbarstripitem* item, int gap) {
    of_getwindow();
    // The gap counts only behind another item. After items of 100 and 60 units a button goes to
    // 168 and a separator to 169, but whatever comes first goes to 8.
    int x = iuo_items.isEmpty() ? kLeft : kLeft + gap;
    for (const u_cst_toolbarstripitem* before : iuo_items)
        x += before->unitWidth();
    item->place(x, kTop, item->unitWidth(), item->unitHeight());
    iuo_items.append(item);
    item->of_setparent(this);
    item->setShown(true);
    // The new item's number, counted from 1.
    return int(iuo_items.size());
}

int u_cst_toolbarstrip::of_additem(const QString& as_text, const QString& as_image) {
    auto* item = new u_cst_toolbarstripbutton(this);
    // The item is filled before append() asks for its size.
    item->of_settext(as_text);
    item->of_setimage(as_image);
    item->of_displaytext(ib_displaytext);
    return append(item, 0);
}

int u_cst_toolbarstrip::of_addseparator() {
    return append(new u_cst_toolbarstripseparator(this), 1);
}

int u_cst_toolbarstrip::of_addobject(const QString& as_text, ControlBase& ado_object) {
    auto* item = new u_cst_toolbarstripbutton(this);
    // Only the position is set; the control keeps its own size.
    ado_object.place(0, 2, ado_object.unitWidth(), ado_object.unitHeight());
    item->of_settext(as_text);
    item->of_displaytext(ib_displaytext);
    item->of_settype(u_cst_toolbarstripbutton::object);
    item->of_setobject(&ado_object);
    return append(item, 0);
}

int u_cst_toolbarstrip::of_reorganize() {
    // Holds painting back so that the items do not appear to move one by one.
    setRedraw(false);
    int x = kLeft;
    for (u_cst_toolbarstripitem* item : iuo_items) {
        item->setUnitX(x);
        // Leaves 4 units between neighbours, separators included: after items of 100 and 60 units
        // the third stands at 176, where append() would have put it at 168.
        x += item->unitWidth() + kGap;
    }
    setRedraw(true);
    return 1;
}

// ---- Items by caption ----

QList<u_cst_toolbarstripitem*> u_cst_toolbarstrip::itemsOf(const QString& caption) const {
    QList<u_cst_toolbarstripitem*> items;
    for (u_cst_toolbarstripitem* item : iuo_items) {
        // Case does not matter, and items that share a caption are all returned, in the order they
        // were added.
        if (upperText(item->of_gettext()) == upperText(caption)) items.append(item);
    }
    return items;
}

int u_cst_toolbarstrip::of_setenabled(const QString& as_item, bool ab_switch) {
    // A caption that no item has changes nothing, and the answer is 1 all the same.
    for (u_cst_toolbarstripitem* item : itemsOf(as_item))
        item->of_setenabled(ab_switch);
    return 1;
}

int u_cst_toolbarstrip::of_setimage(const QString& as_item, const QString& as_image) {
    for (u_cst_toolbarstripitem* item : itemsOf(as_item))
        item->of_setimage(as_image);
    return 1;
}

QString u_cst_toolbarstrip::of_getimage(const QString& as_item) const {
    const auto items = itemsOf(as_item);
    // Of several items with this caption, the one added first answers.
    return items.isEmpty() ? QString() : items.first()->of_getimage();
}

// ---- Look ----

int u_cst_toolbarstrip::of_displaytext(bool ab_display) {
    for (u_cst_toolbarstripitem* item : iuo_items)
        item->of_displaytext(ab_display);
    return 1;
}

int u_cst_toolbarstrip::of_setstyle(int al_style) {
    il_currentstyle = al_style;
    for (u_cst_toolbarstripitem* item : iuo_items)
        item->of_setstyle(al_style);
    setRedraw(true);
    return 1;
}

int u_cst_toolbarstrip::of_displayborder(bool ab_border) {
    ib_displayborder = ab_border;
    setRedraw(true);
    return 1;
}

int u_cst_toolbarstrip::of_displayraisedborder(bool ab_show) {
    ib_raisedborder = ab_show;
    // The plain border goes off whether the raised one is turned on or off; this call also does
    // the repaint.
    return of_displayborder(false);
}

void u_cst_toolbarstrip::draw(const DeviceContext&) {
    // Painted first, as it would otherwise cover the lines below.
    drawBackground("BACKGROUND1", "BACKGROUND2", ib_displayborder ? "BORDER" : nullptr);
    if (ib_raisedborder) {
        // The last column and row of pixels. Counted from the width in units, three units inside
        // it, the lines would fall outside at every third width.
        const auto x = units::fromPixelsX, y = units::fromPixelsY;
        const quint32 cap = of_getcolor("CAP");
        // The line is given in units, so the last pixel is converted back: in a strip 100 pixels
        // wide it runs down pixel column 99.
        in_gradient.of_drawline(x(width() - 1), 0, x(width() - 1), y(height()), cap);
        in_gradient.of_drawline(0, y(height() - 1), x(width()), y(height() - 1), cap);
    }
}
