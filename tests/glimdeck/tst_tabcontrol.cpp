/*
 * Drives the tab control with mouse, keyboard and direct calls in a shown window, and checks what
 * it draws, selects, closes and reports. Before each test a fresh window is built whose handlers
 * write the control's events into a shared log; taking the log empties it, so a comparison covers
 * only what happened since the last one. Captions stand for tabs, and brackets mark the one whose
 * page is visible. Many tests let a handler close tabs, move the focus or destroy the window in
 * the middle of an operation, so the order of events matters as much as the final state.
 */
#include <QtTest>
#include <QtWidgets>

#include "glimdeck/tabs/tab_styles.h"
#include "glimdeck/tabs/u_cst_tabcontrol.h"
#include "runtime/draw/units.h"
#include "runtime/window/line_edit.h"
#include "runtime/window/static_text.h"
#include "support/host_window.h"
#include "support/mouse.h"
#include "support/painting.h"
#include "support/tips.h"

namespace {
using Tabs = u_cst_tabcontrol;

struct Page : u_cst_tabpage {
    explicit Page(QWidget* parent) : u_cst_tabpage(parent) {}
    // A result other than 0 refuses the selection. The page is asked before the control's own
    // selectionchanging handlers, so a refusal here leaves no entry in the log.
    int selectionchanging(int, int) override { return refuses ? 5 : 0; }
    int selectionchanged(int, int) override {
        if (onSelected) onSelected();
        return 0;
    }
    void ue_postconstructor() override { onReady(); }
    bool refuses = false;
    // onSelected may stay empty because it is tested before the call; onReady is called untested
    // and so starts as a function that does nothing.
    std::function<void()> onSelected, onReady = [] {};
};

// Throws once its base is complete, so the base is destroyed again while of_opentab is still at
// work.
struct BrokenPage : u_cst_tabpage {
    explicit BrokenPage(QWidget* parent) : u_cst_tabpage(parent) {
        throw std::runtime_error("no page");
    }
};

struct TestWindow : HostWindow {
    TestWindow() : HostWindow(2400, 600) { tabs->place(0, 0, 1600, 400); }
    // Built before the constructor's body places it, and destroyed before the HostWindow part. A
    // test can reset the pointer to end the control while the window lives on.
    std::unique_ptr<Tabs> tabs = std::make_unique<Tabs>(this, "tabs");
};

struct FieldPage : Page {
    explicit FieldPage(QWidget* parent) : Page(parent) { field.place(0, 0, 400, 80); }
    LineEdit field{this, "field"};
};

/// The label is the first to go as the window is destroyed.
struct LabelledWindow : TestWindow {
    // Being a member of the derived class, it is already gone when the base destroys the tabs, so
    // a tabclosed handler that ran at that point would use a dead label.
    StaticText label{this, "label"};
};

// Measured from the corner of the navigation area, not from that of the whole control.
constexpr QPoint kLeftArrow(12, 11), kRightArrow(24, 11), kCross(40, 11);

// Turns an outline into one string, so that a failed comparison prints all its points at once.
QString text(const QPolygon& points) {
    QStringList pairs;
    for (const QPoint point : points)
        pairs << QString("%1,%2").arg(point.x()).arg(point.y());
    return pairs.join(' ');
}
}  // namespace

class TestTabControl : public QObject {
    Q_OBJECT

    QPointer<TestWindow> window_;
    Tabs* tabs_ = nullptr;
    QStringList events_;

    Page* open(const QString& caption, int picture = 0) {
        Page* page;
        // of_opentab creates the page and stores it in the pointer it is given, whose type decides
        // the class of the page.
        tabs_->of_opentab(page, caption, picture);
        return page;
    }
    /// One tab for each letter, with that caption.
    void openEach(const QString& letters) {
        for (const QChar letter : letters)
            open(letter);
    }
    /// Tabs of which four fit.
    void openWide(int count) {
        while (count--)
            open("Tefsir");
        const int width = Tabs::of_gettextwidth("Tefsir") + 8;
        // Room for four and a half tabs, plus the 242 units that the navigation area takes from
        // the strip. The half tab lets a test click one that is only partly in view.
        tabs_->setUnitWidth(units::fromPixelsX(4 * width + width / 2) + 242);
    }
    // The cast holds only while the pages opened through tabs_ derive from Page.
    Page* page(int number) const { return static_cast<Page*>(tabs_->of_getobject(number)); }
    QPoint middle(int number) const {
        // The outlines are brought up to date first, or a change that has not been painted yet
        // would send the pointer to the tab's old place.
        tabs_->of_updatepoints();
        return tabs_->tab(number).ast_point.boundingRect().center();
    }
    /// The captions, that of the shown page in brackets.
    QString state() const {
        // A page counts as shown if its widget is visible, whatever the control says. If the
        // selected number disagrees, words are added that match no expected state, so the
        // comparison fails. With no page visible, shown stays 0, which must then be the selected
        // number too.
        QString all;
        int shown = 0;
        for (int number = 1; number <= tabs_->of_gettabcount(); ++number) {
            if (page(number)->isVisible()) shown = number;
            all += QString(shown == number ? "[%1]" : "%1").arg(tabs_->of_gettext(number));
        }
        return shown == tabs_->of_getselectedtab() ? all : all + " and another number";
    }
    /// Into what has the keyboard, as a user does.
    void type(const QString& text) const {
        // Keys go to the window and not to a field, so Qt's own focus decides who receives them.
        // Only Latin-1 letters survive the conversion.
        for (const QChar letter : text)
            QTest::keyClick(window_->windowHandle(), letter.toLatin1());
    }
    QString takeEvents() { return std::exchange(events_, {}).join(' '); }
    QColor pixel(QPoint point) const { return drawn(tabs_).pixelColor(point); }
    QString tipAt(QPoint point) const {
        mouse::move(tabs_, point);
        // One point serves both the control and its strip because the strip starts at the
        // control's top left corner while the tabs are on top.
        restPointer(&tabs_->uo_tabs, point);
        return tipText();
    }

