#pragma once
#include <vector>

#include "glimdeck/tabs/u_cst_tabpage.h"
#include "glimora/tabs/u_cst_tabstrip.h"
#include "glimora/tabs/u_cst_tabstripnavigate.h"

/// A row of tabs above or below the page of the selected one, in four styles, with arrows to scroll
/// the row and a button that closes the selected tab.
///
///     my_page* page;
///     tabs.of_selecttab(tabs.of_opentab(page, "Notlar", 0));
///
/// Tabs are numbered from 1, hidden ones too, and the numbers close up when one goes. A number that
/// is no tab's changes nothing and gets 0, false, "" or null. So does a page that is not hosted
/// here, except that what changes a tab by its page always answers 1. The control owns the pages;
/// all go when its window closes. Handlers may open, select and close tabs, their own included.
class u_cst_tabcontrol : public ThemedPart<TabOwner, n_cst_tabstrip_gradient>, public TabOwner {
  public:
    enum Position { top = 1, bottom = 2 };
    enum Style { regular, excel, vs2005, office2007 };

    u_cst_tabcontrol(QWidget* parent, const char* name);
    ~u_cst_tabcontrol() override;

    /// Asked once the new tab's page has agreed; anything but 0 refuses.
    Event<int(int oldindex, int newindex)> selectionchanging{this, "selectionchanging"};
    Event<void(int oldindex, int newindex)> selectionchanged{this, "selectionchanged"};
    /// 0 refuses. Not asked when the window closes or the control is destroyed.
    Event<int(int index)> tabclosing{this, "tabclosing"};
    /// Before the selection is renewed.
    Event<void(int index)> tabclosed{this, "tabclosed"};

    // ---- Opening, selecting and closing (u_cst_tabcontrol_pages.cpp) ----

    /// Appends a tab with a new page of the variable's class, and answers its number. It is not
    /// selected yet.
    template <std::derived_from<u_cst_tabpage> Page>
    int of_opentab(Page*& a_object, const QString& as_text, int al_picindex) {
        a_object = new Page(this);
        return append(a_object, as_text, al_picindex);
    }
    int of_selecttab(int al_selected) override;
    int of_selecttab(const u_cst_tabpage* auo_tabpage);
    /// 0 when refused. The tab that takes the place of a selected one is selected, unless it is
    /// disabled; another selected tab is selected anew.
    int of_closetab(int al_index);
    int of_closetab(const u_cst_tabpage* auo_tabpage);
    int of_closeselectedtab() override { return of_closetab(il_selected); }
    /// From the first on; the tabs behind one that is refused stay too.
    int of_closealltabs();

    int of_getselectedtab() const { return il_selected; }
    int of_gettabcount() const { return int(ist_tabs.size()); }
    u_cst_tabpage* of_getobject(int al_index) const;

    // ---- One tab (u_cst_tabcontrol_properties.cpp) ----

    /// Pictures are numbered from 1 as they are added, also those that cannot be read.
    int of_addimage(const QString& as_image);

    int of_settext(int al_index, const QString& as_text);
    int of_setimage(int al_index, int al_image);
    int of_settiptext(int al_index, const QString& as_text);
    int of_settextcolor(int al_index, quint32 al_color);
    /// Neither moves the selection. A page is disabled with its tab.
    int of_setenabled(int al_index, bool ab_switch);
    int of_setvisible(int al_index, bool ab_switch);
    QString of_gettext(int al_index) const { return tab(al_index).as_tab_text; }
    QString of_gettiptext(int al_index) const override { return tab(al_index).as_tooltip; }
    bool of_isenabled(int al_index) const { return tab(al_index).ab_enabled; }
    bool of_isvisible(int al_index) const { return tab(al_index).ab_visible; }

    int of_settext(const u_cst_tabpage* auo_tabpage, const QString& as_text);
    int of_setimage(const u_cst_tabpage* auo_tabpage, int al_image);
    int of_settiptext(const u_cst_tabpage* auo_tabpage, const QString& as_text);
    int of_settextcolor(const u_cst_tabpage* auo_tabpage, quint32 al_color);
    int of_setenabled(const u_cst_tabpage* auo_tabpage, bool ab_switch);
    int of_setvisible(const u_cst_tabpage* auo_tabpage, bool ab_switch);
    QString of_gettext(const u_cst_tabpage* auo_tabpage) const;
    bool of_isenabled(const u_cst_tabpage* auo_tabpage) const;
    bool of_isvisible(const u_cst_tabpage* auo_tabpage) const;

