#pragma once
#include "glimora/canvas/u_canvas.h"
#include "glimora/painter/n_cst_toolbarstrip_gradient.h"
#include "glimora/toolbar/toolbar_strip_owner.h"

/// Base of what stands on a toolbar strip. The strip treats all items alike through these
/// functions; here they do nothing. An item draws with its own painter in the strip's colours, and
/// draws nothing before it has a strip.
class u_cst_toolbarstripitem : public u_canvas {
  public:
    using u_canvas::u_canvas;

    int onpaint(const DeviceContext& hdc) final;

    int of_setparent(ToolbarStripOwner* auo_parent);
    /// Shows at the next paint.
    int of_setstyle(int al_style);

    virtual int of_displaytext(bool /*ab_display*/) { return 1; }
    virtual QString of_gettext() const { return {}; }
    virtual int of_setenabled(bool /*ab_switch*/) { return 1; }
    virtual int of_setimage(const QString& /*as_image*/) { return 0; }
    virtual QString of_getimage() const { return {}; }

  protected:
    virtual void draw(const DeviceContext& hdc) = 0;
    /// Fills the item between two colours of the strip, framed in a third if one is named.
    void drawBackground(const char* top, const char* bottom, const char* frame = nullptr);

    ToolbarStripOwner* iuo_parent = nullptr;
    n_cst_toolbarstrip_gradient in_gradient;

  private:
    int il_currentstyle = GradientPainter::xp;
};
