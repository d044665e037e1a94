// The started program with a host: corrections, updates, the message of the day and missing files.
#include <QtTest>

#include "dialogs.h"
#include "main_window.h"
#include "runtime/files/settings_file.h"
#include "runtime/media/sound.h"
#include "runtime/window/posted.h"
#include "support/answers.h"
#include "support/fake_host.h"
#include "support/program_folder.h"
#include "support/real_media.h"
#include "zadiz/app/w_bilgi.h"
#include "zadiz/content/missing_file.h"
#include "zadiz/network/corrections.h"
#include "zadiz/network/f_prg_guncelleme.h"
#include "zadiz/network/p_selvekxmlv1soap.h"
#include "zadiz/network/w_guncelleme.h"
#include "zadiz/presentation/screen/w_ayet_detay.h"

using namespace std::chrono_literals;
// Runs the program against a local fake host and checks what its answers lead to. Each test gets a
// new folder, host and set of prepared answers from init(), registers replies by path, and then
// starts the program or opens one window. The outcome is read from the saved files, the boxes that
// were asked, the status line and the paths that the host saw. A box that no test has taken with
// told() makes cleanup() fail the test. The meta type lets a host behaviour be a column of test
// data.
Q_DECLARE_METATYPE(FakeHost::Behaviour)

namespace {
const QString kService = p_selvekxmlv1soap::kPath, kDescription = "/zoret_update.ini";
// One above the 12000 that the program reports when its settings hold no version, so it counts as
// new. It puts "yeni" in verse 1:2.
const QByteArray kOneCorrection = "<ver_id>12001</ver_id><ver_12001>1||2||yeni</ver_12001>";

// The body goes in as it is, so a caller can also pass broken or escaped content.
QByteArray envelope(const QByteArray& body) {
    return "<s:Envelope xmlns:s='http://schemas.xmlsoap.org/soap/envelope/'><s:Body>" + body +
           "</s:Body></s:Envelope>";
}

// CDATA keeps the inner tags as text: the XML reader sees one string, which readCorrections() then
// takes apart. The element is named after the operation, so an answer fits only the call it was
// made for.
QByteArray result(const QByteArray& text,
                  const QByteArray& operation = "SonGuncellenmisAyetler_v1") {
    return envelope("<R xmlns='TarnikXML-03-4'><" + operation + "Result><![CDATA[" + text +
                    "]]></" + operation + "Result></R>");
}

QString setting(const char* key) { return SettingsFile("zadiz.ini").value("GENEL", key); }
}  // namespace

class tst_updates : public QObject {
    Q_OBJECT

    std::optional<ProgramFolder> folder_;
    std::optional<FakeHost> host_;
    std::optional<Answers> answers_;

    // The extra lines land in the same [GENEL] section. The host must exist already, as its name
    // is written here.
    void writeSettings(const QByteArray& lines = {}) {
        folder_->write("zadiz.ini", "[GENEL]\nweb_host=" + host_->name() + '\n' + lines);
    }
    void describe(const QByteArray& lines) { host_->serve(kDescription, "[GENEL]\r\n" + lines); }
    /// One that notes its arguments and the settings that it finds.
    void installUpdater() {
        // The copy is made before the line is added, so whoever sees the line in started.txt can
        // rely on found.ini. Adding instead of overwriting shows every start, in order.
        folder_->write("zoret_update.exe",
                       "#!/bin/sh\ncp zadiz.ini found.ini\necho \"$@\" >>started.txt\n");
        // A newly written file is not executable, and a shell script must be readable as well to
        // run.
        QFile::setPermissions("zoret_update.exe", QFile::ReadOwner | QFile::ExeOwner);
    }
    // Takes the first text and empties the whole list, so later boxes are dropped with it. Gives
    // an empty string when nothing was asked. Check texts() before calling this if more than one
    // box matters.
    QString told() { return std::exchange(answers_->asked, {}).value(0).text; }

    // Reads the file into a separate table with the same columns, so that it shows what is on disk
    // and not what the program holds in memory. The search ends at row 9999, beyond the 6236
    // verses.
    static QString savedVerse(int sure, int ayet) {
        Table saved(verses().table().sharedColumns());
        if (!saved.importFile("dederev.csv", 2).error.isEmpty()) return "damaged";
        const QString verse = QString("sure_no = %1 and ayet_no = %2").arg(sure).arg(ayet);
        return saved.value(saved.find(verse, 1, 9999), "ayet_text").text();
    }

