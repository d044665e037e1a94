#include "runtime/window/spin_edit.h"

#include <QKeyEvent>

namespace {
constexpr int kArrowWidth = 15;
}

SpinEdit::SpinEdit(QWidget* parent, const char* name, int digits, qint64 greatest,
                   WhenFull whenFull)
    : EditMask(parent, name, digits, whenFull), greatest_(greatest) {
    setTextMargins(0, 0, kArrowWidth - 2, 0);
    for (const auto& [button, step] : {std::pair(&up_, 1), std::pair(&down_, -1)}) {
        button->setArrowType(step > 0 ? Qt::UpArrow : Qt::DownArrow);
        button->setAutoRepeat(true);
        button->setFocusPolicy(Qt::NoFocus);
        button->setCursor(Qt::ArrowCursor);
        connect(button, &QToolButton::clicked, this, [this, by = step] { count(by); });
    }
    connect(this, &QLineEdit::textEdited, this, [this] { changed.raise(); });
}

void SpinEdit::count(int step) {
    setText(QString::number(std::clamp<qint64>(text().toLongLong() + step, 0, greatest_)));
    setModified(true);
    changed.raise();
}

void SpinEdit::keyPressEvent(QKeyEvent* event) {
    if (event->key() == Qt::Key_Up) return count(1);
    if (event->key() == Qt::Key_Down) return count(-1);
    EditMask::keyPressEvent(event);
}

void SpinEdit::resizeEvent(QResizeEvent* event) {
    EditMask::resizeEvent(event);
    const int left = width() - kArrowWidth, middle = height() / 2;
    up_.setGeometry(left, 0, kArrowWidth, middle + 1);
    down_.setGeometry(left, middle, kArrowWidth, height() - middle);
}
