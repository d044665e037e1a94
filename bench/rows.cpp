// Loading the verse table and searching it, beside SQLite doing the same in memory.
//
//     bench_rows [dederev.csv]        without a file it makes up one of the same size
//
// Load: from the file to the filled table; for SQLite through the same reader of comma-separated
// text, with one prepared insert in one transaction and no index. Search: the condition of the
// search box over all verses, its four texts joined by OR LIKE for SQLite. Tags: the verses that
// have one of 500 tags. Each figure is the best of many runs, the two taking turns.
#include <sqlite3.h>

#include <QElapsedTimer>
#include <QFile>
#include <QRandomGenerator>
#include <QTemporaryDir>
#include <cstdio>
#include <functional>

#include "runtime/rows/csv_reader.h"
#include "runtime/rows/table.h"

namespace {
// The order is that of the fields in the file, because SQLite is filled by position. A column is
// text if it is in the list or begins with "ayet_text", which takes in "ayet_text_arama";
// "yildiz_secim" is only similar to a listed name and stays a number.
std::shared_ptr<const Columns> verseColumns() {
    std::vector<Column> columns;
    for (const char* name :
         {"db_id", "sure_no", "ayet_no", "ayet_text", "ayet_text2", "ayet_text3", "ayet_text_arama",
          "ayet_text2_arama", "secim", "yildiz", "yildiz_secim", "etiket", "etiket_resim", "ilgi",
          "ilgi_resim", "aciklama", "aciklama_renk", "grup_sira", "ust_grup"}) {
        static const QStringList texts = {"yildiz", "etiket",     "etiket_resim",
                                          "ilgi",   "ilgi_resim", "aciklama"};
        const bool isText = texts.contains(name) || QString(name).startsWith("ayet_text");
        columns.push_back({name, isText ? Column::Text : Column::Number});
    }
    return std::make_shared<Columns>(columns);
}

// A made-up verse table

/// Sentences as long as verses are, with as many letters that are not ASCII.
class Writer {
  public:
    // Fills the vocabulary up to 3000 words of one to four syllables, as the upper bound of
    // bounded() is excluded. It starts with three of the words that main() searches for, so those
    // searches have something to find.
    explicit Writer(const QStringList& syllables) {
        while (words_.size() < 3000) {
            QString word;
            for (int i = random_.bounded(1, 5); i > 0; --i)
                word += syllables[random_.bounded(int(syllables.size()))];
            words_ << word;
        }
    }
    // Adds words until the text reaches a length drawn from 40 to 259 characters. The last word
    // may go beyond it, and its space is trimmed.
    QString sentence() {
        QString text;
        for (int length = random_.bounded(40, 260); text.size() < length;)
            text += words_[random_.bounded(int(words_.size()))] + ' ';
        return text.trimmed();
    }
    // None, one or two tags, each with a bar in front, as in "|17|4200". The tag condition in
    // main() relies on this form.
    QString tags() {
        QString text;
        for (int i = random_.bounded(3); i > 0; --i)
            text += QString("|%1").arg(random_.bounded(5000));
        return text;
    }

  private:
    // The fixed seed gives the same words and verses in every run, so figures of different runs
    // can be compared.
    QRandomGenerator random_{1};
    QStringList words_ = {"allah", "kitap", "güneş"};
};

void makeVerses(const QString& path) {
    const QStringList syllables = {"al", "la", "ra",  "di", "ler", "in", "ka", "ya",
                                   "ge", "ce", "bir", "te", "min", "ki", "na", "ma"};
    Writer turkish(syllables + QStringList{"şı", "dün"}), latin(syllables);
    Table table(verseColumns());
    // Suras of 55 verses each: verse 54 is 1:55, verse 55 is 2:1 and the last, 6235, is 114:21.
    // The numbers start at 1, so no verse has sura 0.
    for (int verse = 0; verse < 6236; ++verse) {
        const int row = table.insertRow();
        table.setValue(row, "db_id", 150);
        table.setValue(row, "sure_no", verse / 55 + 1);
        table.setValue(row, "ayet_no", verse % 55 + 1);
        table.setValue(row, "ayet_text", turkish.sentence());
        table.setValue(row, "ayet_text2", latin.sentence());
        table.setValue(row, "ayet_text_arama", turkish.sentence() + '|' + latin.sentence());
        table.setValue(row, "ayet_text2_arama", latin.sentence());
        table.setValue(row, "yildiz", "bookmark.png");
        table.setValue(row, "etiket", latin.tags());
        table.setValue(row, "etiket_resim", "kllckety.png");
        table.setValue(row, "ilgi_resim", "run2.png");
    }
    QFile file(path);
    // Written with a heading, since both readers skip the first line.
    if (file.open(QIODevice::WriteOnly)) file.write(table.toCsv(true));
}

// SQLite

class Database {
  public:
    // Makes the table without any index, so a search has to read all rows, and loading has no
    // index to maintain.
    explicit Database(const Columns& columns) {
        sqlite3_open(":memory:", &handle_);
        QStringList names;
        for (int i = 0; i < columns.count(); ++i)
            names << columns[i].name + (columns[i].type == Column::Text ? " text" : " integer");
        run("create table verses (" + names.join(',') + ")");
    }
    ~Database() { sqlite3_close(handle_); }
    // A copy would close the same handle a second time.
    Database(const Database&) = delete;

    /// Gives the number of rows.
    int run(const QString& command) {
        // Steps to the end, so a search is timed for all its rows and not just the first. Commands
        // that give no rows return 0. The statement is finalized each time, because the destructor
        // cannot close the database while one is open.
        sqlite3_stmt* statement = prepare(command);
        int rows = 0;
        while (sqlite3_step(statement) == SQLITE_ROW)
            ++rows;
        sqlite3_finalize(statement);
        return rows;
    }

