#pragma once
#include <QString>

inline constexpr int kSuraCount = 114;

/// Suras by number and by name, from the main window's complete sura list. A number that is not
/// there gives an empty text, 0 gives "???". All but the last are quick enough for every painted
/// row. f_sure_adi and f_sure_meal are also known to list expressions, where null counts as 0.
QString f_sure_adi(int ai_sure_no);
QString f_sure_meal(int ai_sure_no);
/// "2 / Bakara (Sığır)"
QString f_sure_adi_meal(int ai_sure_no);
/// The name, like f_sure_adi().
QString f_sure_no(int ai_sure_no);
/// The number of the sura whose name or search form a typed name is, in any letter case and with or
/// without Turkish letters other than ğ and ö. 0 when there is none.
int f_sure_no(const QString& as_sure);
