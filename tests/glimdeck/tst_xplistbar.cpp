/*
 * Runs a u_cst_xplistbar inside a real window and checks its layout, painting, pointer handling
 * and the controls it hosts. For each test init builds a fresh TestWindow with a bar and cleanup
 * deletes it, unless the test has already closed it. Layout is mostly compared as text from column
 * and content, looks as pixels or as small drawings from figure. Many tests destroy items, groups
 * or the whole bar from within a handler or in the middle of a movement, so the order of calls in
 * them matters. Positions named unit are in units, 4 to a pixel down and 32 to 7 pixels across;
 * the others are in pixels.
 */
#include <QtTest>
#include <QtWidgets>

#include "glimdeck/listbar/u_cst_xplistbar.h"
#include "glimdeck/tabs/u_cst_tabcontrol.h"
#include "runtime/draw/units.h"
#include "runtime/window/button.h"
#include "runtime/window/line_edit.h"
#include "runtime/window/posted.h"
#include "runtime/window/static_text.h"
#include "support/host_window.h"
#include "support/mouse.h"
#include "support/painting.h"

namespace {
using Bar = u_cst_xplistbar;

// The bar is held by a pointer so that a test can destroy it while the window lives on. It is
// declared after the button and so goes first, when a button that it hosts still exists.
struct TestWindow : HostWindow {
    TestWindow() : HostWindow(1600, 1500) { button.place(1100, 0, 300, 92); }
    Button button{this, "button", "Tamam"};
    std::unique_ptr<Bar> bar = std::make_unique<Bar>(this, "bar");
};

/// A field that stands in a bar, and a label that tells what has been typed. They are destroyed in
/// the reverse order.
struct Hosting {
    // The handler passes the text through the label, so it needs the label as well as the field to
    // be alive. The field comes before the bar because a bar that is destroyed hands back what it
    // hosts.
    explicit Hosting(QWidget* parent)
        : field(parent, "field"), bar(parent, "bar"), label(parent, "label") {
        field.setUnitHeight(80);
        field.modified.connect([this] {
            label.setText(field.text());
            told << label.text();
        });
        bar.of_addobject(&field, "", bar.of_addgroup("G", ""));
    }
    LineEdit field;
    Bar bar;
    StaticText label;
    // Static, so that it can still be read when the window or page around it is gone.
    static inline QStringList told;
};
struct HostingWindow : HostWindow {
    HostingWindow() : HostWindow(1600, 1500) {}
    Hosting hosting{this};
};
// Hosting is a member, so its controls are destroyed before the base class deletes the children
// that remain, and none is deleted twice.
struct HostingPage : u_cst_tabpage {
    using u_cst_tabpage::u_cst_tabpage;
    Hosting hosting{this};
};

/// Notes each height in which a group is painted.
struct Heights : QObject {
    explicit Heights(QWidget* group) { group->installEventFilter(this); }
    // Pixels times 4 give units. Repeated paints in one height count once, and returning false
    // lets the group handle the event as usual.
    bool eventFilter(QObject* group, QEvent* event) override {
        const int height = static_cast<QWidget*>(group)->height() * 4;
        if (event->type() == QEvent::Paint && !seen.endsWith(height)) seen << height;
        return false;
    }
    QList<int> seen;
};

/// Notes each place that a group moves to, however many steps a busy machine lets pass at once.
struct Tops : QObject {
    explicit Tops(u_cst_xplistbargroup* group) : group(group) { group->installEventFilter(this); }
    bool eventFilter(QObject*, QEvent* event) override {
        // The move event comes after the group has its new place, so unitY already tells where it
        // went.
        if (event->type() == QEvent::Move) seen << group->unitY();
        return false;
    }
    const u_cst_xplistbargroup* group;
    QList<int> seen;
};

/// The rows of an area, "#" where it has the colour.
QString figure(QWidget* widget, QRect area, QColor colour) {
    const QImage image = drawn(widget);
    QStringList rows;
    for (int y = area.top(); y <= area.bottom(); ++y) {
        rows << QString();
        for (int x = area.left(); x <= area.right(); ++x)
            rows.last() += image.pixelColor(x, y) == colour ? '#' : '.';
    }
    return rows.join(' ');
}
bool shows(QWidget* widget, QRect area, QColor colour) {
    return figure(widget, area, colour).contains('#');
}
QColor pixel(QWidget* widget, int x, int y) { return drawn(widget).pixelColor(x, y); }
void hover(QWidget* widget) { mouse::move(widget, widget->rect().center()); }
void click(QWidget* widget) { mouse::click(widget, widget->rect().center()); }

const QString kLong = "Bağışlayan ve esirgeyen, iki satıra sığan uzun bağlantı";
}  // namespace

