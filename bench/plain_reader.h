#pragma once
#include <sqlite3.h>

#include <QTextBrowser>
#include <memory>

/// What one would put together instead of the program: the same texts in SQLite, in memory and
/// with indexes, and Qt's text browser, which shows as many of the rows found as fill a screen.
class PlainReader {
  public:
    PlainReader();
    /// Reads the verse table of the current folder and shows the first sura.
    void open();

    /// The rows that a command gives, all values as texts.
    QList<QStringList> run(const QString& command);
    /// Appends a file that has the form of the verse table.
    void import(const QString& path, int firstLine);
    /// Finds and counts verses, and puts the first 20 on the page: a heading and two texts of each.
    void show(const QString& query);
    /// "where ..."
    void showVerses(const QString& condition);

    QTextBrowser page;

  private:
    using Statement = std::unique_ptr<sqlite3_stmt, decltype(&sqlite3_finalize)>;
    Statement prepare(const QString& command);

    std::unique_ptr<sqlite3, decltype(&sqlite3_close)> database_;
};
