// The current verse, the sura list and the go-to boxes.
#include <QCursor>
#include <QRandomGenerator>

#include "runtime/draw/fonts.h"
#include "runtime/draw/units.h"
#include "runtime/rows/text.h"
#include "runtime/window/keys.h"
#include "runtime/window/posted.h"
#include "zadiz/app/globals.h"
#include "zadiz/content/sura_functions.h"
#include "zadiz/content/word_meanings.h"
#include "zadiz/mainwindow/w_main.h"
#include "zadiz/pending.h"

namespace {
QString suraIs(int sure) { return QStringLiteral("sure_no = %1").arg(sure); }
QString verseIs(int sure, int ayet) {
    return QStringLiteral("sure_no = %1 and ayet_no = %2").arg(sure).arg(ayet);
}
}  // namespace

void w_main::connectVerse() {
    dw_zadiz.rowFocusChanged.connect(this, &w_main::dw_zadiz_rowfocuschanged);
    dw_sure.rowFocusChanged.connect(this, &w_main::dw_sure_rowfocuschanged);
    dw_sure.clicked.connect(this, &w_main::dw_sure_clicked);

    pb_bul1.clicked.connect(this, &w_main::pb_bul1_clicked);
    for (EditMask* box : {&em_sure_ara, &em_ayet_ara}) {
        box->keyPressed.connect(this, &w_main::go_to_ue_key);
        box->modified.connect(this, &w_main::pb_bul1_clicked);
    }
    em_sure_ara.gotFocus.connect(this, &w_main::em_sure_ara_getfocus);
    em_ayet_ara.gotFocus.connect(this, &w_main::em_ayet_ara_getfocus);
    // Posted, so that a click on an item still finds the list.
    em_sure_ara.lostFocus.connect([this] { post(this, [this] { lb_sure_ara.setShown(false); }); });
    em_ayet_ara.lostFocus.connect([this] { post(this, [this] { lb_ayet_ara.setShown(false); }); });
    lb_sure_ara.selectionChanged.connect(this, &w_main::lb_sure_ara_selectionchanged);
    lb_ayet_ara.selectionChanged.connect(this, &w_main::lb_ayet_ara_selectionchanged);

    pb_8.clicked.connect(this, &w_main::pb_8_clicked);
    pb_7.clicked.connect(this, &w_main::pb_7_clicked);
    pb_6.clicked.connect(this, &w_main::pb_6_clicked);
    pb_5.clicked.connect(this, &w_main::pb_5_clicked);
}

// ---- The current verse ----

int w_main::wf_ayet_change(int ai_row) {
    if (ib_loading || ib_resize || ai_row < 1 || ai_row > dw_zadiz.rowCount()) return -1;

    ii_aktif_sure_no = dw_zadiz.number(ai_row, "sure_no");
    ii_aktif_ayet_no = dw_zadiz.number(ai_row, "ayet_no");
    is_aktif_ayet = dw_zadiz.text(ai_row, "ayet_text");
    is_aktif_ayet2 = dw_zadiz.text(ai_row, "ayet_text2");
    is_aktif_sure = f_sure_adi(ii_aktif_sure_no);
    moveSuraListTo(ai_row);
    // A random verse takes its title with it.
    if (titleNamesVerse_) setViewTitle(viewTitle_);

    const QString sure = QString::number(ii_aktif_sure_no);
    const QString ayet = QString::number(ii_aktif_ayet_no);
    em_sure_ara.setText(sure);
    em_ayet_ara.setText(ayet);
    gstr_settings.son_okunan_sure = sure;
    gstr_settings.son_okunan_ayet = ayet;

    wf_hat_picture_size();
    const auto* detail = the<w_ayet_detay>();
    if (detail && detail->isShown() && gstr_settings.otomatik_detaya_yansit == "1" &&
        !gb_ekran_koruyucu)
        post(this, [this] { wf_islem("Ayet Büyüt"); });
    if (auto* control = the<w_ayet_detay_kontrol>())
        control->showVerse(sure + "/" + is_aktif_sure + "-" + ayet + "\r\n" + is_aktif_ayet,
                           sure + "-" + ayet);

    refreshPanes(ai_row);
    post(this, [this] { wf_ses(); });
    return 0;
}

