/*
 * Fills the word, tag and related-verse panes for the current verse and answers clicks in the last
 * two. fill() and clear() handle all three and set the flag by which fillAgain() decides whether
 * there is work. Tags and related verses come from VerseNotes on the desk's verse table, and the
 * same data is written as text on a box of verse details. A right click hands the menu a function
 * from keepEntry() that finds the entry again later.
 */
#include "zadiz/mainwindow/parts/side_panes.h"

#include "zadiz/annotations/tag_views.h"
#include "zadiz/annotations/w_etiketler.h"
#include "zadiz/app/globals.h"
#include "zadiz/content/sura_functions.h"
#include "zadiz/content/word_meanings.h"
#include "zadiz/mainwindow/kept_verse.h"
#include "zadiz/mainwindow/menus/m_menu2.h"
#include "zadiz/mainwindow/menus/m_menu3.h"
#include "zadiz/mainwindow/verse_conditions.h"

SidePanes::SidePanes(Desk& desk) : desk(desk) {
    dw_ilgi_popup.doubleClicked.connect(this, &SidePanes::dw_ilgi_popup_doubleclicked);
    dw_ilgi_popup.rightPressed.connect(this, &SidePanes::dw_ilgi_popup_rbuttondown);
    dw_etiket_popup.doubleClicked.connect(this, &SidePanes::dw_etiket_popup_doubleclicked);
    dw_etiket_popup.rightPressed.connect(this, &SidePanes::dw_etiket_popup_rbuttondown);
}

void SidePanes::fill(int row) {
    wf_etiket_detay(row);
    wf_ilgi_detay(row);
    // Goes by the global verse numbers, not by row, so row must be that of the current verse or
    // the panes would tell of different verses.
    f_kelimeler(dw_kelimeler, ii_aktif_sure_no, ii_aktif_ayet_no);
    isCleared_ = false;
}

void SidePanes::clear() {
    for (DataWindow* pane : {&dw_kelimeler, &dw_etiket_popup, &dw_ilgi_popup})
        pane->reset();
    isCleared_ = true;
}

// Does nothing while the panes are filled, before the first clear(), or when the verse table has
// no current row.
void SidePanes::fillAgain() {
    const int row = desk.dw_zadiz.currentRow();
    if (isCleared_ && row) fill(row);
}

// The entry is remembered by its content, a tag's colour or a verse's numbers, because its row
// number may not hold once the pane is refilled. With no current row, "0 = 1" matches nothing and
// the function gives false. The pane is captured by reference and must outlive the function.
std::function<bool()> SidePanes::keepEntry(DataWindow& pane) const {
    const int row = pane.currentRow();
    const QString entry = row == 0 ? "0 = 1"
                          : &pane == &dw_etiket_popup
                              ? "renk = " + pane.text(row, "renk")
                              : verseIs(pane.number(row, "sure_no"), pane.number(row, "ayet_no"));
    // KeptVerse is made now, while the verse is still current, and shared by all copies of the
    // function. The verse is brought back before the search, so the entry is looked for in the
    // pane as it stands then.
    return [&pane, entry, verse = std::make_shared<KeptVerse>(desk)] {
        if (!verse->bringBack()) return false;
        const int found = pane.find(entry);
        pane.setCurrentRow(found);
        return found > 0;
    };
}

// ---- The tag pane ----

namespace {
/// "Sabır [Ahlak]"; empty for a colour that no tag has.
QString tagTitle(int colour) {
    // The names come from the tag window; without one, every title is empty.
    const auto* manager = the<w_etiketler>();
    return manager ? manager->tagTitle(colour) : QString();
}

QList<int> newestFirst(QList<int> tags) {
    std::ranges::reverse(tags);
    return tags;
}
}  // namespace

