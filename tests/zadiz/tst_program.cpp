// The real program on a screen of its own.
#include <QProcess>
#include <QtTest>
#include <csignal>

#include "own_screen.h"
#include "session_manager.h"
#include "support/program_folder.h"

// Runs the built program as a separate process and reaches it only through keys, signals and
// files. A test makes a ProgramFolder, prepares its files, starts the program, ends it and then
// looks at the exit code and the files. The program gets no arguments and runs in the current
// directory, which is that folder, so plain names such as "zadiz.lock" work too.
class tst_program : public QObject {
    Q_OBJECT
  private slots:
    void initTestCase() {
        std::signal(SIGHUP, SIG_DFL);  // the program would inherit a nohup
        environment_.insert("DISPLAY", screen_.display);
        // xdotool finds only X11 windows, so the program must not choose another platform.
        environment_.insert("QT_QPA_PLATFORM", "xcb");
        // Keeps the program out of the session of whoever runs the tests; the logout test puts in
        // its own.
        environment_.remove("SESSION_MANAGER");
    }

    void startsAndCloses() {
        const ProgramFolder folder;
        // All have been chosen for a link, and one has got it.
        QByteArray verses = folder.read("dederev.csv").replace("run2.png", "run.png");
        // Only the first match changes: ",,run.png" becomes ",\"|1,2\",run.png", which gives one
        // verse a link.
        verses.replace(verses.indexOf(",,run.png"), 2, ",\"|1,2\",");
        folder.write("dederev.csv", verses);
        QProcess program;
        start(program);
        closeWindow();
        QVERIFY(program.waitForFinished());
        QCOMPARE(program.exitCode(), 0);
        const QByteArray saved = folder.read("dederev.csv");
        QCOMPARE(saved.count('\n'), 6237);
        // The 6235 verses without a link get run2.png back and the linked one keeps run.png, which
        // makes 6236 verses.
        QCOMPARE(saved.count("run2.png"), 6235);
        QVERIFY(saved.contains("\"|1,2\",run.png"));
        QVERIFY(folder.read("zadiz.ini").contains("son_okunan_sure=1"));
    }

    void killedWhileItSaves() {
        const ProgramFolder folder;
        QProcess program;
        const QByteArray old = folder.read("dederev.csv");
        start(program);
        // The limit below holds for any file, so the backup must be complete first, or the program
        // would end while writing that.
        QTRY_COMPARE_WITH_TIMEOUT(folder.read("yedek.dederev.csv").count('\n'), 6237, 60000);
        // From now on the system ends the program when it has written half of the verses.
        QCOMPARE(
            QProcess::execute("prlimit", {QString("--pid=%1").arg(program.processId()), "--core=0",
                                          QString("--fsize=%1").arg(old.size() / 2)}),
            0);
        closeWindow();
        QVERIFY(program.waitForFinished());
        // Writing past the limit raises SIGXFSZ, which Qt reports as a crash.
        QCOMPARE(program.exitStatus(), QProcess::CrashExit);
        // Equal to the last byte, which holds only if saving does not write over the old file in
        // place.
        QVERIFY(folder.read("dederev.csv") == old);
    }

    void onlyOneRunsInAFolder() {
        const ProgramFolder folder;
        QProcess first, second;
        start(first);
        // The key hardly matters; pressKey waits for the main window, so the first program is up
        // before the second starts.
        pressKey("^Tavoren .Kur", "Down");
        start(second);
        pressKey("^UYARI$", "Return");
        QVERIFY(second.waitForFinished());
        QCOMPARE(second.exitCode(), 1);

        // One that was killed is in nobody's way.
        first.kill();
        QVERIFY(first.waitForFinished());
        start(second);
        closeWindow();
        QVERIFY(second.waitForFinished());
        QCOMPARE(second.exitCode(), 0);
    }

    void lockOfNobody() {
        const ProgramFolder folder;
        QProcess program;
        // An empty lock file names no owner and must not keep the program from starting.
        folder.write("zadiz.lock", "");
        start(program);
        closeWindow();
        QVERIFY(program.waitForFinished());
        QCOMPARE(program.exitCode(), 0);
    }

