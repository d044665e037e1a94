// The media player and the recitation's sound, with real files and a real server.
#include <QtTest>

#include "runtime/media/media_player.h"
#include "runtime/media/sound.h"
#include "support/fake_host.h"
#include "support/real_media.h"
#include "support/working_folder.h"

namespace {
// Both lists name the files that initTestCase() makes and the rows of the tests that play them, so
// a new ending needs an encoder in ffmpeg as well.
const QStringList kVideos = {"avi", "mov", "flv", "wmv", "mpg", "mpeg", "mkv", "mp4"};
const QStringList kSounds = {"mp3", "wav", "wma", "ogg"};

/// A player that is on the screen, and what it has reported.
struct Site : MediaPlayer {
    explicit Site(const PlayerSettings& settings = {}) : MediaPlayer(nullptr, "player", settings) {
        // Twice the 64x36 of the clips, so that their picture fills the widget without black bars.
        resize(128, 72);
        show();
        failed.connect([this](const QString& reason) { failures << reason; });
    }
    void start(const QString& url) {
        setUrl(url);
        play();
    }
    QColor at(int x, int y) { return grab().toImage().pixelColor(x, y); }
    bool shows(const QColor& colour) { return isNear(colourOver(*this), colour); }

    QStringList failures;
};
}  // namespace

class TestPlayer : public QObject {
    Q_OBJECT

    WorkingFolder folder_;
    Loudspeaker loudspeaker_;
    FakeHost host_;

    // Gives the address under which initTestCase() serves a file of the working folder.
    QString address(const QString& file) const { return "http://" + host_.name() + '/' + file; }

    /// Exactly one sound has been played, the tone of the files, from its start to its end.
    bool heardTheTone(double level) {
        // Whatever was heard is taken even if it does not match, so a second call cannot judge the
        // same sound. The margin of 0.08 still tells a level of 0.5 from one of 0.4.
        const auto heard = loudspeaker_.take();
        if (heard.size() != 1) return false;
        return qAbs(heard[0].seconds - 2) < 0.1 && qAbs(heard[0].pitch - 440) < 20 &&
               qAbs(heard[0].level - level) < 0.08;
    }

  private slots:
    void initTestCase() {
        // This one lasts 1200 seconds, red at the start and blue at 700, so the colour tells where
        // a player is.
        makeVideo("long.mp4", {kRed, kBlue});
        // One run writes all the outputs from a 60 second source. Each -t applies only to the file
        // named after it, so the short ones end after 0.4 seconds, or 10 pictures. The colour has
        // to stay near kRed, which the tests look for.
        ffmpeg("-f lavfi -i color=#c03020:s=64x36:r=25:d=60 stream.m3u8 clip." +
               kVideos.join(" clip.") + " -t 0.4 short.mp4 -t 0.4 short.flv -t 0.4 short.ts");
        // Two seconds of 440 Hz at an amplitude of 0.5, the numbers that heardTheTone() checks.
        // The join makes "tone.mp3 tone.wav" and so on.
        ffmpeg("-f lavfi -i aevalsrc=0.5*sin(440*2*PI*t):d=2 tone." + kSounds.join(" tone."));
        ffmpeg("-i clip.mp4 -vf split[a][b];[a]palettegen[p];[b][p]paletteuse clip.gif");
        // The content stays that of a .wmv file, and showsVideos() expects it to play under this
        // ending too.
        QFile::copy("clip.wmv", "clip.mms");
        // This has to come after all the files are made, including the pieces that stream.m3u8
        // refers to. Files that a test writes later are not served.
        for (const QString& file : QDir().entryList(QDir::Files))
            host_.serve('/' + file, folder_.read(file));
        host_.on("/silent", FakeHost::stalls());
    }
    // Runs before every row of every test. The sounds and requested paths of the row before would
    // otherwise spoil heardTheTone() and the check that "/clip.flv" was not asked for.
    void init() {
        loudspeaker_.take();
        host_.paths.clear();
    }

