#pragma once
#include <QLabel>

#include "runtime/draw/colours.h"
#include "runtime/window/control.h"

/// A plain text on a window, on a transparent background unless it is given one.
class StaticText : public Control<QLabel> {
  public:
    StaticText(QWidget* parent, const char* name, const QString& text = {});

    /// As it was given, also where it is a code.
    quint32 background() const { return background_; }
    void setBackground(quint32 colour);

    Event<void()> clicked{this, "clicked"};

  protected:
    void mouseReleaseEvent(QMouseEvent* event) override;

  private:
    quint32 background_ = colours::Transparent;
};
