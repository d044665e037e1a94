#include "runtime/draw/device_context.h"

#include <QFontMetrics>
#include <QStyle>

namespace {
constexpr int kEndless = 1 << 20;

/// One channel on its way from first to second, in steps as fine as the area is long.
int between(int first, int second, int step, int steps) {
    return (first * 256 + (second - first) * 256 * step / steps) / 256;
}

/// The dots of the screen under a painter. At a scale of 150 % a pixel covers now one and now two.
class Dots {
  public:
    explicit Dots(QPainter* painter)
        : painter_(painter), toDots_(painter->deviceTransform()), toPixels_(toDots_.inverted()) {}

    /// The thickness of a line: as many dots as every pixel has.
    int pen() const { return qMax(1, int(toDots_.m11())); }
    /// Each edge is rounded by itself, so that neighbours meet.
    QRect of(QRect pixels) const {
        const QRectF exact = toDots_.mapRect(QRectF(pixels));
        return QRect(exact.topLeft().toPoint(), exact.bottomRight().toPoint() - QPoint(1, 1));
    }
    void fill(QRect dots, QColor colour) const {
        if (!dots.isEmpty()) painter_->fillRect(toPixels_.mapRect(QRectF(dots)), colour);
    }
    /// Draws the outline and answers what is inside it.
    QRect frame(QRect dots, QColor colour) const {
        const QRect inside = dots.adjusted(pen(), pen(), -pen(), -pen());
        for (const QRect side : QRegion(dots) - inside)
            fill(side, colour);
        return inside;
    }

  private:
    QPainter* painter_;
    QTransform toDots_, toPixels_;
};

bool wraps(int flags) {
    return flags & DeviceContext::WordBreak && !(flags & DeviceContext::SingleLine);
}

Qt::Alignment alignment(int flags) {
    return (flags & DeviceContext::Centre  ? Qt::AlignHCenter
            : flags & DeviceContext::Right ? Qt::AlignRight
                                           : Qt::AlignLeft) |
           (flags & DeviceContext::Middle   ? Qt::AlignVCenter
            : flags & DeviceContext::Bottom ? Qt::AlignBottom
                                            : Qt::AlignTop);
}

int qtFlags(int flags) {
    int result = Qt::TextShowMnemonic | int(alignment(flags));
    if (flags & DeviceContext::SingleLine) result |= Qt::TextSingleLine;
    if (wraps(flags)) result |= Qt::TextWordWrap;
    if (flags & DeviceContext::NoClip) result |= Qt::TextDontClip;
    return result;
}

/// Each line that is too wide ends in an ellipsis; where lines are wrapped, each such word.
QString shortened(QString text, const QFont& font, int width, int flags) {
    if (flags & DeviceContext::SingleLine) text.replace('\n', ' ');
    const QFontMetrics metrics(font);
    QStringList lines = text.split('\n');
    for (QString& line : lines) {
        QStringList pieces = wraps(flags) ? line.split(' ') : QStringList(line);
        for (QString& piece : pieces)
            piece = metrics.elidedText(piece, Qt::ElideRight, width, Qt::TextShowMnemonic);
        line = pieces.join(' ');
    }
    return lines.join('\n');
}
}  // namespace

void DeviceContext::gradient(QRect area, QColor first, QColor second, Direction direction,
                             QColor frame) const {
    if (area.isEmpty()) return;
    const Dots dots(painter_);
    const QRect inside = frame.isValid() ? dots.frame(dots.of(area), frame) : dots.of(area);
    const int steps = direction == Down ? inside.height() : inside.width();
    for (int step = 0; step < steps; ++step) {
        const QColor colour(between(first.red(), second.red(), step, steps),
                            between(first.green(), second.green(), step, steps),
                            between(first.blue(), second.blue(), step, steps));
        dots.fill(direction == Down ? QRect(inside.left(), inside.top() + step, inside.width(), 1)
                                    : QRect(inside.left() + step, inside.top(), 1, inside.height()),
                  colour);
    }
}

void DeviceContext::line(QPoint from, QPoint to, QColor colour, int shift) const {
    const Dots dots(painter_);
    const QPoint way = to - from;
    const int steps = qMax(qAbs(way.x()), qAbs(way.y()));
    for (int step = 0; step < steps; ++step) {
        QRect piece = dots.of(QRect(from + way * (double(step) / steps), QSize(1, 1)));
        // A straight line keeps to the far side of its pixels, where a control's edge is.
        if (way.x() == 0) piece.setLeft(piece.right() + 1 - dots.pen());
        if (way.y() == 0) piece.setTop(piece.bottom() + 1 - dots.pen());
        dots.fill(piece.translated(shift * dots.pen(), 0), colour);
    }
}

void DeviceContext::rectangle(QRect area, QColor outline, QColor fill) const {
    if (area.isEmpty()) return;
    const Dots dots(painter_);
    dots.fill(dots.frame(dots.of(area), outline), fill);
}

void DeviceContext::text(QRect area, const QString& text, const QFont& font, QColor colour,
                         int flags) const {
    painter_->setFont(font);
    painter_->setPen(colour);
    painter_->drawText(area, qtFlags(flags),
                       flags & WordEllipsis ? shortened(text, font, area.width(), flags) : text);
}

void DeviceContext::turnedText(QRect area, const QString& text, const QFont& font, QColor colour,
                               int flags, double degrees) const {
    const QString shown = flags & WordEllipsis ? shortened(text, font, area.width(), flags) : text;
    const QSize size = measure(area, shown, font, flags).size();
    painter_->save();
    painter_->translate(
        QStyle::alignedRect(Qt::LeftToRight, alignment(flags), size, area).topLeft());
    painter_->rotate(-degrees);
    this->text(QRect(QPoint(), size), shown, font, colour, flags & ~WordEllipsis);
    painter_->restore();
}

QRect DeviceContext::measure(QRect area, const QString& text, const QFont& font, int flags) {
    const QRect room(0, 0, wraps(flags) ? area.width() : kEndless, kEndless);
    const QRect taken =
        QFontMetrics(font).boundingRect(room, qtFlags(flags & (WordBreak | SingleLine)), text);
    return QRect(area.topLeft(), taken.size());
}
