#pragma once
#include <QString>

/// "arapca/2_255.png": the picture of a verse's Arabic text within the program folder.
QString calligraphyFile(int sure, int ayet);

/// Shows a verse's calligraphy in the main window's picture p_image at half its natural size, which
/// is the size it has in verse details and on paper. A missing or broken one changes nothing.
void showCalligraphy(int sure, int ayet);

// The width ("W") or height ("H") of p_image, 0 for any other letter:
/// of a picture at its natural size,
int f_picture_size(const QString& as_tip, const QString& as_file);
/// as it is,
int f_picture_size_custom(const QString& as_tip);
/// of a verse's calligraphy.
int f_picture_size_custom2(const QString& as_tip, int ai_sure, int ai_ayet);
