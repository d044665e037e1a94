#include "runtime/window/picture_box.h"

#include <QPainter>

#include "runtime/draw/pictures.h"
#include "runtime/draw/units.h"

PictureBox::PictureBox(QWidget* parent, const char* name, const QString& picture)
    : Control(parent, name), picture_(picture) {}

void PictureBox::setPicture(const QString& name) {
    picture_ = name;
    update();
}

void PictureBox::takeNaturalSize() {
    const QSize size = pictures::naturalSize(picture_);
    place(unitX(), unitY(), units::fromPixelsX(size.width()), units::fromPixelsY(size.height()));
}

void PictureBox::paintEvent(QPaintEvent*) {
    if (picture_.isEmpty()) return;
    QPainter(this).drawPixmap(rect(), pictures::pixmap(picture_, size(), devicePixelRatioF()));
}
