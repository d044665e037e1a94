#include "glimora/canvas/u_canvas.h"

#include <QMouseEvent>

#include "runtime/draw/colours.h"
#include "runtime/draw/units.h"

u_canvas::u_canvas(QWidget* parent, const char* name) : Control(parent, name) {
    setMouseTracking(true);
    // An opaque control repaints alone, without what lies behind it.
    of_settransparent(false);
}

void u_canvas::setBackColour(quint32 colour) {
    backColour_ = colours::resolve(colour);
    update();
}

void u_canvas::paintEvent(QPaintEvent*) {
    QPainter painter(this);
    if (backColour_.isValid()) painter.fillRect(rect(), backColour_);
    onpaint(DeviceContext(&painter));
}

void u_canvas::deliver(void (u_canvas::*event)(int, int), QPoint pixel) {
    (this->*event)(units::fromPixelsX(pixel.x()), units::fromPixelsY(pixel.y()));
}

// Qt reports entering and leaving to disabled controls too, and entering also where the pointer
// comes in over a child, which then keeps the moves to itself. It goes on using the widgets that it
// tells, so what they report then is posted, and raised after the next move or press.
void u_canvas::enterEvent(QEnterEvent* event) {
    if (isEnabled()) deliver(&u_canvas::mousemove, event->position().toPoint());
}
void u_canvas::leaveEvent(QEvent*) {
    if (isEnabled()) deliver(&u_canvas::mouseleave, mapFromGlobal(QCursor::pos()));
}

void u_canvas::mouseMoveEvent(QMouseEvent* event) {
    deliver(&u_canvas::mousemove, event->position().toPoint());
    raisePostedEvents();
}
void u_canvas::mousePressEvent(QMouseEvent* event) {
    if (event->button() == Qt::LeftButton)
        deliver(&u_canvas::lbuttondown, event->position().toPoint());
    else if (event->button() == Qt::RightButton)
        deliver(&u_canvas::rbuttondown, event->position().toPoint());
    raisePostedEvents();
}
void u_canvas::mouseReleaseEvent(QMouseEvent* event) {
    if (event->button() == Qt::LeftButton)
        deliver(&u_canvas::lbuttonup, event->position().toPoint());
}
