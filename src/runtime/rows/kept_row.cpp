/*
 * Follows one record by its address through the table's watcher calls, and lets go before that
 * record is destroyed.
 */
#include "runtime/rows/kept_row.h"

KeptRow::KeptRow(std::shared_ptr<Table> table, int row)
    : table_(std::move(table)),
      record_(row > 0 && row <= table_->rowCount() ? &table_->record(row) : nullptr) {
    table_->watch(this);
}

KeptRow::~KeptRow() { table_->unwatch(this); }

void KeptRow::aboutToDelete(const Record& record) {
    if (&record == record_) record_ = nullptr;
}