  private slots:
    void init() {
        window_ = new TestWindow;
        tabs_ = window_->tabs.get();
        // Returning 0 agrees to the change. In the log 1?2 is the question, 1>2 the completed
        // change, -1 a closed tab and right1 a right click.
        tabs_->selectionchanging.connect([this](int from, int to) {
            events_ << QString("%1?%2").arg(from).arg(to);
            return 0;
        });
        tabs_->selectionchanged.connect(
            [this](int from, int to) { events_ << QString("%1>%2").arg(from).arg(to); });
        tabs_->tabclosed.connect([this](int index) { events_ << QString("-%1").arg(index); });
        tabs_->rightclicked.connect(
            [this](int index) { events_ << QString("right%1").arg(index); });
        window_->setShown(true);
        QVERIFY(QTest::qWaitForWindowExposed(window_));
        mouse::park(window_);
        events_.clear();
    }
    // window_ is a QPointer and turns null if the test has already ended the window, so nothing is
    // deleted twice.
    void cleanup() { delete window_; }

    void outlines() {
        // The values fill the on-top column of the table: bottom is 0 and top is 1.
        enum { bottom, top };
        const struct {
            int style;
            TabStyle::Place place;  // x, width, on top, first, selected
            const char* outline;
            int contentX, next;
        } cases[] = {
            {Tabs::regular, {4, 34, top, 1, 0}, "4,22 4,4 6,2 38,2 40,4 40,22", 4, 42},
            {Tabs::regular, {42, 58, top, 0, 1}, "41,22 41,4 43,2 99,2 101,4 101,22", 42, 102},
            {Tabs::regular, {4, 34, bottom, 1, 0}, "4,1 4,18 6,20 38,20 40,18 40,0", 4, 42},
            {Tabs::excel, {3, 42, top, 1, 1}, "3,22 14,2 56,2 67,22", 15, 67},
            {Tabs::excel, {67, 42, top, 0, 1}, "55,22 66,2 108,2 119,22", 67, 119},
            {Tabs::excel, {119, 42, top, 0, 0}, "119,22 113,11 118,2 161,2 171,22", 119, 171},
            {Tabs::excel, {68, 42, bottom, 0, 1}, "55,1 67,20 110,20 120,1", 67, 120},
            {Tabs::excel, {120, 42, bottom, 0, 0}, "120,1 115,12 119,20 162,20 173,1", 120, 173},
            {Tabs::vs2005, {9, 30, top, 1, 0}, "0,22 17,5 21,2 52,2 54,4 54,22", 20, 54},
            {Tabs::vs2005, {54, 8, top, 0, 0}, "54,22 54,13 62,5 66,2 75,2 77,4 77,22", 65, 77},
            {Tabs::vs2005, {9, 30, bottom, 0, 1}, "0,1 17,18 21,20 52,20 54,18 54,1", 22, 54},
            {Tabs::vs2005, {0, 8, bottom, 0, 0}, "0,1 0,10 8,18 12,20 21,20 23,18 23,1", 11, 23},
            {Tabs::office2007, {0, 28, top, 1, 1}, "0,24 0,2 30,2 30,24", 0, 30},
            {Tabs::office2007, {30, 42, bottom, 0, 0}, "30,1 30,20 74,20 74,1", 30, 74}};
        for (const auto& each : cases) {
            // Besides the outline, a shape tells where the next tab begins. A regular tab at 4
            // with width 34 ends at 40 and passes on 42; the selected one placed there starts a
            // pixel early, at 41. The excel rows chain in the same way through 3, 67 and 119.
            const TabStyle::Shape shape = TabStyle::of(each.style)->shape(each.place);
            QCOMPARE(text(shape.outline), each.outline);
            QCOMPARE(QPoint(shape.contentX, shape.next), QPoint(each.contentX, each.next));
        }
    }

