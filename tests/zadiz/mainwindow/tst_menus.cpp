// The toolbars, menus and keys of the main window.
#include <QClipboard>
#include <QtTest>

#include "glimora/toolbar/u_cst_toolbarstripbutton.h"
#include "main_window.h"
#include "runtime/draw/pictures.h"
#include "runtime/window/posted.h"
#include "support/answers.h"
#include "support/mouse.h"
#include "support/program_folder.h"
#include "zadiz/annotations/verse_notes.h"
#include "zadiz/annotations/w_etiketler.h"
#include "zadiz/app/w_about.h"
#include "zadiz/mainwindow/menus/m_menu1.h"
#include "zadiz/mainwindow/menus/m_menu2.h"
#include "zadiz/mainwindow/menus/m_menu3.h"
#include "zadiz/mainwindow/menus/m_menu4.h"
#include "zadiz/presentation/screen/w_ayet_detay.h"
#include "zadiz/presentation/w_ayet_detay_kontrol.h"
#include "zadiz/printing/w_grafik.h"
#include "zadiz/printing/w_yazdir.h"
#include "zadiz/settings/w_settings.h"

namespace {
using Action = std::function<void()>;

QString clipboard() { return QGuiApplication::clipboard()->text(); }
// Returning to the normal view also names the verse to stand on, so the tests use this both to
// undo a search and to move the reader.
void goTo(int sure, int ayet) { mainWindow().returnToNormalView({sure, ayet}); }

/// Chooses an item of the menu that is open, as a user does.
void choose(QAction* item) {
    // The menu must already be open, since activePopupWidget() gives null otherwise. A failed
    // QVERIFY leaves only this function: the failure is recorded, but the calling test runs on.
    auto* menu = qobject_cast<QMenu*>(QApplication::activePopupWidget());
    QVERIFY(menu && menu->actions().contains(item));
    mouse::choose(menu, item);
    menu->close();
}

/// The buttons of both toolbars and the items that carry a control.
QList<u_cst_toolbarstripitem*> toolbarItems() {
    QList<u_cst_toolbarstripitem*> items;
    // findChildren() goes down through all levels and also meets widgets inside child windows. The
    // cast drops what is no toolbar button, and the window() test drops buttons that sit in
    // another window.
    for (QWidget* child : mainWindow().findChildren<QWidget*>()) {
        auto* item = dynamic_cast<u_cst_toolbarstripbutton*>(child);
        if (item && item->window() == &mainWindow()) items << item;
    }
    return items;
}

/// All that a command can change for the user, each as "what=how".
QStringList whatIsSeen() {
    // Each entry carries its own label, so two snapshots can be compared entry by entry as plain
    // strings: a "yes" of one window cannot hide the "yes" of another. The order here is also the
    // order in which the patterns of kChanges must name their changes.
    const w_main& main = mainWindow();
    const auto yesNo = [](bool yes) { return QString(yes ? "yes" : "no"); };
    // Rows count from 1, and 0 means that there is no current row. The mark then falls back to the
    // picture of an unmarked verse instead of reading a row that does not exist.
    const int row = verses().currentRow();
    return {
        "verse=" + current(),
        "title=" + viewTitle(),
        "rows=" + QString::number(verses().rowCount()),
        "zoom=" + QString::number(verses().zoom()),
        "commentary=" + yesNo(main.dw_tefsir.isShown()),
        "tag window=" + yesNo(the<w_etiketler>()->isShown()),
        "control window=" + yesNo(the<w_ayet_detay_kontrol>()->isShown()),
        "presentation=" + yesNo(the<w_ayet_detay>()->isShown()),
        "slide show=" + (gb_ekran_koruyucu ? gs_ekran_koruyucu_tip : "no"),
        "sound=" + main.uo_toolbarstrip2.of_getimage("Ses"),
        "focus=" + dynamic_cast<ControlBase*>(main.focusWidget())->name(),
        "clipboard=" + clipboard().simplified(),
        "mark=" + (row ? verses().text(row, "yildiz") : "bookmark.png"),
        "tags=" + QString::number(main.panes.dw_etiket_popup.rowCount()),
        "links=" + QString::number(main.panes.dw_ilgi_popup.rowCount()),
        "visits=" + yesNo(main.recent.dw_songez.rowCount() > 0),
    };
}

/// What each caption changes, as a pattern. The reader is at 2:5, which has a tag and a link to 2:9
/// and "Sure" marked; 2:7 is a favourite, and the search box holds "286".
const QMap<QString, QString> kChanges = {
    // Toolbars
    {"Normal Görünüme Dön", "title=, rows=286"},
    {"Tefsir", "commentary=yes, focus=dw_tefsir"},
    {"Meal Kıyaslama", "title=MEAL KIYASLAMA, rows=1"},
    {"Seçtiklerim", "verse=2:7, title=SEÇTİKLERİM, rows=1, mark=bookmark2.png, tags=0, links=0"},
    {"Etiketler", "tag window=yes"},
    {"İlgili Ayetler", "verse=2:9, title=İLGİLİ AYETLER: Bada-5, rows=1, tags=0"},
    {"Sunum", "control window=yes"},
    {"Hakkında", "w_about"},
    {"Ayarlar", "w_settings"},
    {"Grafik", "w_grafik"},
    {"Yazdır", "w_yazdir"},
    {"Güncelleme", ""},  // without a host it only warns
    {"Önceki Sure", "verse=1:1, rows=7, tags=0, links=0"},
    {"Önceki Ayet", "verse=2:4, tags=0, links=0"},
    {"Sonraki Ayet", "verse=2:6, tags=0, links=0"},
    {"Sonraki Sure", "verse=3:1, rows=200, tags=0, links=0"},
    {"sure", "focus=em_sure_ara"},
    {"ayet", "focus=em_ayet_ara"},
    {"kelime", "focus=mle_ara"},
    {"Ara", "verse=2:286, title=ARAMA SONUÇLARI: 286, rows=1, tags=0, links=0"},
    {"Rastgele Ayet", "(verse=.*, )?title=RASTGELE AYET:[A-Za-z]+-[0-9]+.*"},
    {"Slide Gösterisi (Rastgele)", "slide show=R"},
    {"Slide Gösterisi (Sıralı)", "slide show=S"},
    {"Ses", "sound=sound-on.svg"},
    {"Küçült", "zoom=115"},
    {"Büyüt", "zoom=125"},
    {"Okuma Dili", ""},
    {"", ""},
    // Menus; where a caption is there twice, by the names of menu and item
    {"m_menu1.m_ara", "title=ARAMA SONUÇLARI: Sure, rows=6236"},
    {"Seçtiklerime Ekle", "mark=bookmark2.png"},
    {"Kopyala", "clipboard=Sure"},
    {"Ayeti Kopyala", R"(clipboard=\[Bada-5\] okunus 2 5 Sure 2 ayet 5 [^[]*)"},
    {"Tüm Ayetleri Kopyala", R"(clipboard=\[Bada-1\] okunus 2 1 .* \[Bada-286\] [^[]*)"},
    {"Ayet Büyüt", "presentation=yes"},
    {"Ayetleri Detay Ekranına Yansıt", "verse=2:12, presentation=yes, tags=0, links=0"},
    {"Ayete Git", "title=, rows=286"},
    {"Etiketle", "tag window=yes"},
    {"Etiketleri Sil", "tags=0"},
    {"İlgili Ayetleri Sil", "title=Rabıta Silindi., links=0"},
    {"Etikete Göre Filtrele", R"(title=Sabır \[Ahlak\], rows=1, focus=dw_zadiz)"},
    {"m_menu2.m_sil", "tags=0"},
    {"m_menu3.m_sil", "title=Rabıta Silindi., links=0"},
    {"Temizle", "visits=no"},
};

/// A new item fails until it is told what it does.
QString changesOf(const QString& caption) { return kChanges.value(caption, "not known"); }

// The focus widget gets the keyboard before the action runs, and the changes are a pattern for the
// joined list of differences. The action is only stored here and runs later, once per row of the
// table, so it must not hold references to locals of the function that adds it.
void addCase(const QString& name, QWidget* focus, const QString& changes, const Action& action) {
    QTest::newRow(qUtf8Printable(name)) << focus << action << changes;
}

// Walks the buttons the window really has, so a button added to a toolbar becomes a case by
// itself. Without an entry in kChanges it expects "not known", which no real change matches.
void addToolbarCases() {
    for (u_cst_toolbarstripitem* item : toolbarItems())
        addCase("toolbar: " + item->of_gettext(), &verses(), changesOf(item->of_gettext()), [=] {
            // The click goes to (2, 2), near the corner, where QTest would otherwise take the
            // centre of the widget.
            QTest::mouseClick(item, Qt::LeftButton, {}, {2, 2});
        });
}

// Opens the menu by a right click on the named object in the list's current row, then picks the
// item. The list is captured by reference and must outlive the table of cases.
void addMenuCases(const QMenu& menu, DataWindow& list, const QString& object) {
    for (QAction* item : menu.actions()) {
        const QString name = menu.objectName() + '.' + item->objectName();
        // The name of menu and item is looked up first, the caption second. "m_menu2.m_sil" has an
        // entry of its own, while the item "Kopyala" has none under its menu and is found by its
        // caption.
        addCase(name + ": " + item->text(), &list, kChanges.value(name, changesOf(item->text())),
                [=, &list] {
                    // The current row is read when the case runs, not when it is added, because
                    // the set-up of each case moves the reader.
                    click(list, list.currentRow(), object, Qt::RightButton);
                    choose(item);
                });
    }
}

// Types the given text into the control and then presses the key. Text and key both go into the
// name of the case, which tells apart the cases that share a control, such as "2-30" and "bada30"
// in the search box.
void addKeyCase(ControlBase& control, QKeyCombination key, const QString& changes,
                const QString& typedBefore = {}) {
    QWidget* focus = control.widget();
    addCase(control.name() + ": " + typedBefore + ' ' + QKeySequence(key).toString(), focus,
            changes, [=] {
                QTest::keyClicks(focus, typedBefore);
                QTest::keyClick(focus, key.key(), key.keyboardModifiers());
            });
}

void addKeyCases() {
    w_main& main = mainWindow();
    // Ctrl and Alt mirror each other: with Ctrl the vertical arrows step by verse and the
    // horizontal ones by sura, with Alt it is the other way round. The command is given by its
    // toolbar caption, so a key expects just what the button does.
    const std::pair<QKeyCombination, const char*> steps[] = {
        {Qt::CTRL | Qt::Key_Down, "Sonraki Ayet"},  {Qt::CTRL | Qt::Key_Up, "Önceki Ayet"},
        {Qt::CTRL | Qt::Key_Right, "Sonraki Sure"}, {Qt::CTRL | Qt::Key_Left, "Önceki Sure"},
        {Qt::ALT | Qt::Key_Down, "Sonraki Sure"},   {Qt::ALT | Qt::Key_Up, "Önceki Sure"},
        {Qt::ALT | Qt::Key_Right, "Sonraki Ayet"},  {Qt::ALT | Qt::Key_Left, "Önceki Ayet"}};
    for (const auto& [key, command] : steps) {
        for (DataWindow* list : {&verses(), &suras(), &main.dw_tefsir, &main.recent.dw_songez})
            addKeyCase(*list, key, changesOf(command));
        // Inside a text box Ctrl+Left and Ctrl+Right belong to the text cursor, so the reader must
        // stay where it is. The six other combinations move the reader from a box too.
        const bool movesInText =
            key == (Qt::CTRL | Qt::Key_Left) || key == (Qt::CTRL | Qt::Key_Right);
        for (LineEdit* box : std::array<LineEdit*, 2>{&main.search.mle_ara, &main.goTo.em_ayet_ara})
            addKeyCase(*box, key, movesInText ? "" : changesOf(command));
    }
    // Without a modifier, Down steps by the unit of the list that has the focus: a verse in one, a
    // sura in the other.
    addKeyCase(verses(), Qt::Key_Down, changesOf("Sonraki Ayet"));
    addKeyCase(suras(), Qt::Key_Down, changesOf("Sonraki Sure"));
    // From 2:5 both "2-30" and "bada30" in the search box, and a bare "30" in the verse box, lead
    // to 2:30. The sura stays the same, so the number of rows is not among the changes.
    const QString found = "verse=2:30, focus=dw_zadiz, tags=0, links=0";
    addKeyCase(main.search.mle_ara, Qt::Key_Return, found, "2-30");
    addKeyCase(main.search.mle_ara, Qt::SHIFT | Qt::Key_Enter, found, "bada30");
    addKeyCase(main.goTo.em_ayet_ara, Qt::Key_Return, found, "30");
    // A sura number alone keeps the verse number: "3" typed while 2:5 is open leads to 3:5.
    addKeyCase(main.goTo.em_sure_ara, Qt::Key_Return,
               "verse=3:5, rows=200, focus=dw_zadiz, tags=0, links=0", "3");
    // Escape gives the typed number up: the focus goes back to the verses, but the reader stays on
    // 2:5.
    addKeyCase(main.goTo.em_sure_ara, Qt::Key_Escape, "focus=dw_zadiz", "3");
}
}  // namespace

