/*
 * Resolves the escapes once into two strings of equal length, the characters and their kinds, so
 * that matching needs no backslash rule. The matching walks both from the left and goes back only
 * to the last %.
 */
#include "runtime/rows/like_pattern.h"

namespace {
bool isSpecial(QChar character) {
    return character == u'%' || character == u'_' || character == u'\\';
}
}  // namespace

LikePattern::LikePattern(const QString& pattern) {
    for (qsizetype i = 0; i < pattern.size(); ++i) {
        const bool escapes =
            pattern[i] == u'\\' && i + 1 < pattern.size() && isSpecial(pattern[i + 1]);
        if (escapes) ++i;
        const bool ordinary = escapes || pattern[i] == u'\\' || !isSpecial(pattern[i]);
        characters_ += pattern[i];
        kinds_ += ordinary ? QChar(u' ') : pattern[i];
    }
    // '%ab%' gives length 2 and the word "ab"; a lone '%' gives -1, which must not reach the
    // QString below.
    const qsizetype length = kinds_.size() - 2;
    if (length >= 0 && kinds_ == u'%' + QString(length, u' ') + u'%')
        word_ = characters_.sliced(1, length);
}

bool LikePattern::matches(QStringView text) const {
    if (!word_.isNull()) return text.contains(word_);
    qsizetype at = 0, place = 0;          // in the pattern and in the text
    qsizetype afterRun = -1, runEnd = 0;  // the last % lets its run grow when the rest fails
    while (place < text.size()) {
        const QChar kind = at < kinds_.size() ? kinds_[at] : QChar();
        if (kind == u'%') {
            afterRun = ++at;
            runEnd = place;
        } else if (kind == u'_' || (kind == u' ' && characters_[at] == text[place])) {
            ++at;
            ++place;
        } else if (afterRun >= 0) {
            // '%ab' on "aab": b fails at place 1, so the run takes in the first a and "ab" is
            // tried again from there. Earlier runs need not grow, as the last one can take in
            // whatever they would.
            at = afterRun;
            place = ++runEnd;
        } else {
            return false;
        }
    }
    while (at < kinds_.size() && kinds_[at] == u'%')
        ++at;
    return at == kinds_.size();
}

QString LikePattern::escaped(const QString& text) {
    QString result;
    for (const QChar character : text) {
        if (isSpecial(character)) result += u'\\';
        result += character;
    }
    return result;
}
