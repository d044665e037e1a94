/*
 * Replaces, splits and folds texts for the rest of the program; both searches go from left to
 * right and resume behind the last match.
 */
#include "zadiz/app/text_functions.h"

#include "runtime/text.h"

QString f_replace_text(const QString& as_source, const QString& as_old, const QString& as_new,
                       bool ab_ignorecase) {
    if (as_source.isNull() || as_old.isNull() || as_new.isNull()) return {};
    // An empty search text would match without moving on, and the loop below would not end.
    if (as_old.isEmpty()) return as_source;

    // Lower-casing keeps every place, so what is found in the copy stands there in the source too.
    const QString searched = ab_ignorecase ? lowerText(as_source) : as_source;
    const QString old = ab_ignorecase ? lowerText(as_old) : as_old;
    // Starts empty rather than null, because null is the answer for a null argument.
    QString result("");
    qsizetype from = 0;
    for (qsizetype at; (at = searched.indexOf(old, from)) >= 0; from = at + old.size())
        result.append(QStringView(as_source).mid(from, at - from)).append(as_new);
    return result += QStringView(as_source).mid(from);
}

int f_explode(const QString& as_text, const QString& as_seperator, QStringList& as_return) {
    if (as_seperator.isEmpty()) return 0;
    QStringList pieces;
    qsizetype from = 0, last = -1;
    for (qsizetype at; (at = as_text.indexOf(as_seperator, from)) >= 0;) {
        pieces << as_text.mid(from, at - from);
        last = at;
        from = at + as_seperator.size();
    }
    if (last < 0) return 0;
    // For "a||b" split at "||", last is 1, so the pieces are "a" and "|b".
    pieces << as_text.mid(last + 1);

    // Two pieces written over an array of four replace the first two elements and keep the other
    // two.
    as_return = pieces + as_return.mid(pieces.size());
    return int(pieces.size());
}

QString f_turkish_char_replace(const QString& as_text) {
    if (as_text.isNull()) return {};
    // The two texts run in parallel: a letter's place in the first is the place of its substitute
    // in the second, so extend both together.
    static const QString turkish = QStringLiteral("şğçıöüİ"), latin = QStringLiteral("sgcioui");
    QString folded = lowerText(as_text);
    for (QChar& letter : folded)
        if (const qsizetype at = turkish.indexOf(letter); at >= 0) letter = latin[at];
    return folded;
}
