#pragma once
#include <QWidget>

#include "runtime/window/control.h"

/// A picture by name, fitted to the control. An empty or missing one shows nothing.
class PictureBox : public Control<QWidget> {
  public:
    PictureBox(QWidget* parent, const char* name, const QString& picture = {});

    const QString& picture() const { return picture_; }
    void setPicture(const QString& name);
    /// Gives the control the picture's own size.
    void takeNaturalSize();

  protected:
    void paintEvent(QPaintEvent* event) override;

  private:
    QString picture_;
};
