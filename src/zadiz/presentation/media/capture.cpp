/*
 * Takes a picture of the presentation, finds a name for it and writes it as PNG. The functions
 * share no state, so a caller passes picture, name and path from one to the next.
 */
#include "zadiz/presentation/media/capture.h"

#include <QBuffer>
#include <QDir>
#include <QRegularExpression>

#include "runtime/files/safe_file.h"
#include "runtime/media/media_player.h"
#include "zadiz/app/file_functions.h"
#include "zadiz/sysutil/n_bitmap.h"

namespace capture {
QString nameByContents(const QList<Box>& boxes) {
    QString name;
    const auto append = [&](const QString& part) {
        if (!name.endsWith('_')) name += '_';
        name += part;
    };
    for (const auto& [picture, heading] : boxes) {
        append(f_path_to_file(picture).replace('.', '_'));
        // Drops what stands before the first slash; without one, indexOf() gives -1 and the
        // heading stays whole.
        if (!heading.isEmpty()) append(heading.mid(heading.indexOf('/') + 1));
    }
    static const QRegularExpression unfit(R"([\x00-\x20/\\:*?"<>|])");
    name.replace(unfit, "_");
    // A name of nothing but underscores tells nothing and counts as empty. Otherwise the leading
    // one goes: _kabe_jpg becomes kabe_jpg.
    return name.count('_') == name.size() ? QString() : name.mid(1);
}

QString nameByTime(const QDateTime& time, qint64 milliseconds) {
    return "Resim_" + time.toString("ddMMyyyy_HHmmss_") + QString::number(milliseconds).right(4);
}

QImage take(QWidget& presentation) {
    for (const QObject* child : presentation.children()) {
        const auto* player = dynamic_cast<const MediaPlayer*>(child);
        if (player && player->fillsScreen() && !player->picture().isNull())
            return player->picture().convertToFormat(QImage::Format_RGB888);
    }
    return QImage::fromData(n_bitmap().of_windowcapture(presentation, false), "bmp");
}

QString freePath(const QString& path) {
    QString free = path;
    // Each number goes into the original path, before its last dot, which gives _2 and then _3,
    // not _2_3.
    for (int number = 2; QFileInfo::exists(free); ++number)
        free = QString(path).insert(path.lastIndexOf('.'), '_' + QString::number(number));
    return free;
}

QString save(const QImage& picture, const QString& path) {
    QBuffer file;
    // A null picture fails here, before any folder is made.
    if (!picture.save(&file, "png")) return "Ekran görüntüsü alınamadı.";
    QDir().mkpath(QFileInfo(path).path());
    return saveFile(path, file.data());
}
}  // namespace capture