    // Opens the window without startProgram(), so these tests have no main window.
    w_guncelleme& openUpdateWindow() {
        auto& window = openWindow<w_guncelleme>(nullptr);
        window.setShown(true);
        yield();  // its first check
        return window;
    }

  private slots:
    void init() {
        // The limits and the two values below are global and are changed by tests, so they are set
        // back here for the next one.
        timeLimits = {60s, 60s, 60s, 60s};
        gb_kapat = false;
        gl_yama_versiyon = 0;
        // The order matters: writeSettings() needs both the folder and the host.
        folder_.emplace();
        host_.emplace();
        answers_.emplace();
        writeSettings();
    }
    void cleanup() {
        // Taken before the windows close, so that a box asked while closing is not held against
        // the test. The comparison waits until the folder is gone, because a failing QCOMPARE
        // returns at once and would skip the rest.
        const QStringList unexpected = answers_->texts();
        if (auto* window = the<w_guncelleme>()) window->requestClose();
        if (auto* window = the<w_main>()) window->requestClose();
        // Windows that are to be deleted later go now, while their folder still exists.
        QCoreApplication::sendPostedEvents(nullptr, QEvent::DeferredDelete);
        folder_.reset();
        QCOMPARE(unexpected, QStringList());
        QVERIFY(!QApplication::overrideCursor());
    }

    // ---- Start-up ----

    void silentWithoutAHost() {
        // Replaces the settings from init(): there is a SOAP host but no web host. That alone must
        // keep every request back, even those to the service.
        folder_->write("zadiz.ini", "[GENEL]\nsoap_host=" + host_->name());
        QVERIFY(startProgram());
        mainWindow().wf_islem("Ses");
        mainWindow().wf_islem("Güncelleme");
        QCOMPARE(told(), "Güncelleme sunucusu tanımlı değil.");
        QVERIFY(!the<w_guncelleme>());
        QCOMPARE(host_->paths, QStringList());
    }

    void messageOfTheDay() {
        // The byte FD is the dotless ı in the Turkish single-byte encoding, so the text must not
        // be read as UTF-8 or Latin-1.
        host_->serve("/zoret_message.txt", "Hay\xfdrl\xfd cumalar");
        QString shown;
        QTimer reader;
        // The message window is open while startProgram() is still running, so a timer has to read
        // and close it from within.
        reader.callOnTimeout([&] {
            if (auto* window = the<w_bilgi>()) {
                shown = window->mle_1.text();
                window->requestClose();
            }
        });
        reader.start(10);
        QVERIFY(startProgram());
        QCOMPARE(shown, "Hayırlı cumalar");
        // Start-up asks for the description first, then for corrections, then for the message,
        // each once.
        QCOMPARE(host_->paths, (QStringList{kDescription, kService, "/zoret_message.txt"}));
    }

    void silentHostHoldsNothingUp() {
        // Both stalled replies have to be given up on these limits before the message is asked
        // for.
        timeLimits.startUp = timeLimits.soapCall = 200ms;
        host_->on(kDescription, FakeHost::stalls());
        host_->on(kService, FakeHost::stalls());
        // Nor does it keep a closed program alive.
        host_->on("/zoret_message.txt", [](QTcpSocket&) { mainWindow().requestClose(); });
        QVERIFY(startProgram());
        QVERIFY(!the<w_main>());
    }

    // ---- Corrections ----

    void readingCorrections_data() {
        QTest::addColumn<QByteArray>("answer");
        QTest::addColumn<QString>("read");
        // Expected is the newest version, then each correction in order of version. Content is
        // trimmed before it is split at "||", so " 2||3|| a|b " gives 2, 3 and " a|b". Of two with
        // the same version the first stays. Too few or too many parts, an unclosed tag, a leading
        // zero, a number too big for an int or a text of 4001 letters drops the entry, while "1x"
        // is kept as sura 0.
        const std::pair<QByteArray, const char*> cases[] = {
            {"<ver_id> 7 </ver_id><ver_7> 2||3|| a|b </ver_7><ver_5>1||1||</ver_5>",
             "7;5=1:1;7=2:3 a|b"},
            {"</ver_id></ver_1><ver_id>2</ver_id><ver_1>1||2||a</ver_1>", "2;1=1:2a"},
            {"<ver_1>1||2||a</ver_1><ver_1>1||2||b</ver_1>", "0;1=1:2a"},
            {"<ver_1>1||2||a||b</ver_1><ver_2>1||2</ver_2><ver_3></ver_3><ver_4>1x||2||a</ver_4>",
             "0;4=0:2a"},
            {"<ver_1>1||2||a<ver_2>1||3||b</ver_2><ver_03>1||2||c</ver_03>", "0;2=1:3b"},
            {"<ver_id>99999999999</ver_id><ver_9999999999>1||2||a</ver_9999999999>", "0"},
            {"<ver_id>5<ver_1>1||2||" + QByteArray(4001, 'x') + "</ver_1>", "0"},
        };
        for (const auto& [answer, read] : cases)
            QTest::newRow(answer.left(50)) << answer << read;
    }
    void readingCorrections() {
        QFETCH(QByteArray, answer);
        const Corrections corrections = readCorrections(answer);
        QString read = QString::number(corrections.newestVersion);
        // In the first case version 7 comes before 5 in the answer, yet 5 is listed first.
        for (const auto& [version, c] : corrections.byVersion)
            read += QString(";%1=%2:%3").arg(version).arg(c.sure).arg(c.ayet) + c.text;
        QTEST(read, "read");
    }

