/*
 * Works the tag manager of the running program: its groups, which are CSV files in the folder
 * etiketler, the tags in them, and the verse views made from them. A tag is known by its colour
 * number; verses store that number, while name and group come from the files. Before each test
 * init() writes three known groups and has them read anew, and then the test uses menu commands,
 * raised events or real keys and compares lists, files and verses. Verses are not reset by init(),
 * so tags that a test gives them stay until something removes them.
 */
#include <QtTest>

#include "dialogs.h"
#include "main_window.h"
#include "support/answers.h"
#include "support/program_folder.h"
#include "zadiz/annotations/verse_notes.h"
#include "zadiz/annotations/w_etiketler.h"
#include "zadiz/annotations/w_grup_ekle.h"
#include "zadiz/app/globals.h"

namespace {
w_etiketler& manager() { return *the<w_etiketler>(); }
DataWindow& tags() { return manager().dw_1; }

void choose(const QString& group) {
    manager().ddplb_etiket.setCurrentIndex(manager().ddplb_etiket.findText(group));
    // The handler is raised by hand and gets the number of the entry that was just set.
    manager().ddplb_etiket.selectionChanged.raise(manager().ddplb_etiket.selected());
}

/// What typing a name into a row does. False when it is refused.
bool type(int row, const QString& name) { return tags().itemChanged.raise(row, "ad", name) != 1; }

/// Shows a group in front and gives its list the keyboard.
bool edit(const QString& group) {
    choose(group);
    manager().bringUp();
    tags().setFocus();
    return comesToFront(&manager());
}

void keys(const char* text) {
    // The focus is looked up again for each letter, because a key may open a field that takes the
    // next ones. \r is the Return key.
    for (; *text; ++text)
        QTest::keyClick(QApplication::focusWidget(), *text);
}

bool addGroup(const QString& name) {
    auto& dialog = openWindow<w_grup_ekle>(&manager());
    dialog.sle_1.setText(name);
    dialog.cb_1.clicked.raise();
    // The dialog closes itself when it accepts the name. One that refused is still open, and is
    // closed here so that it does not stand in the way of the next.
    const bool isAdded = dialog.isClosing();
    dialog.requestClose();
    return isAdded;
}

// A failed check ends just this helper; the test goes on but is counted as failed.
void tag(int sure, int ayet, std::initializer_list<int> colours) {
    for (const int colour : colours)
        QVERIFY(VerseNotes(verses().table(), VerseNumber{sure, ayet}).addTag(colour));
}

/// The verses that are shown with their labels, as "2:5 Sabır".
QStringList view() {
    QStringList list;
    for (int row = 1; row <= verses().rowCount(); ++row)
        list << verses().text(row, "sure_no") + ':' + verses().text(row, "ayet_no") + ' ' +
                    verses().text(row, "aciklama");
    return list;
}
}  // namespace

/// The tag manager in the started program.
class TestTags : public QObject {
    Q_OBJECT

  private slots:
    void initTestCase() { QVERIFY(startProgram()); }
    void cleanupTestCase() { mainWindow().requestClose(); }

    void init() {
        // Earlier tests leave groups of their own, which would show up among the known ones.
        for (const QString& file : QDir("etiketler").entryList(QDir::Files))
            QFile::remove("etiketler/" + file);
        // The fourth field names another file on purpose: a tag belongs to the file in which it
        // stands.
        folder_.write("etiketler/Aile.csv", "1,255,Anne,Baska.csv,anne\r\n");
        // The lines stand in reverse, so that the numbers and not the lines decide the order:
        // Nikah, then Miras.
        folder_.write("etiketler/aile Hukuku.csv",
                      "2,65280,Miras,,miras\r\n1,16711680,Nikah,,\r\n");
        folder_.write("etiketler/Çile.csv", "");
        Answers answers;
        mainWindow().wf_islem("Normal Görünüme Dön");
        // Set before the files are read, or the group that the last test chose would stay chosen.
        manager().is_aktif_etiket_dosyasi = w_etiketler::kAllGroups;
        manager().wf_grupdosyalari();
    }