/// The menus and toolbars of the started program.
class TestMenus : public QObject {
    Q_OBJECT

  private slots:
    void initTestCase() {
        // The tag has to be on disk before the program starts. Its number 255 is the one the cases
        // put on 2:5, and "Sabır" and "Ahlak" come back in the title that the tag filter shows.
        folder_.write("etiketler/Ahlak.csv", "1,255,Sabır,Ahlak.csv,sabir\r\n");
        QVERIFY(startProgram());
        QVERIFY(bringUpMainWindow());
    }
    void cleanupTestCase() { mainWindow().requestClose(); }
    void init() { goTo(2, 5); }
    // The program runs on from test to test, so what a case left on 2:5 or on the screen is taken
    // back here. Commands that switch something on and off are sent only while it is on, or they
    // would start it.
    void cleanup() {
        for (const VerseNumber& related : notesOf(2, 5).relatedVerses())
            VerseNotes::unlink(verses().table(), {2, 5}, related);
        notesOf(2, 5).removeAllTags();
        the<w_etiketler>()->setShown(false);
        the<w_ayet_detay_kontrol>()->setShown(false);
        the<w_ayet_detay>()->setShown(false);
        // A running slide show stops only on the command of its own order; the other command would
        // switch the order and leave it running. The type therefore has to be read before it is
        // cleared below.
        if (gb_ekran_koruyucu)
            mainWindow().wf_islem(gs_ekran_koruyucu_tip == "R" ? "Slide Gösterisi (Rastgele)"
                                                               : "Slide Gösterisi (Sıralı)");
        gs_ekran_koruyucu_tip.clear();
        mainWindow().dw_tefsir.setShown(false);
        if (gb_ses) mainWindow().wf_islem("Ses");
    }

