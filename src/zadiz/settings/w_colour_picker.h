#pragma once
#include "runtime/window/button.h"
#include "runtime/window/window.h"
#include "zadiz/settings/u_colour_picker.h"

/// The colour dialog. It takes a colour from gs_tasi, as decimal text, and leaves its answer there.
/// "Tamam", Enter and Escape all confirm; only the close box leaves gs_tasi as it was.
///
///     gs_tasi = colour;
///     openWindow<w_colour_picker>(this).runModal();
class w_colour_picker : public TheWindow<w_colour_picker> {
  public:
    explicit w_colour_picker(QWidget* parent);

    Button cb_cancel{this, "cb_cancel", "Tamam"};
    Button cb_select{this, "cb_select", "Copy &Code"};  ///< hidden; a double click presses it
    u_colour_picker uo_cp{this, "uo_cp"};

  protected:
    void window_open() override { setTopmost(true); }

  private:
    void cb_cancel_clicked();
    void cb_select_clicked();
};
