#include "zadiz/presentation/playback/player_slot.h"

#include "zadiz/presentation/screen/w_ayet_detay.h"

MediaPlayer& PlayerSlot::playerOf(int number) {
    auto* window = the<w_ayet_detay>();
    if (!window) throw RuntimeError(QStringLiteral("Sunum ekranı açık değil."));
    return number == 1 ? window->ole_mp : window->ole_mp2;
}
