/*
 * Builds the path of a verse's recording and takes up a recording in the sound output, measuring
 * its length for the caller.
 */
#include "zadiz/content/recitation.h"

#include "runtime/files/paths.h"
#include "runtime/media/sound.h"

QString recitationFile(const QString& language, int sure, int ayet) {
    const QString folder = language == "AR" ? "ses" : language == "TR" ? "sestr" : "";
    if (folder.isEmpty()) return folder;
    // Sura 1, verse 7 in "AR" gives "ses/001007.mp3".
    return QStringLiteral("%1/%2%3.mp3")
        .arg(folder)
        .arg(sure, 3, 10, QChar('0'))
        .arg(ayet, 3, 10, QChar('0'));
}

int f_play_mp3(const QString& as_file, int ai_play) {
    constexpr int kUnknownLength = 28000;
    // This comes before the check for the file, so a missing one also ends the previous
    // recitation.
    sound::stop();
    if (!paths::fileExists(as_file)) return kUnknownLength;
    if (ai_play == 1) {
        sound::setVolume(100);
        sound::play(as_file);
    }
    const int length = sound::lengthOf(as_file);
    return length > 0 ? length : kUnknownLength;
}
