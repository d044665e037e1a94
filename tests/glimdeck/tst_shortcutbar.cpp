/*
 * Exercises a bar that stacks captioned items above a tray of icons and shows the control of the
 * selected item. open() builds a window with one line edit for each caption, and state() sums up
 * what is seen as "stack|tray|controls", which most tests compare after a click, a drag, a menu
 * command or a call. Settings are checked by closing one window and opening another on the same
 * file. The later tests let handlers select again, or destroy the bar, in the middle of a
 * selection.
 */
#include <QtTest>
#include <QtWidgets>

#include "glimdeck/shortcutbar/u_cst_shortcutbar.h"
#include "runtime/draw/units.h"
#include "runtime/files/safe_file.h"
#include "runtime/window/line_edit.h"
#include "support/host_window.h"
#include "support/mouse.h"
#include "support/painting.h"
#include "support/tips.h"
#include "support/working_folder.h"

namespace {
using Bar = u_cst_shortcutbar;

struct TestWindow : HostWindow {
    TestWindow() : HostWindow(1400, 1200) {}
    // A deque leaves its elements where they are when it grows at the end, so the addresses given
    // to the bar stay valid. Declared before the bar, the edits are destroyed after it.
    std::deque<LineEdit> edits;
    std::unique_ptr<Bar> bar = std::make_unique<Bar>(this, "bar");
};

constexpr QPoint kOnItem(90, 15), kOnCross(174, 8), kOnIcon(8, 12);

QColor pixel(QWidget* part, QPoint point) { return drawn(part).pixelColor(point); }
// Tells a file that does not exist, "missing", from one that is empty.
QString content(const QString& file) { return readFile(file).value_or("missing"); }
QMenu* openMenu() { return qobject_cast<QMenu*>(QApplication::activePopupWidget()); }
void choose(QMenu* menu, int index) { mouse::choose(menu, menu->actions().at(index)); }
}  // namespace

class TestShortcutBar : public QObject {
    Q_OBJECT

    std::optional<WorkingFolder> folder_;
    QPointer<TestWindow> window_;
    Bar* bar_ = nullptr;
    QStringList events_;

    /// Closes the window, and opens another whose bar has these items.
    void open(const QStringList& captions) {
        delete window_;
        window_ = new TestWindow;
        bar_ = window_->bar.get();
        bar_->of_settheme(Bar::blue);
        bar_->ue_selectionchanged.connect(
            [this](const QString& text, const QString& image) { events_ << text + image; });
        for (const QString& caption : captions)
            add(caption);
        window_->setShown(true);
        QVERIFY(QTest::qWaitForWindowExposed(window_));
        mouse::park(window_);
        events_.clear();
    }
    // Gives the item's position, or 0 when the bar refuses it. The control starts hidden, so that
    // state() lists it only once something has shown it.
    int add(const QString& caption, const QString& image = {}) {
        LineEdit& control = window_->edits.emplace_back(window_, "edit");
        control.setShown(false);
        return bar_->of_additem(&control, caption, image);
    }
    u_cst_shortcutitem* item(int position) const { return bar_->usedItems().at(position - 1); }
    u_cst_icon* icon(int position) const { return bar_->uo_icontray.icon(position); }
    LineEdit& edit(int position) const { return window_->edits[position - 1]; }
    /// The positions that are seen in the stack, in the tray, and of the controls on show.
    QString state() const {
        QString stack, tray, controls;
        for (int position = 1; position <= bar_->usedItems().size(); ++position) {
            if (item(position)->isVisible()) stack += QString::number(position);
            if (icon(position)->isVisible()) tray += QString::number(position);
            if (edit(position).isVisible()) controls += QString::number(position);
        }
        return stack + '|' + tray + '|' + controls;
    }
    QString takeEvents() { return std::exchange(events_, {}).join(' '); }
    // A widget has the focus only in the active window, so the window is activated first and
    // waited for.
    void selectWithFocus(int position) {
        window_->activateWindow();
        QVERIFY(QTest::qWaitForWindowActive(window_));
        bar_->of_selectitem(position);
        QVERIFY(edit(position).hasFocus());
        events_.clear();
    }
    QMenu* clickChevron() const {
        mouse::click(&bar_->uo_icontray.uo_chevron, kOnIcon);
        return openMenu();
    }
    // Entry 4 follows the four commands and opens the list of items. That list is a popup of its
    // own, so the wait is for the active popup to change; null when it does not.
    QMenu* openSubmenu() const {
        QMenu* menu = clickChevron();
        choose(menu, 4);
        return QTest::qWaitFor([menu] { return openMenu() != menu; }) ? openMenu() : nullptr;
    }

