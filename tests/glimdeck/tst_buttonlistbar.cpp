/*
 * Drives a bar of buttons in a shown window with simulated mouse input, then checks its geometry,
 * its drawn pixels and the order of its signals. init() gives a test its own window and records
 * selection changes as text such as "0>2", which takeEvents() hands out and clears. Layout runs
 * later from the event loop, so a test lets events run, waits with QTRY_COMPARE, or checks what
 * must hold before that. Colours are read from a picture drawn for the purpose, not from the
 * screen.
 */
#include <QtTest>
#include <QtWidgets>

#include "glimdeck/buttonbar/u_cst_buttonlistbar.h"
#include "runtime/draw/colours.h"
#include "runtime/draw/units.h"
#include "support/host_window.h"
#include "support/mouse.h"
#include "support/painting.h"

namespace {
using Bar = u_cst_buttonlistbar;
using Painter = n_cst_buttonlistbar_gradient;

/// With a bar of 200 by 300 pixels.
struct TestWindow : HostWindow {
    // A pixel is about 4.57 units across and 4 down, so 914 units come to 200 pixels and 1200 to
    // 300. Most positions expected below rest on this size.
    TestWindow() : HostWindow(1600, 1400) { bar->place(0, 0, 914, 1200); }
    std::unique_ptr<Bar> bar = std::make_unique<Bar>(this, "bar");
};

constexpr QPoint kUpBand(100, 4), kDownBand(100, 295), kOutside(250, 150);

QImage white() { return plainPicture(Qt::white, {200, 100}); }
}  // namespace

class TestButtonListBar : public QObject {
    Q_OBJECT

    QPointer<TestWindow> window_;
    Bar* bar_ = nullptr;
    QStringList events_;
    QTemporaryDir folder_;

    QString picture(QColor colour) const {
        return writePicture(folder_.filePath(colour.name().mid(1) + ".png"), colour);
    }
    /// Without captions, so that each is 36 pixels high in any font.
    void add(int count) {
        const QString red = picture(Qt::red);
        while (count--)
            bar_->of_additem("", red);
        // Adding only asks for a new layout; events have to run before a test can read an outline.
        QCoreApplication::processEvents();
    }
    // Empty for a number past the last button, which is what ends the loop in looks().
    QRect outline(int number) const { return bar_->button(number).ast_point; }
    QPoint middle(int number) const { return outline(number).center(); }
    QColor pixel(QPoint point) const { return drawn(bar_).pixelColor(point); }
    QColor slot(const QString& name) const { return colours::resolve(bar_->of_getcolor(name)); }
    /// The slots that fill the buttons on the screen, told by their first rows.
    QString looks() const {
        const QImage image = drawn(bar_);
        QStringList all;
        for (int number = 1; !outline(number).isEmpty(); ++number) {
            // Twenty pixels in, on the first row of the fill, neither picture nor caption covers
            // the gradient, so the colour there is the first of its slot, such as SELECTED1. A
            // button that matches none of the three stays "-", as plain and disabled ones do.
            const QColor fill = image.pixelColor(outline(number).topLeft() + QPoint(20, 0));
            all << "-";
            for (const QString name : {"HOVER", "SELECTED", "HOVERSELECTED"}) {
                if (fill == slot(name + '1')) all.last() = name;
            }
        }
        return all.join(' ');
    }
    /// The bands that are shown.
    QString bands() const {
        // childAt() passes over hidden children, so a band that exists but is hidden adds nothing
        // here.
        return QString(bar_->childAt(kUpBand) ? "^" : "") + (bar_->childAt(kDownBand) ? "v" : "");
    }
    QString takeEvents() { return std::exchange(events_, {}).join(' '); }
    // Records "from?to" when the bar asks, and passes back the answer for that target: 1 lets the
    // selection go on, while 0 and 2 refuse it in the tests below.
    void answerChanging(std::function<int(int to)> answer) {
        bar_->selectionchanging.connect([this, answer](int from, int to) {
            events_ << QString("%1?%2").arg(from).arg(to);
            return answer(to);
        });
    }

