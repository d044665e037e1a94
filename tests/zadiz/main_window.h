#pragma once
#include <QtTest>

#include "zadiz/app/globals.h"
#include "zadiz/mainwindow/w_main.h"
#include "zadiz/zadiz.h"

/// The main window of the started program, as tests look at it and use it.

/// In the working folder, as main() does; also once more after it has been closed.
[[nodiscard]] inline bool startProgram() {
    QCoreApplication::sendPostedEvents(nullptr, QEvent::DeferredDelete);
    gb_kapat = false;
    is_aktif_sure.clear();
    return handler::run("zadiz", "zadiz", "open", [] { return zadiz().open(); });
}

inline w_main& mainWindow() { return *the<w_main>(); }
inline DataWindow& verses() { return mainWindow().dw_zadiz; }
inline DataWindow& suras() { return mainWindow().suras.dw_sure; }
inline VerseNotes notesOf(int sure, int ayet) { return VerseNotes(verses().table(), {sure, ayet}); }

/// The current verse, as "2:5".
inline QString current() {
    return QStringLiteral("%1:%2").arg(ii_aktif_sure_no).arg(ii_aktif_ayet_no);
}
inline QString viewTitle() { return mainWindow().uo_baslik.properties.text; }
inline QString statusLine() { return mainWindow().findChild<QLabel*>("st_durum")->text(); }

/// One column of all rows, as "1 2 3".
inline QString column(const DataWindow& list, const char* name) {
    QStringList texts;
    for (int row = 1; row <= list.rowCount(); ++row)
        texts << list.text(row, name);
    return texts.join(' ');
}

/// Gives it a size that does not depend on the screen, and the keyboard.
inline bool bringUpMainWindow() {
    mainWindow().setState(Window::Normal);
    mainWindow().setWorkspace(6400, 3600);
    mainWindow().bringUp();
    return QTest::qWaitForWindowActive(&mainWindow());
}

/// Lets the timer of a window run out at once; gives the milliseconds that it was set to.
inline int runTimer(Window& window) {
    auto* timer = window.findChild<QTimer*>({}, Qt::FindDirectChildrenOnly);
    if (!timer->isActive()) return 0;
    const int interval = timer->interval();
    QTimerEvent timeout(timer->timerId());
    QCoreApplication::sendEvent(timer, &timeout);
    return interval;
}

/// Where the mouse finds an object of a row, in the list's viewport.
inline QPoint placeOf(DataWindow& list, int row, const QString& object) {
    list.showRow(row);
    ListHit under;
    list.mouseMoved.connect([&](const ListHit& hit) { under = hit; });
    const auto disconnect = qScopeGuard([&] { list.mouseMoved.connect(nullptr); });
    for (int y = 2; y < list.viewport()->height(); y += 5) {
        for (int x = 8; x < list.viewport()->width(); x += 20) {
            QMouseEvent move(QEvent::MouseMove, QPoint(x, y), QPoint(), Qt::NoButton, {}, {});
            QApplication::sendEvent(list.viewport(), &move);
            if (under.row != row) break;
            if (under.object == object) return {x, y};
        }
    }
    qFatal("Row %d shows no %s", row, qPrintable(object));
}

inline void click(DataWindow& list, int row, const QString& object,
                  Qt::MouseButton button = Qt::LeftButton) {
    QTest::mouseClick(list.viewport(), button, {}, placeOf(list, row, object));
}
