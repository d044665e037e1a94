/*
 * Brings paths written with either separator into the form of this system and resolves them
 * against the working directory.
 */
#include "runtime/files/paths.h"

#include <QDir>
#include <algorithm>

#include "runtime/text.h"

namespace {
QString withSlashes(QString path) { return path.replace('\\', '/'); }
}  // namespace

namespace paths {
QString native(const QString& path) { return QDir::toNativeSeparators(withSlashes(path)); }

QString inProgramFolder(const QString& relative) {
    return native(QDir::cleanPath(QDir::current().absoluteFilePath(withSlashes(relative))));
}

bool isInProgramFolder(const QString& path) {
    // Cleaning first folds the steps up, so that a climb out shows in the first part:
    // "ses/../../a.png" becomes "../a.png".
    QString way = QDir::cleanPath(withSlashes(path));
    // A path on another Windows drive stays a full one here, so the next line turns it down.
    if (!QDir::isRelativePath(way)) way = QDir::current().relativeFilePath(way);
    return QDir::isRelativePath(way) && way.section('/', 0, 0) != "..";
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
