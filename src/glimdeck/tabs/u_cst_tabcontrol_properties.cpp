// What one tab has: caption, picture, tip, colour and state.
#include "glimdeck/tabs/u_cst_tabcontrol.h"

const tabstrip& u_cst_tabcontrol::tab(int number) const {
    // Lets the getters do without a check of their own. A real tab's record lies in ist_tabs
    // instead, so a reference to it holds only until a tab is opened or closed.
    static const tabstrip none;
    return exists(number) ? ist_tabs[number - 1] : none;
}

int u_cst_tabcontrol::of_addimage(const QString& as_image) {
    // Added at the end only, so the numbers that tabs already hold stay right. No new layout is
    // needed: the room for a picture depends on the tab's al_pic_index being above 0, not on the
    // picture itself.
    images_.emplace_back(as_image);
    uo_tabs.update();
    return 1;
}

// ---- By number ----

template <class Field>
int u_cst_tabcontrol::set(int number, Field tabstrip::*field, const Field& value) {
    // Both arguments determine Field, so a value must have exactly the type of the field it goes
    // to.
    if (!exists(number)) return 0;
    ist_tabs[number - 1].*field = value;
    return rowChanged();
}

int u_cst_tabcontrol::of_settext(int al_index, const QString& as_text) {
    return set(al_index, &tabstrip::as_tab_text, as_text);
}
int u_cst_tabcontrol::of_setimage(int al_index, int al_image) {
    return set(al_index, &tabstrip::al_pic_index, al_image);
}
int u_cst_tabcontrol::of_settextcolor(int al_index, quint32 al_color) {
    return set(al_index, &tabstrip::al_textcolor, al_color);
}
int u_cst_tabcontrol::of_setvisible(int al_index, bool ab_switch) {
    // A click goes to the hovered tab for as long as the pointer rests.
    if (!ab_switch && al_index == il_index) of_mouseleave();
    const int answer = set(al_index, &tabstrip::ab_visible, ab_switch);
    // After set(), as it judges by the new state. If the row starts at tab 4 of 5 and 5 is already
    // hidden, hiding 4 makes it start at 3.
    keepRowFilled();
    return answer;
}
int u_cst_tabcontrol::of_setenabled(int al_index, bool ab_switch) {
    // Kept in a local because handlers may take the control away; after setEnabled() nothing of it
    // is touched.
    const int answer = set(al_index, &tabstrip::ab_enabled, ab_switch);
    // Last, since what has the focus on the page loses it, and tells its handlers.
    if (u_cst_tabpage* page = of_getobject(al_index)) page->setEnabled(ab_switch);
    return answer;
}
int u_cst_tabcontrol::of_settiptext(int al_index, const QString& as_text) {
    // Does not go through set(), since a tip changes neither the outlines nor the picture of the
    // row.
    if (!exists(al_index)) return 0;
    ist_tabs[al_index - 1].as_tooltip = as_text;
    return 1;
}

// ---- By page ----

int u_cst_tabcontrol::of_settext(const u_cst_tabpage* auo_tabpage, const QString& as_text) {
    // For null or a page that is not here numberOf() gives 0, which is no tab's number, so the
    // call changes nothing. The other setters by page rest on this too.
    of_settext(numberOf(auo_tabpage), as_text);
    return 1;
}
int u_cst_tabcontrol::of_setimage(const u_cst_tabpage* auo_tabpage, int al_image) {
    of_setimage(numberOf(auo_tabpage), al_image);
    return 1;
}
int u_cst_tabcontrol::of_settiptext(const u_cst_tabpage* auo_tabpage, const QString& as_text) {
    of_settiptext(numberOf(auo_tabpage), as_text);
    return 1;
}
int u_cst_tabcontrol::of_settextcolor(const u_cst_tabpage* auo_tabpage, quint32 al_color) {
    of_settextcolor(numberOf(auo_tabpage), al_color);
    return 1;
}
int u_cst_tabcontrol::of_setenabled(const u_cst_tabpage* auo_tabpage, bool ab_switch) {
    of_setenabled(numberOf(auo_tabpage), ab_switch);
    return 1;
}
int u_cst_tabcontrol::of_setvisible(const u_cst_tabpage* auo_tabpage, bool ab_switch) {
    of_setvisible(numberOf(auo_tabpage), ab_switch);
    return 1;
}
QString u_cst_tabcontrol::of_gettext(const u_cst_tabpage* auo_tabpage) const {
    // Here a 0 from numberOf() leads to the blank record of tab().
    return of_gettext(numberOf(auo_tabpage));
}
bool u_cst_tabcontrol::of_isenabled(const u_cst_tabpage* auo_tabpage) const {
    return of_isenabled(numberOf(auo_tabpage));
}
bool u_cst_tabcontrol::of_isvisible(const u_cst_tabpage* auo_tabpage) const {
    return of_isvisible(numberOf(auo_tabpage));
}
