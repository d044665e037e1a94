#pragma once
#include <vector>

#include "runtime/rows/expression.h"

/// A function that every expression knows, such as lower(x).
struct BuiltIn {
    using Arguments = std::vector<Value>;

    int least, most;  ///< number of arguments
    Value (*call)(const Scope& scope, const Arguments& arguments);
    bool takesNull = false;  ///< otherwise a null argument gives null
    bool isOfRows = true;    ///< nothing but the rows and the arguments decides the result

    /// By its name in lower case; null when there is none.
    static const BuiltIn* find(const QString& name);
};
