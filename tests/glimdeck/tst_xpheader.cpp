/*
 * Drives a u_cst_xpheader through its public calls and judges it by the pixels it draws and the
 * signals it sends. The drawing tests take a picture with drawn, change a setting, and compare
 * single pixels or the rectangle in which two pictures differ. The pointer tests put the header in
 * an exposed window and send it mouse moves and clicks. Sizes given to place and positions told by
 * clicked are in units, 32 to 7 pixels across and 4 to 1 pixel down, while pictures are measured
 * in pixels.
 */
#include <QtTest>
#include <QtWidgets>

#include "glimdeck/u_cst_xpheader.h"
#include "runtime/draw/colours.h"
#include "support/mouse.h"
#include "support/painting.h"

using colours::rgb;

class TestHeader : public QObject {
    Q_OBJECT

  private slots:
    void themesAndOwnColours() {
        u_cst_xpheader header(nullptr, "header");
        const auto at = [&](int x, int y) { return drawn(&header).pixelColor(x, y); };
        QCOMPARE(at(0, 0), QColor(128, 128, 128));
        header.of_settheme("blue");
        QCOMPARE(at(0, 0), QColor(4, 56, 148));
        QCOMPARE(at(1, 1), QColor(89, 135, 214));
        // Own colours replace the theme, whose number then reads as 0.
        header.of_setcolor(rgb(200, 0, 0), rgb(0, 0, 200));
        QCOMPARE(header.of_gettheme(), 0u);
        QCOMPARE(at(1, 1), QColor(200, 0, 0));
        QCOMPARE(header.of_getcolor("header2"), rgb(0, 0, 200));
        header.of_settheme("Default");
        QCOMPARE(at(1, 1), colours::system(colours::System::ButtonShadow));
        // The number 77 turns the band black, while the corner has the same colour as under
        // "blue".
        header.of_settheme(77);
        QCOMPARE(at(1, 1), QColor(Qt::black));
        QCOMPARE(at(0, 0), QColor(4, 56, 148));
    }

    /// On a band of 300 by 100 pixels from grey 100 to grey 200.
    void styles() {
        u_cst_xpheader header(nullptr, "header");
        // 1371 units across make 300 pixels (1371 * 7 / 32 = 299.9), and 400 down make 100.
        header.place(0, 0, 1371, 400);
        header.of_setcolor(rgb(100, 100, 100), rgb(200, 200, 200));
        using H = u_cst_xpheader;
        // Styles 5 and -1 paint no band, so the window colour of the palette must still be there.
        const int untouched = header.palette().color(QPalette::Window).red();
        const struct {
            int style, x, y, grey;
        } cases[] = {{H::xp, 1, 1, 100},
                     {H::xp, 298, 98, 198},
                     {H::vistaembossed, 299, 99, 128},
                     {H::vistaembossed, 2, 2, 155},
                     {H::vistaembossed, 1, 2, 200},
                     {H::vistaembossed, 9, 52, 200},
                     {H::vistaembossed, 297, 97, 156},
                     {H::vistaoriginal, 2, 2, 155},
                     {H::vistaoriginal, 2, 52, 182},
                     {H::vistaoriginal, 298, 98, 182},
                     {H::vistaglass, 9, 1, 200},
                     {H::vistaglass, 1, 1, 255},
                     {H::vistaglass, 2, 1, 255},
                     {H::vistaglass, 9, 98, 254},
                     {H::custom, 9, 1, 100},
                     {H::custom, 9, 11, 200},
                     {H::custom, 9, 98, 101},
                     {5, 0, 0, untouched},
                     {-1, 9, 9, untouched}};
        for (const auto& [style, x, y, grey] : cases) {
            header.of_setstyle(style);
            const int found = drawn(&header).pixelColor(x, y).red();
            QVERIFY2(
                found == grey,
                qPrintable(QString("style %1 at %2, %3: %4").arg(style).arg(x).arg(y).arg(found)));
        }
    }

