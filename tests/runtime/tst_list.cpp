// Lists: rows and events, properties, the layout pass, painting, text in cells, printing.
#include <QApplication>
#include <QClipboard>
#include <QPrinter>
#include <QScrollBar>
#include <QToolTip>
#include <QtTest>

#include "runtime/draw/fonts.h"
#include "runtime/list/data_window.h"
#include "runtime/list/list_printer.h"
#include "runtime/runtime_error.h"
#include "runtime/window/line_edit.h"
#include "runtime/window/questions.h"
#include "runtime/window/window.h"
#include "support/answers.h"
#include "support/mouse.h"
#include "support/painting.h"
#include "support/working_folder.h"

namespace {
/// A list on the screen. Sizes in its layouts are units: 32 are 7 pixels across, 4 are 1 down.
class Shown : public DataWindow {
  public:
    // There is no frame, so a point in the viewport is the same point in the grabbed picture. Keys
    // go to whichever widget has the focus, hence the wait until the window is active. qFatal()
    // ends the run, because a failed QVERIFY would only leave the constructor and the test would
    // go on without a keyboard.
    explicit Shown(const QString& layout, QSize size = {320, 200}) : DataWindow(nullptr, "dw_1") {
        setFrameShape(NoFrame);
        setListLayout(ListLayout::parse(layout, "test"));
        rowFocusChanged.connect([this](int row) { events << QString("row %1").arg(row); });
        clicked.connect([this](const ListHit& hit) { events << "clicked " + where(hit); });
        doubleClicked.connect([this](const ListHit& hit) { events << "double " + where(hit); });
        resize(size);
        show();
        activateWindow();
        if (!QTest::qWaitForWindowActive(this)) qFatal("the list does not come to the front");
    }

    // Each new row is appended and gets its number in "no", counted from 1 on every call. The
    // layout must have that column.
    void addRows(int count) {
        for (int row = 1; row <= count; ++row)
            setValue(insertRow(), "no", row);
    }
    void click(int x, int y) { QTest::mouseClick(viewport(), Qt::LeftButton, {}, {x, y}); }
    // While a cell is edited, the focus is in its editor and not in the list, so the key goes to
    // the widget that really has it.
    void key(Qt::Key key, Qt::KeyboardModifiers modifiers = {}) {
        QTest::keyClick(QApplication::focusWidget(), key, modifiers);
    }
    // Each call paints the whole list anew, so a change shows without waiting for a paint event.
    QColor pixel(int x, int y) { return grab().toImage().pixelColor(x, y); }
    // The events are handed over and forgotten, so the next check sees only what happened since.
    QStringList taken() { return std::exchange(events, {}); }

    QStringList events;

  private:
    // A hit reads as "3 no": row, then object. Row 0 means that no row was hit, and "datawindow"
    // stands for a place without an object.
    static QString where(const ListHit& hit) {
        return QString("%1 %2").arg(hit.row).arg(hit.object);
    }
};

// A row is 80 / 4 = 20 pixels high, so row n covers y from 20 * (n - 1) to 20 * n - 1. The cell
// ends at 320 * 7 / 32 = 70 pixels, and to the right of it lies bare row.
const char numbers[] = R"(
column no number
band detail height=80 color={if(currentrow() = getrow(), rgb(230,230,150), rgb(255,255,255))}
cell no x=0 y=0 width=320 height=80
)";

// A tab sequence makes the cell editable. The column takes five letters, which matters for what is
// typed.
const char names[] = R"(
column no number
column ad text(5)
band detail height=80
cell ad x=0 y=0 width=640 height=80 tabsequence=10
)";
}  // namespace

// Most tests bring a real list to the front, act on it with mouse, keys or calls, and then compare
// the recorded events, the row numbers or single pixels. Rows count from 1, and 0 stands for none.
// Layout sizes are units, so expected pixels come from multiplying by 7 / 32 across and dividing
// by 4 down, times the zoom. Most methods that take text from outside return a message when it is
// faulty and an empty text when it is not.
class tst_list : public QObject {
    Q_OBJECT
  private slots:
    void rowsAndEvents() {
        Shown list(numbers);
        QCOMPARE(list.currentRow(), 0);
        list.addRows(5);
        QCOMPARE(list.currentRow(), 1);
        QVERIFY2(list.taken().isEmpty(), "inserting is silent");

        int seen = 0;
        // The handler notes the row it is told and the row the list reports at that moment. 33
        // means both were 3, so the list has already moved when it calls.
        list.rowFocusChanged.connect([&](int row) { seen = row * 10 + list.currentRow(); });
        list.setCurrentRow(3);
        QCOMPARE(seen, 33);
        seen = 0;
        // The row already current and rows outside 1 to 5 change nothing and call no handler.
        for (int row : {3, 0, 6, -1})
            list.setCurrentRow(row);
        QCOMPARE(list.currentRow(), 3);
        // The current row follows its record. Record 3 becomes row 1 of 3, 4, 5, then row 3 of 5,
        // 4, 3; once it is deleted, the last row left takes over.
        list.setFilter("no >= 3");
        QCOMPARE(list.currentRow(), 1);
        list.setSort("no D");
        QCOMPARE(list.number(3, "no"), 3);
        QCOMPARE(list.currentRow(), 3);
        list.deleteRow(3);
        QCOMPARE(list.currentRow(), 2);
        // Filtering, sorting and deleting moved the current row without a call to the handler.
        QCOMPARE(seen, 0);

        // A faulty filter or sort order gives a message, and the one in force stays.
        QVERIFY(!list.setFilter("no = ").isEmpty());
        QCOMPARE(list.filter(), "no >= 3");
        QVERIFY(!list.setSort("nothing A").isEmpty());
        QCOMPARE(list.sortOrder(), "no D");
    }

    void clickComesBeforeTheRowChange() {
        Shown list(numbers);
        list.addRows(5);
        // y = 50 lies in the third row, 40 to 59. The click is told before the row changes.
        list.click(10, 50);
        QCOMPARE(list.taken(), (QStringList{"clicked 3 no", "row 3"}));
        list.click(200, 30);
        QCOMPARE(list.taken(), (QStringList{"clicked 2 datawindow", "row 2"}));
        // Five rows end at y = 100. Below them the click is told with row 0 and the current row
        // stays.
        list.click(10, 150);
        QCOMPARE(list.taken(), QStringList{"clicked 0 datawindow"});

        // The handler may take the row away, or move on itself.
        list.clicked.connect([&](const ListHit& hit) { list.deleteRow(hit.row); });
        // This click falls on row 4, which the handler deletes. A second connect() takes the place
        // of the first, so the click is no longer recorded, and the empty list shows that no row
        // change followed either.
        list.click(10, 70);
        QCOMPARE(list.rowCount(), 4);
        QCOMPARE(list.currentRow(), 2);
        QVERIFY(list.taken().isEmpty());
    }

    /// A handler that lets events run hears the next click before it has returned.
    void aClickDuringAClickHasTheLastWord() {
        Shown list(numbers);
        list.addRows(5);
        list.clicked.connect([&](const ListHit& hit) {
            // The inner click, at y = 70, moves the list to row 4 while the outer one is still
            // being told. When the outer handler returns, the list must not go back to row 2.
            if (hit.row == 2) list.click(10, 70);
        });
        list.click(10, 30);
        QCOMPARE(list.currentRow(), 4);
    }

    void doubleClickOnPictureIsTwoClicks() {
        Shown list(R"(
column yildiz text(50) = 'none.png'
column no number
band detail height=80
picture yildiz x=0 y=0 width=80 height=80
cell no x=100 y=0 width=320 height=80
)");
        list.addRows(1);
        // Just the two press events are sent, the plain one and the double one, so each entry in
        // the result can be traced to one of them.
        const auto doubleClick = [&](QPoint point) {
            for (const auto type : {QEvent::MouseButtonPress, QEvent::MouseButtonDblClick}) {
                QMouseEvent press(type, point, list.viewport()->mapToGlobal(point), Qt::LeftButton,
                                  Qt::LeftButton, {});
                QApplication::sendEvent(list.viewport(), &press);
            }
            return list.taken();
        };
        // The cell begins at 100 * 7 / 32, about 22 pixels, and the picture ends before 18. On the
        // cell the second press is told only as a double click; on the picture it is another click
        // first.
        QCOMPARE(doubleClick({50, 5}), (QStringList{"clicked 1 no", "double 1 no"}));
        QCOMPARE(doubleClick({5, 5}),
                 (QStringList{"clicked 1 yildiz", "clicked 1 yildiz", "double 1 yildiz"}));
    }