  private slots:
    // The pointer is parked because one left over the bar by the test before would hover a button.
    // The record is emptied last, so that nothing from start-up shows in a test.
    void init() {
        window_ = new TestWindow;
        bar_ = window_->bar.get();
        bar_->of_settheme("Blue");
        bar_->selectionchanged.connect(
            [this](int from, int to) { events_ << QString("%1>%2").arg(from).arg(to); });
        window_->setShown(true);
        QVERIFY(QTest::qWaitForWindowExposed(window_));
        mouse::park(window_);
        events_.clear();
    }
    // A test may have destroyed the window already; the QPointer is then null, and deleting null
    // does nothing.
    void cleanup() { delete window_; }

    void textIsInPixels() {
        Painter painter;
        const auto write = [&](const Painter::Text& text, int result = 1) {
            QImage image = white();
            QPainter canvas(&image);
            const DeviceContext hdc(&canvas);
            painter.of_sethdc(&hdc);
            if (painter.of_drawtext(bar_, text) != result) return QRect(-1, -1, 1, 1);
            return difference(image, white());
        };
        Painter::Text text{.text = "Öğüt", .font = "tahoma", .size = 11, .x = 10, .y = 50};
        text.right = 190;
        text.wordwrap = true;
        const QRect left = write(text);
        // il_newwidth and il_newheight are the right and bottom edges of the measured text, not
        // its size, so the origin (10, 50) is taken off. The limits below therefore mean a word
        // under 40 pixels wide and under 20 high.
        QVERIFY(QRect(10, 50, painter.il_newwidth - 10, painter.il_newheight - 50).contains(left));
        QVERIFY(painter.il_newwidth < 50 && painter.il_newheight < 70);

        text.align = Painter::align_center;
        text.displayshadow = true;
        const QRect centred = write(text);
        QVERIFY(qAbs(centred.center().x() - 100) <= 2 && centred.height() == left.height());
        QCOMPARE(painter.il_newwidth, 190);
        text.wordwrap = false;
        QCOMPARE(write(text), left);
        text.elipse = true;  // not measured, so it has no room
        QCOMPARE(write(text), QRect());
        QCOMPARE(painter.il_newheight, 0);

        QCOMPARE(write({.text = "  ", .bottom = 7}, 0), QRect());
        QCOMPARE(QSize(painter.il_newwidth, painter.il_newheight), QSize(1, 7));
    }

    void stacksTheButtons() {
        for (const char* caption : {" ", "Meâl", "Bir satıra sığmayacak kadar uzun bir başlık"})
            bar_->of_additem(caption, "");
        // A blank caption takes no line, so the button is its picture size of 24 plus 12, that is
        // 36. The next starts 2 pixels below, at 5 + 36 + 2 = 43; the third, after a button with
        // one line, at 43 + 36 + line + 2 = 81 + line.
        QTRY_COMPARE(outline(1), QRect(10, 5, 180, 36));
        const int line = outline(2).height() - 36;
        QVERIFY(line >= 11);
        QCOMPARE(outline(2).top(), 43);
        QCOMPARE(outline(3), QRect(10, 81 + line, 180, 36 + 2 * line));

        const auto hit = [&](int x, int y) {
            return bar_->of_indexfrompoint(units::fromPixelsX(x), units::fromPixelsY(y));
        };
        const int cases[][3] = {{10, 5, 1},    {189, 40, 1},  {9, 20, -1}, {190, 20, -1},
                                {100, 41, -1}, {100, 42, -1}, {100, 43, 2}};
        for (const auto& [x, y, number] : cases)
            QCOMPARE(hit(x, y), number);

        // A hit test does not wait for the layout, nor make it forgotten.
        bar_->of_setsize(Bar::xlarge);
        // Row 60 belonged to the second button before. At xlarge a button without a caption is 60
        // high, so the first covers rows 5 to 64, and the answer must go by that although no
        // layout has run.
        QCOMPARE(hit(100, 60), 1);
        bar_->setUnitWidth(units::fromPixelsX(340));
        mouse::move(bar_, {300, 80});
        QCOMPARE(bar_->hoveredButton(), 2);
        QCOMPARE(outline(3).size(), QSize(320, 60 + line));
    }