    void captionsMakeRoomForThePicture() {
        const QTemporaryDir folder;
        const QString picture = writePicture(folder.filePath("a.png"), Qt::red);

        u_cst_xpheader header(nullptr, "header");
        // Returns where a caption leaves its mark: draws without it, sets it, draws again, then
        // empties it so that the next call starts from a bare header.
        const auto ink = [&](int position) {
            const QImage before = drawn(&header);
            header.of_settext("Iğİ", position);
            const QImage after = drawn(&header);
            header.of_settext("", position);
            return difference(before, after);
        };
        const QImage bare = drawn(&header);
        const QRect left = ink(header.left), right = ink(header.right);
        QVERIFY(left.left() >= 5 && left.left() < 8);
        QVERIFY(right.right() > 118 && right.right() < 123);
        QVERIFY(ink(3).isEmpty());

        header.of_setimage(picture, header.left);
        QCOMPARE(difference(bare, drawn(&header)), QRect(4, 4, 16, 16));
        QCOMPARE(ink(header.left), left.translated(19, 0));
        // The header is 603 units or 132 pixels wide, so a picture of 16 with a margin of 4 starts
        // at 132 - 16 - 4 = 112.
        header.of_setimage(picture, header.right);
        QCOMPARE(difference(bare, drawn(&header)), QRect(112, 4, 16, 16));
        QCOMPARE(ink(header.right), right.translated(-21, 0));
        // A picture that cannot be read is not drawn but still holds its room. A blank name gives
        // the room back.
        header.of_setimage("missing.png", header.left);
        QCOMPARE(drawn(&header), bare);
        QCOMPARE(ink(header.left), left.translated(19, 0));
        header.of_setimage(" ", header.left);
        QCOMPARE(ink(header.left), left);

        // 320 units more are 70 pixels, the way that the right caption has to move.
        header.place(0, 0, 603 + 320, 200);
        QCOMPARE(ink(header.right), right.translated(70, 0));
        header.of_setshadowtext(true);
        QCOMPARE(ink(header.left).right(), left.right() + 6);
    }

    void theWindowPaintsOverTheBand() {
        u_cst_xpheader header(nullptr, "header");
        const QImage bare = drawn(&header);
        const QRect badge(30, 5, 10, 10);
        // The handler draws after the header has painted itself, or the band would cover the red.
        header.paint.connect([&](const DeviceContext& hdc) { hdc.fill(badge, Qt::red); });
        QCOMPARE(difference(bare, drawn(&header)), badge);
    }

    void reportsThePointer() {
        QWidget window;
        window.resize(300, 100);
        u_cst_xpheader header(&window, "header");
        window.show();
        QVERIFY(QTest::qWaitForWindowExposed(&window));
        // Parked first, so that "enter" comes from the click below and not from where the pointer
        // happened to be.
        mouse::park(&window);
        QStringList events;
        header.mouseenter.connect([&] { events << "enter"; });
        header.mousewithin.connect([&](int, int) { events << "within"; });
        header.clicked.connect([&](int x, int y) { events << QString("%1 %2").arg(x).arg(y); });
        header.mouseleave.connect([&] { events << "leave"; });
        mouse::click(&header, {7, 5});
        mouse::park(&window);
        QTRY_VERIFY(events.contains("leave"));
        // "within" may come several times. Only the first of each event is kept, which still shows
        // their order, and the click at pixel 7, 5 is told as 32, 20 in units.
        events.removeDuplicates();
        QCOMPARE(events, QStringList({"enter", "within", "32 20", "leave"}));
    }

    void handlersDestroyIt_data() {
        QTest::addColumn<QString>("event");
        for (const char* event : {"enter", "within", "clicked", "leave"})
            QTest::newRow(event) << event;
    }
    void handlersDestroyIt() {
        QFETCH(QString, event);
        QWidget window;
        window.resize(300, 100);
        // Declared after the window and so destroyed before it. Otherwise the window would delete
        // a child that the pointer still owns.
        auto header = std::make_unique<u_cst_xpheader>(&window, "header");
        window.show();
        QVERIFY(QTest::qWaitForWindowExposed(&window));
        mouse::park(&window);
        // Takes any arguments, so that one handler fits signals with and without a position.
        const auto destroy = [&](auto...) { header.reset(); };
        if (event == "enter") header->mouseenter.connect(destroy);
        if (event == "within") header->mousewithin.connect(destroy);
        if (event == "clicked") header->clicked.connect(destroy);
        if (event == "leave") header->mouseleave.connect(destroy);
        // Aimed at the window, since the header may be gone as soon as the pointer enters it.
        mouse::click(&window, {7, 5});
        mouse::park(&window);
        QTRY_VERIFY(!header);
    }
};

QTEST_MAIN(TestHeader)
#include "tst_xpheader.moc"
