#pragma once
#include "glimora/listbar/list_bar_row.h"

/// The title strip of a group, with the arrow that tells whether the group is expanded.
class u_cst_xplistbarheader : public ListBarRow {
  public:
    explicit u_cst_xplistbarheader(u_cst_xplistbargroup* group);

    /// A ListBarOwner::GroupStyle; any other number is like `original`.
    int of_setstyle(int al_style);

  private:
    void draw(const DeviceContext& hdc) override;
    void leftClicked(int, int) override;

    bool isSpecial() const { return il_groupstyle == ListBarOwner::special; }
    quint32 captionColour() const;
    quint32 arrowColour() const;
    void drawCaption();
    void of_drawarrow(const DeviceContext& ahdc) const;
    void of_drawcorners(const DeviceContext& ahdc) const;

    int il_groupstyle = 0;
};
