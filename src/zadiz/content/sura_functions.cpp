/*
 * Answers questions about suras from one table that the functions here share. loadSuraTable()
 * replaces it, and suraTable() makes one without reading a file when there is none yet. The
 * lookups by number find their row through rowOf(), while f_sure_no(const QString&) goes the other
 * way, from a typed name to a number.
 */
#include "zadiz/content/sura_functions.h"

#include "runtime/list/list_layout.h"
#include "zadiz/content/search_filter.h"

namespace {
std::shared_ptr<Table> loadedSuras;

/// 0 when no sura has this number.
int rowOf(int sura) {
    if (!loadedSuras) return 0;
    const auto isAt = [&](int row) { return loadedSuras->value(row, "sure_no").integer() == sura; };
    const int count = loadedSuras->rowCount();
    // In a file sorted by number sura 2 is in row 2, and one comparison is enough. Any other order
    // falls back to the search below.
    if (sura >= 1 && sura <= count && isAt(sura)) return sura;
    for (int row = 1; row <= count; ++row)
        if (isAt(row)) return row;
    return 0;
}

QString textOf(int sura, const QString& column) {
    if (sura == 0) return QStringLiteral("???");
    const int row = rowOf(sura);
    return row ? loadedSuras->value(row, column).text() : QString("");
}
}  // namespace

QString loadSuraTable(const QString& file) {
    // The former table is given up before the file is read, so an error does not bring it back,
    // and a reference from suraTable() must not be kept beyond this call.
    loadedSuras = ListLayout::load("d_sureler")->newTable();
    const ImportResult result = loadedSuras->importFile(file, 1);
    if (!result.error.isEmpty() || result.rows == kSuraCount) return result.error;
    return QString("\"%1\": %2 sure yerine %3 sure var.")
        .arg(file, QString::number(kSuraCount), QString::number(result.rows));
}

const Table& suraTable() {
    if (!loadedSuras) loadedSuras = ListLayout::load("d_sureler")->newTable();
    return *loadedSuras;
}

int suraFigure(int sura, const QString& column) {
    const int row = rowOf(sura);
    return row ? loadedSuras->value(row, column).integer() : 0;
}

QString f_sure_adi(int ai_sure_no) { return textOf(ai_sure_no, QStringLiteral("sure_adi")); }
QString f_sure_meal(int ai_sure_no) { return textOf(ai_sure_no, QStringLiteral("meal")); }
QString f_sure_no(int ai_sure_no) { return f_sure_adi(ai_sure_no); }

QString verseName(int sure, int ayet) { return f_sure_adi(sure) + '-' + QString::number(ayet); }

QString f_sure_adi_meal(int ai_sure_no) {
    const QString name = f_sure_adi(ai_sure_no), meaning = f_sure_meal(ai_sure_no);
    if (ai_sure_no == 0 || name.isEmpty()) return name;
    if (meaning.isNull()) return {};
    return QStringLiteral("%1 / %2 (%3)").arg(QString::number(ai_sure_no), name, meaning);
}

int f_sure_no(const QString& as_sure) {
    const QString typed = suraNameKey(as_sure);
    // Input without a letter or digit has an empty key, which would match the first row with an
    // empty name.
    if (typed.isEmpty()) return 0;

    const Table& suras = suraTable();
    // Both columns of a row are tried before the next row, so of two suras with the same key the
    // one higher up is found.
    for (int row = 1; row <= suras.rowCount(); ++row)
        for (const char* column : {"sure_adi", "sure_adi_ara"})
            if (suraNameKey(suras.value(row, QString(column)).text()) == typed)
                return suras.value(row, "sure_no").integer();
    return 0;
}
