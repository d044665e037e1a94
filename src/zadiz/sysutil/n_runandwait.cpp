#include "zadiz/sysutil/n_runandwait.h"

#include <QDesktopServices>
#include <QFileInfo>
#include <QProcess>
#include <QRegularExpression>
#include <QUrl>
#include <climits>
#include <memory>

#include "runtime/window/questions.h"

namespace {
int showCommand(n_runandwait::windowstate state) {
    return n_runandwait::sw_shownormal + int(state);
}

/// Puts in what "%NAME%" stands for; a name that the environment lacks stays.
QString withEnvironment(QString command) {
    static const QRegularExpression reference("%([A-Za-z_][\\w()]*)%");
    for (auto found = reference.match(command); found.hasMatch();) {
        const QString value = qEnvironmentVariable(qPrintable(found.captured(1)), found.captured());
        command.replace(found.capturedStart(), found.capturedLength(), value);
        found = reference.match(command, found.capturedStart() + value.size());
    }
    return command;
}

QString withFile(QString command, QString file) {
    file.replace('"', R"(""")");
    const QString quoted = '"' + file + '"';
    const qsizetype place = command.indexOf("%1");
    if (place < 0) return command + ' ' + quoted;
    const bool bringsQuotes = command.contains(R"("%1")");
    return command.replace(place, 2, bringsQuotes ? file : quoted);
}
}  // namespace

void n_runandwait::of_set_options(bool ab_terminate, std::optional<double> adec_seconds) {
    ib_terminate = ab_terminate;
    il_millsecs = int(std::clamp<double>(adec_seconds.value_or(0) * 1000, INT_MIN, INT_MAX));
}

int n_runandwait::run(QStringList words) const {
    if (words.isEmpty()) return kNotStarted;
    auto process = std::make_unique<QProcess>();
    process->setProcessChannelMode(QProcess::ForwardedChannels);
    process->setStandardInputFile(QProcess::nullDevice());
    const QString program = words.takeFirst();
    process->start(program, words);
    if (!process->waitForStarted()) return kNotStarted;

    if (process->waitForFinished(il_millsecs > 0 ? il_millsecs : -1))
        return process->exitStatus() == QProcess::NormalExit ? process->exitCode() : 255;
    if (ib_terminate) {
        process->kill();
        process->waitForFinished();
        return wait_timeout;
    }
    // Deleting it would end the program, so it is kept, if need be beyond our own end.
    static auto* const keeper = new QObject;
    QProcess* running = process.release();
    running->setParent(keeper);
    QObject::connect(running, &QProcess::finished, running, &QObject::deleteLater);
    return kStillActive;
}

int n_runandwait::of_run(const QString& as_exefullpath, int) const {
    return run(QProcess::splitCommand(as_exefullpath));
}

std::optional<int> n_runandwait::of_run(const QString& as_exefullpath,
                                        std::optional<trigevent> a_windowstate) const {
    if (a_windowstate != trigevent::hidden) return {};
    return of_run(as_exefullpath, sw_hide);
}

int n_runandwait::of_run(const QString& as_exefullpath,
                         std::optional<windowstate> a_windowstate) const {
    return a_windowstate ? of_run(as_exefullpath, showCommand(*a_windowstate)) : 0;
}

int n_runandwait::of_shellrun(const QString& as_filename, const QString& as_shellverb,
                              int al_showwindow) const {
    const QFileInfo file(as_filename);
    if (!file.exists()) return kNotStarted;
    const QString path = file.absoluteFilePath();
    if (const Lookup found = lookUp(path, as_shellverb); found.error.isEmpty())
        return of_run(found.command, al_showwindow);
    if (!as_shellverb.isEmpty() && as_shellverb != "open") return kNotStarted;
    if (file.isFile() && file.isExecutable()) return run({path});
    return QDesktopServices::openUrl(QUrl::fromLocalFile(path)) ? 0 : kNotStarted;
}

std::optional<int> n_runandwait::of_shellrun(const QString& as_filename,
                                             const QString& as_shellverb,
                                             std::optional<trigevent> a_windowstate) const {
    if (a_windowstate != trigevent::hidden) return {};
    return of_shellrun(as_filename, as_shellverb, sw_hide);
}

int n_runandwait::of_shellrun(const QString& as_filename, const QString& as_shellverb,
                              std::optional<windowstate> a_windowstate) const {
    return a_windowstate ? of_shellrun(as_filename, as_shellverb, showCommand(*a_windowstate)) : 0;
}

QString n_runandwait::of_get_shellexecute(const QString& as_filename,
                                          const QString& as_shellverb) const {
    const Lookup found = lookUp(as_filename, as_shellverb);
    if (!found.error.isEmpty())
        questions::ask("of_Get_ShellExecute Error", found.error, questions::Stop);
    return found.command;
}

n_runandwait::Lookup n_runandwait::lookUp(const QString& file, QString verb) const {
    const QString fileClass = value('.' + QFileInfo(file).suffix());
    if (fileClass.isEmpty()) return {"", "There is no association for the file type!"};
    const QString verbs = fileClass + "\\shell";
    if (verb.isEmpty()) verb = value(verbs);
    if (verb.isEmpty()) verb = firstSubkey(verbs);
    if (verb.isEmpty()) return {"", "There are no shell verbs for the file type!"};
    const QString command = value(verbs + '\\' + verb + "\\command");
    if (command.isEmpty()) return {"", "The verb is invalid for the file type!"};
    return {withFile(withEnvironment(command), file), ""};
}

QString n_runandwait::value(const QString& key) const {
    for (const auto& [known, text] : fileTypes_)
        if (known.compare(key, Qt::CaseInsensitive) == 0) return text;
    return {};
}

QString n_runandwait::firstSubkey(const QString& key) const {
    for (const auto& [known, text] : fileTypes_)
        if (known.startsWith(key + '\\', Qt::CaseInsensitive))
            return known.mid(key.size() + 1).section('\\', 0, 0);
    return {};
}
