#pragma once
#include <QApplication>
#include <QHelpEvent>

#include "glimora/tooltip/tip_window.h"

/// The tips of the themed controls.

/// The one that is to be seen, or null.
inline TipWindow* shownTip() {
    for (QWidget* widget : QApplication::topLevelWidgets()) {
        auto* tip = dynamic_cast<TipWindow*>(widget);
        if (tip && tip->isVisible()) return tip;
    }
    return nullptr;
}

/// Without its title; empty when no tip is seen.
inline QString tipText() {
    return shownTip() ? shownTip()->findChildren<QLabel*>().last()->text() : QString();
}

/// What Qt tells a widget when the pointer has rested on it, without the wait.
inline void restPointer(QWidget* widget, QPoint point) {
    QHelpEvent rest(QEvent::ToolTip, point, widget->mapToGlobal(point));
    QApplication::sendEvent(widget, &rest);
}
