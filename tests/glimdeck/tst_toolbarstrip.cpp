/*
 * Checks how a toolbar strip lays out its items, draws them and reports the pointer. Each case
 * gets a fresh window from init(), whose handlers write the strip's click, enter, leave and move
 * signals as text into one shared log. A case adds items, usually calls show(), sends mouse input
 * through the window, and compares the log or grabbed pixels with what it expects. Items must
 * exist before item(), at() or pixel() asks for them, and layouts that depend on caption widths
 * are read after show().
 */
#include <QtTest>
#include <QtWidgets>

#include "glimdeck/u_cst_toolbarstrip.h"
#include "glimdeck/u_cst_xpheader.h"
#include "glimora/toolbar/u_cst_toolbarstripbutton.h"
#include "glimora/toolbar/u_cst_toolbarstripseparator.h"
#include "runtime/draw/colours.h"
#include "runtime/draw/units.h"
#include "runtime/window/line_edit.h"
#include "support/host_window.h"
#include "support/mouse.h"
#include "support/painting.h"
#include "support/tips.h"

namespace {
// Members are destroyed in reverse order: last, strip, first. When both fields are carried by the
// strip, one therefore dies before it and the other after it. The strip must cope with a control
// vanishing, and must not delete a control it merely carries, since that control is a member here.
struct TestWindow : HostWindow {
    TestWindow() : HostWindow(3000, 400) {
        first.place(0, 300, 200, 80);
        last.place(400, 300, 200, 80);
    }
    LineEdit first{this, "first"};  // goes after the strip
    u_cst_toolbarstrip strip{this, "strip"};
    LineEdit last{this, "last"};  // goes before it
};

/// The lengths of the runs of one colour along a row or column.
QList<int> runs(const QImage& image, QPoint from, QPoint step, QColor colour) {
    // Holds one entry for each unbroken run. Pixels A A B A, searched for A, give 2 and 1.
    QList<int> lengths;
    bool inRun = false;
    for (QPoint at = from; image.valid(at); at += step) {
        // The exchange stores the new state and hands back the old one, so a run's entry is opened
        // at its first pixel and then counted up from 0. The step must not be zero, or the walk
        // would never leave the image.
        const bool wasInRun = std::exchange(inRun, image.pixelColor(at) == colour);
        if (inRun && !wasInRun) lengths << 0;
        if (inRun) ++lengths.last();
    }
    return lengths;
}
}  // namespace

// The slots share these fields, but init() runs before each slot and each data row, so none may
// rely on what another left behind.
class TestToolbarStrip : public QObject {
    Q_OBJECT

    std::unique_ptr<TestWindow> window_;
    // Points into window_ and owns nothing; init() must set it again whenever the window is
    // replaced.
    u_cst_toolbarstrip* strip_ = nullptr;
    QStringList events_;

    // Numbers start at 1, as those returned by of_additem() do, and must not exceed the count of
    // items.
    u_cst_toolbarstripitem* item(int number) const {
        // The first one lies in front, at the end of the children.
        const auto items =
            strip_->findChildren<u_cst_toolbarstripitem*>(Qt::FindDirectChildrenOnly);
        // With three items, number 1 is index 2 and number 3 is index 0. The list is fetched anew
        // on each call, so items added in between are counted.
        return items[items.size() - number];
    }
    // Parks the pointer away from the items and lets pending events run before emptying the log,
    // so a case starts without leftovers from the window's appearance.
    void show() {
        window_->setShown(true);
        QVERIFY(QTest::qWaitForWindowExposed(window_.get()));
        mouse::park(window_.get());
        QCoreApplication::processEvents();
        takeEvents();
    }
    /// A point of an item, in its own pixels, as the window's.
    QPoint at(int number, QPoint point) const { return item(number)->mapTo(window_.get(), point); }
    void move(QPoint point) { mouse::move(window_.get(), point); }
    void press(QPoint point) { mouse::press(window_.get(), point); }
    void release(QPoint point) { mouse::release(window_.get(), point); }
    // Leaves the log empty, so a comparison sees just what has happened since the previous call.
    QStringList takeEvents() { return std::exchange(events_, {}); }
    // Grabbing renders the item on the spot, so the look can be checked without waiting for a
    // paint event. The point counts from the item's own corner.
    QColor pixel(int number, QPoint point) const {
        return item(number)->grab().toImage().pixelColor(point);
    }

