/*
 * Draws the stored pictures at their natural size and looks at the pixels, so that one that loads
 * but shows nothing fails as well.
 */
#include <QtTest>

#include "runtime/draw/pictures.h"

namespace {
QImage draw(const QString& name) {
    return pictures::pixmap(name, pictures::naturalSize(name), 1).toImage();
}

bool isBlank(const QImage& image) {
    // Filling a copy keeps size and format equal, so only the pixels decide.
    QImage nothing = image;
    nothing.fill(Qt::transparent);
    return image.isNull() || image == nothing;
}
}  // namespace

class TestPictures : public QObject {
    Q_OBJECT

  private slots:
    void initTestCase() { Q_INIT_RESOURCE(pictures); }

    void everyPictureCanBeDrawn() {
        const QStringList files = QDir(":/pictures").entryList();
        // Keeps an empty folder from passing.
        QVERIFY(files.size() > 40);
        for (const QString& file : files) {
            QVERIFY2(!isBlank(draw(file)), qPrintable(file));
        }
    }

    void storedNamesShowWhetherAMarkIsSet() {
        // In the run pair the name without the 2 is the set mark, the reverse of the other pairs.
        for (const auto& [off, on] :
             {std::pair("bookmark.png", "bookmark2.png"),
              std::pair("kllckety.png", "kllckety2.png"), std::pair("run2.png", "run.png")}) {
            QCOMPARE(pictures::naturalSize(on), QSize(32, 32));
            QVERIFY2(draw(off) != draw(on), on);
        }
        QVERIFY(!pictures::icon("VCRNext!").isNull());
    }
};

QTEST_MAIN(TestPictures)
#include "tst_pictures.moc"
