// Track bars, radio buttons, check boxes, text boxes, held keys, and the windows of a presentation.
#include <QAbstractTextDocumentLayout>
#include <QDialog>
#include <QMimeData>
#include <QTextBlock>
#include <QtTest>

#include "runtime/list/data_window.h"
#include "runtime/window/audience_window.h"
#include "runtime/window/check_box.h"
#include "runtime/window/edit_mask.h"
#include "runtime/window/keys.h"
#include "runtime/window/line_edit.h"
#include "runtime/window/radio_button.h"
#include "runtime/window/static_text.h"
#include "runtime/window/text_box.h"
#include "runtime/window/track_bar.h"
#include "support/expected_errors.h"

namespace {
// Counts activations and paint events, and paints nothing itself.
struct PlainWindow : Window {
    explicit PlainWindow(const Frame& frame = {}, QWidget* parent = nullptr)
        : Window("w_plain", parent, frame) {
        setWorkspace(2000, 1600);
    }
    void window_activate() override { ++activations; }
    void paintEvent(QPaintEvent*) override { ++paints; }
    int activations = 0, paints = 0;
};

/// Its window closes while a text is being dragged out of it.
struct DraggedBox : TextBox {
    using TextBox::TextBox;
    // Qt calls this at the start of a drag. The inner loop runs the close request while the drag
    // is under way and ends one timer round later, so anything the request has queued gets a
    // chance to run. The call after it still uses this box, which therefore must not have been
    // deleted by then.
    QMimeData* createMimeDataFromSelection() const override {
        QEventLoop untilDrop;
        QTimer::singleShot(0, [&] {
            Window::of(this)->requestClose();
            QTimer::singleShot(0, &untilDrop, &QEventLoop::quit);
        });
        untilDrop.exec();
        return TextBox::createMimeDataFromSelection();
    }
};

/// Whether it has been taken.
bool drop(QWidget& field, const QString& text) {
    // Plays the whole drag from outside: a field sees the enter event before the drop, as it would
    // from Qt.
    QMimeData content;
    content.setText(text);
    QDragEnterEvent enter({5, 5}, Qt::MoveAction, &content, Qt::LeftButton, {});
    QApplication::sendEvent(&field, &enter);
    QDropEvent drop({5, 5}, Qt::MoveAction, &content, Qt::LeftButton, {});
    QApplication::sendEvent(&field, &drop);
    // Lets reports that the field has queued run before the caller goes on.
    QCoreApplication::processEvents();
    // The source of a move deletes its text when the action comes back as MoveAction, so that is
    // what decides here.
    return drop.dropAction() == Qt::MoveAction;
}
}  // namespace

class TestControls : public QObject {
    Q_OBJECT

  private slots:
    void trackBarTellsAfterItHasMovedAndNeverForCode() {
        PlainWindow window;
        TrackBar bar(&window, "bar", Qt::Vertical, 10, 400);
        QStringList heard;
        bar.moved.connect([&](int to) { heard << "moved " + QString::number(to); });
        bar.lineStepped.connect([&] { heard << "line " + QString::number(bar.position()); });
        bar.pageStepped.connect([&] { heard << "page " + QString::number(bar.position()); });
        // Below the minimum of 10, so the bar stands at 10 and the first step leads to 11. Nothing
        // is heard of it, as code has moved the bar.
        bar.setPosition(8);
        for (const Qt::Key key : {Qt::Key_Down, Qt::Key_PageDown, Qt::Key_End})
            QTest::keyClick(&bar, key);
        // Each handler reads or receives the new position: a line is 1, a page is 10, and End is
        // told as a move to the maximum.
        QCOMPARE(heard.join(", "), "line 11, page 21, moved 400");
    }

    void radioButtonsExcludeOnlyTheirSet() {
        PlainWindow window;
        RadioSet first, second;
        RadioButton a(&window, "a", "a", first), b(&window, "b", "b", first),
            c(&window, "c", "c", second);
        int clicks = 0;
        b.clicked.connect([&] { ++clicks; });
        a.setChecked(true);
        c.setChecked(true);
        b.click();
        // The second click changes nothing but is still reported, hence two clicks at the end.
        b.click();
        QVERIFY(!a.isChecked() && b.isChecked() && c.isChecked());
        // Code may leave a set without any checked button, and this is not counted as a click.
        b.setChecked(false);
        QVERIFY(!b.isChecked());
        QCOMPARE(clicks, 2);
    }