  private slots:
    void init() {
        folder_.emplace();
        // Settings that are not kept in a named file go to the user's configuration folder, which
        // this moves into the test's own folder. It has to be set before a bar looks for it.
        qputenv("XDG_CONFIG_HOME", folder_->path("config").toUtf8());
        open({"Meal", "Öğüt", "Şerh"});
    }
    void cleanup() { delete window_; }

    // ---- Layout ----

    void stacksItemsOnTheTray() {
        bar_->place(0, 0, 600, 1024);
        QCOMPARE(bar_->uo_header.unitRect(), QRect(0, 0, 598, 104));
        QCOMPARE(bar_->uo_icontray.unitRect(), QRect(0, 900, 598, 124));
        // Items are 122 units high but only 117 apart, so they overlap by 5. Three of them above
        // the tray at 900 start at 900 - 3 * 117 = 549, and two, once one is hidden, at 666.
        QCOMPARE(item(1)->unitRect(), QRect(0, 549, 598, 122));
        QCOMPARE(item(3)->unitY(), 783);
        QCOMPARE(bar_->uo_splitbar.unitRect(), QRect(5, 516, 588, 24));

        bar_->of_hideitem(2);
        QCOMPARE(item(1)->unitY(), 666);
        // All controls get the same place, shown or not: from the end of the header at 104 down to
        // 33 above the first item, 666 - 33 = 633, which makes 529.
        for (int position : {1, 2, 3})
            QCOMPARE(edit(position).unitRect(), QRect(5, 104, 585, 636 - 104 - 3));

        bar_->of_setsize(Bar::large);
        QCOMPARE(item(1)->unitRect(), QRect(0, 642, 598, 134));
        QCOMPARE(bar_->uo_splitbar.unitY(), 612);
        bar_->of_setsize(20);
        QCOMPARE(item(1)->unitHeight(), 134);

        bar_->setUnitHeight(200);
        // The height is not cut off at zero. The tray is at 200 - 124 = 76 and the first of two
        // large items at 76 - 2 * 129 = -182, so the control gets -182 - 33 - 104 = -319.
        QCOMPARE(edit(1).unitHeight(), -319);
    }

    void packsIconsAgainstTheChevron() {
        open({"1", "2", "3", "4", "5"});
        bar_->setUnitWidth(583);
        bar_->of_hideitem(5);
        bar_->of_hideitem(2);
        QCOMPARE(bar_->uo_icontray.uo_chevron.unitX(), 493);
        // Icons are 101 wide and packed leftwards from the chevron at 493, the last item nearest
        // to it: 392, then 291. Showing item 5 closes the gap. With all five hidden the first lies
        // at 493 - 5 * 101 = -12, partly outside.
        QCOMPARE(icon(5)->unitRect(), QRect(392, 8, 101, 108));
        QCOMPARE(icon(2)->unitX(), 291);
        bar_->of_showitem(5);
        QCOMPARE(icon(2)->unitX(), 392);
        bar_->of_hideall();
        QCOMPARE(icon(1)->unitX(), -12);
    }

    // ---- Selecting, hiding and showing ----

    void clicksSelect() {
        window_->activateWindow();
        QVERIFY(QTest::qWaitForWindowActive(window_));
        QCOMPARE(state(), "123||");
        mouse::click(item(2), kOnItem);
        QCOMPARE(state(), "123||2");
        QVERIFY(edit(2).hasFocus());
        QCOMPARE(bar_->uo_header.of_gettext(CaptionBand::left), "Öğüt");

        // Captions are found without regard to case. The double click below tells the selection
        // twice, and selecting an item from the tray leaves it there.
        bar_->of_hideitem("şERH");
        mouse::doubleClick(icon(3), kOnIcon);
        QCOMPARE(state(), "12|3|3");
        QCOMPARE(takeEvents(), "Öğüt Şerh Şerh");

        mouse::press(item(1), kOnItem);
        mouse::release(item(2), kOnItem);
        mouse::click(item(1), kOnItem, Qt::RightButton);
        QCOMPARE(takeEvents(), "");
    }

