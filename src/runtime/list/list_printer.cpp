#include "runtime/list/list_printer.h"

#include <QPrinter>

#include "runtime/list/list_painter.h"

namespace {
/// The part of the page that is printed on, in pixels of the screen.
QSize preparedPaper(QPrinter& printer) {
    // A printer that nobody has set up prints almost to the edge.
    constexpr double kLeast = 12;
    const QMarginsF wide(kLeast, kLeast, kLeast, kLeast);
    printer.setPageMargins(printer.pageLayout().margins(QPageLayout::Millimeter) | wide,
                           QPageLayout::Millimeter);
    return (printer.pageRect(QPrinter::Inch).size() * 96).toSize();
}

/// Where a band can be cut at a height or above it without cutting a line of text or a picture.
int cutAbove(const PlacedBand& band, int height) {
    bool isFree = false;
    while (!isFree) {
        isFree = true;
        for (const PlacedObject& placed : band.objects) {
            const int lineHeight = placed.text && placed.text->lineCount() > 0
                                       ? placed.text->height() / placed.text->lineCount()
                                       : placed.area.height();
            const int into = height - placed.area.top();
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
      content_(layout, table, {layout.list().value(Property::Zoom).integer(), paper_.width()},
               currentRow) {
    content_.measureAround(0, INT_MAX);
    divide();
}

void ListPrinter::divide() {
    const int bands =
        content_.fixed(LayoutBand::Header).height + content_.fixed(LayoutBand::Footer).height;
    // Where header and footer fill a small sheet, the rows must go on all the same.
    const int room = std::max(paper_.height() - bands, paper_.height() / 4 + 1);
    const int end = content_.lines().height();
    int from = 0;
    do {
        const int to = from + room >= end ? end : breakBefore(from, from + room);
        pages_.push_back({from, to});
        from = to;
    } while (from < end);
}

int ListPrinter::breakBefore(int from, int to) {
    const LineMap& lines = content_.lines();
    const int line = lines.at(to), top = lines.top(line);
    // A heading is not left behind alone.
    if (const int headed = lines.topWithHeadings(line); headed > from) return headed;
    const int cut = top + cutAbove(content_.line(line), to - top);
    return cut > from ? cut : to;
}

QString ListPrinter::print() {
    QPainter painter;
    if (!painter.begin(&printer_)) return QStringLiteral("Yazıcı kullanılamıyor.");
    const double scale = printer_.resolution() / 96.0;
    painter.scale(scale, scale);
    for (int number = 1; number <= pageCount(); ++number) {
        if (number > 1 && !printer_.newPage()) return QStringLiteral("Yazdırma yarıda kaldı.");
        content_.setPage(number, pageCount());
        draw(painter, pages_[size_t(number - 1)]);
    }
    return painter.end() ? QString() : QStringLiteral("Yazdırma yarıda kaldı.");
}

void ListPrinter::draw(QPainter& painter, const Page& page) {
    ListPainter draw(painter);
    const LineMap& lines = content_.lines();
    const int header = content_.fixed(LayoutBand::Header).height;
    if (layout_.list().value(Property::PrintBackground).isTrue())
        draw.ground(layout_.list(), QRect(QPoint(), paper_));

    painter.setClipRect(0, header, paper_.width(), page.to - page.from);
    for (int line = std::max(0, lines.at(page.from)); line < lines.count(); ++line) {
        if (lines.top(line) >= page.to) break;
        draw.band(content_.line(line), QPoint(0, header + lines.top(line) - page.from),
                  paper_.width());
    }
    painter.setClipping(false);
    const PlacedBand& footer = content_.fixed(LayoutBand::Footer);
    draw.band(content_.fixed(LayoutBand::Header), QPoint(), paper_.width());
    draw.band(footer, QPoint(0, paper_.height() - footer.height), paper_.width());
}
