#pragma once
#include "glimora/shortcutbar/u_cst_shortcutitem.h"
#include "glimora/tooltip/n_cst_tooltip.h"

/// The small button that stands in the icon tray for a hidden item, with the item's caption as its
/// tip. A click on it is a click on the item. Without an item it is blank and does nothing.
class u_cst_icon : public ShortcutPart<HoverCanvas> {
  public:
    u_cst_icon(QWidget* parent, const char* name);

    int of_setimage(const QString& as_image);
    QString of_getimage() const { return is_image; }
    /// Only the look, from the next repaint on.
    bool of_enabled(bool ab_enabled) { return ib_enabled = ab_enabled; }
    /// The widget's own tip, which is not the one that names the item.
    int of_settiptext(const QString& as_text);

    u_cst_shortcutitem* iuo_shortcutitem = nullptr;

  private:
    void hoverBegan() override;
    void leftClicked(int, int) override;
    void draw(const DeviceContext& hdc) override;
    void of_drawimage(const DeviceContext& ahdc) const;
    void of_drawdisabled(const DeviceContext& ahdc) const;

    n_cst_tooltip inv_tooltip;
    int il_id;
    QString is_image;
    ItemPicture picture_;
    bool ib_enabled = true;
};
