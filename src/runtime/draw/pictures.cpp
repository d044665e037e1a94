#include "runtime/draw/pictures.h"

#include <QCache>
#include <QDateTime>
#include <QFileInfo>
#include <QPixmapCache>
#include <algorithm>
#include <array>
#include <cmath>
#include <span>

#include "runtime/draw/picture_reader.h"
#include "runtime/files/paths.h"

namespace {
/// Room for some pictures as large as a screen, or each repaint would read them anew.
constexpr int kCacheKilobytes = 128 * 1024;
/// No screen shows more of a photo.
constexpr double kMostPixels = 4000 * 3000;

/// The program's own and the stock pictures are compiled in as ":/pictures/<name>.svg".
QString fileOf(const QString& name) {
    if (name.trimmed().isEmpty()) return {};
    const QFileInfo file(paths::inProgramFolder(name));
    if (file.isFile()) return file.filePath();
    const QString own = ":/pictures/" + file.completeBaseName().toLower() + ".svg";
    return QFileInfo::exists(own) ? own : QString();
}

/// Another one when the file has changed.
QString keyOf(const QString& file) {
    if (file.startsWith(':')) return file;  // compiled in
    return file + '|' + QString::number(QFileInfo(file).lastModified().toMSecsSinceEpoch());
}

/// As it lies in the file, but no larger than a screen.
QSize storedSize(QSize size) {
    const double excess = std::sqrt(double(size.width()) * size.height() / kMostPixels);
    return excess > 1 ? (size / excess).expandedTo({1, 1}) : size;
}

/// The pixels of a file, upright. The last photos are kept, also one that cannot be read: reading
/// takes long, and each box and each size of the window asks for it again.
QImage pixelsOf(const QString& file, PictureReader& reader) {
    constexpr qint64 kPhotoPixels = 4'000'000;
    static QCache<QString, QImage> photos(2);
    const QString key = keyOf(file);
    if (const QImage* known = photos.object(key)) return *known;
    const QSize size = reader.size();
    const QImage image = reader.readScaled(storedSize);
    if (qint64(size.width()) * size.height() > kPhotoPixels) photos.insert(key, new QImage(image));
    return image;
}

std::span<QRgb> dotsOf(QImage& image) {
    return {reinterpret_cast<QRgb*>(image.bits()), size_t(image.sizeInBytes()) / sizeof(QRgb)};
}

/// Writing: black on nothing, with at most its edges in between.
bool isWriting(QImage& image) {
    size_t clear = 0;
    for (const QRgb dot : dotsOf(image)) {
        if (dot & RGB_MASK) return false;
        clear += dot == 0;
    }
    return clear > dotsOf(image).size() / 2;
}

/// Enlarging spreads an edge over several dots; this draws it together again.
void sharpen(QImage& writing, double enlarged) {
    constexpr int kEdge = 116;  // a little below half, so that hairlines stay
    const double steepness = 1 + (enlarged - 1) * 0.7;
    std::array<QRgb, 256> sharp{};
    for (int alpha = 1; alpha < 256; ++alpha)
        sharp[size_t(alpha)] =
            qRgba(0, 0, 0, std::clamp(int(kEdge + (alpha - kEdge) * steepness), 0, 255));
    for (QRgb& dot : dotsOf(writing))
        dot = sharp[dot >> 24];
}

QImage read(const QString& file, QSize size, Qt::AspectRatioMode shape) {
    PictureReader reader(file);
    if (reader.isDrawing())
        return reader.readScaled([&](QSize whole) { return whole.scaled(size, shape); });
    QImage image = pixelsOf(file, reader);
    if (image.isNull()) return {};
    QImage scaled = image.scaled(size, shape, Qt::SmoothTransformation);
    const double enlarged = double(scaled.width()) / image.width();
    if (enlarged > 1 && image.hasAlphaChannel() && isWriting(image)) sharpen(scaled, enlarged);
    return scaled;
}
}  // namespace

namespace pictures {
QIcon icon(const QString& name) {
    const QString file = fileOf(name);
    if (file.isEmpty()) return {};
    const bool isFit = file.startsWith(':') || PictureReader(file).canRead();
    return isFit ? QIcon(file) : QIcon();
}

QPixmap pixmap(const QString& name, QSize size, double devicePixelRatio, Qt::AspectRatioMode shape,
               Keeping keeping) {
    const QString file = fileOf(name);
    const QSize pixels = (QSizeF(size) * devicePixelRatio).toSize();
    if (file.isEmpty() || pixels.isEmpty()) return {};

    const QString key =
        keyOf(file) +
        QStringLiteral("|%1x%2|%3").arg(pixels.width()).arg(pixels.height()).arg(shape);
    QPixmap picture;
    if (!QPixmapCache::find(key, &picture)) {
        picture = QPixmap::fromImage(read(file, pixels, shape));
        picture.setDevicePixelRatio(devicePixelRatio);
        QPixmapCache::setCacheLimit(kCacheKilobytes);
        if (keeping == Kept) QPixmapCache::insert(key, picture);
    }
    picture.setDevicePixelRatio(devicePixelRatio);
    return picture;
}

QPixmap inInk(const QPixmap& picture, QColor ink) {
    if (ink == Qt::black || !picture.hasAlphaChannel()) return picture;
    QImage image = picture.toImage().convertToFormat(QImage::Format_ARGB32_Premultiplied);
    for (QRgb& dot : dotsOf(image)) {
        if (dot & RGB_MASK) return picture;
        dot = qPremultiply(dot | (ink.rgb() & RGB_MASK));
    }
    return QPixmap::fromImage(std::move(image));
}

QSize naturalSize(const QString& name) {
    const QString file = fileOf(name);
    if (file.isEmpty()) return {};
    static QCache<QString, QSize> sizes;  // a list asks at each paint
    const QString key = keyOf(file);
    if (const QSize* known = sizes.object(key)) return *known;

    const QSize size = storedSize(PictureReader(file).size());
    if (!size.isEmpty()) sizes.insert(key, new QSize(size));
    return size;
}

QColor meanColour(const QString& name) {
    const QString file = fileOf(name);
    if (file.isEmpty()) return Qt::transparent;
    static QCache<QString, QColor> known;
    const QString key = keyOf(file);
    if (!known.contains(key)) {
        const QImage dot = read(file, {1, 1}, Qt::IgnoreAspectRatio);
        known.insert(key, new QColor(dot.isNull() ? Qt::transparent : dot.pixelColor(0, 0)));
    }
    return *known.object(key);
}
}  // namespace pictures
