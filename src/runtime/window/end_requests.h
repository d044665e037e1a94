#pragma once
#include <functional>

/// How the system tells the program to end. Both functions are called from the event loop, which
/// may be that of an open dialog.
struct EndRequests {
    /// A logout is being prepared, and may still be called off.
    std::function<void()> save;
    /// SIGTERM, SIGINT, SIGHUP, or the logout itself.
    std::function<void()> end;
};

/// Once, after the application object has been made.
void followEndRequests(const EndRequests& requests);
