#include "runtime/draw/fonts.h"

#include <QFontDatabase>
#include <QHash>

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
    static const QString arabicFace = "Amiri";
    constexpr double kToSameLook = 1.25;  // its letters are small for their size
    if (!text.isRightToLeft() || !QFontDatabase::hasFamily(arabicFace)) return font;
    font.setPixelSize(qRound(QFontInfo(font).pixelSize() * kToSameLook));
    font.setFamilies({arabicFace});
    return font;
}

QString substitute(const QString& face) {
    static QHash<QString, QString> known;
    const auto found = known.constFind(face);
    return found != known.cend() ? *found : *known.insert(face, find(face));
}
}  // namespace fonts
