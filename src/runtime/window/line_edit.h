#pragma once
#include <QLineEdit>

#include "runtime/window/control.h"

/// One line of text. Text set by code raises nothing and may be anything; "modified" comes once the
/// user has changed the text and confirms it with Enter or leaves.
class LineEdit : public Control<QLineEdit> {
  public:
    LineEdit(QWidget* parent, const char* name);

    Event<void()> modified{this, "modified"};
    Event<void()> gotFocus{this, "getfocus"};
    Event<void()> lostFocus{this, "losefocus"};
    /// Comes before the key acts. True when it has been dealt with.
    Event<bool(Qt::Key)> keyPressed{this, "ue_key"};

  protected:
    void mousePressEvent(QMouseEvent* event) override;
    void mouseMoveEvent(QMouseEvent* event) override;
    void mouseReleaseEvent(QMouseEvent* event) override;
    void focusInEvent(QFocusEvent* event) override;
    void focusOutEvent(QFocusEvent* event) override;
    void keyPressEvent(QKeyEvent* event) override;
    void dropEvent(QDropEvent* event) override;
    void focusMoved(bool has) override;

  private:
    void commit();

    bool isEntering_ = false;  ///< the press that has brought the focus is not over
};
