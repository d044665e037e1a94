#pragma once
#include "glimora/listbar/numbered_parts.h"
#include "glimora/listbar/u_cst_xplistbarheader.h"
#include "glimora/listbar/u_cst_xplistbaritem.h"

/// One group of a list bar: a header above a framed column of items. Expanded, it is as high as its
/// items need; collapsed, it ends below the header and hides them, so that nobody types there.
/// Whenever its height changes it has the bar restack the groups.
class u_cst_xplistbargroup : public u_canvas {
  public:
    /// The bar outlives its groups.
    u_cst_xplistbargroup(QWidget* parent, ListBarOwner& bar);
    ListBarOwner& bar() const { return iuo_parent; }

    int of_settext(const QString& as_text) { return uo_header.of_settext(as_text); }
    const QString& of_gettext() const { return uo_header.of_gettext(); }
    int of_setimage(const QString& as_image) { return uo_header.of_setimage(as_image); }
    int of_setstyle(int al_style);

    /// Both answer the new item's number.
    int of_additem(const QString& as_text, const QString& as_image, int al_style);
    /// 0, and nothing is added, for no control or one on which the group itself stands.
    int of_additem(ControlBase* a_object, const QString& as_image);
    int of_removeitem(int al_item);
    int of_destroyitems();
    int of_getitemnumber(const QString& as_text) const { return iuo_items.numberOf(as_text); }
    const NumberedParts<u_cst_xplistbaritem>& items() const { return iuo_items; }
    /// Stacks the items and takes the height that goes with them.
    int of_reorganize();

    /// Also while it is on its way, in either direction.
    bool isExpanded() const { return ib_expanded; }
    /// Both return when the group has arrived, or has been destroyed on its way. 0 when it is there
    /// already or is moving.
    int of_expand() { return setExpanded(true); }
    int of_collapse() { return setExpanded(false); }

    u_cst_xplistbarheader uo_header{this};

  private:
    int onpaint(const DeviceContext& hdc) override;
    void unitsResized() override;
    void moveEvent(QMoveEvent*) override;

    u_cst_xplistbaritem& addItem(int style, int x, const QString& image);
    int heightWhen(bool expanded) const;
    void takeHeight(int height);
    int setExpanded(bool expanded);
    void showItems(bool shown);
    /// False when the group is gone.
    bool glide(bool expanding);

    ListBarOwner& iuo_parent;
    NumberedParts<u_cst_xplistbaritem> iuo_items;
    bool ib_expanded = true, moving_ = false;
    int il_origheight = 0;  ///< when expanded
};
