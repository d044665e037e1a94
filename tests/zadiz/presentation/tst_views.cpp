// The presentation's control window: its life, its views and its commands.
#include <QScreen>
#include <QScrollBar>

#include "control_window.h"
#include "glimora/toolbar/u_cst_toolbarstripbutton.h"
#include "runtime/draw/pictures.h"
#include "support/answers.h"
#include "support/expected_errors.h"
#include "zadiz/presentation/views/view_geometry.h"

namespace {
// Writes places as "x,y WxH" with a bar between them. A box that the view does not use becomes
// "-", so its position in the row still tells which box is meant.
QString text(const view_geometry::Places& places) {
    QStringList texts;
    for (const auto& place : places) {
        texts << (place ? QString::asprintf("%d,%d %dx%d", place->x(), place->y(), place->width(),
                                            place->height())
                        : "-");
    }
    return texts.join('|');
}

QList<u_cst_toolbarstripbutton*> toolbarButtons() {
    QList<u_cst_toolbarstripbutton*> buttons;
    // The buttons are picked by dynamic_cast, which goes by the C++ type and does not depend on
    // what the meta-object says.
    for (QWidget* child : panel().uo_1.findChildren<QWidget*>())
        if (auto* button = dynamic_cast<u_cst_toolbarstripbutton*>(child)) buttons << button;
    return buttons;
}

void clickToolbar(const QString& caption) {
    for (auto* button : toolbarButtons()) {
        // The caption must match exactly, case included. The click goes through the window, so a
        // button that is covered would not receive it.
        if (button->of_gettext() == caption)
            QTest::mouseClick(panel().windowHandle(), Qt::LeftButton, {},
                              button->mapTo(&panel(), button->rect().center()));
    }
    settle();
}

/// The checked views and the enlarged box numbers.
QString marked() {
    QStringList names;
    // A view button counts when it is checked, another button when its font is bold. Hidden
    // buttons are left out.
    for (const auto* button : panel().findChildren<QAbstractButton*>())
        if (button->isVisible() &&
            (button->objectName().startsWith("rb_") ? button->isChecked() : button->font().bold()))
            names << button->objectName();
    // Sorting makes the result independent of the order in which the buttons were created. The box
    // buttons come first because "cb_" sorts before "rb_".
    names.sort();
    return names.join(' ');
}
}  // namespace

class TestViews : public QObject {
    Q_OBJECT

  private slots:
    void init() { QVERIFY(operator_.beginAnew()); }

    void geometry() {
        using view_geometry::margins;
        // These margins take 70 from the width and 150 from the height: 2000x1500 leaves
        // 1930x1350.
        const auto framed = margins(false, false);
        // Halves and thirds stay unrounded until the end and are then cut towards zero. A width of
        // 51 gives 51 / 2 - 70 = -44.5, hence -44. In view 7 a third of 2999 is 999.67, so the
        // rows start at 999, 1999 and 2999. With 0 as the third number the height is divided by
        // seven instead: 1400 / 7 = 200. The margin comes off the last row, 200 - 150 = 50. In
        // view 8 the last number is the height of the upper box, leaving 900 - 700 - 25 = 175
        // below.
        const std::pair<view_geometry::Request, const char*> cases[] = {
            {{1, 1, 0, {2000, 1500}, framed, 0}, "0,0 1930x1350|-|-|-|-|-|-|-"},
            {{1, 1, 0, {2000, 1500}, margins(false, true), 0}, "0,0 1930x1435|-|-|-|-|-|-|-"},
            {{1, 3, 0, {2000, 1500}, margins(true, false), 0}, "0,0 1970x1390|-|-|-|-|-|-|-"},
            {{2, 1, 0, {51, 1000}, framed, 0}, "0,0 25x850|25,0 -44x850|-|-|-|-|-|-"},
            {{3, 1, 0, {1001, 1201}, framed, 0},
             "0,0 500x1051|500,0 430x600|500,600 430x450|-|-|-|-|-"},
            {{4, 1, 0, {1001, 1201}, framed, 0},
             "0,0 500x600|500,0 430x600|500,600 430x450|0,600 500x450|-|-|-|-"},
            {{7, 3, 5, {4001, 2999}, framed, 0},
             "0,0 3931x999|0,999 3931x999|0,1999 3931x999|0,2999 3931x999|0,3998 3931x999|"
             "0,4998 3931x999|0,5998 3931x849|-"},
            {{7, 8, 3, {4001, 2999}, framed, 0},
             "0,0 2000x999|0,999 2000x999|0,1999 2000x999|0,2999 2000x999|0,3998 2000x999|"
             "0,4998 2000x999|0,5998 2000x849|2000,0 1930x2999"},
            {{7, 8, 0, {200, 1400}, framed, 0},
             "0,0 100x200|0,200 100x200|0,400 100x200|0,600 100x200|0,800 100x200|0,1000 100x200|"
             "0,1200 100x50|100,0 30x1400"},
            {{8, 1, 0, {1030, 900}, margins(true, true), 700},
             "0,0 1000x700|0,700 1000x175|-|-|-|-|-|-"},
        };
        // The result is dereferenced unchecked, so each request in the table must be for a view
        // that exists.
        for (const auto& [request, expected] : cases)
            QCOMPARE(text(*view_geometry::places(request)), expected);
        // There is no view 5, and the answer is an empty optional and not a row of empty places.
        QVERIFY(!view_geometry::places({5, 1, 0, {2000, 1500}, framed, 0}));
    }

