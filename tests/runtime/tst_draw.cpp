/*
 * Drawing and picture functions are checked by their pixels. A test draws with a device context on
 * a small white image, or loads a picture as a pixmap, and then reads single dots or the bounds of
 * all that is no longer white. Expected sizes and colours are worked out by hand from the rules
 * under test: an end left out, an edge shared, a scale applied. Tests with picture files first set
 * up a working folder of their own, because the loaders are also asked for names relative to it.
 * One test hands a thumbnail to a maker that works in the background and ends it from another
 * thread.
 */
#include <fcntl.h>
#include <sys/stat.h>
#include <unistd.h>

#include <QFontDatabase>
#include <QImageWriter>
#include <QTextLayout>
#include <QtTest>
#include <future>

#include "runtime/draw/colours.h"
#include "runtime/draw/device_context.h"
#include "runtime/draw/fonts.h"
#include "runtime/draw/pictures.h"
#include "runtime/draw/units.h"
#include "runtime/media/thumbnail_maker.h"
#include "support/painting.h"
#include "support/working_folder.h"

namespace {
/// A white sheet to draw on.
struct Sheet {
    // Painting starts here and goes on for the life of the sheet, so a test may change the
    // painter, for example scale it, before it draws through the context.
    explicit Sheet(QSize size) : image(size, QImage::Format_RGB32) {
        image.fill(Qt::white);
        painter.begin(&image);
    }
    /// The pixels that are no longer white.
    QRect drawn() const {
        // Dots of an RGB32 image read back with full alpha, as qRgb() makes them, so the whole
        // values can be compared. With nothing drawn the result is a null QRect.
        return areaWhere(image, [](QRgb dot) { return dot != qRgb(255, 255, 255); });
    }
    // The order of these members matters. The context is given the painter's address, and a
    // painter must be gone before the image it paints on, which destruction in reverse order
    // ensures.
    QImage image;
    QPainter painter;
    DeviceContext context{&painter};
};
}  // namespace

class TestDraw : public QObject {
    Q_OBJECT

  private slots:
    void neighboursMeetInPixels() {
        // Seven pixels stand for 32 units across and one for 4 down: 105 * 7 / 32 = 22.97 becomes
        // 23, and 88 / 4 = 22.
        QCOMPARE(units::toPixels(0, 0, 105, 88).size(), QSize(23, 22));
        for (int x = -40; x < 40; ++x) {
            // Both rectangles have an edge at x + 31. They meet at every x only if that edge is
            // converted as a position; a width rounded by itself would leave gaps or overlaps.
            // Negative places are included because rounding can change at zero.
            const QRect left = units::toPixels(x, 0, 31, 8),
                        right = units::toPixels(x + 31, 0, 17, 8);
            QCOMPARE(left.x() + left.width(), right.x());
            // A pixel is about 4.57 units wide, so the way back has to round to the same pixel it
            // came from.
            QCOMPARE(units::toPixelsX(units::fromPixelsX(x)), x);
        }
    }

    void colourCodes() {
        QCOMPARE(colours::resolve(colours::rgb(1, 2, 3)), QColor(1, 2, 3));
        // Bits above the lower 24 do not keep the rest from being read as a plain colour.
        QCOMPARE(colours::resolve(0x40ffffff), QColor(Qt::white));
        QCOMPARE(colours::resolve(colours::SystemColour + 15),
                 colours::resolve(colours::ButtonFace));
        QCOMPARE(colours::resolve(colours::WindowBackground), colours::system(5));
        QCOMPARE(colours::resolve(colours::TransparentToo).alpha(), 0);
        // Transparent has to survive the way to QColor and back, although a QColor without alpha
        // still carries red, green and blue.
        QCOMPARE(colours::fromQt(colours::resolve(colours::Transparent)), colours::Transparent);
        QCOMPARE(colours::fromQt(QColor(1, 2, 3)), colours::rgb(1, 2, 3));
    }