    void correctionsAreSaved() {
        // The text for 2:255 has quotes, line breaks and a line that looks like a CSV record of
        // its own, to try the escaping. Version 12000 is not above the stored one and 2000000001
        // is above ver_id, so neither is applied. Sura 115 does not exist. For 2:255 version 12010
        // wins over 12002, although it comes first in the answer.
        const QByteArray
            odd = " \"Ey\", dedi;\r\n'öğüt' ~ <b>\n150,1,1,",
            answer = result(
                "<ver_id>2000000000</ver_id><ver_12000>1||1||eski</ver_12000>"
                "<ver_12010>2||255||" +
                odd +
                "</ver_12010><ver_12002>2||255||önce</ver_12002>"
                "<ver_12003>115||1||yok</ver_12003><ver_2000000000>114||6||son</ver_2000000000>"
                "<ver_2000000001>1||3||erken</ver_2000000001>");
        host_->serve(kService, answer);
        // Marks every verse as a favourite; the count of 6236 below shows that saving the
        // corrections loses none of the user's marks.
        folder_->write("dederev.csv",
                       folder_->read("dederev.csv").replace("bookmark.png,0", "bookmark2.png,1"));
        QVERIFY(startProgram());
        QCOMPARE(savedVerse(2, 255), odd);
        QCOMPARE(savedVerse(114, 6), "son");
        QVERIFY(savedVerse(1, 1).startsWith("Sure") && savedVerse(1, 3).startsWith("Sure"));
        QCOMPARE(folder_->read("dederev.csv").count("bookmark2.png,1"), 6236);
        QCOMPARE(setting("web_guncelleme_versiyonu"), "2000000000");
        QCOMPARE(folder_->read("soap.txt"), answer);
        QVERIFY(mainWindow().windowTitle().endsWith(" 12000"));

        // The second request, after the one for the description. If it is missing, value() gives
        // an empty array and the checks fail without a crash.
        const QByteArray request = host_->requests.value(1);
        QVERIFY(request.contains(": \"TarnikXML-03-4/SonGuncellenmisAyetler_v1\"\r\n"));
        QVERIFY(
            request.contains("<tns:SonGuncellenmisAyetler_v1><tns:actCode></tns:actCode>"
                             "<tns:son_guncelleme_no>12000</tns:son_guncelleme_no>"));
    }

    void correctionsInAnotherEncoding() {
        // In ISO-8859-9 the bytes D6, F0 and FC are Ö, ğ and ü. The declaration has to be the very
        // first thing in the document.
        const QByteArray declared = "<?xml version='1.0' encoding='ISO-8859-9'?>\n";
        host_->serve(kService, declared + result("<ver_id>12001</ver_id><ver_12001>2||255||"
                                                 "\xd6\xf0\xfct</ver_12001>"));
        QVERIFY(startProgram());
        QCOMPARE(savedVerse(2, 255), "Öğüt");
        QCOMPARE(setting("web_guncelleme_versiyonu"), "12001");
    }

