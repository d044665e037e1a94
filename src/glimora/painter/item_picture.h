#pragma once
#include <QIcon>

#include "runtime/draw/device_context.h"

/// The picture of an item, made to fit into the middle of a square of any size and sharp at every
/// scale.
class ItemPicture {
  public:
    ItemPicture() = default;
    explicit ItemPicture(const QString& name) { load(name); }

    /// A name that is blank or leads to no picture leaves it empty.
    void load(const QString& name);
    /// Half blended with grey when the item is disabled.
    void draw(const DeviceContext& hdc, QPoint at, int size, bool enabled) const;

  private:
    QIcon icon_;
    /// As it was drawn last, for a square of that many dots of the screen.
    mutable QPixmap fitted_;
    mutable int dots_ = 0;
};
