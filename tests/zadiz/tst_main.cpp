// The main window as one piece: commands, stepping, views, and notes that are never lost.
#include <QRandomGenerator>
#include <QtTest>

#include "runtime/window/keys.h"
#include "runtime/window/posted.h"
#include "support/answers.h"
#include "support/program_folder.h"
#include "zadiz/annotations/verse_notes.h"
#include "zadiz/annotations/w_etiketler.h"
#include "zadiz/app/globals.h"
#include "zadiz/app/w_about.h"
#include "zadiz/app/zadiz.h"
#include "zadiz/mainwindow/w_main.h"

namespace {
w_main& mainWindow() { return *the<w_main>(); }
DataWindow& verses() { return mainWindow().dw_zadiz; }
DataWindow& suras() { return mainWindow().dw_sure; }

QString current() { return QStringLiteral("%1:%2").arg(ii_aktif_sure_no).arg(ii_aktif_ayet_no); }

void run(const char* command) { mainWindow().wf_islem(QString::fromUtf8(command)); }
void goTo(int sure, int ayet) {
    mainWindow().em_sure_ara.setText(QString::number(sure));
    mainWindow().em_ayet_ara.setText(QString::number(ayet));
    mainWindow().pb_bul1.clicked.raise();
}
void search(const QString& text) {
    mainWindow().mle_ara.setText(text);
    run("Ara");
}
void clickSura(int sure) {
    const int row =
        suras().find(QStringLiteral("detay_mi = 0 and sure_no = %1").arg(sure), 1, 9999);
    suras().clicked.raise({0, 0, row, "sure_adi"});
}

/// What lists, boxes, title and panes disagree about; empty when all speak of the current verse.
QString disagreement() {
    const int row = verses().currentRow();
    if (row == 0) return {};
    const auto differs = [](const char* what, const QString& is, const QString& expected) {
        return is == expected ? QString() : QStringLiteral("%1 %2, not %3").arg(what, is, expected);
    };
    const QString sure = verses().text(row, "sure_no"), ayet = verses().text(row, "ayet_no");
    QStringList faults = {
        differs("published", current(), sure + ':' + ayet),
        // The commentary of a comparison goes with the first translation.
        mainWindow().ib_meal_kiyas
            ? QString()
            : differs("text", is_aktif_ayet, verses().text(row, "ayet_text")),
        differs("boxes", mainWindow().em_sure_ara.text() + ':' + mainWindow().em_ayet_ara.text(),
                sure + ':' + ayet),
        differs("settings", gstr_settings.son_okunan_sure + ':' + gstr_settings.son_okunan_ayet,
                sure + ':' + ayet),
        differs("sura list", suras().text(suras().currentRow(), "sure_no"), sure),
        differs("related", QString::number(mainWindow().dw_ilgi_popup.rowCount()),
                QString::number(VerseNotes(verses().table(), row).relatedVerses().size())),
    };
    const int listed = suras().number(suras().currentRow(), "ayet_no");
    if (listed) faults << differs("verse in the sura list", QString::number(listed), ayet);
    const QString title = mainWindow().uo_baslik.properties.text;
    if (title.startsWith("RASTGELE AYET:"))
        faults << differs("title", title, "RASTGELE AYET:" + is_aktif_sure + '-' + ayet);
    faults.removeAll(QString());
    return faults.join("; ");
}
}  // namespace

class tst_main : public QObject {
    Q_OBJECT
  private slots:
    void initTestCase() { start(); }
    void cleanupTestCase() { mainWindow().requestClose(); }
    void init() {
        goTo(2, 5);
        run("Normal Görünüme Dön");
    }
    void cleanup() { QCOMPARE(disagreement(), QString()); }

    void title() { QCOMPARE(mainWindow().windowTitle(), "Tavoren (Kurân-ı Kerîm) 2.9.4 12000"); }

