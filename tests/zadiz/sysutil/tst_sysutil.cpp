// Pictures of windows, other programs, whole files and the cipher.
#include <QClipboard>
#include <QtTest>

#include "runtime/window/static_text.h"
#include "support/answers.h"
#include "support/expected_errors.h"
#include "support/working_folder.h"
#include "zadiz/sysutil/n_bitmap.h"
#include "zadiz/sysutil/n_cryptoapi.h"
#include "zadiz/sysutil/n_runandwait.h"

namespace {
using Launcher = n_runandwait;
const Launcher::FileTypes kTypes = {
    {".JPEG", "photo"},
    {"photo\\shell\\show\\command", "viewer %1 %1"},
    {"photo\\shell\\print\\command", "%TOOLS%/print %UNSET%"},
    {".txt", "text"},
    {"text\\shell", "keep"},
    {"text\\shell\\edit\\command", "editor"},
    {"text\\shell\\keep\\command", "cp \"%1\" kept"},
    {".dat", "data"},
};
}  // namespace

class tst_sysutil : public QObject {
    Q_OBJECT

    WorkingFolder folder_;

  private slots:
    void aControlInsideAnotherBecomesABitmapFile() {
        QWidget window;
        window.resize(300, 200);
        StaticText outer(&window, "outer"), inner(&outer, "inner"), foot(&inner, "foot");
        outer.setGeometry(120, 90, 150, 100);
        inner.setGeometry(10, 10, 100, 50);
        foot.setGeometry(0, 40, 100, 10);
        inner.setBackground(colours::rgb(255, 0, 0));
        foot.setBackground(colours::rgb(0, 0, 255));
        QClipboard& clipboard = *QGuiApplication::clipboard();
        clipboard.setText("before");

        const QByteArray block = n_bitmap().of_controlcapture(inner, false);
        QCOMPARE(block.size(), 20182);
        QCOMPARE(qFromLittleEndian<qint32>(block.data() + 2), 20182);
        QCOMPARE(qFromLittleEndian<qint32>(block.data() + 10), 182);
        const QImage picture = QImage::fromData(block, "bmp");
        QCOMPARE(picture.size(), QSize(100, 50));
        QCOMPARE(picture.pixelColor(0, 0), QColor(Qt::red));
        QCOMPARE(picture.pixelColor(99, 49), QColor(Qt::blue));
        QCOMPARE(clipboard.text(), "before");

        n_bitmap().of_windowcapture(window, true);
        QCOMPARE(clipboard.image().pixelColor(130, 100), QColor(Qt::red));
        QCOMPARE(n_bitmap().of_capture(&window, 0, 0, 0, 10, true), QByteArray());
    }

    void filesAreWrittenWholeOrNotAtAll() {
        const n_cryptoapi files;
        QByteArray content = "old";
        QCOMPARE(files.of_readfile("block", content), 4294967295u);
        QCOMPARE(content, "old");
        QCOMPARE(n_bitmap().of_writeblob("block", "a longer one"), 0u);
        QCOMPARE(files.of_writefile("block", "short"), 0);
        QCOMPARE(files.of_readfile("block", content), 5u);
        QCOMPARE(content, "short");
        QCOMPARE(files.of_writefile("nowhere/block", "x"), -999);
        QCOMPARE(n_bitmap().of_writeblob("nowhere/block", "x"), 4294966297u);
    }

    void theCipherIsRc4UnderTheHashOfThePassword() {
        // As OpenSSL gives it, for the password in Windows-1254
        QCOMPARE(n_cryptoapi().of_encrypt(QByteArray("Plaintext"), "şifre").toHex(),
                 "b631e2408954abac3d");
    }

    void textsComeBackFromTheCipher() {
        const n_cryptoapi cipher;
        // The cipher text of this one is nothing but zeros.
        const QString awkward = cipher.of_decrypt(QString(4, u'\0'), "gizli");
        for (const QString& text : {QString(), QString("Işık"), awkward})
            for (const bool removeBad : {false, true})
                QCOMPARE(cipher.of_decrypt(cipher.of_encrypt(text, "gizli", removeBad), "gizli",
                                           removeBad),
                         text);
        QCOMPARE(cipher.of_encrypt(QString("Işık"), "gizli", true).front(), QChar(1));
        QCOMPARE(cipher.of_encrypt(awkward, "gizli", true),
                 QChar(14) + cipher.of_encrypt(awkward, "gizli14"));
    }

    void aTextThatNoVariantSuitsIsReported() {
        QString text = n_cryptoapi().of_decrypt(QString("\n"), "p");
        for (int variant = 14; variant <= 255; ++variant)
            text += n_cryptoapi()
                        .of_decrypt(QString(text.size() + 1, u'\n'), "p" + QString::number(variant))
                        .back();
        ExpectedErrors errors;
        QCOMPARE(n_cryptoapi().of_encrypt(text, "p", true).front(), QChar(255));
        QCOMPARE(errors.reports.size(), 1);
        QCOMPARE(errors.reports[0].number, 999);
    }

    void programsAreWaitedFor() {
        Launcher launcher;
        QCOMPARE(launcher.of_run("sh -c \"exit 7\"", Launcher::windowstate::normal), 7);
        QCOMPARE(launcher.of_run("no-such-program", Launcher::trigevent::hidden), -1);
        QCOMPARE(launcher.of_run("touch started", Launcher::trigevent(3)), std::nullopt);
        QCOMPARE(launcher.of_run("touch started", std::optional<Launcher::windowstate>()), 0);
        QVERIFY(!QFile::exists("started"));

        launcher.of_set_options(true, 0.05);
        QCOMPARE(launcher.of_run("sleep 600", Launcher::sw_hide), 258);
        launcher.of_set_options(false, 0.05);
        QCOMPARE(launcher.of_run("sh -c \"until rm go; do sleep 0.1; done 2>&-\"", 0), 259);
        folder_.write("go", "");
        QTRY_VERIFY_WITH_TIMEOUT(!QFile::exists("go"), 30000);
    }

    void aFileNameIsOnlyEverOneArgument() {
        const QString name = "-a \"b\" $(touch run); 'c'.txt";
        folder_.write(name, "content");
        QCOMPARE(Launcher(kTypes).of_shellrun(name, "", Launcher::trigevent::hidden), 0);
        QCOMPARE(folder_.read("kept"), "content");
        QVERIFY(!QFile::exists("run"));
        QCOMPARE(Launcher(kTypes).of_shellrun(name, "burn", Launcher::sw_hide), -1);
    }

    void theCommandOfAFileIsLookedUp() {
        qputenv("TOOLS", "/opt");
        const struct {
            QString file, verb, result;
        } cases[] = {
            {"a b.jpeg", "", "viewer \"a b.jpeg\" %1"},
            {"a.jpeg", "print", "/opt/print %UNSET% \"a.jpeg\""},
            {"a.txt", "", "cp \"a.txt\" kept"},
            {"a.peg", "", "There is no association for the file type!"},
            {"a.dat", "", "There are no shell verbs for the file type!"},
            {"a.txt", "burn", "The verb is invalid for the file type!"},
        };
        for (const auto& [file, verb, result] : cases) {
            const Answers answers;
            const QString command = Launcher(kTypes).of_get_shellexecute(file, verb);
            QCOMPARE(command + answers.asked.value(0).text, result);
        }
    }
};

QTEST_MAIN(tst_sysutil)
#include "tst_sysutil.moc"
