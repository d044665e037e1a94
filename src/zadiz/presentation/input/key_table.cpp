#include "zadiz/presentation/input/key_table.h"

#include "runtime/window/keys.h"

namespace key_table {
namespace {
constexpr bool kAlone = false, kCtrl = true;

struct Rule {
    bool needsControl;
    Qt::Key key;
    Step step;
    keys::Place place = keys::Anywhere;

    bool holds() const {
        return keys::isDown(key, place) && (!needsControl || keys::isDown(Qt::Key_Control));
    }
};

constexpr Rule digit(int digit) {
    return {kCtrl, Qt::Key(Qt::Key_0 + digit), {ChooseByDigit, digit}, keys::MainKeys};
}

constexpr Rule kRules[] = {
    {kAlone, Qt::Key_Return, {Project}},
    {kAlone, Qt::Key_F1, {ShowView, 1}},
    {kAlone, Qt::Key_F2, {ShowView, 2}},
    {kAlone, Qt::Key_F3, {ShowView, 3}},
    {kAlone, Qt::Key_F4, {ShowView, 4}},
    {kAlone, Qt::Key_F7, {ShowView, 7}},
    {kAlone, Qt::Key_F9, {NextSource}},
    {kCtrl, Qt::Key_Minus, {Zoom, -2}, keys::Keypad},
    {kAlone, Qt::Key_F11, {Zoom, -2}},
    {kCtrl, Qt::Key_Plus, {Zoom, 2}, keys::Keypad},
    {kAlone, Qt::Key_F12, {Zoom, 2}},
    {kAlone, Qt::Key_Left, {PreviousBox}},
    {kAlone, Qt::Key_Right, {NextBox}},
    {kAlone, Qt::Key_Down, {NextVerse}},
    {kAlone, Qt::Key_Up, {PreviousVerse}},
    {kAlone, Qt::Key_PageDown, {Scroll, 5}},
    {kAlone, Qt::Key_PageUp, {Scroll, -5}},
    // clang-format off
    digit(1), digit(2), digit(3), digit(4), digit(5),
    digit(6), digit(7), digit(8), digit(9), digit(0),
    // clang-format on
    {kCtrl, Qt::Key_F, {Flash}},
    {kCtrl, Qt::Key_Asterisk, {NextView}, keys::Keypad},
    {kCtrl, Qt::Key_Slash, {PreviousView}, keys::Keypad},
    {kCtrl, Qt::Key_P, {Capture}},
};
}  // namespace

QList<Step> steps() {
    QList<Step> steps;
    for (const Rule& rule : kRules)
        if (rule.holds() && !steps.contains(rule.step)) steps << rule.step;
    return steps;
}

bool isShortcut(Qt::Key key) {
    if (key == Qt::Key_Enter) key = Qt::Key_Return;
    return std::ranges::any_of(kRules,
                               [key](const Rule& rule) { return rule.key == key && rule.holds(); });
}

bool isModifier(Qt::Key key) {
    return (key >= Qt::Key_Shift && key <= Qt::Key_Alt) || key == Qt::Key_AltGr;
}
}  // namespace key_table
