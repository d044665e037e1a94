// The settings window, the colour dialog and the font list in the started program.
#include "dialogs.h"
#include "main_window.h"
#include "runtime/draw/fonts.h"
#include "runtime/draw/units.h"
#include "support/answers.h"
#include "support/painting.h"
#include "support/program_folder.h"
#include "zadiz/presentation/screen/w_ayet_detay.h"
#include "zadiz/presentation/w_ayet_detay_kontrol.h"
#include "zadiz/settings/w_colour_picker.h"
#include "zadiz/settings/w_fontlist.h"
#include "zadiz/settings/w_settings.h"

namespace {
using PickerWork = std::function<void(w_colour_picker&)>;

// Goes through the main window's command, as a user would. The reference holds only until the
// window closes, so tests that save and close have to call this again.
w_settings& openSettings() {
    mainWindow().wf_islem("Ayarlar");
    if (!comesToFront(the<w_settings>())) qFatal("The settings did not come up");
    return *the<w_settings>();
}

// gs_tasi carries the colour both ways: it is the dialog's input here and its result afterwards.
// The dialog is modal, so the work runs while runModal() is still blocking. The return value is
// false when the work leaves the dialog open.
bool pick(const QString& colour, const PickerWork& work) {
    gs_tasi = colour;
    return inDialog<w_colour_picker>([] { openWindow<w_colour_picker>(&mainWindow()).runModal(); },
                                     work);
}

QColor middleOf(QWidget& widget) { return drawn(&widget).pixelColor(widget.rect().center()); }

/// "number: edits / bars"
QString shownBy(const u_colour_picker& picker) {
    // Fields and bars are listed apart because they can differ: a field may show 512 where its bar
    // stops at 255.
    return QString("%1: %2 %3 %4 / %5 %6 %7")
        .arg(picker.sle_longcolorvalue.text(), picker.em_red.text(), picker.em_green.text(),
             picker.em_blue.text())
        .arg(picker.hsb_red.position())
        .arg(picker.hsb_green.position())
        .arg(picker.hsb_blue.position());
}

// Takes the program's own layout units, so the places don't depend on the screen's resolution.
QPoint inGrid(int x, int y) { return {units::toPixelsX(x), units::toPixelsY(y)}; }

void answerFile(const QString& path) {
    // The path is captured by value, as the answer is used long after this call has returned. It
    // stays in force until another one is set.
    questions::answerFileWith([path](const QString&) { return path; });
}
}  // namespace

// Qt Test runs the slots in the order they are declared, all against one started program.
// cleanup() resets the settings in memory between tests, but zadiz.ini and the main window carry
// over, so a test has to undo other changes itself or allow for them.
class TestSettings : public QObject {
    Q_OBJECT

  private slots:
    void initTestCase() {
        // The foreign key is there to prove that saving keeps lines the settings window knows
        // nothing of; coloursAreSavedAndShownInThePresentation() looks for it.
        folder_.write("zadiz.ini", "[GENEL]\r\nbaska=kalsin\r\n");
        QVERIFY(startProgram());
        QVERIFY(bringUpMainWindow());
        // Taken after the start, so it holds the values the program itself begins with.
        atStart_ = gstr_settings;
    }
    void cleanupTestCase() { mainWindow().requestClose(); }
    // Also runs after a failed check, which leaves the test early with its windows open. The
    // settings come last, so that anything a closing window does to them is undone as well.
    void cleanup() {
        if (auto* window = the<w_settings>()) window->requestClose();
        if (auto* window = the<w_fontlist>()) window->requestClose();
        gstr_settings = atStart_;
    }

    // ---- The colour dialog ----

