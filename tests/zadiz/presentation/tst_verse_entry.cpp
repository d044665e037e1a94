// The reference box, the pick lists and the keys of the presentation's control window.
#include <QScrollBar>

#include "control_window.h"
#include "zadiz/presentation/input/reference_text.h"

namespace {
// Row 1 of this box is the input line. The rows below it hold the entered references, newest
// first.
DataWindow& reference() { return panel().entry.dw_2; }
QString inputLine() { return reference().text(1, "arama"); }

/// As fast as keys can come: nothing runs in between, unless the program sees to it.
void type(const QByteArray& text) {
    for (const char letter : text) {
        // Return has no place in the letter table, so it is mapped by hand. The other letters must
        // be ASCII.
        const int key = letter == '\n' ? int(Qt::Key_Return) : QTest::asciiToKey(letter);
        for (const auto type : {QEvent::KeyPress, QEvent::KeyRelease}) {
            // A real Return key delivers a carriage return as its text, so the newline of the test
            // string is exchanged for one.
            QKeyEvent event(type, key, {}, QString(letter == '\n' ? '\r' : letter));
            // The event goes to the window and not to the box, so Qt hands it to whatever widget
            // has the focus. A lost focus therefore shows up as missing text.
            QApplication::sendEvent(panel().windowHandle(), &event);
        }
    }
    // sendEvent returns when the key has been handled, but work that was posted meanwhile is still
    // waiting. It gets its turn here, after the last letter.
    settle();
}

constexpr auto kCtrl = Qt::ControlModifier;
// Qt marks keys of the number pad with a modifier of their own. Ctrl+6 chooses a box, while the
// same digit with this modifier does not.
constexpr auto kCtrlKeypad = Qt::ControlModifier | Qt::KeypadModifier;
}  // namespace

class TestVerseEntry : public QObject {
    Q_OBJECT

  private slots:
    // The box is cut back to one empty row, since the history would otherwise run on from test to
    // test. The check box is set again because one test unticks it. When beginAnew() fails here,
    // Qt Test skips the test function.
    void init() {
        reference().reset();
        reference().insertRow();
        panel().entry.cbx_tektikayet.setChecked(true);
        QVERIFY(operator_.beginAnew());
    }

    void whatTypingBecomes() {
        using reference_text::Answer;
        // The names are chosen to collide: "b" fits both bakara and beled, and "nas" is a whole
        // name but also the start of nasr. Neither may be completed, while "ba" leaves bakara
        // alone and is.
        const QStringList names = {"bakara", "beled", "nas", "nasr", "suara", "tegabun"};
        // Turkish letters are folded for the comparison, so "ŞÛ" finds suara. Folding alone calls
        // for no correction, as "öğüt" shows. A sign that has no place in a reference does:
        // "gü%neş" becomes "gunes". With the last flag set, letters or zeros come back as a
        // filter, but "12" and "a-" do not.
        const std::pair<reference_text::Typing, Answer> cases[] = {
            {{"b", ""}, {}},
            {{"nas", ""}, {}},
            {{"", ""}, {}},
            {{" BA", ""}, {Answer::Complete, "bakara"}},
            {{"ŞÛ", ""}, {Answer::Complete, "suara"}},
            {{"teğ", ""}, {Answer::Complete, "tegabun"}},
            {{"öğüt", ""}, {}},
            {{"gü%neş", ""}, {Answer::Correct, "gunes"}},
            {{QString("2-%5") + QChar(0xD83D), ""}, {Answer::Correct, "2-5"}},  // half an emoji
            {{"bakarak", "bakara"}, {Answer::Correct, "bakara"}},
            {{"bakara2", "bakara"}, {}},
            {{"bakara-", "bakara"}, {}},
            {{"bakar", "bakara", true}, {}},
            {{"N", "", false, true}, {Answer::Filter, "n"}},
            {{"00", "", false, true}, {Answer::Filter, "00"}},
            {{"12", "", false, true}, {}},
            {{"a-", "", false, true}, {}},
            {{"n", "", true, true}, {}},
        };
        for (const auto& [typing, answer] : cases)
            QVERIFY2(reference_text::answer(typing, names) == answer, qPrintable(typing.text));
    }

