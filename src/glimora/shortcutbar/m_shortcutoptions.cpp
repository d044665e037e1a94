#include "glimora/shortcutbar/m_shortcutoptions.h"

#include "glimora/shortcutbar/u_cst_shortcutitem.h"

namespace {
QColor marginFor(quint32 theme) {
    switch (theme) {
        case Themed::blue:
            return {126, 166, 225};
        case Themed::silver:
            return {149, 147, 177};
        case Themed::olive:
            return {177, 192, 140};
    }
    return {213, 209, 201};
}
}  // namespace

m_shortcutoptions::m_shortcutoptions(ShortcutOwner& owner)
    : PopupMenu("m_shortcutoptions"), iuo_parent(owner) {
    m_addorremovebuttons.setTitle("Show or Hide Items");
    addMenu(&m_addorremovebuttons);
    setMarginColour(marginFor(owner.of_gettheme()));
    m_addorremovebuttons.setMarginColour(marginFor(owner.of_gettheme()));
}

int m_shortcutoptions::of_loadmenu() {
    entries_.clear();
    for (const u_cst_shortcutitem* item : iuo_parent.usedItems()) {
        // The entry cannot be asked: Qt turns its mark over before it reports the click.
        const bool shown = item->isShown();
        const int position = int(entries_.size()) + 1;
        const auto clicked = [this, shown, position] {
            shown ? iuo_parent.of_hideitem(position) : iuo_parent.of_showitem(position);
        };
        // What follows a tab character would be shown as the entry's key.
        const QString caption = item->of_gettext().replace('\t', ' ');
        MenuItem& entry =
            entries_.emplace_back(&m_addorremovebuttons, "m_item", caption, "", clicked);
        entry.setCheckable(true);
        entry.setChecked(shown);
    }
    return 1;
}
