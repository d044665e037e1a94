// Start-up, general functions, settings, error log and the small windows.
#include <QDir>
#include <QLocale>
#include <QScrollBar>
#include <QWindow>
#include <QtTest>

#include "main_window.h"
#include "runtime/window/keys.h"
#include "support/answers.h"
#include "support/program_folder.h"
#include "zadiz/app/file_functions.h"
#include "zadiz/app/globals.h"
#include "zadiz/app/list_functions.h"
#include "zadiz/app/text_functions.h"
#include "zadiz/app/uo_dw_giris.h"
#include "zadiz/app/w_bilgi.h"
#include "zadiz/app/w_splash.h"
#include "zadiz/zadiz.h"

// Runs the program's start, closing, settings, text and file helpers, error log and small windows
// and checks what they leave behind. Tests that touch files make a ProgramFolder, in which the
// relative paths used here then resolve, and Answers stands in for the user: it gives the replies
// and records the messages. Slots whose names end in _data supply the rows for the slot of the
// same name without that ending. Settings, the active verse and the loading flag are globals, so
// they outlive a single test. Windows are reached through the<T>(), which is null once a window
// has gone.
class tst_app : public QObject {
    Q_OBJECT

  private slots:
    // Both columns hold "sura:verse". A verse beyond the sura's end falls back to verse 1 of that
    // sura, so 2:999 gives 2:1. A sura that is absent, no number or above 114 falls back to 1:1.
    void startsOnTheLastReadVerse_data() {
        QTest::addColumn<QString>("saved");
        QTest::addColumn<QString>("current");
        for (const auto& [saved, current] : {std::pair("36:12", "36:12"),
                                             {":", "1:1"},
                                             {"115:1", "1:1"},
                                             {"2:999", "2:1"},
                                             {"x:-3", "1:1"}})
            QTest::newRow(saved) << saved << current;
    }
    void startsOnTheLastReadVerse() {
        QFETCH(QString, saved);
        const ProgramFolder folder;
        const Answers answers;
        // The part before the first colon becomes the sura and the rest the verse. For ":" both
        // are empty, so the keys are there but have no values.
        folder.write("zadiz.ini", QString("[GENEL]\nweb_guncelleme_versiyonu=12034\n"
                                          "son_okunan_sure=%1\nson_okunan_ayet=%2\n")
                                      .arg(saved.section(':', 0, 0), saved.section(':', 1))
                                      .toUtf8());
        QVERIFY(startProgram());
        w_main& main = *the<w_main>();
        const int row = main.dw_zadiz.currentRow();
        // QTEST compares with the "current" column of the running data row.
        QTEST(main.dw_zadiz.text(row, "sure_no") + ':' + main.dw_zadiz.text(row, "ayet_no"),
              "current");
        // The global text has to follow the row that start-up made current.
        QCOMPARE(is_aktif_ayet, main.dw_zadiz.text(row, "ayet_text"));
        // The last part of the title is the number read from the ini file above.
        QVERIFY(main.windowTitle().endsWith(" 2.9.4 12034"));
        QVERIFY(main.isShown() && !the<w_splash>() && !ib_loading);
        QVERIFY(QDir("ses").exists() && QDir("sestr").exists() && QDir("arapca").exists());
        main.requestClose();
        // Checked after closing, so a message raised while starting, running or closing would show
        // up here.
        QCOMPARE(answers.texts(), QStringList());
    }

    /// As a spreadsheet may leave it.
    void versesAreInOrderWhateverTheirFileHas() {
        const ProgramFolder folder;
        const Answers answers;
        QByteArrayList lines = folder.read("dederev.csv").split('\n');
        // The split leaves an empty piece after the final line end. Leaving out the first and last
        // elements reverses the verses but keeps the header on top and the line end at the bottom.
        std::reverse(lines.begin() + 1, lines.end() - 1);
        folder.write("dederev.csv", lines.join('\n'));
        QVERIFY(startProgram());
        w_main& main = *the<w_main>();
        // Verse 1 of the first sura now stands last in the file, so row 1 can only be right if the
        // program sorts what it reads.
        QCOMPARE(main.dw_zadiz.number(1, "ayet_no"), 1);
        main.wf_islem("Sonraki Sure");
        QCOMPARE(main.dw_zadiz.number(286, "ayet_no"), 286);
        main.requestClose();
    }

