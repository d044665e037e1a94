#pragma once
#include <QString>

class PictureBox;

/// "arapca/2_255.png": the picture of a verse's Arabic text within the program folder.
QString calligraphyFile(int sure, int ayet);

/// Shows a verse's calligraphy in a picture box at half its natural size, which is the size it
/// has in verse details and on paper. A missing or broken one changes nothing.
void showCalligraphy(PictureBox& picture, int sure, int ayet);

// These give the width ("W") or the height ("H") of the picture box, and 0 for any other letter.
/// After showing a file in it at its natural size.
int f_picture_size(PictureBox& picture, const QString& as_tip, const QString& as_file);
/// As it is.
int f_picture_size_custom(const PictureBox& picture, const QString& as_tip);
/// After showCalligraphy().
int f_picture_size_custom2(PictureBox& picture, const QString& as_tip, int ai_sure, int ai_ayet);