class TestListBar : public QObject {
    Q_OBJECT

    QPointer<TestWindow> window_;
    // A plain pointer, not cleared when the bar is destroyed. A test that makes a new bar has to
    // set it again.
    Bar* bar_ = nullptr;
    QStringList events_;
    QTemporaryDir folder_;
    // Needs folder_, which is therefore declared before it: members are initialised in that order.
    const QString red_ = writePicture(folder_.filePath("red.bmp"), Qt::red);

    // Groups and items are numbered from 1.
    u_cst_xplistbargroup* group(int number) const { return bar_->groups().at(number); }
    u_cst_xplistbarheader* header(int number) const { return &group(number)->uo_header; }
    u_cst_xplistbaritem* item(int inGroup, int number) const {
        return group(inGroup)->items().at(number);
    }
    ScrollBand* up() const { return &bar_->bands.uo_scrollup; }
    ScrollBand* down() const { return &bar_->bands.uo_scrolldown; }

    /// Lines are 68 high in every font.
    void addGroup(const QString& title, int lines, int style = Bar::original) {
        const int number = bar_->of_addgroup(title, "", style);
        while (lines--)
            bar_->of_addline(number);
    }
    // Writes each title with its items in brackets, as in "A(xyx)B(yx)", so one comparison shows
    // both what is left and its order.
    QString content() const {
        QString all;
        for (const auto& each : bar_->groups()) {
            all += each->of_gettext() + '(';
            for (const auto& entry : each->items())
                all += entry->of_gettext();
            all += ')';
        }
        return all;
    }
    /// Place and height of each group, between the bands that are shown.
    QString column() const {
        QStringList all;
        if (up()->isVisible()) all << "^";
        for (const auto& each : bar_->groups())
            all << QString("%1+%2").arg(each->unitY()).arg(each->unitHeight());
        if (down()->isVisible()) all << "v";
        return all.join(' ');
    }
    /// Returns when a band that is still at work would have made further steps.
    static void letBandsWork() {
        QTimer timer;
        QSignalSpy ticks(&timer, &QTimer::timeout);
        timer.start(20);
        QTRY_VERIFY(ticks.count() >= 3);
    }

  private slots:
    // The bar has to be shown and exposed before the pointer is parked, and events_ is emptied
    // last so that nothing from the start is counted.
    void init() {
        window_ = new TestWindow;
        bar_ = window_->bar.get();
        bar_->itemselected.connect(
            [this](QString title, QString caption) { events_ << title + '/' + caption; });
        window_->setShown(true);
        QVERIFY(QTest::qWaitForWindowExposed(window_));
        mouse::park(window_);
        events_.clear();
    }
    // The pointer is null when a test has closed the window itself, and deleting null does
    // nothing.
    void cleanup() { delete window_; }

    void stacksGroupsAndItems() {
        // With no group at all the upper band is on show.
        QCOMPARE(column(), "^");
        addGroup("A", 0);
        addGroup("B", 2);
        QCOMPARE(column(), "40+100 180+296");
        QCOMPARE(item(2, 2)->unitRect(), QRect(5, 188, 901, 68));

        // The last group ends at 180 + 296 = 476 and wants 40 below it. So 516 is just enough, and
        // at 515 the lower band appears, at 515 - 36 = 479.
        bar_->place(0, 0, 600, 516);
        QCOMPARE(column(), "40+100 180+296");
        bar_->setUnitHeight(515);
        QCOMPARE(column(), "40+100 180+296 v");
        QCOMPARE(down()->unitRect(), QRect(0, 479, 600, 36));
        QCOMPARE(up()->unitRect(), QRect(0, 0, 600, 36));
        QCOMPARE(group(2)->unitRect(), QRect(40, 180, 515, 296));
        QCOMPARE(header(2)->unitWidth(), 515);
        QCOMPARE(item(2, 1)->unitWidth(), 495);

        // Places the first group at 10, above its usual 40, which brings out the upper band. The
        // groups that follow keep a gap of 40: 10 + 228 + 40 = 278.
        bar_->of_reorganize(10);
        bar_->of_removeitem(2, 1);
        bar_->of_removegroup(1);
        addGroup("C", 0);
        QCOMPARE(column(), "^ 10+228 278+100");
        // Clearing forgets the scrolled place too, so the next group starts at 40 again.
        bar_->of_clearall();
        addGroup("D", 0);
        QCOMPARE(column(), "40+100");
    }