    void rowFollowsItsTabs() {
        open("");
        open("gizli");
        open("Öğüt");
        const auto span = [&](int number) {
            drawn(tabs_);
            const QPolygon& points = tabs_->tab(number).ast_point;
            return QPoint(points.first().x(), points.last().x());
        };
        // A hidden tab leaves no gap. The first has an empty caption and spans 4 to 14, and the
        // third follows directly at 16. A picture on the first then moves the third by 14 pixels,
        // to 30.
        tabs_->of_setvisible(2, false);
        QCOMPARE(span(1), QPoint(4, 14));
        QCOMPARE(span(3).x(), 16);
        tabs_->of_setimage(1, 1);
        QCOMPARE(span(3).x(), 30);
        tabs_->of_selecttab(3);
        const int plain = span(3).y();
        tabs_->of_boldselected(true);
        QVERIFY(span(3).y() > plain);

        tabs_->of_setstyle(Tabs::excel);
        QCOMPARE(span(1), QPoint(3, 45));
        // A number that matches no style leaves the outlines as the last style made them, still 3
        // to 45 for the first tab.
        tabs_->of_setstyle(7);
        QCOMPARE(span(1), QPoint(3, 45));
        open("a");  // has no outline in that style
        tabs_->of_selecttab(4);
        drawn(tabs_);
    }

    void placesItsParts() {
        tabs_->place(0, 0, 759, 332);
        const Page* first = open("a");
        QCOMPARE(first->unitRect(), QRect(4, 92, 751, 236));
        tabs_->of_selecttab(first);
        QCOMPARE(first->unitRect(), QRect(4, 92, 749, 236));
        // In units, the navigation area takes the right 242 of 759, so it starts at 517, and the
        // strip's height of 92 is where it ends and the page area begins.
        QCOMPARE(tabs_->uo_navigation.unitRect(), QRect(517, 0, 242, 92));
        tabs_->of_settabposition(Tabs::bottom);
        tabs_->of_hidearrows();
        // The second call must not narrow the navigation area again: hiding the arrows leaves 91
        // of its 242 units, which gives the strip 668 of 759.
        tabs_->of_hidearrows();
        QCOMPARE(first->unitRect(), QRect(4, 5, 749, 236));
        QCOMPARE(tabs_->uo_tabs.unitRect(), QRect(0, 240, 668, 92));
        QCOMPARE(tabs_->uo_navigation.uo_close.unitX(), 5);
        tabs_->of_showarrows();
        tabs_->of_hideclosebutton();
        QVERIFY(tabs_->uo_navigation.uo_close.visibleRegion().isEmpty());
        tabs_->of_showclosebutton();
        tabs_->of_settabposition(Tabs::top);
        // Narrower than the navigation area, so the strip's width has to stop at 0 instead of
        // turning negative.
        tabs_->setUnitWidth(100);
        QCOMPARE(tabs_->uo_tabs.unitRect(), QRect(0, 0, 0, 92));
    }

    void frameIsWholeAtEverySize() {
        tabs_->of_selecttab(open("a"));
        const QColor border(128, 128, 128);
        // Position and size shift by single units so that rounding to pixels falls differently
        // from pass to pass; a frame line lost at one particular size would show up here. The
        // first 32 passes have the tabs on top, the others at the bottom.
        for (int i = 0; i < 64; ++i) {
            const bool onTop = i < 32;
            tabs_->of_settabposition(onTop ? Tabs::top : Tabs::bottom);
            tabs_->place(i % 5, i % 3, 800 + i, 300 + i);
            const QImage image = drawn(tabs_);
            const int base = onTop ? 22 : tabs_->uo_tabs.y(), right = image.width() - 1;
            for (const QPoint point :
                 {QPoint(0, 40), QPoint(right, 40), QPoint(right, base), QPoint(80, base),
                  QPoint(80, onTop ? image.height() - 1 : 0)})
                QCOMPARE(image.pixelColor(point), border);
        }
    }