    // The two directions are not mirror images: right from 1/1 leads to 2/2, but left from 2/2
    // leads to 2/1 first. Boxes 2/6 and 4/5 lie outside their view. Such a choice arises when a
    // view button keeps the box, and the arrows must still lead on from it.
    void walksAndCycles() {
        // As view and box: where the right and the left arrow lead, 0 for nowhere.
        const int walks[][3] = {{11, 22, 0},  {21, 22, 11}, {22, 33, 21}, {31, 32, 22},
                                {33, 44, 32}, {41, 42, 33}, {44, 0, 43},  {71, 72, 44},
                                {77, 78, 76}, {78, 71, 77}, {81, 72, 77}, {82, 73, 81},
                                {26, 37, 25}, {45, 76, 44}};
        // Packs view and box into one number, 3 and 2 into 32, and turns "nowhere" into 0.
        const auto number = [](auto to) { return to ? to->view * 10 + to->box : 0; };
        for (const auto& [from, right, left] : walks) {
            QCOMPARE(number(view_table::nextBox({from / 10, from % 10})), right);
            QCOMPARE(number(view_table::previousBox({from / 10, from % 10})), left);
        }
        // The round is 1, 2, 3, 4, 7 and back to 1. View 8 stands outside it and steps as view 1
        // does, to 2 or 7.
        const int cycle[][3] = {{1, 2, 7}, {2, 3, 1}, {4, 7, 3}, {7, 1, 4}, {8, 2, 7}};
        for (const auto& [from, next, previous] : cycle) {
            QCOMPARE(view_table::nextView(from), next);
            QCOMPARE(view_table::previousView(from), previous);
        }
    }

    void everyControlIsWholeAndCanBeReached() {
        // The window has to fit a screen of 1366x768 with 70 left over in height.
        QVERIFY(panel().width() <= 1366 && panel().height() + 70 <= 768);
        for (auto* button : panel().findChildren<QAbstractButton*>(Qt::FindDirectChildrenOnly)) {
            if (!button->isVisible()) continue;
            const QByteArray name = button->objectName().toUtf8();
            QVERIFY2(panel().rect().contains(button->geometry()), name);
            // childAt() gives the topmost child at that point, so this fails when another control
            // covers the middle of the button.
            QVERIFY2(panel().childAt(button->geometry().center()) == button, name);
            // The sizeHint is the room that the label needs. The "cb_" buttons are exempt from
            // this check.
            if (!name.startsWith("cb_"))
                QVERIFY2(button->sizeHint().width() <= button->width(), name);
        }
        QCOMPARE(toolbarButtons().size(), 19);
        for (const auto* button : toolbarButtons()) {
            // A picture name that leads to no picture would give a null icon.
            QVERIFY(!pictures::icon(button->of_getimage()).isNull());
            QVERIFY(button->geometry().right() < panel().width());
        }
    }

