/*
 * Lists folders, joins paths and renames files for the media browser, and keeps no state. list()
 * turns the entries of a folder into labels, folderNamedBy() tells a folder's label from a file's
 * and takes off its brackets, and pathIn() makes a path of the name again. Failures come back as
 * values: a listing without labels, or the reason that rename() gives.
 */
#include "zadiz/presentation/media/media_folder.h"

#include <QCryptographicHash>
#include <QDir>

#include "runtime/files/paths.h"
#include "zadiz/app/file_functions.h"

namespace media_folder {
bool isThere(const QString& folder) {
    const QDir place(paths::inProgramFolder(folder));
    return place.exists() && place.isReadable();
}

Listing list(const QString& folder) {
    if (!isThere(folder)) return {paths::inProgramFolder(""), {}};

    const QDir place(paths::inProgramFolder(folder));
    Listing listing{paths::native(place.path()), {}};
    if (!place.isRoot()) listing.labels << kParent;
    // One of the three write permissions is enough. A file with none of them is left out, while
    // folders are listed in any case.
    const auto writable = QFile::WriteOwner | QFile::WriteGroup | QFile::WriteOther;
    for (const QFileInfo& entry : place.entryInfoList(QDir::AllEntries | QDir::NoDotAndDotDot,
                                                      QDir::Name | QDir::IgnoreCase)) {
        if (entry.isDir())
            listing.labels << " [" + entry.fileName() + ']';
        else if (entry.permissions() & writable)
            listing.labels << entry.fileName();
    }
    return listing;
}

QString folderNamedBy(const QString& label) {
    // From " [Resim]", mid(2) leaves "Resim]" and chopped(1) "Resim".
    return label.startsWith(" [") && label.endsWith(']') ? label.mid(2).chopped(1) : QString();
}

QString pathIn(const QString& folder, const QString& name) {
    return folder + QDir::separator() + name;
}

QString absolute(const QString& folder) {
    const QString path = paths::native(folder);
    return QDir::isAbsolutePath(path) ? path : pathIn(paths::inProgramFolder(""), path);
}

QString rename(const QString& folder, const QString& name, const QString& newName) {
    const auto refusal = [&](const char* reason) {
        return QString("\"%1\" dosyasının adı değiştirilemedi: %2.").arg(name, reason);
    };
    const QString from = pathIn(folder, name), to = pathIn(folder, newName);
    // An ending alone is no name: ".jpg" has an empty base and is refused.
    if (QFileInfo(newName).completeBaseName().trimmed().isEmpty()) return refusal("ad boş olamaz");
    // With a separator in the name, the file would be moved to another folder.
    if (f_path_to_file(newName) != newName) return refusal("adda \"/\" ve \"\\\" bulunamaz");
    // QFile::rename() does not overwrite, so a taken name fails here, and the reason is looked for
    // only afterwards.
    if (QFile::rename(from, to)) return {};
    if (!QFile::exists(from)) return refusal("dosya artık yerinde değil");
    return refusal(QFile::exists(to) ? "bu adda bir dosya zaten var"
                                     : "ad geçersiz ya da yazma izni yok");
}

QString shortEnough(const QString& name) {
    constexpr int kMostBytes = 240;  // of 255; a number and a temporary file's ending need some
    constexpr int kKeptLetters = 60;
    // Bytes count, not letters: 130 times "ş" makes 260 bytes and is shortened.
    if (name.toUtf8().size() <= kMostBytes) return name;
    // The hash covers the whole name, so long names with the same end stay apart. Its 40 digits,
    // "_" and 60 letters of at most 3 bytes make 221 bytes, within the limit.
    const QByteArray hash = QCryptographicHash::hash(name.toUtf8(), QCryptographicHash::Sha1);
    const QString end = name.right(kKeptLetters);
    // The cut may fall inside a surrogate pair, whose second half alone is no valid letter and is
    // dropped.
    return QString::fromLatin1(hash.toHex()) + '_' + end.mid(end.front().isLowSurrogate() ? 1 : 0);
}
}  // namespace media_folder
