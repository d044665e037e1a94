/*
 * Turns pointer events into hover and click calls. Each move runs through mousemove(), which
 * begins, continues or ends the hover by the flag in MouseCapture, and presses take the same way
 * first through followPress(). A click needs pressed_, set by a press inside, and a release that
 * is inside too.
 */
#include "glimora/canvas/hover_part.h"

#include <QEvent>
#include <QPointer>

#include "runtime/draw/units.h"

bool HoverCanvas::isInside(int xpos, int ypos) const {
    return xpos >= 0 && ypos >= 0 && xpos <= unitWidth() && ypos <= unitHeight() &&
           !childAt(units::toPixelsX(xpos), units::toPixelsY(ypos));
}

void HoverCanvas::endHover() {
    // The release answers 1 only if the pointer was held, so repeated calls report one ending per
    // hover.
    if (of_releasemouse() == 1) hoverEnded();
}

void HoverCanvas::mousemove(int xpos, int ypos) {
    position_ = QPoint(xpos, ypos);
    // One that was hidden under a held button is still sent the moves.
    if (!isVisible() || !isInside(xpos, ypos) || isExcluded(xpos, ypos)) return endHover();
    // hoverBegan() may destroy the canvas, so this is tested before any member is touched again.
    const QPointer<HoverCanvas> alive(this);
    if (of_capturemouse() == 1) hoverBegan();
    if (alive && of_ismousecaptured()) hoverMoved(xpos, ypos);
}

bool HoverCanvas::followPress(int xpos, int ypos) {
    const QPointer<HoverCanvas> alive(this);
    mousemove(xpos, ypos);
    return alive && isInside(xpos, ypos);
}

void HoverCanvas::lbuttondown(int xpos, int ypos) {
    if (!followPress(xpos, ypos)) return;
    pressed_ = true;
    leftPressed(xpos, ypos);
}

void HoverCanvas::lbuttonup(int xpos, int ypos) {
    // The flag is cleared even when the release is outside, and before leftClicked(), which may
    // destroy the canvas.
    if (std::exchange(pressed_, false) && isInside(xpos, ypos)) leftClicked(xpos, ypos);
}

void HoverCanvas::rbuttondown(int xpos, int ypos) {
    if (followPress(xpos, ypos)) rightPressed(xpos, ypos);
}

void HoverCanvas::hideEvent(QHideEvent*) {
    pressed_ = false;
    endHover();
}

void HoverCanvas::changeEvent(QEvent* event) {
    u_canvas::changeEvent(event);
    if (event->type() != QEvent::EnabledChange || isEnabled()) return;
    pressed_ = false;
    endHover();
}

// Qt tells a parent nothing when the pointer goes on to one of its children.
void HoverCanvas::childEvent(QChildEvent* event) {
    if (event->added()) event->child()->installEventFilter(this);
    if (event->removed()) event->child()->removeEventFilter(this);
}

bool HoverCanvas::eventFilter(QObject*, QEvent* event) {
    if (event->type() == QEvent::Enter) endHover();
    return false;
}