    void pickerHandsBackWhatItWasGiven_data() {
        QTest::addColumn<QString>("given");
        QTest::addColumn<QString>("shown");
        // 1193046 is 0x123456. Red is the lowest byte, 0x56 = 86, then green 0x34 = 52 and blue
        // 0x12 = 18.
        QTest::newRow("plain") << "1193046"
                               << "1193046: 86 52 18 / 86 52 18";
        // Blue is all that lies above the lower 16 bits, not just one byte: 33554432 / 65536 =
        // 512. The bar ends at 255, yet the number must come back whole.
        QTest::newRow("code") << "33554432"
                              << "33554432: 0 0 512 / 0 0 255";
        QTest::newRow("highest code") << "2147483648"
                                      << "2147483648: 0 0 32768 / 0 0 255";
        // Empty, partly numeric, one past the 32-bit range (2^32) and fractional: each counts as
        // 0.
        for (const char* bad : {"", "12abc", "4294967296", "1.5"})
            QTest::addRow("'%s'", bad) << bad << "0: 0 0 0 / 0 0 0";
    }
    void pickerHandsBackWhatItWasGiven() {
        QFETCH(QString, given);
        QFETCH(QString, shown);
        // Differs from every given colour, so a picker that started from the background setting
        // instead of gs_tasi would be noticed.
        gstr_settings.detay_arka_plan_renk = "99";
        QVERIFY(pick(given, [&](w_colour_picker& dialog) {
            QCOMPARE(shownBy(dialog.uo_cp), shown);
            press(dialog.cb_cancel);
        }));
        // The part before the colon is the number, so bad input comes back as "0" and not as it
        // was given.
        QCOMPARE(gs_tasi, shown.section(':', 0, 0));
    }

    void onlyTheCloseBoxCancels() {
        // Key_unknown stands for the close box. Return and Escape both hand over the typed colour;
        // closing leaves the 7 that was given.
        for (const Qt::Key key : {Qt::Key_Return, Qt::Key_Escape, Qt::Key_unknown}) {
            QVERIFY(pick("7", [key](w_colour_picker& dialog) {
                type(dialog.uo_cp.sle_longcolorvalue, "65535");
                // 65535 = 255 + 255 * 256, full red and green without blue, hence yellow.
                QCOMPARE(shownBy(dialog.uo_cp), "65535: 255 255 0 / 255 255 0");
                QCOMPARE(middleOf(dialog.uo_cp.st_colour), QColor(Qt::yellow));
                // Both branches need the same type, so the bool from close() is cast away.
                key == Qt::Key_unknown ? void(dialog.close())
                                       : QTest::keyClick(dialog.windowHandle(), key);
            }));
            QCOMPARE(gs_tasi, key == Qt::Key_unknown ? "7" : "65535");
        }
    }

    void channelsFollowBarsKeysAndArrows() {
        pick("10", [](w_colour_picker& dialog) {
            u_colour_picker& picker = dialog.uo_cp;
            const int end = picker.hsb_red.width() - 1, y = picker.hsb_red.height() / 2;
            // Each click starts from the result of the one before, beginning at 10: right arrow +1
            // = 11, the track right of the thumb +25 = 36, left arrow -1 = 35, the track left of
            // the thumb -25 = 10, left arrow again = 9.
            const std::pair<int, int> clicks[] = {
                {end - 4, 11}, {end - 25, 36}, {4, 35}, {22, 10}, {4, 9}};
            for (const auto& [x, red] : clicks) {
                mouse::click(&picker.hsb_red, {x, y});
                QCOMPARE(shownBy(picker), QString("%1: %1 0 0 / %1 0 0").arg(red));
            }
            // Drags the thumb from the zero position to the end. The check comes before the
            // release, so the number has to follow during the drag: 255 * 65536 + 9 = 16711689.
            mouse::press(&picker.hsb_blue, {24, y});
            mouse::move(&picker.hsb_blue, {end, y});
            QCOMPARE(shownBy(picker), "16711689: 9 0 255 / 9 0 255");
            mouse::release(&picker.hsb_blue, {end, y});

            type(picker.em_blue, "");
            // The letter is dropped and the field takes three digits, so 999 stays. It counts as
            // 255 in the number, and the emptied blue field as 0: 9 + 255 * 256 = 65289.
            type(picker.em_green, "9x999");
            QCOMPARE(shownBy(picker), "65289: 9 999  / 9 255 0");
            // The first click on the field's up arrow reaches 255, and the second must not go past
            // it.
            type(picker.em_green, "254");
            for (int twice = 0; twice < 2; ++twice)
                mouse::click(&picker.em_green, picker.em_green.rect().topRight() + QPoint(-6, 5));
            QCOMPARE(picker.em_green.text(), "255");
        });
    }

