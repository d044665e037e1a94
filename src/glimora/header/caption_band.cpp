/*
 * Paints a band with a gradient, two captions and a picture at one end. The setters store what
 * they are given and ask for a repaint; of_setimage() gets its repaint through layOut(), which
 * turns the picture's side and the band's width into the text edges. draw() reads those edges and
 * works from back to front: the gradient covers the area first, then come the captions, and the
 * picture last.
 */
#include "glimora/header/caption_band.h"

#include "runtime/draw/units.h"

CaptionBand::CaptionBand(QWidget* parent, const char* name) : ThemedPart(parent, name) {
    place(0, 0, 603, 104);
}

int CaptionBand::of_settext(const QString& as_text, int al_pos) {
    if (al_pos == left) is_lefttext = as_text;
    if (al_pos == right) is_righttext = as_text;
    setRedraw(true);
    return 1;
}

QString CaptionBand::of_gettext(int al_pos) const {
    return al_pos == left ? is_lefttext : al_pos == right ? is_righttext : QString();
}

int CaptionBand::of_settextcolor(quint32 al_color, int al_pos) {
    if (al_pos == left) il_leftcolor = al_color;
    if (al_pos == right) il_rightcolor = al_color;
    setRedraw(true);
    return 1;
}

int CaptionBand::of_setimage(const QString& as_image, int ai_pos) {
    is_image = as_image;
    il_imagepos = ai_pos;
    // layOut() reads the position and may let showsPicture() decide by the picture, so it has to
    // run after all three have been set.
    picture_.load(as_image);
    layOut();
    return 1;
}

void CaptionBand::layOut() {
    // Without an owner the edges stay as they are; the layout has to be asked for again once there
    // is one.
    if (!iuo_parent) return;
    const bool shown = showsPicture();
    if (!shown || il_imagepos == left || il_imagepos == right) {
        // A picture at the left begins at 16, so the caption moves from 24 to 110. At a width of
        // 603 with such a picture the right caption ends at 603 - 43 = 560; with the picture at
        // the right it ends at 603 - 135 = 468.
        il_leftx = shown && il_imagepos == left ? 110 : 24;
        il_rightwidth = unitWidth() - (shown && il_imagepos == right ? 135 : 43);
    }
    // Must follow the choice of il_leftx, on which it depends: at 603 wide with a picture at the
    // left it is 603 - 110 - 10 = 483. draw() passes it as an edge, not as a width.
    il_leftwidth = unitWidth() - il_leftx - 10;
    setRedraw(true);
}

void CaptionBand::draw(const DeviceContext& hdc) {
    in_gradient.of_verticalgradient(iuo_parent->of_getcolor("HEADER1"),
                                    iuo_parent->of_getcolor("HEADER2"), this, true, frameColour(),
                                    drawingStyle());
    in_gradient.of_drawtext(this, {.text = is_lefttext,
                                   .color = il_leftcolor,
                                   .font = "Arial",
                                   .size = 16,
                                   .bold = true,
                                   .x = il_leftx,
                                   .y = 10,
                                   .right = il_leftwidth,
                                   .bottom = 80,
                                   .displayshadow = ib_shadowtext});
    // The two caption boxes overlap over nearly the whole band, so long captions can meet; this
    // one is written second.
    in_gradient.of_drawtext(this, {.text = is_righttext,
                                   .color = il_rightcolor,
                                   .font = "Tahoma",
                                   .size = 12,
                                   .align = GradientPainter::align_right,
                                   .x = 18,
                                   .y = 20,
                                   .right = il_rightwidth,
                                   .bottom = 80,
                                   .displayshadow = ib_shadowtext});
    of_drawimage(hdc);
}

int CaptionBand::of_drawimage(const DeviceContext& ahdc) const {
    if (!iuo_parent || !showsPicture() || (il_imagepos != left && il_imagepos != right)) return 1;
    // At the right the picture begins 90 units before the edge, at 513 for a width of 603, which
    // leaves 45 units after the end of the right caption at 468.
    const int x = il_imagepos == left ? 16 : unitWidth() - 90;
    picture_.draw(ahdc, QPoint(units::toPixelsX(x), units::toPixelsY(16)), 16, true);
    return 1;
}
