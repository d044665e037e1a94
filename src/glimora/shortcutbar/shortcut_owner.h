#pragma once
#include <QList>

#include "glimora/theme/themed.h"

class u_cst_shortcutitem;

/// What the parts and the options menu of a shortcut bar know of it. An item's position is its
/// place among the used items, counted from 1.
class ShortcutOwner : public Themed {
  public:
    enum Pattern {
        nopattern,
        solidcircle,
        hollowcircle,
        solidsquare,
        hollowsquare,
        star = 6,
        wave,
        bar,
        diamond
    };
    /// Of the items' pictures, in pixels.
    enum Size { small = 16, large = 24 };
    static constexpr int kMostItems = 32;

    virtual int of_getstyle() const = 0;
    virtual int of_getpattern() const = 0;
    virtual bool of_shadowtext() const = 0;
    virtual int sizeClass() const = 0;
    virtual bool showsHeaderImage() const = 0;
    /// Null when the bar stands on none.
    virtual Window* of_getparentwindow() const = 0;

    /// In the order in which they were added.
    virtual const QList<u_cst_shortcutitem*>& usedItems() const = 0;
    virtual int of_setselected(u_cst_shortcutitem* auo_item) = 0;
    /// Into the icon tray, and back.
    virtual int of_hideitem(int al_item) = 0;
    virtual int of_showitem(int al_item) = 0;
    virtual int of_showall() = 0;
    /// Shows the first hidden item.
    virtual int of_showmore() = 0;
    /// Hides the last shown item.
    virtual int of_showfewer() = 0;
    virtual int of_hideall() = 0;

    /// The left button has gone down on the split bar, or has come up.
    virtual void splitBarHeld(bool held) = 0;
    /// The pointer has moved to that many layout units below the split bar's top.
    virtual void splitBarPointedAt(int ypos) = 0;

  protected:
    using Themed::Themed;
};