    void numberFieldsTakeNothingButDigits() {
        u_colour_picker picker(nullptr, "uo_cp");
        picker.showColour(0x10);
        // With everything selected, a paste that was let through would replace the 16. The minus
        // sign makes the whole text unacceptable, so not even the 5 gets in.
        picker.em_red.selectAll();
        QApplication::clipboard()->setText("-5");
        picker.em_red.paste();  // as its context menu does
        // A key with Alt held takes another path through input handling than a plain letter.
        QTest::keyClick(&picker.em_green, 'a', Qt::AltModifier);
        QCOMPARE(picker.em_red.text() + ' ' + picker.em_green.text(), "16 0");
        QCOMPARE(picker.uf_get_long(), 0x10u);
    }

    void gridGivesWhatLiesUnderThePointer_data() {
        QTest::addColumn<QPoint>("place");
        QTest::addColumn<QString>("shown");
        QTest::newRow("red") << inGrid(250, 40) << "255: 255 0 0 / 255 0 0";
        QTest::newRow("teal") << inGrid(1570, 40) << "8421376: 0 128 128 / 0 128 128";
        // 16777216 / 65536 = 256, one more than the bar can show. The two rows below go further
        // past it in the same way.
        QTest::newRow("custom") << inGrid(600, 200) << "16777216: 0 0 256 / 0 0 255";
        QTest::newRow("desktop") << inGrid(1420, 440) << "2147483648: 0 0 32768 / 0 0 255";
        QTest::newRow("label") << inGrid(400, 200) << "536870912: 0 0 8192 / 0 0 255";
        // A place between the cells gives 0 rather than keeping the 7 the dialog was opened with.
        QTest::newRow("nothing") << inGrid(5, 300) << "0: 0 0 0 / 0 0 0";
    }
    void gridGivesWhatLiesUnderThePointer() {
        QFETCH(QPoint, place);
        QFETCH(QString, shown);
        gstr_settings.detay_arka_plan_renk = "99";
        // The work never closes the dialog, so pick() returns false. A double click puts the
        // colour in the picker and on the clipboard, but hands nothing back: gs_tasi keeps its 7
        // and the background setting its 99.
        const bool hasClosed = pick("7", [&](w_colour_picker& dialog) {
            mouse::doubleClick(dialog.uo_cp.dw_std.viewport(), place);
            QCOMPARE(shownBy(dialog.uo_cp), shown);
        });
        QVERIFY(!hasClosed);
        QCOMPARE(QGuiApplication::clipboard()->text(), shown.section(':', 0, 0));
        QCOMPARE(gs_tasi, "7");
        QCOMPARE(gstr_settings.detay_arka_plan_renk, "99");
    }

    void captionColourIsPickedInTheDialog() {
        StaticText& swatch = the<w_ayet_detay_kontrol>()->caption.st_renk;
        // Raises the signal directly, so the control window need not be visible for a mouse click.
        QVERIFY(inDialog<w_colour_picker>([&] { swatch.clicked.raise(); },
                                          [](w_colour_picker& dialog) {
                                              type(dialog.uo_cp.em_red, "200");
                                              press(dialog.cb_cancel);
                                          }));
        // Only red was typed, so 200 also shows that green and blue were 0 at the start.
        QCOMPARE(gstr_settings.detay_ekran_yazi_renk, "200");
    }

    // ---- The settings window ----

