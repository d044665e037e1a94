/*
 * Moves a control between its window and a carrier by changing its Qt parent, which get() also
 * checks to tell whether it is still held.
 */
#include "glimora/canvas/carried_control.h"

void CarriedControl::take(ControlBase* control) {
    if (control == get()) return;
    giveBack();
    if (!control) return;
    widget_ = control->widget();
    // Must be read before setParent(), after which window() would answer for the carrier.
    window_ = widget_->isWindow() ? nullptr : widget_->window();
    widget_->setParent(carrier_);
    control->setShown(control->isShown());  // Qt hides what changes its parent
}

void CarriedControl::giveBack() {
    ControlBase* control = get();
    widget_ = nullptr;
    if (!control) return;
    control->setShown(false);
    control->widget()->setParent(window_);
}

ControlBase* CarriedControl::get() const {
    if (!widget_ || widget_->parentWidget() != carrier_) return nullptr;
    return dynamic_cast<ControlBase*>(widget_.data());
}
