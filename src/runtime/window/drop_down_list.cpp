#include "runtime/window/drop_down_list.h"

#include "runtime/draw/fonts.h"

DropDownList::DropDownList(QWidget* parent, const char* name, const QStringList& items)
    : Control(parent, name) {
    setFont(fonts::points("Tahoma", 8));
    addItems(items);
    connect(this, &QComboBox::activated, this,
            [this](int index) { selectionChanged.raise(index + 1); });
}
