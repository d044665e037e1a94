#pragma once
#include "glimora/canvas/carried_control.h"
#include "glimora/listbar/list_bar_row.h"

/// One entry of a group: a link, a label, a separator line or the host of a control. Links and
/// labels are as high as their wrapped caption needs, and only links hover.
class u_cst_xplistbaritem : public ListBarRow {
  public:
    /// The style is a ListBarOwner::ItemStyle; any other number looks like `object`.
    u_cst_xplistbaritem(u_cst_xplistbargroup* group, int al_style);

    /// Goes back to its window, hidden, when the item is closed.
    CarriedControl iuo_object{this};

  private:
    void draw(const DeviceContext& hdc) override;
    bool isExcluded(int xpos, int ypos) const override;
    void leftClicked(int, int) override;
    void contentChanged() override;
    void unitsResized() override { fitHeight(); }

    GradientPainter::Text placedCaption() const;
    void fitHeight();
    void of_drawline() const;

    const int il_style;
};
