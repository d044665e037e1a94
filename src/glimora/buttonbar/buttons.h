#pragma once
#include <QRect>
#include <QString>

/// One button of a button list bar, as it is drawn.
struct buttons {
    QString as_text = {};
    int al_image = 0;  ///< counted from 1
    bool ab_selected = false, ab_mouseover = false;
    /// The outline in pixels of the bar; empty until it has been laid out.
    QRect ast_point = {};
    quint32 al_backcolor1 = 0, al_backcolor2 = 0;  ///< 0 unless selected or hovered
    bool ab_enabled = false;
};