    void eachSwitchHasItsKey_data() {
        QTest::addColumn<QString>("key");
        QTest::addColumn<QString>("on");
        const char* const keys[] = {
            "otomatik_detaya_yansit", "detay_arka_plan",  "detay_arapca_yazi",
            "detay_ayet_bilgi",       "detay_brush_mode", "detay_tefsir_yazi",
            "video_uyari_mesaji",     "sunum_buyuk_ikon", "otomatik_isimlendirme"};
        // Row names are the check boxes' object names, by which the test finds them. cbx_5 is the
        // exception that stores "2" when on.
        for (int number = 1; number <= 9; ++number)
            QTest::addRow("cbx_%d", number) << keys[number - 1] << (number == 5 ? "2" : "1");
    }
    void eachSwitchHasItsKey() {
        QFETCH(QString, key);
        QFETCH(QString, on);
        // Switches off first, then on again. The second round opens a new window, so its check of
        // the box also proves that the saved "0" was taken up.
        for (const QString& next : {QString("0"), on}) {
            w_settings& window = openSettings();
            auto& box = *window.findChild<QCheckBox*>(QTest::currentDataTag());
            QCOMPARE(box.isChecked(), next == "0");
            &box == &window.cbx_8 ? box.toggle() : press(box);
            // cb_3 saves and closes, unlike cb_2, which saves and leaves the window open.
            press(window.cb_3);
            QVERIFY(!the<w_settings>());
            QVERIFY(isSaved(key + '=' + next));
        }
    }

    void notesReachTheVersesThatAreShown() {
        // Links two verses so that verse {2, 5}, shown below, has a note to display.
        VerseNotes::link(verses().table(), {2, 5}, {3, 1});
        gstr_settings.detay_ayet_bilgi = "0";
        DataWindow &box = the<w_ayet_detay>()->dw_ayet_detay, &pane = mainWindow().dw_tefsir;
        the<w_ayet_detay_kontrol>()->bringUp();
        QVERIFY(comesToFront(the<w_ayet_detay_kontrol>()));
        mainWindow().wf_islem("Tefsir");
        mainWindow().returnToNormalView({2, 5});
        mainWindow().wf_ayet_detay(&box);
        // Starting from "0", the first press turns the notes on and the second turns them off.
        // Only the visibility may change; the text has to stay the same in both the presentation
        // and the main window's pane.
        for (const char* shown : {"1", "0"}) {
            w_settings& window = openSettings();
            press(window.cbx_4);
            press(window.cb_3);
            for (const DataWindow* list : {&box, &pane})
                QCOMPARE(list->describe("t_2.visible") + list->describe("t_2.text"),
                         shown + QString("İliyet Rabıtaları: Bafe-1"));
        }
        // Undone here, because cleanup() doesn't reach these two views.
        mainWindow().wf_islem("Tefsir");
        the<w_ayet_detay_kontrol>()->setShown(false);
    }

    void backgroundsExcludeEachOther() {
        w_settings& window = openSettings();
        // The start values have both on, a state that clicking can't produce. Any press on one box
        // clears the other, even a press that turns the first one off.
        QVERIFY(window.cbx_2.isChecked() && window.cbx_5.isChecked());
        press(window.cbx_5);
        QVERIFY(!window.cbx_2.isChecked() && !window.cbx_5.isChecked());
        press(window.cbx_5);
        press(window.cbx_2);
        QVERIFY(window.cbx_2.isChecked() && !window.cbx_5.isChecked());
    }

