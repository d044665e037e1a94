#pragma once
#include "glimora/listbar/u_cst_xplistbargroup.h"
#include "glimora/scroll/scroll_bands.h"

/// A column of collapsible groups of links, labels, lines and controls, which scrolls while the
/// pointer rests on the band at its top or bottom edge. A click on an item raises `itemselected`.
///
///     const int group = bar.of_addgroup("Görevler", "");
///     bar.of_addlink("Yazdır", "print", group);
///
/// Groups, and the items of a group, count from 1 and close up when one is removed. A number or
/// title that names none changes nothing. Unless said otherwise, every operation answers 1.
class u_cst_xplistbar : public ThemedPart<Themed, n_cst_xplistbar_gradient>, public ListBarOwner {
  public:
    u_cst_xplistbar(QWidget* parent, const char* name);
    ~u_cst_xplistbar() override;

    // ---- Groups and items (u_cst_xplistbar_groups.cpp); texts must match exactly ----

    /// Answers the new group's number.
    int of_addgroup(const QString& as_label, const QString& as_picture, int al_style = original);
    int of_additem(const QString& as_label, const QString& as_picture, int al_style, int al_parent);
    int of_addlink(const QString& as_label, const QString& as_picture, int al_parent);
    int of_addlabel(const QString& as_label, const QString& as_picture, int al_parent);
    int of_addline(int al_parent);
    /// The control stands in the group until its item goes, and then is back on its window, hidden.
    int of_addobject(ControlBase* a_object, const QString& as_picture, int al_parent);

    /// 0 for none.
    int of_getgroupnumber(const QString& as_text) const { return iuo_items.numberOf(as_text); }
    const NumberedParts<u_cst_xplistbargroup>& groups() const { return iuo_items; }

    int of_removegroup(int al_group);
    int of_removegroup(const QString& as_group);
    int of_removeitem(int al_group, int al_item);
    /// 0 when the group or the item is not found.
    int of_removeitem(const QString& as_group, const QString& as_item);
    int of_cleargroup(int al_group);
    int of_cleargroup(const QString& as_group);
    int of_clearall();

    // ---- Layout and expanding (u_cst_xplistbar_layout.cpp); titles match in any case ----

    /// Stacks the groups downwards from there, and shows the bands that have something to reach.
    int of_reorganize(int al_y);
    /// Both do nothing unless their band is hovered.
    int of_scrolldown() { return bands.scroll(ScrollBands::Down); }
    int of_scrollup() { return bands.scroll(ScrollBands::Up); }

    /// These return when the groups have arrived, one after the other. Timers and posted calls run
    /// between the steps, so the bar may be gone by then.
    int of_expanditem(int al_item);
    int of_expanditem(const QString& as_item) { return of_expanditem(numberInAnyCase(as_item)); }
    int of_collapseitem(int al_item);
    int of_collapseitem(const QString& as_item) {
        return of_collapseitem(numberInAnyCase(as_item));
    }
    int of_expandall() { return moveAll(&u_cst_xplistbargroup::of_expand); }
    int of_collapseall() { return moveAll(&u_cst_xplistbargroup::of_collapse); }
    int of_setsmoothexpand(bool ab_smooth);

    ScrollBands bands;

  private:
    /// Where the first group lies when the column is not scrolled.
    static constexpr int kHome = 40;

    void draw(const DeviceContext&) override;
    void unitsResized() override;

    void restack() override;
    bool expandsSmoothly() const override { return ib_smoothexpand; }
    bool isEdge(int ypos) const override { return bands.isEdge(ypos); }
    QColor backgroundAt(int row) const override;

    void fitWidth(u_cst_xplistbargroup& group) const;
    void scrollStep(ScrollBands::Direction direction);
    int numberInAnyCase(const QString& title) const;
    int moveAll(int (u_cst_xplistbargroup::*move)());

    NumberedParts<u_cst_xplistbargroup> iuo_items;
    int il_y = 0;  ///< of the first group
    bool ib_smoothexpand = true;
};
