#pragma once
#include "glimora/header/caption_band.h"
#include "glimora/shortcutbar/shortcut_owner.h"

/// The band at the top of a shortcut bar. The bar decides its style and whether its picture shows.
class u_cst_shortcutheader : public CaptionBand {
  public:
    explicit u_cst_shortcutheader(QWidget* parent) : CaptionBand(parent, "uo_header") {}

    int of_setparent(ShortcutOwner* auo_parent) {
        CaptionBand::of_setparent(bar_ = auo_parent);
        layOut();
        return 1;
    }

  private:
    int drawingStyle() const override { return bar_->of_getstyle(); }
    quint32 frameColour() const override { return bar_->of_getcolor("BORDER"); }
    bool showsPicture() const override { return bar_->showsHeaderImage(); }

    ShortcutOwner* bar_ = nullptr;
};
