#include "runtime/window/text_box.h"

#include <QMimeData>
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

void TextBox::commit() {
    if (!document()->isModified()) return;
    document()->setModified(false);
    modified.raise();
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
    commit();
    // The handler may have taken the focus back.
    if (alive && !hasFocus()) lostFocus.raise();
}

void TextBox::mouseMoveEvent(QMouseEvent* event) {
    // Here a marked text is dragged out, and events run until it is dropped. What is closed
    // meanwhile, perhaps with this box, waits until then.
    const handler::Frame frame;
    const QPointer<QWidget> alive(this);
    const int revision = document()->revision();
    QPlainTextEdit::mouseMoveEvent(event);
    // Qt takes it out only now, when the field that it was dropped into has the focus.
    if (document()->revision() != revision && isVisible() && !hasFocus()) commit();
    if (alive)
        mouseMoved.raise(units::fromPixelsX(event->pos().x()),
                         units::fromPixelsY(event->pos().y()));
}

void TextBox::dropEvent(QDropEvent* event) {
    QPlainTextEdit::dropEvent(event);
    takeFocusWithDrop();
}

// An empty clipboard has no format, and Qt 6.4 reads the first one.
void TextBox::insertFromMimeData(const QMimeData* source) {
    if (source->hasText()) QPlainTextEdit::insertFromMimeData(source);
}

void TextBox::mouseReleaseEvent(QMouseEvent* event) {
    QPlainTextEdit::mouseReleaseEvent(event);
    if (event->button() == Qt::LeftButton)
        mouseUp.raise(units::fromPixelsX(event->pos().x()), units::fromPixelsY(event->pos().y()));
}
