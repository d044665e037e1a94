/*
 * Translates between captions and the entries of a settings file. The constructor settles the file
 * and the section once, and the other methods work on those. Captions pass through stored() both
 * when written and when looked up, so the two forms agree, and stored texts are compared without
 * being turned back. After the setters, save() writes the changes out and tells whether that
 * worked.
 */
#include "glimdeck/shortcutbar/shortcut_store.h"

#include <QDir>
#include <QFile>
#include <QStandardPaths>

#include "runtime/files/paths.h"
#include "runtime/text.h"

namespace {
constexpr QLatin1String kSection("shortcutbar"), kSelected("SelItem"), kEscaped("escaped:");

bool isFileName(const QString& name) { return lowerText(name).endsWith(".ini"); }

QString sharedFolder() {
    return QStandardPaths::writableLocation(QStandardPaths::AppConfigLocation);
}

// Rejects what would read as a comment, a section, a line break or the end of the key. "SelItem"
// is taken by the selection, and the prefix is refused so that a plain caption cannot pass for an
// escaped one.
bool canBeKey(const QString& text) {
    if (text.isEmpty() || text != text.trimmed() || !text.isValidUtf16()) return false;
    if (text.startsWith(';') || text.startsWith('[')) return false;
    if (text.contains('=') || text.contains('\n') || text.contains('\r')) return false;
    return text.compare(kSelected, Qt::CaseInsensitive) != 0 &&
           !text.startsWith(kEscaped, Qt::CaseInsensitive);
}

/// Nothing turns it back: a caption is looked for in its stored form.
QString stored(const QString& text) {
    // "[x]" is refused as a key and becomes "escaped:%005bx%005d". A percent sign is escaped as
    // well, so different captions keep different keys.
    if (canBeKey(text)) return text;
    QString escaped = kEscaped;
    for (const QChar sign : text)
        escaped += sign.isLetterOrNumber() ? sign : QString::asprintf("%%%04x", sign.unicode());
    return escaped;
}
}  // namespace

// isOwnFile_ must stay declared before file_ and section_, which read it while they are being
// initialised. The name "Main" gives the section "Mainshortcutbar" in the shared file.
ShortcutStore::ShortcutStore(const QString& name)
    : isOwnFile_(isFileName(name)),
      file_(isOwnFile_ ? name : sharedFolder() + "/shortcutbar.ini"),
      section_(isOwnFile_ ? kSection : stored(name + kSection)) {}

void ShortcutStore::createIfMissing(const QString& name) {
    // NewOnly fails on a file that exists, so its contents are left alone.
    if (isFileName(name)) QFile(paths::native(name)).open(QIODevice::NewOnly);
}

std::optional<bool> ShortcutStore::isShown(const QString& caption) const {
    const QString state = file_.value(section_, stored(caption));
    if (state != "0" && state != "1") return {};
    return state == "1";
}

bool ShortcutStore::hasSelection() const { return !file_.value(section_, kSelected).isEmpty(); }

int ShortcutStore::selectedAmong(const QStringList& captions) const {
    const QString selected = file_.value(section_, kSelected);
    // An exact match wins even after a looser one: with "Notlar" stored, the captions "NOTLAR" and
    // "Notlar" give 0 for alike, but 1 as the answer.
    int alike = -1;
    for (int i = 0; i < captions.size(); ++i) {
        const QString caption = stored(captions[i]);
        if (caption == selected) return i;
        if (alike < 0 && lowerText(caption) == lowerText(selected)) alike = i;
    }
    return alike;
}

void ShortcutStore::setShown(const QString& caption, bool shown) {
    file_.setValue(section_, stored(caption), shown ? "1" : "0");
}

void ShortcutStore::setSelected(const QString& caption) {
    file_.setValue(section_, kSelected, stored(caption));
}

bool ShortcutStore::save() {
    // The shared folder may not exist yet on a first save. For a file of the caller's own, no
    // folder is made.
    if (!isOwnFile_) QDir().mkpath(sharedFolder());
    return file_.save().isEmpty();
}
