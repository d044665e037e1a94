/*
 * Collects other translations and sets them beside a verse. importTranslation() appends one file
 * after another to a common table, and addTranslations() picks from that table the rows for a
 * single verse. Column numbers found in one table are used on records of the other, so both must
 * have the same columns.
 */
#include "zadiz/content/translations.h"

#include <QFileInfo>

#include "runtime/rows/table.h"
#include "zadiz/content/verse_records.h"

QString importTranslation(const QString& file, Table& translations) {
    const int dataSet = translations.column("db_id"), label = translations.column("aciklama");
    // Records from this index on come from this file; those of files read before keep their
    // labels.
    const int first = translations.recordCount();
    const ImportResult result = translations.importFile(file, 1);
    const QString name = QFileInfo(file).completeBaseName();
    for (int i = first; i < translations.recordCount(); ++i) {
        Record& record = translations.recordAt(i);
        translations.write(record, label, name);
        // It must not pass for a verse of the reader's own table.
        if (record[dataSet].integer() == kMainDataSet) translations.write(record, dataSet, 0);
    }
    return result.error;
}

void addTranslations(Table& verses, const Table& translations) {
    constexpr char kOwnTranslation[] = "Türkçe - Diyanet İşleri";
    const int sure = verses.column("sure_no"), ayet = verses.column("ayet_no");
    // Row 1 says which verse is wanted, so the table must already hold the reader's own row.
    const int ownSure = verses.value(1, sure).integer(), ownAyet = verses.value(1, ayet).integer();
    for (int i = 0; i < translations.recordCount(); ++i) {
        const Record& other = translations.recordAt(i);
        if (other[sure].integer() == ownSure && other[ayet].integer() == ownAyet)
            verses.appendCopy(other);
    }

    verses.setValue(1, "aciklama", kOwnTranslation);
    const Value transliteration = verses.value(1, "ayet_text2");
    for (int row = 1; row <= verses.rowCount(); ++row) {
        verses.setValue(row, "grup_sira", row);
        verses.setValue(row, "ayet_text2", transliteration);
    }
}
