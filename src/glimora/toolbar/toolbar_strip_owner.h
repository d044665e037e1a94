#pragma once
#include "glimora/theme/themed.h"

/// What the items of a toolbar strip know of it: its colours, its events, and that it can lay them
/// out anew. Items name themselves by their caption; an item that carries a control names the
/// control instead, except in a click.
class ToolbarStripOwner : public Themed {
  public:
    virtual int of_reorganize() = 0;

    Event<void(const QString&)> ue_buttonclicked, ue_mouseenter, ue_mouseleave;
    /// The position is within the item, in layout units.
    Event<void(const QString&, int xpos, int ypos)> ue_mousemove;

  protected:
    ToolbarStripOwner(ControlBase* strip, std::span<const Slot> table)
        : Themed(strip, table),
          ue_buttonclicked(strip, "ue_buttonclicked"),
          ue_mouseenter(strip, "ue_mouseenter"),
          ue_mouseleave(strip, "ue_mouseleave"),
          ue_mousemove(strip, "ue_mousemove") {}
};
