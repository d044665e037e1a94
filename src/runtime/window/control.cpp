#include "runtime/window/control.h"

#include <vector>

#include "runtime/draw/units.h"
#include "runtime/window/frozen.h"
#include "runtime/window/window.h"

namespace frozen {
namespace {
std::vector<ControlBase*> controls;
}
size_t count() { return controls.size(); }
void add(ControlBase* control) { controls.push_back(control); }
void remove(ControlBase* control) { std::erase(controls, control); }
void thawFrom(size_t count) {
    while (controls.size() > count)
        controls.back()->setRedraw(true);
}
}  // namespace frozen

ControlBase::ControlBase(QWidget* widget, const char* name)
    : widget_(widget), name_(QString::fromLatin1(name)) {
    widget->setObjectName(name_);
}

ControlBase::~ControlBase() { frozen::remove(this); }

Window* ControlBase::ownerWindow() const { return Window::of(widget_); }

QString ControlBase::windowName() const {
    const Window* window = ownerWindow();
    return window ? window->className() : QString();
}

void ControlBase::place(int x, int y, int width, int height) {
    const bool resized = width != width_ || height != height_;
    x_ = x;
    y_ = y;
    width_ = width;
    height_ = height;
    widget_->setGeometry(units::toPixels(x, y, std::max(width, 0), std::max(height, 0)));
    if (resized) unitsResized();
}

void ControlBase::setShown(bool shown) {
    shown_ = shown;
    widget_->setVisible(shown);
}

void ControlBase::setRedraw(bool on) {
    if (on != redraw_) {
        redraw_ = on;
        on ? frozen::remove(this) : frozen::add(this);
        widget_->setUpdatesEnabled(on);
    } else if (on) {
        widget_->update();
        for (QWidget* child : widget_->findChildren<QWidget*>())
            child->update();
    }
}
