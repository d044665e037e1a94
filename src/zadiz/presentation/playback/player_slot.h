#pragma once
#include "runtime/media/media_player.h"

/// One of the presentation's two media players, with what the control window knows about it.
struct PlayerSlot {
    int number;        ///< 1 or 2
    bool& busy;        ///< started over a box and not stopped since, even if its medium has ended
    bool& background;  ///< plays hidden
    int& hostBox;      ///< the box that it covers; 0 is none

    MediaPlayer& player() const { return playerOf(number); }
    bool isInForeground() const { return busy && !background; }
    bool plays() const { return player().state() != MediaPlayer::Stopped; }  ///< or is paused
    /// Also at the end of its medium, as long as it lies over its box.
    bool isInUse() const { return plays() || isInForeground(); }

    /// A run-time error while the presentation window is not open.
    static MediaPlayer& playerOf(int number);
};
