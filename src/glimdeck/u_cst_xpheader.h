#pragma once
#include "glimora/header/caption_band.h"

/// A title band for a window or panel, in a theme or in two colours of its own.
class u_cst_xpheader : public CaptionBand, public Themed {
  public:
    using enum GradientPainter::Style;

    u_cst_xpheader(QWidget* parent, const char* name);

    using Themed::of_settheme;
    /// Default and unknown themes keep the frame that the band had.
    int of_settheme(quint32 al_theme) override;
    /// The band has these colours, and the theme is Default, until the next of_settheme().
    int of_setcolor(quint32 al_gradient1, quint32 al_gradient2);
    quint32 of_getcolor(const QString& as_color) const override;
    /// A style that is none of the five leaves the band out.
    int of_setstyle(int ai_style);
    int of_setshadowtext(bool ab_switch);

    /// Once the band is drawn, for what the window wants to add.
    Event<void(const DeviceContext&)> paint{this, "paint"};
    // The handlers of these four may destroy the band.
    Event<void(int xpos, int ypos)> clicked{this, "clicked"}, mousewithin{this, "mousewithin"};
    Event<void()> mouseenter{this, "mouseenter"}, mouseleave{this, "mouseleave"};

  private:
    void draw(const DeviceContext& hdc) override;
    int drawingStyle() const override { return il_currentstyle; }
    quint32 frameColour() const override { return il_bordercolor; }
    bool showsPicture() const override { return !of_getimage().trimmed().isEmpty(); }

    void hoverBegan() override { mouseenter.post(); }
    void hoverMoved(int xpos, int ypos) override { mousewithin.post(xpos, ypos); }
    void hoverEnded() override { mouseleave.post(); }
    void leftClicked(int xpos, int ypos) override { clicked.raise(xpos, ypos); }

    int il_currentstyle = xp;
    quint32 il_bordercolor = 0;
    std::optional<Shades> ownColours_;
};
