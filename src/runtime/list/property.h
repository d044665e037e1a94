#pragma once
#include <QColor>
#include <QString>

#include "runtime/rows/value.h"

/// What an object of a list, a band or the list as a whole can be told. One table (property.cpp)
/// gives each its name in texts, its kind, its default and what it belongs to. It serves the layout
/// files, typed calls, requests in text form and reading back.
enum class Property {
    // Objects
    Visible,
    X,
    Y,
    Width,
    Height,
    AutoHeight,  ///< as high as its text; what lies below moves down
    SlidesUp,    ///< moves up where those above it shrink; a band ends with the last thing it shows
    Text,
    Heading,  ///< names a text drawn before it, behind which its own begins while that is shown
    Colour,
    BackgroundColour,
    BackgroundTransparency,  ///< per cent, 100 is invisible
    Transparency,
    Alignment,  ///< 0 left, 1 right, 2 centre, 3 justified
    FontFace,
    FontHeight,  ///< points
    FontWeight,  ///< 700 and more is bold
    FontItalic,
    FontUnderline,
    Tip,  ///< worked out when it is about to be shown
    TipTitle,
    Pointer,      ///< "HyperLink!" is the hand
    TabSequence,  ///< above 0: the text can be marked and, unless display only, edited
    DisplayOnly,
    PenWidth,
    CornerWidth,  ///< of the rounding of a rectangle
    CornerHeight,
    Border,  ///< 0 none, 1 raised, 2 lowered; the text within stands at the top, like a caption
    // The list
    Zoom,
    FittedWidth,  ///< on the screen the zoom stops where this much would no longer be seen
    BrushMode,    ///< a ListBrush
    PictureFile,
    PictureMode,        ///< a ListPictureSize
    PictureKeepsShape,  ///< it lies on black, neither stretched nor repeated
    PictureTransparency,
    ReadOnly,
    MouseSelection,  ///< whether text can be marked with the mouse
    RowsAcross,      ///< rows side by side on one line
    PrintBackground,
    // The list as it stands; only the scroll position can be set
    Sort,
    Filter,
    Objects,  ///< all names, divided by tabs
    FirstRowOnPage,
    LastRowOnPage,
    ScrollPosition,
    ScrollMaximum,
};

/// How the ground of a list is painted, and how large its picture is there.
enum ListBrush { PlainBrush = 0, ShadedBrush = 2, PictureBrush = 6 };
enum ListPictureSize { NaturalPicture = 0, FittedPicture = 4 };

/// What a property belongs to. "color" is the text of an object, but the ground of a band.
enum class Owner { Object = 1, Band = 2, List = 4 };

/// One line of the table of properties.
struct PropertyInfo {
    enum Kind { Number, Colour, Flag, YesNo, Text, Length, State };

    Property property;
    const char* name;  ///< in lower case, as after the dot in "t_baslik.font.face"
    int owners;        ///< each an Owner, as bits
    Kind kind;
    Value missing = {};  ///< what it is when nothing sets it
    double least = -2147483648.0, most = 4294967295.0;

    /// Null when the owner has no such property.
    static const PropertyInfo* find(Owner owner, Property property);
    static const PropertyInfo* find(Owner owner, const QString& name);

    /// The value as this property keeps it; null when it cannot take it.
    Value accept(const Value& value) const;
    /// As it is read back: "1", "Yes", "12".
    QString text(const Value& value) const;
};

/// What the value of a colour and of a transparency stand for, also where an expression has given
/// one that is out of range.
QColor colourOf(const Value& colour);
double opacityOf(const Value& transparency);
