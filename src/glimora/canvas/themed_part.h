#pragma once
#include "glimora/canvas/u_canvas.h"
#include "glimora/theme/themed.h"

/// A canvas that draws with a painter of its own in the colours of its owner, and draws nothing
/// before it has one. A control that draws itself is its own owner. The owner outlives its parts.
template <class Owner, class Painter, class Canvas = u_canvas>
class ThemedPart : public Canvas {
  public:
    using Canvas::Canvas;

    int of_setparent(Owner* auo_parent) {
        iuo_parent = auo_parent;
        return 1;
    }

    int onpaint(const DeviceContext& hdc) final {
        if (!iuo_parent) return 1;
        in_gradient.of_sethdc(&hdc);
        draw(hdc);
        in_gradient.of_sethdc(nullptr);
        return 1;
    }

  protected:
    /// There is an owner, and the painter has the device context.
    virtual void draw(const DeviceContext& hdc) = 0;
    /// The style of the background.
    virtual int drawingStyle() const { return Painter::xp; }

    /// Fills the part from top to bottom, framed in a slot's colour if one is named.
    void drawBackground(Themed::Shades shades, const char* frame = nullptr) {
        in_gradient.of_verticalgradient(shades.first, shades.second, this, frame,
                                        frame ? iuo_parent->of_getcolor(frame) : 0, drawingStyle());
    }
    void drawBackground(const char* top, const char* bottom, const char* frame = nullptr) {
        drawBackground({iuo_parent->of_getcolor(top), iuo_parent->of_getcolor(bottom)}, frame);
    }

    Owner* iuo_parent = nullptr;
    Painter in_gradient;
};
