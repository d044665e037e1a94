#pragma once
#include "glimora/toolbar/u_cst_toolbarstripitem.h"

/// An etched line between groups of buttons.
class u_cst_toolbarstripseparator : public u_cst_toolbarstripitem {
  public:
    explicit u_cst_toolbarstripseparator(QWidget* parent);

    int of_drawline();

  protected:
    void draw(const DeviceContext& hdc) override;
};
