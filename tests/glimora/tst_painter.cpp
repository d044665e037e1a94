/*
 * Tests the toolbar strip painter against real pixels. A Canvas ties a control, an image of the
 * same size and a painter together, and the painter reaches the image only through the device
 * context handed to it. The cases first check the rectangles measured from the control, then
 * gradients, lines, patterns and text, and last the plain bit and colour arithmetic. Coordinates
 * of lines, patterns and text are in units, about 4.57 to a pixel across and 4 down, whereas the
 * pixels read back are real ones.
 */
#include <QtTest>
#include <QtWidgets>

#include "glimora/painter/n_cst_toolbarstrip_gradient.h"
#include "runtime/draw/colours.h"
#include "runtime/draw/units.h"
#include "support/painting.h"

namespace {
using colours::rgb;

// The using declarations make the measured rectangles public here, so that the tests can read what
// of_setdevicecontext has worked out.
struct Painter : n_cst_toolbarstrip_gradient {
    using GradientPainter::corner, GradientPainter::vistacorner1, GradientPainter::vistacorner3;
};

/// A control with a painter and the image that it paints into, grey at first.
struct Canvas {
    explicit Canvas(int width, int height) : image(width, height, QImage::Format_RGB32) {
        control.resize(width, height);
        image.fill(Qt::gray);
        // The painter gets the address of the context, which is declared before it and therefore
        // outlives it.
        painter.of_sethdc(&hdc);
    }
    QColor at(int x, int y) const { return image.pixelColor(x, y); }
    // Compares the whole image, so one stray pixel anywhere is enough to fail.
    bool isUntouched() const { return image == plainPicture(Qt::gray, image.size()); }

    QWidget control;
    // The order of these members matters: the QPainter opens the image and the context wraps the
    // QPainter, so each needs the one above it. Destruction runs backwards and ends the painting
    // before the image goes.
    QImage image;
    QPainter qt{&image};
    DeviceContext hdc{&qt};
    Painter painter;
};

// Takes right and bottom as the first column and row outside, while QRect wants a size: edges(1,
// 1, 99, 39) is 98 wide and 38 high, and its last column is 98.
QRect edges(int left, int top, int right, int bottom) {
    return QRect(left, top, right - left, bottom - top);
}
}  // namespace

class TestPainter : public QObject {
    Q_OBJECT

  private slots:
    void measuresTheControl() {
        Canvas c(100, 40);
        QVERIFY(c.painter.of_setdevicecontext(&c.control));
        QCOMPARE(c.painter.corner, edges(0, 0, 100, 40));
        QCOMPARE(c.painter.vistacorner1, edges(0, 0, 100, 14));
        // The two parts overlap: the upper one ends with row 13 and the lower one starts at row
        // 12. With a border they share only row 13.
        QCOMPARE(c.painter.vistacorner3, edges(0, 12, 100, 40));
        c.painter.ib_displayborder = true;
        // The rectangles are taken anew by this call, so the flag has to be set before it. The
        // border costs one pixel on each side.
        QVERIFY(c.painter.of_setdevicecontext(&c.control));
        QCOMPARE(c.painter.corner, edges(1, 1, 99, 39));
        QCOMPARE(c.painter.vistacorner1, edges(1, 1, 99, 14));
        QCOMPARE(c.painter.vistacorner3, edges(1, 13, 99, 39));

        QVERIFY(!c.painter.of_setdevicecontext(nullptr));
        QVERIFY(c.painter.of_setdevicecontext(&c.control, GradientPainter::vistaglass, true));
        QCOMPARE(c.painter.corner, edges(1, 1, 99, 39));

        c.control.resize(200, 100);
        QVERIFY(c.painter.of_setdevicecontext(&c.control, GradientPainter::vistaoriginal, true));
        QCOMPARE(c.painter.corner, edges(1, 1, 199, 99));
        // In this style the parts do not overlap but leave a gap: the upper one ends with row 51,
        // the lower one starts at row 53, and row 52 belongs to neither.
        QCOMPARE(c.painter.vistacorner1, edges(2, 2, 198, 52));
        QCOMPARE(c.painter.vistacorner3, edges(2, 53, 198, 98));
        // Without the last argument both parts reach the edges of the control, but the split at 52
        // and 53 and the inset corner stay.
        QVERIFY(c.painter.of_setdevicecontext(&c.control, GradientPainter::vistaoriginal, false));
        QCOMPARE(c.painter.corner, edges(1, 1, 199, 99));
        QCOMPARE(c.painter.vistacorner1, edges(0, 0, 200, 52));
        QCOMPARE(c.painter.vistacorner3, edges(0, 53, 200, 100));
    }

