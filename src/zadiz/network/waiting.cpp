#include "zadiz/network/waiting.h"

#include <QCoreApplication>
#include <QDeadlineTimer>
#include <QTimer>

#include "zadiz/app/globals.h"

TimeLimits timeLimits;

Condition after(TimeLimits::Time time) {
    return [deadline = QDeadlineTimer(time)] { return deadline.hasExpired(); };
}

Waited waitUntil(const Condition& isDone, TimeLimits::Time limit, const Condition& isUnwanted) {
    const Condition isLate = after(limit);
    QTimer pulse;  // wakes the loop for the conditions that no event announces
    pulse.start(20);
    while (!gb_kapat && !(isUnwanted && isUnwanted())) {
        // First, as a handler that ran meanwhile may have taken longer than the limit.
        if (isDone()) return Waited::Done;
        if (isLate()) return Waited::TimedOut;
        QCoreApplication::processEvents(QEventLoop::WaitForMoreEvents);
    }
    return Waited::GivenUp;
}
