#pragma once
#include <QListWidget>

#include "runtime/window/control.h"

/// A list of texts, numbered from 1, in the order in which they were added.
class ListBox : public Control<QListWidget> {
  public:
    ListBox(QWidget* parent, const char* name);

    /// Empty for a number that is not there.
    QString text(int index) const;

    /// The user has pressed an item, whether or not it was chosen before. Code raises nothing.
    Event<void(int index)> selectionChanged{this, "selectionchanged"};
};
