#include "zadiz/mainwindow/parts/sura_list.h"

#include <QRandomGenerator>
#include <QScopedValueRollback>

#include "runtime/window/posted.h"
#include "zadiz/app/globals.h"
#include "zadiz/app/list_functions.h"
#include "zadiz/content/sura_functions.h"
#include "zadiz/mainwindow/verse_conditions.h"

namespace {
int randomRow(int rows) { return rows < 1 ? 0 : QRandomGenerator::global()->bounded(1, rows + 1); }

/// Any but the current row, as long as there is another.
int randomOtherRow(const DataWindow& list) {
    const int rows = list.rowCount(), row = randomRow(rows - 1);
    return row > 0 && row < list.currentRow() ? row : std::min(row + 1, rows);
}

/// Appends rows that stand for hits. There may be thousands, so each column and each sura is looked
/// up once.
class HitRows {
  public:
    explicit HitRows(Table& list) : list_(list) {}

    void add(int sure, const Value& number, const Value& label) {
        if (!suras_.contains(sure)) suras_[sure] = {f_sure_adi(sure), suraFigure(sure, "nuzul_no")};
        const auto& [name, revelation] = suras_[sure];
        Record& row = list_.append();
        list_.write(row, sure_, sure);
        list_.write(row, name_, name);
        list_.write(row, revelation_, revelation);
        list_.write(row, number_, number);
        list_.write(row, label_, label);
    }

  private:
    Table& list_;
    const int sure_ = list_.column("sure_no"), name_ = list_.column("sure_adi"),
              revelation_ = list_.column("nuzul_no"), number_ = list_.column("ayet_sayisi"),
              label_ = list_.column("meal");
    QHash<int, std::pair<Value, Value>> suras_;
};

/// A tag that has no name yet gives none to its verses.
QString labelIs(const QString& column, const QString& label) {
    return label.isEmpty() ? "isnull(" + column + ')' : column + " = " + Expression::quoted(label);
}
}  // namespace

SuraList::SuraList(Desk& desk) : desk(desk) {
    dw_sure_org.setShown(false);
    dw_sure.rowFocusChanged.connect(this, &SuraList::dw_sure_rowfocuschanged);
    dw_sure.clicked.connect(this, &SuraList::dw_sure_clicked);
    desk.stepByKeysOf(dw_sure);
}

/// Up to the usual zoom a narrow list takes smaller letters and keeps its meanings in sight. Beyond
/// it the reader wants larger ones: they grow at each step, as long as names and numbers fit.
void SuraList::setZoom(int percent) {
    constexpr int kUsualZoom = 120, kWithMeanings = 1060, kWithoutMeanings = 626;
    const int inSight =
        std::clamp(kWithMeanings * kUsualZoom / percent, kWithoutMeanings, kWithMeanings);
    for (DataWindow* list : {&dw_sure, &dw_sure_org}) {
        list->setProperty("datawindow", Property::FittedWidth, inSight);
        list->setZoom(percent);
    }
    dw_sure.showRow(dw_sure.currentRow());
}

// ---- What it lists ----

void SuraList::listAll(const QString& current) {
    f_dw_copy(dw_sure_org, dw_sure);
    moveQuietly(dw_sure.find(current));
}

void SuraList::listHits(bool withTotals) {
    for (const char* total : {"compute_ayet", "compute_1", "compute_2"})
        dw_sure.setObjectVisible(total, withTotals);
    dw_sure.reset();
    dw_sure.setObjectText("sure_adi_t", "Sure");
    desk.ib_grup_ara ? listHitsByTag() : listHitsBySura();
}

/// One row for each sura, with the number of its hits.
void SuraList::listHitsBySura() {
    dw_sure.setObjectText("ayet_sayisi_t", "Adet");
    dw_sure.setObjectText("meal_t", "Meal");
    const Table& hits = desk.dw_zadiz.table();
    const int column = hits.column("sure_no");
    HitRows rows(dw_sure.table());
    for (int row = 1; row <= hits.rowCount();) {
        const int first = row, sure = hits.value(first, column).integer();
        while (row <= hits.rowCount() && hits.value(row, column).integer() == sure)
            ++row;
        rows.add(sure, row - first, f_sure_meal(sure));
    }
}

/// One row for each row of the view, with its verse and its tag, by which the two lists find each
/// other.
void SuraList::listHitsByTag() {
    dw_sure.setObjectText("ayet_sayisi_t", "No");
    dw_sure.setObjectText("meal_t", "Etiket");
    const Table& hits = desk.dw_zadiz.table();
    const int sure = hits.column("sure_no"), ayet = hits.column("ayet_no"),
              tag = hits.column("aciklama");
    HitRows rows(dw_sure.table());
    for (int row = 1; row <= hits.rowCount(); ++row) {
        const Record& hit = hits.record(row);
        rows.add(hit[sure].integer(), hit[ayet], hit[tag]);
    }
}

// ---- The list follows the verse ----

