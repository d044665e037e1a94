/*
 * Keeps the records in table order and, beside them, pointers to the shown ones, each of which
 * carries its own row number. Whatever inserts, deletes or hides records here must bring both into
 * step again: insert() does so from one row on, showRecords() for the whole table. Both then take
 * a new version and tell the watchers. Deletions go through removeIf(), which announces them while
 * the records still exist.
 */
#include "runtime/rows/table.h"

#include <algorithm>
#include <atomic>

#include "runtime/rows/row_scope.h"
#include "runtime/runtime_error.h"

Table::Table(std::shared_ptr<const Columns> columns) : columns_(std::move(columns)) { changed(); }

int Table::column(const QString& name) const {
    const int index = columns_->indexOf(name);
    if (index < 0) throw RuntimeError(QString("\"%1\" adlı sütun yok.").arg(name));
    return index;
}

Record& Table::record(int row) {
    if (row < 1 || row > rowCount())
        throw RuntimeError(
            QString("%1. satır yok, listede %2 satır var.").arg(row).arg(rowCount()));
    return *shown_[size_t(row - 1)];
}

const Record& Table::record(int row) const { return const_cast<Table*>(this)->record(row); }

const Value& Table::value(int row, int column) const { return record(row)[column]; }

const Value& Table::value(int row, const QString& name) const { return record(row)[column(name)]; }

void Table::setValue(int row, const QString& name, const Value& value) {
    write(record(row), column(name), value);
}

void Table::write(Record& record, int column, const Value& value) {
    Value& cell = record.cells_[size_t(column)];
    // Fitted before the comparison, so that a write that ends in the same cell value makes no new
    // version and wakes no watcher.
    const Value fitted = columns_->fitted(column, value);
    if (cell == fitted) return;
    cell = fitted;
    changed();
    for (Watcher* watcher : watchers_)
        watcher->cellChanged(record, column);
}

// Insertion and deletion

std::unique_ptr<Record> Table::newRecord() const {
    auto record = std::make_unique<Record>();
    record->cells_.reserve(size_t(columns_->count()));
    for (int i = 0; i < columns_->count(); ++i)
        record->cells_.push_back((*columns_)[i].initial);
    return record;
}

int Table::indexOf(const Record& record) const {
    const auto found = std::find_if(records_.begin(), records_.end(),
                                    [&](const auto& other) { return other.get() == &record; });
    return int(found - records_.begin());
}

Record& Table::insert(int index, int row, std::unique_ptr<Record> made) {
    // The vector owns pointers, so records keep their address when it grows, and the entries of
    // shown_ stay valid.
    Record& record = **records_.insert(records_.begin() + index, std::move(made));
    shown_.insert(shown_.begin() + (row - 1), &record);
    numberRows(row);
    rowsChanged();
    return record;
}

int Table::insertRow(int before) {
    const bool isInside = before >= 1 && before <= rowCount();
    const int row = isInside ? before : rowCount() + 1;
    // Hidden records just above the given row stay above the new one. With A, a hidden B and C,
    // insertRow(2) puts it at index 2, between B and C.
    insert(isInside ? indexOf(record(before)) : recordCount(), row, newRecord());
    return row;
}

Record& Table::append(const Record* behind) {
    if (!behind) return insert(recordCount(), rowCount() + 1, newRecord());
    const int index = indexOf(*behind);
    // The row number follows from the nearest shown record at or above this one. Behind a hidden B
    // that follows row 1, the new record becomes row 2; with nothing shown above it becomes row 1.
    int above = index;
    while (above >= 0 && !recordAt(above).isShown())
        --above;
    return insert(index + 1, above < 0 ? 1 : rowOf(recordAt(above)) + 1, newRecord());
}

Record& Table::appendCopy(const Record& original) {
    auto copy = std::make_unique<Record>();
    copy->cells_ = original.cells_;
    return insert(recordCount(), rowCount() + 1, std::move(copy));
}

void Table::deleteRow(int row) {
    if (row < 1 || row > rowCount()) return;
    const Record* record = &this->record(row);
    removeIf([record](const Record& other) { return &other == record; });
}

