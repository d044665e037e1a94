#pragma once
#include <QHash>
#include <QSet>
#include <QStringList>

class Table;

/// The groups of tags: one comma-separated file each in the folder "etiketler", without a heading.
/// All their tags stand in one table, which belongs to a list of layout "d_etiket"; its column
/// "etiket_dosyasi" tells a tag's group by the name of the file ("Aile.csv").
///
/// No tag is lost with a file: a group that could not be read whole is never written, one that
/// could not be written keeps its tags in the table until it can, and what another program has put
/// into a file meanwhile is not written over.
class TagGroups {
  public:
    struct Saved {
        QString file;    ///< that the tags went to: a new one when their own has been changed
        QString error;   ///< why they could not be written
        QString notice;  ///< what has become of the group's file since it was read; load anew
    };

    explicit TagGroups(Table& tags) : tags_(tags) {}

    /// Reads every group anew.
    void load();
    /// The names of the files, in the order of the groups' names.
    const QStringList& files() const { return files_; }
    /// The file that the group of that name has ("Aile.CSV"), or would get.
    QString fileOf(const QString& group) const;
    /// Why a group could not be read whole; empty when it was.
    QString damage(const QString& file) const { return damage_.value(file); }

    /// Writes the tags of a group in the order of the table.
    Saved save(const QString& file);
    /// Tries once more to write what could not be written. Gives an empty text, or why it still
    /// cannot.
    QString saveRest();
    /// Makes a group without tags, also in the place of another. Gives an empty text, or why it
    /// could not.
    QString create(const QString& file);
    /// False when the file stays.
    bool remove(const QString& file);

    static bool exists(const QString& file);
    /// "Aile" for "Aile.csv"
    static QString name(const QString& file) { return file.chopped(4); }

  private:
    void read(const QString& file);
    QByteArray textOf(const QString& file) const;

    Table& tags_;
    QStringList files_;
    QHash<QString, QString> damage_;
    QHash<QString, QByteArray> contents_;  ///< of each file when it was last read or written
    QSet<QString> unsaved_;
};