    void showsVideos_data() {
        QTest::addColumn<QString>("url");
        for (const QString& ending : kVideos + QStringList{"gif", "mms"})
            QTest::newRow(qPrintable(ending)) << "clip." + ending;
        // These names hold what could be taken for an option, a quote, a number pattern, a
        // variable, a scheme or the query of an address. The second also has Turkish letters and
        // an ending in capitals.
        for (const char* name : {"-v 'a' \"b\" %d 100%.mp4", "Şiir ığİ ${x} a:b #1?.MP4"}) {
            QVERIFY(QFile::copy("clip.mp4", name));
            QTest::newRow(name) << name;
        }
        QTest::newRow("from a server") << address("clip.flv");
        // The playlist names its pieces relative to itself, so they have to be fetched from the
        // same server.
        QTest::newRow("a stream in pieces") << address("stream.m3u8");
    }
    void showsVideos() {
        QFETCH(QString, url);
        Site player;
        player.start(url);
        TRY_MEDIA(player.shows(kRed));
        QCOMPARE(player.failures, QStringList());
    }

    void playsSounds_data() {
        QTest::addColumn<QString>("url");
        for (const QString& ending : kSounds)
            QTest::newRow(qPrintable(ending)) << "tone." + ending;
    }
    void playsSounds() {
        QFETCH(QString, url);
        // At full volume the level must be the 0.5 of the file itself; the default settings give
        // 0.4, as staysSilent() expects.
        Site player({.volume = 100});
        player.start(url);
        TRY_MEDIA(player.state() == MediaPlayer::Stopped);
        QVERIFY(heardTheTone(0.5));
    }

    void staysSilent() {
        // The preview gets no play(): autoStart alone must have it playing as soon as setUrl()
        // returns.
        Site preview({.autoStart = true, .muted = true}), quiet;
        preview.setUrl("tone.wav");
        QCOMPARE(preview.state(), MediaPlayer::Playing);
        quiet.start("tone.wav");
        TRY_MEDIA(quiet.state() == MediaPlayer::Stopped && preview.state() == MediaPlayer::Stopped);
        // Both players have run to their end, but just one sound may have been heard, so the muted
        // one must not reach the loudspeaker at all.
        QVERIFY(heardTheTone(0.4));

        quiet.setVolume(0);
        quiet.play();
        TRY_MEDIA(quiet.state() == MediaPlayer::Stopped);
        // Volume 0 differs from muted: a sound is played, at level 0. The fallback level of 1
        // makes the test fail if nothing was played.
        QCOMPARE(loudspeaker_.take().value(0, {.level = 1}).level, 0);
    }

    void theSameRecitationIsHeardEveryTime() {
        for (int time = 0; time < 3; ++time) {
            // On the later rounds this meets a sound that has already ended, and the next play()
            // must still start from the beginning.
            sound::stop();
            sound::play("tone.mp3");
            TRY_MEDIA(!sound::isPlaying());
            QVERIFY(heardTheTone(0.5));
        }
        // A missing file must not leave isPlaying() true for ever, and nothing may be heard.
        sound::play("none.mp3");
        TRY_MEDIA(!sound::isPlaying());
        QVERIFY(loudspeaker_.take().isEmpty());
    }

    void pausesAndSeeks() {
        Site player, clock;
        player.setUrl("long.mp4");
        QCOMPARE(player.state(), MediaPlayer::Stopped);
        player.play();
        // Neither pause() nor setPosition() waits for the file to open. Both wishes have to be
        // kept and applied then, so that the still picture is the blue one at 700.
        player.pause();
        player.setPosition(700);  // before the file is open
        TRY_MEDIA(player.shows(kBlue) && player.position() == 700 && player.length() == 1200);

        clock.start("long.mp4");
        // The second player serves as a clock: once it has run for 1.5 seconds, a paused player
        // that moved on would no longer be at exactly 700.
        TRY_MEDIA(clock.position() >= 1.5);
        QCOMPARE(player.position(), 700);
        QCOMPARE(player.state(), MediaPlayer::Paused);
        player.play();
        TRY_MEDIA(player.position() > 700);

        // A position before the start counts as the start, hence the red picture.
        player.setPosition(-5);
        TRY_MEDIA(player.shows(kRed));
        // A position beyond the 1200 seconds ends the medium as if it had been played out:
        // stopped, black and back at 0. The length stays known and no failure is reported.
        player.setPosition(362439);
        TRY_MEDIA(player.state() == MediaPlayer::Stopped);
        QVERIFY(player.shows(Qt::black));
        QCOMPARE(player.position(), 0);
        QCOMPARE(player.length(), 1200);
        QCOMPARE(player.failures, QStringList());
    }

