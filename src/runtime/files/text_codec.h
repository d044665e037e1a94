#pragma once
#include <QByteArray>
#include <QString>

/// Text files that come from elsewhere.
namespace textcodec {
/// Windows-1254 (Turkish), both ways. A letter it does not have becomes "?".
QString fromTurkish(const QByteArray& bytes);
QByteArray toTurkish(const QString& text);
/// As its byte order mark says (UTF-8, UTF-16). Without one it is UTF-8 if it is valid as that,
/// else Windows-1254.
QString decode(const QByteArray& bytes);
/// The bytes are not what their mark says, so that decoding loses letters. Such a file must not be
/// saved over.
bool isDamaged(const QByteArray& bytes);
}  // namespace textcodec
