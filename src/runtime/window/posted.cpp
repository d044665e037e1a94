#include "runtime/window/posted.h"

#include <QCoreApplication>
#include <QEventLoop>

#include "runtime/window/window.h"

void post(Window* window, std::function<void()> call) {
    // Qt keeps posted calls in one queue and drops those of an object that is gone.
    QMetaObject::invokeMethod(
        window,
        [window, call = std::move(call)] {
            handler::run(window->className(), window->className(), QStringLiteral("post"), call);
        },
        Qt::QueuedConnection);
}

void yield(bool withInput) {
    QCoreApplication::processEvents(withInput ? QEventLoop::AllEvents
                                              : QEventLoop::ExcludeUserInputEvents);
}
