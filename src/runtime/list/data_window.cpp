// The rows and the look of a list.
#include "runtime/list/data_window.h"

#include <QApplication>
#include <QScrollBar>

#include "runtime/list/data_window_p.h"
#include "runtime/list/list_printer.h"
#include "runtime/list/list_scroll_bar.h"

// Ties a list widget to its table and its layout. A new layout comes in through setLayout and new
// rows through setTable; both forget pointers into what they replace and drop the laid out
// content, which settle() makes ready again for whoever asks about places or groups. The table
// reports back through aboutToDelete, rowsChanged and cellChanged, so the rows may also be changed
// from elsewhere. Settings change in the list's own layout, and setProperty then tells
// lookChanged.
DataWindow::Private::Private(DataWindow* list) : q(list) {
    measuring.setInterval(0);
    QObject::connect(&measuring, &QTimer::timeout, list, [this] { measureMore(); });
}

DataWindow::Private::~Private() {
    // The table may outlive this list, as shareRows gives it to several, and must not report to
    // one that is gone.
    if (table) table->unwatch(this);
}

DataWindow::DataWindow(QWidget* parent, const char* name, const QString& dataObject)
    : Control(parent, name), d(std::make_unique<Private>(this)) {
    setVerticalScrollBar(new ListScrollBar);
    setHorizontalScrollBar(new ListScrollBar);
    viewport()->setMouseTracking(true);
    viewport()->setAttribute(Qt::WA_OpaquePaintEvent);
    setFocusPolicy(Qt::StrongFocus);
    Private::presses();  // which watches from now on
    // Gives the list its table and cursor, even for an empty name; table() and currentRow()
    // dereference them unchecked.
    setDataObject(dataObject);
    // Not at once: the list also scrolls while it is laid out, and the handler may change it.
    const auto tellScrolling = [this] {
        if (scrolledDown.isConnected())
            scrolledDown.raise(d->state(Property::ScrollPosition).integer());
    };
    connect(verticalScrollBar(), &QScrollBar::valueChanged, this, tellScrolling,
            Qt::QueuedConnection);
    connect(qApp, &QApplication::focusChanged, this, [this](QWidget*, QWidget* now) {
        // A dialog in front is no other field: what is being typed waits behind it.
        const QWidget* dialog = QApplication::activeModalWidget();
        if (!dialog || dialog == window() || window()->isAncestorOf(now)) followFocus();
    });
}

// The members are gone before the base classes are, and a widget being destroyed can still move
// the focus. The handler of focusChanged would then run without d.
DataWindow::~DataWindow() { disconnect(qApp, nullptr, this, nullptr); }

// Rows

void DataWindow::setDataObject(const QString& name) {
    const ListLayout& layout = name.isEmpty() ? ListLayout::parse({}, {}) : *ListLayout::load(name);
    setListLayout(layout);
}

void DataWindow::setListLayout(const ListLayout& layout) {
    d->setLayout(layout, layout.newTable());
}

const ListLayout& DataWindow::listLayout() const { return d->layout; }

const QString& DataWindow::dataObject() const { return d->layout.name(); }

// editObject and marked point to objects of the old layout, so objectsChange clears them before
// the assignment replaces those objects. setFullState puts its own filter and order back
// afterwards.
void DataWindow::Private::setLayout(const ListLayout& newLayout, std::shared_ptr<Table> rows) {
    objectsChange();
    layout = newLayout;
    filter.clear();
    order.clear();
    setTable(std::move(rows));
}

void DataWindow::Private::objectsChange() {
    closeEditor();
    marked = {};
    pressed.reset();
    editObject = nullptr;
    drop();
}

// Selection, mark, anchor and the record to be shown refer to records of the old table, which may
// be destroyed here with its last owner, so they are cleared first. The editor closes before that,
// while its record still exists.
void DataWindow::Private::setTable(std::shared_ptr<Table> newTable) {
    closeEditor();
    if (table) table->unwatch(this);
    selected.clear();
    marked = {};
    pressed.reset();
    anchor = {};
    toShow = nullptr;
    table = std::move(newTable);
    table->watch(this);
    cursor = std::make_unique<RowCursor>(table);
    drop();
}

LayoutScope DataWindow::Private::scope(int row) const {
    LayoutScope result(layout, *table, cursor->row());
    result.moveTo(row);
    return result;
}

Table& DataWindow::table() const { return *d->table; }

std::shared_ptr<Table> DataWindow::sharedTable() const { return d->table; }

void DataWindow::shareRows(const DataWindow& other) { d->setTable(other.d->table); }

// The first match wins: a column of the table, then an object that shows a column, then a computed
// column. A cell c_1 that shows the column price gives the price, unless the table has a column
// c_1 itself.
Value DataWindow::value(int row, const QString& column) const {
    const int index = table().columns().indexOf(column);
    if (index >= 0) return table().value(row, index);
    if (const LayoutObject* object = d->layout.object(column); object && object->column >= 0)
        return table().value(row, object->column);
    const Expression* computed = d->layout.computed(column);
    if (!computed) return table().value(row, column);  // which says what is wrong
    return computed->evaluate(d->scope(row));
}