    void fillsFromTopToBottom() {
        Canvas c(20, 11);
        const quint32 top = rgb(200, 0, 100), bottom = rgb(0, 200, 100), frame = rgb(1, 2, 3);
        c.painter.of_verticalgradient(top, bottom, &c.control, false, frame, GradientPainter::xp);
        QCOMPARE(c.at(0, 0), QColor(200, 0, 100));
        QCOMPARE(c.at(19, 0), QColor(200, 0, 100));
        // The last of the 11 rows comes close to the bottom colour without reaching it: ten
        // elevenths of the way, green would be about 181 of 200.
        QVERIFY(c.at(7, 10).green() > 170 && c.at(7, 10).green() < 200);

        c.painter.of_verticalgradient(top, bottom, &c.control, true, frame, GradientPainter::xp);
        for (const QPoint corner : {QPoint(0, 0), QPoint(19, 0), QPoint(0, 10), QPoint(19, 10)})
            QCOMPARE(c.at(corner.x(), corner.y()), QColor(1, 2, 3));
        // The frame takes the outermost pixels, and the gradient then starts with its pure top
        // colour one row and one column further in.
        QCOMPARE(c.at(1, 1), QColor(200, 0, 100));
        QCOMPARE(c.at(18, 1), QColor(200, 0, 100));

        // The plain fill keeps to the frame of the last one, and has it white.
        c.painter.of_verticalgradient(top, top, &c.control);
        QCOMPARE(c.at(0, 10), QColor(Qt::white));
        // Column 18 and row 9 are the last inside the frame. Both ends have the same colour, so
        // the fill must still be exact down here.
        QCOMPARE(c.at(18, 9), QColor(200, 0, 100));
    }

    void drawsOnlyWhatItKnows() {
        Canvas c(20, 10);
        // Black on grey would show at once if one of these styles painted anything.
        for (const int style : {-1, 1, 2, 3, 4, 5})
            c.painter.of_verticalgradient(0, 0, &c.control, true, 0, style);
        c.painter.of_xpgradient(0, 0, nullptr, false, 0);
        c.painter.of_drawline(0, 0, 0, 0, 0);
        // This has to come after the other refusals: without a context nothing can be painted, and
        // they would pass for the wrong reason.
        c.painter.of_sethdc(nullptr);
        c.painter.of_xpgradient(0, 0, &c.control, true, 0);
        c.painter.of_drawverticalline(0, 0, 30, 30, 0);
        QVERIFY(c.isUntouched());
    }

    void linesLeaveOutTheirEnd() {
        Canvas c(10, 22);
        c.painter.of_drawverticalline(10, 10, 10, 70, rgb(96, 128, 88));
        // The ends are converted with the same helpers as elsewhere, so the test does not depend
        // on how 70 units are rounded.
        const int x = units::toPixelsX(10), top = units::toPixelsY(10), end = units::toPixelsY(70);
        for (const int y : {top, end - 1}) {
            QCOMPARE(c.at(x, y), QColor(96, 128, 88));
            // A line in one colour brings a white companion in the column to its right, over
            // exactly the same rows.
            QCOMPARE(c.at(x + 1, y), QColor(Qt::white));
        }
        for (const int y : {top - 1, end}) {
            QCOMPARE(c.at(x, y), QColor(Qt::gray));
            QCOMPARE(c.at(x + 1, y), QColor(Qt::gray));
        }
    }

    void aDoubleLineIsWhiteBelow() {
        Canvas c(10, 5);
        c.painter.of_drawline(0, 8, 32, 8, 0, true);
        // Row 8 in units is pixel row 2, and 32 units across are 7 pixels. Column 6 is thus the
        // last one painted, black with white below, and column 7 is still grey.
        QCOMPARE(QList({c.at(6, 2), c.at(6, 3), c.at(7, 3)}),
                 QList<QColor>({Qt::black, Qt::white, Qt::gray}));
    }

