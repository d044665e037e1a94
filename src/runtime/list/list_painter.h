#pragma once
#include <QPainter>

#include "runtime/list/band_placer.h"

/// The characters of a text that are marked, counted from 0.
struct Mark {
    const LayoutObject* object = nullptr;
    int start = 0, length = 0;
};

/// Draws what has been placed, on the screen and on paper.
class ListPainter {
  public:
    explicit ListPainter(QPainter& painter) : painter_(painter) {}

    /// The ground of the whole list: colour, shading and picture.
    void ground(const Settings& list, QRect area);
    /// A band at its place, filled over the given width.
    void band(const PlacedBand& band, QPoint at, int width, const Mark& mark = {});
    /// Objects that belong to no strip, from the list's top left.
    void foreground(const PlacedBand& band);
    /// Over a highlighted row.
    void selection(QRect area);

  private:
    void object(const PlacedObject& placed, const Mark& mark);
    void picture(const PlacedObject& placed);
    void rectangle(const PlacedObject& placed);
    void button(const PlacedObject& placed);

    QPainter& painter_;
    QHash<std::pair<QString, QSize>, QPixmap> shown_;  ///< so that no row asks the disk again
};
