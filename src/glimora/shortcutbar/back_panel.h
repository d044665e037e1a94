#pragma once
#include "glimora/shortcutbar/shortcut_part.h"
#include "runtime/draw/colours.h"

/// The framed, plain area behind all other parts of a shortcut bar.
class BackPanel : public ShortcutPart<u_canvas> {
  public:
    explicit BackPanel(QWidget* parent) : ShortcutPart(parent, "st_back") {}

  private:
    void draw(const DeviceContext& hdc) override {
        hdc.rectangle(rect(), colours::resolve(iuo_parent->of_getcolor("BORDER")),
                      colours::resolve(colours::ButtonFace));
    }
};