    /// With mouse and keyboard, on the items that the window has: each changes what it should and
    /// nothing else.
    void everyCaptionItemAndKeyAnswers_data() {
        QTest::addColumn<QWidget*>("focus");
        QTest::addColumn<Action>("action");
        QTest::addColumn<QString>("changes");
        addToolbarCases();
        // The last argument is the object inside the list that gets the right click. Reading the
        // menus here needs the main window, which initTestCase() has brought up before the table
        // is built.
        addMenuCases(menu1, verses(), "ayet_text");
        addMenuCases(m_menu2::instance(), mainWindow().panes.dw_etiket_popup, "ad");
        addMenuCases(m_menu3::instance(), mainWindow().panes.dw_ilgi_popup, "compute_1");
        addMenuCases(m_menu4::instance(), mainWindow().recent.dw_songez, "compute_1");
        addKeyCases();
    }
    // Brings the program into a known state, takes a snapshot, runs the action and takes another.
    // What differs, joined by ", ", must match the pattern of the case as a whole. For "Tefsir"
    // the result is "commentary=yes, focus=dw_tefsir"; a further change would make the match fail.
    void everyCaptionItemAndKeyAnswers() {
        QFETCH(QWidget*, focus);
        QFETCH(Action, action);
        QFETCH(QString, changes);
        w_main& main = mainWindow();
        QVERIFY(bringUpMainWindow());
        notesOf(2, 5).addTag(255);
        VerseNotes::link(verses().table(), {2, 5}, {2, 9});
        notesOf(2, 7).toggleFavourite();
        // Lists the favourites and toggles each one off. This takes back the mark of 2:7 set above
        // as well as one that the action itself put on 2:5, and it also runs when a check ends the
        // test early.
        const auto unmark = qScopeGuard([] {
            mainWindow().wf_arama("yildiz_secim = 1");
            for (int row = 1; row <= verses().rowCount(); ++row)
                VerseNotes(verses().table(), row).toggleFavourite();
        });
        // A fixed start makes the zoom cases independent of what ran before: one step down gives
        // 115, one step up 125.
        main.il_kuranzoom = 120;
        main.wf_zoom();
        // init() put the reader on 2:5 before the tag and the link were made. Going away and back
        // is a real change of verse after them, so the side lists show the new notes when the
        // snapshot is taken.
        goTo(2, 4);
        goTo(2, 5);
        // The way back needs a view to come back from.
        if (changes == changesOf("Normal Görünüme Dön")) main.showResults("ayet_no = 5", "5");
        // The commentary has to be on the screen to take the focus. It is opened before the
        // snapshot and so does not count as a change.
        if (focus == &main.dw_tefsir) main.wf_islem("Tefsir");
        verses().setEditColumn("ayet_text");
        // The text of 2:5 begins with "Sure 2 ayet 5", so four characters from the first mark
        // "Sure". The copy item is expected to put this word on the clipboard, and the first menu
        // item to search for it.
        verses().markText(1, 4);
        main.search.mle_ara.setText("286");
        // The clipboard must not hold text from an earlier case, or copying the same text again
        // would not show as a change.
        QGuiApplication::clipboard()->clear();
        focus->setFocus();
        yield();

        // Answers the questions of the removing items with their first button, so that the removal
        // goes ahead.
        const Answers yes{1};
        QStringList changed;
        // Notes the class name of each of the four windows that is open and closes it. A closed
        // window is skipped on the next call, so calling this repeatedly does not record it twice.
        const auto closeOpened = [&] {
            for (Window* window : std::array<Window*, 4>{the<w_about>(), the<w_settings>(),
                                                         the<w_grafik>(), the<w_yazdir>()}) {
                if (!window || !window->isShown()) continue;
                changed << window->className();
                window->requestClose();
            }
        };
        // A timer without an interval fires whenever events are processed. If a window runs an
        // event loop of its own inside action(), it is closed from there, and action() can return.
        QTimer closer;
        closer.callOnTimeout(closeOpened);
        closer.start();
        const QStringList before = whatIsSeen();
        action();
        yield();
        // Catches a window that came up after the timer's last turn.
        closeOpened();
        // An entry counts as changed when its exact text was not there before. Opened windows are
        // already in the list, so their names come ahead of these entries.
        for (const QString& seen : whatIsSeen())
            if (!before.contains(seen)) changed << seen;
        // The anchors make the pattern cover the whole list. An empty pattern thus accepts only an
        // action that changed nothing.
        const QRegularExpression expected(QRegularExpression::anchoredPattern(changes));
        QVERIFY2(expected.match(changed.join(", ")).hasMatch(), qUtf8Printable(changed.join(", ")));
    }

