// What the audience sees: the boxes' look, fit and highlights, the slide show, and the control
// window's zoom, options, flash and caption. Each test has both windows anew, without settings,
// showing 2:5 in view 1. It fails when anything is asked or reported as an error.
#include <QClipboard>
#include <QScrollBar>

#include "control_window.h"
#include "dialogs.h"
#include "runtime/draw/fonts.h"
#include "runtime/draw/units.h"
#include "runtime/list/list_content.h"
#include "runtime/list/text_block.h"
#include "support/answers.h"
#include "support/painting.h"
#include "support/real_media.h"
#include "zadiz/annotations/w_etiketler.h"
#include "zadiz/app/w_about.h"
#include "zadiz/mainwindow/menus/m_menu1.h"
#include "zadiz/mainwindow/menus/m_menu5.h"
#include "zadiz/presentation/screen/box_fit.h"
#include "zadiz/presentation/screen/box_look.h"
#include "zadiz/settings/w_colour_picker.h"
#include "zadiz/settings/w_settings.h"

namespace {
const QColor kCalligraphy = Qt::blue;

BoxOptions& options() { return panel().options; }
CaptionEditor& caption() { return panel().caption; }
DataWindow& box(int number) { return *presentation().boxes[number]; }
QString heading(int number) {
    return box(number).rowCount() ? box(number).text(1, "sure_ayet") : "";
}
bool scrolls(int number) { return box(number).describe("datawindow.verticalscrollmaximum") != "0"; }

// Changes the verse of the main window. Without a slide show or the setting otomatik_detaya_yansit
// the presentation keeps its own verse, so a test calls show when it needs the new one there.
void goTo(int sure, int ayet) {
    mainWindow().returnToNormalView({sure, ayet});
    settle();
}

// Lays out a view with one of its boxes chosen. Applying it also fills that box anew from the main
// window's verse and removes a picture set there.
void show(int view, int number) {
    panel().il_detaygorunum = view;
    panel().il_detaydw = number;
    panel().applyView();
    settle();
}

void tick(QAbstractButton& option) {
    // The click lands near the left edge, because a check box does not react to the empty space
    // beyond its text.
    QTest::mouseClick(&option, Qt::LeftButton, {}, {6, option.height() / 2});
    settle();
}

void clickInBox(int number, QPoint place, Qt::KeyboardModifiers modifiers = {}) {
    QTest::mouseClick(box(number).viewport(), Qt::LeftButton, modifiers, place);
    settle();
}

/// Which highlights a box shows, as "101".
QString highlights(int number) {
    QString shown;
    for (const char* highlight : w_ayet_detay::kHighlights)
        shown += box(number).property(highlight, Property::Visible).text();
    return shown;
}

QImage seen(int number) { return box(number).viewport()->grab().toImage(); }
QColor groundOf(int number) {
    const QImage image = seen(number);
    return image.pixelColor(2, image.height() - 1);
}

bool shows(int number, QColor colour) { return !areaOf(seen(number), colour).isNull(); }

QString picture(const QString& name, QColor colour, QSize size = {40, 30}) {
    return writePicture(QDir().absoluteFilePath(name), colour, size);
}

void closeWindows() {
    // With gb_kapat set, a closing request really closes; without it the presentation would only
    // hide. The rollback restores the flag on return.
    const QScopedValueRollback ending(gb_kapat, true);
    const QPointer<QWidget> oldScreen = &presentation(), oldPanel = &panel();
    presentation().requestClose();
    panel().requestClose();
    // The windows may be deleted later than the request returns, so this waits until both pointers
    // have turned null.
    QTRY_VERIFY(!oldScreen && !oldPanel);
}

void openWindows(const str_settings& settings) {
    // The settings come before the windows, which read them while opening. The slide show is
    // cleared as well, as it would otherwise carry over from the test before.
    gstr_settings = settings;
    gs_ekran_koruyucu_tip.clear();
    gl_detay_gorunum = 1;
    openWindow<w_ayet_detay>().setWorkspace(units::fromPixelsX(1000), units::fromPixelsY(600));
    openWindow<w_ayet_detay_kontrol>();
    presentation().wf_set();
    goTo(2, 5);
    panel().bringUp();
    settle();
    show(1, 1);
}

/// As after a start with these settings.
void restart(str_settings settings) {
    // Taken by value, as some tests pass gstr_settings itself. The copy stays as it was, whatever
    // closing the old windows does to that global.
    closeWindows();
    openWindows(settings);
}
}  // namespace

class tst_screen : public QObject {
    Q_OBJECT
    Answers answers_;
    Operator program_;
    str_settings noSettings_;

  private slots:
    void initTestCase() {
        // Kept before a test can change anything; init gives it back to each test.
        noSettings_ = gstr_settings;
        program_.folder.write("mealler/Ali.csv", "7,2,285,Ali 285\r\n");
        // Equal width and three heights: 120 fits easily, 900 fits at a smaller zoom, and 4000 is
        // too long to fit in a readable size. The tests of fitting and scrolling rely on this
        // order.
        picture("arapca/2_5.png", kCalligraphy, {972, 120});
        picture("arapca/2_6.png", kCalligraphy, {972, 900});
        picture("arapca/2_7.png", kCalligraphy, {972, 4000});
    }
    void init() { restart(noSettings_); }
    void cleanup() {
        settle();
        const QStringList asked = answers_.texts();
        // Cleared before the comparison, so that a question in one test does not fail the next one
        // as well.
        answers_.asked.clear();
        QCOMPARE(asked, QStringList());
    }

    // The window

