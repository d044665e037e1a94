#pragma once
#include <QString>
#include <functional>

/// A picture or recitation that the current verse needs.
struct WantedFile {
    QString path;                              ///< in the program folder, and on the web host
    std::function<void(const QString&)> tell;  ///< hears how the fetch goes
    QString announcement;                      ///< told as it begins, unless empty
    std::function<void()> use;                 ///< runs when the file is there, or cannot be had
};

/// Fetches a file that is missing in the program folder from the web host, when there is a network.
/// What arrives damaged is not kept, so that it is fetched again the next time.
///
/// Events run meanwhile, and the reader may step on. So only one fetch runs at a time, and of each
/// kind only the file that was wanted last counts: an earlier one is given up and not used. A call
/// made during a fetch returns at once; its file is fetched and used afterwards.
void fetchMissingFile(const WantedFile& file);
