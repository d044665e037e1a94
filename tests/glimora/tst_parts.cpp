/*
 * Tests the parts that a canvas is built from: hovering and clicking, the choice of colours,
 * controls lent to another parent, and enlarged pictures. A Part writes one letter into its log
 * for each handler called, and a test moves the pointer and then takes the log, so every
 * comparison covers just what happened since the last one. Stage puts such a Part with a child
 * widget into a visible window and parks the pointer before the test starts.
 */
#include <QtTest>
#include <QtWidgets>

#include "glimora/canvas/carried_control.h"
#include "glimora/canvas/hover_part.h"
#include "glimora/painter/gradient_painter.h"
#include "glimora/painter/item_picture.h"
#include "runtime/draw/colours.h"
#include "runtime/window/line_edit.h"
#include "support/mouse.h"
#include "support/painting.h"

namespace {
using colours::rgb;

// The fifth value is the colour seen before a theme is set. The sixth replaces it under "Default",
// and a slot without one keeps the fifth, as BACKCOLOR2 does.
constexpr Themed::Slot table[] = {
    {"BACKCOLOR1", 1, 2, 3, rgb(9, 9, 9), colours::code(colours::System::ButtonFace)},
    {"BACKCOLOR2", 1, 2, 3, rgb(9, 9, 9)},
    {"HOVER1", 1, 2, 3, rgb(200, 0, 0)},
    {"SELECTED1", 1, 2, 3, 5},
    {"HOVERSELECTED2", 1, 2, 3, 6},
};

/// 100 by 50 pixels, of which the top ten rows are excluded.
struct Part : HoverPart<Themed, GradientPainter>, Themed {
    explicit Part(QWidget* parent) : ThemedPart(parent, "part"), Themed(this, table) {
        place(0, 0, 457, 200);
    }
    void draw(const DeviceContext&) override {
        drawBackground(shadesFor(false, of_ismousecaptured()));
    }
    // Positions arrive in units, 4 to a pixel down, so 40 is the tenth row.
    bool isExcluded(int, int ypos) const override { return ypos < 40; }
    void hoverBegan() override { log += '('; }
    // Successive moves leave a single m, because the number of move events for one gesture is not
    // fixed.
    void hoverMoved(int, int) override { log += log.endsWith('m') ? "" : "m"; }
    void hoverEnded() override { log += ')'; }
    void leftPressed(int, int) override { log += 'p'; }
    void leftClicked(int, int) override { log += 'c'; }
    void rightPressed(int, int) override { log += 'r'; }
    QString take() { return std::exchange(log, {}); }
    QString log;
};

struct Stage : QWidget {
    Stage() {
        resize(300, 200);
        child.setGeometry(70, 20, 20, 20);
        show();
        if (!QTest::qWaitForWindowExposed(this)) qFatal("no window");
        // Showing the window may already send the part pointer events. Parking the pointer and
        // emptying the log gives each test the same start.
        mouse::park(this);
        part.take();
    }
    // The label needs the part as its parent, so the part is declared first. It is also destroyed
    // last, after the label has left it.
    Part part{this};
    QLabel child{&part};
};

// In pixels of the part, which is 100 wide: 200 lies beside it, 80 is on the label that covers 70
// to 89, and row 5 is among the excluded ten.
constexpr QPoint kInside(20, 30), kOutside(200, 30), kOnChild(80, 30), kExcluded(20, 5);
}  // namespace

class TestParts : public QObject {
    Q_OBJECT

  private slots:
    void hoverEnds() {
        Stage stage;
        Part& part = stage.part;
        // Each of these must end the hover exactly once, even those that do not move the pointer
        // at all.
        const std::function<void()> ways[] = {
            [&] { mouse::move(&part, kOutside); },  [&] { mouse::move(&part, kOnChild); },
            [&] { mouse::move(&part, kExcluded); }, [&] { part.setShown(false); },
            [&] { stage.setEnabled(false); },
        };
        for (const auto& leave : ways) {
            mouse::move(&part, kInside);
            QCOMPARE(part.take(), "(m");
            leave();
            QCOMPARE(part.take(), ")");
            // Undoes whichever way was used. The pointer is parked again once the part is back, as
            // it could otherwise start the next round already hovering, and the log of all this is
            // dropped.
            mouse::park(&stage);
            part.setShown(true);
            stage.setEnabled(true);
            mouse::park(&stage);
            part.take();
        }
    }

