#pragma once
#include <QImage>
#include <QWidget>

#include "runtime/window/control.h"

/// A picture by name, fitted to the control. An empty or missing one shows nothing.
class PictureBox : public Control<QWidget> {
  public:
    PictureBox(QWidget* parent, const char* name, const QString& picture = {});

    const QString& picture() const { return picture_; }
    void setPicture(const QString& name);
    /// Whether there is anything to be seen: a file may be missing or damaged.
    bool showsPicture() const { return !fitted().isNull(); }
    /// Shows a picture from memory until the next setPicture(); the name stays as it is.
    void showImage(const QImage& image);
    /// Gives the control the picture's own size.
    void takeNaturalSize();
    /// A border, a ground of its own, the hand as pointer, and a picture that keeps its shape.
    void takePreviewLook();

    /// Where nobody is connected, the press goes on to the window.
    Event<void()> clicked{this, "clicked"};
    Event<void()> rightPressed{this, "rbuttondown"};

  protected:
    void paintEvent(QPaintEvent* event) override;
    void mousePressEvent(QMouseEvent* event) override;

  private:
    QPixmap fitted() const;

    QString picture_;
    QImage image_;
    bool isPreview_ = false;
};