    void gradientStartsExactlyAndStopsShort() {
        Sheet sheet({20, 20});
        sheet.context.gradient(QRect(2, 3, 10, 8), QColor(0, 80, 255), QColor(160, 80, 15),
                               DeviceContext::Down);
        QCOMPARE(sheet.drawn(), QRect(2, 3, 10, 8));
        QCOMPARE(sheet.image.pixelColor(2, 3), QColor(0, 80, 255));
        // Row i of 8 gets start + (end - start) * i / 8. At y = 7, i is 4: red 160 * 4 / 8 = 80,
        // blue 255 - 240 * 4 / 8 = 135.
        QCOMPARE(sheet.image.pixelColor(11, 7), QColor(80, 80, 135));
        // The last row has i = 7, hence red 140 and blue 45. The end colour itself is never
        // reached.
        QCOMPARE(sheet.image.pixelColor(11, 10), QColor(140, 80, 45));

        sheet.context.gradient(QRect(0, 0, 4, 1), Qt::black, QColor(100, 0, 0),
                               DeviceContext::Across);
        QCOMPARE(sheet.image.pixelColor(0, 0), QColor(Qt::black));
        // Three of four steps: 100 * 3 / 4 = 75.
        QCOMPARE(sheet.image.pixelColor(3, 0), QColor(75, 0, 0));
    }

    void lineLeavesOutItsEnd_data() {
        QTest::addColumn<QPoint>("to");
        QTest::addColumn<QRect>("drawn");
        QTest::newRow("down") << QPoint(5, 9) << QRect(5, 5, 1, 4);
        QTest::newRow("to the left") << QPoint(1, 5) << QRect(2, 5, 4, 1);
        // Four dots, x from 5 to 8. At x = 8 the line is at y = 6.5, which goes to row 7, so the
        // area is three rows high although the end is missing.
        QTest::newRow("slanting") << QPoint(9, 7) << QRect(5, 5, 4, 3);
        QTest::newRow("nowhere") << QPoint(5, 5) << QRect();
    }
    void lineLeavesOutItsEnd() {
        QFETCH(QPoint, to);
        Sheet sheet({20, 20});
        sheet.context.line(QPoint(5, 5), to, Qt::black);
        QTEST(sheet.drawn(), "drawn");
        // This holds for "nowhere" too: a line without length leaves even its start white.
        QCOMPARE(sheet.image.pixelColor(to), QColor(Qt::white));
    }

    void rectangleIsAsWideAsItsArea() {
        Sheet sheet({20, 20});
        // Right is 4 + 6 - 1 = 9 and bottom 4 + 5 - 1 = 8. QPainter::drawRect() with a thin pen
        // would reach one dot further each way.
        sheet.context.rectangle(QRect(4, 4, 6, 5), Qt::red);
        QCOMPARE(sheet.drawn(), QRect(4, 4, 6, 5));
        QCOMPARE(sheet.image.pixelColor(9, 8), QColor(Qt::red));
        QCOMPARE(sheet.image.pixelColor(5, 5), QColor(Qt::white));
        sheet.context.rectangle(QRect(4, 4, 6, 5), Qt::red, Qt::blue);
        // The inside runs from (5, 5) to (8, 7). Its two far corners show that the fill reaches
        // the frame on all sides.
        QCOMPARE(sheet.image.pixelColor(5, 5), QColor(Qt::blue));
        QCOMPARE(sheet.image.pixelColor(8, 7), QColor(Qt::blue));
    }

    void slantedLinesStaySlantedAtEveryScale() {
        static constexpr std::string_view arrow[] = {"...#...", "..###..", ".##.##.", "##...##"};
        for (const double scale : {1.0, 1.25, 1.5}) {
            Sheet sheet({20, 20});
            sheet.painter.scale(scale, scale);
            sheet.context.mark({2, 2}, arrow, Qt::black);
            const QRect area = sheet.drawn();
            QCOMPARE(area.height(), 4 * scale);
            // Two equal rows of pixels would mean that the pattern was merely enlarged, which
            // turns a slope into steps. The last row has none below it to be compared with.
            for (int y = area.top(); y < area.bottom(); ++y)
                QVERIFY(sheet.image.copy(area.left(), y, area.width(), 1) !=
                        sheet.image.copy(area.left(), y + 1, area.width(), 1));
        }
    }

