#pragma once
#include <QString>

class Table;

inline constexpr int kSuraCount = 114;

/// Reads the table of suras anew. Gives an empty text, or what is wrong with the file.
QString loadSuraTable(const QString& file);
/// With the columns of d_sureler, in the order of the file. No list shows or sorts it.
const Table& suraTable();
/// "ayet_sayisi", "nuzul_no", "sayfa_no" or "cuz_no" of a sura; 0 when there is no such sura.
int suraFigure(int sura, const QString& column);

/// A sura's name and what it means. A number that is not in the table gives an empty text, 0 gives
/// "???". Both are quick enough for every painted row, and known to list expressions, where null
/// counts as 0.
QString f_sure_adi(int ai_sure_no);
QString f_sure_meal(int ai_sure_no);
/// "Bakara-255"
QString verseName(int sure, int ayet);
/// "2 / Bakara (Sığır)"
QString f_sure_adi_meal(int ai_sure_no);
/// The name, like f_sure_adi().
QString f_sure_no(int ai_sure_no);
/// The number of the sura whose name or search form a typed name is, however it is written (see
/// suraNameKey). 0 when there is none.
int f_sure_no(const QString& as_sure);