    void findsAndRemoves() {
        for (const char* title : {"A", "B", "A"}) {
            const int number = bar_->of_addgroup(title, "");
            for (const char* caption : {"x", "y", "x"})
                bar_->of_addlink(caption, "", number);
        }
        // Titles and captions are matched with their case here, and the first match is taken:
        // removing "x" from "xyx" leaves "yx". Not found answers 0, removed answers 1.
        QCOMPARE(bar_->of_getgroupnumber("A"), 1);
        QCOMPARE(bar_->of_getgroupnumber("b"), 0);
        QCOMPARE(bar_->of_removeitem("b", "x"), 0);
        QCOMPARE(bar_->of_removeitem("B", "X"), 0);
        QCOMPARE(bar_->of_removeitem("B", "x"), 1);
        QCOMPARE(content(), "A(xyx)B(yx)A(xyx)");
        // Removes the first "A" only, so the call after it clears the second one, which stays as
        // an empty group.
        bar_->of_removegroup("A");
        bar_->of_cleargroup("A");
        QCOMPARE(content(), "B(yx)A()");
        QCOMPARE(group(2)->unitHeight(), 100);
        QCOMPARE(bar_->of_addgroup("C", ""), 3);
    }

    void badCallsChangeNothing() {
        addGroup("A", 1);
        for (const int bad : {-1, 0, 2}) {
            const QList<int> answers{
                bar_->of_addlink("x", "", bad), bar_->of_addobject(&window_->button, "", bad),
                bar_->of_removegroup(bad),      bar_->of_removeitem(bad, 1),
                bar_->of_removeitem(1, bad),    bar_->of_cleargroup(bad),
                bar_->of_collapseitem(bad),     bar_->of_expanditem(bad)};
            // The answer 1 does not tell a refusal by itself, as a successful removal by title
            // gives it too. The column and the button are therefore checked below.
            QCOMPARE(answers, QList<int>(8, 1));
        }
        bar_->of_cleargroup("B");
        bar_->of_collapseitem("B");
        bar_->of_addobject(nullptr, "", 1);
        // The bar cannot become an item of itself.
        bar_->of_addobject(bar_, "", 1);
        QCOMPARE(column(), "40+228");
        QCOMPARE(window_->button.parentWidget(), window_);
        QVERIFY(window_->button.isVisible());
    }

    void aColumnFarAwayCanStillBeReached() {
        addGroup("A", 1);
        // Adding heights to a start at the end of the int range would overflow, yet the band that
        // leads back to the column must be the one shown.
        bar_->of_reorganize(INT_MAX);
        QVERIFY(down()->isVisible() && !up()->isVisible());
        bar_->of_reorganize(INT_MIN);
        QVERIFY(up()->isVisible() && !down()->isVisible());
        // Clearing the group brings the column back to 40.
        bar_->of_cleargroup(1);  // to fill it anew
        QCOMPARE(column(), "40+100");
    }

    void captionsDecideTheHeight() {
        addGroup("A", 0);
        addGroup("B", 0);
        bar_->of_addlink("Kısa", "", 1);
        bar_->of_addlabel(kLong, "", 1);
        bar_->of_addlink("  ", "", 1);
        const int oneLine = item(1, 1)->unitHeight(), wrapped = item(1, 2)->unitHeight();
        QVERIFY(wrapped > oneLine + 40);
        QCOMPARE(item(1, 3)->unitHeight(), 68);
        // 240 is 40 above the group, 120 to its first item, 40 below its last and a gap of 40. The
        // blank caption adds one line of 68.
        QCOMPARE(group(2)->unitY(), 240 + oneLine + wrapped + 68);
        // The caption of an object item does not wrap, so even the long one leaves it 68 high.
        bar_->of_additem(kLong, "", Bar::object, 2);
        QCOMPARE(item(2, 1)->unitHeight(), 68);

        bar_->setUnitWidth(3000);
        QCOMPARE(group(2)->unitY(), 240 + 2 * oneLine + 68);
        bar_->setUnitWidth(1006);
        // A new text on the first item must push down those below it: the third starts at 120 plus
        // two wrapped items.
        item(1, 1)->of_settext(kLong);
        QCOMPARE(item(1, 3)->unitY(), 120 + 2 * wrapped);
    }