    void shapesAreClosedAndEvenAtEveryScale() {
        static constexpr std::string_view cross[] = {"#...#", ".#.#.", "..#..", ".#.#.", "#...#"};
        using Drawing = std::function<void(const DeviceContext&)>;
        // Every figure begins at (3, 2) and is symmetrical both ways, so one set of checks serves
        // them all.
        const Drawing drawings[] = {[](auto& hdc) {
                                        hdc.mark({3, 2}, cross, Qt::black);
                                    },
                                    [](auto& hdc) {
                                        hdc.ellipse({3, 2, 15, 15}, Qt::black, Qt::red);
                                    },
                                    [](auto& hdc) {
                                        hdc.roundedRectangle({3, 2, 16, 13}, 10, Qt::black);
                                    },
                                    [](auto& hdc) {
                                        hdc.roundedGradient({3, 2, 16, 13}, 7, Qt::red, Qt::red);
                                    }};
        for (const double scale : {1.0, 1.5, 2.0}) {
            for (const Drawing& draw : drawings) {
                Sheet sheet({50, 50});
                sheet.painter.scale(scale, scale);
                draw(sheet.context);
                const QImage figure = sheet.image.copy(sheet.drawn());
                // QPoint times a number rounds to whole pixels: at 1.5 the corner is (4.5, 3),
                // which becomes (5, 3).
                QCOMPARE(sheet.drawn().topLeft(), QPoint(3, 2) * scale);
                // The comparison is exact, so softened edge pixels must be alike on both sides as
                // well.
                QCOMPARE(figure.mirrored(true, false), figure);
                QCOMPARE(figure.mirrored(false, true), figure);
            }
            // A fill meets its outline.
            Sheet sheet({50, 50});
            sheet.painter.scale(scale, scale);
            const QPolygon cup({{2, 2}, {8, 10}, {14, 10}, {20, 2}});
            // Both ends of the gradient are red, so any white in the middle column is a gap
            // between fill and outline.
            sheet.context.gradientWithin(cup, {0, 2, 24, 8}, Qt::red, Qt::red);
            sheet.context.outline(cup, Qt::black);
            const QRect all = sheet.drawn();
            QCOMPARE(sheet.image.pixelColor(all.center().x(), all.bottom()), QColor(Qt::black));
            for (int y = all.top(); y < all.bottom(); ++y)
                QVERIFY(sheet.image.pixelColor(all.center().x(), y) != Qt::white);
        }
    }

    void textStaysInItsPlace() {
        const QFont font = fonts::pixels("Tahoma", 13);
        const QRect area(10, 5, 60, 40);
        const auto drawn = [&](const QString& text, int flags) {
            Sheet sheet({200, 60});
            sheet.context.text(area, text, font, Qt::black, flags);
            return sheet.drawn();
        };
        const QString longText = "Ayetleri Detay Ekranına";
        // A null rectangle is contained in nothing, so a text that is not drawn at all fails here
        // as well.
        QVERIFY(area.contains(drawn(longText, 0)));
        QVERIFY(drawn(longText, DeviceContext::NoClip).right() > area.right());
        QVERIFY(drawn(longText, DeviceContext::WordBreak).height() > 13);
        const int short_ = DeviceContext::WordEllipsis | DeviceContext::NoClip;
        // Clipping is off, so the text can only stay inside because it was shortened.
        QVERIFY(area.contains(drawn(longText, short_)));

        // The room left below, up to 4 pixels, is for the parts of letters that reach under the
        // line.
        const QRect corner = drawn("Ses", DeviceContext::Right | DeviceContext::Bottom);
        QVERIFY(qAbs(corner.right() - area.right()) <= 1);
        QVERIFY(area.bottom() - corner.bottom() < 5);
        const QPoint middle = drawn("Ses", DeviceContext::Centre | DeviceContext::Middle).center();
        QVERIFY((middle - area.center()).manhattanLength() <= 3);
    }

