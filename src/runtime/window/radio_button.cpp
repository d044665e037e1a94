#include "runtime/window/radio_button.h"

#include "runtime/draw/fonts.h"

RadioButton::RadioButton(QWidget* parent, const char* name, const QString& text, RadioSet& set)
    : Control(parent, name) {
    setFont(fonts::points("Tahoma", 8));
    setText(text);
    setAutoExclusive(false);
    set.append(this);
    connect(this, &QRadioButton::toggled, this, [this, &set](bool checked) {
        for (RadioButton* other : set)
            if (checked && other != this) other->setChecked(false);
    });
    connect(this, &QRadioButton::clicked, this, [this] { clicked.raise(); });
}