    void coloursAreSavedAndShownInThePresentation() {
        // With picture and brush off, the presentation shows the plain background colour, which
        // the last check reads from a pixel.
        gstr_settings.detay_arka_plan = gstr_settings.detay_brush_mode = "0";
        w_settings& window = openSettings();
        // The letter is dropped, leaving 255, which is pure red.
        type(window.em_renk, "2x55");
        type(window.em_renk2, "2");
        // The field takes eight digits, so 12345678 is what gets saved.
        type(window.em_renk3, "1234567899");
        type(window.em_renk4, "4");
        type(window.em_renk6, "6");
        QCOMPARE(middleOf(window.st_7), QColor(Qt::red));
        type(window.em_renk5, "5");
        QVERIFY(inDialog<w_colour_picker>([&] { press(window.st_20); },
                                          [](w_colour_picker& dialog) {
                                              QCOMPARE(dialog.uo_cp.uf_get_long(), 5u);
                                              // Ten digits, more than the field itself accepts by
                                              // typing, so a colour code like this has to arrive
                                              // through the dialog.
                                              type(dialog.uo_cp.sle_longcolorvalue, "2147483648");
                                              press(dialog.cb_cancel);
                                          }));
        // The code is no RGB value, so the swatch must show the colour it resolves to.
        QCOMPARE(middleOf(window.st_20), colours::resolve(colours::Desktop));
        press(window.cb_2);
        QCOMPARE(window.focusWidget(), &window.ddlb_fonts);
        for (const char* line :
             {"detay_arka_plan_renk=255", "detay_latince_renk=2", "detay_meal_renk=12345678",
              "detay_sure_renk=4", "detay_ekran_yazi_renk=2147483648",
              "detay_ekran_bilgi_yazi_renk=6", "baska=kalsin"})
            QVERIFY2(isSaved(line), line);
        // Saving must reach the open presentation at once, not just the file.
        DataWindow& box = the<w_ayet_detay>()->dw_ayet_detay;
        QCOMPARE(drawn(box.viewport()).pixelColor(1, 1), QColor(Qt::red));
    }

    void cancellingKeepsOnlyColoursAndTransparency() {
        // Read now and not assumed, since earlier tests have already written to the file.
        const QByteArray saved = folder_.read("zadiz.ini");
        w_settings& window = openSettings();
        type(window.em_renk, "255");
        type(window.sle_zoom, "30");
        type(window.sle_ekran_goruntuleri, "/yok");
        press(window.cbx_7);
        // Neither key may close this window, in contrast to the colour dialog.
        for (const Qt::Key key : {Qt::Key_Return, Qt::Key_Escape})
            QTest::keyClick(window.windowHandle(), key);
        QVERIFY(the<w_settings>());
        press(window.cb_5);
        QVERIFY(!the<w_settings>());
        // Colours and transparency go into the settings as they are typed and outlive the cancel.
        // The folder and the switch wait for a save, so both are still empty, and the file is
        // untouched.
        QCOMPARE(gstr_settings.detay_arka_plan_renk, "255");
        QCOMPARE(gstr_settings.detay_arka_plan_resim_seffaf, "30");
        QCOMPARE(gstr_settings.detay_ekran_goruntuleri + gstr_settings.video_uyari_mesaji, "");
        QCOMPARE(folder_.read("zadiz.ini"), saved);
    }

    void transparency() {
        gstr_settings.detay_arka_plan_resim_seffaf = "12abc";
        w_settings& window = openSettings();
        // Field, slider and stored setting in one string, so that a mismatch between them shows.
        const auto state = [&] {
            return window.sle_zoom.text() + ' ' + QString::number(window.htb_5.position()) + ' ' +
                   gstr_settings.detay_arka_plan_resim_seffaf;
        };
        // An unreadable stored value is turned into 0 as the window opens, in the setting too.
        QCOMPARE(state(), "0 0 0");
        // Each row starts from the one before. A number outside 0 to 100 stays in the field but
        // leaves slider and setting at 55, while text that is no number resets all three to 0.
        const std::pair<const char*, const char*> typed[] = {
            {"055", "55 55 55"},    {"101", "101 55 55"}, {"-1", "-1 55 55"},
            {"100", "100 100 100"}, {"12abc", "0 0 0"},
        };
        for (const auto& [text, expected] : typed) {
            type(window.sle_zoom, text);
            QTest::keyClick(&window.sle_zoom, Qt::Key_Return);
            QCOMPARE(state(), expected);
        }
        // From 0, the click in the middle moves the slider by one page and not to the pointer; the
        // arrow key then adds a step, which makes 11. It also needs the click to have given the
        // slider the focus.
        mouse::click(&window.htb_5, {window.htb_5.width() / 2, 8});
        QTest::keyClick(window.windowHandle(), Qt::Key_Right);
        QCOMPARE(state(), "11 11 11");
        // A click selects the whole text, so typing replaces the old value.
        press(window.sle_zoom);
        QCOMPARE(window.sle_zoom.selectedText(), "11");
    }

