// The main window as one piece: commands, stepping, views, and notes that are never lost.
#include <QClipboard>
#include <QPrinter>
#include <QRandomGenerator>
#include <QScrollBar>
#include <QtTest>

#include "dialogs.h"
#include "main_window.h"
#include "runtime/window/posted.h"
#include "support/answers.h"
#include "support/mouse.h"
#include "support/program_folder.h"
#include "zadiz/annotations/verse_notes.h"
#include "zadiz/annotations/w_etiketler.h"
#include "zadiz/mainwindow/menus/m_menu1.h"

namespace {
// Commands are matched by their Turkish text, so the literal is decoded as UTF-8 before it reaches
// wf_islem().
void run(const char* command) { mainWindow().wf_islem(QString::fromUtf8(command)); }
// Fills both boxes and raises the button's signal directly. No keyboard focus and no real mouse
// are involved, so this works while another window is in front.
void goTo(int sure, int ayet) {
    mainWindow().goTo.em_sure_ara.setText(QString::number(sure));
    mainWindow().goTo.em_ayet_ara.setText(QString::number(ayet));
    mainWindow().goTo.pb_bul1.clicked.raise();
}
void search(const QString& text) {
    mainWindow().search.mle_ara.setText(text);
    run("Ara");
}
// Looks up the sura's own row, since its verses are rows of the same list while it is open. A
// click on a closed sura opens it and goes to its first verse; a second click folds it again.
void clickSura(int sure) {
    const int row =
        suras().find(QStringLiteral("detay_mi = 0 and sure_no = %1").arg(sure), 1, 9999);
    suras().clicked.raise({0, 0, row, "sure_adi"});
}

/// Through the window, as the system does it: what lies at the place gets each click.
void doubleClick(QWidget& widget, QPoint place) {
    // The clicks are sent to the window, not to the widget, so the place has to be in the window's
    // coordinates.
    const QPoint at = widget.mapTo(&mainWindow(), place);
    // Unlike in mouseDClick(), events run between the two; Qt Test's pause is taken back.
    QTest::mouseClick(mainWindow().windowHandle(), Qt::LeftButton, {}, at);
    // Qt Test moves its clock on by this interval after a click so that two clicks in a row stay
    // single. Without the subtraction the second press would arrive as another single click.
    QTest::lastMouseTimestamp -= QTest::mouseDoubleClickInterval;
    QTest::mouseClick(mainWindow().windowHandle(), Qt::LeftButton, {}, at);
}

/// Gives verses the tags of the one group there is, and lists them tag by tag.
void showTagGroup(std::initializer_list<VerseNumber> tagged) {
    // Both colours are those that Folder writes into the tag file. Each verse gets both, so two
    // verses make four rows in the view.
    for (const VerseNumber& verse : tagged)
        for (const int colour : {255, 65280})
            notesOf(verse.sure, verse.ayet).addTag(colour);
    the<w_etiketler>()->wf_islem("Gruba Göre Filtrele");
}

/// What lists, boxes, title and panes disagree about; empty when all speak of the current verse.
QString disagreement() {
    // Row 0 means that the view is empty. There is no current verse then, and nothing to compare
    // the other places with.
    const int row = verses().currentRow();
    if (row == 0) return {};
    // Gives an empty string when both agree, so that the results can be collected without a
    // condition; the empty ones are taken out at the end.
    const auto differs = [](const char* what, const QString& is, const QString& expected) {
        return is == expected ? QString() : QStringLiteral("%1 %2, not %3").arg(what, is, expected);
    };
    const QString sure = verses().text(row, "sure_no"), ayet = verses().text(row, "ayet_no");
    QStringList faults = {
        differs("published", current(), sure + ':' + ayet),
        // The commentary of a comparison goes with the first translation.
        mainWindow().ib_meal_kiyas
            ? QString()
            : differs("text", is_aktif_ayet, verses().text(row, "ayet_text")),
        differs("boxes",
                mainWindow().goTo.em_sure_ara.text() + ':' + mainWindow().goTo.em_ayet_ara.text(),
                sure + ':' + ayet),
        differs("settings", gstr_settings.son_okunan_sure + ':' + gstr_settings.son_okunan_ayet,
                sure + ':' + ayet),
        differs("sura list", suras().text(suras().currentRow(), "sure_no"), sure),
        differs("tags", QString::number(mainWindow().panes.dw_etiket_popup.rowCount()),
                QString::number(VerseNotes(verses().table(), row).tags().size())),
        differs("related", QString::number(mainWindow().panes.dw_ilgi_popup.rowCount()),
                QString::number(VerseNotes(verses().table(), row).relatedVerses().size())),
    };
    // A row for a sura as a whole gives 0 here and is left out. A verse row has to name the
    // current verse.
    const int listed = suras().number(suras().currentRow(), "ayet_no");
    if (listed) faults << differs("verse in the sura list", QString::number(listed), ayet);
    const QString title = viewTitle();
    // The title names a verse only after a random draw; titles of other views are not checked
    // here.
    if (title.startsWith("RASTGELE AYET:"))
        faults << differs("title", title, "RASTGELE AYET:" + is_aktif_sure + '-' + ayet);
    faults.removeAll(QString());
    return faults.join("; ");
}
}  // namespace

// All tests share one running program. init() sets the verse and the view only, so a test that
// changes notes, zoom or the path of the data file passes the change on to the next one unless it
// takes it back.
class tst_main : public QObject {
    Q_OBJECT
  private slots:
    void initTestCase() { start(); }
    void cleanupTestCase() { mainWindow().requestClose(); }
    // The test before may have left hits, a comparison or a tag view. Going to a verse and then
    // back to the normal view makes 2:5 the starting point that many expected values below rely
    // on.
    void init() {
        goTo(2, 5);
        run("Normal Görünüme Dön");
    }
    // Qt Test calls this after each test function and data row, so a test that leaves lists, boxes
    // or settings out of step fails even if it does not look at them.
    void cleanup() { QCOMPARE(disagreement(), QString()); }

    void title() { QCOMPARE(mainWindow().windowTitle(), "Tavoren (Kurân-ı Kerîm) 2.9.4 12000"); }

