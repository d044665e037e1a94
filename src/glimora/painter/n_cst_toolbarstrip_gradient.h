#pragma once
#include "glimora/painter/gradient_painter.h"

/// The painter of the toolbar strip and its items: the core, and lines between points in layout
/// units. A line leaves out its last pixel.
class n_cst_toolbarstrip_gradient : public GradientPainter {
  public:
    void of_drawline(int x1, int y1, int x2, int y2, quint32 al_color1) const;
    /// With a white line one pixel to the right, which makes it look etched.
    void of_drawverticalline(int x1, int y1, int x2, int y2, quint32 al_color1) const;
};
