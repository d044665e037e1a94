/*
 * Drives the table of rows, its expression language, the row cursor and the reading and writing of
 * CSV, without a window. An expression is parsed, checked against a scope and evaluated for one
 * row; filter(), sort() and find() take the same language as text and report errors in their
 * result. Row numbers start at 1 and count the shown rows only, while hidden rows keep their place
 * in the table. So makeTable() fills a table from short strings, and shown() turns the visible
 * rows back into such a string for comparison.
 */
#include <QRandomGenerator>
#include <QStringEncoder>
#include <QTest>

#include "runtime/rows/expression.h"
#include "runtime/rows/row_cursor.h"
#include "runtime/rows/row_scope.h"
#include "runtime/rows/table.h"
#include "runtime/runtime_error.h"
#include "runtime/text.h"
#include "support/working_folder.h"

namespace {
// The order matters: write() and record[1] address columns by index, and CSV fields are assigned
// from left to right. The last number of "acik" is the value that a new row starts with, so tests
// find 0 there without writing it.
const auto columns =
    std::make_shared<const Columns>(std::vector<Column>{{"no", Column::Number},
                                                        {"ad", Column::Text, 10},
                                                        {"etiket", Column::Text},
                                                        {"renk", Column::Long},
                                                        {"acik", Column::Number, 0, 0}});

/// no, ad, etiket; "-" is null
std::unique_ptr<Table> makeTable(const QStringList& rows) {
    auto table = std::make_unique<Table>(columns);
    for (const QString& row : rows) {
        // Cells fill the columns from the left, and those without a cell keep their initial value.
        // A blank separates cells, so no cell can contain one.
        Record& record = table->append();
        const QStringList cells = row.split(' ');
        for (int i = 0; i < cells.size(); ++i)
            table->write(record, i, cells[i] == "-" ? Value() : Value(cells[i]));
    }
    return table;
}

/// A column of the shown rows: "1 2 3"
QString shown(const Table& table, const QString& column = "no") {
    QStringList cells;
    // Null is written as "-", the sign that makeTable() reads, while an empty text leaves nothing
    // between the blanks.
    for (int row = 1; row <= table.rowCount(); ++row) {
        const Value& value = table.value(row, column);
        cells << (value.isNull() ? "-" : value.text());
    }
    return cells.join(' ');
}

/// What a list with its layout gives to an expression.
struct ListScope : Scope {
    // A computed column is an expression instead of a stored value, so it is evaluated for
    // whichever row is asked for. With "inci" in row 2 and "uzun" in row 3, "baslik + baslik[1]"
    // gives "İU".
    const Expression* computed(const QString& name) const override {
        return name == "baslik" ? title.get() : nullptr;
    }
    QString describe(const QString& path) const override {
        return path == "t_1.visible" ? "1" : "!";
    }
    std::shared_ptr<const Expression> title = Expression::parse("upper(left(ad, 1))");
};
}  // namespace

class tst_rows : public QObject {
    Q_OBJECT
  private slots:
    void initTestCase() {
        // Registered once for all tests. The expressions call it as f_sure_adi, so case must not
        // matter, and it receives null as an argument instead of being skipped.
        Expression::registerFunction("F_Sure_Adi", [](const std::vector<Value>& arguments) {
            return arguments[0].isNull() ? Value("???") : Value("Sure " + arguments[0].text());
        });
    }

