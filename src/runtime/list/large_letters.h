#pragma once
#include <QPainter>
#include <QTextLayout>

/// Qt keeps small letters as images, but fills the outline of a large one anew each time it is
/// drawn, which is far too slow for a text that fills a big screen. Here large ones are kept, too.
namespace large_letters {
/// Whether this is the better way to draw a font with that painter. Never on paper.
bool suit(const QPainter& painter, const QFont& font);
/// Draws a line of a layout whose top left is at a point, in the painter's opacity.
void draw(QPainter& painter, const QTextLayout& layout, const QTextLine& line, QPoint at,
          const QColor& colour);
}  // namespace large_letters
