#include "runtime/draw/fonts.h"

#include <QFontDatabase>
#include <QHash>
#include <algorithm>

#include "runtime/text.h"

namespace fonts {
namespace {
struct Substitute {
    const char *face, *drawn;
};
// Free faces of nearly the same width that have every Turkish letter and a true bold.
const Substitute kSubstitutes[] = {
    {"tahoma", "DejaVu Sans Condensed"}, {"trebuchet ms", "DejaVu Sans Condensed"},
    {"arial", "DejaVu Sans Condensed"},  {"ms sans serif", "DejaVu Sans Condensed"},
    {"verdana", "DejaVu Sans"},          {"", "DejaVu Sans Condensed"},
    {"consolas", "DejaVu Sans Mono"},
};

QHash<QString, QString> drawnFaces;  ///< what find() has answered
QHash<QString, int> addedFiles;      ///< with the number that Qt knows each by

QString find(const QString& face) {
    for (const Substitute& entry : kSubstitutes) {
        if (face.compare(QLatin1String(entry.face), Qt::CaseInsensitive) == 0 &&
            !QFontDatabase::hasFamily(face)) {
            return entry.drawn;
        }
    }
    return face;
}

QFont make(const QString& face, int pixelSize, bool bold, bool italic, bool underline) {
    QFont font(substitute(face));
    font.setPixelSize(qMax(1, pixelSize));
    font.setBold(bold);
    font.setItalic(italic);
    font.setUnderline(underline);
    return font;
}
}  // namespace

QFont points(const QString& face, double size, bool bold, bool italic, bool underline) {
    return make(face, qRound(size * 96 / 72), bold, italic, underline);
}

QFont pixels(const QString& face, int height, bool bold, bool italic, bool underline) {
    return make(face, height, bold, italic, underline);
}

QFont forText(QFont font, const QString& text) {
    constexpr int kSmall = 20;  // pixels; below, kerning moves a letter by next to nothing
    constexpr char16_t kFirstMark = 0x300;
    const auto standsAlone = [](QChar letter) { return letter.unicode() < kFirstMark; };
    if (font.pixelSize() < kSmall && std::all_of(text.begin(), text.end(), standsAlone)) {
        font.setStyleStrategy(QFont::PreferNoShaping);
        return font;
    }
    static const QString arabicFace = "Amiri";
    constexpr double kToSameLook = 1.25;  // its letters are small for their size
    if (!isReadFromRight(text) || !QFontDatabase::hasFamily(arabicFace)) return font;
    font.setPixelSize(qRound(QFontInfo(font).pixelSize() * kToSameLook));
    font.setFamilies({arabicFace});
    return font;
}

QString substitute(const QString& face) {
    const auto found = drawnFaces.constFind(face);
    return found != drawnFaces.cend() ? *found : *drawnFaces.insert(face, find(face));
}

QStringList families() {
    QStringList names;
    // A face that several foundries make is listed with each of them: "C059 [urw]".
    for (const QString& family : QFontDatabase::families())
        names << family.section(" [", 0, 0);
    names.sort(Qt::CaseInsensitive);
    names.removeDuplicates();
    return names;
}

QString addFile(const QString& path) {
    removeFile(path);
    const int id = QFontDatabase::addApplicationFont(path);
    if (id < 0) return {};
    addedFiles.insert(path, id);
    drawnFaces.clear();
    return QFontDatabase::applicationFontFamilies(id).value(0);
}

void removeFile(const QString& path) {
    if (!addedFiles.contains(path)) return;
    QFontDatabase::removeApplicationFont(addedFiles.take(path));
    drawnFaces.clear();
}
}  // namespace fonts