    void damagedFile_data() {
        QTest::addColumn<QString>("file");
        QTest::addColumn<QByteArray>("content");  // null: the file is missing
        QTest::addColumn<QString>("told");
        const ProgramFolder folder;
        const QByteArray verses = folder.read("dederev.csv"), suras = folder.read("sureler.csv");
        // Start of the last verse's line. Cutting there removes one whole verse, 6235 instead of
        // 6236, and leaves a proper line end.
        const qsizetype lastLine = verses.lastIndexOf("150,114,6,");
        // Works on a copy, so each case starts from the sound file.
        const auto changed = [&](const char* old, const char* with) {
            return QByteArray(verses).replace(old, with);
        };
        // A power cut leaves such zeros, here within one text.
        const qsizetype text = verses.indexOf("150,2,7,") + 8;
        // The prefix "150,2,7," has 8 bytes, so the zeros start within the verse text. Nine bytes
        // are swapped for nine, which keeps the file's length. The line told is 15: one header,
        // seven verses of sura 1 and seven of sura 2.
        const QByteArray zeros = verses.left(text) + QByteArray(9, '\0') + verses.mid(text + 9);
        const struct {
            const char *name, *file;
            QByteArray content;
            const char* told;
        } cases[] = {
            {"empty", "dederev.csv", "", "6236 ayet yerine 0 ayet"},
            {"cut between lines", "dederev.csv", verses.left(lastLine), "yerine 6235 ayet"},
            {"cut in the last line", "dederev.csv", verses.chopped(20), "6237. satır"},
            {"a verse twice", "dederev.csv", verses + verses.mid(lastLine), "yerine 6237 satır"},
            {"no number", "dederev.csv", changed("150,1,2,", "150,1,iki,"), "3. satır"},
            {"no UTF-8", "dederev.csv", changed("ğ", "\xf0"), "UTF-8"},
            {"zeros", "dederev.csv", zeros, "15. satır: sıfırlanmış"},
            {"foreign", "dederev.csv", suras, "satır"},
            {"suras missing", "sureler.csv", {}, "bulunamadı"},
            {"suras cut", "sureler.csv", suras.left(suras.indexOf("\n3,") + 1), "yerine 2 sure"},
            {"suras foreign", "sureler.csv", "<html>404</html>", "1. satır"},
        };
        for (const auto& damage : cases)
            QTest::newRow(damage.name) << damage.file << damage.content << damage.told;
    }
    /// The file is named once, the program can be used and closed, and the file is as it was.
    void damagedFile() {
        QFETCH(QString, file);
        QFETCH(QByteArray, content);
        QFETCH(QString, told);
        const ProgramFolder folder;
        const Answers answers;
        // Gives the comparison a second translation to show when the verses themselves could be
        // read.
        folder.write("mealler/Ali.csv", "7,1,1,Ali\r\n");
        // Both branches of the conditional must have the same type, hence the cast of remove()'s
        // result to void.
        content.isNull() ? void(QFile::remove(file)) : folder.write(file, content);
        QVERIFY(startProgram());
        w_main& main = *the<w_main>();
        main.wf_islem("Meal Kıyaslama");
        // Whether a comparison opens depends on which file is damaged. If it does, the first row
        // has to belong to data set 150, the one in dederev.csv.
        if (main.ib_meal_kiyas) QCOMPARE(main.dw_zadiz.number(1, "db_id"), 150);
        // These commands run with verses or suras possibly absent. They must neither fail nor
        // raise a second message, which the count below would reveal.
        for (const char* command : {"Tefsir", "Normal Görünüme Dön", "Sonraki Sure", "Kaydet"})
            main.wf_islem(command);
        QVERIFY(main.requestClose());

        QCOMPARE(answers.asked.size(), 1);
        const QString message = answers.asked[0].text;
        QVERIFY2(message.contains(folder.path(file)) && message.contains(told),
                 qPrintable(message));
        // The commands above include "Kaydet", and still the damaged file must not be rewritten.
        // Null and empty byte arrays compare equal, so the missing file passes when reading it
        // gives nothing.
        QVERIFY(folder.read(file) == content);
    }

    void onlyASoundCopyIsNamed() {
        const ProgramFolder folder;
        const QByteArray sound = folder.read("dederev.csv"), cut = sound.chopped(20);
        folder.write("dederev.csv", cut);
        // The main file stays cut in both passes; only the copy beside it changes. Answers is made
        // anew each time, so its first text belongs to this start.
        for (const QByteArray& copy : {sound, cut}) {
            folder.write("yedek.dederev.csv", copy);
            const Answers answers;
            QVERIFY(startProgram());
            QVERIFY(the<w_main>()->requestClose());
            // value(0) gives an empty string if nothing was told, so the sound pass then fails
            // instead of reading past the list. The name is expected in the first pass and must be
            // absent in the second.
            QCOMPARE(answers.texts().value(0).contains("yedek.dederev.csv"), copy == sound);
        }
    }