QString DataWindow::setFilter(const QString& condition) {
    const QString error = table().filter(condition, d->scope());
    if (error.isEmpty()) d->filter = condition;
    return error;
}

const QString& DataWindow::filter() const { return d->filter; }

QString DataWindow::setSort(const QString& order) {
    const QString error = table().sort(order, d->scope());
    if (error.isEmpty()) d->order = order;
    return error;
}

const QString& DataWindow::sortOrder() const { return d->order; }

int DataWindow::find(const QString& condition, int from, int to) const {
    return table().find(condition, from, to, d->scope());
}

int DataWindow::groupStart(int row, int level) const {
    d->settle();
    return d->content->lines().groupStart(row, level);
}

int DataWindow::currentRow() const { return d->cursor->row(); }

void DataWindow::setCurrentRow(int row) {
    if (row < 1 || row > rowCount()) return;
    const int before = currentRow();
    // The result is ignored: a text that stays refused goes with its editor, which updateEditor
    // closes once another row is current.
    if (row != before) acceptText();
    if (row > rowCount()) return;  // the text was refused, and its row taken away
    const bool hasMoved = d->cursor->moveTo(row);
    if (hasMoved) {
        d->mark({});
        if (d->content) d->content->setCurrentRow(row);
        d->updateRow(before);
        d->updateRow(row);
    }
    d->showRecord(table().record(row));
    if (!hasMoved) return;
    // The handler may destroy the list or make yet another row current. The editor comes last, so
    // that it opens in the row that is current by then.
    const QPointer<DataWindow> self(this);
    rowFocusChanged.raise(row);
    if (self) d->updateEditor();
}

void DataWindow::showRow(int row) {
    if (row >= 1 && row <= rowCount()) d->showRecord(table().record(row));
}

void DataWindow::selectRow(int row, bool isSelected) {
    for (int each = row ? row : 1; each <= (row ? row : rowCount()); ++each) {
        // Records are kept, not row numbers, so a selection stays with its rows when sorting
        // numbers them anew.
        const Record* record = &table().record(each);
        if (d->selected.contains(record) == isSelected) continue;
        if (isSelected)
            d->selected.insert(record);
        else
            d->selected.remove(record);
        d->updateRow(each);
    }
}

bool DataWindow::isSelected(int row) const { return d->selected.contains(&table().record(row)); }

// Clears the pointers to the record, which would dangle afterwards. If it was the current row,
// typing ends too: updateEditor then opens nothing in the row that takes its place until typing is
// Meant again.
void DataWindow::Private::aboutToDelete(const Record& record) {
    selected.remove(&record);
    if (anchor.record == &record) anchor.record = nullptr;
    if (toShow == &record) toShow = nullptr;
    if (marked.record == &record) marked = {};
    if (pressed && pressed->record == &record) pressed.reset();
    if (edited == &record) closeEditor();
    // The cursor has yet to hear of it.
    if (record.isShown() && table->rowOf(record) == cursor->row()) typing = Ended;
}

void DataWindow::Private::rowsChanged() {
    // A filter can hide the record being edited; it lives on, but has no row for the editor to lie
    // in.
    if (edited && !edited->isShown()) closeEditor();
    drop();
}

void DataWindow::Private::cellChanged(const Record& record, int column) {
    if (editor && edited == &record && editObject->column == column) showEditedValue();
    const int row = table->rowOf(record);
    if (!content || row == 0) return;
    // Asked before the insert, so a hundred changes in one go call settleSoon once, for the first
    // of them.
    if (changedRows.empty()) settleSoon();
    changedRows.insert(row);
}

// The look

void DataWindow::setProperty(const QString& object, Property property, const Value& value) {
    Settings* settings = d->layout.settings(object);
    const PropertyInfo* info = settings ? PropertyInfo::find(settings->owner(), property) : nullptr;
    if (!info) throw RuntimeError(QString("\"%1\" has no such property.").arg(object));
    const Value accepted = info->accept(value);
    if (accepted.isNull()) throw RuntimeError(QString("\"%1\": bad value.").arg(object));
    // This one is not stored but scrolls. It counts unzoomed units: at zoom 200, position 400 is
    // 400 * 200 / 400 = 200 pixels, and state() turns 200 pixels back into 400.
    if (property == Property::ScrollPosition) {
        d->settle();
        return d->scrollTo(d->content->scale().y(accepted.integer()));
    }
    const Setting* old = settings->find(property);
    // A setting with an expression is replaced even by an equal value, since the expression may
    // give other rows another one.
    if (old && !old->expression && old->value == accepted) return;
    settings->set(property, {accepted, nullptr});
    d->lookChanged(object, property);
    if (d->editor) d->updateEditor();
}

