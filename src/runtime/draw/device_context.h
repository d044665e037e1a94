#pragma once
#include <QFont>
#include <QPainter>
#include <QRect>
#include <span>
#include <string_view>

/// What the themed controls draw on while they repaint. Coordinates are pixels; right and bottom
/// edges are exclusive. It differs from QPainter in where lines and gradients begin and end: a line
/// leaves out its last pixel, and a gradient's first row is exactly the first colour while its last
/// row stops short of the second. On a scaled screen they are drawn in the screen's own dots, so
/// that all lines are equally thick wherever they lie.
class DeviceContext {
  public:
    explicit DeviceContext(QPainter* painter) : painter_(painter) {}
    QPainter& painter() const { return *painter_; }

    enum Direction { Across, Down };
    /// With a frame, the area's outline has that colour and the gradient fills what is inside.
    void gradient(QRect area, QColor first, QColor second, Direction direction,
                  QColor frame = {}) const;
    /// Downwards over the area, of which only the part inside a polygon is drawn. It meets an
    /// outline() through the same points.
    void gradientWithin(const QPolygon& shape, QRect area, QColor first, QColor second) const;
    /// Downwards. Corners are quarters of a circle that is `corner` pixels across.
    void roundedGradient(QRect area, int corner, QColor first, QColor second) const;
    void fill(QRect area, QColor colour) const;
    /// Makes what has been drawn there look pale, as something disabled does.
    void wash(QRect area) const { fill(area, QColor(255, 255, 255, 128)); }

    /// Moved to the right and down by `shift` times its own thickness.
    void line(QPoint from, QPoint to, QColor colour, QPoint shift = {}) const;
    /// Lines from each point to the next, and none back to the first.
    void outline(const QPolygon& points, QColor colour) const;
    /// One-pixel outline; filled when the fill has a colour.
    void rectangle(QRect area, QColor outline, QColor fill = Qt::transparent) const;
    void roundedRectangle(QRect area, int corner, QColor outline,
                          QColor fill = Qt::transparent) const;
    void ellipse(QRect area, QColor outline, QColor fill = Qt::transparent) const;

    /// A small figure such as an arrow: equally long rows with one character a pixel, "#" for those
    /// that are drawn.
    using Mark = std::span<const std::string_view>;
    void mark(QPoint at, Mark rows, QColor colour) const;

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
    /// Placed in the area like text(), then turned to the left about its own top left corner.
    void turnedText(QRect area, const QString& text, const QFont& font, QColor colour, int flags,
                    double degrees) const;
    /// The area that the text takes, from the top left of the given one.
    static QRect measure(QRect area, const QString& text, const QFont& font, int flags);

  private:
    QPainter* painter_;
};