    void replace_data() {
        QTest::addColumn<QString>("source");
        QTest::addColumn<QString>("old");
        QTest::addColumn<QString>("with");
        QTest::addColumn<bool>("ignoreCase");
        QTest::addColumn<QString>("result");
        QTest::newRow("plain") << "abcabc"
                               << "b"
                               << "X" << false << "aXcaXc";
        // The first match uses up two letters and one is left: "aaa" becomes "b" and "a".
        QTest::newRow("no overlap") << "aaa"
                                    << "aa"
                                    << "b" << false << "ba";
        // The replacement contains the text sought. Searching it again would find a new match each
        // time and not end.
        QTest::newRow("holds the old text") << "aXa"
                                            << "a"
                                            << "aa" << false << "aaXaa";
        // The first two bars become one, and the third follows it. Going over the result again
        // would join these into a single bar.
        QTest::newRow("not searched again") << "|||"
                                            << "||"
                                            << "|" << false << "||";
        QTest::newRow("any case") << "Ab AB ab"
                                  << "ab"
                                  << "x" << true << "x x x";
        // Lower-casing İ in Unicode gives two characters, so a position found in a lower-cased
        // copy would lie two places too far after "İİ". The match has to be cut from the original
        // text at its own place.
        QTest::newRow("İ keeps places") << "İİ ŞAŞ"
                                        << "şaş"
                                        << "z" << true << "İİ z";
        // Null and empty strings compare equal, so this expects a result without characters.
        QTest::newRow("null") << "a"
                              << "a" << QString() << false << QString();
    }
    void replace() {
        QFETCH(QString, source);
        QFETCH(QString, old);
        QFETCH(QString, with);
        QFETCH(bool, ignoreCase);
        QTEST(f_replace_text(source, old, with, ignoreCase), "result");
    }

    // The result is the number of pieces, or 0 when the separator does not occur. Pieces are
    // written over the front of the caller's list and the rest stays: "|12|" fills three places,
    // and "4" and "5" remain from before. Callers must go by the count, not by the list's size.
    void explode() {
        QStringList pieces = {"1", "2", "3", "4", "5"};
        QCOMPARE(f_explode("abc", "|", pieces), 0);
        QCOMPARE(f_explode("|12|", "|", pieces), 3);
        QCOMPARE(pieces, (QStringList{"", "12", "", "4", "5"}));
        QCOMPARE(f_explode("2||255||metin", "||", pieces), 3);
        QCOMPARE(pieces.mid(0, 3), (QStringList{"2", "255", "|metin"}));
    }

    void fold() {
        QCOMPARE(f_turkish_char_replace("Şirin ÖĞÜT IŞIK İÇ â"), "sirin ogut isik ic â");
    }

    void paths() {
        QCOMPARE(f_file_ext("  C:\\a\\b.png  "), "png");
        QCOMPARE(f_path_to_file("C:\\Medya/film.avi"), "film.avi");
        const ProgramFolder folder;
        folder.write("medya/b/1.txt", "x");
        folder.write("medya/a.txt", "x");
        // The link leads back to its own parent folder. Following it would list the same files
        // over and over.
        QFile::link(folder.path("medya"), folder.path("medya/b/loop"));
        QCOMPARE(f_file_list("medya").as_file,
                 (QStringList{folder.path("medya/a.txt"), folder.path("medya/b/1.txt")}));
        QVERIFY(f_file_list("yok").as_file.isEmpty());
        // A missing file is reported by this word in place of a date.
        QCOMPARE(f_get_file_date("yok"), "HATA");
        QFile file("medya/a.txt");
        // setFileTime() works only on an open file.
        QVERIFY(file.open(QIODevice::ReadWrite));
        file.setFileTime(QDateTime({2014, 3, 7}, {21, 5, 2}), QFile::FileModificationTime);
        // Month comes before day: 7 March gives 03/07. The backslash in the path is accepted as
        // well.
        QCOMPARE(f_get_file_date("medya\\a.txt"), "03/07/2014 21:05:02");
    }

    void run() {
        // With waiting switched on, the result is the exit code of the program that was run.
        QCOMPARE(f_run("sh -c \"exit 3\"", 1, true), 3);
        // A program that cannot be started has to throw in both modes, also when nobody waits for
        // its end.
        for (bool wait : {true, false})
            QVERIFY_THROWS_EXCEPTION(RuntimeError, f_run("./yok", 1, wait));
    }

