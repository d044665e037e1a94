/*
 * Keeps parsed expressions by their text and the program's functions by lower-case name. parse()
 * runs the parser once and stores either a tree or an error, so a bad text is kept too and is not
 * parsed again. evaluate() hands the scope to the root, while errorIn() checks the noted names
 * against a scope without evaluating anything.
 */
#include "runtime/rows/expression.h"

#include <QCache>

#include "runtime/rows/expression_parser.h"
#include "runtime/rows/like_pattern.h"
#include "runtime/rows/table.h"
#include "runtime/text.h"

namespace {
QHash<QString, Expression::Function>& functions() {
    static QHash<QString, Expression::Function> all;
    return all;
}
}  // namespace

std::shared_ptr<const Expression> Expression::parse(const QString& text) {
    // Beyond 500 texts QCache deletes the least recently used; callers hold a shared_ptr, so their
    // expression lives on.
    static QCache<QString, std::shared_ptr<const Expression>> known(500);
    if (const auto* found = known.object(text)) return *found;

    const auto expression = std::make_shared<Expression>();
    ExpressionParser parser(text);
    expression->text_ = text;
    expression->root_ = parser.root;
    expression->names_ = std::move(parser.names);
    // fault() quotes text_, which must therefore be set before.
    if (!parser.root) expression->error_ = expression->fault(parser.fault, parser.faultPlace);
    known.insert(text, new std::shared_ptr<const Expression>(expression));
    return expression;
}

QString Expression::fault(const QString& what, int place) const {
    // One arg() call fills both, so that a %3 inside what is not taken for a place to fill.
    return QString("Hatalı ifade, %1. karakter: %2: %3").arg(place + 1).arg(what, text_);
}

Value Expression::evaluate(const Scope& scope) const {
    return root_ ? root_->evaluate(scope) : Value();
}

QString Expression::errorIn(const Scope& scope) const {
    if (!isValid()) return error_;
    for (const Name& name : names_) {
        const bool isColumn = scope.table && scope.table->columns().indexOf(name.name) >= 0;
        const bool isKnown = name.isFunction ? functions().contains(name.name)
                                             : isColumn || scope.computed(name.name);
        if (!isKnown) return fault(QString("\"%1\" bilinmiyor").arg(name.name), name.place);
    }
    return {};
}

QString Expression::quoted(const QString& text) {
    return u'\'' + QString(text).replace("'", "''") + u'\'';
}

QString Expression::quotedPart(const QString& text) {
    // Pattern signs are escaped first, then quotes are doubled for splitText() to undo.
    return LikePattern::escaped(text).replace("'", "''");
}

void Expression::registerFunction(const QString& name, Function function) {
    functions()[lowerText(name)] = std::move(function);
}

Value Expression::callFunction(const QString& name, const std::vector<Value>& arguments) {
    const auto function = functions().constFind(name);
    return function == functions().cend() ? Value() : (*function)(arguments);
}
