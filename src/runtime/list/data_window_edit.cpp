// Marking and editing text in the cells of a list.
#include <QApplication>
#include <QKeyEvent>

#include "runtime/list/data_window_p.h"
#include "runtime/window/questions.h"

// Handles marked text and the one line edit that lies over a cell of the current row. A mark is a
// record, an object and two character positions, so it does not depend on row numbers.
// updateEditor decides whether the editor is open; typed text leaves it through acceptText, which
// asks itemChanged and then writes to the table or turns to refuse. Handlers may delete the row or
// the whole list, so the code checks after raising events before it goes on.
bool DataWindow::Private::canMark(const LayoutObject& object) const {
    return (object.kind == LayoutObject::Cell || object.kind == LayoutObject::Text) &&
           object.settings.value(Property::TabSequence).integer() > 0 &&
           layout.list().value(Property::MouseSelection).isTrue();
}

// Row 0 asks about the cell in general; with a row, DisplayOnly is worked out for it, so one
// column may be open in some rows and closed in others. A cell without a column has no value to
// edit.
bool DataWindow::Private::canEdit(const LayoutObject& object, int row) const {
    if (object.kind != LayoutObject::Cell || object.column < 0 ||
        object.settings.value(Property::TabSequence).integer() <= 0 ||
        layout.list().value(Property::ReadOnly).isTrue())
        return false;
    if (row == 0) return !object.settings.value(Property::DisplayOnly).isTrue();
    return !object.settings.value(Property::DisplayOnly, scope(row)).isTrue();
}

// Marking

const PlacedObject* DataWindow::Private::placed(const Record* record, const LayoutObject* object,
                                                QPoint* at) {
    // Settled first, because the lines may be out of date. The result points into content, so use
    // it at once and do not keep it.
    settle();
    const int line = record ? content->lines().ofRow(table->rowOf(*record)) : -1;
    if (line < 0) return nullptr;
    *at = lineCorner(line);
    // Objects without text are passed over, so callers may use the text of the result without a
    // check.
    for (const PlacedObject& placed : content->line(line).objects) {
        if (placed.object == object && placed.text) return &placed;
    }
    return nullptr;
}

void DataWindow::Private::mark(const Marked& newMark) {
    const Record* before = std::exchange(marked, newMark).record;
    for (const Record* record : {before, marked.record}) {
        if (record) updateRow(table->rowOf(*record));
    }
}

Mark DataWindow::Private::markOn(int row) const {
    if (row == 0 || &table->record(row) != marked.record) return {};
    // Dragging backwards leaves from behind to: 7 and 3 give a mark at 3 with length 4.
    const auto [from, to] = std::minmax(marked.from, marked.to);
    return {marked.object, from, to - from};
}

int DataWindow::Private::markPlace(const Marked& mark, QPoint point) {
    QPoint at;
    const PlacedObject* cell = placed(mark.record, mark.object, &at);
    // Takes off the corner of the band, then the start of the text in it: the point (50, 120) with
    // corner (0, 100) and text at (10, 4) becomes (40, 16).
    return cell ? cell->text->placeAt(point - at - cell->textAt()) : 0;
}

void DataWindow::Private::markWord(QPoint point) {
    const Hit found = hit(point);
    if (found.row == 0 || !found.object || !canMark(*found.object->object)) return;
    const auto [start, end] = found.object->text->wordAt(point - found.at - found.object->textAt());
    mark({&table->record(found.row), found.object->object, start, end});
}

QString DataWindow::markedText() const {
    if (d->editor) return d->editor->selectedText();
    QPoint at;
    const PlacedObject* cell = d->placed(d->marked.record, d->marked.object, &at);
    if (!cell) return {};
    const auto [from, to] = std::minmax(d->marked.from, d->marked.to);
    return cell->text->text().mid(from, to - from);
}

void DataWindow::markText(int start, int length) {
    // Turns a start from 1 into positions from 0: start 3 and length 4 give 2 to 6. What lies
    // before the text is cut off, so start 0 and length 2 give 0 to 1; a negative length marks
    // nothing.
    int from = std::max(start - 1, 0), to = std::max(start - 1 + length, from);
    if (d->editor) {
        from = std::min(from, int(d->editor->text().size()));
        return d->editor->setSelection(from, to - from);
    }
    const LayoutObject* cell = d->cellForKeys();
    if (currentRow() > 0 && cell) d->mark({&table().record(currentRow()), cell, from, to});
}

// Editing

void DataWindow::setEditColumn(const QString& column) {
    const LayoutObject* object = d->layout.object(column);
    if (!object || !(d->canEdit(*object) || d->canMark(*object))) return;
    // Has to come before typeInto, which closes the editor and with it drops what was typed.
    acceptText();
    d->typeInto(*object);
}

