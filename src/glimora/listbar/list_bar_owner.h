#pragma once
#include "glimora/theme/themed.h"

/// What the groups of a list bar, their headers and their items know of it.
class ListBarOwner : public Themed {
  public:
    enum ItemStyle { link = 1, label, line, object };
    enum GroupStyle { special = 1, noarrow, original };

    /// Stacks the groups anew, from where the first one is.
    virtual void restack() = 0;
    virtual bool expandsSmoothly() const = 0;
    /// Whether a row (layout units) is so near the top or bottom edge that nothing hovers there.
    virtual bool isEdge(int ypos) const = 0;
    /// What the bar shows beside the groups in a row of pixels, or in the nearest that it has.
    virtual QColor backgroundAt(int row) const = 0;

    /// An item of any style has been clicked.
    Event<void(QString as_group, QString as_item)> itemselected;

  protected:
    ListBarOwner(ControlBase* control, std::span<const Slot> table)
        : Themed(control, table), itemselected(control, "itemselected") {}
};
