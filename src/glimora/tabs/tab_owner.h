#pragma once
#include "glimora/theme/themed.h"

class n_cst_tabstrip_gradient;

/// What the strip and the navigation area of a tab control know of it. Tabs count from 1.
class TabOwner : public Themed {
  public:
    /// The enabled tab at a point of the strip (layout units); -1 for none.
    virtual int of_indexfrompoint(int xpos, int ypos) = 0;
    /// -1 while the pointer is on the strip but on no tab, 0 while it is elsewhere.
    virtual int hoveredTab() const = 0;
    virtual int of_mouseover(int al_index) = 0;
    int of_mouseleave() { return of_mouseover(0); }
    virtual QString of_gettiptext(int al_index) const = 0;

    /// 0 for a tab that is disabled or does not exist; 1 also when the change was refused.
    virtual int of_selecttab(int al_selected) = 0;
    virtual int of_closeselectedtab() = 0;

    virtual void drawRow(n_cst_tabstrip_gradient& painter) = 0;
    virtual bool isRowOnTop() const = 0;

    virtual bool hasArrows() const = 0;
    virtual bool canScrollLeft() const = 0;
    virtual bool canScrollRight() = 0;
    /// By one tab.
    virtual int of_scrollleft() = 0;
    virtual int of_scrollright() = 0;

    /// The right button has gone down on the strip, over the hovered tab.
    Event<void(int index)> rightclicked;

  protected:
    TabOwner(ControlBase* control, std::span<const Slot> table)
        : Themed(control, table), rightclicked(control, "rightclicked") {}
};
