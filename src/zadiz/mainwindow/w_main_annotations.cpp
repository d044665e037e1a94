// Favourites, tags and related verses of the main window.
#include "runtime/window/questions.h"
#include "zadiz/annotations/tag_views.h"
#include "zadiz/annotations/verse_notes.h"
#include "zadiz/annotations/w_etiketler.h"
#include "zadiz/content/sura_functions.h"
#include "zadiz/mainwindow/menus/m_menu2.h"
#include "zadiz/mainwindow/menus/m_menu3.h"
#include "zadiz/mainwindow/w_main.h"

void w_main::connectAnnotations() {
    dw_zadiz.clicked.connect(this, &w_main::dw_zadiz_clicked);
    dw_ilgi_popup.doubleClicked.connect(this, &w_main::dw_ilgi_popup_doubleclicked);
    dw_ilgi_popup.rightPressed.connect(this, &w_main::dw_ilgi_popup_rbuttondown);
    dw_etiket_popup.doubleClicked.connect(this, &w_main::dw_etiket_popup_doubleclicked);
    dw_etiket_popup.rightPressed.connect(this, &w_main::dw_etiket_popup_rbuttondown);
    pb_11.clicked.connect(this, &w_main::pb_11_clicked);
    pb_1.clicked.connect(this, &w_main::pb_1_clicked);
}

// ---- The verse table ----

void w_main::dw_zadiz_clicked(const ListHit& hit) {
    if (!hit.row) return;
    // The row becomes current before the icon is looked at, so the verse whose icon was hit is
    // also the one the window stands on.
    dw_zadiz.setCurrentRow(hit.row);
    VerseNotes notes(dw_zadiz.table(), hit.row);
    if (hit.object == "yildiz") {
        notes.toggleFavourite();
    } else if (hit.object == "etiket_resim") {
        if (auto* tags = the<w_etiketler>()) tags->bringUp();
    } else if (hit.object == "ilgi_resim") {
        notes.markRelated();
        chooseForLink(notes.verse());
    }
}

/// The first verse waits for the second, whatever the user looks at in between.
void w_main::chooseForLink(VerseNumber verse) {
    const auto reference = [](VerseNumber verse) {
        return f_sure_adi(verse.sure) + '-' + QString::number(verse.ayet);
    };
    // A default VerseNumber means that no verse is waiting, so this click supplies the first end
    // of the link.
    if (linkBegin_ == VerseNumber()) {
        linkBegin_ = verse;
        uo_baslik.of_text("İliyet Rabıtası:" + reference(verse) + " >> " + reference({}));
        return;
    }
    // The waiting verse is kept here, so the user can go straight on to a different one.
    if (linkBegin_ == verse) {
        questions::ask("UYARI", "Aynı ayete rabıta kuramazsınız, farklı bir ayet seçin.");
        return;
    }
    // The waiting verse is cleared before the attempt. Whether the link succeeds or is refused,
    // the next click on the icon starts a new pair.
    const VerseNumber first = std::exchange(linkBegin_, {});
    if (VerseNotes::link(dw_zadiz.table(), first, verse)) {
        uo_baslik.of_text("Rabıta Kuruldu:" + reference(first) + " >> " + reference(verse));
    } else {
        uo_baslik.of_text("");
        questions::ask("UYARI", "Bu ayetlerden birine daha fazla ilgili ayet eklenemez.",
                       questions::Exclamation);
    }
    // Runs after success and refusal alike, and for the current row, so a new link shows in the
    // pane at once.
    wf_ilgi_detay(dw_zadiz.currentRow());
}

// ---- The tag pane ----

int w_main::wf_etiket_detay(int ai_row) {
    // Emptied before the row is tested, so that row 0 leaves no tags of an earlier verse behind.
    // The result is -1 without a row or without tags, and 0 when at least one tag is listed.
    dw_etiket_popup.reset();
    if (ai_row == 0) return -1;
    const auto* manager = the<w_etiketler>();
    const QList<int> tags = VerseNotes(dw_zadiz.table(), ai_row).tags();
    // The newest on top
    for (auto tag = tags.rbegin(); tag != tags.rend(); ++tag) {
        // Rows are added at the end, hence the backward loop: tags stored as 3, 7 are listed as 7,
        // 3.
        const int row = dw_etiket_popup.insertRow();
        dw_etiket_popup.setValue(row, "renk", *tag);
        // Titles come from the tag window. Without it a row has just its number in "renk", and
        // "ad" stays unset.
        if (manager) dw_etiket_popup.setValue(row, "ad", manager->tagTitle(*tag));
    }
    showNotes(dw_tefsir);
    return tags.isEmpty() ? -1 : 0;
}

void w_main::dw_etiket_popup_doubleclicked(const ListHit& hit) {
    if (hit.row)
        showTaggedVerses(dw_etiket_popup.number(hit.row, "renk"),
                         dw_etiket_popup.text(hit.row, "ad"));
}

void w_main::dw_etiket_popup_rbuttondown(const ListHit& hit) {
    if (!hit.row) return;
    // Makes the pressed row current before the menu opens, because a right press may hit another
    // row than the current one.
    dw_etiket_popup.setCurrentRow(hit.row);
    m_menu2::instance().popUp();
}

// Takes the same way as the toolbar command, so a second press hides the tag window again.
void w_main::pb_11_clicked() { wf_islem("Etiketler"); }

// ---- Favourites ----

void w_main::pb_1_clicked() { wf_islem("Seçtiklerim"); }

// ---- The related-verses pane ----

int w_main::wf_ilgi_detay(int ai_row) {
    // Works like wf_etiket_detay(): emptied first, then -1 without a row or related verses,
    // otherwise 0. The verses keep the order in which relatedVerses() gives them.
    dw_ilgi_popup.reset();
    if (ai_row == 0) return -1;
    const QList<VerseNumber> verses = VerseNotes(dw_zadiz.table(), ai_row).relatedVerses();
    for (const VerseNumber& verse : verses) {
        const int row = dw_ilgi_popup.insertRow();
        dw_ilgi_popup.setValue(row, "sure_no", verse.sure);
        dw_ilgi_popup.setValue(row, "ayet_no", verse.ayet);
    }
    showNotes(dw_tefsir);
    return verses.isEmpty() ? -1 : 0;
}

void w_main::dw_ilgi_popup_doubleclicked(const ListHit& hit) {
    if (hit.row)
        returnToNormalView(
            {dw_ilgi_popup.number(hit.row, "sure_no"), dw_ilgi_popup.number(hit.row, "ayet_no")});
}

void w_main::dw_ilgi_popup_rbuttondown(const ListHit& hit) {
    if (!hit.row) return;
    // As in the tag pane, the menu opens with the pressed row current.
    dw_ilgi_popup.setCurrentRow(hit.row);
    m_menu3::instance().popUp();
}