    void closingOnlyHidesUntilTheEnd() {
        // A visible window hides when asked to close, and a hidden one appears again. Neither
        // request closes it, as both return false.
        QVERIFY(!presentation().requestClose());
        presentation().setWorkspace(3000, 2000);
        goTo(2, 8);
        QVERIFY(!presentation().isVisible());
        QVERIFY(!presentation().requestClose());
        QVERIFY(presentation().isVisible() && presentation().isTopmost());
        QTRY_VERIFY(box(1).unitWidth() < 3000 && presentation().updatesEnabled());
        QCOMPARE(heading(1), "2/Bada-5");

        box(1).setZoom(150);
        box(3).setZoom(80);
        closeWindows();
        // Closing writes the zooms to the file, and box 1 keeps its zoom under three names. The
        // line breaks around each entry matter: "zoom=150" alone would also be found within
        // "detay_windowed_zoom=150".
        const QByteArray saved = program_.folder.read("zadiz.ini").replace('\r', "");
        // Opened again before the checks, since init needs both windows to close even after a
        // failure.
        openWindows(noSettings_);
        for (const char* line : {"\nzoom=150\n", "\ndetay_windowed_zoom=150\n",
                                 "\ndetay_maximized_zoom=150\n", "\nzoom3=80\n", "\nzoom8=100\n"})
            QVERIFY2(saved.contains(line), line);
    }

    void escapeInABoxSwitchesFullScreen() {
        clickInBox(1, {40, 70});
        QTest::keyClick(&box(1), Qt::Key_Escape);
        QTRY_VERIFY(presentation().isFullScreen());
        QTRY_COMPARE(box(1).size(), presentation().size());
        QTest::keyClick(&box(1), Qt::Key_Escape);
        QTRY_VERIFY(!presentation().isFullScreen());
        QVERIFY(!box(1).findChild<QLineEdit*>());

        show(4, 1);
        // Box 3 has the keyboard when the view shrinks to one box, and would keep it out of sight
        // if the layout did not hand it over.
        clickInBox(3, {40, 70});
        QCOMPARE(presentation().focusWidget(), &box(3));
        show(1, 1);
        QCOMPARE(presentation().focusWidget(), &box(1));  // and its arrow keys scroll the verse
    }

    void slideShowGoesAtThePaceOfTheRecitation() {
        program_.folder.write("sestr/002006.mp3", silentMp3(100));
        const auto step = [] {
            // Returns how long the verse just left was shown, or 0 if no timer runs. Verse 5 stays
            // 29000; verse 6, with the short recitation written above, 3000.
            const int interval = runTimer(presentation());
            settle();
            return interval;
        };
        mainWindow().wf_islem("Slide Gösterisi (Sıralı)");
        QCOMPARE(step(), 29000);
        QCOMPARE(heading(1), "2/Bada-6");
        QCOMPARE(step(), 3000);
        QCOMPARE(heading(1), "2/Bada-7");
        // The audience reads whatever is recited.
        goTo(2, 6);
        QCOMPARE(heading(1), "2/Bada-6");
        QCOMPARE(step(), 3000);
        // It goes on in sight also after several verses at once, the last in a box out of sight.
        m_menu1::instance().m_ayetleridetay.trigger();
        step();
        QCOMPARE(heading(1), "2/Bada-14");

        mainWindow().wf_islem("Slide Gösterisi (Rastgele)");
        QSet<int> suras;
        for (int verse = 0; verse < 8; ++verse) {
            QVERIFY(step() > 0);
            QCOMPARE(box(1).text(1, "ayet"), is_aktif_ayet);
            suras << ii_aktif_sure_no;
        }
        QVERIFY(suras.size() > 1);
        mainWindow().wf_islem("Slide Gösterisi (Rastgele)");
        QCOMPARE(step(), 0);
    }

    void slideShowBeginsAnewAtTheEnd() {
        const auto next = [] {
            settle();
            runTimer(presentation());
            settle();
            return heading(1);
        };
        goTo(114, 6);
        mainWindow().wf_islem("Slide Gösterisi (Sıralı)");
        QCOMPARE(next(), "1/Baca-1");
        mainWindow().showResults("sure_no = 2 and ayet_no > 284", "SON");
        QCOMPARE(next(), "2/Bada-286");
        QCOMPARE(next(), "2/Bada-285");
        // Comparing translations makes rows of one verse, so the show steps through translations
        // instead of verses.
        mainWindow().wf_islem("Meal Kıyaslama");
        QCOMPARE(next(), "2/Bada-285 / Ali");
        QCOMPARE(next(), "2/Bada-285 / Türkçe - Diyanet İşleri");
        // A lone verse is recited again, in either order.
        mainWindow().showResults("sure_no = 2 and ayet_no = 7", "TEK");
        settle();
        for (const char* order : {"S", "R"}) {
            gs_ekran_koruyucu_tip = order;
            // Set to 0 first, so that a positive length can come from this step alone.
            gl_last_played_length = 0;
            QCOMPARE(next(), "2/Bada-7");
            QVERIFY(gl_last_played_length > 0);
        }
        // Of two verses each is another one, also at random.
        mainWindow().showResults("sure_no = 2 and ayet_no > 284", "SON");
        // It starts at 285, so even steps give 286 and odd ones 285. A random choice that could
        // repeat the verse on show would break the rhythm.
        for (int step = 0; step < 9; ++step)
            QCOMPARE(next(), step % 2 ? "2/Bada-285" : "2/Bada-286");

        mainWindow().wf_islem("Slide Gösterisi (Rastgele)");
        // A show begun on an empty result goes on once there are verses again: it shows 8 and then
        // moves to 9.
        mainWindow().showResults("0 = 1", "YOK");
        mainWindow().wf_islem("Slide Gösterisi (Rastgele)");
        gs_ekran_koruyucu_tip = "S";
        settle();
        goTo(2, 8);
        QCOMPARE(heading(1), "2/Bada-8");
        QCOMPARE(next(), "2/Bada-9");
        mainWindow().wf_islem("Slide Gösterisi (Sıralı)");
    }

