#pragma once
#include <QProcess>

/// An X server with a small window manager, for one test program. Its monitors stand side by side.
class OwnScreen {
  public:
    explicit OwnScreen(const QList<QSize>& monitors) : monitors_(monitors.size()) {
        QRect whole;
        QList<QRect> places;
        for (const QSize& size : monitors) {
            places << QRect(QPoint(whole.width(), 0), size);
            whole |= places.last();
        }
        // Xvfb writes the number of its display once it takes connections.
        server_.start("Xvfb", {"-displayfd", "1", "-noreset", "-screen", "0",
                               QString::asprintf("%dx%dx24", whole.width(), whole.height())});
        if (!server_.waitForReadyRead()) qFatal("Xvfb does not start");
        display = ":" + QString::fromLatin1(server_.readLine()).trimmed();
        for (int index = 0; places.size() > 1 && index < places.size(); ++index)
            if (!addMonitor(index, places[index])) qFatal("xrandr adds no monitor");
        manager_.start("env", {"DISPLAY=" + display, "openbox"});
        if (!manager_.waitForStarted()) qFatal("The window manager does not start");
    }
    ~OwnScreen() {
        for (QProcess* process : {&manager_, &server_}) {
            process->terminate();
            process->waitForFinished();
        }
    }

    /// Whether it has succeeded.
    bool xdotool(const QStringList& arguments) const { return run("xdotool", arguments); }

    bool unplugLastMonitor() const {
        return run("xrandr", {"--delmonitor", "M" + QString::number(monitors_ - 1)});
    }
    bool plugLastMonitor(const QRect& place) const { return addMonitor(int(monitors_) - 1, place); }

    QString display;

  private:
    bool run(const QString& tool, const QStringList& arguments) const {
        QProcess process;
        process.start("env", QStringList{"DISPLAY=" + display, tool} + arguments);
        return process.waitForFinished() && process.exitCode() == 0;
    }
    bool addMonitor(int index, const QRect& place) const {
        const QString geometry =
            QString::asprintf("%d/%dx%d/%d+%d+0", place.width(), place.width() / 4, place.height(),
                              place.height() / 4, place.x());
        // The first is the primary one, and takes the place of the server's only output.
        return run("xrandr", {"--setmonitor", (index ? "M" : "*M") + QString::number(index),
                              geometry, index ? "none" : "screen"});
    }

    const qsizetype monitors_;
    QProcess server_, manager_;
};
