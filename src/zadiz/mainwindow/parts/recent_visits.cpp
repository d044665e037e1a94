/*
 * Keeps visited verses and searches in one list, where both get their row and running number from
 * addEntry. A double click tells the two kinds apart by the verse number, then goes back to the
 * verse or runs the stored filter again.
 */
#include "zadiz/mainwindow/parts/recent_visits.h"

#include "zadiz/app/globals.h"
#include "zadiz/mainwindow/menus/m_menu4.h"

namespace {
constexpr int kMostEntries = 40;

/// A new first row, which is the current one. The oldest makes room for it.
int addEntry(DataWindow& list) {
    // Row 1 has the highest number, as new rows go on top. An empty list falls back to 1, so its
    // first entry gets 2.
    const int newest = list.rowCount() ? list.number(1, "no") : 1;
    const int row = list.insertRow(1);
    list.setValue(row, "no", newest + 1);
    list.setCurrentRow(row);
    // One deletion is enough, since each call adds one row: the 41st is the only one too many.
    if (list.rowCount() > kMostEntries) list.deleteRow(kMostEntries + 1);
    return row;
}
}  // namespace

RecentVisits::RecentVisits(Desk& desk) : desk(desk) {
    dw_songez.doubleClicked.connect(this, &RecentVisits::dw_songez_doubleclicked);
    dw_songez.rightPressed.connect(this, &RecentVisits::dw_songez_rbuttondown);
}

int RecentVisits::wf_songez() {
    // Searches leave the remembered pair alone, so a verse, a search and the same verse again make
    // two entries, not three.
    if (ii_aktif_sure_no < 1 || ii_aktif_ayet_no < 1 ||
        (ii_aktif_sure_no == ll_son_sure && ii_aktif_ayet_no == ll_son_ayet))
        return -1;
    ll_son_sure = ii_aktif_sure_no;
    ll_son_ayet = ii_aktif_ayet_no;
    const int row = addEntry(dw_songez);
    dw_songez.setValue(row, "sure_no", ll_son_sure);
    dw_songez.setValue(row, "ayet_no", ll_son_ayet);
    return 0;
}

int RecentVisits::wf_songez_arama(int, const QString& as_text, const QString& as_filter) {
    const int row = addEntry(dw_songez);
    dw_songez.setValue(row, "arama_text", as_text);
    dw_songez.setValue(row, "arama_filtre", as_filter);
    return 0;
}

void RecentVisits::dw_songez_doubleclicked(const ListHit& hit) {
    if (hit.row == 0) return;
    // wf_songez_arama leaves ayet_no unset, so a null here marks a search.
    if (dw_songez.value(hit.row, "ayet_no").isNull())
        desk.showResults(dw_songez.text(hit.row, "arama_filtre"),
                         dw_songez.text(hit.row, "arama_text"));
    else
        desk.returnToNormalView(
            {dw_songez.number(hit.row, "sure_no"), dw_songez.number(hit.row, "ayet_no")});
}

void RecentVisits::dw_songez_rbuttondown(const ListHit& hit) {
    if (hit.row) m_menu4::instance().popUp();
}