    void slideShowStaysInSight() {
        mainWindow().wf_islem("Slide Gösterisi (Sıralı)");
        const auto current = [] { return "2/Bada-" + QString::number(ii_aktif_ayet_no); };
        const auto step = [] {
            runTimer(presentation());
            settle();
        };
        const auto isSeen = [&] {
            return std::ranges::any_of(onScreen().split(' '), [&](const QString& box) {
                return box.section(':', 1) == current();
            });
        };
        for (const int view : {1, 2, 3, 4, 7, 8}) {
            for (int number = 1; number <= Stage::kBoxes; ++number) {
                show(view, number);
                QVERIFY2(isSeen(), qPrintable(chosen()));
                // Chosen, but not laid out yet
                panel().views.choose({7, Stage::kBoxes + 1 - number});
                step();
                QVERIFY2(isSeen(), qPrintable(chosen()));
            }
        }

        // Beside a film, and rather not in place of a picture
        show(3, 1);
        // Box 1 gets the sound and box 2 a picture, so box 3 is left for the verse. After the
        // return to view 1 and the end of the sound, the verse is back in box 1.
        box_look::setPicture(box(2), picture("resim.png", Qt::cyan));
        program_.folder.write("ses.mp3", silentMp3(20000));
        panel().is_medya = panel().is_medya_aktif = "ses.mp3";
        panel().wf_islem("Oynat");
        QCOMPARE(heading(3), current());
        step();
        QCOMPARE(heading(3), current());
        show(1, 1);
        panel().playback.stopAll();
        QCOMPARE(heading(1), current());
        mainWindow().wf_islem("Slide Gösterisi (Sıralı)");
    }

    void slideShowRestsUnderAMenuAListAndADialog() {
        mainWindow().wf_islem("Slide Gösterisi (Sıralı)");
        QStringList shown;
        const auto step = [&] {
            const bool isDue = runTimer(presentation()) > 0;
            settle();
            // A step counts if the timer was running. Five entries below thus prove that it ran
            // under each of the five obstacles, and five times "2/Bada-5" that none of them let
            // the show go on.
            if (isDue) shown << heading(1);
        };
        m_menu1::instance().popUp();
        step();
        m_menu1::instance().close();
        mainWindow().reciter.ddlb_ses_dili.showPopup();
        step();
        mainWindow().reciter.ddlb_ses_dili.hidePopup();
        EditMask& sure = mainWindow().goTo.em_sure_ara;
        sure.gotFocus.raise();
        step();
        sure.lostFocus.raise();
        settle();
        the<w_etiketler>()->bringUp();
        settle();
        step();
        the<w_etiketler>()->setShown(false);
        QVERIFY(inDialog<w_about>([] { mainWindow().wf_islem("Hakkında"); },
                                  [&](w_about& dialog) {
                                      step();
                                      dialog.requestClose();
                                  }));
        QCOMPARE(shown, QStringList(5, "2/Bada-5"));
        // While resting, the timer looks again after 1000. With the obstacles gone, this run moves
        // on.
        QCOMPARE(runTimer(presentation()), 1000);
        settle();
        QCOMPARE(heading(1), "2/Bada-6");
        // A box in which the keyboard was left does not hold it for good.
        const QScopedValueRollback noLonger(RecentUse::duration, 0);
        sure.gotFocus.raise();
        step();
        sure.lostFocus.raise();
        settle();
        QCOMPARE(heading(1), "2/Bada-7");
        mainWindow().wf_islem("Slide Gösterisi (Sıralı)");
    }

    void followsTheMainWindow() {
        goTo(2, 8);
        QCOMPARE(heading(1), "2/Bada-5");
        gstr_settings.otomatik_detaya_yansit = "1";
        goTo(2, 9);
        QCOMPARE(heading(1), "2/Bada-9");

        show(7, 7);
        // Also when the command is what shows the window, at a new size.
        QVERIFY(!presentation().requestClose());
        presentation().setWorkspace(3000, 2000);
        m_menu1::instance().m_ayetleridetay.trigger();
        settle();
        // Box n holds verse 8 + n: box 1 has 9 and box 7 has 15.
        for (int number = 1; number <= 7; ++number)
            QCOMPARE(heading(number), "2/Bada-" + QString::number(8 + number));

        // A view of one box leaves out the last of them, but not the verse that follows.
        show(1, 1);
        m_menu1::instance().m_ayetleridetay.trigger();
        goTo(2, 9);
        QCOMPARE(heading(1), "2/Bada-9");
    }

    void aLayoutWithoutAVerseChangesNothing() {
        gstr_settings.detay_arka_plan_resim = "kapali.png";  // chosen, but switched off
        const QImage before = seen(1);
        // No sura has a verse 999, so the result is empty and the box must keep its content to the
        // pixel.
        mainWindow().showResults("ayet_no = 999", "999");
        show(1, 1);
        QCOMPARE(seen(1), before);
    }

    void pictureMenuCopiesAndDocks() {
        m_menu5::instance().m_resmipanoyakopyala.trigger();
        const QImage copied = QGuiApplication::clipboard()->image();
        QCOMPARE(copied.size(), box(1).size());
        QVERIFY(!areaOf(copied, kCalligraphy).isNull());
        m_menu5::instance().m_sağayasla.trigger();
        const int half = presentation().screen()->size().width() / 2;
        QTRY_VERIFY(qAbs(presentation().x() - half) <= 1 && box(1).width() < half);
    }

    // Look

    void swatchAsksForTheCaptionColour() {
        gstr_settings.detay_ekran_yazi_renk = "255";
        quint32 offered = 0;
        // Queued before the colour dialog opens, as raise returns only after the dialog has
        // closed. The function then runs within the dialog: it notes the colour offered, shows
        // another and closes it.
        QTimer::singleShot(0, [&] {
            w_colour_picker& picker = *the<w_colour_picker>();
            offered = picker.uo_cp.uf_get_long();
            picker.uo_cp.showColour(65280);
            picker.cb_cancel.click();
        });
        caption().st_renk.clicked.raise();
        QCOMPARE(offered, 255u);
        QCOMPARE(gstr_settings.detay_ekran_yazi_renk, "65280");
    }

    void coloursAndWhatIsShown() {
        QCOMPARE(box(1).describe("t_1.text"), "");
        gstr_settings.detay_arka_plan = "0";
        // Colours are stored as red + 256 * green + 65536 * blue: 65535 is 255 + 256 * 255, hence
        // yellow, and 65280 is green.
        gstr_settings.detay_arka_plan_renk = "65535";
        gstr_settings.detay_meal_renk = "65280";
        gstr_settings.detay_arapca_yazi = "0";
        gstr_settings.detay_yazi_tipi = "Kur'an Yazısı";
        gstr_settings.detay_windowed_zoom = "200";
        presentation().wf_set();
        QCOMPARE(groundOf(1), QColor(Qt::yellow));
        QVERIFY(shows(1, Qt::green) && !shows(1, kCalligraphy));
        QCOMPARE(box(8).describe("t_3.font.face"), "Kur'an Yazısı");
        QCOMPARE(box(1).zoom(), 200);
        QCOMPARE(presentation().windowTitle(), "Tavoren 2.9.4 12000");

        // The shading comes back after a picture.
        gstr_settings.detay_brush_mode = "2";
        presentation().wf_set();
        const QColor shaded = groundOf(1);
        QVERIFY(shaded.red() < 200 && shaded.blue() == 0);
        box_look::setPicture(box(1), picture("resim.png", Qt::cyan, seen(1).size()));
        QCOMPARE(groundOf(1), QColor(Qt::cyan));
        show(1, 1);
        QCOMPARE(groundOf(1), shaded);
    }

