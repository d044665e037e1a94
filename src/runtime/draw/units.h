#pragma once
#include <QRect>
#include <cmath>

/// Positions and sizes are whole layout units, 32/7 to a pixel across and 4 down, so that a layout
/// is the same on every screen. They are converted here, both ways rounding to nearest; only the
/// inside of a list, which zooms, has its own ListScale.
namespace units {
inline int toPixelsX(int x) { return int(std::lround(x * 7.0 / 32.0)); }
inline int toPixelsY(int y) { return int(std::lround(y / 4.0)); }
inline int fromPixelsX(int x) { return int(std::lround(x * 32.0 / 7.0)); }
inline int fromPixelsY(int y) { return y * 4; }
/// Each edge is converted by itself, so that neighbours meet without gap or overlap.
inline QRect toPixels(int x, int y, int width, int height) {
    const int left = toPixelsX(x), top = toPixelsY(y);
    return QRect(left, top, toPixelsX(x + width) - left, toPixelsY(y + height) - top);
}
}  // namespace units
