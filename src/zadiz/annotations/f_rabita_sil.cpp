#include "zadiz/annotations/f_rabita_sil.h"

#include "zadiz/mainwindow/w_main.h"

VerseLink currentVerseLink() {
    const w_main& main = *the<w_main>();
    const DataWindow& pane = main.panes.dw_ilgi_popup;
    const int row = main.dw_zadiz.currentRow(), link = pane.currentRow();
    if (!row || !link) return {};
    return {VerseNotes(main.dw_zadiz.table(), row).verse(),
            {pane.number(link, "sure_no"), pane.number(link, "ayet_no")}};
}

int f_rabita_sil(const VerseLink& link) {
    w_main& main = *the<w_main>();
    Table& verses = main.dw_zadiz.table();
    if (VerseNotes(verses, link.verse).relatedVerses().isEmpty()) return -1;
    VerseNotes::unlink(verses, link.verse, link.related);
    main.wf_ilgi_detay(main.dw_zadiz.currentRow());
    main.uo_baslik.of_text("Rabıta Silindi.");
    return 0;
}
