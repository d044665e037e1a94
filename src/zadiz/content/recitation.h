#pragma once
#include <QString>

/// "sestr/002255.mp3": the recitation of a verse in the language "AR" or "TR" within the program
/// folder. Empty for any other language.
QString recitationFile(const QString& language, int sure, int ayet);

/// Takes up a recitation in place of the one before: plays it (1) or leaves it silent (0). Gives
/// its length in milliseconds, 28000 when the file is missing or broken.
int f_play_mp3(const QString& as_file, int ai_play);
