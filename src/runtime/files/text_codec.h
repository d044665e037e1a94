#pragma once
#include <QByteArray>
#include <QString>

/// Text files that come from elsewhere.
namespace textcodec {
/// Windows-1254 (Turkish), both ways. A letter it does not have becomes "?".
QString fromTurkish(const QByteArray& bytes);
QByteArray toTurkish(const QString& text);
/// UTF-16 with a mark, UTF-8, or Windows-1254 when it is no valid UTF-8.
QString decode(const QByteArray& bytes);
}  // namespace textcodec
