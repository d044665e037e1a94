#pragma once
#include <QString>
#include <functional>
#include <type_traits>

#include "runtime/runtime_error.h"

class QObject;
class QWidget;

/// Where a run-time error arose, as the error log names it.
struct ErrorReport {
    QString window, object, event, text;
    int number = 0, line = 0;
};

/// The one place that hears of run-time errors. The program sets it; by default they go to stderr.
void setErrorReporter(std::function<void(const ErrorReport&)> reporter);

namespace handler {
/// Marks where a handler begins, so that an error in it can undo what it had switched off.
class Frame {
  public:
    Frame();
    ~Frame();
    Frame(const Frame&) = delete;
    /// Reports the error that is being handled, after redrawing and pointer are back as they were.
    void fail(const QString& window, const QString& object, const QString& event);

  private:
    size_t frozen_;
    bool waiting_;
};

/// Deletes an object once no handler runs: one that let events run may still use it.
void deleteAfterHandlers(QObject* object);

/// Calls a handler. A run-time error ends the handler, is reported, and gives the default result:
/// it never reaches the caller, nor Qt's own frames.
template <class Call>
auto run(const QString& window, const QString& object, const QString& event, Call&& call)
    -> std::invoke_result_t<Call> {
    Frame frame;
    try {
        return call();
    } catch (...) {
        frame.fail(window, object, event);
    }
    if constexpr (!std::is_void_v<std::invoke_result_t<Call>>) return {};
}
}  // namespace handler

class ControlBase;

/// An event of a control: one handler, connected by function and called at once.
///
///     dw_zadiz.clicked.connect(this, &w_main::dw_zadiz_clicked);
template <class Signature>
class Event;

template <class Result, class... Arguments>
class Event<Result(Arguments...)> {
  public:
    Event(const ControlBase* control, const char* name) : control_(control), name_(name) {}
    Event(const Event&) = delete;

    template <class Window>
    void connect(Window* window, Result (Window::*function)(Arguments...)) {
        handler_ = [window, function](Arguments... arguments) {
            return (window->*function)(arguments...);
        };
    }
    void connect(std::function<Result(Arguments...)> handler) { handler_ = std::move(handler); }
    bool isConnected() const { return bool(handler_); }

    /// The default result when nobody is connected or the handler fails. Defined in control.h.
    Result raise(Arguments... arguments) const;
    /// Raises it once Qt has done with its own event, in the order of such calls. When the pointer
    /// enters or leaves, Qt goes on using the widgets that it tells, and a handler may destroy
    /// them.
    void post(Arguments... arguments) const;

  private:
    const ControlBase* control_;
    const char* name_;
    std::function<Result(Arguments...)> handler_;
};
