#pragma once
#include "zadiz/presentation/stage.h"

/// The part of the control window that plays media in the presentation's two players and its slide
/// viewer. All its buttons are hidden; the toolbars raise them.
class Playback {
    Stage& stage;

  public:
    explicit Playback(Stage& stage) : stage(stage) {}

    CommandButton pb_korvel{stage, "pb_korvel", "Oynat"}, pb_dur{stage, "pb_dur", "Durdur"},
        pb_korvel_arkaplan{stage, "pb_korvel_arkaplan", "Beklet"},
        pb_8{stage, "pb_8", "Arka Planda Oynat"}, p_3{stage, "p_3", "Tam Ekran"},
        pb_5{stage, "pb_5", "Aktif kareye Yansıt/Gizle"};

    /// At the end of a layout: moves players and slide viewer over their boxes, shows those that
    /// play in the foreground, and raises the active one.
    void placePlayers() {}
    /// Either player is in use, in a box or in the background.
    bool isBusy() const { return false; }
    /// Stops both players and the slide viewer.
    void stopAll() {}
    /// "Sessiz": silences the active player, or gives it its full volume.
    void switchMute() {}
    /// "Medya Kontrol": opens the media window, or shows or hides it.
    void switchMediaWindow() {}
};