    // openSura is the sura unfolded in the list beforehand, 0 for none. Steps go over the borders
    // of suras (2:286 to 3:1) and stand still at both ends (1:1, 114:6). With sura 9 open, the
    // previous sura from 10:1 is still 9:1, while the previous verse is 9:129.
    void stepping_data() {
        QTest::addColumn<QString>("from");
        QTest::addColumn<QString>("command");
        QTest::addColumn<QString>("to");
        QTest::addColumn<int>("openSura");
        const struct {
            const char *from, *command, *to;
            int openSura;
        } cases[] = {
            {"2:5", "Sonraki Ayet", "2:6", 0},     {"2:5", "Önceki Ayet", "2:4", 0},
            {"2:286", "Sonraki Ayet", "3:1", 0},   {"2:1", "Önceki Ayet", "1:7", 0},
            {"1:1", "Önceki Ayet", "1:1", 0},      {"1:1", "Önceki Ayet", "1:1", 1},
            {"114:6", "Sonraki Ayet", "114:6", 0}, {"114:6", "Sonraki Ayet", "114:6", 114},
            {"2:5", "Sonraki Sure", "3:1", 0},     {"2:5", "Sonraki Sure", "3:1", 3},
            {"2:5", "Sonraki Sure", "3:1", 2},     {"2:5", "Önceki Sure", "1:1", 2},
            {"10:1", "Önceki Sure", "9:1", 9},     {"10:3", "Önceki Sure", "9:1", 10},
            {"1:3", "Önceki Sure", "1:3", 1},      {"2:5", "Sure", "2:5", 0},
            {"1:3", "Önceki Sure", "1:3", 0},      {"10:1", "Önceki Ayet", "9:129", 9},
        };
        for (const auto& step : cases)
            QTest::addRow("%s %s, %d open", step.from, step.command, step.openSura)
                << step.from << step.command << step.to << step.openSura;
    }
    void stepping() {
        QFETCH(QString, from);
        QFETCH(QString, command);
        QFETCH(int, openSura);
        // The sura is opened first because the click itself goes to its first verse; done after
        // goTo() it would overwrite the starting verse.
        if (openSura) clickSura(openSura);
        goTo(from.section(':', 0, 0).toInt(), from.section(':', 1).toInt());
        QCOMPARE(current(), from);
        mainWindow().wf_islem(command);
        QTEST(current(), "to");
        QCOMPARE(disagreement(), QString());
    }

    // Sura 10 stays closed, so 10:3 stands on the sura's own row. The step up has to pass the open
    // verses of 9 and stop at 9:1, then pass those of 8 and stop at 8:1.
    void previousSuraStopsAtTheSurasOwnRow() {
        for (const int sure : {8, 9})
            clickSura(sure);
        goTo(10, 3);
        run("Önceki Sure");
        QCOMPARE(current(), "9:1");
        run("Önceki Sure");
        QCOMPARE(current(), "8:1");
        // From a verse row it is the row above the sura's own.
        goTo(9, 3);
        run("Önceki Sure");
        QCOMPARE(current(), "8:75");
        // A row that does not say what it is counts as a sura's.
        goTo(2, 5);
        // Empties the mark that tells verse rows from sura rows. The step back from 2:5 must still
        // stop at row 1.
        suras().setValue(1, "detay_mi", Value());
        run("Önceki Sure");
        QCOMPARE(current(), "1:1");
    }

    void steppingThroughHitsOfOneVerseNumber() {
        // Four suras have a verse 200: 2, 3, 7 and 26. The search starts on 2:200, three steps
        // reach 26:200, and the fourth stays there.
        search("200");
        for (const char* verse : {"3:200", "7:200", "26:200", "26:200"}) {
            run("Sonraki Ayet");
            QCOMPARE(current(), verse);
            QCOMPARE(disagreement(), QString());
        }
        // Quickly, so that the second is a double click: upwards, then downwards.
        QVERIFY(bringUpMainWindow());
        doubleClick(*suras().viewport(), {8, 8});
        // Had the second press been lost as a double click, the list would still read 2 3 7 26.
        QCOMPARE(column(suras(), "sure_no"), "26 7 3 2");
        // The order of the sura list must not steer the steps. By its new order 7:200 would follow
        // 26:200, but 26:200 is still the last of the verses and 2:200 the first.
        run("Sonraki Ayet");
        QCOMPARE(current(), "26:200");
        verses().setCurrentRow(1);
        run("Önceki Ayet");
        QCOMPARE(current(), "2:200");

        // A new size lays the lists out again, which must not move the current row.
        const int row = verses().currentRow();
        mainWindow().setWorkspace(5000, 3000);
        QCOMPARE(verses().currentRow(), row);
    }

    void randomVerseComesFromEveryOpenSuraOrTheHits() {
        // More than a thousand rows stand in front of the later suras.
        for (int sure = 2; sure <= 7; ++sure)
            clickSura(sure);
        // Keeps the highest sura drawn. Twenty draws over the whole text are enough to make one
        // beyond sura 7 all but certain.
        int last = 0;
        for (int draw = 0; draw < 20; ++draw) {
            run("Rastgele Ayet");
            QCOMPARE(disagreement(), QString());
            last = std::max(last, ii_aktif_sure_no);
        }
        QVERIFY(last > 7);
        // One step forward and one back end on the same verse, but the title of the draw has to be
        // gone, since the verse was no longer reached by chance.
        run("Sonraki Ayet");
        run("Önceki Ayet");
        QCOMPARE(viewTitle(), QString());

        search("200");
        // While hits are shown the draw is among them, and each hit of this search has the verse
        // number 200.
        run("Rastgele Ayet");
        QCOMPARE(ii_aktif_ayet_no, 200);
    }

    void suraList() {
        clickSura(3);
        QCOMPARE(current(), "3:1");
        // The 114 suras plus the 200 verses of sura 3. Its own row is row 3, so verse 7 stands in
        // row 3 + 7 = 10.
        QCOMPARE(suras().rowCount(), 114 + 200);
        suras().clicked.raise({0, 0, 3 + 7, "sure_adi"});
        QCOMPARE(current(), "3:7");
        QCOMPARE(suras().currentRow(), 3 + 7);
        // Row 0 is the heading. Sorting folds the open sura and turns the order round, so sura 114
        // comes first, yet the verse being read stays 3:7. The second click restores the order.
        suras().clicked.raise({0, 0, 0, "nuzul_no_t"});
        QCOMPARE(suras().rowCount(), 114);
        QCOMPARE(suras().number(1, "sure_no"), 114);
        QCOMPARE(current(), "3:7");
        suras().clicked.raise({0, 0, 0, "nuzul_no_t"});
        QCOMPARE(suras().number(1, "sure_no"), 1);
        // The first click opens the sura and the second folds it, which brings the list back to
        // 114 rows.
        clickSura(3);
        clickSura(3);
        QCOMPARE(suras().rowCount(), 114);
    }

