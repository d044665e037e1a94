/*
 * Draws a bar's buttons in pixels, each with a picture centred above a wrapped caption.
 * of_drawbuttons() skips the buttons outside the rows in view and paints the others from the back
 * to the front: highlight, caption, picture. captionBetween() describes the caption both for
 * drawing and for captionHeight(), so that font, size and wrapping agree when a bar measures its
 * buttons. Without a device context no button is drawn.
 */
#include "glimora/painter/n_cst_buttonlistbar_gradient.h"

#include "runtime/draw/colours.h"

namespace {
/// From the top of a button to its picture, and from the picture to the caption.
constexpr int kAbovePicture = 4, kAboveCaption = 2;

GradientPainter::Text captionBetween(const QString& caption, int left, int right) {
    return {.text = caption,
            .font = "tahoma",
            .size = 11,
            .align = GradientPainter::align_center,
            .x = left,
            .right = right,
            .wordwrap = true};
}
}  // namespace

int n_cst_buttonlistbar_gradient::of_drawtext(const QWidget* ado_palette, const Text& text) {
    Text drawn = text;
    if (!text.elipse && !text.wordwrap) drawn.align = align_left;
    // Asks the caller's alignment, not the copy's: a centred text that was just moved to the left
    // still gets WholeBox.
    const bool isAligned = text.align == align_center || text.align == align_right;
    return drawTextInPixels(ado_palette, drawn, between(text.x, text.y, text.right, text.bottom),
                            isAligned ? WholeBox : OwnWidth);
}

int n_cst_buttonlistbar_gradient::captionHeight(const QWidget* bar, const QString& caption,
                                                int width) {
    n_cst_buttonlistbar_gradient measurer;  // has no device context, so it draws nothing
    measurer.of_drawtext(bar, captionBetween(caption, 0, width));
    return measurer.il_newheight;
}

int n_cst_buttonlistbar_gradient::of_drawbuttons(const QWidget* ado_palette,
                                                 std::span<const buttons> ast_buttons,
                                                 quint32 al_bordercolor, ImageList al_imagelist,
                                                 bool ab_boldselected, int il_imagesize,
                                                 int al_height) {
    if (!il_hdc) return 1;
    for (const buttons& button : ast_buttons) {
        const QRect area = button.ast_point;
        // With al_height 200, a button 50 high is skipped from y = -51 upwards and from y = 201
        // downwards; one that just touches a limit is still drawn.
        if (area.y() + area.height() < 0 || area.y() > al_height) continue;
        if (button.ab_selected || button.ab_mouseover) drawHighlight(button, al_bordercolor);

        Text caption = captionBetween(button.as_text, area.x(), area.x() + area.width());
        // For a button at y = 10 with pictures of 32 the caption begins at 10 + 4 + 32 + 2 = 48.
        caption.y = area.y() + kAbovePicture + il_imagesize + kAboveCaption;
        caption.color = button.ab_enabled ? 0 : colours::rgb(100, 100, 100);
        caption.bold = ab_boldselected && button.ab_selected;
        of_drawtext(ado_palette, caption);
        drawPicture(button, al_imagelist, il_imagesize);
    }
    return 1;
}

void n_cst_buttonlistbar_gradient::drawHighlight(const buttons& button, quint32 border) const {
    const QColor top = plain(button.al_backcolor1), bottom = plain(button.al_backcolor2);
    const QRect outer = button.ast_point.adjusted(-1, -1, 0, 0);
    // At 150 % the outline is thinner than a pixel, and would leave a gap around the fill.
    il_hdc->roundedGradient(outer, 10, top, bottom);
    // A button at (10, 20) of 50 by 40 has its outer shape at (9, 19) with 51 by 41, and this
    // second fill at (10, 20) with 49 by 39. The outline comes last, or the fills would cover it.
    il_hdc->roundedGradient(outer.adjusted(1, 1, -1, -1), 7, top, bottom);
    il_hdc->roundedRectangle(outer, 10, plain(border));
}

void n_cst_buttonlistbar_gradient::drawPicture(const buttons& button, ImageList images,
                                               int size) const {
    // Pictures are numbered from 1, so 0 means none, and a number past the end of the list is
    // passed over.
    if (button.al_image < 1 || button.al_image > std::ssize(images.pictures) || size <= 0) return;
    const QRect area = button.ast_point;
    // Halving once, at the end, loses at most half a pixel: x = 10, width 75 and size 32 give 63 /
    // 2 = 31.
    const QPoint at((2 * area.x() + area.width() - size) / 2, area.y() + kAbovePicture);
    QPainter& painter = il_hdc->painter();
    painter.save();
    // Narrows a clip that is already set instead of replacing it. The save() and restore() around
    // it keep the cut from reaching the next button.
    if (size < images.size) painter.setClipRect(QRect(at, QSize(size, size)), Qt::IntersectClip);
    images.pictures[button.al_image - 1].draw(*il_hdc, at, images.size, button.ab_enabled);
    painter.restore();
}
