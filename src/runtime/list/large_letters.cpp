/*
 * Paints large text from images of single letters, each filled from its outline when first needed
 * and then kept in a cache. A caller asks suit() first and then calls draw() for a line, which
 * hands each glyph run to the cache with a key. That key has to name whatever changes an image,
 * here colour, screen ratio, font and family, or a letter would come back in the wrong look.
 */
#include "runtime/list/large_letters.h"

#include <QCache>
#include <QGlyphRun>
#include <QPaintEngine>
#include <QPainterPath>

namespace {
/// In dots of the screen. Of letters above the upper bound only a few are ever seen at once.
constexpr int kSmallest = 48, kLargest = 700;
constexpr int kCacheKilobytes = 8 * 1024;

/// An image with the place of its top left, seen from where the letter stands on its line.
struct Letter {
    QImage image;
    QPoint corner;
};

Letter drawn(const QRawFont& font, quint32 glyph, const QColor& colour, double dots) {
    QPainterPath outline = QTransform::fromScale(dots, dots).map(font.pathForGlyph(glyph));
    outline.setFillRule(Qt::WindingFill);  // strokes may overlap
    const QRect area = outline.boundingRect().toAlignedRect();
    QImage image(area.size(), QImage::Format_ARGB32_Premultiplied);
    // A blank has an empty outline and so a null image, which cannot be painted on. The empty
    // letter is kept like the others and draws nothing.
    if (image.isNull()) return {};
    image.fill(Qt::transparent);
    QPainter painter(&image);
    painter.setRenderHint(QPainter::Antialiasing);
    painter.translate(-area.topLeft());
    painter.fillPath(outline, colour);
    painter.end();
    image.setDevicePixelRatio(dots);
    return {image, area.topLeft()};
}

void drawRun(QPainter& painter, const QGlyphRun& run, const QString& look, QPoint at,
             const QColor& colour) {
    static QCache<std::pair<QString, quint32>, Letter> known(kCacheKilobytes);
    const QRawFont font = run.rawFont();
    const double dots = painter.device()->devicePixelRatioF();
    const QList<quint32> glyphs = run.glyphIndexes();
    const QList<QPointF> places = run.positions();
    for (qsizetype i = 0; i < glyphs.size(); ++i) {
        const Letter* kept = known.object({look, glyphs[i]});
        // This is a copy because the cache owns what it is given and may delete it at once to stay
        // within its limit.
        const Letter letter = kept ? *kept : drawn(font, glyphs[i], colour, dots);
        if (!kept)
            known.insert({look, glyphs[i]}, new Letter(letter),
                         letter.image.sizeInBytes() / 1024 + 1);
        // Whole dots keep the edges sharp: at a ratio of 2, a place of 13.3 is dot 26.6, rounded
        // to 27, before the corner is added.
        const QPoint dot = ((at + places[i]) * dots).toPoint() + letter.corner;
        painter.drawImage(QPointF(dot) / dots, letter.image);
    }
}
}  // namespace

namespace large_letters {
bool suit(const QPainter& painter, const QFont& font) {
    // A size of 30 at a ratio of 2 counts as 60 and fits. A font sized in points gives -1 here and
    // is refused.
    const double size = font.pixelSize() * painter.device()->devicePixelRatioF();
    return size >= kSmallest && size <= kLargest && !painter.worldTransform().isScaling() &&
           painter.paintEngine()->type() == QPaintEngine::Raster;
}

void draw(QPainter& painter, const QTextLayout& layout, const QTextLine& line, QPoint at,
          const QColor& colour) {
    const QString look = QStringLiteral("%1|%2|%3|")
                             .arg(colour.rgba())
                             .arg(painter.device()->devicePixelRatioF())
                             .arg(layout.font().key());
    // Letters that the font lacks come from another one, in a run of their own.
    for (const QGlyphRun& run : line.glyphRuns())
        drawRun(painter, run, look + run.rawFont().familyName(), at, colour);
    if (!layout.font().underline()) return;
    const QFontMetrics metrics(layout.font());
    const QRect text = line.naturalTextRect().toRect().translated(at);
    // Glyph runs hold no underline, so it is filled here, its place counted down from the
    // baseline.
    painter.fillRect(text.left(), text.top() + qRound(line.ascent()) + metrics.underlinePos(),
                     text.width(), metrics.lineWidth(), colour);
}
}  // namespace large_letters
