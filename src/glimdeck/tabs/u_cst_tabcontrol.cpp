/*
 * Sets the tab control up and tears it down, gives it its colours, and shares its room among the
 * strip of tabs, the navigation area and the page shown. Sizes are in units except for the frame,
 * which is in pixels and follows from where the strip stands, so the strip is placed before a page
 * is. Changes of look store a value and call rowChanged(), which leaves the new outlines until
 * they are needed. Tearing down closes the tabs while the strip and the navigation still have
 * their owner.
 */
#include "glimdeck/tabs/u_cst_tabcontrol.h"

#include "runtime/draw/colours.h"
#include "runtime/text.h"
#include "runtime/window/window.h"

namespace {
constexpr int kRowHeight = 92;
/// The navigation area with all it has, and what the arrows and the close button take of that.
constexpr int kNavigationWidth = 242, kArrowsWidth = 151, kCloseWidth = 89;

using colours::code, colours::rgb, colours::System;
constexpr quint32 kWhite = rgb(255, 255, 255);
constexpr Themed::Slot colourTable[] = {
    // name, blue, silver, olive, classic, default
    {"BORDER", rgb(108, 138, 181), rgb(112, 111, 145), rgb(99, 122, 68), rgb(128, 128, 128),
     code(System::ButtonShadow)},
    {"HOVER1", rgb(255, 244, 204), rgb(255, 244, 204), rgb(255, 244, 204), rgb(182, 189, 210)},
    {"HOVER2", rgb(255, 208, 145), rgb(255, 208, 145), rgb(255, 208, 145), rgb(182, 189, 210)},
    {"BACKCOLOR1", rgb(221, 236, 254), rgb(243, 244, 250), rgb(244, 247, 222), rgb(245, 244, 242),
     code(System::ScrollBar)},
    {"BACKCOLOR2", rgb(129, 169, 226), rgb(153, 151, 181), rgb(183, 198, 145), rgb(213, 210, 202),
     code(System::ButtonFace)},
    {"SELECTED1", kWhite, kWhite, kWhite, kWhite},
    {"SELECTED2", kWhite, kWhite, kWhite, kWhite},
    {"ITEMTEXT", 0, 0, 0, 0},
};
}  // namespace

u_cst_tabcontrol::u_cst_tabcontrol(QWidget* parent, const char* name)
    : ThemedPart(parent, name), TabOwner(this, colourTable) {
    of_setparent(this);
    uo_navigation.of_setparent(this);
    uo_tabs.of_setparent(this);
    setBackColour(colours::ButtonFace);
    of_getwindow();
    place(0, 0, 759, 332);
}

u_cst_tabcontrol::~u_cst_tabcontrol() {
    // Comes first, because askToClose() skips this step once closeForGood() has set ib_closing.
    dropFocusWithin(this);
    closeForGood();
    // Closed pages wait for the handlers to end, but none may outlive what it knows as its parent.
    for (QObject* child : QObjectList(children()))
        delete dynamic_cast<u_cst_tabpage*>(child);
    // Both are members declared before ist_tabs and so destroyed after it; by then they must have
    // no owner left to ask.
    uo_tabs.of_setparent(nullptr);
    uo_navigation.of_setparent(nullptr);
}

int u_cst_tabcontrol::of_getwindow() {
    // Without this, a second call for the same window would connect twice.
    if (iw_parent) iw_parent->disconnect(this);
    iw_parent = ownerWindow();
    // By the time of the destructor the window's handlers would find its members half gone.
    if (iw_parent) connect(ownerWindow(), &Window::closed, this, &u_cst_tabcontrol::closeForGood);
    return 1;
}

// ---- Look ----

int u_cst_tabcontrol::of_settheme(quint32 al_color) {
    il_currenttheme = al_color;
    return rowChanged();
}