    void settings() {
        const ProgramFolder folder;
        f_settings();
        QCOMPARE(gstr_settings.okuma_dili, "TR");
        // Reading without a file gives the defaults and must not create one.
        QVERIFY(!QFile::exists("zadiz.ini"));
        f_settings_kaydet();
        // One equals sign per entry, as long as no default value contains one. A new setting
        // changes this number.
        QCOMPARE(folder.read("zadiz.ini").count('='), 41);

        folder.write("zadiz.ini",
                     "[GENEL]\r\nyama_version=3\r\nvelu_tv_url=elle\r\n[BASKA]\r\nx=1\r\n");
        f_settings();
        gstr_settings.tektık_ayetgoster = "true";
        gstr_settings.media_path = "D:\\Görüntü=1";
        f_settings_kaydet();
        // Emptied so that the values compared below can only come from the file.
        gstr_settings = {};
        f_settings();
        QCOMPARE(gstr_settings.tektık_ayetgoster, "true");
        // The value has an equals sign of its own, so only the first one on a line may separate
        // key from value. The path also carries letters beyond ASCII through writing and reading.
        QCOMPARE(gstr_settings.media_path, "D:\\Görüntü=1");
        QCOMPARE(gstr_settings.velu_tv_url, "elle");
        const QByteArray file = folder.read("zadiz.ini");
        // Saving must keep keys and sections it does not manage, line ends included.
        QVERIFY(file.contains("yama_version=3") && file.contains("[BASKA]\r\nx=1"));
        QCOMPARE(file.count("velu_tv_url"), 1);
        // This file lacked the key, and saving other changes does not add it.
        QVERIFY(!file.contains("medya_liste_yazi_boyutu"));
    }

    void errorLog() {
        const ProgramFolder folder;
        Answers answers;
        zadiz program;
        // The last two fields are the error number and the line. Number 5 is passed over, while 1
        // and 2 below are logged and shown.
        program.systemerror({"w_main", "dw_sure", "clicked", "Satır yok", 5, 7});
        QVERIFY(!QFile::exists("error_log.txt"));
        program.systemerror({"w_main", "dw_sure", "clicked", "Satır yok", 1, 7});
        program.systemerror({"", "", "", "İki", 2, 8});
        // Within an entry the parts are divided by a bare \r, so splitting at \r\n yields whole
        // entries: two of them and the empty rest after the last line end.
        const QStringList lines = QString::fromUtf8(folder.read("error_log.txt")).split("\r\n");
        QCOMPARE(lines.size(), 3);
        QVERIFY(
            lines[0].endsWith(" --- \r Window : w_main\r Objesi : dw_sure\r Eventi : clicked\r "
                              "Numarası : 1\r Satır No : 7\r Açıklaması : Satır yok"));
        QCOMPARE(answers.asked.size(), 2);
        QCOMPARE(answers.asked[0].title, "Error Log");
        QCOMPARE(answers.asked[0].text, lines[0]);

        // A folder of the same name makes opening the log for writing fail, whatever rights the
        // user has.
        QVERIFY(QFile::remove("error_log.txt") && QDir().mkdir("error_log.txt"));
        program.systemerror({"", "", "", "Üç", 2, 8});
        QCOMPARE(answers.texts().last(), "HATA: Error Log oluşturulamadı");
    }

    void listStates() {
        // Empties the list first, so the count is reached by new rows only.
        const auto rows = [](DataWindow& list, int count) {
            list.reset();
            while (list.rowCount() < count)
                list.insertRow();
        };
        DataWindow a(nullptr, "dw_a", "d_sureler"), b(nullptr, "dw_b", "d_zadiz");
        // Three states are saved for one list, and the last is the one it must get back.
        for (int count : {1, 2, 3}) {
            rows(a, count);
            f_d_undo_get(a);
        }
        rows(b, 9);
        f_d_undo_get(b);
        // The other list was saved in between with 9 rows. Getting 3 here shows that states are
        // kept apart by list.
        f_d_undo_set(a);
        QCOMPARE(a.rowCount(), 3);
        f_d_undo_set(b);
        QCOMPARE(b.rowCount(), 9);
        f_dw_copy(a, b);
        // The copy takes over the kind of list too: the target was made with d_zadiz.
        QCOMPARE(b.dataObject(), "d_sureler");
    }

