#include "zadiz/annotations/tag_groups.h"

#include <QFile>
#include <algorithm>

#include "runtime/files/paths.h"
#include "runtime/files/safe_file.h"
#include "runtime/files/text_codec.h"
#include "runtime/rows/table.h"
#include "runtime/text.h"
#include "zadiz/app/file_functions.h"

namespace {
QString pathOf(const QString& file) { return paths::inProgramFolder("etiketler/" + file); }

/// "Aile (2).csv" for "Aile.csv"
QString freeFileBeside(const QString& file) {
    for (int number = 2;; ++number) {
        const QString other = TagGroups::name(file) + QStringLiteral(" (%1).csv").arg(number);
        if (!TagGroups::exists(other)) return other;
    }
}
}  // namespace

void TagGroups::load() {
    const int group = tags_.column("etiket_dosyasi");
    tags_.removeIf([&](const Record& tag) { return !unsaved_.contains(tag[group].text()); });
    files_.clear();
    damage_.clear();
    for (const QString& path : paths::list(paths::inProgramFolder("etiketler"), "*.csv")) {
        files_ << f_path_to_file(path);
        if (!unsaved_.contains(files_.last())) read(files_.last());
    }
    for (const QString& file : unsaved_)
        if (!files_.contains(file)) files_ << file;
    std::sort(files_.begin(), files_.end(), [](const QString& a, const QString& b) {
        return compareTurkish(name(a), name(b)) < 0;
    });
}

QString TagGroups::fileOf(const QString& group) const {
    for (const QString& file : files_)
        if (name(file) == group) return file;
    return group + ".csv";
}

void TagGroups::read(const QString& file) {
    const auto content = readFile(pathOf(file));
    if (!content || textcodec::isDamaged(*content)) {
        damage_[file] = QString("\"%1\" okunamadı.").arg(file);
        return;
    }
    contents_[file] = *content;
    const int first = tags_.recordCount(), group = tags_.column("etiket_dosyasi");
    const ImportResult result = tags_.importText(textcodec::decode(*content), 1, file);
    if (!result.error.isEmpty()) damage_[file] = result.error;
    // The file may have been copied or renamed since it was written.
    for (int i = first; i < tags_.recordCount(); ++i)
        tags_.write(tags_.recordAt(i), group, file);
}

QByteArray TagGroups::textOf(const QString& file) const {
    const int group = tags_.column("etiket_dosyasi");
    std::vector<const Record*> tags;
    for (int i = 0; i < tags_.recordCount(); ++i)
        if (tags_.recordAt(i)[group].text() == file) tags.push_back(&tags_.recordAt(i));
    return tags_.toCsv(false, tags);
}

TagGroups::Saved TagGroups::save(const QString& file) {
    if (damage_.contains(file)) return {file, damage_[file], {}};
    QString target = file, notice;
    if (!exists(file)) {
        notice = QString(
                     "\"%1\" dosyası silinmiş ya da adı değiştirilmiş. Grup bu adla yeniden "
                     "kaydedildi.")
                     .arg(file);
    } else if (readFile(pathOf(file)) != contents_.value(file)) {
        target = freeFileBeside(file);
        notice = QString(
                     "\"%1\" dosyasını başka bir program değiştirmiş. Dosya olduğu gibi "
                     "bırakıldı, buradaki etiketler '%2' grubuna kaydedildi.")
                     .arg(file, name(target));
    }

    const QByteArray content = textOf(file);
    if (const QString error = saveFile(pathOf(target), content); !error.isEmpty()) {
        unsaved_.insert(file);
        return {file, error, {}};
    }
    unsaved_.remove(file);
    contents_[target] = content;
    return {target, {}, notice};
}

QString TagGroups::saveRest() {
    QStringList errors;
    for (const QString& file : QSet(unsaved_))
        errors << save(file).error;
    errors.removeAll(QString());
    return errors.join('\n');
}

QString TagGroups::create(const QString& file) {
    const QString error = saveFile(pathOf(file), {});
    if (error.isEmpty()) unsaved_.remove(file);
    return error;
}

bool TagGroups::remove(const QString& file) {
    if (exists(file) && !QFile::remove(pathOf(file))) return false;
    unsaved_.remove(file);
    return true;
}

bool TagGroups::exists(const QString& file) { return paths::fileExists(pathOf(file)); }