    void boxButtonsChooseAndTheLayoutWaits() {
        QCOMPARE(marked(), "cb_10 rb_1");
        // The click moves the choice, and with it the active box, at once. The presentation stays
        // empty until the layout is applied from the toolbar.
        clickOn("cb_6");
        QCOMPARE(marked(), "cb_6 rb_4");
        QCOMPARE(panel().il_detaykutu, 0);
        QCOMPARE(gdw_aktif_detay, &presentation().dw_ayet_detay4);
        QCOMPARE(onScreen(), "");

        clickToolbar("Görünümü Uygula");
        // The verse goes into the fourth box, the chosen one, and the other three are laid out
        // empty.
        QCOMPARE(onScreen(), "1: 2: 3: 4:2/Bada-5");
        QCOMPARE(gl_detay_gorunum, 4);
    }

    void viewButtonsLayOutAtOnceAndKeepTheBox() {
        clickOn("cb_18");
        // This button chooses box 6 of view 7. Pressing the view button then lays out the boxes up
        // to that one.
        clickOn("rb_7");
        QCOMPARE(onScreen(), "1: 2: 3: 4: 5: 6:2/Bada-5");
        clickOn("rb_2");
        QCOMPARE(onScreen(), "1: 2:");
        // View 2 has two boxes, but the choice stays at box 6. That is why the verse is not to be
        // seen and no box button is enlarged.
        QCOMPARE(chosen(), "2/6");
        QCOMPARE(marked(), "rb_2");
    }

    void boxEightKeepsTheRowsBesideIt() {
        // Choosing the third row first fixes the number of rows that box 8 will stand beside.
        clickOn("cb_15");
        // The second round starts with box 8 already chosen. The three rows must be remembered
        // then, and not counted anew from the 8.
        for (int time = 0; time < 2; ++time) {
            clickOn("cb_20");
            clickOn("rb_7");
            QCOMPARE(onScreen(), "1: 2: 3: 8:2/Bada-5");
        }
    }

    void subtitleBarMovesTheStrip() {
        TrackBar& bar = panel().views.vtb_altyazi_genislik;
        QCOMPARE(bar.position(), presentation().outerHeight() * 6 / 7);
        // The thumb stands at 6/7 of the bar's height at first, and the press must hit it. Beside
        // the thumb there would be nothing to drag.
        const QPoint thumb(6, bar.height() * 6 / 7 - 5), middle(6, bar.height() / 2);
        QTest::mousePress(&bar, Qt::LeftButton, {}, thumb);
        QTest::mouseMove(&bar, middle);
        QTest::mouseRelease(&bar, Qt::LeftButton, {}, middle);
        settle();
        // Moving the bar is enough to choose view 8 and to lay it out; no button is pressed.
        QCOMPARE(marked(), "cb_22 rb_8");
        QCOMPARE(onScreen(), "1:2/Bada-5 2:");
        // The bar is much shorter than the presentation, so one dot on it is several there. The
        // tolerance of 40 allows for that.
        QVERIFY(std::abs(panel().box(2).y() - presentation().height() / 2) < 40);
    }

    void sourceDecidesWhatFillsTheBox() {
        panel().applyView();
        // The main window goes on to verse 6, so a box that was filled again would show it.
        mainWindow().wf_islem("Sonraki Ayet");
        panel().rb_bos.setChecked(true);
        panel().applyView();
        // With this source the layout is applied but the box keeps its old verse 5.
        QCOMPARE(onScreen(), "1:2/Bada-5");
        panel().rb_medya.setChecked(true);
        panel().applyView();
        QCOMPARE(onScreen(), "1:");
    }

    void numberThatIsNoBoxIsReportedAndFreezesNothing() {
        ExpectedErrors errors;
        // The call is posted so that it runs from the event loop, as a real command does, and not
        // inside the test.
        post(&panel(), [] { panel().wf_gorunum(1, 9); });
        settle();
        QCOMPARE(errors.reports.size(), 1);
        // Painting is held up while a view is laid out. It has to be switched on again on the way
        // out through an error too, or the presentation would stand still.
        QVERIFY(presentation().updatesEnabled());
    }

