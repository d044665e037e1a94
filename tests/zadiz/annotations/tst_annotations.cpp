/*
 * Runs the whole program once and checks how favourites, tags and links between verses are stored
 * and shown. A test puts raw values into the verse table with store(), raises the events that a
 * click would raise, and reads the outcome back with stored(), which looks past the filter of the
 * view. The program and its table are shared by the tests, so init() empties the note columns of
 * the verses they use most often and goes to 2:5. The folder is a member of the test object and
 * therefore stands ready before initTestCase() starts the program.
 */
#include <QtTest>

#include "dialogs.h"
#include "main_window.h"
#include "support/answers.h"
#include "support/program_folder.h"
#include "zadiz/annotations/f_rabita_sil.h"
#include "zadiz/annotations/tag_views.h"
#include "zadiz/annotations/verse_notes.h"
#include "zadiz/annotations/w_rabita_grafik.h"
#include "zadiz/annotations/w_silme.h"
#include "zadiz/app/globals.h"
#include "zadiz/content/sura_functions.h"
#include "zadiz/content/verse_records.h"
#include "zadiz/presentation/w_ayet_detay_kontrol.h"

namespace {
void goTo(int sure, int ayet) { mainWindow().returnToNormalView({sure, ayet}); }

/// A column of a verse's own record, whatever is shown.
QString stored(int sure, int ayet, const char* column) {
    const Table& table = verses().table();
    // Records count from 0, while the rows of the view count from 1.
    for (int i = 0; i < table.recordCount(); ++i) {
        const Record& verse = table.recordAt(i);
        if (verse[table.column("sure_no")].integer() == sure &&
            verse[table.column("ayet_no")].integer() == ayet)
            return verse[table.column(column)].text();
    }
    // Differs from an empty column, so that a missing verse cannot pass for one without notes.
    return "?";
}

void store(int sure, int ayet, const char* column, const Value& value) {
    // The filter is lifted so that find() reaches verses that are not shown, and is put back
    // afterwards. Just the named column is written: the picture column that goes with a list has
    // to be set by the program's own code.
    const QString filter = verses().filter();
    verses().setFilter("");
    verses().setValue(
        verses().find(QStringLiteral("sure_no = %1 and ayet_no = %2").arg(sure).arg(ayet), 1, 9999),
        column, value);
    verses().setFilter(filter);
}

/// The verses that are shown, as "2:5 3:18".
QString shown() {
    QStringList list;
    for (int row = 1; row <= verses().rowCount(); ++row)
        list << verses().text(row, "sure_no") + ':' + verses().text(row, "ayet_no");
    return list.join(' ');
}

// Raises the event directly, without a mouse; row 0 stands for a place without a row.
void click(int row, const char* object) { verses().clicked.raise({0, 0, row, object}); }
int rowOf(int ayet) {
    // Searches by verse number alone, so the right sura must be shown; otherwise it may find that
    // verse of another one.
    return verses().find(QStringLiteral("ayet_no = %1").arg(ayet), 1, verses().rowCount());
}
}  // namespace

/// Favourites, tags and related verses in the started program.
class TestAnnotations : public QObject {
    Q_OBJECT

  private slots:
    void initTestCase() { QVERIFY(startProgram()); }
    void cleanupTestCase() { mainWindow().requestClose(); }

    void init() {
        // The view leaves 2:5 while the columns are emptied, so that the last goTo() arrives from
        // another verse.
        goTo(1, 1);
        for (const char* column : {"etiket", "ilgi", "yildiz_secim"}) {
            // Notes on verses outside this list are not taken back here, such as the links of 2:6
            // and 2:7 that a test below makes.
            for (const auto& [sure, ayet] : {std::pair(2, 5), {2, 55}, {2, 255}, {3, 18}, {12, 5}})
                store(sure, ayet, column, Value());
        }
        goTo(2, 5);
    }

