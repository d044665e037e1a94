#pragma once
#include "runtime/draw/device_context.h"
#include "runtime/window/control.h"

/// Base of every control that draws itself. Its events are functions that a descendant overrides;
/// pointer positions are layout units from the top left corner, as sizes of controls are.
class u_canvas : public Control<QWidget> {
  public:
    u_canvas(QWidget* parent, const char* name);

    /// Lets what lies behind show wherever onpaint() draws nothing.
    void of_settransparent(bool ab_set) { setAutoFillBackground(!ab_set); }
    /// What shows instead of the window's colour wherever onpaint() draws nothing. Unlike a palette
    /// it is not handed down to the controls that stand on this one.
    void setBackColour(quint32 colour);
    /// Draws the whole control. The device context is good only until it returns.
    virtual int onpaint(const DeviceContext& /*hdc*/) { return 1; }

  protected:
    /// Entering is a move, and a double click is two presses. While a mouse button is held the
    /// position may lie outside; that of leaving may be stale.
    virtual void mousemove(int /*xpos*/, int /*ypos*/) {}
    virtual void mouseleave(int /*xpos*/, int /*ypos*/) {}
    virtual void lbuttondown(int /*xpos*/, int /*ypos*/) {}
    virtual void lbuttonup(int /*xpos*/, int /*ypos*/) {}
    virtual void rbuttondown(int /*xpos*/, int /*ypos*/) {}

    void paintEvent(QPaintEvent*) override;
    void enterEvent(QEnterEvent* event) override;
    void leaveEvent(QEvent*) override;
    void mouseMoveEvent(QMouseEvent* event) override;
    void mousePressEvent(QMouseEvent* event) override;
    void mouseReleaseEvent(QMouseEvent* event) override;

  private:
    void deliver(void (u_canvas::*event)(int, int), QPoint pixel);

    QColor backColour_;
};
