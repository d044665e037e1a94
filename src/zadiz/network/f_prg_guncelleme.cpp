#include "zadiz/network/f_prg_guncelleme.h"

#include <QCoreApplication>
#include <QProcess>

#include "runtime/files/paths.h"
#include "runtime/files/safe_file.h"
#include "runtime/window/questions.h"
#include "zadiz/app/globals.h"
#include "zadiz/mainwindow/w_main.h"
#include "zadiz/network/f_download.h"

namespace {
void offer(const QString& what, const QString& updaterArgument) {
    if (questions::ask("Tavoren", "Tavoren " + what + " mevcut.Güncelleme yapmak istiyor musunuz?",
                       questions::Question, questions::YesNo, 2) != 1)
        return;
    // At start-up there is no main window yet, and nothing to save.
    if (auto* main = the<w_main>(); main && !main->saveBeforeEnd()) return;
    if (!startUpdater(updaterArgument)) return;
    gb_kapat = true;
    QCoreApplication::exit();
}
}  // namespace

int f_prg_guncelleme(const Condition& isUnwanted) {
    const auto listed = fetchUpdateDescription(isUnwanted);
    if (!listed) return 0;
    if (listed->isNewerThan(gs_versiyon)) {
        offer(listed->program + " güncellemesi", gs_versiyon);
        return 0;
    }
    if (listed->patch > gl_yama_versiyon) {
        const QString patch = QString::number(listed->patch);
        offer("Yaması " + patch + ' ', 'Y' + patch);
        return 0;
    }
    return listed->program == gs_versiyon ? kProgramIsCurrent : 0;
}

std::optional<UpdateDescription> fetchUpdateDescription(const Condition& isUnwanted) {
    const QString name = "zoret_update.ini";
    const auto file = downloadFromWebHost(name, {DownloadLimits::kText, isUnwanted});
    if (!file || !saveFile(paths::inProgramFolder(name), *file).isEmpty()) return {};
    return UpdateDescription::read(*file);
}

bool startUpdater(const QString& argument) {
    const bool isStarted =
        QProcess::startDetached(paths::inProgramFolder("zoret_update.exe"), {argument});
    if (!isStarted) questions::ask("HATA", "zoret_update.exe başlatılamadı.", questions::Stop);
    return isStarted;
}
