#pragma once
#include <deque>

#include "glimora/shortcutbar/back_panel.h"
#include "glimora/shortcutbar/u_cst_icontray.h"
#include "glimora/shortcutbar/u_cst_shortcutheader.h"
#include "glimora/shortcutbar/u_cst_shortcutsplitbar.h"

/// Switches between up to 32 controls of its window. From top to bottom: a header that names the
/// selected item, that item's control, a split bar, a stack of large buttons, and a tray with icons
/// for the items that have been moved out of the stack.
///
///     shortcuts.of_additem(&lb_notlar, "Notlar", "notlar.bmp");
///     shortcuts.of_selectitem(1);
///     shortcuts.of_setini("kisayol.ini");
///
/// Items have positions from 1, in the order in which they were added, and are never taken away. A
/// caption means the first item that has it, in any case. A position or caption that is no item's
/// changes nothing and gets 0. The controls remain the window's, which gets them back hidden.
class u_cst_shortcutbar : public u_canvas, public ShortcutOwner {
  public:
    using enum GradientPainter::Style;

    u_cst_shortcutbar(QWidget* parent, const char* name);
    /// Saves the settings, if they have been given a name.
    ~u_cst_shortcutbar() override;

    /// Also when the selected item is selected again. old_item is still the one from before.
    Event<void(const QString& as_text, const QString& as_image)> ue_selectionchanged{
        this, "ue_selectionchanged"};

    // ---- Items (u_cst_shortcutbar_items.cpp) ----

    /// Answers the new item's position; 0 when the bar is full or cannot carry that control. The
    /// item is not selected, and the control stays shown or hidden as it was.
    int of_additem(ControlBase* a_object, const QString& as_text, const QString& as_image);
    const QList<u_cst_shortcutitem*>& usedItems() const override { return iuo_useditems; }

    /// Hidden and disabled items too. What a handler selects meanwhile holds, be it one of this
    /// bar's event or of a control that gets or loses the focus.
    int of_setselected(u_cst_shortcutitem* auo_item) override;
    int of_selectitem(int al_item) { return of_setselected(itemAt(al_item)); }
    int of_selectitem(const QString& as_text) { return of_selectitem(positionOf(as_text)); }
    int of_setenabled(int al_item, bool ab_enabled);
    int of_setenabled(const QString& as_text, bool ab_enabled);

    /// A selected item stays selected, with its control on show.
    int of_hideitem(int al_item) override { return setItemShown(al_item, false); }
    int of_showitem(int al_item) override { return setItemShown(al_item, true); }
    int of_hideitem(const QString& as_text) { return of_hideitem(positionOf(as_text)); }
    int of_showitem(const QString& as_text) { return of_showitem(positionOf(as_text)); }
    int of_showfewer() override;
    int of_showmore() override;
    int of_hideall() override;
    int of_showall() override;

    // ---- Look and layout (u_cst_shortcutbar.cpp) ----

    using Themed::of_settheme;
    /// The theme's number is also the colour of whatever no gradient covers.
    int of_settheme(quint32 al_color) override;
    /// A style that is none of the five leaves the gradients out.
    int of_setstyle(int ai_style);
    int of_getstyle() const override { return il_currentstyle; }
    int of_setpattern(int al_pattern);
    int of_getpattern() const override { return il_currentpattern; }
    int of_setshadowtext(bool ab_switch);
    bool of_shadowtext() const override { return ib_shadowtext; }
    /// Any size but small is drawn as large.
    int of_setsize(int al_size);
    int of_displayheaderimage(bool ab_switch);
    /// The item under the pointer then has a cross that hides it. Answers its argument.
    bool of_displayclosebutton(bool ab_display);
    Window* of_getparentwindow() const override { return ownerWindow(); }

    // ---- Which items are shown and which is selected (u_cst_shortcutbar_settings.cpp) ----

    /// Names the store (see ShortcutStore) and loads it if it holds a selection, so add the items
    /// first. Captions that are equal but for case share one entry, which keeps the last one's
    /// place.
    int of_setini(const QString& as_ini);
    /// Whether the store holds a selection.
    bool of_settingsexist() const;
    /// 0 without a name. The stored item is selected once for each item that there is.
    int of_loadsettings();
    /// 0 without a name, and when the store could not be written.
    int of_savesettings();

    u_cst_shortcutheader uo_header{this};
    u_cst_icontray uo_icontray{this};
    u_cst_shortcutsplitbar uo_splitbar{this};
    /// Both are the selected item, or null before the first selection.
    u_cst_shortcutitem *old_item = nullptr, *current_item = nullptr;

  private:
    int itemCount() const { return int(iuo_useditems.size()); }
    /// Null and 0 for none.
    u_cst_shortcutitem* itemAt(int position) const;
    int positionOf(const QString& caption) const;
    void showAsSelected(u_cst_shortcutitem& selected);
    int shownCount() const;
    int setItemShown(int position, bool shown);

    int sizeClass() const override { return il_currentsize; }
    bool showsHeaderImage() const override { return ib_headerimage; }
    void unitsResized() override { layOut(); }
    void layOut();
    void splitBarHeld(bool held) override { ib_startsplit = held; }
    void splitBarPointedAt(int ypos) override;

    BackPanel st_back{this};
    std::deque<u_cst_shortcutitem> iuo_items;
    QList<u_cst_shortcutitem*> iuo_useditems;
    /// How many have begun, by which one notices that a handler has made another.
    unsigned selections_ = 0;
    QString is_ini;
    int il_currentsize = small, il_currentpattern = nopattern, il_currentstyle = xp;
    bool ib_shadowtext = false, ib_headerimage = false;
    /// The split bar is being dragged, and a step of that drag is under way.
    bool ib_startsplit = false, ib_move = false;
};
