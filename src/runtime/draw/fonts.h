#pragma once
#include <QFont>

/// Fonts by the names that layouts and settings use. One table names what stands for a face that
/// the machine does not have.
namespace fonts {
/// Size in points, at 96 pixels to the inch whatever the screen says, so that texts fit everywhere.
QFont points(const QString& face, double size, bool bold = false, bool italic = false,
             bool underline = false);
/// Size in pixels of the letters' height without leading.
QFont pixels(const QString& face, int height, bool bold = false, bool italic = false,
             bool underline = false);
/// The font as a text needs it. Small Latin letters are set one by one, which halves the time for a
/// page. A text in Arabic script gets a face that has all of its letters: taken one by one from
/// several faces, they would not join.
QFont forText(QFont font, const QString& text);
/// The face that is drawn for a name.
QString substitute(const QString& face);

/// The names of the machine's faces, each once, in alphabetical order.
QStringList families();
/// Makes the faces of a font file known to this program, until it ends or the file is removed.
/// Gives the name of the first; empty when the file is no font.
QString addFile(const QString& path);
/// A file that has not been added changes nothing.
void removeFile(const QString& path);
}  // namespace fonts