    void expressions_data() {
        QTest::addColumn<QString>("text");
        QTest::addColumn<QString>("expected");  // "null" for null, 1 and 0 for true and false
        // Evaluated in the second of four rows: no 2, ad "inci", etiket "|255|12", renk null
        const QList<std::pair<const char*, const char*>> cases = {
            {"1 + 2 * 3 - 4 / 2", "5"},
            {"-(1+2)*3", "-9"},
            {"0.1 + 0.2", "0.3"},
            {"1 / 0", "null"},
            {" NO=2and  Ad <> 'x'", "1"},
            {"(no = 1)or(no = 2)", "1"},
            {"not no = 2", "0"},
            {"no = 1 or no = 2 and ad = 'x'", "0"},
            {"'007' = 7", "1"},
            {"'abc' = 0", "0"},
            {"'ç' < 'd'", "1"},
            {"'Allah''ın' + \" 'dır'\"", "Allah'ın 'dır'"},
            {"ad + '-' + no", "inci-2"},
            {"ad + renk", "null"},
            // Null is not true, but decides nothing where the rest does
            {"renk = 5", "null"},
            {"renk <> 5", "null"},
            {"not renk = 5", "null"},
            {"renk = 5 or no = 2", "1"},
            {"renk = 5 and no = 1", "0"},
            {"isnull(renk)", "1"},
            {"if(renk = 5, 1, 2)", "2"},
            {"lower(renk) like '%5%' or ad like '%x%'", "null"},
            {"ad like 'i%i'", "1"},
            {"ad like 'i_i'", "0"},
            {"ad like '%nc%'", "1"},
            {"'50% ' like '%\\% '", "1"},
            {"'a_b' like 'a\\_b' and not 'axb' like 'a\\_b'", "1"},
            {"(etiket + '|') like '%|25|%'", "0"},
            {"(etiket + '|') like '%|12|%'", "1"},
            {"upper(left(trim( '  iman ' ),1))", "İ"},
            {"lower('İIŞ')", "iiş"},
            {"left( ad , len( ad ) - 9 ) + right(ad, 2) + mid(ad, 2, 1) + mid(ad, 9)", "cin"},
            {"pos(ad, 'c')", "3"},
            {"string(1500000)", "1500000"},
            {"number('2') + abs(-1)", "3"},
            {"rgb(192,220,192)", "12639424"},
            {"rgb(0, 0, 65536)", "4294967296"},
            {"right(ad, 0 - 2147483648)", ""},
            {"mod(7, 2) + int(2.9)", "3"},
            {"no[-1] + no[1]", "4"},
            {"no[-2]", "null"},
            {"getrow() * 100 + currentrow() * 10 + rowcount()", "234"},
            {"count( no for all)", "4"},
            {"count(distinct etiket for all)", "2"},
            {"sum(no for all) + max(no for all) - min(no for all)", "13"},
            {"f_sure_adi(no) + f_sure_adi(renk)", "Sure 2???"},
            {"baslik + baslik[1]", "İU"},
            {"if (describe('t_1.visible') = '1' ,  'var','')", "var"}};
        for (const auto& [text, expected] : cases)
            QTest::newRow(text) << text << expected;
    }
    void expressions() {
        QFETCH(QString, text);
        const auto table = makeTable({"1 Ali |255", "2 inci |255|12", "3 uzun -", "4 - -"});
        ListScope list;
        list.table = table.get();
        // The current row differs from the evaluated row 2, so that currentrow() and getrow()
        // cannot be confused.
        list.currentRow = 3;
        // RowScope evaluates on top of the list's scope, so the list and the table must outlive
        // it.
        RowScope scope(list);
        scope.moveTo(2);
        const auto expression = Expression::parse(text);
        // Names and arguments are checked against the scope first, and an empty text means that
        // there is no error.
        QCOMPARE(expression->errorIn(scope), QString());
        const Value value = expression->evaluate(scope);
        QTEST(value.isNull() ? "null" : value.text(), "expected");
    }

    void badExpressions_data() {
        QTest::addColumn<QString>("text");
        // The place counts characters from 1 and may lie just behind the end: "no = " has 5, and
        // the missing value is reported at 6.
        QTest::addColumn<int>("place");
        QTest::newRow("cut") << "no = " << 6;
        QTest::newRow("bracket") << "(no = 1" << 8;
        QTest::newRow("rest") << "no = 1 no" << 8;
        // The word ends at the second quote, so the third opens a new text that is never closed.
        // That is what is reported, at 13, and not the stray name at 11.
        QTest::newRow("quote") << "ad = 'Kur'an'" << 13;
        QTest::newRow("open quote") << "ad = 'x" << 6;
        QTest::newRow("column") << "no = 1 or yok = 1" << 11;
        QTest::newRow("function") << "f_yok(1) = 1" << 1;
        QTest::newRow("arguments") << "1 = left(ad)" << 5;
        QTest::newRow("sign") << "no ? 1" << 4;
        QTest::newRow("distance") << "no[2147483647] = 1" << 4;
        // Brackets may be nested 100 deep; the next one is refused where it stands, however many
        // follow.
        QTest::newRow("deep") << QString(100000, '(') << 101;
    }
    void badExpressions() {
        QFETCH(QString, text);
        const auto table = makeTable({"2", "1", "3"});
        // Sets a valid filter that shows "2 1", against which the last line checks that no bad
        // text has changed anything.
        table->filter("no < 3");
        const QString error = table->filter(text);
        // The place is the number between the first ", " and the full stop after it. The wording
        // of the message may change, but not this form.
        QTEST(error.section(", ", 1).section(".", 0, 0).toInt(), "place");
        QVERIFY(error.endsWith(text));
        // The first sort key is valid. Had it been applied before the second was checked, the rows
        // would now read "1 2".
        QCOMPARE(table->sort("no A, " + text + " A").isEmpty(), false);
        // -1 tells a bad expression from a search without a match, which gives 0.
        QCOMPARE(table->find(text, 1, 9), -1);
        QCOMPARE(shown(*table), "2 1");
    }