int Table::removeIf(const std::function<bool(const Record&)>& test) {
    std::vector<bool> goes;
    // All tests run before the first change, so each sees the table whole.
    for (const auto& record : records_)
        goes.push_back(test(*record));
    const int count = int(std::count(goes.begin(), goes.end(), true));
    if (count == 0) return 0;
    // Backwards, with the old row numbers still in force. When rows 2 and 3 go, a cursor on 3
    // moves to 2 and, when that is announced, on to 1.
    for (size_t i = goes.size(); i-- > 0;) {
        if (!goes[i]) continue;
        for (Watcher* watcher : watchers_)
            watcher->aboutToDelete(*records_[i]);
    }
    size_t kept = 0;
    for (size_t i = 0; i < goes.size(); ++i) {
        // Those that stay move forward in their order. A B C without B becomes A C B, and the
        // resize destroys B. Until showRecords() runs, shown_ may hold pointers to destroyed
        // records.
        if (!goes[i]) std::swap(records_[kept++], records_[i]);
    }
    records_.resize(kept);
    showRecords();
    return count;
}

void Table::reset() {
    removeIf([](const Record&) { return true; });
}

void Table::copyFrom(const Table& other) {
    // The reset would otherwise destroy the very records to be copied.
    if (&other == this) return;
    reset();
    for (const auto& original : other.records_) {
        auto record = newRecord();
        const int common = std::min(columns_->count(), other.columns().count());
        for (int i = 0; i < common; ++i)
            record->cells_[size_t(i)] = columns_->fitted(i, (*original)[i]);
        record->shown_ = original->shown_;
        records_.push_back(std::move(record));
    }
    showRecords();
}

void Table::takeFrom(Table&& other) {
    reset();
    records_.swap(other.records_);
    // The other table's shown_ still points to records that now belong here, so it is rebuilt from
    // its empty list.
    other.showRecords();
    showRecords();
}

// Filter, order and search

QString Table::filter(const QString& condition, const Scope& scope) {
    // Gathered apart from the records, so that a bad condition leaves the old filter in place.
    std::vector<bool> shown(records_.size(), true);
    if (!condition.trimmed().isEmpty()) {
        RowScope row(scope);
        row.table = this;
        row.allRecords = true;
        const auto expression = Expression::parse(condition);
        const QString error = expression->errorIn(row);
        if (!error.isEmpty()) return error;
        for (int i = 0; i < recordCount(); ++i) {
            row.moveTo(i + 1);
            shown[size_t(i)] = expression->evaluate(row).isTrue();
        }
    }
    for (size_t i = 0; i < shown.size(); ++i)
        records_[i]->shown_ = shown[i];
    showRecords();
    return {};
}

int Table::find(const QString& condition, int from, int to, const Scope& scope) const {
    RowScope row(scope);
    row.table = this;
    const auto expression = Expression::parse(condition);
    if (!expression->errorIn(row).isEmpty()) return -1;
    const int step = from > to ? -1 : 1;
    // From 5 to 2 in a table of 3 rows tests 3, then 2. From 4 to 9 the first lies past the last,
    // and nothing is tested.
    const int first = step > 0 ? std::max(from, 1) : std::min(from, rowCount());
    const int last = step > 0 ? std::min(to, rowCount()) : std::max(to, 1);
    for (int number = first; (last - number) * step >= 0; number += step) {
        row.moveTo(number);
        if (expression->evaluate(row).isTrue()) return number;
    }
    return 0;
}

// Bookkeeping

void Table::showRecords() {
    shown_.clear();
    for (const auto& record : records_) {
        if (record->shown_) shown_.push_back(record.get());
    }
    numberRows(1);
    rowsChanged();
}

void Table::numberRows(int from) {
    // Hidden records keep an outdated number, which is why rowOf() looks at shown_ first.
    for (int row = from; row <= rowCount(); ++row)
        shown_[size_t(row - 1)]->row_ = row;
}

void Table::rowsChanged() {
    // Before the watchers are told, so that they already find the new version.
    changed();
    for (Watcher* watcher : watchers_)
        watcher->rowsChanged();
}

void Table::changed() {
    // Of all tables, so that a version names a table, too. One may be filled on another thread.
    static std::atomic<quint64> latest = 0;
    version_ = ++latest;
}

void Table::watch(Watcher* watcher) { watchers_.push_back(watcher); }

void Table::unwatch(Watcher* watcher) { std::erase(watchers_, watcher); }
