// Where the groups stand, and how they scroll, expand and collapse.
#include "glimdeck/listbar/u_cst_xplistbar.h"
#include "runtime/text.h"

namespace {
constexpr int kGap = 40, kScrollStep = 15;
}

void u_cst_xplistbar::unitsResized() {
    bands.place();
    for (const auto& group : iuo_items)
        fitWidth(*group);
    restack();
    setRedraw(true);
}

void u_cst_xplistbar::fitWidth(u_cst_xplistbargroup& group) const {
    group.place(40, group.unitY(), unitWidth() - 85, group.unitHeight());
}

int u_cst_xplistbar::of_reorganize(int al_y) {
    il_y = std::clamp(al_y, -ScrollBands::kFarthest, ScrollBands::kFarthest);
    int y = il_y;
    for (const auto& group : iuo_items) {
        group->setUnitY(y);
        y += group->unitHeight() + kGap;
    }
    bands.show(il_y < kHome, unitHeight() < y);
    return 1;
}

// Filled anew with less, a column that was scrolled to its end would lie out of sight.
void u_cst_xplistbar::restack() {
    of_reorganize(il_y);
    const auto* last = iuo_items.at(iuo_items.count());
    if (last && last->unitY() + last->unitHeight() <= bands.uo_scrollup.unitHeight())
        of_reorganize(kHome);
}

void u_cst_xplistbar::scrollStep(ScrollBands::Direction direction) {
    of_reorganize(il_y + (direction == ScrollBands::Up ? kScrollStep : -kScrollStep));
}

int u_cst_xplistbar::of_expanditem(int al_item) {
    if (auto* group = iuo_items.at(al_item)) group->of_expand();
    return 1;
}

int u_cst_xplistbar::of_collapseitem(int al_item) {
    if (auto* group = iuo_items.at(al_item)) group->of_collapse();
    return 1;
}

int u_cst_xplistbar::numberInAnyCase(const QString& title) const {
    for (int number = 1; number <= iuo_items.count(); ++number) {
        if (upperText(iuo_items.at(number)->of_gettext()) == upperText(title)) return number;
    }
    return 0;
}

int u_cst_xplistbar::moveAll(int (u_cst_xplistbargroup::*move)()) {
    // While one group moves, others may be removed, or the bar with all of them.
    QList<QPointer<u_cst_xplistbargroup>> waiting;
    for (const auto& group : iuo_items)
        waiting << group.get();
    for (const auto& group : waiting) {
        if (group) (group.data()->*move)();
    }
    return 1;
}

int u_cst_xplistbar::of_setsmoothexpand(bool ab_smooth) {
    ib_smoothexpand = ab_smooth;
    return 1;
}
