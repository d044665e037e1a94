// The views of the verse table: one sura, results, and the comparison of translations.
#include "runtime/files/paths.h"
#include "runtime/window/pointer.h"
#include "runtime/window/posted.h"
#include "runtime/window/questions.h"
#include "zadiz/app/globals.h"
#include "zadiz/content/sura_functions.h"
#include "zadiz/content/translations.h"
#include "zadiz/content/verse_records.h"
#include "zadiz/mainwindow/kept_verse.h"
#include "zadiz/mainwindow/verse_conditions.h"
#include "zadiz/mainwindow/w_main.h"
#include "zadiz/printing/w_grafik.h"

namespace {
/// No verse changes its number, so the verses stay in this order until they are given another.
void keepTextOrder(DataWindow& verses) {
    if (verses.sortOrder() != kTextOrder) verses.setSort(kTextOrder);
}
}  // namespace

/// Leaves the view that there is for another one, over the verses for which the filter holds. The
/// caller gives it its title and its current verse.
void w_main::enterView(View view, const QString& filter) {
    setViewFlags(view);
    uo_toolbarstrip.of_setenabled("Normal Görünüme Dön", view != View::Normal);
    setLabelsShown(ib_grup_ara || ib_meal_kiyas);
    // The tag-group view comes with its rows added; those of an earlier view would spoil any other.
    if (!ib_grup_ara) removeAddedRows(dw_zadiz.table());
    // Order, gs_filter and the sura list stay those of the view under a comparison.
    if (ib_meal_kiyas) {
        dw_zadiz.setFilter(filter);
        return;
    }

    if (ib_grup_ara) {
        dw_zadiz.setSort("grup_sira A");
    } else {
        keepTextOrder(dw_zadiz);
    }
    dw_zadiz.setFilter(filter);
    gs_filter = filter;
    ib_ara ? suras.listHits(view == View::Results) : suras.listAll(filter);
    if (auto* chart = the<w_grafik>()) chart->wf_grafik();
}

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

// ---- The normal view ----

void w_main::returnToNormalView(VerseNumber target) {
    if (!VerseNotes(dw_zadiz.table(), target).exists()) {
        // The caller may have published it as the current verse already.
        wf_ayet_change(dw_zadiz.currentRow());
        return;
    }
    enterView(View::Normal, suraIs(target.sure));
    setViewTitle("");
    showVerseRow(dw_zadiz.find(verseIs(target.sure, target.ayet)));
}

void w_main::showSura(int sure) {
    setLabelsShown(false);
    setViewTitle("");
    const int current = dw_zadiz.currentRow();
    if (!ib_meal_kiyas && current && dw_zadiz.number(current, "sure_no") == sure) return;
    gs_filter = "db_id = 150 and " + suraIs(sure);
    dw_zadiz.setFilter(gs_filter);
    keepTextOrder(dw_zadiz);
}

// ---- Result views ----

int w_main::wf_arama(const QString& as_filter, View view) {
    enterView(view, as_filter);
    if (dw_zadiz.rowCount() == 0) {
        panes.clear();
        details.wf_tefsir();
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

void w_main::showResults(const QString& filter, const QString& title) {
    wf_arama(filter);
    setViewTitle(title);
}

void w_main::showRelatedVerses() {
    const VerseNotes notes(dw_zadiz.table(), {ii_aktif_sure_no, ii_aktif_ayet_no});
    QString filter;
    for (const VerseNumber& verse : notes.relatedVerses())
        filter += '(' + verseIs(verse.sure, verse.ayet) + ") or ";
    // The last term ends the chain, and leaves the view of a verse without links empty.
    showResults(filter + " 0 = 1 ",
                "İLGİLİ AYETLER: " + verseName(ii_aktif_sure_no, ii_aktif_ayet_no));
}

// ---- Translations side by side ----

int w_main::wf_mealler() {
    pointer::setWaiting(true);
    const auto translations = ListLayout::load("d_zadiz")->newTable();
    QStringList faults;
    int number = 0;
    for (const QString& file : paths::list(gs_appdir + "/mealler", "*.csv")) {
        setMicroHelp(
            QStringLiteral("Mealler Yükleniyor...Lütfen Bekleyiniz. Meal: %1").arg(++number));
        // Clicks and keys wait, so that nobody asks for translations that are half there.
        yield(false);
        if (!the<w_main>()) return 0;

        const QString fault = importTranslation(file, *translations);
        if (!fault.isEmpty()) faults << fault;
    }
    gds_mealler = translations;
    setMicroHelp("");
    pointer::setWaiting(false);
    if (!faults.isEmpty()) questions::ask("UYARI", faults.join("\r\n"), questions::Exclamation);
    return 0;
}

int w_main::wf_meal_kiyas() {
    if (!gds_mealler) {
        const KeptVerse verse(*this);
        wf_mealler();
        if (!verse.bringBack()) return 0;  // closed while they were loaded
    }
    if (ib_ara && ib_meal_kiyas)
        returnToResults();
    else
        showComparison();
    return 0;
}

void w_main::showComparison() {
    if (dw_zadiz.rowCount() == 0) return;
    // A damaged table may lack the verse; another translation must not take its place and name.
    if (!VerseNotes(dw_zadiz.table(), {ii_aktif_sure_no, ii_aktif_ayet_no}).exists()) return;
    if (ib_grup_ara) wf_islem("Normal Görünüme Dön");
    gl_meal_kiyas_last_row = dw_zadiz.currentRow();
    resultTitle_ = viewTitle_;
    setViewTitle("MEAL KIYASLAMA");

    enterView(View::Comparison, verseIs(ii_aktif_sure_no, ii_aktif_ayet_no));
    addTranslations(dw_zadiz.table(), *gds_mealler);
    if (dw_tefsir.isShown()) {
        dw_tefsir.setShown(false);
        focusText();
    }
    showVerseRow(1);
}

/// From a comparison to the results that it lies over.
void w_main::returnToResults() {
    const QString verse = verseIs(ii_aktif_sure_no, ii_aktif_ayet_no);
    wf_arama(gs_filter, baseView());
    setViewTitle(resultTitle_);
    // Without the note by which it was found, the verse has left its place to the next one.
    if (dw_zadiz.find(verse) < 1)
        dw_zadiz.setCurrentRow(std::min(gl_meal_kiyas_last_row, dw_zadiz.rowCount()));
}
