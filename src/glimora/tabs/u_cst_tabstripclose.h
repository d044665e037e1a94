#pragma once
#include "glimora/canvas/hover_part.h"
#include "glimora/painter/n_cst_tabstrip_gradient.h"
#include "glimora/tabs/tab_owner.h"

/// The red box with a cross that closes the selected tab. It looks the same in every theme and
/// state.
class u_cst_tabstripclose : public HoverPart<TabOwner, n_cst_tabstrip_gradient> {
  public:
    explicit u_cst_tabstripclose(QWidget* parent);

    int of_drawx(const DeviceContext& ahdc) const;

  private:
    void draw(const DeviceContext& hdc) override;
    void hoverBegan() override {}
    void hoverEnded() override {}
    void leftClicked(int, int) override;
};
