#pragma once
#include <QList>

class QWidget;

/// Tab goes through these controls of a window, in this order, and the first has the keyboard. The
/// window's other controls are reached with the mouse alone.
void setTabStops(const QList<QWidget*>& stops);
