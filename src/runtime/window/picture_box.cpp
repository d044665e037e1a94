/*
 * Paints one picture, taken from memory if showImage() has set one and otherwise read by its name.
 * A change of either ends in a repaint, and paintEvent() and showsPicture() both rely on fitted(),
 * so the answer matches what is drawn. The preview look switches from stretching to keeping the
 * shape.
 */
#include "runtime/window/picture_box.h"

#include <QMouseEvent>
#include <QPainter>
#include <QStyle>

#include "runtime/draw/colours.h"
#include "runtime/draw/pictures.h"
#include "runtime/draw/units.h"

PictureBox::PictureBox(QWidget* parent, const char* name, const QString& picture)
    : Control(parent, name), picture_(picture) {}

void PictureBox::setPicture(const QString& name) {
    picture_ = name;
    // The null image gives way to the name, since fitted() prefers an image from memory.
    showImage({});
}

void PictureBox::showImage(const QImage& image) {
    image_ = image;
    update();
}

void PictureBox::takeNaturalSize() {
    const QSize size = pictures::naturalSize(picture_);
    place(unitX(), unitY(), units::fromPixelsX(size.width()), units::fromPixelsY(size.height()));
}

void PictureBox::takePreviewLook() {
    isPreview_ = true;
    setAutoFillBackground(true);
    setCursor(Qt::PointingHandCursor);
}

QPixmap PictureBox::fitted() const {
    const auto shape = isPreview_ ? Qt::KeepAspectRatio : Qt::IgnoreAspectRatio;
    const double ratio = devicePixelRatioF();
    if (image_.isNull()) return pictures::pixmap(picture_, size(), ratio, shape);
    // Scaled in device pixels: a box 100 wide at a ratio of 1.5 gets 150, which the ratio set
    // below shows as 100 again.
    QPixmap picture =
        QPixmap::fromImage(image_.scaled(size() * ratio, shape, Qt::SmoothTransformation));
    picture.setDevicePixelRatio(ratio);
    return picture;
}

void PictureBox::paintEvent(QPaintEvent*) {
    QPainter painter(this);
    style()->drawItemPixmap(&painter, rect(), Qt::AlignCenter, fitted());
    if (!isPreview_) return;
    painter.setRenderHint(QPainter::Antialiasing);
    painter.setPen(colours::system(colours::System::ButtonShadow));
    // A line is centred on its path, so half a unit inwards keeps it from being cut off at the
    // edge.
    painter.drawRect(QRectF(rect()).adjusted(0.5, 0.5, -0.5, -0.5));
}

void PictureBox::mousePressEvent(QMouseEvent* event) {
    if (event->button() == Qt::LeftButton && clicked.isConnected()) return clicked.raise();
    if (event->button() == Qt::RightButton && rightPressed.isConnected())
        return rightPressed.raise();
    event->ignore();
}
