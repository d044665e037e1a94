#pragma once
#include <QStringList>

/// What becomes of the text in the reference box after each key.
namespace reference_text {
struct Typing {
    QString text;
    QString completedName;   ///< the sura name that was completed last
    bool erasing = false;    ///< Backspace or Delete is down
    bool quickPick = false;  ///< letters narrow the sura list
};

struct Answer {
    enum Kind {
        Keep,
        Correct,   ///< the text takes the place of the typed one
        Complete,  ///< so does this name of a sura
        Filter,    ///< the sura list shows the names that begin with the text
    } kind = Keep;
    QString text = {};
    bool operator==(const Answer&) const = default;
};

/// The names are the suras' search forms.
Answer answer(const Typing& typing, const QStringList& suraNames);
}  // namespace reference_text
