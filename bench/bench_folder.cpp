/*
 * Builds the folder in which the benchmarks run. The other texts are copied or linked, but the
 * verse table passes through the program's own table class: it is loaded, given tags and
 * favourites in memory, and saved here under the same name. An error text handed to need() ends
 * the process.
 */
#include "bench_folder.h"

#include <QDir>
#include <QFile>

#include "runtime/files/safe_file.h"
#include "runtime/list/list_layout.h"
#include "zadiz/content/verse_records.h"

namespace {
void need(const QString& fault) {
    if (!fault.isEmpty()) qFatal("%s", qPrintable(fault));
}
}  // namespace

BenchFolder::BenchFolder(const QString& texts) {
    QFile::copy(texts + "/sureler.csv", folder_.filePath("sureler.csv"));
    for (const char* linked : {"arapca", "mealler"})
        QFile::link(texts + '/' + linked, folder_.filePath(linked));

    const auto verses = ListLayout::load("d_zadiz")->newTable();
    need(verses->importFile(texts + "/dederev.csv", 2).error);
    for (int i = 0; i < verses->recordCount(); ++i) {
        Record& verse = verses->recordAt(i);
        // The colours repeat after kTags verses: verse 0 gets "|1000", verse 499 "|1499" and verse
        // 500 "|1000" again.
        verses->write(verse, verses->column("etiket"),
                      QStringLiteral("|%1").arg(kFirstColour + i % kTags));
        verses->write(verse, verses->column("yildiz_secim"), i % 10 == 0 ? 1 : 0);
    }
    need(saveVerses(*verses, folder_.filePath("dederev.csv")));

    QString tags;
    // Tag 1 has colour 1000 and tag 500 has 1499, the same range as in the verses, which ties the
    // two together.
    for (int tag = 0; tag < kTags; ++tag)
        tags += QStringLiteral("%1,%2,Etiket %1,Deneme.csv,etiket %1\r\n")
                    .arg(tag + 1)
                    .arg(kFirstColour + tag);
    QDir(path()).mkdir("etiketler");
    need(saveFile(folder_.filePath("etiketler/Deneme.csv"), tags.toUtf8()));
}