/// The side panes follow the verse while the main window is in front, or the presentation's control
/// window when the user wants that; otherwise they are emptied.
void w_main::refreshPanes(int row) {
    const bool follow = gs_aktif_window == "w_main" || (gs_aktif_window == "w_ayet_detay_kontrol" &&
                                                        gstr_settings.detay_ayet_bilgi == "1");
    if (follow) {
        wf_etiket_detay(row);
        wf_ilgi_detay(row);
        f_kelimeler(ii_aktif_sure_no, ii_aktif_ayet_no);
    } else {
        dw_ilgi_popup.reset();
        dw_kelimeler.reset();
        dw_etiket_popup.reset();
    }
    if (dw_tefsir.isShown()) {
        wf_tefsir();
        wf_arapca_hat();
    }
    if (follow) wf_songez();
}

void w_main::showVerseRow(int row) {
    if (row < 1 || row > dw_zadiz.rowCount()) return;
    if (dw_zadiz.currentRow() != row) {
        dw_zadiz.setCurrentRow(row);
    } else {
        dw_zadiz.showRow(row);
        wf_ayet_change(row);
    }
}

/// Puts the sura list on the row that stands for a verse row: in the tag-group view the one with
/// its verse and tag, otherwise the verse's own row under an open sura, or the sura's.
void w_main::moveSuraListTo(int verseRow) {
    int row = 0;
    if (ib_grup_ara) {
        row = dw_sure.find(QStringLiteral("sure_no = %1 and ayet_sayisi = %2 and meal = %3")
                               .arg(ii_aktif_sure_no)
                               .arg(ii_aktif_ayet_no)
                               .arg(Expression::quoted(dw_zadiz.text(verseRow, "aciklama"))),
                           1, dw_sure.rowCount());
    } else {
        // A sura's own row stands for its first verse.
        const int current = dw_sure.currentRow();
        if (current && dw_sure.number(current, "sure_no") == ii_aktif_sure_no &&
            std::max(1, dw_sure.number(current, "ayet_no")) == ii_aktif_ayet_no)
            return;
        row = dw_sure.find(verseIs(ii_aktif_sure_no, ii_aktif_ayet_no), 1, dw_sure.rowCount());
        if (row < 1) row = dw_sure.find(suraIs(ii_aktif_sure_no), 1, dw_sure.rowCount());
    }
    moveSuraListQuietly(row);
}

void w_main::moveSuraListQuietly(int row) {
    ib_rfc = true;
    dw_sure.setCurrentRow(row);
    ib_rfc = false;
}

// ---- The sura list ----

void w_main::dw_sure_rowfocuschanged(int currentrow) {
    if (ib_loading || ib_resize || currentrow < 1) return;
    if (ib_rfc) {
        ib_rfc = false;
        return;
    }
    followSuraList(currentrow, FirstVerse);
}

int w_main::randomRow(int rows) {
    return rows < 1 ? 0 : QRandomGenerator::global()->bounded(1, rows + 1);
}

/// Shows what a row of the sura list stands for: in a result view a hit, otherwise a sura, at the
/// row's own verse or at the one asked for.
void w_main::followSuraList(int row, Verse verse) {
    const int sure = dw_sure.number(row, "sure_no"), ayet = dw_sure.number(row, "ayet_no");
    if (ib_ara && dw_zadiz.rowCount() == 0) {
        // Nothing was found: whoever then chooses a sura wants to read it.
        ii_aktif_sure_no = sure;
        ii_aktif_ayet_no = std::max(1, ayet);
        return returnToNormalView();
    }
    int target = 0;
    if (ib_grup_ara) {
        target =
            dw_zadiz.find(verseIs(sure, dw_sure.number(row, "ayet_sayisi")) +
                              " and aciklama = " + Expression::quoted(dw_sure.text(row, "meal")),
                          1, dw_zadiz.rowCount());
    } else if (ib_ara) {
        target = dw_zadiz.find(suraIs(sure), 1, dw_zadiz.rowCount());
    } else {
        showSura(sure);
        const int verses = dw_zadiz.rowCount();
        target = ayet                   ? dw_zadiz.find(verseIs(sure, ayet), 1, verses)
                 : verse == LastVerse   ? verses
                 : verse == RandomVerse ? randomRow(verses)
                                        : 1;
    }
    // Where a sura has no hit, the view stays and everything goes on speaking of its verse.
    showVerseRow(target > 0 ? target : dw_zadiz.currentRow());
    dw_zadiz.selectRow(0, false);
    if (ib_meal_kiyas && !ib_ara) post(this, [this] { wf_meal_kiyas(); });
}

