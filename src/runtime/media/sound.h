#pragma once
#include <QString>

/// One sound at a time, as the recitation needs it.
namespace sound {
/// Starts a file from its beginning; the one that played before stops. A broken file is silent.
void play(const QString& path);
void stop();
bool isPlaying();
/// 0 to 100.
void setVolume(int percent);
/// Milliseconds, read from the frames of an MP3 so that it is there at once and without a sound
/// card; 0 when the file is missing or no MP3.
int lengthOf(const QString& path);
}  // namespace sound