    void cleanup() {
        // The main window must be in front again, because the next test may send real keys to the
        // window that has the keyboard.
        manager().setShown(false);
        QVERIFY(comesToFront(&mainWindow()));
    }

    void groupsAreTheFiles() {
        QStringList items;
        for (int i = 0; i < manager().ddplb_etiket.count(); ++i)
            items << manager().ddplb_etiket.itemText(i);
        // Capital and small letters sort together, and Ç stands among the letters instead of being
        // misplaced for its accent.
        QCOMPARE(items, QStringList({"<Tümü>", "Aile", "aile Hukuku", "Çile"}));
        QCOMPARE(column(tags(), "ad"), QString("Anne Nikah Miras"));
        QCOMPARE(tags().text(1, "etiket_dosyasi"), QString("Aile.csv"));
        choose("Aile");
        QCOMPARE(column(tags(), "ad"), QString("Anne"));
        // A group that another one's name begins with stays chosen.
        manager().wf_grupdosyalari();
        QCOMPARE(manager().ddplb_etiket.currentText(), QString("Aile"));
        // When the file of the chosen group is gone, the choice falls back to all groups.
        QFile::remove("etiketler/Aile.csv");
        manager().wf_grupdosyalari();
        QCOMPARE(manager().ddplb_etiket.currentText(), QString("<Tümü>"));
    }

    void tagIsMadeNamedAndWritten() {
        // A new tag needs a group to be written to, so nothing is added while all are shown.
        manager().wf_islem("Ekle");
        QCOMPARE(tags().rowCount(), 3);  // not while all groups are shown
        choose("Çile");
        manager().wf_islem("Ekle");
        // The number is provisional: 2 although the group was empty, and 1 in the file once the
        // tag has a name.
        QCOMPARE(tags().number(1, "no"), 2);
        const int colour = tags().number(1, "renk");
        // Red, green and blue must each be above zero, with nothing beyond 24 bits. 255 would
        // fail, as two of its three parts are zero.
        QVERIFY((colour & 0xff) && (colour & 0xff00) && (colour & 0xff0000) && colour < 0x1000000);
        QVERIFY(type(1, "  İhlas, \"Iman\"  "));
        QCOMPARE(
            folder_.read("etiketler/Çile.csv"),
            QStringLiteral("1,%1,İhlas   Iman,Çile.csv,ihlas   ıman\r\n").arg(colour).toUtf8());
        // For the search, letters with a circumflex count as plain ones.
        QVERIFY(type(1, "Âlî nûr"));
        QCOMPARE(tags().text(1, "ad_arama"), QString("ali nur"));
    }

    void namesAreNotTakenTwiceNorEmpty() {
        choose("aile Hukuku");
        const QByteArray before = folder_.read("etiketler/aile Hukuku.csv");
        Answers answers;
        // Spaces at the ends are trimmed and letters compared the Turkish way, where İ and i are
        // one letter, so this is Miras again.
        QVERIFY(!type(1, " MİRAS "));
        QCOMPARE(answers.texts(), QStringList("Uyarı: Bu etiket zaten var."));
        QCOMPARE(folder_.read("etiketler/aile Hukuku.csv"), before);
        // Row 2 is Miras itself, and a tag does not clash with its own name.
        QVERIFY(type(2, "MİRAS"));
        // The comma becomes a space and is trimmed away, which leaves an empty name.
        QVERIFY(!type(1, " , "));
        QCOMPARE(answers.texts().last(), QString("Uyarı: Boş Etiket Giremezsiniz."));
        QCOMPARE(column(tags(), "ad"), QString("Nikah MİRAS"));

        // Only a tag that is still new goes.
        manager().wf_islem("Ekle");
        QVERIFY(!type(tags().currentRow(), " "));
        QCOMPARE(column(tags(), "ad"), QString("Nikah MİRAS"));
    }

