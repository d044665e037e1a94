/*
 * Turns the user's clicks into an event and gives the three states an order other than Qt's.
 */
#include "runtime/window/check_box.h"

#include "runtime/draw/fonts.h"

CheckBox::CheckBox(QWidget* parent, const char* name, const QString& text) : Control(parent, name) {
    setFont(fonts::points("Tahoma", 8));
    setText(text);
    connect(this, &QCheckBox::clicked, this, [this] { clicked.raise(); });
}

void CheckBox::nextCheckState() {
    if (!isTristate()) return QCheckBox::nextCheckState();
    // isChecked() is true in the third state too, so that state is asked for first.
    setCheckState(isThirdState() ? Qt::Unchecked
                  : isChecked()  ? Qt::PartiallyChecked
                                 : Qt::Checked);
}
