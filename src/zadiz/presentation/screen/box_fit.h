#pragma once
#include <QString>

class DataWindow;

/// How large a box shows its verse. Zooms are per cent, sizes layout units, boxes count from 1.
namespace box_fit {
/// The settings field from which a box is fitted. Box 1 has one for each state of its window.
QString& zoomField(int box, bool isMaximized);
/// Writes a zoom into all fields of a box.
void storeZoom(int box, int zoom);
/// 0 when the text is no zoom that a box can show.
int zoomIn(const QString& field);

/// Of the texts in a box, unzoomed; at least 1.
int textWidth(int boxWidth, int zoom);
/// Gives the box a zoom, and its texts the width that goes with it.
void apply(DataWindow& box, int zoom);

/// At which so many characters fill a box, roughly; 0 for none.
int zoomByLength(int boxWidth, int boxHeight, int characters);
/// Lowers a zoom until all is seen in the box, but not below a legible one. Where that is not
/// enough, until the verse is seen without its commentary and notes, or else without its
/// calligraphy, too: the rest is reached by scrolling.
int zoomWithoutOverflow(const DataWindow& box, int zoom, int legible);
}  // namespace box_fit
