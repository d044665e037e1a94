#include "runtime/draw/pictures.h"

#include <QDateTime>
#include <QFileInfo>
#include <QImageReader>
#include <QPixmapCache>

#include "runtime/files/paths.h"

namespace {
/// Room for some pictures as large as a screen, or each repaint would read them anew.
constexpr int kCacheKilobytes = 128 * 1024;

/// The program's own and the stock pictures are compiled in as ":/pictures/<name>.svg".
QString fileOf(const QString& name) {
    if (name.trimmed().isEmpty()) return {};
    const QFileInfo file(paths::inProgramFolder(name));
    if (file.isFile()) return file.filePath();
    const QString own = ":/pictures/" + file.completeBaseName().toLower() + ".svg";
    return QFileInfo::exists(own) ? own : QString();
}
}  // namespace

namespace pictures {
QIcon icon(const QString& name) {
    const QString file = fileOf(name);
    return file.isEmpty() ? QIcon() : QIcon(file);
}

QPixmap pixmap(const QString& name, QSize size, double devicePixelRatio,
               Qt::AspectRatioMode shape) {
    const QString file = fileOf(name);
    const QSize pixels = (QSizeF(size) * devicePixelRatio).toSize();
    if (file.isEmpty() || pixels.isEmpty()) return {};

    const QString key = QStringLiteral("%1|%2|%3x%4|%5")
                            .arg(file)
                            .arg(QFileInfo(file).lastModified().toMSecsSinceEpoch())
                            .arg(pixels.width())
                            .arg(pixels.height())
                            .arg(shape);
    QPixmap picture;
    if (!QPixmapCache::find(key, &picture)) {
        QImageReader reader(file);
        reader.setScaledSize(reader.size().scaled(pixels, shape));
        picture = QPixmap::fromImageReader(&reader);
        QPixmapCache::setCacheLimit(kCacheKilobytes);
        QPixmapCache::insert(key, picture);
    }
    picture.setDevicePixelRatio(devicePixelRatio);
    return picture;
}

QSize naturalSize(const QString& name) {
    const QString file = fileOf(name);
    return file.isEmpty() ? QSize() : QImageReader(file).size();
}
}  // namespace pictures