    void stepping_data() {
        QTest::addColumn<QString>("from");
        QTest::addColumn<QString>("command");
        QTest::addColumn<QString>("to");
        QTest::addColumn<int>("openSura");
        const struct {
            const char *from, *command, *to;
            int openSura;
        } cases[] = {
            {"2:5", "Sonraki Ayet", "2:6", 0},     {"2:5", "Önceki Ayet", "2:4", 0},
            {"2:286", "Sonraki Ayet", "3:1", 0},   {"2:1", "Önceki Ayet", "1:7", 0},
            {"1:1", "Önceki Ayet", "1:1", 0},      {"1:1", "Önceki Ayet", "1:1", 1},
            {"114:6", "Sonraki Ayet", "114:6", 0}, {"114:6", "Sonraki Ayet", "114:6", 114},
            {"2:5", "Sonraki Sure", "3:1", 0},     {"2:5", "Sonraki Sure", "3:1", 3},
            {"2:5", "Sonraki Sure", "3:1", 2},     {"2:5", "Önceki Sure", "1:1", 2},
            {"10:1", "Önceki Sure", "9:1", 9},     {"10:3", "Önceki Sure", "9:1", 10},
            {"1:3", "Önceki Sure", "1:3", 0},      {"10:1", "Önceki Ayet", "9:129", 9},
        };
        for (const auto& step : cases)
            QTest::addRow("%s %s, %d open", step.from, step.command, step.openSura)
                << step.from << step.command << step.to << step.openSura;
    }
    void stepping() {
        QFETCH(QString, from);
        QFETCH(QString, command);
        QFETCH(int, openSura);
        if (openSura) clickSura(openSura);
        goTo(from.section(':', 0, 0).toInt(), from.section(':', 1).toInt());
        QCOMPARE(current(), from);
        mainWindow().wf_islem(command);
        QTEST(current(), "to");
        QCOMPARE(disagreement(), QString());
    }

    void keysStepOnce() {
        verses().setFocus();
        QTest::keyClick(&verses(), Qt::Key_Down, Qt::ControlModifier);
        QCOMPARE(current(), "2:6");
        QTest::keyClick(&mainWindow(), Qt::Key_Right, Qt::ControlModifier);
        QCOMPARE(current(), "3:1");
        QTest::keyClick(&verses(), Qt::Key_Down, Qt::AltModifier);
        QCOMPARE(current(), "4:1");
        QTest::keyClick(&mainWindow(), Qt::Key_Right, Qt::AltModifier);
        QCOMPARE(current(), "4:2");
        QTest::keyClick(&suras(), Qt::Key_Down);
        QCOMPARE(current(), "5:1");
    }

    void suraList() {
        clickSura(3);
        QCOMPARE(current(), "3:1");
        QCOMPARE(suras().rowCount(), 114 + 200);
        suras().clicked.raise({0, 0, 3 + 7, "sure_adi"});
        QCOMPARE(current(), "3:7");
        QCOMPARE(suras().currentRow(), 3 + 7);
        suras().clicked.raise({0, 0, 0, "nuzul_no_t"});
        QCOMPARE(suras().rowCount(), 114);
        QCOMPARE(suras().number(1, "sure_no"), 114);
        QCOMPARE(current(), "3:7");
        suras().clicked.raise({0, 0, 0, "nuzul_no_t"});
        QCOMPARE(suras().number(1, "sure_no"), 1);
        clickSura(3);
        clickSura(3);
        QCOMPARE(suras().rowCount(), 114);
    }

    void goToBoxes() {
        goTo(3, 999);
        QCOMPARE(current(), "3:1");
        goTo(200, 5);
        QCOMPARE(current(), "3:1");
        run("Sonraki Ayet");
        mainWindow().em_ayet_ara.gotFocus.raise();
        QCOMPARE(mainWindow().lb_ayet_ara.count(), 200);
    }

