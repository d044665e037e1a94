#pragma once
#include <QWidget>

#include "runtime/window/control.h"

/// A frame around controls, with a caption in its upper edge or without one. The controls are its
/// neighbours, not its children, and the mouse goes through it. Qt's own box puts the caption above
/// the frame, where it would cover what lies close by.
class GroupBox : public Control<QWidget> {
  public:
    GroupBox(QWidget* parent, const char* name, const QString& text = {});

    const QString& text() const { return text_; }
    /// Leaves the upper edge open where a control lies across it, in place of a caption.
    void leaveRoomFor(const QWidget& heading) { heading_ = &heading; }

  protected:
    void paintEvent(QPaintEvent* event) override;

  private:
    QString text_;
    const QWidget* heading_ = nullptr;
};
