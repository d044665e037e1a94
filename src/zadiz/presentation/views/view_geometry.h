#pragma once
#include <QRect>
#include <array>
#include <optional>

/// Where the eight boxes of the presentation lie in each view, in layout units.
namespace view_geometry {
/// What the window's frame takes of its outer size.
struct Margins {
    int bottom, right;
};
Margins margins(bool classicLook, bool fullScreen);

struct Request {
    int view, box;
    int keptRows;  ///< view 7: how many rows stand beside box 8; 0 is all seven
    QSize window;  ///< its outer size
    Margins margins;
    int stripTop;  ///< view 8: where the subtitle strip begins
};

/// Box 1 first. A box without a place is hidden; a size may be negative.
using Places = std::array<std::optional<QRect>, 8>;
/// Nothing for a number that is no view.
std::optional<Places> places(const Request& request);
}  // namespace view_geometry
