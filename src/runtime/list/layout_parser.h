#pragma once
#include <QMap>

#include "runtime/list/list_layout.h"

/// Reads layout files. Every fault is a LayoutParser::Fault with its place.
class LayoutParser {
  public:
    struct Fault {
        QString text;
        int line, place;  ///< from 1
    };

    explicit LayoutParser(ListLayout& layout) : layout_(layout) {}
    void readFile(const QString& text);
    /// One more object for a layout that is complete.
    void readAddedObject(const QString& definition);

  private:
    void readStatement(const QString& text, int line);
    void readColumn();
    void readGroup();
    void readBand();
    void readObject(LayoutObject::Kind kind);
    int placeOfRow(const QString& number) const;
    int indexOfBand(const QString& name) const;
    /// Those read so far.
    const Columns& columns();
    /// Whether an expression reads that computed column, directly or by way of others.
    bool needs(const Expression& expression, const LayoutObject& computed);
    /// Reads name=value up to the end. A name that is a key of `others` has its value put there.
    void readSettings(Settings& settings, QMap<QString, QString>* others = nullptr);

    [[noreturn]] void fail(const QString& text, int place = -1) const;
    bool atEnd();  ///< past the blanks
    void equalSign();
    QString word(const char* expected);
    /// "12", "'a text'", "{an expression}", or a value and an expression.
    Setting setting();
    QString quoted();
    QString braced();

    ListLayout& layout_;
    std::vector<Column> columns_;
    QString text_;
    int line_ = 1, place_ = 0;
};
