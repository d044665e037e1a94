#pragma once
#include <QRect>
#include <QWidget>

#include "runtime/window/handler.h"

class Window;

/// Lives while a control or window is being shown, disabled or hidden, as it also is when it gets
/// another parent, or while a field takes a drop. That happens in the middle of other work.
/// Handlers that hear of the focus wait until it is done, like posted calls, so that they meet only
/// whole controls.
class VisibilityChange {
  public:
    VisibilityChange();
    ~VisibilityChange();
    VisibilityChange(const VisibilityChange&) = delete;
};

/// Takes the focus from that widget or from what stands on it. The window itself has it then, also
/// when it comes back from a dialog: in any field the user would type over the text.
void dropFocusWithin(const QWidget* widget);

/// For Event::post(). The call vanishes with the control.
void postEvent(const QWidget* control, std::function<void()> raise);
/// Raises at once what Event::post() has kept, of all controls, so that the order holds.
void raisePostedEvents();

/// What every control has beside being a Qt widget: a name, a place in layout units, which it keeps
/// as given, a visible flag of its own (Qt's is false under a hidden parent), and a plain redraw
/// switch: one "on" ends any number of "off".
class ControlBase {
  public:
    virtual ~ControlBase();
    ControlBase(const ControlBase&) = delete;

    QWidget* widget() const { return widget_; }
    const QString& name() const { return name_; }
    /// The window it stands on, also while another control carries it; null outside one.
    Window* ownerWindow() const;
    /// Its window has ended, and what stands on it raises nothing any more.
    bool isSilent() const;
    QString windowName() const;

    int unitX() const { return x_; }
    int unitY() const { return y_; }
    int unitWidth() const { return width_; }
    int unitHeight() const { return height_; }
    /// A negative size is kept and shown as none.
    void place(int x, int y, int width, int height);
    void setUnitX(int x) { place(x, y_, width_, height_); }
    void setUnitY(int y) { place(x_, y, width_, height_); }
    void setUnitWidth(int width) { place(x_, y_, width, height_); }
    void setUnitHeight(int height) { place(x_, y_, width_, height); }

    /// Place and size as one value, in layout units.
    QRect unitRect() const { return {x_, y_, width_, height_}; }
    void place(const QRect& rect) { place(rect.x(), rect.y(), rect.width(), rect.height()); }

    /// Of its caption.
    void setTextColour(quint32 colour);

    bool isShown() const { return shown_; }
    void setShown(bool shown);
    /// In place of Qt's, which would hand the keyboard on to the next field.
    void setEnabled(bool enabled);

    bool isRedrawOn() const { return redraw_; }
    /// "On" repaints the control and all on it, also when it was on already.
    void setRedraw(bool on);

  protected:
    ControlBase(QWidget* widget, const char* name);
    /// After place() has changed the size.
    virtual void unitsResized() {}

    /// For a control that reports the focus to call when it, or what stands on it, may have got or
    /// lost it. If so, focusMoved() is called as soon as no control is being hidden.
    void followFocus();
    virtual void focusMoved(bool /*has*/) {}
    /// For a field into which something has been dropped. It reports the change as it does others,
    /// when the user leaves it.
    void takeFocusWithDrop();

  private:
    /// Tells all that have not been told yet.
    static void tellFocus();

    QWidget* widget_;
    QString name_;
    int x_ = 0, y_ = 0, width_ = 0, height_ = 0;
    bool shown_ = true, redraw_ = true;
    bool hadFocus_ = false;  ///< as focusMoved() has heard
};

/// A Qt widget as a control. The first one created on a window lies in front of the later ones.
template <class Widget>
class Control : public Widget, public ControlBase {
  public:
    Control(QWidget* parent, const char* name) : Widget(parent), ControlBase(this, name) {
        this->lower();
    }

    using ControlBase::setEnabled;
    void setVisible(bool visible) override {
        const VisibilityChange change;
        if (!visible) dropFocusWithin(this);
        Widget::setVisible(visible);
    }
};

template <class Result, class... Arguments>
Result Event<Result(Arguments...)>::raise(Arguments... arguments) const {
    if (!handler_ || control_->isSilent()) return Result();
    // The handler may close the window and with it this event.
    const auto call = handler_;
    const QString window = control_->windowName(), object = control_->name();
    return handler::run(window, object, QString::fromLatin1(name_),
                        [&] { return call(arguments...); });
}

template <class Result, class... Arguments>
void Event<Result(Arguments...)>::post(Arguments... arguments) const {
    postEvent(control_->widget(), [=, this] { raise(arguments...); });
}
