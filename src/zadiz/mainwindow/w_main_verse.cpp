// The current verse, and the steps to another one.
#include <QRandomGenerator>

#include "runtime/window/posted.h"
#include "zadiz/app/globals.h"
#include "zadiz/content/sura_functions.h"
#include "zadiz/content/word_meanings.h"
#include "zadiz/mainwindow/verse_conditions.h"
#include "zadiz/mainwindow/w_main.h"
#include "zadiz/presentation/screen/w_ayet_detay.h"
#include "zadiz/presentation/w_ayet_detay_kontrol.h"

void w_main::connectVerse() {
    dw_zadiz.rowFocusChanged.connect(this, &w_main::dw_zadiz_rowfocuschanged);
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
        f_kelimeler(dw_kelimeler, ii_aktif_sure_no, ii_aktif_ayet_no);
    } else {
        emptyPanes();
    }
    if (dw_tefsir.isShown()) {
        wf_tefsir();
        wf_arapca_hat();
    }
    if (follow) wf_songez();
}

void w_main::emptyPanes() {
    for (DataWindow* pane : {&dw_kelimeler, &dw_etiket_popup, &dw_ilgi_popup})
        pane->reset();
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

// ---- Stepping ----

// A result view holds all its verses: nothing lies beyond its ends, however the suras are sorted.

void w_main::previousVerse() {
    const int row = id_aktifdw->currentRow();
    if (row > 1)
        id_aktifdw->setCurrentRow(row - 1);
    else if (row > 0 && !ib_ara)
        previousSura(LastVerse);
}

void w_main::nextVerse() {
    const int row = id_aktifdw->currentRow();
    if (row < id_aktifdw->rowCount())
        id_aktifdw->setCurrentRow(row + 1);
    else if (row > 0 && !ib_ara)
        nextSura();
}

/// To the nearest sura above, past the verse rows of open ones. From a verse row it goes to the row
/// above the verse's own sura, which in an open sura is its last verse.
void w_main::previousSura(Verse verse) {
    int row = dw_sure.currentRow();
    const bool fromVerse = row && dw_sure.number(row, "detay_mi") == 1;
    do
        --row;
    while (row > 0 && dw_sure.number(row, "detay_mi") == 1);
    if (fromVerse) --row;
    if (row < 1) return;
    moveSuraListQuietly(row);
    followSuraList(row, verse);
}

void w_main::nextSura() {
    int row = dw_sure.find("detay_mi = 0", dw_sure.currentRow() + 1, dw_sure.rowCount());
    if (row < 1) return;
    if (dw_sure.number(row, "detay_acik") == 1) ++row;
    dw_sure.setCurrentRow(row);
}

// ---- A random verse ----

int w_main::randomRow(int rows) {
    return rows < 1 ? 0 : QRandomGenerator::global()->bounded(1, rows + 1);
}

/// In a result view one of its rows; otherwise first a sura, then one of its verses.
void w_main::showRandomVerse() {
    const int row = ib_ara ? randomRow(dw_zadiz.rowCount())
                           : dw_sure.find("detay_mi = 0 and " + suraIs(randomRow(kSuraCount)));
    if (row < 1) return;
    ib_ara ? showVerseRow(row) : followSuraList(row, RandomVerse);
    uo_baslik.of_text("RASTGELE AYET:" + is_aktif_sure + '-' + QString::number(ii_aktif_ayet_no));
    dw_zadiz.setObjectText("t_baslik", "");
    titleNamesVerse_ = true;
}