    void choosingTheSuraThatIsBeingRead() {
        clickSura(2);
        // Moves the reader deep into the open sura, so that the click on its own row has to go
        // back to verse 1 as well as fold the list.
        goTo(2, 200);
        click(suras(), 2, "sure_adi");
        QCOMPARE(current(), "2:1");
        QCOMPARE(suras().rowCount(), 114);
    }

    void openingTheLastSuraVisitsNoOtherVerse() {
        click(suras(), 114, "sure_adi");
        // Lets posted calls run, so that a visit they might cause would already be in the recent
        // list below.
        yield();
        // The six verses of the last sura follow its own row: 114 + 6 = 120. In the recent visits
        // its first verse must come directly before 2:5, with nothing between them.
        QCOMPARE(suras().text(120, "sure_adi"), " › Sage-6");
        QCOMPARE(mainWindow().recent.dw_songez.text(1, "compute_1"), "Sage-1");
        QCOMPARE(mainWindow().recent.dw_songez.text(2, "compute_1"), "Bada-5");
    }

    void goToBoxes() {
        // The second round asks for the missing verse while 3:1 is already current; the boxes must
        // go back to 3:1 then too, although the verse does not change.
        for (int time = 0; time < 2; ++time) {
            goTo(3, 999);
            QCOMPARE(current(), "3:1");
            QCOMPARE(disagreement(), QString());
        }
        // A sura that does not exist, or a zero in either box, leaves the reader where he is.
        for (const auto& [sure, ayet] : {std::pair(200, 5), {0, 5}, {4, 0}}) {
            goTo(sure, ayet);
            QCOMPARE(current(), "3:1");
        }
        search("ırmaklar");
        // Going to a verse leaves the list of hits: all 200 verses of sura 3 are shown, not the
        // hits in it.
        goTo(3, 5);
        QCOMPARE(verses().rowCount(), 200);
    }

    void pickLists() {
        w_main& main = mainWindow();
        // Clicks an entry, counted from 1, the way a reader would. The entry is scrolled into view
        // first because a real click can only hit what is visible; the list has to be gone
        // afterwards.
        const auto pick = [](ListBox& list, int index) {
            QVERIFY(list.isShown());
            list.scrollToItem(list.item(index - 1));
            QTest::mouseClick(list.viewport(), Qt::LeftButton, {},
                              list.visualItemRect(list.item(index - 1)).center());
            yield();
            QVERIFY(!list.isShown());
        };
        QVERIFY(bringUpMainWindow());
        main.goTo.em_sure_ara.setFocus();
        QCOMPARE(main.goTo.lb_sure_ara.count(), 114);
        QCOMPARE(main.goTo.lb_sure_ara.text(11), "011 - Caba");
        pick(main.goTo.lb_sure_ara, 11);
        // Only the sura was picked. The verse box still holds the 5 from init(), so the choice
        // leads to 11:5.
        QCOMPARE(current(), "11:5");

        // A full sura box goes on to the verses of that sura.
        main.goTo.em_sure_ara.setFocus();
        QTest::keyClicks(&main.goTo.em_sure_ara, "003");
        yield();
        QCOMPARE(main.goTo.lb_ayet_ara.count(), 200);
        pick(main.goTo.lb_ayet_ara, 18);
        QCOMPARE(current(), "3:18");
    }

    void numberThatLeadsNowhereMakesRoomForTheNext() {
        QVERIFY(bringUpMainWindow());
        // None of these names a sura. Verse 9 is then looked for in sura 2, which is still the
        // current one, and the number that failed does not stay in the way.
        for (const char* sure : {"300", "0", ""}) {
            type(mainWindow().goTo.em_sure_ara, sure);
            type(mainWindow().goTo.em_ayet_ara, "9");
            QTest::keyClick(&mainWindow().goTo.em_ayet_ara, Qt::Key_Return);
            QCOMPARE(current(), "2:9");
            goTo(2, 5);
        }
    }

    void pickListKeepsTheMouseToItself() {
        w_main& main = mainWindow();
        ListBox& list = main.goTo.lb_ayet_ara;
        QVERIFY(bringUpMainWindow());
        // The star is measured before the pick list comes up, in the coordinates of the main
        // window, so that the list can be laid exactly over it later.
        const QPoint star = verses().viewport()->mapTo(&main, placeOf(verses(), 5, "yildiz"));
        main.goTo.em_ayet_ara.setFocus();
        QTRY_VERIFY(list.verticalScrollBar()->isVisible());
        const QScrollBar& bar = *list.verticalScrollBar();
        // A press on the list's own scroll bar must scroll the list and not close it.
        QTest::mouseClick(main.windowHandle(), Qt::LeftButton, {},
                          bar.mapTo(&main, bar.rect().center()));
        yield();
        QVERIFY(list.isShown() && bar.value() > 0);

        list.scrollToTop();
        // Items count from 0, so this is verse 3. The list is then moved until that entry lies
        // over the star in row 5 of the verses.
        const QPoint item = list.visualItemRect(list.item(2)).center();
        list.move(list.pos() + star - list.viewport()->mapTo(&main, item));
        const QStringList notes = allNotes();
        // The first click picks 2:3 and closes the list, which leaves the star under the pointer.
        // The second click must not reach the star, or it would change a note.
        doubleClick(*list.viewport(), item);
        QCOMPARE(current(), "2:3");
        QCOMPARE(allNotes(), notes);
    }

    /// What is typed but not entered acts as the press on a verse takes the keyboard from the box.
    void aPressThatMovesTheListChangesNoNote() {
        QVERIFY(bringUpMainWindow());
        const Answers answers;
        GoToBoxes& boxes = mainWindow().goTo;
        // The number typed and the verse it must lead to. Each round starts from 2:1: sura 36
        // alone gives 36:1, verse 99 alone gives 2:99.
        const std::tuple<EditMask*, const char*, const char*> cases[] = {
            {&boxes.em_sure_ara, "36", "36:1"}, {&boxes.em_ayet_ara, "99", "2:99"}};
        for (const auto& [box, typed, verse] : cases) {
            for (const char* object : {"yildiz", "ilgi_resim", "etiket_resim"}) {
                goTo(2, 1);
                // Measured while row 2 is still in view. When the press comes the list moves, and
                // another verse lies at this place.
                const QPoint place = placeOf(verses(), 2, object);
                const QStringList notes = allNotes();
                mouse::move(box, {4, 4});  // the pick list comes up there
                box->setFocus();
                QTest::keyClicks(box, typed);
                doubleClick(*verses().viewport(), place);
                // Neither click may do anything to the verse that has slid under the pointer: no
                // question, no changed note, no waiting link and no tag window.
                QCOMPARE(answers.texts().join("; "), QString());
                QCOMPARE(current(), verse);
                QCOMPARE(allNotes(), notes);
                QCOMPARE(verses().text(verses().currentRow(), "ilgi_resim"), "run2.png");
                QVERIFY(!the<w_etiketler>()->isShown());
                // The list stands still now.
                click(verses(), verses().currentRow(), "yildiz");
                QVERIFY(allNotes() != notes);
                click(verses(), verses().currentRow(), "yildiz");
            }
        }
    }

