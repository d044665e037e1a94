// Playing media in the presentation: what the audience sees and hears, and the media window.
#include <QtTest>

#include "control_window.h"
#include "dialogs.h"
#include "runtime/media/sound.h"
#include "support/answers.h"
#include "support/real_media.h"
#include "zadiz/content/recitation.h"
#include "zadiz/presentation/playback/w_medya_zaman.h"

namespace {
// Dereferences without a check, so the media window must have been opened before; choosePlayer
// sees to that. A test that asks whether the window exists calls the<w_medya_zaman>() itself.
w_medya_zaman& mediaWindow() { return *the<w_medya_zaman>(); }
MediaPlayer& player(int number) { return PlayerSlot::playerOf(number); }
MediaPlayer& preview(int number) { return mediaWindow().half(number)->preview; }

void run(const char* command) { panel().wf_islem(command); }
// Sets both fields alike. A test in which the last click and the chosen medium differ sets
// is_medya alone.
void choose(const QString& medium) { panel().is_medya = panel().is_medya_aktif = medium; }
void chooseBox(int box) { panel().views.choose({4, box}); }
// Clicking a preview makes its player the active one, which the commands then act on. As the
// preview lives in the media window, that is opened first when it is missing.
void choosePlayer(int number) {
    if (!the<w_medya_zaman>()) run("Medya Kontrol");
    QTest::mouseClick(&preview(number), Qt::LeftButton);
}
void play(const QString& medium, int box, const char* command = "Oynat") {
    choose(medium);
    chooseBox(box);
    run(command);
}

/// Which of the four boxes show a video, by its colour: "r-g-".
QString audienceSees() {
    QString seen;
    for (int box = 1; box <= 4; ++box) {
        const QColor colour = colourOver(panel().box(box));
        seen += isNear(colour, kRed)     ? 'r'
                : isNear(colour, kBlue)  ? 'b'
                : isNear(colour, kGreen) ? 'g'
                                         : '-';
    }
    return seen;
}

/// Of the players and then of the previews: playing, waiting in a pause, or stopped.
QString states() {
    QString states;
    // The state serves as an index into the text: 1 gives '-', 2 gives 'w' and 3 gives 'p'. "p-p-"
    // thus means that player 1 and its preview play while the second pair is stopped. The previews
    // are read too, so the media window must exist.
    for (MediaPlayer* each : {&player(1), &player(2), &preview(1), &preview(2)})
        states += "?-wp"[each->state()];
    return states;
}

/// Red from player 1 in box 1, green from player 2 in box 3; player 2 is the active one.
void playBoth() {
    // Choosing a player before each play puts each film into a player of its own. The wait at the
    // end lets both pictures arrive, so that callers may compare what is seen at once.
    choosePlayer(1);
    play("red then blue.mp4", 1);
    choosePlayer(2);
    play("green.mp4", 3);
    TRY_MEDIA(audienceSees() == "r-g-");
}
}  // namespace

class tst_playback : public QObject {
    Q_OBJECT

    ProgramFolder folder_;
    Loudspeaker loudspeaker_;

  private slots:
    void initTestCase() {
        // This film lasts 20 minutes and the green one 10, as showsThePositionAndSeeks reads in
        // the window. Each colour thus fills 600 seconds: position 75 is red, and 675 or 700 is
        // blue.
        makeVideo("red then blue.mp4", {kRed, kBlue});
        makeVideo("green.mp4", {kGreen});
        ffmpeg("-f lavfi -i sine=440:d=1 tone.mp3");
        QVERIFY(startProgram());
        panel().setShown(true);
        yield();
        chooseBox(1);
        panel().applyView();
        yield();
    }
    // Restores what a test may have changed for the next one. The last test closes the main
    // window, so the presentation is looked for before its players are stopped.
    void cleanup() {
        gstr_settings.video_uyari_mesaji = "0";
        gi_aktif_video = 1;
        if (the<w_ayet_detay>()) panel().playback.stopAll();
    }