void w_main::showSura(int sure) {
    setLabelsShown(false);
    setViewTitle("");
    const int current = dw_zadiz.currentRow();
    if (!ib_meal_kiyas && current && dw_zadiz.number(current, "sure_no") == sure) return;
    gs_filter = "db_id = 150 and " + suraIs(sure);
    dw_zadiz.setFilter(gs_filter);
    dw_zadiz.setSort("sure_no A, ayet_no A");
}

void w_main::dw_sure_clicked(const ListHit& hit) {
    if (hit.row == 0) return sortSuras(hit.object.chopped(2));
    // Choosing a sura may end a result view, with another list and other rows.
    const bool wasResult = ib_ara;
    dw_sure.setCurrentRow(hit.row);
    if (wasResult || dw_sure.number(hit.row, "detay_mi") == 1) return;
    dw_sure.number(hit.row, "detay_acik") == 1 ? closeSura(hit.row) : openSura(hit.row);
}

void w_main::sortSuras(const QString& column) {
    const bool again = !is_sort.isEmpty() && is_sort.startsWith(column + ' ');
    is_sort = column + (again && is_sort.endsWith('A') ? " D" : " A");

    Table& suras = dw_sure.table();
    const int isVerse = suras.column("detay_mi"), isOpen = suras.column("detay_acik");
    suras.removeIf([=](const Record& row) { return row[isVerse].integer() == 1; });
    for (int i = 0; i < suras.recordCount(); ++i)
        suras.write(suras.recordAt(i), isOpen, 0);
    dw_sure.setSort(is_sort);
    dw_sure.selectRow(0, false);
    if (const int verse = dw_zadiz.currentRow()) moveSuraListTo(verse);
    dw_sure.showRow(dw_sure.currentRow());
}

void w_main::openSura(int row) {
    const int verses = dw_sure.number(row, "ayet_sayisi"), sure = dw_sure.number(row, "sure_no");
    const QString name = dw_sure.text(row, "sure_adi");
    dw_sure.setValue(row, "detay_acik", 1);
    for (int verse = 1; verse <= verses; ++verse) {
        const int added = dw_sure.insertRow(row + verse);
        dw_sure.setValue(added, "sure_adi", QStringLiteral(" › %1-%2").arg(name).arg(verse));
        dw_sure.setValue(added, "detay_mi", 1);
        dw_sure.setValue(added, "ayet_no", verse);
        dw_sure.setValue(added, "sure_no", sure);
    }
    // The last sura opens below the edge of the list.
    if (row + verses == dw_sure.rowCount()) dw_sure.showRow(row + verses);
    dw_sure.showRow(row);
}

void w_main::closeSura(int row) {
    dw_sure.setValue(row, "detay_acik", 0);
    Table& suras = dw_sure.table();
    const int isVerse = suras.column("detay_mi"), sure = suras.column("sure_no");
    const Value closed = suras.value(row, sure);
    suras.removeIf([&](const Record& verse) {
        return verse[isVerse].integer() == 1 && verse[sure] == closed;
    });
}

// ---- Going to a sura and verse by number ----

void w_main::pb_bul1_clicked() {
    post(this, [this] { lb_ayet_ara.setShown(false); });
    const auto numberIn = [](const EditMask& box) {
        return isNumberText(box.text()) ? wholeNumber(box.text()) : 0;
    };
    const int sure = numberIn(em_sure_ara), ayet = numberIn(em_ayet_ara);
    if (sure == 0 || ayet == 0) return;

    if (ib_ara || ib_meal_kiyas) wf_islem("Normal Görünüme Dön");
    if (dw_sure.find(suraIs(sure), 1, dw_sure.rowCount()) < 1) return;
    showSura(sure);
    const int row = dw_zadiz.find(verseIs(sure, ayet), 1, dw_zadiz.rowCount());
    showVerseRow(std::max(row, 1));
}

void w_main::goToAndRead() {
    pb_bul1_clicked();
    focusText();
}

/// The keys are for reading, in the commentary while that lies in front of the verses.
void w_main::focusText() { (dw_tefsir.isShown() ? dw_tefsir : dw_zadiz).setFocus(); }

