#pragma once
#include <QPainter>
#include <QTextLayout>
#include <memory>

/// A text broken into lines at a width. Measuring, drawing and marking go by the same lines.
class TextBlock {
  public:
    enum Alignment { Left, Right, Centre, Justified };

    /// With a height it shows the lines that fit, at least one, and ends what is cut in "…";
    /// without one it shows all. Then it can also stand behind a heading at the same place: it
    /// begins in the heading's last line, or below where its first word has no room there. Blanks
    /// at its start, which would keep that room free, then take none.
    TextBlock(const QString& text, const QFont& font, int width, Alignment alignment,
              int height = 0, const TextBlock* heading = nullptr);

    int height() const { return top_ + lineHeight_ * lines_; }
    int lineCount() const { return lines_; }
    /// Of its first line; only behind a heading more than 0.
    int top() const { return top_; }
    QFont font() const { return layout_->font(); }
    /// Neither shortened nor with a word that goes on in the next line.
    bool isWhole() const;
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
    void breakLines(const QString& text, int width, const TextBlock* heading = nullptr);
    /// Where the letters of its last line end.
    QPoint end() const;
    QTextLine line(int number) const { return layout_->lineAt(hidden_ + number); }

    std::unique_ptr<QTextLayout> layout_;
    int lineHeight_, lines_ = 0;
    int top_ = 0;
    bool isShortened_ = false;
    int hidden_ = 0;  ///< 1 when the first line of the layout only holds the blanks at the start
};
