#include "runtime/window/edit_mask.h"

#include <QClipboard>
#include <QGuiApplication>
#include <QKeyEvent>
#include <QMimeData>
#include <QRegularExpressionValidator>
#include <algorithm>

EditMask::EditMask(QWidget* parent, const char* name, int digits, WhenFull whenFull)
    : LineEdit(parent, name), digits_(digits), whenFull_(whenFull) {
    // For what comes past the keys below: the context menu, the middle button, a drop, Alt.
    setValidator(new QRegularExpressionValidator(QRegularExpression("[0-9]*"), this));
}

bool EditMask::takes(const QString& more) const {
    const auto isDigit = [](QChar letter) { return letter >= u'0' && letter <= u'9'; };
    return std::ranges::all_of(more, isDigit) &&
           text().size() - selectedText().size() + more.size() <= digits_;
}

void EditMask::keyPressEvent(QKeyEvent* event) {
    const QString typed = event->text();
    const bool writes = !typed.isEmpty() && typed[0].isPrint() &&
                        !(event->modifiers() & (Qt::ControlModifier | Qt::AltModifier));
    if (!writes) {
        // A pasted text is held to the same rule as a typed one.
        if (event->matches(QKeySequence::Paste) && !takes(QGuiApplication::clipboard()->text()))
            return event->accept();
        return LineEdit::keyPressEvent(event);
    }
    if (!takes(typed)) return event->accept();
    LineEdit::keyPressEvent(event);
    if (whenFull_ == GoOn && text().size() == digits_ && cursorPosition() == digits_)
        focusNextChild();
}

void EditMask::dropEvent(QDropEvent* event) {
    deselect();
    // Otherwise a word that was moved here would be gone from both places.
    if (!takes(event->mimeData()->text())) return event->setDropAction(Qt::IgnoreAction);
    LineEdit::dropEvent(event);
}
