#pragma once
#include "runtime/list/data_window.h"
#include "runtime/window/button.h"
#include "runtime/window/static_text.h"
#include "runtime/window/window.h"

/// Lists the machine's fonts, and adds and removes font files for as long as the program runs; they
/// stay when the window closes. No command opens it.
class w_fontlist : public TheWindow<w_fontlist> {
  public:
    w_fontlist();

    Button cb_5{this, "cb_5", "Load Fonts"}, cb_2{this, "cb_2", "Select Font File"},
        cb_3{this, "cb_3", "Add Font"}, cb_4{this, "cb_4", "Remove Font"},
        cb_1{this, "cb_1", "Close"};
    StaticText st_4{this, "st_4", "Existing Fonts"}, st_6{this, "st_6", "New Font Name"},
        st_5{this, "st_5", "New Font Example"};
    StaticText st_1{this, "st_1"};  ///< the chosen file
    StaticText st_2{this, "st_2"};  ///< the name of the added font
    StaticText st_3{this, "st_3"};  ///< a word in that font
    DataWindow dw_1{this, "dw_1", "d_fontname"};

  private:
    void cb_5_clicked();
    void cb_2_clicked();
    void cb_3_clicked();
    void cb_4_clicked();
    void showSample();

    QString is_fontname;  ///< of the font that was added last
};
