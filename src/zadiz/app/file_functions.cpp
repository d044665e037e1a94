/*
 * Helpers for paths, folder listings, starting programs and file dates, which keep no state
 * between calls. They report failure in different ways: an empty list, an exception, -1 or the
 * text "HATA", so a caller must know which one applies.
 */
#include "zadiz/app/file_functions.h"

#include <QCoreApplication>
#include <QDateTime>
#include <QDir>
#include <QProcess>

#include "runtime/files/paths.h"
#include "runtime/runtime_error.h"

// Takes three characters, whatever they are: "page.html" gives "tml" and "a.gz" gives ".gz".
QString f_file_ext(const QString& ls_path) { return ls_path.trimmed().right(3); }

QString f_path_to_file(const QString& as_path) {
    // Whichever separator comes last counts, so C:\a/b.txt gives b.txt. Without a separator the
    // cut is -1 and the whole text is returned.
    const qsizetype cut = std::max(as_path.lastIndexOf(u'\\'), as_path.lastIndexOf(u'/'));
    return as_path.mid(cut + 1);
}

nvo_file_list f_file_list(const QString& as_folder) {
    nvo_file_list list;
    const QDir folder(paths::native(as_folder));
    // An empty path is turned down explicitly, because QDir would take it for the current folder.
    if (as_folder.isEmpty() || !folder.exists()) return list;
    for (const QFileInfo& item : folder.entryInfoList(QDir::AllEntries | QDir::NoDotAndDotDot,
                                                      QDir::Name | QDir::LocaleAware)) {
        // Links to files are listed, but links to folders are not followed, since one that leads
        // back to a parent would never end.
        if (!item.isDir())
            list.as_file << item.absoluteFilePath();
        else if (!item.isSymLink())
            list.as_file << f_file_list(item.absoluteFilePath()).as_file;
    }
    return list;
}

int f_run(const QString& as_command, int, bool ab_wait) {
    // Splits at spaces, so a path that contains one must stand in double quotes.
    QStringList words = QProcess::splitCommand(as_command);
    const QString program = words.isEmpty() ? QString() : words.takeFirst();
    const auto start = [&] { return QProcess::startDetached(program, words) ? 0 : -1; };
    const int code = ab_wait ? QProcess::execute(program, words) : start();
    // When waiting, Qt gives -2 for a program that did not start and -1 for one that crashed, so a
    // crash throws as well. Without waiting, a returned 0 says only that it was started.
    if (code < 0) throw RuntimeError(QStringLiteral("Program başlatılamadı: ") + as_command);
    return code;
}

QString f_get_appfile() { return QCoreApplication::applicationFilePath(); }

int f_get_temp_dir(QString& ref_dir) {
    ref_dir = QDir::tempPath();
    return ref_dir.isEmpty() ? -1 : 0;
}

QString f_get_file_date(const QString& as_file) {
    const QFileInfo file(paths::native(as_file));
    if (!file.exists()) return QStringLiteral("HATA");
    return file.lastModified().toString(QStringLiteral("MM/dd/yyyy HH:mm:ss"));
}
