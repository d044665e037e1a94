#pragma once
#include <QHash>
#include <QString>
#include <vector>

#include "runtime/rows/value.h"

/// One column of a table, as a layout file declares it.
struct Column {
    enum Type { Number, Long, Text };
    QString name;
    Type type = Text;
    int length = 0;   ///< of a text that a user may type; texts from a file are never cut to it
    Value initial{};  ///< of a new row
};

/// The columns of a table, shared by its rows. Names are found without regard to case.
class Columns {
  public:
    explicit Columns(std::vector<Column> columns);
    int count() const { return int(columns_.size()); }
    const Column& operator[](int index) const { return columns_[size_t(index)]; }
    /// From 0; -1 when there is no such column.
    int indexOf(const QString& name) const;
    /// A value as the column holds it; null when it does not fit.
    Value fitted(int column, const Value& value) const;
    /// Different for each set of columns.
    quint64 id() const { return id_; }

  private:
    quint64 id_;
    std::vector<Column> columns_;
    QHash<QString, int> indexes_;
};
