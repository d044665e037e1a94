/*
 * Turns a plain list into an entry form by connecting the base list's signals to its own handlers
 * in the constructor. Keys lead to adding or deleting rows, while resizing and scrolling adjust
 * the "focus_rect" object if the layout has one. Where a message box may stay open, the row is
 * held by a KeptRow and its number is read again afterwards.
 */
#include "zadiz/app/uo_dw_giris.h"

#include "runtime/rows/kept_row.h"
#include "runtime/text.h"
#include "runtime/window/keys.h"
#include "runtime/window/questions.h"
#include "zadiz/app/confirm.h"

uo_dw_giris::uo_dw_giris(QWidget* parent, const char* name, const QString& dataObject)
    : DataWindow(parent, name, dataObject) {
    place(0, 0, 494, 360);
    modify("DataWindow.Selected.Mouse = No");
    keyPressed.connect(this, &uo_dw_giris::ue_key);
    resized.connect(this, &uo_dw_giris::ue_resize);
    // Answers 2 to each input error, whatever the row, column or value.
    itemError.connect([](int, const QString&, const QString&) { return 2; });
    scrolledAcross.connect(this, &uo_dw_giris::ue_scrollhorizontal);
}

// Ignores the key it is given and asks for the keys held down at this moment, which is how the
// combination Ctrl+D is recognised. True means that one of the two actions was started, even if
// the user then declines the deletion.
bool uo_dw_giris::ue_key(Qt::Key) {
    const bool adds = keys::isDown(Qt::Key_Return);
    const bool deletes = keys::isDown(Qt::Key_Control) && keys::isDown(Qt::Key_D);
    if (adds) addRow();
    if (deletes) deleteCurrentRow();
    return adds || deletes;
}

void uo_dw_giris::addRow() {
    const int added = insertRow(currentRow());
    setCurrentRow(added - 1);
    selectRow(0, false);
    selectRow(added, true);
}

void uo_dw_giris::deleteCurrentRow() {
    if (currentRow() < 1) return;
    // Taken before the question, as rows may shift while it is open; asked.row() is read only
    // after the answer.
    const KeptRow asked(sharedTable(), currentRow());
    if (confirm("İlgili satırı silecekmisiniz ?")) deleteRow(asked.row());
}

int uo_dw_giris::dberror(int sqldbcode, const QString& sqlerrtext, const QString&, int row) {
    constexpr int kEmptyColumn = 1048;
    if (sqldbcode != kEmptyColumn) {
        questions::ask("UYARI",
                       QStringLiteral("Hata Oluştu!... \r\nHata Kodu : %1\r\n%2")
                           .arg(sqldbcode)
                           .arg(sqlerrtext),
                       questions::Stop);
        return 1;
    }
    const KeptRow faulty(sharedTable(), row);
    // The column name is what stands between the first two apostrophes: "Column 'ad' cannot be
    // null" gives "ad". The layout must name that column's label "ad_t" for the message to show
    // its text.
    const QString column = sqlerrtext.section(u'\'', 1, 1);
    questions::ask("UYARI", QStringLiteral("%1. satırda <%2> alanı eksik girilmiş.")
                                .arg(row)
                                .arg(describe(column + "_t.text")));
    setFocus();
    setCurrentRow(faulty.row());
    setEditColumn(column);
    return 1;
}

bool uo_dw_giris::hasFocusRect() const {
    return describe("datawindow.objects").contains("focus_rect");
}

void uo_dw_giris::ue_resize() {
    if (!hasFocusRect()) return;
    // Both rows count, hence the 1: rows 3 to 12 are ten rows.
    const int shown = wholeNumber(describe("datawindow.lastrowonpage")) -
                      wholeNumber(describe("datawindow.firstrowonpage")) + 1;
    if (shown > rowCount()) return;
    // The margin is wider when some rows are off the page. At a width of 494, ten rows shown of
    // ten give 464, and ten of 25 give 399.
    const int margin = shown == rowCount() ? 30 : 95;
    modify(QStringLiteral("focus_rect.width=%1").arg(unitWidth() - margin));
}

// Moves the rectangle along with the scroll position, so that it stays 5 units from the visible
// left edge.
void uo_dw_giris::ue_scrollhorizontal(int scrollpos) {
    if (hasFocusRect()) modify(QStringLiteral("focus_rect.x=%1").arg(scrollpos + 5));
}