    void clickOnStarMarksThatVerse() {
        click(rowOf(255), "yildiz");
        QCOMPARE(ii_aktif_ayet_no, 255);
        QCOMPARE(stored(2, 255, "yildiz_secim"), QString("1"));
        QCOMPARE(stored(2, 255, "yildiz"), QString("bookmark2.png"));
        // Shows the favourites, where 2:255 is now row 1. The next click therefore uses row 1 and
        // takes the star off again.
        mainWindow().hidden.pb_1.clicked.raise();
        QCOMPARE(shown(), QString("2:255"));
        click(1, "yildiz");
        QCOMPARE(stored(2, 255, "yildiz_secim"), QString("0"));
        // Row 0 is no verse, so the star that was just taken off must not come back.
        click(0, "yildiz");
        QCOMPARE(stored(2, 255, "yildiz"), QString("bookmark.png"));
    }

    // The digits 255 also stand inside 1255 and 2550. A search for a piece of text would find 2:55
    // as well, or take 255 for present when 1255 is there. Adding a tag a second time succeeds
    // without a second entry.
    void tagsAreComparedWhole() {
        QVERIFY(notesOf(2, 5).addTag(1255));
        QVERIFY(notesOf(2, 5).addTag(255));
        QVERIFY(notesOf(2, 5).addTag(255));
        QVERIFY(notesOf(2, 55).addTag(2550));
        QCOMPARE(stored(2, 5, "etiket"), QString("|1255|255"));
        QCOMPARE(stored(2, 5, "etiket_resim"), QString("kllckety2.png"));
        showTaggedVerses(255, "Sabır [Ahlak]");
        QCOMPARE(shown(), QString("2:5"));
        QCOMPARE(verses().property("t_baslik", Property::Text).text(), QString("Sabır [Ahlak]"));

        notesOf(2, 5).removeTag(255);
        QCOMPARE(stored(2, 5, "etiket"), QString("|1255"));
        // With the last tag the picture goes back to the one for a verse without tags.
        notesOf(2, 5).removeTag(1255);
        QCOMPARE(stored(2, 5, "etiket_resim"), QString("kllckety.png"));
    }

    void strangeVerseNumbersStandForNoOtherVerse() {
        const auto table = ListLayout::load("d_zadiz")->newTable();
        // Sura times 1000 plus verse would give 2001 for both 1:1001 and 2:1, and one would pass
        // for the other. All three rows have to stay.
        table->importText("150,1,1001\n150,2,1\n150,3410000,1\n", 1);
        removeAddedRows(*table);
        QCOMPARE(table->recordCount(), 3);
    }

    /// What is shown can be found and removed.
    void strangeEntriesAreKeptButNotShown() {
        // 0255 and +7 could be read as numbers, but would then be searched for as 255 and 7 and
        // not be found. So they do not count as tags, and stay in the column when 9 is removed.
        store(2, 5, "etiket", "|0255|+7|9");
        store(2, 5, "ilgi", "|2, 55|3,18");
        VerseNotes notes = notesOf(2, 5);
        QCOMPARE(notes.tags(), QList<int>{9});
        QVERIFY(notes.relatedVerses() == (QList<VerseNumber>{{3, 18}}));
        notes.removeTag(9);
        QCOMPARE(stored(2, 5, "etiket"), QString("|0255|+7"));
    }

    // The first click on the link picture remembers a verse, the second one on another verse
    // writes the link into both. In between the user may change the sura and search, and the
    // second click must leave that view and its row as they are.
    void linkIsMadeByTwoClicksFromAnyView() {
        click(rowOf(255), "ilgi_resim");
        QVERIFY(
            mainWindow().uo_baslik.properties.text.endsWith("-255 >> ???"
                                                            "-0"));
        goTo(3, 1);
        mainWindow().wf_arama("ayet_no = 18");
        const int row = verses().find("sure_no = 3", 1, 999);
        const QString view = shown();
        click(row, "ilgi_resim");

        QCOMPARE(stored(2, 255, "ilgi"), QString("|3,18"));
        QCOMPARE(stored(3, 18, "ilgi"), QString("|2,255"));
        QCOMPARE(stored(3, 18, "ilgi_resim"), QString("run.png"));
        QVERIFY(mainWindow().uo_baslik.properties.text.startsWith("Rabıta Kuruldu:"));
        QCOMPARE(column(mainWindow().panes.dw_ilgi_popup, "ayet_no"), QString("255"));
        QCOMPARE(shown(), view);
        QCOMPARE(verses().currentRow(), row);

        // The next link begins anew, and a verse is not linked to itself.
        Answers answers;
        click(row, "ilgi_resim");
        click(row, "ilgi_resim");
        QCOMPARE(answers.texts(),
                 QStringList("UYARI: Aynı ayete rabıta kuramazsınız, farklı bir ayet seçin."));
        goTo(12, 5);
        // The refused second click did not drop the link begun at 3:18, so this click completes
        // it.
        click(rowOf(5), "ilgi_resim");
        QCOMPARE(stored(3, 18, "ilgi"), QString("|2,255|12,5"));
    }

