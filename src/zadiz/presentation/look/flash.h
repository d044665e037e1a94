#pragma once

/// The course of the flash: a counter goes round, and each of its values is a transparency in per
/// cent. One below 0 looks like 0, so a faded-in verse stays for a moment.
namespace flash {
constexpr double kTickSeconds = 1.0 / 30;
/// A box with a highlight wider than this pulses its highlights instead of fading its content.
constexpr int kHighlightWidth = 70;

constexpr int next(int counter) { return (counter + 2) % 100; }
constexpr int ofContent(int counter) { return 80 - counter; }
constexpr int ofHighlights(int counter) { return 70 - counter % 50; }
}  // namespace flash
