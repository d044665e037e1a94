#pragma once
#include <functional>

#include "glimora/canvas/hover_part.h"
#include "glimora/painter/gradient_painter.h"
#include "runtime/draw/colours.h"

/// The flat button with an arrow along the top or bottom edge of a list bar. It works by being
/// hovered; a click does nothing. Its owner has the four slots below in its colour table.
class ScrollBand : public HoverPart<Themed, GradientPainter> {
  public:
    // name, blue, silver, olive, classic
    static constexpr Themed::Slot kFill{"SCROLLBAR", colours::rgb(169, 199, 240),
                                        colours::rgb(192, 192, 211), colours::rgb(197, 212, 159),
                                        colours::rgb(212, 208, 200)};
    static constexpr Themed::Slot kBorder{"SCROLLBARBORDER", colours::rgb(127, 157, 185),
                                          colours::rgb(165, 172, 178), colours::rgb(164, 185, 127),
                                          colours::rgb(128, 128, 128)};
    static constexpr Themed::Slot kHoverFill{
        "SCROLLBARSELECTED", colours::rgb(255, 238, 194), colours::rgb(255, 238, 194),
        colours::rgb(255, 238, 194), colours::rgb(182, 189, 210)};
    static constexpr Themed::Slot kHoverBorder{"SCROLLBARSELECTEDBORDER", colours::rgb(0, 0, 128),
                                               colours::rgb(75, 75, 111), colours::rgb(63, 93, 56),
                                               colours::rgb(10, 36, 106)};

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
