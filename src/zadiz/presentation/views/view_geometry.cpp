#include "zadiz/presentation/views/view_geometry.h"

namespace view_geometry {
namespace {
/// The chosen box is the last of as many equal rows; the others lie below the window. Box 8 takes
/// the right half beside the rows that were there.
Places rows(const Request& request) {
    const int width = request.window.width(), height = request.window.height();
    const bool beside = request.box == 8;
    const int count = !beside ? request.box : request.keptRows > 0 ? request.keptRows : 7;
    const double row = double(height) / count;
    Places places;
    for (int index = 0; index < 7; ++index) {
        places[index] =
            QRect(0, int(row * index), beside ? width / 2 : width - request.margins.right,
                  int(index == 6 ? row - request.margins.bottom : row));
    }
    if (beside) places[7] = QRect(width / 2, 0, int(width * 0.5 - request.margins.right), height);
    return places;
}
}  // namespace

Margins margins(bool classicLook, bool fullScreen) {
    if (classicLook) return {fullScreen ? 25 : 110, 30};
    return {fullScreen ? 65 : 150, 70};
}

std::optional<Places> places(const Request& request) {
    const auto [bottom, right] = request.margins;
    const QSize window = request.window;
    const int width = window.width() - right, height = window.height() - bottom;
    // The halves meet in the middle of the window; the right and the lower one lose the margins.
    const int left = window.width() / 2, rest = int(window.width() * 0.5 - right);
    const int upper = window.height() / 2, lower = int(window.height() * 0.5 - bottom);
    const QRect leftHalf(0, 0, left, height);
    const QRect upperRight(left, 0, rest, upper), lowerRight(left, upper, rest, lower);
    const int strip = request.stripTop;

    switch (request.view) {
        case 1:
            return Places{QRect(0, 0, width, height)};
        case 2:
            return Places{leftHalf, QRect(left, 0, rest, height)};
        case 3:
            return Places{leftHalf, upperRight, lowerRight};
        case 4:
            return Places{QRect(0, 0, left, upper), upperRight, lowerRight,
                          QRect(0, upper, left, lower)};
        case 7:
            return rows(request);
        case 8:
            return Places{QRect(0, 0, width, strip), QRect(0, strip, width, height - strip)};
        default:
            return std::nullopt;
    }
}
}  // namespace view_geometry
