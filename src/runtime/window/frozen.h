#pragma once
#include <cstddef>

class QWidget;

/// The controls and windows whose redrawing is off, in the order in which it was switched off, so
/// that a handler that fails can switch back on what it left off.
namespace frozen {
size_t count();
void add(QWidget* widget);
void remove(QWidget* widget);
/// Switches all on that were switched off since there were only so many.
void thawFrom(size_t count);
}  // namespace frozen
