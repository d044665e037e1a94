#pragma once
#include <QTimer>

#include "glimora/scroll/scroll_band.h"

/// The two scroll bands of a bar, hidden at first. While one is hovered it has the bar make steps:
/// one at once, then one every 15 ms, until the pointer leaves or the bar hides the band. As a
/// member of the bar it is created before the bar's other parts, and so lies in front of them.
class ScrollBands : private QObject {
  public:
    /// Which band is hovered. Scrolling down moves the bar's content up.
    enum Direction { Up, Down };
    using Step = std::function<void(Direction)>;
    /// No bar moves its content further from its top, in pixels or layout units, so that no sum
    /// of positions overflows.
    static constexpr int kFarthest = 1 << 24;

    ScrollBands(ControlBase* bar, Themed* theme, Step step);

    /// Along the bar's edges, after its size in layout units has changed.
    void place();
    /// Never makes a step itself, not even when a band comes up under the pointer.
    void show(bool up, bool down);
    /// Whether a row of the bar (layout units) lies where a band is or would be. Nothing else
    /// hovers there.
    bool isEdge(int ypos) const;
    /// Begins the steps if that band is hovered, as entering it does. Always 1.
    int scroll(Direction direction);

    ScrollBand uo_scrolldown, uo_scrollup;

  private:
    ScrollBand& band(Direction direction) { return direction == Up ? uo_scrollup : uo_scrolldown; }
    void stepOn();
    bool eventFilter(QObject* bar, QEvent* event) override;

    ControlBase* bar_;
    Step step_;
    QTimer timer_;
    Direction direction_ = Down;
    bool showing_ = false;
};
