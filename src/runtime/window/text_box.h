#pragma once
#include <QPlainTextEdit>

#include "runtime/window/control.h"

/// Several lines of plain text that are not wrapped; it scrolls both ways as needed.
class TextBox : public Control<QPlainTextEdit> {
  public:
    TextBox(QWidget* parent, const char* name);

    QString text() const { return toPlainText(); }
    void setText(const QString& text) { setPlainText(text); }
};
