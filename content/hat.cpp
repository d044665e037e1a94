#include <QtConcurrent>
#include <QtGui>
#include <atomic>
#include <filesystem>

// Draws the Arabic text of every verse, in the Amiri Quran face, as the program's calligraphy
// pictures: hat QURAN.JSON FOLDER writes FOLDER/<sura>_<verse>.png, black on transparent.
//
// The program shows them at half their size, so they stay sharp on fine screens and on paper. All
// are equally wide: then letters are equally large in every verse, however a box scales them.

namespace {

constexpr int pictureWidth = 972;
constexpr int letterSize = 54;
constexpr int margin = 8;
constexpr qreal lineSpacing = 2.25 * letterSize;

struct Verse {
    QString name;  // of the picture: "2_255"
    QString text;
    QList<QPair<int, int>> overlined;  // first and past last letter of words with a line above
};

/// The published text codes some signs the way one other face draws them; here is what they are.
QString inUnicode(QString text) {
    static const std::pair<QString, QString> signs[] = {
        {u"\u0657"_qs, u"\u08F0"_qs},        // tanwin that is spoken into the next letter: fathatan
        {u"\u065E"_qs, u"\u08F1"_qs},        // dammatan
        {u"\u0656"_qs, u"\u08F2"_qs},        // kasratan
        {u"\u064A"_qs, u"\u06CC"_qs},        // yeh, which has no dots at the end of a word
        {u"\u06DE"_qs, u"\u06DE\u00A0"_qs},  // the signs of a quarter and of a prostration
        {u"\u06E9"_qs, u"\u00A0\u06E9"_qs},  // stand apart from the text
        // A hamza without a seat; on its stretching stroke the face draws the vowel over it.
        {u"\u0640\u0654"_qs, u"\u0621"_qs},
        // 2:72: a small alef alone inside its word, with the hamza on top of it, not below.
        {u"\u2009\u0670"_qs, u"\u00A0\u0670\u200C"_qs},
    };
    for (const auto& [published, unicode] : signs)
        text.replace(published, unicode);
    return text;
}

QString verseEnd(int number) {
    QString sign = u"\u00A0\u06DD"_qs;
    for (QChar digit : QString::number(number))
        sign += QChar(0x0660 + digit.digitValue());
    return sign;
}

/// Words that ask for prostration carry a line above; the published text marks them with U+06E4,
/// which the face would draw as another sign.
Verse makeVerse(int sura, int number, const QString& published) {
    Verse verse{u"%1_%2"_qs.arg(sura).arg(number), {}, {}};
    for (QString word : inUnicode(published).split(u' ')) {
        const int start = verse.text.size();
        const int mark = word.indexOf(u'\u06E4');
        if (mark >= 0) verse.overlined.append({start, start + mark});
        verse.text += word.remove(u'\u06E4');
        verse.text += u' ';
    }
    verse.text.chop(1);
    verse.text += verseEnd(number);
    return verse;
}

QList<Verse> readVerses(const QString& path) {
    QFile file(path);
    QList<Verse> verses;
    if (!file.open(QIODevice::ReadOnly)) return verses;
    for (const QJsonValue sura : QJsonDocument::fromJson(file.readAll()).array()) {
        for (const QJsonValue verse : sura["verses"].toArray()) {
            verses.append(
                makeVerse(sura["id"].toInt(), verse["id"].toInt(), verse["text"].toString()));
        }
    }
    return verses;
}

/// Breaks the text into centred lines of at most this width; returns their number.
int breakLines(QTextLayout& layout, int width) {
    layout.beginLayout();
    for (QTextLine line = layout.createLine(); line.isValid(); line = layout.createLine()) {
        line.setLineWidth(width);
        const int indent = (pictureWidth - width) / 2;
        line.setPosition({qreal(indent), (layout.lineCount() - 1) * lineSpacing});
    }
    layout.endLayout();
    return layout.lineCount();
}

/// The narrowest lines that need no further line, so that none is left nearly empty.
void breakEvenly(QTextLayout& layout) {
    int enough = pictureWidth - 2 * margin;
    const int lines = breakLines(layout, enough);
    int tooNarrow = lines > 1 ? enough / 2 : enough - 1;
    while (enough - tooNarrow > 4) {
        const int width = (enough + tooNarrow) / 2;
        (breakLines(layout, width) > lines ? tooNarrow : enough) = width;
    }
    breakLines(layout, enough);
}

/// A sign that the face lacks would silently come from another one, or as an empty box.
bool isAllInFace(const QTextLayout& layout, const QFont& face) {
    const QList<QGlyphRun> runs = layout.glyphRuns();
    return std::all_of(runs.begin(), runs.end(), [&](const QGlyphRun& run) {
        return run.rawFont().familyName() == face.family() && !run.glyphIndexes().contains(0);
    });
}

/// Sixteen shades of black, which is what smooth edges need and packs well.
QImage packed(const QImage& drawn) {
    QImage image(drawn.size(), QImage::Format_Indexed8);
    QList<QRgb> shades;
    for (int i = 0; i < 16; ++i)
        shades.append(qRgba(0, 0, 0, i * 17));
    image.setColorTable(shades);
    for (int y = 0; y < drawn.height(); ++y) {
        const uchar* from = drawn.constScanLine(y);
        std::transform(from, from + drawn.width(), image.scanLine(y),
                       [](uchar alpha) { return uchar((alpha + 8) / 17); });
    }
    return image;
}

/// First and last row with ink.
std::pair<int, int> inkRows(const QImage& image) {
    const auto isEmpty = [&](int y) {
        const uchar* row = image.constScanLine(y);
        return std::all_of(row, row + image.width(), [](uchar alpha) { return alpha == 0; });
    };
    int top = 0, bottom = image.height() - 1;
    while (top < bottom && isEmpty(top))
        ++top;
    while (top < bottom && isEmpty(bottom))
        --bottom;
    return {top, bottom};
}

void drawOverlines(QPainter& painter, const QTextLayout& layout, const Verse& verse) {
    for (const auto& [start, end] : verse.overlined) {
        const QTextLine line = layout.lineForTextPosition(start);
        const qreal y = line.y() + line.ascent() - 1.4 * letterSize;
        painter.fillRect(QRectF(QPointF(line.cursorToX(end), y),
                                QPointF(line.cursorToX(start), y + letterSize / 20.0)),
                         Qt::black);
    }
}

QImage draw(const QTextLayout& layout, const Verse& verse) {
    const int above = 2 * letterSize;  // more than any sign needs; cut off again below
    QImage image(pictureWidth, above * 2 + layout.lineCount() * lineSpacing, QImage::Format_Alpha8);
    image.fill(0);
    QPainter painter(&image);
    painter.translate(0, above / 2);
    layout.draw(&painter, QPointF());
    drawOverlines(painter, layout, verse);
    painter.end();
    const auto [top, bottom] = inkRows(image);
    return packed(image.copy(0, top - margin, pictureWidth, bottom - top + 1 + 2 * margin));
}

/// A picture is either whole or not there.
bool save(const QImage& image, const QString& path) {
    const QString unfinished = path + u".part"_qs;
    if (!image.save(unfinished, "PNG")) return false;
    std::error_code error;
    std::filesystem::rename(unfinished.toStdString(), path.toStdString(), error);
    return !error;
}

}  // namespace

int main(int argc, char** argv) {
    qputenv("QT_QPA_PLATFORM", "offscreen");
    QGuiApplication application(argc, argv);
    const QStringList arguments = application.arguments();
    QList<Verse> verses;
    if (arguments.size() == 3) verses = readVerses(arguments[1]);
    if (verses.isEmpty()) {
        qWarning("usage: hat QURAN.JSON FOLDER");
        return 1;
    }

    QFont face(u"Amiri Quran"_qs);
    face.setPixelSize(letterSize);
    face.setHintingPreference(QFont::PreferNoHinting);
    QTextOption rightToLeft(Qt::AlignHCenter);
    rightToLeft.setTextDirection(Qt::RightToLeft);

    std::atomic<int> failed = 0;
    QtConcurrent::blockingMap(verses, [&](const Verse& verse) {
        QTextLayout layout(verse.text, face);
        layout.setTextOption(rightToLeft);
        breakEvenly(layout);
        if (isAllInFace(layout, face) &&
            save(draw(layout, verse), u"%1/%2.png"_qs.arg(arguments[2], verse.name)))
            return;
        ++failed;
        qWarning("%s: not drawn", qPrintable(verse.name));
    });
    return failed ? 1 : 0;
}