    void looksFollowThePointer() {
        openEach("ABC");
        tabs_->of_selecttab(1);
        tabs_->of_setenabled(3, false);
        const auto topOf = [&](int number) { return pixel({middle(number).x(), 3}); };
        const struct {
            const char* theme;
            QColor border, plain, hovered;
        } themes[] = {{"blue", {108, 138, 181}, {221, 236, 254}, {255, 244, 204}},
                      {"Silver", {112, 111, 145}, {243, 244, 250}, {255, 244, 204}},
                      {"OLIVE", {99, 122, 68}, {244, 247, 222}, {255, 244, 204}},
                      {"other", {128, 128, 128}, {245, 244, 242}, {182, 189, 210}},
                      {"Default", colours::system(16), colours::system(0), {182, 189, 210}}};
        // Theme names match in any case, and an unknown one still gets a full set of colours. A
        // disabled tab does not light up under the pointer. The selected tab is white down through
        // row 22, where its neighbour shows the border, so it joins its page.
        for (const auto& [theme, border, plain, hovered] : themes) {
            tabs_->of_settheme(theme);
            mouse::move(tabs_, middle(2));
            QCOMPARE(topOf(2), hovered);
            mouse::move(tabs_, middle(3));
            QCOMPARE(QList({topOf(2), topOf(3)}), QList({plain, plain}));
            mouse::move(tabs_, middle(1));
            QCOMPARE(topOf(1), QColor(Qt::white));
            QCOMPARE(pixel({middle(1).x(), 22}), QColor(Qt::white));
            QCOMPARE(pixel({middle(2).x(), 22}), border);
        }
        // A theme that is given as a number and not known yields 0 for its colours, and the strip
        // shows the system colour beside the tabs.
        tabs_->of_settheme(77);
        QCOMPARE(tabs_->of_getcolor("selected1"), 0u);
        QCOMPARE(pixel({200, 10}), colours::system(15));
    }

    void hoveringRepaintsOnlyTheStrip() {
        openEach("AB");
        tabs_->of_selecttab(1);
        const QPoint target = middle(2);
        Paints paints;
        qApp->installEventFilter(&paints);
        // The page's first painting has to be over before the record is cleared, or it would be
        // blamed on the hover.
        QTRY_VERIFY(paints.painted.contains(page(1)));
        paints.painted.clear();
        mouse::move(tabs_, target);
        QTRY_COMPARE(paints.painted, QSet<QObject*>{&tabs_->uo_tabs});
    }

    void picturesKeepTheirNumbers() {
        const QTemporaryDir folder;
        // A picture that cannot be loaded still uses up number 1, so the red one is number 2.
        // Numbers 1 and 3 then look alike: neither draws a picture.
        tabs_->of_addimage("missing.png");
        tabs_->of_addimage(writePicture(folder.filePath("a.png"), Qt::red));
        const Page* first = open("A", 1);
        const QImage without = drawn(tabs_);
        tabs_->of_setimage(first, 3);
        QCOMPARE(drawn(tabs_), without);
        tabs_->of_setimage(first, 2);
        QCOMPARE(difference(without, drawn(tabs_)), QRect(6, 5, 16, 16));
        tabs_->of_setenabled(first, false);
        // Pure red has no green in it, so green above 50 means that the picture itself is drawn
        // differently on a disabled tab.
        QVERIFY(!first->isEnabled() && pixel({10, 10}).green() > 50);
    }

    void tipsBelongToTheirTab() {
        openEach("ABC");
        tabs_->of_settiptext(page(1), "İlk");
        // A tip made of blanks counts as none.
        tabs_->of_settiptext(2, "  ");
        tabs_->of_settiptext(3, "Son");
        QCOMPARE(tipAt(middle(1)), "İlk");
        QCOMPARE(tipAt(middle(2)), "");
        QCOMPARE(tipAt(middle(3)), "Son");
        QCOMPARE(tipAt({200, 10}), "");
    }

    void selectsByMouse() {
        openEach("ABCD");
        // Opening tabs selects none of them, which is why the first change below starts from 0.
        QCOMPARE(state(), "ABCD");
        mouse::click(tabs_, middle(2));
        QCOMPARE(state(), "A[B]CD");
        QCOMPARE(takeEvents(), "0?2 0>2");

        page(1)->refuses = true;
        tabs_->of_setenabled(3, false);
        // The left clicks leave no trace: page 1 refuses, tab 3 is disabled and the last point
        // lies beyond the tabs. A right click still reports the refusing tab by its number, but
        // the other two as -1.
        for (const QPoint point : {middle(1), middle(3), QPoint(200, 10)}) {
            mouse::click(tabs_, point);
            mouse::click(tabs_, point, Qt::RightButton);
        }
        QCOMPARE(takeEvents(), "right1 right-1 right-1");
        // The result tells whether the tab could be asked at all: 1 although its page refuses, 0
        // for the disabled one.
        QCOMPARE(tabs_->of_selecttab(1), 1);
        QCOMPARE(tabs_->of_selecttab(3), 0);
        tabs_->selectionchanging.connect([](int, int) { return 1; });
        mouse::click(tabs_, middle(4));
        QCOMPARE(state(), "A[B]CD");
    }