    void theEndOfOneMediumDoesNotReachTheNext() {
        Site player;
        // All four are started without a pause between them, so late news of the first three, two
        // failures and one end, arrives when the last is already set. Only long.mp4 can reach
        // position 1, as short.mp4 lasts 0.4 seconds.
        for (const char* url : {"none.mp4", "short.mp4", "none.mp4", "long.mp4"})
            player.start(url);
        TRY_MEDIA(player.position() >= 1);
        QCOMPARE(player.failures, QStringList());
    }

    void goesOnWhileHidden() {
        Site player;
        player.hide();
        player.start("long.mp4");
        TRY_MEDIA(player.position() >= 1);
        player.pause();
        // While hidden the player keeps time but holds no picture. Showing it must bring one even
        // though it is paused.
        QVERIFY(player.picture().isNull());
        player.show();
        TRY_MEDIA(player.shows(kRed));
    }

    void keepsTheShapeOfPictures() {
        Site stretched, natural({.stretched = false});
        for (Site* player : {&stretched, &natural}) {
            player->start("long.mp4");
            player->resize(201, 200);
            // The size of the picture is awaited too, as one made before the resize could already
            // be red.
            TRY_MEDIA(player->picture().size() == player->size() && player->shows(kRed));
            // Even the stretched picture keeps its shape: it spans the width, as (5, 100) shows,
            // but leaves black above. The other does not even reach x = 50.
            QCOMPARE(player->at(100, 30), QColor(Qt::black));
        }
        QVERIFY(isNear(stretched.at(5, 100), kRed));
        QCOMPARE(natural.at(50, 100), QColor(Qt::black));
    }

    void turnsPhoneVideosUpright() {
        ffmpeg("-i clip.mp4 -t 30 -vf drawbox=w=32:h=36:c=#2030c0:t=fill halves.mp4");
        // Copying the stream leaves the pictures lying on their side; only the rotation tag
        // changes.
        ffmpeg("-i halves.mp4 -c copy -metadata:s:v rotate=90 turned.mp4");
        // ffmpeg applies the tag when it decodes, so this picture is the pattern for the player.
        // Its size of 36x64 proves that the tag was written.
        ffmpeg("-i turned.mp4 -frames:v 1 upright.png");
        const QImage upright("upright.png");
        QCOMPARE(upright.size(), QSize(36, 64));

        Site player;
        player.resize(128, 128);
        player.start("turned.mp4");
        // In 128x128 the upright 36x64 is doubled to 72x128 and begins at x = 28. So (64, 10)
        // shows the pixel (18, 5) and (64, 118) the pixel (18, 59), while x = 10 lies in the black
        // beside it.
        TRY_MEDIA(isNear(player.at(64, 10), upright.pixelColor(18, 5)) &&
                  isNear(player.at(64, 118), upright.pixelColor(18, 59)));
        QCOMPARE(player.at(10, 64), QColor(Qt::black));
    }

    void fillsTheScreen_data() {
        QTest::addColumn<QString>("leftBy");
        for (const char* way : {"code", "Escape", "double click", "stop"})
            QTest::newRow(way) << way;
    }
    void fillsTheScreen() {
        QFETCH(QString, leftBy);
        Site player;
        player.start("long.mp4");
        player.setFillsScreen(true);
        const QWidgetList windows = QApplication::topLevelWidgets();
        // The window has to be there as soon as setFillsScreen() returns, since the result of the
        // search is used at once.
        QWidget* whole = *std::ranges::find_if(windows, &QWidget::isFullScreen);
        QCOMPARE(whole->geometry(), player.screen()->geometry());
        TRY_MEDIA(player.picture().size() == whole->size() && isNear(colourOver(*whole), kRed));

        if (leftBy == "code") player.setFillsScreen(false);
        if (leftBy == "Escape") QTest::keyClick(whole, Qt::Key_Escape);
        if (leftBy == "double click") QTest::mouseDClick(whole, Qt::LeftButton);
        if (leftBy == "stop") player.stop();
        // Each way out must take effect at once, and the window object has to outlive it, as it is
        // still asked whether it is visible.
        QVERIFY(!player.fillsScreen() && !whole->isVisible());
        // The picture has to be made again in the small size; after stop() there is none to wait
        // for.
        if (leftBy != "stop") TRY_MEDIA(player.picture().size() == player.size());
    }