    void blackWritingTurnsWhiteOnADarkGround() {
        const auto writeIn = [](QColor ink, const char* file) {
            QImage writing(972, 120, QImage::Format_ARGB32);
            writing.fill(Qt::transparent);
            QPainter(&writing).fillRect(0, 0, 200, 120, ink);
            QVERIFY(writing.save(file));
        };
        writeIn(Qt::black, "arapca/2_10.png");
        writeIn(Qt::darkGreen, "arapca/2_11.png");
        str_settings& set = gstr_settings;
        // Yellow letters, so that white, black or dark green found in the box can come from the
        // calligraphy alone. Later they turn dark green, which inkOn looks for last.
        set.detay_sure_renk = set.detay_meal_renk = "65535";
        set.detay_arka_plan_resim = picture("zemin.png", Qt::darkBlue);
        const auto inkOn = [&](const char* usesPicture, const char* colour, int verse) {
            set.detay_arka_plan = usesPicture;
            set.detay_arka_plan_renk = colour;
            presentation().wf_set();
            goTo(2, verse);
            show(1, 1);
            for (const QColor ink : {Qt::white, Qt::black, Qt::darkGreen})
                if (shows(1, ink)) return ink;
            return QColor();
        };
        // 4194304 is 64 * 65536, a dark blue; 12632256 is 192 of each colour, a light grey. Black
        // ink turns white on the first and stays black on the second, while dark green ink keeps
        // its colour.
        QCOMPARE(inkOn("0", "4194304", 10), QColor(Qt::white));
        QCOMPARE(box(1).describe("ayet_tefsir.color"), "16777215");
        QCOMPARE(inkOn("0", "4194304", 11), QColor(Qt::darkGreen));
        QCOMPARE(inkOn("0", "12632256", 10), QColor(Qt::black));
        QCOMPARE(inkOn("1", "12632256", 10), QColor(Qt::white));
        // Letters that are too dark for a picture do not take the calligraphy with them.
        set.detay_sure_renk = set.detay_meal_renk = "32768";
        QCOMPARE(inkOn("1", "12632256", 10), QColor(Qt::white));
        // Nine tenths of the grey now show through the dark blue picture: 0.9 * 192 is about 173
        // in red and green, light enough for black to stay.
        set.detay_arka_plan_resim_seffaf = "90";
        QCOMPARE(inkOn("1", "12632256", 10), QColor(Qt::black));
    }

    void theChosenColourLiesUnderThePicture() {
        str_settings& set = gstr_settings;
        set.detay_arka_plan = "1";
        // 8388608 is 128 * 65536, the dark blue expected below. Where no picture can be loaded,
        // this colour is what shows and what the texts must stand out from.
        set.detay_arka_plan_renk = "8388608";
        set.detay_sure_renk = set.detay_meal_renk = "16777215";
        for (const char* missing : {"", "yok.png"}) {
            set.detay_arka_plan_resim = missing;
            restart(set);
            QCOMPARE(groundOf(1), QColor(Qt::darkBlue));
            QCOMPARE(box(1).describe("ayet_tefsir.color"), "16777215");
        }
        set.detay_arka_plan_resim = picture("zemin.png", Qt::black);
        presentation().wf_set();
        options().pb_fx.clicked.raise();
        runTimer(panel());
        // The flash thins the black picture. Blue coming through with no red proves that the
        // chosen colour lies beneath, as white would raise both.
        QVERIFY(groundOf(1).red() == 0 && groundOf(1).blue() > 90);
    }

    void notesAreThoseOfTheVerseInTheBox() {
        VerseNotes::link(verses().table(), {2, 5}, {3, 1});
        const auto notesOf = [](const char* shown, int verse) {
            goTo(2, verse);
            show(1, 1);
            gstr_settings.detay_ayet_bilgi = shown;
            presentation().wf_set();
            return box(1).describe("t_2.visible") + box(1).describe("t_2.text");
        };
        // Another verse goes first, so that the notes of verse 5 must be fetched anew. They are
        // written even while hidden, as the "0" before the text says.
        notesOf("1", 6);
        QCOMPARE(notesOf("0", 5), "0İliyet Rabıtaları: Bafe-1");
        QCOMPARE(notesOf("1", 6), "1");

        for (int verse = 7; verse < 20; ++verse)
            VerseNotes::link(verses().table(), {2, 6}, {2, verse});
        const TextBlock links(notesOf("1", 6), fonts::points("Tahoma", 11), 150, TextBlock::Left);
        QVERIFY(links.lineCount() > 5 && links.isWhole());

        // Leaves the notes of verse 6 in a hidden field. Switching them on in the settings must
        // then show those of verse 5.
        notesOf("0", 6);
        goTo(2, 5);
        mainWindow().wf_islem("Ayarlar");
        the<w_settings>()->cbx_4.setChecked(true);
        the<w_settings>()->cb_3.clicked.raise();
        show(1, 1);
        QCOMPARE(box(1).describe("t_2.text"), "İliyet Rabıtaları: Bafe-1");
    }

    void aLabelStandsInTheHeadingAlone() {
        mainWindow().wf_islem("Meal Kıyaslama");
        show(2, 2);
        QVERIFY2(heading(2).startsWith("2/Bada-5 / "), qPrintable(heading(2)));
        // Red is the colour of a heading set within the line of the translation. None of it here
        // means that the label is not repeated there.
        QVERIFY(!shows(2, Qt::red));
    }

