// Windows, controls, handlers, posted calls and keys.
#include <QApplication>
#include <QMenu>
#include <QTextEdit>
#include <QtTest>

#include "runtime/window/button.h"
#include "runtime/window/edit_mask.h"
#include "runtime/window/keys.h"
#include "runtime/window/list_box.h"
#include "runtime/window/own_look.h"
#include "runtime/window/pointer.h"
#include "runtime/window/posted.h"
#include "runtime/window/window.h"
#include "support/answers.h"
#include "support/expected_errors.h"

namespace {
// Logs its own life: the window handlers append a word to events, which the tests clear and then
// compare, order included. Its controls are children of the window and leave with it.
class w_sample : public TheWindow<w_sample> {
  public:
    w_sample() : TheWindow("w_sample", nullptr, Frame{}) {
        setWorkspace(3200, 1600);
        pb_1.place(32, 40, 320, 80);
        em_1.place(32, 200, 320, 80);
        em_2.place(32, 300, 320, 80);
    }

    Button pb_1{this, "pb_1", "Bir"};
    EditMask em_1{this, "em_1", 3}, em_2{this, "em_2", 3};
    QStringList events;
    // How many more times window_closequery says no. With 1 the first call returns 1 and refuses,
    // the next returns 0 and lets the window close; below zero it goes on allowing.
    int refusals = 0;

    // Leaves redraw off and the waiting pointer on when it throws, so that a test can see both put
    // back. The constructor does not connect it; errorEndsItsHandlerOnly does.
    void pb_1_clicked() {
        events << "clicked";
        pb_1.setRedraw(false);
        pointer::setWaiting(true);
        throw RuntimeError("row 0", 7);
    }

  protected:
    void window_open() override { events << "open"; }
    // Runs for hiding as well as for showing, so isShown has to tell which of the two it was.
    void window_show() override { events << (isShown() ? "show" : "hide"); }
    void window_activate() override { events << "activate"; }
    int window_closequery() override { return refusals-- > 0; }
    void window_close() override { events << "close"; }
};
}  // namespace

class tst_window : public QObject {
    Q_OBJECT
  private slots:
    void life() {
        QVERIFY(!the<w_sample>());
        auto& window = openWindow<w_sample>();
        QCOMPARE(the<w_sample>(), &window);
        // Opening a window that is already open gives back the same one instead of a second.
        QCOMPARE(&openWindow<w_sample>(), &window);
        window.events.clear();
        window.setShown(false);
        window.setShown(true);
        QCOMPARE(window.events, (QStringList{"hide", "show", "activate"}));

        window.refusals = 1;
        window.close();
        QVERIFY2(the<w_sample>(), "closequery refuses once");
        window.events.clear();
        window.close();
        QCOMPARE(window.events, QStringList{"close"});
        QVERIFY(!the<w_sample>());
    }

    void closedWindowOutlivesItsHandlers() {
        const QPointer<w_sample> window = &openWindow<w_sample>();
        // The posted close runs inside a yield, while the clicked handler is still on the stack.
        // The window may then be closing but must not be deleted, or the handler would return into
        // a dead button. The QPointer turns null only once the object is really gone.
        window->pb_1.clicked.connect([&] {
            post(window, [&] { window->close(); });
            for (int i = 0; i < 3; ++i)
                yield();
            QVERIFY(window && window->isClosing());
        });
        window->pb_1.click();
        QTRY_VERIFY(!window);
    }

    void closingTellsWhatIsTypedThenFallsSilent() {
        const QPointer<w_sample> parent = &openWindow<w_sample>();
        struct Child : Window {
            explicit Child(QWidget* parent) : Window("w_child", parent, Frame{}) {}
            // Would refuse if its answer counted, yet the child is closed along with its parent.
            int window_closequery() override { return 1; }
            void window_close() override { ending(); }
            std::function<void()> ending;
        };
        const QPointer<Child> child = new Child(parent);
        // Must be set before anything closes, since calling an empty std::function throws. It
        // reads em_1 of the parent, so that field must still live while the child closes.
        child->ending = [&] { parent->events << "child " + parent->em_1.text(); };
        parent->setShown(true);
        parent->activateWindow();
        parent->em_1.setFocus();
        QTRY_VERIFY(parent->em_1.hasFocus());
        QTest::keyClicks(&parent->em_1, "25");
        // Two digits leave the mask of 3 unfilled, so nothing has been signalled yet. The closing
        // itself has to bring out "typed 25".
        parent->em_1.modified.connect([&] { parent->events << "typed " + parent->em_1.text(); });
        parent->pb_1.clicked.connect([&] { parent->events << "clicked"; });
        parent->events.clear();
        // Running as a handler keeps both windows alive until the comparison is done. The child
        // hears of its end after the typed text is told and before the parent's own close, and the
        // click on the closed window adds nothing.
        handler::run({}, {}, {}, [&] {
            parent->requestClose();
            parent->pb_1.click();
            QCOMPARE(parent->events, (QStringList{"typed 25", "child 25", "close"}));
        });
        QTRY_VERIFY(!parent && !child);
    }

