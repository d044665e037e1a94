#include "runtime/rows/row_cursor.h"

RowCursor::RowCursor(std::shared_ptr<Table> table) : table_(std::move(table)) {
    table_->watch(this);
    rowsChanged();
}

RowCursor::~RowCursor() { table_->unwatch(this); }

int RowCursor::row() const { return current_ ? table_->rowOf(*current_) : 0; }

bool RowCursor::moveTo(int row) {
    if (row < 1 || row > table_->rowCount() || row == this->row()) return false;
    current_ = &table_->record(row);
    return true;
}

void RowCursor::aboutToDelete(const Record& record) {
    // Of several rows the last is deleted first, so this ends on the nearest one that stays.
    if (&record == current_) current_ = row() > 1 ? &table_->record(row() - 1) : nullptr;
}

void RowCursor::rowsChanged() {
    if (row() == 0) current_ = table_->rowCount() > 0 ? &table_->record(1) : nullptr;
}