    void theCommentaryPaneLeavesThePresentationAlone() {
        gstr_settings.detay_meal_renk = "255";
        box_look::setPicture(box(1), picture("resim.png", Qt::cyan, seen(1).size()));
        mainWindow().wf_islem("Tefsir");
        goTo(2, 6);
        QCOMPARE(mainWindow().dw_tefsir.describe("ayet.color"), "255");
        mainWindow().wf_islem("Tefsir");
        QCOMPARE(groundOf(1), QColor(Qt::cyan));

        // This mode pads the text in the box with spaces for the heading. The commentary pane must
        // get the verse without them.
        tick(options().cbx_sadecemeal);
        mainWindow().wf_islem("Tefsir");
        QCOMPARE(mainWindow().dw_tefsir.text(1, "ayet"), is_aktif_ayet);
        mainWindow().wf_islem("Tefsir");
    }

    void thePictureKeepsItsTransparency() {
        gstr_settings.detay_arka_plan = "1";
        gstr_settings.detay_arka_plan_resim = picture("zemin.png", Qt::black);
        gstr_settings.detay_arka_plan_resim_seffaf = "40";
        restart(gstr_settings);
        // The picture is black and 40 percent transparent over white: 0.4 * 255 = 102.
        QVERIFY(qAbs(groundOf(1).red() - 102) <= 1);
        show(2, 2);
        box_look::setPicture(box(2), picture("resim.png", Qt::cyan, seen(2).size()));
        options().pb_fx.clicked.raise();
        runTimer(panel());
        QVERIFY(groundOf(2) != Qt::cyan);
        // The flash changes the transparency, and ending it gives each box its own back: none for
        // box 2, 40 for box 1.
        options().pb_fx.clicked.raise();
        QCOMPARE(groundOf(2), QColor(Qt::cyan));
        QVERIFY(qAbs(groundOf(1).red() - 102) <= 1);
    }

    void anyTextInTheSettings_data() {
        QTest::addColumn<QString>("text");
        for (const char* text : {"", "abc", "-5", "0", "10000", "99999999999999999999", "1e9",
                                 "'\"", "536870912", "bozuk.png", "arapca"})
            QTest::newRow(*text ? text : "empty") << text;
    }
    void anyTextInTheSettings() {
        QFETCH(QString, text);
        // The first 60 bytes of a real picture: it starts well and breaks off. The name "arapca"
        // in the list is that of a folder.
        program_.folder.write("bozuk.png", program_.folder.read("arapca/2_5.png").left(60));
        str_settings& set = gstr_settings;
        for (QString* field :
             {&set.detay_arka_plan_resim, &set.detay_arka_plan_resim_seffaf,
              &set.detay_arka_plan_renk, &set.detay_brush_mode, &set.detay_yazi_tipi,
              &set.detay_latince_renk, &set.detay_meal_renk, &set.detay_sure_renk,
              &set.detay_ekran_yazi_renk, &set.detay_ekran_bilgi_yazi_renk, &set.detay_tefsir_yazi,
              &set.detay_ayet_bilgi, &set.zoom, &set.zoom2, &set.detay_windowed_zoom,
              &set.detay_maximized_zoom})
            *field = text;
        for (const char* ground : {"0", "1"}) {
            set.detay_arka_plan = ground;
            presentation().wf_set();
            show(2, 2);
            // Of these texts only 10000 is a usable zoom; the others, such as -5, 0 and 1e9, fall
            // back to 100.
            QCOMPARE(box(2).zoom(), text == "10000" ? 10000 : 100);
            QCOMPARE(seen(2).pixelColor(0, 0).alpha(), 255);
            if (text != "10000") QVERIFY(shows(2, kCalligraphy));
        }
    }

    // Fit

    void widthsAndZooms() {
        // The values follow (width - 50) * 100 / zoom - 100, and are at least 1: (2050 - 50) / 2 -
        // 100 = 900.
        QCOMPARE(box_fit::textWidth(2050, 100), 1900);
        QCOMPARE(box_fit::textWidth(2050, 200), 900);
        QCOMPARE(box_fit::textWidth(1250, 80), 1400);
        QCOMPARE(box_fit::textWidth(-45, 100), 1);
        // These are the square root of width times height divided by length: 4000 * 2500 / 250 =
        // 40000, whose root is 200. Longer text gives a smaller zoom, and a negative width gives
        // 0.
        QCOMPARE(box_fit::zoomByLength(4000, 2500, 250), 200);
        QCOMPARE(box_fit::zoomByLength(4000, 2500, 1), 3162);
        QCOMPARE(box_fit::zoomByLength(800, 400, 5000), 8);
        QCOMPARE(box_fit::zoomByLength(-45, 400, 10), 0);
        // Box 2 is not laid out in view 1 and has no zoom to offer.
        QCOMPARE(BoxOptions::wf_oto_zoom_hesapla(box(2)), 0);
    }

    void theFitShowsAllThatCanBeRead() {
        tick(options().cbx_ayet_oto_zoom);
        QCOMPARE(gstr_settings.detay_ayet_oto_sigdir, "true");
        QCOMPARE(gstr_settings.zoom2, "0");
        const int shortZoom = box(1).zoom();
        // The length alone allows a larger zoom; the calligraphy above the text has to fit as well
        // and lowers it.
        QVERIFY(shortZoom > 150 && shortZoom < BoxOptions::wf_oto_zoom_hesapla(box(1)));
        QVERIFY(!scrolls(1));
        // The heading is there, and no gap is left above the calligraphy.
        const QRect texts = areaOf(seen(1), Qt::black);
        QVERIFY(texts.top() < shortZoom / 5);
        QVERIFY(areaOf(seen(1), kCalligraphy).top() - texts.bottom() < shortZoom / 5);

        // Also for a verse that comes without a layout. It is whole, and no smaller than it must
        // be.
        goTo(2, 6);
        mainWindow().wf_islem("Ayet Büyüt");
        QVERIFY(box(1).zoom() < shortZoom && !scrolls(1));
        // Calligraphy that reaches the last tenth of the box shows that the zoom is no smaller
        // than it needs to be.
        QVERIFY(areaOf(seen(1), kCalligraphy).bottom() > box(1).height() * 9 / 10);

        // Too long for that: the translation is large, and the calligraphy is reached by scrolling.
        goTo(2, 7);
        mainWindow().wf_islem("Ayet Büyüt");
        QVERIFY(box(1).zoom() > 150 && scrolls(1));

        const int fitted = box(1).zoom();
        tick(options().cbx_ayet_oto_zoom);
        QCOMPARE(box(1).zoom(), fitted);
    }

