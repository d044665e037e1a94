#include "runtime/draw/device_context.h"

#include <QFontMetrics>
#include <QStyle>
#include <cmath>

namespace {
constexpr int kEndless = 1 << 20;

/// One channel on its way from first to second, in steps as fine as the area is long.
int between(int first, int second, int step, int steps) {
    return (first * 256 + (second - first) * 256 * step / steps) / 256;
}

QColor between(QColor first, QColor second, int step, int steps) {
    return QColor(between(first.red(), second.red(), step, steps),
                  between(first.green(), second.green(), step, steps),
                  between(first.blue(), second.blue(), step, steps));
}

/// A rectangle whose corners are quarters of an ellipse of that size, all four alike.
QRegion rounded(QRect area, QSize corner) {
    const QSizeF radius = QSizeF(corner.boundedTo(area.size())) / 2;
    QRegion shape;
    for (int row = 0; row <= radius.height() && 2 * row < area.height(); ++row) {
        const double rise = row + 0.5 < radius.height() ? 1 - (row + 0.5) / radius.height() : 0;
        const int inset = qRound(radius.width() * (1 - std::sqrt(1 - rise * rise)));
        shape += area.adjusted(inset, row, -inset, -row);
    }
    return shape;
}

/// Whether a dot is drawn of a figure that takes so many. Unless each cell is a number of dots, it
/// goes by the cells around it: those of a slanted line would otherwise grow into steps and run
/// together.
bool isDrawn(DeviceContext::Mark rows, QPoint dot, QSize dots) {
    const QSize cells(int(rows.front().size()), int(rows.size()));
    const auto isSet = [&](int x, int y) {
        return QRect(QPoint(), cells).contains(x, y) && rows[y][x] == '#';
    };
    if (dots.width() % cells.width() == 0 && dots.height() % cells.height() == 0)
        return isSet(dot.x() * cells.width() / dots.width(),
                     dot.y() * cells.height() / dots.height());

    // From the middle of the first cell, where a cell is as long as two times all dots.
    const int width = 2 * dots.width(), height = 2 * dots.height();
    const int x = (2 * dot.x() + 1) * cells.width() - dots.width() + width;
    const int y = (2 * dot.y() + 1) * cells.height() - dots.height() + height;
    const int left = x / width - 1, top = y / height - 1;
    const int right = x % width, below = y % height;  // how much the cells there count
    const int sum = isSet(left, top) * (width - right) * (height - below) +
                    isSet(left + 1, top) * right * (height - below) +
                    isSet(left, top + 1) * (width - right) * below +
                    isSet(left + 1, top + 1) * right * below;
    return 2 * sum > width * height;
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
    QSize of(QSize pixels) const { return pixels * toDots_.m11(); }
    /// Where the pen stands for each point: on the far side of its pixel, as for straight lines.
    QPolygon of(QPolygon points) const {
        for (QPoint& point : points)
            point = of(QRect(point, QSize(1, 1))).bottomRight() - QPoint(pen() - 1, pen() - 1);
        return points;
    }
    void fill(QRect dots, QColor colour) const {
        if (!dots.isEmpty()) painter_->fillRect(toPixels_.mapRect(QRectF(dots)), colour);
    }
    /// Draws the outline and answers what is inside it.
    QRect frame(QRect dots, QColor colour) const {
        const QRect inside = dots.adjusted(pen(), pen(), -pen(), -pen());
        fill(QRegion(dots) - inside, colour);
        return inside;
    }
    void fill(const QRegion& shape, QColor colour) const {
        for (const QRect piece : shape)
            fill(piece, colour);
    }
    QRegion frame(const QRegion& shape, QColor colour) const {
        const QRegion inside = shape.translated(pen(), 0) & shape.translated(-pen(), 0) &
                               shape.translated(0, pen()) & shape.translated(0, -pen());
        fill(shape - inside, colour);
        return inside;
    }
    /// The part of a gradient down the area that lies in the shape.
    void shade(const QRegion& shape, QRect area, QColor first, QColor second) const {
        for (const QRect piece : shape& area) {
            for (int row = piece.top(); row <= piece.bottom(); ++row)
                fill(QRect(piece.left(), row, piece.width(), 1),
                     between(first, second, row - area.top(), area.height()));
        }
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
        dots.fill(direction == Down ? QRect(inside.left(), inside.top() + step, inside.width(), 1)
                                    : QRect(inside.left() + step, inside.top(), 1, inside.height()),
                  between(first, second, step, steps));
    }
}

void DeviceContext::gradientWithin(const QPolygon& shape, QRect area, QColor first,
                                   QColor second) const {
    if (area.isEmpty()) return;
    const Dots dots(painter_);
    // Down to where an outline just below the area has its pen.
    const QRect shaded = dots.of(area.adjusted(0, 0, 0, 1)).adjusted(0, 0, 0, -dots.pen());
    dots.shade(QRegion(dots.of(shape)), shaded, first, second);
}

void DeviceContext::roundedGradient(QRect area, int corner, QColor first, QColor second) const {
    if (area.isEmpty()) return;
    const Dots dots(painter_);
    dots.shade(rounded(dots.of(area), dots.of(QSize(corner, corner))), dots.of(area), first,
               second);
}

void DeviceContext::fill(QRect area, QColor colour) const {
    if (area.isEmpty()) return;
    const Dots dots(painter_);
    dots.fill(dots.of(area), colour);
}

void DeviceContext::line(QPoint from, QPoint to, QColor colour, QPoint shift) const {
    const Dots dots(painter_);
    const QPoint way = to - from;
    const int steps = qMax(qAbs(way.x()), qAbs(way.y()));
    for (int step = 0; step < steps; ++step) {
        QRect piece = dots.of(QRect(from + way * (double(step) / steps), QSize(1, 1)));
        // A straight line keeps to the far side of its pixels, where a control's edge is.
        if (way.x() == 0) piece.setLeft(piece.right() + 1 - dots.pen());
        if (way.y() == 0) piece.setTop(piece.bottom() + 1 - dots.pen());
        dots.fill(piece.translated(shift * dots.pen()), colour);
    }
}

void DeviceContext::outline(const QPolygon& points, QColor colour) const {
    const Dots dots(painter_);
    const QPolygon path = dots.of(points);
    for (int i = 1; i < path.size(); ++i) {
        const QPoint way = path[i] - path[i - 1];
        const int steps = qMax(qAbs(way.x()), qAbs(way.y()));
        for (int step = 0; step < steps; step += dots.pen())
            dots.fill(
                QRect(path[i - 1] + way * (double(step) / steps), QSize(dots.pen(), dots.pen())),
                colour);
    }
}

void DeviceContext::rectangle(QRect area, QColor outline, QColor fill) const {
    if (area.isEmpty()) return;
    const Dots dots(painter_);
    dots.fill(dots.frame(dots.of(area), outline), fill);
}

void DeviceContext::roundedRectangle(QRect area, int corner, QColor outline, QColor fill) const {
    if (area.isEmpty()) return;
    const Dots dots(painter_);
    dots.fill(dots.frame(rounded(dots.of(area), dots.of(QSize(corner, corner))), outline), fill);
}

void DeviceContext::ellipse(QRect area, QColor outline, QColor fill) const {
    roundedRectangle(area, kEndless, outline, fill);
}

void DeviceContext::mark(QPoint at, Mark rows, QColor colour) const {
    if (rows.empty()) return;
    const Dots dots(painter_);
    const QSize cells(int(rows.front().size()), int(rows.size()));
    // Sized by itself, so that a figure is the same wherever it lies.
    const QRect area(dots.of(QRect(at, cells)).topLeft(), dots.of(cells));
    for (int y = 0; y < area.height(); ++y) {
        for (int x = 0; x < area.width(); ++x) {
            if (isDrawn(rows, {x, y}, area.size()))
                dots.fill(QRect(area.left() + x, area.top() + y, 1, 1), colour);
        }
    }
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
