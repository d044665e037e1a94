#include "zadiz/annotations/w_rabita_grafik.h"

#include "runtime/draw/colours.h"
#include "zadiz/content/sura_functions.h"
#include "zadiz/mainwindow/w_main.h"

namespace {
constexpr int kButtonHeight = 120, kLetterWidth = 40, kRowY = kButtonHeight + 50;

QString caption(VerseNumber verse) {
    return f_sure_adi(verse.sure) + ' ' + QString::number(verse.ayet);
}
int widthOf(VerseNumber verse) { return int(caption(verse).size()) * kLetterWidth; }
}  // namespace

w_rabita_grafik::w_rabita_grafik(QWidget* parent) : TheWindow("w_rabita_grafik", parent, Frame{}) {
    setWindowTitle("Untitled");
    setIcon("zadiz.ico");
    cb_1.place(1961, 1180, 402, 112);
    dw_1.setFrameShape(QFrame::NoFrame);
    cb_1.clicked.connect(this, &w_rabita_grafik::wf_ekle);
    setOuterSize(2533, 1464);
    centre();
}

void w_rabita_grafik::window_resize() {
    dw_1.place(0, 0, workspaceWidth(), workspaceHeight());
    dw_1.setProperty("datawindow.detail", Property::Height, workspaceHeight());
}

void w_rabita_grafik::wf_ekle() {
    for (const QString& name : dw_1.property("datawindow", Property::Objects).text().split('\t'))
        dw_1.removeObject(name);
    dw_1.reset();
    dw_1.insertRow();

    DataWindow& verses = the<w_main>()->dw_zadiz;
    if (verses.currentRow() == 0) return;
    const VerseNotes notes(verses.table(), verses.currentRow());
    QList<VerseNumber> related = notes.relatedVerses();
    related.removeIf(
        [&](VerseNumber verse) { return !VerseNotes(verses.table(), verse).exists(); });

    const int width = outerWidth();
    addVerse(notes.verse(), (width - widthOf(notes.verse())) / 2, 0);
    const int gap = related.isEmpty() ? 0 : width / (2 * int(related.size()));
    int x = gap;
    for (const VerseNumber& verse : related) {
        // The line first, so that its end lies under the button.
        addLine(width / 2, kButtonHeight, x + widthOf(verse) / 2, kRowY + kButtonHeight / 2);
        addVerse(verse, x, kRowY);
        x += widthOf(verse) + gap;
    }
}

void w_rabita_grafik::addVerse(VerseNumber verse, int x, int y) {
    const QString name = QStringLiteral("b_%1").arg(++objects_);
    dw_1.addObject(QStringLiteral("button %1 x=%2 y=%3 width=%4 height=%5 alignment=2 "
                                  "background.color=%6")
                       .arg(name)
                       .arg(x)
                       .arg(y)
                       .arg(widthOf(verse))
                       .arg(kButtonHeight)
                       .arg(colours::rgb(192, 220, 192)));
    dw_1.setObjectText(name, caption(verse));
}

void w_rabita_grafik::addLine(int x1, int y1, int x2, int y2) {
    dw_1.addObject(QStringLiteral("line l_%1 x=%2 y=%3 width=%4 height=%5")
                       .arg(++objects_)
                       .arg(x1)
                       .arg(y1)
                       .arg(x2 - x1)
                       .arg(y2 - y1));
}