    void measuresTextWithoutItsMark() {
        const QFont font = fonts::pixels("Tahoma", 13);
        // The area is only one pixel high: measuring takes its place and width from it, but not
        // its height.
        const QRect area(10, 5, 60, 1);
        const QRect word = DeviceContext::measure(area, "Kaydet", font, 0);
        QCOMPARE(word.topLeft(), area.topLeft());
        QCOMPARE(DeviceContext::measure(area, "&Kaydet", font, 0), word);
        // "Sil" is narrower than "Kaydet", so the second line adds height but no width.
        QCOMPARE(DeviceContext::measure(area, "Kaydet\nSil", font, 0).size(),
                 QSize(word.width(), 2 * word.height()));
        const QRect broken =
            DeviceContext::measure(area, "Kaydet Kaydet", font, DeviceContext::WordBreak);
        QCOMPARE(broken.height(), 2 * word.height());
        QVERIFY(broken.width() <= area.width());
    }

    void facesHaveTurkishLettersAndATrueBold() {
        const QFont plain = fonts::points("tahoma", 8), bold = fonts::points("Tahoma", 8, true);
        // 8 points at 96 dots per inch are 8 * 96 / 72 = 10.67, rounded to 11 pixels.
        QCOMPARE(plain.pixelSize(), 11);
        QVERIFY2(QFontInfo(plain).exactMatch(), qPrintable(QFontInfo(plain).family()));
        // Qt can thicken a plain face when there is no bold one. A style named Bold shows that the
        // family brings its own.
        QVERIFY(QFontDatabase::styles(plain.family()).join(' ').contains("Bold"));
        QVERIFY(QFontMetrics(bold).horizontalAdvance("Kaydet") >
                QFontMetrics(plain).horizontalAdvance("Kaydet"));
        for (const QChar letter : QStringLiteral("ğĞıİşŞçÇöÖüÜâîû›")) {
            QVERIFY2(QFontMetrics(plain).inFont(letter), qPrintable(QString(letter)));
        }
    }

    void urduIsDrawnInOneFace() {
        const QFont plain = fonts::points("Tahoma", 11);
        const QString urdu = "دین کے معاملے میں کوئی زور زبردستی نہیں ہے";
        QTextLayout layout(urdu, fonts::forText(plain, urdu));
        layout.beginLayout();
        layout.createLine();
        layout.endLayout();
        QSet<QString> faces;
        // Qt starts a new glyph run where the font changes, so letters borrowed from a second face
        // would add a name to the set.
        for (const QGlyphRun& run : layout.glyphRuns())
            faces << run.rawFont().familyName();
        QCOMPARE(faces.size(), 1);
        // Text in Latin letters keeps the families it came with.
        QCOMPARE(fonts::forText(plain, "Dinde zorlama yoktur").families(), plain.families());
    }

    void aLargeScanHasAThumbnail() {
        const WorkingFolder folder;
        // 36 million dots are 4.5 MB at one bit each but would be 144 MB at 32 bits.
        QImage scan(6000, 6000, QImage::Format_Mono);
        scan.fill(1);
        QVERIFY(scan.save(folder.path("a4.png")));
        QVERIFY(writeThumbnail(folder.path("a4.png"), folder.path("small.png"), 80));
        QCOMPARE(QImage(folder.path("small.png")).size(), QSize(80, 80));
    }

