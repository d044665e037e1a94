#pragma once
#include <QAction>
#include <QMenu>
#include <functional>

/// A menu that opens at the mouse pointer, in the look that all menus of the program share. Its
/// items are members of its class, in the order in which they are shown.
class PopupMenu : public QMenu {
  public:
    explicit PopupMenu(const char* className);
    /// Returns at once; the chosen item's handler runs after the calling one. Until then events
    /// run, so what the menu was opened on may no longer be current: bringBack makes it that again
    /// before the handler runs, or gives false when it is gone, and then no handler does.
    void popUp(std::function<bool()> bringBack = {});
    /// What the margin behind the items' pictures darkens to. A menu that is given none has a
    /// light grey margin, and only if it has pictures.
    void setMarginColour(QColor colour) { margin_ = colour; }

  protected:
    void paintEvent(QPaintEvent* event) override;
    void hideEvent(QHideEvent* event) override;

  private:
    friend class MenuItem;
    QColor margin_;
    std::function<bool()> bringBack_;  ///< while the menu is open
};

/// One item of a popup menu. trigger() does what choosing it in the open menu does.
class MenuItem : public QAction {
  public:
    MenuItem(PopupMenu* menu, const char* name, const QString& text, const QString& picture,
             std::function<void()> clicked);
    /// Shown as it is: an "&" marks no key.
    void setText(const QString& text);
    QString text() const;
};

/// A class of popup menu of which there is one. It lives until the program ends.
template <class Menu>
class ThePopupMenu : public PopupMenu {
  public:
    static Menu& instance() {
        // Never destroyed: it would outlive the application object that widgets need.
        static Menu* const menu = new Menu;
        return *menu;
    }

  protected:
    using PopupMenu::PopupMenu;
};