    void fullScreenIsFilledAndTheOldPlaceComesBack() {
        panel().applyView();
        // The place is noted after the view has been applied, since that is the state which Escape
        // must bring back.
        const QRect before = presentation().geometry();
        clickToolbar("Tam Ekran");
        // The window system resizes in its own time, so the macro keeps trying. The control window
        // has to stay in front of the presentation that now fills the screen.
        QTRY_COMPARE(panel().box(1).size(), presentation().screen()->size());
        QCOMPARE(Window::front(), &panel());

        // The key goes to the box in the presentation and not to the control window.
        QTest::keyClick(&panel().box(1), Qt::Key_Escape);
        QTRY_COMPARE(presentation().geometry(), before);
        QTRY_VERIFY(presentation().updatesEnabled());
    }

    void selectedWordsAreMarkedForTheAudience() {
        panel().applyView();
        panel().wf_set();
        settle();
        TextBox& field = panel().caption.st_ayet;
        // find() selects what it has found, and that selection is what gets carried over to the
        // box.
        QVERIFY(field.find("ayet 5"));
        panel().wf_ayet_secim();
        settle();
        QCOMPARE(panel().box(1).markedText(), "ayet 5");

        // The selection now includes the heading above the verse. The box must mark the verse and
        // nothing else.
        field.selectAll();
        panel().wf_ayet_secim();
        QCOMPARE(panel().box(1).markedText(), is_aktif_ayet);
    }

    void theSameWordsAreMarkedBehindAHeadingInLine() {
        panel().applyView();
        TextBox& field = panel().caption.st_ayet;
        // Each click changes the blanks before the box's translation. The field has none.
        for (int click = 0; click < 3; ++click) {
            panel().wf_set();
            QVERIFY(field.text().endsWith('\n' + is_aktif_ayet));
            // find() searches forward from the cursor, which the round before left behind these
            // words.
            field.moveCursor(QTextCursor::Start);
            QVERIFY(field.find("ayet 5"));
            // wf_ayet_secim() is not called here: the click has to carry the marking over by
            // itself. Three clicks take the option through both of its states.
            clickOn("cbx_sadecemeal");
            QCOMPARE(panel().box(1).markedText(), "ayet 5");
        }
    }

    void scrollStepMovesAtEveryZoomAndStopsBeforeTheEnd() {
        panel().applyView();
        settle();
        DataWindow& box = panel().box(1);
        // 560 words of 7 characters make 3920 characters, enough to need the scroll bar even at
        // zoom 20.
        box.setValue(1, "ayet", QString("kelime ").repeated(560));
        box.setUnitHeight(200);
        QScrollBar& bar = *box.verticalScrollBar();
        for (const int zoom : {20, 100, 300}) {
            box.setZoom(zoom);
            box.setProperty("datawindow", Property::ScrollPosition, 0);
            panel().wf_scrolldown(5);
            QVERIFY(bar.value() > 0);
            // One step down and two up: the second one has to stop at 0.
            panel().wf_scrolldown(-5);
            panel().wf_scrolldown(-5);
            QCOMPARE(bar.value(), 0);
            // One short of the end, a step would run past the text. It must not move at all,
            // rather than go on to the maximum.
            bar.setValue(bar.maximum() - 1);
            panel().wf_scrolldown(5);
            QCOMPARE(bar.value(), bar.maximum() - 1);
        }
    }

    void closingHidesAndChoosesTheFirstBox() {
        clickOn("cb_9");
        press(Qt::Key_F4);
        // In view 4 the first request leaves the panel open and the second one hides it. Both
        // answer false, since the window is hidden and not destroyed.
        QVERIFY(!panel().requestClose() && panel().isShown());
        QVERIFY(!panel().requestClose() && !panel().isShown());
        settle();
        QCOMPARE(chosen(), "1/1");
        // The choice is back at 1/1, but the presentation keeps its four boxes, with the verse in
        // box 2, until a view is applied.
        QCOMPARE(onScreen(), "1: 2:2/Bada-5 3: 4:");
        // A close request to the hidden panel brings it back.
        QVERIFY(!panel().requestClose() && panel().isShown());
    }

