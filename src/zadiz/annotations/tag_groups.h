#pragma once
#include <QHash>
#include <QSet>
#include <QStringList>

class Table;

/// The groups of tags: one comma-separated file each in the folder "etiketler", without a heading.
/// All their tags stand in one table, which belongs to a list of layout "d_etiket"; its column
/// "etiket_dosyasi" tells a tag's group by the name of the file ("Aile.csv").
///
/// No tag is lost with a file: a group that could not be read whole is never written, and one that
/// could not be written keeps its tags in the table until it can.
class TagGroups {
  public:
    explicit TagGroups(Table& tags) : tags_(tags) {}

    /// Reads every group anew.
    void load();
    /// The names of the files, in the order of the groups' names.
    const QStringList& files() const { return files_; }
    /// Why a group could not be read whole; empty when it was.
    QString damage(const QString& file) const { return damage_.value(file); }

    /// Writes the tags of a group in the order of the table. Gives an empty text, or why it could
    /// not.
    QString save(const QString& file);
    /// Tries once more to write what could not be written. Gives an empty text, or why it still
    /// cannot.
    QString saveRest();
    /// Makes a group without tags, also in the place of another. Gives an empty text, or why it
    /// could not.
    QString create(const QString& file);
    void remove(const QString& file);

    static bool exists(const QString& file);
    /// "Aile" for "Aile.csv"
    static QString name(const QString& file) { return file.chopped(4); }

  private:
    void read(const QString& path, const QString& file);

    Table& tags_;
    QStringList files_;
    QHash<QString, QString> damage_;
    QSet<QString> unsaved_;
};
