#pragma once
#include <QColor>
#include <QTemporaryDir>

/// Tests that play real files, and look at and listen to what comes out.

/// How long a test waits for a picture or a sound before it fails, in milliseconds.
constexpr int kMediaPatience = 30000;
#define TRY_MEDIA(condition) QTRY_VERIFY_WITH_TIMEOUT(condition, kMediaPatience)

/// The colours of the videos and pictures that tests make.
inline const QColor kRed(0xc0, 0x30, 0x20), kGreen(0x30, 0xc0, 0x20), kBlue(0x20, 0x30, 0xc0);

/// Silence of so many frames, 1152 samples each at 44100 a second: 100 last 2612 milliseconds.
QByteArray silentMp3(int frames);
/// Runs ffmpeg with a line of arguments, which may be quoted.
void ffmpeg(const QString& arguments);
/// A silent video of 64 x 36 pixels that shows each colour for ten minutes.
void makeVideo(const QString& file, const QList<QColor>& colours);
/// Packing and unpacking a video changes its colours a little.
bool isNear(const QColor& seen, const QColor& colour);
/// The colour in the middle of a widget, as its whole window shows it.
QColor colourOver(QWidget& widget);

/// Stands in for the sound card and keeps what is played on it, one recording for each sound. It
/// takes the samples as fast as they come, so a medium with sound is over at once.
class Loudspeaker {
  public:
    Loudspeaker();

    struct Recording {
        double seconds = 0;  ///< from its first sound to its last
        double pitch = 0;    ///< hertz
        double level = 0;    ///< of the loudest sample, 0 to 1
    };
    /// What has been played since the last call.
    QList<Recording> take();

  private:
    QTemporaryDir folder_;
};
