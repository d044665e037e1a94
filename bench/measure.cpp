/*
 * Times pieces of work and prints the figures as rows of a Markdown table. timeOf() is the base;
 * timeToShow() adds the painting to the work, and measure() repeats such figures and hands the
 * lowest to print().
 */
#include "measure.h"

#include <QCoreApplication>
#include <QElapsedTimer>
#include <QWidget>
#include <cmath>

namespace {
QString timeText(double time) { return QString::number(time, 'f', 1) + " ms"; }
}  // namespace

double timeOf(const Work& work) {
    QElapsedTimer timer;
    timer.start();
    work();
    return double(timer.nsecsElapsed()) / 1e6;
}

double timeToShow(QWidget& window, const Work& work) {
    return timeOf([&] {
        work();
        // Queued events, such as layout requests, go first, since they may change what is painted.
        // The update request is then sent directly, so the window paints now and inside the timed
        // part.
        QCoreApplication::sendPostedEvents();
        QEvent update(QEvent::UpdateRequest);
        QCoreApplication::sendEvent(&window, &update);
    });
}

void print(const QString& what, const QString& ours, const QString& other, const QString& ratio) {
    std::printf("| %s | %s | %s | %s |\n", qPrintable(what.leftJustified(44)),
                qPrintable(ours.rightJustified(8)), qPrintable(other.rightJustified(12)),
                qPrintable(ratio.rightJustified(5)));
    std::fflush(stdout);
}

void printTime(const QString& what, double time) { print(what, timeText(time), "", ""); }

void printHeading(const QString& other) {
    std::puts("");
    print("", "Tavoren", other, "ratio");
    print("---", "--:", "--:", "--:");
}

void measure(const QString& what, const Figure& ours, const Figure& plain) {
    constexpr int kLeastRuns = 10, kLeastTime = 1000;
    double best = INFINITY, plainBest = INFINITY;
    QElapsedTimer time;
    time.start();
    // Goes on until both limits are met: work of 5 ms gets about 200 runs, work of 400 ms still
    // gets 10.
    for (int run = 0; run < kLeastRuns || time.elapsed() < kLeastTime; ++run) {
        best = std::min(best, ours());
        if (plain) plainBest = std::min(plainBest, plain());
    }
    if (!plain) return printTime(what, best);
    // Below 1 the program is the faster one: 2 ms beside 4 ms gives 0.50.
    print(what, timeText(best), timeText(plainBest), QString::number(best / plainBest, 'f', 2));
}