    void picturesTakeTheirRoomEvenWhenUnreadable() {
        for (const QString& picture : {QString(), red_, QString("yok.bmp")})
            bar_->of_addlink("Meâl", picture, bar_->of_addgroup("Meâl", picture));
        // The red picture and the unreadable one differ only in the square of 16 by 16, so the
        // caption beside it stands at the same place in both.
        QCOMPARE(difference(drawn(header(2)), drawn(header(3))), QRect(5, 5, 16, 16));
        QCOMPARE(difference(drawn(item(2, 1)), drawn(item(3, 1))), QRect(13, 1, 16, 16));
        // Without any picture name no room is kept, so the caption stands elsewhere.
        QVERIFY(drawn(header(1)) != drawn(header(3)));
        QVERIFY(drawn(item(1, 1)) != drawn(item(3, 1)));
    }

    void themes() {
        addGroup("A", 1);
        addGroup("B", 0, Bar::special);
        const struct {
            const char* theme;
            QList<QColor> colours;
        } cases[] = {
            // border, background, header, special header, frame, group, line
            {"blue", {0x043894, 0x7aa1e6, 0xffffff, 0x2059c9, 0xffffff, 0xd6dff7, 0x7aa1e6}},
            {"Silver", {0x706f91, 0xc4c8d4, 0xffffff, 0x706f91, 0xffffff, 0xf0f1f5, 0xc4c8d4}},
            {"OLIVE", {0x637a44, 0xccd9ad, 0xfffcec, 0x778c40, 0xffffff, 0xf6f6ec, 0xccd9ad}},
            {"other", {0x808080, 0xffffff, 0xd4d0c8, 0x808080, 0xd4d0c8, 0xffffff, 0xd4d0c8}},
            {"Default", {0x808080, 0xffffff, 0xd4d0c8, 0x808080, 0xffffff, 0xffffff, 0xd4d0c8}},
        };
        for (const auto& [theme, colours] : cases) {
            bar_->of_settheme(theme);
            // Each pixel lies in one part only, in the order of the colours above. In the item the
            // line is at row 10, with a white one right below it.
            const QList<QColor> seen{pixel(bar_, 0, 50),       pixel(bar_, 5, 1),
                                     pixel(header(1), 0, 9),   pixel(header(2), 0, 9),
                                     pixel(group(1), 0, 40),   pixel(group(1), 9, 27),
                                     pixel(item(1, 1), 50, 10)};
            QCOMPARE(seen, colours);
            QCOMPARE(pixel(item(1, 1), 50, 11), QColor(Qt::white));
        }
        bar_->of_settheme(7u);
        QCOMPARE(pixel(group(1), 9, 27), QColor(Qt::black));
    }

    void arrowFollowsStateAndStyle() {
        bar_->of_settheme(Bar::blue);
        for (const int style : {Bar::original, Bar::special, Bar::noarrow})
            addGroup("A", 0, style);
        // Seven columns by nine rows hold two chevrons of four rows and one blank row. The blank
        // row is last when they point up and first when they point down.
        const QRect arrow(header(1)->width() - 18, 8, 7, 9);
        const QString upwards = "...#... ..###.. .##.##. ##...## ",
                      downwards = " ##...## .##.##. ..###.. ...#...";
        QCOMPARE(figure(header(1), arrow, 0x215dc6), upwards + upwards + ".......");
        QCOMPARE(figure(header(2), arrow, Qt::white), upwards + upwards + ".......");
        QVERIFY(!shows(header(3), arrow, 0x215dc6));
        // Row 12 is the middle of the nine rows. It crosses the outline around the arrow, two
        // pixels wide at either side.
        QCOMPARE(figure(header(1), QRect(arrow.x() - 6, 12, 19, 1), 0xb5bcdd),
                 ".##.............##.");
        // The pointer stays on the header after the click, hence the hover colour in the next
        // line.
        click(header(1));
        QCOMPARE(figure(header(1), arrow, 0x428eff), "......." + downwards + downwards);
        hover(header(2));
        QCOMPARE(figure(header(2), arrow, 0xaccdff), upwards + upwards + ".......");
    }

    void cornersShowTheBackground() {
        bar_->of_settheme(Bar::blue);
        addGroup("A", 0);
        const int right = header(1)->width() - 3;
        // Pairs a start in units with the row of the bar behind the header: 40 is row 10 and 1000
        // is row 250. -40 lies above the bar, so row 1 is taken.
        for (const auto& [y, row] : {std::pair(40, 10), {1000, 250}, {-40, 1}}) {
            bar_->of_reorganize(y);
            // At -40 the upper band would be on show over the place where the background is read.
            up()->setShown(false);
            const QColor behind = pixel(bar_, 5, row);
            QCOMPARE(figure(header(1), QRect(0, 0, 3, 3), behind), "##. #.. ...");
            QCOMPARE(figure(header(1), QRect(right, 0, 3, 3), behind), ".## ..# ...");
        }
    }

