#pragma once
#include <QByteArray>
#include <QString>

/// Replaces a file only once the new one is complete: whoever is killed at any moment leaves the
/// old file or the new one. Gives an empty text, or why it could not be written.
QString saveFile(const QString& path, const QByteArray& content);
