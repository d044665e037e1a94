#include "runtime/media/thumbnail_maker.h"

#include <QBuffer>
#include <QCoreApplication>
#include <QFileInfo>
#include <QPainter>
#include <QSemaphore>

#include "runtime/draw/picture_reader.h"
#include "runtime/files/safe_file.h"

bool writeThumbnail(const QString& source, const QString& target, int size,
                    const std::function<bool()>& isUnwanted) {
    // All threads together take no more than one large picture may. Never destroyed, since one of
    // them may still wait when the program ends.
    static auto& megabytes = *new QSemaphore(PictureReader::kMostMegabytes);
    PictureReader reader(source);
    const int needed = reader.megabytes();
    megabytes.acquire(needed);
    const auto fitted = [size](QSize whole) {
        const bool fits = whole.width() <= size && whole.height() <= size;
        return fits ? whole : whole.scaled(size, size, Qt::KeepAspectRatio).expandedTo({1, 1});
    };
    const QImage picture = isUnwanted() ? QImage() : reader.readScaled(fitted);
    megabytes.release(needed);
    if (picture.isNull() || isUnwanted()) return false;

    // On white, or fine lines on a clear ground would all but vanish.
    QImage small(picture.size(), QImage::Format_RGB32);
    small.fill(Qt::white);
    QPainter(&small).drawImage(small.rect(), picture);

    constexpr int kQuality = 90;
    QBuffer file;
    return small.save(&file, qPrintable(QFileInfo(target).suffix().toLower()), kQuality) &&
           saveFile(target, file.data()).isEmpty();
}

ThumbnailMaker::ThumbnailMaker(std::function<void()> written)
    : written_(std::make_shared<std::function<void()>>(std::move(written))),
      threads_(new QThreadPool) {
    // Some processors are left to the windows and to what plays.
    threads_->setMaxThreadCount(std::clamp(QThread::idealThreadCount() - 2, 1, 6));
}

ThumbnailMaker::~ThumbnailMaker() {
    constexpr int kLongestWait = 200;  // milliseconds: only reading a large picture takes longer
    written_.reset();
    cancel();
    if (!threads_->waitForDone(kLongestWait)) threads_.release();
}

void ThumbnailMaker::make(const QString& source, const QString& target, int size) {
    threads_->start([=, written = std::weak_ptr(written_)] {
        if (!writeThumbnail(source, target, size, [&] { return written.expired(); })) return;
        QMetaObject::invokeMethod(qApp, [written] {
            if (const auto tell = written.lock()) (*tell)();
        });
    });
}
