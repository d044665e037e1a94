// The program's list layouts: what the two central lists show for which row.
#include <QDir>
#include <QtTest>

#include "runtime/list/data_window.h"
#include "runtime/list/list_content.h"

namespace {
using Row = std::map<QString, Value>;

// Columns that are not named keep what insertRow() gave them; the tests use this for rows with
// gaps.
void addRow(DataWindow& list, const Row& values) {
    const int row = list.insertRow();
    for (const auto& [column, value] : values)
        list.setValue(row, column, value);
}

// Draws at zoom 100 and 1200 wide. The current row goes in as a number, so it has to be set before
// this call.
ListContent drawn(const DataWindow& list) {
    return ListContent(list.listLayout(), list.table(), {100, 1200}, list.currentRow());
}

/// What a band shows, in drawing order: "name", or "name: text" where it has one.
QStringList shown(const PlacedBand& band) {
    QStringList names;
    for (const PlacedObject& placed : band.objects) {
        const QString text = placed.text ? placed.text->text() : placed.picture;
        names << placed.object->name + (text.isEmpty() ? QString() : ": " + text);
    }
    return names;
}

// Gives the first object of that name. The reference points into the band and must not outlive it.
// A missing object throws, so a test cannot go on with a wrong one.
const PlacedObject& object(const PlacedBand& band, const QString& name) {
    for (const PlacedObject& placed : band.objects) {
        if (placed.object->name == name) return placed;
    }
    throw std::out_of_range(name.toStdString());
}
}  // namespace

class tst_layouts : public QObject {
    Q_OBJECT
  private slots:
    // The layouts' expressions call these functions by name, so they are registered before the
    // first test. Each answers with its own word and its first argument: f_sure_adi for sura 2
    // gives "Ad2", which shows in the expected texts which function was asked for what.
    void initTestCase() {
        const auto sura = [](const char* kind) {
            return [kind](const std::vector<Value>& arguments) {
                return Value(QString("%1%2").arg(kind).arg(arguments[0].integer()));
            };
        };
        Expression::registerFunction("f_sure_adi", sura("Ad"));
        Expression::registerFunction("f_sure_meal", sura("Meal"));
        Expression::registerFunction("f_kelimeler_compute", sura("Kelime"));
    }

    void everyLayoutIsSound() {
        const QStringList names = QDir(":/layouts").entryList();
        // Without this, an empty folder would pass, as the loop would have nothing to load.
        QVERIFY(names.contains("d_zadiz.layout"));
        // Seven characters are the ending ".layout", so "d_zadiz.layout" is loaded as "d_zadiz".
        // The result is not looked at: load() itself has to fail on a bad layout.
        for (const QString& name : names)
            ListLayout::load(name.chopped(7));
    }

    void panesNeedNoScrollBarAcross() {
        const int width = 156;  // in a window of 1024 pixels
        for (const char* name : {"d_zadiz", "d_kelimeler", "d_etiket_popup", "d_ilgi_popup",
                                 "d_songez_popup", "d_ayet_detay3", "d_etiket"})
            QVERIFY2(BandPlacer(*ListLayout::load(name), {120, width}).width() <= width, name);
    }

    void verseRows() {
        DataWindow list(nullptr, "dw_zadiz", "d_zadiz");
        for (int ayet = 1; ayet <= 4; ++ayet)
            addRow(list, {{"db_id", ayet == 4 ? 151 : 150}, {"sure_no", 2}, {"ayet_no", ayet}});
        // Only row 2 gets contents; row 4 stays bare to show what is then left out.
        list.setValue(2, "ayet_text", "Meal metni");
        list.setValue(2, "aciklama", "Etiket");
        // Red is in the lowest byte of a stored colour, so 255 has to come out as QColor(255, 0,
        // 0) below.
        list.setValue(2, "aciklama_renk", 255);
        list.setValue(2, "grup_sira", 7);
        list.setCurrentRow(3);

        ListContent content = drawn(list);
        const QColor colours[] = {{252, 252, 195}, Qt::white, {230, 230, 150}, Qt::white};
        for (int row = 1; row <= 4; ++row)
            QCOMPARE(content.line(content.lines().ofRow(row)).background, colours[row - 1]);
        QCOMPARE(shown(content.line(0)),
                 (QStringList{"compute_3: 2 /", "c_sure_adi: Ad2 (Meal2)"}));
        QCOMPARE(content.line(0).background, QColor(192, 220, 192));
        // The label set above is not shown yet, as its column is still hidden. ayet_text2 is
        // placed even though it has no text.
        QCOMPARE(
            shown(content.line(2)),
            (QStringList{"c_ayet_uzun: Ad2-2", "yildiz: bookmark.png", "ilgi_resim: run2.png",
                         "etiket_resim: kllckety.png", "ayet_text: Meal metni", "ayet_text2"}));
        QCOMPARE(shown(content.line(4)),
                 (QStringList{"c_ayet_uzun: Ad2-4", "ayet_text", "ayet_text2"}));
        QCOMPARE(shown(content.line(content.lines().count() - 1)),
                 (QStringList{"compute_1: Ayet Sayısı: 4", "t_kelime"}));

        // The comparison and tag-group views show the labels.
        list.modify("aciklama.visible = '1'");
        list.modify("c_sira.visible = '1'");
        // Drawn anew, since the layout was changed after the first drawing.
        ListContent labelled = drawn(list);
        const PlacedBand& row = labelled.line(2);
        QCOMPARE(object(row, "c_ayet_uzun").text->text(), "Ad2-2 / Etiket");
        QCOMPARE(object(row, "aciklama").colour, QColor(255, 0, 0));
        QCOMPARE(object(row, "c_sira").text->text(), "7");
        // Row 1 has no label, so no " / " may be left hanging after its number.
        QCOMPARE(object(labelled.line(1), "c_ayet_uzun").text->text(), "Ad2-1");
    }

