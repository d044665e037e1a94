/*
 * Reads whole files and replaces them through a QSaveFile, with a Turkish reason for the user when
 * that fails.
 */
#include "runtime/files/safe_file.h"

#include <QFile>
#include <QFileInfo>
#include <QSaveFile>

#include "runtime/files/paths.h"

namespace {
// Looks at the folder and the old file only after the failure; what neither explains is put down
// to a full disk.
QString reason(const QSaveFile& file) {
    const QFileInfo old(file.fileName()), folder(old.absolutePath());
    if (!folder.isDir()) return "klasörü yok";
    if (!folder.isWritable() || (old.exists() && !old.isWritable())) return "yazma izni yok";
    return "disk dolu olabilir";
}
}  // namespace

std::optional<QByteArray> readFile(const QString& path) {
    QFile file(paths::native(path));
    if (!file.open(QIODevice::ReadOnly)) return {};
    QByteArray content = file.readAll();
    // readAll() also returns what it got before an error, so only the error state tells that the
    // content is cut short.
    if (file.error() != QFile::NoError) return {};
    return content;
}

QString saveFile(const QString& path, const QByteArray& content) {
    // Without a commit() the destructor drops the new content and the old file stays.
    QSaveFile file(paths::native(path));
    // commit() alone does not notice when a small write, still in the buffer, fails.
    if (file.open(QIODevice::WriteOnly) && file.write(content) == content.size() && file.flush() &&
        file.commit())
        return {};
    return QString("\"%1\" dosyası kaydedilemedi: %2.").arg(path, reason(file));
}
