#pragma once
#include <optional>

#include "zadiz/network/update_description.h"
#include "zadiz/network/waiting.h"

inline constexpr int kProgramIsCurrent = 10;

/// Offers a newer program version, or else a newer patch, that the web host lists. On Yes it saves,
/// starts the updater and ends the program: gb_kapat is set, no event loop goes on, and nothing may
/// be saved any more, as the updater rewrites "zadiz.ini". Gives kProgramIsCurrent when the host
/// lists this very version and no newer patch, otherwise 0.
int f_prg_guncelleme(const Condition& isUnwanted = {});

/// Fetches "zoret_update.ini" into the program folder. Nothing after a failure or without a
/// network.
std::optional<UpdateDescription> fetchUpdateDescription(const Condition& isUnwanted);

/// Starts "zoret_update.exe" of the program folder and does not wait for it. False when it could
/// not be started, which the user has been told.
bool startUpdater(const QString& argument);
