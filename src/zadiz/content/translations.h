#pragma once
#include <QString>

class Table;

/// The translations beside the reader's own: one file each in the folder "mealler", with the
/// columns of the verse table and without a heading.

/// Appends the rows of a file, labelled with its name. Gives an empty text, or what is wrong with
/// it.
QString importTranslation(const QString& file, Table& translations);

/// Appends a verse in every translation to a table that shows that verse alone, and gives each row
/// its place and the verse's transliteration. The verse's own row keeps its label and place
/// afterwards, also in the verse file; the views that show them write them anew.
void addTranslations(Table& verses, const Table& translations);
