#include "runtime/media/sound.h"

#include "runtime/files/safe_file.h"
#include "runtime/media/decoder.h"
#include "runtime/media/mp3_length.h"
#include "runtime/window/questions.h"

namespace sound {
namespace {
QPointer<Decoder> decoder;
int volume = 100;

void ended(Decoder::Outcome outcome) {
    decoder = nullptr;
    // Said at every verse, it would make reading impossible.
    static bool said = false;
    if (outcome == Decoder::NoLibrary && !std::exchange(said, true))
        questions::ask("HATA", Decoder::explain(outcome, {}), questions::Stop);
}
}  // namespace

void play(const QString& path) {
    stop();
    decoder = Decoder::open({.address = path, .volume = volume, .pictures = false});
    decoder->onEnd = ended;
}

void stop() {
    if (decoder) decoder->close();
    decoder = nullptr;
}

bool isPlaying() { return decoder; }

void setVolume(int percent) {
    volume = qBound(0, percent, 100);
    if (decoder) decoder->setVolume(volume);
}

int lengthOf(const QString& path) { return mp3Length(readFile(path).value_or(QByteArray())); }
}  // namespace sound