    void thirdStateComesAfterTheTick() {
        PlainWindow window;
        CheckBox box(&window, "box", "box");
        box.setTristate();
        // A plain QCheckBox would go from unchecked to partially checked first, so the order is
        // the box's own.
        for (const auto state : {Qt::Checked, Qt::PartiallyChecked, Qt::Unchecked}) {
            box.click();
            QCOMPARE(box.checkState(), state);
        }
    }

    void lineBreakCountsAsTwoCharacters() {
        PlainWindow window;
        TextBox box(&window, "box");
        box.setText("0123456789\r\nabcdefgh");
        QVERIFY(box.find("cdef"));
        // The start is counted from 1 and the break as two: ten digits, the break and "ab" come
        // before, so it is 15 and mid needs 14.
        QCOMPARE(box.text().mid(box.selectedStart() - 1, box.selectedLength()), "cdef");
        box.selectAll();
        // 10 + 2 + 8, although a QTextDocument holds the break as a single character.
        QCOMPARE(box.selectedLength(), 20);
    }

    void urduInATextBoxIsDrawnInOneFace() {
        PlainWindow window;
        TextBox box(&window, "box");
        box.setText("2/Bakara-256\r\nدین کے معاملے میں کوئی زور زبردستی نہیں ہے");
        const QTextBlock verse = box.document()->lastBlock();
        box.document()->documentLayout()->blockBoundingRect(verse);  // lays it out
        // A glyph run has one font, so a word pieced together from fallback fonts would add a
        // second family here.
        QSet<QString> faces;
        for (const QGlyphRun& run : verse.layout()->lineAt(0).glyphRuns())
            faces << run.rawFont().familyName();
        QCOMPARE(faces.size(), 1);
    }

    void keyIsLetGoUnderAnotherName() {
        PlainWindow window;
        const auto send = [&](QEvent::Type type, Qt::Key key, Qt::KeyboardModifiers held) {
            // Both events carry scan code 16, the only thing they have in common. Where the slash
            // is Shift and 7, letting go of Shift first makes the release arrive as 7.
            QKeyEvent event(type, key, held, 16, 0, 0);
            QApplication::sendEvent(&window, &event);
        };
        send(QEvent::KeyPress, Qt::Key_Slash, Qt::ShiftModifier);
        // The same key on the keypad is told apart and is not down.
        QVERIFY(keys::isDown(Qt::Key_Slash) && !keys::isDown(Qt::Key_Slash, keys::Keypad));
        send(QEvent::KeyRelease, Qt::Key_7, {});
        QVERIFY(!keys::isDown(Qt::Key_Slash));
    }

    void aKeyLetGoInADialogIsNotHeldAfterwards() {
        struct Asking : QWidget {
            using QWidget::QWidget;
            // Opens a dialog while the key is still pressed, so the release would go to the dialog
            // and not to this window. The state is noted before that, as exec returns only after
            // the dialog has closed.
            void keyPressEvent(QKeyEvent* event) override {
                QDialog question(window());
                QTimer::singleShot(0, &question, &QDialog::accept);
                wasDown = keys::isDown(Qt::Key_P);
                question.exec();
                event->ignore();
            }
            bool wasDown = false;
        };
        PlainWindow window;
        Asking control(&window);
        window.bringUp();
        QVERIFY(QTest::qWaitForWindowActive(&window));
        control.setFocus();
        // Sent to the window handle, so the press takes the way of a real one. No release follows:
        // coming back from the dialog alone must clear the key.
        QTest::keyPress(window.windowHandle(), Qt::Key_P);
        QVERIFY(control.wasDown);
        QVERIFY(!keys::isDown(Qt::Key_P));
    }

