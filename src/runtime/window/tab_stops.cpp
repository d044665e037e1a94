#include "runtime/window/tab_stops.h"

#include <QWidget>

#include "runtime/window/control.h"

void setTabStops(const QList<QWidget*>& stops) {
    for (QWidget* widget : stops.first()->window()->findChildren<QWidget*>()) {
        if (dynamic_cast<ControlBase*>(widget) && !stops.contains(widget))
            widget->setFocusPolicy(Qt::FocusPolicy(widget->focusPolicy() & Qt::ClickFocus));
    }
    for (qsizetype next = 1; next < stops.size(); ++next)
        QWidget::setTabOrder(stops[next - 1], stops[next]);
    stops.first()->setFocus();
}
