#pragma once
#include "runtime/draw/colours.h"
#include "runtime/window/window.h"

/// The look of the splash, about and information windows.
namespace small_window {
inline constexpr quint32 kGreen = colours::rgb(192, 220, 192);
inline constexpr Window::Frame kDialog{.minimizeBox = false,
                                       .maximizeBox = false,
                                       .resizable = false,
                                       .modal = true,
                                       .transparency = 10,
                                       .animation = 500};
}  // namespace small_window