    void arrowsScrollToEitherEnd() {
        openWide(8);
        QWidget* area = &tabs_->uo_navigation;
        const auto colourOf = [&](QPoint arrow) { return drawn(area).pixelColor(arrow); };
        const QColor grey(100, 100, 100), black(Qt::black);
        QCOMPARE(QList({colourOf(kLeftArrow), colourOf(kRightArrow)}), QList({grey, black}));
        // Neither click may scroll: the row is already at its start, and the second point lies
        // between the arrows.
        mouse::click(area, kLeftArrow);
        mouse::click(area, {18, 11});
        QCOMPARE(tabs_->firstVisible(), 1);
        mouse::doubleClick(area, kRightArrow);
        QCOMPARE(tabs_->firstVisible(), 3);
        QCOMPARE(colourOf({18, 5}), QColor(213, 210, 202));

        // Seven tabs remain and four fit, so scrolling stops with 4 to 7 in view however often the
        // arrow is clicked.
        tabs_->of_setvisible(8, false);
        for (int i = 0; i < 9; ++i)
            mouse::click(area, kRightArrow);
        QCOMPARE(tabs_->firstVisible(), 4);
        QCOMPARE(QList({colourOf(kLeftArrow), colourOf(kRightArrow)}), QList({black, grey}));
        mouse::click(area, kLeftArrow);
        QCOMPARE(tabs_->firstVisible(), 3);

        // No tab fits, and yet each can be reached.
        tabs_->setUnitWidth(300);
        for (int i = 0; i < 9; ++i)
            mouse::click(area, kRightArrow);
        QCOMPARE(tabs_->firstVisible(), 7);
        for (int i = 0; i < 9; ++i)
            tabs_->of_scrollleft();
        QCOMPARE(tabs_->firstVisible(), 1);
    }

    void theChevronIsDrawnOnRequest() {
        const QImage before = drawn(&tabs_->uo_navigation);
        QImage after = before;
        QPainter painter(&after);
        // Painted over a copy of the area's normal picture, so the difference holds nothing but
        // the chevron.
        tabs_->uo_navigation.of_drawchevron(DeviceContext(&painter));
        QCOMPARE(difference(before, after), QRect(40, 6, 7, 10));
    }

    void theSelectedTabComesIntoView() {
        openWide(10);
        tabs_->of_selecttab(7);
        // The row moves only as far as needed: with four tabs fitting, 4 to 7 are in view.
        QCOMPARE(tabs_->firstVisible(), 4);
        tabs_->of_selecttab(1);
        QCOMPARE(tabs_->firstVisible(), 1);
        // Hits the half of tab 5 that shows. The first press brings that tab fully into view and
        // so moves tab 6 under the pointer, which the second press must not select.
        mouse::doubleClick(tabs_, {tabs_->uo_tabs.width() - 3, 11});
        QCOMPARE(tabs_->of_getselectedtab(), 5);
        tabs_->of_settext(7, "Tefsir ve açıklama");
        tabs_->of_selecttab(7);
        QCOMPARE(tabs_->lastVisible(), 7);

        // With tab 1 disabled, the selection cannot pass to it as the others close, so the row has
        // to return to the start without a selection to pull it there.
        tabs_->of_setenabled(1, false);
        while (tabs_->of_gettabcount() > 1)
            tabs_->of_closetab(2);
        QCOMPARE(tabs_->firstVisible(), 1);
    }

    void hiddenTabsDoNotEmptyTheRow() {
        for (const bool scrolled : {false, true}) {
            tabs_->of_closealltabs();
            openEach("ABC");
            tabs_->of_setvisible(3, false);
            tabs_->of_selecttab(2);
            // Once B is closed, the only tab not hidden is A. The row must go back to it even when
            // it had been scrolled past, though the selection goes to the hidden C.
            if (scrolled) tabs_->of_scrollright();
            mouse::click(&tabs_->uo_navigation, kCross);
            QCOMPARE(state(), "A[C]");
            QCOMPARE(tabs_->firstVisible(), 1);
        }
        tabs_->of_scrollright();
        tabs_->of_setvisible(2, false);
        QCOMPARE(tabs_->firstVisible(), 1);
    }

    void aTabHiddenUnderThePointerTakesNoClick() {
        openEach("ABC");
        tabs_->rightclicked.connect([&](int index) { tabs_->of_setvisible(index, false); });
        const QPoint point = middle(2);
        // The handler hides B and C slides under the pointer, which does not move. The next click
        // has to find C there, not the tab that was hit before.
        mouse::click(tabs_, point, Qt::RightButton);
        mouse::click(tabs_, point);
        QCOMPARE(state(), "AB[C]");
    }

