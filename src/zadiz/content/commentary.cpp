/*
 * Obtains commentaries in two independent ways, both by cutting text between known marks. One
 * reads a single verse's file on each call, the other splits one large text into table rows.
 */
#include "zadiz/content/commentary.h"

#include "runtime/files/safe_file.h"
#include "runtime/files/text_codec.h"
#include "runtime/rows/table.h"
#include "runtime/window/posted.h"
#include "zadiz/content/sura_functions.h"

QString f_tefsir(int ai_sure, int ai_ayet) {
    static const QString basmala = "Bismillâhirrahmânirrahîm";
    const auto content =
        readFile(QString::asprintf("tefsir/%03d/%03d-%03d.txt", ai_sure, ai_sure, ai_ayet));
    if (!content) return "";
    const QString text = textcodec::decode(*content);

    const qsizetype first = text.indexOf(basmala);
    // The search resumes one character on, or it would find the first basmala again. With fewer
    // than two the answer is empty.
    const qsizetype second = first < 0 ? -1 : text.indexOf(basmala, first + 1);
    if (second < 0) return "";
    const qsizetype third = text.indexOf(basmala, second + 1);
    // A length of -1 takes everything up to the end.
    return text.mid(second, third < 0 ? -1 : third - second);
}

namespace {
/// From a mark, which belongs to it, to another one. Null when one of them is missing.
QByteArray between(const QByteArray& text, const QByteArray& first, const QByteArray& last,
                   qsizetype from) {
    const qsizetype begin = text.indexOf(first, from);
    // The closing mark is left out of the result and is looked for only behind the start of the
    // opening one.
    const qsizetype end = begin < 0 ? -1 : text.indexOf(last, begin + 1);
    return end < 0 ? QByteArray() : text.mid(begin, end - begin);
}

// The order of the steps matters. A full stop swallows one line break before double breaks are
// halved, so "a.\r\n\r\nb" becomes "a.\r\nb"; with the last two steps swapped, it would end as
// "a.b".
QString tidied(QByteArray text) {
    text.replace("  ", "")
        .replace("\r\n\r\n\r\n\r\n", "\r\n\r\n")
        .replace("\r\n:", ":")
        .replace(".\r\n", ".")
        .replace("\r\n\r\n", "\r\n");
    return QString::fromUtf8(text);
}
}  // namespace

void importCommentaries(const QByteArray& combined, Table& commentaries) {
    static const QByteArray label = "Âyet -";
    for (int sura = 1; sura <= kSuraCount; ++sura) {
        // The closing bracket keeps sura 1 from matching "(12)".
        const QByteArray mark = '(' + QByteArray::number(sura) + ')';
        for (qsizetype at = combined.indexOf(mark); at >= 0; at = combined.indexOf(mark, at + 1)) {
            // Both parts are sought from the sura's mark onwards, each on its own.
            const QByteArray number = between(combined, label, "\r\n", at);
            const QByteArray text = between(combined, "Kelime Kelime", "c:\\", at);
            if (number.isNull() || text.isNull()) break;  // nor has any mark after this one
            // "Âyet - 255" loses its label, counted in bytes, and gives 255. Text that is no
            // number gives 0 and is passed over.
            const int verse = number.mid(label.size()).trimmed().toInt();
            if (verse < 1) continue;
            const int row = commentaries.insertRow();
            commentaries.setValue(row, "sure_no", sura);
            commentaries.setValue(row, "ayet_no", verse);
            commentaries.setValue(row, "tefsir", tidied(text));
            // Events run after each row, so their handlers must leave both arguments of this
            // function alive.
            yield(false);
        }
    }
}
