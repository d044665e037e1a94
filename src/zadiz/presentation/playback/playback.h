#pragma once
#include "zadiz/presentation/playback/player_slot.h"
#include "zadiz/presentation/stage.h"

/// The part of the control window that plays media in the presentation's two players and its slide
/// viewer. All its buttons are hidden; the toolbars raise them. They act on the active player,
/// which the operator chooses in the media window, or on the other one if that alone plays.
class Playback {
    Stage& stage;

  public:
    explicit Playback(Stage& stage);

    CommandButton pb_korvel{stage, "pb_korvel", "Oynat"}, pb_dur{stage, "pb_dur", "Durdur"},
        pb_korvel_arkaplan{stage, "pb_korvel_arkaplan", "Beklet"},
        pb_8{stage, "pb_8", "Arka Planda Oynat"}, p_3{stage, "p_3", "Tam Ekran"},
        pb_5{stage, "pb_5", "Aktif kareye Yansıt/Gizle"};

    // Of player 1 and player 2; PlayerSlot tells what they mean.
    bool ib_korvel = false, ib_korvel2 = false;
    bool ib_medya_arkaplan = false, ib_medya_arkaplan2 = false;
    int il_detaydw_mp = 0, il_detaydw_mp2 = 0;
    // Of the slide viewer: it holds slides, and the box that it covers.
    bool ib_powerpoint = false;
    int il_detaydw_pp = 0;

    /// At the end of a layout: moves players and slide viewer over their boxes, shows those that
    /// play in the foreground, and raises the active one.
    void placePlayers();
    /// Either player is in use, in a box or in the background.
    bool isBusy() const;
    /// Stops both players and the slide viewer.
    void stopAll();
    /// Takes players whose medium has ended off their boxes, for what the audience is sent next.
    void stopEnded();
    /// "Sessiz": silences the active player, or gives it its full volume.
    void switchMute();
    /// "Medya Kontrol": opens the media window, or shows or hides it.
    void switchMediaWindow();

  private:
    void pb_korvel_clicked();
    void pb_5_clicked();
    void pb_dur_clicked();
    void pb_8_clicked();
    void pb_korvel_arkaplan_clicked();
    void p_3_clicked();

    /// Null when gi_aktif_video names no player.
    const PlayerSlot* activeSlot() const;
    /// The same, unless only the other player has what a command acts on.
    const PlayerSlot* activeSlotThat(bool (PlayerSlot::*has)() const) const;
    bool isPlayableChosen() const;
    bool asksBeforeStopping(const PlayerSlot& slot) const;
    bool mayClearActiveBox() const;
    void playOverBox(const PlayerSlot& slot);
    void start(const PlayerSlot& slot);
    void stop(const PlayerSlot& slot);
    void showBoxNumber(const PlayerSlot& slot);
    void showSlides();
    void closeSlides();

    const std::array<PlayerSlot, 2> slots_{{{1, ib_korvel, ib_medya_arkaplan, il_detaydw_mp},
                                            {2, ib_korvel2, ib_medya_arkaplan2, il_detaydw_mp2}}};
};