  private slots:
    void init() {
        // The new window is built before the old one is deleted. The log is cleared further down,
        // after the old strip has gone.
        window_.reset(new TestWindow);
        strip_ = &window_->strip;
        strip_->setUnitWidth(3000);
        // Later cases compare against Olive colours without choosing a theme themselves, for
        // example (244, 247, 222) for an idle item.
        strip_->of_settheme("Olive");
        events_.clear();
        strip_->ue_buttonclicked.connect(
            [this](const QString& name) { events_ << "click " + name; });
        strip_->ue_mouseenter.connect([this](const QString& name) { events_ << "enter " + name; });
        strip_->ue_mouseleave.connect([this](const QString& name) { events_ << "leave " + name; });
        strip_->ue_mousemove.connect(
            [this](const QString& name, int, int) { events_ << "move " + name; });
    }

    void themes() {
        // Case does not matter in a theme name, but a trailing space does: "Olive " gets the same
        // background as Classic. The numbers hold red in the lowest byte: 14612468 is 244 + 247 *
        // 256 + 222 * 65536, the idle Olive colour used further down.
        const std::pair<const char*, quint32> names[] = {
            {"olive", 14612468},  {"SILVER", 16446707},  {"Blue", 16706781},
            {"Olive ", 15922421}, {"Classic", 15922421}, {"Default", 15922421}};
        for (const auto& [name, background] : names) {
            strip_->of_settheme(name);
            QCOMPARE(strip_->of_getcolor("background1"), background);
        }
        strip_->of_settheme(Themed::silver);
        QCOMPARE(strip_->of_getcolor("cap"), colours::rgb(112, 111, 145));
        // An unknown colour name yields 0 rather than an error.
        QCOMPARE(strip_->of_getcolor("CAPS"), 0u);
        strip_->of_settheme(12345);
        QCOMPARE(strip_->of_getcolor("CAP"), 0u);
    }

    void itemsStandSideBySide() {
        QCOMPARE(strip_->of_additem("Ara", "viewmag.ico"), 1);
        QCOMPARE(strip_->of_additem("Büyüt", "zoom+.ico"), 2);
        QCOMPARE(strip_->of_addseparator(), 3);
        // Adding puts items edge to edge from 8, so the second stands at 112.
        QCOMPARE(item(1)->unitX(), 8);
        QCOMPARE(item(1)->unitY(), 6);
        QCOMPARE(item(2)->unitX(), 8 + 104);
        QCOMPARE(item(3)->unitX(), 9 + 104 + 104);
        // Reorganizing leaves a gap of 4 after each item: 8 + 104 + 4 = 116 for the second, then
        // 116 + 104 + 4 = 224 for the third.
        strip_->of_reorganize();
        QCOMPARE(item(2)->unitX(), 12 + 104);
        QCOMPARE(item(3)->unitX(), 16 + 104 + 104);
    }

    void buttonsFitTheirCaptions() {
        // Set directly, before there are items, whereas of_displaytext() below has to change items
        // that are already laid out.
        strip_->ib_displaytext = true;
        strip_->of_additem("Kısa", "a.ico");
        strip_->of_additem("Çok daha uzun bir başlık", "a.ico");
        strip_->of_additem("", "a.ico");
        show();
        QVERIFY(item(2)->unitWidth() > item(1)->unitWidth() + 200);
        QCOMPARE(item(2)->unitX(), 12 + item(1)->unitWidth());
        // An empty caption takes no room, leaving the 104 of a button without text.
        QCOMPARE(item(3)->unitWidth(), 104);
        // Nothing more happens once the widths have settled.
        Paints paints;
        // Guards against a loop in which painting an item measures its caption, moves the layout
        // and so paints the strip again.
        strip_->installEventFilter(&paints);
        item(1)->repaint();
        QCoreApplication::processEvents();
        QVERIFY(paints.painted.isEmpty());

        strip_->of_displaytext(false);
        QCOMPARE(item(2)->unitWidth(), 104);
        QCOMPARE(item(2)->unitX(), 12 + 104);
    }