const LayoutObject* DataWindow::Private::cellForKeys() const {
    if (editObject) return editObject;
    const LayoutObject* first = nullptr;
    const auto sequence = [](const LayoutObject* object) {
        return object->settings.value(Property::TabSequence).integer();
    };
    for (const LayoutObject& object : layout.objects()) {
        // The lowest tab sequence wins, and among equals the first in the layout: of 20, 10, 10 it
        // is the second object.
        if (canMark(object) && (!first || sequence(&object) < sequence(first))) first = &object;
    }
    return first;
}

/// The one rule for the editor: it is open in the current row while the user means to type and the
/// list has the keyboard of its window, also behind a dialog or another program. Whatever changes
/// one of these calls this; only what takes the row or the cell away closes the editor itself.
void DataWindow::Private::updateEditor() {
    editObject = cellForKeys();
    // Asks the window, which remembers its focus widget while inactive. isAncestorOf also counts
    // the list itself, so focus on the list or on its editor will do.
    const bool isOpen = typing == Meant && q->isAncestorOf(q->window()->focusWidget()) &&
                        cursor->row() > 0 && editObject && canEdit(*editObject);
    Record* record = isOpen ? &table->record(cursor->row()) : nullptr;
    // Leaves an open editor with its text and caret alone, however often this is called. It
    // compares records only, so a change of column within the row goes unnoticed; typeInto closes
    // the editor first for that reason.
    if (record == edited) return;
    closeEditor();
    if (record) openEditor(*record);
}

void DataWindow::Private::typeInto(const LayoutObject& cell) {
    closeEditor();
    editObject = &cell;
    typing = Meant;
    updateEditor();
}

void DataWindow::focusInEvent(QFocusEvent* event) {
    QAbstractScrollArea::focusInEvent(event);
    // Only tabbing in counts as meaning to type. closeEditor gives the focus back with another
    // reason, so that does not open an editor again.
    const Qt::FocusReason reason = event->reason();
    if (reason == Qt::TabFocusReason || reason == Qt::BacktabFocusReason)
        d->typing = Private::Meant;
}

void DataWindow::focusMoved(bool has) {
    const QPointer<DataWindow> self(this);
    (has ? gotFocus : lostFocus).raise();
    // A text that is refused, or that its handler is still busy with, stays in the field.
    if (!self || (!has && (d->isAccepting || !acceptText()))) return;
    d->updateEditor();
}

void DataWindow::Private::openEditor(Record& record) {
    edited = &record;
    editor = new QLineEdit(q->viewport());
    editor->setFrame(false);
    showEditedValue();
    editor->installEventFilter(q);
    // textEdited comes from the user's typing and not from setText, so showEditedValue raises no
    // editChanged.
    QObject::connect(editor, &QLineEdit::textEdited, q, [this](const QString& text) {
        q->editChanged.raise(table->rowOf(*edited), editObject->name, text);
    });
    placeEditor();
    editor->show();
    editor->setFocus();
    q->setFocusProxy(editor);
    editor->selectAll();
}

const Value& DataWindow::Private::editedValue() const { return (*edited)[editObject->column]; }

void DataWindow::Private::showEditedValue() {
    const QString text = editedValue().text();
    // The column's length limits typing. A longer text, as from a file, must come back whole.
    const int length = table->columns()[editObject->column].length;
    // With a column length of 10 and a stored text of 14 the limit becomes 14, and setText below
    // cuts nothing off. A length of 0 leaves the field's own limit.
    const int most = std::max(length, int(text.size()));
    // Setting the same again would move the caret.
    if (length > 0 && most != editor->maxLength()) editor->setMaxLength(most);
    if (text != editor->text()) editor->setText(text);
}

void DataWindow::Private::placeEditor() {
    if (!editor) return;
    QPoint at;
    const PlacedObject* cell = placed(edited, editObject, &at);
    if (!cell) return;
    QRect area = cell->area.translated(at);
    // A cell as wide as its text leaves room for more of it.
    area.setRight(std::max(area.right(), q->viewport()->width() - 1));
    editor->setGeometry(area);
    editor->setFont(cell->text->font());
}

void DataWindow::Private::closeEditor() {
    if (!editor) return;
    QLineEdit* old = editor;
    const bool hadFocus = old == q->window()->focusWidget();  // also behind a dialog
    // Cleared before the focus moves, since that can lead back into acceptText and updateEditor,
    // which must find no open editor. The proxy goes too, or setFocus would end up in the old
    // field.
    editor = nullptr;
    edited = nullptr;
    q->setFocusProxy(nullptr);
    if (hadFocus) q->setFocus();
    old->removeEventFilter(q);
    old->disconnect(q);  // keys that are already on their way may still reach it
    old->hide();
    // Not deleted at once, because this can run inside the editor's own key or mouse event.
    old->deleteLater();
}