    /// Comes first, as the media window stays once it has been opened.
    void worksBeforeTheMediaWindowExists() {
        for (const char* nothingToPlay : {"", "picture.jpeg"})
            for (const char* command : {"Oynat", "Arka Planda Oynat"})
                play(nothingToPlay, 1, command);
        QVERIFY(!panel().playback.isBusy());

        play("tone.mp3", 1, "Arka Planda Oynat");
        TRY_MEDIA(player(1).state() == MediaPlayer::Stopped);
        QVERIFY(qAbs(loudspeaker_.take().value(0).pitch - 440) < 10);

        play("green.mp4", 1, "Arka Planda Oynat");
        TRY_MEDIA(player(1).position() > 0);
        QCOMPARE(audienceSees(), "----");
        run("Duraklat");
        QCOMPARE(player(1).state(), MediaPlayer::Paused);
        // Muted while there is no media window. The window opened below must pick this up and show
        // st_ses1, and the second "Sessiz" there ends it with the volume at 100.
        run("Sessiz");
        run("Durdur");
        QCOMPARE(player(1).state(), MediaPlayer::Stopped);
        QVERIFY(!the<w_medya_zaman>());

        run("Medya Kontrol");
        QVERIFY(mediaWindow().isShown() && mediaWindow().st_ses1.isShown());
        QVERIFY(!mediaWindow().r_1.isShown() && !mediaWindow().st_ses2.isShown());
        run("Sessiz");
        QVERIFY(player(1).volume() == 100 && !mediaWindow().st_ses1.isShown());
    }

    void playsInTwoBoxes() {
        playBoth();
        TRY_MEDIA(isNear(colourOver(preview(1)), kRed) && isNear(colourOver(preview(2)), kGreen));
        QCOMPARE(player(2).geometry(), panel().box(3).geometry());
        QCOMPARE(mediaWindow().st_durum2.text(), "green.mp4");
        QCOMPARE(mediaWindow().st_kutu2.text(), QString::number(panel().il_detaykutu));
        QVERIFY(mediaWindow().r_2.isShown() && !mediaWindow().r_1.isShown());

        // The commands act on player 2, which playBoth left active, and on its preview with it: in
        // "pwpw" the second and the fourth wait, and the first pair plays on.
        run("Duraklat");
        QCOMPARE(states(), "pwpw");
        run("Duraklat");
        QCOMPARE(states(), "pppp");
        run("Durdur");
        QCOMPARE(states(), "p-p-");
        QCOMPARE(audienceSees(), "r---");
        // The active player has nothing now, so the buttons mean the other one.
        run("Duraklat");
        QCOMPARE(states(), "w-w-");
        run("Medya Tam Ekran");
        QVERIFY(player(1).fillsScreen());
        run("Durdur");
        QCOMPARE(states(), "----");
        QCOMPARE(audienceSees(), "----");
    }

    void aSoundIsHeardOnceThoughItsPreviewPlaysToo() {
        play(folder_.path("tone.mp3"), 2);
        TRY_MEDIA(states() == "----");
        // The player and its preview both play the file, so one sound heard means that the preview
        // adds none.
        QCOMPARE(loudspeaker_.take().size(), 1);
        QCOMPARE(mediaWindow().st_durum1.text(), "tone.mp3");
        QVERIFY(panel().playback.ib_korvel);

        // It has ended, so it can be played once more, now unseen.
        run("Arka Planda Oynat");
        TRY_MEDIA(states() == "----");
        QCOMPARE(loudspeaker_.take().size(), 1);
        QVERIFY(!player(1).isShown());
    }

    void movesWithoutStartingAgain() {
        playBoth();
        choosePlayer(1);
        // 700 lies in the blue half. Blue in the checks below shows that the film goes on where it
        // was, since a film started anew would be red.
        mediaWindow().wf_set_position(700);
        TRY_MEDIA(audienceSees() == "b-g-");
        chooseBox(2);
        run("Aktif Kareye Aktar");
        QCOMPARE(audienceSees(), "-bg-");
        QVERIFY(panel().rb_bos.isChecked());

        run("Arka Planda Oynat");
        // A film in the background stays unseen when it is moved to another box. It appears in box
        // 4 once the background command is given again.
        chooseBox(4);
        run("Aktif Kareye Aktar");
        QCOMPARE(audienceSees(), "--g-");
        QCOMPARE(mediaWindow().st_arkaplan1.text(), "Arka Planda");
        run("Arka Planda Oynat");
        QCOMPARE(audienceSees(), "--gb");
        QCOMPARE(mediaWindow().st_arkaplan1.text(), "");

        // In one box, the active player lies in front.
        chooseBox(3);
        run("Aktif Kareye Aktar");
        QCOMPARE(audienceSees(), "--b-");
        choosePlayer(2);
        panel().applyView();
        QCOMPARE(audienceSees(), "--g-");
    }

