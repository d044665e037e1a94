// Keeping which items are shown, and which is selected, from one run to the next.
#include "glimdeck/shortcutbar/shortcut_store.h"
#include "glimdeck/shortcutbar/u_cst_shortcutbar.h"

int u_cst_shortcutbar::of_setini(const QString& as_ini) {
    is_ini = as_ini;
    ShortcutStore::createIfMissing(is_ini);
    // A file that was just created has no selection, so the bar keeps the state the program gave
    // it.
    if (of_settingsexist()) of_loadsettings();
    return 1;
}

bool u_cst_shortcutbar::of_settingsexist() const { return ShortcutStore(is_ini).hasSelection(); }

int u_cst_shortcutbar::of_loadsettings() {
    if (is_ini.trimmed().isEmpty()) return 0;
    const ShortcutStore store(is_ini);
    QStringList captions;
    for (const u_cst_shortcutitem* item : usedItems())
        captions << item->of_gettext();
    // No match gives -1, which becomes position 0, and selecting that changes nothing.
    const int selected = store.selectedAmong(captions) + 1;

    const QPointer<QWidget> alive(this);
    // Selecting runs handlers that may destroy the bar, so alive is tested before each pass
    // touches it.
    for (int position = 1; alive && position <= captions.size(); ++position) {
        const std::optional<bool> shown = store.isShown(captions[position - 1]);
        // An item without a stored state stays as it is, and one already in that state is not
        // moved again.
        if (shown && *shown != itemAt(position)->isShown()) setItemShown(position, *shown);
        of_selectitem(selected);
    }
    return 1;
}

int u_cst_shortcutbar::of_savesettings() {
    if (is_ini.trimmed().isEmpty()) return 0;
    ShortcutStore store(is_ini);
    for (const u_cst_shortcutitem* item : usedItems()) {
        store.setShown(item->of_gettext(), item->isShown());
        // With nothing selected, an earlier selection in the store is left standing.
        if (item->ib_selected) store.setSelected(item->of_gettext());
    }
    return store.save() ? 1 : 0;
}