    void theFitEndsAtTheEdgeOfTheWindow() {
        tick(options().cbx_ayet_oto_zoom);
        show(7, 3);
        // Measured in the window, as a box may reach beyond its lower edge. An empty area has its
        // bottom at -1, which the first comparison turns down.
        const int end = box(3).y() + areaOf(seen(3), kCalligraphy).bottom();
        QVERIFY(end > box(3).y() && end < presentation().height());
    }

    void aZoomIsAppliedWhereTheTextsAreAsWideAsBefore() {
        // In a box of half the width, at half the zoom.
        for (const auto& [width, zoom] : {std::pair(3050, 300), std::pair(1550, 150)}) {
            // Both cases come to one text width: 3000 / 3 - 100 and 1500 / 1.5 - 100 are 900. A
            // refit that compared the widths alone would leave out the new zoom.
            box(1).setUnitWidth(width);
            box_fit::storeZoom(1, zoom);
            presentation().refit(box(1));
            QCOMPARE(box(1).zoom(), zoom);
        }
    }

    void theFitDividesNoWordAndShortensNoHeading() {
        show(2, 2);
        // Two ticks reach the state with the heading above the translation and no calligraphy.
        tick(options().cbx_sadecemeal);
        tick(options().cbx_sadecemeal);
        tick(options().cbx_ayet_oto_zoom);
        const std::pair<const char*, const char*> verses[] = {
            {"74/Müddessir-3 / Endonezce - Din İşleri Bakanlığı", "Rabbini yücelt"},
            {"88/Gâşiye-14", "Yerleştirilmişlerdir"}};
        for (const auto& [heading, translation] : verses) {
            box(2).setValue(1, "sure_ayet", heading);
            box(2).setValue(1, "ayet", translation);
            presentation().refit(box(2));
            QVERIFY(box(2).zoom() > 120 && !scrolls(2));
            ListContent content(box(2).listLayout(), box(2).table(),
                                {box(2).zoom(), box(2).viewport()->width()}, 1);
            for (const PlacedBand* band : {&content.fixed(LayoutBand::Header), &content.line(0)})
                for (const PlacedObject& placed : band->objects)
                    QVERIFY(!placed.text || placed.text->isWhole());
        }
    }

    void theZoomKeysGoOnFromWhatIsSeen() {
        tick(options().cbx_ayet_oto_zoom);
        show(1, 1);
        QCOMPARE(options().htb_1.position(), box(1).zoom());
        for (const int above : {0, 400}) {
            // Applied but not stored. A key that went on from the stored zoom would miss zoom + 2.
            box_fit::apply(box(1), box(1).zoom() + above);
            const int zoom = box(1).zoom();
            press(Qt::Key_F12);
            QCOMPARE(box(1).zoom(), zoom + 2);
            press(Qt::Key_F11);
            QCOMPARE(box(1).zoom(), zoom);
        }
    }

    void theZoomBarSetsOneBoxOrAll() {
        tick(options().cbx_ayet_oto_zoom);
        show(2, 2);
        const QString zoomOfBox1 = gstr_settings.zoom;
        options().htb_1.setPosition(149);
        QTest::keyClick(&options().htb_1, Qt::Key_Right);
        QCOMPARE(box(2).zoom(), options().htb_1.position());
        QCOMPARE(gstr_settings.zoom2, options().sle_zoom.text());
        QVERIFY(box(2).zoom() > 149);
        QCOMPARE(gstr_settings.zoom, zoomOfBox1);
        QCOMPARE(box(2).property("ayet_arapca", Property::Width).integer(),
                 box_fit::textWidth(box(2).unitWidth(), box(2).zoom()));

        // Home goes to the lowest zoom, 10, and Shift extends it to the other boxes. Three stored
        // values of "10" joined give "101010".
        QTest::keyClick(&options().htb_1, Qt::Key_Home, Qt::ShiftModifier);
        QCOMPARE(QList({box(1).zoom(), box(2).zoom(), box(3).zoom()}), QList({10, 10, 10}));
        QCOMPARE(gstr_settings.zoom + gstr_settings.detay_maximized_zoom + gstr_settings.zoom8,
                 "101010");
        show(2, 2);
        QVERIFY(box(2).zoom() > 100);
    }

    void theLastFitStaysUnderNewSettings() {
        // If the fit did not replace this stored zoom, wf_set would bring the 400 back after the
        // fit is switched off.
        box_fit::storeZoom(1, 400);
        tick(options().cbx_ayet_oto_zoom);
        show(2, 1);
        tick(options().cbx_ayet_oto_zoom);
        const QImage fitted = seen(1);
        presentation().wf_set();
        QCOMPARE(seen(1), fitted);
    }

    void storedOptions() {
        tick(options().cbx_tvlogo);
        tick(options().cbx_winclassic);
        QCOMPARE(box(1).describe("sure_ayet.alignment") + box(2).describe("sure_ayet.alignment"),
                 "20");
        // The fit counts as on when the setting is "true", the text that ticking writes. "1"
        // leaves it off.
        gstr_settings.detay_ayet_oto_sigdir = "1";
        restart(gstr_settings);
        QVERIFY(options().cbx_tvlogo.isChecked() && options().cbx_winclassic.isChecked());
        QVERIFY(!options().cbx_ayet_oto_zoom.isChecked());
    }