    void activationComesBeforeShowingReturns() {
        auto& first = openWindow<w_sample>();
        first.setShown(true);
        QVERIFY(first.events.contains("activate"));
        first.requestClose();
    }

    void errorEndsItsHandlerOnly() {
        // Has to be in place before the click, because otherwise the reported error would fail the
        // test.
        ExpectedErrors errors;
        auto& window = openWindow<w_sample>();
        window.pb_1.clicked.connect(&window, &w_sample::pb_1_clicked);
        window.pb_1.click();
        QCOMPARE(errors.reports.size(), 1);
        const ErrorReport& report = errors.reports.first();
        QCOMPARE(report.window + "." + report.object + "." + report.event, "w_sample.pb_1.clicked");
        QCOMPARE(report.text, "row 0");
        QCOMPARE(report.number, 7);
        // The exact line is not compared, so moving the throw does not break the test.
        QVERIFY(report.line > 0);
        QVERIFY2(window.pb_1.isRedrawOn(), "what the handler had switched off is on again");
        QVERIFY(!QApplication::overrideCursor());
        window.requestClose();
    }

    void postedCalls() {
        auto& window = openWindow<w_sample>();
        QStringList done;
        int value = 1;
        // Each call keeps its own copy of value, hence "1" and "2"; captured by reference, both
        // would give 2.
        post(&window, [&, value] { done << QString::number(value); });
        value = 2;
        post(&window, [&, value] { done << QString::number(value); });
        QVERIFY(done.isEmpty());
        yield();
        QCOMPARE(done, (QStringList{"1", "2"}));

        post(&window, [&] { done << "late"; });
        window.requestClose();
        // Naming DeferredDelete delivers a pending deletion here, without going back to the event
        // loop. The yield then has a call left whose window has closed; it must not run, so done
        // stays at 2. Do not use window after this.
        QCoreApplication::sendPostedEvents(&window, QEvent::DeferredDelete);
        yield();
        QCOMPARE(done.size(), 2);
    }

    void placesAreKeptInUnits() {
        auto& window = openWindow<w_sample>();
        window.pb_1.place(7, 41, 33, -4);
        QCOMPARE(window.pb_1.unitX(), 7);
        QCOMPARE(window.pb_1.unitHeight(), -4);
        // Across, these figures fit 7 pixels to 32 units: 7 units give 1.53, rounded to 2, 33 give
        // 7.2, cut to 7, and 3200 give 700. Down, 41 units come out as 10, and the negative height
        // as 0 although unitHeight still returns -4.
        QCOMPARE(window.pb_1.geometry(), QRect(2, 10, 7, 0));
        QCOMPARE(window.workspaceWidth(), 3200);
        QCOMPARE(window.width(), 700);
        window.requestClose();
    }

    void maskTakesDigitsFromTheKeyboardOnly() {
        auto& window = openWindow<w_sample>();
        window.setShown(true);
        int modified = 0;
        window.em_1.modified.connect([&] { ++modified; });
        window.em_1.setFocus();
        QTest::keyClicks(&window.em_1, "2a5");
        QCOMPARE(window.em_1.text(), "25");
        QCOMPARE(modified, 0);
        QTest::keyClick(&window.em_1, Qt::Key_Return);
        QCOMPARE(modified, 1);
        // The 5 fills the third and last place, which sends the focus on to em_2; the 7 finds no
        // room in em_1.
        QTest::keyClicks(&window.em_1, "57");
        QCOMPARE(window.em_1.text(), "255");
        QCOMPARE(window.focusWidget(), &window.em_2);

        modified = 0;
        // Text set by code does not count as typed, so leaving the field afterwards signals
        // nothing.
        window.em_1.setText(" 3-4 ");
        window.em_1.setFocus();
        window.em_2.setFocus();
        QCOMPARE(modified, 0);
        window.requestClose();
    }

    void keysThatAreDown() {
        auto& window = openWindow<w_sample>();
        window.setShown(true);
        QTest::keyPress(&window, Qt::Key_Down, Qt::ControlModifier);
        QVERIFY(keys::isDown(Qt::Key_Down));
        QTest::keyRelease(&window, Qt::Key_Down, Qt::ControlModifier);
        QVERIFY(!keys::isDown(Qt::Key_Down));
        window.requestClose();
    }

