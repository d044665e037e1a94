#pragma once
#include "glimora/painter/gradient_painter.h"

/// The painter of the toolbar strip and its items.
class n_cst_toolbarstrip_gradient : public GradientPainter {
  public:
    /// With a white line one pixel to the right, which makes it look etched.
    void of_drawverticalline(int x1, int y1, int x2, int y2, quint32 al_color1) const {
        of_drawline(x1, y1, x2, y2, al_color1);
        drawLine(x1, y1, x2, y2, Qt::white, {1, 0});
    }
};