    void staysOnTopAsTheOperatorWants() {
        const auto isOnTop = [] {
            return panel().windowHandle()->flags().testFlag(Qt::WindowStaysOnTopHint);
        };
        QVERIFY(isOnTop());
        clickOn("cbx_posizyon");
        QVERIFY(!isOnTop() && panel().isVisible());
        // Beginning anew must keep the operator's choice. The tests after this one therefore run
        // with a panel that is not on top.
        QVERIFY(operator_.beginAnew());
        QVERIFY(!isOnTop());
    }

    void pickListsFollowTheWindow() {
        const QSize before = panel().size();
        // 101 is odd, so a height divided between the two lists can't come out even. A dot lost in
        // the division would show up as a gap.
        panel().resize(before + QSize(200, 101));
        settle();
        const QRect suras = panel().entry.dw_sure.geometry();
        const QRect numbers = panel().entry.dw_ayet_numaralar.geometry();
        QCOMPARE(suras.top(), panel().uo_1.height());
        // bottom() of a QRect is the last line inside it, so the next list starts one below.
        QCOMPARE(numbers.top(), suras.bottom() + 1);
        QCOMPARE(numbers.bottomRight(), panel().rect().bottomRight());
        QCOMPARE(panel().entry.dw_sure.zoom(), verses().zoom());
        // The window is shared, so the following tests need its old size back.
        panel().resize(before);
    }

    void toolbarCommands() {
        const Answers answers;
        panel().entry.dw_2.setValue(1, "arama", "3-4");
        // Neither this click nor the command in small letters moves the verse. Commands are
        // matched with their case, and "Ara" goes to 3:4.
        clickToolbar("Ara");
        panel().wf_islem("ara");
        QCOMPARE(current(), "2:5");
        panel().wf_islem("Ara");
        QCOMPARE(current(), "3:4");

        // The same button shows the presentation first and hides it the second time.
        for (const bool shown : {true, false}) {
            clickToolbar("Detay Ekranını Kapat/Aç");
            QCOMPARE(presentation().isShown(), shown);
        }
        // Without an address the command still clears both media names and puts its own title in
        // their place.
        gstr_settings.velu_tv_url.clear();
        panel().is_medya = panel().is_medya_aktif = "film.mp4";
        clickToolbar("Korvel");
        QCOMPARE(panel().is_medya + panel().is_medya_aktif, "");
        QCOMPARE(panel().media.st_aktif_medya.text(), "VELU TV");

        clickToolbar("Yardım");
        // The answers have been collected since the start of the test, so a count of one also says
        // that the commands before raised no message.
        QCOMPARE(answers.texts().size(), 1);
        QVERIFY(answers.texts().first().startsWith("YARDIM: KISAYOL TUŞLARI\r\n\r\nGörüntüyü"));
    }

    void hidingThePresentationAsksAboutEitherPlayer() {
        // The first question is answered with 2, which keeps both the presentation and the player
        // going. The second is answered with 1, which ends both.
        const Answers answers({2, 1});
        const QScopedValueRollback warn(gstr_settings.video_uyari_mesaji, QString("1"));
        panel().applyView();
        // This flag alone makes the playback count as busy, although nothing is really playing.
        panel().playback.ib_korvel2 = true;
        for (const bool goesOn : {true, false}) {
            clickToolbar("Detay Ekranını Kapat/Aç");
            QCOMPARE(presentation().isShown(), goesOn);
            QCOMPARE(panel().playback.isBusy(), goesOn);
        }
        QCOMPARE(answers.asked.size(), 2);
    }

    /// Last, as it ends the program.
    void viewFourDoesNotHoldUpTheEnd() {
        // View 4 makes the control window ignore a first close request. The end of the program
        // must not be stopped by that, and both windows have to be gone afterwards.
        press(Qt::Key_F4);
        mainWindow().requestClose();
        QVERIFY(!the<w_ayet_detay_kontrol>() && !the<w_ayet_detay>());
    }

  private:
    Operator operator_;
};

QTEST_MAIN(TestViews)
#include "tst_views.moc"
