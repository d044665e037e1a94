// What a list shows and where.
#include <QApplication>
#include <QHelpEvent>
#include <QPaintEvent>
#include <QScreen>
#include <QScrollBar>
#include <QToolTip>

#include "runtime/draw/fonts.h"
#include "runtime/draw/units.h"
#include "runtime/list/data_window_p.h"

namespace {
constexpr int kMeasureTime = 4;  ///< milliseconds at a time, a quarter of a frame
}

void DataWindow::Private::drop() {
    content.reset();
    changedRows.clear();
    measuring.stop();
    settleSoon();
}

void DataWindow::Private::settleSoon() {
    if (!q->isVisible()) return;
    // Before the next paint, and once for any number of changes.
    QCoreApplication::postEvent(q, new QEvent(QEvent::LayoutRequest));
    q->viewport()->update();
}

void DataWindow::Private::lookChanged(const QString& object, Property property) {
    if (property == Property::TabSequence || property == Property::ReadOnly) return;
    const bool fades = property == Property::Transparency ||
                       property == Property::BackgroundTransparency ||
                       property == Property::PictureTransparency;
    const LayoutObject* changed = layout.object(object);
    const bool isInFront = changed && layout.bandOf(*changed).kind == LayoutBand::Foreground;
    if (!fades && !isInFront) return drop();
    if (content && !isInFront) content->redress();
    q->viewport()->update();
}

void DataWindow::Private::settle() {
    const ListScale scale{drawnZoom(), q->viewport()->width()};
    if (!content || content->scale() != scale || !takeChanges()) build(scale);
    if (const Record* record = std::exchange(toShow, nullptr)) reveal(table->rowOf(*record));
}

int DataWindow::Private::drawnZoom() const {
    constexpr int kLegible = 90;
    const int fitted = layout.list().value(Property::FittedWidth).integer();
    if (fitted == 0) return q->zoom();
    // Beside a scroll bar whether there is one or not: that depends on the zoom.
    const int room = q->maximumViewportSize().width() - thickness(Qt::Vertical);
    return std::min(q->zoom(), std::max(kLegible, units::fromPixelsX(room) * 100 / fitted));
}

bool DataWindow::Private::takeChanges() {
    constexpr size_t kMany = 100;  // from then on it is quicker to begin anew
    const std::set<int> rows = std::exchange(changedRows, {});
    if (rows.empty()) return true;
    if (rows.size() > kMany) return false;
    for (int row : rows) {
        if (!content->rowChanged(row)) return false;
    }
    keepInPlace([&](int) {
        for (int row : rows)
            content->measureAround(content->lines().ofRow(row), 1);
    });
    return true;
}

void DataWindow::Private::build(const ListScale& scale) {
    content = std::make_unique<ListContent>(layout, *table, scale, cursor->row());
    const auto isWider = [&](int width) {
        return BandPlacer(layout, {scale.zoom, width}).width() > width;
    };
    const int room = q->maximumViewportSize().width();
    isWide = isWider(room);
    isWideBesideBar = isWider(room - thickness(Qt::Vertical));

    const LineMap& lines = content->lines();
    int row = anchor.record ? table->rowOf(*anchor.record) : 0, y = anchor.y;
    const bool isGone = row == 0;
    if (isGone) {
        row = cursor->row();
        y = 0;
    }
    const int line = lines.ofRow(row);
    // As far as it takes to be sure whether all lines fit.
    content->measureAround(line, q->maximumViewportSize().height());
    // A list stays at its start as long as the row can be seen from there.
    const bool isFromStart =
        line < 0 || ((isGone || scrolled() == 0) && lines.top(line + 1) <= body().height());
    setScroll(isFromStart ? 0 : lines.top(line) - y);
    if (isGone) reveal(row);
}

int DataWindow::Private::thickness(Qt::Orientation bar) const {
    const bool isDown = bar == Qt::Vertical;
    const auto policy = isDown ? q->verticalScrollBarPolicy() : q->horizontalScrollBarPolicy();
    const QSize size = (isDown ? q->verticalScrollBar() : q->horizontalScrollBar())->sizeHint();
    return policy != Qt::ScrollBarAsNeeded ? 0 : isDown ? size.width() : size.height();
}

QRect DataWindow::Private::body() const {
    const int header = content->fixed(LayoutBand::Header).height;
    const int footer = content->fixed(LayoutBand::Footer).height;
    return q->viewport()->rect().adjusted(0, header, 0, -footer);
}

int DataWindow::Private::scrolled() const { return q->verticalScrollBar()->value(); }

