// The sura list: it follows the current verse, and the verse table follows the user's choice in it.
#include "runtime/window/posted.h"
#include "zadiz/app/globals.h"
#include "zadiz/mainwindow/verse_conditions.h"
#include "zadiz/mainwindow/w_main.h"

void w_main::connectSuraList() {
    dw_sure.rowFocusChanged.connect(this, &w_main::dw_sure_rowfocuschanged);
    dw_sure.clicked.connect(this, &w_main::dw_sure_clicked);
}

// ---- The list follows the verse ----

/// Puts the sura list on the row that stands for a verse row: in the tag-group view the one with
/// its verse and tag, otherwise the verse's own row under an open sura, or the sura's.
void w_main::moveSuraListTo(int verseRow) {
    int row = 0;
    if (ib_grup_ara) {
        row = dw_sure.find(QStringLiteral("sure_no = %1 and ayet_sayisi = %2 and meal = %3")
                               .arg(ii_aktif_sure_no)
                               .arg(ii_aktif_ayet_no)
                               .arg(Expression::quoted(dw_zadiz.text(verseRow, "aciklama"))));
    } else {
        // A sura's own row stands for its first verse.
        const int current = dw_sure.currentRow();
        if (current && dw_sure.number(current, "sure_no") == ii_aktif_sure_no &&
            std::max(1, dw_sure.number(current, "ayet_no")) == ii_aktif_ayet_no)
            return;
        row = dw_sure.find(verseIs(ii_aktif_sure_no, ii_aktif_ayet_no));
        if (row < 1) row = dw_sure.find(suraIs(ii_aktif_sure_no));
    }
    moveSuraListQuietly(row);
}

void w_main::moveSuraListQuietly(int row) {
    ib_rfc = true;
    dw_sure.setCurrentRow(row);
    ib_rfc = false;
}

// ---- The verses follow the list ----

void w_main::dw_sure_rowfocuschanged(int currentrow) {
    if (ib_loading || ib_resize || currentrow < 1) return;
    if (ib_rfc) {
        ib_rfc = false;
        return;
    }
    followSuraList(currentrow, FirstVerse);
}

/// Shows what a row of the sura list stands for: in a result view a hit, otherwise a sura, at the
/// row's own verse or at the one asked for.
void w_main::followSuraList(int row, Verse verse) {
    const int sure = dw_sure.number(row, "sure_no"), ayet = dw_sure.number(row, "ayet_no");
    int target = 0;
    if (ib_grup_ara) {
        target = dw_zadiz.find(verseIs(sure, dw_sure.number(row, "ayet_sayisi")) +
                               " and aciklama = " + Expression::quoted(dw_sure.text(row, "meal")));
    } else if (ib_ara) {
        target = dw_zadiz.find(suraIs(sure));
    } else {
        showSura(sure);
        const int verses = dw_zadiz.rowCount();
        target = ayet                   ? dw_zadiz.find(verseIs(sure, ayet))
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
    dw_zadiz.setSort(kTextOrder);
}

// ---- Sorting, opening and closing ----

void w_main::dw_sure_clicked(const ListHit& hit) {
    // A heading is named after its column: "sure_adi_t".
    if (hit.row == 0) return sortSuras(hit.object.chopped(2));
    dw_sure.setCurrentRow(hit.row);
    if (ib_ara || dw_sure.number(hit.row, "detay_mi") == 1) return;
    dw_sure.number(hit.row, "detay_acik") == 1 ? closeSura(hit.row) : openSura(hit.row);
}

void w_main::sortSuras(const QString& column) {
    const bool again = is_sort.startsWith(column + ' ');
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
