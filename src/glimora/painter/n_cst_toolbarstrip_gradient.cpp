/*
 * Draws the toolbar strip's lines. Their ends come in layout units and pass through pixel() on the
 * way to the device context; while there is none, nothing is drawn.
 */
#include "glimora/painter/n_cst_toolbarstrip_gradient.h"

#include "runtime/draw/units.h"

namespace {
QPoint pixel(int x, int y) { return QPoint(units::toPixelsX(x), units::toPixelsY(y)); }
}  // namespace

void n_cst_toolbarstrip_gradient::of_drawline(int x1, int y1, int x2, int y2,
                                              quint32 al_color1) const {
    if (il_hdc) il_hdc->line(pixel(x1, y1), pixel(x2, y2), plain(al_color1));
}

void n_cst_toolbarstrip_gradient::of_drawverticalline(int x1, int y1, int x2, int y2,
                                                      quint32 al_color1) const {
    of_drawline(x1, y1, x2, y2, al_color1);
    if (il_hdc) il_hdc->line(pixel(x1, y1), pixel(x2, y2), Qt::white, 1);
}