    /// The press takes the keyboard from a box, whose handler may change the list.
    void onlyWhatThePressWasAimedAtIsClicked() {
        Shown list(numbers);
        LineEdit box(&list, "sle_1");
        box.setGeometry(200, 0, 100, 20);
        box.show();
        // Each case pairs a change made by the box's handler with what the list should tell
        // afterwards. The click stands while row 2 is still the record that was pressed. Sorting
        // into the same order or inserting at row 5 leaves it there; a new first row, a filter, a
        // deletion or a reset puts something else or nothing under the mouse.
        const std::pair<std::function<void()>, QStringList> cases[] = {
            {[] {}, {"clicked 2 no", "row 2"}},
            {[&] { list.setSort("no A"); }, {"clicked 2 no", "row 2"}},
            {[&] { list.insertRow(5); }, {"clicked 2 no", "row 2"}},
            {[&] { list.insertRow(1); }, {}},
            {[&] { list.setFilter("no > 1"); }, {}},
            {[&] { list.deleteRow(2); }, {}},
            {[&] { list.reset(); }, {}},
        };
        for (const auto& [change, events] : cases) {
            for (const Qt::MouseButton button : {Qt::LeftButton, Qt::RightButton}) {
                list.reset();
                // The filter of the case before has to go, or it would hide some of the new rows.
                list.setFilter("");
                list.addRows(5);
                box.modified.connect(change);
                box.setFocus();
                // The typed letter leaves the box with a change to announce, which it does when
                // the press takes the focus away.
                QTest::keyClick(&box, Qt::Key_A);
                int menus = 0;
                list.rightPressed.connect([&](const ListHit&) { ++menus; });
                // What the preparation has caused is not part of the comparison.
                list.taken();
                mouse::click(list.viewport(), {10, 30}, button);
                const bool isLeft = button == Qt::LeftButton;
                QCOMPARE(list.taken(), isLeft ? events : QStringList());
                // The right button follows the same rule: one menu where the left button would
                // have clicked, none where it would not.
                QCOMPARE(menus, !isLeft && !events.isEmpty());
            }
        }
    }

    void aSecondPressBelongsToTheFirst() {
        Shown list(R"(
column yildiz text(50) = 'none.png'
column no number
band detail height=160
picture yildiz x=0 y=0 width=320 height=80
text t_2 x=0 y=80 width=320 height=80 text='2'
)",
                   {320, 100});
        list.addRows(9);
        // The first press scrolls a row into sight that an edge of the list cuts off.
        mouse::doubleClick(list.viewport(), {10, 95});
        // Rows are 40 pixels high, picture above and text below. In row 3, from 80 to 119, y = 95
        // hits the picture. Bringing the row into sight moves it up by 20, and the same point
        // would then be on the text. The second press must still count for the picture.
        QCOMPARE(list.taken().join(", "),
                 "clicked 3 yildiz, row 3, clicked 3 yildiz, double 3 yildiz");
        // 120 units are 30 pixels, so y = 2 lies 32 pixels into row 1, on its text. The first
        // press scrolls back to the top, where the picture would be under the mouse.
        list.setProperty("datawindow", Property::ScrollPosition, 30 * 4);
        mouse::doubleClick(list.viewport(), {10, 2});
        QCOMPARE(list.taken().join(", "), "clicked 1 t_2, row 1, double 1 t_2");