    void onlyLinksAndHeadersHoverAndRepaintAlone() {
        bar_->of_settheme(Bar::blue);
        addGroup("Başlık", 0);
        bar_->of_addlink("Bağlantı", "", 1);
        bar_->of_addlabel("Etiket", "", 1);
        const QImage plain = drawn(bar_);
        QVERIFY(!shows(item(1, 1), item(1, 1)->rect(), 0x428eff));
        // Lets paints that are still waiting pass before the filter counts them.
        QCoreApplication::processEvents();
        Paints paints;
        for (QWidget* widget : window_->findChildren<QWidget*>())
            widget->installEventFilter(&paints);

        // The label comes first: had it repainted, it would be in the set beside the link.
        hover(item(1, 2));
        hover(item(1, 1));
        QTRY_COMPARE(paints.painted, QSet<QObject*>{item(1, 1)});
        // The difference is in pixels of the bar, the geometry of an item in those of its group,
        // so the place of the group is taken off.
        const QRect changed = difference(plain, drawn(bar_)).translated(-group(1)->pos());
        QVERIFY(item(1, 1)->geometry().contains(changed));
        hover(header(1));
        QVERIFY(shows(header(1), header(1)->rect(), 0x428eff));
        hover(item(1, 2));
        QCOMPARE(drawn(bar_), plain);
        QCOMPARE(item(1, 1)->cursor().shape(), Qt::PointingHandCursor);
        QCOMPARE(item(1, 2)->cursor().shape(), Qt::ArrowCursor);
    }

    void nothingHoversNearTheEdges() {
        bar_->of_settheme(Bar::blue);
        addGroup("Başlık", 0);
        bar_->of_addlink("Bağlantı", "", 1);
        const struct {
            int y, edgeRow, innerRow;
        } cases[] = {{0, 8, 9}, {-120, 8, 9}, {1220, 315, 314}, {1100, 315, 314}};
        for (const auto& [y, edgeRow, innerRow] : cases) {
            mouse::park(window_);
            bar_->of_reorganize(y);
            // The hidden bands cannot catch the pointer, so what is seen is how the groups
            // themselves behave at the edge.
            bar_->bands.show(false, false);
            const QImage plain = drawn(bar_);
            mouse::move(bar_, {50, innerRow});
            QVERIFY(drawn(bar_) != plain);
            for (const int x : {50, 51, 52}) {
                mouse::move(bar_, {x, edgeRow});
                QCOMPARE(drawn(bar_), plain);
            }
        }
    }

    void everyKindOfItemReportsItsClick() {
        addGroup("G", 1);
        bar_->of_addlink("link", "", 1);
        bar_->of_addlabel("label", "", 1);
        bar_->of_addobject(&window_->button, "", 1);
        window_->button.clicked.connect([this] { events_ << "button"; });
        // Pixel 3 lies left of the hosted button, which begins 40 units or about 9 pixels in, so
        // the fourth click meets the item itself. A click on the button is told by the button
        // alone.
        for (int number = 1; number <= 4; ++number)
            mouse::click(item(1, number), {3, 8});
        click(&window_->button);
        // Neither a press and release on different items nor a right click counts as a click.
        mouse::press(item(1, 2), {3, 8});
        mouse::release(item(1, 3), {3, 8});
        mouse::click(item(1, 2), {3, 8}, Qt::RightButton);
        QCOMPARE(events_.join(' '), "G/ G/link G/label G/ button");
    }

    void aHandlerMayRemoveWhatWasClicked() {
        const std::function<void()> deeds[] = {
            [this] { bar_->of_removeitem(1, 1); }, [this] { bar_->of_clearall(); },
            [this] { window_->bar.reset(), window_->requestClose(); }};
        for (const auto& deed : deeds) {
            bar_->of_clearall();
            bar_->of_addlink("x", "", bar_->of_addgroup("G", ""));
            // Connecting replaces the handler from init, or "G/x" would be among the events. The
            // texts come by value, so they can still be used when the deed has destroyed the item.
            bar_->itemselected.connect([&](QString title, QString caption) {
                deed();
                events_ << title + caption;
            });
            const QPointer<QWidget> clicked = item(1, 1);
            click(clicked);
            QVERIFY(!clicked);
        }
        QCOMPARE(events_.join(' '), "Gx Gx Gx");
        // The window closes later than the click returns, hence the wait.
        QTRY_VERIFY(!window_);
    }

