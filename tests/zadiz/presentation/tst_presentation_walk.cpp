// An operator who presses, clicks and resizes at random.
#include <QDesktopServices>

#include "control_window.h"
#include "runtime/window/keys.h"
#include "support/answers.h"
#include "support/expected_errors.h"

class TestPresentationWalk : public QObject {
    Q_OBJECT

  public slots:
    // Swallows the address. Registered for "file", it keeps the desktop from opening folders
    // during the walk. It has to be a slot, as QDesktopServices calls it by name.
    void openFolder(const QUrl&) {}

  private slots:
    void initTestCase() { QDesktopServices::setUrlHandler("file", this, "openFolder"); }
    void cleanupTestCase() { QDesktopServices::unsetUrlHandler("file"); }

    /// WALK_STEPS and WALK_SEED make it another, longer walk.
    void nothingFailsAndNothingFreezes() {
        QVERIFY(operator_.beginAnew());
        const Answers answers;
        ExpectedErrors errors;
        gstr_settings.velu_tv_url = gstr_settings.sorvinal_url = "";
        // Without the variable the seed is 0, so that the same choices are drawn on each run.
        random_.seed(qEnvironmentVariableIntValue("WALK_SEED"));
        // Asking for fewer than 400 steps still makes 400.
        const int count = std::max(400, qEnvironmentVariableIntValue("WALK_STEPS"));
        for (int number = 1; number <= count; ++number) {
            const QString what = QString("step %1, %2: ").arg(number).arg(step());
            settle();
            QVERIFY2(errors.reports.isEmpty(), qPrintable(what + errors.reports.value(0).text));
            QVERIFY2(frozen().isEmpty(), qPrintable(what + frozen()));
            // Whatever was pressed or clicked, the presentation must not end up as the front
            // window.
            QVERIFY2(Window::front() != &presentation(), qPrintable(what));
        }
    }

  private:
    template <class List>
    auto anyOf(const List& list) {
        // bounded(n) gives 0 to n - 1, so the list must not be empty.
        return *(list.begin() + random_.bounded(int(list.size())));
    }
    QPoint anyPoint(const QWidget& widget) {
        return {random_.bounded(widget.width()), random_.bounded(widget.height())};
    }

    /// A widget that does not paint.
    static QString frozen() {
        // An unnamed widget is reported too, since "of " alone is not empty.
        for (const QWidget* widget : QApplication::allWidgets())
            if (widget->isVisible() && !widget->updatesEnabled())
                return "of " + widget->objectName();
        return {};
    }

    QKeyCombination anyKey() {
        using namespace Qt;
        static const QList<Key> keys = {
            Key_Return, Key_Enter, Key_Escape, Key_Tab,  Key_Backspace, Key_Delete,   Key_Space,
            Key_Left,   Key_Right, Key_Up,     Key_Down, Key_PageUp,    Key_PageDown, Key_Home,
            Key_F1,     Key_F2,    Key_F3,     Key_F4,   Key_F7,        Key_F9,       Key_F11,
            Key_F12,    Key_0,     Key_2,      Key_5,    Key_9,         Key_Minus,    Key_Plus,
            Key_Slash,  Key_B,     Key_F,      Key_P,    Key_Z,         Key_Asterisk, Key_QuoteDbl};
        // Three of the six entries are NoModifier, so about half of the keys come without one.
        static const QList<KeyboardModifiers> held = {
            NoModifier,    NoModifier,      NoModifier,
            ShiftModifier, ControlModifier, ControlModifier | KeypadModifier};
        return anyOf(held) | anyOf(keys);
    }

    /// Does one thing and tells which.
    QString step() {
        // An open menu would take the next click or key for itself.
        if (QWidget* menu = QApplication::activePopupWidget()) menu->close();
        // Of 20 kinds, 0 to 7 press a key, 8 to 15 click a control, 16 turns to the other windows
        // and 17 to 19 to the presentation. Kinds 0 and 1 hold a second key.
        const int kind = random_.bounded(20);
        if (kind >= 16) return kind == 16 ? useTheWindows() : useThePresentation();
        if (!panel().isShown() || !panel().isActiveWindow()) panel().bringUp();
        settle();
        if (kind >= 8) return clickAnyControl();
        // Sometimes with a second key held.
        const QKeyCombination key = anyKey();
        const Qt::Key other = kind < 2 ? anyKey().key() : Qt::Key_unknown;
        keys::setDown(other, true);
        press(key);
        keys::setDown(other, false);
        return QKeySequence(key, QKeyCombination(other)).toString();
    }

    QString clickAnyControl() {
        QList<QWidget*> controls = panel().findChildren<QWidget*>();
        // findChildren also returns widgets in windows of their own, which a click on the panel
        // would miss. An empty widget has no point for anyPoint to choose.
        controls.removeIf([](const QWidget* control) {
            return !control->isVisible() || control->window() != &panel() ||
                   control->size().isEmpty();
        });
        const QWidget& control = *anyOf(controls);
        // Name and point are taken before the click, which may delete the control.
        const QString name = control.objectName();
        const QPoint point = control.mapTo(&panel(), anyPoint(control));
        if (!panel().rect().contains(point)) return "nothing";
        // A 0, one time in five, makes it a double click. It goes to the window and not to the
        // widget, so it reaches what lies on top at that point.
        random_.bounded(5) ? QTest::mouseClick(panel().windowHandle(), Qt::LeftButton, {}, point)
                           : QTest::mouseDClick(panel().windowHandle(), Qt::LeftButton, {}, point);
        return QString("click on %1 at %2,%3").arg(name).arg(point.x()).arg(point.y());
    }

    QString useThePresentation() {
        if (!presentation().isShown()) return "nothing";
        if (presentation().hasBorder() && random_.bounded(3) == 0) {
            // From 1 x 1 up to 900 x 700.
            presentation().resize(1 + random_.bounded(900), 1 + random_.bounded(700));
            return "resizing";
        }
        const QKeyCombination key = anyKey();
        QWindow* window = presentation().windowHandle();
        QTest::mouseClick(window, Qt::LeftButton, key.keyboardModifiers(),
                          anyPoint(presentation()));
        QTest::keyClick(window, key.key(), key.keyboardModifiers());
        return "click and " + QKeySequence(key).toString() + " on the presentation";
    }

    QString useTheWindows() {
        static const QStringList commands = {
            "Ayet Büyüt",     "Slide Gösterisi (Sıralı)", "Rastgele Ayet",    "Seçtiklerim",
            "Meal Kıyaslama", "Normal Görünüme Dön",      "closing the panel"};
        const QString command = anyOf(commands);
        // The last entry is no command but closes the panel. The walk can go on because step
        // brings a hidden panel up again.
        command == commands.last() ? void(panel().requestClose()) : mainWindow().wf_islem(command);
        return command;
    }

    Operator operator_;
    // Every choice of the walk draws from this one generator, so equal seeds choose alike as long
    // as the program behaves alike.
    QRandomGenerator random_;
};

QTEST_MAIN(TestPresentationWalk)
#include "tst_presentation_walk.moc"
