/*
 * Copies whole list states, either from list to list or through a shared store of seven that moves
 * up one place at each save.
 */
#include "zadiz/app/list_functions.h"

#include <algorithm>

#include "runtime/list/data_window.h"

std::array<str_dw_undo, 7> gstr_dw_undo;

int f_dw_copy(const DataWindow& source, DataWindow& target) {
    target.setFullState(source.fullState());
    return 0;
}

int f_d_undo_get(const DataWindow& adw) {
    std::rotate(gstr_dw_undo.begin(), gstr_dw_undo.begin() + 1, gstr_dw_undo.end());
    gstr_dw_undo.back() = {adw.name(), adw.fullState()};
    return 0;
}

int f_d_undo_set(DataWindow& adw) {
    // The index drops before its first use: the search runs from 5 down to 0 and passes over entry
    // 6, the last one saved.
    for (size_t i = gstr_dw_undo.size() - 1; i-- > 0;) {
        if (gstr_dw_undo[i].dwclassname != adw.name()) continue;
        adw.setFullState(gstr_dw_undo[i].datablob);
        return f_d_undo_get(adw);
    }
    return 0;
}