/// Puts the sura list on the row that stands for a verse row: in the tag-group view the one with
/// its verse and tag, otherwise the verse's own row under an open sura, or the sura's.
void SuraList::moveTo(int verseRow) {
    int row = 0;
    if (desk.ib_grup_ara) {
        row = dw_sure.find(QStringLiteral("sure_no = %1 and ayet_sayisi = %2 and ")
                               .arg(ii_aktif_sure_no)
                               .arg(ii_aktif_ayet_no) +
                           labelIs("meal", desk.dw_zadiz.text(verseRow, "aciklama")));
    } else {
        // A sura's own row stands for its first verse.
        const int current = dw_sure.currentRow();
        if (current && dw_sure.number(current, "sure_no") == ii_aktif_sure_no &&
            std::max(1, dw_sure.number(current, "ayet_no")) == ii_aktif_ayet_no)
            return;
        row = dw_sure.find(verseIs(ii_aktif_sure_no, ii_aktif_ayet_no));
        if (row < 1) row = dw_sure.find(suraIs(ii_aktif_sure_no));
    }
    moveQuietly(row);
}

void SuraList::moveQuietly(int row) {
    const QScopedValueRollback quiet(ib_rfc, true);
    dw_sure.setCurrentRow(row);
}

// ---- The verses follow the list ----

void SuraList::dw_sure_rowfocuschanged(int currentrow) {
    if (ib_loading || desk.ib_resize || ib_rfc || currentrow < 1) return;
    showVersesOf(currentrow, FirstVerse);
}

/// Shows what a row of the sura list stands for: in a result view a hit, otherwise a sura, at the
/// row's own verse or, for a sura's row, at the given one.
void SuraList::showVersesOf(int row, Verse verse) {
    const int sure = dw_sure.number(row, "sure_no"), ayet = dw_sure.number(row, "ayet_no");
    int target = 0;
    if (desk.ib_grup_ara) {
        target = desk.dw_zadiz.find(verseIs(sure, dw_sure.number(row, "ayet_sayisi")) + " and " +
                                    labelIs("aciklama", dw_sure.text(row, "meal")));
    } else if (desk.ib_ara) {
        target = desk.dw_zadiz.find(suraIs(sure));
    } else {
        desk.showSura(sure);
        const int verses = desk.dw_zadiz.rowCount();
        target = ayet                   ? desk.dw_zadiz.find(verseIs(sure, ayet))
                 : verse == LastVerse   ? verses
                 : verse == RandomVerse ? randomRow(verses)
                                        : 1;
    }
    // Where a sura has no hit, the view stays and everything goes on speaking of its verse.
    desk.showVerseRow(target > 0 ? target : desk.dw_zadiz.currentRow());
    desk.dw_zadiz.selectRow(0, false);
    // A comparison goes on with the new verse.
    if (desk.ib_meal_kiyas && !desk.ib_ara)
        post(&desk.host, [this] { desk.wf_islem("Meal Kıyaslama"); });
}

// ---- Stepping ----

/// To the nearest sura above, past the verse rows of open ones. From a verse row it goes to the row
/// above the verse's own sura, which in an open sura is its last verse.
void SuraList::previousSura(Verse verse) {
    int row = dw_sure.currentRow();
    const bool fromVerse = row && dw_sure.number(row, "detay_mi") == 1;
    do
        --row;
    while (row > 0 && dw_sure.number(row, "detay_mi") == 1);
    if (fromVerse) --row;
    if (row < 1) return;
    moveQuietly(row);
    showVersesOf(row, verse);
}

void SuraList::showSuraBelow(int row) {
    row = dw_sure.find("detay_mi = 0", row + 1, dw_sure.rowCount());
    if (row < 1) return;
    if (dw_sure.number(row, "detay_acik") == 1) ++row;
    dw_sure.setCurrentRow(row);
}

bool SuraList::showRandomVerse() {
    const int row = desk.ib_ara ? randomOtherRow(desk.dw_zadiz)
                                : dw_sure.find("detay_mi = 0 and " + suraIs(randomRow(kSuraCount)));
    if (row < 1) return false;
    desk.ib_ara ? desk.showVerseRow(row) : showVersesOf(row, RandomVerse);
    return true;
}

// ---- Sorting, opening and closing ----

void SuraList::dw_sure_clicked(const ListHit& hit) {
    // A heading is named after its column: "sure_adi_t".
    if (hit.row == 0) return sortSuras(hit.object.chopped(2));
    dw_sure.setCurrentRow(hit.row);
    if (desk.ib_ara || dw_sure.number(hit.row, "detay_mi") == 1) return;
    dw_sure.number(hit.row, "detay_acik") == 1 ? closeSura(hit.row) : openSura(hit.row);
}

void SuraList::sortSuras(const QString& column) {
    const bool again = is_sort.startsWith(column + ' ');
    is_sort = column + (again && is_sort.endsWith('A') ? " D" : " A");

    Table& suras = dw_sure.table();
    const int isVerse = suras.column("detay_mi"), isOpen = suras.column("detay_acik");
    suras.removeIf([=](const Record& row) { return row[isVerse].integer() == 1; });
    for (int i = 0; i < suras.recordCount(); ++i)
        suras.write(suras.recordAt(i), isOpen, 0);
    dw_sure.setSort(is_sort);
    dw_sure.selectRow(0, false);
    if (const int verse = desk.dw_zadiz.currentRow()) moveTo(verse);
    dw_sure.showRow(dw_sure.currentRow());
}

void SuraList::openSura(int row) {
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

void SuraList::closeSura(int row) {
    dw_sure.setValue(row, "detay_acik", 0);
    Table& suras = dw_sure.table();
    const int isVerse = suras.column("detay_mi"), sure = suras.column("sure_no");
    const Value closed = suras.value(row, sure);
    suras.removeIf([&](const Record& verse) {
        return verse[isVerse].integer() == 1 && verse[sure] == closed;
    });
}
