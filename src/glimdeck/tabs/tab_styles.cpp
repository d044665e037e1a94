#include "glimdeck/tabs/tab_styles.h"

namespace {
using Place = TabStyle::Place;
using Shape = TabStyle::Shape;

/// The rows of a tab's side that is open to the page, of the one across from it, and where a corner
/// that is cut off begins.
int pageSide(const Place& at) { return at.pick(22, 1); }
int farSide(const Place& at) { return at.pick(2, 20); }
int bevel(const Place& at) { return at.pick(4, 18); }

/// Cut corners, with gaps between the tabs that are narrower beside the selected one.
Shape bevelled(const Place& at) {
    const int left = at.x - at.isSelected, right = left + at.width + 2;
    return {{{left, pageSide(at)},
             {left, bevel(at)},
             {left + 2, farSide(at)},
             {right - 2, farSide(at)},
             {right, bevel(at)},
             {right, at.pick(22, at.isSelected ? 1 : 0)}},
            at.x,
            right + (at.isSelected ? 1 : 2)};
}

/// Both sides slant. Only the first and the selected tab show their left one whole; the others are
/// tucked behind the tab before them.
Shape trapezoid(const Place& at) {
    if (!at.isFirst && !at.isSelected) {
        const int x = at.x, right = x + at.width + at.pick(10, 11);
        return {{{x, pageSide(at)},
                 {x - at.pick(6, 5), at.pick(11, 12)},
                 {x - 1, farSide(at)},
                 {x + at.width, farSide(at)},
                 {right, pageSide(at)}},
                x,
                right};
    }
    const int x = at.x - (at.isFirst ? 0 : at.pick(12, 13)), right = x + at.width + at.pick(22, 23);
    return {{{x, pageSide(at)},
             {x + at.pick(11, 12), farSide(at)},
             {right - at.pick(11, 10), farSide(at)},
             {right, pageSide(at)}},
            x + 12,
            right};
}

/// The left side slants: that of the first and the selected tab all the way, over the tab before.
Shape slanted(const Place& at) {
    const int x = at.x, right = x + at.width + 15;
    const bool whole = at.isFirst || at.isSelected;
    QPolygon outline =
        whole ? QPolygon{{x - 9, pageSide(at)}} : QPolygon{{x, pageSide(at)}, {x, at.pick(13, 10)}};
    outline += QPolygon{{x + 8, at.pick(5, 18)},
                        {x + 12, farSide(at)},
                        {right - 2, farSide(at)},
                        {right, bevel(at)},
                        {right, pageSide(at)}};
    return {outline, x + (whole ? at.pick(11, 13) : 11), right};
}

/// Rectangles that share their sides.
Shape square(const Place& at) {
    const int right = at.x + at.width + 2, open = at.pick(24, 1);
    return {{{at.x, open}, {at.x, farSide(at)}, {right, farSide(at)}, {right, open}}, at.x, right};
}

constexpr TabStyle kStyles[] = {
    {4, 18, 4, bevelled}, {3, 16, 2, trapezoid}, {9, 18, 4, slanted}, {0, 18, 4, square}};
}  // namespace

const TabStyle* TabStyle::of(int style) {
    return style >= 0 && style < int(std::size(kStyles)) ? &kStyles[style] : nullptr;
}
