#pragma once
#include <QList>
#include <QString>
#include <vector>

class Record;
class Table;
class Value;

struct VerseNumber {
    int sure = 0, ayet = 0;
    bool operator==(const VerseNumber&) const = default;
};

/// What the user has noted on one verse: the favourite mark, tags and related verses. A note
/// belongs to the verse, not to the row on which the user made it: it is read from and written to
/// the verse's records of the main data set, hidden ones and those of the tag-group view too. No
/// list's filter, order or current row changes.
///
/// The table keeps tags as "|255|65280" (colour numbers) and related verses as "|2,255|3,18", the
/// newest last, each list with a picture beside it. Entries are compared whole, so that tag 255
/// is not found in 1255; what is written in another way ("0255") is kept, but is no entry.
///
/// Make one where it is used: it does not outlast the deletion of rows.
class VerseNotes {
  public:
    VerseNotes(Table& verses, VerseNumber verse);
    /// Of the verse that a row of the table shows; the row must exist.
    VerseNotes(Table& verses, int row);

    VerseNumber verse() const { return verse_; }
    bool exists() const { return !records_.empty(); }

    void toggleFavourite();

    QList<int> tags() const { return tagsIn(text("etiket")); }
    /// False when the verse has no room for another one. A tag is never there twice.
    bool addTag(int colour);
    void removeTag(int colour);
    void removeAllTags();

    QList<VerseNumber> relatedVerses() const;
    /// Lights the picture of a verse that has been chosen for a link.
    void markRelated();
    /// Puts out the pictures of verses that have been chosen for a link and got none.
    static void dimUnlinked(Table& verses);
    /// Links two verses both ways. False, and nothing is written, when one of them has no room.
    static bool link(Table& verses, VerseNumber a, VerseNumber b);
    static void unlink(Table& verses, VerseNumber a, VerseNumber b);

    /// The colour numbers in a list as the table keeps it.
    static QList<int> tagsIn(const QString& list);
    /// The condition that holds for the verses with a tag.
    static QString hasTag(int colour);
    /// Whether any verse has a tag, shown or not.
    static bool isAnyTagged(const Table& verses, int colour);

  private:
    struct List;
    static const List kTags, kRelated;

    QString text(const char* column) const;
    void write(const char* column, const Value& value);
    bool hasRoomFor(const List& list, const QString& entry) const;
    void add(const List& list, const QString& entry);
    void remove(const List& list, const QString& entry);

    Table& verses_;
    VerseNumber verse_;
    std::vector<Record*> records_;
};
