/*
 * Holds the table of properties for lists, bands and objects, each with its names, kind, starting
 * value and limits, and finds an entry by its owner and a property or name. accept() turns a given
 * value into the one to be stored, or into a null value when it does not suit the kind; text()
 * gives a stored value back as texts read it. The last two functions turn stored numbers into what
 * painting needs.
 */
#include "runtime/list/property.h"

#include <algorithm>

#include "runtime/draw/colours.h"
#include "runtime/list/length.h"
#include "runtime/text.h"

namespace {
// Owners are bits, so one entry can serve two of them, as "height" does for objects and bands.
constexpr int object = int(Owner::Object), band = int(Owner::Band), list = int(Owner::List);
constexpr qint64 windowText = colours::WindowText, none = colours::Transparent,
                 windowBackground = colours::WindowBackground;
using Kind = PropertyInfo;

// Transparencies below 0 occur in stored settings and mean 0; painting takes care of that.
const PropertyInfo table[] = {
    {Property::Visible, "visible", object, Kind::Flag, 1},
    {Property::X, "x", object, Kind::Length, 0},
    {Property::Y, "y", object, Kind::Number, 0},
    {Property::Width, "width", object, Kind::Length, 0},
    {Property::Height, "height", object | band, Kind::Number, 0},
    {Property::AutoHeight, "height.autosize", object | band, Kind::YesNo, 0},
    {Property::SlidesUp, "slideup", object | band, Kind::YesNo, 0},
    {Property::Text, "text", object, Kind::Text, ""},
    {Property::Heading, "heading", object, Kind::Text, ""},
    {Property::Colour, "color", object, Kind::Colour, windowText},
    {Property::BackgroundColour, "background.color", object, Kind::Colour, none},
    {Property::BackgroundColour, "color", band, Kind::Colour, none},
    {Property::BackgroundColour, "color", list, Kind::Colour, windowBackground},
    {Property::BackgroundTransparency, "background.transparency", object, Kind::Number, 0},
    {Property::Transparency, "transparency", object | list, Kind::Number, 0},
    {Property::Alignment, "alignment", object, Kind::Number, 0, 0, 3},
    {Property::FontFace, "font.face", object, Kind::Text, "Tahoma"},
    {Property::FontHeight, "font.height", object, Kind::Number, 8, 1, 1000},
    {Property::FontWeight, "font.weight", object, Kind::Number, 400},
    {Property::FontItalic, "font.italic", object, Kind::YesNo, 0},
    {Property::FontUnderline, "font.underline", object, Kind::YesNo, 0},
    {Property::Tip, "tooltip", object, Kind::Text, ""},
    {Property::TipTitle, "tooltip.title", object, Kind::Text, ""},
    {Property::Pointer, "pointer", object | list, Kind::Text, ""},
    {Property::TabSequence, "tabsequence", object, Kind::Number, 0},
    {Property::DisplayOnly, "edit.displayonly", object, Kind::YesNo, 0},
    {Property::PenWidth, "pen.width", object, Kind::Number, 5},
    {Property::CornerWidth, "corner.width", object, Kind::Number, 0},
    {Property::CornerHeight, "corner.height", object, Kind::Number, 0},
    {Property::Border, "border", object, Kind::Number, 0, 0, 2},
    {Property::Zoom, "zoom", list, Kind::Number, 100, 1, 10000},
    {Property::FittedWidth, "zoom.fit", list, Kind::Number, 0, 0, 100000},
    {Property::BrushMode, "brushmode", list, Kind::Number, 0, 0, 6},
    {Property::PictureFile, "picture.file", list, Kind::Text, ""},
    {Property::PictureMode, "picture.mode", list, Kind::Number, 0, 0, 5},
    {Property::PictureKeepsShape, "picture.keepshape", list, Kind::YesNo, 0},
    {Property::PictureTransparency, "picture.transparency", list, Kind::Number, 0},
    {Property::ReadOnly, "readonly", list, Kind::YesNo, 0},
    {Property::MouseSelection, "selected.mouse", list, Kind::YesNo, 1},
    {Property::RowsAcross, "rowsacross", list, Kind::Number, 1, 1, 1000},
    {Property::PrintBackground, "print.background", list, Kind::YesNo, 0},
    {Property::Sort, "table.sort", list, Kind::State},
    {Property::Filter, "table.filter", list, Kind::State},
    {Property::Objects, "objects", list, Kind::State},
    {Property::FirstRowOnPage, "firstrowonpage", list, Kind::State},
    {Property::LastRowOnPage, "lastrowonpage", list, Kind::State},
    {Property::ScrollPosition, "verticalscrollposition", list, Kind::Number, 0},
    {Property::ScrollMaximum, "verticalscrollmaximum", list, Kind::State},
};

// The first entry that fits wins, and the owner must be part of the search: "color" stands in the
// table three times and is the ink of an object but the background of a band or a list.
template <class Test>
const PropertyInfo* findWhere(Owner owner, Test test) {
    for (const PropertyInfo& info : table) {
        if ((info.owners & int(owner)) && test(info)) return &info;
    }
    return nullptr;
}

/// "#rrggbb" as the number that the program keeps.
Value colourNumber(const QString& text) {
    // A text that is no colour, such as "#12", gives a null value, which refuses it.
    const QColor colour(text);
    return colour.isValid() ? Value(qint64(colours::fromQt(colour))) : Value();
}

// Takes 1, 0, "yes" and "no", with spaces around them and in any letter case. Anything else, such
// as 2 or "true", is refused and not read as yes.
Value acceptFlag(const Value& value) {
    const QString text = lowerText(value.text().trimmed());
    if (text == "1" || text == "yes") return 1;
    if (text == "0" || text == "no") return 0;
    return {};
}
}  // namespace