    void quotedWords() {
        const auto table = makeTable({"1 50%_\\'\"x", "2 5000"});
        // The word holds both kinds of quotes, a backslash and both wildcards, so each needs its
        // own treatment.
        const QString word = table->value(1, "ad").text();
        QCOMPARE(table->find("ad = " + Expression::quoted(word), 1, 9), 1);
        // quotedPart() adds no quotes around the word, so it can stand between wildcards, but the
        // wildcards inside the word become plain letters.
        QCOMPARE(table->find("ad like '%" + Expression::quotedPart(word) + "%'", 1, 9), 1);
        // If the per cent sign still worked as a wildcard, "5000" would match here.
        QCOMPARE(table->find("ad like '%" + Expression::quotedPart("0%") + "%'", 2, 9), 0);
    }

    /// The fast ways to look for words must find what the plain words of the expression say.
    void wordSearch() {
        // The letters whose case is hard to get right: the four Turkish forms of i, and the Kelvin
        // sign, whose small letter is an ordinary k. None is a quote or a wildcard, so the words
        // can go into a pattern unescaped.
        const QString letters = "iıIİaAnNşŞğĞ |kK\u212a";
        // The fixed seed gives the same texts on every run, so a failure can be repeated.
        QRandomGenerator generator(1);
        const auto random = [&](int limit) { return generator.bounded(limit); };
        const auto text = [&](int length) {
            // Starts out empty rather than null, as a length of 0 is asked for too.
            QString result("");
            while (result.size() < length)
                result += letters[random(int(letters.size()))];
            return result;
        };
        Table table(columns);
        Record& record = table.append();
        for (int i = 0; i < 5000; ++i) {
            table.write(record, 1, text(random(100)));
            const QString content = record[1].text();
            // The word for lower(ad) is lowered as well, since one with a capital could never
            // match. The other may be longer and keeps its case.
            const QString one = lowerText(text(1 + random(3))), other = text(1 + random(4));
            // Only %1 is replaced; the per cent signs around it stay as wildcards, giving
            // '%word%'.
            const QString lower = QString("lower(ad) like '%%1%'").arg(one);
            const QString either = QString("ad like '%%1%' or ad like '%%2%'").arg(one, other);
            QCOMPARE(table.find(lower, 1, 1) == 1, lowerText(content).contains(one));
            QCOMPARE(table.find(either, 1, 1) == 1,
                     content.contains(one) || content.contains(other));
        }
    }

    void thousandsOfTerms() {
        const auto table = makeTable({"1 a |12|4999", "2 b |499", "3 c -"});
        QStringList tags, numbers;
        for (int i = 0; i < 5000; ++i) {
            // The first term looks for "|4999|". Row 1 has it once the bar is added, row 2 has
            // only "|499|", and null in row 3 matches nothing.
            tags << QString("((etiket + '|') like '%|%1|%')").arg(4999 + i);
            numbers << QString("no = %1").arg(i + 3);
        }
        // No blanks are needed around "or" where brackets stand on both sides.
        table->filter(tags.join("or"));
        QCOMPARE(shown(*table), "1");
        table->filter(numbers.join(" or "));
        QCOMPARE(shown(*table), "3");
        // The limit on nested brackets must not apply to long chains. The filter has left the row
        // with no 3 as shown row 1, and 3 + 50000 = 50003.
        QCOMPARE(table->find("no" + QString(" + 1").repeated(50000) + " = 50003", 1, 1), 1);
    }

