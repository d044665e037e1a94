#pragma once
#include <QDateTime>
#include <QImage>

class QWidget;

/// A picture of the presentation as a file.
namespace capture {
/// What a visible box shows; either may be empty.
struct Box {
    QString picture, heading;
};
/// "kabe_jpg_Bakara-255"; empty when the boxes show nothing.
QString nameByContents(const QList<Box>& boxes);
/// "Resim_09032025_140507_4567", which ends in the last digits of a count of milliseconds.
QString nameByTime(const QDateTime& time, qint64 milliseconds);

/// What the audience sees: the window, or the video of one of its players that fills the screen.
QImage take(QWidget& presentation);
/// "kabe_png_2.png" if there is a "kabe_png.png", and so on: no picture replaces another.
QString freePath(const QString& path);
/// As PNG, in a folder that is made if need be. Gives an empty text, or why it could not.
QString save(const QImage& picture, const QString& path);
}  // namespace capture