    void choosersFillTheirFieldsAndANewFolderIsListed() {
        QVERIFY(QDir().mkpath("medya"));
        folder_.write("medya/bir.mp3", "");
        const ListView& media = the<w_ayet_detay_kontrol>()->media.lv_1;
        const auto isListed = [&] { return !media.findItems("bir.mp3", Qt::MatchExactly).empty(); };
        w_settings& window = openSettings();
        const std::pair<Button*, QString> chosen[] = {
            {&window.cb_1, folder_.path("medya")},
            {&window.cb_4, folder_.path("sureler.csv")},
            {&window.cb_7, "/yok/Ali'nin"},
        };
        for (const auto& [button, path] : chosen) {
            // The empty answer is a cancelled file dialog. It comes second, so the path chosen
            // just before has to survive it.
            for (const QString& answer : {path, QString()}) {
                answerFile(answer);
                press(*button);
            }
        }
        // Choosing alone changes nothing; the media list is filled on saving.
        QVERIFY(!isListed());
        press(window.cb_2);
        QVERIFY(isListed());
        QVERIFY(isSaved("media_path=" + chosen[0].second));
        QVERIFY(isSaved("detay_arka_plan_resim=" + chosen[1].second));
        QVERIFY(isSaved("detay_ekran_goruntuleri=" + chosen[2].second));
        // The background picture is now a .csv file. Nothing is compared: drawing just has to get
        // through it.
        drawn(&the<w_ayet_detay>()->dw_ayet_detay);

        // The folder's path is unchanged, so the list still holding the deleted file shows that
        // saving doesn't read the same folder again.
        QVERIFY(QFile::remove("medya/bir.mp3"));
        press(window.cb_2);
        QVERIFY2(isListed(), "the same folder is not listed anew");
        type(window.sle_medya_klasor, "/yok");
        press(window.cb_2);
        QVERIFY(isSaved("media_path=/yok"));
    }

    void storedFontStaysUntilAnotherIsChosen() {
        // Not a full family name. Saving without touching the list must keep it and not replace it
        // by the entry shown.
        gstr_settings.detay_yazi_tipi = "DejaVu";
        press(openSettings().cb_3);
        QVERIFY(isSaved("detay_yazi_tipi=DejaVu"));

        // Found in spite of its case. One step down must then lead to the next family, so the test
        // depends on the DejaVu fonts being installed.
        gstr_settings.detay_yazi_tipi = "dejavu sans";
        w_settings& window = openSettings();
        QCOMPARE(window.ddlb_fonts.currentText(), "DejaVu Sans");
        QTest::keyClick(&window.ddlb_fonts, Qt::Key_Down);
        press(window.cb_3);
        QCOMPARE(the<w_ayet_detay>()->dw_ayet_detay.describe("ayet.font.face"),
                 "DejaVu Sans Condensed");
    }

    void tabSkipsSwitchesAndSlider() {
        w_settings& window = openSettings();
        QStringList stops;
        // Tabs once round until the focus is back on em_renk. The limit of 50 ends the loop if it
        // never returns there.
        do {
            stops << window.focusWidget()->objectName();
            QTest::keyClick(window.windowHandle(), Qt::Key_Tab);
        } while (window.focusWidget() != &window.em_renk && stops.size() < 50);
        QCOMPARE(stops.size(), 18);
        QCOMPARE(stops.filter(QRegularExpression("^(cbx|htb)")), QStringList());
    }

    void dialogsComeInFrontOfTheSettings() {
        w_settings& window = openSettings();
        QVERIFY(window.isTopmost());
        QStringList inFront;
        QTimer closer;
        // Each press below blocks in a dialog's own event loop, where this timer still fires. It
        // waits until the dialog is active, notes its title if it is a topmost window, and closes
        // it so that the press can return. A dialog without the hint would be absent from the
        // final list.
        closer.callOnTimeout([&] {
            QWidget* dialog = QApplication::activeModalWidget();
            if (!dialog || QApplication::activeWindow() != dialog) return;
            if (dialog->windowFlags() & Qt::WindowStaysOnTopHint) inFront << dialog->windowTitle();
            dialog->close();
        });
        closer.start();
        // Removes the answer left by earlier tests, so that real file dialogs open.
        questions::answerFileWith(nullptr);
        for (const QWidget* control :
             QList<QWidget*>{&window.cb_6, &window.cb_1, &window.cb_4, &window.st_7}) {
            press(*control);
            QVERIFY2(comesToFront(&window), qPrintable(inFront.join(", ")));
        }
        mainWindow().wf_islem("Yazdır");
        QCOMPARE(inFront.join(", "), "UYARI, Select a folder, Aç, Color Picker, Yazdır");
    }