    void qtsOwnWidgetsAreLightAndTurkishOnEveryDesktop() {
        // The dark palette and the Arabic locale are set first, since useOwnLook is what has to
        // override them. Under that locale the number 1 would be written with another digit than
        // "1".
        QPalette dark(Qt::black);
        dark.setColor(QPalette::Link, Qt::cyan);
        QApplication::setPalette(dark);
        QLocale::setDefault(QLocale(QLocale::Arabic, QLocale::Egypt));
        useOwnLook();
        auto& window = openWindow<w_sample>();
        QCOMPARE(window.em_1.palette().color(QPalette::Base), Qt::white);
        QCOMPARE(window.palette().color(QPalette::WindowText), Qt::black);
        QCOMPARE(window.palette().color(QPalette::Link), Qt::blue);
        const std::unique_ptr<QMenu> menu(window.em_1.createStandardContextMenu());
        QVERIFY(menu->actions().first()->text().contains("Geri"));
        QCOMPARE(QLocale().toString(1), "1");
        window.requestClose();
    }

    void framesAreWholeBetweenThePixels() {
        useOwnLook();
        for (const int at : {1, 2, 3}) {
            QWidget window;
            window.resize(60, 60);
            QTextEdit text(&window);
            text.setGeometry(at, at, 40, 40);
            QImage image(75, 75, QImage::Format_RGB32);
            image.setDevicePixelRatio(1.25);
            window.render(&image);
            // At a ratio of 1.25 the positions 1, 2 and 3 fall on 1.25, 2.5 and 3.75 dots. Row 35
            // should cross the left and right edges and column 35 the top and bottom ones, one
            // dark dot each, so 4. A smeared or lost edge changes the sum.
            const auto isLine = [&](int x, int y) { return image.pixelColor(x, y).value() < 200; };
            int lines = 0;
            for (int i = 0; i < 75; ++i)
                lines += isLine(i, 35) + isLine(35, i);
            QCOMPARE(lines, 4);
        }
    }

    void yesHasAKey() {
        // The question blocks, so the key must come from a timer that fires inside its own event
        // loop.
        QTimer::singleShot(0, [] {
            QWidget* box = QApplication::activeModalWidget();
            QTest::keyClick(box, Qt::Key_E);
            // Closing a box that ignored the key lets ask return, so the test fails instead of
            // hanging.
            if (!QTest::qWaitFor([&] { return !box->isVisible(); }, 30000)) box->close();
        });
        QCOMPARE(questions::ask("UYARI", "Silinsin mi?", questions::Question, questions::YesNo, 2),
                 1);
    }

    void theKeyboardComesBackToWhereItWas() {
        struct Plain : Window {
            explicit Plain(QWidget* parent) : Window("w_plain", parent, Frame{}) {}
        };
        auto& window = openWindow<w_sample>();
        auto* other = new Plain(nullptr);
        auto* child = new Plain(other);
        const auto comesToFront = [](QWidget* which) {
            return QTest::qWaitFor([=] { return QApplication::activeWindow() == which; });
        };
        other->bringUp();
        window.bringUp();
        QVERIFY(comesToFront(&window));
        window.em_2.setFocus();
        window.events.clear();

        // Set before ask for the same reason: nothing after ask runs until the message is closed.
        QTimer::singleShot(0, [&] {
            QWidget* message = QApplication::activeModalWidget();
            QVERIFY(comesToFront(message));
            message->close();
        });
        questions::ask("UYARI", "Kaydedildi.");
        QVERIFY(comesToFront(&window));
        QVERIFY(window.em_2.hasFocus());
        QVERIFY2(window.events.isEmpty(), "behind a message it has not been left");

        child->bringUp();
        QVERIFY(comesToFront(child));
        // The front must go back to window, which had it before, and not to other, though that is
        // the child's parent.
        child->setShown(false);
        QVERIFY(comesToFront(&window));
        QCOMPARE(window.events, QStringList{"activate"});
        window.requestClose();
        other->requestClose();
    }

    void aWindowMayCloseUnderItsQuestion() {
        const QPointer<w_sample> window(&openWindow<w_sample>());
        window->bringUp();
        // The outer timer has the window as its context and is dropped if that dies. The inner one
        // has none, because it must still close the box when the window is gone. A yes-or-no
        // question closed without an answer gives 2.
        QTimer::singleShot(0, window, [&window] {
            window->requestClose();
            QTimer::singleShot(0, [] { QApplication::activeModalWidget()->close(); });
        });
        QCOMPARE(questions::ask("UYARI", "Silinsin mi?", questions::Question, questions::YesNo), 2);
        QTRY_VERIFY(!window);
    }

    void questionsCanBeAnsweredInAdvance() {
        // The first question takes the 2 and the second the 1, which would then serve for further
        // ones too.
        Answers answers({2, 1});
        QCOMPARE(questions::ask("UYARI", "Silinsin mi?", questions::Question, questions::YesNo, 2),
                 2);
        QCOMPARE(questions::ask("UYARI", "Yine?"), 1);
        QCOMPARE(answers.asked.first().defaultButton, 2);
        QCOMPARE(answers.texts().last(), "UYARI: Yine?");
    }
};

QTEST_MAIN(tst_window)
#include "tst_window.moc"
