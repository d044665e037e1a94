/*
 * Keeps the place, the visible flag, the redraw switch and the focus reports of a control beside
 * Qt's own state. A focus change is queued in untold; tellFocus() works through it at once, or
 * from a posted call while a VisibilityChange lives. Calls from postEvent() share one receiver, so
 * they can be raised early without losing their order.
 */
#include "runtime/window/control.h"

#include <QApplication>

#include "runtime/draw/units.h"
#include "runtime/window/frozen.h"
#include "runtime/window/posted.h"
#include "runtime/window/window.h"

namespace {
// How many VisibilityChange objects live. They can nest, so a flag would be cleared too early by
// the inner one.
int changes = 0;
QList<ControlBase*> untold;  ///< in the order in which the focus has moved

// Made on first use as a child of qApp, so the application object has to exist by then.
QObject* postedEvents() {
    static auto* const receiver = new QObject(qApp);
    return receiver;
}
}  // namespace

VisibilityChange::VisibilityChange() { ++changes; }
VisibilityChange::~VisibilityChange() { --changes; }

void dropFocusWithin(const QWidget* widget) {
    QWidget* const window = widget->window();
    // isAncestorOf() also holds for the widget itself, and is false when nothing has the focus.
    if (widget->isAncestorOf(window->focusWidget())) window->setFocus();
}

void postEvent(const QWidget* control, std::function<void()> raise) {
    const auto call = [alive = QPointer(control), raise = std::move(raise)] {
        if (alive) raise();
    };
    QMetaObject::invokeMethod(postedEvents(), call, Qt::QueuedConnection);
}

void raisePostedEvents() { QCoreApplication::sendPostedEvents(postedEvents(), QEvent::MetaCall); }

ControlBase::ControlBase(QWidget* widget, const char* name)
    : widget_(widget), name_(QString::fromLatin1(name)) {
    widget->setObjectName(name_);
}

// Runs while the Qt widget still exists, since Control names Widget as its first base. Both lists
// hold plain pointers, which would dangle if they were left there.
ControlBase::~ControlBase() {
    frozen::remove(widget_);
    untold.removeAll(this);
}

Window* ControlBase::ownerWindow() const { return Window::of(widget_); }

bool ControlBase::isSilent() const { return widget_->window()->signalsBlocked(); }

QString ControlBase::windowName() const {
    const Window* window = ownerWindow();
    return window ? window->className() : QString();
}

void ControlBase::place(int x, int y, int width, int height) {
    // Compares the sizes as given: a width that goes from -5 to -3 calls unitsResized(), though Qt
    // is given 0 both times.
    const bool resized = width != width_ || height != height_;
    x_ = x;
    y_ = y;
    width_ = width;
    height_ = height;
    widget_->setGeometry(units::toPixels(x, y, std::max(width, 0), std::max(height, 0)));
    if (resized) unitsResized();
}

void ControlBase::setTextColour(quint32 colour) {
    QPalette look = widget_->palette();
    // The disabled group is left out, so a disabled caption keeps its usual look.
    for (const auto group : {QPalette::Active, QPalette::Inactive})
        look.setColor(group, QPalette::WindowText, colours::resolve(colour));
    widget_->setPalette(look);
}

void ControlBase::setShown(bool shown) {
    shown_ = shown;
    widget_->setVisible(shown);
}

void ControlBase::setEnabled(bool enabled) {
    const VisibilityChange change;
    if (!enabled) dropFocusWithin(widget_);
    widget_->setEnabled(enabled);
}

void ControlBase::setRedraw(bool on) {
    // Only a change touches the list of frozen widgets, so a second "off" adds no second entry.
    if (on != redraw_) {
        redraw_ = on;
        on ? frozen::remove(widget_) : frozen::add(widget_);
        widget_->setUpdatesEnabled(on);
    } else if (on) {
        widget_->update();
        for (QWidget* child : widget_->findChildren<QWidget*>())
            child->update();
    }
}

void ControlBase::followFocus() {
    // Qt gives it also to a control on a hidden page, when a handler asks for that. In a hidden
    // window the control keeps it until the window is shown again.
    if (!widget_->isVisibleTo(widget_->window())) dropFocusWithin(widget_);
    untold.append(this);
    if (changes == 0)
        tellFocus();
    else if (Window* window = ownerWindow())
        post(window, tellFocus);
}

void ControlBase::takeFocusWithDrop() {
    const VisibilityChange change;  // Qt is still busy with the drop
    widget_->activateWindow();
    widget_->setFocus();
}

void ControlBase::tellFocus() {
    // Each entry is taken out before its control is told, and the list is read afresh every round,
    // because focusMoved() may queue more or destroy controls that still wait.
    while (!untold.isEmpty()) {
        ControlBase* control = untold.takeFirst();
        const bool has = control->widget_->isAncestorOf(QApplication::focusWidget());
        // A control that lost the focus and got it back while it waited finds true both times and
        // hears nothing. The flag is set before the call, so a nested round sees the new state.
        if (std::exchange(control->hadFocus_, has) != has) control->focusMoved(has);
    }
}
