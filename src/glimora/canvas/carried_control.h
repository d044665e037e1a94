#pragma once
#include <QPointer>

#include "runtime/window/control.h"

/// A control of the window that stands on another control for a while. Controls are members of
/// their window, so Qt must never delete one with its carrier: as a member of the carrier, or of a
/// part that goes before it, this gives the control back in time.
class CarriedControl {
  public:
    explicit CarriedControl(QWidget* carrier) : carrier_(carrier) {}
    CarriedControl(const CarriedControl&) = delete;
    ~CarriedControl() { giveBack(); }

    /// Makes it a child of the carrier, shown or hidden as it was, in place of the one before.
    void take(ControlBase* control);
    /// To the window that it came from, hidden.
    void giveBack();
    /// Null when there is none, it has been destroyed, or another carrier has taken it.
    ControlBase* get() const;

  private:
    QWidget* carrier_;
    QPointer<QWidget> widget_, window_;
};
