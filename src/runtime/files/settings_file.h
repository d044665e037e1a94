#pragma once
#include <QList>
#include <QString>

/// "zadiz.ini" and its like: sections of key=value lines, every value a text of one line. Unlike
/// QSettings it writes keys with Turkish letters as they are and leaves every other line of the
/// file alone. Reads UTF-8, or Windows-1254 where that is what the file holds; writes UTF-8.
class SettingsFile {
  public:
    /// A missing file is empty. A file that cannot be read to the last letter is never replaced.
    explicit SettingsFile(const QString& path);
    /// Only to be read: it has no file to be saved to.
    static SettingsFile fromContent(const QByteArray& content);
    /// Section and key in any letter case. A key without a value gives an empty text.
    QString value(const QString& section, const QString& key, const QString& missing = "") const;
    /// Line breaks in a value become blanks. An empty key is ignored.
    void setValue(const QString& section, const QString& key, const QString& value);
    /// Writes all changes at once. Gives an empty text, or why it could not.
    QString save();

  private:
    /// A line as the file holds it, up to its "\n". Headings, comments and blank lines have no key.
    struct Line {
        QString section, key, text;
    };
    SettingsFile() = default;
    void readLines(const QByteArray& content);
    int find(const QString& section, const QString& key) const;
    int endOf(const QString& section);

    QString path_;
    QString error_;   ///< why the file could not be read
    QString return_;  ///< "\r" in a file whose lines end the Windows way
    QList<Line> lines_;
    bool changed_ = false;
};