    void aPatternIsTwoRowsAcross() {
        Canvas c(100, 60);
        const QImage before = c.image.copy();
        QCOMPARE(c.painter.of_drawpattern(nullptr, "■", 0, "Tahoma", 12, 457, 240), 0);
        QCOMPARE(c.painter.of_drawpattern(&c.control, "", 0, "Tahoma", 12, 457, 240), 1);
        // 20 units are only about 4 pixels, too narrow for the pattern, so nothing is drawn.
        c.painter.of_drawpattern(&c.control, "■", 0, "Tahoma", 12, 20, 240);
        QVERIFY(c.isUntouched());
        c.painter.of_drawpattern(&c.control, "■", 0, "Tahoma", 12, 457, 240);
        const QRect ink = difference(before, c.image);
        // The ink is bounded from outside and from inside, because its exact outline depends on
        // the font.
        QVERIFY(edges(2, 4, 98, 32).contains(ink) && ink.contains(edges(5, 12, 94, 24)));
    }

    void tellsWhereTheTextEnds() {
        Canvas c(200, 60);
        GradientPainter::Text text{.text = "Önceki Ayet ığüş",
                                   .font = "Tahoma",
                                   .size = 11,
                                   .x = 100,
                                   .y = 15,
                                   .right = 800,
                                   .bottom = 200};
        QCOMPARE(c.painter.of_drawtext(&c.control, text), 1);
        const int edge = c.painter.il_newwidth;
        QVERIFY(edge > 300 && edge < 600);
        // One line of 11 pixels is 44 units high, so text that starts at 15 must end below 59.
        QVERIFY(c.painter.il_newheight > 15 + 11 * 4 && c.painter.il_newheight < 100);

        text.align = GradientPainter::align_center;  // within its own width
        c.painter.of_drawtext(&c.control, text);
        QCOMPARE(c.painter.il_newwidth, edge);
        text.align = GradientPainter::align_right;
        c.painter.of_drawtext(&c.control, text);
        QCOMPARE(c.painter.il_newwidth, 800);

        text.align = GradientPainter::align_left;
        // The text reached beyond 300 on one line, so this limit forces it to wrap, and the height
        // has to grow by at least another 44 units.
        text.right = 300;
        text.wordwrap = true;
        const int line = c.painter.il_newheight;
        c.painter.of_drawtext(&c.control, text);
        QVERIFY(c.painter.il_newheight >= line + 11 * 4);
        QVERIFY(c.painter.il_newwidth < edge);
        text.elipse = true;
        c.painter.of_drawtext(&c.control, text);
        // With wrapping and elipse together the reported end is the bottom of the box, not that of
        // the last line.
        QCOMPARE(c.painter.il_newheight, 200);

        text.text = "   ";
        QCOMPARE(c.painter.of_drawtext(&c.control, text), 0);
        // Blank text is answered with 0, and the width is set to 1 instead of keeping the last
        // one.
        QCOMPARE(c.painter.il_newwidth, 1);
        QCOMPARE(c.painter.il_newheight, 200);
    }

    void calculatesWithBits() {
        using a = DrawingArithmetic;
        // Bits are counted from 1: 5 is 101 in binary, so bit 1 is set and bit 2 is not, and
        // INT_MIN has only bit 32.
        QCOMPARE(a::of_getbit(5, 1), true);
        QCOMPARE(a::of_getbit(5, 2), false);
        QCOMPARE(a::of_getbit(INT_MIN, 32), true);
        QCOMPARE(a::of_bitwiseor(256, 1), 257);
        QCOMPARE(a::of_bitwiseand(-1, 255), 255);
        // An empty operand is not taken as 0, since 0 or 1 would give 1 and test as true.
        QVERIFY(!a::of_getbit({}, 1) && !a::of_bitwiseand(1, {}) && !a::of_bitwiseor({}, 1));

        int red, green, blue;
        a::of_splitrgb(rgb(153, 102, 51), red, green, blue);
        // Each channel comes back multiplied by 256: 153 becomes 39168.
        QCOMPARE(QList({red, green, blue}), QList({39168, 26112, 13056}));
    }
};

QTEST_MAIN(TestPainter)
#include "tst_painter.moc"
