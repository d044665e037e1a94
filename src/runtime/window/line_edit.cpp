#include "runtime/window/line_edit.h"

#include <QKeyEvent>

#include "runtime/draw/fonts.h"

LineEdit::LineEdit(QWidget* parent, const char* name) : Control(parent, name) {
    setFont(fonts::points("Tahoma", 8));
}

void LineEdit::commit() {
    if (!isModified()) return;
    setModified(false);
    modified.raise();
}

void LineEdit::focusInEvent(QFocusEvent* event) {
    QLineEdit::focusInEvent(event);
    gotFocus.raise();
}

void LineEdit::focusOutEvent(QFocusEvent* event) {
    QLineEdit::focusOutEvent(event);
    if (event->reason() == Qt::PopupFocusReason) return;
    commit();
    lostFocus.raise();
}

void LineEdit::keyPressEvent(QKeyEvent* event) {
    const auto key = Qt::Key(event->key());
    if (keyPressed.raise(key)) return event->accept();
    if (key == Qt::Key_Return || key == Qt::Key_Enter) return commit();
    QLineEdit::keyPressEvent(event);
}
