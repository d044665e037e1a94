/*
 * Keeps the verses in an SQLite database in memory and shows query results as HTML. The
 * constructor makes the empty table, open() fills and indexes it and shows the window. Every
 * command goes through prepare(), which ends the process on an SQL error; run() collects all rows
 * as texts, while show() puts a few on the page and counts the rest.
 */
#include "plain_reader.h"

#include <QFile>

#include "runtime/list/list_layout.h"
#include "runtime/rows/csv_reader.h"
#include "runtime/rows/table.h"

namespace {
sqlite3* openDatabase() {
    sqlite3* database = nullptr;
    sqlite3_open(":memory:", &database);
    return database;
}

// Copies the text, since SQLite's pointer holds only until the next step. NULL gives a null
// pointer and so an empty string.
QString textOf(sqlite3_stmt* statement, int column) {
    return QString::fromUtf8(reinterpret_cast<const char*>(sqlite3_column_text(statement, column)));
}
}  // namespace

PlainReader::PlainReader() : database_(openDatabase(), sqlite3_close) {
    // The columns come from the program's own layout and keep its order, because import() inserts
    // fields by position, not by name.
    const auto table = ListLayout::load("d_zadiz")->newTable();
    QStringList columns;
    for (int i = 0; i < table->columns().count(); ++i) {
        const Column& column = table->columns()[i];
        columns << column.name + (column.type == Column::Text ? " text" : " integer");
    }
    run("create table verses (" + columns.join(',') + ")");
}

void PlainReader::open() {
    import("dederev.csv", 2);
    // Built after the import, so that the inserts need not keep it up to date.
    run("create index by_place on verses (sure_no, ayet_no)");
    showVerses("where sure_no = 1");
    page.showMaximized();
}

PlainReader::Statement PlainReader::prepare(const QString& command) {
    const QByteArray text = command.toUtf8();
    sqlite3_stmt* statement = nullptr;
    if (sqlite3_prepare_v2(database_.get(), text.data(), int(text.size()), &statement, nullptr))
        qFatal("SQLite: %s", sqlite3_errmsg(database_.get()));
    // The statement finalizes itself. It must be gone before the database is closed, since
    // sqlite3_close() refuses while statements are open.
    return {statement, sqlite3_finalize};
}

QList<QStringList> PlainReader::run(const QString& command) {
    const Statement statement = prepare(command);
    QList<QStringList> rows;
    while (sqlite3_step(statement.get()) == SQLITE_ROW) {
        QStringList& row = rows.emplaceBack();
        for (int i = 0; i < sqlite3_column_count(statement.get()); ++i)
            row << textOf(statement.get(), i);
    }
    return rows;
}

void PlainReader::import(const QString& path, int firstLine) {
    QFile file(path);
    if (!file.open(QIODevice::ReadOnly)) qFatal("%s cannot be read", qPrintable(path));
    const QByteArray text = file.readAll();
    CsvReader reader(text);
    // Lines count from 1: a firstLine of 2 skips the heading, 1 skips nothing.
    for (int line = 1; line < firstLine; ++line)
        reader.next();
    // One transaction for the whole file; otherwise each insert would be a transaction of its own.
    run("begin");
    Statement insert(nullptr, sqlite3_finalize);
    while (reader.next()) {
        const int count = int(reader.fields().size());
        // Prepared at the first row, when the number of fields is known: three fields give
        // "?,?,?".
        if (!insert)
            insert =
                prepare("insert into verses values (?" + QString(",?").repeated(count - 1) + ")");
        for (int i = 0; i < count; ++i) {
            const QByteArray& field = reader.fields()[size_t(i)];
            // SQLITE_STATIC means that SQLite does not copy the bytes, so they must stay in place
            // until the step below. An empty field is bound as NULL, and in an integer column
            // SQLite turns a text such as "286" into a number.
            sqlite3_bind_text(insert.get(), i + 1, field.isEmpty() ? nullptr : field.data(),
                              int(field.size()), SQLITE_STATIC);
        }
        sqlite3_step(insert.get());
        sqlite3_reset(insert.get());
    }
    run("commit");
}

void PlainReader::show(const QString& query) {
    constexpr int kPage = 20;
    const Statement statement = prepare(query);
    const auto field = [&](int column) { return textOf(statement.get(), column); };
    QString text;
    int count = 0;
    while (sqlite3_step(statement.get()) == SQLITE_ROW) {
        // Steps on through the remaining rows, since the title shows how many were found in all.
        if (++count > kPage) continue;
        text += "<h4>" + field(0) + "</h4><table><tr><td width='50%'>" + field(1) +
                "</td><td width='50%'>" + field(2) + "</td></tr></table>";
    }
    page.setHtml(text);
    page.setWindowTitle(QString::number(count));
}

void PlainReader::showVerses(const QString& condition) {
    show("select sure_no || '-' || ayet_no, ayet_text, ayet_text2 from verses " + condition);
}
