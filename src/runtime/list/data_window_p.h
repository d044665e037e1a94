#pragma once
#include <QLineEdit>
#include <QPointer>
#include <QSet>
#include <QTimer>
#include <optional>
#include <set>

#include "runtime/list/data_window.h"
#include "runtime/list/list_content.h"
#include "runtime/list/list_painter.h"
#include "runtime/rows/row_cursor.h"

/// What a list keeps. data_window.cpp has the rows and the look, data_window_view.cpp what is seen
/// and where, data_window_input.cpp the mouse and the keys, data_window_edit.cpp the text in cells.
struct DataWindow::Private : Table::Watcher {
    explicit Private(DataWindow* list);
    ~Private() override;

    DataWindow* const q;

    // Rows
    ListLayout layout;
    std::shared_ptr<Table> table;
    std::unique_ptr<RowCursor> cursor;
    QString filter, order;
    QSet<const Record*> selected;

    void setLayout(const ListLayout& newLayout, std::shared_ptr<Table> newTable);
    void setTable(std::shared_ptr<Table> newTable);
    void objectsChange();  ///< forgets all that refers to objects of the layout
    LayoutScope scope(int row = 0) const;
    Value state(Property property);  ///< of the list, also one that no setting holds
    void aboutToDelete(const Record& record) override;
    void rowsChanged() override;
    void cellChanged(const Record& record, int column) override;

    // What is seen. All places are pixels of the viewport unless they are called heights, which
    // count from the top of the scrolling part.
    std::unique_ptr<ListContent> content;  ///< null while it has to be made anew
    struct Anchor {
        const Record* record = nullptr;
        int y = 0;  ///< in the scrolling part of the viewport
    };
    Anchor anchor;                   ///< stays where it is when rows, zoom or width change
    const Record* toShow = nullptr;  ///< to be scrolled to at the next chance
    bool isPlacing = false;          ///< the scroll bars are being set
    bool isWide = false;             ///< wider than the list without a scroll bar
    bool isWideBesideBar = false;    ///< wider than the list beside the vertical one
    QTimer measuring;           ///< goes through the lines out of sight while nothing else happens
    QSize outerSize;            ///< when resized was last raised
    std::set<int> changedRows;  ///< written since the content was last settled

    void drop();    ///< what is seen is no longer true
    void settle();  ///< makes it true again
    void settleSoon();
    void lookChanged(const QString& object, Property property);  ///< drops no more than it must
    bool takeChanges();  ///< false when the content must be made anew
    int drawnZoom() const;
    void build(const ListScale& scale);
    QRect body() const;  ///< the scrolling part
    int scrolled() const;
    int thickness(Qt::Orientation bar) const;  ///< of a scroll bar that comes and goes
    void setScroll(int height);                ///< without painting
    void scrollTo(int height);
    void setAnchor();
    void reveal(int row);                   ///< scrolls it into sight
    void showRecord(const Record& record);  ///< reveals it, at once if the list is being drawn
    void measureMore();
    /// Changes heights, but leaves what is seen in its place.
    template <class Change>
    void keepInPlace(Change change) {
        const int line = content->lines().at(scrolled());
        const int offset = line < 0 ? 0 : scrolled() - content->lines().top(line);
        change(line);
        setScroll(line < 0 ? 0 : content->lines().top(line) + offset);
    }
    void updateRow(int row);
    QPoint lineCorner(int line) const;  ///< its top left, seen or not
    QRect lineArea(int line) const;     ///< what is seen of it
    void paintForeground(QPainter& painter);

    /// What is under a point.
    struct Hit {
        int row = 0;  ///< 0 outside the rows
        const PlacedObject* object = nullptr;
        QPoint at;  ///< top left of the band
    };
    Hit hit(QPoint point);
    ListHit listHit(QPoint point);
    QString tip(const Hit& hit) const;

    // Text in cells
    struct Marked {
        const Record* record = nullptr;
        const LayoutObject* object = nullptr;
        int from = 0, to = 0;  ///< places between characters, in any order
    };
    Marked marked;

    const LayoutObject* editObject = nullptr;  ///< the cell of the current row that takes the keys
    QPointer<QLineEdit> editor;                ///< see updateEditor()
    Record* edited = nullptr;
    /// Whether the user means to type.
    enum Typing {
        Meant,
        NotHere,  ///< a cell was clicked that cannot be edited; until an arrow key leaves the row
        Ended,    ///< the current row was deleted; until a click, Tab or setEditColumn()
    };
    Typing typing = Meant;
    bool isAccepting = false;               ///< the handlers of a typed text are running
    std::optional<QPoint> pressedInEditor;  ///< while the left button is down there

    bool canMark(const LayoutObject& object) const;
    bool canEdit(const LayoutObject& object, int row) const;  ///< 0 for the rows on the whole
    bool canEdit(const LayoutObject& object) const { return canEdit(object, cursor->row()); }
    /// Where a text is drawn; null when it is not shown.
    const PlacedObject* placed(const Record* record, const LayoutObject* object, QPoint* at);
    void mark(const Marked& newMark);
    Mark markOn(int row) const;
    int markPlace(const Marked& mark, QPoint point);
    void markWord(QPoint point);
    const LayoutObject* cellForKeys() const;
    void typeInto(const LayoutObject& cell);
    void updateEditor();
    void openEditor(Record& record);
    void showEditedValue();
    void placeEditor();
    void closeEditor();
    bool editorMouse(const QMouseEvent& event);
    const Value& editedValue() const;
    void refuse(const QString& column, const QString& text);

    // Mouse and keys
    /// What lay under the mouse when its button went down. Only that can be clicked: the press may
    /// have taken the keyboard from a box, and with that have moved the list under the pointer.
    struct Pressed {
        const Record* record = nullptr;  ///< null outside the rows
        const LayoutObject* object = nullptr;
        QPoint at, corner;  ///< the mouse, and the top left of the band
    };
    std::optional<Pressed> pressed;
    class PressWatch;
    static PressWatch& presses();

    Pressed under(QPoint point);
    bool isOnPressed(QPoint point);
    /// Whether a press or release belongs to the latest press. The point goes with the row, which
    /// that press may have scrolled.
    bool followsPress(QPoint& point);
    void press(QPoint point);
    Qt::CursorShape pointerOver(const Hit& hit) const;
    bool moveBy(Qt::Key key);  ///< false when it is no key that moves
    void moveTo(int row);
    void movePage(int direction);
    /// Scrolls within the current row, as a row that is higher than the list is read to its end
    /// before the next one comes. False when nothing more of it lies that way.
    bool readOn(int direction, int height);
};
