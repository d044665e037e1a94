#pragma once
#include <QApplication>
#include <QLineEdit>
#include <QtTest>

#include "runtime/window/window.h"
#include "support/mouse.h"

/// Small windows as a user works them.

/// Waits until it has the keyboard. For qWaitForWindowActive() it is enough that its owner has.
[[nodiscard]] inline bool comesToFront(const QWidget* window) {
    return QTest::qWaitFor([window] { return QApplication::activeWindow() == window; });
}

/// A check box or a radio button is pressed on its mark, anything else in its middle.
inline void press(const QWidget& control) {
    const bool hasMark = control.inherits("QCheckBox") || control.inherits("QRadioButton");
    const QPoint middle = control.rect().center();
    mouse::click(&control, hasMark ? QPoint(8, middle.y()) : middle);
}

/// Types over what a field holds.
inline void type(QLineEdit& field, const QString& text) {
    field.setFocus();
    field.selectAll();
    QTest::keyClick(&field, Qt::Key_Delete);
    QTest::keyClicks(&field, text);
}

/// Opens a modal dialog and works it. False when the work has left it open. One that never comes
/// up fails the test.
template <class Dialog>
bool inDialog(const std::function<void()>& open, const std::function<void(Dialog&)>& work) {
    bool isWorked = false, isClosed = false;
    QTimer waiting;
    waiting.callOnTimeout([&] {
        Dialog* dialog = the<Dialog>();
        if (!dialog || !dialog->isShown()) return;
        waiting.stop();
        dialog->activateWindow();
        isWorked = comesToFront(dialog);
        if (isWorked) work(*dialog);
        isClosed = !the<Dialog>();
        if (!isClosed) dialog->requestClose();
    });
    waiting.start();
    open();
    if (!isWorked) QTest::qFail("The dialog has not come up", __FILE__, __LINE__);
    return isClosed;
}
