#pragma once
#include "glimora/shortcutbar/shortcut_part.h"

/// The thin band with nine dots above the items. What dragging it does is the bar's affair.
class u_cst_shortcutsplitbar : public ShortcutPart<u_canvas>, public MouseCapture {
  public:
    explicit u_cst_shortcutsplitbar(QWidget* parent);

    /// It has no caption.
    int of_settext(const QString&) { return 1; }
    QString of_gettext() const { return {}; }
    /// Places iuo_object, if there is one.
    int of_position(int al_x, int al_y, int al_width, int al_height);
    int of_drawgrabbers(const DeviceContext& ahdc) const;

    ControlBase* iuo_object = nullptr;

  private:
    void draw(const DeviceContext& hdc) override;
    int drawingStyle() const override { return GradientPainter::xp; }
    void lbuttondown(int, int) override;
    void lbuttonup(int, int) override;
    void mousemove(int, int ypos) override;
};