    // A verse that carries the colour of a nameless tag would point to nothing if the tag were
    // dropped. So giving it to a verse makes it lasting: it survives a new reading of the files
    // and an empty name typed later. Both rounds check this, in its own group and in the list of
    // all.
    void tagThatIsGivenBeforeItHasANameIsKept() {
        for (const char* group : {"Çile", "<Tümü>"}) {
            choose("Çile");
            manager().wf_islem("Ekle");
            const int colour = tags().number(tags().currentRow(), "renk");
            choose(group);
            // Found by colour, because its row differs between the two lists.
            tags().setCurrentRow(tags().find(QStringLiteral("renk = %1").arg(colour)));
            manager().wf_islem("Ayeti Etiketle");
            QCOMPARE(manager().ddplb_etiket.currentText(), QString(group));
            manager().wf_grupdosyalari();
            // The name is empty, so just the group is left of the title.
            QCOMPARE(manager().tagTitle(colour), QString(" [Çile]"));

            choose("Çile");
            // The first answer closes the message about the empty name, the second declines the
            // removal.
            const Answers no{1, 2};
            tags().setCurrentRow(tags().find(QStringLiteral("renk = %1").arg(colour)));
            QVERIFY(!type(tags().currentRow(), " "));
            manager().wf_islem("Çıkart");
            QCOMPARE(no.asked.size(), 2);
            QCOMPARE(manager().tagTitle(colour), QString(" [Çile]"));
        }
        VerseNotes(verses().table(), verses().currentRow()).removeAllTags();
    }

    void doubleClickOnANameFindsItsVerses() {
        tag(3, 18, {255});
        QVERIFY(edit("Aile"));
        // The first press opens the name for typing, and the second one falls into that field.
        QTest::mouseClick(tags().viewport(), Qt::LeftButton, {}, {60, 45});
        auto* editor = tags().findChild<QLineEdit*>();
        QVERIFY(editor);
        QTest::mouseDClick(editor, Qt::LeftButton);
        // A search for one tag shows the verses without a label, hence the space at the end.
        QCOMPARE(view(), QStringList("3:18 "));
        QVERIFY(type(1, "Nine"));
        QCOMPARE(mainWindow().panes.dw_etiket_popup.text(1, "ad"), QString("Nine [Aile]"));
        Answers answers;
        QVERIFY(!type(1, ""));
        // The refused name must not reach the pane of the main window either.
        QCOMPARE(mainWindow().panes.dw_etiket_popup.text(1, "ad"), QString("Nine [Aile]"));
        VerseNotes(verses().table(), 1).removeAllTags();
    }

    // A click on the colour gives the tag to the verse, so letters typed after it must not change
    // a name, and the menu command that follows must not take the tag away again.
    void clickOnTheColourEditsNothing() {
        QVERIFY(edit("aile Hukuku"));
        const Answers answers;
        // The row whose name is open for typing, and another one
        for (const int row : {1, 2}) {
            click(tags(), row, "renk");
            keys("x ");
            manager().wf_islem("Ayeti Etiketle");
            QCOMPARE(column(tags(), "ad"), QString("Nikah Miras"));
        }
        VerseNotes notes(verses().table(), verses().currentRow());
        QCOMPARE(notes.tags(), (QList<int>{16711680, 65280}));
        notes.removeAllTags();

        // A click on the name, by contrast, opens it for typing, and acceptText() stores what was
        // typed.
        click(tags(), 2, "ad");
        keys("Vasiyet");
        QVERIFY(tags().acceptText());
        QCOMPARE(column(tags(), "ad"), QString("Nikah Vasiyet"));
    }

    void nothingTypedIsLost() {
        QVERIFY(edit("Çile"));
        Answers answers;
        // The first Return makes a row, the second accepts Sabir and makes the next. The third
        // offers sabir, which differs just in its capital and is refused; its row stays open, so
        // there are two.
        keys("\rSabir\rsabir\r");
        QCOMPARE(answers.texts(), QStringList("Uyarı: Bu etiket zaten var."));
        QCOMPARE(tags().rowCount(), 2);

        // After a click below the rows
        QTest::mouseClick(manager().windowHandle(), Qt::LeftButton, {}, {100, 200});
        keys("Umut");
        // The command first has to accept the name that is still being typed, or the verse would
        // show a tag without one.
        manager().wf_islem("Ayeti Etiketle");
        QCOMPARE(mainWindow().panes.dw_etiket_popup.text(1, "ad"), QString("Umut [Çile]"));
        VerseNotes(verses().table(), verses().currentRow()).removeAllTags();

        keys("\rVefa");
        // Closing must save the open field as well. The file is awaited, since it need not be
        // written by the time this call returns.
        manager().requestClose();
        QTRY_VERIFY(folder_.read("etiketler/Çile.csv").contains("Vefa"));
        QCOMPARE(column(tags(), "ad"), QString("Sabir Umut Vefa"));
    }

