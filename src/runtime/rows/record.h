#pragma once
#include <vector>

#include "runtime/rows/value.h"

/// One record of a table. Its address stays the same until it is deleted, whatever is filtered,
/// sorted or inserted around it. Written through its table only.
class Record {
  public:
    const Value& operator[](int column) const { return cells_[size_t(column)]; }
    bool isShown() const { return shown_; }

  private:
    friend class Table;
    std::vector<Value> cells_;
    bool shown_ = true;
    int row_ = 0;  ///< its number among the shown rows, kept by the table
};
