#pragma once
#include <QTemporaryDir>

/// A program folder of its own with the texts of another, which stays as it is. Each verse carries
/// one of the tags of the group "Deneme", and every tenth is a favourite.
class BenchFolder {
  public:
    static constexpr int kTags = 500, kFirstColour = 1000;

    explicit BenchFolder(const QString& texts);
    QString path() const { return folder_.path(); }

  private:
    QTemporaryDir folder_;
};
