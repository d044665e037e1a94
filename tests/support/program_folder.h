#pragma once
#include <QTemporaryDir>

/// A program folder of its own for one test, which becomes the working directory: 114 suras with
/// their true verse counts and 6236 verses with made-up texts. Verse 2:255 reads "sure 2 ayet 255
/// ..." and holds the word that its number gives, so that searches have known answers.
class ProgramFolder {
  public:
    ProgramFolder();
    ~ProgramFolder();

    QString path(const QString& name) const { return folder_.filePath(name); }
    QByteArray read(const QString& name) const;
    void write(const QString& name, const QByteArray& content) const;

    static int verseCount(int sure);

  private:
    QTemporaryDir folder_;
    QString before_;
};
