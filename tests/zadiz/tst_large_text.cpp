// The program on a small laptop whose texts the system shows at 150 %.
#include <QScreen>

#include "main_window.h"
#include "own_screen.h"
#include "support/program_folder.h"
#include "zadiz/presentation/w_ayet_detay_kontrol.h"
#include "zadiz/settings/w_settings.h"

class TestLargeText : public QObject {
    Q_OBJECT

  private slots:
    void initTestCase() {
        QVERIFY(startProgram());
        QCOMPARE(mainWindow().screen()->size(), QSize(911, 512));
    }
    void cleanupTestCase() { mainWindow().requestClose(); }

    void everyButtonIsInReach() {
        for (const char* command : {"Sunum", "Ayarlar"})
            mainWindow().wf_islem(command);
        for (Window* window : {static_cast<Window*>(the<w_ayet_detay_kontrol>()),
                               static_cast<Window*>(the<w_settings>())}) {
            QTRY_VERIFY_WITH_TIMEOUT(window->frameGeometry() != window->geometry(), 60000);
            QVERIFY(window->screen()->geometry().contains(window->frameGeometry()));
            for (const QAbstractButton* button : window->findChildren<QAbstractButton*>())
                QVERIFY2(!button->isVisible() || window->rect().contains(button->geometry()),
                         qPrintable(button->text()));
        }
    }

  private:
    ProgramFolder folder_;
};

int main(int argc, char** argv) {
    const OwnScreen screen({{1366, 768}});
    qputenv("DISPLAY", screen.display.toLatin1());
    qputenv("QT_QPA_PLATFORM", "xcb");
    qputenv("QT_FONT_DPI", "144");
    qunsetenv("SESSION_MANAGER");
    const QApplication application(argc, argv);
    TestLargeText test;
    return QTest::qExec(&test, argc, argv);
}
#include "tst_large_text.moc"