    void pictures() {
        QCOMPARE(bar_->of_addimage(picture(Qt::green)), 1);
        bar_->of_additem("", folder_.filePath("none.png"));
        bar_->of_additem("", picture(Qt::red));
        // Pictures of items are numbered in the same list, even when the file is missing. They
        // take 2 and 3, so the green picture gets 4 this time and not its earlier 1.
        QCOMPARE(bar_->of_addimage(picture(Qt::green)), 4);
        QCOMPARE(areaOf(drawn(bar_), Qt::green), QRect());
        // Button 2 starts at 5 + (size + 12) + 2, with its picture 4 below: for 16 that gives 35 +
        // 4 = 39, and x = (200 - 16) / 2 = 92. At 30 the room grows, which leads to (85, 53), but
        // the picture drawn there stays at 24.
        const struct {
            int size;
            QRect area;
        } cases[] = {{16, {92, 39, 16, 16}}, {36, {82, 59, 36, 36}}, {48, {76, 71, 48, 48}},
                     {20, {90, 43, 20, 20}}, {24, {88, 47, 24, 24}}, {30, {85, 53, 24, 24}}};
        for (const auto& [size, area] : cases) {
            bar_->of_setsize(size);
            QCOMPARE(areaOf(drawn(bar_), Qt::red), area);
        }
        bar_->of_setenabled(2, false);
        const QColor greyed = pixel(middle(2));
        // Halfway between pure red and a middle grey: (255 + 128) / 2 = 191 and (0 + 128) / 2 =
        // 64, with one to spare for rounding.
        QVERIFY(qAbs(greyed.red() - 191) <= 1 && qAbs(greyed.green() - 64) <= 1);
    }

    void picturesStandInTheMiddle() {
        // Both pictures go to the same file, so the first button can show 12 by 24 only if
        // of_additem() has read it before the second is written.
        for (const QSize size : {QSize(12, 24), QSize(24, 12)})
            bar_->of_additem("", writePicture(folder_.filePath("long.png"), Qt::red, size));
        QCoreApplication::processEvents();
        const QImage image = drawn(bar_);
        QCOMPARE(areaOf(image.copy(outline(1)), Qt::red), QRect(84, 4, 12, 24));
        QCOMPARE(areaOf(image.copy(outline(2)), Qt::red), QRect(78, 10, 24, 12));
    }

    void captions() {
        bar_->of_settheme("Classic");
        bar_->of_additem("Şerh", "");
        const auto ink = [&] {
            const QImage caption = drawn(bar_).copy(20, 35, 160, 13);
            int darkest = 255, sum = 0;
            for (int dot = 0; dot < 160 * 13; ++dot) {
                const int grey = qGray(caption.pixel(dot % 160, dot / 160));
                darkest = qMin(darkest, grey);
                sum += 255 - grey;
            }
            return std::pair(darkest, sum);
        };
        const auto plain = ink();
        QVERIFY(plain.first < 100);
        bar_->ib_boldselected = true;
        QCOMPARE(ink(), plain);
        bar_->of_selectbutton(1);
        const int bold = ink().second;
        bar_->ib_boldselected = false;
        QVERIFY(ink().second < bold);
        bar_->of_setenabled(1, false);
        QVERIFY(ink().first >= 100 && ink().first < 200);
    }

