#include "zadiz/mainwindow/desk.h"

Desk::Desk(Window& window) : host(window) { dw_tefsir.setShown(false); }

void Desk::setViewFlags(View view) {
    comparison_ = view == View::Comparison;
    tagGroup_ = view == View::TagGroup;
    if (!comparison_) baseView_ = view;
    results_ = baseView_ != View::Normal;
}

void Desk::showVerseRow(int row) {
    if (row < 1 || row > dw_zadiz.rowCount()) return;
    if (dw_zadiz.currentRow() != row) {
        dw_zadiz.setCurrentRow(row);
    } else {
        dw_zadiz.showRow(row);
        wf_ayet_change(row);
    }
}

void Desk::focusText() { (dw_tefsir.isShown() ? dw_tefsir : dw_zadiz).setFocus(); }

/// A key that has stepped goes no further: the window would step a second time.
void Desk::stepByKeysOf(DataWindow& list) {
    list.keyPressed.connect([this](Qt::Key) { return wf_keys(); });
}

/// A box would keep Ctrl with any arrow to itself; only left and right belong to its text.
bool Desk::stepFromBox(Qt::Key key) {
    return (key == Qt::Key_Up || key == Qt::Key_Down) && wf_keys();
}

std::function<void(const QString&)> Desk::statusTeller() {
    return [this, window = QPointer(&host)](const QString& text) {
        if (window) setMicroHelp(text);
    };
}