    void firstItemSearchesForTheMarkedText() {
        verses().setEditColumn("ayet_text");
        // Six characters from the first are "Sure 2". The press is raised as a signal with a
        // made-up hit, so no real mouse position is needed to open the menu.
        verses().markText(1, 6);
        const ListHit here{0, 0, verses().currentRow(), "ayet_text"};
        verses().rightPressed.raise(here);
        QCOMPARE(menu1.m_ara.text(), QString("Ara: 'Sure 2'"));
        choose(&menu1.m_ara);
        QCOMPARE(mainWindow().search.mle_ara.text(), QString("Sure 2"));

        goTo(2, 5);
        // A length of 0 marks nothing, and the caption must go back to the bare "Ara" instead of
        // keeping the text of the first press.
        verses().markText(1, 0);
        verses().rightPressed.raise(here);
        QCOMPARE(menu1.m_ara.text(), QString("Ara"));
        QApplication::activePopupWidget()->close();
    }

    void markedTextShowsAsItIs() {
        // iconText() drops a single "&" and turns a doubled one into one, so the expected text
        // comes out only if the caption holds "&&".
        menu1.setSearchText("a & b");
        // What a menu draws: Qt takes a single "&" for the mark of a key.
        QCOMPARE(menu1.m_ara.iconText(), QString("Ara: 'a & b'"));
    }

