#pragma once
#include "runtime/draw/colours.h"
#include "runtime/window/window.h"

/// The look of the splash, about and information windows.
namespace small_window {
inline constexpr quint32 kGreen = colours::rgb(192, 220, 192);
inline constexpr Window::Frame kDialog = [] {
    Window::Frame frame = Window::Frame::dialog();
    frame.transparency = 10;
    frame.animation = 500;
    return frame;
}();
}  // namespace small_window
