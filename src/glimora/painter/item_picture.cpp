#include "glimora/painter/item_picture.h"

#include <QBitmap>

#include "runtime/draw/pictures.h"

void ItemPicture::load(const QString& name) { icon_ = pictures::icon(name); }

void ItemPicture::draw(const DeviceContext& hdc, QPoint at, int size, bool enabled) const {
    if (icon_.isNull()) return;
    QPainter& painter = hdc.painter();
    QPixmap picture = icon_.pixmap(QSize(size, size), painter.device()->devicePixelRatioF());
    // Plain bitmaps mark what is see-through with this grey.
    if (!picture.hasAlpha()) picture.setMask(picture.createMaskFromColor(QColor(192, 192, 192)));
    if (!enabled) {
        QPainter blend(&picture);
        blend.setCompositionMode(QPainter::CompositionMode_SourceAtop);
        blend.fillRect(QRect(0, 0, size, size), QColor(128, 128, 128, 128));
    }
    painter.drawPixmap(at, picture);
}