    void dataEntry() {
        keys::follow();
        uo_dw_giris list(nullptr, "dw_giris", "d_sureler");
        for (int row = 1; row <= 5; ++row)
            list.setValue(list.insertRow(), "sure_no", row);
        list.setCurrentRow(3);
        QTest::keyClick(&list, Qt::Key_Return);
        QCOMPARE(list.rowCount(), 6);
        // Return put an empty row before the third one, which moves the old rows 3 to 5 down by
        // one.
        QVERIFY(list.value(3, "sure_no").isNull());
        // The current row and the selected row differ here: 2 is current while the new row 3 is
        // selected.
        QCOMPARE(list.currentRow(), 2);
        QVERIFY(list.isSelected(3) && !list.isSelected(2));

        // The replies are used in order: the first Ctrl+D is answered with 2 and deletes nothing,
        // the second with 1 and deletes.
        Answers answers({2, 1});
        QTest::keyClick(&list, Qt::Key_D, Qt::ControlModifier);
        QCOMPARE(list.rowCount(), 6);
        QTest::keyClick(&list, Qt::Key_D, Qt::ControlModifier);
        // The current row 2 has gone and the empty row moved up into its place. A null reads as
        // number 0.
        QCOMPARE(list.number(2, "sure_no"), 0);
        list.dberror(1048, "Column 'meal' cannot be null", "", 4);
        // The column's name is taken from the quotes of the database message and capitalised; the
        // row is the last argument.
        QCOMPARE(answers.texts().last(), "UYARI: 4. satırda < Meal> alanı eksik girilmiş.");

        // The edge case: no row precedes the new one, so the selection must stay on row 1.
        list.setCurrentRow(1);
        QTest::keyClick(&list, Qt::Key_Return);
        QVERIFY(list.value(1, "sure_no").isNull() && list.isSelected(1) && !list.isSelected(2));
    }

    void focusRectangle() {
        uo_dw_giris list(nullptr, "dw_giris", "d_tefsir");
        // An empty string means the object was added.
        QCOMPARE(list.addObject("text focus_rect x=0 y=0 width=10 height=10"), "");
        list.setShown(true);
        list.insertRow();
        list.place(0, 0, 1000, 800);
        QCOMPARE(list.describe("focus_rect.width"), "970");
        while (list.rowCount() < 50)
            list.insertRow();
        list.place(0, 0, 1000, 400);
        // With 50 rows in half the height the rectangle is 65 units narrower than the 970 before,
        // at the same list width.
        QCOMPARE(list.describe("focus_rect.width"), "905");
        list.scrolledAcross.raise(200);
        // The rectangle moves along with sideways scrolling: 200 scrolled and 5 more give 205.
        QCOMPARE(list.describe("focus_rect.x"), "205");
    }

    void splashIsSeenWithoutAnEventLoop() {
        auto& splash = openWindow<w_splash>();
        splash.setShown(true);
        QDeadlineTimer limit(5000);
        // The loop itself handles no events, so whatever makes the window visible has to happen
        // within setStatus(). The deadline turns a window that stays hidden into a failure instead
        // of a hang.
        while (splash.windowOpacity() == 0 && !limit.hasExpired())
            splash.setStatus("Hazırlanıyor...");
        QVERIFY(splash.windowOpacity() > 0 && splash.windowHandle()->isExposed());
        splash.requestClose();
    }

    void informationWindow() {
        gl_web_guncelleme_versiyonu = 12000;
        // Line end, tags and trailing blanks must all come through unchanged, so the text may not
        // be taken as HTML or trimmed.
        const QString message = "İlk satır\r\n<b>düz yazı</b>  ";
        auto& window = openWindow<w_bilgi>(nullptr, message);
        QCOMPARE(window.mle_1.text(), message);
        QCOMPARE(window.st_ver.text(), "Versiyon:2.9.4 12000");
        window.setShown(true);
        window.mle_1.setText(QString("uzun ").repeated(99));
        // Some 495 characters stand on one line. The scroll bar proves the line is not wrapped,
        // and its layout may need a few rounds of events, hence the retry.
        QTRY_VERIFY(window.mle_1.horizontalScrollBar()->isVisible());
        QTest::mouseClick(&window.st_ver, Qt::LeftButton);
        QVERIFY(the<w_bilgi>());
        // A click on the window's own area closes it, while the click on the version label above
        // did not.
        QTest::mouseClick(&window, Qt::LeftButton, {}, {2, 2});
        QVERIFY(!the<w_bilgi>());
    }
};

// The class is declared in a .cpp file, so the code moc makes for it has to be included below.
QTEST_MAIN(tst_app)
#include "tst_app.moc"
