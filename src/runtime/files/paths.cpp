#include "runtime/files/paths.h"

#include <QDir>
#include <algorithm>

#include "runtime/rows/text.h"

namespace paths {
QString native(const QString& path) {
    return QDir::toNativeSeparators(QString(path).replace('\\', '/'));
}

QString inProgramFolder(const QString& relative) {
    return native(
        QDir::cleanPath(QDir::current().absoluteFilePath(QString(relative).replace('\\', '/'))));
}

bool isInProgramFolder(const QString& path) {
    const QString way = QDir::current().relativeFilePath(QString(path).replace('\\', '/'));
    return QDir::isRelativePath(way) && !way.startsWith("..");
}

bool fileExists(const QString& path) { return !path.isEmpty() && QFileInfo(native(path)).isFile(); }

QStringList list(const QString& folder, const QString& pattern) {
    QFileInfoList files = QDir(native(folder)).entryInfoList({pattern}, QDir::Files);
    std::sort(files.begin(), files.end(), [](const QFileInfo& a, const QFileInfo& b) {
        return compareTurkish(a.fileName(), b.fileName()) < 0;
    });
    QStringList result;
    for (const QFileInfo& file : files) {
        result += native(file.absoluteFilePath());
    }
    return result;
}
}  // namespace paths