        // It is none when the first one has taken something away that lay in front.
        QWidget cover(&list);
        cover.resize(list.size());
        cover.show();
        mouse::press(&cover, {10, 30});
        mouse::release(&cover, {10, 30});
        cover.hide();
        // Turning QTest's clock back by the double-click interval lets the next press follow
        // closely on the one that hit the cover. Such a press was meant for the cover, so the list
        // tells nothing.
        QTest::lastMouseTimestamp -= QTest::mouseDoubleClickInterval;
        mouse::click(list.viewport(), {10, 30});
        QCOMPARE(list.taken().join(", "), "");
    }

    void keys() {
        Shown list(numbers, {320, 100});
        list.addRows(40);
        list.setFocus();
        // A page is 100 / 20 = 5 rows: from 39 up to 34, from 1 down to 6. Up on the first row
        // stays there.
        const std::pair<Qt::Key, int> steps[] = {
            {Qt::Key_Down, 2}, {Qt::Key_End, 40}, {Qt::Key_Up, 39},     {Qt::Key_PageUp, 34},
            {Qt::Key_Home, 1}, {Qt::Key_Up, 1},   {Qt::Key_PageDown, 6}};
        for (const auto& [key, row] : steps) {
            list.key(key);
            QCOMPARE(list.currentRow(), row);
        }
        // With Control or Alt held, the arrow does not move the row.
        list.key(Qt::Key_Down, Qt::ControlModifier);
        list.key(Qt::Key_Down, Qt::AltModifier);
        QCOMPARE(list.currentRow(), 6);
        // A handler that returns true has dealt with the key, and the list leaves it alone. False
        // lets the key through, as Up shows.
        list.keyPressed.connect([](Qt::Key key) { return key == Qt::Key_Down; });
        list.key(Qt::Key_Down);
        QCOMPARE(list.currentRow(), 6);
        list.key(Qt::Key_Up);
        QCOMPARE(list.currentRow(), 5);
    }

    void highRowsAreReadToTheirEnd() {
        Shown list("column no number\nband detail height=1200", {320, 100});  // 300 pixels
        list.addRows(2);
        list.setFocus();
        // 200 of the 300 pixels of a row are out of sight at first. Ten steps of 20 pixels or two
        // pages of 100 bring its end into view, and only the press after that goes on to row 2.
        for (const auto& [key, presses] : {std::pair(Qt::Key_Down, 11), {Qt::Key_PageDown, 3}}) {
            list.setCurrentRow(1);
            for (int press = 1; press <= presses; ++press) {
                QCOMPARE(list.currentRow(), 1);
                list.key(key);
            }
            QCOMPARE(list.currentRow(), 2);
        }
    }

    void propertiesInText_data() {
        QTest::addColumn<QString>("request");
        QTest::addColumn<QString>("path");
        QTest::addColumn<QString>("answer");
        // Each case is a request, the property to look up afterwards and the answer. A leading "!"
        // marks a request that must be refused. The answer "!" is what describe() gives for a path
        // it does not know.
        const char* const cases[][3] = {
            {"DataWindow.Zoom=120", "datawindow.zoom", "120"},
            {"t_1.text = 'It''s'", "t_1.text", "It''s"},
            {"T_1.Text=\"a = 'b'\"", "t_1.text", "a = 'b'"},
            {"t_1.text=''", "t_1.text", ""},
            {"t_1.visible = '0'", "T_1.VISIBLE", "0"},
            {"DataWindow.Detail.Height.AutoSize='No'", "datawindow.detail.height.autosize", "No"},
            {"DataWindow.ReadOnly=Yes", "datawindow.readonly", "Yes"},
            {"datawindow.picture.file='a b.png' ", "datawindow.picture.file", "a b.png"},
            {"t_1.Background.Transparency = 70 ", "t_1.background.transparency", "70"},
            {"t_1.color=255", "t_1.color", "255"},
            {"datawindow.color=#0000FF", "datawindow.color", "16711680"},
            {"t_1.width=50%-20", "t_1.width", "50%-20"},
            {"", "t_1.text", "first"},
            // What is wrong changes nothing.
            {"!DataWindow.Zoom=0", "datawindow.zoom", "100"},
            {"!DataWindow.Zoom=", "datawindow.zoom", "100"},
            {"!t_1.color=blue", "t_1.color", "33554432"},
            {"!t_1.text='open", "t_1.text", "first"},
            {"!t_1.visible=maybe", "t_1.visible", "1"},
            {"!t_9.text='x'", "t_9.text", "!"},
            {"!t_1.zoom=120", "t_1.zoom", "!"},
            {"!t_1.text", "nonsense", "!"},
            {"!datawindow.objects='t_2'", "datawindow.objects", "t_1"},
        };
        for (const auto& [request, path, answer] : cases)
            QTest::newRow(request) << request << path << answer;
        // The path has two million characters and a million dots. Looking for the object name anew
        // at every dot would take time that grows with the square of the length.
        const QString dots = QString("a.").repeated(1'000'000);  // no time for a try at each
        QTest::newRow("many dots") << '!' + dots + "=1" << dots << "!";
    }
    void propertiesInText() {
        QFETCH(QString, request);
        QFETCH(QString, path);
        QFETCH(QString, answer);
        // The list is never shown: properties can be set and read without a window.
        DataWindow list(nullptr, "dw_1");
        list.setListLayout(
            ListLayout::parse("band detail height=80 height.autosize=yes\n"
                              "text t_1 text='first' x=0 y=0 width=100 height=40",
                              "test"));
        const bool isBad = request.startsWith('!');
        // The mark is cut off before the request is passed on, and whether there is a message must
        // agree with it.
        QCOMPARE(!list.modify(isBad ? request.mid(1) : request).isEmpty(), isBad);
        QCOMPARE(list.describe(path), answer);
    }

    void faultsInLayoutsAreLocated_data() {
        QTest::addColumn<QString>("layout");
        QTest::addColumn<QString>("place");
        // Lines and places count from 1, and the empty first line counts as well.
        QTest::newRow("statement") << "\ncolum no number"
                                   << "line 2, place 1";
        // The text has 15 letters, so place 16 is right behind the faulty word. "twice" is
        // reported in the same way, behind the second name.
        QTest::newRow("type") << "column no numbr"
                              << "line 1, place 16";
        // Without a band before it the statement as a whole is wrong, so its beginning is named
        // and not the line it goes on with.
        QTest::newRow("band") << "text t_1\n  text='x'"
                              << "line 1, place 1";
        QTest::newRow("column") << "band detail\ncell no"
                                << "line 2, place 1";
        QTest::newRow("property") << "band detail\n    hight=2"
                                  << "line 2, place 5";
        // A comment line counts too. "band detail " takes 12 places and "height=" 7, so the value
        // begins at 20.
        QTest::newRow("value") << "# note\nband detail height=high"
                               << "line 2, place 20";
        QTest::newRow("quote") << "band detail\ntext t_1 text='x"
                               << "line 2, place 15";
        QTest::newRow("expression") << "band detail color={if(}"
                                    << "line 1, place 19";
        QTest::newRow("twice") << "band detail\ntext t_1\ntext t_1"
                               << "line 3, place 9";
        // The lowest int is a value that cannot even be negated without overflow.
        QTest::newRow("side by side") << "band detail\ntext t_1 row=-2147483648"
                                      << "line 2, place 1";
        // The two spellings differ only in case, so this is the same name and the text would need
        // itself.
        QTest::newRow("computed from itself") << "band detail\ntext c_1 text={1 + C_1}"
                                              << "line 2, place 1";
        // Each name exists, so the circle is only found by following the references. Going back a
        // row with [-1] does not break it.
        QTest::newRow("in a circle") << "band detail\ntext c_1 text={c_2[-1]}\ntext c_2 text={c_1}"
                                     << "line 3, place 1";
    }
    void faultsInLayoutsAreLocated() {
        QFETCH(QString, layout);
        QFETCH(QString, place);
        try {
            // The second argument is the name that the message has to begin with.
            ListLayout::parse(layout, "d_x");
            QFAIL("no fault found");
        } catch (const RuntimeError& error) {
            QVERIFY2(error.text().startsWith("d_x, " + place + ":"), qPrintable(error.text()));
        }
    }

    /// Names that only look alike once led round in a circle, until the stack was full.
    void computedColumnsGoByOneRuleOfNames() {
        Shown list(
            "column no number\nband detail\ntext ſ text={s}\ntext İl text={7}\ntext c text={İl}");
        list.addRows(1);
        // Upper case turns both ſ and s into S, but lower case leaves ſ as it is. Here {s} must
        // not lead back to ſ; it finds no such column and gives null.
        QVERIFY(list.value(1, "ſ").isNull());
        QCOMPARE(list.number(1, "c"), 7);
    }

    void onlyObjectsCanBeAdded() {
        Shown list(numbers);
        QVERIFY(!list.addObject("list zoom=50 nonsense").isEmpty());
        // The statement begins with a valid zoom. As it is refused, not even that part may take
        // effect.
        QCOMPARE(list.zoom(), 100);
    }

    void bandsGroupsAndHeights() {
        Shown list(R"(
column no number
column ad text(100)
group no
band header height=40
band header.1 height=80 color=#00FF00
band detail height=80 height.autosize=yes color=#FFFFFF
band trailer.1 height=40 color=#0000FF
band summary height=40 color=#FF0000
text t_1 band=header text='x' x=0 y=0 width=400 height=40
cell ad x=0 y=0 width=460 height=72 height.autosize=yes
text t_2 x=0 y=72 width=100 height=8 background.color=#000000
text c_1 band=summary text={count(no for all)} x=0 y=0 width=400 height=40
)",
                   {320, 500});
        const QString longText = QString("uzun bir metin ").repeated(12);
        for (const int no : {1, 1, 2})
            list.setValue(list.insertRow(), "no", no);
        // Goes down the pixels at x = 300, right of all objects and from below the header, and
        // joins equal colours into runs such as "#00ff00 20". Only the first seven are kept, as
        // the bare ground follows.
        const auto colours = [&] {
            QStringList runs;
            const QImage image = list.grab().toImage();
            for (int y = 10; y < image.height(); ++y) {
                const QString name = image.pixelColor(300, y).name();
                if (runs.isEmpty() || runs.last().section(' ', 0, 0) != name) runs << name + " 0";
                runs.last() = name + ' ' + QString::number(runs.last().section(' ', 1).toInt() + 1);
            }
            return runs.mid(0, 7);
        };
        const QString group = "#00ff00 20", end = "#0000ff 10", total = "#ff0000 10";
        // Group header 80 / 4 = 20, two rows of 20, trailer 10; then the second group with its one
        // row, and the summary.
        QCOMPARE(colours(),
                 (QStringList{group, "#ffffff 40", end, group, "#ffffff 20", end, total}));
        // The search for the next group begins at the given row: row 3 opens the second group, and
        // beyond the last row the answer is 0.
        QCOMPARE(list.groupStart(2), 3);
        QCOMPARE(list.groupStart(4), 0);

        // A long text makes its row higher and moves what lies below it.
        list.setValue(3, "ad", longText);
        const int height = colours()[4].section(' ', 1).toInt();
        QVERIFY2(height > 60, qPrintable(colours().join(',')));
        // Header 10, group header 20, two rows 40, trailer 10 and group header 20 lie above row 3.
        // The black bar, 2 pixels high, must now be at the very bottom of that row.
        QCOMPARE(list.pixel(5, 10 + 20 + 40 + 10 + 20 + height - 1), QColor(Qt::black));
        list.modify("DataWindow.Detail.Height.AutoSize='No'");
        QCOMPARE(colours()[4], "#ffffff 20");

        // A row that comes into another group changes the groups.
        list.setValue(2, "no", 2);
        // Row 2 has left the first group, so just one row of 20 pixels stands before the first
        // trailer.
        QCOMPARE(colours()[1], "#ffffff 20");
        list.click(5, 5);
        list.click(5, 15);
        QCOMPARE(list.taken(), (QStringList{"clicked 0 t_1", "clicked 0 datawindow"}));
    }

    void objectsSlideUp() {
        Shown list(R"(
column no number
column ad text(100)
column p_h number
band detail height=40 height.autosize=yes
cell ad x=0 y=0 width=460 height=80 height.autosize=yes slideup=yes
picture no x=0 y=80 width=460 height=0{p_h} slideup=yes
text t_1 text='x' x=0 y=80 width=460 height=40 background.color=#000000 slideup=yes
)");
        list.addRows(1);
        // Finds the first black line at x = 90, which is the top of t_1 and shows how far the
        // objects above have let it slide up.
        const auto top = [&] {
            for (int y = 0; y < 200; ++y) {
                if (list.pixel(90, y) == QColor(Qt::black)) return y;
            }
            return -1;
        };
        // The text is empty and p_h is still null, so neither takes any height and t_1 goes from
        // 20 pixels to the top.
        QCOMPARE(top(), 0);
        list.setValue(1, "p_h", 120);
        // 120 units are 30 pixels of picture, and t_1 comes right below it.
        QCOMPARE(top(), 30);
        list.setValue(1, "ad", "bir");
        const int lineHeight = top() - 30;
        QVERIFY(lineHeight > 5);
        list.setObjectVisible("ad", false);
        // A hidden cell gives its line back just as an empty one does.
        QCOMPARE(top(), 30);
    }

    void aBandCanEndWithItsLastText() {
        Shown list(R"(
column a text(99)
band header height=0
text t_hidden band=header text='WWWWWWWW' x=0 y=0 width=1400 height=120 background.color=#0000FF
band detail height=4000 height.autosize=yes slideup=yes color=#00FF00
cell a x=0 y=0 width=300 height=80 height.autosize=yes
text t_empty x=0 y=2000 width=300 height=80 height.autosize=yes
)");
        list.setValue(list.insertRow(), "a", "bir");
        // The band asks for 1000 pixels but ends with "bir", so nothing is left to scroll. The
        // empty text halfway down, at 500, must not hold the band open.
        QCOMPARE(list.describe("datawindow.verticalscrollmaximum"), "0");
        // t_hidden would be 306 pixels wide and would cover this point if it were drawn.
        QCOMPARE(list.pixel(300, 5), QColor(Qt::green));  // nothing of a header without height
        QCOMPARE(list.pixel(300, 40), QColor(Qt::white));
    }

    void theForegroundDoesNotScroll() {
        Shown list(R"(
column no number
list zoom=200
band detail height=2000
band foreground
rectangle r band=foreground x=160 y=80 width=160 height=80 color=#FF0000 pen.width=8
    corner.width=64 corner.height=56 background.color=#0000FF background.transparency=50
)");
        list.addRows(1);
        int position = -1;
        list.scrolledDown.connect([&](int now) { position = now; });
        // At a zoom of 200 the rectangle begins at 160 * 7 / 32 * 2 = 70 and 80 / 4 * 2 = 40, and
        // is 70 wide and 40 high. (105, 40) is the middle of its upper edge.
        QCOMPARE(list.pixel(105, 40), QColor(Qt::red));
        QCOMPARE(list.pixel(69, 39), QColor(Qt::white));  // the corner is round
        list.verticalScrollBar()->setValue(100);
        // 100 pixels on the screen are 50 without the zoom, or 200 units. The handler may be
        // called a little later, so the check waits.
        QTRY_COMPARE(position, 200);
        const QColor inside = list.pixel(105, 60);
        // Half transparent blue on white: blue stays 255 and red comes to about 127. The list has
        // been scrolled, yet the rectangle is still here.
        QVERIFY(inside.blue() == 255 && qAbs(inside.red() - 127) < 3);

        list.click(20, 20);
        list.setProperty("r", Property::Y, 160);
        // y = 160 units is 80 pixels, so the rectangle now covers 80 to 119. Its old place has to
        // be painted over, and the list stays scrolled.
        QCOMPARE(list.pixel(105, 100), inside);
        QCOMPARE(list.pixel(105, 60), QColor(Qt::white));
        QCOMPARE(list.verticalScrollBar()->value(), 100);
    }

    void shadedAndTransparentGround() {
        Shown list("list color=#0000F0 brushmode=2");
        // The shade runs from a light top to a darker bottom.
        QVERIFY(list.pixel(9, 0).blue() > 235 && list.pixel(9, 199).blue() < 170);
        // A value that makes no sense is ignored, and the ground stays shaded. "0" is understood
        // and gives the plain colour, 0xF0 = 240.
        list.offerProperty("datawindow", Property::BrushMode, "düz");
        QVERIFY(list.pixel(9, 199).blue() < 170);
        list.offerProperty("datawindow", Property::BrushMode, "0");
        QCOMPARE(list.pixel(9, 199), QColor(0, 0, 240));
        list.setProperty("datawindow", Property::Transparency, 100);
        // Fully transparent, the list shows the ground of the window.
        QCOMPARE(list.pixel(9, 199), list.palette().window().color());
    }

    void largeLettersLookLikeQts_data() {
        QTest::addColumn<int>("alignment");
        QTest::addColumn<bool>("italic");
        QTest::addColumn<int>("marked");
        QTest::newRow("left") << 0 << false << 0;
        QTest::newRow("centred, italic") << 2 << true << 0;
        QTest::newRow("justified") << 3 << false << 0;
        QTest::newRow("marked over two lines") << 0 << false << 12;
    }
    void largeLettersLookLikeQts() {
        QFETCH(int, alignment);
        QFETCH(bool, italic);
        QFETCH(int, marked);
        const TextBlock text("De ki: O Allah bir tektir, öğüt ﷲ ışığıdır ve hep öyledir",
                             fonts::pixels("Tahoma", 80, true, italic), 800,
                             TextBlock::Alignment(alignment));
        // Through a painter that scales, however little, it is Qt that draws.
        const auto drawn = [&](double scale) {
            QImage image(820, 420, QImage::Format_RGB32);
            image.fill(Qt::white);
            QPainter painter(&image);
            painter.scale(scale, scale);
            text.draw(painter, {10, 10}, Qt::darkRed, 42, marked);
            painter.end();
            // Shrinking to a tenth averages 10 by 10 pixels. Small differences at the edges of
            // letters disappear, while a misplaced letter still shows.
            return image.scaled(82, 42, Qt::IgnoreAspectRatio, Qt::SmoothTransformation);
        };
        const QImage ours = drawn(1), qts = drawn(1.00001);
        int ink = 0;
        for (int dot = 0; dot < 82 * 42; ++dot) {
            // Green is the channel in which dark red, with 0, and white, with 255, are furthest
            // apart.
            const int green = qGreen(ours.pixel(dot % 82, dot / 82));
            QVERIFY(qAbs(green - qGreen(qts.pixel(dot % 82, dot / 82))) < 60);
            ink += green < 128;
        }
        // Two empty pictures would be alike as well, so enough dark dots have to be there.
        QVERIFY(ink > 200);
    }

    void eachTextIsReadFromItsOwnSide_data() {
        QTest::addColumn<QString>("text");
        QTest::addColumn<bool>("fromRight");
        // The first character is a quotation mark, which has no direction of its own. The text
        // must still begin at the right.
        QTest::newRow("Urdu in quotation marks") << "\"میں جانتا ہوں\"" << true;
        // The first letters are Arabic, yet most of the text is Latin, so the first letter alone
        // may not decide.
        QTest::newRow("Arabic with its meaning") << "رب : Rab (terbiye eden)" << false;
    }
    void eachTextIsReadFromItsOwnSide() {
        QFETCH(QString, text);
        QFETCH(bool, fromRight);
        const TextBlock block(text, fonts::pixels("Tahoma", 16), 500, TextBlock::Left);
        const QColor marked = colours::system(colours::System::Highlight);
        // Marks one letter and returns the middle of the highlighted area, which is where that
        // letter is drawn.
        const auto placeOf = [&](qsizetype letter) {
            QImage image(500, 50, QImage::Format_RGB32);
            image.fill(Qt::white);
            QPainter painter(&image);
            block.draw(painter, {}, Qt::black, int(letter), 1);
            return areaWhere(image, [&](QRgb dot) { return dot == marked.rgb(); }).center().x();
        };
        const int first = placeOf(0), last = placeOf(text.size() - 1);
        // In a width of 500, a text read from the right has its first letter beyond 450 and one
        // read from the left has it before 50.
        QVERIFY2(fromRight ? last < first && first > 450 : first < last && first < 50,
                 qPrintable(QString("from %1 to %2").arg(first).arg(last)));
    }

    void aTextBeginsBehindItsHeading_data() {
        QTest::addColumn<QString>("heading");
        QTest::addColumn<QString>("text");
        QTest::addColumn<int>("width");
        QTest::addColumn<bool>("isBeside");
        const QString name = "91/Şems-1", sun = "Güneşe andolsun";
        QTest::newRow("one line") << name << sun << 500 << true;
        QTest::newRow("no room for a word") << name << "Birbirlerinize" << 300 << false;
        // The heading's own width and 20 pixels more: too narrow for even one letter of the text
        // behind it, which must then go below instead of being pressed in.
        const int barely =
            QFontMetrics(fonts::pixels("Tahoma", 30, true)).horizontalAdvance(name) + 20;
        QTest::newRow("no room for a letter") << name << "O gün" << barely << false;
        QTest::newRow("two lines") << name + " / Diyanet İşleri" << sun << 350 << true;
        QTest::newRow("no blanks in the script")
            << name << "以太阳及其光辉发誓以月亮" << 300 << true;
        QTest::newRow("from right to left") << name << "سورج اور اُس کی دھوپ کی قسم" << 300 << true;
    }
    void aTextBeginsBehindItsHeading() {
        QFETCH(QString, heading);
        QFETCH(QString, text);
        QFETCH(int, width);
        QFETCH(bool, isBeside);
        const auto isInked = [](QRgb dot) { return dot != qRgb(255, 255, 255); };
        const auto drawn = [&](const TextBlock& block, int marked) {
            QImage image(width, 300, QImage::Format_RGB32);
            image.fill(Qt::white);
            QPainter painter(&image);
            block.draw(painter, {}, Qt::black, 0, marked);
            return image;
        };
        const QFont font = fonts::pixels("Tahoma", 30, true);
        const TextBlock title(heading, font, width, TextBlock::Left);
        const QImage titleAlone = drawn(title, 0);
        // Blanks in front of the text, too few or too many, make no difference.
        for (const int blanks : {0, 3, 60}) {
            // The heading is passed along, so the text can begin in the room left on its last
            // line.
            const TextBlock block(QString(blanks, ' ') + text, font, width, TextBlock::Left, 0,
                                  &title);
            // Everything is marked, blanks included, so the highlighted ground counts as ink and
            // would show if it ran over the heading.
            const QImage marked = drawn(block, blanks + int(text.size()));
            for (int dot = 0; dot < width * title.height(); ++dot) {
                const QPoint place(dot % width, dot / width);
                // No dot may be inked in both pictures: the text, its marking and the heading
                // never overlap.
                QVERIFY(!isInked(titleAlone.pixel(place)) || !isInked(marked.pixel(place)));
            }
            QCOMPARE(areaWhere(marked, isInked).top() < title.height(), isBeside);
            // The block's own idea of its top has to agree with what was seen in the picture.
            QCOMPARE(block.top() < title.height(), isBeside);
            QVERIFY(block.isWhole());
        }
    }

    void ofATipHigherThanTheScreenTheBeginningIsSeen() {
        Shown list(R"(
column ad text(4000)
band detail height=80
cell ad x=0 y=0 width=320 height=80 tooltip={ad}
)");
        list.setValue(list.insertRow(), "ad", QString("kelime : anlam\n").repeated(200));
        // The event is sent directly, as if the mouse had rested there, so the test needs no
        // waiting.
        QHelpEvent rest(QEvent::ToolTip, {10, 10}, list.viewport()->mapToGlobal(QPoint(10, 10)));
        QApplication::sendEvent(list.viewport(), &rest);
        const QWidgetList windows = QApplication::topLevelWidgets();
        const auto tip = std::find_if(windows.begin(), windows.end(), [](const QWidget* window) {
            // Qt shows tips in a private class, which can be found by its name only.
            return window->inherits("QTipLabel") && window->isVisible();
        });
        QVERIFY(tip != windows.end());
        // The tip must really be too high, otherwise the next check would prove nothing.
        QVERIFY((*tip)->height() > list.screen()->geometry().height());
        QCOMPARE((*tip)->y(), list.screen()->geometry().top());
        QToolTip::hideText();
    }

    void rowsSideBySide() {
        Shown list(R"(
column no number
list rowsacross=3
band detail height=80
cell no_1 column=no row=1 x=0 y=0 width=180 height=80
cell no_2 column=no row=2 x=200 y=0 width=180 height=80
cell no_3 column=no row=3 x=400 y=0 width=180 height=80
)");
        list.addRows(8);
        // Each line holds three rows and is 20 pixels high. y = 25 is the second line, and x = 50
        // the second cell, from 44 to 83: row 3 + 2 = 5.
        list.click(50, 25);
        // The third line holds rows 7 and 8. Its third place is empty and counts as no row.
        list.click(100, 50);
        QCOMPARE(list.taken(), (QStringList{"clicked 5 no_2", "row 5", "clicked 0 datawindow"}));
        list.setFocus();
        list.key(Qt::Key_Up);
        // Up goes to the line above, three rows back.
        QCOMPARE(list.currentRow(), 2);
    }

    void onlyChangedRowsArePainted() {
        Shown list(numbers);
        list.addRows(8);
        list.setCurrentRow(2);
        QCOMPARE(list.pixel(200, 30), QColor(230, 230, 150));
        QCOMPARE(list.pixel(200, 50), QColor(Qt::white));
        // Pending paints have to be finished before the filter starts to collect, or they would be
        // counted too.
        QApplication::processEvents();

        Paints paints;
        list.viewport()->installEventFilter(&paints);
        list.setCurrentRow(3);
        QApplication::processEvents();
        // Rows 2 and 3 cover y from 20 to 59. One pixel more on either side is painted with them.
        QCOMPARE(paints.region.boundingRect(), QRect(0, 19, 320, 42));
    }

    void scrollBarsDoNotTakeTurns() {
        // Everything fits just as long as neither bar takes room from the other.
        Shown list(R"(
column no number
band detail height=48
text t_1 visible=0 x=0 y=0 width=1426 height=48
)");
        list.addRows(40);
        QApplication::processEvents();
        // 40 rows of 12 pixels need the vertical bar. The wide text is still hidden and asks for
        // no room across.
        QVERIFY(list.verticalScrollBar()->isVisible() && !list.horizontalScrollBar()->isVisible());
        list.setObjectVisible("t_1", true);
        // 16 rows take 192 of 200 pixels, and the text 312 of 320. A vertical bar left over from
        // before would make the text too wide; the horizontal bar that follows would in turn take
        // the height the rows need.
        while (list.rowCount() > 16)
            list.deleteRow(1);
        QApplication::processEvents();
        QVERIFY(!list.verticalScrollBar()->isVisible() && !list.horizontalScrollBar()->isVisible());
        list.addRows(1);
        QApplication::processEvents();
        // 17 rows need 204 pixels. The vertical bar leaves less than 312 across, so the other bar
        // has to come as well.
        QVERIFY(list.verticalScrollBar()->isVisible() && list.horizontalScrollBar()->isVisible());
    }

    void aTextWithoutWidthIsNotDrawn() {
        Shown list("column no number\nband detail height=80\ncell no width=0 height=80");
        // The picture of the empty list is the measure: a row whose cell has no width must not add
        // a single dot.
        const QImage empty = list.grab().toImage();
        list.addRows(1);
        QCOMPARE(list.grab().toImage(), empty);
    }

    void zoomStopsWhereTheColumnsWouldBeCut() {
        Shown list(QString(numbers) + "list zoom.fit=320", {120, 200});
        list.addRows(40);
        list.setCurrentRow(3);
        list.setZoom(200);
        QApplication::processEvents();
        // At 200 percent the cell would be 140 pixels wide, more than the list has. It is drawn
        // smaller, but zoom() still returns what was asked for.
        QCOMPARE(list.zoom(), 200);
        QVERIFY(!list.horizontalScrollBar()->isVisible());
        QCOMPARE(list.verticalScrollBar()->value(), 0);
        QCOMPARE(list.describe("datawindow.lastrowonpage"), "7");
        list.resize(320, 200);
        // Now 140 pixels fit, so the full zoom applies: rows are 40 pixels high and five fill the
        // list.
        QCOMPARE(list.describe("datawindow.lastrowonpage"), "5");
    }

    void newRowsAreNotScrolledWithoutNeed() {
        Shown list(numbers);
        for (const auto& [current, first] : {std::pair(8, "1"), std::pair(30, "30")}) {
            // With painting off, the rows can be taken out and put back before the list decides
            // where to scroll.
            list.setRedraw(false);
            list.reset();
            list.addRows(100);
            list.setCurrentRow(current);
            list.setRedraw(true);
            // Ten rows fit. Row 8 is in sight from the start, so nothing moves; row 30 is not and
            // comes to the top.
            QCOMPARE(list.describe("datawindow.firstrowonpage"), first);
        }
    }

    void longListIsThereAtOnceAndStaysInPlace() {
        const QString definition = R"(
column no number
column ad text(4000)
band detail height=80 height.autosize=yes
cell ad x=0 y=0 width=100% height=80 height.autosize=yes
)";
        const ListLayout layout = ListLayout::parse(definition, "test");
        Shown list(definition);
        QString text;
        // The texts repeat 1 to 40 times, so rows differ in height and a guess from a few of them
        // cannot be exact.
        for (int row = 1; row <= 6236; ++row)
            text += QString("%1,%2\n").arg(row).arg(QString("ayet metni ").repeated(1 + row % 40));
        list.table().importText(text, 1);
        list.setCurrentRow(3000);
        const auto isInSight = [&](int row) {
            return list.describe("datawindow.firstrowonpage").toInt() <= row &&
                   list.describe("datawindow.lastrowonpage").toInt() >= row;
        };
        QVERIFY(isInSight(3000));
        const int first = list.describe("datawindow.firstrowonpage").toInt();
        // Taken before the event loop has run, so it still rests on rows that have not been
        // measured.
        const int estimate = list.verticalScrollBar()->maximum();

        // The other rows are measured while nothing happens, and move nothing that is seen.
        QApplication::processEvents();
        // A second content for the same table and width measures every row at once and gives the
        // height that the list should reach in the end.
        ListContent exact(layout, list.table(), {100, list.viewport()->width()}, 1);
        exact.measureAround(0, INT_MAX);
        const int maximum = exact.lines().height() - list.viewport()->height();
        QTRY_COMPARE_WITH_TIMEOUT(list.verticalScrollBar()->maximum(), maximum, 60000);
        // Rows above have been given their real heights meanwhile. The position has to be
        // corrected with them, or the rows in sight would jump.
        QCOMPARE(list.describe("datawindow.firstrowonpage").toInt(), first);
        QVERIFY2(std::abs(maximum - estimate) < maximum / 4, "the scroll bar hardly moves");

        list.setZoom(180);
        // After a change of zoom or width all heights are different, and the current row must
        // still be in view.
        QVERIFY(isInSight(3000));
        list.resize(200, 200);
        QVERIFY(isInSight(3000));
        list.setFilter("no > 2900");
        // The filter hides the first 2900 records, so number 3000 is now row 100.
        QVERIFY(isInSight(100));
        list.verticalScrollBar()->setValue(list.verticalScrollBar()->maximum());
        QVERIFY(isInSight(list.rowCount()));
    }

    void markingText() {
        Shown list(R"(
column no number
column ad text(100)
band detail height=160
cell ad x=0 y=0 width=100% height=160 tabsequence=10 edit.displayonly=yes
cell no x=0 y=0 width=1 height=1
)");
        list.addRows(2);
        list.setValue(1, "ad", "Bismillah");
        const QPoint start(1, 20), end(300, 20);
        QTest::mousePress(list.viewport(), Qt::LeftButton, {}, start);
        QTest::mouseMove(list.viewport(), start + QPoint(1, 0));
        // A move of one pixel is no more than an unsteady hand and marks nothing.
        QCOMPARE(list.markedText(), "");
        // The move carries the left button as held down, which makes it part of a drag. It ends at
        // x = 300, well behind the last letter.
        QMouseEvent move(QEvent::MouseMove, end, list.viewport()->mapToGlobal(end), Qt::NoButton,
                         Qt::LeftButton, {});
        QApplication::sendEvent(list.viewport(), &move);
        QTest::mouseRelease(list.viewport(), Qt::LeftButton, {}, end);
        QCOMPARE(list.markedText(), "Bismillah");
        list.setFocus();
        list.key(Qt::Key_C, Qt::ControlModifier);
        QCOMPARE(QApplication::clipboard()->text(), "Bismillah");
        list.setValue(1, "ad", "Rahman ve Rahim");
        QTest::mouseDClick(list.viewport(), Qt::LeftButton, {}, {10, 20});
        // A double click marks the word under it.
        QCOMPARE(list.markedText(), "Rahman");
        list.setValue(1, "ad", "Bismillah");
        list.markText(4, 2);
        // Letters count from 1: from the fourth, two letters, which are "mi".
        QCOMPARE(list.markedText(), "mi");
        list.setCurrentRow(2);
        // The marking belongs to the row that was current and goes when another becomes current.
        QCOMPARE(list.markedText(), "");
        QVERIFY2(list.hasFocus(), "no editor takes the keys of a text for display only");
    }

    void aLateKeyForAClosedEditorIsDropped() {
        Shown list(R"(
column no number
band detail height=80
cell no x=0 y=0 width=100 height=80 tabsequence=10
)");
        list.addRows(1);
        QStringList heard;
        list.editChanged.connect([&](int, const QString&, const QString& text) { heard << text; });
        list.setFocus();
        list.key(Qt::Key_5);
        // The editor has the focus after the key. Its address is kept so that it can still be
        // reached once the list has closed it.
        QWidget* editor = QApplication::focusWidget();
        list.deleteRow(1);
        QKeyEvent late(QEvent::KeyPress, Qt::Key_6, {}, "6");
        // Deleting the row has closed the editor, but the event loop has not run since. The object
        // must still exist here, and the key must neither be entered nor told.
        QApplication::sendEvent(editor, &late);
        QCOMPARE(heard, QStringList{"5"});
    }

    void aClickIntoTheOpenEditorIsOneIntoTheList() {
        Shown list(names);
        list.addRows(2);
        list.setValue(2, "ad", "Nas");
        list.click(10, 30);
        QWidget* editor = QApplication::focusWidget();
        list.taken();
        QTest::mouseClick(editor, Qt::LeftButton, {}, {15, 5});
        // A click into the editor is told with the row and the cell it covers.
        QCOMPARE(list.taken(), QStringList{"clicked 2 ad"});
        QTest::mouseDClick(editor, Qt::LeftButton, {}, {15, 5});
        QTest::mouseRelease(editor, Qt::LeftButton, {}, {15, 5});
        QCOMPARE(list.taken(), QStringList{"double 2 ad"});

        QTest::mousePress(editor, Qt::LeftButton, {}, {1, 5});
        // Dragging inside the editor marks text there. It is no click, and the list reports the
        // marked text as its own.
        QMouseEvent move(QEvent::MouseMove, QPoint(60, 5), editor->mapToGlobal(QPoint(60, 5)),
                         Qt::NoButton, Qt::LeftButton, {});
        QApplication::sendEvent(editor, &move);
        QTest::mouseRelease(editor, Qt::LeftButton, {}, {60, 5});
        QCOMPARE(list.taken(), QStringList());
        QCOMPARE(list.markedText(), "Nas");
    }

    void someRowsCanBeEdited() {
        Shown list(R"(
column no number
column ad text(20)
band detail height=80
cell ad x=0 y=0 width=640 height=80 tabsequence=10 edit.displayonly=no{if(getrow() = 1, 0, 1)}
)");
        list.addRows(2);
        // The expression allows editing in row 1 only. "a" is typed on row 2 and lost; "b" is
        // typed on row 1 and kept.
        list.click(10, 30);
        list.key(Qt::Key_A);
        list.click(10, 10);
        list.key(Qt::Key_B);
        list.click(10, 30);
        QCOMPARE(list.text(1, "ad") + '/' + list.text(2, "ad"), "b/");

        // A handler may send on what is typed.
        list.keyPressed.connect([&](Qt::Key) {
            if (list.currentRow() == 2) {
                list.setCurrentRow(1);
                list.setEditColumn("ad");
            }
            // The key is not used up, so it goes on to the editor that has just been opened in row
            // 1 and replaces "b" there.
            return false;
        });
        list.key(Qt::Key_C);
        QVERIFY(list.acceptText());
        QCOMPARE(list.text(1, "ad"), "c");

        // Nor is the next key meant for the row that takes the place of the clicked one.
        list.click(10, 30);
        list.deleteRow(2);
        // Row 2 was clicked but is gone. The key must not end up in row 1, which is current now.
        list.key(Qt::Key_D);
        QVERIFY(list.acceptText());
        QCOMPARE(list.text(1, "ad"), "c");
    }

    void theEditorCutsOnlyWhatIsTyped() {
        Shown list(names);
        list.table().importText("1,Peygamberler\n2,\n3,\n", 1);
        list.setFocus();
        list.setEditColumn("ad");
        list.key(Qt::Key_Down);
        // The column takes five letters, yet the imported text keeps all twelve: opening an editor
        // and leaving it unchanged does not store anything.
        QCOMPARE(list.text(1, "ad"), "Peygamberler");

        QTest::keyClicks(QApplication::focusWidget(), "Melekler");
        list.key(Qt::Key_Down);
        // Typed letters beyond the fifth are not taken.
        QCOMPARE(list.text(2, "ad"), "Melek");

        list.setValue(3, "ad", "Kitaplar");
        QVERIFY(list.acceptText());
        // The value was set while the editor was open on this row. Accepting must not write the
        // editor's older text over it or cut it.
        QCOMPARE(list.text(3, "ad"), "Kitaplar");
    }

    void aTypedTextIsTakenWhenTheListHides() {
        struct Host : Window {
            // The host is declared before the list and so outlives it. The other way round it
            // would delete, as its child, a list that it does not own.
            Host() : Window("w_host", nullptr, Frame{}) {}
        } host;
        Shown list(names);
        list.setParent(&host);
        // A widget is hidden when it gets a new parent, so it has to be shown again.
        list.setShown(true);
        list.addRows(1);
        host.bringUp();
        QVERIFY(QTest::qWaitForWindowActive(&host));
        list.setFocus();
        list.setEditColumn("ad");
        list.key(Qt::Key_A);
        list.setShown(false);
        // The text is stored some time after hiding, hence the wait.
        QTRY_COMPARE(list.text(1, "ad"), "a");
    }

    void theEditorGoesWithItsRow() {
        Shown other(names), list(names);
        list.addRows(2);
        other.addRows(1);
        QList<int> changed;
        list.itemChanged.connect([&](int row, const QString&, const QString&) {
            changed << row;
            return 0;
        });
        list.setFocus();
        list.setEditColumn("ad");
        list.key(Qt::Key_A);
        // The edited row 1 is filtered away, and the second record becomes row 1.
        list.setFilter("no = 2");
        list.key(Qt::Key_B);
        list.key(Qt::Key_Return);
        // The single entry belongs to "b". What had been typed for the hidden row is never offered
        // to the handler.
        QCOMPARE(changed, QList<int>{1});
        QCOMPARE(list.text(1, "ad"), "b");

        list.shareRows(other);
        list.key(Qt::Key_C);
        list.key(Qt::Key_Return);
        // The editor now writes into the rows taken over from the other list.
        QCOMPARE(other.text(1, "ad"), "c");
    }

    void afterADeletionNoRowIsEditedUnasked() {
        Shown list(names);
        // Six rows are needed: four deletions follow in all, and at the last check there must
        // still be three, as asking for the text of a missing row throws.
        list.addRows(6);
        list.click(10, 30);
        list.deleteRow(2);
        // The clicked row is gone and nobody has chosen another, so neither these letters nor the
        // one after moving down may be stored.
        list.key(Qt::Key_A);
        list.key(Qt::Key_Down);
        list.key(Qt::Key_B);
        QVERIFY(list.acceptText());
        const auto all = [&] {
            return list.text(1, "ad") + list.text(2, "ad") + list.text(3, "ad");
        };
        QCOMPARE(all(), "");

        // A click, a call or the focus coming back by Tab each open an editor again.
        const std::function<void()> ways[] = {
            [&] { list.click(10, 10); },
            [&] { list.setEditColumn("ad"); },
            [&] {
                list.clearFocus();
                list.setFocus(Qt::TabFocusReason);
            },
        };
        for (const auto& begin : ways) {
            begin();
            list.key(Qt::Key_C);
            QVERIFY(list.acceptText());
            // One "c" from three rows shows that the key arrived, and only once. The row is then
            // deleted, which puts the list back into the state without an editor.
            QCOMPARE(all(), "c");
            list.deleteRow(list.currentRow());
        }
    }

    void whatIsTypedWaitsBehindADialog() {
        Shown list(names);
        list.addRows(1);
        list.setFocus();
        list.key(Qt::Key_A);
        list.key(Qt::Key_C);
        list.key(Qt::Key_Left);
        // The timer is set before the question because ask() returns only when the message is
        // closed. The function runs inside the message's own event loop.
        QTimer::singleShot(0, [] {
            QWidget* message = QApplication::activeModalWidget();
            QVERIFY(QTest::qWaitForWindowActive(message));
            message->close();
        });
        questions::ask("UYARI", "Kaydedildi.");
        list.activateWindow();  // as a window manager would
        QVERIFY(QTest::qWaitForWindowActive(&list));
        // The dialog took the focus away, but that must not store an unfinished text.
        QCOMPARE(list.text(1, "ad"), "");
        list.key(Qt::Key_B);
        QVERIFY(list.acceptText());
        // The cursor stood between "a" and "c", and the new letter goes in there. Text and cursor
        // have both outlasted the dialog.
        QCOMPARE(list.text(1, "ad"), "abc");
    }

    void aCellWithoutAColumnIsNotEdited() {
        Shown list(QString(numbers) + "cell c_1 text={no + 1} width=320 height=80 tabsequence=10");
        list.addRows(1);
        // The cell has a tab sequence but shows a computed value, so there is nothing to write to
        // and no editor opens.
        list.click(10, 10);
        QCOMPARE(QApplication::focusWidget(), &list);
    }

    void editing() {
        Shown list(R"(
column no number
column ad text(20)
band detail height=80
cell no x=0 y=0 width=100 height=80 tabsequence=20
cell ad x=120 y=0 width=400 height=80 tabsequence=10
)");
        list.addRows(3);
        QStringList heard;
        int answer = 0;
        // The answer chosen by the test decides: 0 accepts the text, 1 refuses it. With 2 the
        // handler has stored a value of its own, which is to stay, and with 3 it deletes the very
        // row being edited.
        list.itemChanged.connect([&](int row, const QString& column, const QString& text) {
            heard << QString("%1 %2 %3").arg(row).arg(column, text);
            if (answer == 2) list.setValue(row, column, text.toUpper());
            if (answer == 3) list.deleteRow(row);
            return answer;
        });
        const auto type = [&](const QByteArray& text) {
            for (char letter : text)
                QTest::keyClick(QApplication::focusWidget(), letter);
        };
        list.setFocus();
        // "ad" has the lower tab sequence, 10 against 20, so its editor comes first although "no"
        // stands further left.
        type("bir");
        list.key(Qt::Key_Shift);  // the editor passes it on to the list
        list.key(Qt::Key_Down);
        QCOMPARE(list.text(1, "ad"), "bir");
        QCOMPARE(list.currentRow(), 2);

        // A refused text is told, unless itemError says otherwise, and the old one comes back.
        answer = 1;
        // Keeps the messages that the list would show, so they can be counted and do not hold up
        // the test.
        Answers answers;
        type("iki");
        QVERIFY(!list.acceptText());
        QCOMPARE(answers.asked.size(), 1);
        QVERIFY(list.value(2, "ad").isNull());
        // After a refusal the old text is back in the editor, so nothing is left to accept and
        // this succeeds.
        QVERIFY(list.acceptText());
        type("iki");
        list.key(Qt::Key_Down);
        // A refused text keeps the list on its row. This was the second message.
        QCOMPARE(list.currentRow(), 2);
        list.itemError.connect([](int, const QString&, const QString&) { return 1; });
        type("iki");
        QVERIFY(!list.acceptText());
        // itemError returned 1, which keeps the list from showing a third message.
        QCOMPARE(answers.asked.size(), 2);

        answer = 2;
        type("uc");
        list.key(Qt::Key_Return);
        // The handler's own value stays and is not overwritten with what was typed.
        QCOMPARE(list.text(2, "ad"), "UC");
        heard.clear();
        list.setEditColumn("no");
        type("x");
        QVERIFY(!list.acceptText());
        QVERIFY2(heard.isEmpty(), "no number, so it is never offered");
        QCOMPARE(list.number(2, "no"), 2);

        answer = 3;
        type("7");
        // The handler deletes the row while its text is being accepted. The list must not touch
        // that row afterwards.
        list.acceptText();
        QCOMPARE(list.rowCount(), 2);

        list.setEditColumn("ad");
        QVERIFY(QApplication::focusWidget() != &list);
        list.modify("DataWindow.ReadOnly=Yes");
        // Making the list read-only closes an open editor at once, and the keyboard goes back to
        // the list.
        QCOMPARE(QApplication::focusWidget(), &list);
        type("x");
        QVERIFY(list.acceptText() && list.hasFocus());
    }

    void sharedRowsAndStateCopy() {
        Shown first(numbers), second(numbers);
        first.addRows(4);
        first.setFilter("no > 1");
        first.modify("datawindow.zoom=150");
        second.shareRows(first);
        second.setCurrentRow(3);
        // Rows, filter and sort order are shared, but each list has its own current row.
        QCOMPARE(first.currentRow(), 1);
        first.setSort("no D");
        QCOMPARE(second.number(1, "no"), 4);

        const std::any state = first.fullState();
        // The state has been taken before, so emptying the first list must not empty it.
        first.setFilter("");
        first.reset();
        Shown copy("column x number");
        copy.setFullState(state);
        QCOMPARE(copy.rowCount(), 3);
        // The record that the filter hides is part of the state: 3 rows out of 4 records.
        QCOMPARE(copy.table().recordCount(), 4);
        QCOMPARE(copy.filter(), "no > 1");
        QCOMPARE(copy.sortOrder(), "no D");
        QCOMPARE(copy.zoom(), 150);
        QCOMPARE(copy.currentRow(), 1);
        // Restoring a state calls no row handler.
        QVERIFY(copy.taken().isEmpty());
        copy.reset();
        copy.setFullState(state);
        // The same state can be used again. Emptying the copy did not reach the rows kept in it.
        QCOMPARE(copy.rowCount(), 3);
    }

    void drawingOutlivesAFailingFunction() {
        // Registered functions stay known beyond this test, so each needs a name that no other
        // test uses.
        Expression::registerFunction("f_test_fails", [](const std::vector<Value>&) -> Value {
            throw RuntimeError("no such row");
        });
        Shown list(
            "column no number\nband detail height=80\n"
            "text c_1 text='-'{f_test_fails(no)} x=0 y=0 width=100 height=80");
        list.addRows(1);
        // The function throws while the list is being painted, and painting has to cope, because
        // Qt does not support exceptions that leave an event handler. The same error does reach a
        // caller who asks for the text.
        list.grab();
        QVERIFY_EXCEPTION_THROWN(list.text(1, "c_1"), RuntimeError);
    }

    void computedColumns() {
        Expression::registerFunction("f_test_ad", [](const std::vector<Value>& arguments) {
            return Value("sure " + arguments[0].text());
        });
        DataWindow list(nullptr, "dw_1");
        list.setListLayout(ListLayout::parse(R"(
column no number
band detail
text c_ad text={f_test_ad(no) + if(c_shown = 1, '!', '')}
text c_shown text={if(describe('t_1.visible') = '1', 1, 0)}
text t_1 visible=0
)",
                                             "test"));
        list.setValue(list.insertRow(), "no", 2);
        QCOMPARE(list.text(1, "c_ad"), "sure 2");
        list.setObjectVisible("t_1", true);
        // The text depends on c_shown, and that on a property and not on a column. Changing the
        // property must therefore renew values that were computed before.
        QCOMPARE(list.text(1, "c_ad"), "sure 2!");
        // The end of the search may lie beyond the last row.
        QCOMPARE(list.find("c_ad = 'sure 2!'", 1, 99), 1);
        QVERIFY_EXCEPTION_THROWN(list.text(2, "no"), RuntimeError);
        QVERIFY_EXCEPTION_THROWN(list.text(1, "nothing"), RuntimeError);
    }

    void aHeadingIsPrintedWithItsFirstRow() {
        // A page has room for a heading, a row and the next heading, or for two rows.
        const ListLayout layout = ListLayout::parse(R"(
column no number
group no
band header.1 height=800
band detail height=1800
)",
                                                    "test");
        const auto rows = layout.newTable();
        rows->importText("1\n2\n2\n", 1);
        QPrinter printer;
        printer.setOutputFormat(QPrinter::PdfFormat);
        // In units, heading, row and heading are 800 + 1800 + 800 = 3400. The second heading would
        // fit on page one, but its row would not, so it moves on with the row. 800 + 1800 fill
        // page two, and the last row takes page three. A heading left behind would give two pages.
        QCOMPARE(ListPrinter(layout, *rows, 1, printer).pageCount(), 3);
    }

    /// Rows and broken pictures can ask for anything.
    void sizesWithoutSense_data() {
        QTest::addColumn<QString>("bands");
        // There is no detail band at all, so the rows have nothing to be drawn in.
        QTest::newRow("no rows") << "band summary height=80";
        QTest::newRow("no room for rows") << "band header height=9999\nband detail height=80";
        // The largest int as place and as height overflows as soon as the two are added or zoomed.
        QTest::newRow("too high") << "list zoom=10000\nband detail height=2147483647\n"
                                     "text t_1 y={2147483647} height=2147483647 text='x'";
        QTest::newRow("too wide") << "band detail height=80\ntext t_1 x=2147483647 "
                                     "width=99999999999%+9 height=80 text='x'";
        QTest::newRow("no colour") << "band detail height=80 color={0 - 99999999999999999999}";
    }
    void sizesWithoutSense() {
        QFETCH(QString, bands);
        Shown list("column no number\n" + bands);
        list.addRows(3);
        list.setCurrentRow(2);
        QVERIFY(!list.grab().isNull());
        QPrinter printer;
        printer.setOutputFormat(QPrinter::PdfFormat);
        const int pages = ListPrinter(list.listLayout(), list.table(), 1, printer).pageCount();
        // The upper limit catches a printer that makes no progress because a row or the room for
        // it came out wrong.
        QVERIFY(pages > 0 && pages < 10000);
    }

    void picturesOutsideTheProgramFolder() {
        const WorkingFolder folder;
        const QString outside = writePicture(folder.path("red.png"), Qt::red);
        // The current folder moves one level down, so red.png now lies outside and own.png inside.
        QVERIFY(QDir().mkdir("program") && QDir::setCurrent("program"));
        writePicture("own.png", Qt::red);

        Shown list(R"(
column file text(50)
band detail height=80
picture file x=0 y=0 width=80 height=80
)");
        list.insertRow();
        for (const QString& file : {QString("own.png"), QString("..\\red.png"), outside}) {
            list.setValue(1, "file", file);
            // Both ways out, a relative step up and a full path, are refused when the name comes
            // from the data in a row.
            QCOMPARE(list.pixel(5, 5) == QColor(Qt::red), file == "own.png");
        }
        // What the program itself names may lie anywhere.
        QCOMPARE(list.addObject("picture p_1 x=0 y=0 width=80 height=80 text={file}"), QString());
        // The last name set was the full path outside. The new object computes its name from the
        // same column and does show the picture.
        QCOMPARE(list.pixel(5, 5), QColor(Qt::red));
    }

    void printing() {
        ListLayout layout = ListLayout::parse(R"(
column no number
column ad text(40000)
band header height=80
text t_1 band=header text={string(page()) + ' / ' + string(pagecount())} x=0 y=0 width=400 height=80
band detail height=400 height.autosize=yes
cell ad x=0 y=0 width=100% height=400 height.autosize=yes
)",
                                              "test");
        QTemporaryDir folder;
        QPrinter printer;
        printer.setOutputFormat(QPrinter::PdfFormat);
        printer.setOutputFileName(folder.filePath("a.pdf"));
        const auto rows = layout.newTable();
        // A new printer is made for every count, so it sees the rows as they are then.
        const auto pages = [&] { return ListPrinter(layout, *rows, 1, printer).pageCount(); };
        // Even without rows there is one page.
        QCOMPARE(pages(), 1);
        for (int row = 0; row < 35; ++row)
            rows->insertRow();
        // 35 rows in four pages mean 9 to 11 rows of 100 pixels on each.
        QCOMPARE(pages(), 4);
        rows->reset();
        // 2500 times 15 letters are 37,500, which still fits the column's 40,000.
        rows->setValue(rows->insertRow(), "ad", QString("uzun bir metin ").repeated(2500));
        QVERIFY2(pages() >= 4, "a row higher than a page goes on on the next one");
        // The header shows the number of pages, so that has to be known before the first page is
        // drawn.
        QCOMPARE(ListPrinter(layout, *rows, 1, printer).print(), "");
        QVERIFY(QFile(folder.filePath("a.pdf")).size() > 1000);
    }
};

// Widgets need a QApplication, which this macro creates before the tests run.
QTEST_MAIN(tst_list)
#include "tst_list.moc"
