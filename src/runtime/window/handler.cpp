/*
 * Surrounds each handler with a Frame, which notes how many widgets are frozen and whether an
 * override cursor is set. When the handler throws, fail() goes back to that state and then
 * reports. The number of living frames also holds back deletions until the outermost handler has
 * ended.
 */
#include "runtime/window/handler.h"

#include <QApplication>
#include <QCursor>
#include <QPointer>
#include <cstdio>
#include <vector>

#include "runtime/window/frozen.h"

namespace {
std::function<void(const ErrorReport&)>& reporter() {
    static std::function<void(const ErrorReport&)> instance = [](const ErrorReport& report) {
        std::fprintf(stderr, "%s.%s.%s line %d: %s\n", qPrintable(report.window),
                     qPrintable(report.object), qPrintable(report.event), report.line,
                     qPrintable(report.text));
    };
    return instance;
}
}  // namespace

void setErrorReporter(std::function<void(const ErrorReport&)> report) {
    reporter() = std::move(report);
}

namespace handler {
namespace {
int running = 0;
std::vector<QPointer<QObject>> doomed;
}  // namespace

Frame::Frame() : frozen_(frozen::count()), waiting_(QApplication::overrideCursor() != nullptr) {
    ++running;
}

Frame::~Frame() {
    if (--running > 0) return;
    // The list is emptied before the loop. An object that was destroyed in the meantime has left a
    // null pointer and is passed over.
    for (const auto& object : std::exchange(doomed, {}))
        if (object) object->deleteLater();
}

void deleteAfterHandlers(QObject* object) {
    if (running > 0)
        doomed.emplace_back(object);
    else
        object->deleteLater();
}

void Frame::fail(const QString& window, const QString& object, const QString& event) {
    frozen::thawFrom(frozen_);
    // Override cursors stack, hence the loop. One that was set before the handler began belongs to
    // an outer caller, so then the stack is left alone.
    if (!waiting_) {
        while (QApplication::overrideCursor())
            QApplication::restoreOverrideCursor();
    }
    ErrorReport report{window, object, event, {}, 0, 0};
    try {
        // Throws the current exception again to tell its type, so fail() may be called only from
        // within a catch block. Number and line stay 0 for anything but a RuntimeError.
        throw;
    } catch (const RuntimeError& error) {
        report.text = error.text();
        report.number = error.number;
        report.line = error.line;
    } catch (const std::exception& error) {
        report.text = QString::fromUtf8(error.what());
    } catch (...) {
        report.text = QStringLiteral("?");
    }
    reporter()(report);
}
}  // namespace handler
