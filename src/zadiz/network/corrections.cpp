#include "zadiz/network/corrections.h"

#include <QRegularExpression>
#include <QSet>
#include <optional>

#include "zadiz/app/text_functions.h"

namespace {
constexpr int kLongestVerse = 4000;

int newestVersion(const QString& answer) {
    const QString startTag = "<ver_id>";
    const qsizetype start = answer.indexOf(startTag);
    const qsizetype end = start < 0 ? -1 : answer.indexOf("</ver_id>", start);
    return end < 0 ? 0 : answer.first(end).sliced(start + startTag.size()).toInt();
}

std::optional<Correction> readRecord(const QString& record) {
    QStringList fields;
    // Before it is split: a record of nothing but separators would become millions of texts.
    if (record.size() > 2 * kLongestVerse || f_explode(record, "||", fields) != 3) return {};
    // The last field comes with half of the separator in front.
    const Correction correction{fields[0].toInt(), fields[1].toInt(), fields[2].sliced(1)};
    if (correction.text.size() > kLongestVerse) return {};
    return correction;
}
}  // namespace

Corrections readCorrections(const QByteArray& utf8) {
    const QString answer = QString::fromUtf8(utf8);
    Corrections corrections{newestVersion(answer), {}};

    // One pass from tag to tag, so that no answer takes longer than its size.
    static const QRegularExpression tags(R"(<(/?)ver_([1-9]\d{0,9})>)");
    QSet<int> begun;
    int open = 0;
    qsizetype start = 0;
    for (const QRegularExpressionMatch& tag : tags.globalMatch(answer)) {
        const int version = tag.capturedView(2).toInt();
        const bool isEnd = tag.capturedLength(1) > 0;
        if (isEnd && open && version == open) {
            const QString record = answer.sliced(start, tag.capturedStart() - start).trimmed();
            if (const auto correction = readRecord(record))
                corrections.byVersion[version] = *correction;
        }
        open = isEnd || begun.contains(version) ? 0 : version;
        if (open) begun << open;
        start = tag.capturedEnd();
    }
    return corrections;
}
