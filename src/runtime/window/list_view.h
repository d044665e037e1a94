#pragma once
#include <QListWidget>
#include <QMouseEvent>

#include "runtime/window/control.h"

/// Items with a label and a picture, as large icons or as a list in columns. They keep themselves
/// in Turkish order of their labels and are numbered from 1; 0 stands for empty space.
///
/// Unlike Qt's list it tells of clicks on empty space too, selects nothing on a right click, and
/// lets the moves of a drag go to the list or window that lies under the pointer.
class ListView : public Control<QListWidget> {
  public:
    enum Style { LargeIcons, List };

    /// The large pictures are that many pixels wide and high, the small ones 16.
    ListView(QWidget* parent, const char* name, int largePictureSize);
    ~ListView() override;

    Style listStyle() const { return viewMode() == IconMode ? LargeIcons : List; }
    void setListStyle(Style style);
    void setTextLook(int points, bool bold);
    /// With F2, or a click on the label of the selected item. A file's ending is not selected then,
    /// so that a new name keeps it.
    void setLabelsEditable(bool editable);

    /// The picture is a name as draw/pictures.h takes it. It is read when it comes into sight; as
    /// long as it is missing, the placeholder stands for it.
    void add(const QString& label, const QString& picture);
    void setPlaceholder(const QString& picture) { placeholder_ = picture; }
    /// After picture files have been written.
    void picturesChanged() { viewport()->update(); }
    /// Empty for a number that is not there.
    QString label(int index) const;

    /// Where the mouse was pressed or moved last, in layout units from the top of the list.
    int pointerY() const { return pointerY_; }

    Event<void(int index)> clicked{this, "clicked"};  ///< on the press
    Event<void(int index)> doubleClicked{this, "doubleclicked"};
    Event<void(int index)> rightClicked{this, "rightclicked"};
    /// Flags are 1 for the left button alone; the place is in layout units.
    Event<void(int flags, int x, int y)> mouseMoved{this, "ue_mousemove"};
    /// True when the key has been dealt with. Keys typed into a label are not told.
    Event<bool(Qt::Key)> keyPressed{this, "key"};
    /// The list keeps the focus while one of its labels is edited.
    Event<void()> gotFocus{this, "getfocus"};
    Event<void()> lostFocus{this, "losefocus"};
    /// 1 refuses.
    Event<int(int index)> labelEditBegins{this, "beginlabeledit"};
    /// Only for a changed label, while the item has its old one. True gives it the new one.
    Event<bool(int index, const QString& label)> labelEditEnds{this, "endlabeledit"};

  protected:
    void mousePressEvent(QMouseEvent* event) override;
    void mouseDoubleClickEvent(QMouseEvent* event) override;
    void mouseMoveEvent(QMouseEvent* event) override;
    void mouseReleaseEvent(QMouseEvent* event) override;
    void keyPressEvent(QKeyEvent* event) override;
    bool edit(const QModelIndex& index, EditTrigger trigger, QEvent* event) override;
    void focusMoved(bool has) override { (has ? gotFocus : lostFocus).raise(); }

  private:
    class Delegate;

    int indexUnder(const QMouseEvent* event) const { return indexAt(event->pos()).row() + 1; }
    QPoint follow(const QMouseEvent* event);
    void sortAfterClick();

    int largePictureSize_;
    QString placeholder_;
    int pointerY_ = 0;
    QMetaObject::Connection focusWatch_;
};
