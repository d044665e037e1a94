#pragma once
#include "glimora/painter/gradient_painter.h"
#include "glimora/painter/item_picture.h"
#include "glimora/tabs/tabstrip.h"

/// The painter of the tab control and its parts.
class n_cst_tabstrip_gradient : public GradientPainter {
  public:
    /// What the tabs of a row have in common.
    struct Row {
        QSize size;  ///< of the strip, in pixels
        quint32 bordercolor;
        std::span<const ItemPicture> images;
        bool bottom;  ///< the row lies below the pages
        bool boldselected;
        int start;  ///< the first tab to draw, counted from 1
    };

    /// The line along the pages, then the tabs as they are laid out, each over the one before.
    int of_drawtabs(const QWidget* ado_palette, std::span<const tabstrip> ast_tab, const Row& row);
    /// In pixels, as of_drawtabs() writes it.
    static int captionWidth(const QString& caption, bool bold);

  private:
    void drawTab(const QWidget* strip, const tabstrip& tab, const Row& row);
};
