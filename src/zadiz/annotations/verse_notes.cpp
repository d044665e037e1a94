#include "zadiz/annotations/verse_notes.h"

#include "runtime/rows/table.h"
#include "zadiz/content/verse_records.h"

/// A list of entries and the picture beside it.
struct VerseNotes::List {
    const char *column, *pictureColumn, *emptyPicture, *filledPicture;
};
const VerseNotes::List VerseNotes::kTags{"etiket", "etiket_resim", "kllckety.png", "kllckety2.png"};
const VerseNotes::List VerseNotes::kRelated{"ilgi", "ilgi_resim", "run2.png", "run.png"};

namespace {
VerseNumber verseIn(const Table& verses, int row) {
    return {verses.value(row, "sure_no").integer(), verses.value(row, "ayet_no").integer()};
}

/// What stands in front of the first "|" is no entry.
QStringList entries(const QString& list) { return list.trimmed().split(u'|').mid(1); }

QString entry(VerseNumber verse) { return QStringLiteral("%1,%2").arg(verse.sure).arg(verse.ayet); }
}  // namespace

VerseNotes::VerseNotes(Table& verses, VerseNumber verse) : verses_(verses), verse_(verse) {
    const int dataSet = verses.column("db_id"), sure = verses.column("sure_no"),
              ayet = verses.column("ayet_no");
    for (int i = 0; i < verses.recordCount(); ++i) {
        Record& record = verses.recordAt(i);
        if (record[ayet].integer() == verse.ayet && record[sure].integer() == verse.sure &&
            record[dataSet].integer() == kMainDataSet)
            records_.push_back(&record);
    }
}

VerseNotes::VerseNotes(Table& verses, int row) : VerseNotes(verses, verseIn(verses, row)) {}

// ---- Favourite ----

void VerseNotes::toggleFavourite() {
    const bool becomes = text("yildiz_secim") != "1";
    write("yildiz_secim", becomes ? 1 : 0);
    write("yildiz", becomes ? "bookmark2.png" : "bookmark.png");
}

// ---- Tags ----

QList<int> VerseNotes::tagsIn(const QString& list) {
    QList<int> colours;
    for (const QString& entry : entries(list)) {
        const int colour = entry.toInt();
        if (entry == QString::number(colour)) colours << colour;
    }
    return colours;
}

bool VerseNotes::addTag(int colour) {
    const QString entry = QString::number(colour);
    if (!hasRoomFor(kTags, entry)) return false;
    add(kTags, entry);
    return true;
}

void VerseNotes::removeTag(int colour) { remove(kTags, QString::number(colour)); }

void VerseNotes::removeAllTags() {
    write(kTags.column, Value());
    write(kTags.pictureColumn, kTags.emptyPicture);
}

QString VerseNotes::hasTag(int colour) {
    return QStringLiteral("(etiket + '|') like '%|%1|%'").arg(colour);
}

bool VerseNotes::isAnyTagged(const Table& verses, int colour) {
    const int tags = verses.column(kTags.column);
    for (int i = 0; i < verses.recordCount(); ++i)
        if (tagsIn(verses.recordAt(i)[tags].text()).contains(colour)) return true;
    return false;
}

// ---- Related verses ----

QList<VerseNumber> VerseNotes::relatedVerses() const {
    QList<VerseNumber> verses;
    for (const QString& written : entries(text(kRelated.column))) {
        const QStringList numbers = written.split(u',');
        const VerseNumber verse{numbers.value(0).toInt(), numbers.value(1).toInt()};
        if (written == entry(verse) && verse.sure > 0 && verse.ayet > 0) verses << verse;
    }
    return verses;
}

void VerseNotes::markRelated() { write(kRelated.pictureColumn, kRelated.filledPicture); }

void VerseNotes::dimUnlinked(Table& verses) {
    const int links = verses.column(kRelated.column),
              picture = verses.column(kRelated.pictureColumn);
    const Value empty(kRelated.emptyPicture);
    for (int i = 0; i < verses.recordCount(); ++i) {
        Record& verse = verses.recordAt(i);
        if (verse[links].text().isEmpty()) verses.write(verse, picture, empty);
    }
}

bool VerseNotes::link(Table& verses, VerseNumber a, VerseNumber b) {
    VerseNotes first(verses, a), second(verses, b);
    if (!first.hasRoomFor(kRelated, entry(b)) || !second.hasRoomFor(kRelated, entry(a)))
        return false;
    first.add(kRelated, entry(b));
    second.add(kRelated, entry(a));
    return true;
}

void VerseNotes::unlink(Table& verses, VerseNumber a, VerseNumber b) {
    VerseNotes(verses, a).remove(kRelated, entry(b));
    VerseNotes(verses, b).remove(kRelated, entry(a));
}

// ---- The records ----

QString VerseNotes::text(const char* column) const {
    if (records_.empty()) return {};
    return (*records_.front())[verses_.column(column)].text().trimmed();
}

void VerseNotes::write(const char* column, const Value& value) {
    const int index = verses_.column(column);
    for (Record* record : records_)
        verses_.write(*record, index, value);
}

bool VerseNotes::hasRoomFor(const List& list, const QString& entry) const {
    const QString entriesNow = text(list.column);
    const int most = verses_.columns()[verses_.column(list.column)].length;
    return entries(entriesNow).contains(entry) || entriesNow.size() + 1 + entry.size() <= most;
}

void VerseNotes::add(const List& list, const QString& entry) {
    const QString before = text(list.column);
    if (!entries(before).contains(entry)) write(list.column, before + u'|' + entry);
    write(list.pictureColumn, list.filledPicture);
}

void VerseNotes::remove(const List& list, const QString& entry) {
    QStringList parts = text(list.column).split(u'|');
    parts.erase(std::remove(parts.begin() + 1, parts.end(), entry), parts.end());
    const QString left = parts.join(u'|');
    if (!left.isEmpty()) return write(list.column, left);
    write(list.column, Value());
    write(list.pictureColumn, list.emptyPicture);
}