    void scrollBarsAndPictureMode() {
        goTo(2, 7);
        show(1, 1);
        QVERIFY(box(1).verticalScrollBar()->isVisible());
        tick(options().cbx_kaydirma_cubuklari);
        QVERIFY(!box(1).verticalScrollBar()->isVisible() && scrolls(1));

        QImage corner(20, 20, QImage::Format_RGB32);
        corner.fill(Qt::cyan);
        QPainter(&corner).fillRect(0, 0, 10, 10, Qt::magenta);
        QVERIFY(corner.save("kose.png"));
        box_look::setPicture(box(1), "kose.png");
        // The square stays a square, in the middle of a box that is wider than high.
        const QImage fitted = seen(1);
        const int left = (fitted.width() - fitted.height()) / 2;
        QCOMPARE(fitted.pixelColor(left - 5, 15), QColor(Qt::black));
        QCOMPARE(fitted.pixelColor(left + 5, 15), QColor(Qt::magenta));
        tick(options().cbx_resim_oto_sigdir);
        // In its own size the picture covers 20 by 20 pixels from the corner: (5, 15) lies below
        // the magenta quarter and (25, 15) outside the picture.
        QCOMPARE(seen(1).pixelColor(5, 15), QColor(Qt::cyan));
        QCOMPARE(seen(1).pixelColor(25, 15), QColor(Qt::black));

        // In a low row, at the zoom of a short verse.
        box(1).reset();
        box_fit::storeZoom(1, 500);
        show(7, 7);
        QVERIFY(!scrolls(1));
    }

    // Highlights

    void highlightsTakeTurnsAcrossBoxes() {
        show(2, 2);
        options().pb_fx.clicked.raise();
        // A click with Shift sets a highlight and ends the flash. The turn passes on across boxes:
        // box 1 gets the first, box 2 the second and, even after box 1 was cleared, the third. A
        // plain click clears its own box.
        clickInBox(1, {70, 300}, Qt::ShiftModifier);
        QVERIFY(!options().ib_fx && !panel().isTimerRunning());
        clickInBox(2, {70, 300}, Qt::ShiftModifier);
        QCOMPARE(highlights(1) + ' ' + highlights(2), "100 010");
        QVERIFY(seen(2).pixelColor(70, 300).green() < 200);
        QTest::keyClick(&box(2), Qt::Key_A, Qt::ControlModifier);
        clickInBox(1, {200, 300});
        QCOMPARE(highlights(1) + ' ' + highlights(2), "000 010");
        clickInBox(2, {90, 300}, Qt::ShiftModifier);
        QCOMPARE(highlights(2), "011");
        QTest::mouseDClick(box(2).viewport(), Qt::LeftButton, {}, {200, 400});
        QCOMPARE(highlights(2), "000");
    }

    void highlightsFollowTheText() {
        gstr_settings.detay_windowed_zoom = "400";
        // Black headings, so that red in the box is the highlight's.
        gstr_settings.detay_sure_renk = "0";
        goTo(2, 7);
        show(1, 1);
        box(1).verticalScrollBar()->setValue(600);
        clickInBox(1, {20, 400}, Qt::ShiftModifier);
        QCOMPARE(box(1).verticalScrollBar()->value(), 600);
        QVERIFY(areaOf(seen(1), Qt::red).contains(20, 400));
        box(1).verticalScrollBar()->setValue(700);
        settle();
        // Scrolling down by 100 moves the highlight up from 400 to 300 with the text.
        QVERIFY(areaOf(seen(1), Qt::red).contains(20, 300));
    }

    void wordsCanBeMarkedAfterAPlainClick() {
        const QPoint word = placeOf(box(1), 1, "ayet") + QPoint(8, 8);
        clickInBox(1, word);
        QTest::mouseDClick(box(1).viewport(), Qt::LeftButton, {}, word);
        QCOMPARE(box(1).markedText(), "Sure");
        QTest::keyClicks(&box(1), "x");
        QCOMPARE(box(1).text(1, "ayet"), is_aktif_ayet);
        clickInBox(1, word, Qt::ShiftModifier);
        QCOMPARE(box(1).describe("ayet.tabsequence") + box(1).markedText(), "0");
    }

    // Flash

    void theFlashFadesInAgainAndAgain() {
        const QImage plain = seen(1);
        const QPoint middle = areaOf(plain, kCalligraphy).center();
        panel().wf_islem("Flaş");
        QList<int> course;
        for (int step = 1; step <= 51; ++step) {
            QCOMPARE(runTimer(panel()), 33);
            // The calligraphy is blue on white, so its red rises with the transparency, and red /
            // 2.55 is the percentage. Step n gives 80 - 2n: 78 at step 1, 40 at 20 and 0 at 40. It
            // rests at 0 until step 49, and step 50 begins again at 80.
            if (QList({1, 20, 40, 49, 50, 51}).contains(step))
                course << qRound(seen(1).pixelColor(middle).red() / 2.55);
        }
        QCOMPARE(course, QList({78, 40, 0, 0, 80, 78}));
        QVERIFY(areaOf(seen(1), Qt::black).isNull());
        panel().wf_islem("Flaş");
        QCOMPARE(runTimer(panel()), 0);
        QCOMPARE(seen(1), plain);
    }

    void aBoxThatTheFlashLeavesIsRestored() {
        show(2, 1);
        const QImage plain = seen(1);
        panel().wf_islem("Flaş");
        runTimer(panel());
        QVERIFY(seen(1) != plain);
        press(Qt::Key_Right);
        QCOMPARE(chosen(), "2/2");
        // The key has moved the choice to box 2. By the next step of the flash, box 1 must look as
        // it did before.
        runTimer(panel());
        QCOMPARE(seen(1), plain);
        panel().wf_islem("Flaş");
    }

    void aWideHighlightPulsesInstead() {
        // Above a width of 70 the flash works on the highlight and leaves the verse alone; at 70
        // it fades the texts.
        box(1).setProperty("rr_secim2", Property::Width, 71);
        options().pb_fx.clicked.raise();
        runTimer(panel());
        QCOMPARE(box(1).describe("rr_secim1.background.transparency"), "68");
        QVERIFY(shows(1, kCalligraphy));
        box(1).setProperty("rr_secim2", Property::Width, 70);
        runTimer(panel());
        // The second step of the usual course: 80 - 2 * 2 = 76. The step made on the highlight has
        // counted too.
        QCOMPARE(box(1).describe("ayet.transparency"), "76");
    }

    // "Sadece Meal"