    void handlersMeetNoHalfHiddenControl() {
        PlainWindow window;
        QWidget elsewhere(&window);
        StaticText panel(&window, "panel");
        panel.place(0, 0, 1000, 800);
        LineEdit field(&panel, "field"), other(&window, "other");
        QStringList heard;
        // Notes with each report whether the panel could be seen at that moment, which shows if a
        // handler ran halfway through the change.
        const auto tell = [&](const QString& what) {
            heard << what + (panel.isVisible() ? " seen" : " hidden");
        };
        field.modified.connect([&] { tell("modified"); });
        field.lostFocus.connect([&] { tell("lost"); });
        other.gotFocus.connect([&] { tell("got"); });
        window.bringUp();
        QVERIFY(QTest::qWaitForWindowActive(&window));
        // The expected reports show the final state: a disabled panel is still seen, while hiding
        // it or giving it a new parent hides it. The other field never reports the focus.
        const std::pair<std::function<void()>, const char*> ways[] = {
            {[&] { panel.setEnabled(false); }, "modified seen, lost seen"},
            {[&] { panel.setShown(false); }, "modified hidden, lost hidden"},
            {[&] { panel.setParent(&elsewhere); }, "modified hidden, lost hidden"}};
        for (const auto& [takeAway, reports] : ways) {
            panel.setEnabled(true);
            panel.setShown(true);
            field.setFocus();
            // Without a change there would be no modified report to wait for.
            QTest::keyClicks(&field, "x");
            heard.clear();
            takeAway();
            // Nothing may be told inside the call itself. The reports come from the event loop,
            // when the change is complete.
            QCOMPARE(heard, QStringList());
            QTRY_COMPARE(heard.join(", "), reports);
            // Nor does the other field get the keyboard after a dialog.
            QDialog question(&window);
            QTimer::singleShot(0, &question, &QDialog::accept);
            question.exec();
            window.activateWindow();
            // The keyboard must rest on the window itself and not move on to the next field that
            // could take it.
            QTRY_COMPARE(QApplication::focusWidget(), &window);
        }
    }

    void anEmptyClipboardCanBePasted() {
        PlainWindow window;
        TextBox box(&window, "box");
        QGuiApplication::clipboard()->clear();
        // There is nothing to insert, and the box must come through this unchanged, so that the
        // next paste gives just "word".
        QTest::keyClick(&box, Qt::Key_V, Qt::ControlModifier);
        QGuiApplication::clipboard()->setText("word");
        QTest::keyClick(&box, Qt::Key_V, Qt::ControlModifier);
        QCOMPARE(box.text(), "word");
    }

    void focusIsToldInItsOrder() {
        PlainWindow window;
        LineEdit first(&window, "first"), second(&window, "second");
        QString owner;
        first.lostFocus.connect([&] { owner = "none"; });
        second.gotFocus.connect([&] { owner = "second"; });
        window.bringUp();
        QVERIFY(QTest::qWaitForWindowActive(&window));
        first.setFocus();
        // Hiding the field takes its focus, and the report of that may still be waiting when the
        // second field gets the focus. If it came last, the owner would end up as "none".
        first.setShown(false);
        second.setFocus();
        QCoreApplication::processEvents();
        QCOMPARE(owner, "second");
    }

    void aFieldThatTakesTheFocusBackHasIt() {
        PlainWindow window;
        LineEdit field(&window, "field"), other(&window, "other");
        bool isOwner = false;
        field.gotFocus.connect([&] { isOwner = true; });
        field.lostFocus.connect([&] { isOwner = false; });
        // Takes the focus back while the field is just losing it. Whatever is reported on the way,
        // the last word must agree with where the focus really is.
        field.modified.connect([&] { field.setFocus(); });
        window.bringUp();
        QVERIFY(QTest::qWaitForWindowActive(&window));
        field.setFocus();
        QTest::keyClicks(&field, "x");
        other.setFocus();
        QVERIFY(field.hasFocus());
        QVERIFY(isOwner);
        // The text has not changed since, so modified does not interfere and this time the focus
        // goes.
        other.setFocus();
        QVERIFY(!isOwner);
    }

    void aDroppedWordIsReported() {
        PlainWindow window;
        TextBox box(&window, "box");
        LineEdit line(&window, "line");
        EditMask digits(&window, "digits", 3);
        QStringList heard;
        box.modified.connect([&] { heard << box.text(); });
        line.modified.connect([&] { heard << line.text(); });
        digits.modified.connect([&] { heard << digits.text(); });
        window.bringUp();
        QVERIFY(QTest::qWaitForWindowActive(&window));
        // The box is a scroll area, whose drops arrive at its viewport, while the two other fields
        // take them directly.
        QVERIFY(drop(*box.viewport(), "a") && drop(line, "b") && drop(digits, "12"));
        // Taken, it would be gone from where it came from.
        QVERIFY(!drop(digits, "34") && !drop(digits, "c"));
        // Moves the focus away from the mask, so its report cannot still be waiting for that. The
        // refused drops must have left no trace in the list.
        box.setFocus();
        QTRY_COMPARE(heard.join(' '), "a b 12");
    }

