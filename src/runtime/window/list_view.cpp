/*
 * Keeps each label and picture name in a list item, which a delegate measures, paints and edits,
 * while the list turns mouse, key and focus events into the program's own. Qt counts rows from 0
 * and the program's events from 1, so 1 is added on the way out and taken off on the way in. An
 * edit passes through edit() to the delegate's createEditor(), where a handler may refuse it, and
 * ends in setModelData(), which puts off the sorting before it stores the label. Painting works in
 * pixels, but pointer places go out in layout units.
 */
#include "runtime/window/list_view.h"

#include <QApplication>
#include <QLineEdit>
#include <QPainter>
#include <QStyledItemDelegate>
#include <QTextLayout>
#include <QTimer>

#include "runtime/draw/fonts.h"
#include "runtime/draw/pictures.h"
#include "runtime/draw/units.h"
#include "runtime/text.h"

namespace {
constexpr int kPictureRole = Qt::UserRole;
constexpr int kSmallPictureSize = 16, kMargin = 3;  ///< pixels
constexpr int kLettersUnderIcon = 14;               ///< to a line

struct Item : QListWidgetItem {
    using QListWidgetItem::QListWidgetItem;
    // Both sorted insertion and sortItems() go through this, so the list follows compareTurkish()
    // instead of Qt's own comparison.
    bool operator<(const QListWidgetItem& other) const override {
        return compareTurkish(text(), other.text()) < 0;
    }
};

/// File names seldom have blanks, so the first line may end anywhere. The second keeps the ending.
QString inTwoLines(const QString& label, const QFont& font, int width) {
    QTextOption wrapping;
    wrapping.setWrapMode(QTextOption::WrapAtWordBoundaryOrAnywhere);
    QTextLayout layout(label, font);
    layout.setTextOption(wrapping);
    layout.beginLayout();
    QTextLine first = layout.createLine();
    first.setLineWidth(width);
    // The number of characters that went into the first line. With room for 14 letters, a label of
    // 20 is split into 14 and 6; one of 40 leaves 26, which are shortened in their middle. A label
    // that fits leaves an empty second line.
    const int length = first.textLength();
    layout.endLayout();
    return label.left(length) + '\n' +
           QFontMetrics(font).elidedText(label.mid(length), Qt::ElideMiddle, width);
}

// The left button is 1, the right one 2, and the modifiers are high bits: the left button with
// Shift gives 0x02000001.
int flagsOf(const QMouseEvent* event) { return int(event->buttons()) | int(event->modifiers()); }
}  // namespace

/// Draws an item and edits its label.
class ListView::Delegate : public QStyledItemDelegate {
  public:
    explicit Delegate(ListView& list) : QStyledItemDelegate(&list), list_(list) {}

    // Used for painting, for the editor and for deciding whether a click has hit the label, so the
    // three agree. Beside a small picture the label begins 16 + 2 * 3 = 22 pixels in; under a
    // large one of 48 it begins 54 pixels down.
    QRect labelPlace(const QRect& item) const {
        const int beside = pictureSize() + 2 * kMargin;
        return isLarge() ? item.adjusted(kMargin, beside, -kMargin, 0)
                         : item.adjusted(beside, 0, 0, 0);
    }

    QSize sizeHint(const QStyleOptionViewItem&, const QModelIndex& index) const override {
        const QFontMetrics text = list_.fontMetrics();
        // A large picture of 48 with an "n" 6 wide and lines of 13 gives 84 by 77, and 90 by 83
        // with the margins added below. That leaves 29 pixels under the picture for two lines of
        // 26. In a list, a text of 100 by 13 gives 134 by 19 in the end.
        const QSize size =
            isLarge()
                ? QSize(std::max(pictureSize(), kLettersUnderIcon * text.horizontalAdvance('n')),
                        pictureSize() + 2 * text.lineSpacing() + kMargin)
                : QSize(
                      pictureSize() + text.horizontalAdvance(index.data().toString()) + 4 * kMargin,
                      std::max(pictureSize(), text.height()) - kMargin);
        return size + QSize(2 * kMargin, 2 * kMargin);
    }

    void paint(QPainter* painter, const QStyleOptionViewItem& option,
               const QModelIndex& index) const override {
        const bool selected = option.state & QStyle::State_Selected;
        if (selected) painter->fillRect(option.rect, option.palette.highlight());
        paintPicture(*painter, option.rect, index.data(kPictureRole).toString());

        const QRect place = labelPlace(option.rect);
        const QString label = index.data().toString().trimmed();
        painter->setFont(option.font);
        painter->setPen(
            option.palette.color(selected ? QPalette::HighlightedText : QPalette::Text));
        if (isLarge())
            painter->drawText(place, Qt::AlignHCenter,
                              inTwoLines(label, option.font, place.width()));
        else
            painter->drawText(place, Qt::AlignVCenter | Qt::TextSingleLine, label);
    }