    void themes() {
        QCOMPARE(Bar(nullptr, "new").of_gettheme(), Bar::classic);
        add(2);
        bar_->of_selectbutton(1);
        mouse::move(bar_, middle(2));
        // A QColor made from a number reads it as 0xRRGGBB and is opaque. The case of a theme's
        // name does not matter, but a leading space does: " Blue" gets the grey border 0x808080.
        const struct {
            const char* name;
            QColor border, background, outline, selected, hovered;
        } cases[] = {
            {"blue", 0x6c8ab5, 0x7aa1e6, 0x043894, 0xf7db7c, 0xffffdc},
            {"Silver", 0x706f91, 0xc4c8d4, 0x706f91, 0xfbe694, 0xffffdc},
            {"OLIVE", 0x637a44, 0xccd9ad, 0x637a44, 0xfbe694, 0xffffdc},
            {" Blue", 0x808080, 0xffffff, 0x808080, 0xd4d5d8, 0xb6bdd2},
            {"Default", 0x808080, 0xffffff, 0x808080, 0xd4d5d8, 0xffffff},
        };
        for (const auto& theme : cases) {
            bar_->of_settheme(theme.name);
            QCOMPARE(pixel({199, 299}), theme.border);
            QCOMPARE(pixel({1, 1}), theme.background);
            // The outline runs one pixel outside the button's rectangle at the left and top, 9 and
            // 4, but on its last column and row at the right and bottom, 189 and 40.
            for (const QPoint side : {QPoint(9, 20), {189, 20}, {30, 4}, {30, 40}})
                QCOMPARE(pixel(side), theme.outline);
            QCOMPARE(pixel({30, 5}), theme.selected);
            QCOMPARE(pixel({30, 43}), theme.hovered);
        }
        bar_->of_settheme(12345);
        QCOMPARE(pixel({30, 43}), Qt::black);
    }

    void theFillMeetsItsOutlineAtEveryScale() {
        add(2);
        bar_->of_selectbutton(1);
        for (const double scale : {1.0, 1.25, 1.5, 2.0}) {
            const QImage image = drawn(bar_, scale);
            int rows = 0;  // of the outline, down the side of the picture
            // A line is one device pixel thick up to a scale of 1.5 and two at 2.0. Once the top
            // line is complete, each row before the bottom line has to be fill, with no background
            // between them. The loop reaches past the top of button 2, but that one is neither
            // selected nor hovered and adds no outline to the count.
            for (int y = 0; y < 45 * scale; ++y) {
                const QColor colour = image.pixelColor(40, y);
                rows += colour == slot("ITEMBORDER");
                // The background is blue, and the fill has little of that.
                if (rows == int(scale) && colour != slot("ITEMBORDER"))
                    QVERIFY(colour.blue() < 130);
            }
            QCOMPARE(rows, 2 * int(scale));
        }
    }

    void hovering() {
        add(3);
        bar_->mouseenter.connect([this] { events_ << "in"; });
        bar_->mouseleave.connect([this] { events_ << "out"; });
        bar_->of_selectbutton(2);
        bar_->of_setenabled(3, false);
        takeEvents();
        // The index is a button's number, -1 over the bar but on no enabled button, and 0 outside.
        // Rows 0 to 8 and 292 to 299 count as outside even though three buttons need no bands, so
        // {100, 8} brings "out" and {100, 291} "in".
        const struct {
            QPoint point;
            int index;
            const char *looks, *events;
        } way[] = {
            {middle(1), 1, "HOVER SELECTED -", "in"}, {middle(2), 2, "- HOVERSELECTED -", ""},
            {middle(3), -1, "- SELECTED -", ""},      {{100, 9}, 1, "HOVER SELECTED -", ""},
            {{100, 8}, 0, "- SELECTED -", "out"},     {{101, 7}, 0, "- SELECTED -", ""},
            {{100, 291}, -1, "- SELECTED -", "in"},   {{100, 292}, 0, "- SELECTED -", "out"},
            {middle(1), 1, "HOVER SELECTED -", "in"}, {kOutside, 0, "- SELECTED -", "out"},
        };
        for (const auto& step : way) {
            mouse::move(bar_, step.point);
            QCoreApplication::processEvents();
            QCOMPARE(bar_->hoveredButton(), step.index);
            QCOMPARE(looks(), step.looks);
            QCOMPARE(takeEvents(), step.events);
        }
    }

