// Adding, selecting and enabling items, and moving them between the stack and the icon tray.
#include <QApplication>

#include "glimdeck/shortcutbar/u_cst_shortcutbar.h"
#include "runtime/text.h"

u_cst_shortcutitem* u_cst_shortcutbar::itemAt(int position) const {
    // value() gives null for an index outside the list, so 0, negative and too large positions all
    // end here. Widening before the subtraction keeps the lowest int from overflowing.
    return iuo_useditems.value(qsizetype(position) - 1);
}

int u_cst_shortcutbar::positionOf(const QString& caption) const {
    for (int position = 1; position <= itemCount(); ++position) {
        if (lowerText(itemAt(position)->of_gettext()) == lowerText(caption)) return position;
    }
    return 0;
}

int u_cst_shortcutbar::of_additem(ControlBase* a_object, const QString& as_text,
                                  const QString& as_image) {
    // A control that contains the bar cannot be placed inside it, as it would become its own
    // descendant.
    if (!a_object || a_object->widget()->isAncestorOf(this) || itemCount() == kMostItems) return 0;
    // Used items are the front part of the pool, so the count is the index of the next free one.
    // Once it is appended, the same count is its position.
    u_cst_shortcutitem& item = iuo_items[itemCount()];
    iuo_useditems.append(&item);
    item.ib_used = true;
    item.iuo_object.take(a_object);
    item.of_settext(as_text);
    item.of_setimage(as_image);
    item.setShown(true);
    layOut();
    return itemCount();
}

// ---- Selecting and enabling ----

int u_cst_shortcutbar::of_setselected(u_cst_shortcutitem* auo_item) {
    // The list holds no null, so this also turns away the null that itemAt() gives for an unknown
    // position.
    if (!iuo_useditems.contains(auo_item)) return 0;
    // Both events below may have a handler that selects anew or destroys the bar.
    const auto overtaken = [this, alive = QPointer<QWidget>(this), turn = ++selections_] {
        // alive has to be tested first, since selections_ belongs to the bar. If this call is turn
        // 5 and a handler selects again, the counter stands at 6 and this call gives way.
        return !alive || turn != selections_;
    };
    showAsSelected(*auo_item);
    // What stands on the control may have the focus already.
    ControlBase* control = auo_item->iuo_object.get();
    if (control && !control->widget()->isAncestorOf(QApplication::focusWidget()))
        control->widget()->setFocus();
    if (overtaken()) return 1;

    // Raised before old_item and current_item change, so handlers can still see the previous
    // selection.
    ue_selectionchanged.raise(auo_item->of_gettext(), auo_item->of_getimage());
    if (overtaken()) return 1;
    // Reached only if no later selection has begun; otherwise this would overwrite the newer item
    // with an older one.
    old_item = current_item = auo_item;
    setRedraw(true);
    return 1;
}

void u_cst_shortcutbar::showAsSelected(u_cst_shortcutitem& selected) {
    // Not just old_item: that lags behind while a handler selects another item.
    for (u_cst_shortcutitem& item : iuo_items) {
        // exchange() sets the new flag and hands back the old one. Only a control whose item has
        // just lost the selection is hidden, so selecting the same item again does not make its
        // control vanish for a moment.
        const bool wasSelected = std::exchange(item.ib_selected, &item == &selected);
        ControlBase* control = item.iuo_object.get();
        if (wasSelected && !item.ib_selected && control) control->setShown(false);
    }
    if (ControlBase* control = selected.iuo_object.get()) {
        control->setShown(true);
        // Controls share one area, and one that was added while visible may still be showing
        // there.
        control->widget()->raise();
    }
    uo_header.of_setimage(selected.of_getimage(), CaptionBand::left);
    uo_header.of_settext(selected.of_gettext(), CaptionBand::left);
}

int u_cst_shortcutbar::of_setenabled(int al_item, bool ab_enabled) {
    u_cst_shortcutitem* item = itemAt(al_item);
    if (!item) return 0;
    // The item and its tray icon are both updated, whichever is on view, so that the state is
    // right after a move between stack and tray.
    item->setEnabled(ab_enabled);
    item->of_enabled(ab_enabled);
    uo_icontray.icon(al_item)->setEnabled(ab_enabled);
    uo_icontray.icon(al_item)->of_enabled(ab_enabled);
    setRedraw(true);
    return 1;
}

int u_cst_shortcutbar::of_setenabled(const QString& as_text, bool ab_enabled) {
    return of_setenabled(positionOf(as_text), ab_enabled);
}

// ---- Between the stack and the tray ----

int u_cst_shortcutbar::shownCount() const {
    return int(std::ranges::count_if(iuo_useditems, &u_cst_shortcutitem::isShown));
}

int u_cst_shortcutbar::setItemShown(int position, bool shown) {
    u_cst_shortcutitem* item = itemAt(position);
    if (!item) return 0;
    setRedraw(false);
    // The state must change before layOut(), which counts and stacks the items by it. Redrawing is
    // off meanwhile so that the steps between are not painted.
    item->setShown(shown);
    shown ? uo_icontray.of_removeitem(item, position) : uo_icontray.of_additem(item, position);
    layOut();
    setRedraw(true);
    return 1;
}

int u_cst_shortcutbar::of_showfewer() {
    // Takes the lowest item of the stack first, and of_showmore() starts from the other end. With
    // four items, two calls hide 4 and then 3, and the next of_showmore() brings back 3.
    for (int position = itemCount(); position >= 1; --position) {
        if (itemAt(position)->isShown()) return of_hideitem(position);
    }
    return 1;
}

int u_cst_shortcutbar::of_showmore() {
    for (int position = 1; position <= itemCount(); ++position) {
        if (!itemAt(position)->isShown()) return of_showitem(position);
    }
    return 1;
}

int u_cst_shortcutbar::of_hideall() {
    // The number of steps is fixed beforehand, and each step hides one item.
    for (int left = shownCount(); left > 0; --left)
        of_showfewer();
    return 1;
}

int u_cst_shortcutbar::of_showall() {
    for (int left = itemCount() - shownCount(); left > 0; --left)
        of_showmore();
    return 1;
}
