#include "runtime/draw/device_context.h"

#include <QFontMetrics>

namespace {
constexpr int kEndless = 1 << 20;

/// One channel on its way from first to second, in steps as fine as the area is long.
int between(int first, int second, int step, int steps) {
    return (first * 256 + (second - first) * 256 * step / steps) / 256;
}

int qtFlags(int flags) {
    int result = Qt::TextShowMnemonic;
    result |= flags & DeviceContext::Centre  ? Qt::AlignHCenter
              : flags & DeviceContext::Right ? Qt::AlignRight
                                             : Qt::AlignLeft;
    result |= flags & DeviceContext::Middle   ? Qt::AlignVCenter
              : flags & DeviceContext::Bottom ? Qt::AlignBottom
                                              : Qt::AlignTop;
    if (flags & DeviceContext::SingleLine) {
        result |= Qt::TextSingleLine;
    } else if (flags & DeviceContext::WordBreak) {
        result |= Qt::TextWordWrap;
    }
    if (flags & DeviceContext::NoClip) result |= Qt::TextDontClip;
    return result;
}

QString shortened(const QString& text, const QFont& font, int width) {
    const QFontMetrics metrics(font);
    QStringList lines = text.split('\n');
    for (QString& line : lines) {
        line = metrics.elidedText(line, Qt::ElideRight, width, Qt::TextShowMnemonic);
    }
    return lines.join('\n');
}
}  // namespace

void DeviceContext::gradient(QRect area, QColor first, QColor second, Direction direction) const {
    const int steps = direction == Down ? area.height() : area.width();
    for (int step = 0; step < steps; ++step) {
        const QColor colour(between(first.red(), second.red(), step, steps),
                            between(first.green(), second.green(), step, steps),
                            between(first.blue(), second.blue(), step, steps));
        painter_->fillRect(direction == Down
                               ? QRect(area.left(), area.top() + step, area.width(), 1)
                               : QRect(area.left() + step, area.top(), 1, area.height()),
                           colour);
    }
}

void DeviceContext::line(QPoint from, QPoint to, QColor colour) const {
    const QPoint way = to - from;
    const int steps = qMax(qAbs(way.x()), qAbs(way.y()));
    for (int step = 0; step < steps; ++step) {
        const QPoint point = from + QPoint(qRound(double(way.x()) * step / steps),
                                           qRound(double(way.y()) * step / steps));
        painter_->fillRect(QRect(point, QSize(1, 1)), colour);
    }
}

void DeviceContext::polyline(const QVector<QPoint>& points, QColor colour) const {
    for (int i = 1; i < points.size(); ++i) {
        line(points[i - 1], points[i], colour);
    }
}

void DeviceContext::rectangle(QRect area, QColor outline, QColor fill) const {
    if (area.isEmpty()) return;
    painter_->fillRect(area.adjusted(1, 1, -1, -1), fill);
    polyline(
        {area.topLeft(), area.topRight(), area.bottomRight(), area.bottomLeft(), area.topLeft()},
        outline);
}

void DeviceContext::text(QRect area, const QString& text, const QFont& font, QColor colour,
                         int flags) const {
    painter_->setFont(font);
    painter_->setPen(colour);
    const bool shorten = flags & WordEllipsis && !(flags & WordBreak);
    painter_->drawText(area, qtFlags(flags), shorten ? shortened(text, font, area.width()) : text);
}

QRect DeviceContext::measure(QRect area, const QString& text, const QFont& font, int flags) {
    const QRect room(0, 0, flags & WordBreak ? area.width() : kEndless, kEndless);
    const QRect taken =
        QFontMetrics(font).boundingRect(room, qtFlags(flags & (WordBreak | SingleLine)), text);
    return QRect(area.topLeft(), taken.size());
}