    void searching_data() {
        QTest::addColumn<QString>("typed");
        QTest::addColumn<int>("rows");
        QTest::addColumn<QString>("verse");
        QTest::newRow("reference") << "2-255" << 286 << "2:255";
        QTest::newRow("reference with a blank") << " 2 255 " << 286 << "2:255";
        QTest::newRow("number") << "286" << 1 << "2:286";
        QTest::newRow("sura and number") << "bada 9" << 286 << "2:9";
        QTest::newRow("word") << "ırmaklar" << 891 << "";
        QTest::newRow("apostrophe") << "allah'ın öğüdü" << -1 << "";
        QTest::newRow("nothing") << "zzz" << 0 << "2:5";
        QTest::newRow("per cent") << "%" << 0 << "2:5";
        QTest::newRow("Arabic") << "الله" << 0 << "2:5";
        QTest::newRow("quotes and brackets") << "\"') or (a=a" << 0 << "2:5";
        QTest::newRow("long") << QString(1000, 'a') << 0 << "2:5";
    }
    void searching() {
        QFETCH(QString, typed);
        QFETCH(int, rows);
        QFETCH(QString, verse);
        search(typed);
        if (rows >= 0)
            QCOMPARE(verses().rowCount(), rows);
        else
            QVERIFY(verses().rowCount() > 0);
        if (!verse.isEmpty()) QCOMPARE(current(), verse);
    }

    void resultList() {
        search("286");
        QCOMPARE(suras().rowCount(), 1);
        search("ırmaklar");
        int hits = 0;
        for (int row = 1; row <= suras().rowCount(); ++row)
            hits += suras().number(row, "ayet_sayisi");
        QCOMPARE(hits, verses().rowCount());
        const QString title = "ARAMA SONUÇLARI: ırmaklar";
        QCOMPARE(mainWindow().uo_baslik.properties.text, title);

        suras().setCurrentRow(4);
        const QString verse = current();
        QCOMPARE(suras().text(4, "sure_no"), verse.section(':', 0, 0));
        verses().doubleClicked.raise({0, 0, verses().currentRow(), "c_ayet_uzun"});
        QCOMPARE(current(), verse);
        QCOMPARE(suras().rowCount(), 114);
        QCOMPARE(verses().rowCount(), ProgramFolder::verseCount(ii_aktif_sure_no));

        // The search runs again from the recent visits
        DataWindow& recent = mainWindow().dw_songez;
        recent.doubleClicked.raise(
            {0, 0, recent.find("arama_text like 'ARAMA: ırm%'", 1, 40), "arama_text"});
        QCOMPARE(verses().rowCount(), hits);
    }

    void recentVisits() {
        DataWindow& recent = mainWindow().dw_songez;
        for (int ayet = 1; ayet <= 50; ++ayet)
            goTo(2, ayet);
        QCOMPARE(recent.rowCount(), 40);
        QCOMPARE(recent.number(1, "ayet_no"), 50);
        goTo(2, 50);
        QCOMPARE(recent.number(2, "ayet_no"), 49);
    }

    /// Every item of both toolbars, through the strip, and what the user then sees.
    void everyToolbarItemAnswers() {
        const auto click = [](const char* caption) {
            mainWindow().uo_toolbarstrip.ue_buttonclicked.raise(QString::fromUtf8(caption));
        };
        const QString before = current();
        click("Rastgele Ayet");
        QVERIFY(mainWindow().uo_baslik.properties.text.startsWith("RASTGELE AYET:"));
        QCOMPARE(disagreement(), QString());
        click("Sonraki Sure");
        QCOMPARE(mainWindow().uo_baslik.properties.text, QString());

        click("Tefsir");
        QVERIFY(mainWindow().dw_tefsir.isShown());
        click("Tefsir");
        QVERIFY(!mainWindow().dw_tefsir.isShown());
        click("Etiketler");
        QVERIFY(the<w_etiketler>()->isShown());
        click("Etiketler");
        click("Seçtiklerim");
        QVERIFY(mainWindow().ib_ara);
        click("İlgili Ayetler");
        QVERIFY(mainWindow().uo_baslik.properties.text.startsWith("İLGİLİ AYETLER: "));
        click("Meal Kıyaslama");
        QVERIFY(mainWindow().ib_meal_kiyas);
        click("Normal Görünüme Dön");
        QVERIFY(!mainWindow().ib_ara && !mainWindow().ib_meal_kiyas);

        const int zoom = verses().zoom();
        click("Büyüt");
        QCOMPARE(verses().zoom(), zoom + 5);
        click("Küçült");
        QCOMPARE(suras().zoom(), zoom);
        click("Ses");
        QVERIFY(gb_ses);
        click("Ses");
        QVERIFY(!gb_ses);
        mainWindow().setShown(true);
        for (const auto& [caption, box] :
             {std::pair<const char*, QWidget*>("sure", &mainWindow().em_sure_ara),
              {"ayet", &mainWindow().em_ayet_ara},
              {"kelime", &mainWindow().mle_ara}}) {
            click(caption);
            QCOMPARE(mainWindow().focusWidget(), box);
        }
        QTimer::singleShot(0, [] { the<w_about>()->requestClose(); });
        click("Hakkında");
    }