    void longMarkedTextLeavesTheMenuNarrow() {
        // Five characters 200 times, less the last space, make 999. The caption has to be cut for
        // the menu to stay below 400 pixels, yet the search must still get the whole text and not
        // the cut one.
        const QString text = QString("ayet ").repeated(200).trimmed();
        menu1.setSearchText(text);
        QVERIFY(menu1.sizeHint().width() < 400);
        menu1.m_ara.trigger();
        QCOMPARE(mainWindow().search.mle_ara.text(), text);
    }

    void favouriteItemSetsAndTakesTheMark() {
        const auto mark = [] { return verses().text(verses().currentRow(), "yildiz"); };
        // The item is triggered without an open menu and acts on the current verse, 2:5. The same
        // item sets the mark and takes it away.
        menu1.m_sectiklerimeekle.trigger();
        QCOMPARE(mark(), QString("bookmark2.png"));
        menu1.m_sectiklerimeekle.trigger();
        QCOMPARE(mark(), QString("bookmark.png"));
    }

    void copyItems() {
        // One verse makes one block: the name in brackets, the reading, the text and an empty
        // line. Several verses are such blocks one after another, so the block is used again
        // below.
        const QString block =
            "[Bada-5]\nokunus 2 5\nSure 2 ayet 5 iman edenler, sular ve ırmaklar\n\n";
        menu1.m_ayetikopyala.trigger();
        QCOMPARE(clipboard(), block);
        // A search without results must leave the clipboard alone. The block of the single verse,
        // copied just before, shows whether it did.
        mainWindow().wf_arama("0 = 1");
        menu1.m_tümayetlerikopyala.trigger();
        QCOMPARE(clipboard(), block);
        mainWindow().wf_arama("sure_no = 2 and (ayet_no = 5 or ayet_no = 6)");
        menu1.m_tümayetlerikopyala.trigger();
        QCOMPARE(clipboard(), block + "[Bada-6]\nokunus 2 6\nSure 2 ayet 6 iman edenler\n\n");
    }

