#include "glimora/painter/gradient_painter.h"

#include <QWidget>

#include "runtime/draw/fonts.h"
#include "runtime/draw/units.h"

namespace {
/// From edges; the right and bottom ones are exclusive, as everywhere in drawing.
QRect between(int left, int top, int right, int bottom) {
    return QRect(left, top, right - left, bottom - top);
}
}  // namespace

int GradientPainter::of_sethdc(const DeviceContext* al_hdc) {
    il_hdc = al_hdc;
    return 1;
}

bool GradientPainter::of_setdevicecontext(const QWidget* ado_palette) {
    if (!ado_palette) return false;
    dc_rect = ado_palette->rect();
    const int right = dc_rect.width(), bottom = dc_rect.height();
    const int inset = ib_displayborder ? 1 : 0;
    corner = between(inset, inset, right - inset, bottom - inset);
    // The bands overlap: the upper one ends at 35 % of the height, the lower one starts at 32.5 %.
    vistacorner1 = between(inset, inset, right - inset, bottom * 35 / 100);
    vistacorner3 = between(inset, bottom * 325 / 1000 - 1 + inset, right - inset, bottom - inset);
    return true;
}

bool GradientPainter::of_setdevicecontext(const QWidget* ado_palette, int ai_style,
                                          bool ab_border) {
    if (!ado_palette) return false;
    dc_rect = ado_palette->rect();
    if (ai_style != vistaoriginal) return true;
    const int right = dc_rect.width(), bottom = dc_rect.height();
    const int inset = ab_border ? 2 : 0;
    corner = between(1, 1, right - 1, bottom - 1);
    vistacorner1 = between(inset, inset, right - inset, bottom * 52 / 100);
    vistacorner3 = between(inset, bottom * 53 / 100, right - inset, bottom - inset);
    return true;
}

void GradientPainter::fill(quint32 top, quint32 bottom, quint32 frame) const {
    if (!il_hdc) return;
    il_hdc->gradient(ib_displayborder ? corner.adjusted(-1, -1, 1, 1) : corner, plain(top),
                     plain(bottom), DeviceContext::Down,
                     ib_displayborder ? plain(frame) : QColor());
}

void GradientPainter::of_verticalgradient(quint32 al_color1, quint32 al_color2) {
    fill(al_color1, al_color2, 0xffffff);
}

void GradientPainter::of_verticalgradient(quint32 al_color1, quint32 al_color2,
                                          const QWidget* ado_palette) {
    if (of_setdevicecontext(ado_palette)) of_verticalgradient(al_color1, al_color2);
}

void GradientPainter::of_xpgradient(quint32 al_color1, quint32 al_color2,
                                    const QWidget* ado_palette, bool ab_displayborder,
                                    quint32 al_bordercolor) {
    ib_displayborder = ab_displayborder;
    if (of_setdevicecontext(ado_palette)) fill(al_color1, al_color2, al_bordercolor);
}

void GradientPainter::of_verticalgradient(quint32 al_color1, quint32 al_color2,
                                          const QWidget* ado_palette, bool ab_displayborder,
                                          quint32 al_bordercolor, int ai_style) {
    if (ai_style == xp)
        of_xpgradient(al_color1, al_color2, ado_palette, ab_displayborder, al_bordercolor);
}

int GradientPainter::of_createfont(const QString& as_name, int al_size, bool ab_underline) {
    iul_font = fonts::pixels(as_name, al_size, false, false, ab_underline);
    iul_fontbold = fonts::pixels(as_name, al_size, true, false, ab_underline);
    return 1;
}

int GradientPainter::of_drawtext(const QWidget* ado_palette, const Text& text) {
    if (text.text.trimmed().isEmpty()) {
        il_newwidth = 1;
        il_newheight = text.bottom;
        return 0;
    }
    if (!of_setdevicecontext(ado_palette)) return 0;

    of_createfont(text.font, text.size, text.underline);
    const QFont& font = text.bold ? iul_fontbold : iul_font;
    const int wrap = text.wordwrap ? DeviceContext::WordBreak : 0;
    const int flags = text.align | (text.elipse ? DeviceContext::WordEllipsis : wrap);

    const QRect given = units::toPixels(text.x, text.y, text.right - text.x, text.bottom - text.y);
    QRect area = given;
    if (!text.elipse) area = DeviceContext::measure(given, text.text, font, wrap);
    if (flags == align_right) area.setRight(given.right());

    if (il_hdc) il_hdc->text(area, text.text, font, plain(text.color), flags);
    il_newwidth = units::fromPixelsX(area.x() + area.width());
    il_newheight = units::fromPixelsY(area.y() + area.height());
    return 1;
}