    void itemsAreKnownByCaption() {
        strip_->of_additem("Ara", "a.ico");
        strip_->of_additem("ARA", "b.ico");
        strip_->of_addseparator();
        // Acts on each item with a matching caption, whatever its case, so both buttons go grey
        // while the separator stays enabled.
        strip_->of_setenabled("ara", false);
        QVERIFY(!item(1)->isEnabled() && !item(2)->isEnabled() && item(3)->isEnabled());
        // With duplicate captions, reading takes the first match, while setting the picture below
        // reaches the second button too.
        QCOMPARE(strip_->of_getimage("aRa"), "a.ico");
        strip_->of_setimage("Ara", "c.ico");
        QCOMPARE(item(2)->of_getimage(), "c.ico");
        // A caption that no item has gives an empty picture name.
        QCOMPARE(strip_->of_getimage("Sor"), "");
    }

    void aClickNeedsPressAndReleaseInside() {
        strip_->of_additem("Ara", "a.ico");
        strip_->of_additem("Ses", "a.ico");
        show();
        const QPoint inside = at(1, {10, 10}), other = at(2, {10, 10}), outside(400, 50);

        move(inside);
        // Looks at the first two entries alone, since further moves may follow them.
        QCOMPARE(takeEvents().mid(0, 2), QStringList({"enter Ara", "move Ara"}));
        press(inside);
        release(inside);
        QCOMPARE(takeEvents().last(), "click Ara");
        press(inside);  // again without a move in between
        release(inside);
        QCOMPARE(takeEvents(), QStringList("click Ara"));
        // A completed click makes the button forget the pointer, so the next move counts as
        // entering again. The shift by one pixel makes it a real move.
        move(inside + QPoint(1, 0));
        QCOMPARE(takeEvents(), QStringList({"enter Ara", "move Ara"}));

        // Leaving with the button held does not cancel the press; coming back before the release
        // still gives one click.
        press(inside);
        move(outside);
        move(inside);
        release(inside);
        QCOMPARE(takeEvents().filter("click"), QStringList("click Ara"));

        // A release over another item is a click for neither of the two.
        press(inside);
        move(other);
        release(other);
        QVERIFY(takeEvents().filter("click").isEmpty());

        move(inside);
        takeEvents();
        move(outside);
        // The item left behind reports one last move before its leave.
        QCOMPARE(takeEvents(), QStringList({"move Ara", "leave Ara"}));

        strip_->of_setenabled("Ara", false);
        move(inside);
        press(inside);
        release(inside);
        QVERIFY(takeEvents().isEmpty());
    }

    void aPressEndsWhenThePointerIsTakenAway() {
        strip_->of_additem("Ara", "a.ico");
        show();
        // The cast holds because item 1 was made by of_additem() and is a button, not a separator.
        const auto* button = static_cast<u_cst_toolbarstripbutton*>(item(1));
        // Two ways to lose the pointer without a release: a Leave event delivered by hand, and the
        // strip being disabled for a moment. Both must drop the capture, so that the late release
        // is no click.
        const std::function<void()> ways[] = {[&] {
                                                  QEvent leave(QEvent::Leave);
                                                  QApplication::sendEvent(item(1), &leave);
                                              },
                                              [&] {
                                                  strip_->setEnabled(false);
                                                  strip_->setEnabled(true);
                                              }};
        QPoint inside = at(1, {10, 10});
        for (const auto& takeAway : ways) {
            // Shifts by a pixel in each round, so the pointer really moves and the button notices
            // it again.
            move(inside += QPoint(1, 0));
            press(inside);
            QVERIFY(button->of_ismousecaptured());
            takeAway();
            QVERIFY(!button->of_ismousecaptured());
            release(inside);
            QVERIFY(takeEvents().filter("click").isEmpty());
        }
    }

