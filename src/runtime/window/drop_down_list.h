#pragma once
#include <QComboBox>

#include "runtime/window/control.h"

/// A list to choose one text from, numbered from 1. Choosing by code raises nothing.
class DropDownList : public Control<QComboBox> {
  public:
    DropDownList(QWidget* parent, const char* name, const QStringList& items = {});

    int selected() const { return currentIndex() + 1; }  ///< 0 for none
    void select(int index) { setCurrentIndex(index - 1); }
    /// The open list shows so many items and a scroll bar, instead of filling the screen.
    void setVisibleItems(int count);

    Event<void(int index)> selectionChanged{this, "selectionchanged"};

  protected:
    /// Arrows with Ctrl or Alt are passed on to the window.
    void keyPressEvent(QKeyEvent* event) override;
};
