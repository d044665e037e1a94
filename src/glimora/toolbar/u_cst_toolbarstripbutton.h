#pragma once
#include "glimora/canvas/carried_control.h"
#include "glimora/canvas/mouse_capture.h"
#include "glimora/painter/item_picture.h"
#include "glimora/toolbar/u_cst_toolbarstripitem.h"
#include "glimora/tooltip/n_cst_tooltip.h"

/// A button of a toolbar strip: a picture, a caption or both. It can carry a control of the window
/// beside its caption instead; then it shows no hover and pressed colours.
///
/// It is as wide as its caption needs. That is found out while it paints; the strip is laid out
/// anew once the paint is over.
class u_cst_toolbarstripbutton : public u_cst_toolbarstripitem, public MouseCapture {
  public:
    enum Type { button = 1, object = 2 };

    explicit u_cst_toolbarstripbutton(QWidget* parent);

    int of_settext(const QString& as_text);
    QString of_gettext() const override { return is_text; }
    int of_setimage(const QString& as_image) override;
    QString of_getimage() const override { return is_image; }
    /// A button without a picture always shows its caption.
    int of_displaytext(bool ab_display) override;
    int of_setenabled(bool ab_switch) override;
    int of_settype(int ai_type);
    /// The control to carry.
    int of_setobject(ControlBase* ado_object);

  protected:
    void draw(const DeviceContext& hdc) override;
    void showEvent(QShowEvent*) override;
    void changeEvent(QEvent* event) override;

    void mousemove(int xpos, int ypos) override;
    void mouseleave(int xpos, int ypos) override;
    void lbuttondown(int xpos, int ypos) override;
    void lbuttonup(int xpos, int ypos) override;

  private:
    void mouseenter();
    void drawLook();
    void drawCaption();
    void fitToCaption();
    /// The name by which the strip's mouse events know this item.
    QString identity() const;
    ControlBase* carried() const { return ido_object.get(); }

    QString is_text, is_image;
    ItemPicture picture_;
    n_cst_tooltip inv_tooltip;
    int il_id;
    int il_currenttype = button;
    CarriedControl ido_object{this};
    bool ib_displaytext = false;
    bool ib_selected = false;    ///< pressed and not yet released
    bool ib_mouseleave = false;  ///< while pressed: the pointer is outside
    int il_oldwidth = 0;         ///< the caption's right edge that the width was made for
};
