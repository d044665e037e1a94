#pragma once
#include <chrono>
#include <functional>

/// How long the program waits for other computers. Only tests change it.
struct TimeLimits {
    using Time = std::chrono::milliseconds;
    Time silence{10'000};    ///< for a name, a connection, or the next bytes
    Time download{300'000};  ///< for a whole file, however steadily it trickles
    Time soapCall{5'000};
    Time startUp{1'000};  ///< for the update check, before any window is there
};
extern TimeLimits timeLimits;

using Condition = std::function<bool()>;

/// Holds once that much time has passed from now.
Condition after(TimeLimits::Time time);

enum class Waited {
    Done,
    TimedOut,
    GivenUp,  ///< nobody wants the outcome any more, nor a message about it
};

/// Lets all events run until something is done, so that windows may have closed afterwards. It
/// gives up when the program is closing, or as soon as `isUnwanted` holds.
Waited waitUntil(const Condition& isDone, TimeLimits::Time limit, const Condition& isUnwanted = {});
