#pragma once
#include "runtime/rows/expression.h"

/// Another scope, moved to a row. Rows that do not exist read as null.
class RowScope : public Scope {
  public:
    explicit RowScope(const Scope& outer) : Scope(outer), outer_(outer) {}
    void moveTo(int place);

    const Expression* computed(const QString& name) const override { return outer_.computed(name); }
    QString describe(const QString& path) const override { return outer_.describe(path); }

  private:
    const Scope& outer_;
};
