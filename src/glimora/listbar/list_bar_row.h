#pragma once
#include "glimora/canvas/hover_part.h"
#include "glimora/listbar/list_bar_owner.h"
#include "glimora/painter/item_picture.h"
#include "glimora/painter/n_cst_xplistbar_gradient.h"

class u_cst_xplistbargroup;

/// What the header and the items of a group share: a caption, a picture, the hand pointer, and that
/// they do not hover where the bar has its scroll bands.
class ListBarRow : public HoverPart<u_cst_xplistbargroup, n_cst_xplistbar_gradient> {
  public:
    int of_settext(const QString& as_text);
    const QString& of_gettext() const { return is_text; }
    /// Any name but the empty one takes its room, also one that leads to no picture.
    int of_setimage(const QString& as_image);

  protected:
    ListBarRow(u_cst_xplistbargroup* group, const char* name, int height);

    /// The caption or the picture has been set.
    virtual void contentChanged() {}
    bool isExcluded(int xpos, int ypos) const override;

    quint32 colour(const char* slot) const;
    bool hasPicture() const { return hasPicture_; }
    /// At a point in layout units.
    void drawPicture(const DeviceContext& hdc, int x, int y) const;
    /// With its text and font, but neither colour nor edges.
    GradientPainter::Text caption() const {
        return {.text = is_text, .font = "Tahoma", .size = 11};
    }

  private:
    QString is_text;
    ItemPicture picture_;
    bool hasPicture_ = false;
};
