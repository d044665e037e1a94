// What is typed meets the search forms that content/texts.mjs makes of the verses.
#include <QProcess>
#include <QtTest>

#include "runtime/list/list_layout.h"
#include "runtime/rows/table.h"
#include "zadiz/content/search_filter.h"

namespace {
/// Made up, with what the real ones have in them.
const QStringList kTexts = {
    "Hamd, Alemlerin Rabbi Allah'a mahsustur",
    "Işık veren Kuran'ı dinle: \"Bizi bağışla; öğüt al!\" dediler",
    "Allah'ın sözünde değişiklik olmaz, kâfirler (bunu) bilmez",
    "Meryem oğlu İsa'ya 'zekat ver' dedik... Mescid-i Haram'ın içinde şahitliğini yaptı",
    "Kafir için misal; %5_\\",
};

// Runs the form maker in node once for all texts and gives the forms in the order of kTexts. With
// -e, argv[1] is the first argument after the script, here the module's URL, so the texts start at
// argv[2]. If node cannot be started, the list is empty.
QStringList searchForms() {
    const QString script =
        "const { searchForm } = await import(process.argv[1]);"
        "console.log(process.argv.slice(2).map(searchForm).join('\\n'));";
    // import() needs a URL here, since it would take the drive letter of a Windows path for a
    // scheme.
    const QUrl maker = QUrl::fromLocalFile(QT_TESTCASE_SOURCEDIR "/../content/texts.mjs");
    QProcess node;
    node.start("node", QStringList{"--input-type=module", "-e", script, maker.toString()} + kTexts);
    node.waitForFinished(-1);
    // SkipEmptyParts drops what follows the last newline, but it would drop an empty form too, so
    // no text may have one.
    return QString::fromUtf8(node.readAllStandardOutput()).split('\n', Qt::SkipEmptyParts);
}
}  // namespace

class tst_search : public QObject {
    Q_OBJECT
    const std::shared_ptr<Table> verses_ = ListLayout::load("d_zadiz")->newTable();

    /// The numbers of the texts, as "13".
    QString found(const QString& typed) {
        // Whatever filter() returns becomes the start of the result and so reaches the comparison.
        // The rows left by the filter count from 1 again, which is why the number is read from
        // ayet_no.
        QString numbers = verses_->filter(wordFilter(withoutVerseRange(typed)));
        for (int row = 1; row <= verses_->rowCount(); ++row)
            numbers += verses_->value(row, "ayet_no").text();
        return numbers;
    }

  private slots:
    void initTestCase() {
        const QStringList forms = searchForms();
        // Ends the set-up when forms are lacking, before forms[i] can reach past the end.
        QCOMPARE(forms.size(), kTexts.size());
        for (int i = 0; i < kTexts.size(); ++i) {
            const int row = verses_->insertRow();
            verses_->setValue(row, "ayet_no", row);
            verses_->setValue(row, "ayet_text", kTexts[i]);
            verses_->setValue(row, "ayet_text_arama", forms[i]);
        }
    }

    void spellings() {
        // "isik" also finds "değişiklik" in text 3, "ışık" does not. "isa" finds "misal" in text 5
        // until quotes limit it to whole words. % and _ count as characters, for as wildcards they
        // would match all texts, and the last case must stay text and not become a condition.
        const std::pair<QString, QString> cases[] = {{"hamd alemlerin rabbi allaha", "1"},
                                                     {"HAMD, ÂLEMLERİN RABBİ ALLAH’A", "1"},
                                                     {"ışık", "2"},
                                                     {"Işık", "2"},
                                                     {"isik", "23"},
                                                     {"BAĞIŞLA", "2"},
                                                     {"ogut", "2"},
                                                     {"IÇINDE ŞAHITLIĞINI YAPTI", "4"},
                                                     {"IÇINDE ŞAHIT", "4"},
                                                     {"kâfir", "35"},
                                                     {"kafir", "35"},
                                                     {"zekât", "4"},
                                                     {"Kur'an", "2"},
                                                     {"Kur'an'ı", "2"},
                                                     {"Allah’ın", "3"},
                                                     {"allahın", "3"},
                                                     {"allah ın", "3"},
                                                     {"mescid-i haram", "4"},
                                                     {"isa", "45"},
                                                     {"\"isa\"", "4"},
                                                     {"'isa'", "4"},
                                                     {"“İSA”", "4"},
                                                     {"\"is\"", ""},
                                                     {"(124-135) hamd alemlerin", "1"},
                                                     {"35) Hamd", "1"},
                                                     {"%", "5"},
                                                     {"_", "5"},
                                                     {"\"", "2"},
                                                     {"') or (1=1", ""}};
        for (const auto& [typed, texts] : cases)
            QCOMPARE(typed + ": " + found(typed), typed + ": " + texts);
    }

    void everyStretchFindsItsVerse() {
        for (int i = 0; i < kTexts.size(); ++i) {
            for (qsizetype from = 0; from < kTexts[i].size(); ++from) {
                for (const int length : {1, 3, 8, 20, 100}) {
                    // Trimming can leave nothing, as with the space at position 5 of the first
                    // text; an empty search must still find the verse.
                    const QString stretch = kTexts[i].mid(from, length).trimmed();
                    // Short stretches occur in other texts too, hence contains(). It needs numbers
                    // of one digit: "10" would also pass for "1".
                    QVERIFY2(found(stretch).contains(QString::number(i + 1)), qPrintable(stretch));
                }
            }
        }
    }
};

QTEST_MAIN(tst_search)
#include "tst_search.moc"