    void viewItems() {
        // Many suras have no verse 200, so the result list mixes suras. Going to the verse ends
        // the search and opens the whole of sura 2 with its 286 rows while the reader stays on
        // 2:200.
        mainWindow().wf_arama("ayet_no = 200");
        menu1.m_ayetegit.trigger();
        QVERIFY(!mainWindow().ib_ara);
        QCOMPARE(current(), QString("2:200"));
        QCOMPARE(verses().rowCount(), 286);

        VerseNotes::link(verses().table(), {2, 200}, {3, 18});
        menu1.m_İlgiliayetler.trigger();
        QCOMPARE(verses().rowCount(), 1);
        QCOMPARE(current(), QString("3:18"));

        // The comparison keeps the verse that was reached through the link, not the one the link
        // started from.
        menu1.m_0.trigger();
        QVERIFY(mainWindow().ib_meal_kiyas);
        QCOMPARE(current(), QString("3:18"));

        QVERIFY(!the<w_etiketler>()->isShown());
        menu1.m_1.trigger();
        QVERIFY(the<w_etiketler>()->isShown());
        the<w_etiketler>()->setShown(false);
    }

    void removingNotesAsksFirst() {
        // 12 is also the beginning of 123, so removing the one shows whether tags are compared as
        // whole numbers. The same tag on 2:6 must outlast the removals on 2:5.
        VerseNotes notes = notesOf(2, 5);
        notes.addTag(12);
        notes.addTag(123);
        notesOf(2, 6).addTag(12);
        VerseNotes::link(verses().table(), {2, 5}, {3, 18});
        VerseNotes::link(verses().table(), {2, 5}, {4, 1});
        goTo(2, 5);
        DataWindow &tags = mainWindow().panes.dw_etiket_popup,
                   &links = mainWindow().panes.dw_ilgi_popup;
        MenuItem* const removals[] = {&menu1.m_etiket_sil, &menu1.m_ilgi_sil,
                                      &m_menu2::instance().m_sil, &m_menu3::instance().m_sil};
        {
            // The second button declines. Each of the four items has to ask once, with that button
            // as the default, and leave both tags and both links in place. The block ends these
            // answers before the ones that agree are set up.
            Answers no{2};
            for (MenuItem* item : removals)
                item->trigger();
            QCOMPARE(no.asked.size(), 4);
            for (const auto& question : no.asked)
                QCOMPARE(question.defaultButton, 2);
            QCOMPARE(notes.tags(), QList<int>({12, 123}));
            QCOMPARE(notes.relatedVerses().size(), 2);
        }
        Answers yes{1};
        // The item of the tag menu removes only the tag of the current row, so the row with 12 is
        // chosen first and 123 remains. The item of the verse menu then removes what is left.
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
        // A link is kept at both ends, so removing it from 2:5 must clear it from 4:1 too.
        QCOMPARE(notesOf(4, 1).relatedVerses(), QList<VerseNumber>());
    }

