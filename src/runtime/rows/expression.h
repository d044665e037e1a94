#pragma once
#include <QHash>
#include <functional>
#include <memory>
#include <vector>

#include "runtime/rows/scope.h"
#include "runtime/rows/value.h"

/// One language serves filters, searches, sorts, computed columns and the look of single rows:
/// numbers, 'texts' and "texts", column names, column[-1] for a neighbour, + - * /, = <> < > <= >=,
/// like with % and _, and, or, not, isnull(x), if(a, b, c), lower upper left right mid trim len pos
/// string number rgb mod abs int, getrow() currentrow() rowcount() page() pagecount(),
/// count|sum|min|max(x for all), count(distinct x for all), describe('...'), and the functions
/// that the program has registered by name.
///
/// An operation on null gives null, and null is not true.
class Expression {
  public:
    /// Parses a text, or gives what was kept for it. Terms joined by "or" or "and" form a flat
    /// list, so that hundreds of them need no deep stack.
    static std::shared_ptr<const Expression> parse(const QString& text);

    bool isValid() const { return error_.isEmpty(); }
    /// What is wrong, with the text and the place in it.
    QString error() const { return error_; }
    const QString& text() const { return text_; }

    /// Null when the expression is bad.
    Value evaluate(const Scope& scope) const;
    /// The error of the expression, or of the first name in it that means nothing in this scope.
    QString errorIn(const Scope& scope) const;

    /// A text as an expression writes it, in quotes: the only way for a user's words into one.
    static QString quoted(const QString& text);
    /// The same without the quotes, for a place inside like '%...%': there %, _ and \ stand for
    /// themselves.
    static QString quotedPart(const QString& text);

    /// Unlike a built-in function, it is called even when an argument is null.
    using Function = std::function<Value(const std::vector<Value>& arguments)>;
    static void registerFunction(const QString& name, Function function);
    /// Null when there is no function of this name (in lower case).
    static Value callFunction(const QString& name, const std::vector<Value>& arguments);

    struct Node;
    /// A column or a function of the program that must be known where the expression is used.
    struct Name {
        QString name;  ///< in lower case
        int place;     ///< in the text, from 0
        bool isFunction;
    };

    const std::vector<Name>& names() const { return names_; }

  private:
    QString fault(const QString& what, int place) const;

    QString text_, error_;
    std::shared_ptr<const Node> root_;
    std::vector<Name> names_;
};