    // The new tag takes the place of the current one and the rest move down by one. Reading the
    // groups anew must give the same order, so the numbers have to be kept as well.
    void newTagStandsInFrontOfTheCurrentOne() {
        choose("aile Hukuku");
        tags().setCurrentRow(1);
        manager().wf_islem("Ekle");
        QVERIFY(type(tags().currentRow(), "Mehir"));
        manager().wf_grupdosyalari();
        QCOMPARE(column(tags(), "ad"), QString("Mehir Nikah Miras"));
        QCOMPARE(column(tags(), "no"), QString("1 2 3"));
    }

    void removingATagAsksAndWrites() {
        choose("aile Hukuku");
        tag(2, 5, {16711680});
        // The first question is declined, the second agreed to.
        Answers answers{2, 1};
        manager().wf_islem("Çıkart");
        QCOMPARE(tags().rowCount(), 2);
        manager().wf_islem("Çıkart");
        QCOMPARE(answers.texts().last(), QString("UYARI: 'Nikah' Etiketini silecek misiniz ?"));
        // Miras keeps its number 2 and now carries the name of its own file. The verse below keeps
        // the colour of the removed tag.
        QCOMPARE(folder_.read("etiketler/aile Hukuku.csv"),
                 QByteArray("2,65280,Miras,aile Hukuku.csv,miras\r\n"));
        VerseNotes notes(verses().table(), VerseNumber{2, 5});
        QCOMPARE(notes.tags(), QList<int>{16711680});
        notes.removeAllTags();
    }

    void aQuestionLeavesTheKeyboardInTheList() {
        QVERIFY(edit("aile Hukuku"));
        click(tags(), 2, "ad");
        // The command waits inside the question, so whatever closes it must be queued beforehand;
        // it runs in the question's own event loop.
        QTimer::singleShot(0, [] {
            QWidget* question = QApplication::activeModalWidget();
            QVERIFY(comesToFront(question));
            question->close();
        });
        manager().wf_islem("Çıkart");
        QVERIFY(comesToFront(&manager()));
        // In the list the key moves from row 2 to row 1. Had the drop-down got the keyboard, the
        // group would have changed instead.
        QTest::keyClick(manager().windowHandle(), Qt::Key_Up);
        QCOMPARE(manager().ddplb_etiket.currentText(), QString("aile Hukuku"));
        QCOMPARE(tags().currentRow(), 1);
    }

    // While the question about Nikah is open, the current row moves and the order is turned round.
    // Agreeing must still remove Nikah, so the tag has to be remembered and not its row.
    void theTagThatWasAskedAboutGoes() {
        choose("aile Hukuku");
        questions::answerWith([](const questions::Asked&) {
            tags().setCurrentRow(2);
            tags().setSort("no D");
            return 1;
        });
        // Gives the questions back even when a check fails and leaves the test early.
        const auto giveBack = qScopeGuard([] { questions::answerWith(nullptr); });
        manager().wf_islem("Çıkart");
        QCOMPARE(column(tags(), "ad"), QString("Miras"));
    }

