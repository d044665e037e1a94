/*
 * Shows an icon and title above a plain text, in a window that takes neither input nor focus.
 * Title and text are set first, since showAt() places the window by the size they give it. While
 * visible it filters the events of the whole application, and a click, key, wheel turn or leaving
 * pointer hides it unless it is lasting.
 */
#include "glimora/tooltip/tip_window.h"

#include <QApplication>
#include <QGridLayout>
#include <QScreen>
#include <QWindow>

#include "runtime/draw/fonts.h"

TipWindow::TipWindow() {
    setWindowFlags(Qt::ToolTip | Qt::WindowTransparentForInput);
    setAttribute(Qt::WA_ShowWithoutActivating);
    setFrameStyle(QFrame::Box | QFrame::Plain);
    setFont(fonts::points("Tahoma", 8));

    auto* layout = new QGridLayout(this);
    layout->setContentsMargins(4, 2, 4, 2);
    layout->setSpacing(4);
    layout->setSizeConstraint(QLayout::SetFixedSize);
    layout->addWidget(&icon_, 0, 0);
    layout->addWidget(&title_, 0, 1);
    layout->addWidget(&text_, 1, 0, 1, 2);
    title_.setTextFormat(Qt::PlainText);
    text_.setTextFormat(Qt::PlainText);
    setTitle({}, {});
}

void TipWindow::setTitle(const QIcon& icon, const QString& title) {
    QFont bold;  // the rest follows the font of the tip
    bold.setBold(true);
    title_.setFont(bold);
    title_.setText(title);
    icon_.setPixmap(icon.pixmap(QSize(16, 16), devicePixelRatioF()));
    title_.setVisible(!title.isEmpty());
    icon_.setVisible(!title.isEmpty() && !icon.isNull());
}

void TipWindow::setText(const QString& text) {
    // Measured unwrapped against the present limit, so a limit set later waits for the next text.
    // With 300, a text 420 wide wraps at 300 and one 200 wide stays on its lines.
    const int width = text_.fontMetrics().boundingRect(QRect(), 0, text).width();
    text_.setWordWrap(width > maximumTextWidth_);
    text_.setMinimumWidth(text_.wordWrap() ? maximumTextWidth_ : 0);
    text_.setMaximumWidth(maximumTextWidth_);
    text_.setText(text);
}

void TipWindow::showAt(QPoint corner, const QWidget* owner) {
    winId();  // makes the window, which some desktops place by the window it belongs to
    windowHandle()->setTransientParent(owner->window()->windowHandle());
    // Without this the size hint could still be that of the previous text.
    layout()->activate();
    const QRect screen = owner->screen()->availableGeometry();
    const QRect area(corner, sizeHint());
    // Shifts left or up, never right or down: an edge at 1950 on a screen ending at 1919 gives
    // -31, one at 1800 gives 0.
    move(area.translated(qMin(0, screen.right() - area.right()),
                         qMin(0, screen.bottom() - area.bottom()))
             .topLeft());
    show();
}

void TipWindow::dismiss() {
    if (!lasting_) hide();
}

void TipWindow::showEvent(QShowEvent*) { qApp->installEventFilter(this); }
void TipWindow::hideEvent(QHideEvent*) { qApp->removeEventFilter(this); }

bool TipWindow::eventFilter(QObject*, QEvent* event) {
    switch (event->type()) {
        case QEvent::Leave:
        case QEvent::MouseButtonPress:
        case QEvent::Wheel:
        case QEvent::KeyPress:
        case QEvent::WindowDeactivate:
            dismiss();
            break;
        default:
            break;
    }
    // The event goes on to its receiver, so a click that hides the tip still counts.
    return false;
}