    void aPressOnATagThatMovesTheListTagsNothing() {
        QVERIFY(bringUpMainWindow());
        w_etiketler& tags = *the<w_etiketler>();
        tags.bringUp();
        QVERIFY(comesToFront(&tags));
        // The place is taken while the tag window is in front, because the main window is
        // activated next for the typing.
        const QPoint colour = placeOf(tags.dw_1, 1, "renk");
        mainWindow().activateWindow();
        QVERIFY(comesToFront(&mainWindow()));
        const QStringList notes = allNotes();
        type(mainWindow().goTo.em_sure_ara, "36");
        tags.activateWindow();
        QVERIFY(comesToFront(&tags));
        // This press takes the keyboard from the sura box, so the typed 36 acts and the verse
        // becomes 36:5. The tag must go neither to the old verse nor to the new one.
        mouse::click(tags.dw_1.viewport(), colour);
        QCOMPARE(current(), "36:5");
        QCOMPARE(allNotes(), notes);
        // The boxes remember for a short while that they have been left. Once that is over, the
        // same press at the same place tags the verse.
        QTRY_VERIFY(!mainWindow().goTo.hasJustBeenLeft());
        mouse::click(tags.dw_1.viewport(), colour);
        QCOMPARE(notesOf(36, 5).tags(), QList<int>{255});
        notesOf(36, 5).removeAllTags();
        tags.setShown(false);
        goTo(2, 5);
    }

    void aDoubleClickCountsOnWhatItsFirstClickHit() {
        QVERIFY(bringUpMainWindow());
        goTo(2, 70);
        const QPoint tags = placeOf(verses(), 63, "etiket_resim");
        // Gives the verse a note, so that a second click landing on the star would show as a
        // change in allNotes().
        notesOf(2, 63).toggleFavourite();
        const QStringList notes = allNotes();
        // The upper edge cuts off the star: the first click scrolls it down, under the pointer.
        QScrollBar& bar = *verses().verticalScrollBar();
        // Scrolls the tag picture to 2 pixels below the upper edge. At a height of 40, for
        // example, the bar moves on by 38.
        bar.setValue(bar.value() + tags.y() - 2);
        doubleClick(*verses().viewport(), {tags.x(), 2});
        QCOMPARE(current(), "2:63");
        QCOMPARE(allNotes(), notes);
        // The first click was on the tag picture, so the tag window must be open, while the star
        // keeps its state.
        QVERIFY(the<w_etiketler>()->isShown());
        the<w_etiketler>()->setShown(false);
        notesOf(2, 63).toggleFavourite();
    }

    void smallPickListShowsTheDotOfACapital() {
        // The smallest zoom, where an entry has the least room above its letters.
        mainWindow().il_kuranzoom = 90;
        mainWindow().goTo.em_sure_ara.setFocus();
        ListBox& list = mainWindow().goTo.lb_sure_ara;
        const auto look = [&](const char* letter) {
            list.item(0)->setText(letter);
            return list.viewport()->grab(list.visualItemRect(list.item(0))).toImage();
        };
        const QImage dotted = look("İ"), blank = look("");
        // The dot must be visible at all, so the two capitals have to look different. The topmost
        // line of pixels must equal that of an empty entry, so the dot begins below the edge and
        // is not cut off.
        QVERIFY(dotted != look("I"));
        const QRect upperEdge(0, 0, blank.width(), 1);
        QCOMPARE(dotted.copy(upperEdge), blank.copy(upperEdge));
        verses().setFocus();
    }

    // Arrow keys normally change the choice in a drop-down list. With Ctrl or Alt they have to
    // step through verses and suras instead, and the chosen entry stays.
    void languageBoxLeavesTheSteppingKeys() {
        DropDownList& box = mainWindow().reciter.ddlb_ses_dili;
        box.select(2);
        QTest::keyClick(&box, Qt::Key_Down, Qt::ControlModifier);
        QCOMPARE(current(), "2:6");
        QTest::keyClick(&box, Qt::Key_Up, Qt::AltModifier);
        QCOMPARE(current(), "1:1");
        QCOMPARE(box.selected(), 2);
    }

    void meaningsCanBeReachedOnASmallScreen() {
        mainWindow().setWorkspace(6245, 2800);  // 1366 pixels
        mainWindow().il_kuranzoom = 120;
        mainWindow().wf_zoom();
        run("Seçtiklerim");
        run("Normal Görünüme Dön");
        placeOf(suras(), 1, "meal");
        // At zoom 120 the sura list must fit without sideways scrolling. At 200 it may be wider
        // than its place, but scrolling to the right end has to bring the column into view.
        QTRY_COMPARE(suras().horizontalScrollBar()->maximum(), 0);

        mainWindow().il_kuranzoom = 200;
        mainWindow().wf_zoom();
        QTRY_VERIFY(suras().horizontalScrollBar()->maximum() > 0);
        suras().horizontalScrollBar()->triggerAction(QScrollBar::SliderToMaximum);
        placeOf(suras(), 1, "meal");
        suras().horizontalScrollBar()->setValue(0);
        QVERIFY(bringUpMainWindow());
    }