    void typedReferencesAreShownAndRemembered() {
        // Both references arrive without a pause between them. The second one has to win on the
        // screen, and both have to be remembered.
        type("2-255\n3-4\n");
        QCOMPARE(onScreen(), "1:3/" + is_aktif_sure + "-4");
        // Entering the same reference again adds no line: the column is the input line followed by
        // the two remembered references.
        type("\n");
        QCOMPARE(column(reference(), "arama"), "3-4 3-4 2-255");
        // The entry stays marked after Enter, so the next letter replaces it.
        QCOMPARE(reference().markedText(), "3-4");

        // Three rows and eighteen new ones would make 21. The list is held at 20, so 2-255 drops
        // off the end and 3-4 becomes the last row.
        for (int verse = 1; verse <= 18; ++verse)
            type("4-" + QByteArray::number(verse) + '\n');
        QCOMPARE(reference().rowCount(), 20);
        QCOMPARE(reference().text(20, "arama"), "3-4");
    }

    void nameIsCompletedAndTakesANumber() {
        // The question mark is dropped, and the number follows the name without a dash. The input
        // line keeps its small letters, while the screen shows the proper name.
        type("bada?30\n");
        QCOMPARE(inputLine(), "bada30");
        QCOMPARE(onScreen(), "1:2/Bada-30");
    }

    void searchLeavesTheKeysWithTheOperator() {
        press(Qt::Key_F1);
        // No sura is typed, so the number is taken as a verse of sura 2, which is already current.
        type("286\n");
        QCOMPARE(onScreen(), "1:2/Bada-286");
        QVERIFY(reference().hasFocus());
    }

    void typingInTheMiddleStaysThere() {
        type("2-5");
        press(Qt::Key_Home);
        // The text is examined after each letter, which must not move the cursor. If it jumped to
        // the end after the first 1, the result would be "12-51".
        type("11");
        QCOMPARE(inputLine(), "112-5");
    }

    void withoutAutomaticProjectionOnlyTheMainWindowMoves() {
        // init() has ticked the box, so this click unticks it. The setting is kept as the text
        // "false" and not as a bool.
        clickOn("cbx_tektikayet");
        QCOMPARE(gstr_settings.tektık_ayetgoster, "false");
        type("2-9\n");
        press(Qt::Key_Down);
        // The main window follows both the entry and the arrow key, and the caption in the control
        // window does too. The presentation stays empty.
        QCOMPARE(current(), "2:10");
        QCOMPARE(onScreen(), "");
        QVERIFY(panel().caption.st_ayet.text().startsWith("2/Bada-10\r\n"));
    }

    void historyIsFetchedByDoubleClickAndCannotBeChanged() {
        // The rows are now 2-8 as input, then 2-8 and 2-7 as history, so row 3 is the older one.
        type("2-7\n2-8\n");
        const QPoint older =
            reference().viewport()->mapTo(&panel(), placeOf(reference(), 3, "arama"));
        QTest::mouseClick(panel().windowHandle(), Qt::LeftButton, {}, older);
        settle();
        // The digit must land in the input line although a history row was clicked last.
        type("9");
        QTest::mouseDClick(panel().windowHandle(), Qt::LeftButton, {}, older);
        settle();
        QCOMPARE(onScreen(), "1:2/Bada-7");
        // The double click shows 2-7 but leaves the 9 in the input line. The 9 now also heads the
        // remembered references, and 2-8 and 2-7 are unchanged.
        QCOMPARE(column(reference(), "arama"), "9 9 2-8 2-7");
        QCOMPARE(reference().currentRow(), 1);
        // The 9 has to be replaced as a whole; otherwise the line would read "92-9" or "2-99".
        type("2-9");
        QCOMPARE(inputLine(), "2-9");
    }

    void whatIsTypedGoesIntoTheInputLine() {
        type("2-7\n2-8\n2-9\n");
        int verse = 10;
        // Three entries make four rows, so rows 3 and 4 exist. The sequences end on a history row,
        // on the input line, or on the same row twice.
        for (const QList<int>& rows : {QList{3}, {3, 1}, {3, 4}, {3, 3}, {3, 4, 1}}) {
            for (const int row : rows)
                clickOn("dw_2", {30, 21 * row - 9});
            // The verses run from 2-11 to 2-15, so a new value can't be mistaken for one left over
            // from the round before.
            const QByteArray typed = "2-" + QByteArray::number(++verse);
            type(typed);
            QCOMPARE(inputLine(), typed);
            type("\n");
            QCOMPARE(current(), "2:" + QString::number(verse));
        }
        QGuiApplication::clipboard()->setText("2-9");
        // 54 is row 3 again, a history row. Pasting must go to the input line and replace what
        // stands there, just as typing does.
        clickOn("dw_2", {30, 54});
        press(Qt::CTRL | Qt::Key_V);
        QCOMPARE(inputLine(), "2-9");
    }

