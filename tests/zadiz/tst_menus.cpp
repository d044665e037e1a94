/*
 * Opens the program once inside the test process and works its menus and toolbars, mostly by
 * triggering items directly. Results are read back from the verse table, the notes and the
 * clipboard. The test functions share one main window, one table and the global number of the
 * current verse, so a tag or link that a test leaves behind is still there for the next. For that
 * reason init goes back to verse 2:5 before each test, and cleanup compares the collected errors
 * with an empty list after it.
 */
#include <QClipboard>
#include <QtTest>

#include "glimora/toolbar/u_cst_toolbarstripitem.h"
#include "runtime/draw/pictures.h"
#include "support/answers.h"
#include "support/program_folder.h"
#include "zadiz/annotations/verse_notes.h"
#include "zadiz/annotations/w_etiketler.h"
#include "zadiz/app/globals.h"
#include "zadiz/app/zadiz.h"
#include "zadiz/mainwindow/menus/m_menu1.h"
#include "zadiz/mainwindow/menus/m_menu2.h"
#include "zadiz/mainwindow/menus/m_menu3.h"
#include "zadiz/mainwindow/menus/m_menu4.h"
#include "zadiz/mainwindow/w_main.h"
#include "zadiz/pending.h"

namespace {
w_main& mainWindow() { return *the<w_main>(); }
DataWindow& verses() { return mainWindow().dw_zadiz; }
VerseNotes notesOf(int sure, int ayet) { return VerseNotes(verses().table(), {sure, ayet}); }
QString clipboard() { return QGuiApplication::clipboard()->text(); }

/// The current verse, as "2:5".
QString current() { return QStringLiteral("%1:%2").arg(ii_aktif_sure_no).arg(ii_aktif_ayet_no); }

// The two globals must be set before the call, because wf_islem gets only the text of a command
// and no verse.
void goTo(int sure, int ayet) {
    ii_aktif_sure_no = sure;
    ii_aktif_ayet_no = ayet;
    mainWindow().wf_islem("Normal Görünüme Dön");
}

/// Chooses the first item of the menu that is open, as a user does.
void chooseFirstItem() {
    QWidget* menu = QApplication::activePopupWidget();
    // A failed check leaves only this helper, not the test that called it, though the test still
    // counts as failed.
    QVERIFY(menu);
    QTest::keyClick(menu, Qt::Key_Down);
    QTest::keyClick(menu, Qt::Key_Return);
}
}  // namespace

/// The menus and toolbars of the started program.
class TestMenus : public QObject {
    Q_OBJECT

  private slots:
    void initTestCase() {
        // Set before open() so that errors during opening are collected too.
        setErrorReporter([this](const ErrorReport& error) { errors_ << error.text; });
        QVERIFY(zadiz().open());
    }
    void cleanupTestCase() { mainWindow().requestClose(); }
    void init() { goTo(2, 5); }
    // The list is not emptied between tests, so an error reported once also fails the tests that
    // follow.
    void cleanup() { QCOMPARE(errors_, QStringList()); }

    void firstItemSearchesForTheMarkedText() {
        verses().setEditColumn("ayet_text");
        // The verse reads "Sure 2 ayet 5" and positions count from 1, so this marks "Sure 2".
        verses().markText(1, 6);
        const ListHit here{0, 0, verses().currentRow(), "ayet_text"};
        // Raised by hand in place of a right click. The call has to return while the menu is still
        // open, or chooseFirstItem would never be reached.
        verses().rightPressed.raise(here);
        QCOMPARE(menu1.m_ara.text(), QString("Ara: 'Sure 2'"));
        chooseFirstItem();
        QCOMPARE(mainWindow().mle_ara.text(), QString("Sure 2"));

        goTo(2, 5);
        verses().markText(1, 0);
        verses().rightPressed.raise(here);
        QCOMPARE(menu1.m_ara.text(), QString("Ara"));
        // Nothing is chosen this time, so the menu would otherwise stay open as the active popup
        // of the next test.
        QApplication::activePopupWidget()->close();
    }