    void longVersesAreNeverCut() {
        DataWindow list(nullptr, "dw_zadiz", "d_zadiz");
        // 150 times 14 characters, less the last space, makes 2099: far more than one line at each
        // width and zoom below.
        const QString verse = QString("Ey inananlar! ").repeated(150).trimmed();
        addRow(list, {{"db_id", 150}, {"sure_no", 2}, {"ayet_no", 282}, {"ayet_text", verse}});
        for (const int width : {300, 640, 1200}) {
            for (const int zoom : {90, 200}) {
                ListContent content(list.listLayout(), list.table(), {zoom, width}, 1);
                const PlacedBand& row = content.line(1);
                const PlacedObject& left = object(row, "ayet_text");
                const PlacedObject& right = object(row, "ayet_text2");
                QCOMPARE(left.text->text(), verse);
                // The whole text being there is not enough: its area must also end within the
                // band, and the two columns may neither overlap nor leave the list.
                QVERIFY(left.area.bottom() < row.height);
                QVERIFY(left.area.right() < right.area.left() && right.area.right() < width);
            }
        }
    }

    void suraRows() {
        DataWindow list(nullptr, "dw_sure", "d_sureler");
        addRow(list, {{"sure_no", 1}, {"sure_adi", "Fâtiha"}, {"ayet_sayisi", 7}, {"nuzul_no", 5}});
        addRow(list,
               {{"sure_no", 1}, {"sure_adi", " › Fâtiha-1"}, {"detay_mi", 1}, {"ayet_no", 1}});
        addRow(list, {{"sure_no", 2}, {"sure_adi", "Bakara"}, {"ayet_sayisi", 286}});
        ListContent content = drawn(list);
        QCOMPARE(shown(content.fixed(LayoutBand::Header)),
                 (QStringList{"sure_no_t: No", "nuzul_no_t: NNo", "sure_adi_t: Sure ",
                              "ayet_sayisi_t: Adet", "meal_t:  Meal"}));
        QCOMPARE(shown(content.line(0)),
                 (QStringList{"sure_no: 1", "nuzul_no: 5", "sure_adi: Fâtiha", "ayet_sayisi: 7",
                              "meal"}));
        // A detail row, marked by detay_mi, leaves out both numbers in front, and its name gets
        // the wider area checked below.
        QCOMPARE(shown(content.line(1)),
                 (QStringList{"sure_adi:  › Fâtiha-1", "ayet_sayisi", "meal"}));
        QVERIFY(object(content.line(0), "sure_adi").text->font().bold());
        QVERIFY(!object(content.line(2), "sure_adi").text->font().bold());
        QVERIFY(object(content.line(1), "sure_adi").area.width() >
                4 * object(content.line(0), "sure_adi").area.width());
        // The detail row is not counted as a sura: three rows give 2. The verses are 7 + 286 =
        // 293.
        QCOMPARE(shown(content.line(3)),
                 (QStringList{"compute_2: Toplam Sure:2", "compute_1:  Toplam Ayet:293"}));
        QCOMPARE(list.number(1, "compute_ayet"), 293);
    }

    void verseNumberGrid() {
        DataWindow list(nullptr, "dw_ayet_numaralari", "d_ayet_numaralar_ana");
        for (int ayet = 1; ayet <= 286; ++ayet)
            addRow(list, {{"ayet_no", ayet}});
        list.setCurrentRow(33);
        ListContent content = drawn(list);
        // A line holds 31 numbers: 286 is 9 times 31 and 7 more, hence ten lines with 7 objects on
        // the last. The second line starts at 32, so the current row 33 is its second object, and
        // only that cell gets the colour.
        QCOMPARE(content.lines().count(), 10);
        QCOMPARE(content.line(9).objects.size(), 7);
        const PlacedBand& second = content.line(1);
        QCOMPARE(shown(second).mid(0, 2), (QStringList{"ayet_no_1: 32", "ayet_no_2: 33"}));
        QCOMPARE(second.objects[0].background, QColor(Qt::white));
        QCOMPARE(second.objects[1].background, QColor(230, 230, 150));
    }
};

QTEST_MAIN(tst_layouts)
#include "tst_layouts.moc"
