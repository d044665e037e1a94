#pragma once
#include <QString>

class Table;

/// The views of the verse table that tags give.

/// Lists the verses with a tag.
void showTaggedVerses(int colour, const QString& title);

/// Lists the verses with any of the tags that a tag list shows.
void showTaggedVerses(const Table& tags, const QString& title);

/// Lists the verses tag by tag, in the order of the tags' numbers, so that a verse stands under
/// each of its tags. For this it adds labelled copies of verses to the table, behind the verses
/// themselves; every other view takes them out again. The table must hold no such rows yet, as
/// in the normal view.
void showTagGroup(const Table& tags, const QString& title);