    void selectedControlLiesInFront() {
        edit(3).setShown(true);
        bar_->of_selectitem("MEAL");
        // The bar does not hide a control that was shown behind its back. As all controls share
        // one place, the selected one has to be raised above it.
        QCOMPARE(state(), "123||13");
        QCOMPARE(bar_->childAt(50, 50), &edit(1));
    }

    void disabledItemsArePaleAndTakeNoClicks() {
        bar_->of_hideitem(3);
        for (const int position : {2, 3}) {
            QWidget* part = position == 2 ? static_cast<QWidget*>(item(2)) : icon(3);
            const QImage before = drawn(part);
            bar_->of_setenabled(item(position)->of_gettext(), false);
            mouse::click(part, kOnIcon);
            const QImage pale = drawn(part);
            // The outermost pixels keep their colour when a part is disabled. The last argument is
            // -1 for the item at position 2 and 0 for the icon at position 3, where the bottom row
            // turns pale too.
            QCOMPARE(difference(before, pale), part->rect().adjusted(1, 1, -1, position - 3));
            QVERIFY(pale.pixelColor(3, 20).lightness() > before.pixelColor(3, 20).lightness());
        }
        QCOMPARE(takeEvents(), "");
        // Disabling stops clicks only; a call still selects the item.
        QCOMPARE(bar_->of_selectitem(2), 1);
        bar_->of_setenabled(3, true);
        mouse::click(icon(3), kOnIcon);
        QCOMPARE(takeEvents(), "Öğüt Şerh");
    }

    void crossHidesTheItemThatWasClicked() {
        add("Meal");
        mouse::click(item(4), kOnCross);
        QCOMPARE(state(), "1234||4");
        QVERIFY(bar_->of_displayclosebutton(true));
        mouse::click(item(4), kOnCross);
        // Items 1 and 4 have the same caption, so the item must be hidden by itself and not by its
        // text. Its control stays on show.
        QCOMPARE(state(), "123|4|4");

        // The cross takes clicks right of this edge and down to 56 units. The first two calls just
        // miss it, one across and one down, and select; the third hits it and hides item 3, which
        // leaves item 2 selected.
        const int edge = item(1)->unitWidth() - 120;
        item(1)->clicked(edge, 0);
        item(2)->clicked(edge + 1, 57);
        item(3)->clicked(edge + 1, 56);
        QCOMPARE(state(), "12|34|2");
    }

    void draggingTakesOneStepAMove() {
        QWidget* split = &bar_->uo_splitbar;
        mouse::move(split, {90, 3});
        mouse::move(split, {90, 40});
        QCOMPARE(state(), "123||");
        // The split bar moves by a row of 29 pixels with each step, so y is measured from where it
        // is by then. At 16 an item is hidden from 23 down and shown again from 17 up; at 20 moves
        // of 7 down and 1 up are enough. A move of 110 would cover three rows but still hides only
        // one.
        const struct {
            int size, y;  // pixels below the split bar's top
            const char* state;
        } moves[] = {{16, 22, "123||"},  {16, 23, "12|3|"},  {16, -7, "12|3|"},  {16, -16, "12|3|"},
                     {16, -17, "123||"}, {16, -50, "123||"}, {16, 110, "12|3|"}, {24, 22, "12|3|"},
                     {24, 23, "1|23|"},  {20, 7, "|123|"},   {20, 9, "|123|"},   {20, -1, "1|23|"}};
        mouse::press(split, {90, 3});
        for (const auto& move : moves) {
            bar_->of_setsize(move.size);
            mouse::move(split, {90, move.y});
            QCOMPARE(state(), move.state);
        }
        mouse::release(split, {90, 3});
        bar_->of_setsize(Bar::small);
        // The button has been released, so these moves change nothing, although 60 up would bring
        // an item back during a drag.
        mouse::move(split, {90, 3});
        mouse::move(split, {90, -60});
        QCOMPARE(state(), "1|23|");
    }

