/*
 * Gathers the controls that start at or below the line and left of the new place, and moves them
 * as one block if their lowest edge plus the window's frame exceeds the screen.
 */
#include "runtime/window/fold.h"

#include "runtime/draw/units.h"
#include "runtime/window/control.h"
#include "runtime/window/window.h"

bool foldToFit(Window& window, int screenHeight, int line, QPoint place) {
    QList<ControlBase*> below;
    int bottom = 0;
    for (QObject* child : window.children()) {
        auto* control = dynamic_cast<ControlBase*>(child);
        if (!control || control->unitY() < line || control->unitX() >= place.x()) continue;
        below << control;
        bottom = std::max(bottom, control->unitY() + control->unitHeight());
    }
    const int frame = window.outerHeight() - window.workspaceHeight();
    if (below.isEmpty() || units::toPixelsY(bottom + frame) <= screenHeight) return false;
    for (ControlBase* control : below)
        control->place(control->unitRect().translated(place - QPoint(0, line)));
    return true;
}
