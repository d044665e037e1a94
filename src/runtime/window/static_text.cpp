#include "runtime/window/static_text.h"

#include <QMouseEvent>

#include "runtime/draw/fonts.h"

StaticText::StaticText(QWidget* parent, const char* name, const QString& text)
    : Control(parent, name) {
    setTextFormat(Qt::PlainText);
    setFont(fonts::points("Tahoma", 8));
    setText(text);
}

void StaticText::setBackground(quint32 colour) {
    background_ = colour;
    QPalette look = palette();
    look.setColor(QPalette::Window, colours::resolve(colour));
    setPalette(look);
    setAutoFillBackground(true);
}

void StaticText::mouseReleaseEvent(QMouseEvent* event) {
    if (event->button() == Qt::LeftButton && rect().contains(event->pos())) clicked.raise();
}
