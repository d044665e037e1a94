#pragma once
#include <QString>

class DataWindow;

/// Puts the look of the settings on a box, or on another list that has a box's objects. A setting
/// that is empty or makes no sense leaves what it stands for as it is. Nothing else decides a
/// background and its transparency.
namespace box_look {
void setFont(DataWindow& box);
/// The colours of the verse's texts and of the ground, or its picture: all that the main window's
/// commentary pane takes over. Calligraphy and commentary are black, or white on a dark ground.
void setColours(DataWindow& list);
/// The shading, and which of commentary, calligraphy, tags and links are shown.
void setExtras(DataWindow& box);
/// Shows or hides commentary, calligraphy, tags and links as the settings say; or hides them all
/// while the transliteration is hidden, since then the translation stands alone.
void showOptionalObjects(DataWindow& box);
/// Empties the lines of tags, links and label, whose bare titles would tell an audience nothing.
void clearNotes(DataWindow& box);
/// "Sadece Meal": indents the translation with blanks, for the heading to stand in its first line.
void makeRoomForHeading(DataWindow& box);

/// Whether the box's picture file is the one of the settings, compared as text.
bool hasConfiguredPicture(const DataWindow& box);
/// Whether it shows another picture than that one.
bool hasOwnPicture(const DataWindow& box);
/// The ground of a verse: the configured picture when that is switched on, else none. Calligraphy
/// and commentary stand out from it.
void setVerseBackground(DataWindow& box);
/// Shows a picture fully opaque; without one, the configured picture when that is switched on.
void setPicture(DataWindow& box, const QString& file);
/// After the flash: the configured transparency for the configured picture, none for any other.
void restorePictureTransparency(DataWindow& box);
}  // namespace box_look
