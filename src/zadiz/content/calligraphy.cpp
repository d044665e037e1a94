/*
 * Finds, shows and measures the pictures of verses; the measuring functions change the box first
 * and then read its size through f_picture_size_custom().
 */
#include "zadiz/content/calligraphy.h"

#include "runtime/draw/pictures.h"
#include "runtime/draw/units.h"
#include "runtime/window/picture_box.h"

QString calligraphyFile(int sure, int ayet) {
    return QStringLiteral("arapca/%1_%2.png").arg(sure).arg(ayet);
}

void showCalligraphy(PictureBox& picture, int sure, int ayet) {
    const QString file = calligraphyFile(sure, ayet);
    const QSize size = pictures::naturalSize(file);
    // Checked before the box is touched, so that it keeps its former picture and size.
    if (size.isEmpty()) return;
    picture.setPicture(file);
    // Only the size changes: the box keeps its position, and its pixel size is converted to units
    // and halved.
    picture.place(picture.unitX(), picture.unitY(), units::fromPixelsX(size.width()) / 2,
                  units::fromPixelsY(size.height()) / 2);
}

int f_picture_size_custom(const PictureBox& picture, const QString& as_tip) {
    const QString side = as_tip.toUpper();
    return side == "W" ? picture.unitWidth() : side == "H" ? picture.unitHeight() : 0;
}

int f_picture_size(PictureBox& picture, const QString& as_tip, const QString& as_file) {
    picture.setPicture(as_file);
    picture.takeNaturalSize();
    return f_picture_size_custom(picture, as_tip);
}

// If the verse has no usable picture, the answer is the size the box had before.
int f_picture_size_custom2(PictureBox& picture, const QString& as_tip, int ai_sure, int ai_ayet) {
    showCalligraphy(picture, ai_sure, ai_ayet);
    return f_picture_size_custom(picture, as_tip);
}
