/*
 * Evaluates the tree of an expression for one row of a scope. Each node asks its parts for their
 * values and combines them, passing the same scope down, except that neighbours and aggregates
 * move a scope of their own to other rows. Comparisons and searches use look(), which can refer to
 * a cell instead of copying it. Column and aggregate nodes remember their last lookup or result in
 * mutable members, so two threads must not evaluate the same tree at once.
 */
#include "runtime/rows/expression_node.h"

#include <QSet>
#include <algorithm>

#include "runtime/rows/row_scope.h"
#include "runtime/rows/table.h"
#include "runtime/text.h"

namespace {
/// Less than 0, 0 or more than 0. A number and a text that reads as one compare as numbers.
int compare(const Value& a, const Value& b) {
    if (a == b) return 0;
    const auto isNumeric = [](const Value& value) {
        return value.isNumber() || isNumberText(value.rawText());
    };
    const bool asTexts = a.isText() && b.isText();
    // Two texts are compared as texts even when both read as numbers: '10' against '9' goes to
    // compareTurkish(), while the number 10 against '9' gives 1.
    if (asTexts || !isNumeric(a) || !isNumeric(b)) return compareTurkish(a.text(), b.text());
    const double first = a.number(), second = b.number();
    return first < second ? -1 : first > second;
}

Value calculate(const Value& a, char sign, const Value& b) {
    if (a.isNull() || b.isNull()) return {};
    // One text is enough to make + a join. In 1 + 2 + 'x' the chain first adds to 3, then joins
    // its text with x.
    if (sign == '+' && (a.isText() || b.isText())) return a.text() + b.text();
    const double first = a.number(), second = b.number();
    switch (sign) {
        case '+':
            return first + second;
        case '-':
            return first - second;
        case '*':
            return first * second;
        default:
            return second == 0 ? Value() : Value(first / second);
    }
}
}  // namespace

int ColumnNode::column(const Scope& scope) const {
    if (!scope.table) return -1;
    const Columns& columns = scope.table->columns();
    // The rows of one table cost only this comparison of ids; the name is looked up again when the
    // expression meets another set of columns.
    if (columnsId_ != columns.id()) {
        columnsId_ = columns.id();
        column_ = columns.indexOf(name);
    }
    return column_;
}

const Value& ColumnNode::look(const Scope& scope, Value& made) const {
    const int index = column(scope);
    // Without a record, made goes back as it came, so callers pass a fresh one, which is null.
    if (index >= 0) return scope.record ? (*scope.record)[index] : made;
    const Expression* computed = scope.computed(name);
    return made = computed ? computed->evaluate(scope) : Value();
}

Value ColumnNode::evaluate(const Scope& scope) const {
    Value made;
    return look(scope, made);
}

Value NeighbourNode::evaluate(const Scope& scope) const {
    RowScope neighbour(scope);
    // In row 5, column[-1] is read from row 4. Where the move leaves no record, the answer is
    // null.
    neighbour.moveTo(scope.row + distance);
    return neighbour.record ? what->evaluate(neighbour) : Value();
}

Value ChainNode::evaluate(const Scope& scope) const {
    Value result = first->evaluate(scope);
    for (const Step& step : steps) {
        // Null stays null whatever follows, so the remaining operands are not evaluated.
        if (result.isNull()) break;
        result = calculate(result, step.sign, step.operand->evaluate(scope));
    }
    return result;
}

Value ComparisonNode::evaluate(const Scope& scope) const {
    // Each side needs its own holder, since a and b may refer to them until compare() is done.
    Value madeLeft, madeRight;
    const Value& a = left->look(scope, madeLeft);
    const Value& b = right->look(scope, madeRight);
    if (a.isNull() || b.isNull()) return {};
    const int order = compare(a, b);
    return order < 0 ? answers.less : order > 0 ? answers.greater : answers.equal;
}

LikeNode::LikeNode(Pointer text, QString source, Pointer pattern)
    : text(std::move(text)), source(std::move(source)), pattern(std::move(pattern)) {
    // this-> matters: the parameter of the same name has been moved from and is null by now. A
    // constant pattern is prepared here once instead of for every row.
    const auto* fixed = dynamic_cast<const ConstantNode*>(this->pattern.get());
    if (fixed) constant.emplace(fixed->value.text());
}

