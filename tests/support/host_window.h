#pragma once
#include "runtime/window/window.h"

/// A window for the controls under test; its size is in units.
struct HostWindow : Window {
    HostWindow(int width, int height) : Window("w_test", nullptr, Frame{}) {
        setWorkspace(width, height);
        // Away from the offscreen platform's own cursor, which enters whenever a tip goes.
        move(100, 100);
    }
};