    // ---- The options menu ----

    void menuCommands() {
        bar_->of_hideitem(1);
        enum { all, more, fewer, none };
        // Starting from "23|1|", fewer hides the last item of the stack and more brings back the
        // first hidden one. With nothing left to hide or show, the commands leave everything as it
        // is.
        const std::pair<int, const char*> steps[] = {{fewer, "2|13|"}, {more, "12|3|"},
                                                     {none, "|123|"},  {fewer, "|123|"},
                                                     {all, "123||"},   {more, "123||"}};
        for (const auto& [command, after] : steps) {
            QMenu* menu = clickChevron();
            QVERIFY(menu && !menu->actions()[command]->icon().isNull());
            choose(menu, command);
            QCOMPARE(state(), after);
        }
    }

    void menuEntriesGoByPosition() {
        open({"Soru & Cevap", "a\tb", "Soru & Cevap"});
        bar_->of_hideitem(2);
        QMenu* entries = openSubmenu();
        QVERIFY(entries);
        QStringList shown;
        for (const QAction* entry : entries->actions())
            shown << (entry->isChecked() ? "+" : "-") + entry->text();
        // The mark is the check of an item in the stack. "&" is doubled, since a single one would
        // mark a shortcut key, and the tab becomes a space, since the text after a tab is shown as
        // a shortcut.
        QCOMPARE(shown.join(','), "+Soru && Cevap,-a b,+Soru && Cevap");
        choose(entries, 2);
        QCOMPARE(state(), "1|23|");
        choose(openSubmenu(), 1);
        QCOMPARE(state(), "12|3|");
    }

    void menuOpensBesideTheChevronInTheThemesColour() {
        u_cst_chevron& chevron = bar_->uo_icontray.uo_chevron;
        const std::pair<quint32, QColor> margins[] = {{Bar::blue, {126, 166, 225}},
                                                      {Bar::silver, {149, 147, 177}},
                                                      {Bar::olive, {177, 192, 140}},
                                                      {Bar::default_, {213, 209, 201}}};
        QPointer<QMenu> last;
        for (const auto& [theme, margin] : margins) {
            bar_->of_settheme(theme);
            const QImage plain = drawn(&chevron);
            QMenu* menu = clickChevron();
            // The QPointer is null by now only if the menu of the round before has been destroyed,
            // so menus do not pile up.
            QVERIFY(menu && !last);
            last = menu;
            QCOMPARE(menu->pos(), chevron.mapToGlobal(QPoint(18, -121)));
            for (QMenu* each : {menu, menu->actions().last()->menu()}) {
                const QColor seen = pixel(each, {25, 3});
                QVERIFY(qAbs(seen.red() - margin.red()) + qAbs(seen.blue() - margin.blue()) < 6);
            }
            // With the pointer off the chevron, its changed look can come only from the open menu,
            // and it must end with that.
            mouse::move(menu, {40, 10});
            QVERIFY(drawn(&chevron) != plain);
            menu->close();
            QCOMPARE(drawn(&chevron), plain);
        }
    }

    // ---- Look ----

    void colourFollowsSelectionAndPointer() {
        bar_->of_hideitem(3);
        const auto slot = [this](const char* name) {
            return colours::resolve(bar_->of_getcolor(name));
        };
        // The item is read at (1, 1), inside its border, and the icon at its corner, as it has
        // none at the top left that would hide the colour.
        const std::tuple<int, QWidget*, QPoint> parts[] = {{1, item(1), {1, 1}}, {3, icon(3), {}}};
        for (const auto& [position, part, top] : parts) {
            QCOMPARE(pixel(part, top), QColor(203, 225, 252));
            mouse::move(part, kOnIcon);
            QCOMPARE(pixel(part, top), slot("hover1"));
            mouse::click(part, kOnIcon);
            QCOMPARE(pixel(part, top), slot("HOVERSELECTED1"));
            mouse::park(window_);
            QCOMPARE(pixel(part, top), slot("SELECTED1"));
        }
        mouse::move(&bar_->uo_icontray.uo_chevron, kOnIcon);
        QCOMPARE(pixel(&bar_->uo_icontray.uo_chevron, {}), slot("HOVER1"));
        QCOMPARE(pixel(&bar_->uo_icontray.uo_chevron, {6, 9}), QColor(Qt::black));
        QCOMPARE(pixel(bar_, {0, 60}), slot("BORDER"));
    }