    void asksBeforeReplacing_data() {
        QTest::addColumn<QString>("setting");
        QTest::addColumn<int>("first");
        QTest::addColumn<int>("second");
        QTest::addColumn<QString>("titles");
        QTest::addColumn<QString>("after");
        // Answer 1 is yes and 2 is no. A first no leaves one title and the old film. A no after a
        // yes leaves the old film too. Two times yes puts green.mp4 into player 1 and stops player
        // 2, hence "p-p-".
        QTest::newRow("not wanted") << "0" << 1 << 1 << ""
                                    << "pppp green.mp4";
        QTest::newRow("no") << "1" << 2 << 1 << "UYARI*"
                            << "pppp red then blue.mp4";
        QTest::newRow("yes, no") << "1" << 1 << 2 << "UYARI*UYARI**"
                                 << "pppp red then blue.mp4";
        QTest::newRow("yes, yes") << "1" << 1 << 1 << "UYARI*UYARI**"
                                  << "p-p- green.mp4";
    }
    void asksBeforeReplacing() {
        QFETCH(int, first);
        QFETCH(int, second);
        playBoth();
        choosePlayer(1);
        // Box 3 is still chosen, so player 1 joins player 2 there, and the film played next meets
        // both of them in that box.
        run("Aktif Kareye Aktar");

        QFETCH(QString, setting);
        gstr_settings.video_uyari_mesaji = setting;
        const Answers answers{first, second};
        play("green.mp4", 3);
        QString titles;
        for (const auto& question : answers.asked)
            titles += question.title;
        QTEST(titles, "titles");
        QTEST(states() + ' ' + player(1).url(), "after");
    }

    void aPictureClickedLastLeavesTheVideoRunning() {
        playBoth();
        gstr_settings.video_uyari_mesaji = "1";
        const Answers yes;
        // Set directly, so that is_medya_aktif still names green.mp4 and the two fields differ.
        panel().is_medya = "kabe.png";
        run("Oynat");
        QCOMPARE(states(), "pppp");
        QCOMPARE(audienceSees(), "r-g-");
    }

    void aStreamMayEndInAnything() {
        QVERIFY(QFile::copy("green.mp4", "velu_tv"));
        // Without an ending the file is not taken for a medium, so nothing plays. Its box remains
        // chosen, and the stream of the same content appears there.
        play("velu_tv", 2);
        QCOMPARE(states(), "----");
        gstr_settings.velu_tv_url = "file://" + folder_.path("velu_tv");
        run("Korvel");
        TRY_MEDIA(audienceSees() == "-g--");
        QCOMPARE(mediaWindow().st_durum1.text(), gstr_settings.velu_tv_url);
    }

    void aFailureIsSaidOnceAndGivesTheBoxBack() {
        const Answers answers;
        playBoth();
        // Nothing is expected to listen on this port, so opening the stream fails. The green film
        // of the active player 2 gives way to it, while player 1 plays on.
        gstr_settings.sorvinal_url = "http://127.0.0.1:1/sorvinal";
        run("Sorvinal");
        TRY_MEDIA(states() == "p-p-");
        QCOMPARE(answers.texts(), {"HATA: Medya oynatılamadı:\nhttp://127.0.0.1:1/sorvinal"});
        QVERIFY(!player(2).isShown() && !panel().playback.ib_korvel2);
    }

    void fullScreen() {
        choose("green.mp4");
        run("Medya Tam Ekran");
        QVERIFY(!player(1).fillsScreen());
        playBoth();
        for (const bool fills : {true, false, true}) {
            run("Medya Tam Ekran");
            QCOMPARE(player(2).fillsScreen(), fills);
        }
        choosePlayer(1);
        run("Arka Planda Oynat");
        QVERIFY(!player(2).fillsScreen());
    }

    void showsThePositionAndSeeks() {
        playBoth();
        choosePlayer(1);
        run("Duraklat");
        w_medya_zaman& window = mediaWindow();
        window.bringUp();
        QVERIFY(comesToFront(&window));
        window.em_saat.setFocus(Qt::TabFocusReason);
        // The digits fill hours, minutes and seconds as 00:10:75. The excess seconds carry over:
        // 10 * 60 + 75 = 675, shown as 11:15.
        for (const char digit : QByteArray("001075"))
            QTest::keyClick(window.focusWidget(), digit);
        QTest::keyClick(window.focusWidget(), Qt::Key_Space);
        TRY_MEDIA(window.st_zaman.text() == "11:15 / 20:00" && preview(1).position() == 675);
        QCOMPARE(window.windowTitle(), "red then blue.mp4");
        QCOMPARE(window.htb_1.maximum(), 1200);
        QCOMPARE(window.htb_1.position(), 675);
        TRY_MEDIA(audienceSees() == "b-g-");

        QTest::keyClick(&window.htb_1, Qt::Key_Right);
        TRY_MEDIA(player(1).position() == 676);

        // A tick in the middle of a drag leaves the thumb under the pointer.
        window.htb_1.setSliderDown(true);
        window.htb_1.setSliderPosition(75);
        window.wf_mp_click(1);
        QCOMPARE(window.htb_1.position(), 75);
        // Releasing the thumb is what seeks: 75 is back in the red half.
        window.htb_1.setSliderDown(false);
        TRY_MEDIA(audienceSees() == "r-g-" && preview(1).position() == 75);

        choosePlayer(2);
        QVERIFY(window.st_zaman.text().endsWith(" / 10:00"));
    }

