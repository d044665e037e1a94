#include "runtime/draw/picture_reader.h"

#include <QFileInfo>
#include <QtEndian>
#include <cmath>

namespace {
double pixelsIn(QSize size) { return double(size.width()) * size.height(); }

/// The kind of the next segment of a JPEG, 0 at the end.
int nextMarker(QIODevice& jpeg) {
    char byte = 0;
    do {
        while (byte != '\xff')
            if (!jpeg.getChar(&byte)) return 0;
        while (byte == '\xff')
            if (!jpeg.getChar(&byte)) return 0;
    } while (byte == 0);
    return uchar(byte);
}

/// The colour values to a pixel, by the heading of a JPEG: some colours may be stored more
/// coarsely.
double valuesToAPixel(const QByteArray& heading) {
    int values = 0, across = 1, down = 1;
    for (qsizetype colour = 7; colour < heading.size(); colour += 3) {
        const int columns = uchar(heading[colour]) >> 4, rows = heading[colour] & 15;
        values += columns * rows;
        across = std::max(across, columns);
        down = std::max(down, rows);
    }
    return double(values) / (across * down);
}

/// A JPEG may come in several scans, each of which refines all of it, and is kept in memory until
/// the last one. Gives the bytes for each pixel, 0 for a single scan.
double bytesKeptOfJpeg(QIODevice& jpeg) {
    constexpr int kMostScans = 100;  // some ten are usual
    QByteArray heading;
    bool isProgressive = false;
    while (const int marker = nextMarker(jpeg)) {
        if (marker == 0x01 || (marker >= 0xd0 && marker <= 0xd9)) continue;  // stands alone
        const QByteArray length = jpeg.read(2);
        if (length.size() < 2) break;
        const QByteArray content = jpeg.read(qFromBigEndian<quint16>(length.data()) - 2);
        if (marker == 0xc0 || (marker > 0xc0 && marker < 0xd0 && marker % 4 != 0)) {
            heading = content;
            isProgressive = marker % 4 == 2;
        } else if (marker == 0xda) {
            const bool hasAllColours = content.left(1) == heading.mid(5, 1);
            if (!isProgressive && hasAllColours) return 0;
            const QByteArray rest = jpeg.readAll();  // a film may follow the end of the photo
            const bool isEndless =
                rest.left(rest.indexOf("\xff\xd9")).count("\xff\xda") > kMostScans;
            return isEndless ? HUGE_VAL : sizeof(short) * valuesToAPixel(heading);
        }
    }
    return 0;
}
}  // namespace

PictureReader::PictureReader(const QString& file) : reader_(file) {
    // Qt's own limit refuses the photos of today's cameras.
    [[maybe_unused]] static const bool isLimitSet =
        (QImageReader::setAllocationLimit(kMostMegabytes), true);
    canRead_ = reader_.canRead();  // once the size has been read, Qt denies it for icons
    isDrawing_ = reader_.format().startsWith("svg");
    if (isDrawing_) canRead_ = QFileInfo(file).suffix().startsWith("svg", Qt::CaseInsensitive);
    if (isDrawing_ || !canRead_) return;

    const bool isJpeg = reader_.format() == "jpeg";
    const double bytes = isJpeg ? bytesKeptOfJpeg(*reader_.device()) : sizeof(QRgb);
    if (isJpeg) reader_.device()->seek(0);
    const double megabytes = bytes * pixelsIn(reader_.size()) / (1 << 20);
    megabytes_ = int(std::min<double>(megabytes, kMostMegabytes));
    // Of other pictures Qt itself refuses those that take more.
    if (isJpeg) canRead_ = megabytes <= kMostMegabytes;
}

QSize PictureReader::size() const {
    if (!canRead_) return {};
    const bool liesOnItsSide = reader_.transformation() & QImageIOHandler::TransformationRotate90;
    return liesOnItsSide ? reader_.size().transposed() : reader_.size();
}

QImage PictureReader::readScaled(const std::function<QSize(QSize)>& fitted) {
    constexpr int kLarge = 50;
    if (!canRead_) return {};
    reader_.setAutoTransform(true);
    // Told the size beforehand, a reader skips most of the work on a photo. A picture of two
    // colours must get more before it is scaled, or it becomes a pattern of black and white.
    const bool isPhoto = reader_.format() == "jpeg" || megabytes_ > kLarge;
    if (isDrawing_ || (isPhoto && reader_.imageFormat() != QImage::Format_Mono))
        reader_.setScaledSize(fitted(reader_.size()));
    QImage image = reader_.read();
    if (image.isNull()) return {};
    image.convertTo(image.hasAlphaChannel() ? QImage::Format_ARGB32_Premultiplied
                                            : QImage::Format_RGB32);
    if (reader_.scaledSize().isValid()) return image;
    return image.scaled(fitted(image.size()), Qt::IgnoreAspectRatio, Qt::SmoothTransformation);
}
