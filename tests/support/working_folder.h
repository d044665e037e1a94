#pragma once
#include <QDir>
#include <QTemporaryDir>

/// An empty folder that is the working directory for as long as it lives, and is then removed.
class WorkingFolder {
  public:
    WorkingFolder();
    ~WorkingFolder();

    QString path(const QString& name) const { return QDir(folder_.path()).filePath(name); }
    /// Null for a file that is not there.
    QByteArray read(const QString& name) const;
    /// Makes the folders that the name holds.
    void write(const QString& name, const QByteArray& content) const;

  private:
    QTemporaryDir folder_;
    QString before_;
};