    void saysWhatCannotBePlayed_data() {
        QTest::addColumn<QString>("url");
        // The two playlists point to a clip that does exist on the server. They are to be refused
        // for being playlists in a local .mp4 file, not because their target is missing.
        const QByteArray link = address("clip.flv").toUtf8();
        const std::pair<const char*, QByteArray> files[] = {
            {"empty.mp4", {}},
            {"cut off.mp4", folder_.read("clip.mp4").left(900)},
            {"page.mp3", QByteArray("<html>404</html>").repeated(99)},
            {"playlist.mp4", "#EXTM3U\n" + link + '\n'},
            {"pieces.mp4",
             "#EXTM3U\n#EXT-X-TARGETDURATION:60\n#EXTINF:60,\n" + link + "\n#EXT-X-ENDLIST\n"},
        };
        for (const auto& [name, content] : files) {
            folder_.write(name, content);
            QTest::newRow(name) << name;
        }
        QTest::newRow("missing") << "none.mp4";
        QTest::newRow("a folder") << QDir::currentPath();
        QTest::newRow("no server") << "mms://127.0.0.1:1/live";
        QTest::newRow("not on the server") << address("none");
        QTest::newRow("a silent server") << address("silent");
    }
    void saysWhatCannotBePlayed() {
        QFETCH(QString, url);
        Site player;
        player.start(url);
        TRY_MEDIA(player.state() == MediaPlayer::Stopped);
        // Exactly one message is expected, with the address as it was given on its second line.
        QCOMPARE(player.failures, QStringList{"Medya oynatılamadı:\n" + url});
        // The player must not follow the link inside a playlist, even if it reports the failure
        // correctly.
        QVERIFY(!host_.paths.contains("/clip.flv"));
    }

    void aStreamThatBreaksOffHasNotBeenPlayed() {
        const QByteArray whole = FakeHost::whole(folder_.read("clip.flv"));
        // The answer ends after a thirtieth of its bytes, so the clip begins to play and then
        // breaks off.
        host_.on("/cut.flv", FakeHost::sends(whole.left(whole.size() / 30)));
        // No length is stated, so the closed connection is all that marks the end. That must count
        // as broken off, although short.ts itself is complete.
        host_.on("/live", FakeHost::sends("HTTP/1.1 200 OK\r\n\r\n" + folder_.read("short.ts")));
        Site cut, live, finished, left;
        cut.start(address("cut.flv"));
        live.start(address("live"));
        finished.start(address("short.flv"));
        left.start(address("clip.flv"));
        // TRY_MEDIA evaluates this again on every try, so the jump past the 60 second clip is
        // repeated until it succeeds. Reaching the end by a jump is no failure.
        const auto skipToEnd = [&] {
            left.setPosition(1000);  // in vain until the stream has come that far
            return left.state() == MediaPlayer::Stopped;
        };
        TRY_MEDIA(left.position() > 0);
        TRY_MEDIA(skipToEnd());
        for (Site* player : {&cut, &live, &finished})
            TRY_MEDIA(player->state() == MediaPlayer::Stopped);
        QCOMPARE(cut.failures, QStringList{"Medya oynatılamadı:\n" + address("cut.flv")});
        QCOMPARE(live.failures, QStringList{"Medya oynatılamadı:\n" + address("live")});
        QCOMPARE(finished.failures + left.failures, QStringList());
    }

    void timeTexts() {
        // Seconds are cut, not rounded, and hours appear only when there are some. They may grow
        // past two digits: 362439 = 100 * 3600 + 40 * 60 + 39.
        QCOMPARE(MediaPlayer::timeText(0), "00:00");
        QCOMPARE(MediaPlayer::timeText(3599.9), "59:59");
        QCOMPARE(MediaPlayer::timeText(3723), "01:02:03");
        QCOMPARE(MediaPlayer::timeText(362439), "100:40:39");
    }
};

QTEST_MAIN(TestPlayer)
#include "tst_player.moc"