    void everyThemeAndStyleHasItsLook() {
        QList<QImage> looks;
        for (const char* theme : {"Blue", "Silver", "Olive", "Classic", "Default"}) {
            bar_->of_settheme(theme);
            const QImage split = drawn(&bar_->uo_splitbar);
            // The last round uses a style number beyond the named ones. Each look is compared with
            // those of all earlier styles and themes, while the split bar must follow the theme
            // alone.
            for (int style = Bar::xp; style <= Bar::custom + 1; ++style) {
                bar_->of_setstyle(style);
                QVERIFY(!looks.contains(drawn(bar_)));
                looks << drawn(bar_);
                QCOMPARE(drawn(&bar_->uo_splitbar), split);
            }
            // No gradient in the last one.
            QCOMPARE(pixel(item(1), {2, 2}), colours::resolve(bar_->of_gettheme()));
        }
    }

    void patternsOnPlainItemsOnly() {
        bar_->of_selectitem(2);
        const QImage plain = drawn(item(1)), selected = drawn(item(2));
        QList<QImage> looks{plain};
        // The patterns are 1 to 9 without 5; any other number leaves the item plain. The list
        // starts with the plain look, so a pattern that drew nothing would fail too.
        for (int pattern = -1; pattern <= 10; ++pattern) {
            bar_->of_setpattern(pattern);
            const QImage look = drawn(item(1));
            const bool exists = pattern >= 1 && pattern <= 9 && pattern != 5;
            QVERIFY2(exists ? !looks.contains(look) : look == plain, QByteArray::number(pattern));
            looks << look;
            QCOMPARE(drawn(item(2)), selected);
        }
        bar_->of_setshadowtext(true);
        QVERIFY(drawn(item(1)) != plain);
    }

    void picturesInItemHeaderAndTray() {
        add("Resim", writePicture("red.png", Qt::red));
        bar_->of_selectitem(4);
        QCOMPARE(takeEvents(), "Resimred.png");
        // The picture is 16 pixels wide and ends at column 22; at large it is 24 wide and ends at
        // column 30, both counted from 7.
        QCOMPARE(pixel(item(4), {22, 23}), QColor(Qt::red));
        QVERIFY(pixel(item(4), {23, 24}) != Qt::red);
        bar_->of_setsize(Bar::large);
        QCOMPARE(pixel(item(4), {30, 28}), QColor(Qt::red));
        QVERIFY(pixel(&bar_->uo_header, {5, 5}) != Qt::red);
        bar_->of_displayheaderimage(true);
        QCOMPARE(pixel(&bar_->uo_header, {5, 5}), QColor(Qt::red));

        for (const QColor colour : {Qt::green, Qt::blue}) {
            item(4)->of_setimage(writePicture(colour.name() + ".png", colour));
            QCOMPARE(pixel(item(4), {15, 15}), colour);
            // In the second round the item is already in the tray, and its icon must still take on
            // the new picture.
            bar_->of_hideitem(4);
            QCOMPARE(pixel(icon(4), kOnIcon), colour);
        }
    }

    void iconsTipIsTheCaptionOfNow() {
        bar_->of_hideitem(1);
        item(1)->of_settext("Açıklama");
        mouse::move(icon(1), kOnIcon);
        restPointer(icon(1), kOnIcon);
        QCOMPARE(tipText(), "Açıklama");
    }

