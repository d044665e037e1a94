#pragma once
#include <QPointer>

#include "glimora/toolbar/u_cst_toolbarstripitem.h"

/// A themed toolbar: one row of buttons, separators, and items that carry a control of the window.
/// Items are numbered from 1 and known by their captions; captions are compared without regard to
/// case, and whatever changes an item changes all that have the caption.
///
/// The window listens to ue_buttonclicked, ue_mouseenter, ue_mousemove and ue_mouseleave.
class u_cst_toolbarstrip : public ThemedPart<ToolbarStripOwner, n_cst_toolbarstrip_gradient>,
                           public ToolbarStripOwner {
  public:
    u_cst_toolbarstrip(QWidget* parent, const char* name);
    /// Carried controls go back to the window.
    ~u_cst_toolbarstrip() override;

    int of_additem(const QString& as_text, const QString& as_image);
    int of_addseparator();
    int of_addobject(const QString& as_text, ControlBase& ado_object);
    /// Places the items side by side again. Items ask for it when they have changed their width.
    int of_reorganize() override;

    int of_setenabled(const QString& as_item, bool ab_switch);
    int of_setimage(const QString& as_item, const QString& as_image);
    /// Of the first item with that caption.
    QString of_getimage(const QString& as_item) const;

    /// These two reach the items that are there; items added later follow ib_displaytext and
    /// begin in style xp.
    int of_displaytext(bool ab_display);
    int of_setstyle(int al_style);
    int of_displayborder(bool ab_border);
    /// Lines along the right and bottom edge. They take the place of the border either way.
    int of_displayraisedborder(bool ab_show);

    /// Finds the window that holds the strip; 0 when it is known already.
    int of_getwindow();

    bool ib_displaytext = false;
    bool ib_displayborder = true;
    bool ib_raisedborder = false;

  private:
    void draw(const DeviceContext& hdc) override;
    int drawingStyle() const override { return il_currentstyle; }
    int append(u_cst_toolbarstripitem* item, int gap);
    QList<u_cst_toolbarstripitem*> itemsOf(const QString& caption) const;

    QList<u_cst_toolbarstripitem*> iuo_items;
    QPointer<QWidget> iw_parent;
    int il_currentstyle = GradientPainter::xp;
};
