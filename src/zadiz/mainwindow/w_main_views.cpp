// The result views of the verse table, with their hits in the sura list, and the way back.
#include "zadiz/app/globals.h"
#include "zadiz/app/list_functions.h"
#include "zadiz/content/sura_functions.h"
#include "zadiz/content/verse_records.h"
#include "zadiz/mainwindow/verse_conditions.h"
#include "zadiz/mainwindow/w_main.h"
#include "zadiz/printing/w_grafik.h"

void w_main::setViewTitle(const QString& title) {
    viewTitle_ = title;
    titleNamesVerse_ = false;
    uo_baslik.of_text(title);
    dw_zadiz.setObjectText("t_baslik", title);
}

/// The labels of the comparison and the tag-group view.
void w_main::setLabelsShown(bool shown) {
    dw_zadiz.setObjectVisible("aciklama", shown);
    dw_zadiz.setObjectVisible("c_sira", shown);
}

// ---- Result views ----

void w_main::showResults(const QString& filter, const QString& title) {
    ib_grup_ara = false;
    wf_arama(filter);
    setViewTitle(title);
}

void w_main::showRelatedVerses() {
    const VerseNotes notes(dw_zadiz.table(), {ii_aktif_sure_no, ii_aktif_ayet_no});
    QString filter;
    for (const VerseNumber& verse : notes.relatedVerses())
        filter += '(' + verseIs(verse.sure, verse.ayet) + ") or ";
    showResults(filter + " 0 = 1 ", "İLGİLİ AYETLER: " + f_sure_adi(ii_aktif_sure_no) + '-' +
                                        QString::number(ii_aktif_ayet_no));
}

int w_main::wf_arama(const QString& as_filter) {
    if (!ib_grup_ara) {
        // What the tag-group view has added, and its order, would spoil every other view.
        removeAddedRows(dw_zadiz.table());
        dw_zadiz.setSort(kTextOrder);
    }
    setLabelsShown(ib_grup_ara);
    // The tag-group view lists verse numbers, which are not to be added up.
    for (const char* total : {"compute_ayet", "compute_1", "compute_2"})
        dw_sure.setObjectVisible(total, !ib_grup_ara);
    dw_zadiz.setFilter(as_filter);
    gs_filter = as_filter;
    ib_ara = true;
    ib_meal_kiyas = false;
    uo_toolbarstrip.of_setenabled("Normal Görünüme Dön", true);

    dw_sure.reset();
    dw_sure.setObjectText("sure_adi_t", "Sure");
    ib_grup_ara ? listHitsByTag() : listHitsBySura();
    if (auto* chart = the<w_grafik>()) chart->wf_grafik();
    if (dw_zadiz.rowCount() == 0) {
        emptyPanes();
        wf_tefsir();
        return -1;
    }
    // The reader stays on the verse when it is among the hits, whichever copy of it was current.
    const int own = ib_grup_ara ? 0 : dw_zadiz.find(verseIs(ii_aktif_sure_no, ii_aktif_ayet_no));
    showVerseRow(own > 0 ? own : dw_zadiz.currentRow());
    // A search from the presentation's control window leaves the keys with the operator.
    if (!front() || front()->className() != "w_ayet_detay_kontrol") activateWindow();
    focusText();
    return 0;
}

/// One row for each sura, with the number of its hits.
void w_main::listHitsBySura() {
    dw_sure.setObjectText("ayet_sayisi_t", "Adet");
    dw_sure.setObjectText("meal_t", "Meal");
    const int rows = dw_zadiz.rowCount(), column = dw_zadiz.table().column("sure_no");
    for (int first = 1, next; first <= rows; first = next) {
        const Value& sure = dw_zadiz.table().value(first, column);
        for (next = first + 1; next <= rows && dw_zadiz.table().value(next, column) == sure;)
            ++next;
        addHits(sure.integer(), next - first, f_sure_meal(sure.integer()));
    }
}

/// One row for each row of the view, with its verse and its tag, by which the two lists find each
/// other.
void w_main::listHitsByTag() {
    dw_sure.setObjectText("ayet_sayisi_t", "No");
    dw_sure.setObjectText("meal_t", "Etiket");
    for (int row = 1; row <= dw_zadiz.rowCount(); ++row)
        addHits(dw_zadiz.number(row, "sure_no"), dw_zadiz.number(row, "ayet_no"),
                dw_zadiz.text(row, "aciklama"));
}

void w_main::addHits(int sure, int number, const QString& label) {
    const int row = dw_sure.insertRow();
    dw_sure.setValue(row, "sure_no", sure);
    dw_sure.setValue(row, "sure_adi", f_sure_adi(sure));
    dw_sure.setValue(row, "ayet_sayisi", number);
    dw_sure.setValue(row, "meal", label);
    dw_sure.setValue(row, "nuzul_no", suraFigure(sure, "nuzul_no"));
}

// ---- The normal view ----

void w_main::returnToNormalView(VerseNumber target) {
    if (!VerseNotes(dw_zadiz.table(), target).exists()) {
        // The caller may have published it as the current verse already.
        wf_ayet_change(dw_zadiz.currentRow());
        return;
    }
    removeAddedRows(dw_zadiz.table());
    ib_ara = ib_grup_ara = ib_meal_kiyas = false;
    uo_toolbarstrip.of_setenabled("Normal Görünüme Dön", false);
    setLabelsShown(false);
    setViewTitle("");

    f_dw_copy(dw_sure_org, dw_sure);
    gs_filter = suraIs(target.sure);
    moveSuraListQuietly(dw_sure.find(gs_filter));
    dw_zadiz.setFilter(gs_filter);
    dw_zadiz.setSort(kTextOrder);
    showVerseRow(dw_zadiz.find(verseIs(target.sure, target.ayet)));
    if (auto* chart = the<w_grafik>()) chart->wf_grafik();
}
