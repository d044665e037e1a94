#pragma once
#include <QAbstractScrollArea>
#include <any>
#include <climits>
#include <memory>

#include "runtime/list/list_layout.h"
#include "runtime/window/control.h"

class QPrinter;

/// Where the mouse is on a list: in layout units from its top left, the row (0 outside the rows)
/// and the name of the object under it ("datawindow" where there is none).
struct ListHit {
    int x = 0, y = 0, row = 0;
    QString object;
};

/// A list that shows the rows of a table through a layout: bands, groups, computed cells, pictures,
/// a look that may differ from row to row, editing and marking text inside a cell.
///
/// Rows are numbered from 1, as the table numbers its shown rows. Making another row current raises
/// rowFocusChanged at once, nested in the call, and scrolls to the row; filtering, sorting,
/// inserting and deleting are silent.
///
/// A press of the mouse raises clicked first, so that the handler can still tell the old row; then
/// the row becomes current, unless the handler has done that. doubleClicked comes after both. Only
/// what lay under the mouse when its button went down can be clicked: a press that takes the
/// keyboard from a box, and with that moves the list, clicks nothing, and the second press of a
/// double click counts on what the first one hit, wherever that has been scrolled, or not at all.
///
/// Keys go to keyPressed first; the list itself uses the arrows, page, Home and End keys, but never
/// with Ctrl or Alt, and passes on what it does not use.
class DataWindow : public Control<QAbstractScrollArea> {
    Q_OBJECT
  public:
    DataWindow(QWidget* parent, const char* name, const QString& dataObject = {});
    ~DataWindow() override;

    /// Shows another layout and drops all rows.
    void setDataObject(const QString& name);
    const QString& dataObject() const;
    /// A definition that is no file of the program; drops all rows.
    void setListLayout(const ListLayout& layout);
    const ListLayout& listLayout() const;

    // Rows. The table can also be used directly, hidden records included.
    Table& table() const;
    std::shared_ptr<Table> sharedTable() const;
    /// Shows the same rows as another list, with its own layout and current row.
    void shareRows(const DataWindow& other);
    int rowCount() const { return table().rowCount(); }
    int insertRow(int before = 0) { return table().insertRow(before); }
    void deleteRow(int row) { table().deleteRow(row); }
    void reset() { table().reset(); }
    /// Columns, computed columns and the objects that show a column, by name.
    Value value(int row, const QString& column) const;
    QString text(int row, const QString& column) const { return value(row, column).text(); }
    int number(int row, const QString& column) const { return value(row, column).integer(); }
    void setValue(int row, const QString& column, const Value& value) {
        table().setValue(row, column, value);
    }

    /// Sets the condition and applies it. Gives an error text and changes nothing when it is bad.
    QString setFilter(const QString& condition);
    const QString& filter() const;
    QString setSort(const QString& order);
    const QString& sortOrder() const;
    int find(const QString& condition, int from = 1, int to = INT_MAX) const;
    /// First row of the first group that begins at a row or after it; 0 when none does.
    int groupStart(int row, int level = 1) const;

    // The current row
    int currentRow() const;  ///< 0 in an empty list
    /// Makes a row current and scrolls to it; a row that does not exist does nothing.
    void setCurrentRow(int row);
    /// Scrolls without making anything current.
    void showRow(int row);
    void selectRow(int row, bool selected);  ///< 0 is every row
    bool isSelected(int row) const;

    // The look
    /// Of an object ("t_baslik"), a band ("datawindow.detail") or the list ("datawindow").
    void setProperty(const QString& object, Property property, const Value& value);
    /// For a value from outside: one that the property cannot take changes nothing.
    void offerProperty(const QString& object, Property property, const Value& value);
    Value property(const QString& object, Property property) const;
    void setObjectText(const QString& object, const QString& text);
    void setObjectVisible(const QString& object, bool visible);
    void setZoom(int percent);
    int zoom() const;
    /// Requests in text form: "DataWindow.Zoom=120", "t_baslik.text='...'". A bad one changes
    /// nothing and gives its error.
    QString modify(const QString& request);
    /// "!" for what does not exist.
    QString describe(const QString& path) const;
    /// Adds an object as a line of a layout file gives it ("button b_1 x=10 ..."), or removes one.
    /// Gives an error text.
    QString addObject(const QString& definition);
    void removeObject(const QString& object);

    /// Layout, rows, filter, order and look as one value, for another list or for later.
    std::any fullState() const;
    void setFullState(const std::any& state);

    // Text in cells
    QString markedText() const;
    void markText(int start, int length);  ///< in the current cell, from 1
    /// Lets the user type in that column of the current row. Once the current row has been deleted,
    /// no other is edited until this is called, or the user clicks or tabs into the list.
    void setEditColumn(const QString& column);
    /// Ends editing and takes the typed text over. False when it was refused.
    bool acceptText();

    /// Prints all rows with the layout's own print properties. The list need not be shown. Gives an
    /// error text.
    QString print(QPrinter& printer);

    Event<void(int row)> rowFocusChanged{this, "rowfocuschanged"};
    Event<void(const ListHit&)> clicked{this, "clicked"};
    Event<void(const ListHit&)> doubleClicked{this, "doubleclicked"};
    Event<void(const ListHit&)> rightPressed{this, "rbuttondown"};
    Event<void(const ListHit&)> buttonClicked{this, "buttonclicked"};
    Event<void(const ListHit&)> mouseMoved{this, "ue_mouse_move"};
    /// True when the key has been dealt with and goes no further.
    Event<bool(Qt::Key)> keyPressed{this, "ue_key"};
    Event<void()> resized{this, "resize"};
    Event<void(int position)> scrolledAcross{this, "scrollhorizontal"};  ///< in layout units
    /// In unzoomed layout units, whoever has scrolled; raised before the next paint.
    Event<void(int position)> scrolledDown{this, "scrollvertical"};
    Event<void()> gotFocus{this, "getfocus"};
    Event<void()> lostFocus{this, "losefocus"};
    /// The typed text before it is written. 0 writes it, 1 refuses it, 2 leaves the cell as the
    /// handler has written it.
    Event<int(int row, const QString& column, const QString& text)> itemChanged{this,
                                                                                "itemchanged"};
    /// A text that was refused or that the column cannot hold. 0 tells the user and drops it, 1
    /// drops it without a word, 2 leaves it in the field.
    Event<int(int row, const QString& column, const QString& text)> itemError{this, "itemerror"};
    Event<void(int row, const QString& column, const QString& text)> editChanged{this,
                                                                                 "editchanged"};

  protected:
    bool event(QEvent* event) override;
    bool viewportEvent(QEvent* event) override;
    bool eventFilter(QObject* object, QEvent* event) override;
    void scrollContentsBy(int dx, int dy) override;
    void paintEvent(QPaintEvent* event) override;
    void resizeEvent(QResizeEvent* event) override;
    void mousePressEvent(QMouseEvent* event) override;
    void mouseMoveEvent(QMouseEvent* event) override;
    void mouseReleaseEvent(QMouseEvent* event) override;
    void mouseDoubleClickEvent(QMouseEvent* event) override;
    void keyPressEvent(QKeyEvent* event) override;
    void focusInEvent(QFocusEvent* event) override;
    void focusMoved(bool has) override;

  private:
    struct Private;
    std::unique_ptr<Private> d;
};