void DataWindow::Private::setScroll(int height) {
    const bool wasPlacing = std::exchange(isPlacing, true);
    const QSize page = body().size(), room = q->maximumViewportSize();
    const int length = content->lines().height();
    // Each bar takes room from the other. Both are decided from what neither of them changes, or
    // they could come and go in turns for ever.
    const int bands = q->viewport()->height() - page.height();
    // Without rows there is nothing to scroll to, however high the bands are.
    const bool isLong = table->rowCount() > 0 &&
                        length > room.height() - bands - (isWide ? thickness(Qt::Horizontal) : 0);
    const auto set = [](QScrollBar* bar, bool isNeeded, int size, int page) {
        bar->setRange(0, isNeeded ? std::max(1, size - page) : 0);
        bar->setPageStep(std::max(0, page));
    };
    set(q->horizontalScrollBar(), isLong ? isWideBesideBar : isWide, content->width(),
        page.width());
    set(q->verticalScrollBar(), isLong, length, page.height());
    q->verticalScrollBar()->setSingleStep(content->scale().y(80));
    q->verticalScrollBar()->setValue(height);
    isPlacing = wasPlacing;
    setAnchor();
    placeEditor();
}

void DataWindow::Private::scrollTo(int height) {
    const int before = scrolled();
    setScroll(height);
    if (scrolled() != before) q->viewport()->update();
}

void DataWindow::Private::setAnchor() {
    // The current row if it is in sight, else the topmost.
    const LineMap& lines = content->lines();
    const int top = scrolled(), bottom = top + body().height();
    int line = lines.ofRow(cursor->row());
    if (line < 0 || lines.top(line) >= bottom || lines.top(line + 1) <= top) line = lines.at(top);
    const int row = line < 0 ? 0 : lines[line].row;
    line = lines.ofRow(row);  // not that of its heading
    anchor = {};
    if (line >= 0) anchor = {&table->record(row), lines.top(line) - top};
}

void DataWindow::Private::showRecord(const Record& record) {
    toShow = &record;
    // While nothing is drawn, only the last place counts.
    if (q->isVisible() && q->isRedrawOn())
        settle();
    else
        settleSoon();
}

void DataWindow::Private::reveal(int row) {
    const int line = content->lines().ofRow(row);
    if (line < 0) return;
    const int page = body().height();
    keepInPlace([&](int) { content->measureAround(line, page); });

    // With the headings above the first row of a group, and with the totals below the last row.
    const LineMap& lines = content->lines();
    const bool isLast = row == table->rowCount();
    const int top = lines.topWithHeadings(line);
    const int bottom = isLast ? lines.height() : lines.top(line + 1);
    // One that was far away comes to the top, to be read on from there.
    const bool isFar = top > scrolled() + page * 3 / 2 && bottom - top <= page;
    if (top < scrolled() || isFar) {
        scrollTo(top);
    } else if (bottom > scrolled() + page) {
        scrollTo(std::min(lines.top(line), bottom - page));
    } else {
        setAnchor();
    }
}

void DataWindow::Private::measureMore() {
    if (!content) return measuring.stop();
    bool isMore = false;
    keepInPlace([&](int) { isMore = content->measureMore(kMeasureTime); });
    if (!isMore) measuring.stop();
}

void DataWindow::scrollContentsBy(int dx, int) {
    if (d->isPlacing || !d->content) return;
    d->keepInPlace([this](int line) { d->content->measureAround(line, d->body().height()); });
    viewport()->update();
    if (dx != 0) scrolledAcross.raise(units::fromPixelsX(horizontalScrollBar()->value()));
}

void DataWindow::resizeEvent(QResizeEvent*) {
    d->drop();
    // A scroll bar that comes or goes changes the inside only.
    if (std::exchange(d->outerSize, size()) != size()) resized.raise();
}

bool DataWindow::event(QEvent* event) {
    const bool result = QAbstractScrollArea::event(event);
    if (event->type() == QEvent::LayoutRequest || event->type() == QEvent::Show) {
        d->settle();
        // Qt posts the coming and going of scroll bars. Taken now, it is over before the paint.
        QCoreApplication::sendPostedEvents(this, QEvent::MetaCall);
        d->settle();
        d->measuring.start();
    }
    return result;
}

// Painting

QPoint DataWindow::Private::lineCorner(int line) const {
    return {-q->horizontalScrollBar()->value(),
            body().top() + content->lines().top(line) - scrolled()};
}

QRect DataWindow::Private::lineArea(int line) const {
    const QRect area = body();
    return QRect(0, lineCorner(line).y(), area.width(), content->lines()[line].height) & area;
}

void DataWindow::Private::updateRow(int row) {
    const int line = content ? content->lines().ofRow(row) : -1;
    // One pixel more, since at a scale like 1.5 rows begin between two dots of the screen.
    if (line >= 0) q->viewport()->update(lineArea(line).adjusted(0, -1, 0, 1));
}