    /// As a slide show does it, the list goes on under the open menu and under the question.
    void commandsActOnWhatTheMenuWasOpenedOn_data() {
        QTest::addColumn<DataWindow*>("list");
        QTest::addColumn<QString>("condition");
        QTest::addColumn<QString>("object");
        QTest::addColumn<QAction*>("item");
        QTest::addColumn<QString>("notes");
        SidePanes& panes = mainWindow().panes;
        // The last field is what 2:5 must hold afterwards: mark, tags and links, parted by spaces.
        // Without tags their place is empty, which leaves two spaces in a row, as in "bookmark.png
        // |3,18|4,1". The references point at lists and items that outlive the table.
        const struct {
            const char* name;
            DataWindow& list;
            const char *condition, *object;
            QAction& item;
            const char* notes;
        } cases[] = {
            {"favourite", verses(), "ayet_no = 5", "ayet_text", menu1.m_sectiklerimeekle,
             "bookmark2.png |7|255 |3,18|4,1"},
            {"all tags", verses(), "ayet_no = 5", "ayet_text", menu1.m_etiket_sil,
             "bookmark.png  |3,18|4,1"},
            {"chosen link", verses(), "ayet_no = 5", "ayet_text", menu1.m_ilgi_sil,
             "bookmark.png |7|255 |3,18"},
            {"tag", panes.dw_etiket_popup, "renk = 7", "ad", m_menu2::instance().m_sil,
             "bookmark.png |255 |3,18|4,1"},
            {"link", panes.dw_ilgi_popup, "sure_no = 4", "compute_1", m_menu3::instance().m_sil,
             "bookmark.png |7|255 |3,18"},
            {"copy", verses(), "ayet_no = 5", "ayet_text", menu1.m_ayetikopyala,
             "bookmark.png |7|255 |3,18|4,1"},
        };
        for (const auto& each : cases)
            QTest::newRow(each.name)
                << &each.list << QString(each.condition) << QString(each.object)
                << static_cast<QAction*>(&each.item) << QString(each.notes);
    }
    void commandsActOnWhatTheMenuWasOpenedOn() {
        QFETCH(DataWindow*, list);
        QFETCH(QString, condition);
        QFETCH(QString, object);
        QFETCH(QAction*, item);
        // All three verses get the same tags and links. A command that acts on the verse now in
        // view, rather than on the one it was opened on, therefore changes 2:6 or 9:2 and is
        // noticed.
        const VerseNumber asked{2, 5}, noted[] = {asked, {2, 6}, {9, 2}};
        // Reads the notes from the list and so moves the reader to that verse. Calls must stay out
        // of the stretch between opening the menu and choosing the item.
        const auto notes = [](VerseNumber verse) {
            goTo(verse.sure, verse.ayet);
            const int row = verses().currentRow();
            return verses().text(row, "yildiz") + ' ' + verses().text(row, "etiket") + ' ' +
                   verses().text(row, "ilgi");
        };
        const auto clear = qScopeGuard([&] {
            for (const auto& [sure, ayet] : noted) {
                notesOf(sure, ayet).removeAllTags();
                for (const VerseNumber& related : notesOf(sure, ayet).relatedVerses())
                    VerseNotes::unlink(verses().table(), {sure, ayet}, related);
                // The item toggles, so only a verse that still has the mark may be toggled; the
                // others would gain one.
                if (notes({sure, ayet}).startsWith("bookmark2"))
                    notesOf(sure, ayet).toggleFavourite();
            }
        });
        for (const auto& verse : noted) {
            for (const int colour : {7, 255})
                notesOf(verse.sure, verse.ayet).addTag(colour);
            for (const VerseNumber& related : {VerseNumber{3, 18}, VerseNumber{4, 1}})
                VerseNotes::link(verses().table(), verse, related);
        }
        const QString before = notes({2, 6}) + notes({9, 2});
        QVERIFY(bringUpMainWindow());
        goTo(2, 5);
        DataWindow& links = mainWindow().panes.dw_ilgi_popup;
        // The verse menu removes the link that is current in the side list. With 4:1 chosen, the
        // case "chosen link" must leave 3:18.
        links.setCurrentRow(links.find("sure_no = 4"));
        QGuiApplication::clipboard()->clear();

        // The menu opens on 2:5, then the reader goes on to 9:2 beneath it. If the item asks, the
        // answer first moves the reader to 2:6 and then agrees, so the command meets a different
        // current verse at both points.
        click(*list, list->find(condition), object, Qt::RightButton);
        goTo(9, 2);
        questions::answerWith([](const questions::Asked&) {
            goTo(2, 6);
            return 1;
        });
        // Declared after the clean-up guard and so run before it: the answering function is gone
        // before the notes are removed.
        const auto giveBack = qScopeGuard([] { questions::answerWith(nullptr); });
        choose(item);
        // Copying changes no notes, so the notes alone could not show which verse was taken.
        if (item == &menu1.m_ayetikopyala) QVERIFY(clipboard().startsWith("[Bada-5]"));
        QTEST(notes(asked), "notes");
        QCOMPARE(notes({2, 6}) + notes({9, 2}), before);
    }

    void aMenuOnATagThatHasGoneDoesNothing() {
        for (const int colour : {7, 255})
            notesOf(2, 5).addTag(colour);
        QVERIFY(bringUpMainWindow());
        goTo(2, 5);
        DataWindow& tags = mainWindow().panes.dw_etiket_popup;
        click(tags, tags.find("renk = 7"), "ad", Qt::RightButton);
        // The tag goes while its menu is open, and the list is then built anew with 255 alone. An
        // item that simply took the row now current would remove 255; it must neither ask nor
        // remove anything.
        notesOf(2, 5).removeTag(7);
        goTo(2, 5);
        const Answers yes;
        choose(&m_menu2::instance().m_sil);
        QCOMPARE(yes.texts(), QStringList());
        QCOMPARE(notesOf(2, 5).tags(), QList<int>{255});
    }

