#pragma once
#include <QString>
#include <any>
#include <array>

class DataWindow;

/// Makes one list an equal copy of another: layout, rows, filter, order and look.
int f_dw_copy(const DataWindow& source, DataWindow& target);

struct str_dw_undo {
    QString dwclassname;
    std::any datablob;
};
/// Saved states of lists, the newest last. All lists share it.
extern std::array<str_dw_undo, 7> gstr_dw_undo;

/// Saves the state of a list as the newest entry; the oldest is lost.
int f_d_undo_get(const DataWindow& adw);
/// Sets a list back to its newest state before the last one saved, and saves that again. Does
/// nothing when there is none.
int f_d_undo_set(DataWindow& adw);