int SidePanes::wf_etiket_detay(int ai_row) {
    dw_etiket_popup.reset();
    if (ai_row == 0) return -1;
    const QList<int> tags = newestFirst(VerseNotes(desk.dw_zadiz.table(), ai_row).tags());
    for (const int tag : tags) {
        const int row = dw_etiket_popup.insertRow();
        dw_etiket_popup.setValue(row, "renk", tag);
        dw_etiket_popup.setValue(row, "ad", tagTitle(tag));
    }
    // wf_ilgi_detay does this too, so either pane can be refilled alone and the open commentary
    // pane still gets its notes.
    if (desk.dw_tefsir.isShown()) showNotes(desk.dw_tefsir);
    return tags.isEmpty() ? -1 : 0;
}

void SidePanes::dw_etiket_popup_doubleclicked(const ListHit& hit) {
    if (hit.row)
        showTaggedVerses(dw_etiket_popup.number(hit.row, "renk"),
                         dw_etiket_popup.text(hit.row, "ad"));
}

void SidePanes::dw_etiket_popup_rbuttondown(const ListHit& hit) {
    if (!hit.row) return;
    // Must come before keepEntry, which reads the pane's current row and not the one that was hit.
    dw_etiket_popup.setCurrentRow(hit.row);
    m_menu2::instance().popUp(keepEntry(dw_etiket_popup));
}

// ---- The related-verses pane ----

int SidePanes::wf_ilgi_detay(int ai_row) {
    dw_ilgi_popup.reset();
    if (ai_row == 0) return -1;
    // Shown in the order in which VerseNotes gives them, whereas the tags are reversed.
    const QList<VerseNumber> verses = VerseNotes(desk.dw_zadiz.table(), ai_row).relatedVerses();
    for (const VerseNumber& verse : verses) {
        const int row = dw_ilgi_popup.insertRow();
        dw_ilgi_popup.setValue(row, "sure_no", verse.sure);
        dw_ilgi_popup.setValue(row, "ayet_no", verse.ayet);
    }
    if (desk.dw_tefsir.isShown()) showNotes(desk.dw_tefsir);
    return verses.isEmpty() ? -1 : 0;
}

void SidePanes::dw_ilgi_popup_doubleclicked(const ListHit& hit) {
    if (hit.row)
        desk.returnToNormalView(
            {dw_ilgi_popup.number(hit.row, "sure_no"), dw_ilgi_popup.number(hit.row, "ayet_no")});
}

void SidePanes::dw_ilgi_popup_rbuttondown(const ListHit& hit) {
    if (!hit.row) return;
    // As in the tag pane, keepEntry depends on this row being current.
    dw_ilgi_popup.setCurrentRow(hit.row);
    m_menu3::instance().popUp(keepEntry(dw_ilgi_popup));
}

// ---- The notes on a box of verse details ----

namespace {
/// "Etiketler: a,b"
QString listed(const QString& title, const QStringList& entries) {
    // Without entries the title is dropped as well, so no bare "Etiketler: " remains.
    return entries.isEmpty() ? "" : title + entries.join(',');
}
}  // namespace

void SidePanes::showNotes(DataWindow& box) const {
    // Hidden notes too: once they are shown, they must be those of the verse that is in the box.
    // The commentary pane is empty until it is opened, and may hold a table of all commentaries.
    if (!gstr_settings.detay_ayet_bilgi.isEmpty() && box.listLayout().object("t_1"))
        writeNotes(box);
}

void SidePanes::writeNotes(DataWindow& box) const {
    // Looks the verse up by its numbers, so neither the panes nor a row of the verse table need be
    // at hand.
    const VerseNotes notes(desk.dw_zadiz.table(), {ii_aktif_sure_no, ii_aktif_ayet_no});
    QStringList tags, links;
    for (const int tag : newestFirst(notes.tags()))
        tags << tagTitle(tag);
    for (const VerseNumber& verse : notes.relatedVerses())
        links << verseName(verse.sure, verse.ayet);
    // Both texts are set even when empty, which wipes those of the verse before.
    box.setObjectText("t_1", listed("Etiketler: ", tags));
    // Without blanks, a long list could be divided only within a name or a number.
    box.setObjectText("t_2", listed("İliyet Rabıtaları: ", links).replace(',', ",\u200b"));
}
