/*
 * Finds a table's columns by lower-case name, numbers each set of columns, and turns values into
 * what a column's type can hold.
 */
#include "runtime/rows/columns.h"

#include "runtime/text.h"

Columns::Columns(std::vector<Column> columns) : columns_(std::move(columns)) {
    // Counting starts at 1, which leaves 0 free: ColumnNode begins with it to mean not looked up
    // yet.
    static quint64 latest = 0;
    id_ = ++latest;
    for (int i = 0; i < count(); ++i)
        indexes_[lowerText(columns_[size_t(i)].name)] = i;
}

int Columns::indexOf(const QString& name) const {
    const auto found = indexes_.constFind(name);  // most callers write it in lower case
    return found != indexes_.cend() ? *found : indexes_.value(lowerText(name), -1);
}

Value Columns::fitted(int column, const Value& value) const {
    const Column::Type type = (*this)[column].type;
    if (value.isNull()) return value;
    if (type == Column::Text) return value.isText() ? value : Value(value.text());
    if (value.isText() && !isNumberText(value.rawText())) return {};
    const double number = value.number();
    // 12.5 in a Long column gives null instead of being rounded.
    return type == Column::Long && number != double(value.integer()) ? Value() : Value(number);
}
