/*
 * Keeps the list of favourite files in rows_ and writes it to a UTF-16 CSV file in the program
 * folder. load() comes first, since it fills rows_ and notes in damage_ whether the file could be
 * read. add(), move() and remove() change a row and then write the whole list through save().
 */
#include "zadiz/presentation/media/favourites.h"

#include <QFile>
#include <QStringEncoder>

#include "runtime/files/paths.h"
#include "runtime/files/safe_file.h"
#include "runtime/files/text_codec.h"
#include "runtime/rows/table.h"
#include "zadiz/app/file_functions.h"

namespace {
const QString kFile = "favoriler.csv";
const QByteArray kMark = "\xFF\xFE";
}  // namespace

void Favourites::load() {
    rows_.reset();
    damage_.clear();
    const QString path = paths::inProgramFolder(kFile);
    // A missing file means an empty list and no damage, so the next save() can create it.
    if (!QFile::exists(path)) return;
    auto content = readFile(path);
    // Without a mark, UTF-16 shows in the heading's first letter.
    if (content && content->size() > 1 && content->at(1) == '\0') content->prepend(kMark);
    if (!content || textcodec::isDamaged(*content))
        damage_ = QString("\"%1\" okunamadı.").arg(kFile);
    else
        damage_ = rows_.importText(textcodec::decode(*content), 2, kFile).error;
    // Some spreadsheets put a semicolon or a tab where the comma was.
    if (damage_.isEmpty() && paths().contains(QString()))
        damage_ = QString("\"%1\": yolu olmayan dosya var.").arg(kFile);
}

QStringList Favourites::paths() const {
    QStringList paths;
    for (int row = 1; row <= rows_.rowCount(); ++row)
        paths << rows_.value(row, "dosya_yolu").text();
    return paths;
}

int Favourites::rowOf(const QString& name) const {
    for (int row = 1; row <= rows_.rowCount(); ++row)
        if (rows_.value(row, "dosya_adi").text() == name) return row;
    return 0;
}

QString Favourites::pathOf(const QString& name) const {
    return rows_.value(rowOf(name), "dosya_yolu").text();
}

// Both columns come from the one path, so a moved file is found under its new name afterwards.
void Favourites::fill(int row, const QString& path) {
    rows_.setValue(row, "dosya_adi", f_path_to_file(path));
    rows_.setValue(row, "dosya_yolu", path);
}

QString Favourites::add(const QString& path) {
    fill(rows_.insertRow(), path);
    return save();
}

QString Favourites::move(const QString& name, const QString& path) {
    fill(rowOf(name), path);
    return save();
}

QString Favourites::remove(const QString& name) {
    if (!contains(name)) return {};
    rows_.deleteRow(rowOf(name));
    return save();
}

QString Favourites::save() const {
    // After a failed load the file on disk is left as it was, so that a partial list cannot
    // replace it.
    if (!damage_.isEmpty()) return damage_ + "\nFavoriler değiştirilmedi.";
    QStringEncoder encode(QStringEncoder::Utf16LE);
    // This encoder writes no byte order mark by default, so kMark is put in front below.
    const QByteArray text = encode(QString::fromUtf8(rows_.toCsv(true)));
    return saveFile(paths::inProgramFolder(kFile), kMark + text);
}