    // Three files that cannot be read completely. Writing such a group back would lose what was
    // not understood.
    void damagedGroupIsNeverWritten_data() {
        QTest::addColumn<QByteArray>("damaged");
        QTest::newRow("a line") << QByteArray("1,255,Anne,Aile.csv,anne\r\n2,x,Baba\r\n");
        // The zeros are added as an array of their own, since a plain literal would end at the
        // first one.
        QTest::newRow("zeros") << "1,255,An" + QByteArray(2, '\0') + ",Aile.csv,anne\r\n";
        QTest::newRow("a wide letter") << QByteArray::fromHex("fffe 3100 2c00 3500 2c00 5f");
    }
    void damagedGroupIsNeverWritten() {
        QFETCH(QByteArray, damaged);
        folder_.write("etiketler/Aile.csv", damaged);
        manager().wf_grupdosyalari();
        Answers answers;
        choose("Aile");
        manager().wf_islem("Ekle");
        manager().wf_islem("Çıkart");
        // One message for choosing the group, one for adding and one for removing; each attempt is
        // refused and the bytes stay as they were.
        QCOMPARE(answers.asked.size(), 3);
        QVERIFY(answers.texts().last().startsWith("HATA: 'Aile'"));
        QCOMPARE(folder_.read("etiketler/Aile.csv"), damaged);
        QVERIFY(tags().property("datawindow", Property::ReadOnly).isTrue());
    }

    void tagThatCannotBeWrittenStays() {
        choose("Aile");
        Answers answers;
        // Without its folder the file cannot be written, whoever runs the test.
        QVERIFY(QDir().rename("etiketler", "baska"));
        QVERIFY(type(1, "Nine"));
        QCOMPARE(answers.asked.last().title, QString("HATA"));
        QVERIFY(QDir().rename("baska", "etiketler"));
        // Reading the groups again must not replace the unsaved name by the older one in the file.
        // The next change then writes normally.
        manager().wf_grupdosyalari();
        QCOMPARE(column(tags(), "ad"), QString("Nine"));
        QVERIFY(type(1, "Dede"));
        QVERIFY(folder_.read("etiketler/Aile.csv").contains("Dede"));
    }

    // saveRest() has to try the second group although the first one failed, and name both. Once
    // the folder is back the same call writes them and has nothing to report.
    void everyGroupThatStaysUnwrittenIsNamed() {
        Answers answers;
        QVERIFY(QDir().rename("etiketler", "baska"));
        for (const char* group : {"Aile", "aile Hukuku"}) {
            choose(group);
            QVERIFY(type(1, "Nine"));
        }
        const QString errors = manager().groups.saveRest();
        QVERIFY(QDir().rename("baska", "etiketler"));
        QVERIFY(errors.contains("Aile.csv") && errors.contains("aile Hukuku.csv"));
        QCOMPARE(manager().groups.saveRest(), QString());
        QVERIFY(folder_.read("etiketler/Aile.csv").contains("Nine"));
    }

    // The file differs from what was read, so writing would destroy the other program's change.
    // The user's version moves to a new group, Aile (2), which becomes the chosen one. The second
    // name goes straight there, hence a single message.
    void fileThatAnotherProgramChangedStays() {
        choose("Aile");
        const QByteArray theirs = "1,255,Anne,,\r\n2,77,Baba,,\r\n";
        folder_.write("etiketler/Aile.csv", theirs);
        Answers answers;
        QVERIFY(type(1, "Nine"));
        QVERIFY(type(1, "Dede"));
        QCOMPARE(answers.asked.size(), 1);
        QVERIFY(answers.texts().last().contains("'Aile (2)'"));
        QCOMPARE(folder_.read("etiketler/Aile.csv"), theirs);
        QCOMPARE(manager().ddplb_etiket.currentText(), QString("Aile (2)"));
        QVERIFY(folder_.read("etiketler/Aile (2).csv").contains("Dede"));
        // The tag that the other program added has been read as well.
        QCOMPARE(manager().tagTitle(77), QString("Baba [Aile]"));
    }

    // The chosen group no longer has its file, so it is written again under its own name. Ev is
    // then a group of its own with the old content, and both exist side by side.
    void fileThatAnotherProgramRenamedIsWrittenAnew() {
        choose("Aile");
        QVERIFY(QFile::rename("etiketler/Aile.csv", "etiketler/Ev.csv"));
        Answers answers;
        QVERIFY(type(1, "Nine"));
        QCOMPARE(answers.asked.size(), 1);
        QVERIFY(folder_.read("etiketler/Aile.csv").contains("Nine"));
        choose("Ev");
        QCOMPARE(column(tags(), "ad"), QString("Anne"));
    }

