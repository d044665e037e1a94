#pragma once
#include "glimora/buttonbar/buttons.h"
#include "glimora/painter/gradient_painter.h"
#include "glimora/painter/item_picture.h"

/// The painter of the button list bar: buttons with a picture above a caption. Unlike the other
/// painters it takes and leaves pixels, not layout units.
class n_cst_buttonlistbar_gradient : public GradientPainter {
  public:
    /// Numbered pictures and the size that they are made to fit.
    struct ImageList {
        std::span<const ItemPicture> pictures = {};
        int size = 0;
    };

    /// The edges of the text, il_newwidth and il_newheight are pixels. It knows no shadow, and a
    /// text that is neither shortened nor wrapped stands at the left whatever its alignment.
    int of_drawtext(const QWidget* ado_palette, const Text& text) override;
    /// Those that reach into the rows from 0 to al_height. A picture has a square of il_imagesize;
    /// a larger one is cut to it.
    int of_drawbuttons(const QWidget* ado_palette, std::span<const buttons> ast_buttons,
                       quint32 al_bordercolor, ImageList al_imagelist, bool ab_boldselected,
                       int il_imagesize, int al_height);

    /// Of a caption in regular weight that is wrapped to that width; 0 for a blank one.
    static int captionHeight(const QWidget* bar, const QString& caption, int width);

  private:
    void drawHighlight(const buttons& button, quint32 border) const;
    void drawPicture(const buttons& button, ImageList images, int size) const;
};
