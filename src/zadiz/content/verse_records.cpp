/*
 * Picks out the records of the main data set to check, copy, write or list them. Key makes one
 * number of sura and verse, and versesInOrder() sorts by it, so saving, copying and the notes text
 * do not depend on how the table is sorted or which rows a view has added. Writing goes through
 * saveVersesLater(), which first counts the verses.
 */
#include "zadiz/content/verse_records.h"

#include <algorithm>
#include <map>

#include "runtime/files/safe_file.h"
#include "runtime/rows/table.h"

namespace {
/// The columns that say which verse a record is.
struct Key {
    static constexpr int kLimit = 1000;  ///< above the number of every sura and verse

    explicit Key(const Table& table)
        : dataSet(table.column("db_id")),
          sure(table.column("sure_no")),
          ayet(table.column("ayet_no")) {}

    bool isMain(const Record& record) const { return record[dataSet].integer() == kMainDataSet; }
    // Sura 2, verse 255 gives 2 * 1000 + 255 = 2255. Without the clamp a verse number of 1255
    // would give 3255, which is sura 3, verse 255; with it the result is 2999. Results stay within
    // 0 to 999999, and removeAddedRows() relies on that for its index.
    int verse(const Record& record) const {
        // Whatever a damaged file holds must not come out as the number of another verse.
        const auto number = [&](int column) {
            return std::clamp(record[column].integer(), 0, kLimit - 1);
        };
        return number(sure) * kLimit + number(ayet);
    }

    int dataSet, sure, ayet;
};

// The pointers lead into the table, so the map must not outlive its records.
std::map<int, const Record*> versesInOrder(const Table& verses) {
    const Key key(verses);
    std::map<int, const Record*> inOrder;
    for (int i = 0; i < verses.recordCount(); ++i) {
        const Record& record = verses.recordAt(i);
        // emplace() leaves an existing entry alone, so of two records for one verse the first
        // counts.
        if (key.isMain(record)) inOrder.emplace(key.verse(record), &record);
    }
    return inOrder;
}

QString countFault(size_t verses) {
    if (verses == kVerseCount) return {};
    return QStringLiteral("%1 ayet yerine %2 ayet var.").arg(kVerseCount).arg(verses);
}
}  // namespace

void removeAddedRows(Table& verses) {
    const Key key(verses);
    // One flag for each number that verse() can give.
    std::vector<bool> seen(Key::kLimit * Key::kLimit);
    verses.removeIf([&](const Record& record) {
        if (!key.isMain(record) || seen[size_t(key.verse(record))]) return true;
        seen[size_t(key.verse(record))] = true;
        return false;
    });
}

QString checkVerses(const Table& verses) {
    const Key key(verses);
    int rows = 0;
    for (int i = 0; i < verses.recordCount(); ++i)
        rows += key.isMain(verses.recordAt(i));
    // Without surplus rows the distinct verses are counted: 6236 rows with one verse twice give
    // 6235, which is a fault. With more rows the number of rows is reported instead.
    if (rows <= kVerseCount) return countFault(versesInOrder(verses).size());
    return QStringLiteral("%1 ayet yerine %2 satır var.").arg(kVerseCount).arg(rows);
}

void copyTranslations(const Table& from, Table& to) {
    const auto sources = versesInOrder(from);
    const Key key(to);
    const int translation = to.column("ayet_text");
    for (int i = 0; i < to.recordCount(); ++i) {
        Record& verse = to.recordAt(i);
        // A verse that the source lacks keeps the translation it has.
        if (const auto source = sources.find(key.verse(verse)); source != sources.end())
            to.write(verse, translation, (*source->second)[translation]);
    }
}

QString saveVerses(const Table& verses, const QString& path) {
    return saveVersesLater(verses, path)();
}

std::function<QString()> saveVersesLater(const Table& verses, const QString& path) {
    // The copies share their texts with the table.
    std::vector<Record> copies;
    for (const auto& [verse, record] : versesInOrder(verses))
        copies.push_back(*record);
    // Made from the columns alone, to turn the copies into CSV after the caller's table has
    // changed or gone.
    const auto form = std::make_shared<const Table>(verses.sharedColumns());

    return [form, path, copies = std::move(copies)]() -> QString {
        // The count is checked before saveFile(), so with 6235 verses the file on disk is not
        // touched.
        if (const QString fault = countFault(copies.size()); !fault.isEmpty())
            return path + " kaydedilmedi: " + fault;
        std::vector<const Record*> records;
        for (const Record& record : copies)
            records.push_back(&record);
        return saveFile(path, form->toCsv(true, records));
    };
}

QString notesText(const Table& verses) {
    const int favourite = verses.column("yildiz_secim"), tags = verses.column("etiket"),
              links = verses.column("ilgi");
    QString text;
    for (const auto& [verse, record] : versesInOrder(verses)) {
        text += (*record)[favourite].isTrue() ? u'*' : u' ';
        text.append((*record)[tags].rawText()).append(u';').append((*record)[links].rawText());
    }
    return text;
}
