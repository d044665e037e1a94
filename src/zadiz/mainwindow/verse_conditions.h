#pragma once
#include <QString>

/// Conditions and the order for the verse table, and for the lists that name their columns alike.

inline QString suraIs(int sure) { return QStringLiteral("sure_no = %1").arg(sure); }
inline QString verseIs(int sure, int ayet) {
    return suraIs(sure) + QStringLiteral(" and ayet_no = %1").arg(ayet);
}

inline constexpr char kTextOrder[] = "sure_no A, ayet_no A";
