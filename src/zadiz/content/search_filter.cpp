#include "zadiz/content/search_filter.h"

#include <QRegularExpression>
#include <QStringList>

#include "runtime/rows/expression.h"
#include "runtime/text.h"
#include "zadiz/app/text_functions.h"

namespace {
constexpr QStringView kApostrophes = u"'’‘`´ʼ", kQuotes = u"\"“”„«»";

/// The search form, but for the capital I, which stays.
QString wordsOf(const QString& text) {
    constexpr QStringView circumflexed = u"âîû", plain = u"aiu";
    QString words;
    for (const QChar sign : text.normalized(QString::NormalizationForm_C)) {
        if (kApostrophes.contains(sign)) continue;
        const QChar small = sign == u'I' ? sign : QChar(lowerLetter(sign.unicode()));
        const qsizetype at = circumflexed.indexOf(small);
        words += at >= 0 ? plain[at] : small.isLetterOrNumber() ? small : QChar(u' ');
    }
    return words.simplified();
}

/// With a blank where a quotation mark asks for the beginning or end of a word.
QString withWordEnds(const QString& words, const QString& typed) {
    const QChar first = typed.front(), last = typed.back();
    const bool inApostrophes = kApostrophes.contains(first) && kApostrophes.contains(last);
    const auto edge = [&](QChar sign) {
        return inApostrophes || kQuotes.contains(sign) ? " " : "";
    };
    return edge(first) + words + edge(last);
}

/// With each I as ı and as i. A text with many of them tells enough in plain letters.
QStringList readings(const QString& words) {
    constexpr int kMostCapitals = 3;
    if (words.count(u'I') > kMostCapitals) return {f_turkish_char_replace(words)};
    const qsizetype at = words.indexOf(u'I');
    if (at < 0) return {words};
    return readings(QString(words).replace(at, 1, u'ı')) +
           readings(QString(words).replace(at, 1, u'i'));
}

QString holds(const QString& column, const QString& text) {
    return "(lower(" + column + ") like '%" + Expression::quotedPart(text) + "%')";
}
}  // namespace

QString wordFilter(const QString& typed) {
    QStringList conditions;
    if (const QString words = wordsOf(typed); !words.isEmpty()) {
        for (const QString& reading : readings(withWordEnds(words, typed)))
            conditions << holds("ayet_text_arama", reading) << holds("ayet_text2_arama", reading);
    }
    // The texts themselves too: one that has been corrected keeps its old search form.
    conditions << holds("ayet_text", lowerText(typed)) << holds("ayet_text2", lowerText(typed));
    return conditions.join(" or ");
}

QString withoutVerseRange(const QString& typed) {
    // Marking may have begun inside the range.
    static const QRegularExpression range(R"((\(\d+-\d+|^[\d-]+)\)\s+)");
    return QString(typed).remove(range);
}

QString suraNameKey(const QString& name) {
    // Between vowels a ğ is not heard, and some leave it out.
    static const QRegularExpression silent("(?<=[aeiou])g(?=[aeiou])");
    return f_turkish_char_replace(wordsOf(name)).remove(u' ').remove(silent);
}
