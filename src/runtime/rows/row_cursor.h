#pragma once
#include <memory>

#include "runtime/rows/table.h"

/// The current row of one list. It stays on its record while that is shown; otherwise row 1 is
/// current, after a deletion the row above if there is one, in an empty list 0. All this is silent.
class RowCursor : public Table::Watcher {
  public:
    explicit RowCursor(std::shared_ptr<Table> table);
    ~RowCursor() override;
    int row() const;
    /// True when another row has become current. A row that does not exist changes nothing.
    bool moveTo(int row);

    void aboutToDelete(const Record& record) override;
    void rowsChanged() override;

  private:
    std::shared_ptr<Table> table_;
    const Record* current_ = nullptr;
};
