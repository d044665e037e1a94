#include "runtime/window/edit_mask.h"

#include <QKeyEvent>

EditMask::EditMask(QWidget* parent, const char* name, int digits)
    : LineEdit(parent, name), digits_(digits) {}

void EditMask::keyPressEvent(QKeyEvent* event) {
    const QString typed = event->text();
    const bool writes = !typed.isEmpty() && typed[0].isPrint() &&
                        !(event->modifiers() & (Qt::ControlModifier | Qt::AltModifier));
    if (!writes) {
        const QString before = text();
        LineEdit::keyPressEvent(event);
        // A pasted text is held to the same rule as a typed one.
        if (event->matches(QKeySequence::Paste)) {
            static const QRegularExpression digitsOnly(QStringLiteral("^\\d*$"));
            if (!digitsOnly.match(text()).hasMatch() || text().size() > digits_) setText(before);
        }
        return;
    }
    const bool isDigit = typed[0] >= u'0' && typed[0] <= u'9';
    if (!isDigit || text().size() - selectedText().size() >= digits_) return event->accept();
    LineEdit::keyPressEvent(event);
    if (text().size() == digits_ && cursorPosition() == digits_) focusNextChild();
}
