#include "zadiz/annotations/f_rabita_sil.h"

#include "zadiz/annotations/verse_notes.h"
#include "zadiz/mainwindow/w_main.h"

int f_rabita_sil() {
    w_main& main = *the<w_main>();
    Table& verses = main.dw_zadiz.table();
    const DataWindow& pane = main.panes.dw_ilgi_popup;
    const int row = main.dw_zadiz.currentRow(), link = pane.currentRow();
    if (!row || !link) return -1;
    const VerseNotes notes(verses, row);
    if (notes.relatedVerses().isEmpty()) return -1;
    VerseNotes::unlink(verses, notes.verse(),
                       {pane.number(link, "sure_no"), pane.number(link, "ayet_no")});
    main.wf_ilgi_detay(row);
    main.uo_baslik.of_text("Rabıta Silindi.");
    return 0;
}