    void hostedControlsComeBack() {
        Button& button = window_->button;
        button.clicked.connect([this] { bar_->of_removegroup(1); });
        // The third way removes the group from within the click of the very button it hosts. The
        // last one destroys the bar and so has to come last.
        const std::function<void()> ways[] = {
            [this] { bar_->of_removeitem("G", ""); }, [this] { bar_->of_cleargroup(1); },
            [&] { click(&button); }, [this] { bar_->of_clearall(); },
            [this] { window_->bar.reset(); }};
        for (const auto& way : ways) {
            bar_->of_clearall();
            bar_->of_addobject(&button, "", bar_->of_addgroup("G", ""));
            // The item is 100 high, 8 more than the button of 92, and 160 + 100 = 260.
            QCOMPARE(column(), "40+260");
            QCOMPARE(button.unitRect(), QRect(40, 2, 821, 92));
            QVERIFY(button.isVisible() && item(1, 1)->isAncestorOf(&button));
            way();
            QCOMPARE(button.parentWidget(), window_);
            QVERIFY(!button.isVisible());
        }
    }

    void aHostedControlMayDestroyAllAsItLosesTheFocus() {
        LineEdit edit(window_, "edit");
        edit.setUnitHeight(80);
        // Taking the edit out of its item costs it the focus, so this handler destroys the bar
        // while the bar's own method is still running.
        edit.lostFocus.connect([this] { window_->bar.reset(); });
        window_->activateWindow();
        const std::function<void()> ways[] = {
            [this] { bar_->of_removeitem(1, 1); }, [this] { bar_->of_cleargroup(1); },
            [this] { bar_->of_removegroup(1); }, [this] { bar_->of_clearall(); },
            [&] { bar_->of_addobject(&edit, "", 1); }};
        for (const auto& way : ways) {
            // The previous way has destroyed the bar. The new one is made after the window was
            // shown, so it has to be shown by itself.
            window_->bar = std::make_unique<Bar>(window_, "bar");
            bar_ = window_->bar.get();
            bar_->setShown(true);
            bar_->of_addobject(&edit, "", bar_->of_addgroup("G", ""));
            edit.setFocus();
            QTRY_VERIFY(edit.hasFocus());
            way();
            QTRY_VERIFY(!window_->bar);
            QCOMPARE(edit.parentWidget(), window_);
        }
    }

    void aHostedControlMayRemoveItsGroupAsTheBarGoes() {
        LineEdit edit(window_, "edit");
        edit.setUnitHeight(80);
        edit.lostFocus.connect([this] {
            // Uses bar_, because the unique_ptr is already empty while reset destroys the bar.
            bar_->of_removegroup(2);
            events_ << content();
        });
        addGroup("A", 0);
        bar_->of_addobject(&edit, "", bar_->of_addgroup("B", ""));
        window_->activateWindow();
        edit.setFocus();
        QTRY_VERIFY(edit.hasFocus());
        window_->bar.reset();
        // The one entry shows that the focus was lost once, and that the bar could still remove a
        // group and list the rest.
        QCOMPARE(events_.join(' '), "A()");
    }

    void typingIsToldWhileAllIsWhole() {
        const auto typeInto = [](LineEdit& field) {
            field.window()->activateWindow();
            field.setFocus();
            QTRY_VERIFY(field.hasFocus());
            QTest::keyClicks(&field, "abc");
            // Emptied after the typing, so that only what is told on closing is compared.
            Hosting::told.clear();
        };
        auto* tabs = new u_cst_tabcontrol(window_, "tabs");
        tabs->setShown(true);
        HostingPage* page;
        tabs->of_selecttab(tabs->of_opentab(page, "A", 0));
        typeInto(page->hosting.field);
        const QPointer<QWidget> closed = page;
        tabs->of_closetab(1);
        QTRY_VERIFY(!closed);
        QCOMPARE(Hosting::told, QStringList{"abc"});

        for (const bool closes : {false, true}) {
            const QPointer<HostingWindow> window = new HostingWindow;
            // Passing the flags keeps it a window of its own; setParent without them would make it
            // a plain child. It also hides the widget, so showing comes after.
            window->setParent(window_, window->windowFlags());
            window->setShown(true);
            typeInto(window->hosting.field);
            closes ? void(window_->requestClose()) : delete window;
            QTRY_VERIFY(!window);
            // Closing takes the focus while field, bar and label all live, and the text is told
            // once. A plain delete tells nothing, as the label is destroyed before the field.
            QCOMPARE(Hosting::told, closes ? QStringList{"abc"} : QStringList());
        }
    }

