/*
 * Breaks a text into lines once, in the constructor, and keeps them in a text layout that drawing,
 * marking and hit testing then share. Breaking may run twice, first for the full text and again
 * for a shortened one. Line numbers leave out a leading line that only holds blanks, while places
 * in the text count the blanks too. Drawing goes through the layout, or line by line where the
 * large letters suit the painter.
 */
#include "runtime/list/text_block.h"

#include <QFontMetrics>
#include <QTextBoundaryFinder>
#include <algorithm>
#include <cmath>

#include "runtime/draw/colours.h"
#include "runtime/draw/fonts.h"
#include "runtime/list/large_letters.h"
#include "runtime/text.h"

namespace {
/// Air between the lines of a longer text, as a part of their height.
constexpr double kLeading = 0.12;
/// Letters grow with the zoom in whole pixels, a little ahead of their cell at times. So much of a
/// line may stand out before it is shortened.
constexpr int kRounding = 4;

Qt::Alignment qtAlignment(TextBlock::Alignment alignment) {
    switch (alignment) {
        case TextBlock::Right:
            return Qt::AlignRight;
        case TextBlock::Centre:
            return Qt::AlignHCenter;
        case TextBlock::Justified:
            return Qt::AlignJustify;
        case TextBlock::Left:
            break;
    }
    // A number outside the enumeration ends here too.
    return Qt::AlignLeft;
}

/// Not valid when all is.
QRectF seenBy(const QPainter& painter) {
    return painter.hasClipping() ? painter.clipBoundingRect() : QRectF();
}

/// Where blanks do not divide a script, a word is a single sign.
bool endsInWord(const QTextLine& line, const QString& text) {
    const qsizetype end = line.textStart() + line.textLength();
    if (end == text.size() || text[end - 1].isSpace()) return false;
    // A place where a line may break does not cut a word: "ab-cd" parted after the hyphen gives
    // false, "abcd" parted after "ab" gives true.
    QTextBoundaryFinder words(QTextBoundaryFinder::Line, text);
    words.setPosition(end);
    return !words.isAtBoundary();
}

QString withLineSeparators(QString text) {
    // The pair goes first, or "\r\n" would become two breaks. It shrinks to one character, so
    // places in the text are counted after this change.
    if (text.contains('\r')) text.replace("\r\n", "\n").replace('\r', '\n');
    return text.replace('\n', QChar::LineSeparator);
}
}  // namespace

TextBlock::TextBlock(const QString& source, const QFont& wanted, int width, Alignment alignment,
                     int height, const TextBlock* heading)
    : layout_(std::make_unique<QTextLayout>()) {
    const QFont font = fonts::forText(wanted, source);
    const QFontMetrics metrics(font);
    lineHeight_ = int(std::lround(metrics.height() * (1 + kLeading)));
    // 0 means no limit. With letters 20 high a line takes 22, so a height of 50 gives 2 lines, and
    // one of 20 still gives 1.
    const int limit = height <= 0 ? 0 : std::max(1, height / lineHeight_);

    const bool fromRight = isReadFromRight(source);
    // Only Left gives way to the direction of reading; the other alignments stay as asked.
    QTextOption option(qtAlignment(alignment == Left && fromRight ? Right : alignment));
    option.setTextDirection(fromRight ? Qt::RightToLeft : Qt::LeftToRight);
    option.setWrapMode(limit == 1 ? QTextOption::NoWrap
                                  : QTextOption::WrapAtWordBoundaryOrAnywhere);
    layout_->setFont(font);
    layout_->setTextOption(option);
    layout_->setCacheEnabled(true);

    QString text = withLineSeparators(source);
    if (limit == 1) {
        // A single line needs no air, and a break in it becomes a blank. The limit above was still
        // reckoned with the air.
        lineHeight_ = metrics.height();
        text.replace(QChar::LineSeparator, ' ');
    }
    breakLines(text, width, heading);
    // At a width of 100 a text of 104 stays whole, and one of 105 is shortened.
    if (limit == 1 && lines_ == 1 && layout_->lineAt(0).naturalTextWidth() > width + kRounding) {
        isShortened_ = true;
        breakLines(metrics.elidedText(text, Qt::ElideRight, width), width);
    }
    if (limit == 0 || lines_ <= limit) return;
    isShortened_ = true;
    // Everything from the last line that fits is joined into one line and shortened, so that the
    // "…" also stands for what followed. The lines before it keep their text and their breaks.
    const int last = layout_->lineAt(limit - 1).textStart();
    const QString rest = text.mid(last).replace(QChar::LineSeparator, ' ');
    breakLines(text.left(last) + metrics.elidedText(rest, Qt::ElideRight, width), width);
}