    // A reference such as 2-255 opens the whole sura (286 rows) at that verse, while a number
    // alone lists the verses that bear it. An empty verse means that the position is not checked;
    // with no hits it stays 2:5.
    void searching_data() {
        QTest::addColumn<QString>("typed");
        QTest::addColumn<int>("rows");
        QTest::addColumn<QString>("verse");
        QTest::newRow("reference") << "2-255" << 286 << "2:255";
        QTest::newRow("reference with a blank") << " 2 255 " << 286 << "2:255";
        QTest::newRow("number") << "286" << 1 << "2:286";
        QTest::newRow("sura and number") << "bada 9" << 286 << "2:9";
        QTest::newRow("word") << "ırmaklar" << 891 << "";
        QTest::newRow("apostrophe") << "allah'ın öğüdü" << 22 << "";
        QTest::newRow("nothing") << "zzz" << 0 << "2:5";
        QTest::newRow("name of a sura") << "Bada" << 286 << "2:5";
        QTest::newRow("dotted capital") << "İMAN" << 6236 << "2:5";
        // Quotes ask for a whole word. The test data has this word in all 6236 verses, but the
        // cut-off form in the next row matches none.
        QTest::newRow("whole word") << "\"ayet\"" << 6236 << "2:5";
        QTest::newRow("part of a word in quotes") << "\"aye\"" << 0 << "2:5";
        // Characters that mean something in patterns or filters have to be searched for as plain
        // text.
        QTest::newRow("backslash and underscore") << "_\\" << 0 << "2:5";
        // Far too long for any integer type; it must neither fail nor turn into some verse number.
        QTest::newRow("long number") << QString(300, '9') << 0 << "2:5";
        QTest::newRow("per cent") << "%" << 0 << "2:5";
        QTest::newRow("Arabic") << "الله" << 0 << "2:5";
        // Put into a filter as it stands, this would close the text and add a condition that is
        // true for all verses. No hits show that it is taken as text.
        QTest::newRow("quotes and brackets") << "\"') or (a=a" << 0 << "2:5";
        QTest::newRow("long") << QString(1000, 'a') << 0 << "2:5";
    }
    void searching() {
        QFETCH(QString, typed);
        QFETCH(int, rows);
        QFETCH(QString, verse);
        search(typed);
        QCOMPARE(verses().rowCount(), rows);
        if (!verse.isEmpty()) QCOMPARE(current(), verse);
    }

    void resultList() {
        search("286");
        QCOMPARE(suras().rowCount(), 1);
        search("ırmaklar");
        int hits = 0;
        // In the list of hits this column counts the hits of each sura, so the sum has to give the
        // number of verses shown.
        for (int row = 1; row <= suras().rowCount(); ++row)
            hits += suras().number(row, "ayet_sayisi");
        QCOMPARE(hits, verses().rowCount());
        const QString title = "ARAMA SONUÇLARI: ırmaklar";
        QCOMPARE(viewTitle(), title);
        DataWindow& recent = mainWindow().recent.dw_songez;
        const QString entry = "ARAMA: ırmaklar(891)";
        QCOMPARE(recent.text(1, "compute_1"), entry);

        // Choosing a row in the sura list moves the verse list along. The verse reached is kept,
        // because the double click below has to stay on it while the view changes.
        suras().setCurrentRow(4);
        const QString verse = current();
        QCOMPARE(suras().text(4, "sure_no"), verse.section(':', 0, 0));
        QVERIFY(bringUpMainWindow());
        doubleClick(*verses().viewport(), placeOf(verses(), verses().currentRow(), "c_ayet_uzun"));
        QCOMPARE(current(), verse);
        // A double click on a hit leaves the hits for the normal view: all suras again, and the
        // whole sura of that verse.
        QCOMPARE(suras().rowCount(), 114);
        QCOMPARE(verses().rowCount(), ProgramFolder::verseCount(ii_aktif_sure_no));

        // The search runs again from the recent visits
        recent.doubleClicked.raise({0, 0, recent.find("isnull(ayet_no)"), "compute_1"});
        // The entry of a search has no verse number, which is how it is found among the visits. It
        // runs the search again, and its text becomes the title.
        QCOMPARE(verses().rowCount(), hits);
        QCOMPARE(viewTitle(), entry);
        recent.doubleClicked.raise({0, 0, recent.find("ayet_no = 286"), "compute_1"});
        QCOMPARE(current(), "2:286");
        QCOMPARE(suras().rowCount(), 114);
    }

    void tagGroupViewAndTheSearchFromIt() {
        showTagGroup({{1, 1}, {2, 5}});
        // Two verses with two tags each give four rows: 1:1 and 2:5 under the first tag, then both
        // again under the second. Both lists have to move together row by row, although each verse
        // appears twice.
        QCOMPARE(verses().rowCount(), 4);
        QCOMPARE(verses().currentRow(), 1);
        // The second tag has an apostrophe in its name.
        verses().setCurrentRow(3);
        QCOMPARE(suras().currentRow(), 3);
        suras().setCurrentRow(4);
        QCOMPARE(verses().currentRow(), 4);

        // The view holds copies of verses. Saving from it must leave the view and the current
        // verse alone, and the sura list must still lead to its verses.
        run("Kaydet");
        QCOMPARE(verses().rowCount(), 4);
        QCOMPARE(current(), "2:5");
        suras().setCurrentRow(1);
        QCOMPARE(current(), "1:1");

        search("286");
        // The search works on the full table again, without the four rows of the tag view, and the
        // sura list gets its usual headings back.
        QCOMPARE(verses().table().recordCount(), 6236);
        QCOMPARE(suras().describe("ayet_sayisi_t.text"), "Adet");
        QCOMPARE(suras().describe("compute_1.visible"), "1");
    }

    void relatedVersesDoNotDependOnThePane() {
        VerseNotes::link(verses().table(), {2, 5}, {3, 18});
        // The pane is emptied first, so the command has to take the related verses from the notes
        // themselves.
        mainWindow().panes.dw_ilgi_popup.reset();
        run("İlgili Ayetler");
        // Each related verse adds a term that ends in "or". The closing 0 = 1 is false, so it
        // completes the condition without letting in another verse.
        QCOMPARE(gs_filter, "(sure_no = 3 and ayet_no = 18) or  0 = 1 ");
        QCOMPARE(viewTitle(), "İLGİLİ AYETLER: Bada-5");
    }

    void theVerseThatWasAskedForIsCompared() {
        // Posted calls and timers run while the translations are loaded.
        gds_mealler.reset();
        post(&mainWindow(), [] { goTo(3, 1); });
        run("Meal Kıyaslama");
        QCOMPARE(current(), "2:5");
        // Two rows for the same verse: the main translation and the one Folder adds for 2:5.
        QCOMPARE(column(verses(), "ayet_no"), "5 5");
        run("Normal Görünüme Dön");
    }

    void aComparisonBeginsWithItsHeading() {
        mainWindow().setWorkspace(6400, 700);
        // As a guard this also runs when a check below fails, so later tests do not inherit the
        // low window.
        const auto restore = qScopeGuard([] { QVERIFY(bringUpMainWindow()); });
        // Scrolls the verse list down and back first, so that there is an old position the
        // comparison could wrongly keep.
        goTo(2, 100);
        goTo(2, 5);
        run("Meal Kıyaslama");
        yield();
        QVERIFY(verses().verticalScrollBar()->maximum() > 0);
        QCOMPARE(verses().verticalScrollBar()->value(), 0);
    }

