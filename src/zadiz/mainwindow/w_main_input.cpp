// Toolbars, keys and the mouse on the verse table: what turns them into commands.
#include <QHash>

#include "runtime/window/keys.h"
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
    // A key that has stepped goes no further: the window would step a second time.
    for (DataWindow* list : {&dw_sure, &dw_zadiz, &dw_tefsir})
        list->keyPressed.connect([this](Qt::Key) { return wf_keys(); });
    dw_zadiz.rightPressed.connect(this, &w_main::dw_zadiz_rbuttondown);
    dw_zadiz.doubleClicked.connect(this, &w_main::dw_zadiz_doubleclicked);
}

// ---- Toolbars ----

void w_main::toolbar_ue_buttonclicked(const QString& as_button) {
    if (as_button == "sure") em_sure_ara.setFocus();
    if (as_button == "ayet") em_ayet_ara.setFocus();
    if (as_button == "kelime") mle_ara.setFocus();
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

/// A box would keep Ctrl with any arrow to itself; only left and right belong to its text.
bool w_main::stepFromBox(Qt::Key key) {
    return (key == Qt::Key_Up || key == Qt::Key_Down) && wf_keys();
}

void w_main::window_systemkey(Qt::Key) {
    runHeldKeys(*this, {{Qt::Key_Up, "Önceki Sure"},
                        {Qt::Key_Down, "Sonraki Sure"},
                        {Qt::Key_Left, "Önceki Ayet"},
                        {Qt::Key_Right, "Sonraki Ayet"}});
}

/// The keys are for reading, in the commentary while that lies in front of the verses.
void w_main::focusText() { (dw_tefsir.isShown() ? dw_tefsir : dw_zadiz).setFocus(); }

// ---- The mouse on the verse table ----

void w_main::dw_zadiz_rbuttondown(const ListHit& hit) {
    dw_zadiz.setCurrentRow(hit.row);
    wf_songez();
    m_menu1::instance().setSearchText(dw_zadiz.markedText());
    m_menu1::instance().popUp();
}

void w_main::dw_zadiz_doubleclicked(const ListHit& hit) {
    // The click before has made the row the current verse, which the normal view returns to.
    if (hit.object == "ayet_no" || hit.object == "c_ayet_uzun") wf_islem("Normal Görünüme Dön");
}