    void clicks() {
        Stage stage;
        Part& part = stage.part;
        mouse::click(&part, kInside);
        QCOMPARE(part.take(), "(mpc");
        mouse::doubleClick(&part, kInside);
        // A double click counts as two whole clicks, and there is no new bracket because the
        // pointer has not left.
        QCOMPARE(part.take(), "mpcmpc");
        mouse::click(&part, kInside, Qt::RightButton);
        QCOMPARE(part.take(), "mr");
        mouse::press(&part, kInside);
        mouse::move(&part, kOutside);
        mouse::release(&part, kOutside);
        // Letting go outside ends the hover and makes no click.
        QCOMPARE(part.take(), "mp)");
        mouse::click(&part, kOnChild);
        QCOMPARE(part.take(), "");
        mouse::click(&part, kExcluded);
        // The exclusion concerns hovering only: the press and the click still arrive.
        QCOMPARE(part.take(), "pc");
    }

    void drawsInItsOwnersColours() {
        Stage stage;
        Part& part = stage.part;
        part.setBackColour(rgb(0, 50, 0));
        QCOMPARE(drawn(&part).pixelColor(0, 0), QColor(0, 50, 0));
        // The back colour must not pass down to the child's palette.
        QCOMPARE(stage.child.palette(), stage.palette());
        // From here on the part takes its shades from its own table, so the back colour set above
        // no longer shows.
        part.of_setparent(&part);
        QCOMPARE(drawn(&part).pixelColor(0, 0), QColor(9, 9, 9));
        mouse::move(&part, kInside);
        QCOMPARE(drawn(&part).pixelColor(0, 0), QColor(200, 0, 0));

        part.of_settheme("Default");
        QCOMPARE(part.shadesFor(false, false).first, colours::fromQt(colours::system(15)));
        QCOMPARE(part.shadesFor(false, false).second, rgb(9, 9, 9));
        QCOMPARE(part.shadesFor(true, false).first, 5u);
        QCOMPARE(part.shadesFor(true, true).second, 6u);
    }

    void carriedControlsComeBack() {
        Stage stage;
        LineEdit edit(&stage, "edit");
        auto* carrier = new QWidget(&stage);
        carrier->show();
        {
            CarriedControl carried(carrier), other(&stage.part);
            other.take(&edit);
            // Taking a control that another carrier holds ends that carrier's claim, so its
            // giveBack below must leave the control where it is.
            carried.take(&edit);
            QVERIFY(!other.get());
            other.giveBack();
            QVERIFY(edit.isVisible() && edit.parentWidget() == carrier);

            auto brief = std::make_unique<LineEdit>(&stage, "brief");
            brief->setShown(false);
            other.take(brief.get());
            QVERIFY(!brief->isVisible());
            // A carried control may be destroyed meanwhile, and the carrier then has to forget it.
            brief.reset();
            QVERIFY(!other.get());
        }
        // The block above must have ended first: the edit would otherwise still be a child of the
        // carrier and be deleted with it, although it is a local object.
        delete carrier;
        QVERIFY(!edit.isShown() && edit.parentWidget() == &stage);
    }

    void picturesAreEnlargedWithoutAFringe() {
        QImage file(16, 16, QImage::Format_RGB32);
        file.fill(QColor(192, 192, 192));
        // The temporary painter ends with this statement, so the file is complete when it is
        // saved.
        QPainter(&file).fillRect(4, 4, 8, 8, Qt::red);
        QTemporaryDir folder;
        QVERIFY(file.save(folder.filePath("a.bmp")));
        const ItemPicture picture(folder.filePath("a.bmp"));
        for (const int size : {16, 36, 48}) {
            QImage sheet(50, 50, QImage::Format_RGB32);
            sheet.fill(Qt::black);
            QPainter painter(&sheet);
            picture.draw(DeviceContext(&painter), {}, size, true);
            // Two thirds lies inside the red square at each size: at 36 the square spans 9 to 27
            // and the point is 24.
            QCOMPARE(sheet.pixelColor(size * 2 / 3, size * 2 / 3), QColor(Qt::red));
            // Red and black have no green but the grey ground has 192, so any green in this row
            // would be ground left over or blended into the edge.
            for (int x = 0; x < size; ++x)
                QCOMPARE(sheet.pixelColor(x, size / 2).green(), 0);
        }
    }
};

QTEST_MAIN(TestParts)
#include "tst_parts.moc"
