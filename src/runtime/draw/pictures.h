#pragma once
#include <QIcon>
#include <QPixmap>

/// Pictures by the names that layouts, menus, toolbars and data rows use: a file of that name in
/// the program folder, else the program's own picture of that name whatever its extension, else a
/// stock picture ("VCRNext!"). A missing one is an empty picture, looked for again the next time.
namespace pictures {
/// Drawn at the size asked for where the picture has no pixels of its own; sharp at every scale.
QIcon icon(const QString& name);
/// A picture is kept for the next call, unless the caller holds it for as long as it is needed.
enum Keeping { Kept, HeldByCaller };
/// Fills the size, or keeps its shape and is as large as fits. A photo is turned upright, and black
/// writing stays sharp when it is enlarged.
QPixmap pixmap(const QString& name, QSize size, double devicePixelRatio,
               Qt::AspectRatioMode shape = Qt::IgnoreAspectRatio, Keeping keeping = Kept);
/// Black writing on a clear ground in another colour; any other picture stays as it is.
QPixmap inInk(const QPixmap& picture, QColor ink);
/// Size in pixels as the file gives it, but of twelve million at most; empty when missing.
QSize naturalSize(const QString& name);
/// The colour of all its pixels together, see-through when missing. Each picture is read once.
QColor meanColour(const QString& name);
}  // namespace pictures
