/*
 * Shows a menu at the pointer, paints its ground and picture margin, and runs the chosen item's
 * code through handler::run(). The callback given to popUp() serves for one showing: the chosen
 * item takes it out and calls it first, and the item's own code follows if it returns true or
 * there is none. If nothing is chosen, hiding the menu drops the callback.
 */
#include "runtime/window/popup_menu.h"

#include <QCursor>
#include <QPainter>

#include "runtime/draw/colours.h"
#include "runtime/draw/fonts.h"
#include "runtime/draw/pictures.h"
#include "runtime/window/handler.h"

namespace {
using colours::System;
constexpr int kPictureMargin = 26;  ///< pixels

QString look() {
    const auto colour = [](System::Index index) { return colours::system(index).name(); };
    // The menu paints its own background, for the margin behind the pictures.
    return QStringLiteral(
               "QMenu { background: transparent; border: 1px solid %1; padding: 1px }"
               "QMenu::item { color: %2; padding: 4px 24px 4px 12px }"
               "QMenu::item:selected { background: %3; color: %4 }"
               "QMenu::item:disabled { background: transparent; color: %5 }"
               "QMenu::icon { left: 4px }")
        .arg(colour(System::WindowFrame), colour(System::MenuText), colour(System::Highlight),
             colour(System::HighlightText), colour(System::GreyText));
}
}  // namespace

PopupMenu::PopupMenu(const char* className) {
    setObjectName(className);
    setFont(fonts::points("Tahoma", 8));
    setStyleSheet(look());
}

void PopupMenu::popUp(std::function<bool()> bringBack) {
    bringBack_ = std::move(bringBack);
    // Returns at once, while the menu is still open, so the callback has to be kept in the member.
    popup(QCursor::pos());
}

void PopupMenu::hideEvent(QHideEvent* event) {
    QMenu::hideEvent(event);
    // Qt hides the menu before it runs the chosen item.
    const auto forget = [this] {
        // If the menu has been shown again in the meantime, the callback belongs to the new
        // showing and stays.
        if (!isVisible()) bringBack_ = {};
    };
    // Queued, because clearing it at once would leave the chosen item nothing to take.
    QMetaObject::invokeMethod(this, forget, Qt::QueuedConnection);
}

void PopupMenu::paintEvent(QPaintEvent* event) {
    const QColor background = colours::system(System::Menu);
    QPainter painter(this);
    painter.fillRect(rect(), background);
    const auto hasPicture = [](const QAction* item) { return !item->icon().isNull(); };
    const auto items = actions();
    if (margin_.isValid() || std::any_of(items.begin(), items.end(), hasPicture)) {
        QLinearGradient margin(0, 0, kPictureMargin, 0);
        margin.setColorAt(0, background);
        margin.setColorAt(1, margin_.isValid() ? margin_ : QColor(192, 192, 192));
        painter.fillRect(0, 0, kPictureMargin, height(), margin);
    }
    // Only one painter may be active on a widget, and QMenu opens its own.
    painter.end();
    QMenu::paintEvent(event);
}

MenuItem::MenuItem(PopupMenu* menu, const char* name, const QString& text, const QString& picture,
                   std::function<void()> clicked) {
    setObjectName(name);
    setText(text);
    if (!picture.isEmpty()) setIcon(pictures::icon(picture));
    connect(this, &QAction::triggered, this, [this, menu, clicked = std::move(clicked)] {
        handler::run(menu->objectName(), objectName(), QStringLiteral("clicked"), [&] {
            // Emptied before the call, so that the callback runs no more than once.
            const auto bringBack = std::exchange(menu->bringBack_, {});
            if (!bringBack || bringBack()) clicked();
        });
    });
    menu->addAction(this);
}

void MenuItem::setText(const QString& text) {
    // Qt takes a single "&" as the mark of a shortcut letter. "R&D" is stored as "R&&D", shown as
    // "R&D", and turned back by text().
    QAction::setText(QString(text).replace('&', QLatin1String("&&")));
}

QString MenuItem::text() const { return QAction::text().replace(QLatin1String("&&"), "&"); }
