#include "runtime/window/list_box.h"

#include "runtime/draw/fonts.h"

ListBox::ListBox(QWidget* parent, const char* name) : Control(parent, name) {
    setFont(fonts::points("Tahoma", 8));
    // On press, not on release: the list may hide as soon as the focus moves to it.
    connect(this, &QListWidget::itemPressed, this,
            [this](QListWidgetItem* item) { selectionChanged.raise(row(item) + 1); });
}

QString ListBox::text(int index) const {
    const QListWidgetItem* found = item(index - 1);
    return found ? found->text() : QString();
}
