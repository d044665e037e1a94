#include "runtime/window/button.h"

#include "runtime/draw/fonts.h"
#include "runtime/draw/pictures.h"

Button::Button(QWidget* parent, const char* name, const QString& text, const QString& picture,
               const QString& tip)
    : Control(parent, name) {
    setFont(fonts::points("Tahoma", 8));
    setText(text);
    setToolTip(tip);
    if (!picture.isEmpty()) setIcon(pictures::icon(picture));
    connect(this, &QPushButton::clicked, this, [this] { clicked.raise(); });
}
