#pragma once
#include "runtime/window/button.h"
#include "runtime/window/line_edit.h"
#include "runtime/window/static_text.h"
#include "runtime/window/window.h"

/// Asks for the name of a new tag group, makes it and chooses it in the tag manager.
class w_grup_ekle : public TheWindow<w_grup_ekle> {
  public:
    explicit w_grup_ekle(QWidget* parent);

    StaticText st_1{this, "st_1", "Grup Adı"};
    LineEdit sle_1{this, "sle_1"};
    Button cb_1{this, "cb_1", "Ekle"};

  private:
    void cb_1_clicked();
};
