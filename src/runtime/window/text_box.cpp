#include "runtime/window/text_box.h"

#include <QPointer>
#include <QSyntaxHighlighter>
#include <QTextBlock>

#include "runtime/draw/fonts.h"
#include "runtime/draw/units.h"
#include "runtime/text.h"

namespace {
/// Sets the lines in Arabic script in a face of their own, in which the letters join.
class ArabicLines : public QSyntaxHighlighter {
  public:
    using QSyntaxHighlighter::QSyntaxHighlighter;

  protected:
    void highlightBlock(const QString& text) override {
        if (isReadFromRight(text))
            setFormat(0, int(text.size()), fonts::forText(document()->defaultFont(), text));
    }
};
}  // namespace

TextBox::TextBox(QWidget* parent, const char* name) : Control(parent, name) {
    setFont(fonts::points("Tahoma", 8));
    setLineWrapMode(NoWrap);
    new ArabicLines(document());
    viewport()->setMouseTracking(true);
}

QString TextBox::text() const { return toPlainText().replace("\n", "\r\n"); }

void TextBox::setAlignment(Qt::Alignment alignment) {
    QTextOption option = document()->defaultTextOption();
    option.setAlignment(alignment);
    document()->setDefaultTextOption(option);
}

int TextBox::countBefore(int position) const {
    return position + document()->findBlock(position).blockNumber();
}

int TextBox::selectedStart() const { return countBefore(textCursor().selectionStart()) + 1; }

int TextBox::selectedLength() const {
    return countBefore(textCursor().selectionEnd()) - countBefore(textCursor().selectionStart());
}

void TextBox::focusInEvent(QFocusEvent* event) {
    QPlainTextEdit::focusInEvent(event);
    followFocus();
}

void TextBox::focusOutEvent(QFocusEvent* event) {
    QPlainTextEdit::focusOutEvent(event);
    if (event->reason() != Qt::PopupFocusReason) followFocus();
}

void TextBox::focusMoved(bool has) {
    if (has) return gotFocus.raise();
    const QPointer<QWidget> alive(this);
    if (document()->isModified()) {
        document()->setModified(false);
        modified.raise();
    }
    // The handler may have taken the focus back.
    if (alive && !hasFocus()) lostFocus.raise();
}

void TextBox::mouseMoveEvent(QMouseEvent* event) {
    QPlainTextEdit::mouseMoveEvent(event);
    mouseMoved.raise(units::fromPixelsX(event->pos().x()), units::fromPixelsY(event->pos().y()));
}

void TextBox::mouseReleaseEvent(QMouseEvent* event) {
    QPlainTextEdit::mouseReleaseEvent(event);
    if (event->button() == Qt::LeftButton)
        mouseUp.raise(units::fromPixelsX(event->pos().x()), units::fromPixelsY(event->pos().y()));
}