    void markedTextShowsAsItIs() {
        menu1.setSearchText("a & b");
        // What a menu draws: Qt takes a single "&" for the mark of a key.
        QCOMPARE(menu1.m_ara.iconText(), QString("Ara: 'a & b'"));
    }

    void favouriteItemSetsAndTakesTheMark() {
        // Reads the table afresh at each call, so it sees what the trigger before it changed.
        const auto mark = [] { return verses().text(verses().currentRow(), "yildiz"); };
        menu1.m_sectiklerimeekle.trigger();
        QCOMPARE(mark(), QString("bookmark2.png"));
        menu1.m_sectiklerimeekle.trigger();
        QCOMPARE(mark(), QString("bookmark.png"));
    }

    void copyItems() {
        verses().setEditColumn("ayet_text");
        verses().markText(1, 4);
        menu1.m_panoyakopyala.trigger();
        QCOMPARE(clipboard(), QString("Sure"));
        menu1.m_ayetikopyala.trigger();
        QVERIFY(clipboard().contains("-5]\nokunus 2 5\nSure 2 ayet 5"));
        // Only sura 2 has a verse 286, so the list shrinks to one row. One "]" in the clipboard
        // then means that only the listed verses were copied.
        mainWindow().wf_arama("ayet_no = 286");
        menu1.m_tümayetlerikopyala.trigger();
        QCOMPARE(clipboard().count("-286]"), 1);
        QCOMPARE(clipboard().count(']'), 1);
    }

    void viewItems() {
        // Several suras have a verse 200; the current one becomes 2:200. Going to it must end the
        // search and list all 286 verses of sura 2.
        mainWindow().wf_arama("ayet_no = 200");
        menu1.m_ayetegit.trigger();
        QVERIFY(!mainWindow().ib_ara);
        QCOMPARE(current(), QString("2:200"));
        QCOMPARE(verses().rowCount(), 286);

        // The link starts at 2:200, the verse that is current now, so the related list holds just
        // 3:18.
        VerseNotes::link(verses().table(), {2, 200}, {3, 18});
        menu1.m_İlgiliayetler.trigger();
        QCOMPARE(verses().rowCount(), 1);
        QCOMPARE(current(), QString("3:18"));

        menu1.m_0.trigger();
        QVERIFY(mainWindow().ib_meal_kiyas);
        QCOMPARE(current(), QString("3:18"));

        QVERIFY(!the<w_etiketler>()->isShown());
        menu1.m_1.trigger();
        QVERIFY(the<w_etiketler>()->isShown());
        the<w_etiketler>()->setShown(false);
    }

    void removingNotesAsksFirst() {
        VerseNotes notes = notesOf(2, 5);
        // The digits of 12 also begin 123, so removing 12 as mere text would damage the other tag.
        // Verse 2:6 gets 12 as well, to show that only the current verse loses it.
        notes.addTag(12);
        notes.addTag(123);
        notesOf(2, 6).addTag(12);
        VerseNotes::link(verses().table(), {2, 5}, {3, 18});
        VerseNotes::link(verses().table(), {2, 5}, {4, 1});
        // Needed again, since init showed 2:5 before these notes existed.
        goTo(2, 5);
        DataWindow &tags = mainWindow().dw_etiket_popup, &links = mainWindow().dw_ilgi_popup;
        // The two items of menu1 clear all tags or all links of the verse; the other two remove
        // only the row selected in their list.
        MenuItem* const removals[] = {&menu1.m_etiket_sil, &menu1.m_ilgi_sil,
                                      &m_menu2::instance().m_sil, &m_menu3::instance().m_sil};
        {
            // Answers each question with button 2. The block ends this object before the one that
            // says yes is made.
            Answers no{2};
            for (MenuItem* item : removals)
                item->trigger();
            QCOMPARE(no.asked.size(), 4);
            // Button 2 is also the default, so pressing Return by habit removes nothing.
            for (const auto& question : no.asked)
                QCOMPARE(question.defaultButton, 2);
            QCOMPARE(notes.tags(), QList<int>({12, 123}));
            QCOMPARE(notes.relatedVerses().size(), 2);
        }
        Answers yes{1};
        tags.setCurrentRow(tags.find("renk = 12", 1, tags.rowCount()));
        m_menu2::instance().m_sil.trigger();
        QCOMPARE(notes.tags(), QList<int>({123}));
        menu1.m_etiket_sil.trigger();
        QCOMPARE(notes.tags(), QList<int>());
        QCOMPARE(tags.rowCount(), 0);
        QCOMPARE(notesOf(2, 6).tags(), QList<int>({12}));

        links.setCurrentRow(links.find("sure_no = 3", 1, links.rowCount()));
        m_menu3::instance().m_sil.trigger();
        QCOMPARE(notes.relatedVerses(), QList<VerseNumber>({{4, 1}}));
        menu1.m_ilgi_sil.trigger();
        QCOMPARE(notes.relatedVerses(), QList<VerseNumber>());
        // Looks from the other end: 4:1 must not go on pointing to 2:5.
        QCOMPARE(notesOf(4, 1).relatedVerses(), QList<VerseNumber>());
    }

