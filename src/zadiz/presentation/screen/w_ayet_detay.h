#pragma once
#include <array>

#include "runtime/list/data_window.h"
#include "runtime/media/media_player.h"
#include "runtime/media/slide_viewer.h"
#include "runtime/window/audience_window.h"

/// What the audience sees: eight verse boxes, two media players and a slide viewer on black. The
/// control window arranges and fills them. While the program runs, closing it only hides it. Its
/// timer steps the slide show.
class w_ayet_detay : public TheWindow<w_ayet_detay, AudienceWindow> {
  public:
    /// The rectangles of every box, which Shift and a click put at the pointer in turn.
    static constexpr std::array kHighlights{"rr_secim1", "rr_secim2", "rr_secim3"};
    static constexpr int kHighlightTransparency = 70;

    w_ayet_detay();
    ~w_ayet_detay() override;

    // What is created first lies in front.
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

    /// Stores the zoom of every box and saves the settings.
    int wf_kaydet();
    /// Gives a box the zoom of its setting, or the fitted one, and texts as wide as it is. It goes
    /// by the box's own size, whatever size it is told. The box is drawn again afterwards.
    int wf_resize(int newwidth, int newheight, DataWindow& adw);
    void refit(DataWindow& box) { wf_resize(box.unitWidth(), box.unitHeight(), box); }
    /// After its content has changed: fits a box again while "Ayet Oto. Sığdır" is ticked.
    void refitIfAutomatic(DataWindow& box);
    /// Gives the boxes, and the main window's commentary pane, the look of the settings.
    void wf_set();
    /// Where the slide show goes on: in the active box, or, while that is out of sight or lies
    /// under a film, in the one before or another that the audience sees, if there is any.
    DataWindow& slideBox();
    /// While a film lies over all that the slide show could use, the show rests in silence. As
    /// soon as there is room, it goes on with the current verse. False when there is.
    bool restUnderFilm();
    /// Lets the user drag the window as if by its title bar.
    void wf_move_window();

    // w_ayet_detay_input.cpp
    /// Puts the next highlight where the last click was.
    void wf_secim_kutusu(DataWindow& adw);
    /// Hides the highlights of a box.
    int wf_secim_temizle(DataWindow& adw);
    int wf_key(DataWindow& adw);
    int wf_click(DataWindow& adw);
    void wf_scroll(DataWindow& adw, int al_scroll_pos);
    int wf_lose_focus(DataWindow& adw);

  protected:
    void window_show() override { setTopmost(true); }
    void window_resize() override;
    void window_key(Qt::Key key) override;
    void window_timer() override;
    int window_closequery() override;
    void window_close() override;

  private:
    /// 0 for a list that is none of the boxes.
    int numberOf(const DataWindow& list) const;
    void connectBox(DataWindow& box);
    void storeFittedZooms();
    /// The box lies in the window, and nothing lies over it.
    bool isSeen(const DataWindow* box) const;

    DataWindow* slideBox_ = &dw_ayet_detay;
    bool rests_ = false;         ///< the slide show, under a film
    bool ib_zooming = false;     ///< a box is fitted at the zoom that it shows
    QPoint clickedAt_;           ///< in layout units from the top left of its box
    int ll_secim_kutu_sira = 0;  ///< the highlight placed last in any box, from 1
    /// By box: how far below the top of the scrolled content each highlight was placed.
    std::array<std::array<int, kHighlights.size()>, 9> yy{};
};
