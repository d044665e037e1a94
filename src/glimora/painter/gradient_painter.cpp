/*
 * Measures a control, fills it with a gradient and writes texts and lines on it.
 * of_setdevicecontext() renews the rectangles, and fill() uses whatever was measured last, so
 * measuring has to come first. Texts are turned from layout units into pixels, measured, written
 * and, through drawTextInUnits(), reported back in layout units. Measuring a text needs no device
 * context; the drawing calls test for one, so the same path serves to find out a height.
 */
#include "glimora/painter/gradient_painter.h"

#include <QWidget>

#include "runtime/draw/fonts.h"
#include "runtime/draw/units.h"

namespace {
int wrapOf(const GradientPainter::Text& text) {
    return text.wordwrap ? DeviceContext::WordBreak : 0;
}
int flagsOf(const GradientPainter::Text& text) {
    return text.align | (text.elipse ? DeviceContext::WordEllipsis : wrapOf(text));
}
}  // namespace

int GradientPainter::of_sethdc(const DeviceContext* al_hdc) {
    // The pointer is kept but not owned: the context has to outlive its use here or be replaced by
    // null.
    il_hdc = al_hdc;
    return 1;
}

bool GradientPainter::of_setdevicecontext(const QWidget* ado_palette) {
    if (!ado_palette) return false;
    dc_rect = ado_palette->rect();
    const int right = dc_rect.width(), bottom = dc_rect.height();
    // The inset comes from the flag as it stands, so ib_displayborder has to be set before the
    // control is measured.
    const int inset = ib_displayborder ? 1 : 0;
    corner = between(inset, inset, right - inset, bottom - inset);
    // The bands overlap: the upper one ends at 35 % of the height, the lower one starts at 32.5 %.
    vistacorner1 = between(inset, inset, right - inset, bottom * 35 / 100);
    // The multiplication comes before the division to keep the fraction in integers. At a height
    // of 200 without a frame the upper band ends at 70 and this one begins at 65 - 1 = 64.
    vistacorner3 = between(inset, bottom * 325 / 1000 - 1 + inset, right - inset, bottom - inset);
    return true;
}

bool GradientPainter::of_setdevicecontext(const QWidget* ado_palette, int ai_style,
                                          bool ab_border) {
    if (!ado_palette) return false;
    dc_rect = ado_palette->rect();
    // For the other styles only dc_rect is renewed; corner and the bands keep the values of an
    // earlier measurement.
    if (ai_style != vistaoriginal) return true;
    const int right = dc_rect.width(), bottom = dc_rect.height();
    const int inset = ab_border ? 2 : 0;
    corner = between(1, 1, right - 1, bottom - 1);
    // Here the bands do not overlap: at a height of 200 without a border the upper one ends at 104
    // and the lower one begins at 106.
    vistacorner1 = between(inset, inset, right - inset, bottom * 52 / 100);
    vistacorner3 = between(inset, bottom * 53 / 100, right - inset, bottom - inset);
    return true;
}

void GradientPainter::fill(quint32 top, quint32 bottom, quint32 frame) const {
    if (!il_hdc) return;
    // With a frame, corner lies one pixel inside and is widened again to include the frame: a
    // control of 100 by 50 has a corner of 98 by 48 and is filled in full. An invalid colour
    // stands for no frame.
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
    // Set before measuring, which reads it. It also outlasts the call and decides whether later
    // gradients without a frame argument get one.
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

QRect GradientPainter::boxOf(const Text& text) {
    return units::toPixels(text.x, text.y, text.right - text.x, text.bottom - text.y);
}

const QFont& GradientPainter::fontOf(const Text& text) {
    // Both weights are made anew for each text, and the returned reference points to a member, so
    // it holds only until the next call.
    of_createfont(text.font, text.size, text.underline);
    return text.bold ? iul_fontbold : iul_font;
}

void GradientPainter::write(const Text& text, QRect box) {
    if (il_hdc && !box.isEmpty())
        il_hdc->text(box, text.text, fontOf(text), plain(text.color), flagsOf(text));
}

int GradientPainter::drawTextInPixels(const QWidget* ado_palette, const Text& text, QRect box,
                                      Span span) {
    if (text.text.trimmed().isEmpty()) {
        il_newwidth = 1;
        // A blank text counts as reaching the bottom of its box. The value stays in layout units,
        // because drawTextInUnits() converts nothing after a 0.
        il_newheight = text.bottom;
        return 0;
    }
    if (!of_setdevicecontext(ado_palette)) return 0;

    QRect area = box;
    // A text to be shortened keeps the given box, whose right edge decides where it is cut; the
    // others shrink to the measured size.
    if (!text.elipse) area = DeviceContext::measure(box, text.text, fontOf(text), wrapOf(text));
    // Measuring may have narrowed the area to the text. A right-aligned text needs the given edge
    // back: in a box from 10 to 199 a text 60 wide would otherwise end at 69.
    if (span == WholeBox) area.setRight(box.right());
    write(text, area);
    // The edge is exclusive: an area at 10 with a width of 60 gives 70.
    il_newwidth = area.x() + area.width();
    il_newheight = area.y() + area.height();
    return 1;
}

int GradientPainter::drawTextInUnits(const QWidget* ado_palette, const Text& text, Span span) {
    if (!drawTextInPixels(ado_palette, text, boxOf(text), span)) return 0;
    il_newwidth = units::fromPixelsX(il_newwidth);
    il_newheight = units::fromPixelsY(il_newheight);
    return 1;
}

int GradientPainter::of_drawtext(const QWidget* ado_palette, const Text& text) {
    // Compares all flags together, so a right-aligned text that also wraps is aligned within its
    // own width. For a shortened one the span makes no difference, as its box is not measured.
    return drawTextInUnits(ado_palette, text, flagsOf(text) == align_right ? WholeBox : OwnWidth);
}

int GradientPainter::of_drawpattern(const QWidget* ado_palette, const QString& as_text,
                                    quint32 al_color, const QString& as_font, int al_size,
                                    int al_width, int al_height) {
    if (!of_setdevicecontext(ado_palette)) return 0;
    constexpr int length = 120;
    // Repeating 120 times makes even a single character long enough before the cut: two characters
    // give 240, of which 120 remain. An empty text stays empty.
    Text row{.text = as_text.repeated(length).left(length),
             .color = al_color,
             .font = as_font,
             .size = al_size,
             .x = 10,
             .right = al_width - 10};
    // The second row begins 50 units below the first. Both boxes reach below the given height: at
    // 200 they end at 245 and 284.
    for (const auto& [top, below] : {std::pair(14, 45), std::pair(64, 84)}) {
        row.y = top;
        row.bottom = al_height + below;
        write(row, boxOf(row));
    }
    return 1;
}

void GradientPainter::drawLine(int x1, int y1, int x2, int y2, QColor colour, QPoint shift) const {
    const auto x = units::toPixelsX, y = units::toPixelsY;
    if (il_hdc) il_hdc->line(QPoint(x(x1), y(y1)), QPoint(x(x2), y(y2)), colour, shift);
}

void GradientPainter::of_drawline(int x1, int y1, int x2, int y2, quint32 al_color1,
                                  bool ab_double) const {
    drawLine(x1, y1, x2, y2, plain(al_color1), {});
    // Drawn after the coloured line and shifted down by one thickness, so it does not cover that
    // line.
    if (ab_double) drawLine(x1, y1, x2, y2, Qt::white, {0, 1});
}
