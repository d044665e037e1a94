#pragma once
#include <QFont>
#include <QPainter>
#include <QRect>

/// What the themed controls draw on while they repaint. Coordinates are pixels; right and bottom
/// edges are exclusive. It differs from QPainter in where lines and gradients begin and end: a line
/// leaves out its last pixel, and a gradient's first row is exactly the first colour while its last
/// row stops short of the second.
class DeviceContext {
  public:
    explicit DeviceContext(QPainter* painter) : painter_(painter) {}
    QPainter& painter() const { return *painter_; }

    enum Direction { Across, Down };
    void gradient(QRect area, QColor first, QColor second, Direction direction) const;
    void line(QPoint from, QPoint to, QColor colour) const;
    void polyline(const QVector<QPoint>& points, QColor colour) const;
    /// One-pixel outline; filled when the fill has a colour.
    void rectangle(QRect area, QColor outline, QColor fill = Qt::transparent) const;

    /// "&" underlines the letter behind it. Clipped to the area unless NoClip is set.
    enum TextFlag {
        Left = 0,
        Centre = 1,
        Right = 2,
        Middle = 4,
        Bottom = 8,
        WordBreak = 16,
        SingleLine = 32,
        NoClip = 256,
        WordEllipsis = 262144
    };
    void text(QRect area, const QString& text, const QFont& font, QColor colour, int flags) const;
    /// The area that the text takes, from the top left of the given one.
    static QRect measure(QRect area, const QString& text, const QFont& font, int flags);

  private:
    QPainter* painter_;
};
