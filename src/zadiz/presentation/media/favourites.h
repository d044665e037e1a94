#pragma once
#include <QStringList>

class Table;

/// The favourite media files: "favoriler.csv" in the program folder, UTF-16 with a heading line, in
/// a table of layout "d_resim_favori_listesi". A favourite is known by its file name alone.
///
/// A file that could not be read whole is never written, and after a change that could not be
/// saved, load() brings the table back to what the file holds.
class Favourites {
  public:
    explicit Favourites(Table& rows) : rows_(rows) {}

    void load();
    QStringList paths() const;
    bool contains(const QString& name) const { return rowOf(name) > 0; }
    /// Of a favourite that is there.
    QString pathOf(const QString& name) const;

    /// Each gives an empty text, or why the file stays as it was.
    QString add(const QString& path);
    QString remove(const QString& name);
    /// Of a favourite whose file lies under another path now.
    QString move(const QString& name, const QString& path);

  private:
    void fill(int row, const QString& path);
    int rowOf(const QString& name) const;
    QString save() const;

    Table& rows_;
    QString damage_;
};
