#include "zadiz/content/word_meanings.h"

#include <QXmlStreamReader>

#include "runtime/files/safe_file.h"
#include "runtime/list/data_window.h"
#include "runtime/text.h"
#include "zadiz/app/globals.h"
#include "zadiz/content/sura_functions.h"

namespace {
/// More than any verse has; a larger number of words means that the file is broken.
constexpr int kMostWords = 500;
/// More than any word or meaning has, with its markup. Endless ones would take the parser all its
/// stack and the list many seconds.
constexpr qsizetype kMostLetters = 2000;

/// Text of an XML element, with &quot; and its like as the characters they stand for.
QString plainText(const QString& xml) {
    if (!xml.contains('&')) return xml;
    QXmlStreamReader reader("<value>" + xml + "</value>");
    reader.readNextStartElement();
    const QString text = reader.readElementText(QXmlStreamReader::IncludeChildElements);
    return reader.hasError() ? xml : text;
}

/// The entries <data name="key"><value>text</value></data> of a sura's file. They are searched as
/// text: parsing 114 large files would hold up the start for words that are rarely looked at.
class Entries {
  public:
    explicit Entries(int sura)
        : text_(sura >= 1 && sura <= kSuraCount ? gs_kelimeler_sure[size_t(sura)] : QString()) {}

    /// Empty when there is no such entry or no whole value in it.
    QString value(const QString& key) {
        static const QString begin = "<value>", end = "</value>", name = "name=\"";
        const QString entry = name + key + '"';
        // The words of a verse follow one another, so the next one is near.
        qsizetype at = text_.indexOf(entry, last_);
        if (at < 0) at = text_.indexOf(entry);
        if (at < 0) return {};
        last_ = at;

        const qsizetype next = text_.indexOf(name, at + entry.size());
        const qsizetype from = text_.indexOf(begin, at);
        const qsizetype to = text_.indexOf(end, at);
        if (from < 0 || to < from || (next >= 0 && next < from)) return {};
        const qsizetype length = to - from - begin.size();
        if (length > kMostLetters) return {};
        const QString value = text_.mid(from + begin.size(), length);
        return value.contains(begin) ? QString() : plainText(value);
    }

  private:
    const QString text_;
    qsizetype last_ = 0;
};

struct Word {
    QString word, meaning;
};

QList<Word> wordsOf(int sure, int ayet) {
    Entries entries(sure);
    const QString verse = QString::number(ayet);
    const int count = wholeNumber(entries.value(verse + ".cnt"));
    QList<Word> words;
    if (count > kMostWords) return words;
    for (int i = 1; i <= count; ++i) {
        const QString key = QStringLiteral("%1.%2").arg(verse).arg(i);
        const QString word = entries.value(key);
        words << Word{word, entries.value(key + ".desc")};
    }
    return words;
}

QString asLines(const QList<Word>& words, const QString& separator) {
    QString lines;
    for (const auto& [word, meaning] : words)
        lines += word + separator + meaning + "\r\n";
    return lines;
}
}  // namespace

int f_kelimeleri_yukle() {
    for (int sura = 1; sura <= kSuraCount; ++sura) {
        if (const auto content = readFile(QString::asprintf("kelimeler/s_sure_%03d.resx", sura)))
            gs_kelimeler_sure[size_t(sura)] = QString::fromUtf8(*content);
    }
    return 0;
}

QString f_kelimeler(DataWindow& pane, int sure, int ayet) {
    if (sure < 0 || ayet < 0) return "";
    const QList<Word> words = wordsOf(sure, ayet);
    pane.reset();
    for (const auto& [word, meaning] : words) {
        const int row = pane.insertRow();
        pane.setValue(row, "kelime", word);
        pane.setValue(row, "meal", meaning);
    }
    return asLines(words, "\t : ");
}

QString f_kelimeler_compute(int sure, int ayet) {
    return sure < 0 || ayet < 0 ? "" : asLines(wordsOf(sure, ayet), " : ");
}