    void aComparisonLeadsBackToItsVerse() {
        for (const int ayet : {7, 8, 9, 10})
            notesOf(2, ayet).toggleFavourite();
        run("Seçtiklerim");
        // The starred verses 7, 8, 9, 10 are rows 1 to 4. Row 2 is 2:8 and stays current although
        // 2:7 drops out. Then 2:8 in row 1 loses its own star, and 2:9 takes its place. Last, 2:10
        // in row 2 goes, and 2:9 is the only one left.
        const struct {
            int row, losesItsStar;
            const char* leadsTo;
        } comparisons[] = {{2, 7, "2:8"}, {1, 8, "2:9"}, {2, 10, "2:9"}};
        for (const auto& [row, ayet, verse] : comparisons) {
            verses().setCurrentRow(row);
            run("Meal Kıyaslama");
            notesOf(2, ayet).toggleFavourite();
            // The same command a second time ends the comparison and returns to the starred
            // verses, which have changed meanwhile.
            run("Meal Kıyaslama");
            QCOMPARE(current(), verse);
            QCOMPARE(disagreement(), QString());
        }
        // Takes away the last star, so that later tests find no starred verses from here.
        notesOf(2, 9).toggleFavourite();
    }

    void recentVisits() {
        DataWindow& recent = mainWindow().recent.dw_songez;
        for (int ayet = 1; ayet <= 50; ++ayet)
            goTo(2, ayet);
        // Of fifty visits the newest forty are kept, the latest in row 1.
        QCOMPARE(recent.rowCount(), 40);
        QCOMPARE(recent.number(1, "ayet_no"), 50);
        // Visiting the current verse again adds no second entry, so row 2 is still verse 49.
        goTo(2, 50);
        QCOMPARE(recent.number(2, "ayet_no"), 49);
    }

    void zoomKeepsToItsLimits() {
        // 90 and 200 are the limits: a step beyond them changes nothing. Going back to the normal
        // view must keep the zoom, and the lists of both windows must follow it.
        for (const auto& [from, command, to] :
             {std::tuple(200, "Büyüt", 200), {90, "Küçült", 90}, {115, "Büyüt", 120}}) {
            mainWindow().il_kuranzoom = from;
            run(command);
            QCOMPARE(gstr_settings.ana_zoom, QString::number(to));
            run("Normal Görünüme Dön");
            for (const DataWindow* list : {&verses(), &suras(), &the<w_etiketler>()->dw_2})
                QCOMPARE(list->zoom(), to);
        }
    }

    void rowHeightSwitchesByCommandAndButton() {
        run("Ayet Genişlet/Daralt");
        QCOMPARE(verses().describe("DataWindow.Detail.Height.AutoSize"), "No");
        // The button does the same as the command, so the second switch brings back automatic row
        // heights.
        mainWindow().hidden.pb_9.clicked.raise();
        QCOMPARE(verses().describe("DataWindow.Detail.Height.AutoSize"), "Yes");
    }

    void hiddenControls() {
        w_main& main = mainWindow();
        // Each step starts from the result of the one before. The sura buttons keep the verse
        // number, 2:6 to 3:6, unlike the command for the next sura, which goes to verse 1.
        const std::pair<Button*, const char*> steps[] = {{&main.hidden.pb_5, "2:6"},
                                                         {&main.hidden.pb_7, "3:6"},
                                                         {&main.hidden.pb_6, "3:5"},
                                                         {&main.hidden.pb_8, "2:5"}};
        for (const auto& [button, verse] : steps) {
            button->clicked.raise();
            QCOMPARE(current(), verse);
        }
        main.hidden.pb_2.clicked.raise();
        QCOMPARE(QGuiApplication::clipboard()->text(),
                 "okunus 2 5\nSure 2 ayet 5 iman edenler, sular ve ırmaklar [Bada-5]");

        main.search.mle_ara_ue_set("Allah'ın");
        main.hidden.pb_bul2.clicked.raise();
        QCOMPARE(viewTitle(), "ARAMA SONUÇLARI: 'Allah'ın'");
        QCOMPARE(current(), "2:100");
        main.hidden.dw_ayet_numaralari.clicked.raise({});
        QCOMPARE(main.hidden.dw_ayet_numaralari.rowCount(), verses().rowCount());

        // Refusal comes first, because a file left by a confirmed print would spoil the check that
        // nothing was written. Printing to a file needs no real printer.
        for (const bool confirmed : {false, true}) {
            questions::answerPrinterWith([=](QPrinter& printer) {
                printer.setOutputFileName("ayetler.pdf");
                return confirmed;
            });
            main.hidden.pb_3.clicked.raise();
            QCOMPARE(folder_.read("ayetler.pdf").startsWith("%PDF"), confirmed);
        }
        main.hidden.pb_aramakapat.clicked.raise();
        QCOMPARE(verses().rowCount(), 286);
    }

    void layout() {
        mainWindow().setWorkspace(4571, 2000);
        // Checks that the parts join without gaps: suras, then verses, then words from left to
        // right, with 76 units left free at the bottom. The commentary takes exactly the place of
        // the verses.
        const int top = mainWindow().suras.dw_sure.unitY();
        QCOMPARE(mainWindow().dw_zadiz.unitX(), mainWindow().suras.dw_sure.unitWidth());
        QCOMPARE(mainWindow().panes.dw_kelimeler.unitX(),
                 mainWindow().dw_zadiz.unitX() + mainWindow().dw_zadiz.unitWidth());
        QCOMPARE(top + mainWindow().dw_zadiz.unitHeight(), mainWindow().workspaceHeight() - 76);
        QCOMPARE(mainWindow().dw_tefsir.geometry(), mainWindow().dw_zadiz.geometry());
    }

    void failedSaveKeepsTheWindowOpen() {
        Answers answers({2});
        // The folder in this path does not exist, so the save on closing fails. The window must
        // then report the error and stay open.
        const QString file = std::exchange(is_aktif_db_file, folder_.path("yok/dederev.csv"));
        QVERIFY(!mainWindow().requestClose());
        QVERIFY(answers.texts().first().startsWith("HATA: "));
        is_aktif_db_file = file;
    }

