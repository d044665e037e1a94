#pragma once
#include <QStringList>
#include <optional>

#include "runtime/files/settings_file.h"

/// What a shortcut bar remembers of its items, by their captions:
///
///     [shortcutbar]
///     Notlar=1
///     SelItem=Notlar
///     Arşiv=0
///
/// A name that ends in ".ini" is that of a file. All other names share one file in the user's
/// configuration folder, where each has the section of its name followed by "shortcutbar". A
/// caption that could not be read back as a key is stored escaped: "a=b" as "escaped:a%003db".
class ShortcutStore {
  public:
    explicit ShortcutStore(const QString& name);
    /// Gives a name that is a file's an empty file, if it can.
    static void createIfMissing(const QString& name);

    /// Nothing when the store does not say.
    std::optional<bool> isShown(const QString& caption) const;
    bool hasSelection() const;
    /// The index of the caption that is stored as selected, else of the first that is like it but
    /// for its case; -1 for none.
    int selectedAmong(const QStringList& captions) const;

    void setShown(const QString& caption, bool shown);
    void setSelected(const QString& caption);
    /// All other lines of the file stay. False when it could not be written.
    bool save();

  private:
    bool isOwnFile_;
    SettingsFile file_;
    QString section_;
};
