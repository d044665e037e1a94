#pragma once
#include <QString>
#include <QStringList>

/// The last three characters of a path, which the program takes for its file type.
QString f_file_ext(const QString& ls_path);
/// What stands behind the last "\" or "/".
QString f_path_to_file(const QString& as_path);

struct nvo_file_list {
    QStringList as_file;
};
/// The full paths of all files under a folder, depth first, in the order of their names. Links to
/// folders are not followed.
nvo_file_list f_file_list(const QString& as_folder);

/// Starts a command line. With ab_wait it waits for its end and gives its exit code; ai_param has
/// no effect. A program that cannot be started is a RuntimeError.
int f_run(const QString& as_command, int ai_param, bool ab_wait);

QString f_get_appfile();
/// 0, or -1 and an empty text when the system names no folder.
int f_get_temp_dir(QString& ref_dir);
/// When the file was last written, as "mm/dd/yyyy hh:mm:ss"; "HATA" when it is not there.
QString f_get_file_date(const QString& as_file);
