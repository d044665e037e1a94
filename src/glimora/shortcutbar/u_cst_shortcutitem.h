#pragma once
#include "glimora/canvas/carried_control.h"
#include "glimora/painter/item_picture.h"
#include "glimora/shortcutbar/shortcut_part.h"

/// One large button of a shortcut bar, which stands for a control of the window. It is shown while
/// it stands in the bar and hidden while it sits in the icon tray. No setter repaints.
class u_cst_shortcutitem : public ShortcutPart<HoverCanvas> {
  public:
    /// The parent is also what carries the item's control.
    u_cst_shortcutitem(QWidget* parent, const char* name);

    int of_settext(const QString& as_text);
    QString of_gettext() const { return is_text; }
    int of_setimage(const QString& as_image);
    QString of_getimage() const { return is_image; }
    /// A size that is neither small nor large keeps the height.
    int of_setsize(int al_size);
    /// Only the look: it is setEnabled() that keeps the mouse away.
    bool of_enabled(bool ab_enabled) { return ib_enabled = ab_enabled; }
    /// Places its control, if it has one.
    int of_position(int al_x, int al_y, int al_width, int al_height);

    /// Has the bar hide it for a point in the close area (layout units), else select it.
    void clicked(int xpos, int ypos);

    CarriedControl iuo_object;
    bool ib_used = false, ib_selected = false, ib_displayclosebutton = false;

  private:
    bool isInCloseArea(QPoint point) const;
    /// The colour slot of the close cross; empty while there is no cross.
    QString crossSlot() const;
    void hoverMoved(int, int) override;
    void leftClicked(int xpos, int ypos) override { clicked(xpos, ypos); }

    void draw(const DeviceContext& hdc) override;
    bool isSmall() const { return iuo_parent->sizeClass() == ShortcutOwner::small; }
    void of_drawpattern();
    void of_drawimage(const DeviceContext& ahdc) const;
    void of_drawtext();
    void of_drawdisabled(const DeviceContext& ahdc) const;
    void of_drawclosebutton(const DeviceContext& ahdc, quint32 al_color) const;

    QString is_text, is_image;
    ItemPicture picture_;
    bool ib_enabled = true;
    QString crossAtLastMove_;
};
