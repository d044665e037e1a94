/*
 * Builds the graph from buttons and lines that are added to a DataWindow at run time. wf_ekle
 * removes the last drawing, takes the main window's current verse, gets its links from wf_rabita,
 * works out the places and adds the objects through wf_button and wf_line. It needs w_main to
 * exist when the button is pressed.
 */
#include "zadiz/annotations/w_rabita_grafik.h"

#include "runtime/draw/colours.h"
#include "runtime/draw/fonts.h"
#include "zadiz/content/sura_functions.h"
#include "zadiz/mainwindow/w_main.h"

namespace {
constexpr int kButtonHeight = 120, kLetterWidth = 40, kRowY = kButtonHeight + 50;

QString caption(VerseNumber verse) {
    return f_sure_adi(verse.sure) + ' ' + QString::number(verse.ayet);
}
// An estimate from the number of letters, not a measurement: a caption of 8 characters gets 320
// units.
int widthOf(VerseNumber verse) { return int(caption(verse).size()) * kLetterWidth; }
}  // namespace

w_rabita_grafik::w_rabita_grafik(QWidget* parent) : TheWindow("w_rabita_grafik", parent, Frame{}) {
    setWindowTitle("Untitled");
    setIcon("zadiz.ico");
    cb_1.place(1961, 1180, 402, 112);
    cb_1.setFont(fonts::points("Tahoma", 10));
    dw_1.setFrameShape(QFrame::NoFrame);
    cb_1.clicked.connect(this, &w_rabita_grafik::wf_ekle);
    setOuterSize(2533, 1464);
    centre();
}

void w_rabita_grafik::window_resize() {
    dw_1.place(0, 0, workspaceWidth(), workspaceHeight());
    // The graph is drawn on the single row that wf_ekle inserts, so that row is made as high as
    // the window.
    dw_1.setProperty("datawindow.detail", Property::Height, workspaceHeight());
}

void w_rabita_grafik::wf_ekle() {
    // split has the full list of names ready before the first object is removed.
    for (const QString& name : dw_1.property("datawindow", Property::Objects).text().split('\t'))
        dw_1.removeObject(name);
    dw_1.reset();
    dw_1.insertRow();

    DataWindow& verses = the<w_main>()->dw_zadiz;
    const int row = verses.currentRow(), width = outerWidth();
    if (row == 0) return;
    const VerseNumber start = VerseNotes(verses.table(), row).verse();
    wf_button((width - widthOf(start)) / 2, 0, widthOf(start), kButtonHeight, caption(start),
              "b_0");

    QList<VerseNumber> related;
    const int count = wf_rabita(row, related);
    // Covers both -1 for no links and 0 for links that all lead nowhere, and so keeps the division
    // below from dividing by zero.
    if (count < 1) return;
    // Half an equal share of the width: 2533 and 3 verses give 422. With captions 320 wide the
    // buttons then start at 422, 1164 and 1906.
    const int gap = width / (2 * count);
    QList<int> x = {gap};
    // The lines first, so that none runs across a caption.
    for (int i = 0; i < count; ++i) {
        // From the middle of the upper button's lower edge to the centre of the lower button,
        // which is drawn later and covers the end.
        wf_line(width / 2, kButtonHeight, x[i] + widthOf(related[i]) / 2, kRowY + kButtonHeight / 2,
                QStringLiteral("l_%1").arg(i + 1));
        x << x[i] + widthOf(related[i]) + gap;
    }
    for (int i = 0; i < count; ++i)
        wf_button(x[i], kRowY, widthOf(related[i]), kButtonHeight, caption(related[i]),
                  QStringLiteral("b_%1").arg(i + 1));
}

int w_rabita_grafik::wf_rabita(int ai_row, QList<VerseNumber>& ai_return_rows) const {
    if (ai_row < 1) return -1;
    Table& verses = the<w_main>()->dw_zadiz.table();
    ai_return_rows = VerseNotes(verses, ai_row).relatedVerses();
    if (ai_return_rows.isEmpty()) return -1;
    // If no linked verse is in the table, the list ends up empty and the result is 0, not -1.
    ai_return_rows.removeIf([&](VerseNumber verse) { return !VerseNotes(verses, verse).exists(); });
    return int(ai_return_rows.size());
}

int w_rabita_grafik::wf_button(int ai_x, int ai_y, int ai_w, int ai_h, const QString& as_text,
                               const QString& as_name) {
    dw_1.addObject(QStringLiteral("button %1 x=%2 y=%3 width=%4 height=%5 alignment=2 "
                                  "background.color=%6")
                       .arg(as_name)
                       .arg(ai_x)
                       .arg(ai_y)
                       .arg(ai_w)
                       .arg(ai_h)
                       .arg(colours::rgb(192, 220, 192)));
    // Set apart from the description, whose parts are divided by spaces, since a caption contains
    // a space itself.
    dw_1.setObjectText(as_name, as_text);
    return 0;
}

int w_rabita_grafik::wf_line(int ai_x1, int ai_y1, int ai_x2, int ai_y2, const QString& as_name) {
    // The width is a difference and can be negative: a line from x 1266 to 582 has the width -684
    // and runs to the left.
    dw_1.addObject(QStringLiteral("line %1 x=%2 y=%3 width=%4 height=%5")
                       .arg(as_name)
                       .arg(ai_x1)
                       .arg(ai_y1)
                       .arg(ai_x2 - ai_x1)
                       .arg(ai_y2 - ai_y1));
    return 0;
}
