#pragma once
#include <QPointer>
#include <QPolygon>
#include <QWidget>

/// One tab of a tab control. Its look and geometry are those of the last layout that reached it:
/// they are stale while it is hidden or scrolled off to the left.
struct tabstrip {
    QString as_tab_text = {}, as_tooltip = {};
    int al_pic_index = 0;  ///< counted from 1; less is none
    quint32 al_textcolor = 0;
    bool ab_enabled = false, ab_visible = false;
    QPointer<QWidget> ado_object = {};  ///< the page, which the control owns

    bool ab_selected = false, ab_mouseover = false;  ///< never both
    quint32 al_backcolor1 = 0, al_backcolor2 = 0;

    /// In pixels of the strip, from the left end of the side that is open to the page round to its
    /// right end.
    QPolygon ast_point = {};
    int al_textx = 0;  ///< where picture and caption are placed from
    int al_textwidth = 0;
};