    void importFile(const QString& path) {
        QFile file(path);
        if (!file.open(QIODevice::ReadOnly)) return;
        const QByteArray text = file.readAll();
        CsvReader reader(text);
        reader.next();  // the heading
        // The heading tells how many values a row has, so the insert can be prepared before the
        // first verse is read.
        const int count = int(reader.fields().size());
        run("begin");
        sqlite3_stmt* insert =
            prepare("insert into verses values (?" + QString(",?").repeated(count - 1) + ")");
        while (reader.next()) {
            for (int i = 0; i < count; ++i) {
                const QByteArray& field = reader.fields()[size_t(i)];
                // SQLite keeps only the pointer. The field must therefore stay unchanged until
                // sqlite3_step() has run, and the reader may move on only after that. Empty fields
                // become NULL.
                sqlite3_bind_text(insert, i + 1, field.isEmpty() ? nullptr : field.data(),
                                  int(field.size()), SQLITE_STATIC);
            }
            sqlite3_step(insert);
            sqlite3_reset(insert);
        }
        sqlite3_finalize(insert);
        run("commit");
    }

  private:
    sqlite3_stmt* prepare(const QString& command) {
        const QByteArray text = command.toUtf8();
        sqlite3_stmt* statement = nullptr;
        if (sqlite3_prepare_v2(handle_, text.data(), int(text.size()), &statement, nullptr))
            qFatal("SQLite: %s", sqlite3_errmsg(handle_));
        return statement;
    }

    sqlite3* handle_ = nullptr;
};

// Measuring

using Work = std::function<void()>;

double milliseconds(const Work& work) {
    QElapsedTimer timer;
    timer.start();
    work();
    return double(timer.nsecsElapsed()) / 1e6;
}

/// Both give the milliseconds of one run.
void compare(const QString& what, const std::function<double()>& ours,
             const std::function<double()>& theirs) {
    // The first run of each gives the starting values, so 51 runs count. Taking turns spreads a
    // passing slowdown of the machine over both sides.
    double best = ours(), theirBest = theirs();
    for (int i = 0; i < 50; ++i) {
        best = std::min(best, ours());
        theirBest = std::min(theirBest, theirs());
    }
    std::printf("%s %8.2f ms %8.2f ms %8.2f\n", qPrintable(what.leftJustified(32)), best, theirBest,
                best / theirBest);
}

void compareFilter(const QString& what, Table& table, Database& database,
                   const QString& condition) {
    QString where = condition;
    where.replace("lower(", "(").replace("etiket +", "etiket ||");  // LIKE ignores case by itself
    // Asks only for the rowid, so that SQLite spends its time on finding the verses and not on
    // handing out their texts.
    const QString select = "select rowid from verses where " + where;
    // Filters once before the measuring, to check that both sides agree on the number of rows and
    // to put it in the label.
    table.filter(condition);
    if (table.rowCount() != database.run(select))
        qFatal("%s: %d rows, SQLite finds %d", qPrintable(what), table.rowCount(),
               database.run(select));
    const QString label = QString("%1, %2 rows").arg(what).arg(table.rowCount());
    compare(
        label, [&] { return milliseconds([&] { table.filter(condition); }); },
        [&] { return milliseconds([&] { database.run(select); }); });
}
}  // namespace

int main(int count, char** arguments) {
    // Has to live until the end of main(): the made-up table lies in it and is read again for
    // every loading run.
    const QTemporaryDir folder;
    const QString path = count > 1 ? arguments[1] : folder.filePath("dederev.csv");
    if (count < 2) makeVerses(path);
    const auto columns = verseColumns();
    Table table(columns);
    if (!table.importFile(path, 2).error.isEmpty()) qFatal("%s cannot be read", qPrintable(path));
    Database database(*columns);
    database.importFile(path);
    std::printf("%-32s %11s %11s %8s\n", "", "Tavoren", "SQLite", "ratio");

    for (const char* word : {"allah", "kitap", "güneş", "ge"}) {
        // Only %1 is replaced, and the outer percent signs remain as wildcards: " like
        // '%allah%')". The closing bracket belongs to the one opened before each "lower(" below.
        const QString like = QString(" like '%%1%')").arg(word);
        // The last part, sure_no = 0, matches no made-up verse, but both sides have to evaluate it
        // for a verse that none of the four texts matches.
        compareFilter(QString("Search \"%1\"").arg(word), table, database,
                      "(lower(ayet_text_arama)" + like + " or (lower(ayet_text2_arama) " + like +
                          " or (lower(ayet_text) " + like + " or (lower(ayet_text2) " + like +
                          " or (sure_no = 0)");
    }
    QStringList tags;
    // The tags are 0, 7, 14 up to 3493. With a bar added at the end of the field, every tag has
    // one on both sides, so '|7|' is found in "|7" but not in "|70".
    for (int tag = 0; tag < 500; ++tag)
        tags << QString("((etiket + '|') like '%|%1|%')").arg(tag * 7);
    // No spaces are needed around "or", because each condition is in brackets.
    compareFilter("500 tags", table, database, tags.join("or"));

    // The empty table and the database are made before the clock starts and destroyed after it
    // stops, so the figure holds only the reading and filling.
    compare(
        "Load",
        [&] {
            Table loaded(columns);
            return milliseconds([&] { loaded.importFile(path, 2); });
        },
        [&] {
            Database loaded(*columns);
            return milliseconds([&] { loaded.importFile(path); });
        });
    return 0;
}