// Makes the checks of setProperty beforehand, so that the errors it throws for a bad name or value
// cannot arise.
void DataWindow::offerProperty(const QString& object, Property property, const Value& value) {
    const Settings* settings = d->layout.settings(object);
    const PropertyInfo* info = settings ? PropertyInfo::find(settings->owner(), property) : nullptr;
    if (info && !info->accept(value).isNull()) setProperty(object, property, value);
}

Value DataWindow::property(const QString& object, Property property) const {
    const Settings* settings = d->layout.settings(object);
    if (!settings) return {};
    if (settings->owner() == Owner::List) return d->state(property);
    return settings->value(property);
}

Value DataWindow::Private::state(Property property) {
    // Looks at the first or the last visible pixel: scrolled down by 100 with a body 300 high, at
    // 100 or 399. Where no line is found, the row is 0.
    const auto rowAt = [this](bool isLast) {
        settle();
        const int line = content->lines().at(scrolled() + (isLast ? body().height() - 1 : 0));
        return line < 0 ? 0 : content->lines()[line].row;
    };
    switch (property) {
        case Property::Sort:
            return order;
        case Property::Filter:
            return filter;
        case Property::Objects: {
            QStringList names;
            for (const LayoutObject& object : layout.objects())
                names.append(object.name);
            return names.join('\t');
        }
        case Property::FirstRowOnPage:
            return rowAt(false);
        case Property::LastRowOnPage:
            return rowAt(true);
        case Property::ScrollPosition:
            settle();
            return content->scale().heightInUnits(scrolled());
        case Property::ScrollMaximum:
            settle();
            return content->scale().heightInUnits(q->verticalScrollBar()->maximum());
        default:
            return layout.list().value(property);
    }
}

void DataWindow::setObjectText(const QString& object, const QString& text) {
    setProperty(object, Property::Text, text);
}

void DataWindow::setObjectVisible(const QString& object, bool visible) {
    setProperty(object, Property::Visible, visible);
}

void DataWindow::setZoom(int percent) { setProperty("datawindow", Property::Zoom, percent); }

int DataWindow::zoom() const { return d->layout.list().value(Property::Zoom).integer(); }

QString DataWindow::modify(const QString& request) {
    if (request.trimmed().isEmpty()) return {};
    const qsizetype sign = request.indexOf('=');
    // Without a sign left(-1) gives the whole text, and the next line refuses it. Splitting at the
    // first sign leaves later ones to the value: t_1.text='a=b' sets a=b.
    const PropertyPath path = PropertyPath::parse(request.left(sign), d->layout);
    if (sign < 0 || !path.info) return QString("\"%1\" names no property.").arg(request);
    QString value = request.mid(sign + 1).trimmed();
    const QChar first = value.isEmpty() ? QChar() : value.front();
    if (first == '\'' || first == '"') {
        // A lone quote both begins and ends the value, hence the check of its size.
        if (value.size() < 2 || !value.endsWith(first))
            return QString("The quote in \"%1\" is not closed.").arg(request);
        value = value.mid(1, value.size() - 2);
    }
    if (path.info->accept(value).isNull())
        return QString("\"%1\" has a value that the property cannot take.").arg(request);
    setProperty(path.owner, path.info->property, value);
    return {};
}

QString DataWindow::describe(const QString& path) const {
    const PropertyPath found = PropertyPath::parse(path, d->layout);
    return found.info ? found.info->text(property(found.owner, found.info->property)) : "!";
}

QString DataWindow::addObject(const QString& definition) {
    // Pointers to objects are given up before the layout changes, as it may move them. This also
    // closes an open editor without taking its text over, even if the definition turns out to be
    // bad.
    d->objectsChange();
    return d->layout.add(definition);
}

void DataWindow::removeObject(const QString& object) {
    d->objectsChange();
    d->layout.remove(object);
}

// The whole state

namespace {
struct FullState {
    ListLayout layout;
    std::shared_ptr<const Table> rows;
    QString filter, order;
};
}  // namespace

std::any DataWindow::fullState() const {
    auto rows = d->layout.newTable();
    rows->copyFrom(table());
    return FullState{d->layout, rows, d->filter, d->order};
}

void DataWindow::setFullState(const std::any& value) {
    const auto& state = std::any_cast<const FullState&>(value);
    // Copied once more, so that one state can be set in several lists without their sharing rows.
    // A value of another type has made any_cast throw before anything changed.
    auto rows = state.layout.newTable();
    rows->copyFrom(*state.rows);
    d->setLayout(state.layout, std::move(rows));
    // Must follow setLayout, which clears both. The texts are only remembered here, not applied
    // again.
    d->filter = state.filter;
    d->order = state.order;
}

// Printing

QString DataWindow::print(QPrinter& printer) {
    return ListPrinter(d->layout, table(), currentRow(), printer).print();
}
