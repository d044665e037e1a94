/*
 * Filters the verses by the pane's current tag, or takes that tag off the current verse. The
 * number in column renk identifies the tag; its name is only shown.
 */
#include "zadiz/mainwindow/menus/m_menu2.h"

#include "zadiz/annotations/tag_views.h"
#include "zadiz/annotations/verse_notes.h"
#include "zadiz/app/confirm.h"
#include "zadiz/mainwindow/w_main.h"

void m_menu2::m_etiketegörefiltrele_clicked() {
    const DataWindow& tags = the<w_main>()->panes.dw_etiket_popup;
    if (const int tag = tags.currentRow())
        showTaggedVerses(tags.number(tag, "renk"), tags.text(tag, "ad"));
}

void m_menu2::m_sil_clicked() {
    w_main& main = *the<w_main>();
    DataWindow &tags = main.panes.dw_etiket_popup, &verses = main.dw_zadiz;
    const int tag = tags.currentRow(), row = verses.currentRow();
    if (!tag || !row) return;
    const int colour = tags.number(tag, "renk");
    // Verse and colour are read before the question, because either current row may move while it
    // is open.
    const VerseNumber verse = VerseNotes(verses.table(), row).verse();
    if (!confirm('\'' + tags.text(tag, "ad") + "' Etiketini silecek misiniz ?")) return;

    VerseNotes(verses.table(), verse).removeTag(colour);
    main.wf_etiket_detay(verses.currentRow());
}
