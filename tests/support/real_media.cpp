/*
 * Makes small media files for tests and measures what a player shows and plays. Pictures are
 * judged by the colour of one dot, sound by the raw samples that the decoder writes into a folder
 * instead of playing them. A test creates a Loudspeaker before it plays, then calls take() to turn
 * the files gathered so far into length, pitch and level.
 */
#include "support/real_media.h"

#include <QDir>
#include <QProcess>
#include <QWidget>
#include <span>

#include "runtime/files/safe_file.h"
#include "runtime/media/decoder.h"

QByteArray silentMp3(int frames) {
    // One frame is the four header bytes, filled up with zeros to 417 bytes.
    return QByteArray::fromHex("fffb9000").leftJustified(417, '\0').repeated(frames);
}

void ffmpeg(const QString& arguments) {
    // A program that cannot start or crashes gives a negative number, which ends the test run just
    // as a failed exit code does. Without -nostdin ffmpeg could read the test's own input, and
    // without -y it would ask before overwriting.
    if (QProcess::execute("ffmpeg", QProcess::splitCommand("-v error -nostdin -y " + arguments)))
        qFatal("ffmpeg failed: %s", qPrintable(arguments));
}

void makeVideo(const QString& file, const QList<QColor>& colours) {
    QString inputs;
    // One input of 600 seconds for each colour; concat joins them in list order, so three colours
    // last 1800 seconds.
    for (const QColor& colour : colours)
        inputs += QStringLiteral("-f lavfi -i color=%1:s=64x36:r=2:d=600 ").arg(colour.name());
    ffmpeg(inputs + QStringLiteral("-filter_complex concat=n=%1 -c:v mpeg4 -q:v 2 \"%2\"")
                        .arg(colours.size())
                        .arg(file));
}

bool isNear(const QColor& seen, const QColor& colour) {
    // The worst channel decides, so a difference of 12 passes and 13 fails. Missing opacity counts
    // like a channel: a transparent dot differs by 255.
    return std::max({qAbs(seen.red() - colour.red()), qAbs(seen.green() - colour.green()),
                     qAbs(seen.blue() - colour.blue()), 255 - seen.alpha()}) <= 12;
}

QColor colourOver(QWidget& widget) {
    const QPoint middle = widget.mapTo(widget.window(), widget.rect().center());
    // The window is grabbed, not the widget, so that whatever lies over the widget counts too.
    return widget.window()->grab({middle, QSize(1, 1)}).toImage().pixelColor(0, 0);
}

namespace {
constexpr int kRate = 8000;

Loudspeaker::Recording listenTo(const QByteArray& bytes) {
    constexpr int kSilence = 200;
    int loudest = 0, swings = 0, first = -1, last = -1, at = 0;
    bool high = false;
    for (const qint16 sample :
         std::span(reinterpret_cast<const qint16*>(bytes.constData()), bytes.size() / 2)) {
        loudest = std::max(loudest, std::abs(sample));
        if (std::abs(sample) > kSilence) {
            // exchange stores the new sign and gives back the old one, so a change of side counts
            // once. Quiet samples are passed over, or noise around zero would count as swings.
            swings += std::exchange(high, sample > 0) != (sample > 0);
            if (first < 0) first = at;
            last = at;
        }
        ++at;
    }
    const double seconds = double(last - first) / kRate;
    // A wave swings twice, hence the 2: about 880 swings in one second are 440 hertz. With no loud
    // sample, or just one, the length is 0 and the pitch must not be divided by it.
    return {seconds, seconds > 0 ? swings / seconds / 2 : 0, loudest / 32768.0};
}
}  // namespace

Loudspeaker::Loudspeaker() { Decoder::recordSoundIn(folder_.path(), kRate); }

QList<Loudspeaker::Recording> Loudspeaker::take() {
    QList<Recording> recordings;
    for (const QFileInfo& file : QDir(folder_.path()).entryInfoList(QDir::Files)) {
        recordings << listenTo(readFile(file.filePath()).value());
        // Removed once measured, so that the next call finds just the sounds that came after.
        QFile::remove(file.filePath());
    }
    return recordings;
}