    // The ending is in capitals. Changes must go back to that very file, not to a second one in
    // small letters, and the name counts as taken for a new group.
    void groupKeepsTheNameOfItsFile() {
        folder_.write("etiketler/Eski.CSV", "1,7,Anne,,\r\n");
        manager().wf_grupdosyalari();
        choose("Eski");
        QVERIFY(type(1, "Nine"));
        QVERIFY(folder_.read("etiketler/Eski.CSV").contains("Nine"));
        Answers no{2};
        QVERIFY(!addGroup("Eski"));
    }

    void turkishFileOfAnotherProgramIsRead() {
        // The byte DE alone is not valid UTF-8 and has to be read as the Turkish Ş. The literal is
        // split there because the a behind it would otherwise count as another hex digit.
        folder_.write("etiketler/Eski.csv",
                      "1,255,\xDE"
                      "akir,Eski.csv,\n");
        manager().wf_grupdosyalari();
        choose("Eski");
        QCOMPARE(tags().text(1, "ad"), QString("Şakir"));
    }

    void groupsAreAddedAndRemoved() {
        Answers no{2};
        QVERIFY(!addGroup("  "));
        // Names that would lead out of the folder, that some systems do not allow for files, or
        // that mean all groups.
        for (const char* name : {"../disari", "a\\b", "<Tümü>", "a:b"}) {
            QVERIFY(!addGroup(name));
            QCOMPARE(no.texts().last(), QString("HATA: Dosya oluşturulamadı."));
        }
        QVERIFY(!addGroup("Aile"));
        // A group that exists is not replaced by an empty one.
        QVERIFY(!folder_.read("etiketler/Aile.csv").isEmpty());

        // The spaces are trimmed and the apostrophe stays. The new group is chosen at once, and
        // after its removal the list goes back to all groups.
        QVERIFY(addGroup(" Kur'an "));
        QCOMPARE(manager().is_aktif_etiket_dosyasi, QString("Kur'an.csv"));
        QCOMPARE(manager().ddplb_etiket.currentText(), QString("Kur'an"));
        QCOMPARE(tags().rowCount(), 0);
        Answers yes;
        manager().wf_islem("Grup Çıkart");
        QCOMPARE(yes.texts(), QStringList("UYARI: 'Kur'an.csv' Etiket Grubunu silecek misiniz ?"));
        QVERIFY(!QFile::exists("etiketler/Kur'an.csv"));
        QCOMPARE(manager().ddplb_etiket.currentText(), QString("<Tümü>"));
    }

    // The search begins behind the current row and goes on from the top. From row 1, KUR'A finds
    // row 3 and then row 1 again. Rows 1 and 3 have no search name in the file and are still
    // found. A text that is not there, or an empty one, leaves the row alone.
    void searchGoesRound() {
        folder_.write("etiketler/Çile.csv",
                      "1,1,Kur'an,,\r\n2,2,Âdem Irmağı,,adem\r\n3,3,kur'a,,\r\n");
        manager().wf_grupdosyalari();
        choose("Çile");
        const auto search = [](const char* text) {
            manager().sle_ara.setText(text);
            QTest::keyClick(&manager().sle_ara, Qt::Key_Return);
            return tags().currentRow();
        };
        QCOMPARE(search("KUR'A"), 3);
        QCOMPARE(search("KUR'A"), 1);
        QCOMPARE(search("adem"), 2);
        QCOMPARE(search("kur"), 3);
        QCOMPARE(search("ırmağı"), 2);
        QCOMPARE(search("yok"), 2);
        QCOMPARE(search(""), 2);
        // Typing a letter does not search yet; that waits for Return.
        QTest::keyClick(&manager().sle_ara, Qt::Key_K);
        QCOMPARE(tags().currentRow(), 2);
    }