    void aPictureFileDoesNoHarm() {
        const WorkingFolder folder;
        QImage image(16, 16, QImage::Format_RGB32);
        image.fill(Qt::red);
        QBuffer file;
        QImageWriter writer(&file, "JPEG");
        // Only a progressive JPEG has the frame marker ff c2 that is searched for below. Height
        // and width follow five bytes after it, and 0x3a98 is 15,000.
        writer.setProgressiveScanWrite(true);
        QVERIFY(writer.write(image));
        const QByteArray photo = file.data();
        const QByteArray drawing =
            "<svg xmlns='http://www.w3.org/2000/svg' width='16' height='16'><path d='M0 "
            "0h9v9z'/></svg>";
        // 15,000 pixels wide and high; with a thousand more scans
        const QByteArray huge =
            QByteArray(photo).replace(photo.indexOf("\xff\xc2") + 5, 4, "\x3a\x98\x3a\x98");
        // The length has to be given, since the zero bytes would otherwise end the text early.
        const QByteArray scan("\xff\xda\0\x08\1\1\0\1\5\0", 10);
        // The added scans go in before the last two bytes, the mark that ends a JPEG.
        const QByteArray endless = photo.chopped(2) + scan.repeated(1000) + photo.last(2);

        QBuffer icon;
        QVERIFY(image.save(&icon, "ICO"));

        const std::tuple<const char*, QByteArray, bool> cases[] = {
            {"photo.png", photo, true},      {"drawing.svg", drawing, true},
            {"drawing.png", drawing, false}, {"huge.jpg", huge, false},
            {"endless.jpg", endless, false}, {"icon.ico", icon.data(), true},
        };
        // What a file holds counts more than its name: a JPEG named .png is shown. A drawing,
        // however, is shown only under its own ending. The four functions have to agree on each
        // file.
        for (const auto& [name, content, isShown] : cases) {
            folder.write(name, content);
            QVERIFY2(pictures::pixmap(name, {9, 9}, 1).isNull() != isShown, name);
            QVERIFY2(pictures::icon(name).isNull() != isShown, name);
            QVERIFY2(pictures::naturalSize(name) == (isShown ? QSize(16, 16) : QSize()), name);
            QVERIFY2(writeThumbnail(name, "small.png", 9) == isShown, name);
        }
    }

    void noThumbnailHoldsUpTheEnd() {
        const WorkingFolder folder;
        const QByteArray endless = folder.path("a.jpg").toUtf8();
        QCOMPARE(mkfifo(endless, 0600), 0);
        auto maker = std::make_unique<ThumbnailMaker>([] {});
        maker->make(endless, folder.path("small.jpg"), 80);
        int pipe = -1;  // opens as soon as it is being read
        // Opening a pipe for writing without waiting fails until someone has it open for reading.
        // Success therefore shows that the maker is at work on the file. Once pipe is set, the
        // first condition keeps it from being opened twice.
        QTRY_VERIFY(pipe >= 0 || (pipe = open(endless, O_WRONLY | O_NONBLOCK)) >= 0);
        // The maker is destroyed in another thread so that this one can stop waiting after five
        // seconds.
        const auto end = std::async(std::launch::async, [&] { maker.reset(); });
        const bool isOver = end.wait_for(std::chrono::seconds(5)) == std::future_status::ready;
        // Closing comes before the check. It gives a stuck reader the end of its file; otherwise a
        // failed check would leave the function while the destructor of the future still waits for
        // that thread.
        close(pipe);
        QVERIFY(isOver);
    }