const PropertyInfo* PropertyInfo::find(Owner owner, Property property) {
    return findWhere(owner, [=](const PropertyInfo& info) { return info.property == property; });
}

const PropertyInfo* PropertyInfo::find(Owner owner, const QString& name) {
    return findWhere(owner, [&](const PropertyInfo& info) {
        return name.compare(QLatin1String(info.name), Qt::CaseInsensitive) == 0;
    });
}

Value PropertyInfo::accept(const Value& value) const {
    switch (kind) {
        case Text:
            // A text is not refused; null becomes the empty text.
            return value.isNull() ? Value("") : Value(value.text());
        case Flag:
        case YesNo:
            return acceptFlag(value);
        case Length:
            // The colons are needed because Length alone is the kind in this class. The value is
            // kept as it was given; the conversion serves as a test.
            return ::Length::from(value) ? value : Value();
        case State:
            // No value suits a state, so it cannot be set this way.
            return {};
        case Colour:
            // A colour without "#" goes on to be judged as a number.
            if (value.text().startsWith('#')) return colourNumber(value.text());
            break;
        case Number:
            break;
    }
    // This comes before number(), so that a text which is no number is refused and not read as
    // one.
    if (!value.isNumber() && !isNumberText(value.text())) return {};
    const double number = value.number();
    // A value outside the limits is refused, not moved to the nearest one: a zoom of 0 is below
    // its least of 1 and gives null. What passes is stored as a number, even if it came as the
    // text "150".
    return number < least || number > most ? Value() : Value(number);
}

QString PropertyInfo::text(const Value& value) const {
    // A Flag accepts the same words as a YesNo but reads back as the stored 1 or 0.
    if (kind == YesNo) return value.isTrue() ? "Yes" : "No";
    return value.text();
}

QColor colourOf(const Value& colour) {
    // The limits take in both signed and unsigned numbers of 32 bits, so -1 and 4294967295 are the
    // same colour. Clamping comes first because converting a double that the integer cannot hold
    // is undefined, and the step through qint64 is there because a negative double does not fit a
    // quint32.
    return colours::resolve(quint32(qint64(std::clamp(colour.number(), -0x1p31, 0x1p32 - 1))));
}

double opacityOf(const Value& transparency) {
    // A transparency of 30 gives 0.7; -5 counts as 0 and gives 1, and 150 counts as 100 and gives
    // 0.
    return 1 - std::clamp(transparency.number(), 0.0, 100.0) / 100;
}
