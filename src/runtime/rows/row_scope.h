#pragma once
#include "runtime/rows/scope.h"

/// Answers as another scope does, but can be moved to other rows while that one stays where it is.
class RowScope : public Scope {
  public:
    explicit RowScope(const Scope& outer) : Scope(outer), outer_(outer) {}

    const Expression* computed(const QString& name) const override { return outer_.computed(name); }
    QString describe(const QString& path) const override { return outer_.describe(path); }

  private:
    const Scope& outer_;
};