    void aQuickReturnIsToldInItsOrder() {
        add(1);
        bar_->mouseenter.connect([this] { events_ << "in"; });
        bar_->mouseleave.connect([this] { events_ << "out"; });
        mouse::move(bar_, middle(1));
        // The pointer is back before the leaving has been told.
        bar_->setEnabled(false);
        bar_->setEnabled(true);
        mouse::move(bar_, middle(1) + QPoint(1, 0));
        QCOMPARE(takeEvents(), "in out in");
        QCOMPARE(looks(), "HOVER");
    }

    void hoveringRepaintsOnlyWhatChanges() {
        add(5);
        mouse::move(bar_, middle(1));
        const QImage before = drawn(bar_);
        // Paints still pending must pass before the filter is installed, or they would be taken
        // for the work of the moves.
        QCoreApplication::processEvents();
        Paints repainted;
        bar_->installEventFilter(&repainted);
        mouse::move(bar_, middle(1) + QPoint(5, 5));
        QCoreApplication::processEvents();
        QVERIFY(repainted.region.isEmpty());
        mouse::move(bar_, middle(2));
        QTRY_VERIFY(!repainted.region.isEmpty());
        const QRect area = repainted.region.boundingRect();
        QCOMPARE(area, difference(before, drawn(bar_)));
    }

    void clickingSelects() {
        add(3);
        mouse::click(bar_, middle(2));  // a tap
        QCOMPARE(takeEvents(), "0>2");
        QCOMPARE(looks(), "- SELECTED -");

        answerChanging([](int to) { return to == 3 ? 2 : 1; });
        mouse::doubleClick(bar_, middle(1));
        // A double click selects twice, and the second time the bar asks and tells again although
        // button 1 is already selected.
        QCOMPARE(takeEvents(), "2?1 2>1 1?1 1>1");
        mouse::click(bar_, middle(3));
        QCOMPARE(takeEvents(), "1?3");
        QCOMPARE(looks(), "SELECTED - HOVER");

        // It is the release that counts.
        mouse::press(bar_, middle(1));
        QCOMPARE(looks(), "HOVERSELECTED - -");
        mouse::move(bar_, middle(2));
        mouse::release(bar_, middle(2));
        QCOMPARE(takeEvents(), "1?2 1>2");
        mouse::press(bar_, middle(1));
        mouse::move(bar_, kOutside);
        mouse::release(bar_, kOutside);
        mouse::click(bar_, middle(1), Qt::RightButton);
        mouse::click(bar_, {100, 200});
        mouse::move(bar_, middle(1));
        bar_->of_setenabled(1, false);
        mouse::click(bar_, middle(1));
        QCOMPARE(takeEvents(), "");
    }

    void selectingByCall() {
        for (const char* caption : {"Öğüt", "öğüt", "Şerh"})
            bar_->of_additem(caption, "");
        QCOMPARE(bar_->of_selectbutton("ÖĞÜT"), 1);
        QCOMPARE(takeEvents(), "0>1");
        bar_->of_setenabled("öğüt", false);
        // The two overloads answer differently: the number of a disabled button gives 0, but a
        // caption gives 1 even when its button is disabled or does not exist. Neither tells of a
        // change.
        QCOMPARE(bar_->of_selectbutton(1), 0);
        QCOMPARE(bar_->of_selectbutton("öğüt"), 1);
        QCOMPARE(bar_->of_selectbutton("yok"), 1);
        QCOMPARE(takeEvents(), "");
        QTRY_COMPARE(looks(), "SELECTED - -");

        answerChanging([this](int to) { return to == 2 ? bar_->of_selectbutton(3) : 1; });
        bar_->of_selectbutton(2);
        // The inner selection runs to its end while the outer one waits for its answer. The outer
        // then goes on from the button selected by now, hence "3>2" and not "1>2".
        QCOMPARE(takeEvents(), "1?2 1?3 1>3 3>2");
        QCOMPARE(looks(), "- SELECTED -");
        answerChanging([](int) { return 0; });
        QCOMPARE(bar_->of_selectbutton(3), 1);
        QCOMPARE(bar_->selectedButton(), 2);
    }

