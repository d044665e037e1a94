#include "glimora/painter/n_cst_xplistbar_gradient.h"

void n_cst_xplistbar_gradient::of_horizontalgradient(quint32 al_color1, quint32 al_color2,
                                                     const QWidget* ado_palette, bool ab_border) {
    of_setdevicecontext(ado_palette);
    ib_displayborder = ab_border;
    of_horizontalgradient(al_color1, al_color2);
}

void n_cst_xplistbar_gradient::of_horizontalgradient(quint32 al_color1, quint32 al_color2) const {
    if (!il_hdc) return;
    // Items are flat in every theme, and too many to be drawn column by column.
    if (al_color1 == al_color2)
        il_hdc->fill(corner, plain(al_color1));
    else
        il_hdc->gradient(corner, plain(al_color1), plain(al_color2), DeviceContext::Across);
}

void n_cst_xplistbar_gradient::of_drawcircle(int x1, int y1, int x2, int y2, quint32 al_color1,
                                             quint32 al_color2) const {
    if (!il_hdc) return;
    // The outer one is solid: between two mere outlines, dots of the fill would show in the ring.
    il_hdc->ellipse(between(x1 - 1, y1 - 1, x2 + 1, y2 + 1), plain(al_color1), plain(al_color1));
    il_hdc->ellipse(between(x1, y1, x2, y2), plain(al_color1), plain(al_color2));
}