    void eventsComeInTheirOrder() {
        // Lies below the tested strip and reports only its moves. Like the header, it is a local
        // child of the window and leaves it when the case ends, before the window is destroyed.
        u_cst_toolbarstrip other(window_.get(), "other");
        other.place(0, 110, 3000, 104);
        other.of_additem("Ses", "a.ico");
        other.setShown(true);
        other.ue_mousemove.connect(
            [this](const QString& name, int, int) { events_ << "move " + name; });
        u_cst_xpheader header(window_.get(), "header");
        header.place(0, 220, 3000, 104);
        header.mouseenter.connect([this] { events_ << "enter header"; });
        strip_->of_additem("Ara", "a.ico");
        show();
        const std::pair<QWidget*, const char*> cases[] = {{&other, "move Ses"},
                                                          {&header, "enter header"}};
        for (const auto& [next, event] : cases) {
            move(at(1, {10, 10}));
            takeEvents();
            move(next->pos() + QPoint(10, 10));
            // The number of repeated moves is of no interest. Dropping duplicates keeps the first
            // of each entry, and with it the order: the old item's leave must precede the news
            // from the next widget.
            events_.removeDuplicates();
            QCOMPARE(takeEvents(), QStringList({"move Ara", "leave Ara", event}));
        }
        // All at once, as after a pause of the program.
        mouse::park(window_.get());
        takeEvents();
        // Goes straight to the item instead of through the window helpers; the enter must still
        // come before the move and the click.
        QTest::mouseMove(item(1), {10, 10});
        QTest::mouseClick(item(1), Qt::LeftButton, {}, {10, 10});
        events_.removeDuplicates();
        QCOMPARE(takeEvents(), QStringList({"enter Ara", "move Ara", "click Ara"}));
    }

    void aHandlerMayDestroyWhatThePointerGoesTo() {
        strip_->of_additem("Ara", "a.ico");
        show();
        auto* panel = new QWidget(window_.get());
        auto* button = new QWidget(panel);
        panel->setGeometry(200, 40, 100, 40);
        panel->show();
        // Deleting the panel also deletes the button inside it, the very widget the pointer is
        // heading for. The exchange nulls the pointer first, so a second leave would delete
        // nothing, and it shows afterwards that the handler ran.
        strip_->ue_mouseleave.connect(
            [&](const QString&) { delete std::exchange(panel, nullptr); });
        move(at(1, {10, 10}));
        move(button->mapTo(window_.get(), QPoint(5, 5)));
        QVERIFY(!panel);
    }