    void typingReachesNoFieldElsewhere() {
        HostingWindow window;
        LineEdit outside(&window, "outside");
        window.bringUp();
        auto& [field, bar, label] = window.hosting;
        for (const auto takeAway : {&Bar::of_collapseall, &Bar::of_clearall}) {
            // Opens the group again that the first round has shut, so that the field can take the
            // focus.
            bar.of_expandall();
            field.setFocus();
            QTRY_VERIFY(field.hasFocus());
            (bar.*takeAway)();
            // Sent to the window, which passes it to whatever has the focus by now. Neither the
            // field taken away nor the one outside may get it.
            QTest::keyClick(window.windowHandle(), Qt::Key_X);
            QCOMPARE(field.text() + outside.text(), "");
        }
    }

    void aHostedControlMayGoFirst() {
        auto button = std::make_unique<Button>(window_, "other", "x");
        bar_->of_addobject(button.get(), red_, bar_->of_addgroup("G", ""));
        // The picture takes 120 units: the control starts at 160 instead of 40 and is 701 wide
        // instead of 821.
        QCOMPARE(button->unitRect(), QRect(160, 2, 701, 0));
        button.reset();
        bar_->of_cleargroup(1);
        QCOMPARE(column(), "40+100");
    }

    void headersToggleInGrowingSteps() {
        addGroup("A", 3);
        addGroup("B", 1, Bar::noarrow);
        Heights heights(group(1));
        const auto toggled = [&] {
            // Starts with the present height, and the repaint after the click makes sure that the
            // last one is noted as well.
            heights.seen = {group(1)->unitHeight()};
            click(header(1));
            group(1)->repaint();
            return heights.seen;
        };
        // The steps are 20, 40 and 60, and then the rest is taken at once: from 244 to 100, or
        // from 220 to 364 on the way back.
        QCOMPARE(toggled(), QList({364, 344, 304, 244}));  // then the header covers it
        // A group of the style noarrow does not fold when its header is clicked.
        click(header(2));
        QCOMPARE(column(), "40+100 180+228");
        QCOMPARE(toggled(), QList({100, 120, 160, 220, 364}));

        bar_->of_setsmoothexpand(false);
        toggled();
        QCOMPARE(toggled(), QList({100, 364}));
        // A double click leaves the group open, as two toggles would.
        mouse::doubleClick(header(1), {50, 12});
        QCOMPARE(column(), "40+364 444+228");
    }

    void expandsByTitleOrAll() {
        for (const char* title : {"Öğüt", "Şerh", "Şerh"})
            addGroup(title, 1);
        // Here case does not matter, not even for Turkish letters, and only the first of two equal
        // titles is taken.
        bar_->of_collapseitem("şERH");
        QCOMPARE(column(), "40+228 308+100 448+228");
        bar_->of_collapseall();
        bar_->of_expanditem("ÖĞÜT");
        QCOMPARE(column(), "40+228 308+100 448+100");
        QCOMPARE(group(1)->of_expand(), 0);
        bar_->of_expandall();
        QCOMPARE(column(), "40+228 308+228 576+228");
    }

    void aCollapsedGroupStaysShutWhileItChanges() {
        addGroup("A", 1);
        bar_->of_collapseitem(1);
        bar_->of_addline(1);
        bar_->setUnitWidth(900);
        QCOMPARE(column(), "40+100");
        click(header(1));
        // 160 + 2 * 68 = 296, so the line added while the group was shut is counted.
        QCOMPARE(column(), "40+296");
    }

    void aMovingGroupKeepsItsWay() {
        addGroup("A", 3);
        QList<int> answers;
        // Posted before the click, it runs while the group is moving. Both calls must then answer
        // 0 and change nothing, but the line is added: five lines in the end make 160 + 5 * 68 =
        // 500.
        const auto disturb = [&] {
            answers << group(1)->of_collapse() << group(1)->of_expand();
            bar_->of_addline(1);
        };
        post(window_, disturb);
        click(header(1));
        QCOMPARE(column(), "40+100");
        post(window_, disturb);
        click(header(1));
        QCOMPARE(column(), "40+500");
        QCOMPARE(answers, QList<int>(4, 0));
    }

