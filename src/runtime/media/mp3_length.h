#pragma once
#include <QByteArray>

/// Milliseconds that an MP3 file plays, 0 when it is none. Adds up the frames themselves, which is
/// right for constant and variable bit rates and for a file that was cut off on its way here.
int mp3Length(const QByteArray& file);

/// It ends inside a frame. A tag behind the last frame is no cut.
bool isMp3Cut(const QByteArray& file);