    void aggregatesFollowTheRows() {
        const auto one = makeTable({"1", "2"}), other = makeTable({"5"});
        // The expression is parsed anew on each call, so a result can only be out of date if
        // something remembers it beyond the expression.
        const auto sum = [](const Table& table) {
            Scope scope;
            scope.table = &table;
            return Expression::parse("sum(no for all)")->evaluate(scope).integer();
        };
        // Both sums are packed into one number: 3 * 10 + 5. The same text on two tables must not
        // share a result.
        QCOMPARE(sum(*one) * 10 + sum(*other), 35);
        one->setValue(1, "no", 4);
        // Changing a value, filtering and emptying must each show up in the next sum: 4 + 2 = 6,
        // then 2, then 0.
        QCOMPARE(sum(*one) * 10 + sum(*other), 65);
        one->filter("no = 2");
        QCOMPARE(sum(*one), 2);
        one->reset();
        QCOMPARE(sum(*one), 0);
    }

    void hiddenRowsKeepTheirPlace() {
        const auto table = makeTable({"1 b", "2 a", "3 b", "4 a", "5 b"});
        table->filter("ad = 'b'");
        // Counts the rows that the filter hides, here 2 and 4, not those it shows.
        QCOMPARE(table->filteredCount(), 2);
        table->setValue(1, "ad", "a");  // stays until the next filter
        // The new row goes directly before the shown row 2, which is number 3, and therefore
        // behind the hidden number 2. The last comparison, without a filter, shows this place.
        QCOMPARE(table->insertRow(2), 2);
        table->setValue(2, "no", 25);
        // A row number past the end appends, and the result is the place actually taken.
        QCOMPARE(table->insertRow(99), 5);
        QCOMPARE(table->value(5, "acik"), Value(0));
        table->setValue(5, "no", 6);
        table->write(table->append(&table->recordAt(1)), 0, 21);  // behind a hidden one
        QCOMPARE(shown(*table), "1 21 25 3 5 6");
        table->deleteRow(2);
        // Deleting a row that does not exist does nothing, whereas value() below throws for one.
        table->deleteRow(99);
        // A blank filter shows everything again: seven rows, so row 8 is the first that does not
        // exist.
        table->filter(" ");
        QCOMPARE(shown(*table), "1 2 25 3 4 5 6");
        QVERIFY_EXCEPTION_THROWN(table->value(8, "no"), RuntimeError);
        QVERIFY_EXCEPTION_THROWN(table->setValue(1, "yok", 1), RuntimeError);
    }

    void sorting() {
        const auto table =
            makeTable({"1 zor", "2 ılık", "3 âdem", "4 iman", "5 -", "6 çare", "7 Cuma", "8 adil",
                       "9 şükür", "10 su", "11 Işık", "12 wudu", "13 vakit", "14 iman"});
        table->filter("no <> 7");
        // Null comes first, and Turkish order puts ç after c, ı before i and ş after s, while â
        // counts as a. The two "iman" are decided by the second key, so 14 stands before 4.
        QCOMPARE(table->sort("AD A , no D"), QString());
        QCOMPARE(shown(*table), "5 3 8 6 2 11 14 4 10 9 13 12 1");
        table->filter("");
        // Number 7 was hidden during the sort and still appears in its right place, so sorting
        // must move hidden rows too.
        QCOMPARE(shown(*table), "5 3 8 7 6 2 11 14 4 10 9 13 12 1");
        QVERIFY(table->sort("no A, yok A").contains("yok"));
        // A failed sort leaves the old order, though its first key was valid.
        QCOMPARE(table->value(1, "no"), Value(5));

        const auto same = makeTable({"1 b", "2 a", "3 b", "4 a"});
        // Equal rows keep their order: 2 before 4 and 1 before 3.
        same->sort("ad A");
        QCOMPARE(shown(*same), "2 4 1 3");
        // The row before is the one before in the order, hidden or not
        same->filter("no = 1");
        // In the order 2 4 1 3, number 1 is kept because 4 stands before it with "a", although the
        // filter so far hides 4. Number 2 has no row before it, so its comparison gives null and
        // needs the second term.
        same->filter("ad <> ad[-1] or no = 2");
        QCOMPARE(shown(*same), "2 1");
    }

