#pragma once
#include <QString>
#include <functional>

class Table;

/// The main data set in the verse table: one record for each verse, whatever the table shows.

inline constexpr int kMainDataSet = 150;  ///< its db_id
inline constexpr int kVerseCount = 6236;

/// Takes out the rows that a view has added: other translations, and copies of verses.
void removeAddedRows(Table& verses);

/// An empty text when a table just read holds every verse of the main data set once, or what is
/// wrong. Of a verse that is there twice, saving would keep only the first row and its notes.
QString checkVerses(const Table& verses);

/// Gives the verses of one table the translations that they have in another with the same columns.
void copyTranslations(const Table& from, Table& to);

/// Writes heading and main data set, in the order of the text, and leaves the table as it is. A
/// table that does not hold every verse is never written. Gives an empty text, or what is wrong.
QString saveVerses(const Table& verses, const QString& path);
/// The same for another thread: the function writes the verses as they are now, and needs the table
/// no longer.
std::function<QString()> saveVersesLater(const Table& verses, const QString& path);

/// The favourites, tags and links of the main data set; equal as long as no note changes.
QString notesText(const Table& verses);
