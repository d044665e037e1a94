#pragma once
#include "glimora/painter/gradient_painter.h"

/// The painter that knows all five styles, and shadows under texts. Beside xp each style is two
/// bands that are light at the control's edges and have the second colour where they meet.
class n_cst_xpheader_gradient : public GradientPainter {
  public:
    using GradientPainter::of_verticalgradient;
    /// Draws nothing for a style that is none of the five.
    void of_verticalgradient(quint32 al_color1, quint32 al_color2, const QWidget* ado_palette,
                             bool ab_displayborder, quint32 al_bordercolor, int ai_style) override;

    /// Style vistaembossed: the bands meet in the middle.
    void of_vista1gradient(quint32 al_color1, quint32 al_color2, const QWidget* ado_palette,
                           bool ab_displayborder, quint32 al_bordercolor);
    /// Style vistaoriginal: the same with a solid, darker lower part.
    void of_vista2gradient(quint32 al_color1, quint32 al_color2, const QWidget* ado_palette,
                           bool ab_displayborder, quint32 al_bordercolor);
    /// Style vistaglass: solid above, fading to white below. It has no use for the first colour.
    void of_vista3gradient(quint32 al_color1, quint32 al_color2, const QWidget* ado_palette,
                           bool ab_displayborder, quint32 al_bordercolor);
    /// Style custom: the bands meet at a third of the height.
    void of_customgradient(quint32 al_color1, quint32 al_color2, const QWidget* ado_palette,
                           bool ab_displayborder, quint32 al_bordercolor);

    /// Centres and right-aligns between the edges that are given.
    int of_drawtext(const QWidget* ado_palette, const Text& text) override;

  private:
    void drawFrame(quint32 frame, quint32 inside) const;
    void drawBand(QRect area, quint32 top, quint32 bottom, int rounding = 0) const;
    /// The bands that meet at a third, with a solid strip between them that begins at `stripTop`.
    void drawOverlappingBands(quint32 edge, quint32 middle, quint32 frame, int stripTop) const;
    void drawShadow(Text text);
};
