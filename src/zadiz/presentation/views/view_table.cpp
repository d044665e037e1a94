/*
 * Holds the table of box buttons and works out where a key leads from a given view or box. The
 * functions keep no state: they take a choice and return the next one, and the caller stores it.
 */
#include "zadiz/presentation/views/view_table.h"

#include <algorithm>

namespace view_table {
namespace {
constexpr BoxButton kButtons[] = {
    {"cb_10", {1, 1}, 1, {69, 1036, 288, 256}},   {"cb_8", {2, 1}, 2, {449, 1036, 144, 256}},
    {"cb_9", {2, 2}, 3, {593, 1036, 144, 256}},   {"cb_1", {3, 1}, 4, {829, 1036, 144, 256}},
    {"cb_2", {3, 2}, 5, {973, 1036, 144, 128}},   {"cb_3", {3, 3}, 6, {973, 1164, 144, 128}},
    {"cb_4", {4, 1}, 7, {1209, 1036, 144, 128}},  {"cb_5", {4, 2}, 8, {1353, 1036, 144, 128}},
    {"cb_7", {4, 3}, 9, {1353, 1164, 144, 128}},  {"cb_6", {4, 4}, 0, {1209, 1164, 144, 128}},
    {"cb_13", {7, 1}, 1, {69, 1384, 137, 128}},   {"cb_14", {7, 2}, 2, {206, 1384, 137, 128}},
    {"cb_15", {7, 3}, 3, {343, 1384, 137, 128}},  {"cb_16", {7, 4}, 4, {480, 1384, 137, 128}},
    {"cb_17", {7, 5}, 5, {617, 1384, 137, 128}},  {"cb_18", {7, 6}, 6, {754, 1384, 137, 128}},
    {"cb_19", {7, 7}, 7, {891, 1384, 137, 128}},  {"cb_20", {7, 8}, 8, {1028, 1384, 137, 128}},
    {"cb_22", {8, 1}, 1, {1250, 1384, 144, 144}}, {"cb_21", {8, 2}, 2, {1250, 1528, 144, 144}},
};

int viewAfter(int view) { return view < 4 ? view + 1 : 7; }
}  // namespace

std::span<const BoxButton> buttons() { return kButtons; }

// Captions repeat in the views 7 and 8, and the first match wins, so 1 means view 1. The digit
// must be from 0 to 9; the first ten rows hold them all.
Choice ofDigit(int digit) {
    return std::ranges::find(kButtons, digit, &BoxButton::caption)->choice;
}

std::optional<Choice> nextBox(Choice from) {
    if (from == Choice{4, 4}) return std::nullopt;
    const int view = from.box >= from.view ? viewAfter(from.view) : std::min(from.view, 7);
    // The remainder turns box 8 into 1, so {7, 8} leads to {7, 1}.
    return Choice{view, from.box % 8 + 1};
}

std::optional<Choice> previousBox(Choice from) {
    if (from.view == 1) return std::nullopt;
    if (from.box > 1) return Choice{from.view, from.box - 1};
    const int view = previousView(from.view);
    // In the views of the cycle the last box has the view's own number: {3, 1} leads back to {2,
    // 2}, and {7, 1} to {4, 4}.
    return Choice{view, view};
}

int nextView(int view) { return view >= 7 ? view - 6 : viewAfter(view); }

// Steps over 5 and 6, as viewAfter() does in the other direction.
int previousView(int view) { return view == 1 ? 7 : view == 7 ? 4 : view - 1; }
}  // namespace view_table