bool DataWindow::acceptText() {
    enum { Write = 0, Refuse = 1 };  // what itemChanged answers
    // True also when there is nothing to do, or when a handler calls this again while its text is
    // being accepted.
    if (!d->editor || d->isAccepting || d->editor->text() == d->editedValue().text()) return true;
    const QString text = d->editor->text(), column = d->editObject->name;
    const int row = table().rowOf(*d->edited), index = d->editObject->column;
    // A text the column cannot hold skips itemChanged and goes straight to refuse. An empty one
    // always reaches the handler.
    const bool fits = text.isEmpty() || !table().columns().fitted(index, text).isNull();

    const QPointer<DataWindow> self(this);
    const QPointer<QLineEdit> editor(d->editor);
    // Stays set through refuse as well: its message takes the focus, and focusMoved must not start
    // accepting the same text again.
    d->isAccepting = true;
    const int answer = fits ? itemChanged.raise(row, column, text) : Refuse;
    if (!self) return false;
    if (answer == Refuse) d->refuse(column, text);
    if (!self) return false;
    d->isAccepting = false;
    if (answer == Refuse) return false;
    // The handler may have deleted the row.
    if (!editor || editor != d->editor) return true;
    if (answer == Write) table().write(*d->edited, index, text);
    // The stored value may read differently from what was typed, or come from the handler.
    d->showEditedValue();
    return true;
}

void DataWindow::Private::refuse(const QString& column, const QString& text) {
    enum { Tell = 0, Keep = 2 };  // what itemError answers
    const QPointer<DataWindow> self(q);
    // The handler of itemChanged may have closed the editor; the row is then told as 0.
    const int row = edited ? table->rowOf(*edited) : 0;
    const int answer = q->itemError.raise(row, column, text);
    if (!self || !editor || answer == Keep) return;
    showEditedValue();
    if (answer == Tell)
        questions::ask("Uyarı", QString("\"%1\" bu alana yazılamaz.").arg(text),
                       questions::Exclamation);
}

/// The open editor lies over the list. True when it must not hear of the event itself.
bool DataWindow::Private::editorMouse(const QMouseEvent& event) {
    QPoint point = editor->mapToParent(event.pos());
    // Whatever comes next uses up the remembered press, so a release without a press in the editor
    // is no click.
    const auto from = std::exchange(pressedInEditor, std::nullopt);
    if (event.button() != Qt::LeftButton) return false;
    if (event.type() == QEvent::MouseButtonDblClick) {
        // The first press has opened the editor under the pointer.
        if (followsPress(point)) q->doubleClicked.raise(listHit(point));
        return true;
    }
    if (event.type() == QEvent::MouseButtonPress) {
        pressedInEditor = point;
        return false;
    }
    // Only now is it a click: a drag would have marked some of the text.
    const bool isClick =
        from && (point - *from).manhattanLength() < QApplication::startDragDistance();
    // With a drag distance of 10, a press at (20, 5) released at (23, 7) has moved 3 + 2 = 5 and
    // is a click.
    if (isClick) q->clicked.raise(listHit(point));
    return isClick;
}

bool DataWindow::eventFilter(QObject* object, QEvent* event) {
    if (object != d->editor) return QAbstractScrollArea::eventFilter(object, event);
    if (const auto type = event->type(); type == QEvent::MouseButtonPress ||
                                         type == QEvent::MouseButtonRelease ||
                                         type == QEvent::MouseButtonDblClick)
        return d->editorMouse(*static_cast<QMouseEvent*>(event));
    if (event->type() == QEvent::Drop) takeFocusWithDrop();
    if (event->type() != QEvent::KeyPress) return false;
    const auto* press = static_cast<QKeyEvent*>(event);
    const auto key = Qt::Key(press->key());
    const QPointer<DataWindow> self(this);
    const QPointer<QLineEdit> editor(d->editor);
    // True also when the handler has closed the editor or destroyed the list: the key then has no
    // field left to go to.
    if (keyPressed.raise(key) || !self || !editor || editor != d->editor) return true;
    if (press->modifiers() & (Qt::ControlModifier | Qt::AltModifier)) return false;
    switch (key) {
        case Qt::Key_Return:
        case Qt::Key_Enter:
            acceptText();
            return true;
        case Qt::Key_Escape:
            // Puts the stored value back but leaves the editor open.
            d->showEditedValue();
            return true;
        case Qt::Key_Up:
        case Qt::Key_Down:
        case Qt::Key_PageUp:
        case Qt::Key_PageDown:
            return d->moveBy(key);
        default:
            return false;
    }
}
