/*
 * Draws a static text control into images and checks the pixels, along with the flags and colours
 * behind them. A new control is made for each test and placed in the window that the tests share,
 * so no setting carries over. Most changes go through the control's methods, but some tests write
 * to its properties directly, and the next drawing has to show either kind. Text is located by the
 * area of its dark pixels, within tolerances that leave room for differences between fonts.
 */
#include <QtTest>
#include <QtWidgets>

#include "glimdeck/u_statictext.h"
#include "runtime/draw/colours.h"
#include "support/painting.h"

namespace {
/// Where ink lies on a white ground.
QRect ink(const QImage& image) {
    // Grey 127 still counts as ink and 128 does not, so the pale edges of smoothed letters are
    // left out.
    return areaWhere(image, [](QRgb dot) { return qGray(dot) < 128; });
}
}  // namespace

class TestStaticText : public QObject {
    Q_OBJECT

    QWidget window_;
    std::unique_ptr<u_statictext> text_;

    QImage drawn() { return window_.grab(text_->geometry()).toImage(); }

  private slots:
    void init() {
        window_.setPalette(QPalette(Qt::white));
        window_.resize(300, 200);
        text_.reset(new u_statictext(&window_, "text"));
        text_->place(0, 0, 914, 400);  // 200 by 100 pixels
        text_->show();
    }

    void backgrounds() {
        const auto corner = [&](bool last) {
            const QImage image = drawn();
            return image.pixelColor(last ? image.width() - 1 : 0, last ? image.height() - 1 : 0);
        };
        QCOMPARE(corner(false), colours::system(15));
        text_->of_backcolor(colours::rgb(255, 0, 0));
        text_->of_backcolor2(colours::rgb(0, 0, 255));
        QCOMPARE(corner(true), QColor(Qt::red));
        // The bottom left corner keeps the first colour while the bottom right reaches the second,
        // so this blend runs across; the vertical one below is told apart by the top right corner.
        text_->of_hgradient(true);
        QCOMPARE(drawn().pixelColor(0, 99), QColor(Qt::red));
        QVERIFY(corner(true).blue() > 250);
        text_->of_vgradient(true);
        QCOMPARE(drawn().pixelColor(199, 0), QColor(Qt::red));
        QVERIFY(corner(true).blue() > 250);

        // Transparency hides the back colour without losing it: once switched off, red is back at
        // the top left.
        text_->of_transparent(true);
        QCOMPARE(corner(false), window_.palette().color(QPalette::Window));
        text_->of_transparent(false);
        QCOMPARE(corner(false), QColor(Qt::red));
        // Given as a back colour, this code does not act like the flag above; the corner comes out
        // black instead of showing the window.
        text_->of_backcolor(colours::Transparent);
        QCOMPARE(corner(false), QColor(Qt::black));
    }

    void placesItsText() {
        text_->of_backcolor(0xffffff);
        text_->of_fontname("Tahoma");
        text_->of_fontsize(13);
        text_->of_text("Bakara");
        const QRect topLeft = ink(drawn());
        QVERIFY(topLeft.left() < 4 && topLeft.top() < 8 && topLeft.width() > 30);

        text_->of_alignright();
        text_->of_valignbottom();
        const QRect bottomRight = ink(drawn());
        QVERIFY(bottomRight.right() > 195 && bottomRight.bottom() > 90);
        // At the bottom right a border pushes the text 2 pixels inwards on both axes, and the
        // other style 4. The exact match also needs border lines too light to count as ink.
        text_->properties.border = true;
        QCOMPARE(ink(drawn()), bottomRight.translated(-2, -2));
        text_->properties.borderstyle = u_statictext::box + 1;
        QCOMPARE(ink(drawn()), bottomRight.translated(-4, -4));
        text_->properties.border = false;

        text_->of_aligncenter();
        text_->of_valigncenter();
        QVERIFY((ink(drawn()).center() - QPoint(100, 50)).manhattanLength() < 5);
        text_->of_bold(true);
        QVERIFY(ink(drawn()).width() > topLeft.width());

        text_->of_escapement(900);
        text_->of_alignleft();
        QVERIFY(ink(drawn()).height() > ink(drawn()).width());
    }

    void shortensWhatDoesNotFit() {
        // Assigning the whole aggregate puts the members that are not named here back to their
        // defaults.
        text_->properties = {.backcolor = 0xffffff, .fontsize = 13};
        const QString lines = "Rabıta Kuruldu: Bakara 255\nRabıta Kuruldu: Nisâ 30",
                      word = QString("Bakara").repeated(8) + " Sûresi";
        const struct {
            QString text;
            bool wrap, vcenter, oneLine;
        } cases[] = {{word, false, false, true},
                     {word, true, false, false},
                     {lines, false, true, true},
                     {lines, true, true, true}};
        for (const auto& c : cases) {
            text_->of_text(c.text);
            text_->properties.ellipsis = true;
            text_->properties.wrap = c.wrap;
            text_->properties.vcenter = c.vcenter;
            // The control is 200 pixels wide and the image 600, so ink that ends between 170 and
            // 200 was shortened by the control, not cut off by the image.
            QImage wider(600, 100, QImage::Format_RGB32);  // nothing clips it here
            wider.fill(Qt::white);
            QPainter painter(&wider);
            text_->of_drawtext(DeviceContext(&painter));
            QVERIFY(ink(wider).right() > 170 && ink(wider).right() < 200);
            QCOMPARE(ink(wider).height() < 18, c.oneLine);
        }
    }

    void partnersExcludeEachOther() {
        const auto& its = text_->properties;
        text_->of_ellipsis(true);
        QVERIFY(its.ellipsis && !its.wrap);
        // Switching one partner off does not switch the other on.
        text_->of_ellipsis(false);
        QVERIFY(!its.wrap);
        text_->of_ellipsis(true);
        text_->of_wrap(true);
        QVERIFY(!its.ellipsis && its.wrap);
        text_->of_vgradient(true);
        text_->of_hgradient(true);
        QVERIFY(!its.vgradientfill && its.hgradientfill);
    }

    void resolvesColourCodes() {
        const auto system = [](int index) { return colours::fromQt(colours::system(index)); };
        // The first three codes come back unchanged and the rest become system colours. The last
        // two codes differ by 8 but their indexes, 19 and 9, by 10, so no single offset turns a
        // code into an index.
        const std::pair<quint32, quint32> cases[] = {{255, 255},
                                                     {536870912, 536870912},
                                                     {1090519039, 1090519039},
                                                     {67108864, system(15)},
                                                     {1073741824, system(5)},
                                                     {134217745, system(19)},
                                                     {134217737, system(9)}};
        for (const auto& [code, colour] : cases)
            QCOMPARE(u_statictext::of_getcolor(code), colour);
    }
};

QTEST_MAIN(TestStaticText)
#include "tst_statictext.moc"
