#include <QApplication>
#include <QFileInfo>
#include <QLockFile>
#include <QSysInfo>
#include <cstdlib>

#include "runtime/files/paths.h"
#include "runtime/window/end_requests.h"
#include "runtime/window/handler.h"
#include "runtime/window/own_look.h"
#include "runtime/window/questions.h"
#include "zadiz/app/globals.h"
#include "zadiz/mainwindow/w_main.h"
#include "zadiz/zadiz.h"

namespace {
/// Of two programs in one folder, each would undo the notes of the other.
bool isAlone(QLockFile& lock) {
    lock.setStaleLockTime(0);
    // A power cut may leave it empty, and Qt then cannot tell whose it is.
    if (QFileInfo(lock.fileName()).size() == 0) lock.removeStaleLockFile();
    if (lock.tryLock() || lock.error() != QLockFile::LockFailedError) return true;
    questions::ask("UYARI",
                   "Tavoren zaten açık.\r\nAçık değilse şu dosyayı silin: " + lock.fileName());
    return false;
}

/// While the system waits, no question is put: its text goes to the terminal, and the answer is
/// yes.
void unattended(const char* event, const std::function<void(w_main&)>& work) {
    questions::answerWith([](const questions::Asked& asked) {
        qWarning().noquote() << asked.text;
        return 1;
    });
    if (auto* window = the<w_main>()) handler::run("zadiz", "zadiz", event, [&] { work(*window); });
    questions::answerWith(nullptr);
}

void saveForLogout() {
    unattended("save", [](w_main& window) {
        for (const QString& fault : window.saveAll())
            qWarning().noquote() << fault;
    });
}

/// It does not return: whatever waits in an open dialog must not go on without its windows.
[[noreturn]] void endProgram(QLockFile& lock) {
    gb_kapat = true;
    unattended("close", [](w_main& window) { window.requestClose(); });
    lock.unlock();
    std::_Exit(0);
}
}  // namespace

int main(int argc, char** argv) {
    // Wayland lets no window place itself, stay on top or leave the keyboard alone; the X server of
    // its desktops does. A -platform argument goes before this.
    constexpr auto kPlatform = "QT_QPA_PLATFORM";
    const bool isOurChoice =
        QSysInfo::kernelType() == u"linux" && qEnvironmentVariableIsEmpty(kPlatform);
    if (isOurChoice) qputenv(kPlatform, "xcb;wayland");
    QApplication application(argc, argv);
    if (isOurChoice) qunsetenv(kPlatform);  // programs that this one starts choose for themselves
    application.setApplicationName("tavoren");
    application.setQuitOnLastWindowClosed(false);
    useOwnLook();

    QLockFile lock(paths::inProgramFolder("zadiz.lock"));
    followEndRequests({.save = saveForLogout, .end = [&] { endProgram(lock); }});
    if (!isAlone(lock)) return 1;

    zadiz program;
    setErrorReporter([&](const ErrorReport& error) { program.systemerror(error); });
    if (!handler::run("zadiz", "zadiz", "open", [&] { return program.open(); })) return 1;

    w_main* window = the<w_main>();
    if (!window || gb_kapat) return 0;  // closed during start-up, or ended for the updater
    QObject::connect(window, &Window::closed, [] { QApplication::exit(); });
    return application.exec();
}