    QWidget* createEditor(QWidget* parent, const QStyleOptionViewItem&,
                          const QModelIndex& index) const override {
        const bool refused = list_.labelEditBegins.raise(index.row() + 1) == 1;
        return refused ? nullptr : new QLineEdit(parent);
    }

    void updateEditorGeometry(QWidget* editor, const QStyleOptionViewItem& option,
                              const QModelIndex& index) const override {
        const int room = list_.viewport()->width();
        const int text = list_.fontMetrics().horizontalAdvance(index.data().toString());
        const QRect label = labelPlace(option.rect);
        // In a list 300 wide, a text of 120 gets an editor of 144; if its label begins at 200, the
        // editor moves left to 156 and ends at the edge. The width is limited to the room first,
        // because std::clamp() needs an upper bound that is not below 0.
        const int width = std::min(std::max(label.width(), text + 8 * kMargin), room);
        editor->setGeometry(std::clamp(label.x(), 0, room - width), label.y(), width,
                            editor->sizeHint().height());
    }

    void setModelData(QWidget* editor, QAbstractItemModel* model,
                      const QModelIndex& index) const override {
        const QString label = static_cast<QLineEdit*>(editor)->text();
        if (label == index.data().toString() || !list_.labelEditEnds.raise(index.row() + 1, label))
            return;
        // Has to come before setData(): with sorting on, the item would move to its new row at
        // once.
        list_.sortAfterClick();
        model->setData(index, label);
    }

  private:
    bool isLarge() const { return list_.listStyle() == LargeIcons; }
    int pictureSize() const { return isLarge() ? list_.largePictureSize_ : kSmallPictureSize; }

    void paintPicture(QPainter& painter, const QRect& item, const QString& name) const {
        const int size = pictureSize();
        const auto read = [&](const QString& picture) {
            return pictures::pixmap(picture, {size, size}, list_.devicePixelRatioF(),
                                    Qt::KeepAspectRatio);
        };
        QPixmap picture = read(name);
        if (picture.isNull()) picture = read(list_.placeholder_);
        // The same measure as in labelPlace(), so that picture and label do not overlap.
        const int around = size + 2 * kMargin;
        const QRect place(item.topLeft(),
                          isLarge() ? QSize(item.width(), around) : QSize(around, item.height()));
        list_.style()->drawItemPixmap(&painter, place, Qt::AlignCenter, picture);
    }

    ListView& list_;
};

ListView::ListView(QWidget* parent, const char* name, int largePictureSize)
    : Control(parent, name), largePictureSize_(largePictureSize) {
    setItemDelegate(new Delegate(*this));
    setSortingEnabled(true);
    setListStyle(LargeIcons);
    setTextLook(10, false);
    setLabelsEditable(false);
    setMouseTracking(true);
    focusWatch_ =
        connect(qApp, &QApplication::focusChanged, this, [this](QWidget* old, QWidget* now) {
            // isAncestorOf() is true for the list itself and false for null. A step between the
            // list and its label editor therefore changes nothing, while a step to another control
            // or out of the program counts as a move of the focus.
            if (isAncestorOf(old) != isAncestorOf(now)) followFocus();
        });
}

// The widget gives up the focus only after the events are gone.
ListView::~ListView() { disconnect(focusWatch_); }

void ListView::setListStyle(Style style) {
    // Qt leaves list properties alone here that code has set before, so a later change of style
    // must set the flow again itself.
    setViewMode(style == LargeIcons ? IconMode : ListMode);
    setFlow(style == LargeIcons ? LeftToRight : TopToBottom);
    // Large icons have a size that does not depend on the label; in a list each width follows its
    // text.
    setUniformItemSizes(style == LargeIcons);
    setWrapping(true);
    setResizeMode(Adjust);
    setMovement(Static);
    setSelectionRectVisible(false);
}

void ListView::setTextLook(int points, bool bold) {
    setFont(fonts::points("Tahoma", points, bold));
}

void ListView::setLabelsEditable(bool editable) {
    setEditTriggers(editable ? SelectedClicked | EditKeyPressed : EditTriggers());
}

void ListView::add(const QString& label, const QString& picture) {
    auto* added = new Item(label);
    added->setData(kPictureRole, picture);
    added->setFlags(Qt::ItemIsEnabled | Qt::ItemIsSelectable | Qt::ItemIsEditable);
    // The list takes ownership and, as sorting is on, puts the item in its place by label. Items
    // after it get a number one higher.
    addItem(added);
}

