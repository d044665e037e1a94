/*
 * Paints a caption from one set of properties, which the setters change and the painting code
 * reads afresh. A setter stores its value and asks for a repaint through of_redraw(). onpaint()
 * then fills the background, unless it is transparent, and hands over to of_drawtext(), which
 * makes the fonts, works out the area and draws the text level or turned. As fonts and flags are
 * derived again on each paint, properties may also be written directly, followed by of_redraw().
 */
#include "glimdeck/u_statictext.h"

#include <QFontInfo>

#include "runtime/draw/fonts.h"
#include "runtime/draw/units.h"

u_statictext::u_statictext(QWidget* parent, const char* name)
    : u_statictext(parent, name, Properties()) {}

u_statictext::u_statictext(QWidget* parent, const char* name, const Properties& initial)
    : u_canvas(parent, name), properties(initial) {
    place(0, 0, 400, 200);
    of_settransparent(properties.transparent);
}

// ---- Properties ----

int u_statictext::of_redraw() {
    setRedraw(true);
    return 1;
}

int u_statictext::of_text(const QString& as_text) { return set(properties.text, as_text); }
int u_statictext::of_fontname(const QString& as_font) { return set(properties.fontname, as_font); }
int u_statictext::of_fontsize(int al_size) { return set(properties.fontsize, al_size); }
int u_statictext::of_fontcolor(quint32 al_color) { return set(properties.fontcolor, al_color); }
int u_statictext::of_backcolor(quint32 al_color) { return set(properties.backcolor, al_color); }
int u_statictext::of_backcolor2(quint32 al_color) { return set(properties.backcolor2, al_color); }
int u_statictext::of_bold(bool ab_bold) { return set(properties.bold, ab_bold); }
int u_statictext::of_italic(bool ab_italic) { return set(properties.italic, ab_italic); }
int u_statictext::of_underline(bool ab_underline) {
    return set(properties.underline, ab_underline);
}
int u_statictext::of_strikeout(bool ab_strikeout) {
    return set(properties.strikeout, ab_strikeout);
}
int u_statictext::of_escapement(int al_escapement) {
    return set(properties.escapement, al_escapement);
}

int u_statictext::of_ellipsis(bool ab_ellipsis) {
    properties.ellipsis = ab_ellipsis;
    // Starting from the defaults, of_ellipsis(true) and then of_ellipsis(false) leaves both off:
    // the first call clears wrap and the second does not restore it.
    if (ab_ellipsis) properties.wrap = false;
    return of_redraw();
}

int u_statictext::of_wrap(bool ab_wrap) {
    properties.wrap = ab_wrap;
    if (ab_wrap) properties.ellipsis = false;
    return of_redraw();
}

int u_statictext::of_vgradient(bool ab_vgradient) {
    properties.vgradientfill = ab_vgradient;
    if (ab_vgradient) properties.hgradientfill = false;
    return of_redraw();
}

int u_statictext::of_hgradient(bool ab_hgradient) {
    properties.hgradientfill = ab_hgradient;
    if (ab_hgradient) properties.vgradientfill = false;
    return of_redraw();
}

// All three flags are replaced together so that no earlier choice lingers. If center stayed on,
// textFlags() would never get as far as right.
int u_statictext::align(bool left, bool center, bool right) {
    properties.left = left;
    properties.center = center;
    properties.right = right;
    return of_redraw();
}

int u_statictext::valign(bool top, bool center, bool bottom) {
    properties.vtop = top;
    properties.vcenter = center;
    properties.vbottom = bottom;
    return of_redraw();
}

int u_statictext::of_alignleft() { return align(true, false, false); }
int u_statictext::of_aligncenter() { return align(false, true, false); }
int u_statictext::of_alignright() { return align(false, false, true); }
int u_statictext::of_valigntop() { return valign(true, false, false); }
int u_statictext::of_valigncenter() { return valign(false, true, false); }
int u_statictext::of_valignbottom() { return valign(false, false, true); }

