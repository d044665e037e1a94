#pragma once
#include <QList>

/// The shortcuts of the presentation's control window.
namespace key_table {
enum Action {
    Project,   ///< lays out, where the source's "Oto. Yansıt" is ticked
    ShowView,  ///< with the view's number
    NextSource,
    Zoom,  ///< by so many per cent
    PreviousBox,
    NextBox,
    NextVerse,
    PreviousVerse,
    Scroll,         ///< by so many layout units
    ChooseByDigit,  ///< with the digit
    Flash,
    NextView,
    PreviousView,
    Capture,
};

struct Step {
    Action action;
    int number = 0;
    bool operator==(const Step&) const = default;
};

/// What the keys that are down at this moment ask for, in the order in which it is done.
QList<Step> steps();
/// Whether a key, with Ctrl as it is at this moment, is a shortcut.
bool isShortcut(Qt::Key key);
/// Shift, Ctrl and their like, which by themselves are no key press to the panel.
bool isModifier(Qt::Key key);
}  // namespace key_table