    void looksFollowThePointer_data() {
        // The order of the columns must match the order in which each row streams its colours.
        for (const char* column : {"edge", "idle", "end", "hover", "pressed", "border", "line"})
            QTest::addColumn<QColor>(column);
        const QColor hover(255, 244, 204), pressed(254, 145, 78);
        // The row's tag doubles as the theme name that the case passes to of_settheme().
        QTest::newRow("Blue") << QColor(4, 56, 148) << QColor(221, 236, 254)
                              << QColor(129, 169, 226) << hover << pressed << QColor(0, 0, 128)
                              << QColor(106, 140, 203);
        QTest::newRow("Silver") << QColor(112, 111, 145) << QColor(243, 244, 250)
                                << QColor(153, 151, 181) << hover << pressed << QColor(75, 75, 111)
                                << QColor(110, 109, 143);
        QTest::newRow("Olive") << QColor(99, 122, 68) << QColor(244, 247, 222)
                               << QColor(183, 198, 145) << hover << pressed << QColor(63, 93, 56)
                               << QColor(96, 128, 88);
        for (const char* theme : {"Classic", "Default"})
            QTest::newRow(theme) << QColor(128, 128, 128) << QColor(245, 244, 242)
                                 << QColor(213, 210, 202) << QColor(182, 189, 210)
                                 << QColor(133, 146, 181) << QColor(10, 36, 106)
                                 << QColor(166, 166, 166);
    }
    void looksFollowThePointer() {
        QFETCH(QColor, idle);
        QFETCH(QColor, end);
        QFETCH(QColor, hover);
        QFETCH(QColor, pressed);
        QFETCH(QColor, border);
        strip_->of_settheme(QTest::currentDataTag());
        strip_->of_additem("Ara", "a.ico");
        strip_->of_additem("Ses", "a.ico");
        strip_->of_addseparator();
        show();
        QTEST(strip_->grab().toImage().pixelColor(0, 0), "edge");
        QTEST(pixel(3, {2, 3}), "line");
        QCOMPARE(pixel(3, {3, 3}), QColor(Qt::white));
        QCOMPARE(pixel(3, {2, 0}), idle);
        // The last of 22 rows is one step short of the second colour.
        QCOMPARE(pixel(1, {0, 21}).red(), (idle.red() + 21 * end.red()) / 22);

        const QPoint inside = at(1, {10, 10}), outside(400, 50);
        // The first row inside the frame; without a frame it is the second of the gradient.
        QCOMPARE(pixel(1, {0, 0}), idle);
        move(inside);
        QCOMPARE(pixel(1, {0, 0}), border);
        QCOMPARE(pixel(1, {1, 1}), hover);
        QCOMPARE(pixel(2, {0, 0}), idle);
        press(inside);
        QCOMPARE(pixel(1, {1, 1}), pressed);
        // A held button falls back to the hover colour while the pointer is outside, and looks
        // pressed again on its return.
        move(outside);
        QCOMPARE(pixel(1, {1, 1}), hover);
        move(inside);
        QCOMPARE(pixel(1, {1, 1}), pressed);
        release(inside);
        // The release resets the look to idle although the pointer is still over the button, in
        // step with the fresh enter that the next move reports.
        QCOMPARE(pixel(1, {0, 0}), idle);
    }

    void linesAreEquallyThickAtEveryScale() {
        strip_->of_settheme("Blue");
        strip_->of_displayraisedborder(true);
        for (int i = 0; i < 4; ++i) {  // at odd and even pixels
            strip_->of_additem("Ara", "a.ico");
            strip_->of_addseparator();
        }
        strip_->of_reorganize();
        show();
        const QColor frame(0, 0, 128), line(106, 140, 203), cap(59, 97, 156);
        const QPoint across(1, 0), down(0, 1);
        // Odd numbers are the buttons, as each is followed by a separator.
        for (const int hovered : {1, 3, 5, 7}) {
            move(at(hovered, {10, 10}));
            for (const double scale : {1.0, 1.5, 2.0}) {
                const QImage image = drawn(strip_, scale);
                // The item is a direct child of the strip, so its geometry scales straight into
                // the strip's image.
                const QPoint middle = item(hovered)->geometry().center() * scale;
                const QPoint row(0, middle.y()), column(middle.x(), 0);
                // Rounds down to whole pixels: scales 1.0, 1.5 and 2.0 give lines of 1, 1 and 2.
                const int thickness = int(scale);
                // A row through the middle crosses the two sides of the hovered frame, four
                // separators, each a dark line and a white one, and the strip's right edge once.
                // The bottom edge fills the whole last row.
                QCOMPARE(runs(image, row, across, frame), QList<int>(2, thickness));
                QCOMPARE(runs(image, column, down, frame), QList<int>(2, thickness));
                QCOMPARE(runs(image, row, across, line), QList<int>(4, thickness));
                QCOMPARE(runs(image, row, across, Qt::white), QList<int>(4, thickness));
                QCOMPARE(runs(image, row, across, cap), QList<int>(1, thickness));
                QCOMPARE(runs(image, {0, image.height() - 1}, across, cap), QList{image.width()});
            }
        }
    }