    void hoveringRepaintsOnlyWhatChanges() {
        bar_->of_displayclosebutton(true);
        Paints paints;
        for (QWidget* part : std::initializer_list<QWidget*>{&bar_->uo_header, item(1), item(3)})
            part->installEventFilter(&paints);
        // Lets earlier paints finish before the set is cleared, so that it holds only the parts
        // repainted for this one move.
        const auto paintedAfter = [&](QPoint point) {
            QApplication::processEvents();
            paints.painted.clear();
            mouse::move(item(1), point);
            QApplication::processEvents();
            return paints.painted;
        };
        QCOMPARE(paintedAfter(kOnItem), QSet<QObject*>{item(1)});
        QCOMPARE(pixel(item(1), {174, 9}), QColor(238, 150, 21));
        QCOMPARE(paintedAfter(kOnItem + QPoint(9, 0)), QSet<QObject*>{});
        QCOMPARE(paintedAfter(kOnCross), QSet<QObject*>{item(1)});
        QCOMPARE(pixel(item(1), {174, 9}), QColor(4, 56, 148));
    }

    // ---- Settings ----

    void savesOnClosingAndLeavesOtherLines() {
        saveFile("BAR.INI", "; not\n[shortcutbar]\nEski=0\n[başka]\nMeal=0\n");
        bar_->of_setini("BAR.INI");
        bar_->of_selectitem(2);
        bar_->of_hideitem(3);
        window_->setShown(false);
        open({"Meal", "Öğüt", "Şerh", "Yeni"});
        // The foreign line, the comment and the other section are kept. Items in the stack are
        // saved as 1 and those in the tray as 0.
        QCOMPARE(content("BAR.INI"),
                 "; not\n[shortcutbar]\nEski=0\nMeal=1\nÖğüt=1\nSelItem=Öğüt\nŞerh=0\n"
                 "[başka]\nMeal=0\n");
        bar_->of_hideitem(1);
        bar_->of_hideitem(4);
        bar_->of_setini("BAR.INI");
        // The file shows Meal again. It has no line for the new fourth item, which stays hidden as
        // it was; the Meal of the other section does not count.
        QCOMPARE(state(), "12|34|2");
        QCOMPARE(takeEvents(), "Öğüt Öğüt Öğüt Öğüt");
    }

    void loadsByItselfOnlyWithASelection() {
        QCOMPARE(bar_->of_loadsettings() + bar_->of_savesettings(), 0);
        bar_->of_setini("new.ini");
        QCOMPARE(content("new.ini"), "");
        saveFile("a.ini", "[shortcutbar]\nmeal=0\nÖğüt=00\nSelItem=\n");
        bar_->of_setini("a.ini");
        // An empty SelItem keeps of_setini() from applying the file, but of_loadsettings() applies
        // it when called. Only "0" hides an item: "00" leaves it in the stack. The names of the
        // lines match without regard to case.
        QCOMPARE(state(), "123||");
        QCOMPARE(bar_->of_loadsettings(), 1);
        QCOMPARE(state(), "23|1|");
        saveFile("a.ini", "[shortcutbar]\nSelItem=ŞERH\n");
        bar_->of_setini("a.ini");
        // Items without a line in the file keep their place, so the first stays in the tray.
        QCOMPARE(state(), "23|1|3");

        bar_->of_setini("no/folder.ini");
        QCOMPARE(bar_->of_savesettings(), 0);
    }

    void readsBackAnyCaption() {
        const QStringList captions = {"selitem", "a=b",   "a\nb",          ";a", "[a]", " a",
                                      "",        "\"a\"", "escaped:%003ba"};
        for (int chosen = 1; chosen <= captions.size(); ++chosen) {
            open(captions);
            bar_->of_setini("a.ini");
            // Setting the file has just brought back the item hidden in the round before, so all
            // are shown again first.
            bar_->of_showall();
            bar_->of_selectitem(chosen);
            bar_->of_hideitem(chosen);
            const QString saved = state();
            open(captions);
            bar_->of_setini("a.ini");
            QCOMPARE(state(), saved);
        }
        // One line for each caption, one for the section and one for the selection: nine rounds
        // have replaced the lines and added none twice, even with a caption that reads like the
        // name of the selection's line.
        QCOMPARE(content("a.ini").count('\n'), captions.size() + 2);
    }

