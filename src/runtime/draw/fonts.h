#pragma once
#include <QFont>

/// Fonts by the names that layouts and settings use. One table names what stands for a face that
/// the machine does not have.
namespace fonts {
/// Size in points at 96 points-per-inch pixels, so that texts keep their size on every screen.
QFont points(const QString& face, double size, bool bold = false, bool italic = false,
             bool underline = false);
/// Size in pixels of the letters' height without leading.
QFont pixels(const QString& face, int height, bool bold = false, bool italic = false,
             bool underline = false);
/// The font itself, or for a text in Arabic script a face that has all of its letters: taken one by
/// one from several faces, they would not join.
QFont forText(QFont font, const QString& text);
/// The face that is drawn for a name.
QString substitute(const QString& face);
}  // namespace fonts
