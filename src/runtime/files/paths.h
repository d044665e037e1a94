#pragma once
#include <QString>
#include <QStringList>

/// Files of the program folder, which is the working directory. Both "\" and "/" separate.
namespace paths {
/// A path as this system writes it.
QString native(const QString& path);
/// "ses\001001.mp3" under the program folder, in full.
QString inProgramFolder(const QString& relative);
/// False for "..\a.png" and for full paths to elsewhere.
bool isInProgramFolder(const QString& path);
bool fileExists(const QString& path);
/// Full paths of the files that match "*.csv" (in any letter case), in Turkish order of their
/// names.
QStringList list(const QString& folder, const QString& pattern);
}  // namespace paths
