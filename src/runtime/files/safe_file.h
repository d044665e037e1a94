#pragma once
#include <QByteArray>
#include <QString>
#include <optional>

/// The whole content; nothing when the file is missing or could not be read to its end.
std::optional<QByteArray> readFile(const QString& path);

/// Replaces a file only once the new one is complete: a program killed at any moment leaves the
/// old file or the new one. Gives an empty text, or why it could not be written.
QString saveFile(const QString& path, const QByteArray& content);
