#pragma once
#include "glimora/canvas/hover_part.h"
#include "glimora/painter/n_cst_shortcutbar_gradient.h"
#include "glimora/shortcutbar/shortcut_owner.h"

/// A part of the shortcut bar whose background follows the bar's style.
template <class Canvas>
class ShortcutPart : public ThemedPart<ShortcutOwner, n_cst_shortcutbar_gradient, Canvas> {
  public:
    using ThemedPart<ShortcutOwner, n_cst_shortcutbar_gradient, Canvas>::ThemedPart;

  protected:
    int drawingStyle() const override { return this->iuo_parent->of_getstyle(); }
};
