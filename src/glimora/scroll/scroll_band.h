#pragma once
#include <functional>

#include "glimora/canvas/hover_part.h"
#include "glimora/painter/gradient_painter.h"

/// The flat button with an arrow along the top or bottom edge of a list bar. It works by being
/// hovered; a click does nothing. Its owner has the slots "SCROLLBAR", "SCROLLBARBORDER",
/// "SCROLLBARSELECTED" and "SCROLLBARSELECTEDBORDER".
class ScrollBand : public HoverPart<Themed, GradientPainter> {
  public:
    ScrollBand(QWidget* parent, const char* name);

    /// Exactly "up" or "down"; any other text changes nothing. A new band points down.
    int of_setarrow(const QString& as_arrow);
    int of_drawarrow(const DeviceContext& ahdc) const;

    /// For its bar: hovering has begun.
    std::function<void()> mouseenter;

  private:
    void draw(const DeviceContext& hdc) override;
    void hoverBegan() override;

    bool ib_arrowup = false;
};

using u_cst_xplistbarscroll = ScrollBand;
using u_cst_buttonlistbarscroll = ScrollBand;