void DataWindow::paintEvent(QPaintEvent* event) {
    d->settle();
    QPainter painter(viewport());
    ListPainter draw(painter);
    const int left = -horizontalScrollBar()->value(), width = viewport()->width();
    const LineMap& lines = d->content->lines();
    const QRect body = d->body(), dirty = event->rect() & body;
    const int first = lines.at(d->scrolled()), last = lines.at(d->scrolled() + body.height());
    d->content->keepOnly(first, last);

    // The ground is painted only where no row will hide it.
    QRegion hidden;
    for (int line = std::max(0, first); line <= last; ++line) {
        const QRect area = d->lineArea(line);
        if (area.intersects(dirty) && d->content->line(line).background.alpha() == 255)
            hidden += area;
    }
    // A pixel less, since at a scale like 1.5 rows end between two dots of the screen.
    hidden &= hidden.translated(0, 1) & hidden.translated(0, -1);
    painter.setClipRegion(event->region() - hidden);
    draw.ground(d->layout.list(), viewport()->rect());

    painter.setClipRect(dirty);
    for (int line = std::max(0, first); line <= last; ++line) {
        const QRect area = d->lineArea(line);
        if (!area.intersects(dirty)) continue;
        const int row = lines[line].band->kind == LayoutBand::Detail ? lines[line].row : 0;
        const int top = body.top() + lines.top(line) - d->scrolled();
        draw.band(d->content->line(line), QPoint(left, top), width, d->markOn(row));
        if (row > 0 && isSelected(row)) draw.selection(area);
    }
    painter.setClipping(false);
    draw.band(d->content->fixed(LayoutBand::Header), QPoint(left, 0), width);
    draw.band(d->content->fixed(LayoutBand::Footer), QPoint(left, body.bottom() + 1), width);
    d->paintForeground(painter);
}

void DataWindow::Private::paintForeground(QPainter& painter) {
    // Placed anew each time, so that it can be moved while all else stays as it is.
    if (const LayoutBand* band = layout.band(LayoutBand::Foreground))
        ListPainter(painter).foreground(BandPlacer(layout, content->scale()).place(*band, scope()));
    // Of a transparent list its window is seen.
    QColor behind = q->window()->palette().window().color();
    behind.setAlphaF(float(1 - opacityOf(layout.list().value(Property::Transparency))));
    if (behind.alpha() > 0) painter.fillRect(q->viewport()->rect(), behind);
}

// What is under a point

DataWindow::Private::Hit DataWindow::Private::hit(QPoint point) {
    settle();
    const QRect area = body();
    Hit hit;
    if (point.y() < area.top() || point.y() > area.bottom()) {
        const bool isHeader = point.y() < area.top();
        hit.at = QPoint(-q->horizontalScrollBar()->value(), isHeader ? 0 : area.bottom() + 1);
        hit.object =
            content->fixed(isHeader ? LayoutBand::Header : LayoutBand::Footer).at(point - hit.at);
        return hit;
    }
    const LineMap& lines = content->lines();
    const int height = point.y() - area.top() + scrolled();
    if (height >= lines.height()) return hit;
    const int line = lines.at(height);
    hit.at = lineCorner(line);
    hit.object = content->line(line).at(point - hit.at);
    if (lines[line].band->kind == LayoutBand::Detail) {
        // Between rows that stand side by side there is none.
        const bool isAlone = layout.list().value(Property::RowsAcross).integer() == 1;
        if (hit.object || isAlone)
            hit.row = lines[line].row + (hit.object ? hit.object->object->place : 0);
    }
    return hit;
}

ListHit DataWindow::Private::listHit(QPoint point) {
    const Hit found = hit(point);
    return {units::fromPixelsX(point.x()), units::fromPixelsY(point.y()), found.row,
            found.object ? found.object->object->name : QStringLiteral("datawindow")};
}

bool DataWindow::viewportEvent(QEvent* event) {
    if (event->type() != QEvent::ToolTip) return QAbstractScrollArea::viewportEvent(event);
    const auto* help = static_cast<QHelpEvent*>(event);
    const Private::Hit hit = d->hit(help->pos());
    const QString tip = hit.object ? d->tip(hit) : QString();
    if (tip.isEmpty()) {
        QToolTip::hideText();
    } else {
        QToolTip::showText(help->globalPos(), tip, viewport(), hit.object->area.translated(hit.at));
        // Of a tip that is higher than the screen Qt shows the end. It must be the beginning.
        for (QWidget* shown : QApplication::topLevelWidgets()) {
            if (!shown->inherits("QTipLabel")) continue;
            shown->move(shown->x(), std::max(shown->y(), shown->screen()->geometry().top()));
        }
    }
    return true;
}

QString DataWindow::Private::tip(const Hit& hit) const {
    const LayoutScope row = scope(hit.row);
    const Settings& look = hit.object->object->settings;
    const QString text = look.value(Property::Tip, row).text().remove('\r');
    const QString title = look.value(Property::TipTitle, row).text();
    // What the cell shows whole need not be said again in front of it.
    if (text.isEmpty() || (hit.object->text && hit.object->text->text() == text)) return {};
    // Qt wraps only a tip in HTML, so the text is escaped into that.
    const QString heading = title.isEmpty() ? QString() : "<b>" + title.toHtmlEscaped() + "</b>\n";
    const QFont font = fonts::points("Tahoma", 8.0 * content->scale().zoom / 100);
    return QString(
               "<div dir='ltr' style='white-space: pre-wrap; font-family: \"%1\"; "
               "font-size: %2px'>%3</div>")
        .arg(font.family())
        .arg(font.pixelSize())
        .arg(heading + text.toHtmlEscaped());
}
