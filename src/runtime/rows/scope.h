#pragma once
#include <QString>

class Expression;
class Record;
class Table;

/// What names and row functions mean where an expression is evaluated. A list gives its layout's
/// computed columns and properties; a table alone knows its columns only.
class Scope {
  public:
    virtual ~Scope() = default;
    /// A computed column of the layout by its name in lower case; null when it has none.
    virtual const Expression* computed(const QString& /*name*/) const { return nullptr; }
    /// describe('object.property') inside an expression.
    virtual QString describe(const QString& /*path*/) const { return {}; }

    /// Goes to a row of the table. One that does not exist reads as null.
    void moveTo(int place);

    const Table* table = nullptr;
    const Record* record = nullptr;  ///< the row that column names read
    int row = 0;                     ///< its place, from 1: what getrow() answers
    int currentRow = 0;              ///< what currentrow() answers
    bool allRecords = false;         ///< neighbours as in ayet_no[-1] are records, hidden ones too
    int page = 0, pageCount = 0;     ///< while printing
};
