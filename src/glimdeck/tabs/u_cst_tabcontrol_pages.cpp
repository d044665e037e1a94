// Opening, selecting and closing tabs. Any handler may have closed tabs, the window or the control,
// so after each one a tab is found again by its page.
#include <QCoreApplication>

#include "glimdeck/tabs/u_cst_tabcontrol.h"

u_cst_tabpage* u_cst_tabcontrol::of_getobject(int al_index) const {
    return static_cast<u_cst_tabpage*>(tab(al_index).ado_object.data());
}

int u_cst_tabcontrol::numberOf(const u_cst_tabpage* page) const {
    for (int number = 1; page && exists(number); ++number) {
        if (tab(number).ado_object == page) return number;
    }
    return 0;
}

int u_cst_tabcontrol::append(u_cst_tabpage* page, const QString& text, int picture) {
    page->setShown(false);
    fitPage(*page, 8);
    ist_tabs.push_back({.as_tab_text = text,
                        .al_pic_index = picture,
                        .ab_enabled = true,
                        .ab_visible = true,
                        .ado_object = page});
    page->of_setparent(this);
    of_updatepoints();
    uo_tabs.update();
    uo_navigation.update();
    return of_gettabcount();
}

// ---- Selecting ----

int u_cst_tabcontrol::of_selecttab(const u_cst_tabpage* auo_tabpage) {
    of_selecttab(numberOf(auo_tabpage));
    return 1;
}

int u_cst_tabcontrol::of_selecttab(int al_selected) {
    // Also null once the control has gone, which takes its pages with it.
    const QPointer<u_cst_tabpage> page = of_getobject(al_selected);
    if (!page || !of_isenabled(al_selected)) return 0;
    const auto isHosted = [&] { return page && numberOf(page) > 0; };

    if (page->run("selectionchanging",
                  [&] { return page->selectionchanging(il_selected, al_selected); }) != 0 ||
        !isHosted())
        return 1;
    if (selectionchanging.raise(il_selected, numberOf(page)) != 0 || !isHosted()) return 1;

    const int old = std::exchange(il_selected, numberOf(page));
    showPage(page);
    const auto isSelected = [&] { return page && page == shown_; };
    if (isSelected())
        page->run("selectionchanged", [&] { page->selectionchanged(old, il_selected); });
    if (isSelected()) selectionchanged.raise(old, il_selected);
    return 1;
}

void u_cst_tabcontrol::showPage(u_cst_tabpage* page) {
    if (shown_ && shown_ != page) shown_->setShown(false);
    shown_ = page;
    page->setShown(true);
    page->raise();
    // Unless somebody types elsewhere: Tab then leads into the page.
    if (window()->focusWidget() == window()) page->setFocus();
    scrollToSelected();
    unitsResized();
}

// ---- Closing ----

int u_cst_tabcontrol::of_closetab(const u_cst_tabpage* auo_tabpage) {
    of_closetab(numberOf(auo_tabpage));
    return 1;
}

int u_cst_tabcontrol::of_closetab(int al_index) {
    if (!exists(al_index)) return 0;
    const QPointer<u_cst_tabcontrol> alive(this);
    const int number = askToClose(al_index);
    if (number <= 0) return number == 0;

    const bool wasSelected = shown_ && shown_ == of_getobject(number);
    remove(number);
    const QPointer<u_cst_tabpage> selected = shown_;
    tabclosed.raise(number);
    if (alive && !ib_closing) {
        if (wasSelected && !shown_)
            selectInPlaceOf(number);
        else
            of_selecttab(selected);
    }
    // The selection may have been refused.
    if (alive) il_selected = numberOf(shown_);
    return 1;
}

int u_cst_tabcontrol::askToClose(int number) {
    const u_cst_tabpage* page = of_getobject(number);
    // A handler that closes the tab itself has answered.
    if (ib_closing || !page || inQuestion_.contains(page)) return number;
    const QPointer<u_cst_tabcontrol> alive(this);
    inQuestion_.append(page);
    const bool agreed = !tabclosing.isConnected() || tabclosing.raise(number) != 0;
    // What was typed on the page is reported while the window still knows it.
    if (alive && agreed && numberOf(page) > 0) dropFocusWithin(page);
    if (!alive) return 0;
    inQuestion_.removeLast();
    number = numberOf(page);
    return agreed || number == 0 ? number : -1;
}

void u_cst_tabcontrol::remove(int number) {
    u_cst_tabpage* page = of_getobject(number);
    ist_tabs.erase(ist_tabs.begin() + number - 1);
    il_index = 0;
    keepRowFilled();
    rowChanged();
    if (!page) return;
    if (shown_ == page) shown_ = nullptr;
    page->setShown(false);
    QCoreApplication::removePostedEvents(page, QEvent::MetaCall);  // its ue_postconstructor
    // Tabs that stand on it report their closing while it is whole.
    for (QWidget* child : page->findChildren<QWidget*>()) {
        if (auto* tabs = dynamic_cast<u_cst_tabcontrol*>(child))
            QMetaObject::invokeMethod(
                tabs, [tabs] { tabs->closeForGood(); }, Qt::QueuedConnection);
    }
    handler::deleteAfterHandlers(page);
}

void u_cst_tabcontrol::selectInPlaceOf(int number) {
    // The events name the closed tab as the old one, unless the last tab takes its place.
    il_selected = number < of_gettabcount() ? number : 0;
    of_selecttab(qMin(number, of_gettabcount()));
}

int u_cst_tabcontrol::of_closealltabs() {
    const QPointer<u_cst_tabcontrol> alive(this);
    for (int left = of_gettabcount(); alive && left > 0; --left)
        of_closetab(1);
    return 1;
}

void u_cst_tabcontrol::closeForGood() {
    if (!std::exchange(ib_closing, true)) of_closealltabs();
}
