/*
 * Paints an icon, looked up by name, into a square at the resolution of the screen. draw() counts
 * the square's dots, has fit() scale the icon to them and keeps the result until the count changes
 * or load() resets it. For a disabled item greyed() tints a copy, so the kept picture stays
 * coloured.
 */
#include "glimora/painter/item_picture.h"

#include <QBitmap>

#include "runtime/draw/pictures.h"

namespace {
/// Of the sizes in the file the smallest that needs no enlarging, else the largest.
QSize bestSize(QList<QSize> sizes, int dots) {
    // Needs at least one size. The search stops before the last, which is thus the answer when
    // none suffices: of 16, 32 and 48, 24 dots take 32 and 64 dots take 48.
    std::ranges::sort(sizes, {}, &QSize::width);
    return *std::find_if(sizes.begin(), sizes.end() - 1,
                         [&](QSize size) { return size.width() >= dots; });
}

QPixmap fit(const QIcon& icon, int dots) {
    const QList<QSize> sizes = icon.availableSizes();
    QPixmap picture = icon.pixmap(sizes.isEmpty() ? QSize(dots, dots) : bestSize(sizes, dots), 1.0);
    if (picture.isNull()) return picture;
    // Plain bitmaps mark what is see-through with this grey, which scaling would blur.
    if (!picture.hasAlpha()) picture.setMask(picture.createMaskFromColor(QColor(192, 192, 192)));
    // 16 pixels in 32 dots become sharp blocks of 2 by 2; in 24 they would come out uneven, and so
    // are smoothed.
    const bool isMultiple = dots % qMax(picture.width(), picture.height()) == 0;
    picture = picture.scaled(dots, dots, Qt::KeepAspectRatio,
                             isMultiple ? Qt::FastTransformation : Qt::SmoothTransformation);
    QPixmap square(dots, dots);
    square.fill(Qt::transparent);
    QPainter(&square).drawPixmap((dots - picture.width()) / 2, (dots - picture.height()) / 2,
                                 picture);
    return square;
}

QPixmap greyed(QPixmap picture) {
    QPainter blend(&picture);
    blend.setCompositionMode(QPainter::CompositionMode_SourceAtop);
    blend.fillRect(picture.rect(), QColor(128, 128, 128, 128));
    blend.end();
    return picture;
}
}  // namespace

void ItemPicture::load(const QString& name) {
    icon_ = pictures::icon(name);
    dots_ = 0;
}

void ItemPicture::draw(const DeviceContext& hdc, QPoint at, int size, bool enabled) const {
    if (icon_.isNull() || size <= 0) return;
    QPainter& painter = hdc.painter();
    const double scale = painter.deviceTransform().m11();
    const int dots = qRound(size * scale);
    if (std::exchange(dots_, dots) != dots) fitted_ = fit(icon_, dots);
    if (fitted_.isNull()) return;
    // At 150 % a size of 16 is 24 dots, which this ratio makes cover 16 again.
    fitted_.setDevicePixelRatio(scale);
    painter.drawPixmap(at, enabled ? fitted_ : greyed(fitted_));
}