    void groupsAndBarMayGoWhileMoving() {
        for (const char* title : {"A", "B", "C", "D"})
            addGroup(title, 1);
        post(window_, [this] { bar_->of_removegroup(1); });
        click(header(1));
        // The group that goes is the first of those being collapsed. The two after it must still
        // be reached, though their numbers change.
        post(window_, [this] { bar_->of_removegroup(1); });
        bar_->of_collapseall();
        QCOMPARE(column(), "40+100 180+100");
        post(window_, [this] { window_->bar.reset(); });
        bar_->of_expandall();
        QVERIFY(!window_->bar);
    }

    void bandsScrollToEitherEndAgainAndAgain() {
        addGroup("A", 3);
        bar_->setUnitHeight(380);
        for (int round = 0; round < 2; ++round) {
            Tops tops(group(1));
            hover(down());
            QVERIFY2(up()->isVisible(), "the first step does not wait");
            QTRY_COMPARE(column(), "^ -35+364");
            // Steps of 15 go on until the group and its margin of 40 fit into 380. At -20 it needs
            // -20 + 364 + 40 = 384, at -35 only 369.
            QCOMPARE(tops.seen, QList({25, 10, -5, -20, -35}));
            hover(up());
            QTRY_COMPARE(column(), "40+364 v");
            letBandsWork();
            QCOMPARE(column(), "40+364 v");
        }
    }

    void scrollingEndsWithThePointerOrTheBar() {
        addGroup("A", 40);
        // The pointer is not on the band, so the call moves nothing.
        bar_->of_scrolldown();
        QCOMPARE(group(1)->unitY(), 40);
        hover(down());
        mouse::park(window_);
        const int top = group(1)->unitY();
        QVERIFY(top < 40);
        letBandsWork();
        QCOMPARE(group(1)->unitY(), top);
        hover(down());
        window_->bar.reset();
        // Gives a timer of the destroyed bar the time to go off, if one were left.
        letBandsWork();
    }

    void bandsMeetTheEdgesWhereverTheBarLies() {
        // 32 units are 7 pixels across, so 32 offsets go through every way in which a place can be
        // rounded.
        for (int offset = 0; offset < 32; ++offset) {
            bar_->place(offset, offset, 1006, 1001);
            QCOMPARE(up()->geometry() | down()->geometry(), bar_->rect());
        }
    }

    void lookOfTheBands() {
        bar_->of_settheme(Bar::blue);
        addGroup("A", 40);
        // Starts above the bar and, with 40 lines, ends far below it, so both bands are shown.
        bar_->of_reorganize(-200);
        // 503 is half the width of 1006 units, so the area lies around the middle of the band.
        const QRect arrows(units::toPixelsX(503) - 4, 2, 9, 4);
        QCOMPARE(figure(up(), arrows, Qt::black), "...#..... ..###.... .#####... #######..");
        QCOMPARE(figure(down(), arrows, Qt::black), "..####### ...#####. ....###.. .....#...");
        QCOMPARE(pixel(bar_, 50, 0), QColor(127, 157, 185));
        QCOMPARE(pixel(bar_, 50, 4), QColor(169, 199, 240));
        hover(up());
        QCOMPARE(pixel(bar_, 50, 0), QColor(0, 0, 128));
        QCOMPARE(pixel(bar_, 50, 4), QColor(255, 238, 194));
    }

    void aBorderOfThePainterActsOneFillLate() {
        QWidget control;
        control.resize(10, 10);
        n_cst_xplistbar_gradient painter;
        // The same painter serves both rounds. The border asked for in the first shows only in the
        // second, where one pixel at each side stays free.
        for (const QRect filled : {QRect(0, 0, 10, 10), QRect(1, 1, 8, 8)}) {
            // Larger than the control, so paint outside it would show, and grey, which does not
            // occur between black and red.
            QImage blank(12, 12, QImage::Format_RGB32);
            blank.fill(Qt::gray);
            QImage image = blank.copy();
            QPainter qt(&image);
            const DeviceContext hdc(&qt);
            painter.of_sethdc(&hdc);
            painter.of_horizontalgradient(0, 0xff, &control, true);
            QCOMPARE(difference(blank, image), filled);
            QVERIFY(image.pixelColor(2, 5).red() < image.pixelColor(7, 5).red());
        }
    }
};

QTEST_MAIN(TestListBar)
#include "tst_xplistbar.moc"
