/*
 * Keeps one error reporter in force from application startup, which fails the test, and swaps it
 * for a collecting one during an ExpectedErrors.
 */
#include "support/expected_errors.h"

#include <QCoreApplication>
#include <QTest>

namespace {
void failOnErrors() {
    setErrorReporter([](const ErrorReport& error) {
        const QByteArray text = QStringLiteral("Run-time error in %1.%2.%3: %4")
                                    .arg(error.window, error.object, error.event, error.text)
                                    .toUtf8();
        // Outside a test function there is no test to fail, so the program aborts.
        if (!QTest::currentTestFunction()) qFatal("%s", text.data());
        QFAIL(text.data());
    });
}
}  // namespace

Q_COREAPP_STARTUP_FUNCTION(failOnErrors)

ExpectedErrors::ExpectedErrors() {
    setErrorReporter([this](const ErrorReport& error) { reports << error; });
}

ExpectedErrors::~ExpectedErrors() { failOnErrors(); }