    void searching_data() {
        QTest::addColumn<int>("from");
        QTest::addColumn<int>("to");
        QTest::addColumn<int>("found");
        // A start above the end means searching backwards. Both ends are included, and may lie
        // outside the rows.
        QTest::newRow("forwards") << 1 << 9999 << 2;
        QTest::newRow("further") << 3 << 9999 << 4;
        QTest::newRow("behind the last") << 6 << 6 << 0;
        QTest::newRow("backwards") << 9999 << 1 << 4;
        QTest::newRow("further back") << 3 << 0 << 2;
        QTest::newRow("one row") << 3 << 3 << 0;
    }
    void searching() {
        QFETCH(int, from);
        QFETCH(int, to);
        const auto table = makeTable({"1 b", "2 a", "0 a", "3 b", "4 a", "5 b"});
        // Hides the third row, so the matches are shown rows 2 and 4. If hidden rows were counted,
        // the second would be found at 5.
        table->filter("no > 0");
        QTEST(table->find("ad = 'a'", from, to), "found");
    }

    void currentRow() {
        const std::shared_ptr<Table> table = makeTable({"1 a", "2 b", "3 a", "4 b"});
        RowCursor cursor(table);
        QCOMPARE(cursor.row(), 1);
        QVERIFY(cursor.moveTo(3));
        // moveTo() reports whether the row has changed, so it is false for the same row as well as
        // for 0 and for 5, which do not exist.
        QVERIFY(!cursor.moveTo(3) && !cursor.moveTo(0) && !cursor.moveTo(5));
        table->filter("ad = 'a'");
        QCOMPARE(cursor.row(), 2);  // still number 3
        table->insertRow(1);
        // The cursor follows its record and not the number: a row inserted above moves it from 2
        // to 3.
        QCOMPARE(cursor.row(), 3);
        table->filter("ad = 'b'");
        // Number 3 is now hidden, so the cursor goes to number 2, the nearest shown row above, and
        // stays there when the filter is removed.
        QCOMPARE(cursor.row(), 1);
        table->filter("");
        QCOMPARE(table->value(cursor.row(), "no"), Value(2));
        table->sort("no D");
        // Sorted downwards the rows are 4 3 2 1 and then the inserted one without a number, so
        // number 2 is third.
        QCOMPARE(cursor.row(), 3);
        table->removeIf([](const Record& record) { return record[1] == Value("b"); });
        QCOMPARE(table->value(cursor.row(), "no"), Value(3));  // the nearest one above that stays
        table->deleteRow(1);
        // Nothing is left above the deleted first row, so the cursor takes the row that moves up
        // into its place.
        QCOMPARE(cursor.row(), 1);
        table->copyFrom(*makeTable({"7", "8"}));
        QCOMPARE(cursor.row(), 1);
        table->reset();
        // 0 means that there is no row. The first one inserted becomes current by itself.
        QCOMPARE(cursor.row(), 0);
        table->insertRow();
        QCOMPARE(cursor.row(), 1);
    }

    void savedAndRead() {
        const auto table = makeTable({"1 - |1", "2 x -", "3 - -"});
        table->setValue(1, "ad", "Allah'ın \"sözü\", iki\r\nsatır");
        // The length of 10 set for the column must not cut the text, and the zero character at its
        // end has to survive.
        table->setValue(2, "ad", QString(5000, u'ğ') + QChar::Null);  // longer than the column
        table->setValue(3, "renk", 16777215);
        const QByteArray text = table->toCsv(true);
        QVERIFY(text.startsWith(
            "no,ad,etiket,renk,acik\r\n1,\"Allah'ın \"\"sözü\"\", iki\r\nsatır\",|1,,0\r\n"));

        const WorkingFolder folder;
        // The same text is read as UTF-8 and as UTF-16, each with its byte order mark, and must
        // give the same table.
        for (const bool isWide : {false, true}) {
            QStringEncoder utf16(QStringConverter::Utf16LE, QStringConverter::Flag::WriteBom);
            folder.write("a.csv", isWide ? QByteArray(utf16.encode(QString::fromUtf8(text)))
                                         : "\xef\xbb\xbf" + text);
            Table read(columns);
            const ImportResult result = read.importFile("a.csv", 2);
            QCOMPARE(result.error, QString());
            QVERIFY(result.read && result.rows == 3);
            // Writing what was read must give the same bytes, which also covers quotes, line
            // breaks and null.
            QCOMPARE(read.toCsv(true), text);
        }
    }

