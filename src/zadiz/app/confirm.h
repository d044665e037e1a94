#pragma once
#include "runtime/window/questions.h"

/// Warns of what cannot be undone. True when the user says yes; Enter says no.
inline bool confirm(const QString& question) {
    return questions::ask("UYARI", question, questions::Exclamation, questions::YesNo, 2) == 1;
}