    void suraAndVerseArePickedWithTheMouse() {
        DataWindow &suras = panel().entry.dw_sure, &numbers = panel().entry.dw_ayet_numaralar;
        clickOn("cbx_hizli_arama");
        click(suras, 2, "sure_adi");
        QCOMPARE(numbers.rowCount(), 286);
        // With a sura picked from the list, digits alone are completed with its number.
        type("12");
        QCOMPARE(inputLine(), "2-12");

        // The third number of the first line.
        clickOn("dw_ayet_numaralar", {numbers.viewport()->width() * 5 / 32, 10});
        // 5/32 of the width is the middle of the third of sixteen equal columns, hence verse 3.
        QCOMPARE(onScreen(), "1:2/Bada-3");
        QCOMPARE(reference().markedText(), "2-3");

        // A letter now filters the sura list instead of entering the input line. The verse numbers
        // are emptied with it.
        type("b");
        QCOMPARE(inputLine(), "");
        QCOMPARE(numbers.rowCount(), 0);
        QVERIFY(suras.rowCount() > 0 && suras.rowCount() < 114);
        // The main window has a sura list of its own, which the filter must leave at 114 rows.
        QCOMPARE(::suras().rowCount(), 114);
        clickOn("cbx_hizli_arama");
        QVERIFY(!suras.isVisible() && !numbers.isVisible());
        // Closing and opening the lists drops the filter, and the order is again that of the main
        // window.
        clickOn("cbx_hizli_arama");
        QCOMPARE(column(suras, "sure_no"), column(::suras(), "sure_no"));
        // This is the fourth click on the option, so it ends as it began.
        clickOn("cbx_hizli_arama");
    }

    void aClickSelectsTheEntryForTheNextOne() {
        for (const char* reference : {"2-3", "2-5"}) {
            clickOn("dw_2", {30, 12});
            // The second round would give "2-32-5" if the click only placed the cursor.
            type(reference);
            QCOMPARE(inputLine(), reference);
        }
    }

    void theMouseLeavesTheKeysWithTheReferenceBox() {
        DataWindow& numbers = panel().entry.dw_ayet_numaralar;
        clickOn("cbx_hizli_arama");
        click(panel().entry.dw_sure, 2, "sure_adi");
        // The enlarged numbers no longer fit, which brings up the scroll bar that is to be
        // clicked.
        panel().setListZoom(400);
        settle();
        const QScrollBar& bar = *numbers.verticalScrollBar();
        QVERIFY(bar.isVisible());
        const std::pair<const char*, QPoint> places[] = {
            {"dw_sure", {20, 5}},  // its heading
            {"dw_ayet_numaralar", bar.mapTo(&numbers, bar.rect().center())},
            {"dw_ayet_numaralar", {20, 1}},  // between two lines
            {"dw_ayet_numaralar", {20, 20}},
            {"vtb_altyazi_genislik", {8, 15}},  // beside the thumb
            {"htb_1", {3, 8}},
        };
        for (const auto& [control, place] : places) {
            // A double click is used because it delivers a press, a release and a second press,
            // and each of them could carry off the focus.
            QTest::mouseDClick(panel().windowHandle(), Qt::LeftButton, {},
                               panel().findChild<QWidget*>(control)->mapTo(&panel(), place));
            settle();
            QVERIFY2(reference().hasFocus(), control);
        }
        // Here the focus starts in another list, so the click has to bring it back and not merely
        // leave it alone.
        panel().media.lv_1.setFocus();
        clickOn("vtb_altyazi_genislik", {8, 15});
        QVERIFY(reference().hasFocus());
        // The zoom is put back to that of the main window, as the panel is shared by the tests.
        panel().setListZoom(mainWindow().il_kuranzoom);
        type("2-7\n");
        press(Qt::Key_Down);
        QCOMPARE(current(), "2:8");
    }