    void badNumbers() {
        add(12);
        const QImage before = drawn(bar_);
        for (const int number : {INT_MIN, -1, 0, 13, INT_MAX}) {
            QCOMPARE(bar_->of_selectbutton(number), 0);
            QCOMPARE(bar_->of_setenabled(number, true), 1);
            QCOMPARE(bar_->of_mouseover(number), 1);
            QCOMPARE(bar_->of_gettext(number), "");
        }
        QCOMPARE(drawn(bar_), before);
        // These values need only be survived. Nothing is compared until the medium size and the
        // usual start of 20 units, 5 pixels, are back; then the bar must look as it did before.
        for (const int number : {INT_MIN, 0, INT_MAX}) {
            bar_->of_setsize(number);
            bar_->of_reorganize(number);
            bar_->of_setscrollspeed(number);
            drawn(bar_);
            for (const QPoint point : {kUpBand, kDownBand, kOutside})
                mouse::move(bar_, point);
            bar_->of_indexfrompoint(number, number);
        }
        bar_->of_setsize(Bar::medium);
        bar_->of_reorganize(20);
        QTRY_COMPARE(drawn(bar_), before);
    }

    void handlersEndIt_data() {
        QTest::addColumn<QString>("event");
        QTest::addColumn<bool>("wholeWindow");
        for (const char* event : {"enter", "changing", "changed", "leave"}) {
            QTest::addRow("%s closes the window", event) << event << true;
            QTest::addRow("%s destroys the bar", event) << event << false;
        }
    }
    void handlersEndIt() {
        QFETCH(QString, event);
        QFETCH(bool, wholeWindow);
        add(2);
        const QPointer<Bar> alive(bar_);
        const auto end = [&](auto...) {
            wholeWindow ? void(window_->requestClose()) : window_->bar.reset();
        };
        if (event == "enter") bar_->mouseenter.connect(end);
        // The comma operator ends the bar first and then still answers 1, so the bar is told to go
        // on when it may no longer exist.
        if (event == "changing") answerChanging([&](int) { return end(), 1; });
        if (event == "changed") bar_->selectionchanged.connect(end);
        if (event == "leave") bar_->mouseleave.connect(end);
        // A click first brings the pointer onto the bar, so it passes through enter, changing and
        // changed; the leaving needs one more move.
        mouse::click(bar_, middle(1));
        if (event == "leave") mouse::move(bar_, kOutside);
        QTRY_VERIFY(!alive);
    }

    void bandsShowWhereThereIsMore() {
        QTRY_COMPARE(bands(), "");
        add(8);  // a ninth would begin at 309
        QCOMPARE(bands(), "v");
        // The lower band goes once the place of a next button, 5 + 8 * 38 = 309, is within the
        // height. At 308 it is shown, although the eighth button ends at 307.
        bar_->setUnitHeight(4 * 309);
        QTRY_VERIFY(!bar_->childAt(100, 305));
        bar_->setUnitHeight(4 * 308);
        QTRY_VERIFY(bar_->childAt(100, 305));
        QCOMPARE(bar_->childAt(100, 305)->geometry(), QRect(0, 299, 200, 9));
        bar_->place(3, 2, 912, 1202);  // where rounding takes a pixel off the bar both ways
        QCOMPARE(bar_->childAt(100, 295)->geometry().bottomRight(), bar_->rect().bottomRight());
        // 19 units make 4 pixels, one less than the usual start, which is enough for the upper
        // band. The next place is then 4 + 8 * 38 = 308, still beyond the bar; from -10 it is 294,
        // and the lower band goes.
        bar_->of_reorganize(19);
        QTRY_COMPARE(bands(), "^v");
        QCOMPARE(pixel({20, 4}), slot("SCROLLBAR"));
        bar_->of_reorganize(-40);
        QTRY_COMPARE(bands(), "^");
        QCOMPARE(outline(1).top(), -10);
    }