    void letterViewActsOnTheTagThatIsSeen() {
        QVERIFY(edit("<Tümü>"));
        manager().wf_islem("Alfabetik Gruplama");
        QVERIFY(manager().dw_2.hasFocus() && !tags().isShown());
        QCOMPARE(column(manager().dw_2, "ad"), QString("Anne Miras Nikah"));
        manager().sle_ara.setText("nik");
        // The down key searches as Return does: Nikah is row 3 in this order.
        QTest::keyClick(&manager().sle_ara, Qt::Key_Down);
        QCOMPARE(manager().dw_2.currentRow(), 3);
        // Row 2 is Miras here but Nikah in the hidden list, so the colour shows which of the two
        // lists was used.
        manager().dw_2.clicked.raise({0, 0, 2, "renk"});
        VerseNotes notes(verses().table(), verses().currentRow());
        QCOMPARE(notes.tags(), QList<int>{65280});
        QCOMPARE(mainWindow().panes.dw_etiket_popup.text(1, "ad"), QString("Miras [aile Hukuku]"));
        notes.removeAllTags();
        manager().wf_islem("Alfabetik Gruplama");
        QCOMPARE(column(tags(), "ad"), QString("Anne Nikah Miras"));
    }

    // The view holds a copy of a verse for each of its tags in the group, in the order of the
    // tags. These copies must not get into the saved file or stay in the table once the view is
    // left.
    void groupViewListsVersesTagByTagAndLeavesNothing() {
        tag(2, 5, {255, 65280, 16711680});
        tag(3, 18, {65280});
        tag(1, 1, {65280, 16711680});
        // The number ends in 65280 but is another colour, so 4:4 must not appear under Miras.
        tag(4, 4, {1665280});
        // Saved before the view is made, as the measure for the later comparisons.
        mainWindow().wf_islem("Kaydet");
        const QByteArray saved = folder_.read("dederev.csv");
        QVERIFY(saved.contains("|65280|16711680"));

        choose("aile Hukuku");
        manager().wf_islem("Gruba Göre Filtrele");
        QCOMPARE(view(),
                 QStringList({"1:1 Nikah", "2:5 Nikah", "1:1 Miras", "2:5 Miras", "3:18 Miras"}));
        QCOMPARE(column(mainWindow().suras.dw_sure, "meal"),
                 QString("Nikah Nikah Miras Miras Miras"));
        QCOMPARE(verses().property("t_baslik", Property::Text).text(), QString("aile Hukuku"));
        QVERIFY(mainWindow().ib_grup_ara);

        // What is noted on a row of the view is noted on the verse.
        verses().clicked.raise({0, 0, 4, "yildiz"});
        // Rows 2 and 4 are both 2:5, so the star shows on both; the second click takes it off
        // again.
        QCOMPARE(column(verses(), "yildiz_secim"), QString("0 1 0 1 0"));
        verses().clicked.raise({0, 0, 4, "yildiz"});
        mainWindow().wf_islem("Kaydet");
        QCOMPARE(folder_.read("dederev.csv"), saved);

        for (const char* way : {"Normal Görünüme Dön", "Etikete Göre Filtrele", "Seçtiklerim"}) {
            manager().wf_islem("Gruba Göre Filtrele");
            mainWindow().wf_islem(way);
            manager().wf_islem(way);
            // 6236 is the number of verses, so no copy is left.
            QCOMPARE(verses().table().recordCount(), 6236);
        }
        choose("<Tümü>");
        manager().wf_islem("Gruba Göre Filtrele");
        // Over all groups a verse stands once and without a label. 4:4 is missing because no group
        // has its colour.
        QCOMPARE(view(), QStringList({"1:1 ", "2:5 ", "3:18 "}));
        choose("Çile");
        manager().wf_islem("Gruba Göre Filtrele");
        mainWindow().wf_islem("Kaydet");
        QCOMPARE(folder_.read("dederev.csv"), saved);
    }

    // Tag 778 has no name but still makes a section of its own. 5:6 therefore stands in rows 1 and
    // 3, so the two lists must follow each other by row: its verse number alone would not tell
    // which one is meant.
    void versesOfATagWithoutANameAreFoundInBothLists() {
        folder_.write("etiketler/Çile.csv", "1,777,Sabır,,\r\n2,778,,,\r\n");
        manager().wf_grupdosyalari();
        tag(5, 5, {778});
        tag(5, 6, {777, 778});
        choose("Çile");
        manager().wf_islem("Gruba Göre Filtrele");
        QCOMPARE(view(), QStringList({"5:6 Sabır", "5:5 ", "5:6 "}));
        verses().setCurrentRow(3);
        QCOMPARE(suras().currentRow(), 3);
        suras().setCurrentRow(2);
        QCOMPARE(verses().currentRow(), 2);
        for (const int ayet : {5, 6})
            VerseNotes(verses().table(), VerseNumber{5, ayet}).removeAllTags();
    }