    void tagFilterComparesWholeNumbers() {
        // 77 is contained in 777, so a filter that looked for the digits anywhere would also list
        // 6:1.
        notesOf(5, 1).addTag(77);
        notesOf(6, 1).addTag(777);
        goTo(5, 1);
        m_menu2::instance().m_etiketegörefiltrele.trigger();
        QCOMPARE(verses().rowCount(), 1);
        QCOMPARE(current(), QString("5:1"));
    }

    void recentListCanBeEmptied() {
        goTo(7, 7);
        QVERIFY(mainWindow().recent.dw_songez.rowCount() > 0);
        m_menu4::instance().m_sil.trigger();
        QCOMPARE(mainWindow().recent.dw_songez.rowCount(), 0);
    }

    void emptyListLeavesNothingToDo() {
        // Without rows there is no current verse for the items to act on. The prepared answer
        // would agree to any question, so the empty list of texts shows that none was asked.
        verses().setFilter("0 = 1");
        Answers yes{1};
        for (MenuItem* item :
             {&menu1.m_sectiklerimeekle, &menu1.m_panoyakopyala, &menu1.m_etiket_sil,
              &menu1.m_ilgi_sil, &menu1.m_ayetleridetay, &m_menu2::instance().m_sil})
            item->trigger();
        QCOMPARE(yes.texts(), QStringList());
    }

    void toolbarButtonsShowPicturesAndWhetherTheyDoAnything() {
        QStringList withoutPicture, disabled;
        int buttons = 0;
        for (const u_cst_toolbarstripitem* item : toolbarItems()) {
            // Items without a picture, such as those that carry a control, are left out. The count
            // further down keeps the test from passing when no picture is reported at all.
            if (item->of_getimage().isEmpty()) continue;
            ++buttons;
            if (pictures::icon(item->of_getimage()).isNull()) withoutPicture << item->of_gettext();
            if (!item->isEnabled()) disabled << item->of_gettext();
        }
        QCOMPARE(buttons, 23);
        QCOMPARE(withoutPicture, QStringList());
        // init() has left the normal view open, so there is nothing to return to and this button
        // alone is off.
        QCOMPARE(disabled, QStringList("Normal Görünüme Dön"));
    }

    void pointerOverAToolbarItemGivesAHint() {
        QMap<QString, QString> hints;
        for (u_cst_toolbarstripitem* item : toolbarItems()) {
            // A move with no button pressed counts as hovering. The status line is read after the
            // pointer has left again, so the hint has to stay.
            QMouseEvent move(QEvent::MouseMove, QPoint(2, 2), QPoint(), Qt::NoButton, {}, {});
            QEvent leave(QEvent::Leave);
            QApplication::sendEvent(item, &move);
            QApplication::sendEvent(item, &leave);
            hints[item->of_gettext()] = statusLine();
        }
        QCOMPARE(hints["Tefsir"], "Tefsir");
        QCOMPARE(hints["sure"], "Sure No yazıp ENTER'a basın.");
        QVERIFY(hints["kelime"].startsWith("Örnek :"));
    }

    void slideShowsStartSwitchAndStop() {
        const QString random = "Slide Gösterisi (Rastgele)", inOrder = "Slide Gösterisi (Sıralı)";
        // After a stop, the other order's first press only chooses that order.
        const std::pair<QString, QString> presses[] = {{random, random}, {inOrder, inOrder},
                                                       {inOrder, ""},    {random, ""},
                                                       {random, random}, {random, ""}};
        // In turn: the random show starts, switches to the ordered one and stops; then random is
        // only chosen, starts with the next press and stops with the last. The type follows the
        // button pressed even when nothing runs, and only the button of the running show has the
        // stop picture.
        for (const auto& [pressed, running] : presses) {
            mainWindow().wf_islem(pressed);
            QCOMPARE(gb_ekran_koruyucu, !running.isEmpty());
            QCOMPARE(gs_ekran_koruyucu_tip, pressed == random ? "R" : "S");
            for (const QString& item : {random, inOrder})
                QCOMPARE(mainWindow().uo_toolbarstrip2.of_getimage(item) == "stop.ico",
                         item == running);
        }
    }

  private:
    ProgramFolder folder_;
    // Bound when the test object is made, which QTEST_MAIN does after creating the application; a
    // menu is a widget and cannot exist before that. The folder is declared first and so exists
    // before the menu.
    m_menu1& menu1 = m_menu1::instance();
};

QTEST_MAIN(TestMenus)
#include "tst_menus.moc"
