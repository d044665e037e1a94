#include "runtime/text.h"

#include <algorithm>
#include <array>
#include <charconv>
#include <cmath>

namespace {
/// What each character becomes. The Latin ones stand in a table, as whole files go through here.
class LetterMap {
  public:
    using Change = char16_t (*)(char16_t letter);
    explicit LetterMap(Change change) : change_(change) {
        for (char16_t letter = 0; letter < latin_.size(); ++letter)
            latin_[letter] = change(letter);
    }
    char16_t operator[](QChar letter) const {
        const char16_t code = letter.unicode();
        return code < latin_.size() ? latin_[code] : change_(code);
    }
    QString apply(const QString& text) const {
        if (text.isNull()) return text;
        QString result(text.size(), Qt::Uninitialized);
        std::transform(text.begin(), text.end(), result.begin(),
                       [this](QChar letter) { return QChar((*this)[letter]); });
        return result;
    }

  private:
    Change change_;
    std::array<char16_t, 0x250> latin_;
};

/// Leaves a letter alone that is not the capital of its small form, like the sign for Kelvin.
/// WordFinder counts on every small letter having one capital, and "i" two.
char16_t lower(char16_t letter) {
    if (letter == u'İ') return u'i';
    const QChar small = QChar(letter).toLower();
    return small.toUpper() == QChar(letter) ? small.unicode() : letter;
}
char16_t upper(char16_t letter) { return QChar(letter).toUpper().unicode(); }
char16_t lowerInTurkish(char16_t letter) { return letter == u'I' ? u'ı' : lower(letter); }
char16_t upperInTurkish(char16_t letter) { return letter == u'i' ? u'İ' : upper(letter); }

/// Place of a character in the order of texts: signs and digits, the alphabet, everything else.
/// A letter with a sign that the alphabet does not know, as in "â", stands with the plain one.
char16_t place(char16_t character) {
    static const QString alphabet = QStringLiteral("abcçdefgğhıijklmnoöpqrsştuüvwxyz");
    constexpr char16_t kFirstLetter = 0x80;
    const QChar letter = lowerInTurkish(character);
    if (letter.unicode() < kFirstLetter && !letter.isLetter()) return letter.unicode();
    qsizetype index = alphabet.indexOf(letter);
    if (index < 0 && letter.decompositionTag() == QChar::Canonical)
        index = alphabet.indexOf(letter.decomposition().front());
    if (index >= 0) return char16_t(kFirstLetter + index);
    return char16_t(std::min(0xffff, letter.unicode() + 0x100));
}

const LetterMap& lowerLetters() {
    static const LetterMap map(lower);
    return map;
}
}  // namespace

char16_t lowerLetter(char16_t letter) { return lowerLetters()[letter]; }

QString lowerText(const QString& text) { return lowerLetters().apply(text); }

QString upperText(const QString& text) {
    static const LetterMap map(upper);
    return map.apply(text);
}

QString lowerTurkish(const QString& text) {
    static const LetterMap map(lowerInTurkish);
    return map.apply(text);
}

QString upperTurkish(const QString& text) {
    static const LetterMap map(upperInTurkish);
    return map.apply(text);
}

int compareTurkish(const QString& a, const QString& b) {
    static const LetterMap places(place);
    const qsizetype common = std::min(a.size(), b.size());
    for (qsizetype i = 0; i < common; ++i) {
        const int difference = places[a[i]] - places[b[i]];
        if (difference != 0) return difference;
    }
    // "adem" and "Âdem" differ in the end, so that equal means the same text
    return a.size() != b.size() ? (a.size() < b.size() ? -1 : 1) : a.compare(b);
}

bool isReadFromRight(const QString& text) {
    const auto isStrong = [](QChar letter) {
        const QChar::Direction direction = letter.direction();
        return direction == QChar::DirL || direction == QChar::DirR || direction == QChar::DirAL;
    };
    const auto last = std::find_if(text.rbegin(), text.rend(), isStrong);
    return last != text.rend() && last->direction() != QChar::DirL && text.isRightToLeft();
}

std::optional<double> readNumber(QByteArrayView text) {
    text = text.trimmed();
    if (text.startsWith('+') && !text.startsWith("+-")) text = text.sliced(1);
    double number = 0;
    const auto [end, error] =
        std::from_chars(text.begin(), text.end(), number, std::chars_format::fixed);
    const bool isNumber = error == std::errc() && end == text.end() && std::isfinite(number);
    return isNumber ? std::optional(number) : std::nullopt;
}

QByteArray exactDigits(double number) {
    char digits[400];  // the smallest number has 324 places
    const auto end =
        std::to_chars(digits, std::end(digits), number == 0 ? 0 : number, std::chars_format::fixed)
            .ptr;
    return QByteArray(digits, end - digits);
}

bool isNumberText(const QString& text) { return readNumber(text.toUtf8()).has_value(); }

int wholeNumber(const QString& text) {
    const QByteArray digits = text.trimmed().toUtf8();
    const char* begin = digits.begin();
    if (digits.startsWith('+') && !digits.startsWith("+-")) ++begin;
    int number = 0;
    std::from_chars(begin, digits.end(), number);
    return number;
}
