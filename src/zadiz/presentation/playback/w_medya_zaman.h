#pragma once
#include "glimdeck/u_cst_toolbarstrip.h"
#include "runtime/media/media_player.h"
#include "runtime/window/button.h"
#include "runtime/window/spin_edit.h"
#include "runtime/window/static_text.h"
#include "runtime/window/track_bar.h"
#include "runtime/window/window.h"

class Stage;

/// "Medya Zaman", the operator's view of the presentation's two players: a silent preview of each,
/// and the time and seek bar of the active one, which a click on a preview chooses. It stays in
/// front of the control window, which runs its toolbar's commands. While the program runs, closing
/// it only hides it.
class w_medya_zaman : public TheWindow<w_medya_zaman> {
    static constexpr PlayerSettings kPreview{
        .autoStart = true, .volume = 50, .muted = true, .stretched = false};

  public:
    explicit w_medya_zaman(Stage& stage);

    StaticText st_arkaplan2{this, "st_arkaplan2"}, st_arkaplan1{this, "st_arkaplan1"},
        st_kutu2{this, "st_kutu2", "-"}, st_kutu1{this, "st_kutu1", "-"},
        st_ses2{this, "st_ses2", "Sessiz"}, st_ses1{this, "st_ses1", "Sessiz"},
        st_durum2{this, "st_durum2", "---"}, st_durum1{this, "st_durum1", "---"};
    MediaPlayer ole_2{this, "ole_2", kPreview}, ole_1{this, "ole_1", kPreview};
    TrackBar htb_1{this, "htb_1", Qt::Horizontal, 0, 100};
    Button cb_1{this, "cb_1", "Git"};
    SpinEdit em_saniye{this, "em_saniye", 2, 99, EditMask::GoOn},
        em_dakika{this, "em_dakika", 2, 99, EditMask::GoOn},
        em_saat{this, "em_saat", 2, 99, EditMask::GoOn};
    StaticText st_zaman{this, "st_zaman", "00:00:00/00:00:00"};
    u_cst_toolbarstrip uo_1{this, "uo_1"};
    StaticText r_1{this, "r_1"}, r_2{this, "r_2"};

    /// The controls of one player.
    struct Half {
        int number;
        MediaPlayer& preview;
        StaticText &frame, &box, &mute, &background, &file;
    };
    /// Null for a number other than 1 and 2; the functions below then touch no player.
    const Half* half(int number) const;

    /// Makes a player the active one.
    int wf_mp_click(int ai_no);
    /// Plays the chosen medium in a preview, and makes its player the active one.
    int wf_mp_play(int ai_no);
    void wf_mp_stop(int ai_no);
    /// Moves the active player and its preview to so many seconds.
    void wf_set_position(int position);

  protected:
    void window_open() override;
    void window_timer() override;
    int window_closequery() override;

  private:
    void setUp(const Half& half);
    void setUpTime();
    void cb_1_clicked();

    Stage& stage;
    const std::array<Half, 2> halves_{
        {{1, ole_1, r_1, st_kutu1, st_ses1, st_arkaplan1, st_durum1},
         {2, ole_2, r_2, st_kutu2, st_ses2, st_arkaplan2, st_durum2}}};
};
