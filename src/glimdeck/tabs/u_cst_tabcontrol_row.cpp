// The row of tabs: laying it out, scrolling it, and the tab under the pointer.
#include "glimdeck/tabs/tab_styles.h"
#include "glimdeck/tabs/u_cst_tabcontrol.h"
#include "runtime/draw/units.h"

int u_cst_tabcontrol::rowChanged() {
    // Only marks the outlines as stale. Several changes in a row thus cost one layout, made by
    // refreshRow() when the row is next drawn, searched or asked for its last tab.
    ib_dirty = true;
    setRedraw(true);
    return 1;
}

void u_cst_tabcontrol::refreshRow() {
    if (std::exchange(ib_dirty, false)) of_updatepoints();
}

int u_cst_tabcontrol::of_gettextwidth(const QString& as_text, bool bold) {
    return n_cst_tabstrip_gradient::captionWidth(as_text, bold) + 4;
}

int u_cst_tabcontrol::layOutRow(int styleNumber) {
    const TabStyle* style = TabStyle::of(styleNumber);
    if (!style) return 1;
    int x = style->start;
    bool isFirst = true;
    // Tabs scrolled out on the left keep their old outlines, so drawing and searching begin at
    // il_firstvisible as well.
    for (int number = il_firstvisible; exists(number); ++number) {
        tabstrip& tab = ist_tabs[number - 1];
        if (!tab.ab_visible) continue;
        // Before the width is measured, because ab_selected decides whether the caption counts as
        // bold.
        giveLook(number);
        tab.al_textwidth = of_gettextwidth(tab.as_tab_text, ib_boldselected && tab.ab_selected);
        const int room = tab.al_pic_index > 0 ? style->roomWithPicture : style->roomWithout;
        const TabStyle::Shape shape =
            style->shape({x, tab.al_textwidth + room, isRowOnTop(), isFirst, tab.ab_selected});
        tab.ast_point = shape.outline;
        tab.al_textx = shape.contentX;
        x = shape.next;
        // With tabs ending at 120, 240 and 350 in a strip 300 pixels wide, the second is the last
        // visible. The first one laid out counts even if it is too wide.
        if (isFirst || x < uo_tabs.width()) il_lastvisible = number;
        isFirst = false;
    }
    return 1;
}

void u_cst_tabcontrol::giveLook(int number) {
    tabstrip& tab = ist_tabs[number - 1];
    // Without the test of shown_, a tab whose page has gone would pass for selected while no page
    // is shown.
    tab.ab_selected = shown_ && tab.ado_object == shown_.data();
    tab.ab_mouseover = number == il_index && !tab.ab_selected;
    const Shades shades = shadesFor(tab.ab_selected, tab.ab_mouseover);
    tab.al_backcolor1 = shades.first;
    tab.al_backcolor2 = shades.second;
}

void u_cst_tabcontrol::drawRow(n_cst_tabstrip_gradient& painter) {
    refreshRow();
    painter.of_drawtabs(&uo_tabs, ist_tabs,
                        {.size = uo_tabs.size(),
                         .bordercolor = of_getcolor("BORDER"),
                         .images = images_,
                         .bottom = il_currentposition == bottom,
                         .boldselected = ib_boldselected,
                         .start = il_firstvisible});
}

// ---- Scrolling ----

int u_cst_tabcontrol::lastVisible() {
    refreshRow();
    return il_lastvisible;
}

bool u_cst_tabcontrol::anyVisibleFrom(int number) const {
    for (; exists(number); ++number) {
        if (tab(number).ab_visible) return true;
    }
    return false;
}

void u_cst_tabcontrol::keepRowFilled() {
    while (il_firstvisible > 1 && !anyVisibleFrom(il_firstvisible))
        --il_firstvisible;
}

int u_cst_tabcontrol::of_scrollleft() {
    il_firstvisible = qMax(1, il_firstvisible - 1);
    return rowChanged();
}

int u_cst_tabcontrol::of_scrollright() {
    ++il_firstvisible;
    return rowChanged();
}

void u_cst_tabcontrol::scrollToSelected() {
    il_firstvisible = qMin(il_firstvisible, il_selected);
    // Under an unknown style the layout leaves il_lastvisible as it is; raised here, it keeps the
    // loop below from running on.
    il_lastvisible = qMax(il_lastvisible, il_selected);
    rowChanged();
    // As many tabs go out as have to come in; where those are wider, that is not yet enough.
    while (of_isvisible(il_selected) && lastVisible() < il_selected) {
        // With tabs 1 to 4 visible and 6 selected, the row starts at 3; if it then reaches only to
        // 5, it starts at 4. This ends at the latest with the selected tab in front, which always
        // counts as visible.
        il_firstvisible += il_selected - il_lastvisible;
        rowChanged();
    }
}

// ---- The pointer ----

int u_cst_tabcontrol::of_indexfrompoint(int xpos, int ypos) {
    refreshRow();
    const QPoint point(units::toPixelsX(xpos), units::toPixelsY(ypos));
    // Where outlines overlap, the lower number wins. The bounding rectangle is tested first to
    // spare building a region for each tab.
    for (int number = il_firstvisible; exists(number); ++number) {
        const tabstrip& each = tab(number);
        if (each.ab_enabled && each.ab_visible && each.ast_point.boundingRect().contains(point) &&
            QRegion(each.ast_point).contains(point))
            return number;
    }
    return -1;
}

int u_cst_tabcontrol::of_mouseover(int al_index) {
    // The old tab, then the new one. il_index is already changed when the loop starts, so
    // giveLook() takes the hover from the first and gives it to the second. Hovering alters only
    // shades, so repainting these two is enough, and numbers such as -1 are skipped.
    for (const int number : {std::exchange(il_index, al_index), al_index}) {
        if (!exists(number) || number == il_selected) continue;
        giveLook(number);
        uo_tabs.update(tab(number).ast_point.boundingRect().adjusted(-1, -1, 1, 1));
    }
    return 1;
}
