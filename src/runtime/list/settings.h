#pragma once
#include <memory>
#include <vector>

#include "runtime/list/property.h"
#include "runtime/rows/expression.h"

/// What a property is set to: a value, an expression that is worked out for each row, or both. The
/// value then stands where there is no row and where the expression gives null.
struct Setting {
    Value value;
    std::shared_ptr<const Expression> expression;
};

/// Works an expression out while a list is drawn. Drawing must not fail: where a function of the
/// program does, this gives null.
Value drawnValue(const Expression& expression, const Scope& scope);

/// What the properties of one object, band or list are set to.
class Settings {
  public:
    explicit Settings(Owner owner) : owner_(owner) {}
    Owner owner() const { return owner_; }

    /// Null when nothing sets it.
    const Setting* find(Property property) const;
    void set(Property property, Setting setting);
    /// Worked out for a row.
    Value value(Property property, const Scope& scope) const;
    /// Without a row.
    Value value(Property property) const;

  private:
    Owner owner_;
    std::vector<std::pair<Property, Setting>> settings_;
};
