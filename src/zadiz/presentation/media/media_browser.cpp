/*
 * Holds what the folder list, the favourites and the quick search share. A click ends in choose()
 * or chooseToPlay(), which record the choice in the stage, and a double click in openChosen(),
 * which acts on that record. Since the three write to the same is_medya, the latest click counts,
 * whichever list it fell in. The constructor places and connects the controls; open() then applies
 * the settings and fills both lists.
 */
#include "zadiz/presentation/media/media_browser.h"

#include "runtime/text.h"
#include "runtime/window/keys.h"
#include "runtime/window/posted.h"
#include "zadiz/app/globals.h"
#include "zadiz/mainwindow/menus/m_menu6.h"
#include "zadiz/presentation/media/media_folder.h"
#include "zadiz/presentation/media/media_kind.h"

MediaBrowser::MediaBrowser(Stage& stage) : stage(stage) {
    lv_1.place(1559, 92, 1541, 1628);
    lv_favori.place(1609, 1768, 0, 0);
    p_1.place(55, 184, 713, 740);
    st_aktif_medya.place(2121, 16, 1157, 88);
    sle_dosya_arama.place(1563, 2272, 558, 96);
    connectFolder();
    connectFavourites();
    connectSearch();
    connectPreviews();
}

void MediaBrowser::open() {
    constexpr int kUsualPoints = 8, kMostPoints = 72;
    // A size outside 1 to 72 falls back to the usual one: 72 is kept, 0 and 73 both become 8.
    const int points = wholeNumber(gstr_settings.medya_liste_yazi_boyutu);
    for (ListView* list : {&lv_1, &lv_favori})
        list->setTextLook(points > 0 && points <= kMostPoints ? points : kUsualPoints,
                          wholeNumber(gstr_settings.medya_liste_yazi_bold) == 1);
    cbx_tektikresim.keepIn(gstr_settings.tektık_resimgoster);
    wf_files();
    wf_files_favori();
}

void MediaBrowser::choose(const QString& path, const QString& label) {
    stage.is_medya = path;
    const MediaKind kind = mediaKind(path);
    // Sounds and videos leave here: they get no preview, and cbx_tektikresim has no say in them.
    if (isVideoOrSound(kind)) return chooseToPlay(path, label);

    const bool isPicture = preview(path);
    if (isPicture) stage.rb_medya.setChecked(true);
    if (!cbx_tektikresim.isChecked()) return;
    stage.applyView();
    // Only a file of the picture kind is reported. A folder or slides can be chosen as well, and
    // for them a failed preview is no error.
    if (!isPicture && kind == MediaKind::Picture) sayUnreadable(path);
}

void MediaBrowser::chooseToPlay(const QString& address, const QString& label) {
    st_aktif_medya.setText(label);
    stage.is_medya_aktif = address;
}

bool MediaBrowser::openChosen() {
    const MediaKind kind = mediaKind(stage.is_medya);
    if (kind == MediaKind::None) return false;
    if (kind == MediaKind::Picture) {
        // p_1 may hold something else by now, or nothing after a label edit has begun, and
        // p_1_clicked() projects what p_1 holds.
        p_1.setPicture(stage.is_medya);
        p_1.clicked.raise();
    } else {
        stage.wf_islem("Oynat");
    }
    return true;
}

void MediaBrowser::connectList(ListView& list, void (MediaBrowser::*doubleClicked)(int)) {
    list.doubleClicked.connect(this, doubleClicked);
    list.keyPressed.connect([&list](Qt::Key key) {
        const bool isEnter = keys::isEnter(key);
        // Index 0 stands for no row, with which lv_favori_doubleclicked() goes straight to the
        // last choice.
        if (isEnter) list.doubleClicked.raise(0);
        return isEnter;
    });
    list.mouseMoved.connect(
        [this, &list](int flags, int x, int y) { wf_mouse_move(x, y, flags, list.name()); });
}

/// After the layout, which hands the keyboard to the reference box.
void MediaBrowser::focusSoon(QWidget& control) {
    // The control is captured by reference, so it has to live until the posted call runs.
    post(&stage.panel, [&control] { control.setFocus(); });
}

void MediaBrowser::popUpMenu(bool canAdd) {
    m_menu6::instance().m_favorilereekle.setEnabled(canAdd);
    m_menu6::instance().popUp();
}

void MediaBrowser::makeMediaPathAbsolute() {
    gstr_settings.media_path = media_folder::absolute(gstr_settings.media_path);
}