quint32 u_cst_tabcontrol::of_getcolor(const QString& as_color) const {
    // What lies behind the tabs follows no theme, not even an unknown one.
    const QString slot = upperText(as_color);
    if (slot == "TABBACK1" || slot == "TABBACK2")
        return colours::fromQt(colours::system(System::ButtonFace));
    return Themed::of_getcolor(slot);
}

int u_cst_tabcontrol::of_setstyle(int al_style) {
    il_currentstyle = al_style;
    return rowChanged();
}

int u_cst_tabcontrol::of_boldselected(bool ab_bold) {
    ib_boldselected = ab_bold;
    return rowChanged();
}

void u_cst_tabcontrol::draw(const DeviceContext& hdc) {
    hdc.rectangle(pageFrame(), colours::resolve(of_getcolor("BORDER")));
}

// ---- Layout ----

QRect u_cst_tabcontrol::pageFrame() const {
    // Goes by where the strip stands, not by il_currentposition. Frame and strip share one line of
    // pixels: a strip 23 pixels high at the top has bottom() 22, and the frame begins there.
    const QRect row = uo_tabs.geometry();
    return row.top() == 0 ? rect().adjusted(0, row.bottom(), 0, 0)
                          : QRect(0, 0, width(), row.top() + 1);
}

void u_cst_tabcontrol::unitsResized() {
    // 242 with everything shown, 91 without the arrows, 153 without the close button, 2 without
    // either.
    const int navigation = kNavigationWidth - (ib_hidearrows ? kArrowsWidth : 0) -
                           (ib_hideclosebutton ? kCloseWidth : 0);
    // Both the strip's width and the navigation's left edge. In a control narrower than the
    // navigation it is negative: the strip gets 0, and the navigation still ends at the right
    // side.
    const int end = unitWidth() - navigation;
    const int y = il_currentposition == bottom ? unitHeight() - kRowHeight : uo_tabs.unitY();
    uo_tabs.place(0, y, qMax(end, 0), kRowHeight);
    uo_navigation.place(end, y, navigation, kRowHeight);
    uo_navigation.uo_close.setUnitX(ib_hidearrows ? 5 : 155);
    rowChanged();
    if (shown_) fitPage(*shown_, 10);
}

void u_cst_tabcontrol::fitPage(u_cst_tabpage& page, int margins) {
    // In a control of 759 by 332 units, margins of 10 give a page 749 wide and 236 high, which
    // under a row on top reaches from 92 to 328.
    placePage(page, isRowOnTop() ? kRowHeight : 5, unitWidth() - margins,
              unitHeight() - kRowHeight - 4);
}

void u_cst_tabcontrol::placePage(u_cst_tabpage& page, int y, int width, int height) {
    // At some sizes the rounding to pixels would put the page over a side of the frame.
    page.setMaximumSize(pageFrame().marginsRemoved({1, 1, 1, 1}).size().expandedTo({0, 0}));
    // Qt holds a new geometry to the maximum size, so the cap has to be set before this.
    page.run("resize", [&] { page.place(4, y, width, height); });
}

int u_cst_tabcontrol::of_settabposition(int al_position) {
    il_currentposition = al_position;
    if (al_position == top || al_position == bottom) {
        // The strip moves before the pages, since placePage() caps them by pageFrame(), which
        // reads the strip's place.
        uo_tabs.setUnitY(al_position == top ? 0 : unitHeight() - kRowHeight);
        uo_navigation.setUnitY(al_position == top ? 0 : unitHeight() - kRowHeight - 2);
    }
    for (int number = 1; exists(number); ++number) {
        if (u_cst_tabpage* page = of_getobject(number))
            placePage(*page, al_position == bottom ? 5 : kRowHeight, page->unitWidth(),
                      page->unitHeight());
    }
    return rowChanged();
}

int u_cst_tabcontrol::hidePart(bool& flag, bool hidden) {
    // This is one of the two ib_hide members, set before unitsResized() reads them. Hiding the
    // arrows at a width of 759 widens the strip from 517 to 668 units.
    flag = hidden;
    unitsResized();
    return 1;
}
