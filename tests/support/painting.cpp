/*
 * Makes plain pictures, renders widgets into images and finds the rectangle around dots that match
 * or differ. Areas count image dots, so a widget drawn at scale 2 gives doubled figures.
 */
#include "support/painting.h"

#include <QPaintEvent>

QImage plainPicture(QColor colour, QSize size) {
    QImage image(size, QImage::Format_RGB32);
    image.fill(colour);
    return image;
}

QString writePicture(const QString& path, QColor colour, QSize size) {
    if (!plainPicture(colour, size).save(path)) qFatal("%s cannot be written", qPrintable(path));
    return path;
}

QImage drawn(QWidget* widget, double scale) {
    QImage image(widget->size() * scale, QImage::Format_RGB32);
    image.setDevicePixelRatio(scale);
    widget->render(&image);
    return image;
}

QRect areaWhere(const QImage& image, const std::function<bool(QRgb)>& passes) {
    const QImage dots = image.convertToFormat(QImage::Format_ARGB32);
    QRect area;
    for (int y = 0; y < dots.height(); ++y) {
        const auto* line = reinterpret_cast<const QRgb*>(dots.scanLine(y));
        int left = 0, right = dots.width() - 1;
        // With passing dots at 3 and 7 the row adds 3 to 7, whatever lies between. With none, left
        // ends beyond right and the row adds nothing.
        while (left <= right && !passes(line[left]))
            ++left;
        while (left < right && !passes(line[right]))
            --right;
        if (left <= right) area |= QRect(QPoint(left, y), QPoint(right, y));
    }
    return area;
}

QRect areaOf(const QImage& image, QColor colour) {
    return areaWhere(image, [wanted = colour.rgb()](QRgb dot) { return dot == wanted; });
}

// The other image must be at least as large, as only the first one's size bounds the loops.
QRect difference(const QImage& one, const QImage& other) {
    QRect area;
    for (int y = 0; y < one.height(); ++y) {
        for (int x = 0; x < one.width(); ++x) {
            if (one.pixel(x, y) != other.pixel(x, y)) area |= QRect(x, y, 1, 1);
        }
    }
    return area;
}

bool Paints::eventFilter(QObject* object, QEvent* event) {
    if (event->type() == QEvent::Paint) {
        painted << object;
        region += static_cast<QPaintEvent*>(event)->region();
    }
    // Returning false lets the widget paint as usual; the filter only watches.
    return false;
}