    void noAnswerHoldsTheStart_data() {
        QTest::addColumn<QByteArray>("answer");
        // The index goes into each name, as a0, a1 and so on, because XML forbids the same
        // attribute twice in one element.
        const auto many = [](const char* format, int count) {
            QByteArray text;
            for (int i = 0; i < count; ++i)
                text += QString::asprintf(format, i).toLatin1();
            return text;
        };
        QTest::newRow("attributes") << envelope("<a" + many(" a%d=''", 200'000) + "/>");
        QTest::newRow("document type")
            << "<!DOCTYPE a [" + many("<!ATTLIST a a%d CDATA ''>", 200'000) + "]>" + envelope("");
        // 90 nested elements with 900 declarations each leave 81,000 in scope, and then 1.5
        // million small elements follow.
        QTest::newRow("namespaces")
            << envelope(("<a" + many(" xmlns:a%d='a'", 900) + '>').repeated(90) +
                        QByteArray("<a/>").repeated(1'500'000));
    }
    /// Each would keep Qt's reader busy for a minute or more.
    void noAnswerHoldsTheStart() {
        QFETCH(QByteArray, answer);
        host_->serve(kService, answer);
        // The call may take 2 seconds and the whole start 30; the clock starts before
        // startProgram(), so reading the answer counts too.
        timeLimits.soapCall = 2s;
        const Condition isLate = after(30s);
        QVERIFY(startProgram());
        QVERIFY(!isLate());
    }

    void nothingIsCorrected_data() {
        QTest::addColumn<FakeHost::Behaviour>("service");
        QTest::addColumn<QByteArray>("settings");
        QTest::addColumn<QString>("told");
        const auto sends = [](const QByteArray& body, const char* status = "200 OK") {
            return FakeHost::sends(FakeHost::whole(body, status));
        };
        // This answer is accepted with plain settings, so each row that uses it fails only through
        // the one thing it changes.
        const QByteArray sound = result(kOneCorrection);
        // The first row stores 12001 already, so the same version is not applied again. The nine
        // rows with an empty last column must stay silent; only the last three show a box.
        const std::tuple<const char*, FakeHost::Behaviour, QByteArray, QString> cases[] = {
            {"current", sends(sound), "web_guncelleme_versiyonu=12001", ""},
            {"status", sends(sound, "202 Accepted"), "", ""},
            {"fault", sends(envelope("<s:Fault>" + kOneCorrection + "</s:Fault>")), "", ""},
            {"cut", FakeHost::sends("HTTP/1.0 200 OK\r\n\r\n" + sound.chopped(5)), "", ""},
            {"no envelope", sends("<html>" + kOneCorrection + "</html>"), "", ""},
            {"lost letters",
             sends("<?xml version='1.0' encoding='US-ASCII'?>" +
                   QByteArray(sound).replace("yeni", "yen\xfd")),
             "", ""},
            {"entities", sends("<!DOCTYPE a [<!ENTITY b 'c'>]>" + sound), "", ""},
            {"endless", FakeHost::floods("HTTP/1.0 200 OK\r\n\r\n" + sound), "", ""},
            {"endless head", FakeHost::floods("HTTP/1.0 200 OK\r\nX: "), "", ""},
            {"escaped", sends(envelope(QString(kOneCorrection).toHtmlEscaped().toUtf8())), "",
             "Güncelleme Versiyon bilgisi XML datasından okunamadı."},
            {"no stored version", sends(sound), "web_guncelleme_versiyonu=x",
             "Güncelleme Versiyon bilgisi INI dosyasından okunamadı."},
            {"no address", sends(sound), "soap_host=a b", "SOAP bağlantısı kurulamadı."},
        };
        for (const auto& [name, service, settings, told] : cases)
            QTest::newRow(name) << service << settings << told;
    }
    void nothingIsCorrected() {
        QFETCH(FakeHost::Behaviour, service);
        QFETCH(QByteArray, settings);
        host_->on(kService, service);
        writeSettings(settings);
        // Taken after the row's own settings are written, so the comparison below proves that the
        // program left the file as it was, even with a version it could not read.
        const QByteArray before = folder_->read("zadiz.ini");
        QVERIFY(startProgram());
        QTEST(told(), "told");
        QVERIFY(verses().text(2, "ayet_text").startsWith("Sure"));
        QCOMPARE(folder_->read("zadiz.ini"), before);
        // The endless replies never finish by themselves, so the program has to close the
        // connection.
        QTRY_COMPARE(host_->openConnections(), 0);
    }

    void unsavedCorrectionsComeAgain() {
        // The program has loaded its verses by now. A directory in place of the file makes the
        // saving fail.
        host_->on(kService, [](QTcpSocket& client) {
            QFile::remove("dederev.csv");
            QDir().mkdir("dederev.csv");
            FakeHost::sends(FakeHost::whole(result(kOneCorrection)))(client);
        });
        QVERIFY(startProgram());
        QVERIFY(told().contains("kaydedilemedi"));
        // With no version stored, the next start asks from 12000 again and gets the same
        // corrections.
        QCOMPARE(setting("web_guncelleme_versiyonu"), "");
    }

    void otherOperations() {
        soapconnection connection;
        std::unique_ptr<p_selvekxmlv1soap> service;
        QCOMPARE(connection.createinstance(service), 0);
        host_->serve(kService, result("42", "KonuAdedi_v1"));
        QCOMPARE(service->KonuAdedi_v1("a<b"), 42);
        // The argument is escaped; a bare "<" would break the request's XML.
        QVERIFY(host_->requests.last().contains("<tns:actCode>a&lt;b<"));
        host_->serve(kService, result("<a>ğ</a>", "KonularXML_v1"));
        QCOMPARE(service->KonularXML_v1(3), "<a>ğ</a>");
        // The host still answers for KonularXML_v1, so there is no result for this call, which
        // must throw and not return a number.
        QVERIFY_THROWS_EXCEPTION(soapexception, service->KonuAdedi_v1(""));
        host_->die();
        QVERIFY_THROWS_EXCEPTION(soapexception, service->TerimlerXML_v1(""));
    }

    // ---- Program and patch ----

    void offers_data() {
        QTest::addColumn<QByteArray>("listed");
        QTest::addColumn<QString>("offered");
        QTest::addColumn<int>("result");
        const std::tuple<QByteArray, const char*, int> cases[] = {
            {"3.0", "3.0 güncellemesi", 0},
            {"2.10\nyama_version=4", "2.10 güncellemesi", 0},
            {"2.8.10", "", 0},
            {"2.9.4.0", "", 0},
            {"3 sürümü", "", 0},
            {" 2.9.4 \nyama_version=3", "", 10},
            {"2.9.4\nyama_version=9x", "", 10},
            {"2.9.4\nyama_version=4", "Yaması 4 ", 0},
            {"3.0" + QByteArray(70000, '\n'), "", 0},
        };
        for (const auto& [listed, offered, result] : cases)
            QTest::newRow(listed.left(30).simplified()) << listed << offered << result;
    }
    void offers() {
        QFETCH(QByteArray, listed);
        QFETCH(QString, offered);
        // Button 2 declines. No updater is installed here, so an attempt to start one would add a
        // second box and break the count below.
        answers_.emplace({2});
        gl_yama_versiyon = 3;
        describe("guncelleme_version=" + listed);
        QTEST(f_prg_guncelleme(), "result");
        QCOMPARE(answers_->asked.size(), offered.isEmpty() ? 0 : 1);
        if (offered.isEmpty()) return;
        QCOMPARE(answers_->asked[0].defaultButton, 2);
        // The patch row ends in a space of its own, so its message has two before "mevcut".
        QCOMPARE(told(), "Tavoren " + offered + " mevcut.Güncelleme yapmak istiyor musunuz?");
    }

    void goesOnWithoutAnUpdater() {
        describe("guncelleme_version=3.0");
        QVERIFY(startProgram());
        // The offer itself comes first and is skipped here. told() in the next line empties the
        // list, so this check has to come before it.
        QCOMPARE(answers_->texts().mid(1), QStringList("HATA: zoret_update.exe başlatılamadı."));
        QVERIFY(told().startsWith("Tavoren 3.0") && mainWindow().isShown() && !gb_kapat);
    }

    // ---- The update window ----

    void labels() {
        describe("guncelleme_version=3.0\nmedya_version=b");
        writeSettings("medya_version=a");
        auto& window = openUpdateWindow();
        // The label for something new blinks, so sooner or later both are hidden at once.
        QTRY_VERIFY(!window.st_1.isShown() && !window.st_5.isShown());
        const auto check = [&] {
            window.wf_check();
            return window.st_1.text() + ", " + window.st_5.text();
        };
        // The host closes without a reply, and the labels keep their last state.
        host_->on(kDescription, FakeHost::sends(""));
        QCOMPARE(check(), "Yeni Version, Yeni Version");
        describe("guncelleme_version=2.9.3");
        // Waits for the hidden half of the blinking, so that the check after it proves that
        // "Güncel" brings the label back into view.
        QTRY_VERIFY(!window.st_1.isShown());
        QCOMPARE(check(), "Güncel, Yeni Version");
        QVERIFY(window.st_1.isShown());
        // The value is trimmed before it is compared. No program version is listed this time, and
        // that label stays as it was.
        describe("medya_version= a ");
        QCOMPARE(check(), "Güncel, Güncel");
    }

    void checksOnceAtATime() {
        describe("guncelleme_version=2.9.4");
        auto& window = openUpdateWindow();
        QVERIFY(comesToFront(&window));
        yield();
        // Checks that opening and activating the window caused are done by now and must not count.
        host_->paths.clear();
        // The user comes back with a click on "Program".
        host_->on(kDescription, [&](QTcpSocket& client) {
            emit qGuiApp->applicationStateChanged(Qt::ApplicationActive);
            if (host_->paths.size() == 1) QTest::mouseClick(&window.cb_4, Qt::LeftButton);
            FakeHost::sends(FakeHost::whole("[GENEL]\nguncelleme_version=2.9.4"))(client);
        });
        emit qGuiApp->applicationStateChanged(Qt::ApplicationActive);
        QTRY_COMPARE(answers_->asked.size(), 1);
        yield();
        QCOMPARE(told(), "Program güncel durumda.");
        // One request for the check and one for the click. The activations sent while each was
        // under way add none, and the click is not lost although a check was running.
        QCOMPARE(host_->paths.size(), 2);
    }

    void closedDuringItsCheck() {
        QVERIFY(startProgram());
        // Closes the window while it waits for this very reply; the waiting code must not touch it
        // afterwards.
        host_->on(kDescription, [](QTcpSocket&) { the<w_guncelleme>()->requestClose(); });
        mainWindow().wf_islem("Güncelleme");
        QVERIFY(!the<w_guncelleme>());
    }

    void packages() {
        auto& window = openUpdateWindow();
        QTest::mouseClick(&window.cb_5, Qt::LeftButton);
        QCOMPARE(told(), "zoret_update.exe başlatılamadı.");
        installUpdater();
        QByteArray started;
        // Each start is waited for before the next click, as separate processes could otherwise
        // write their lines in any order.
        for (const auto& [button, package] : {std::pair(&window.cb_5, "medya\n"),
                                              {&window.cb_2, "sestr\n"},
                                              {&window.cb_3, "ses\n"},
                                              {&window.cb_1, "arapca\n"}}) {
            QTest::mouseClick(button, Qt::LeftButton);
            started += package;
            QTRY_COMPARE_WITH_TIMEOUT(folder_->read("started.txt"), started, 60000);
        }
    }

    void noUpdateOverUnsavedNotes() {
        QVERIFY(startProgram());
        installUpdater();
        describe("guncelleme_version=3.0");
        QFile::remove("dederev.csv");
        QDir().mkdir("dederev.csv");
        // 1 accepts the offer and 2 refuses to go on without saving. The third is left for a box
        // that closing the main window in cleanup() may bring.
        answers_.emplace({1, 2, 1});
        f_prg_guncelleme();
        QVERIFY(answers_->texts().value(1).contains("Notlarınız kaybolacak"));
        QVERIFY(!gb_kapat);
        told();
    }

    // ---- Missing files ----

    void steppingDuringADownload() {
        QVERIFY(startProgram());
        yield();
        host_->paths.clear();
        gs_last_played.clear();
        for (const char* path : {"/sestr/001001.mp3", "/sestr/001002.mp3"})
            host_->on(path, [](QTcpSocket& client) {
                // The file lacks its last 9 bytes and the connection stays open, so the download
                // is still running when the user steps on. This happens for 1:1 and 1:2; only 1:3
                // arrives whole.
                FakeHost::stalls(FakeHost::whole(silentMp3(50)).chopped(9))(client);
                mainWindow().wf_islem("Sonraki Ayet");
            });
        host_->serve("/sestr/001003.mp3", silentMp3(100));
        mainWindow().wf_islem("Ses");
        QTRY_COMPARE(gs_last_played, "sestr/001003.mp3");
        // In milliseconds: 100 frames of 1152 samples at 44.1 kHz last 100 × 1152 / 44100 = 2.612
        // seconds.
        QCOMPARE(gl_last_played_length, 2612);
        QCOMPARE(statusLine(), "sestr/001003.mp3 dosyası indirildi.");
        // The two abandoned downloads leave no partial file behind.
        QCOMPARE(QDir("sestr").entryList(QDir::Files), QStringList("001003.mp3"));
        QCOMPARE(host_->paths.size(), 3);
        QTRY_COMPARE(host_->openConnections(), 0);

        // It is silent until the next one has come, and whoever goes back hears it again.
        gl_last_played_length = 0;
        bool isHeard = true;
        host_->on("/sestr/001004.mp3", [&](QTcpSocket&) {
            isHeard = sound::isPlaying();
            mainWindow().wf_islem("Önceki Ayet");
        });
        mainWindow().wf_islem("Sonraki Ayet");
        QTRY_COMPARE(gl_last_played_length, 2612);
        QVERIFY(!isHeard && sound::isPlaying());

        // A login page sent with a good status must not be saved as a recitation, or it would be
        // found there from then on.
        host_->serve("/sestr/001004.mp3", "<html>Giriş yapınız</html>");
        mainWindow().wf_islem("Sonraki Ayet");
        QTRY_COMPARE(statusLine(), "Hata! sestr/001004.mp3 dosyası indirilemedi.");
        QVERIFY(!QFile::exists("sestr/001004.mp3"));
    }

    void recitationsWithoutALength_data() {
        QTest::addColumn<QByteArray>("sound");
        QTest::addColumn<bool>("isKept");
        // An ID3v1 tag is 128 bytes, "TAG" and 125 more, and may follow the last frame.
        const QByteArray whole = silentMp3(50), tag = "TAG" + QByteArray(125, ' ');
        QTest::newRow("whole") << whole << true;
        QTest::newRow("with a tag") << whole + tag << true;
        QTest::newRow("within a frame") << whole.chopped(9) << false;
        QTest::newRow("within a frame's head") << whole + whole.first(2) << false;
    }
    void recitationsWithoutALength() {
        QFETCH(QByteArray, sound);
        QVERIFY(startProgram());
        yield();
        // Without a length, only the frames themselves can show whether the file is complete. The
        // same bytes in a full reply, for 1:2 below, are accepted in every row.
        host_->on("/sestr/001001.mp3", FakeHost::sends("HTTP/1.0 200 OK\r\n\r\n" + sound));
        host_->serve("/sestr/001002.mp3", sound);
        mainWindow().wf_islem("Ses");
        QTRY_VERIFY(!isRecitationAwaited());
        QTEST(QFile::exists("sestr/001001.mp3"), "isKept");
        mainWindow().wf_islem("Sonraki Ayet");
        QTRY_COMPARE(statusLine(), "sestr/001002.mp3 dosyası indirildi.");
    }

    void boxesDoNotPileUp() {
        QVERIFY(startProgram());
        yield();
        host_->die();
        int boxes = 0, open = 0;
        // The first box steps five times, from 1:1 to 1:6, and each step starts a download that
        // fails. None may open a box over it; one more follows when it is closed, for the latest
        // verse only. The returned value is 1, the button, as the count drops after it is read.
        questions::answerWith([&](const questions::Asked&) {
            if (++open > 1) QTest::qFail("A box over a box", __FILE__, __LINE__);
            // What was under way steps on behind the first.
            for (int step = ++boxes == 1 ? 5 : 0; step > 0; --step) {
                mainWindow().wf_islem("Sonraki Ayet");
                yield();
            }
            return open--;
        });
        mainWindow().wf_islem("Ses");
        QTRY_COMPARE(statusLine(), "Hata! sestr/001006.mp3 dosyası indirilemedi.");
        // Replaces the function above before the local counters it refers to are gone.
        answers_.emplace();
        QCOMPARE(boxes, 2);
    }

    void keysDoNotWaitForADownload() {
        host_->serve("/sestr/001003.mp3", silentMp3(100));
        QVERIFY(startProgram());
        QVERIFY(bringUpMainWindow());
        // Set directly and not through the menu, which would start fetching 1:1.
        gb_ses = true;
        host_->paths.clear();
        // They have arrived together: no events run between them, as they do in keyClick().
        for (int key = 1; key <= 2; ++key) {
            QKeyEvent down(QEvent::KeyPress, Qt::Key_Down, Qt::NoModifier);
            QCoreApplication::sendEvent(mainWindow().windowHandle(), &down);
        }
        QCOMPARE(current(), "1:3");
        QTRY_COMPARE(gs_last_played, "sestr/001003.mp3");
        // Verse 1:2 was passed before its download could begin, so the host never hears of it.
        QCOMPARE(host_->paths.join(' '), "/sestr/001003.mp3");
    }

    void switchingTheSoundOffEndsItsDownload() {
        QVERIFY(startProgram());
        timeLimits.silence = 3s;  // after which a box would tell of it
        host_->on("/sestr/001001.mp3", [](QTcpSocket&) { mainWindow().wf_islem("Ses"); });
        mainWindow().wf_islem("Ses");
        QTRY_COMPARE(host_->paths.last(), "/sestr/001001.mp3");
        // If the download went on, the silence limit of 3 seconds would run out within this wait
        // and the box would fail the test in cleanup().
        QTRY_COMPARE(host_->openConnections(), 0);
        QCOMPARE(statusLine(), "");
    }

    void slideShowWaitsForTheRecitation() {
        folder_->write("sestr/001001.mp3", silentMp3(100));
        QVERIFY(startProgram());
        Window& show = *the<w_ayet_detay>();
        QStringList fetching;
        host_->on("/sestr/001002.mp3", [&](QTcpSocket& client) {
            // While 1:2 is being fetched the show's timer may fire as often as it likes, but the
            // verse must stay.
            while (fetching.size() < 3 && runTimer(show) > 0)
                fetching << current();
            FakeHost::sends(FakeHost::whole(silentMp3(200)))(client);
        });
        mainWindow().wf_islem("Ses");
        mainWindow().wf_islem("Slide Gösterisi (Sıralı)");
        // 1:1 lasts 2612 ms and is given 3000. 1:2 is twice as long, about 5224 ms, and is given
        // 6000: whole seconds, never less than the recitation. Without a recitation, as with 1:3
        // below, the wait is 29000.
        QCOMPARE(runTimer(show), 3000);
        QTRY_COMPARE(gs_last_played, "sestr/001002.mp3");
        QCOMPARE(fetching, QStringList(3, "1:2"));
        QCOMPARE(runTimer(show), 6000);
        // The next one breaks off. No message says so: it would hold up the show.
        host_->on("/sestr/001003.mp3", FakeHost::resets("HTTP/1.0 200 OK\r\n"));
        QTRY_COMPARE(gs_last_played, "sestr/001003.mp3");
        QCOMPARE(runTimer(show), 29000);
        QCOMPARE(current(), "1:4");
        mainWindow().wf_islem("Slide Gösterisi (Sıralı)");
    }

    void calligraphyIsShownWhenItArrives() {
        QImage picture(700, 100, QImage::Format_Mono);
        picture.fill(0);
        QVERIFY(picture.save("picture.png"));
        // The picture lies under another name, so the program finds none in arapca and has to
        // fetch it.
        host_->serve("/arapca/1_1.png", folder_->read("picture.png"));
        QVERIFY(startProgram());
        mainWindow().wf_islem("Tefsir");
        QTRY_COMPARE(statusLine(), "arapca/1_1.png dosyası indirildi.");
        QCOMPARE(mainWindow().dw_tefsir.number(1, "p_w"), 1600);
    }

    // ---- Handing over to the updater: last, as it ends the program's event loops ----

    void updateSavesFirst() {
        QVERIFY(startProgram());
        installUpdater();
        mainWindow().wf_islem("Sonraki Ayet");
        // Both the verse reached and the favourite are unsaved when the update begins.
        notesOf(1, 2).toggleFavourite();
        host_->on(kDescription, [this](QTcpSocket& client) {
            // The first request was made at start-up, so the second is the window's own check; the
            // click on "Program" during it leads to the offer.
            if (host_->paths.count(kDescription) == 2)
                QTest::mouseClick(&the<w_guncelleme>()->cb_4, Qt::LeftButton);
            FakeHost::sends(FakeHost::whole("[GENEL]\nguncelleme_version=3.0"))(client);
        });
        mainWindow().wf_islem("Güncelleme");
        QVERIFY(told().startsWith("Tavoren 3.0") && gb_kapat);
        QTRY_COMPARE_WITH_TIMEOUT(folder_->read("started.txt"), "2.9.4\n", 60000);
        // The updater copied the settings when it started, so this shows that they were saved
        // before and not after.
        QVERIFY(folder_->read("found.ini").contains("son_okunan_ayet=2"));
        QCOMPARE(folder_->read("dederev.csv").count("bookmark2.png"), 1);
    }

    void updateAtStartUp() {
        installUpdater();
        describe("yama_version=7");
        const QByteArray before = folder_->read("zadiz.ini");
        QVERIFY(startProgram());
        // The start counts as a success although no main window was made. The updater gets "Y7"
        // for the patch, where the test above passes the version number.
        QVERIFY(told().startsWith("Tavoren Yaması 7") && !the<w_main>());
        QTRY_COMPARE_WITH_TIMEOUT(folder_->read("started.txt"), "Y7\n", 60000);
        // Nothing was changed yet, so nothing is written before the updater takes over.
        QCOMPARE(folder_->read("zadiz.ini"), before);
    }
};

// Qt Test runs the slots in the order they are declared, which keeps the updater tests last. The
// class has Q_OBJECT in a source file, so the generated code must be included after it.
QTEST_MAIN(tst_updates)
#include "tst_updates.moc"
