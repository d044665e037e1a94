/*
 * Cuts the scrolling part of a list into pages and prints the chosen ones. The constructor sets
 * the margins, finds the room between header and footer, lays the content out for the paper and
 * measures its lines; dividing comes last, since the breaks depend on final heights. A page is a
 * range of heights counted from the top of the first line, and drawing it means drawing the lines
 * that reach into that range. Sizes are in pixels of 96 to the inch, and the painter is scaled to
 * the printer's dots.
 */
#include "runtime/list/list_printer.h"

#include <QFile>
#include <QPrinter>

#include "runtime/list/list_painter.h"

namespace {
constexpr char kBrokenOff[] = "Yazdırma yarıda kaldı.";

/// The part of the page that is printed on, in pixels of the screen.
QSize preparedPaper(QPrinter& printer) {
    // A printer that nobody has set up prints almost to the edge.
    constexpr double kLeast = 12;
    // The larger margin wins on each side: 5 and 20 millimetres become 12 and 20.
    const QMarginsF wide(kLeast, kLeast, kLeast, kLeast);
    printer.setPageMargins(printer.pageLayout().margins(QPageLayout::Millimeter) | wide,
                           QPageLayout::Millimeter);
    return (printer.pageRect(QPrinter::Inch).size() * 96).toSize();
}

int zoomOf(const ListLayout& layout) { return layout.list().value(Property::Zoom).integer(); }

int roomForRows(const ListLayout& layout, const Table& table, QSize paper) {
    // The content that is printed wants the room when it is made, and the room depends on header
    // and footer, so this one is made just to measure them. On paper 1000 high with bands of 900
    // the rows get 251, not 100. The added 1 keeps the room above 0, without which divide() would
    // not advance.
    ListContent content(layout, table, {zoomOf(layout), paper.width()}, 0);
    const int bands =
        content.fixed(LayoutBand::Header).height + content.fixed(LayoutBand::Footer).height;
    // Where header and footer fill a small sheet, the rows must go on all the same.
    return std::max(paper.height() - bands, paper.height() / 4 + 1);
}

/// Qt does not notice when the disk is full; a PDF file that is whole ends in its mark.
bool isCutShort(const QString& pdfFile) {
    constexpr int kEnd = 16;
    QFile file(pdfFile);
    // The size is tested first, so that the seek cannot go below 0. A file that does not exist has
    // size 0 and counts as cut short.
    return file.size() < kEnd || !file.open(QIODevice::ReadOnly) ||
           !file.seek(file.size() - kEnd) || !file.readAll().contains("%%EOF");
}

/// Where a band can be cut at a height or above it without cutting a line of text or a picture.
int cutAbove(const PlacedBand& band, int height) {
    // Each move can make the height cut an object that was passed before, so the objects are gone
    // through again until none is cut. The height only falls, so this ends. A text at 10 with five
    // lines of 20, cut at 75, has 65 above the cut; 65 % 20 is 5, so the cut moves to 70. A
    // picture counts as one line, and the cut moves to its top.
    bool isFree = false;
    while (!isFree) {
        isFree = true;
        for (const PlacedObject& placed : band.objects) {
            const int lineHeight = placed.text && placed.text->lineCount() > 0
                                       ? placed.text->height() / placed.text->lineCount()
                                       : placed.area.height();
            const int into = height - placed.area.top();
            // For an object of height 0, bottom() + 1 is its top, so it is passed over before the
            // modulo would divide by 0.
            if (into <= 0 || height >= placed.area.bottom() + 1 || into % lineHeight == 0) continue;
            height -= into % lineHeight;
            isFree = false;
        }
    }
    return height;
}
}  // namespace

ListPrinter::ListPrinter(const ListLayout& layout, const Table& table, int currentRow,
                         QPrinter& printer)
    : layout_(layout),
      printer_(printer),
      paper_(preparedPaper(printer)),
      room_(roomForRows(layout, table, paper_)),
      content_(layout, table, {zoomOf(layout), paper_.width(), room_}, currentRow) {
    content_.measureAround(0, INT_MAX);
    divide();
}

void ListPrinter::divide() {
    const int end = content_.lines().height();
    int from = 0;
    do {
        // A table that gives no lines still gets one page, from 0 to 0. breakBefore() gives more
        // than "from", so the loop comes to its end.
        const int to = from + room_ >= end ? end : breakBefore(from, from + room_);
        pages_.push_back({from, to});
        from = to;
    } while (from < end);
    // The space below the last text is not worth a sheet.
    while (pages_.size() > 1 && isBlank(pages_.back()))
        pages_.pop_back();
}

