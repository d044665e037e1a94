/*
 * Adds an override cursor only when Qt has none, so repeated calls need no matching ones.
 */
#include "runtime/window/pointer.h"

#include <QApplication>

namespace pointer {
void setWaiting(bool waiting) {
    const bool isWaiting = QApplication::overrideCursor() != nullptr;
    if (waiting && !isWaiting) QApplication::setOverrideCursor(Qt::WaitCursor);
    if (!waiting && isWaiting) QApplication::restoreOverrideCursor();
}
}  // namespace pointer