    void aLargePhotoIsTurnedUpright() {
        const WorkingFolder folder;
        const QString file = folder.path("photo.jpg");
        QImage photo(8000, 6000, QImage::Format_Grayscale8);
        photo.fill(Qt::white);
        std::memset(photo.bits(), 0, size_t(photo.sizeInBytes() / 2));  // the upper half
        QBuffer jpeg;
        QVERIFY(photo.save(&jpeg, "JPEG"));
        // The camera's note that it is to be turned to the right.
        const auto note = QByteArray::fromHex(
            "ffe10022 457869660000 4d4d002a00000008 0001 011200030000000100060000 00000000");
        // The first two bytes of a JPEG mark its beginning; the note has to follow right after
        // them.
        folder.write(file, QByteArray(jpeg.data()).insert(2, note));

        // Turned, 8000 x 6000 becomes 6000 x 8000, and half of that is reported.
        QCOMPARE(pictures::naturalSize(file), QSize(3000, 4000));
        const QImage shown = pictures::pixmap(file, {80, 80}, 1, Qt::KeepAspectRatio).toImage();
        QCOMPARE(shown.size(), QSize(60, 80));
        // Turning to the right brings the black upper half to the right side: x = 10 is white and
        // x = 50 black, with the border at 30.
        QVERIFY(qGray(shown.pixel(10, 10)) > 240 && qGray(shown.pixel(50, 70)) < 15);

        QVERIFY(writeThumbnail(file, folder.path("small.jpg"), 80));
        const QImage small(folder.path("small.jpg"));
        QCOMPARE(small.size(), QSize(60, 80));
        QVERIFY(qGray(small.pixel(10, 10)) > 240 && qGray(small.pixel(50, 70)) < 15);
    }

    void enlargedWritingStaysSharp() {
        const WorkingFolder folder;
        QImage writing(20, 4, QImage::Format_ARGB32);
        writing.fill(Qt::transparent);
        // The painter is a temporary and ends with this statement, so the image is complete before
        // it is saved.
        QPainter(&writing).fillRect(0, 0, 5, 4, Qt::black);
        QVERIFY(writing.save(folder.path("a.png")));
        const QImage shown = pictures::pixmap(folder.path("a.png"), {160, 32}, 1).toImage();
        int ink = 0, grey = 0;
        for (int x = 0; x < 160; ++x) {
            const int alpha = shown.pixelColor(x, 16).alpha();
            ink += alpha == 255;
            grey += alpha > 0 && alpha < 255;
        }
        // Each dot becomes 8 pixels wide, so 5 black columns give 40. Only the pixels at the edge
        // may be half covered.
        QVERIFY(qAbs(ink - 40) <= 1);
        QVERIFY(grey <= 2);
    }

    void picturesOfTheProgramFolder() {
        const WorkingFolder folder;
        // From here on any Qt warning fails the test, so a missing picture has to give a null
        // result in silence.
        QTest::failOnWarning(QRegularExpression(".*"));
        QVERIFY(pictures::icon("").isNull());
        QVERIFY(pictures::pixmap("arapca\\a.svg", {8, 8}, 1).isNull());
        QVERIFY(pictures::icon("arapca\\a.svg").isNull());
        QCOMPARE(pictures::naturalSize("arapca\\a.svg"), QSize());

        folder.write(
            "arapca/a.svg",
            "<svg xmlns='http://www.w3.org/2000/svg' width='32' height='16' viewBox='0 0 4 2'>"
            "<path d='M0 0h1v2h-1z'/></svg>");
        // The same name was asked for before the file existed. The earlier empty answer must not
        // be remembered.
        QCOMPARE(pictures::naturalSize("arapca\\a.svg"), QSize(32, 16));
        QVERIFY(!pictures::icon("arapca\\a.svg").isNull());
        for (const double scale : {1.0, 1.5, 2.0}) {
            const QPixmap picture = pictures::pixmap("arapca\\a.svg", {32, 16}, scale);
            QCOMPARE(picture.deviceIndependentSize(), QSizeF(32, 16));
            // An edge between two pixels is sharp only when it was drawn at that size.
            const QImage image = picture.toImage();
            // The path fills one of 4 view units, which is 8 of 32 pixels, or 12 at a scale of
            // 1.5.
            const int edge = int(8 * scale);
            QCOMPARE(image.pixelColor(edge - 1, 3).alpha(), 255);
            QCOMPARE(image.pixelColor(edge, 3).alpha(), 0);
        }
    }
};

// Fonts and pixmaps need an application with a screen behind it, which this macro creates before
// it runs the slots.
QTEST_MAIN(TestDraw)
#include "tst_draw.moc"
