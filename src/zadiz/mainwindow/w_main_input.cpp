// Toolbars, keys and the mouse on the verse table: what turns them into commands.
#include <QHash>

#include "runtime/window/keys.h"
#include "runtime/window/questions.h"
#include "zadiz/annotations/w_etiketler.h"
#include "zadiz/app/globals.h"
#include "zadiz/content/sura_functions.h"
#include "zadiz/mainwindow/menus/m_menu1.h"
#include "zadiz/mainwindow/w_main.h"

void w_main::connectInput() {
    uo_toolbarstrip.ib_displaytext = true;
    uo_toolbarstrip2.setUnitY(104);
    for (uo_toolbar* strip : {&uo_toolbarstrip, &uo_toolbarstrip2}) {
        strip->ue_buttonclicked.connect(this, &w_main::toolbar_ue_buttonclicked);
        strip->ue_mousemove.connect(this, &w_main::toolbar_ue_mousemove);
        strip->of_displayraisedborder(true);
    }
    stepByKeysOf(dw_zadiz);
    stepByKeysOf(dw_tefsir);
    dw_zadiz.clicked.connect(this, &w_main::dw_zadiz_clicked);
    dw_zadiz.buttonClicked.connect(this, &w_main::dw_zadiz_buttonclicked);
    dw_zadiz.rightPressed.connect(this, &w_main::dw_zadiz_rbuttondown);
    dw_zadiz.doubleClicked.connect(this, &w_main::dw_zadiz_doubleclicked);
}

// ---- Toolbars ----

void w_main::toolbar_ue_buttonclicked(const QString& as_button) {
    if (as_button == "sure") goTo.em_sure_ara.setFocus();
    if (as_button == "ayet") goTo.em_ayet_ara.setFocus();
    if (as_button == "kelime") search.mle_ara.setFocus();
    wf_islem(as_button);
}

void w_main::toolbar_ue_mousemove(const QString& as_button, int, int) {
    static const QHash<QString, QString> hints = {
        {"mle_ara", "Örnek :  Sure-Ayet Arama: nisa30 ya da 4-5 ,  Kelime olarak arama: \"isa\" "},
        {"em_sure_ara", "Sure No yazıp ENTER'a basın."},
        {"em_ayet_ara", "Ayet No yazıp ENTER'a basın."},
        {"ddlb_ses_dili", "Okuma Dili"},
        {"uo_baslik", ""},
    };
    setMicroHelp(hints.value(as_button, as_button));
}

// ---- Keys ----

namespace {
struct KeyCommand {
    Qt::Key key;
    const char* command;
};

/// The keys that are down decide, each by itself, whichever key the event was for. False when none
/// of them is.
bool runHeldKeys(w_main& window, std::initializer_list<KeyCommand> commands) {
    bool hasRun = false;
    for (const auto& [key, command] : commands) {
        if (!keys::isDown(key)) continue;
        window.wf_islem(QString::fromUtf8(command));
        hasRun = true;
    }
    return hasRun;
}
}  // namespace

bool w_main::wf_keys() {
    if (!keys::isDown(Qt::Key_Control)) return false;
    return runHeldKeys(*this, {{Qt::Key_Down, "Sonraki Ayet"},
                               {Qt::Key_Up, "Önceki Ayet"},
                               {Qt::Key_Left, "Önceki Sure"},
                               {Qt::Key_Right, "Sonraki Sure"}});
}

void w_main::window_systemkey(Qt::Key) {
    runHeldKeys(*this, {{Qt::Key_Up, "Önceki Sure"},
                        {Qt::Key_Down, "Sonraki Sure"},
                        {Qt::Key_Left, "Önceki Ayet"},
                        {Qt::Key_Right, "Sonraki Ayet"}});
}

// ---- The mouse on the verse table ----

void w_main::dw_zadiz_clicked(const ListHit& hit) {
    if (!hit.row) return;
    const VerseNumber verse = VerseNotes(dw_zadiz.table(), hit.row).verse();
    dw_zadiz.setCurrentRow(hit.row);  // an error in what this runs is told, and events run then
    VerseNotes notes(dw_zadiz.table(), verse);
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
    const auto reference = [](VerseNumber of) { return verseName(of.sure, of.ayet); };
    if (linkBegin_ == VerseNumber()) {
        linkBegin_ = verse;
        uo_baslik.of_text("İliyet Rabıtası:" + reference(verse) + " >> " + reference({}));
        return;
    }
    if (linkBegin_ == verse) {
        questions::ask("UYARI", "Aynı ayete rabıta kuramazsınız, farklı bir ayet seçin.");
        return;
    }
    const VerseNumber first = std::exchange(linkBegin_, {});
    if (VerseNotes::link(dw_zadiz.table(), first, verse)) {
        uo_baslik.of_text("Rabıta Kuruldu:" + reference(first) + " >> " + reference(verse));
    } else {
        VerseNotes::dimUnlinked(dw_zadiz.table());
        uo_baslik.of_text("");
        questions::ask("UYARI", "Bu ayetlerden birine daha fazla ilgili ayet eklenemez.",
                       questions::Exclamation);
    }
    wf_ilgi_detay(dw_zadiz.currentRow());
}

/// Opens and closes the rows of other data sets under a verse, in a layout with a button for it.
void w_main::dw_zadiz_buttonclicked(const ListHit& hit) {
    if (hit.row == 0) return;
    dw_zadiz.setCurrentRow(hit.row);
    if (hit.object != "b_grup") return;
    const int isOpen = dw_zadiz.number(hit.row, "ust_grup");
    if (isOpen == 0 || isOpen == 1) {
        dw_zadiz.setValue(hit.row, "ust_grup", 1 - isOpen);
        dw_zadiz.setFilter(
            QStringLiteral("%1 and db_id = 150 or ( db_id <> 150 and ayet_no %2 %3)")
                .arg(gs_filter, isOpen ? "<>" : "=", dw_zadiz.text(hit.row, "ayet_no")));
    }
    dw_zadiz.setSort("sure_no A , ayet_no A , ust_grup A");
}

void w_main::dw_zadiz_rbuttondown(const ListHit& hit) {
    dw_zadiz.setCurrentRow(hit.row);
    recent.wf_songez();
    m_menu1::instance().setSearchText(dw_zadiz.markedText());
    // One of the items takes away the pane's current link, if there is one.
    const auto bringBack = panes.keepEntry(panes.dw_ilgi_popup);
    m_menu1::instance().popUp([bringBack] { return bringBack() || the<w_main>(); });
}

void w_main::dw_zadiz_doubleclicked(const ListHit& hit) {
    // The click before has made the row the current verse, which the normal view returns to.
    if (hit.object == "ayet_no" || hit.object == "c_ayet_uzun") wf_islem("Normal Görünüme Dön");
}
