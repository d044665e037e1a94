#pragma once
#include <QScrollBar>

/// A list's scroll bar. It is drawn flat: the shaded one of Qt's style takes as long to paint as a
/// page of text.
class ListScrollBar : public QScrollBar {
  protected:
    void paintEvent(QPaintEvent*) override;
};
