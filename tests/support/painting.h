#pragma once
#include <QImage>
#include <QSet>
#include <QWidget>
#include <functional>

/// Making small pictures, and looking at what has been painted.

QImage plainPicture(QColor colour, QSize size = {16, 16});
/// Saves a plain picture in the format that the file's ending names, and gives the path back.
QString writePicture(const QString& path, QColor colour, QSize size = {16, 16});

/// As a screen of that scale shows it.
QImage drawn(QWidget* widget, double scale = 1);

/// The smallest rectangle around the dots that pass a test; null when none does.
QRect areaWhere(const QImage& image, const std::function<bool(QRgb)>& passes);
/// Around the dots of a colour.
QRect areaOf(const QImage& image, QColor colour);
/// Around the dots in which two pictures of one size differ.
QRect difference(const QImage& one, const QImage& other);

/// An event filter that notes who is painted, and where.
struct Paints : QObject {
    bool eventFilter(QObject* object, QEvent* event) override;

    QSet<QObject*> painted;
    QRegion region;
};
