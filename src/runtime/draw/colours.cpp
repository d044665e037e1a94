#include "runtime/draw/colours.h"

namespace {
// Quiet, light values that suit the program's own themes.
const QRgb kSystemColours[] = {
    0xe3e3e3,  // scroll bar
    0x5a7a5a,  // desktop
    0xb9cfa0,  // active title bar
    0xdde5d2,  // inactive title bar
    0xf4f4f1,  // menu
    0xffffff,  // window
    0x6e6e6e,  // window frame
    0x1c1c1c,  // menu text
    0x000000,  // window text
    0x1c1c1c,  // title bar text
    0xc8d2bc,  // active border
    0xe6e9e0,  // inactive border
    0xababab,  // application workspace
    0x5f7d2f,  // highlight
    0xffffff,  // highlight text
    0xf0f0ec,  // button face
    0xa5a59f,  // button shadow
    0x7d7d7d,  // grey text
    0x000000,  // button text
    0x5c5c5c,  // inactive title bar text
    0xffffff,  // button highlight
    0x6b6b67,  // dark shadow
    0xe3e3de,  // light edge
    0x1c1c1c,  // tip text
    0xffffe6,  // tip background
    0xf0f0ec,  // (unused)
    0x2f6fb5,  // hot link
    0xd6e3c4,  // active title bar, second colour
    0xeef2e8,  // inactive title bar, second colour
    0xd3e0bd,  // highlighted menu item
    0xf0f0ec,  // menu bar
};
// Link, link under the pointer, active and visited link follow the system colours at a distance.
constexpr quint32 kFirstLink = colours::SystemColour + 128;
const QRgb kLinkColours[] = {0x1f5fa8, 0x2f6fb5, 0xb03a2e, 0x6b4a8c};
}  // namespace

namespace colours {
QColor resolve(quint32 colour) {
    switch (colour) {
        case WindowText:
            return system(System::WindowText);
        case ButtonFace:
            return system(System::ButtonFace);
        case ApplicationWorkspace:
            return system(System::ApplicationWorkspace);
        case WindowBackground:
            return system(System::Window);
        case Desktop:
            return system(System::Desktop);
        case Transparent:
        case TransparentToo:
            return Qt::transparent;
    }
    if (colour >= SystemColour && colour < SystemColour + std::size(kSystemColours)) {
        return system(int(colour - SystemColour));
    }
    if (colour >= kFirstLink && colour < kFirstLink + std::size(kLinkColours)) {
        return QColor(kLinkColours[colour - kFirstLink]);
    }
    return QColor(colour & 0xff, colour >> 8 & 0xff, colour >> 16 & 0xff);
}

quint32 fromText(const QString& text) {
    // Written with a sign, the highest codes are negative.
    return text.trimmed().startsWith('-') ? quint32(text.toInt()) : text.toUInt();
}

quint32 fromQt(const QColor& colour) {
    return colour.alpha() == 0 ? quint32(Transparent)
                               : rgb(colour.red(), colour.green(), colour.blue());
}

QColor system(int index) {
    return index >= 0 && index < int(std::size(kSystemColours)) ? QColor(kSystemColours[index])
                                                                : QColor(Qt::black);
}
}  // namespace colours
