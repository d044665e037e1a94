#pragma once
#include <memory>

#include "runtime/rows/table.h"

/// Remembers a row while events run, as they do under a question: it goes with its record, whatever
/// is sorted, filtered, inserted or deleted meanwhile.
class KeptRow : public Table::Watcher {
  public:
    /// One that does not exist is no row from the start.
    KeptRow(std::shared_ptr<Table> table, int row);
    ~KeptRow() override;
    /// 0 while the record is hidden, and for good once it has been deleted.
    int row() const { return record_ ? table_->rowOf(*record_) : 0; }

    void aboutToDelete(const Record& record) override;

  private:
    std::shared_ptr<Table> table_;
    const Record* record_;
};