bool w_main::go_to_ue_key(Qt::Key key) {
    if (key == Qt::Key_Escape) {
        em_sure_ara.setText(QString::number(ii_aktif_sure_no));
        em_ayet_ara.setText(QString::number(ii_aktif_ayet_no));
        focusText();
        return true;
    }
    if (!keys::isDown(Qt::Key_Return)) return box_ue_key(key);
    goToAndRead();
    return true;
}

void w_main::em_sure_ara_getfocus() {
    em_sure_ara.selectAll();
    lb_sure_ara.clear();
    dw_sure_org.setSort("sure_adi A");
    for (int row = 1; row <= dw_sure_org.rowCount(); ++row)
        lb_sure_ara.addItem(QStringLiteral("%1 - %2")
                                .arg(dw_sure_org.number(row, "sure_no"), 3, 10, QChar('0'))
                                .arg(dw_sure_org.text(row, "sure_adi")));
    dw_sure_org.setSort("sure_no A");
    showPickList(lb_sure_ara, 622);
}

void w_main::em_ayet_ara_getfocus() {
    em_ayet_ara.selectAll();
    lb_ayet_ara.clear();
    const int row =
        dw_sure_org.find(suraIs(wholeNumber(em_sure_ara.text())), 1, dw_sure_org.rowCount());
    const int verses = row > 0 ? dw_sure_org.number(row, "ayet_sayisi") : 0;
    for (int verse = 1; verse <= verses; ++verse)
        lb_ayet_ara.addItem(QString::number(verse));
    // The go-to that has sent the focus on here hides the list once more.
    post(this, [this] {
        if (em_ayet_ara.hasFocus()) showPickList(lb_ayet_ara, 251);
    });
}

/// Under the mouse pointer, as long as the window leaves room for it, in letters as large as those
/// of the lists.
void w_main::showPickList(ListBox& list, int width) {
    constexpr int kLeastHeight = 400, kHeight = 2500;
    list.setFont(fonts::points("Tahoma", 8 * il_kuranzoom / 100.0));
    width = width * il_kuranzoom / 100;
    const QPoint pointer = mapFromGlobal(QCursor::pos());
    const int x = std::min(units::fromPixelsX(pointer.x()), workspaceWidth() - width);
    const int y = std::min(units::fromPixelsY(pointer.y()) + 50, workspaceHeight() - kLeastHeight);
    list.place(std::max(0, x), std::max(0, y), width,
               std::min(kHeight, workspaceHeight() - std::max(0, y)));
    list.setShown(true);
    list.raise();
}

void w_main::lb_sure_ara_selectionchanged(int index) {
    em_sure_ara.setText(lb_sure_ara.text(index).left(3));
    goToAndRead();
}

void w_main::lb_ayet_ara_selectionchanged(int index) {
    em_ayet_ara.setText(lb_ayet_ara.text(index));
    goToAndRead();
}

// ---- The hidden stepping buttons ----

void w_main::stepByGoTo(const DataWindow& list, int row) {
    em_sure_ara.setText(list.text(row, "sure_no"));
    if (&list == id_aktifdw) em_ayet_ara.setText(list.text(row, "ayet_no"));
    pb_bul1_clicked();
}

void w_main::stepVerse(int step) {
    const int row = id_aktifdw->currentRow() + step;
    if (id_aktifdw->currentRow() && row >= 1 && row <= id_aktifdw->rowCount())
        stepByGoTo(*id_aktifdw, row);
}

/// To the nearest verse of another sura in the verse list, or else to the sura list's neighbour.
void w_main::stepSura(int step) {
    const int current = id_aktifdw->currentRow(), neighbour = dw_sure.currentRow() + step;
    if (!current || neighbour < 1 || neighbour > dw_sure.rowCount()) return;
    const QString other =
        (step < 0 ? "sure_no < " : "sure_no > ") + id_aktifdw->text(current, "sure_no");
    const int found = id_aktifdw->find(other, current, step < 0 ? 1 : id_aktifdw->rowCount());
    found > 0 ? stepByGoTo(*id_aktifdw, found) : stepByGoTo(dw_sure, neighbour);
}

void w_main::pb_8_clicked() { stepSura(-1); }
void w_main::pb_7_clicked() { stepSura(+1); }
void w_main::pb_6_clicked() { stepVerse(-1); }
void w_main::pb_5_clicked() { stepVerse(+1); }
