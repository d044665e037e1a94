#pragma once
#include <deque>

#include "glimora/shortcutbar/shortcut_owner.h"
#include "runtime/window/popup_menu.h"

/// The options of a shortcut bar: four commands, and a submenu that shows or hides single items. It
/// is made for one opening, in the colour of the bar's theme.
class m_shortcutoptions : public PopupMenu {
  public:
    explicit m_shortcutoptions(ShortcutOwner& owner);

    /// Gives the submenu an entry for each used item, checked if that stands in the bar.
    int of_loadmenu();

  private:
    ShortcutOwner& iuo_parent;
    MenuItem m_showallitems{this, "m_showallitems", "Show all items", "showall.bmp",
                            [this] { iuo_parent.of_showall(); }};
    MenuItem m_showmorebuttons{this, "m_showmorebuttons", "Show more items", "showmore.bmp",
                               [this] { iuo_parent.of_showmore(); }};
    MenuItem m_showfewerbuttons{this, "m_showfewerbuttons", "Show fewer items", "showfewer.bmp",
                                [this] { iuo_parent.of_showfewer(); }};
    MenuItem m_hideall{this, "m_hideall", "Hide all items", "hideall.bmp",
                       [this] { iuo_parent.of_hideall(); }};
    PopupMenu m_addorremovebuttons{"m_addorremovebuttons"};
    std::deque<MenuItem> entries_;
};