QString ListView::label(int index) const {
    const QListWidgetItem* found = item(index - 1);
    return found ? found->text() : QString();
}

/// Notes where the mouse is, and gives the place in layout units.
QPoint ListView::follow(const QMouseEvent* event) {
    // Goes through global coordinates, because mouseMoveEvent() also hands over events that
    // another list has received and whose own position is relative to that one.
    const QPoint place = mapFromGlobal(event->globalPosition().toPoint());
    pointerY_ = units::fromPixelsY(place.y());
    return {units::fromPixelsX(place.x()), pointerY_};
}

void ListView::mousePressEvent(QMouseEvent* event) {
    // Done before the button is checked, so that pointerY() holds the place of a right press too.
    follow(event);
    if (event->button() != Qt::LeftButton) return;
    const int index = indexUnder(event);
    // Empty space leaves the selection, which shows what has been chosen.
    if (index > 0) QListWidget::mousePressEvent(event);
    event->accept();
    // Raised last, so that a handler finds the pressed item already selected.
    clicked.raise(index);
}

void ListView::mouseDoubleClickEvent(QMouseEvent* event) {
    // Qt sends this in place of the second press, so a double click raises clicked once and then
    // doubleClicked.
    if (event->button() != Qt::LeftButton) return;
    const int index = indexUnder(event);
    // Lets Qt forget that the first click was about to begin an edit.
    if (index > 0) QListWidget::mouseDoubleClickEvent(event);
    event->accept();
    doubleClicked.raise(index);
}

void ListView::mouseReleaseEvent(QMouseEvent* event) {
    // Qt needs the left release: it is there that a click on the selected item asks for an edit.
    if (event->button() == Qt::LeftButton) QListWidget::mouseReleaseEvent(event);
    if (event->button() == Qt::RightButton) rightClicked.raise(indexUnder(event));
}

void ListView::mouseMoveEvent(QMouseEvent* event) {
    const QPointF global = event->globalPosition();
    // While a button is held, Qt sends the moves to the list that was pressed, wherever the
    // pointer is. childAt() gives the innermost widget, which over a list is its viewport, so the
    // list is the parent of that.
    QWidget* under = window()->childAt(window()->mapFromGlobal(global.toPoint()));
    auto* list = under ? dynamic_cast<ListView*>(under->parentWidget()) : nullptr;
    if (list) {
        const QPoint place = list->follow(event);
        list->mouseMoved.raise(flagsOf(event), place.x(), place.y());
    } else if (!under) {
        // Reached over the window's bare ground or outside the window, with the position converted
        // to the window's coordinates. Over a control that is not a list the move is dropped.
        QMouseEvent move(QEvent::MouseMove, window()->mapFromGlobal(global), global, Qt::NoButton,
                         event->buttons(), event->modifiers());
        QApplication::sendEvent(window(), &move);
    }
}

void ListView::keyPressEvent(QKeyEvent* event) {
    if (state() == EditingState || keyPressed.raise(Qt::Key(event->key()))) return event->accept();
    QListWidget::keyPressEvent(event);
}

/// The click that ends an edit has yet to find the item under it, and so has a second one that
/// makes it a double click.
void ListView::sortAfterClick() {
    setSortingEnabled(false);
    const bool isClick = QGuiApplication::mouseButtons() != Qt::NoButton;
    // After Enter no button is down, and a delay of 0 sorts as soon as the event loop runs again,
    // when setData() is done. After a click the rows stay put for the time of a double click. With
    // the list as context, the call lapses if the list is deleted first.
    QTimer::singleShot(isClick ? QApplication::doubleClickInterval() : 0, this, [this] {
        setSortingEnabled(true);
        // Switching sorting on affects only later changes, so the new label still has to be put in
        // its place.
        sortItems();
    });
}

bool ListView::edit(const QModelIndex& index, EditTrigger trigger, QEvent* event) {
    if (trigger == SelectedClicked && event && event->isPointerEvent()) {
        const QRect label = static_cast<Delegate*>(itemDelegate())->labelPlace(visualRect(index));
        if (!label.contains(static_cast<QMouseEvent*>(event)->pos())) return false;
    }
    if (!QListWidget::edit(index, trigger, event)) return false;
    const QString label = index.data().toString();
    const auto ending = label.lastIndexOf(u'.');
    // A click only starts Qt's wait for a double click, so there is no editor yet; when the wait
    // is over, Qt calls edit() again without an event. In "report.txt" the last dot is at 6, and
    // "report" gets selected. With no dot (-1) or only a leading one (0), Qt's own selection
    // stays.
    if (auto* editor = qobject_cast<QLineEdit*>(indexWidget(index)); editor && ending > 0)
        editor->setSelection(0, int(ending));
    return true;
}
