#include "zadiz/content/sura_functions.h"

#include "runtime/text.h"
#include "zadiz/mainwindow/w_main.h"

namespace {
/// The main window's complete sura list, as far as it has been loaded.
struct Suras {
    const Table* table = the<w_main>() ? &the<w_main>()->dw_sure_org.table() : nullptr;
    int count = table && table->columns().indexOf("sure_no") >= 0 ? table->rowCount() : 0;

    int numberAt(int row) const { return table->value(row, "sure_no").integer(); }
    /// 0 when no sura has this number. They stand in the order of their numbers, except while the
    /// pick list of names is being filled.
    int rowOf(int number) const {
        if (number >= 1 && number <= count && numberAt(number) == number) return number;
        for (int row = 1; row <= count; ++row)
            if (numberAt(row) == number) return row;
        return 0;
    }
};

QString textOf(int sura, const QString& column) {
    if (sura == 0) return QStringLiteral("???");
    const Suras suras;
    const int row = suras.rowOf(sura);
    return row ? suras.table->value(row, column).text() : QString("");
}
}  // namespace

QString f_sure_adi(int ai_sure_no) { return textOf(ai_sure_no, QStringLiteral("sure_adi")); }
QString f_sure_meal(int ai_sure_no) { return textOf(ai_sure_no, QStringLiteral("meal")); }
QString f_sure_no(int ai_sure_no) { return f_sure_adi(ai_sure_no); }

QString f_sure_adi_meal(int ai_sure_no) {
    const QString name = f_sure_adi(ai_sure_no), meaning = f_sure_meal(ai_sure_no);
    if (ai_sure_no == 0 || name.isEmpty()) return name;
    if (meaning.isNull()) return {};
    return QStringLiteral("%1 / %2 (%3)").arg(QString::number(ai_sure_no), name, meaning);
}

int f_sure_no(const QString& as_sure) {
    // The search box hands "En'âm" over as "En âm".
    const auto letters = [](const QString& name) {
        return lowerText(name.trimmed()).remove(u'\'').remove(u' ');
    };
    QString typed = letters(as_sure);
    constexpr QStringView turkish = u"îâûşıüç", plain = u"iausiuc";
    for (qsizetype i = 0; i < turkish.size(); ++i)
        typed.replace(turkish[i], plain[i]);
    if (typed.isEmpty()) return 0;

    const Suras suras;
    for (int row = 1; row <= suras.count; ++row)
        for (const char* column : {"sure_adi", "sure_adi_ara"})
            if (letters(suras.table->value(row, QString(column)).text()) == typed)
                return suras.numberAt(row);
    return 0;
}
