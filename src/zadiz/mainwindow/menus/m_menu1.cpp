#include "zadiz/mainwindow/menus/m_menu1.h"

#include <QClipboard>
#include <QGuiApplication>
#include <QScopedValueRollback>

#include "zadiz/annotations/verse_notes.h"
#include "zadiz/annotations/w_etiketler.h"
#include "zadiz/app/confirm.h"
#include "zadiz/app/globals.h"
#include "zadiz/mainwindow/menus/m_menu3.h"
#include "zadiz/mainwindow/w_main.h"
#include "zadiz/presentation/w_ayet_detay_kontrol.h"

void m_menu1::setSearchText(const QString& marked) {
    marked_ = marked;
    constexpr int kMostLetters = 40;
    const QString shown =
        marked.size() > kMostLetters ? marked.left(kMostLetters).trimmed() + u'…' : marked;
    m_ara.setText(marked.isEmpty() ? QString("Ara") : "Ara: '" + shown + '\'');
}

void m_menu1::m_ara_clicked() {
    w_main& main = *the<w_main>();
    main.search.mle_ara.setText(instance().marked_);
    main.wf_islem("Ara");
}

void m_menu1::m_sectiklerimeekle_clicked() {
    DataWindow& verses = the<w_main>()->dw_zadiz;
    if (const int row = verses.currentRow()) VerseNotes(verses.table(), row).toggleFavourite();
}

void m_menu1::m_panoyakopyala_clicked() {
    QGuiApplication::clipboard()->setText(instance().marked_);
}

void m_menu1::m_ayetikopyala_clicked() { the<w_main>()->wf_islem("Ayet Kopyala"); }
void m_menu1::m_tümayetlerikopyala_clicked() { the<w_main>()->wf_islem("Tüm Ayetleri Kopyala"); }
void m_menu1::m_ayetibüyüt_clicked() { the<w_main>()->wf_islem("Ayet Büyüt"); }
// The right click has made the verse current, and the normal view opens at the current verse.
void m_menu1::m_ayetegit_clicked() { the<w_main>()->wf_islem("Normal Görünüme Dön"); }
void m_menu1::m_İlgiliayetler_clicked() { the<w_main>()->wf_islem("İlgili Ayetler"); }
void m_menu1::m_0_clicked() { the<w_main>()->wf_meal_kiyas(); }

void m_menu1::m_1_clicked() {
    if (auto* tags = the<w_etiketler>()) tags->bringUp();
}

/// Shows the current verse and those after it in the boxes 1 to 7 of the presentation.
void m_menu1::m_ayetleridetay_clicked() {
    auto* control = the<w_ayet_detay_kontrol>();
    if (!control) return;
    w_main& main = *the<w_main>();
    // Otherwise each step to the next verse would fill the last box once more, afterwards.
    const QScopedValueRollback alone(gstr_settings.otomatik_detaya_yansit, QString("0"));
    const int last = std::min(7, main.dw_zadiz.rowCount());
    for (int box = 1; box <= last; ++box) {
        const int row = main.dw_zadiz.currentRow();
        main.wf_ayet_detay(control->idw_detaylar[box]);
        control->wf_gorunum(control->il_detaygorunum, box);
        // A slide show goes on from the last one; a further verse would replace it at once.
        if (box < last || !gb_ekran_koruyucu) main.dw_zadiz.setCurrentRow(row + 1);
    }
}

void m_menu1::m_etiket_sil_clicked() {
    w_main& main = *the<w_main>();
    Table& verses = main.dw_zadiz.table();
    const int row = main.dw_zadiz.currentRow();
    if (!row) return;
    const VerseNumber verse = VerseNotes(verses, row).verse();
    if (!confirm("Ayetin Etiketlerini silecek misiniz ?")) return;
    VerseNotes(verses, verse).removeAllTags();
    main.wf_etiket_detay(main.dw_zadiz.currentRow());
}

void m_menu1::m_ilgi_sil_clicked() {
    if (the<w_main>()->dw_zadiz.currentRow()) m_menu3::instance().m_sil.trigger();
}
