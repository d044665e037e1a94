#pragma once
#include <QString>

/// What is typed, brought into the search form that the verses have beside their texts
/// (content/texts.mjs makes it): small letters without circumflexes and apostrophes, and one blank
/// for all that stands between words.

/// The condition for the verses whose translation or transliteration holds the typed text. In
/// quotes it must be whole words. With Turkish letters it finds just those ("ışık"), without them
/// both kinds ("isik"); a capital I is ı or i.
QString wordFilter(const QString& typed);

/// Without the "(124-135) " that stands in front of a translation which several verses share.
QString withoutVerseRange(const QString& typed);

/// Equal for all the ways to write a sura's name: "Âl-i İmrân" and "ali imran".
QString suraNameKey(const QString& name);
