#include "runtime/window/line_edit.h"

#include <QKeyEvent>
#include <QPointer>

#include "runtime/draw/fonts.h"
#include "runtime/window/keys.h"

LineEdit::LineEdit(QWidget* parent, const char* name) : Control(parent, name) {
    setFont(fonts::points("Tahoma", 8));
}

void LineEdit::commit() {
    if (!isModified()) return;
    setModified(false);
    modified.raise();
}

// A handler that selects the text on getting the focus keeps its selection: the click that brings
// the focus does not place the cursor.

void LineEdit::mousePressEvent(QMouseEvent* event) {
    if (!isEntering_) QLineEdit::mousePressEvent(event);
}

void LineEdit::mouseMoveEvent(QMouseEvent* event) {
    if (!isEntering_) QLineEdit::mouseMoveEvent(event);
}

void LineEdit::mouseReleaseEvent(QMouseEvent* event) {
    if (!std::exchange(isEntering_, false)) QLineEdit::mouseReleaseEvent(event);
}

void LineEdit::focusInEvent(QFocusEvent* event) {
    QLineEdit::focusInEvent(event);
    isEntering_ = event->reason() == Qt::MouseFocusReason && gotFocus.isConnected();
    followFocus();
}

void LineEdit::focusOutEvent(QFocusEvent* event) {
    QLineEdit::focusOutEvent(event);
    if (event->reason() != Qt::PopupFocusReason) followFocus();
}

void LineEdit::focusMoved(bool has) {
    if (has) return gotFocus.raise();
    const QPointer<QWidget> alive(this);
    commit();
    // The handler may have taken the focus back.
    if (alive && !hasFocus()) lostFocus.raise();
}

void LineEdit::keyPressEvent(QKeyEvent* event) {
    const auto key = Qt::Key(event->key());
    if (keyPressed.raise(key)) return event->accept();
    if (keys::isEnter(key)) return commit();
    QLineEdit::keyPressEvent(event);
}

void LineEdit::dropEvent(QDropEvent* event) {
    QLineEdit::dropEvent(event);
    takeFocusWithDrop();
}
