#pragma once
#include "glimora/canvas/hover_part.h"
#include "glimora/painter/item_picture.h"
#include "glimora/painter/n_cst_xpheader_gradient.h"

/// A title band in its owner's colours "HEADER1" and "HEADER2": a large caption at the left, a
/// small one at the right, and a picture at either end. A position that is neither changes no
/// caption and shows no picture. Every setter repaints.
class CaptionBand : public HoverPart<Themed, n_cst_xpheader_gradient> {
  public:
    enum Position { right = 1, left = 2 };

    int of_settext(const QString& as_text, int al_pos);
    QString of_gettext(int al_pos) const;
    int of_settextcolor(quint32 al_color, int al_pos);
    int of_setimage(const QString& as_image, int ai_pos);
    QString of_getimage() const { return is_image; }
    int of_drawimage(const DeviceContext& ahdc) const;

    /// Places the captions anew, once there is an owner. A new size or picture does so by itself.
    void layOut();

  protected:
    CaptionBand(QWidget* parent, const char* name);

    virtual quint32 frameColour() const = 0;
    /// Whether the picture is given room and drawn.
    virtual bool showsPicture() const = 0;

    void draw(const DeviceContext& hdc) override;
    void unitsResized() override { layOut(); }
    // It looks the same under the pointer.
    void hoverBegan() override {}
    void hoverEnded() override {}

    bool ib_shadowtext = false;

  private:
    QString is_lefttext, is_righttext, is_image;
    quint32 il_leftcolor = 0, il_rightcolor = 0;
    ItemPicture picture_;
    int il_imagepos = 0;
    /// In layout units: where the left caption begins, and the right edges of both.
    int il_leftx = 0, il_leftwidth = 0, il_rightwidth = 0;
};