void TextBlock::breakLines(const QString& text, int width, const TextBlock* heading) {
    // A second run must not keep counts of the first. An empty text ends with no lines and a
    // height of 0.
    lines_ = top_ = hidden_ = 0;
    layout_->setText(text);
    if (text.isEmpty()) return;
    layout_->beginLayout();
    int indent = 0;
    if (heading && heading->lines_ > 0) {
        hidden_ = text.front() == u' ';
        if (hidden_) layout_->createLine().setLineWidth(0);  // the blanks stand out
        const QPoint end = heading->end();
        indent = end.x() + QFontMetrics(font()).horizontalAdvance("  ");
        // The top of the heading's last line: with two lines of 22 it is 44 - 22 = 22.
        top_ = end.y() - heading->lineHeight_;
    }
    for (QTextLine line = layout_->createLine(); line.isValid(); line = layout_->createLine()) {
        line.setLineWidth(std::max(1, width - indent));
        // A single letter is put into the narrowest line.
        const auto isCut = [&] {
            return line.naturalTextWidth() > width - indent || endsInWord(line, text);
        };
        // Only the first line can be indented. If it would cut a word or not fit beside the
        // heading, the same line is laid out again at full width below the heading.
        if (indent > 0 && isCut()) {
            indent = 0;
            top_ = heading->height();
            line.setLineWidth(std::max(1, width));
        }
        const int top = top_ + lines_++ * lineHeight_;
        // The layout's own line is lower than a line with air, so half of the difference goes
        // above it.
        line.setPosition(QPointF(indent, top + (lineHeight_ - line.height()) / 2));
        indent = 0;
    }
    layout_->endLayout();
}

// Needs at least one line; the caller asks for that first.
QPoint TextBlock::end() const {
    return {int(std::ceil(line(lines_ - 1).naturalTextRect().right())), height()};
}

bool TextBlock::isWhole() const {
    const QString text = layout_->text();
    for (int number = 0; number < lines_; ++number)
        if (endsInWord(line(number), text)) return false;
    return !isShortened_;
}

QString TextBlock::text() const { return layout_->text().replace(QChar::LineSeparator, '\n'); }

void TextBlock::draw(QPainter& painter, QPoint at, const QColor& colour, int markStart,
                     int markLength) const {
    // The blanks that a heading stands in for cannot be seen, marked or not.
    const int hidden = hidden_ && lines_ > 0 ? std::max(0, line(0).textStart() - markStart) : 0;
    // With two hidden blanks, a mark of 5 from 0 becomes one of 3 from 2. The length can fall
    // below 0, which counts as no mark.
    markStart += hidden;
    markLength -= hidden;
    if (large_letters::suit(painter, font()))
        return drawLarge(painter, at, colour, markStart, markLength);
    QVector<QTextLayout::FormatRange> marks;
    if (markLength > 0) {
        QTextCharFormat format;
        format.setBackground(colours::system(colours::System::Highlight));
        format.setForeground(colours::system(colours::System::HighlightText));
        marks.append({markStart, markLength, format});
    }
    painter.setPen(colour);
    layout_->draw(&painter, at, marks, seenBy(painter));
}

void TextBlock::drawLarge(QPainter& painter, QPoint at, const QColor& colour, int markStart,
                          int markLength) const {
    // The clip is moved into the block's own coordinates, in which the lines are measured.
    const QRectF seen = seenBy(painter).translated(-at);
    for (int number = 0; number < lines_; ++number) {
        const QTextLine line = this->line(number);
        const QRectF area = line.rect();
        if (seen.isValid() && (area.bottom() < seen.top() || area.top() > seen.bottom())) continue;
        const int from = std::max(markStart, line.textStart());
        const int to = std::min(markStart + markLength, line.textStart() + line.textLength());
        if (from >= to) {
            large_letters::draw(painter, *layout_, line, at, colour);
            continue;
        }
        // In text read from the right the span runs backwards; the intersection puts that in order
        // and also keeps the mark to the letters.
        const QRectF span(QPointF(line.cursorToX(from), area.top()),
                          QPointF(line.cursorToX(to), area.bottom()));
        const QRect marked = (span & line.naturalTextRect()).toRect().translated(at);
        // Each letter only once, or it would shine through while the text fades.
        const auto drawIn = [&](const QRegion& part, const QColor& ink) {
            painter.save();
            painter.setClipRegion(part, Qt::IntersectClip);
            large_letters::draw(painter, *layout_, line, at, ink);
            painter.restore();
        };
        painter.fillRect(marked, colours::system(colours::System::Highlight));
        // The whole window in the painter's present coordinates, so that the marked part can be
        // taken out of it. The ground is filled before either pass, or it would cover the letters.
        const QRect all = painter.worldTransform().inverted().mapRect(painter.window());
        drawIn(QRegion(all) - marked, colour);
        drawIn(marked, colours::system(colours::System::HighlightText));
    }
}

int TextBlock::placeAt(QPoint point, QTextLine::CursorPosition position) const {
    if (lines_ == 0) return 0;
    // With a top of 22 and lines of 22, y = 50 gives 28 / 22 = 1, the second line. Points above or
    // below the block go to its first or last line.
    const int number = (point.y() - top_) / lineHeight_;
    return line(std::clamp(number, 0, lines_ - 1)).xToCursor(point.x(), position);
}

std::pair<int, int> TextBlock::wordAt(QPoint point) const {
    const int letter = placeAt(point, QTextLine::CursorOnCharacter);
    QTextBoundaryFinder words(QTextBoundaryFinder::Word, layout_->text());
    // The search backwards starts behind the letter, or the first letter of a word would lead to
    // the word before. In "ab cd" letter 3 gives 4, then the bounds 3 and 5. An empty text gives 0
    // and 0, since a boundary not found is -1.
    words.setPosition(std::min(letter + 1, int(layout_->text().size())));
    const int start = std::max(0, int(words.toPreviousBoundary()));
    return {start, std::max(start, int(words.toNextBoundary()))};
}
