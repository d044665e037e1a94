#include "runtime/window/list_box.h"

#include <QApplication>
#include <QStyledItemDelegate>

#include "runtime/draw/fonts.h"

namespace {
/// In small sizes the dot of İ stands above the height that its font gives.
class RoomyItems : public QStyledItemDelegate {
  public:
    using QStyledItemDelegate::QStyledItemDelegate;
    QSize sizeHint(const QStyleOptionViewItem& option, const QModelIndex& index) const override {
        return QStyledItemDelegate::sizeHint(option, index) + QSize(0, 4);
    }
};

/// When the first click of a double click makes a list hide, Qt gives the second to what lay
/// beneath. This drops it. It looks at the program's events until the next click.
class SecondClickFilter : public QObject {
  public:
    using QObject::QObject;

  private:
    bool eventFilter(QObject* object, QEvent* event) override {
        if (!object->isWidgetType()) return false;
        switch (event->type()) {
            case QEvent::MouseButtonPress:
                qApp->removeEventFilter(this);
                return false;
            case QEvent::MouseButtonDblClick:
                isDropping_ = static_cast<QWidget*>(parent())->isHidden();
                if (!isDropping_) qApp->removeEventFilter(this);
                return isDropping_;
            case QEvent::MouseButtonRelease:
                if (isDropping_) qApp->removeEventFilter(this);
                return std::exchange(isDropping_, false);
            default:
                return false;
        }
    }

    bool isDropping_ = false;
};
}  // namespace

ListBox::ListBox(QWidget* parent, const char* name) : Control(parent, name) {
    setFont(fonts::points("Tahoma", 8));
    setItemDelegate(new RoomyItems(this));
    auto* secondClick = new SecondClickFilter(this);
    // On press, not on release: the list may hide as soon as the focus moves.
    connect(this, &QListWidget::itemPressed, this, [=, this](QListWidgetItem* item) {
        qApp->installEventFilter(secondClick);
        selectionChanged.raise(row(item) + 1);
    });
}

QString ListBox::text(int index) const {
    const QListWidgetItem* found = item(index - 1);
    return found ? found->text() : QString();
}
