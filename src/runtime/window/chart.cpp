#include "runtime/window/chart.h"

#include <QMouseEvent>
#include <QPainter>
#include <cmath>

#include "runtime/draw/colours.h"
#include "runtime/draw/fonts.h"

namespace {
constexpr int kMargin = 14, kTick = 4, kGap = 3;  // pixels
constexpr QColor kInk(0x5f, 0x8f, 0x2f);

/// The least of 1, 2, 5, 10, 20 ... that reaches a number in so many steps.
qint64 roundStep(qint64 number, int steps) {
    for (qint64 power = 1;; power *= 10) {
        for (int factor : {1, 2, 5}) {
            if (factor * power * steps >= number) return factor * power;
        }
    }
}

/// Draws a series once, at one size.
class ChartPainter {
  public:
    ChartPainter(QWidget* widget, const Chart::Series& series);

    void axes();
    void columns();
    void line();

  private:
    void valueTexts();
    void categoryTexts();
    void axisLabels();
    int count() const { return int(series_.points.size()); }
    const Chart::Point& point(int index) const { return series_.points[size_t(index)]; }
    /// Point 0 has the places from 0 to 1.
    double x(double place) const { return plot_.left() + place * plot_.width() / count(); }
    int y(qint64 value) const {
        return plot_.bottom() + 1 - int(std::max<qint64>(value, 0) * plot_.height() / top_);
    }

    QPainter painter_;
    const Chart::Series& series_;
    const QFont textFont_ = fonts::pixels("Verdana", 11), labelFont_ = fonts::points("Tahoma", 9);
    const QFontMetrics text_{textFont_}, label_{labelFont_};
    QRect area_, plot_;  ///< with the texts, and within the axes
    qint64 step_, top_;  ///< of the values axis
};

ChartPainter::ChartPainter(QWidget* widget, const Chart::Series& series)
    : painter_(widget),
      series_(series),
      area_(widget->rect().adjusted(kGap, kMargin, -kMargin - kGap, -kMargin / 2)) {
    const int besideTexts = kTick + 2 * kGap + label_.height();
    plot_ = area_.adjusted(0, 0, 0, -text_.height() - besideTexts);
    qint64 highest = 1;
    for (const Chart::Point& each : series.points)
        highest = std::max<qint64>(highest, each.value.value_or(0));
    step_ = roundStep(highest, std::max(1, plot_.height() / (text_.height() * 3 / 2)));
    top_ = (highest + step_ - 1) / step_ * step_;
    plot_.setLeft(area_.left() + text_.horizontalAdvance(QString::number(top_)) + besideTexts);
}

void ChartPainter::axes() {
    painter_.setPen(colours::resolve(colours::WindowText));
    painter_.drawLine(plot_.left() - 1, y(top_), plot_.left() - 1, y(0));
    painter_.drawLine(plot_.left() - 1, y(0), plot_.right(), y(0));
    painter_.setFont(textFont_);
    valueTexts();
    categoryTexts();
    painter_.setFont(labelFont_);
    axisLabels();
}

void ChartPainter::valueTexts() {
    const int tick = plot_.left() - 1 - kTick;
    for (qint64 value = 0; value <= top_; value += step_) {
        painter_.drawLine(tick, y(value), tick + kTick, y(value));
        painter_.drawText(QRect(0, y(value) - text_.height() / 2, tick - kGap, text_.height()),
                          Qt::AlignRight, QString::number(value));
    }
}

void ChartPainter::categoryTexts() {
    int room = 0;
    for (const Chart::Point& each : series_.points)
        room = std::max(room, text_.horizontalAdvance(each.category) + 2 * kGap);
    const int every = 1 + room * count() / std::max(1, plot_.width());
    for (int index = 0; index < count(); index += every) {
        const int middle = int(x(index + 0.5));
        painter_.drawLine(middle, y(0), middle, y(0) + kTick);
        painter_.drawText(QRect(middle - room / 2, y(0) + kTick + 1, room, text_.height()),
                          Qt::AlignHCenter, point(index).category);
    }
}

void ChartPainter::axisLabels() {
    const int flags = Qt::AlignCenter | Qt::TextDontClip, height = label_.height();
    painter_.drawText(QRect(plot_.left(), area_.bottom() - height, plot_.width(), height), flags,
                      series_.categoryLabel);
    painter_.save();
    painter_.translate(area_.left(), plot_.bottom());
    painter_.rotate(-90);
    painter_.drawText(QRect(0, 0, plot_.height(), height), flags, series_.valuesLabel);
    painter_.restore();
}

void ChartPainter::columns() {
    constexpr double kFilled = 0.7, kWidest = 60;
    const double room = x(1) - x(0);
    // Whole pixels, so that all columns are equally wide.
    const int width = int(std::clamp(std::round(room * kFilled - 0.25), 1.0, kWidest));
    for (int index = 0; index < count(); ++index) {
        const int value = point(index).value.value_or(0);
        if (value <= 0) continue;
        const int height = std::max(1, y(0) - y(value));
        painter_.fillRect(int(x(index + 0.5) - width / 2.0 + 0.5), y(0) - height, width, height,
                          kInk);
    }
}

void ChartPainter::line() {
    // The dots show a point that has no neighbour to be joined to.
    const double dot = std::clamp((x(1) - x(0)) / 2.5, 1.0, 3.5);
    painter_.setRenderHint(QPainter::Antialiasing);
    painter_.setPen(QPen(kInk, 1.4));
    painter_.setBrush(kInk);
    const auto place = [&](int index) { return QPointF(x(index + 0.5), y(*point(index).value)); };
    for (int index = 0; index < count(); ++index) {
        if (!point(index).value) continue;
        painter_.drawEllipse(place(index), dot, dot);
        if (index > 0 && point(index - 1).value) painter_.drawLine(place(index - 1), place(index));
    }
}
}  // namespace

Chart::Chart(QWidget* parent, const char* name) : Control(parent, name) {}

void Chart::setSeries(Series series) {
    series_ = std::move(series);
    setAccessibleName(series_.name);
    update();
}

void Chart::setType(Type type) {
    type_ = type;
    update();
}

void Chart::paintEvent(QPaintEvent*) {
    ChartPainter draw(this, series_);
    draw.axes();
    if (!series_.points.empty()) type_ == Columns ? draw.columns() : draw.line();
}

void Chart::mousePressEvent(QMouseEvent* event) {
    if (event->button() == Qt::LeftButton) clicked.raise();
}
