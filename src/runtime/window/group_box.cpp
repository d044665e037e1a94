/*
 * Paints a rounded frame whose upper edge runs through the middle of its caption or heading and is
 * left out there.
 */
#include "runtime/window/group_box.h"

#include <QPainter>

#include "runtime/draw/fonts.h"

GroupBox::GroupBox(QWidget* parent, const char* name, const QString& text)
    : Control(parent, name), text_(text) {
    setFont(fonts::points("Tahoma", 8));
    setAttribute(Qt::WA_TransparentForMouseEvents);
}

void GroupBox::paintEvent(QPaintEvent*) {
    constexpr int kIndent = 6, kPadding = 2, kCorner = 3;
    const int line = fontMetrics().height();
    QRect gap;
    // Box and heading are neighbours, so the difference of their positions is the heading's place
    // within the box.
    if (heading_)
        gap = QRect(heading_->pos() - pos(), heading_->sizeHint().boundedTo(heading_->size()));
    else if (!text_.isEmpty())
        gap = QRect(kIndent, 0, fontMetrics().horizontalAdvance(text_) + 2 * kPadding, line);

    QPainter painter(this);
    painter.drawText(gap, Qt::AlignCenter | Qt::TextDontClip, text_);
    // Set after the text is drawn, as it shuts out the gap where the text stands.
    painter.setClipRegion(QRegion(rect()) - gap);
    painter.setRenderHint(QPainter::Antialiasing);
    painter.setPen(palette().window().color().darker(125));
    // A gap 16 pixels high from 0 has its centre at 7, so the edge is drawn at 7.5, the middle of
    // that pixel row.
    const int top = text_.isEmpty() && !heading_ ? 0 : gap.center().y();
    painter.drawRoundedRect(QRectF(rect()).adjusted(0.5, top + 0.5, -0.5, -0.5), kCorner, kCorner);
}
