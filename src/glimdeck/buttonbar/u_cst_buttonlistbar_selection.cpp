// Which button is hovered, which is selected, and which can be.
#include <QPointer>

#include "glimdeck/buttonbar/u_cst_buttonlistbar.h"
#include "runtime/text.h"

// Numbers that are no button's, such as 0 and -1 from hovering, are passed over here, so callers
// need not check. A button neither selected nor hovered gets blank shades.
void u_cst_buttonlistbar::giveLook(int number, bool hovered) {
    if (!exists(number)) return;
    buttons& record = ist_buttons[number - 1];
    record.ab_selected = number == il_selected;
    record.ab_mouseover = hovered;
    const Shades shades =
        record.ab_selected || hovered ? shadesFor(record.ab_selected, hovered) : Shades{};
    record.al_backcolor1 = shades.first;
    record.al_backcolor2 = shades.second;
}

// ---- Hovering ----

void u_cst_buttonlistbar::hoverMoved(int xpos, int ypos) {
    // 0 or -1 may come and go here like a button's number; comparing first spares a repaint for
    // each movement within one button.
    const int index = of_indexfrompoint(xpos, ypos);
    if (index != il_index) of_mouseover(index);
}

void u_cst_buttonlistbar::hoverEnded() {
    // Comes before the event, so that a handler finds hoveredButton() at 0.
    of_mouseleave();
    mouseleave.post();
}

int u_cst_buttonlistbar::of_mouseover(int al_index) {
    if (al_index > std::ssize(ist_buttons)) return 1;
    // The list is evaluated from left to right, so il_index is already new when the loop starts.
    // Going from 2 to 3 visits 2, which loses its highlight, then 3, which gains it.
    for (const int number : {std::exchange(il_index, al_index), al_index}) {
        giveLook(number, number == il_index);
        // The highlight's outline lies one pixel further out at the left and top.
        if (exists(number)) update(button(number).ast_point.adjusted(-1, -1, 0, 0));
    }
    return 1;
}

// ---- Selecting and enabling ----

int u_cst_buttonlistbar::of_selectbutton(int al_selected) {
    // Number 0, which numberOf gives for an unknown caption, ends here too, because the blank
    // record is disabled.
    if (!button(al_selected).ab_enabled) return 0;
    const QPointer<QWidget> alive(this);
    if (selectionchanging.isConnected() && selectionchanging.raise(il_selected, al_selected) != 1)
        return 1;
    // The handler may have destroyed the bar, so no member may be touched before this check.
    if (!alive) return 1;

    // Read only now: the handler may have selected another.
    const int previous = std::exchange(il_selected, al_selected);
    // Selecting the same button again leaves its look alone, but selectionchanged is still raised.
    if (previous != il_selected) {
        giveLook(previous, false);
        giveLook(il_selected, false);
    }
    setRedraw(true);
    // Stays last, as this handler too may destroy the bar.
    selectionchanged.raise(previous, al_selected);
    return 1;
}

int u_cst_buttonlistbar::of_setenabled(int al_index, bool ab_enabled) {
    if (!exists(al_index)) return 1;
    ist_buttons[al_index - 1].ab_enabled = ab_enabled;
    setRedraw(true);
    return 1;
}

int u_cst_buttonlistbar::numberOf(const QString& caption) const {
    const QString wanted = lowerText(caption);
    for (int number = 1; exists(number); ++number) {
        if (lowerText(of_gettext(number)) == wanted) return number;
    }
    return 0;
}

int u_cst_buttonlistbar::of_selectbutton(const QString& as_text) {
    of_selectbutton(numberOf(as_text));
    return 1;
}

int u_cst_buttonlistbar::of_setenabled(const QString& as_text, bool ab_enabled) {
    return of_setenabled(numberOf(as_text), ab_enabled);
}