    void verseStandsOnceUnderEachOfManyTags() {
        QByteArray group;
        // More than nine tags show whether the order is by number; as text, 10 would come before
        // 2.
        for (int i = 1; i <= 13; ++i) {
            group += QString("%1,%2,E%1,,\r\n").arg(i).arg(1000 + i).toUtf8();
            tag(114, 6, {1000 + i});
        }
        folder_.write("etiketler/Çile.csv", group);
        manager().wf_grupdosyalari();
        choose("Çile");
        manager().wf_islem("Gruba Göre Filtrele");
        QCOMPARE(column(verses(), "grup_sira"), QString("1 2 3 4 5 6 7 8 9 10 11 12 13"));
        QCOMPARE(mainWindow().suras.dw_sure.describe("compute_1.visible"), QString("0"));
        // The totals go with the view, whatever is done in the tag window.
        manager().wf_islem("Grup");
        QCOMPARE(mainWindow().suras.dw_sure.describe("compute_1.visible"), QString("0"));
        mainWindow().wf_islem("Normal Görünüme Dön");
        QCOMPARE(mainWindow().suras.dw_sure.describe("compute_1.visible"), QString("1"));

        // The double-clicks of the tree and of the pane leave the view, with all its copies.
        for (DataWindow* list : {&manager().dw_2, &mainWindow().panes.dw_etiket_popup}) {
            // Made again in each round, since the double-click before it has left the view.
            manager().wf_islem("Gruba Göre Filtrele");
            list->doubleClicked.raise({0, 0, 1, "ad"});
            QCOMPARE(view(), QStringList("114:6 "));
            QCOMPARE(verses().table().recordCount(), 6236);
        }
        QCOMPARE(mainWindow().uo_baslik.properties.text, QString("E13 [Çile]"));
    }

    void comparisonLeavesTheTagViewsAsTheyWere() {
        folder_.write("etiketler/Çile.csv", "1,777,Sabır,,\r\n");
        manager().wf_grupdosyalari();
        tag(5, 5, {777});
        // A compared verse keeps its label and place, which must not bring it into the group.
        mainWindow().returnToNormalView({5, 6});
        mainWindow().wf_islem("Meal Kıyaslama");
        choose("Çile");
        manager().wf_islem("Gruba Göre Filtrele");
        QCOMPARE(view(), QStringList("5:5 Sabır"));

        choose("<Tümü>");
        manager().wf_islem("Gruba Göre Filtrele");
        // The first call opens the comparison, the second goes back to the tag view. The totals
        // stay hidden in both.
        for (const char* title : {"MEAL KIYASLAMA", "Tüm Etiketler"}) {
            mainWindow().wf_islem("Meal Kıyaslama");
            QCOMPARE(viewTitle(), title);
            QCOMPARE(suras().describe("compute_1.visible"), QString("0"));
        }
    }

    // Closing only hides the window: requestClose() answers false and the window can be shown
    // again. The second round checks that it comes back at the same place.
    void closingHides() {
        for (int i = 0; i < 2; ++i) {
            manager().setShown(true);
            // With an outer width of 5192, for example, 3200 units are left over and the window
            // starts at 700.
            QCOMPARE(manager().geometry().x(),
                     qRound((mainWindow().outerWidth() - 1992) * 7 / 32.0));
            QVERIFY(!manager().requestClose());
            QVERIFY(!manager().isShown());
        }
        manager().setShown(true);
        manager().setOuterSize(997, 1000);  // whole pixels
        QCOMPARE(tags().unitWidth(), 922);
        QCOMPARE(manager().sle_ara.unitY(), 750);
    }

  private:
    ProgramFolder folder_;
};

QTEST_MAIN(TestTags)
#include "tst_tags.moc"