    void tagFilterComparesWholeNumbers() {
        // 77 is contained in 777, so a filter that searched the tags as text would list both
        // verses.
        notesOf(5, 1).addTag(77);
        notesOf(6, 1).addTag(777);
        goTo(5, 1);
        m_menu2::instance().m_etiketegörefiltrele.trigger();
        QCOMPARE(verses().rowCount(), 1);
        QCOMPARE(current(), QString("5:1"));
    }

    void recentListCanBeEmptied() {
        goTo(7, 7);
        // Without this check, a list that was empty from the start would pass.
        QVERIFY(mainWindow().dw_songez.rowCount() > 0);
        m_menu4::instance().m_sil.trigger();
        QCOMPARE(mainWindow().dw_songez.rowCount(), 0);
    }

    void emptyListLeavesNothingToDo() {
        // True for no row, so there is no current verse for the items to work on.
        verses().setFilter("0 = 1");
        Answers yes{1};
        for (MenuItem* item :
             {&menu1.m_sectiklerimeekle, &menu1.m_panoyakopyala, &menu1.m_etiket_sil,
              &menu1.m_ilgi_sil, &menu1.m_ayetleridetay, &m_menu2::instance().m_sil})
            item->trigger();
        // An empty list means that no item asked anything; cleanup then checks that none reported
        // an error.
        QCOMPARE(yes.texts(), QStringList());
    }

    void toolbarButtonsShowPicturesAndWhetherTheyDoAnything() {
        QStringList withoutPicture, disabled;
        int buttons = 0;
        for (uo_toolbar* strip : {&mainWindow().uo_toolbarstrip, &mainWindow().uo_toolbarstrip2}) {
            for (QWidget* child : strip->findChildren<QWidget*>()) {
                const auto* item = dynamic_cast<u_cst_toolbarstripitem*>(child);
                // Children of other types, and items without a picture, are not counted.
                if (!item || item->of_getimage().isEmpty()) continue;
                ++buttons;
                if (pictures::icon(item->of_getimage()).isNull())
                    withoutPicture << item->of_gettext();
                if (!item->isEnabled()) disabled << item->of_gettext();
            }
        }
        // Guards the checks below, which would prove little if the search had found no buttons.
        QCOMPARE(buttons, 23);
        QCOMPARE(withoutPicture, QStringList());
        // init has just run "Normal Görünüme Dön", and its button is expected to be disabled along
        // with the pending commands. Both lists are sorted because the buttons come in the order
        // of the widgets.
        QStringList expected = kPendingCommands + QStringList("Normal Görünüme Dön");
        expected.sort();
        disabled.sort();
        QCOMPARE(disabled, expected);
    }

  private:
    // Declared first, so it is made before menu1 and outlasts it. One folder serves all tests
    // here.
    ProgramFolder folder_;
    QStringList errors_;
    m_menu1& menu1 = m_menu1::instance();
};

// Makes the QApplication before the test object, which the menu1 member relies on.
QTEST_MAIN(TestMenus)
#include "tst_menus.moc"
