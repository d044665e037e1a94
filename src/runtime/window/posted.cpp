#include "runtime/window/posted.h"

#include <QCoreApplication>
#include <QEventLoop>

#include "runtime/window/window.h"

namespace {
/// Qt hands over all keys that have piled up before it looks at posted calls, but a key must find
/// done what the one before it has posted.
class KeysWait : public QObject {
  public:
    explicit KeysWait(QObject* parent) : QObject(parent) { qApp->installEventFilter(this); }

    bool hasPosted = false;

  private:
    bool eventFilter(QObject* receiver, QEvent* event) override {
        // At this stage Qt has not yet chosen the control that gets the key.
        if (event->type() != QEvent::KeyPress || !receiver->isWindowType()) return false;
        const QPointer<QObject> window(receiver);
        for (int round = 0; round < kRounds && std::exchange(hasPosted, false); ++round)
            QCoreApplication::sendPostedEvents(nullptr, QEvent::MetaCall);
        return !window;
    }

    static constexpr int kRounds = 8;  ///< posted calls post others
};

void run(Window* window, const std::function<void()>& call) {
    handler::run(window->className(), window->className(), QStringLiteral("post"), call);
}

/// Comes as an event of another kind than posted calls.
class Work : public QObject {
  public:
    Work(Window* window, std::function<void()> call) : QObject(window), call_(std::move(call)) {
        QCoreApplication::postEvent(this, new QEvent(QEvent::User));
    }

  private:
    void customEvent(QEvent*) override {
        run(static_cast<Window*>(parent()), call_);
        deleteLater();
    }

    const std::function<void()> call_;
};
}  // namespace

void post(Window* window, std::function<void()> call) {
    static auto* const keys = new KeysWait(qApp);
    keys->hasPosted = true;
    // Qt keeps posted calls in one queue and drops those of an object that is gone.
    QMetaObject::invokeMethod(
        window, [window, call = std::move(call)] { run(window, call); }, Qt::QueuedConnection);
}

void postWork(Window* window, std::function<void()> call) { new Work(window, std::move(call)); }

void yield(bool withInput) {
    QCoreApplication::processEvents(withInput ? QEventLoop::AllEvents
                                              : QEventLoop::ExcludeUserInputEvents);
}