    void layout() {
        mainWindow().setWorkspace(4571, 2000);
        const int top = mainWindow().dw_sure.unitY();
        QCOMPARE(mainWindow().dw_zadiz.unitX(), mainWindow().dw_sure.unitWidth());
        QCOMPARE(mainWindow().dw_kelimeler.unitX(),
                 mainWindow().dw_zadiz.unitX() + mainWindow().dw_zadiz.unitWidth());
        QCOMPARE(top + mainWindow().dw_zadiz.unitHeight(), mainWindow().workspaceHeight() - 76);
        QCOMPARE(mainWindow().dw_tefsir.geometry(), mainWindow().dw_zadiz.geometry());
    }

    void failedSaveKeepsTheWindowOpen() {
        Answers answers({2});
        const QString file = std::exchange(is_aktif_db_file, folder_.path("yok/dederev.csv"));
        QVERIFY(!mainWindow().requestClose());
        QVERIFY(answers.texts().first().startsWith("HATA: "));
        is_aktif_db_file = file;
    }

    void searchWithoutHits() {
        search("zzz");
        QCOMPARE(verses().rowCount(), 0);
        clickSura(3);
        QCOMPARE(current(), "3:1");
        QCOMPARE(verses().rowCount(), 200);
        QCOMPARE(suras().rowCount(), 114);  // the click has opened none
    }

    /// Marks, links and tags verses while wandering through every view at random, marks one more in
    /// a last view and closes the window there, starts again, and finds every note.
    void notesAreNeverLost_data() {
        QTest::addColumn<QString>("lastView");
        QTest::addColumn<quint32>("seed");
        quint32 seed = 0;
        for (const char* view : {"Normal Görünüme Dön", "Meal Kıyaslama", "Seçtiklerim", "Ara",
                                 "İlgili Ayetler", "Gruba Göre Filtrele", "Etikete Göre Filtrele"})
            QTest::newRow(view) << view << ++seed;
    }
    void notesAreNeverLost() {
        QFETCH(QString, lastView);
        QFETCH(quint32, seed);
        QRandomGenerator random{seed};
        Answers answers;
        for (int step = 0; step < 60; ++step) {
            const QString before = QStringLiteral("step %1: %2: ").arg(step).arg(wander(random));
            yield();
            QCOMPARE(before + disagreement(), before);
        }
        w_etiketler& tags = *the<w_etiketler>();
        tags.is_aktif_etiket_dosyasi = "Ahlak.csv";
        tags.wf_grupdosyalari();
        tags.dw_1.setCurrentRow(1);
        tags.wf_islem("Ayeti Etiketle");
        tags.wf_islem(lastView);
        mainWindow().wf_islem(lastView);
        if (const int verse = verses().currentRow())
            verses().clicked.raise({0, 0, verse, "yildiz"});
        const QStringList notes = allNotes();
        mainWindow().requestClose();
        QCOMPARE(folder_.read("dederev.csv").count('\n'), 6236 + 1);

        start();
        QCOMPARE(allNotes(), notes);
        QVERIFY2(answers.texts().filter("HATA").isEmpty(), qPrintable(answers.texts().join("; ")));
    }

