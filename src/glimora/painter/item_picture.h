#pragma once
#include <QIcon>

#include "runtime/draw/device_context.h"

/// The picture of an item, square and sharp at every scale.
class ItemPicture {
  public:
    /// A name that is blank or leads to no picture leaves it empty.
    void load(const QString& name);
    /// Half blended with grey when the item is disabled.
    void draw(const DeviceContext& hdc, QPoint at, int size, bool enabled) const;

  private:
    QIcon icon_;
};
