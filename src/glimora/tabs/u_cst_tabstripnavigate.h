#pragma once
#include "glimora/tabs/u_cst_tabstripclose.h"

/// The end of a tab control's row: two arrows that scroll it by one tab a press, and the close
/// button. The control hides either by making the area narrower.
class u_cst_tabstripnavigate : public HoverPart<TabOwner, n_cst_tabstrip_gradient> {
  public:
    explicit u_cst_tabstripnavigate(QWidget* parent);

    /// The close button gets the same owner.
    int of_setparent(TabOwner* auo_parent);

    int of_drawarrow(const DeviceContext& ahdc) const;
    /// A sign for a list of further tabs, which the area does not show by itself.
    int of_drawchevron(const DeviceContext& ahdc) const;
    /// Nothing: the close button draws itself.
    int of_drawclose(const DeviceContext&) const { return 1; }

    u_cst_tabstripclose uo_close{this};

  private:
    struct Arrow;
    static const Arrow arrows[2];

    void draw(const DeviceContext& hdc) override;
    bool isExcluded(int xpos, int) const override { return xpos > uo_close.unitX(); }
    void hoverBegan() override {}
    void hoverMoved(int xpos, int ypos) override;
    void hoverEnded() override { hover(nullptr); }
    void leftPressed(int, int) override;

    void hover(const Arrow* arrow);
    bool canScroll(const Arrow& arrow) const;

    const Arrow* hovered_ = nullptr;
};