    void signalSavesAndEnds_data() {
        QTest::addColumn<QString>("signal");
        for (const char* signal : {"TERM", "INT", "HUP"})
            QTest::newRow(signal) << signal;
    }
    void signalSavesAndEnds() {
        QFETCH(QString, signal);
        const ProgramFolder folder;
        const QByteArray old = folder.read("dederev.csv");
        QProcess program;
        start(program);
        pressKey("^Tavoren .Kur", "Down");
        // QProcess can send only TERM and KILL by itself, so the shell sends the signal by name.
        QProcess::execute("sh",
                          {"-c", QString("kill -%1 %2").arg(signal).arg(program.processId())});
        QVERIFY(program.waitForFinished());
        // A signal that is not caught would give CrashExit.
        QCOMPARE(program.exitStatus(), QProcess::NormalExit);
        QVERIFY(folder.read("zadiz.ini").contains("son_okunan_sure=1"));
        // The made-up file has quotes that saving leaves out.
        QVERIFY(folder.read("dederev.csv").size() < old.size());
        QVERIFY(!QFile::exists("zadiz.lock"));
    }

    void logoutSavesAndEndsWithoutAQuestion() {
        const ProgramFolder folder;
        SessionManager session;
        environment_.insert("SESSION_MANAGER", session.address());
        QProcess program;
        start(program);
        // The program got its copy at the start; later tests must not inherit the address.
        environment_.remove("SESSION_MANAGER");
        QVERIFY(session.waitForProgram());
        pressKey("^Tavoren .Kur", "Down");
        // The place must be saved at this point, while the program is still running.
        QVERIFY(session.askToSave());
        QVERIFY(folder.read("zadiz.ini").contains("son_okunan_sure=1"));

        // Now the verses cannot be written.
        QVERIFY(QFile::remove("dederev.csv") && QDir().mkdir("dederev.csv"));
        session.logOut();
        QVERIFY(program.waitForFinished());
        QCOMPARE(program.exitStatus(), QProcess::NormalExit);
        QVERIFY(program.readAllStandardError().contains("dederev.csv"));
    }

    void missingData() {
        const ProgramFolder folder;
        QFile::remove("dederev.csv");
        QProcess program;
        start(program);
        pressKey("^UYARI$", "Return");
        QVERIFY(program.waitForFinished());
        QCOMPARE(program.exitCode(), 1);
        // The program must not leave a new, empty file in place of the missing one.
        QVERIFY(!QFile::exists("dederev.csv"));
    }

    void damagedDataIsNeverWritten() {
        const ProgramFolder folder;
        const QByteArray cut = folder.read("dederev.csv").chopped(5000);
        folder.write("dederev.csv", cut);
        // A short marker instead of real verses: any new backup, made from the damaged file, would
        // replace it.
        folder.write("yedek.dederev.csv", "sound");
        QProcess program;
        start(program);
        pressKey("^UYARI$", "Return");
        closeWindow();
        QVERIFY(program.waitForFinished());
        QCOMPARE(program.exitCode(), 0);
        QVERIFY(folder.read("dederev.csv") == cut);
        QCOMPARE(folder.read("yedek.dederev.csv"), "sound");
    }

  private:
    // Hands over the environment as it is at this moment. It waits for the process only; pressKey
    // waits for the window.
    void start(QProcess& program) {
        program.setProcessEnvironment(environment_);
        program.start(QCoreApplication::applicationDirPath() + "/zadiz", QStringList());
        QVERIFY(program.waitForStarted());
    }
    void closeWindow() { pressKey("^Tavoren .Kur", "alt+F4"); }
    /// Waits for a window, brings it to the front and presses a key there.
    void pressKey(const QString& title, const QString& key) {
        // A search also fails when another window vanishes under it, as the splash does.
        const auto comesToFront = [&] {
            return screen_.xdotool(
                {"search", "--onlyvisible", "--name", title, "windowactivate", "--sync"});
        };
        QVERIFY2(QTest::qWaitFor(comesToFront, 60000), qPrintable(title));
        // The key goes to whichever window is active, hence the --sync above, which waits until
        // the right one is.
        QVERIFY(screen_.xdotool({"key", key}));
    }

    // Made with the test object, so its display is known when initTestCase asks for it.
    const OwnScreen screen_{{QSize(1280, 800)}};
    QProcessEnvironment environment_ = QProcessEnvironment::systemEnvironment();
};

// The test shows no window itself, so it needs no display of its own.
QTEST_GUILESS_MAIN(tst_program)
#include "tst_program.moc"