Value LikeNode::evaluate(const Scope& scope) const {
    const Value value = text->evaluate(scope);
    if (value.isNull()) return {};
    if (constant) return constant->matches(value.text());
    const Value current = pattern->evaluate(scope);
    return current.isNull() ? Value() : Value(LikePattern(current.text()).matches(value.text()));
}

Value WordsNode::evaluate(const Scope& scope) const {
    const Value value = text->evaluate(scope);
    return value.isNull() ? Value() : Value(words.isAnyIn(value.text()));
}

Value SearchNode::evaluate(const Scope& scope) const {
    Value made;
    const Value& value = text->look(scope, made);
    if (value.isNull()) return {};
    return value.isText() ? word.isIn(value.rawText()) : word.isIn(value.text());
}

Value NotNode::evaluate(const Scope& scope) const {
    const Value value = term->evaluate(scope);
    return value.isNull() ? Value() : Value(!value.isTrue());
}

Value JunctionNode::evaluate(const Scope& scope) const {
    bool anyNull = false;
    for (const Pointer& term : terms) {
        const Value value = term->evaluate(scope);
        // A null does not end the loop, because a later term may still decide: null or true is
        // true, null and false is false. Only when none decides does the null win.
        if (value.isNull()) {
            anyNull = true;
        } else if (value.isTrue() == decisive) {
            return decisive;
        }
    }
    return anyNull ? Value() : Value(!decisive);
}

Value IfNode::evaluate(const Scope& scope) const {
    // A null condition is not true and so chooses the third argument.
    return arguments[arguments[0]->evaluate(scope).isTrue() ? 1 : 2]->evaluate(scope);
}

Value CallNode::evaluate(const Scope& scope) const {
    std::vector<Value> values;
    for (const Pointer& argument : arguments)
        values.push_back(argument->evaluate(scope));
    if (!builtIn) return Expression::callFunction(name, values);
    const bool anyNull = std::any_of(values.begin(), values.end(),
                                     [](const Value& value) { return value.isNull(); });
    return anyNull && !builtIn->takesNull ? Value() : builtIn->call(scope, values);
}

bool AggregateNode::canBeKept(const Scope& scope) const {
    // A name that is no column here belongs to a computed column, which may depend on more than
    // the rows, so such a result is worked out each time.
    const Columns& columns = scope.table->columns();
    return isOfRows && std::all_of(names.begin(), names.end(),
                                   [&](const QString& name) { return columns.indexOf(name) >= 0; });
}

Value AggregateNode::evaluate(const Scope& scope) const {
    if (!scope.table) return {};
    // Asked in each of 1000 rows, sum(x for all) would visit a million rows; kept for one version
    // of the table, it visits 1000.
    if (version_ == scope.table->version()) return kept_;
    const Value result = compute(scope);
    if (canBeKept(scope)) {
        version_ = scope.table->version();
        kept_ = result;
    }
    return result;
}

Value AggregateNode::compute(const Scope& scope) const {
    RowScope row(scope);
    row.allRecords = false;
    int count = 0;
    double sum = 0;
    Value least, greatest;
    QSet<QString> distinct;
    for (int number = 1; number <= scope.table->rowCount(); ++number) {
        row.moveTo(number);
        const Value value = what->evaluate(row);
        // Nulls count for nothing: over rows that give only nulls, count and sum are 0, while min
        // and max stay null.
        if (value.isNull()) continue;
        ++count;
        if (kind == Sum) sum += value.number();
        if (kind == CountDistinct) distinct.insert(value.text());
        if (kind == Least && (least.isNull() || compare(value, least) < 0)) least = value;
        if (kind == Greatest && (greatest.isNull() || compare(value, greatest) > 0))
            greatest = value;
    }
    switch (kind) {
        case Count:
            return count;
        case CountDistinct:
            return qint64(distinct.size());
        case Sum:
            return sum;
        case Least:
            return least;
        default:
            return greatest;
    }
}
