/*
 * Measures how soon a video is painted and how smoothly two of them run while the verses change.
 * FrameCounter watches the paint events of a player from outside. timeToPlay() starts one video
 * and waits for its first picture; with both running, stepThroughVerses() keeps the program busy
 * while four counters watch the two players and their previews.
 */
#include "playback.h"

#include <QCoreApplication>
#include <QEventLoop>
#include <QProcess>
#include <deque>

#include "measure.h"
#include "zadiz/app/globals.h"
#include "zadiz/mainwindow/w_main.h"
#include "zadiz/presentation/playback/w_medya_zaman.h"
#include "zadiz/presentation/screen/w_ayet_detay.h"
#include "zadiz/presentation/w_ayet_detay_kontrol.h"

namespace {
const QString kVideo = "bench.mp4";
constexpr int kSeconds = 10, kMillisecondsAVerse = 500;

/// Counts the different pictures that a player paints.
class FrameCounter : public QObject {
  public:
    explicit FrameCounter(MediaPlayer& player) : player_(player) {
        player.installEventFilter(this);
    }

    int frames = 0;

  private:
    // A picture counts when it is painted and its key differs from the last one painted: keys 5,
    // 5, 6 make two frames. Without a picture the key is 0 and nothing counts. The order of the
    // conditions matters, since last_ may change only on a paint event. Returning false lets the
    // player handle the event as usual.
    bool eventFilter(QObject*, QEvent* event) override {
        const qint64 picture = player_.picture().cacheKey();
        if (event->type() == QEvent::Paint && picture && std::exchange(last_, picture) != picture)
            ++frames;
        return false;
    }

    MediaPlayer& player_;
    qint64 last_ = 0;
};

w_ayet_detay_kontrol& panel() { return *the<w_ayet_detay_kontrol>(); }

// Fifteen seconds at 30 pictures a second, longer than the ten seconds of stepping, so there is
// time left to start both players. The silent sound track is endless, and -shortest ends it with
// the picture.
bool makeVideo() {
    const QString arguments =
        "-v error -y -f lavfi -i testsrc2=s=1920x1080:r=30:d=15 -f lavfi -i anullsrc -shortest "
        "-c:v libx264 -preset veryfast -b:v 8M ";
    return QProcess::execute("ffmpeg", QProcess::splitCommand(arguments + kVideo)) == 0;
}

/// Plays the video in the box of the player's number; gives the time until it is painted.
double timeToPlay(int number) {
    gi_aktif_video = number;
    panel().views.choose({4, number});
    panel().is_medya = panel().is_medya_aktif = kVideo;
    MediaPlayer& player = PlayerSlot::playerOf(number);
    FrameCounter counter(player);
    return timeOf([&] {
        panel().wf_islem("Oynat");
        // Sleeps until an event arrives instead of spinning. A player that stops before its first
        // picture ends the process, as the loop might otherwise never finish.
        while (counter.frames == 0) {
            if (player.state() == MediaPlayer::Stopped) qFatal("The video is never painted");
            QCoreApplication::processEvents(QEventLoop::WaitForMoreEvents);
        }
    });
}

// Runs an event loop of its own for ten seconds, in which the timer takes a step every half second
// while the videos keep playing.
void stepThroughVerses() {
    QEventLoop loop;
    QTimer step;
    step.callOnTimeout([] {
        the<w_main>()->wf_islem("Sonraki Ayet");
        panel().applyView();
    });
    step.start(kMillisecondsAVerse);
    QTimer::singleShot(kSeconds * 1000, Qt::PreciseTimer, &loop, &QEventLoop::quit);
    loop.exec();
}
}  // namespace

void measurePlayback() {
    if (!makeVideo()) return qWarning("Playback is not measured: ffmpeg is missing");
    the<w_main>()->wf_islem("Normal Görünüme Dön");
    w_ayet_detay& presentation = *the<w_ayet_detay>();
    presentation.setBorder(false);
    presentation.setShown(true);
    QCoreApplication::processEvents();

    printTime("First frame of the first video", timeToPlay(1));
    printTime("First frame of the second video", timeToPlay(2));

    // A FrameCounter can be neither copied nor moved, and the players hold its address as their
    // event filter. A deque leaves its elements where they are as it grows. Made only now, the
    // counters leave out the pictures of the start.
    std::deque<FrameCounter> counters;
    for (const int number : {1, 2}) {
        counters.emplace_back(PlayerSlot::playerOf(number));
        counters.emplace_back(the<w_medya_zaman>()->half(number)->preview);
    }
    panel().views.choose({4, 3});
    stepThroughVerses();
    // The slowest of the four decides: 300 pictures in ten seconds print as 30.0 /s, the rate of
    // the video itself.
    const int fewest = std::ranges::min_element(counters, {}, &FrameCounter::frames)->frames;
    print("Two 1080p videos and previews, the slowest",
          QString::number(double(fewest) / kSeconds, 'f', 1) + " /s", "", "");

    panel().playback.stopAll();
    the<w_medya_zaman>()->setShown(false);
    presentation.setShown(false);
}