    void translationOnlyGoesRound() {
        gstr_settings.detay_sure_renk = "65280";
        gstr_settings.detay_windowed_zoom = "150";
        presentation().wf_set();
        // Kept to compare with at the end: the first tick leaves the translation with the heading
        // in its line, the second puts the heading above it, and the third restores everything.
        const QImage full = seen(1);

        tick(options().cbx_sadecemeal);
        // The spaces keep the start of the line free for the heading.
        QVERIFY(box(1).text(1, "ayet").endsWith(QString(17, ' ') + is_aktif_ayet));
        QVERIFY(!shows(1, kCalligraphy) && !shows(1, Qt::green));
        const QRect inLine = areaOf(seen(1), Qt::red);
        // Cut off under the heading, so that black is searched for beside it and not in the lines
        // below.
        const QImage firstLine = seen(1).copy(0, 0, box(1).viewport()->width(), inLine.bottom());
        QVERIFY(inLine.isValid() && inLine.right() < areaOf(firstLine, Qt::black).left());
        const QImage switched = seen(1);
        show(1, 1);
        QCOMPARE(seen(1), switched);

        tick(options().cbx_sadecemeal);
        QCOMPARE(box(1).text(1, "ayet"), is_aktif_ayet);
        QVERIFY(shows(1, Qt::green) && !shows(1, Qt::red) && !shows(1, kCalligraphy));
        tick(options().cbx_sadecemeal);
        QCOMPARE(seen(1), full);
    }

    void theTranslationStaysAloneUnderNewSettings() {
        gstr_settings.detay_ayet_bilgi = "1";
        gstr_settings.detay_tefsir_yazi = "1";
        for (int state = 1; state <= 2; ++state) {
            tick(options().cbx_sadecemeal);
            const QImage before = seen(1);
            // The notes and the commentary are switched on, but while the translation stands alone
            // new settings may not bring them out.
            presentation().wf_set();
            QCOMPARE(seen(1), before);
            goTo(2, 6);
            show(1, 1);
            QVERIFY(!shows(1, kCalligraphy));
            goTo(2, 5);
            show(1, 1);
        }
        gstr_settings.detay_ayet_bilgi.clear();
        tick(options().cbx_sadecemeal);
        QVERIFY(shows(1, kCalligraphy));
        QCOMPARE(box(1).describe("t_1.visible") + box(1).describe("ayet_tefsir.visible"), "11");
    }

    void theHeadingStandsClearOfTheTranslation() {
        goTo(2, 254);
        show(1, 1);
        tick(options().cbx_sadecemeal);
        for (const char* face : {"Tahoma", "DejaVu Serif Condensed"}) {
            gstr_settings.detay_yazi_tipi = face;
            presentation().wf_set();
            for (int zoom = 70; zoom <= 200; zoom += 5) {
                // The room made for the heading has to suit both faces and each of the 27 zooms,
                // as letters and spaces do not grow evenly in whole pixels.
                box_fit::apply(box(1), zoom);
                const QRect heading = areaOf(seen(1), Qt::red);
                const QImage line =
                    seen(1).copy(0, 0, box(1).viewport()->width(), heading.bottom());
                const int gap = areaOf(line, Qt::black).left() - heading.right();
                QVERIFY2(gap > zoom / 15, qPrintable(QString("%1 at %2").arg(face).arg(zoom)));
            }
        }
    }

    void theFitKeepsTheHeadingInOneLineWithTheFirstWord() {
        tick(options().cbx_sadecemeal);
        box(1).setValue(1, "sure_ayet", "74/Müddessir-21");
        box(1).setValue(1, "ayet", "Sonra baktı");
        // The new value has replaced the padded text, so the room for the heading is made again.
        box_look::makeRoomForHeading(box(1));
        tick(options().cbx_ayet_oto_zoom);
        const QImage image = seen(1);
        const QRect heading = areaOf(image, Qt::red);
        const QRect word = areaOf(image.copy(0, 0, image.width(), heading.bottom()), Qt::black);
        // If the word had slipped to the next line, its area would be empty with its left at 0,
        // and the comparison would fail.
        QVERIFY(box(1).zoom() > 200 && heading.right() < word.left());
        QVERIFY(word.width() > heading.width() / 4);
    }

    // The verse field and the caption

    void theVerseFieldShowsAndMarks() {
        goTo(2, 9);
        QVERIFY(QTest::qWaitForWindowActive(&panel()));
        QWidget* field = caption().st_ayet.viewport();
        const auto pointAndClick = [&](QPoint place) {
            QMouseEvent move(QEvent::MouseMove, place, QPoint(), Qt::NoButton, {}, {});
            QApplication::sendEvent(field, &move);
            QTest::mouseClick(field, Qt::LeftButton, {}, place);
            settle();
        };
        pointAndClick({60, 20});
        QCOMPARE(heading(1), "2/Bada-5");
        pointAndClick({60, 5});
        QCOMPARE(heading(1), "2/Bada-9");
        QVERIFY(!caption().st_ayet.hasFocus());

        QVERIFY(caption().st_ayet.find("iman eden", QTextDocument::FindCaseSensitively));
        caption().st_ayet.mouseUp.raise(0, 45);
        QCOMPARE(box(1).markedText(), "");
        // The search above selected the words in the field. Letting go of the mouse at 45 does
        // nothing, and at 46 it marks them in the box.
        caption().st_ayet.mouseUp.raise(0, 46);
        QCOMPARE(box(1).markedText(), "iman eden");
    }

    void aCaptionTakesThePlaceOfTheVerse() {
        gstr_settings.detay_ekran_yazi_renk = "65280";
        // The outer blanks are dropped before the quotation marks are put around the text.
        caption().mle_yazi.setText("  Hoş geldiniz ");
        caption().mle_yazi.modified.raise();
        caption().pb_alinti.clicked.raise();
        caption().pb_saga_yasla.clicked.raise();
        caption().cbx_yazi.click();
        settle();
        QCOMPARE(box(1).describe("t_yazi2.text"), "“Hoş geldiniz”");
        QVERIFY(areaOf(seen(1), Qt::green).left() > box(1).width() / 2);
        QVERIFY(!shows(1, kCalligraphy) && !options().cbx_sadecemeal.isEnabled());

        caption().cbx_yazi.click();
        settle();
        QVERIFY(!shows(1, Qt::green) && !shows(1, kCalligraphy));
        show(1, 1);
        QVERIFY(shows(1, kCalligraphy));
    }
};

QTEST_MAIN(tst_screen)
#include "tst_screen.moc"