    void keys_data() {
        using Keys = QList<QKeyCombination>;
        QTest::addColumn<Keys>("keys");
        QTest::addColumn<QString>("choice");
        QTest::addColumn<QString>("seen");
        // The choice is written as view/box. What is seen lists the boxes on the screen, each with
        // its number and the verse in it.
        const auto row = [](const char* name, Keys keys, const char* choice, const char* seen) {
            QTest::newRow(name) << keys << choice << seen;
        };
        row("Enter", {Qt::Key_Enter}, "1/1", "1:2/Bada-5");
        // Two presses of F9 lead to a source that shows nothing, and a third one is back at the
        // verse, as the next row shows.
        row("Enter, no source", {Qt::Key_F9, Qt::Key_F9, Qt::Key_Return}, "1/1", "");
        row("sources", {Qt::Key_F9, Qt::Key_F9, Qt::Key_F9, Qt::Key_Return}, "1/1", "1:2/Bada-5");
        row("F3", {Qt::Key_F3}, "3/1", "1:2/Bada-5 2: 3:");
        row("F5", {Qt::Key_F5}, "1/1", "");
        // The right arrow leads from 1/1 to 2/2. F7 then changes the view and keeps box 2, and
        // view 7 shows its boxes up to that one.
        row("right, F7", {Qt::Key_Right, Qt::Key_F7}, "7/2", "1: 2:2/Bada-5");
        row("left at the start", {Qt::Key_Left}, "1/1", "");
        row("down, down, up", {Qt::Key_Down, Qt::Key_Down, Qt::Key_Up}, "1/1", "1:2/Bada-6");
        // Counting the boxes of views 1 to 4 in a row, the sixth is 3/3 and the tenth is 4/4. From
        // 3/3 the left arrow leads to 3/2.
        row("Ctrl+6, left", {kCtrl | Qt::Key_6, Qt::Key_Left}, "3/2", "");
        row("Ctrl+0", {kCtrl | Qt::Key_0}, "4/4", "");
        row("keypad digit", {kCtrlKeypad | Qt::Key_6}, "1/1", "");
        // The star steps to the next view and the slash to the one before, which from view 1 is 7.
        // The star of the main keys does nothing.
        row("keypad *", {kCtrlKeypad | Qt::Key_Asterisk}, "2/1", "");
        row("keypad /", {kCtrlKeypad | Qt::Key_Slash}, "7/1", "");
        row("main *", {kCtrl | Qt::Key_Asterisk}, "1/1", "");
    }
    void keys() {
        QFETCH(QList<QKeyCombination>, keys);
        for (const QKeyCombination key : keys)
            press(key);
        // QTEST compares with the column of the same name in the current data row.
        QTEST(chosen(), "choice");
        QTEST(onScreen(), "seen");
        QVERIFY(reference().hasFocus());
    }

    void verseStepKeepsTheFormOfTheReference() {
        press(Qt::Key_Down);
        // The step keeps the way in which the reference was written: a name with its number here,
        // and sura-verse after 2-255 was typed.
        QCOMPARE(reference().markedText(), "Bada6");
        type("2-255\n");
        press(Qt::Key_Down);
        // The history has a row below, yet Page Down must neither move the current row there nor
        // change the reference.
        press(Qt::Key_PageDown);
        QCOMPARE(reference().markedText(), "2-256");
        QCOMPARE(reference().currentRow(), 1);
    }

    void zoomKeysActOnTheActiveBox() {
        press(Qt::Key_F1);
        // The zoom is compared with its value at the start, so the test depends on no fixed zoom.
        const int before = panel().box(1).zoom();
        press(Qt::Key_F12);
        press(kCtrlKeypad | Qt::Key_Plus);
        press(Qt::Key_F11);
        QCOMPARE(panel().box(1).zoom(), before + 2);
        QVERIFY(reference().hasFocus());
    }

    void keysRestAfterAKeyAndWhileAListHasThem() {
        // On a busy machine the second key may come after the pause: then once more.
        const auto isSecondKeyLost = [] {
            panel().views.choose({1, 1});
            // Clearing the time of the last key lets F5 through at once. Ctrl+6 follows directly
            // and must be ignored, or the choice would become 3/3.
            panel().il_last_cpu = 0;
            QTest::keyClick(panel().windowHandle(), Qt::Key_F5);
            QTest::keyClick(panel().windowHandle(), Qt::Key_6, kCtrl);
            return chosen() == "1/1";
        };
        QVERIFY(QTest::qWaitFor(isSecondKeyLost, 60000));

        // While this flag is set the keys belong to a list, so F2 must not choose view 2. The
        // rollback restores the flag even when the comparison fails and returns early.
        const QScopedValueRollback typingAName(panel().media.ib_resimliste, true);
        press(Qt::Key_F2);
        QCOMPARE(chosen(), "1/1");
    }

  private:
    Operator operator_;
};

QTEST_MAIN(TestVerseEntry)
#include "tst_verse_entry.moc"