    void savingChangesNothing() {
        const QString text = "0.1234567890123456,\ufeffa,\ufeff,-5,9007199254740991\r\n";
        Table table(columns);
        QCOMPARE(table.importText(text, 1).error, QString());
        QCOMPARE(table.toCsv(false), text.toUtf8());
    }

    void files_data() {
        QTest::addColumn<QByteArray>("text");
        QTest::addColumn<QString>("names");  // of the rows taken over
        QTest::addColumn<bool>("read");
        QTest::addColumn<QString>("error");  // part of it
        const auto add = [](const char* name, const QByteArray& text, const char* names, bool read,
                            const char* error) {
            QTest::newRow(name) << text << names << read << error;
        };
        // Fields may be missing at the end of all lines, and an empty line is no row.
        add("short lines", "1,a,\n\n2,\"b\",x\r\n3,c,y", "a b c", true, "");
        add("empty", "", "", true, "");
        // Only the bad value is lost: the row is kept, and the error names its line and column.
        add("letters for a number", "1,a\nx1,b\n3,c\n", "a b c", true,
            "2. satır: \"no\" sütununda sayı yerine \"x1\"");
        // The first line sets how many fields the others must have. A line with more or fewer is
        // left out and the reading goes on.
        add("too many fields", "1,a\n2,b,c,d\n3,e\n", "a e", true,
            "2. satır: 2 alan yerine 4 alan");
        add("cut line", "1,a,x\n2,b", "a", true, "2. satır: 3 alan yerine 2 alan");
        add("other table", "1,2,3,4,5,6\n", "", true, "1. satır: 5 alan yerine 6 alan");
        // An open quote swallows the rest of the file, so this counts as not read, although the
        // row before it is kept.
        add("open quote", "1,a\n2,\"b\nc\n3,d\n", "a", false, "2. satır: açılan tırnak");
        add("text behind a quote", "1,\"a\nb\"\n2,\"c\"d\n3,e\n", "a\nb e", true,
            "3. satır: kapanan tırnak");
        add("other encoding", "1,a\n2,\xfe\xfd\n3,c\n", "a c", true, "2. satır: UTF-8 olmayan");
        add("wide", QByteArray::fromHex("fffe 3100 2c00 5f01"), "ş", true, "");
        // The size has to be given, since the text would otherwise end at its first zero.
        add("zeros", QByteArray("1,a\n2,b\0\0\0c\n3,d\n", 16), "a d", true,
            "2. satır: sıfırlanmış");
        add("wide zeros", QByteArray::fromHex("fffe 3100 2c00 6100 0000 6200"), "", true,
            "1. satır: sıfırlanmış");
        add("wide and empty", "\xff\xfe", "", true, "");
        // A lone byte at the end, or half a surrogate pair as in the next case, makes the whole
        // UTF-16 file unreadable. Bad bytes in UTF-8 cost only their own line.
        add("wide and cut", QByteArray::fromHex("fffe 3100 2c00 5f"), "", false, "okunamadı");
        add("half a wide letter", QByteArray::fromHex("fffe 3100 2c00 22d8 6100"), "", false,
            "okunamadı");
        add("cut letter", "1,a\xc5\n2,b\n", "b", true, "1. satır: UTF-8 olmayan");
        add("rubbish", QByteArray("\x7f\0\"\x80,\xff\0\n\"\n,,\"\0", 14), "", true, "1. satır");
    }
    void files() {
        QFETCH(QByteArray, text);
        QFETCH(QString, error);
        const WorkingFolder folder;
        folder.write("sureler.csv", text);
        Table table(columns);
        const ImportResult result = table.importFile(folder.path("sureler.csv"), 1);
        QTEST(shown(table, "ad"), "names");
        QTEST(result.read, "read");
        // The number of rows reported has to agree with the table even where lines were left out.
        QCOMPARE(result.rows, table.rowCount());
        // Takes off the name of the file and all commas, so that the expected texts can begin with
        // the line number.
        const QString said = result.error.section("sureler.csv\"", 1).remove(',').trimmed();
        QVERIFY2(error.isEmpty() ? result.error.isEmpty() : said.startsWith(error),
                 qPrintable(result.error));
        // The files have no field for "acik", so its initial value has to be there.
        if (table.rowCount() > 0) QCOMPARE(table.value(1, "acik"), Value(0));
    }
    void damagedText() {
        const QByteArray sound = "1,\"a \"\"b\"\"\",|1,5,0\r\n2,\"c,\nd\",,,\r\n";
        for (int i = 0; i < 5000; ++i) {
            QByteArray text = sound;
            // Overwrites three bytes, at distances 0, 5 and 20 from a place that moves on by 7
            // each round. For i = 0, byte 0 becomes a quote, byte 5 a comma and byte 20 a line
            // break. Nothing is random, so a failure can be repeated.
            for (int k = 0; k < 3; ++k)
                text[(i * 7 + k * k * 5) % text.size()] = "\",\n\r\0a"[(i + k) % 6];
            Table table(columns);
            const ImportResult result = table.importText(text, 1);
            // Whatever the damage, a text that was not read must come with an error.
            QVERIFY(result.read || !result.error.isEmpty());
            QCOMPARE(table.rowCount(), result.rows);
        }
    }
    void namesOfFiles() {
        const QTemporaryDir folder;
        // The "%1" must survive when the name is put into the message and not be replaced by the
        // next argument.
        QFile file(folder.filePath("%1 meal.csv"));
        QVERIFY(file.open(QIODevice::WriteOnly) && file.write("1,a\nx,b\n") > 0);
        file.close();
        // The backslash has to work as a separator and come back unchanged in the message.
        const QString path = folder.path() + "\\%1 meal.csv";
        const ImportResult result = Table(columns).importFile(path, 1);
        QCOMPARE(result.rows, 2);
        QVERIFY2(result.error.startsWith('"' + path + "\", 2. satır"), qPrintable(result.error));
    }
    void missingFile() {
        const ImportResult result = Table(columns).importFile("yok.csv", 1);
        QVERIFY(!result.read);
        QCOMPARE(result.error, "\"yok.csv\" bulunamadı.");
    }

