#pragma once
#include <QString>
#include <functional>

/// Fetches a picture or recitation that is missing in the program folder from the maker's web host,
/// when there is a network, and tells how it went. What arrives damaged is not kept,
/// so that it is fetched again the next time.
///
/// Events run meanwhile: afterwards another verse may be current, or the main window closed.
void fetchMissingFile(const QString& path, const std::function<void(const QString&)>& tell,
                      const QString& announcement = {});
