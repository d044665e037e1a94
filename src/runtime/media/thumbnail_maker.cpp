#include "runtime/media/thumbnail_maker.h"

#include <QBuffer>
#include <QCoreApplication>
#include <QFileInfo>
#include <QImageReader>
#include <QPainter>

#include "runtime/files/safe_file.h"

bool writeThumbnail(const QString& source, const QString& target, int size) {
    QImageReader reader(source);
    reader.setAutoTransform(true);
    const auto fitted = [size](QSize whole) {
        const bool fits = whole.width() <= size && whole.height() <= size;
        return fits ? whole : whole.scaled(size, size, Qt::KeepAspectRatio).expandedTo({1, 1});
    };
    // Told the size beforehand, the reader skips most of the work on a photo. A picture of two
    // colours must get more before it is scaled, or it becomes a pattern of black and white.
    if (reader.format() == "jpeg") reader.setScaledSize(fitted(reader.size()));
    const QImage read = reader.read().convertToFormat(QImage::Format_ARGB32_Premultiplied);
    if (read.isNull()) return false;
    const QImage picture =
        read.scaled(fitted(read.size()), Qt::IgnoreAspectRatio, Qt::SmoothTransformation);
    // On white, or fine lines on a clear ground would all but vanish.
    QImage small(picture.size(), QImage::Format_RGB32);
    small.fill(Qt::white);
    QPainter(&small).drawImage(small.rect(), picture);

    constexpr int kQuality = 90;
    QBuffer file;
    return small.save(&file, qPrintable(QFileInfo(target).suffix().toLower()), kQuality) &&
           saveFile(target, file.data()).isEmpty();
}

ThumbnailMaker::ThumbnailMaker(std::function<void()> written) : written_(std::move(written)) {
    // Some processors are left to the windows and to what plays.
    threads_.setMaxThreadCount(std::clamp(QThread::idealThreadCount() - 2, 1, 6));
    QObject::connect(qApp, &QCoreApplication::aboutToQuit, &receiver_, [this] {
        cancel();
        threads_.waitForDone();
    });
}

void ThumbnailMaker::make(const QString& source, const QString& target, int size) {
    threads_.start([=, this] {
        if (writeThumbnail(source, target, size))
            QMetaObject::invokeMethod(&receiver_, written_, Qt::QueuedConnection);
    });
}