    void readOnlyFileHoldsUpNoEndWithoutNewNotes() {
        // Saves first, so that there are no new notes when the file becomes one that cannot be
        // written.
        run("Kaydet");
        Answers answers({2});
        // Not even root can replace it.
        const QString file = std::exchange(is_aktif_db_file, "/proc/version");
        // The results are kept and checked only after tag and path are restored, since a failing
        // check leaves the test at once. The one question comes from the second call, which has a
        // new note to save.
        const bool endsWithoutNews = mainWindow().saveBeforeEnd();
        notesOf(1, 1).addTag(4712);
        const bool endsWithNews = mainWindow().saveBeforeEnd();
        notesOf(1, 1).removeTag(4712);
        is_aktif_db_file = file;
        QVERIFY(endsWithoutNews);
        QVERIFY(!endsWithNews);
        QCOMPARE(answers.texts().size(), 1);
    }

    void closingStartsNoRecitation() {
        // Lets waiting calls finish, so that what they do is not mistaken for an effect of
        // closing.
        yield();
        gb_ses = mainWindow().reciter.ib_ses_clicked = true;
        gs_last_played = "none";
        QVERIFY(mainWindow().requestClose());
        // Copied before the restart and compared after it, so the later tests have a running
        // program even if the check fails.
        const QString played = gs_last_played;
        start();
        QCOMPARE(played, "none");
        QVERIFY(!gb_ses);
    }

    void incompleteTableIsNotSaved() {
        run("Kaydet");
        const QByteArray saved = folder_.read("dederev.csv");
        const Answers answers;
        // Moves one record to another data set, leaving 6235 of 6236. Saving must refuse with that
        // number in the message and leave the file as it was. The record is put back before any
        // check can end the test.
        verses().setValue(1, "db_id", 151);
        run("Kaydet");
        verses().setValue(1, "db_id", 150);
        QCOMPARE(answers.texts().filter(QRegularExpression("^HATA: .*6235")).size(), 1);
        QVERIFY(folder_.read("dederev.csv") == saved);
    }

    void searchWithoutHits() {
        w_main& main = mainWindow();
        // Fills tags, related verses and commentary of 2:5, and the search then has to show rows
        // in all four lists. Otherwise finding them empty later would prove nothing.
        notesOf(2, 5).addTag(255);
        VerseNotes::link(verses().table(), {2, 5}, {3, 18});
        run("Tefsir");
        search("ırmaklar");
        const QList<DataWindow*> lists = {&suras(), &main.dw_tefsir, &main.panes.dw_etiket_popup,
                                          &main.panes.dw_ilgi_popup};
        for (const DataWindow* list : lists)
            QVERIFY2(list->rowCount() > 0, qPrintable(list->name()));

        search("zzz");
        // With no hits there is no current verse. These commands must then do nothing, and none of
        // the lists may keep rows of the verse shown before.
        for (const char* command : {"Sonraki Ayet", "Önceki Ayet", "Sonraki Sure", "Önceki Sure",
                                    "Rastgele Ayet", "Meal Kıyaslama"}) {
            run(command);
            QCOMPARE(viewTitle(), "ARAMA SONUÇLARI: zzz");
            for (const DataWindow* list : lists)
                QVERIFY2(list->rowCount() == 0, qPrintable(list->name()));
        }
        run("Normal Görünüme Dön");
        // The verse from before the searches is current again, and its commentary is back.
        QCOMPARE(current(), "2:5");
        QCOMPARE(main.dw_tefsir.rowCount(), 1);
        run("Tefsir");
    }

    void notesAreWrittenByThemselves() {
        const auto isWritten = [this](const char* note) {
            return folder_.read("dederev.csv").contains(note);
        };
        // The program saves by itself while a tag view with copies of a verse is shown. The file
        // must still have one line for each of the 6236 verses plus the heading.
        showTagGroup({{1, 1}});
        notesOf(1, 1).addTag(4711);
        QTRY_VERIFY_WITH_TIMEOUT(isWritten("|4711"), 60000);
        QCOMPARE(folder_.read("dederev.csv").count('\n'), 6236 + 1);

        // A failure is said once, and the notes arrive when the file can be written again.
        Answers answers;
        // The folder is missing, so writing fails until it is made below. The failure may be
        // reported once, and later attempts have to go on without a further question.
        const QString file = std::exchange(is_aktif_db_file, folder_.path("sonra/dederev.csv"));
        const auto restore = qScopeGuard([&] { is_aktif_db_file = file; });
        notesOf(1, 1).addTag(4712);
        QTRY_COMPARE_WITH_TIMEOUT(answers.asked.size(), 1, 60000);
        QVERIFY(answers.texts().first().contains("dederev.csv"));
        QDir().mkdir("sonra");
        QTRY_VERIFY_WITH_TIMEOUT(folder_.read("sonra/dederev.csv").contains("|4712"), 60000);
        QCOMPARE(answers.asked.size(), 1);
        run("Normal Görünüme Dön");
    }

    /// Marks, links and tags verses while wandering through every view at random, where no other
    /// step may change a note; marks one more in a last view and closes the window there, starts
    /// again, and finds every note.
    void notesAreNeverLost_data() {
        QTest::addColumn<QString>("lastView");
        QTest::addColumn<quint32>("seed");
        // Fixed seeds from 1 to 14, a different one for each row, so that a walk that fails can be
        // repeated exactly.
        quint32 seed = 0;
        for (const char* view : {"Normal Görünüme Dön", "Meal Kıyaslama", "Seçtiklerim", "Ara",
                                 "İlgili Ayetler", "Gruba Göre Filtrele", "Etikete Göre Filtrele"})
            for (int walk = 1; walk <= 2; ++walk)
                QTest::addRow("%s %d", view, walk) << view << ++seed;
    }
    void notesAreNeverLost() {
        QFETCH(QString, lastView);
        QFETCH(quint32, seed);
        QRandomGenerator random{seed};
        Answers answers;
        QStringList notes = allNotes();
        for (int step = 0; step < 60; ++step) {
            const bool writes = random.bounded(3) == 0;
            const QString where = QStringLiteral("step %1: %2: ")
                                      .arg(step)
                                      .arg(writes ? makeNote(random) : wander(random));
            yield();
            // The step is put in front of both sides, so that a failure tells which step caused
            // it.
            QCOMPARE(where + disagreement(), where);
            // Moves on to the present notes and keeps those from before the step; a step that only
            // reads must leave the two equal.
            const QStringList before = std::exchange(notes, allNotes());
            QVERIFY2(writes || notes == before, qPrintable(where + "a note has changed"));
        }
        run("Normal Görünüme Dön");
        w_etiketler& tags = *the<w_etiketler>();
        // Tags the current verse with the first tag, so that the tag views have something to show,
        // and puts a number into the search box for the view of hits.
        tags.dw_1.setCurrentRow(1);
        tags.wf_islem("Ayeti Etiketle");
        mainWindow().search.mle_ara.setText("30");
        // The tag filters are commands of the tag window, the other views those of the main
        // window. Giving the command to both spares telling them apart.
        tags.wf_islem(lastView);
        mainWindow().wf_islem(lastView);
        if (const int verse = verses().currentRow())
            verses().clicked.raise({0, 0, verse, "yildiz"});
        notes = allNotes();
        // No save comes before this, so the last star reaches the file only if closing from this
        // view writes it. The restart then reads the notes back from there.
        mainWindow().requestClose();
        QCOMPARE(folder_.read("dederev.csv").count('\n'), 6236 + 1);

        start();
        QCOMPARE(allNotes(), notes);
        QVERIFY2(answers.texts().filter("HATA").isEmpty(), qPrintable(answers.texts().join("; ")));
    }