    // The text 2,5 is both the end of 12,5 and the beginning of 2,55, yet neither entry is a link
    // to 2:5, so a third one must be added.
    void linksAreComparedWhole() {
        store(12, 5, "ilgi", "|12,5|2,55");
        QVERIFY(VerseNotes::link(verses().table(), {2, 5}, {12, 5}));
        QCOMPARE(stored(12, 5, "ilgi"), QString("|12,5|2,55|2,5"));
    }

    void fullListRefusesAndLosesNothing() {
        const QString full = QString("|10000000").repeated(111);  // 999 of 1000 characters
        store(2, 5, "etiket", full);
        // The entry |7 needs two characters and one is left. A tag that is already in the list
        // needs no room and is accepted.
        QVERIFY(!notesOf(2, 5).addTag(7));
        QVERIFY(notesOf(2, 5).addTag(10000000));
        QCOMPARE(stored(2, 5, "etiket"), full);

        // Four characters 250 times fill the column of 3:18 completely. A link needs room on both
        // sides, so 2:5 must stay without one too, or it would point to a verse that does not
        // point back.
        store(3, 18, "ilgi", QString("|1,2").repeated(250));
        Answers answers;
        click(rowOf(5), "ilgi_resim");
        goTo(3, 18);
        click(rowOf(18), "ilgi_resim");
        QCOMPARE(answers.asked.size(), 1);
        QCOMPARE(stored(2, 5, "ilgi"), QString());
        QCOMPARE(stored(2, 5, "ilgi_resim"), QString("run2.png"));
    }

    void removingALinkLeavesTheOthers() {
        store(2, 5, "ilgi", "|12,5|3,18|2,55");
        // The entry with a space behind it still counts as the way back and has to go with the
        // link.
        store(3, 18, "ilgi", "|2,5 ");
        mainWindow().wf_arama("ayet_no = 5");
        const int row = verses().find("sure_no = 2", 1, 999);
        mainWindow().showVerseRow(row);
        // The pane lists the links in stored order here, so row 2 is 3:18, the middle one;
        // removing it must leave both neighbours whole.
        mainWindow().panes.dw_ilgi_popup.setCurrentRow(2);
        QCOMPARE(f_rabita_sil(), 0);

        QCOMPARE(stored(2, 5, "ilgi"), QString("|12,5|2,55"));
        QCOMPARE(stored(3, 18, "ilgi"), QString());
        QCOMPARE(stored(3, 18, "ilgi_resim"), QString("run2.png"));
        QCOMPARE(column(mainWindow().panes.dw_ilgi_popup, "sure_no"), QString("12 2"));
        QCOMPARE(verses().currentRow(), row);
        goTo(3, 18);
        // 3:18 has lost its one link, so there is nothing to remove and the answer is -1.
        QCOMPARE(f_rabita_sil(), -1);
    }

    void linkToAVerseThatThereIsNotCanBeRemoved() {
        store(2, 5, "ilgi", "|200,1");
        QCOMPARE(f_rabita_sil(), -1);  // the pane has no row yet
        // store() changed the table alone; arriving at the verse again fills the pane.
        goTo(2, 5);
        // There is no verse 200:1 to go to, so the double-click must leave 2:5 the active verse.
        // The dead link can still be removed.
        mainWindow().panes.dw_ilgi_popup.doubleClicked.raise({0, 0, 1, "compute_1"});
        QCOMPARE(ii_aktif_sure_no, 2);
        QCOMPARE(f_rabita_sil(), 0);
        QCOMPARE(stored(2, 5, "ilgi"), QString());
        QCOMPARE(mainWindow().uo_baslik.properties.text, QString("Rabıta Silindi."));
    }

