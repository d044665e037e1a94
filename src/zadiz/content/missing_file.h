#pragma once
#include <functional>

#include "runtime/window/window.h"

/// A picture or recitation that the current verse needs.
struct WantedFile {
    QPointer<Window> window;                   ///< it is not fetched once that is gone
    QString path;                              ///< in the program folder, and on the web host
    std::function<void(const QString&)> tell;  ///< hears how the fetch goes
    QString announcement;                      ///< told as it begins, unless empty
    std::function<void()> use;                 ///< runs when the file is there, or cannot be had
};

/// Fetches a file that is missing in the program folder from the web host, when there is a network.
/// What arrives damaged is not kept, so that it is fetched again the next time.
///
/// The call returns at once; a file that is there has been used by then. Events run during a fetch,
/// and the reader may step on. So only one runs at a time, and of each kind only the file that was
/// wanted last counts: an earlier one is given up and not used.
void fetchMissingFile(const WantedFile& file);

/// A recitation is being fetched, or will be next.
bool isRecitationAwaited();
/// Gives it up, without a message.
void giveUpRecitation();
