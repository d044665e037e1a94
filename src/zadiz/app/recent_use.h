#pragma once
#include <QDeadlineTimer>

/// Tells whether somebody is still at work in a place where the keyboard is. It may also have been
/// left there, or have come back there with the window.
class RecentUse {
  public:
    /// The place has just been entered, or used.
    void note() { end_.setRemainingTime(duration); }
    bool lasts() const { return !end_.hasExpired(); }

    static inline int duration = 30'000;  ///< milliseconds; only tests change it

  private:
    QDeadlineTimer end_;
};
