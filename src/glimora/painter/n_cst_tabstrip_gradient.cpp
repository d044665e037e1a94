/*
 * Paints a row of tabs: first the line along the pages, then the visible tabs on top of it. The
 * line has to come first, because a selected tab covers its part of it with its own colour.
 * drawTab() works from the back to the front with gradient, caption, outline and picture. Shapes
 * and pictures are placed in pixels, captions in layout units, hence the conversions both ways.
 */
#include "glimora/painter/n_cst_tabstrip_gradient.h"

#include "runtime/draw/colours.h"
#include "runtime/draw/fonts.h"
#include "runtime/draw/units.h"

namespace {
// Shared by captionWidth() and drawTab(): if they differed, tabs would be laid out for another
// width than their captions take.
constexpr char kFace[] = "Tahoma";
constexpr int kFontSize = 11, kPictureSize = 16;

/// Below the pages an outline ends one row short of their line, and would leave a hole in the
/// tab's side.
QPolygon reachingThePages(QPolygon points) {
    points.prepend(QPoint(points.first().x(), 0));
    points.append(QPoint(points.last().x(), 0));
    return points;
}
}  // namespace

int n_cst_tabstrip_gradient::captionWidth(const QString& caption, bool bold) {
    return DeviceContext::measure({}, caption, fonts::pixels(kFace, kFontSize, bold), 0).width();
}

int n_cst_tabstrip_gradient::of_drawtabs(const QWidget* ado_palette,
                                         std::span<const tabstrip> ast_tab, const Row& row) {
    if (!il_hdc) return 1;
    const int base = row.bottom ? 0 : row.size.height() - 1;
    il_hdc->line({0, base}, {row.size.width(), base}, plain(row.bordercolor));
    // A start of 0 or less counts as 1; without qMax() it would turn into a huge unsigned index. A
    // start past the last tab draws none.
    for (size_t i = qMax(row.start, 1) - 1; i < ast_tab.size(); ++i) {
        const tabstrip& tab = ast_tab[i];
        // An empty polygon has a null bounding rectangle, which intersects nothing, so drawTab()
        // can rely on a first and a last point.
        if (tab.ab_visible && tab.ast_point.boundingRect().intersects(QRect({}, row.size)))
            drawTab(ado_palette, tab, row);
    }
    return 1;
}

void n_cst_tabstrip_gradient::drawTab(const QWidget* strip, const tabstrip& tab, const Row& row) {
    const QPolygon shape = row.bottom ? reachingThePages(tab.ast_point) : tab.ast_point;
    // Taken from the strip, not from the tab, so the shades of all tabs line up. In a strip 25
    // high these are rows 3 to 24 above the pages, and 1 to 21 below them.
    const QRect shaded =
        QRect({}, row.size).adjusted(0, row.bottom ? 1 : 3, 0, row.bottom ? -3 : 0);
    il_hdc->gradientWithin(shape, shaded, plain(tab.al_backcolor1), plain(tab.al_backcolor2));

    const int textY = row.bottom ? 16 : 22;
    // The picture begins 2 pixels into the tab's text area and is 16 wide, so a caption at 21
    // keeps 3 pixels away from it.
    of_drawtext(strip, {.text = tab.as_tab_text,
                        .color = tab.ab_enabled ? tab.al_textcolor : colours::rgb(100, 100, 100),
                        .font = kFace,
                        .size = kFontSize,
                        .bold = row.boldselected && tab.ab_selected,
                        .x = units::fromPixelsX(tab.al_textx + (tab.al_pic_index > 0 ? 21 : 5)),
                        .y = textY,
                        .bottom = 76});
    il_hdc->outline(shape, plain(row.bordercolor));
    if (tab.al_pic_index > 0 && size_t(tab.al_pic_index) <= row.images.size()) {
        const QPoint at(tab.al_textx + 2, units::toPixelsY(textY - 4));
        row.images[tab.al_pic_index - 1].draw(*il_hdc, at, kPictureSize, tab.ab_enabled);
    }
    // The selected tab opens onto its page.
    if (tab.ab_selected)
        il_hdc->line(shape.first() + QPoint(1, 0), shape.last(), plain(tab.al_backcolor2));
}
