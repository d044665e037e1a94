#pragma once
#include <QPolygon>

/// The geometry of one style of tabs, in pixels of the strip.
struct TabStyle {
    /// A tab as the row reaches it.
    struct Place {
        int x;      ///< where the tab before it has left off
        int width;  ///< of its caption and picture
        bool onTop, isFirst, isSelected;

        int pick(int onTheTop, int atTheBottom) const { return onTop ? onTheTop : atTheBottom; }
    };
    struct Shape {
        QPolygon outline;
        int contentX;
        int next;  ///< where it leaves off
    };

    int start;
    int roomWithPicture, roomWithout;  ///< added to the caption's width
    Shape (*shape)(const Place&);

    /// By the numbers of u_cst_tabcontrol::Style; null for any other.
    static const TabStyle* of(int style);
};
