#pragma once
#include "runtime/list/list_layout.h"
#include "runtime/rows/scope.h"

/// Gives the names in an expression their meaning in a list: its columns, its computed columns and
/// its properties.
class LayoutScope : public Scope {
  public:
    LayoutScope(const ListLayout& layout, const Table& rows, int current) : layout_(layout) {
        table = &rows;
        currentRow = current;
    }
    const Expression* computed(const QString& name) const override {
        return layout_.computed(name);
    }
    QString describe(const QString& path) const override { return layout_.describe(path); }

  private:
    const ListLayout& layout_;
};
