#pragma once
#include <deque>

#include "glimora/shortcutbar/u_cst_chevron.h"
#include "glimora/shortcutbar/u_cst_icon.h"

/// The strip at the foot of a shortcut bar: the chevron, and packed against it the icons of the
/// hidden items in the order of their positions. Icons that find no room run off the left edge. A
/// position outside 1 to 32 changes nothing.
class u_cst_icontray : public ShortcutPart<u_canvas> {
  public:
    explicit u_cst_icontray(QWidget* parent);

    /// Its icons and its chevron get the same owner.
    int of_setparent(ShortcutOwner* auo_parent);
    int of_additem(u_cst_shortcutitem* auo_object, int al_index);
    int of_removeitem(const u_cst_shortcutitem* auo_object, int al_index);
    int of_refresh();
    /// Of the icons and the chevron, not of the tray.
    int of_setbackcolor(quint32 al_color);
    /// Shown or not; null for a position that has none.
    u_cst_icon* icon(int position);

    u_cst_chevron uo_chevron{this};

  private:
    void draw(const DeviceContext&) override;
    void unitsResized() override { layOut(); }
    void layOut();

    std::deque<u_cst_icon> iuo_items;
};
