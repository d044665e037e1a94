#pragma once
#include <functional>

class Window;

/// Runs a call once the current handler has returned, or yields or opens a dialog: first in, first
/// out, with the arguments of now. It vanishes with its window.
void post(Window* window, std::function<void()> call);

/// The same for work that lets events run until it is done. A key waits for the calls that the keys
/// before it have posted, but not for this.
void postWork(Window* window, std::function<void()> call);

/// Lets waiting events and posted calls run in a long loop. The window may be closing afterwards.
/// Without input only repaints, timers and posted calls run, and clicks and keys wait.
void yield(bool withInput = true);
