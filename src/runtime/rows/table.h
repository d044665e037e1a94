#pragma once
#include <QString>
#include <functional>
#include <memory>
#include <vector>

#include "runtime/rows/columns.h"
#include "runtime/rows/expression.h"
#include "runtime/rows/record.h"

struct ImportResult {
    int rows = 0;       ///< taken over
    bool read = false;  ///< the file was there and could be read to its end
    QString error;      ///< the first fault, with file and line; empty when there was none
};

/// Rows and their columns, apart from the lists that show them. A filter hides rows and keeps their
/// place; a sort orders hidden ones too. Both act once, when applied. Row numbers count the shown
/// rows from 1; reading or writing one that does not exist is a RuntimeError.
class Table {
  public:
    /// A list or a cursor that follows the rows. The table does not know of its copies.
    class Watcher {
      public:
        Watcher() = default;
        Watcher(const Watcher&) = delete;
        virtual ~Watcher() = default;
        virtual void aboutToDelete(const Record&) {}
        virtual void rowsChanged() {}  ///< inserted, deleted, filtered, sorted
        virtual void cellChanged(const Record&, int /*column*/) {}
    };

    explicit Table(std::shared_ptr<const Columns> columns);
    Table(const Table&) = delete;

    const Columns& columns() const { return *columns_; }
    std::shared_ptr<const Columns> sharedColumns() const { return columns_; }
    /// Of a column that must exist.
    int column(const QString& name) const;

    // The shown rows
    int rowCount() const { return int(shown_.size()); }
    int filteredCount() const { return recordCount() - rowCount(); }
    const Value& value(int row, int column) const;
    const Value& value(int row, const QString& column) const;
    void setValue(int row, const QString& column, const Value& value);
    /// In front of a shown row; at the end of the table for 0 or a row past the last. Gives the
    /// number of the new row.
    int insertRow(int before = 0);
    /// A row that does not exist changes nothing.
    void deleteRow(int row);
    Record& record(int row);
    const Record& record(int row) const;
    /// 0 for a hidden record.
    int rowOf(const Record& record) const { return record.shown_ ? record.row_ : 0; }

    // Every record, hidden ones too, in the order of the table
    int recordCount() const { return int(records_.size()); }
    Record& recordAt(int index) { return *records_[size_t(index)]; }
    const Record& recordAt(int index) const { return *records_[size_t(index)]; }
    /// A value that does not fit the column is written as null.
    void write(Record& record, int column, const Value& value);
    /// A new record with its initial values, behind another one or at the end, shown.
    Record& append(const Record* behind = nullptr);
    /// The same at the end, with the values of a record that has the same columns.
    Record& appendCopy(const Record& original);
    /// Deletes every record for which the test holds, in one go. Gives their number.
    int removeIf(const std::function<bool(const Record&)>& test);
    void reset();

    /// Shows the rows for which the condition holds; "" shows all. A bad condition changes nothing
    /// and gives its error.
    QString filter(const QString& condition, const Scope& scope = Scope());
    /// "sure_no A, ayet_no D": columns or computed columns, upwards or downwards; upwards null
    /// comes first. "" leaves the order as it is, and so does a bad order, which gives its error.
    QString sort(const QString& order, const Scope& scope = Scope());
    /// First shown row from one bound to the other, backwards when the first is larger. 0 is none,
    /// negative a bad expression. Bounds may lie past the end.
    int find(const QString& condition, int from, int to, const Scope& scope = Scope()) const;

    // Comma-separated text: a field with a comma, a quote or a line break stands in quotes
    /// Appends the records of a UTF-8 file (or UTF-16 with a mark) from a line of it on, counted
    /// from 1. Where all lines end before the last columns, these take their initial values. An
    /// empty field is null, and so is, as a fault, one that does not fit its column. A line that is
    /// damaged as a whole is left out. Whoever gets an error must not save over the file.
    ImportResult importFile(const QString& path, int firstLine);
    ImportResult importText(const QString& text, int firstLine, const QString& nameInErrors = {});
    /// The given records, or the shown rows, as text.
    QByteArray toCsv(bool heading) const;
    QByteArray toCsv(bool heading, const std::vector<const Record*>& records) const;

    /// Columns are kept; all records are copied, hidden ones too.
    void copyFrom(const Table& other);
    /// The same without a copy, from a table that has the same columns and is followed by nobody.
    void takeFrom(Table&& other);

    /// Changes with every write, insertion, deletion, filter and sort.
    quint64 version() const { return version_; }
    void watch(Watcher* watcher);
    void unwatch(Watcher* watcher);

  private:
    Record& insert(int index, int row, std::unique_ptr<Record> made);
    int indexOf(const Record& record) const;
    std::unique_ptr<Record> newRecord() const;
    ImportResult appendLines(const QByteArray& utf8, int firstLine, const QString& nameInErrors);
    void showRecords();
    void numberRows(int from);
    void rowsChanged();
    void changed();

    std::shared_ptr<const Columns> columns_;
    std::vector<std::unique_ptr<Record>> records_;
    std::vector<Record*> shown_;
    std::vector<Watcher*> watchers_;
    quint64 version_ = 0;
};