    void closing() {
        const struct {
            const char* tabs;
            int selected, disabled, refusing, closed;
            const char *after, *events;
        } cases[] = {{"ABCD", 2, 0, 0, 2, "A[C]D", "-2 2?2 2>2"},
                     {"ABCD", 2, 3, 0, 2, "ACD", "-2"},
                     {"ABCD", 2, 0, 3, 2, "ACD", "-2"},
                     {"ABC", 2, 0, 0, 2, "A[C]", "-2 0?2 0>2"},
                     {"ABC", 3, 0, 0, 3, "A[B]", "-3 0?2 0>2"},
                     {"ABC", 3, 0, 0, 1, "B[C]", "-1 3?2 3>2"},
                     {"ABC", 3, 3, 0, 1, "B[C]", "-1"},
                     {"ABC", 3, 0, 3, 1, "B[C]", "-1"},
                     {"ABC", 1, 0, 0, 2, "[A]C", "-2 1?1 1>1"},
                     {"ABC", 0, 0, 0, 2, "AC", "-2"},
                     {"A", 1, 0, 0, 1, "", "-1"}};
        // A closed selected tab hands over to the one that takes its number, or to the new last
        // one. If another was selected, it is announced again under its present number: closing A
        // in ABC with C selected gives 3?2 and 3>2. A disabled or refusing tab gets no selection
        // events; it stays selected if it was, but is not chosen as a successor. Number 0 in the
        // table stands for no tab.
        for (const auto& each : cases) {
            tabs_->of_closealltabs();
            openEach(each.tabs);
            tabs_->of_selecttab(each.selected);
            tabs_->of_setenabled(each.disabled, false);
            if (each.refusing) page(each.refusing)->refuses = true;
            takeEvents();
            const QPointer<Page> closed = page(each.closed);
            QCOMPARE(tabs_->of_closetab(each.closed), 1);
            QCOMPARE(state() + ' ' + takeEvents(), QString(each.after) + ' ' + each.events);
            // The page may outlive of_closetab for a while, so its end is awaited.
            QTRY_VERIFY(!closed);
        }
    }

    void crossClosesOnAClick() {
        openEach("ABC");
        QWidget* area = &tabs_->uo_navigation;
        // Nothing is selected yet, so the cross has nothing to close.
        mouse::click(area, kCross);
        tabs_->of_selecttab(1);
        mouse::press(area, kCross);
        // Letting go somewhere else calls the click off.
        mouse::release(area, kLeftArrow);
        QCOMPARE(state(), "[A]BC");
        mouse::click(area, kCross);
        QCOMPARE(state(), "[B]C");
        // Here 0 refuses, the opposite of selectionchanging, where 0 agrees. The refusal binds the
        // cross and both closing methods.
        tabs_->tabclosing.connect([](int) { return 0; });
        mouse::click(area, kCross);
        tabs_->of_closealltabs();
        QCOMPARE(tabs_->of_closeselectedtab(), 0);
        QCOMPARE(state(), "[B]C");
    }

    void handlersMayCloseTabs() {
        openEach("ABCDEFG");
        // While C is being closed the handler removes A, so C is no longer number 3 and must be
        // found again. For D the handler closes the very tab it is asked about: asking again would
        // recurse without end, and E, which moves up to D's number, has to stay.
        tabs_->tabclosing.connect([&](int index) {
            const QString caption = tabs_->of_gettext(index);
            if (caption == "C") tabs_->of_closetab(1);
            if (caption == "D") tabs_->of_closetab(index);
            return 1;
        });
        tabs_->of_closetab(3);
        QCOMPARE(state(), "BDEFG");
        tabs_->of_closetab(2);
        QCOMPARE(state(), "BEFG");

        page(2)->onSelected = [&] { tabs_->of_closeselectedtab(); };
        mouse::click(tabs_, middle(2));
        QCOMPARE(state(), "B[F]G");
        // Closes the tab that is about to be selected, so the change has no target left and F
        // keeps the selection.
        tabs_->selectionchanging.connect([&](int, int to) {
            if (tabs_->of_gettext(to) == "B") tabs_->of_closetab(to);
            return 0;
        });
        mouse::click(tabs_, middle(1));
        QCOMPARE(state(), "[F]G");
    }

    void handlersMayEndItAll_data() {
        QTest::addColumn<int>("event");
        QTest::addColumn<bool>("closesWindow");
        for (int event = 0; event < 4; ++event) {
            QTest::addRow("window %d", event) << event << true;
            QTest::addRow("control %d", event) << event << false;
        }
    }
    void handlersMayEndItAll() {
        QFETCH(int, event);
        QFETCH(bool, closesWindow);
        openEach("ABC");
        tabs_->of_selecttab(1);
        const QPointer<Page> last = page(3);
        const auto end = [&](auto...) {
            closesWindow ? void(window_->requestClose()) : window_->tabs.reset();
            // The result agrees to the operation in either kind of question: 1 for tabclosing and
            // 0 for selectionchanging. The control's code therefore carries on after its handler
            // has destroyed the control or closed the window.
            return int(event == 0);
        };
        if (event == 0) tabs_->tabclosing.connect(end);
        if (event == 1) tabs_->tabclosed.connect(end);
        if (event == 2) tabs_->selectionchanging.connect(end);
        if (event == 3) tabs_->selectionchanged.connect(end);
        // One click on the cross passes through all the events under test: tabclosing, tabclosed,
        // selectionchanging and selectionchanged.
        mouse::click(&tabs_->uo_navigation, kCross);
        QTRY_VERIFY(!last);
        QTRY_COMPARE(!window_, closesWindow);
    }