    void panesFollowTheVerse() {
        store(2, 255, "etiket", "|255|65280");
        // The empty entry and the x are passed over, which leaves two rows.
        store(2, 255, "ilgi", "|2,5||x|3,18");
        goTo(2, 255);
        QCOMPARE(column(mainWindow().panes.dw_etiket_popup, "renk"), QString("65280 255"));
        QCOMPARE(column(mainWindow().panes.dw_ilgi_popup, "ayet_no"), QString("5 18"));
        // Row 0 is no verse: the call answers -1 and empties the pane, so that no tags of the
        // verse before remain.
        QCOMPARE(mainWindow().wf_etiket_detay(0), -1);
        QCOMPARE(mainWindow().panes.dw_etiket_popup.rowCount(), 0);

        mainWindow().wf_arama("yildiz_secim = 1 or ayet_no = 255");
        // Row 2 is the link to 3:18, which the search did not find. Following it must end the
        // search, or the verse could not be shown.
        mainWindow().panes.dw_ilgi_popup.doubleClicked.raise({0, 0, 2, "compute_1"});
        QCOMPARE(verses().text(verses().currentRow(), "sure_no"), QString("3"));
        QCOMPARE(ii_aktif_ayet_no, 18);
        QVERIFY(!mainWindow().ib_ara);
    }

    // While the other window is in front, a change of verse leaves the panes empty. They are
    // filled when the main window comes back, and the list of recent verses must read the same as
    // before.
    void panesThatWereEmptiedAreFilledWhenTheMainWindowIsBack() {
        for (const int ayet : {5, 6, 7})
            QVERIFY(VerseNotes::link(verses().table(), {2, 255}, {2, ayet}));
        auto& control = *the<w_ayet_detay_kontrol>();
        DataWindow& links = mainWindow().panes.dw_ilgi_popup;
        const QString visits = column(mainWindow().recent.dw_songez, "no");
        control.bringUp();
        QVERIFY(comesToFront(&control));
        goTo(2, 255);
        QCOMPARE(links.rowCount(), 0);
        mainWindow().bringUp();
        QVERIFY(comesToFront(&mainWindow()));
        QCOMPARE(column(links, "ayet_no"), QString("5 6 7"));
        QCOMPARE(column(mainWindow().recent.dw_songez, "no"), visits);

        // Others stay as they are, or a click would meet another link than the one that was seen.
        links.setCurrentRow(2);
        control.bringUp();
        QVERIFY(comesToFront(&control));
        control.setShown(false);
        mainWindow().bringUp();
        QVERIFY(comesToFront(&mainWindow()));
        QCOMPARE(links.currentRow(), 2);
    }

    void notesOnAComparedTranslationBelongToTheVerse() {
        // The comparison shows rows of other data sets.
        const int row = verses().insertRow();
        verses().setValue(row, "db_id", 7);
        verses().setValue(row, "sure_no", 2);
        verses().setValue(row, "ayet_no", 5);
        // The tag is given through the inserted row, but belongs to 2:5 of the program's own
        // verses. The row itself stays empty, while the pane still shows tags for it.
        VerseNotes(verses().table(), row).addTag(255);
        QCOMPARE(verses().text(row, "etiket"), QString());
        QCOMPARE(mainWindow().wf_etiket_detay(row), 0);
        goTo(2, 5);
        QCOMPARE(stored(2, 5, "etiket"), QString("|255"));
    }

    void resetClearsWhatIsTicked() {
        store(2, 5, "yildiz_secim", 1);
        store(2, 5, "ilgi", "|3,18");
        store(3, 18, "etiket", "|255");
        auto& dialog = openWindow<w_silme>(&mainWindow());
        dialog.cbx_2.setChecked(true);
        {
            // The second button declines, and nothing may be cleared.
            Answers no{2};
            dialog.cb_1.clicked.raise();
            QCOMPARE(no.asked.size(), 1);
            QCOMPARE(stored(3, 18, "etiket"), QString("|255"));
        }
        Answers yes;
        dialog.cb_1.clicked.raise();
        QCOMPARE(yes.texts().last(), QString("UYARI: İşlem tamamlandı"));
        QCOMPARE(stored(3, 18, "etiket"), QString(""));
        QCOMPARE(stored(2, 5, "ilgi"), QString("|3,18"));
        QCOMPARE(stored(2, 5, "yildiz_secim"), QString("1"));

        store(3, 18, "etiket", "|255");
        // Toggling turns the selection round: the tags are now unticked, stars and links ticked.
        for (CheckBox* kind : {&dialog.cbx_1, &dialog.cbx_2, &dialog.cbx_3})
            kind->toggle();
        // The search hides 2:5, whose notes must be cleared all the same.
        mainWindow().wf_arama("ayet_no = 18");
        dialog.cb_1.clicked.raise();
        // Two columns in one comparison: no links give an empty text and the star gives 0.
        QCOMPARE(stored(2, 5, "ilgi") + stored(2, 5, "yildiz_secim"), QString("0"));
        QCOMPARE(stored(3, 18, "etiket"), QString("|255"));
        QVERIFY(!mainWindow().ib_ara);
        dialog.requestClose();
    }

