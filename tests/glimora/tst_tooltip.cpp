/*
 * Tests the tooltip object through the tip window that is really on the screen. Each test gets a
 * fresh window with one control, registers tools on it, and then either moves the pointer or
 * tracks a tool so that its tip appears without one. Tips raised by the pointer need time and are
 * waited for, while tracked ones must be there as soon as the call returns.
 */
#include <QtTest>
#include <QtWidgets>

#include "glimora/tooltip/n_cst_tooltip.h"
#include "support/answers.h"
#include "support/tips.h"

namespace {
// Looks for a visible label with exactly this text. Without a tip the list is empty and the answer
// is false.
bool says(const QString& text) {
    for (const QLabel* label :
         shownTip() ? shownTip()->findChildren<QLabel*>() : QList<QLabel*>()) {
        if (label->isVisible() && label->text() == text) return true;
    }
    return false;
}
}  // namespace

class TestTooltip : public QObject {
    Q_OBJECT

  private slots:
    // Qt Test calls this before every test function. Resetting the window also deletes the control
    // of the last test, its child.
    void init() {
        window_.reset(new QWidget);
        window_->resize(300, 100);
        control_ = new Control<QWidget>(window_.get(), "control");
        control_->place(0, 0, 400, 200);
        window_->show();
        QVERIFY(QTest::qWaitForWindowActive(window_.get()));
    }

    void idsAreNeverGivenTwice() {
        Answers answers;
        n_cst_tooltip tips;
        QWidget* const widget = control_;
        QCOMPARE(tips.of_addtool(*control_, ""), 1);
        QCOMPARE(tips.of_addtool(*control_, ""), 2);
        QCOMPARE(tips.of_addtool(widget, ""), 1);
        QCOMPARE(tips.of_addtool(nullptr, ""), -1);
        // The refusal is told to the user as well as returned.
        QCOMPARE(answers.texts(),
                 QStringList{"Error: Cannot register object in the toolwindow control!"});
        // Neither a refused tool nor a removed one counts as registered.
        QCOMPARE(tips.of_addtool(nullptr, ""), -1);
        tips.of_removetool(widget, 1);
        tips.of_removetool(widget, 2);
        // Tools 1 and 2 are gone, but their numbers are not handed out again.
        QCOMPARE(tips.of_addtool(widget, ""), 5);
    }

    void appearsWhereThePointerRests() {
        n_cst_tooltip tips;
        const int id = tips.of_addtool(*control_, "");
        tips.of_updatetiprect(control_, id, QRect(0, 0, 40, 40));
        tips.of_settiptext(control_, id, "Tefsir & <b>");

        // The pointer first rests on the control but outside the 40 pixel square, so that the next
        // move really enters the tool.
        QTest::mouseMove(window_->windowHandle(), QPoint(60, 10));
        QTest::mouseMove(window_->windowHandle(), QPoint(20, 10));
        QTRY_VERIFY(says("Tefsir & <b>"));
        QVERIFY(window_->screen()->geometry().contains(shownTip()->geometry()));
        QTest::mouseMove(window_->windowHandle(), QPoint(60, 10));
        QTRY_VERIFY(!shownTip());
    }

    void isShownAndDressedByCode() {
        n_cst_tooltip tips;
        const int id = tips.of_addtool(*control_, "Metin");
        tips.of_settiptitle(n_cst_tooltip::tti_warning, "Başlık");
        // Red is in the lowest byte, so this is the red that the grabbed tip shows below.
        tips.of_settipbkcolor(0x0000ff);
        tips.of_settiptextcolor(0xffffff);
        tips.of_settipposition(30, 40);
        tips.of_settrack(control_, id, true);
        QVERIFY(says("Metin") && says("Başlık"));
        QCOMPARE(shownTip()->pos(), QPoint(30, 40));
        QCOMPARE(shownTip()->grab().toImage().pixelColor(2, 2), QColor(Qt::red));

        tips.of_setmaxwidth(400);
        tips.of_settiptext(control_, id, QString("uzun bir metin ").repeated(20).trimmed());
        // 400 units are about 87 pixels. The limit of 110 leaves room for margins, and the height
        // shows that the text has wrapped.
        QTRY_VERIFY(shownTip()->width() < 110 && shownTip()->height() > 100);
        QTest::mouseClick(control_, Qt::LeftButton);
        // A click does not take a tracked tip away; only ending the tracking does.
        QVERIFY(shownTip());
        tips.of_settrack(control_, id, false);
        QVERIFY(!shownTip());
    }

    void aTrackedTipBelongsToItsTool() {
        n_cst_tooltip tips;
        const int other = tips.of_addtool(*control_, "Öteki"), id = tips.of_addtool(*control_, "");
        tips.of_settrack(control_, id, true);
        // A tracked tool without text has no tip yet. It appears once the text is set.
        QVERIFY(!shownTip());
        tips.of_settiptext(control_, id, "Metin");
        QVERIFY(says("Metin"));

        const int height = shownTip()->height();
        QFont large = tips.of_getfont();
        large.setPixelSize(30);
        tips.of_setfont(large);
        QTRY_VERIFY(shownTip()->height() > height + 15);

        // Ending the tracking of a tool that is not tracked must leave the other one's tip alone,
        // and so must a pointer resting on the control.
        tips.of_settrack(control_, other, false);
        restPointer(control_, {5, 5});
        QVERIFY(says("Metin"));
        tips.of_removetool(control_, id);
        QVERIFY(!shownTip());
        restPointer(control_, {5, 5});
        QVERIFY(says("Öteki"));
        // The control is about 87 pixels wide, so 200 is beside it, and relaying has to notice
        // that the pointer has left.
        QCursor::setPos(control_->mapToGlobal(QPoint(200, 10)));
        tips.of_relaymsg(control_);
        QVERIFY(!shownTip());
    }

  private:
    std::unique_ptr<QWidget> window_;
    // Owned by the window, so it is valid only until init replaces that.
    Control<QWidget>* control_ = nullptr;
};

QTEST_MAIN(TestTooltip)
#include "tst_tooltip.moc"
