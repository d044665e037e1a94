/*
 * Settings, safe saving, paths and text encodings are tested on real files. Before each test
 * init() puts a fresh working folder in place, and write() and read() go through it while the code
 * under test uses the same relative names. Most checks compare whole files byte by byte, so that
 * anything changed by accident shows up. Functions that save return an empty text on success and
 * otherwise a message, and after a failed save the old content must still be there.
 */
#include <QtTest>

#ifdef Q_OS_UNIX
#include <sys/resource.h>

#include <csignal>
#endif

#include "runtime/files/paths.h"
#include "runtime/files/safe_file.h"
#include "runtime/files/settings_file.h"
#include "runtime/files/text_codec.h"
#include "support/working_folder.h"

class TestFiles : public QObject {
    Q_OBJECT

  private slots:
    // QTest calls this before each test. emplace() destroys the previous folder before it makes
    // the new one, so no files pass from one test to the next.
    void init() { folder_.emplace(); }

    void settingsKeepWhatIsNotTheirs() {
        write("zadiz.ini",
              "; benim notum\r\n[GENEL]\r\nmedya_version = "
              "7\r\nZoom=100\r\n\r\n[Başka]\nzoom=5\r\n");
        SettingsFile file("zadiz.ini");
        // The key is found without regard to case, and the spelling in the file, "Zoom", stays.
        file.setValue("GENEL", "zoom", "120");
        // An unchanged value leaves its line alone, even the blanks around the equals sign.
        file.setValue("GENEL", "medya_version", "7");
        file.setValue("GENEL", "tektık_ayetgoster", "true");
        file.setValue("YENİ", "a", "");
        // A setting without a key is dropped: no "=1" appears under [Başka].
        file.setValue("Başka", "", "1");
        QCOMPARE(file.save(), "");
        // New keys go behind the last entry of their section, before the blank line; new sections
        // go to the end. Each old line keeps its own line ending.
        QCOMPARE(read("zadiz.ini"),
                 "; benim notum\r\n[GENEL]\r\nmedya_version = 7\r\nZoom=120\r\n"
                 "tektık_ayetgoster=true\r\n\r\n[Başka]\nzoom=5\r\n[YENİ]\r\na=\r\n");
    }

    void settingsReturnAsTheyWereSet() {
        const QStringList values = {
            "C:\\Görüntü\\a=b;c", " iki boşluk ", "\"tırnaklı\"", "", "[GENEL]", "\"", ";"};
        SettingsFile file("zadiz.ini");
        for (int i = 0; i < values.size(); ++i) {
            file.setValue("GENEL", QString("ı%1").arg(i), values[i]);
        }
        // "i0" with a dot is another key than "ı0". The line break becomes a blank, or the rest
        // would be read back as a setting of its own.
        file.setValue("GENEL", "i0", "satır\nsahte=1");
        QCOMPARE(file.save(), "");

        const SettingsFile again("zadiz.ini");
        for (int i = 0; i < values.size(); ++i) {
            QCOMPARE(again.value("genel", QString("ı%1").arg(i), "yok"), values[i]);
        }
        QCOMPARE(again.value("GENEL", "i0"), "satır sahte=1");
        QCOMPARE(again.value("GENEL", "sahte", "yok"), "yok");
    }

    void settingsInWindows1254AreReadAndSavedAsUtf8() {
        write("zadiz.ini", "[GENEL]\ntekt\xfdk_ayetgoster=\xdeule\n");
        SettingsFile file("zadiz.ini");
        // The bytes fd and de are not valid UTF-8 here, so they are read as Windows-1254, where
        // they mean ı and Ş.
        QCOMPARE(file.value("GENEL", "tektık_ayetgoster"), "Şule");
        file.setValue("GENEL", "zoom", "1");
        QCOMPARE(file.save(), "");
        QCOMPARE(read("zadiz.ini"), "[GENEL]\ntektık_ayetgoster=Şule\nzoom=1\n");
    }

    void settingsThatCannotBeReadAreNotReplaced() {
        // A folder under this name cannot be read as a file, whatever rights the user has.
        QVERIFY(QDir().mkdir("zadiz.ini"));
        SettingsFile file("zadiz.ini");
        file.setValue("GENEL", "zoom", "1");
        QVERIFY(file.save().contains("zadiz.ini"));
        QVERIFY(QFileInfo("zadiz.ini").isDir());
    }