bool ListPrinter::isBlank(const Page& page) {
    const LineMap& lines = content_.lines();
    for (int line = lines.at(page.from); line < lines.count() && lines.top(line) < page.to;
         ++line) {
        // A row that begins on the page counts even when it shows nothing. Other bands, and rows
        // that began earlier, count when something visible in them reaches the page; a text
        // without lines is not visible.
        if (lines[line].band->kind == LayoutBand::Detail && lines.top(line) >= page.from)
            return false;
        for (const PlacedObject& placed : content_.line(line).objects) {
            const bool shows = !placed.text || placed.text->lineCount() > 0;
            if (shows && lines.top(line) + placed.area.bottom() >= page.from) return false;
        }
    }
    return true;
}

int ListPrinter::breakBefore(int from, int to) {
    const LineMap& lines = content_.lines();
    const int line = lines.at(to), top = lines.top(line);
    // A heading is not left behind alone.
    if (const int headed = lines.topWithHeadings(line); headed > from) return headed;
    // The line with its headings begins no later than the page, so moving it down whole would gain
    // nothing and it is cut inside. A cut that is not below "from" would leave an empty page, so
    // the page is then filled to its end, through whatever stands there.
    const int cut = top + cutAbove(content_.line(line), to - top);
    return cut > from ? cut : to;
}

/// The numbers of the pages, sheet by sheet.
std::vector<int> ListPrinter::chosenPages() const {
    const QPageRanges ranges = printer_.pageRanges();
    // A printer that makes copies itself gets the pages once. Otherwise three copies of pages 1
    // and 2 are listed as 1 2 1 2 1 2 when collated, in three sets, and as 1 1 1 2 2 2 when not.
    // The reversal comes after that and turns the whole list round.
    const int copies = printer_.supportsMultipleCopies() ? 1 : printer_.copyCount();
    const int sets = printer_.collateCopies() ? copies : 1;
    std::vector<int> numbers;
    for (int set = 0; set < sets; ++set) {
        for (int number = 1; number <= pageCount(); ++number) {
            if (ranges.isEmpty() || ranges.contains(number))
                numbers.insert(numbers.end(), size_t(copies / sets), number);
        }
    }
    if (printer_.pageOrder() == QPrinter::LastPageFirst) std::ranges::reverse(numbers);
    return numbers;
}

QString ListPrinter::print() {
    const std::vector<int> numbers = chosenPages();
    if (numbers.empty())
        return QStringLiteral("Seçilen sayfalar yok. Sayfa sayısı: %1").arg(pageCount());
    QPainter painter;
    if (!painter.begin(&printer_)) return QStringLiteral("Yazıcı kullanılamıyor.");
    const double scale = printer_.resolution() / 96.0;
    painter.scale(scale, scale);
    for (size_t sheet = 0; sheet < numbers.size(); ++sheet) {
        // begin() has already opened the first sheet.
        if (sheet > 0 && !printer_.newPage()) return kBrokenOff;
        // This drops the placed bands, so that texts with page numbers are computed again for this
        // sheet.
        content_.setPage(numbers[sheet], pageCount());
        draw(painter, pages_[size_t(numbers[sheet] - 1)]);
    }
    const bool isToFile = printer_.outputFormat() == QPrinter::PdfFormat;
    // The painter must end first, because that completes the file which is then looked at.
    if (!painter.end() || (isToFile && isCutShort(printer_.outputFileName()))) return kBrokenOff;
    return {};
}

void ListPrinter::draw(QPainter& painter, const Page& page) {
    ListPainter draw(painter);
    const bool isColoured = layout_.list().value(Property::PrintBackground).isTrue();
    // The band is a copy, so clearing its background leaves the kept one as it is.
    const auto drawBand = [&](PlacedBand band, int top) {
        if (!isColoured) band.background = Qt::transparent;
        draw.band(band, QPoint(0, top), paper_.width());
    };
    const LineMap& lines = content_.lines();
    const int header = content_.fixed(LayoutBand::Header).height;
    if (isColoured) draw.ground(layout_.list(), QRect(QPoint(), paper_));

    painter.setClipRect(0, header, paper_.width(), page.to - page.from);
    for (int line = std::max(0, lines.at(page.from)); line < lines.count(); ++line) {
        if (lines.top(line) >= page.to) break;
        // What belongs to another page would leave a hairline at the edge of this one.
        PlacedBand band = content_.line(line);
        std::erase_if(band.objects, [&](const PlacedObject& placed) {
            const QRect area = placed.area.translated(0, lines.top(line));
            // A level line has height 0 and its bottom() lies above its top, so the second test
            // leaves it in and the clipping decides.
            return area.top() >= page.to || (area.bottom() < page.from && area.height() > 0);
        });
        drawBand(std::move(band), header + lines.top(line) - page.from);
    }
    painter.setClipping(false);
    // The reference outlasts the next call of fixed(), because an unordered_map does not move its
    // elements when it grows.
    const PlacedBand& footer = content_.fixed(LayoutBand::Footer);
    drawBand(content_.fixed(LayoutBand::Header), 0);
    drawBand(footer, paper_.height() - footer.height);
}
