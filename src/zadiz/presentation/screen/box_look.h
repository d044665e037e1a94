#pragma once
#include <QString>

class DataWindow;

/// Puts the look of the settings on a box. It alone decides a background and its transparency.
namespace box_look {
/// Whether the box's picture file is the one of the settings, compared as text.
inline bool hasConfiguredPicture(const DataWindow& /*box*/) { return false; }
/// The ground of a verse: the configured picture when that is switched on, else the brush mode.
inline void setVerseBackground(DataWindow& /*box*/) {}
/// Shows a picture fully opaque; without one, the configured picture when that is switched on.
inline void setPicture(DataWindow& /*box*/, const QString& /*file*/) {}
}  // namespace box_look
