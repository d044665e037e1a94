#pragma once
#include <QString>

/// Searching for what the user types. Beside their texts the verses have a search form
/// (content/texts.mjs makes it): small letters without circumflexes and apostrophes, and one blank
/// for all that stands between words. What is typed is brought into the same form.

/// The condition for the verses whose translation or transliteration holds the typed text. In
/// quotes it must be whole words. With Turkish letters it finds just those ("ışık"), without them
/// both kinds ("isik"); a capital I is ı or i.
QString wordFilter(const QString& typed);

/// Without the "(124-135) " that stands in front of a translation which several verses share.
QString withoutVerseRange(const QString& typed);

/// Equal for all the ways to write a sura's name: "Âl-i İmrân" and "ali imran".
QString suraNameKey(const QString& name);