    void picturesAreSharpMaskedAndGreyed() {
        const QTemporaryDir folder;
        QFile svg(folder.filePath("a.svg"));
        QVERIFY(svg.open(QIODevice::WriteOnly));
        // A red bar 2 wide over the full height. Two buttons show it, so a row crosses two runs,
        // of 2, 3 and 4 pixels at the three scales; a blurred edge would shorten or break them.
        svg.write("<svg viewBox='0 0 16 16'><path d='M2 0h2v16h-2z' fill='#f00'/></svg>");
        svg.close();
        QImage bitmap(16, 16, QImage::Format_RGB32);
        // This grey is the colour to be masked out; the single red pixel marks the picture's
        // corner.
        bitmap.fill(QColor(192, 192, 192));
        bitmap.setPixelColor(0, 0, Qt::red);
        QVERIFY(bitmap.save(folder.filePath("b.bmp")));
        strip_->of_additem("Çizim", svg.fileName());
        strip_->of_additem("Çizim", svg.fileName());
        strip_->of_additem("Resim", folder.filePath("b.bmp"));
        show();

        for (const double scale : {1.0, 1.5, 2.0}) {
            QCOMPARE(runs(drawn(strip_, scale), QPoint(0, 13) * scale, {1, 0}, Qt::red),
                     QList<int>(2, int(2 * scale)));
        }
        QCOMPARE(pixel(3, {3, 3}), QColor(Qt::red));
        // The picture starts at (3, 3), so (4, 3) is a masked pixel. It must equal the bare
        // gradient of the same row.
        QCOMPARE(pixel(3, {4, 3}), pixel(3, {0, 3}));
        strip_->of_setenabled("Resim", false);
        const QColor grey = pixel(3, {3, 3});
        // Greying turns pure red into about 191 red and 64 green, give or take one for rounding.
        // The masked pixel beside it still shows the background.
        QVERIFY(qAbs(grey.red() - 191) <= 1 && qAbs(grey.green() - 64) <= 1);
        QCOMPARE(pixel(3, {4, 3}), pixel(3, {0, 3}));
    }

    void aTipNamesTheButton() {
        strip_->of_additem("Rastgele Ayet", "a.ico");
        show();
        // Qt normally shows tips in active windows only, so being exposed is not enough here.
        QVERIFY(QTest::qWaitForWindowActive(window_.get()));
        move(at(1, {10, 10}));
        QTRY_COMPARE(tipText(), "Rastgele Ayet");
    }

    void repaintsWhatHasChanged() {
        strip_->of_additem("Ara", "a.ico");
        strip_->of_additem("Ses", "a.ico");
        show();
        Paints paints;
        // The filters go on after show(), so the first painting of the window is not counted.
        for (QWidget* widget : QList<QWidget*>{strip_, item(1), item(2)})
            widget->installEventFilter(&paints);
        move(at(1, {10, 10}));
        QTRY_VERIFY(!paints.painted.isEmpty());
        // Hovering repaints the one button, neither its neighbour nor the strip beneath.
        QCOMPARE(paints.painted, QSet<QObject*>{item(1)});
        strip_->of_settheme("Silver");
        QTRY_COMPARE(paints.painted.size(), 3);
    }

