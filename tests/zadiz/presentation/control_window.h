#pragma once
#include "main_window.h"
#include "runtime/window/posted.h"
#include "support/program_folder.h"
#include "zadiz/presentation/screen/w_ayet_detay.h"
#include "zadiz/presentation/w_ayet_detay_kontrol.h"

/// The presentation's control window in the started program, as an operator uses it.

inline w_ayet_detay_kontrol& panel() { return *the<w_ayet_detay_kontrol>(); }
inline w_ayet_detay& presentation() { return *the<w_ayet_detay>(); }

/// Lets posted calls run, and those that they post.
inline void settle() {
    for (int round = 0; round < 6; ++round) {
        yield();
        // Unlike a window manager, the offscreen platform activates whatever is shown.
        if (the<w_ayet_detay>() && presentation().isActiveWindow() && panel().isShown())
            panel().activateWindow();
    }
}

/// The started program with its control window in front.
struct Operator {
    Operator() {
        if (!startProgram()) qFatal("The program does not start");
    }
    ~Operator() {
        if (the<w_main>()) mainWindow().requestClose();
        settle();
    }

    /// At verse 2:5, in view 1, with empty boxes that the audience does not see yet.
    [[nodiscard]] bool beginAnew() {
        presentation().setShown(false);
        panel().setShown(false);
        if (!bringUpMainWindow()) return false;
        mainWindow().returnToNormalView({2, 5});
        settle();
        for (int box = 1; box <= Stage::kBoxes; ++box)
            panel().box(box).reset();
        mainWindow().wf_islem("Sunum");
        const bool isActive = QTest::qWaitForWindowActive(&panel());
        settle();
        return isActive;
    }

    ProgramFolder folder;
};

/// A key for whichever control has the keyboard, pressed after a pause.
inline void press(QKeyCombination key) {
    panel().il_last_cpu = 0;
    QTest::keyClick(panel().windowHandle(), key.key(), key.keyboardModifiers());
    settle();
}

/// Clicks a control of the panel, through whatever lies in front of it.
inline void clickOn(const char* name, QPoint at = {8, 8}) {
    QTest::mouseClick(panel().windowHandle(), Qt::LeftButton, {},
                      panel().findChild<QWidget*>(name)->mapTo(&panel(), at));
    settle();
}

/// The view and the box that the operator has chosen, as "3/2".
inline QString chosen() {
    return QStringLiteral("%1/%2").arg(panel().il_detaygorunum).arg(panel().il_detaydw);
}

/// What the audience sees: the boxes in the window with their headings, as "1:2/Bada-5 2:".
inline QString onScreen() {
    QStringList boxes;
    for (int number = 1; presentation().isShown() && number <= Stage::kBoxes; ++number) {
        const DataWindow& box = panel().box(number);
        if (box.isVisible() && box.geometry().intersects(presentation().rect()))
            boxes << QString::number(number) + ':' + column(box, "sure_ayet");
    }
    return boxes.join(' ');
}
