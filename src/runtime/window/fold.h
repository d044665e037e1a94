#pragma once
#include <QPoint>

class Window;

/// Large text can make a window higher than a small screen. If its lowest controls would lie beyond
/// that height, which is in pixels, all from a line down move to a place beside those above. Says
/// whether they did; the window keeps its size.
bool foldToFit(Window& window, int screenHeight, int line, QPoint place);
