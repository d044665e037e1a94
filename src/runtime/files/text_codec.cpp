/*
 * Converts between bytes and text through one table that holds the letter of each Windows-1254
 * byte at the index of that byte. Decoding looks up the index, encoding searches for the letter.
 * decode() falls back on this table only for unmarked bytes that are not valid UTF-8, and
 * isDamaged() checks marked ones by encoding the decoded text again.
 */
#include "runtime/files/text_codec.h"

#include <QStringDecoder>
#include <QStringEncoder>
#include <algorithm>
#include <array>

namespace {
/// Windows-1254 is Latin-1 but for the signs from 0x80 to 0x9F and six Turkish letters.
std::array<char16_t, 256> makeTable() {
    std::array<char16_t, 256> table;
    for (int i = 0; i < 256; ++i) {
        table[i] = char16_t(i);
    }
    // A full stop keeps the place of a byte that stands for nothing.
    const char16_t signs[] = u"€.‚ƒ„…†‡ˆ‰Š‹Œ....‘’“”•–—˜™š›œ..Ÿ";
    for (int i = 0; i < 32; ++i) {
        if (signs[i] != u'.') table[0x80 + i] = signs[i];
    }
    table[0xd0] = u'Ğ';
    table[0xdd] = u'İ';
    table[0xde] = u'Ş';
    table[0xf0] = u'ğ';
    table[0xfd] = u'ı';
    table[0xfe] = u'ş';
    return table;
}
const std::array<char16_t, 256> kLetters = makeTable();
}  // namespace

namespace textcodec {
QString fromTurkish(const QByteArray& bytes) {
    QString text(bytes.size(), Qt::Uninitialized);
    for (qsizetype i = 0; i < bytes.size(); ++i) {
        // A plain char may be signed, and bytes from 0x80 up would then give a negative index.
        text[i] = kLetters[uchar(bytes[i])];
    }
    return text;
}

QByteArray toTurkish(const QString& text) {
    QByteArray bytes;
    bytes.reserve(text.size());
    for (const QChar letter : text) {
        // A sign outside the 16-bit range is a pair of surrogates; its first half has already
        // become the one "?".
        if (letter.isLowSurrogate()) continue;
        const auto found = std::find(kLetters.begin(), kLetters.end(), letter.unicode());
        bytes += found == kLetters.end() ? '?' : char(found - kLetters.begin());
    }
    return bytes;
}

QString decode(const QByteArray& bytes) {
    const auto marked = QStringConverter::encodingForData(bytes);
    QStringDecoder decoder(marked.value_or(QStringConverter::Utf8),
                           QStringConverter::Flag::Stateless);
    const QString text = decoder(bytes);
    return !marked && decoder.hasError() ? fromTurkish(bytes) : text;
}

bool isDamaged(const QByteArray& bytes) {
    const auto marked = QStringConverter::encodingForData(bytes);
    // Unmarked bytes lose nothing: they are valid UTF-8, or each byte has a letter of its own in
    // the table.
    if (!marked) return false;
    // Qt's decoders for UTF-16 report no errors.
    const QString text = decode(bytes);
    // The mark is written too, as the bytes to compare with begin with it.
    QStringEncoder encoder(*marked, QStringConverter::Flag::WriteBom);
    return !text.isValidUtf16() || QByteArray(encoder(text)) != bytes;
}
}  // namespace textcodec
