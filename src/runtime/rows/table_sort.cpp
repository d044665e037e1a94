// The order of a table.
#include <algorithm>
#include <numeric>

#include "runtime/rows/row_scope.h"
#include "runtime/rows/table.h"
#include "runtime/text.h"

namespace {
struct SortKey {
    std::shared_ptr<const Expression> expression;
    bool isDescending = false;
};

/// "sure_no A" or "ad"
SortKey parseKey(const QString& text) {
    const QString key = text.trimmed();
    const QString direction = key.section(' ', -1).toUpper();
    const bool hasDirection = key.contains(' ') && (direction == "A" || direction == "D");
    return {Expression::parse(hasDirection ? key.chopped(1).trimmed() : key),
            direction == "D" && hasDirection};
}

/// Nothing, then numbers, then texts
int compare(const Value& a, const Value& b) {
    const auto kind = [](const Value& value) {
        return value.isNull() ? 0 : value.isNumber() ? 1 : 2;
    };
    if (kind(a) != kind(b)) return kind(a) - kind(b);
    if (a.isText()) return compareTurkish(a.rawText(), b.rawText());
    return a.number() < b.number() ? -1 : a.number() > b.number();
}
}  // namespace

QString Table::sort(const QString& order, const Scope& scope) {
    if (order.trimmed().isEmpty()) return {};
    RowScope row(scope);
    row.table = this;
    row.allRecords = true;
    std::vector<SortKey> keys;
    for (const QString& text : order.split(',')) {
        keys.push_back(parseKey(text));
        const QString error = keys.back().expression->errorIn(row);
        if (!error.isEmpty()) return error;
    }

    std::vector<Value> values;  // of all keys, record by record
    values.reserve(records_.size() * keys.size());
    for (int i = 0; i < recordCount(); ++i) {
        row.moveTo(i + 1);
        for (const SortKey& key : keys)
            values.push_back(key.expression->evaluate(row));
    }
    const auto isBefore = [&](size_t a, size_t b) {
        for (size_t i = 0; i < keys.size(); ++i) {
            const int difference =
                compare(values[a * keys.size() + i], values[b * keys.size() + i]);
            if (difference != 0) return (difference < 0) != keys[i].isDescending;
        }
        return false;
    };
    std::vector<size_t> places(records_.size());
    std::iota(places.begin(), places.end(), 0);
    // Most changes of view want the order that the rows have already.
    if (std::is_sorted(places.begin(), places.end(), isBefore)) return {};
    std::stable_sort(places.begin(), places.end(), isBefore);

    std::vector<std::unique_ptr<Record>> sorted;
    for (const size_t place : places)
        sorted.push_back(std::move(records_[place]));
    records_ = std::move(sorted);
    showRecords();
    return {};
}