    void aWindowThatClosesDuringADragWaitsForTheDrop() {
        // The window is made on the heap because it deletes itself after closing. The QPointer
        // then turns null, and that is what the test waits for.
        const QPointer<Window> window = new PlainWindow;
        auto* box = new DraggedBox(window, "box");
        box->place(0, 0, 1000, 400);
        box->setText("word");
        box->selectAll();
        window->bringUp();
        // The cursor stands at the end of the selected word, so 5 pixels to its left is inside the
        // selection. A press there starts a drag, where one outside would start a new selection.
        const QPoint word = box->cursorRect().center() - QPoint(5, 0);
        QTest::mousePress(box->viewport(), Qt::LeftButton, {}, word);
        // 40 pixels are well beyond the distance at which Qt begins a drag.
        QTest::mouseMove(box->viewport(), word + QPoint(0, 40));
        QTRY_VERIFY(!window);
    }

    void questionsNeverBelongToTheAudience() {
        struct Audience : AudienceWindow {
            Audience() : AudienceWindow("w_audience", nullptr, Frame{}) {}
        } audience;
        PlainWindow reader, panel;
        reader.bringUp();
        panel.bringUp();
        audience.bringUp();
        // The audience window is the last brought up and now the active one too, and still the
        // front window must be the panel.
        QTest::mouseClick(audience.windowHandle(), Qt::LeftButton);
        QVERIFY(QTest::qWaitForWindowActive(&audience));
        QCOMPARE(Window::front(), &panel);
        audience.setShown(false);
        QVERIFY2(QTest::qWaitForWindowActive(&panel), "the keyboard goes there, too");
        panel.setShown(false);
        // With the panel hidden, the next one in line is the reader.
        QCOMPARE(Window::front(), &reader);
    }

    /// Window managers put it in front of its parent only then.
    void aChildWindowAppearsAfterItsParent() {
        struct Appearances : QObject {
            // Notes the show events in their order and returns false, so the windows still receive
            // them.
            bool eventFilter(QObject* window, QEvent* event) override {
                if (event->type() == QEvent::Show) seen << window;
                return false;
            }
            QObjectList seen;
        } appearances;
        PlainWindow panel;
        auto* child = new PlainWindow({}, &panel);
        // Never brought up, so it must not appear along with its parent later on.
        auto* hidden = new PlainWindow({}, &panel);
        LineEdit field(child, "field");
        bool isTold = false;
        field.lostFocus.connect([&] { isTold = true; });
        panel.bringUp();
        child->bringUp();
        QVERIFY(QTest::qWaitForWindowActive(child));
        field.setFocus();
        panel.setShown(false);
        // Watched only from here, so the first appearance of the windows is not in the list.
        for (QObject* window : {&panel, child, hidden})
            window->installEventFilter(&appearances);
        // The field still counts as having the focus here, so showing the windows again could make
        // it report a loss.
        QVERIFY(field.hasFocus());
        panel.setShown(true);
        QVERIFY(!isTold);  // in the middle of that
        QCOMPARE(appearances.seen, (QObjectList{&panel, child}));
        // After the return the parent is the front window, although the child was shown after it.
        QCOMPARE(Window::front(), &panel);
    }

    void comingBackActivatesAgain() {
        PlainWindow window;
        QWidget other;
        window.bringUp();
        QVERIFY(QTest::qWaitForWindowActive(&window));
        other.show();
        other.activateWindow();
        QVERIFY(QTest::qWaitForWindowActive(&other));
        QCOMPARE(window.activations, 1);
        window.activateWindow();
        // The window system answers later, so the second activation is waited for. It must be told
        // each time the window comes back, not just the first time.
        QTRY_COMPARE(window.activations, 2);
    }

    void windowPaintsWhatItHasMissed() {
        PlainWindow window;
        window.setShown(true);
        QVERIFY(QTest::qWaitForWindowExposed(&window));
        window.update();
        window.setRedraw(false);
        // The update asked for above comes up here, while redrawing is off, and is lost. Switching
        // it on again must therefore cause a paint by itself, as no further update is requested.
        QCoreApplication::processEvents();
        window.paints = 0;
        window.setRedraw(true);
        QTRY_VERIFY(window.paints > 0);
    }

    void errorLeavesNoWindowFrozen() {
        PlainWindow window;
        ExpectedErrors errors;
        // The handler stops between switching the redraw off and on again. The error ends inside
        // run, which has to leave the window able to paint.
        handler::run({}, {}, {}, [&] {
            window.setRedraw(false);
            throw RuntimeError("fault");
        });
        QVERIFY(window.updatesEnabled());
    }
};

QTEST_MAIN(TestControls)
#include "tst_controls.moc"
