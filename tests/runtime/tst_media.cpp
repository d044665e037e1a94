/*
 * Builds MP3 files byte by byte from headers padded with zeros, and checks that the milliseconds
 * sound::lengthOf() returns match the number of whole frames of sound in each.
 */
#include <QtTest>

#include "runtime/media/sound.h"

namespace {
/// A frame of the kind that its header names, without any sound in it.
QByteArray frame(const char* header, int size, const QByteArray& start = {}) {
    // The size covers the whole frame with its four header bytes: 144 * 128000 / 44100 gives 417.
    return (QByteArray::fromHex(header) + start).leftJustified(size, '\0');
}
// One frame lasts 1152 / 44100 s = 26.122 ms, so 1000 of them give 26122.
const QByteArray frame128 = frame("fffb9000", 417);  // 44100 Hz, 1152 samples
const QByteArray frame320 = frame("fffbe000", 1044);
const QByteArray slowFrame = frame("fff38000", 208);  // 22050 Hz, 576 samples, 64 kbit/s
}  // namespace

class TestMedia : public QObject {
    Q_OBJECT

  private slots:
    void lengthOfAnMp3_data() {
        QTest::addColumn<QByteArray>("content");
        QTest::addColumn<int>("milliseconds");

        const QByteArray sideInfo(32, '\0');
        // The last four bytes carry seven bits each, so 02 01 means 2 * 128 + 1 = 257. The tag
        // holds the start of a real frame, which must be skipped and not counted.
        const QByteArray tag = QByteArray::fromHex("49443304000000000201") +  // 257 bytes follow
                               frame128.left(200) + QByteArray(57, 'x');
        QTest::newRow("constant bit rate") << frame128.repeated(1000) << 26122;
        QTest::newRow("variable bit rate") << (frame128 + frame320).repeated(500) << 26122;
        QTest::newRow("half the sample rate") << slowFrame.repeated(1000) << 26122;
        QTest::newRow("tags before and after")
            << tag + frame128.repeated(100) + "TAG" + QByteArray(125, ' ') << 2612;
        // The first frame carries only the table, behind its side information, so just the 100
        // that follow count.
        QTest::newRow("the table in front holds no sound")
            << frame("fffb9000", 417, sideInfo + "Xing") + frame320.repeated(100) << 2612;
        // Without its last nine bytes the final frame drops out: 99 * 26.122 = 2586.
        QTest::newRow("cut off in the middle of a frame")
            << frame("fffb9000", 417, sideInfo + "Info") + frame128.repeated(100).chopped(9)
            << 2586;
        // Bytes of 0xff begin like a frame header, yet must neither count nor end the search.
        QTest::newRow("damaged in the middle")
            << frame128.repeated(50) + QByteArray(999, '\xff') + frame128.repeated(50) << 2612;
        QTest::newRow("a page instead of a sound")
            << QByteArray("<html>404</html>").repeated(99) << 0;
        QTest::newRow("nothing but a tag that ends nowhere")
            << QByteArray::fromHex("494433040000ffffffff") << 0;
        QTest::newRow("empty") << QByteArray() << 0;
    }

    void lengthOfAnMp3() {
        QFETCH(QByteArray, content);
        QTemporaryFile file;
        QVERIFY(file.open());
        file.write(content);
        // Closing writes the buffered bytes out before lengthOf() opens the file by its name.
        file.close();
        QTEST(sound::lengthOf(file.fileName()), "milliseconds");
    }
};

QTEST_MAIN(TestMedia)
#include "tst_media.moc"
