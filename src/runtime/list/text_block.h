#pragma once
#include <QPainter>
#include <QTextLayout>
#include <memory>

/// A text broken into lines at a width. Measuring, drawing and marking go by the same lines.
class TextBlock {
  public:
    enum Alignment { Left, Right, Centre, Justified };

    /// With a height it shows the lines that fit, at least one, and ends what is cut in "…";
    /// without one it shows all.
    TextBlock(const QString& text, const QFont& font, int width, Alignment alignment,
              int height = 0);

    int height() const { return lineHeight_ * lines_; }
    int lineCount() const { return lines_; }
    QFont font() const { return layout_->font(); }
    /// As it is shown, line breaks as '\n'.
    QString text() const;

    /// Marked characters are counted from 0.
    void draw(QPainter& painter, QPoint at, const QColor& colour, int markStart = 0,
              int markLength = 0) const;
    /// The place between two characters that lies nearest to a point of the block.
    int placeAt(QPoint point) const { return placeAt(point, QTextLine::CursorBetweenCharacters); }
    /// Where the word under a point begins and ends.
    std::pair<int, int> wordAt(QPoint point) const;

  private:
    int placeAt(QPoint point, QTextLine::CursorPosition position) const;
    void drawLarge(QPainter& painter, QPoint at, const QColor& colour, int markStart,
                   int markLength) const;
    void breakLines(const QString& text, int width);

    std::unique_ptr<QTextLayout> layout_;
    int lineHeight_, lines_ = 0;
};
