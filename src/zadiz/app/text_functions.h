#pragma once
#include <QString>
#include <QStringList>

/// Every occurrence from left to right; what has been put in is not searched again. Null when any
/// text is null; an empty old text changes nothing.
QString f_replace_text(const QString& as_source, const QString& as_old, const QString& as_new,
                       bool ab_ignorecase);

/// Writes the pieces between separators into the first elements of the array and gives their
/// number; later elements stay. A text without the separator gives 0 and changes nothing. The last
/// piece begins after the separator's first character: of a longer separator it keeps the rest,
/// which the content update relies on.
int f_explode(const QString& as_text, const QString& as_seperator, QStringList& as_return);

/// Lower case, with plain Latin letters for the Turkish ones. Also known to list expressions.
QString f_turkish_char_replace(const QString& as_text);
