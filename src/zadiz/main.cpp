#include <QApplication>
#include <QLockFile>

#include "runtime/window/handler.h"
#include "runtime/window/own_look.h"
#include "runtime/window/questions.h"
#include "zadiz/mainwindow/w_main.h"
#include "zadiz/zadiz.h"

int main(int argc, char** argv) {
    QApplication application(argc, argv);
    application.setApplicationName("tavoren");
    application.setQuitOnLastWindowClosed(false);
    useOwnLook();

    // Of two programs in one folder, the one that closes last would undo the notes of the other.
    QLockFile lock("zadiz.lock");
    lock.setStaleLockTime(0);
    if (!lock.tryLock() && lock.error() == QLockFile::LockFailedError) {
        questions::ask("UYARI", "Tavoren zaten açık.");
        return 1;
    }

    zadiz program;
    setErrorReporter([&](const ErrorReport& error) { program.systemerror(error); });
    if (!handler::run("zadiz", "zadiz", "open", [&] { return program.open(); })) return 1;

    w_main* window = the<w_main>();
    if (!window) return 0;  // closed while start-up showed its message
    QObject::connect(window, &Window::closed, &application, &QApplication::quit);
    return application.exec();
}
