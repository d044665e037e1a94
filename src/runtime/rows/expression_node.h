#pragma once
#include <memory>
#include <optional>
#include <vector>

#include "runtime/rows/built_in.h"
#include "runtime/rows/expression.h"
#include "runtime/rows/like_pattern.h"
#include "runtime/rows/word_finder.h"
#include "runtime/rows/word_set.h"

/// A part of a parsed expression. It belongs to no table: names look for their column when they are
/// evaluated, so that one expression serves every table.
struct Expression::Node {
    using Pointer = std::unique_ptr<Node>;
    virtual ~Node() = default;
    virtual Value evaluate(const Scope& scope) const = 0;
    /// The same without a copy where the value lies in a cell; otherwise it is put into "made".
    virtual const Value& look(const Scope& scope, Value& made) const {
        return made = evaluate(scope);
    }
};

struct ConstantNode : Expression::Node {
    explicit ConstantNode(Value value) : value(std::move(value)) {}
    Value evaluate(const Scope&) const override { return value; }
    const Value& look(const Scope&, Value&) const override { return value; }
    const Value value;
};

/// A column of the table or else a computed column of the scope.
struct ColumnNode : Expression::Node {
    explicit ColumnNode(QString name) : name(std::move(name)) {}
    Value evaluate(const Scope& scope) const override;
    const Value& look(const Scope& scope, Value& made) const override;
    const QString name;  ///< in lower case

  private:
    /// From 0; -1 when the table has no column of this name.
    int column(const Scope& scope) const;

    mutable quint64 columnsId_ = 0;  ///< where the name was last looked up
    mutable int column_ = -1;
};

/// x[-1]: what x is in another row, counted from this one.
struct NeighbourNode : Expression::Node {
    NeighbourNode(Pointer what, int distance) : what(std::move(what)), distance(distance) {}
    Value evaluate(const Scope& scope) const override;
    const Pointer what;
    const int distance;
};

/// a + b - c: from left to right, in a loop, so that a long chain needs no deep stack.
struct ChainNode : Expression::Node {
    struct Step {
        char sign;
        Pointer operand;
    };
    ChainNode(Pointer first, std::vector<Step> steps)
        : first(std::move(first)), steps(std::move(steps)) {}
    Value evaluate(const Scope& scope) const override;
    const Pointer first;
    const std::vector<Step> steps;
};

struct ComparisonNode : Expression::Node {
    /// What the comparison answers when the left side is less, equal or greater.
    struct Answers {
        bool less, equal, greater;
    };
    ComparisonNode(Pointer left, Answers answers, Pointer right)
        : left(std::move(left)), answers(answers), right(std::move(right)) {}
    Value evaluate(const Scope& scope) const override;
    const Pointer left;
    const Answers answers;
    const Pointer right;
};

struct LikeNode : Expression::Node {
    LikeNode(Pointer text, QString source, Pointer pattern);
    Value evaluate(const Scope& scope) const override;
    Pointer text;
    const QString source;  ///< how the text is written: equal for equal texts
    const Pointer pattern;
    std::optional<LikePattern> constant;  ///< the pattern, where it is the same for every row
};

/// x like '%one%' or x like '%another%' ...: x is evaluated and searched once for all the words.
struct WordsNode : Expression::Node {
    WordsNode(Pointer text, std::vector<QString> words)
        : text(std::move(text)), words(std::move(words)) {}
    Value evaluate(const Scope& scope) const override;
    const Pointer text;
    const WordSet words;
};

/// Terms joined by or, which the first true one decides, or by and, which the first false one does.
struct JunctionNode : Expression::Node {
    JunctionNode(bool decisive, std::vector<Pointer> terms)
        : decisive(decisive), terms(std::move(terms)) {}
    Value evaluate(const Scope& scope) const override;
    const bool decisive;
    std::vector<Pointer> terms;
};

/// lower(text) like '%word%', without making the lower case
struct SearchNode : Expression::Node {
    SearchNode(Pointer text, const QString& word) : text(std::move(text)), word(word) {}
    Value evaluate(const Scope& scope) const override;
    const Pointer text;
    const WordFinder word;
};

struct NotNode : Expression::Node {
    explicit NotNode(Pointer term) : term(std::move(term)) {}
    Value evaluate(const Scope& scope) const override;
    const Pointer term;
};

/// if(condition, a, b): evaluates only one of a and b.
struct IfNode : Expression::Node {
    explicit IfNode(std::vector<Pointer> arguments) : arguments(std::move(arguments)) {}
    Value evaluate(const Scope& scope) const override;
    const std::vector<Pointer> arguments;
};

struct CallNode : Expression::Node {
    CallNode(const BuiltIn* builtIn, QString name, std::vector<Pointer> arguments)
        : builtIn(builtIn), name(std::move(name)), arguments(std::move(arguments)) {}
    Value evaluate(const Scope& scope) const override;
    const BuiltIn* builtIn;  ///< null for a function of the program
    const QString name;      ///< in lower case
    std::vector<Pointer> arguments;
};

/// sum(x for all) and its like, over the shown rows.
struct AggregateNode : Expression::Node {
    enum Kind { Count, CountDistinct, Sum, Least, Greatest };
    AggregateNode(Kind kind, Pointer what, bool isOfRows, std::vector<QString> names)
        : kind(kind), what(std::move(what)), isOfRows(isOfRows), names(std::move(names)) {}
    Value evaluate(const Scope& scope) const override;
    const Kind kind;
    const Pointer what;
    const bool isOfRows;               ///< no function in it depends on anything but the rows
    const std::vector<QString> names;  ///< of columns or computed columns in it

  private:
    Value compute(const Scope& scope) const;
    bool canBeKept(const Scope& scope) const;
    mutable quint64 version_ = 0;  ///< of the rows for which the result was kept
    mutable Value kept_;
};
