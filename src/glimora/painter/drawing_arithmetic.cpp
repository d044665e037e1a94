/*
 * Takes single bits and colour channels out of integers; an operand without a value gives a result
 * without a value, not zero.
 */
#include "glimora/painter/drawing_arithmetic.h"

std::optional<bool> DrawingArithmetic::of_getbit(Number al_decimal, Number ai_bit) {
    if (!al_decimal || !ai_bit) return {};
    // The range is tested first because a shift by a negative count or by 32 would be undefined.
    // Bit 3 of 5 is 5 >> 2 & 1, so true; bit 0 or 33 is false.
    return *ai_bit >= 1 && *ai_bit <= 32 && quint32(*al_decimal) >> (*ai_bit - 1) & 1;
}

DrawingArithmetic::Number DrawingArithmetic::of_bitwiseand(Number al_value1, Number al_value2) {
    if (!al_value1 || !al_value2) return {};
    return *al_value1 & *al_value2;
}

DrawingArithmetic::Number DrawingArithmetic::of_bitwiseor(Number al_value1, Number al_value2) {
    if (!al_value1 || !al_value2) return {};
    return *al_value1 | *al_value2;
}

void DrawingArithmetic::of_splitrgb(int al_color, int& red, int& green, int& blue) {
    // 0x00332211 gives red 0x1100, green 0x2200 and blue 0x3300.
    red = al_color % 256 * 256;
    al_color /= 256;
    green = al_color % 256 * 256;
    blue = al_color / 256 * 256;
}

QColor DrawingArithmetic::plain(quint32 colour) {
    int red, green, blue;
    of_splitrgb(int(colour), red, green, blue);
    // The mask matters for blue, which still carries the top byte: 0x01332211 gives 0x133 after
    // the shift and 0x33 after the mask.
    return QColor(red >> 8 & 0xff, green >> 8 & 0xff, blue >> 8 & 0xff);
}
