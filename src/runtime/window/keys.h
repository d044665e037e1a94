#pragma once
#include <Qt>

namespace keys {
/// Begins to follow the keyboard; the first window does it.
void follow();
/// Where a key lies that the keyboard has twice.
enum Place { Anywhere, MainKeys, Keypad };
/// Whether a key is held down at this moment: any key, not just the modifiers. Return stands for
/// both Enter keys. False once another program has come to the front.
bool isDown(Qt::Key key, Place place = Anywhere);
/// Either of the two Enter keys.
constexpr bool isEnter(Qt::Key key) { return key == Qt::Key_Return || key == Qt::Key_Enter; }
/// For tests: presses and releases without a keyboard.
void setDown(Qt::Key key, bool down, Place place = MainKeys);
}  // namespace keys
