/*
 * Paints a control's background in one of five styles, and texts with an optional shadow.
 * of_verticalgradient() picks the method by the style's number. The vista and custom methods have
 * of_setdevicecontext() prepare the control and go on only if that succeeds, then lay the frame
 * with its fill, and the bands over it. The flag for the border is a member that drawFrame()
 * reads, so each method sets it before it draws.
 */
#include "glimora/painter/n_cst_xpheader_gradient.h"

#include "glimora/theme/n_cst_theme.h"

namespace {
constexpr quint32 kWhite = 0xffffff;
constexpr int kShadowOffset = 26;  ///< layout units, both ways
}  // namespace

void n_cst_xpheader_gradient::of_verticalgradient(quint32 al_color1, quint32 al_color2,
                                                  const QWidget* ado_palette, bool ab_displayborder,
                                                  quint32 al_bordercolor, int ai_style) {
    using Self = n_cst_xpheader_gradient;
    // The style number is the index, so the entries must keep the order of the styles, from xp to
    // custom. The check below keeps other numbers from reaching beyond the table.
    static constexpr decltype(&Self::of_customgradient) styles[] = {
        &Self::of_xpgradient, &Self::of_vista1gradient, &Self::of_vista2gradient,
        &Self::of_vista3gradient, &Self::of_customgradient};
    if (ai_style < xp || ai_style > custom) return;
    const auto paint = styles[ai_style];
    (this->*paint)(al_color1, al_color2, ado_palette, ab_displayborder, al_bordercolor);
}

void n_cst_xpheader_gradient::drawFrame(quint32 frame, quint32 inside) const {
    // Without a border the inside is not filled either, and the bands alone make up the
    // background.
    if (il_hdc && ib_displayborder) il_hdc->rectangle(dc_rect, plain(frame), plain(inside));
}

void n_cst_xpheader_gradient::drawBand(QRect area, quint32 top, quint32 bottom,
                                       int rounding) const {
    if (il_hdc) il_hdc->roundedGradient(area, rounding, plain(top), plain(bottom));
}

void n_cst_xpheader_gradient::of_vista1gradient(quint32 al_color1, quint32 al_color2,
                                                const QWidget* ado_palette, bool ab_displayborder,
                                                quint32 al_bordercolor) {
    ib_displayborder = ab_displayborder;
    if (!of_setdevicecontext(ado_palette, vistaoriginal, ab_displayborder)) return;
    const quint32 light = n_cst_theme::of_lightencolor(90, al_color1);
    drawFrame(al_bordercolor, al_color2);
    drawBand(vistacorner1, light, al_color2);
    // Mirrors the band above, so both have al_color2 where they meet and the light shade at the
    // outer edges.
    drawBand(vistacorner3, al_color2, light);
}

void n_cst_xpheader_gradient::of_vista2gradient(quint32 al_color1, quint32 al_color2,
                                                const QWidget* ado_palette, bool ab_displayborder,
                                                quint32 al_bordercolor) {
    of_vista1gradient(al_color1, al_color2, ado_palette, ab_displayborder, al_bordercolor);
    // of_vista1gradient() does not report whether it drew, so a missing control has to be caught
    // here again, before dc_rect is used.
    if (!ado_palette) return;
    const quint32 darker =
        n_cst_theme::of_midcolor(al_color2, n_cst_theme::of_midcolor(al_color2, 0));
    const int right = dc_rect.width() - 1, bottom = dc_rect.height() - 1;
    // In a control 41 high, bottom is 40 and the framed band starts at row 40 * 53 / 100 = 21.
    // Without a frame it starts at row 14 whatever the height, and its far edges are set 4 further
    // out. Equal colours at both ends make it solid.
    drawBand(ab_displayborder ? between(2, bottom * 53 / 100, right, bottom)
                              : between(0, 14, right + 4, bottom + 4),
             darker, darker);
}

void n_cst_xpheader_gradient::drawOverlappingBands(quint32 edge, quint32 middle, quint32 frame,
                                                   int stripTop) const {
    drawFrame(frame, middle);
    drawBand(vistacorner1, edge, middle);
    // Lies over the upper band and under the lower one, so the order matters. With a `stripTop` of
    // 0 it hides the upper band's fade from the top on; with 10 the first ten rows keep it. It
    // stops 16 short of the bottom of `corner`.
    drawBand(corner.adjusted(1, stripTop, 0, -16), middle, middle, 4);
    drawBand(vistacorner3, middle, edge);
}

void n_cst_xpheader_gradient::of_vista3gradient(quint32, quint32 al_color2,
                                                const QWidget* ado_palette, bool ab_displayborder,
                                                quint32 al_bordercolor) {
    ib_displayborder = ab_displayborder;
    if (of_setdevicecontext(ado_palette))
        drawOverlappingBands(kWhite, al_color2, al_bordercolor, 0);
}

void n_cst_xpheader_gradient::of_customgradient(quint32 al_color1, quint32 al_color2,
                                                const QWidget* ado_palette, bool ab_displayborder,
                                                quint32 al_bordercolor) {
    ib_displayborder = ab_displayborder;
    if (of_setdevicecontext(ado_palette))
        drawOverlappingBands(al_color1, al_color2, al_bordercolor, 10);
}

int n_cst_xpheader_gradient::of_drawtext(const QWidget* ado_palette, const Text& text) {
    // The shadow goes first, so that the text itself is written over it.
    if (ado_palette && text.displayshadow) drawShadow(text);
    return drawTextInUnits(ado_palette, text, text.align == align_left ? OwnWidth : WholeBox);
}

void n_cst_xpheader_gradient::drawShadow(Text text) {
    // Takes the shade from the caller's colour and in the same step turns the text white for the
    // first pass. That white copy lies where the text will be, the shaded one 26 units to the
    // right and below. `text` is a copy, so the caller's colour and edges stay as they were.
    const quint32 shade = n_cst_theme::of_lightencolor(120, std::exchange(text.color, kWhite));
    write(text, boxOf(text));
    text.color = shade;
    text.right += text.x + kShadowOffset;
    text.bottom += text.y + kShadowOffset;
    text.x += kShadowOffset;
    text.y += kShadowOffset;
    write(text, boxOf(text));
}