    /// A blank record for a number that is no tab's.
    const tabstrip& tab(int number) const;
    int hoveredTab() const override { return il_index; }
    int of_mouseover(int al_index) override;

    // ---- Look and layout (u_cst_tabcontrol.cpp) ----

    using Themed::of_settheme;
    int of_settheme(quint32 al_color) override;
    quint32 of_getcolor(const QString& as_color) const override;
    /// Under a style that is none of the four the tabs keep their outlines.
    int of_setstyle(int al_style);
    int of_boldselected(bool ab_bold);
    int of_settabposition(int al_position);
    int of_showarrows() { return hidePart(ib_hidearrows, false); }
    int of_hidearrows() { return hidePart(ib_hidearrows, true); }
    int of_showclosebutton() { return hidePart(ib_hideclosebutton, false); }
    int of_hideclosebutton() { return hidePart(ib_hideclosebutton, true); }
    /// Finds the window whose closing closes the tabs.
    int of_getwindow();

    // ---- The row (u_cst_tabcontrol_row.cpp) ----

    int of_scrollleft() override;
    int of_scrollright() override;
    int firstVisible() const { return il_firstvisible; }
    /// The last tab that fits whole; the first one shown if none does.
    int lastVisible();
    int of_indexfrompoint(int xpos, int ypos) override;
    /// In pixels, with a little room.
    static int of_gettextwidth(const QString& as_text, bool bold = false);
    /// Lays the tabs out at once, in the current style or a given one. After a change that happens
    /// by itself when they are next needed.
    int of_updatepoints() { return layOutRow(il_currentstyle); }
    int of_regular() { return layOutRow(regular); }
    int of_excel() { return layOutRow(excel); }
    int of_vs2005() { return layOutRow(vs2005); }
    int of_office2007() { return layOutRow(office2007); }

    u_cst_tabstripnavigate uo_navigation{this};
    u_cst_tabstrip uo_tabs{this};

  private:
    bool exists(int number) const { return number >= 1 && number <= of_gettabcount(); }
    /// 0 for none.
    int numberOf(const u_cst_tabpage* page) const;
    template <class Field>
    int set(int number, Field tabstrip::*field, const Field& value);

    int append(u_cst_tabpage* page, const QString& text, int picture);
    void showPage(u_cst_tabpage* page);
    /// The tab's number once the handler has agreed, 0 if that has closed it, -1 if it refuses.
    int askToClose(int number);
    void remove(int number);
    void selectInPlaceOf(int number);
    void closeForGood();

    void draw(const DeviceContext& hdc) override;
    void unitsResized() override;
    int hidePart(bool& flag, bool hidden);
    /// Around the pages, in pixels; one side lies under the row's base line.
    QRect pageFrame() const;
    /// Gives it the room beside the row, less `margins` units of the width.
    void fitPage(u_cst_tabpage& page, int margins);
    void placePage(u_cst_tabpage& page, int y, int width, int height);

    /// Has the row laid out anew and repaints.
    int rowChanged();
    void refreshRow();
    int layOutRow(int style);
    void giveLook(int number);
    /// Hidden tabs at the end of the row are nothing to scroll to.
    bool anyVisibleFrom(int number) const;
    /// Scrolls back when the tabs that were shown have gone.
    void keepRowFilled();
    void scrollToSelected();
    void drawRow(n_cst_tabstrip_gradient& painter) override;
    bool isRowOnTop() const override { return il_currentposition == top; }
    bool hasArrows() const override { return !ib_hidearrows; }
    bool canScrollLeft() const override { return il_firstvisible > 1; }
    bool canScrollRight() override { return anyVisibleFrom(lastVisible() + 1); }

    std::vector<tabstrip> ist_tabs;
    std::vector<ItemPicture> images_;
    QPointer<QWidget> iw_parent;
    /// While a tab closes, il_selected is still the number from before; this is right throughout.
    QPointer<u_cst_tabpage> shown_;
    /// The pages that tabclosing is being asked about.
    QList<const u_cst_tabpage*> inQuestion_;
    int il_selected = 0, il_index = 0;
    int il_firstvisible = 1, il_lastvisible = 1;
    int il_currentposition = top, il_currentstyle = regular;
    bool ib_boldselected = false, ib_hidearrows = false, ib_hideclosebutton = false;
    bool ib_dirty = true, ib_closing = false;
};
