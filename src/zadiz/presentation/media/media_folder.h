#pragma once
#include <QStringList>

/// A folder as the media list shows it. An entry's label is a file's name, or a folder's in
/// brackets after a blank, which sorts it first: " [..]", " [Hac]".
namespace media_folder {
inline const QString kParent = " [..]";

struct Listing {
    QString folder;  ///< in full, without ".." and without a separator at its end
    /// Its parent, its folders, and its files of any kind but for hidden and read-only ones.
    QStringList labels;
};
/// Can be read. One on a stick comes and goes.
bool isThere(const QString& folder);
/// A folder that is not there gives the program folder and no labels.
Listing list(const QString& folder);

/// The folder that a label stands for; empty for a file's label.
QString folderNamedBy(const QString& label);
QString pathIn(const QString& folder, const QString& name);
/// A relative folder is put under the program folder; the text is otherwise left as it is.
QString absolute(const QString& folder);

/// Never replaces or moves a file, nor leaves it its ending alone, which would hide it. Gives an
/// empty text, or why the old name stays.
QString rename(const QString& folder, const QString& name, const QString& newName);
/// A name too long for a file loses its beginning, for which a hash then stands.
QString shortEnough(const QString& name);
}  // namespace media_folder