    // With the three boxes ticked the reset depends on dederev_bos.csv. If that file lacks verses
    // it must stop before it changes a note; if it is whole the notes go, but a corrected
    // translation stays.
    void fullResetKeepsTranslationsAndNeedsEveryVerse() {
        store(2, 5, "ilgi", "|3,18");
        store(2, 5, "ayet_text", "düzeltilmiş meal");
        const QByteArray verseFile = folder_.read("dederev_bos.csv");
        auto& dialog = openWindow<w_silme>(&mainWindow());
        for (CheckBox* kind : {&dialog.cbx_1, &dialog.cbx_2, &dialog.cbx_3})
            kind->setChecked(true);

        Answers yes;
        // Half of the bytes leave the later verses out.
        folder_.write("dederev_bos.csv", verseFile.left(verseFile.size() / 2));
        dialog.cb_1.clicked.raise();
        QCOMPARE(yes.asked.last().title, QString("HATA"));
        QCOMPARE(stored(2, 5, "ilgi"), QString("|3,18"));

        folder_.write("dederev_bos.csv", verseFile);
        dialog.cb_1.clicked.raise();
        QCOMPARE(yes.texts().last(), QString("UYARI: İşlem tamamlandı"));
        QCOMPARE(stored(2, 5, "ilgi"), QString());
        QCOMPARE(stored(2, 5, "ayet_text"), QString("düzeltilmiş meal"));
        QCOMPARE(checkVerses(verses().table()), QString());
        QCOMPARE(verses().rowCount(), 286);
        dialog.requestClose();
    }

    // 200:1 does not exist and gets no box. That leaves 2:5, 3:18 and 12:5 with a line to each of
    // the two related verses, and a second click must draw the same five objects, not add to them.
    void graphShowsEachRelatedVerseOnce() {
        store(2, 5, "ilgi", "|3,18|12,5|200,1");
        mainWindow().wf_arama("ayet_no = 5");
        const QString view = shown();
        auto& graph = openWindow<w_rabita_grafik>(&mainWindow());
        const auto objects = [&] {
            return graph.dw_1.property("datawindow", Property::Objects).text().split('\t').size();
        };
        graph.cb_1.clicked.raise();
        QCOMPARE(objects(), 3 + 2);  // three verses, two lines
        graph.cb_1.clicked.raise();
        QCOMPARE(objects(), 3 + 2);
        QCOMPARE(shown(), view);

        const auto at = [&](const char* path) { return graph.dw_1.describe(path).toInt(); };
        const int gap = graph.outerWidth() / 4;
        QCOMPARE(graph.dw_1.describe("b_1.text"), f_sure_adi(3) + " 18");
        // The boxes stand side by side: one gap, the first box, another gap, then the second.
        QCOMPARE(at("b_2.x"), gap + at("b_1.width") + gap);
        // A line runs from the middle of the box of 2:5 to the middle of the related one.
        QCOMPARE(at("l_2.x"), at("b_0.x") + at("b_0.width") / 2);
        QCOMPARE(at("l_2.x") + at("l_2.width"), at("b_2.x") + at("b_2.width") / 2);

        store(2, 5, "ilgi", "|200,1");
        goTo(2, 5);
        graph.cb_1.clicked.raise();
        // Just the box of the verse itself is left, without a line.
        QCOMPARE(objects(), 1);
        graph.requestClose();
    }

  private:
    ProgramFolder folder_;
};

QTEST_MAIN(TestAnnotations)
#include "tst_annotations.moc"