    void tabsGoWithTheWindowUnasked() {
        openEach("ABC");
        tabs_->of_selecttab(2);
        tabs_->tabclosing.connect([](int) { return 0; });
        takeEvents();
        window_->requestClose();
        // The refusing handler has no say once the window closes. Tabs go from the front and the
        // rest move up, so each one is reported as number 1.
        QCOMPARE(takeEvents(), "-1 -1 -1");
    }

    void typingEndsWithThePage() {
        FieldPage *first, *second;
        tabs_->of_opentab(first, "A", 0);
        tabs_->of_opentab(second, "B", 0);
        first->field.modified.connect([&] { events_ << first->field.text(); });
        tabs_->of_selecttab(1);
        window_->activateWindow();
        first->field.setFocus();
        QTRY_VERIFY(first->field.hasFocus());
        takeEvents();
        type("abc");
        mouse::click(tabs_, middle(2));
        type("xyz");
        QCOMPARE(first->field.text(), "abc");
        // The field reports its text only when it loses the keyboard, and that comes after both
        // selection events.
        QCOMPARE(takeEvents(), "1?2 1>2 abc");

        // A handler that sets the focus back cannot give it to a field that nobody sees any more.
        second->field.lostFocus.connect([&] { second->field.setFocus(); });
        second->field.setFocus();
        type("abc");
        mouse::click(tabs_, middle(1));
        type("xyz");
        QCOMPARE(second->field.text(), "abc");
    }

    void typingReachesNoFieldElsewhere() {
        LineEdit outside(window_, "outside");
        outside.place(1700, 0, 400, 80);
        outside.setText("kept");
        outside.setShown(true);
        FieldPage* pages[3];
        // The loop variable refers to the array element itself, so of_opentab fills the array.
        for (FieldPage*& each : pages) {
            tabs_->of_opentab(each, "A", 0);
            each->field.modified.connect([&] { events_ << "typed"; });
        }
        window_->activateWindow();
        // A click on another tab reports the typed text after the selection has changed, but the
        // cross reports it before the tab closes, while the page is still there. Closing comes
        // last because the first page is gone afterwards.
        const std::pair<std::function<void()>, const char*> ways[] = {
            {[&] { mouse::click(tabs_, middle(2)); }, "1?2 1>2 typed"},
            {[&] { mouse::click(&tabs_->uo_navigation, kCross); }, "typed -1 1?1 1>1"}};
        for (const auto& [leavePage, events] : ways) {
            tabs_->of_selecttab(1);
            pages[0]->field.setFocus();
            QTRY_VERIFY(pages[0]->field.hasFocus());
            type("abc");
            takeEvents();
            leavePage();
            type("xyz");
            QCOMPARE(takeEvents(), events);
            QCOMPARE(outside.text(), "kept");
            // After the change the keyboard belongs to no field, and yet the Tab key must lead
            // into the page now shown, not to the field outside.
            QTest::keyClick(window_->windowHandle(), Qt::Key_Tab);
            QVERIFY(pages[1]->field.hasFocus());
        }
    }

    void aFieldMayKeepItsPage() {
        LineEdit outside(window_, "outside");
        outside.place(1700, 0, 400, 80);
        outside.setShown(true);
        FieldPage* stubborn;
        tabs_->of_opentab(stubborn, "A", 0);
        openEach("BC");
        // Runs when the field loses the keyboard, so it takes the selection back just after a
        // click has moved it elsewhere. It must not save the page from the cross, though.
        stubborn->field.modified.connect([&] { tabs_->of_selecttab(stubborn); });
        tabs_->of_selecttab(1);
        window_->activateWindow();
        stubborn->field.setFocus();
        QTRY_VERIFY(stubborn->field.hasFocus());
        type("abc");
        mouse::click(tabs_, middle(3));
        QTRY_COMPARE(state(), "[A]BC");
        QVERIFY(!page(3)->isVisible());
        mouse::click(&tabs_->uo_navigation, kCross);
        QCOMPARE(state(), "[B]C");
    }

    void closedTabsMeetAWholeWindow_data() {
        QTest::addColumn<bool>("withParent");
        QTest::addColumn<bool>("reopens");
        QTest::newRow("parent") << true << false;
        QTest::newRow("another tab as the last one closes") << false << true;
        QTest::newRow("both") << true << true;
    }
    void closedTabsMeetAWholeWindow() {
        QFETCH(bool, withParent);
        QFETCH(bool, reopens);
        const QPointer<LabelledWindow> window = new LabelledWindow;
        // The flags are passed along because setParent without them would turn the window into a
        // plain child widget.
        if (withParent) window->setParent(window_, window->windowFlags());
        tabs_ = window->tabs.get();
        openEach("AB");
        // Needs the label alive, so tabs must be reported before the window starts to be
        // destroyed. A tab opened as the last one closes goes without a report and must not keep
        // the window from ending.
        tabs_->tabclosed.connect([&](int) {
            window->label.setText(window->label.text() + 'x');
            events_ << window->label.text();
            if (reopens && tabs_->of_gettabcount() == 0) open("C");
        });
        (withParent ? static_cast<Window*>(window_) : window)->requestClose();
        QCOMPARE(takeEvents(), "x xx");
        QTRY_VERIFY(!window);
        QCOMPARE(takeEvents(), "");
    }

