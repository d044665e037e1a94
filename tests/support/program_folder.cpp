/*
 * Builds the data folder that a test's program reads: a sura list, a verse list in two copies, and
 * an empty folder for tags. The constructor runs once over the suras and their verses, gathers
 * both texts in memory and then writes them. Each field follows from the sura and verse number
 * alone, so a test can work out what it must find.
 */
#include "support/program_folder.h"

#include <QDir>

namespace {
// Entry 0 belongs to sura 1, so a lookup subtracts one.
constexpr int kVerses[114] = {
    7,   286, 200, 176, 120, 165, 206, 75, 129, 109, 123, 111, 43, 52, 99, 128, 111, 110, 98,
    135, 112, 78,  118, 64,  77,  227, 93, 88,  69,  60,  34,  30, 73, 54, 45,  83,  182, 88,
    75,  85,  54,  53,  89,  59,  37,  35, 38,  29,  18,  45,  60, 49, 62, 55,  78,  96,  29,
    22,  24,  13,  14,  11,  11,  18,  12, 12,  30,  52,  52,  44, 28, 28, 20,  56,  40,  31,
    50,  40,  46,  42,  29,  19,  36,  25, 22,  17,  19,  26,  30, 20, 15, 21,  11,  8,   8,
    19,  5,   8,   8,   11,  11,  8,   3,  9,   5,   4,   7,   3,  6,  3,  5,   4,   5,   6};

QString words(int sure, int ayet) {
    QString text = QStringLiteral("Sure %1 ayet %2 iman edenler").arg(sure).arg(ayet);
    // 2:5 adds up to 7 and gets the ending, 2:4 does not.
    if ((sure + ayet) % 7 == 0) text += QStringLiteral(", sular ve ırmaklar");
    if (ayet % 100 == 0) text += QStringLiteral(" Allah'ın öğüdü");
    return text;
}

/// Made of two syllables, without digits: sura 2 is "Bada".
QString suraName(int sure) {
    static const char* const kSyllables[] = {"ba", "ca", "da", "fe", "ge", "ke",
                                             "li", "mi", "nu", "ru", "sa"};
    // The two digits of the number in base 11: 2 gives 0 and 2, "ba" and "da"; 114 gives 10 and 4,
    // "Sage".
    QString name = QString::fromLatin1(kSyllables[sure / 11]) + kSyllables[sure % 11];
    name[0] = name[0].toUpper();
    return name;
}

// The rivers ending holds a comma, which would split the field without quotes. Quotes inside the
// text are not doubled, so it must hold none.
QString quoted(const QString& text) { return '"' + text + '"'; }
}  // namespace

// Takes 1 to 114 and does not check it.
int ProgramFolder::verseCount(int sure) { return kVerses[sure - 1]; }

ProgramFolder::ProgramFolder() {
    QString suras;
    QString verses =
        "db_id,sure_no,ayet_no,ayet_text,ayet_text2,ayet_text3,ayet_text_arama,ayet_text2_arama,"
        "secim,yildiz,yildiz_secim,etiket,etiket_resim,ilgi,ilgi_resim,aciklama,aciklama_renk,"
        "grup_sira,ust_grup\r\n";
    for (int sure = 1; sure <= 114; ++sure) {
        const QString name = suraName(sure);
        // Sura 2 becomes 2,"Bada",286,Anlam 2,"bada",113,10,1. Unlike the verses, this file has no
        // heading line.
        suras += QStringLiteral("%1,%2,%3,Anlam %1,%4,%5,%6,%7\r\n")
                     .arg(sure)
                     .arg(quoted(name))
                     .arg(verseCount(sure))
                     .arg(quoted(name.toLower()))
                     .arg(115 - sure)
                     .arg(sure * 5)
                     .arg(1 + sure / 4);
        for (int ayet = 1; ayet <= verseCount(sure); ++ayet) {
            const QString text = words(sure, ayet);
            // %4 falls into ayet_text_arama: the text in small letters, with a space for the
            // apostrophe.
            verses += QStringLiteral(
                          "150,%1,%2,%3,\"okunus %1 %2\",,%4,\"okunus %1 %2\",0,bookmark.png,0,,"
                          "kllckety.png,,run2.png,,,,\r\n")
                          .arg(sure)
                          .arg(ayet)
                          .arg(quoted(text), quoted(text.toLower().replace('\'', ' ')));
        }
    }
    write("sureler.csv", suras.toUtf8());
    write("dederev.csv", verses.toUtf8());
    // Same content as dederev.csv, so a test that damages this one leaves the other whole.
    write("dederev_bos.csv", verses.toUtf8());
    // The relative path works because the base class has already made the new folder the current
    // one.
    QDir().mkdir("etiketler");
}