  private:
    void start() {
        QCoreApplication::sendPostedEvents(nullptr, QEvent::DeferredDelete);
        gb_kapat = false;
        is_aktif_sure.clear();
        QVERIFY(zadiz().open());
    }

    /// One step of a reader who tries everything. Gives what it was.
    static QString wander(QRandomGenerator& random) {
        static const QStringList commands = {
            "Rastgele Ayet", "Önceki Sure",    "Önceki Ayet",        "Sonraki Ayet", "Sonraki Sure",
            "Seçtiklerim",   "İlgili Ayetler", "Meal Kıyaslama",     "Tefsir",       "Büyüt",
            "Küçült",        "Kaydet",         "Normal Görünüme Dön"};
        const auto row = [&](const DataWindow& list) {
            return list.rowCount() ? random.bounded(1, list.rowCount() + 1) : 0;
        };
        switch (random.bounded(12)) {
            case 0: {
                const int sure = random.bounded(1, 115);
                goTo(sure, random.bounded(1, 20));
                return QStringLiteral("go to %1").arg(sure);
            }
            case 1: {
                const QString word =
                    QStringList{"ırmaklar", "30", "öğüdü", "zzz"}[random.bounded(4)];
                search(word);
                return "search " + word;
            }
            case 2: {
                const int sura = row(suras());
                if (sura) suras().clicked.raise({0, 0, sura, "sure_adi"});
                return QStringLiteral("sura row %1").arg(sura);
            }
            case 3:
                suras().clicked.raise({0, 0, 0, "nuzul_no_t"});
                return "sort";
            case 4:
            case 5:
            case 6: {
                const QString mark =
                    QStringList{"yildiz", "ilgi_resim", "etiket_resim"}[random.bounded(3)];
                const int verse = row(verses());
                if (verse) verses().clicked.raise({0, 0, verse, mark});
                return QStringLiteral("%1 of row %2").arg(mark).arg(verse);
            }
            case 7: {
                const QStringList tagCommands = {"Ayeti Etiketle", "Etikete Göre Filtrele",
                                                 "Gruba Göre Filtrele"};
                DataWindow& tags = the<w_etiketler>()->dw_1;
                tags.setCurrentRow(row(tags));
                const QString command = tagCommands[random.bounded(3)];
                the<w_etiketler>()->wf_islem(command);
                return command;
            }
            default: {
                const QString command = commands[random.bounded(commands.size())];
                mainWindow().wf_islem(command);
                return command;
            }
        }
    }

    /// "2:5 1 |255 |3,18" for every verse with a note, from the records themselves.
    static QStringList allNotes() {
        const Table& table = verses().table();
        QMap<int, QString> notes;
        for (int i = 0; i < table.recordCount(); ++i) {
            const Record& record = table.recordAt(i);
            const auto text = [&](const char* column) {
                return record[table.column(column)].text();
            };
            const QString note = text("yildiz_secim") + ' ' + text("etiket") + ' ' + text("ilgi");
            if (text("db_id") == "150" && note != "0  ")
                notes[text("sure_no").toInt() * 1000 + text("ayet_no").toInt()] = note;
        }
        QStringList list;
        for (auto it = notes.cbegin(); it != notes.cend(); ++it)
            list << QString::number(it.key()) + ' ' + it.value();
        return list;
    }

    struct Folder : ProgramFolder {
        Folder() {
            write("etiketler/Ahlak.csv",
                  "1,255,Sabır,Ahlak.csv,sabir\r\n2,65280,Kur'an,Ahlak.csv,kur'an\r\n");
            write("mealler/Deneme.csv", "151,2,5,Başka çeviri,,,,,,,,,,,,,,,\r\n");
        }
    } folder_;
};

QTEST_MAIN(tst_main)
#include "tst_main.moc"
