#include "runtime/media/sound.h"

#include <QAudioOutput>
#include <QCoreApplication>
#include <QMediaPlayer>
#include <QPointer>
#include <QUrl>

#include "runtime/files/paths.h"
#include "runtime/files/safe_file.h"
#include "runtime/media/mp3_length.h"

namespace sound {
namespace {
QPointer<QMediaPlayer> player;
int volume = 100;

void makePlayer() {
    player = new QMediaPlayer(qApp);
    player->setAudioOutput(new QAudioOutput(player));
    // After an error a player holds up the program for a second at every further call.
    QObject::connect(player, &QMediaPlayer::errorOccurred, player, &QObject::deleteLater);
    setVolume(volume);
}
}  // namespace

void play(const QString& path) {
    // Making a player takes long, so the program starts without one.
    if (!player) makePlayer();
    player->setSource(QUrl::fromLocalFile(paths::inProgramFolder(path)));
    player->play();
}

void stop() {
    if (player) player->stop();
}

bool isPlaying() { return player && player->playbackState() == QMediaPlayer::PlayingState; }

void setVolume(int percent) {
    volume = qBound(0, percent, 100);
    if (player) player->audioOutput()->setVolume(float(volume) / 100);
}

int lengthOf(const QString& path) { return mp3Length(readFile(path).value_or(QByteArray())); }
}  // namespace sound
