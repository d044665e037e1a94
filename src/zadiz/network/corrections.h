#pragma once
#include <QString>
#include <map>

/// A new translation for one verse, which need not exist.
struct Correction {
    int sure = 0, ayet = 0;
    QString text;
};

/// What the content service says, with tags that stand literally anywhere in its answer:
///
///     <ver_id>12002</ver_id><ver_12001>2||255||The new text</ver_12001>
struct Corrections {
    int newestVersion = 0;  ///< 0 when it is missing or no number
    std::map<int, Correction> byVersion;
};

/// Of a version only the first record counts. One that has not exactly three fields, whose text is
/// longer than a verse may be, or that holds the tag of another version, is left out.
Corrections readCorrections(const QByteArray& utf8);