    void otherNamesShareAFileOfTheUser() {
        const QString name = "Software\\Tavoren\\";
        bar_->of_setini("first.ini");
        bar_->of_setini(name);
        bar_->of_selectitem(1);
        bar_->of_hideitem(2);
        open({"Meal", "Öğüt"});
        // A name that is no ini file makes no file in the working folder. It becomes the start of
        // a section name in one shared file, so another name finds no settings there.
        QCOMPARE(QDir().entryList(QDir::Files), QStringList{"first.ini"});
        QVERIFY(
            content(QStandardPaths::locate(QStandardPaths::AppConfigLocation, "shortcutbar.ini"))
                .startsWith("[Software\\Tavoren\\shortcutbar]\nMeal=1\n"));
        bar_->of_setini("Other\\");
        QVERIFY(!bar_->of_settingsexist());
        bar_->of_setini(name);
        QCOMPARE(state(), "1|2|1");
    }

    // ---- Bad calls ----

    void refusesWhatIsNoItem() {
        // A bar holds 32 items, so 33 is out of range however many there are. The answers are
        // added up, and 0 stands for a refusal by all four.
        for (const int position : {INT_MIN, -1, 0, 4, 33, INT_MAX}) {
            QCOMPARE(bar_->of_selectitem(position) + bar_->of_hideitem(position) +
                         bar_->of_showitem(position) + bar_->of_setenabled(position, false),
                     0);
        }
        QCOMPARE(bar_->of_selectitem("Meal ") + bar_->of_hideitem("") + bar_->of_showitem("?") +
                     bar_->of_setenabled("?", false) + bar_->of_setselected(nullptr),
                 0);
        QCOMPARE(bar_->of_additem(nullptr, "", "") + bar_->of_additem(bar_, "", ""), 0);
        for (const int position : {0, 33}) {
            bar_->uo_icontray.of_additem(item(1), position);
            bar_->uo_icontray.of_removeitem(item(1), position);
        }
        QCOMPARE(state() + takeEvents(), "123||");

        saveFile("broken.png", "no picture");
        // A picture that cannot be read does not keep an item out; only the full bar does. The
        // refused control also keeps its parent.
        for (int position = 4; position <= 32; ++position)
            QCOMPARE(add("", "broken.png"), position);
        QCOMPARE(add("33"), 0);
        QCOMPARE(edit(33).parentWidget(), window_);
        bar_->of_hideitem(32);
        mouse::click(icon(32), kOnIcon);
        QVERIFY(edit(32).isVisible());
    }

    void partsAndBarsOnTheirOwnDoNothing() {
        u_cst_shortcutitem loose(window_, "item");
        u_cst_icontray tray(window_);
        u_cst_icon blank(window_, "icon");
        u_cst_shortcutsplitbar split(window_);
        u_cst_shortcutheader header(window_);
        loose.of_position(0, 0, 9, 9);
        split.of_position(0, 0, 9, 9);
        Bar homeless(nullptr, "bar");
        // These parts have no bar around them, or a bar without a window. They need only get
        // through being shown, clicked and drawn, and open no menu.
        for (QWidget* part :
             std::initializer_list<QWidget*>{&loose, &tray.uo_chevron, &blank, &split, &header,
                                             &homeless.uo_icontray.uo_chevron}) {
            part->parentWidget()->window()->show();
            part->parentWidget()->show();
            part->show();
            part->raise();
            part->parentWidget()->raise();
            mouse::click(part, {3, 3});
            drawn(part);
            QVERIFY(!openMenu());
        }
        QCOMPARE(homeless.of_getparentwindow(), nullptr);
    }

    void controlsOutliveTheBarOrDieBeforeIt() {
        bar_->of_selectitem(3);
        // Destroys the control of the selected item. The bar must not use it any more, neither
        // when the same item is selected again nor when the selection moves on.
        window_->edits.pop_back();
        bar_->of_selectitem(3);
        bar_->of_hideitem(1);
        bar_->of_selectitem(2);
        QVERIFY(clickChevron());
        window_->bar.reset();
        // The menu that was open goes with the bar, while the control returns to the window,
        // hidden.
        QVERIFY(!openMenu());
        QCOMPARE(edit(2).parentWidget(), window_);
        QVERIFY(!edit(2).isVisible());
    }

