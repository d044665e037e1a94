#pragma once
#include <algorithm>
#include <climits>
#include <optional>

#include "runtime/rows/value.h"

/// A length across: layout units and a part of the list's width, as in "50%-120", which may have a
/// least value, as in "max(50%-120, 400)".
struct Length {
    double share = 0;  ///< 0.5 is half the width
    int units = 0;
    int least = INT_MIN;

    double of(int listWidth) const {
        return std::max(std::trunc(share * listWidth) + units, double(least));
    }
    /// Takes a number or a text; nothing when it is neither.
    static std::optional<Length> from(const Value& value);
};
