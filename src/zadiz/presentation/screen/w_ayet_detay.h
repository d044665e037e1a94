#pragma once
#include "runtime/list/data_window.h"
#include "runtime/media/media_player.h"
#include "runtime/media/slide_viewer.h"
#include "runtime/window/window.h"

/// What the audience sees: eight verse boxes, two media players and a slide viewer on black. The
/// control window arranges and fills them. While the program runs, closing it only hides it.
class w_ayet_detay : public TheWindow<w_ayet_detay> {
  public:
    w_ayet_detay();

    MediaPlayer ole_mp2{this, "ole_mp2"}, ole_mp{this, "ole_mp"};
    DataWindow dw_ayet_detay{this, "dw_ayet_detay", "d_ayet_detay2"},
        dw_ayet_detay2{this, "dw_ayet_detay2", "d_ayet_detay2"},
        dw_ayet_detay3{this, "dw_ayet_detay3", "d_ayet_detay2"},
        dw_ayet_detay4{this, "dw_ayet_detay4", "d_ayet_detay2"},
        dw_ayet_detay5{this, "dw_ayet_detay5", "d_ayet_detay2"},
        dw_ayet_detay6{this, "dw_ayet_detay6", "d_ayet_detay2"},
        dw_ayet_detay7{this, "dw_ayet_detay7", "d_ayet_detay2"},
        dw_ayet_detay8{this, "dw_ayet_detay8", "d_ayet_detay2"};
    SlideViewer ole_pp{this, "ole_pp"};
    /// The boxes by number, from 1.
    const std::array<DataWindow*, 9> boxes{nullptr,         &dw_ayet_detay,  &dw_ayet_detay2,
                                           &dw_ayet_detay3, &dw_ayet_detay4, &dw_ayet_detay5,
                                           &dw_ayet_detay6, &dw_ayet_detay7, &dw_ayet_detay8};

    /// Gives the boxes the look of the settings.
    void wf_set() {}
    /// Hides the highlights of a box.
    int wf_secim_temizle(DataWindow& /*adw*/) { return 0; }

  protected:
    void window_show() override { setTopmost(true); }
    void window_resize() override;
    void window_key(Qt::Key key) override;
    int window_closequery() override;
    void window_close() override;
};
