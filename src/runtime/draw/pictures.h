#pragma once
#include <QIcon>
#include <QPixmap>

/// Pictures by the names that layouts, menus, toolbars and data rows use: a file of that name in
/// the program folder, else the program's own picture of that name whatever its extension, else a
/// stock picture ("VCRNext!"). A missing one is an empty picture, looked for again the next time.
namespace pictures {
/// Drawn at the size asked for where the picture has no pixels of its own; sharp at every scale.
QIcon icon(const QString& name);
/// Fills the size, or keeps its shape and is as large as fits.
QPixmap pixmap(const QString& name, QSize size, double devicePixelRatio,
               Qt::AspectRatioMode shape = Qt::IgnoreAspectRatio);
/// Size in pixels as the file gives it; empty when missing.
QSize naturalSize(const QString& name);
}  // namespace pictures
