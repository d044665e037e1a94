#include "runtime/window/text_box.h"

#include "runtime/draw/fonts.h"

TextBox::TextBox(QWidget* parent, const char* name) : Control(parent, name) {
    setFont(fonts::points("Tahoma", 8));
    setLineWrapMode(NoWrap);
}