  private:
    // Starts the program and points the tag window at the tag file that Folder has written. Also
    // used after a test has closed the main window.
    void start() {
        QVERIFY(startProgram());
        QVERIFY(bringUpMainWindow());
        the<w_etiketler>()->is_aktif_etiket_dosyasi = "Ahlak.csv";
        the<w_etiketler>()->wf_grupdosyalari();
    }

    // Rows count from 1 and bounded() leaves out its upper limit, hence the + 1. An empty list
    // gives 0, which means no row.
    static int anyRow(const DataWindow& list, QRandomGenerator& random) {
        return list.rowCount() ? random.bounded(1, list.rowCount() + 1) : 0;
    }

    /// Writes or takes away a note on any verse of the view. Gives what it was.
    static QString makeNote(QRandomGenerator& random) {
        const int verse = anyRow(verses(), random);
        if (!verse) return "no verse";
        const QString mark = QStringList{"yildiz", "ilgi_resim", "etiket_resim"}[random.bounded(3)];
        verses().clicked.raise({0, 0, verse, mark});
        // Clicking the tag picture alone writes nothing; a random tag has to be chosen in the tag
        // window and applied.
        if (mark == "etiket_resim") {
            DataWindow& tags = the<w_etiketler>()->dw_1;
            tags.setCurrentRow(anyRow(tags, random));
            the<w_etiketler>()->wf_islem("Ayeti Etiketle");
        }
        // About one time in eight each, so that removing happens too but notes still pile up over
        // the walk.
        if (random.bounded(8) == 0) m_menu1::instance().m_etiket_sil.trigger();
        if (random.bounded(8) == 0) m_menu1::instance().m_ilgi_sil.trigger();
        return QStringLiteral("%1 of row %2").arg(mark).arg(verse);
    }

    /// One step of a reader who tries everything. Gives what it was.
    static QString wander(QRandomGenerator& random) {
        static const QStringList commands = {
            "Rastgele Ayet", "Önceki Sure",    "Önceki Ayet",        "Sonraki Ayet", "Sonraki Sure",
            "Seçtiklerim",   "İlgili Ayetler", "Meal Kıyaslama",     "Tefsir",       "Büyüt",
            "Küçült",        "Kaydet",         "Normal Görünüme Dön"};
        // Five of nine draws have a step of their own; the other four fall to the default and give
        // one of the commands.
        switch (random.bounded(9)) {
            case 0: {
                const int sure = random.bounded(1, 115);
                // The verse number may be higher than the sura has verses. That is wanted: such a
                // request leads to verse 1 of the sura.
                goTo(sure, random.bounded(1, 20));
                return QStringLiteral("go to %1").arg(sure);
            }
            case 1: {
                const QString word =
                    QStringList{"ırmaklar", "30", "öğüdü", "zzz"}[random.bounded(4)];
                search(word);
                return "search " + word;
            }
            case 2: {
                const int sura = anyRow(suras(), random);
                if (sura) suras().clicked.raise({0, 0, sura, "sure_adi"});
                return QStringLiteral("sura row %1").arg(sura);
            }
            case 3:
                suras().clicked.raise({0, 0, 0, "nuzul_no_t"});
                return "sort";
            case 4: {
                DataWindow& tags = the<w_etiketler>()->dw_1;
                tags.setCurrentRow(anyRow(tags, random));
                const QString command =
                    random.bounded(3) ? "Gruba Göre Filtrele" : "Etikete Göre Filtrele";
                the<w_etiketler>()->wf_islem(command);
                return command;
            }
            default: {
                const QString command = commands[random.bounded(commands.size())];
                mainWindow().wf_islem(command);
                return command;
            }
        }
    }

    /// "2005 1 |255 |3,18" for every verse with a note, from the records themselves. Copies of a
    /// verse that do not agree give a line each.
    static QStringList allNotes() {
        // Reads the records and not the rows of the view, so a filter hides no note from the
        // comparison.
        const Table& table = verses().table();
        const auto [dataSet, sure, ayet, mark, tags, links] =
            std::tuple(table.column("db_id"), table.column("sure_no"), table.column("ayet_no"),
                       table.column("yildiz_secim"), table.column("etiket"), table.column("ilgi"));
        QStringList notes;
        for (int i = 0; i < table.recordCount(); ++i) {
            const Record& record = table.recordAt(i);
            const QString lists = record[tags].text() + ' ' + record[links].text();
            // Rows of other translations are skipped. With neither tags nor links the text is the
            // single blank that joins them, so such a verse counts only if it has a star.
            if (record[dataSet].integer() == 150 && (record[mark].integer() || lists != " "))
                notes << QString::number(record[sure].integer() * 1000 + record[ayet].integer()) +
                             ' ' + record[mark].text() + ' ' + lists;
        }
        // Views with tags hold a verse several times. Equal copies become one line, and sorting
        // makes the result independent of the order in the view.
        notes.removeDuplicates();
        notes.sort();
        return notes;
    }

    // Adds test files to the program folder: a group with two tags, one with an apostrophe in its
    // name, and a second translation that covers 2:5 only. As a member it exists before
    // initTestCase() starts the program.
    struct Folder : ProgramFolder {
        Folder() {
            write("etiketler/Ahlak.csv",
                  "1,255,Sabır,Ahlak.csv,sabir\r\n2,65280,Kur'an,Ahlak.csv,kur'an\r\n");
            write("mealler/Deneme.csv", "151,2,5,Başka çeviri,,,,,,,,,,,,,,,\r\n");
        }
    } folder_;
};

QTEST_MAIN(tst_main)
#include "tst_main.moc"