    void tabsOnAClosedPageMeetItWhole() {
        struct TabsPage : Page {
            using Page::Page;
            // Declared before the label and so destroyed after it. The inner tabs therefore have
            // to be closed while the page is still whole, not by its destructor.
            Tabs inner{this, "inner"};
            StaticText label{this, "label"};
        };
        TabsPage* outer;
        Page* page;
        tabs_->of_opentab(outer, "A", 0);
        outer->inner.of_opentab(page, "B", 0);
        outer->inner.tabclosed.connect([&](int) {
            outer->label.setText("closed");
            events_ << outer->label.text();
        });
        tabs_->of_closetab(1);
        // Taken after the call, which works only because closing a tab does not destroy its page
        // at once.
        const QPointer<Page> closed = outer;
        QTRY_VERIFY(!closed);
        QCOMPARE(takeEvents(), "-1 closed");
    }

    void aDeletedWindowReportsNothing() {
        auto* window = new LabelledWindow;
        tabs_ = window->tabs.get();
        openEach("AB");
        tabs_->tabclosed.connect([&](int) { events_ << "closed"; });
        // Unlike requestClose, plain deletion must not call the handlers, since what they refer to
        // may already be destroyed.
        delete window;
        QCOMPARE(takeEvents(), "");
    }

    void pagesGetReadyAfterwards() {
        Page *kept = open("A"), *brief = open("B");
        brief->onReady = [&] { events_ << "brief"; };
        kept->onReady = [&] { events_ << kept->of_getparent()->of_gettext(kept); };
        // ue_postconstructor runs from the event loop and not inside of_opentab, so the functions
        // set above are in time. A page closed before then is never told that it is ready.
        tabs_->of_closetab(brief);
        QCoreApplication::processEvents();
        QCOMPARE(takeEvents(), "-2 A");

        BrokenPage* broken;
        // The exception reaches the caller and leaves no tab behind, and the later events must not
        // touch the page that failed.
        QVERIFY_THROWS_EXCEPTION(std::runtime_error, tabs_->of_opentab(broken, "C", 0));
        QCoreApplication::processEvents();
        QCOMPARE(state(), "A");
    }

    void badCallsChangeNothing() {
        openEach("AB");
        tabs_->of_selecttab(1);
        const QImage before = drawn(tabs_);
        // With two tabs open, 0 and 3 lie just outside the valid numbers, and the extremes would
        // expose arithmetic done before the range check.
        for (const int number : {INT_MIN, -1, 0, 3, INT_MAX}) {
            QVERIFY(!tabs_->of_selecttab(number) && !tabs_->of_closetab(number) &&
                    !tabs_->of_getobject(number) && !tabs_->of_settext(number, "x") &&
                    !tabs_->of_setimage(number, 1) && !tabs_->of_settiptext(number, "x") &&
                    !tabs_->of_settextcolor(number, 255) && !tabs_->of_setenabled(number, false) &&
                    !tabs_->of_setvisible(number, false) && !tabs_->of_isenabled(number) &&
                    !tabs_->of_isvisible(number));
            QCOMPARE(tabs_->of_gettext(number) + tabs_->of_gettiptext(number), "");
            tabs_->of_mouseover(number);
        }
        Page stranger(nullptr);
        // Calls that name a page report success even if it is null or belongs to no tab, while the
        // same calls with a bad number report failure. Neither may alter the picture.
        for (const Page* other : {&stranger, static_cast<Page*>(nullptr)}) {
            QVERIFY(tabs_->of_selecttab(other) && tabs_->of_closetab(other) &&
                    tabs_->of_settext(other, "x") && tabs_->of_settextcolor(other, 255) &&
                    tabs_->of_setvisible(other, false));
            QVERIFY(!tabs_->of_isenabled(other) && !tabs_->of_isvisible(other));
        }
        QCOMPARE(drawn(tabs_), before);

        // The tab outlives its deleted page: it cannot be selected but can still be closed. The
        // state is read only after that, because it would use the missing page.
        delete page(1);
        QCOMPARE(tabs_->of_selecttab(1), 0);
        QCOMPARE(tabs_->of_closetab(1), 1);
        QCOMPARE(state(), "B");

        // Has no tab control to act on, so clicks on its arrow and cross must pass without effect.
        u_cst_tabstripnavigate ownerless(window_);
        ownerless.place(0, 420, 242, 92);
        ownerless.show();
        mouse::click(&ownerless, kRightArrow);
        mouse::click(&ownerless, kCross);
    }
};

QTEST_MAIN(TestTabControl)
#include "tst_tabcontrol.moc"