    void carriesControls() {
        QCOMPARE(strip_->of_addobject("kelime", window_->first), 1);
        strip_->of_addobject("", window_->last);
        // The control becomes a child of the item, yet its owner window stays the one it was
        // created with.
        QCOMPARE(window_->first.parentWidget(), item(1));
        QCOMPARE(window_->first.ownerWindow(), window_.get());
        QCOMPARE(QPoint(window_->first.unitX(), window_->first.unitY()), QPoint(0, 2));
        show();
        QVERIFY(window_->first.isVisible());
        // The caption's share of the width, known once the item is shown. The control starts 8
        // after it, and 12 more follow its 200, hence the 20 in the item's width.
        const int edge = window_->first.unitX() - 8;
        QVERIFY(edge > 100);
        QCOMPARE(item(1)->unitWidth(), edge + 20 + 200);
        QCOMPARE(window_->last.unitX(), 9);

        // The pointer comes in over the carried control; a click beside it names the caption.
        move(at(1, {item(1)->width() - 20, 10}));
        // Over the carried control the strip reports the control's own name instead of the
        // caption, and the item shows no hover frame.
        QCOMPARE(takeEvents().mid(0, 2), QStringList({"enter first", "move first"}));
        QCOMPARE(pixel(1, {0, 0}), QColor(244, 247, 222));
        press(at(1, {3, 10}));
        release(at(1, {3, 10}));
        QCOMPARE(takeEvents().last(), "click kelime");
    }

    void aCarriedControlMayGoFirst() {
        auto control = std::make_unique<LineEdit>(window_.get(), "brief");
        control->place(0, 0, 200, 80);
        strip_->of_addobject("", *control);
        show();
        // Without a caption the control stands at 9, so the item is 9 + 200 + 12 wide.
        QCOMPARE(item(1)->unitWidth(), 21 + 200);
        control.reset();
        // Asks for a new layout after the control has been destroyed. The item must have forgotten
        // it and shrink to its bare margins of 21.
        strip_->of_displaytext(false);
        QTRY_COMPARE(item(1)->unitWidth(), 21);
    }

    void borders() {
        strip_->place(0, 0, 400, 104);
        // Hides the member of the same name: here the point is in the strip's own pixels.
        const auto at = [&](int x, int y) { return strip_->grab().toImage().pixelColor(x, y); };
        const int right = strip_->width() - 1, bottom = strip_->height() - 1;
        const QColor border(99, 122, 68), top(244, 247, 222);
        QCOMPARE(at(0, 0), border);
        QCOMPARE(at(right, bottom), border);
        strip_->of_displayraisedborder(false);
        QCOMPARE(at(0, 0), top);
        strip_->of_displayraisedborder(true);
        // A raised border leaves out the top left corner and runs along the right and bottom edges
        // alone.
        QCOMPARE(at(0, 0), top);
        // At every width the lines run along the last column and row.
        for (int width = 400; width < 410; ++width) {
            // Widths that differ by one unit can round to different pixel widths, so the last
            // column is looked up anew each time. The height does not change, so bottom stays
            // valid.
            strip_->place(2, 0, width, 104);
            QCOMPARE(at(strip_->width() - 1, bottom), border);
            QCOMPARE(at(strip_->width() - 1, 0), border);
            QCOMPARE(at(0, bottom), border);
        }
        strip_->of_displayborder(true);
        QCOMPARE(at(0, 0), border);
        strip_->of_setstyle(GradientPainter::vistaembossed);
        // This style shows the window's own background here instead of the theme's gradient.
        QCOMPARE(at(5, 5), window_->palette().color(QPalette::Window));
    }

    void anItemWithoutStripDrawsNothing() {
        u_cst_toolbarstripseparator separator(nullptr);
        QImage image(10, 10, QImage::Format_RGB32);
        image.fill(Qt::gray);
        // Copied before the painter opens the image, so later drawing cannot reach the copy.
        const QImage before = image;
        QPainter painter(&image);
        // Without a strip there is no theme to ask for colours; painting must still return 1 and
        // leave the image untouched.
        QCOMPARE(separator.onpaint(DeviceContext(&painter)), 1);
        QCOMPARE(image, before);
        QCOMPARE(separator.of_gettext(), "");
    }
};

// Supplies main() with an application object and runs the private slots. The moc output is
// included below because the Q_OBJECT class is defined in a source file, not a header.
QTEST_MAIN(TestToolbarStrip)
#include "tst_toolbarstrip.moc"
