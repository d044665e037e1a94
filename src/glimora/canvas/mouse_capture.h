#pragma once
#include <utility>

/// How a part knows that it has the pointer: from the first move over it until the pointer leaves
/// or the mouse button comes up. It is a flag only, since Qt sends a pressed control every move
/// anyway, and a pointer that is grabbed on mere hovering could get lost to all others.
class MouseCapture {
  public:
    /// -1 when it had the pointer already.
    int of_capturemouse() { return std::exchange(ib_mousecaptured, true) ? -1 : 1; }
    bool of_ismousecaptured() const { return ib_mousecaptured; }
    /// -1 when it did not have the pointer.
    int of_releasemouse() { return std::exchange(ib_mousecaptured, false) ? 1 : -1; }

  private:
    bool ib_mousecaptured = false;
};