    /// The sound is over at once, and leaves its box black.
    void anEndedMediumGivesWayToWhateverIsSent() {
        // The film comes last, because the check after the loop expects player 1 to be shown.
        const std::function<void()> ways[] = {
            [] { panel().applyView(); },
            [] { the<w_main>()->wf_islem("Ayet Büyüt"); },
            [] { play("green.mp4", 1); },
        };
        for (const auto& send : ways) {
            choosePlayer(2);
            play("tone.mp3", 3);
            TRY_MEDIA(player(2).state() == MediaPlayer::Stopped);
            // Player 1 is made active so that the film of the third way goes to it and player 2 is
            // not simply used again.
            choosePlayer(1);
            chooseBox(1);
            QVERIFY(player(2).isShown());
            send();
            QVERIFY(!player(2).isShown());
        }
        QVERIFY(player(1).isShown());
    }

    void theSlideShowRestsWhileAFilmHidesIt() {
        const auto step = [] {
            const QString before = current();
            runTimer(presentation());
            yield();
            return current() != before;
        };
        chooseBox(1);
        panel().applyView();
        the<w_main>()->wf_islem("Slide Gösterisi (Sıralı)");
        play("green.mp4", 1);
        QVERIFY(step());
        run("Medya Tam Ekran");
        QVERIFY(!step());
        run("Medya Tam Ekran");
        // Another view leaves no room: the recitation ends at once.
        sound::play("tone.mp3");
        panel().views.choose({1, 1});
        panel().applyView();
        QVERIFY(!sound::isPlaying());
        QVERIFY(!step());
        run("Duraklat");
        QVERIFY(!step());
        // A verse chosen meanwhile is read and heard when the film is over, and not before.
        the<w_main>()->wf_islem("Sonraki Ayet");
        yield();
        folder_.write(recitationFile(gstr_settings.okuma_dili, ii_aktif_sure_no, ii_aktif_ayet_no),
                      silentMp3(400));
        gb_ses = the<w_main>()->reciter.ib_ses_clicked = true;
        the<w_main>()->reciter.wf_ses();
        QVERIFY(!sound::isPlaying());
        // A short tone takes the film's place, so that the end of the medium comes quickly.
        player(1).setUrl("tone.mp3");
        player(1).play();
        TRY_MEDIA(player(1).state() == MediaPlayer::Stopped);
        QVERIFY(player(1).isShown());
        // The first step after the end uncovers the verse chosen meanwhile and recites it, so the
        // verse does not change. The next step moves on.
        QVERIFY(!step());
        QVERIFY(!player(1).isShown() && sound::isPlaying());
        QVERIFY(step());
        the<w_main>()->wf_islem("Slide Gösterisi (Sıralı)");
        gb_ses = false;
        sound::stop();
        panel().applyView();
    }

    // Declared last because it closes the main window, and Qt Test runs the slots in the order of
    // declaration. Closing the media window hides it and playing goes on. Closing the presentation
    // stops the players but not the recitation. Closing the main window stops both.
    void closingWindows() {
        playBoth();
        QVERIFY(!mediaWindow().requestClose());
        QVERIFY(!mediaWindow().isShown());
        QCOMPARE(states(), "pppp");

        sound::play("tone.mp3");
        QVERIFY(!the<w_ayet_detay>()->requestClose());
        QCOMPARE(states(), "----");
        QVERIFY(sound::isPlaying());

        playBoth();
        sound::play("tone.mp3");
        // The windows may delete the players while closing. A QPointer then becomes null, which
        // counts as stopped.
        const QPointer<MediaPlayer> players[] = {&player(1), &player(2), &preview(1), &preview(2)};
        QVERIFY(the<w_main>()->requestClose());
        QVERIFY(!sound::isPlaying());
        for (const auto& each : players)
            QVERIFY(!each || each->state() == MediaPlayer::Stopped);
    }
};

QTEST_MAIN(tst_playback)
#include "tst_playback.moc"