int u_statictext::of_transparent(bool ab_transparent) {
    properties.transparent = ab_transparent;
    of_settransparent(ab_transparent);
    return of_redraw();
}

// ---- Painting ----

quint32 u_statictext::of_getcolor(quint32 al_color) {
    using namespace colours;
    constexpr quint32 disabledText = code(System::GreyText), inactiveTitleText = SystemColour + 19;
    // Besides the four named codes, a value counts as a code when it equals SystemColour in all
    // but its lowest eight bits, which tell the system colours apart.
    const bool isCode = al_color == WindowText || al_color == ButtonFace ||
                        al_color == ApplicationWorkspace || al_color == WindowBackground ||
                        al_color >> 8 == SystemColour >> 8;
    if (!isCode) return al_color;
    // Grey text is the one code that is swapped for another before it is looked up.
    return fromQt(resolve(al_color == disabledText ? inactiveTitleText : al_color));
}

int u_statictext::of_createfont() {
    // Without a size the letters are as high as the program's others.
    const int height = properties.fontsize ? properties.fontsize : QFontInfo(font()).pixelSize();
    // One pass for each weight: the bold argument is true only when the loop has reached
    // iul_fontbold. Strikeout is set on the finished font, since the call that makes it takes no
    // such argument.
    for (QFont* made : {&iul_font, &iul_fontbold}) {
        *made = fonts::pixels(properties.fontname, height, made == &iul_fontbold, properties.italic,
                              properties.underline);
        made->setStrikeOut(properties.strikeout);
    }
    return 1;
}

int u_statictext::onpaint(const DeviceContext& hdc) {
    // Repeated here because properties.transparent can be written without of_transparent(), and
    // the widget would not know of it.
    of_settransparent(properties.transparent);
    if (!properties.transparent) {
        // A single colour is drawn as a gradient with equal ends. With both gradient flags set,
        // the vertical one wins.
        const bool two = properties.vgradientfill || properties.hgradientfill;
        const QColor first = plain(of_getcolor(properties.backcolor));
        hdc.gradient(rect(), first, two ? plain(of_getcolor(properties.backcolor2)) : first,
                     properties.hgradientfill && !properties.vgradientfill ? DeviceContext::Across
                                                                           : DeviceContext::Down);
    }
    return of_drawtext(hdc);
}

int u_statictext::textFlags() const {
    // Left and top add no flag, so the default properties give NoClip and WordBreak alone. With
    // vcenter on as well, SingleLine is added beside WordBreak.
    int flags = DeviceContext::NoClip;
    if (properties.center)
        flags |= DeviceContext::Centre;
    else if (properties.right)
        flags |= DeviceContext::Right;
    if (properties.vcenter)
        flags |= DeviceContext::Middle | DeviceContext::SingleLine;
    else if (properties.vbottom)
        flags |= DeviceContext::Bottom | DeviceContext::SingleLine;
    if (properties.ellipsis) flags |= DeviceContext::WordEllipsis;
    if (properties.wrap) flags |= DeviceContext::WordBreak;
    return flags;
}

int u_statictext::of_drawtext(const DeviceContext& ahdc) {
    of_createfont();
    const QFont& font = properties.bold ? iul_fontbold : iul_font;
    // Pixels taken off the width and height: 0 without a border, 2 for box, 4 for any other style.
    // A control 100 pixels wide with a box border leaves 98, counted from the left edge.
    const int room = !properties.border ? 0 : properties.borderstyle == box ? 2 : 4;
    const QRect area(0, 0, units::toPixelsX(unitWidth()) - room,
                     units::toPixelsY(unitHeight()) - room);
    const QColor colour = plain(properties.fontcolor);
    // Dividing by 10.0 keeps the tenths: an escapement of 455 turns the text by 45.5 degrees.
    if (properties.escapement)
        ahdc.turnedText(area, properties.text, font, colour, textFlags(),
                        properties.escapement / 10.0);
    else
        ahdc.text(area, properties.text, font, colour, textFlags());
    return 1;
}