    // ---- The font list ----

    void fontFilesAreAddedAndRemoved() {
        // A face that no machine has: one of the machine's own, with other names of equal length.
        QFile own("/usr/share/fonts/truetype/dejavu/DejaVuSerif.ttf");
        QVERIFY(own.open(QIODevice::ReadOnly));
        // A font's name table can hold names in UTF-16BE as well as in single bytes, so both forms
        // are replaced. Names of another length would shift the offsets within the file.
        const auto wide = [](const char* name) {
            return QByteArray(QStringEncoder(QStringEncoder::Utf16BE)(QString(name)));
        };
        folder_.write(
            "yeni.ttf",
            own.readAll().replace("DejaVu", "Deneme").replace(wide("DejaVu"), wide("Deneme")));
        // Has to exist before the first message appears, since the texts are compared further
        // down.
        const Answers answers;
        w_fontlist& window = openWindow<w_fontlist>();
        window.bringUp();
        // cb_2 asks for the file; cb_3 adds the chosen one and cb_4 removes it.
        const auto choose = [&](const QString& file) {
            answerFile(file);
            press(window.cb_2);
        };
        const auto listed = [&] {
            press(window.cb_5);
            return column(window.dw_1, "fontname").count("Deneme Serif");
        };
        // A cancelled choice and a missing file both leave the buttons disabled, but only the
        // missing one brings a message. The .csv exists, so it can be chosen and fails only when
        // added.
        choose("");
        choose("/yok/yok.ttf");
        QVERIFY(!window.cb_3.isEnabled() && !window.cb_4.isEnabled());
        choose(folder_.path("sureler.csv"));
        press(window.cb_3);
        QCOMPARE(answers.texts(),
                 (QStringList{"Font File Not Found: Cannot find Font File: yok.ttf",
                              "Error: Cannot add Font File: sureler.csv"}));
        QCOMPARE(listed(), 0);

        choose(folder_.path("yeni.ttf"));
        press(window.cb_3);
        // Adding the same file twice must still give a single entry.
        press(window.cb_3);
        QCOMPARE(window.st_2.text(), "Deneme Serif");
        QCOMPARE(window.st_3.fontInfo().family(), "Deneme Serif");
        QCOMPARE(listed(), 1);
        QCOMPARE(window.dw_1.number(1, "compute_1"), fonts::families().size());
        // Closes the window, so `window` and the lambdas that use it must not be touched after
        // this.
        press(window.cb_1);
        QVERIFY(!the<w_fontlist>());

        w_fontlist& again = openWindow<w_fontlist>();
        again.bringUp();
        // The font belongs to the program and not to the window, so it is still there after
        // closing.
        QVERIFY(fonts::families().contains("Deneme Serif"));
        // The last answer still holds, so this picks yeni.ttf again, now for removal.
        press(again.cb_2);
        press(again.cb_4);
        QVERIFY(!fonts::families().contains("Deneme Serif"));
    }

  private:
    // Compares whole lines, so "detay_latince_renk=2" isn't found in a line that ends in 255. The
    // file has CRLF endings, hence the removal of the carriage returns.
    bool isSaved(const QString& line) const {
        return QString(folder_.read("zadiz.ini")).remove('\r').split('\n').contains(line);
    }

    ProgramFolder folder_;
    // The settings as they were right after the start, which cleanup() puts back after each test.
    str_settings atStart_;
};

QTEST_MAIN(TestSettings)
#include "tst_settings.moc"
