#pragma once
#include "glimora/canvas/hover_part.h"
#include "glimora/painter/n_cst_tabstrip_gradient.h"
#include "glimora/tabs/tab_owner.h"
#include "glimora/tooltip/n_cst_tooltip.h"

/// The surface on which a tab control shows its row of tabs. It knows no tab: it tells its owner
/// where the pointer is, and shows the tip of the tab that the owner finds there.
class u_cst_tabstrip : public HoverPart<TabOwner, n_cst_tabstrip_gradient> {
  public:
    explicit u_cst_tabstrip(QWidget* parent);

  private:
    void draw(const DeviceContext&) override;
    void hoverBegan() override {}
    void hoverMoved(int xpos, int ypos) override;
    void hoverEnded() override;
    void leftPressed(int, int) override;
    void rightPressed(int, int) override;

    n_cst_tooltip inv_tooltip;
    int il_id;
    QPoint tested_;  ///< where the hovered tab was found
};
