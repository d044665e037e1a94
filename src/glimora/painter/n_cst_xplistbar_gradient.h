#pragma once
#include "glimora/painter/gradient_painter.h"

/// The painter of the list bar and its parts.
class n_cst_xplistbar_gradient : public GradientPainter {
  public:
    /// Fills the control from left to right and never frames it. With `ab_border` the next fill,
    /// not this one, leaves the outermost pixels alone.
    void of_horizontalgradient(quint32 al_color1, quint32 al_color2, const QWidget* ado_palette,
                               bool ab_border);
    /// The same over the control measured last.
    void of_horizontalgradient(quint32 al_color1, quint32 al_color2) const;

    /// Here a line is double, and so looks etched, unless it is told not to be.
    void of_drawline(int x1, int y1, int x2, int y2, quint32 al_color1,
                     bool ab_double = true) const {
        GradientPainter::of_drawline(x1, y1, x2, y2, al_color1, ab_double);
    }
    /// A disc in the second colour between edges in pixels. Its ring in the first colour is two
    /// pixels wide, of which one lies outside the edges.
    void of_drawcircle(int x1, int y1, int x2, int y2, quint32 al_color1, quint32 al_color2) const;
};