    void handlerMaySelectAnotherItem() {
        bar_->of_selectitem(1);
        bar_->ue_selectionchanged.connect([this](const QString& text, const QString&) {
            events_ << bar_->old_item->of_gettext();
            if (text == "Öğüt") bar_->of_selectitem(3);
        });
        mouse::click(item(2), kOnItem);
        // The first "Meal" is from the handler of open(), which the new one replaces. The second
        // is the old item for the click, and the third that for the inner selection: item 1 is
        // still the old one there, as the outer selection has not been completed. When the handler
        // returns, the outer one must not overrule item 3.
        QCOMPARE(takeEvents(), "Meal Meal Meal");
        QCOMPARE(state(), "123||3");
        QCOMPARE(bar_->current_item, item(3));
    }

    void controlMaySelectAsTheFocusComesOrGoes() {
        selectWithFocus(1);
        edit(1).lostFocus.connect([this] { bar_->of_selectitem(1); });
        mouse::click(item(2), kOnItem);
        // The focus leaves the old control before the change is told. The selection made there
        // wins, so "Öğüt" is never told.
        QCOMPARE(state() + takeEvents(), "123||1Meal");

        edit(1).lostFocus.connect([] {});
        edit(2).gotFocus.connect([this] { bar_->of_selectitem(3); });
        mouse::click(item(2), kOnItem);
        QCOMPARE(state() + takeEvents(), "123||3Şerh");
        QCOMPARE(bar_->uo_header.of_gettext(CaptionBand::left), "Şerh");
    }

    void controlsMaySelectTheirOwnItem() {
        selectWithFocus(1);
        // Selecting gives the focus to the control, whose handler selects again; this must come to
        // an end and leave the focus where it is.
        for (const int position : {1, 2, 3})
            edit(position).gotFocus.connect([=, this] { bar_->of_selectitem(position); });
        mouse::click(item(2), kOnItem);
        QCOMPARE(state(), "123||2");
        QVERIFY(edit(2).hasFocus());
        bar_->of_selectitem(2);
        QVERIFY(edit(2).hasFocus());

        LineEdit newest(window_, "edit");
        newest.setShown(true);
        newest.setFocus();
        newest.lostFocus.connect([this] { bar_->of_selectitem(4); });
        // Taking the control into the bar takes its focus away, and its handler then selects item
        // 4 while that is still being added.
        bar_->of_additem(&newest, "Tefsir", "");
        QTRY_COMPARE(bar_->current_item, item(4));
        QCOMPARE(bar_->uo_header.of_gettext(CaptionBand::left), "Tefsir");
    }

    void controlFindsTheBarWholeAsThatGoes() {
        selectWithFocus(2);
        int answer = 0;
        // Runs while the bar is being destroyed, and the answer 1 shows that the items could still
        // be found and hidden.
        edit(2).lostFocus.connect([&] { answer = bar_->of_hideitem("Meal"); });
        window_->bar.reset();
        QCOMPARE(answer, 1);
    }

    void controlMayEndTheBarAsItLosesTheFocus() {
        selectWithFocus(1);
        edit(1).lostFocus.connect([this] { window_->bar.reset(); });
        mouse::click(item(2), kOnItem);
        QVERIFY(!window_->bar);
        // The bar went before the change could be told, so no event is left.
        QCOMPARE(takeEvents(), "");
    }

    void handlerMayEndTheBar() {
        saveFile("a.ini", "[shortcutbar]\nSelItem=a\n");
        // Each way to select is tried twice, with a handler that destroys the bar at once and with
        // one that closes the window, which may take effect later.
        const std::function<void()> ways[] = {[this] { mouse::click(item(1), kOnItem); },
                                              [this] { mouse::click(icon(2), kOnIcon); },
                                              [this] { bar_->of_setini("a.ini"); }};
        for (const auto& select : ways) {
            for (const bool closesWindow : {false, true}) {
                open({"a", "b"});
                bar_->of_hideitem(2);
                bar_->ue_selectionchanged.connect([&](const QString&, const QString&) {
                    closesWindow ? void(window_->requestClose()) : window_->bar.reset();
                });
                select();
                QTRY_VERIFY(closesWindow ? !window_ : !window_->bar);
            }
        }
    }
};

// The test class with its Q_OBJECT stands in a source file, so the code that moc makes for it has
// to be included after it.
QTEST_MAIN(TestShortcutBar)
#include "tst_shortcutbar.moc"
