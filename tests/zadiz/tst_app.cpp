// General functions, settings, error log and the small windows.
#include <QDir>
#include <QLocale>
#include <QtTest>

#include "runtime/window/keys.h"
#include "support/answers.h"
#include "support/program_folder.h"
#include "zadiz/app/file_functions.h"
#include "zadiz/app/globals.h"
#include "zadiz/app/list_functions.h"
#include "zadiz/app/text_functions.h"
#include "zadiz/app/uo_dw_giris.h"
#include "zadiz/app/w_bilgi.h"
#include "zadiz/app/zadiz.h"

class tst_app : public QObject {
    Q_OBJECT
  private slots:
    void replace_data() {
        QTest::addColumn<QString>("source");
        QTest::addColumn<QString>("old");
        QTest::addColumn<QString>("with");
        QTest::addColumn<bool>("ignoreCase");
        QTest::addColumn<QString>("result");
        QTest::newRow("plain") << "abcabc"
                               << "b"
                               << "X" << false << "aXcaXc";
        QTest::newRow("no overlap") << "aaa"
                                    << "aa"
                                    << "b" << false << "ba";
        QTest::newRow("holds the old text") << "aXa"
                                            << "a"
                                            << "aa" << false << "aaXaa";
        QTest::newRow("not searched again") << "|||"
                                            << "||"
                                            << "|" << false << "||";
        QTest::newRow("any case") << "Ab AB ab"
                                  << "ab"
                                  << "x" << true << "x x x";
        QTest::newRow("İ keeps places") << "İİ ŞAŞ"
                                        << "şaş"
                                        << "z" << true << "İİ z";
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
        QFile::link(folder.path("medya"), folder.path("medya/b/loop"));
        QCOMPARE(f_file_list("medya").as_file,
                 (QStringList{folder.path("medya/a.txt"), folder.path("medya/b/1.txt")}));
        QVERIFY(f_file_list("yok").as_file.isEmpty());
        QCOMPARE(f_get_file_date("yok"), "HATA");
    }

    void settings() {
        const ProgramFolder folder;
        f_settings();
        QCOMPARE(gstr_settings.okuma_dili, "TR");
        QVERIFY(!QFile::exists("zadiz.ini"));

        folder.write("zadiz.ini",
                     "[GENEL]\r\nyama_version=3\r\nvelu_tv_url=elle\r\n[BASKA]\r\nx=1\r\n");
        f_settings();
        gstr_settings.tektık_ayetgoster = "true";
        gstr_settings.media_path = "D:\\Görüntü=1";
        f_settings_kaydet();
        gstr_settings = {};
        f_settings();
        QCOMPARE(gstr_settings.tektık_ayetgoster, "true");
        QCOMPARE(gstr_settings.media_path, "D:\\Görüntü=1");
        QCOMPARE(gstr_settings.velu_tv_url, "elle");
        const QByteArray file = folder.read("zadiz.ini");
        QVERIFY(file.contains("yama_version=3") && file.contains("[BASKA]\r\nx=1"));
        QCOMPARE(file.count("velu_tv_url"), 1);
        QVERIFY(!file.contains("medya_liste_yazi_boyutu"));
    }

    void errorLog() {
        const ProgramFolder folder;
        Answers answers;
        zadiz program;
        program.systemerror({"w_main", "dw_sure", "clicked", "Satır yok", 5, 7});
        QVERIFY(!QFile::exists("error_log.txt"));
        program.systemerror({"w_main", "dw_sure", "clicked", "Satır yok", 1, 7});
        program.systemerror({"", "", "", "İki", 2, 8});
        const QStringList lines = QString::fromUtf8(folder.read("error_log.txt")).split("\r\n");
        QCOMPARE(lines.size(), 3);
        QVERIFY(
            lines[0].endsWith(" --- \r Window : w_main\r Objesi : dw_sure\r Eventi : clicked\r "
                              "Numarası : 1\r Satır No : 7\r Açıklaması : Satır yok"));
        QCOMPARE(answers.asked.size(), 2);
        QCOMPARE(answers.asked[0].title, "Error Log");
        QCOMPARE(answers.asked[0].text, lines[0]);
    }

    void listStates() {
        const auto rows = [](DataWindow& list, int count) {
            list.reset();
            while (list.rowCount() < count)
                list.insertRow();
        };
        DataWindow a(nullptr, "dw_a", "d_sureler"), b(nullptr, "dw_b", "d_zadiz");
        for (int count : {1, 2, 3}) {
            rows(a, count);
            f_d_undo_get(a);
        }
        rows(b, 9);
        f_d_undo_get(b);
        f_d_undo_set(a);
        QCOMPARE(a.rowCount(), 3);
        f_d_undo_set(b);
        QCOMPARE(b.rowCount(), 9);
        f_dw_copy(a, b);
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
        QVERIFY(list.value(3, "sure_no").isNull());
        QCOMPARE(list.currentRow(), 2);
        QVERIFY(list.isSelected(3) && !list.isSelected(2));

        Answers answers({2, 1});
        QTest::keyClick(&list, Qt::Key_D, Qt::ControlModifier);
        QCOMPARE(list.rowCount(), 6);
        QTest::keyClick(&list, Qt::Key_D, Qt::ControlModifier);
        QCOMPARE(list.number(2, "sure_no"), 0);
        list.dberror(1048, "Column 'meal' cannot be null", "", 4);
        QCOMPARE(answers.texts().last(), "UYARI: 4. satırda < Meal> alanı eksik girilmiş.");
    }

    void informationWindow() {
        gl_web_guncelleme_versiyonu = 12000;
        const QString message = "İlk satır\n<b>düz yazı</b>  ";
        auto& window = openWindow<w_bilgi>(nullptr, message);
        QCOMPARE(window.mle_1.text(), message);
        QCOMPARE(window.st_ver.text(), "Versiyon:2.9.4 12000");
        window.setShown(true);
        QTest::mouseClick(&window.st_ver, Qt::LeftButton);
        QVERIFY(the<w_bilgi>());
        QTest::mouseClick(&window, Qt::LeftButton, {}, {2, 2});
        QVERIFY(!the<w_bilgi>());
    }
};

QTEST_MAIN(tst_app)
#include "tst_app.moc"
