#pragma once
#include "glimora/canvas/themed_part.h"
#include "glimora/painter/n_cst_toolbarstrip_gradient.h"
#include "glimora/toolbar/toolbar_strip_owner.h"

/// Base of what stands on a toolbar strip. The strip treats all items alike through these
/// functions; here they do nothing.
class u_cst_toolbarstripitem : public ThemedPart<ToolbarStripOwner, n_cst_toolbarstrip_gradient> {
  public:
    using ThemedPart::ThemedPart;

    /// Shows at the next paint.
    int of_setstyle(int al_style) {
        il_currentstyle = al_style;
        return 1;
    }

    virtual int of_displaytext(bool /*ab_display*/) { return 1; }
    virtual QString of_gettext() const { return {}; }
    virtual int of_setenabled(bool /*ab_switch*/) { return 1; }
    virtual int of_setimage(const QString& /*as_image*/) { return 0; }
    virtual QString of_getimage() const { return {}; }

  protected:
    int drawingStyle() const override { return il_currentstyle; }

  private:
    int il_currentstyle = GradientPainter::xp;
};
