#pragma once
#include <QColor>

/// A colour as the program's settings and tables store it: 0x00BBGGRR, or a code that stands for a
/// system colour or for none. The codes are resolved in one fixed table, so that every machine
/// shows the same.
namespace colours {
enum Code : quint32 {
    WindowText = 33554432,
    ButtonFace = 67108864,
    SystemColour = 134217728,  ///< plus the number of a system colour, 0 to 30
    ApplicationWorkspace = 268435456,
    Transparent = 536870912,
    TransparentToo = 553648127,
    WindowBackground = 1073741824,
    Desktop = 2147483648u,
};

/// The numbers of the system colours that the program itself draws with.
struct System {
    enum Index {
        ScrollBar,
        Desktop,
        Menu = 4,
        Window,
        WindowFrame,
        MenuText,
        WindowText,
        ApplicationWorkspace = 12,
        Highlight,
        HighlightText,
        ButtonFace,
        ButtonShadow,
        GreyText,
        ButtonText,
        TipText = 23,
        TipBackground,
    };
};

constexpr quint32 rgb(int red, int green, int blue) {
    return quint32(red) | quint32(green) << 8 | quint32(blue) << 16;
}
constexpr quint32 code(System::Index index) { return SystemColour + quint32(index); }
/// A transparent colour for the codes that mean none.
QColor resolve(quint32 colour);
/// A colour as settings and fields write it, in decimal; 0 for what is not wholly a number of 32
/// bits.
quint32 fromText(const QString& text);
quint32 fromQt(const QColor& colour);
/// System colour 0 (scroll bar) to 30 (menu bar).
QColor system(int index);
}  // namespace colours
