/*
 * A combo box that reports what the user chooses and leaves some arrow keys to its parent.
 */
#include "runtime/window/drop_down_list.h"

#include <QAbstractItemView>
#include <QKeyEvent>

#include "runtime/draw/fonts.h"

DropDownList::DropDownList(QWidget* parent, const char* name, const QStringList& items)
    : Control(parent, name) {
    setFont(fonts::points("Tahoma", 8));
    addItems(items);
    // Qt emits activated only for a choice by the user, even of the same item again. Its index
    // starts at 0, so the third item arrives as 2 and is raised as 3.
    connect(this, &QComboBox::activated, this,
            [this](int index) { selectionChanged.raise(index + 1); });
}

void DropDownList::setVisibleItems(int count) {
    // Styles that open the list like a menu take no heed of the count.
    setStyleSheet("QComboBox { combobox-popup: 0 }");
    setMaxVisibleItems(count);
    view()->setVerticalScrollBarPolicy(Qt::ScrollBarAsNeeded);
}

void DropDownList::keyPressEvent(QKeyEvent* event) {
    // Relies on Qt numbering the arrow keys in a row: left, up, right, down.
    const bool isArrow = event->key() >= Qt::Key_Left && event->key() <= Qt::Key_Down;
    if (isArrow && event->modifiers() & (Qt::ControlModifier | Qt::AltModifier))
        return event->ignore();
    QComboBox::keyPressEvent(event);
}
