#pragma once
#include <QMenu>
#include <QTest>
#include <QWidget>

/// The mouse as a user has it: events go to the window, and Qt decides who is sent what. Points are
/// in the pixels of the widget that is named.
namespace mouse {
inline QWindow* windowOf(const QWidget* widget) { return widget->window()->windowHandle(); }
inline QPoint inWindow(const QWidget* widget, QPoint point) {
    return widget->mapTo(widget->window(), point);
}

inline void move(const QWidget* widget, QPoint point) {
    QTest::mouseMove(windowOf(widget), inWindow(widget, point));
}
inline void press(const QWidget* widget, QPoint point, Qt::MouseButton button = Qt::LeftButton) {
    QTest::mousePress(windowOf(widget), button, {}, inWindow(widget, point));
}
inline void release(const QWidget* widget, QPoint point, Qt::MouseButton button = Qt::LeftButton) {
    QTest::mouseRelease(windowOf(widget), button, {}, inWindow(widget, point));
}
/// Without a move before it, like a tap.
inline void click(const QWidget* widget, QPoint point, Qt::MouseButton button = Qt::LeftButton) {
    QTest::mouseClick(windowOf(widget), button, {}, inWindow(widget, point));
}
inline void doubleClick(const QWidget* widget, QPoint point) {
    QTest::mouseDClick(windowOf(widget), Qt::LeftButton, {}, inWindow(widget, point));
}
/// An item of a menu that is open.
inline void choose(const QMenu* menu, QAction* item) {
    const QPoint point = menu->actionGeometry(item).center();
    move(menu, point);
    click(menu, point);
}
/// To the window's last pixel, from wherever the last test left it: a move to the same place is
/// none.
inline void park(const QWidget* window) {
    move(window, window->rect().bottomRight() - QPoint(1, 1));
    move(window, window->rect().bottomRight());
}
}  // namespace mouse
