#pragma once
#include <QList>
#include <QString>
#include <optional>

/// Starts another program and waits for its end; no events run meanwhile. A command line is split
/// at blanks outside double quotes, three of which stand for one in a name. No shell ever sees it.
///
/// The window state that a caller gives has no effect: each program shows its window as it likes.
class n_runandwait {
  public:
    enum class windowstate { normal, minimized, maximized };
    enum class trigevent { hidden = 30 };
    static constexpr int sw_hide = 0, sw_shownormal = 1, sw_showminimized = 2, sw_showmaximized = 3;
    /// Results beside the program's own exit code.
    static constexpr int kNotStarted = -1, wait_timeout = 258, kStillActive = 259;

    /// Which command opens which type of file, as keys and their values, in any letter case:
    /// ".txt" names a class, "CLASS\shell" may name its usual verb, and "CLASS\shell\VERB\command"
    /// is a command line with "%1" for the file.
    using FileTypes = QList<std::pair<QString, QString>>;
    explicit n_runandwait(FileTypes fileTypes = {}) : fileTypes_(std::move(fileTypes)) {}

    /// No seconds, or none above 0, wait without a limit.
    void of_set_options(bool ab_terminate, std::optional<double> adec_seconds);

    int of_run(const QString& as_exefullpath, int al_showwindow) const;
    /// Starts nothing and gives nothing for any code but "hidden".
    std::optional<int> of_run(const QString& as_exefullpath,
                              std::optional<trigevent> a_windowstate) const;
    /// Starts nothing and gives 0 without a state.
    int of_run(const QString& as_exefullpath, std::optional<windowstate> a_windowstate) const;

    /// Runs the command of the file's type, or the file if it is a program. Any other file is
    /// opened by the desktop, which leaves nothing to wait for and gives 0.
    int of_shellrun(const QString& as_filename, const QString& as_shellverb,
                    int al_showwindow) const;
    std::optional<int> of_shellrun(const QString& as_filename, const QString& as_shellverb,
                                   std::optional<trigevent> a_windowstate) const;
    int of_shellrun(const QString& as_filename, const QString& as_shellverb,
                    std::optional<windowstate> a_windowstate) const;

    /// The command line for a file and a verb (empty for the usual one); "" after a message.
    QString of_get_shellexecute(const QString& as_filename, const QString& as_shellverb) const;

    bool ib_terminate = false;  ///< a program that outlives the wait is ended
    int il_millsecs = 0;

  private:
    struct Lookup {
        QString command, error;
    };
    Lookup lookUp(const QString& file, QString verb) const;
    QString value(const QString& key) const;
    QString firstSubkey(const QString& key) const;
    int run(QStringList words) const;

    FileTypes fileTypes_;
};
