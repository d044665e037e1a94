#pragma once
#include <QToolButton>

#include "runtime/window/edit_mask.h"

/// A line of digits with two arrows that count it up and down, as the arrow keys do. Unlike Qt's
/// spin box it holds a text, which may be empty or lie outside the range: only counting keeps
/// within 0 and the greatest number.
class SpinEdit : public EditMask {
  public:
    SpinEdit(QWidget* parent, const char* name, int digits, qint64 greatest, WhenFull whenFull);

    /// The user has typed, deleted or counted.
    Event<void()> changed{this, "ue_change"};

  protected:
    void keyPressEvent(QKeyEvent* event) override;
    void resizeEvent(QResizeEvent* event) override;

  private:
    void count(int step);

    qint64 greatest_;
    QToolButton up_{this}, down_{this};
};
