#include "zadiz/annotations/tag_groups.h"

#include <QFile>
#include <algorithm>

#include "runtime/files/paths.h"
#include "runtime/files/safe_file.h"
#include "runtime/files/text_codec.h"
#include "runtime/rows/table.h"
#include "runtime/rows/text.h"
#include "zadiz/app/file_functions.h"

namespace {
QString pathOf(const QString& file) { return paths::inProgramFolder("etiketler/" + file); }
}  // namespace

void TagGroups::load() {
    const int group = tags_.column("etiket_dosyasi");
    tags_.removeIf([&](const Record& tag) { return !unsaved_.contains(tag[group].text()); });
    files_.clear();
    damage_.clear();
    for (const QString& path : paths::list(paths::inProgramFolder("etiketler"), "*.csv")) {
        files_ << f_path_to_file(path);
        if (!unsaved_.contains(files_.last())) read(path, files_.last());
    }
    for (const QString& file : unsaved_)
        if (!files_.contains(file)) files_ << file;
    std::sort(files_.begin(), files_.end(), [](const QString& a, const QString& b) {
        return compareTurkish(name(a), name(b)) < 0;
    });
}

void TagGroups::read(const QString& path, const QString& file) {
    const auto content = readFile(path);
    if (!content || textcodec::isDamaged(*content)) {
        damage_[file] = QString("\"%1\" okunamadı.").arg(file);
        return;
    }
    const int first = tags_.recordCount(), group = tags_.column("etiket_dosyasi");
    const ImportResult result = tags_.importText(textcodec::decode(*content), 1, file);
    if (!result.error.isEmpty()) damage_[file] = result.error;
    // The file may have been copied or renamed since it was written.
    for (int i = first; i < tags_.recordCount(); ++i)
        tags_.write(tags_.recordAt(i), group, file);
}

QString TagGroups::save(const QString& file) {
    if (damage_.contains(file)) return damage_[file];
    const int group = tags_.column("etiket_dosyasi");
    std::vector<const Record*> tags;
    for (int i = 0; i < tags_.recordCount(); ++i)
        if (tags_.recordAt(i)[group].text() == file) tags.push_back(&tags_.recordAt(i));
    const QString error = saveFile(pathOf(file), tags_.toCsv(false, tags));
    error.isEmpty() ? void(unsaved_.remove(file)) : void(unsaved_.insert(file));
    return error;
}

QString TagGroups::saveRest() {
    QString error;
    for (const QString& file : QSet(unsaved_))
        error = save(file);
    return error;
}

QString TagGroups::create(const QString& file) {
    const QString error = saveFile(pathOf(file), {});
    if (error.isEmpty()) unsaved_.remove(file);
    return error;
}

void TagGroups::remove(const QString& file) {
    QFile::remove(pathOf(file));
    unsaved_.remove(file);
}

bool TagGroups::exists(const QString& file) { return paths::fileExists(pathOf(file)); }
