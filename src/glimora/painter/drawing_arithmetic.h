#pragma once
#include <QColor>
#include <optional>

/// What the painters and the gradient caption calculate with: the bits of a number and the channels
/// of a colour.
class DrawingArithmetic {
  public:
    using Number = std::optional<int>;

    /// Bits are counted from 1, the lowest. No number in, none out.
    static std::optional<bool> of_getbit(Number al_decimal, Number ai_bit);
    static Number of_bitwiseand(Number al_value1, Number al_value2);
    static Number of_bitwiseor(Number al_value1, Number al_value2);

    /// Each channel of a colour (0x00BBGGRR) in the high byte of 16 bits. Blue takes all that is
    /// above green.
    static void of_splitrgb(int al_color, int& red, int& green, int& blue);

  protected:
    /// The colour as it is drawn: codes that stand for system colours are not looked up.
    static QColor plain(quint32 colour);
};
