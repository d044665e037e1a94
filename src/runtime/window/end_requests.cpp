#include "runtime/window/end_requests.h"

#include <QGuiApplication>
#include <QSocketNotifier>

#ifdef Q_OS_UNIX
#include <fcntl.h>
#include <unistd.h>

#include <csignal>
#endif

namespace {
/// At a logout Qt would ask each window to close, and stay if one of them refuses.
class QuitFilter : public QObject {
  public:
    explicit QuitFilter(std::function<void()> end) : QObject(qApp), end_(std::move(end)) {}

  private:
    bool eventFilter(QObject* object, QEvent* event) override {
        if (event->type() != QEvent::Quit || object != qApp) return false;
        end_();
        return true;
    }

    const std::function<void()> end_;
};

#ifdef Q_OS_UNIX
/// A signal handler may do next to nothing: it writes into a pipe, which wakes the event loop.
void followSignals(const std::function<void()>& end) {
    static int ends[2];
    if (pipe(ends) != 0) return;
    for (const int file : ends) {
        fcntl(file, F_SETFD, FD_CLOEXEC);
        fcntl(file, F_SETFL, O_NONBLOCK);
    }
    auto* notifier = new QSocketNotifier(ends[0], QSocketNotifier::Read, qApp);
    QObject::connect(notifier, &QSocketNotifier::activated, [=] {
        notifier->setEnabled(false);
        end();
    });

    const auto wake = [](int) { [[maybe_unused]] const auto written = write(ends[1], "!", 1); };
    std::signal(SIGTERM, wake);
    std::signal(SIGINT, wake);
    // Under nohup the program is meant to outlive its terminal.
    if (std::signal(SIGHUP, wake) == SIG_IGN) std::signal(SIGHUP, SIG_IGN);
}
#else
void followSignals(const std::function<void()>&) {}
#endif
}  // namespace

void followEndRequests(const EndRequests& requests) {
    // A session manager asks for the one, the other or both.
    for (const auto request :
         {&QGuiApplication::commitDataRequest, &QGuiApplication::saveStateRequest})
        QObject::connect(qApp, request, requests.save);
    qApp->installEventFilter(new QuitFilter(requests.end));
    followSignals(requests.end);
}
