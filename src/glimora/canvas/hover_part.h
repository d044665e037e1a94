#pragma once
#include "glimora/canvas/mouse_capture.h"
#include "glimora/canvas/themed_part.h"

/// A canvas that knows whether the pointer is over it (of_ismousecaptured) and what a click is.
///
/// Hovering begins with the first move or press inside. It ends when the pointer leaves, is dragged
/// outside or comes over a child, and when the canvas is hidden or disabled. Positions are layout
/// units; the right and bottom edge still count as inside. The functions that a descendant
/// overrides are called with or without an owner, and may destroy the canvas.
class HoverCanvas : public u_canvas, public MouseCapture {
  public:
    using u_canvas::u_canvas;

    /// Until the next move inside: for one who knows that Qt will not report the leaving.
    void endHover();

  protected:
    /// Both repaint, unless overridden.
    virtual void hoverBegan() { update(); }
    virtual void hoverEnded() { update(); }
    /// Every move while it is hovered, the first one too.
    virtual void hoverMoved(int /*xpos*/, int /*ypos*/) {}
    /// Where nothing hovers. Presses and clicks count there all the same.
    virtual bool isExcluded(int /*xpos*/, int /*ypos*/) const { return false; }

    /// The left button has gone down inside; hovering has followed the pointer there.
    virtual void leftPressed(int /*xpos*/, int /*ypos*/) {}
    /// It has also come up inside.
    virtual void leftClicked(int /*xpos*/, int /*ypos*/) {}
    virtual void rightPressed(int /*xpos*/, int /*ypos*/) {}

    /// Where the pointer was seen last.
    QPoint lastPosition() const { return position_; }

    void hideEvent(QHideEvent* event) override;
    void changeEvent(QEvent* event) override;
    void childEvent(QChildEvent* event) override;
    bool eventFilter(QObject* watched, QEvent* event) override;

  private:
    void mousemove(int xpos, int ypos) final;
    void mouseleave(int, int) final { endHover(); }
    void lbuttondown(int xpos, int ypos) final;
    void lbuttonup(int xpos, int ypos) final;
    void rbuttondown(int xpos, int ypos) final;

    bool isInside(int xpos, int ypos) const;
    /// Takes a press as a move first, since a tap comes without one. False unless it is ours.
    bool followPress(int xpos, int ypos);

    QPoint position_;
    bool pressed_ = false;
};

/// A themed part that the pointer can hover over and click.
template <class Owner, class Painter>
using HoverPart = ThemedPart<Owner, Painter, HoverCanvas>;
