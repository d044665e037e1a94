/*
 * Reads a length from a number, which is taken as plain units, or from a text.
 */
#include "runtime/list/length.h"

#include <QRegularExpression>

std::optional<Length> Length::from(const Value& value) {
    if (value.isNumber()) return Length{0, value.integer()};
    static const QRegularExpression form(
        R"(^(max\()?(?:(\d+(?:\.\d+)?)%)?([+-]?\d+)?(?:,(\d+)\))?$)");
    const auto match = form.match(value.text().remove(' '));
    const bool hasLeast = match.capturedLength(1) > 0;
    // Each part of the form is optional, so an empty match is refused, as is "max(" without its
    // least value, or the reverse.
    if (!match.hasMatch() || match.capturedLength() == 0 ||
        hasLeast != (match.capturedLength(4) > 0))
        return {};
    return Length{match.captured(2).toDouble() / 100, match.captured(3).toInt(),
                  hasLeast ? match.captured(4).toInt() : INT_MIN};
}