    void settingsWithLostLettersAreNotReplaced() {
        // Both files announce an encoding and then break it: a stray byte in UTF-8, half a
        // surrogate pair in UTF-16. Saving would write a replacement for the lost letter, so it
        // has to refuse.
        for (const QByteArray& damaged : {QByteArray("\xef\xbb\xbf[GENEL]\na=\xde\n"),
                                          QByteArray::fromHex("fffe 6100 3d00 22d8 0a00")}) {
            write("zadiz.ini", damaged);
            SettingsFile file("zadiz.ini");
            file.setValue("GENEL", "zoom", "1");
            QVERIFY(file.save().contains("zadiz.ini"));
            QCOMPARE(read("zadiz.ini"), damaged);
        }
    }

#ifdef Q_OS_UNIX
    void saveThatFailsHalfwayKeepsTheOldFile() {
        write("dederev.csv", "old");
        rlimit before;
        getrlimit(RLIMIT_FSIZE, &before);
        // By default this signal ends the process. When it is ignored, the write fails with an
        // error instead.
        signal(SIGXFSZ, SIG_IGN);
        // Only the soft limit is lowered. A lowered hard limit could not be raised again without
        // special rights.
        const rlimit small{10, before.rlim_max};
        // A small file is still in the buffer when it is to take the old one's place.
        for (const int size : {100, 5'000'000}) {
            setrlimit(RLIMIT_FSIZE, &small);
            const QString problem = saveFile("dederev.csv", QByteArray(size, 'x'));
            // The limit is lifted before anything is checked, as it would also hit whatever the
            // test itself writes to a file.
            setrlimit(RLIMIT_FSIZE, &before);

            QVERIFY2(problem.contains("dederev.csv"), qPrintable(problem));
            QCOMPARE(read("dederev.csv"), "old");
        }
        // No half-written temporary file may stay behind.
        QCOMPARE(QDir().entryList(QDir::Files), QStringList("dederev.csv"));
    }
#endif

    void saveKeepsThePermissions() {
        write("a.csv", "old");
        const auto permissions = QFile::ReadOwner | QFile::WriteOwner | QFile::ReadGroup;
        QVERIFY(QFile::setPermissions("a.csv", permissions));
        QCOMPARE(saveFile("a.csv", "new"), "");
        QCOMPARE(read("a.csv"), "new");
        // The two User bits tell what the current user may do and were not part of what was set,
        // so they are masked out.
        QCOMPARE(QFile::permissions("a.csv") & ~(QFile::ReadUser | QFile::WriteUser), permissions);
        QVERIFY(!saveFile("nowhere\\a.csv", "new").isEmpty());
    }

    void pathsWithEitherSeparator() {
        QVERIFY(QDir().mkpath("ses"));
        write("ses/001001.mp3", "");
        QCOMPARE(paths::inProgramFolder("ses\\001001.mp3"),
                 QDir::currentPath() + "/ses/001001.mp3");
        QVERIFY(paths::fileExists("ses\\001001.mp3"));
        QVERIFY(!paths::fileExists("ses"));
        QVERIFY(!paths::fileExists(""));
        // Two dots at the start of a name are no step upwards; only a whole part ".." is.
        QVERIFY(paths::isInProgramFolder("..a.png"));
        QVERIFY(!paths::isInProgramFolder("ses\\..\\..\\a.png"));
    }

    void listsInTurkishOrder() {
        QVERIFY(QDir().mkdir("mealler"));
        for (const char* name : {"Şule.csv", "Sabri.CSV", "Çelik.csv", "Cem.csv", "a.txt"}) {
            write(QString("mealler/") + name, "");
        }
        QStringList names;
        for (const QString& path : paths::list("mealler", "*.csv")) {
            names += QFileInfo(path).completeBaseName();
        }
        // By code point "Çelik" would come after "Sabri". The pattern also finds the ending in
        // capitals.
        QCOMPARE(names, QStringList({"Cem", "Çelik", "Sabri", "Şule"}));
    }

    void turkishBytes() {
        const QString text = "Iğdır, ŞİŞLİ: “çöğür” – 5 €";
        const QByteArray bytes = textcodec::toTurkish(text);
        QCOMPARE(bytes.size(), text.size());
        QCOMPARE(textcodec::fromTurkish(bytes), text);
        // The emoji is two UTF-16 units but gives one question mark.
        QCOMPARE(textcodec::toTurkish("ا😀ş"), "??\xfe");

        QByteArray all;
        for (int i = 0; i < 256; ++i)
            all += char(i);
        // Every byte has to come back, even those that Windows-1254 leaves unassigned.
        QCOMPARE(textcodec::toTurkish(textcodec::fromTurkish(all)), all);
    }

    void decodesWhatItIsGiven() {
        QCOMPARE(textcodec::decode("\xef\xbb\xbfşule"), "şule");
        QCOMPARE(textcodec::decode("şule"), "şule");
        QCOMPARE(textcodec::decode("gen\xe7"), "genç");
        // The size is stated because the text ends in a zero byte that belongs to the last letter.
        QCOMPARE(textcodec::decode(QByteArray("\xff\xfe\x5f\x01u\0", 6)), "şu");
    }

  private:
    void write(const QString& name, const QByteArray& content) { folder_->write(name, content); }
    QByteArray read(const QString& name) const { return folder_->read(name); }

    std::optional<WorkingFolder> folder_;
};

QTEST_GUILESS_MAIN(TestFiles)
#include "tst_files.moc"