    void bandsMeetTheEdgesWhereverTheBarLies() {
        const QWidget* up = bar_->findChild<QWidget*>("uo_scrollup");
        const QWidget* down = bar_->findChild<QWidget*>("uo_scrolldown");
        // 32 units are 7 pixels across, so 32 offsets in a row meet every remainder that rounding
        // can leave. Both bands are hidden in an empty bar but keep their geometry.
        for (int offset = 0; offset < 32; ++offset) {
            bar_->place(offset, offset, 912, 1201);
            QCOMPARE(up->geometry() | down->geometry(), bar_->rect());
        }
    }

    void scrolling() {
        add(12);  // down to 459
        bar_->of_setscrollspeed(7);
        for (int round = 0; round < 2; ++round) {  // a band that has hidden works again
            mouse::move(bar_, kDownBand);
            QVERIFY(outline(1).top() < 5);
            QTRY_COMPARE(bands(), "^");
            // Scrolling stops once the place of a thirteenth button, 5 + 12 * 38 = 461, is within
            // 300: after 22 steps of 7 it is at 307, after 23 at 300.
            QCOMPARE(outline(1).top(), 5 - 23 * 7);
            mouse::click(bar_, {100, 280});
            QCOMPARE(bar_->selectedButton(), 12);
            QCOMPARE(outline(1).top(), 5 - 23 * 7);

            mouse::move(bar_, kUpBand);
            QTRY_COMPARE(bands(), "v");
            QTRY_COMPARE(outline(1).top(), 5);
        }
    }

    void scrollingEndsWithTheHover() {
        add(200);
        mouse::move(bar_, kDownBand);
        QTRY_VERIFY(outline(1).top() < -20);
        QCOMPARE(pixel({20, 295}), slot("SCROLLBARSELECTED"));
        mouse::move(bar_, {100, 150});
        const int top = outline(1).top();
        // The step is 10 pixels unless set, so the way from the start at 5 is a multiple of it.
        QCOMPARE((5 - top) % 10, 0);
        bar_->of_scrolldown();
        bar_->of_scrollup();
        QCOMPARE(outline(1).top(), top);
        QCOMPARE(bands(), "^v");

        bar_->of_settheme("Olive");
        QTRY_COMPARE(bands(), "v");
        QCOMPARE(outline(1).top(), 5);

        // A step neither waits for the layout nor makes it forgotten; and the bar may go meanwhile.
        bar_->of_setsize(Bar::small);
        mouse::move(bar_, kDownBand);
        QTRY_VERIFY(outline(1).top() < -20);
        QCOMPARE(outline(1).height(), 28);
        window_->bar.reset();
        // The pointer still rests on the band, so a step may be pending; it must not reach the bar
        // that is gone.
        QCoreApplication::processEvents();
    }

    void anEmptyBarDoesNotScroll() {
        bar_->of_reorganize(0);
        QTRY_COMPARE(bands(), "^");
        mouse::move(bar_, kUpBand);
        QCOMPARE(bar_->of_scrollup(), 1);
        QCOMPARE(bands(), "^");
    }
};

QTEST_MAIN(TestButtonListBar)
#include "tst_buttonlistbar.moc"
