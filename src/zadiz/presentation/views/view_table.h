#pragma once
#include <QRect>
#include <optional>
#include <span>

/// The views and their boxes as the operator chooses them, by button or by key.
namespace view_table {
struct Choice {
    int view, box;
    bool operator==(const Choice&) const = default;
};

/// A button that chooses a box. The buttons of a view make a small picture of it.
struct BoxButton {
    const char* name;
    Choice choice;
    int caption;  ///< in the views 1 to 4 the digit that chooses it with Ctrl
    QRect place;
};
std::span<const BoxButton> buttons();

/// What Ctrl and a digit from 0 to 9 choose.
Choice ofDigit(int digit);
/// Where the right and the left arrow lead; nothing at the end of the walk.
std::optional<Choice> nextBox(Choice from);
std::optional<Choice> previousBox(Choice from);
/// The cycle 1, 2, 3, 4, 7.
int nextView(int view);
int previousView(int view);
}  // namespace view_table
