/*
 * Moves the process into a fresh temporary folder and back, and reads and writes files there by
 * relative name.
 */
#include "support/working_folder.h"

#include <QFile>

WorkingFolder::WorkingFolder() : before_(QDir::currentPath()) {
    if (!folder_.isValid() || !QDir::setCurrent(folder_.path())) qFatal("No temporary folder");
}

// This body runs before folder_ is destroyed, so the process has left the folder when it is
// removed.
WorkingFolder::~WorkingFolder() { QDir::setCurrent(before_); }

QByteArray WorkingFolder::read(const QString& name) const {
    QFile file(path(name));
    return file.open(QIODevice::ReadOnly) ? file.readAll() : QByteArray();
}

void WorkingFolder::write(const QString& name, const QByteArray& content) const {
    QDir().mkpath(QFileInfo(path(name)).path());
    QFile file(path(name));
    // A write that stops short counts as a failure too.
    if (!file.open(QIODevice::WriteOnly) || file.write(content) != content.size())
        qFatal("%s cannot be written", qPrintable(path(name)));
}
