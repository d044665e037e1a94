#pragma once
#include <QEvent>
#include <QImage>
#include <QSet>
#include <QWidget>

/// As a screen of that scale shows it.
inline QImage drawn(QWidget* widget, double scale = 1) {
    QImage image(widget->size() * scale, QImage::Format_RGB32);
    image.setDevicePixelRatio(scale);
    widget->render(&image);
    return image;
}

/// The smallest rectangle around the dots in which two pictures of one size differ.
inline QRect difference(const QImage& one, const QImage& other) {
    QRect area;
    for (int y = 0; y < one.height(); ++y) {
        for (int x = 0; x < one.width(); ++x) {
            if (one.pixel(x, y) != other.pixel(x, y)) area |= QRect(x, y, 1, 1);
        }
    }
    return area;
}

/// An event filter that notes who is painted.
struct Paints : QObject {
    bool eventFilter(QObject* object, QEvent* event) override {
        if (event->type() == QEvent::Paint) painted << object;
        return false;
    }
    QSet<QObject*> painted;
};