    void letters() {
        const QString text = "IİıiŞşÂ";
        QCOMPARE(lowerText(text), "iiıişşâ");
        QCOMPARE(upperText(text), "IİIIŞŞÂ");
        QCOMPARE(lowerTurkish(text), "ıiıişşâ");
        QCOMPARE(upperTurkish(text), "IİIİŞŞÂ");
    }

    void numbers_data() {
        QTest::addColumn<QString>("text");
        QTest::addColumn<bool>("isNumber");
        QTest::addColumn<int>("whole");
        QTest::newRow("digits") << "007" << true << 7;
        QTest::newRow("blanks") << " -12 " << true << -12;
        QTest::newRow("fraction") << "+2.75" << true << 2;
        // wholeNumber() takes the digits at the start and ignores the rest, so it can give 2 for a
        // text that isNumberText() refuses.
        QTest::newRow("inner blank") << "2 255" << false << 2;
        QTest::newRow("letters") << "12a" << false << 12;
        QTest::newRow("exponent") << "1e5" << false << 1;
        QTest::newRow("word") << "nan" << false << 0;
        QTest::newRow("empty") << "" << false << 0;
        // It is a number, but does not fit into an int, and then the result is 0 and not a cut
        // value.
        QTest::newRow("too large") << "99999999999" << true << 0;
    }
    void numbers() {
        QFETCH(QString, text);
        QTEST(isNumberText(text), "isNumber");
        QTEST(wholeNumber(text), "whole");
    }
};

// Runs without a graphical application, so nothing tested here may need a window.
QTEST_GUILESS_MAIN(tst_rows)
#include "tst_rows.moc"
