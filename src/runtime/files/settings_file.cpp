/*
 * Keeps a settings file as a list of its raw lines, each with the section and key it was read
 * under. value() and setValue() find their line by these two, and a change rewrites the text of
 * that line alone, so that save() can join the list again with the other lines as they were. A
 * failed read sets an error that blocks save() for good; later changes then live only in memory.
 */
#include "runtime/files/settings_file.h"

#include <QFile>

#include "runtime/files/paths.h"
#include "runtime/files/safe_file.h"
#include "runtime/files/text_codec.h"

namespace {
bool same(const QString& a, const QString& b) { return a.compare(b, Qt::CaseInsensitive) == 0; }

bool isQuoted(const QString& value) {
    return value.size() > 1 && value.startsWith('"') && value.endsWith('"');
}

/// Quotes keep the blanks around a value, and the quotes of a value that has its own.
QString written(const QString& value) {
    // The value "a" with its own quotes is written as ""a"", and read() takes off one pair, which
    // gives back "a".
    return value != value.trimmed() || isQuoted(value) ? '"' + value + '"' : value;
}

QString read(const QString& text) {
    const QString value = text.trimmed();
    return isQuoted(value) ? value.mid(1, value.size() - 2) : value;
}
}  // namespace

SettingsFile::SettingsFile(const QString& path) : path_(path) {
    if (!QFile::exists(paths::native(path))) return;
    const auto content = readFile(path);
    if (!content || textcodec::isDamaged(*content)) {
        error_ = QStringLiteral("\"%1\" dosyası okunamadığı için değiştirilmedi.").arg(path);
        return;
    }
    readLines(*content);
}

SettingsFile SettingsFile::fromContent(const QByteArray& content) {
    SettingsFile settings;
    settings.readLines(content);
    return settings;
}

void SettingsFile::readLines(const QByteArray& content) {
    QString text = textcodec::decode(content);
    if (text.isEmpty()) return;
    if (text.contains("\r\n")) return_ = "\r";
    // The last "\n" would add an empty line to the list, and save() puts one behind each line
    // anyway.
    if (text.endsWith('\n')) text.chop(1);
    QString section;
    for (const QString& line : text.split('\n')) {
        const QString shown = line.trimmed();
        const bool heading = shown.startsWith('[') && shown.endsWith(']');
        if (heading) section = shown.mid(1, shown.size() - 2).trimmed();
        const bool setting = !heading && !shown.startsWith(';') && shown.contains('=');
        // The line keeps its "\r", since only "\n" splits; return_ is needed just for lines
        // written anew.
        lines_.append({section, setting ? shown.section('=', 0, 0).trimmed() : QString(), line});
    }
}

QString SettingsFile::value(const QString& section, const QString& key,
                            const QString& missing) const {
    const int line = find(section, key);
    // Only the first "=" separates: "a=b=c" gives "b=c".
    return line < 0 ? missing : read(lines_[line].text.section('=', 1));
}

void SettingsFile::setValue(const QString& section, const QString& key, const QString& value) {
    if (key.isEmpty()) return;
    const QString text = QString(value).replace("\r\n", " ").replace('\n', ' ').replace('\r', ' ');
    int line = find(section, key);
    // An equal value does not count as a change, so save() leaves the file alone.
    if (line >= 0 && this->value(section, key) == text) return;
    if (line < 0) {
        line = endOf(section);
        lines_.insert(line, {section, key, {}});
    }
    lines_[line].text = lines_[line].key + '=' + written(text) + return_;
    changed_ = true;
}

QString SettingsFile::save() {
    if (!error_.isEmpty()) return error_;
    if (!changed_) return {};
    QString text;
    for (const Line& line : lines_) {
        text += line.text + '\n';
    }
    const QString problem = saveFile(path_, text.toUtf8());
    // After a failure the changes still count as unsaved, and the next save() tries again.
    changed_ = !problem.isEmpty();
    return problem;
}

int SettingsFile::find(const QString& section, const QString& key) const {
    if (key.isEmpty()) return -1;
    for (int i = 0; i < lines_.size(); ++i) {
        if (same(lines_[i].section, section) && same(lines_[i].key, key)) return i;
    }
    return -1;
}

/// Where a new line of the section goes: behind its last line that is not blank.
int SettingsFile::endOf(const QString& section) {
    // A heading belongs to its own section, so in a section without settings the new line goes
    // right below it.
    for (int i = lines_.size(); i > 0; --i) {
        if (same(lines_[i - 1].section, section) && !lines_[i - 1].text.trimmed().isEmpty())
            return i;
    }
    lines_.append({section, {}, '[' + section + ']' + return_});
    return lines_.size();
}
