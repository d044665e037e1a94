// The list of one folder.
#include <QDesktopServices>
#include <QScopedValueRollback>
#include <QUrl>

#include "runtime/window/pointer.h"
#include "runtime/window/posted.h"
#include "runtime/window/questions.h"
#include "zadiz/app/file_functions.h"
#include "zadiz/app/globals.h"
#include "zadiz/presentation/media/media_browser.h"
#include "zadiz/presentation/media/media_folder.h"
#include "zadiz/presentation/media/media_kind.h"

using media_folder::folderNamedBy;
using media_folder::pathIn;

void MediaBrowser::connectFolder() {
    lv_1.setLabelsEditable(true);
    connectList(lv_1, &MediaBrowser::lv_1_doubleclicked);
    lv_1.clicked.connect(this, &MediaBrowser::lv_1_clicked);
    lv_1.rightClicked.connect([](int) { popUpMenu(true); });
    lv_1.labelEditBegins.connect(this, &MediaBrowser::lv_1_beginlabeledit);
    lv_1.labelEditEnds.connect(this, &MediaBrowser::lv_1_endlabeledit);
    lv_1.gotFocus.connect([this] { ib_resimliste = true; });
    // Focus that passes to the search line leaves the flag on, as typing there needs the shortcuts
    // off too.
    lv_1.lostFocus.connect([this] { ib_resimliste = sle_dosya_arama.hasFocus(); });

    pb_3.clicked.connect(this, &MediaBrowser::pb_3_clicked);
    pb_7.clicked.connect([this] { QDesktopServices::openUrl(QUrl::fromLocalFile(is_aktif_dir)); });
    pb_gorunum.clicked.connect([this] {
        lv_1.setListStyle(lv_1.listStyle() == ListView::List ? ListView::LargeIcons
                                                             : ListView::List);
    });
    // Goes back to the media folder and asks for no new thumbnails, whereas pb_3 stays with the
    // wanted folder and renews them.
    cb_11.clicked.connect([this] { post(&stage.panel, [this] { wf_files(); }); });
}

void MediaBrowser::wf_files(const QString& as_path) {
    // Blanks alone also mean the media folder. The wish is kept even if listFolder() ends up
    // elsewhere, so that pb_3_clicked() can try it again.
    wantedFolder_ = as_path.trimmed().isEmpty() ? gstr_settings.media_path : as_path;
    listFolder(wantedFolder_);
}

void MediaBrowser::listFolder(const QString& wanted) {
    pointer::setWaiting(true);
    dw_files.reset();
    folderPictures_.begin();
    auto [folder, labels] = media_folder::list(wanted);
    is_aktif_dir = folder;
    // No labels means that the folder could not be listed or is an empty root; the setting then
    // stays as it is.
    if (!labels.isEmpty()) makeMediaPathAbsolute();
    // Needs the absolute form from the line above, or a relative setting would not equal the
    // listed path. The media folder gets no entry for its parent.
    if (folder == gstr_settings.media_path) labels.removeOne(media_folder::kParent);
    for (const QString& label : labels) {
        if (folderNamedBy(label).isEmpty())
            folderPictures_.add(pathIn(folder, label), kFolderSize, ib_dosya_yenile);
        else
            lv_1.add(label, "folder.svg");
    }
    pointer::setWaiting(false);
    // The rows of the search were dropped above. The scan covers the media folder, even when
    // another one is listed here.
    if (cbx_hizli_dosya_arama.isChecked()) wf_klasor_analiz_tree();
}

void MediaBrowser::showAnew(const QString& folder) {
    const QScopedValueRollback renewing(ib_dosya_yenile, true);
    wf_files(folder);
}

void MediaBrowser::pb_3_clicked() {
    const QScopedValueRollback renewing(ib_dosya_yenile, true);
    // Calls listFolder() and not wf_files(), which would overwrite wantedFolder_ with the
    // substitute. A wanted folder that is back is thus listed again.
    listFolder(media_folder::isThere(wantedFolder_) ? wantedFolder_ : is_aktif_dir);
    wf_files_favori();
}

void MediaBrowser::lv_1_clicked(int index) {
    // Measured from the lower edge: in a list 1000 units high, a click at 970 is 30 away and takes
    // hold of the splitter, one at 960 is 40 away and does not.
    ib_resize_flag = lv_1.unitHeight() - lv_1.pointerY() < kGripAbove;
    if (index > 0) choose(pathIn(is_aktif_dir, lv_1.label(index)), lv_1.label(index));
}

void MediaBrowser::lv_1_doubleclicked(int index) {
    const QString folder = folderNamedBy(lv_1.label(index));
    // A medium comes first; the label is followed as a folder only when the last choice is none.
    if (!openChosen() && !folder.isEmpty()) wf_files(pathIn(is_aktif_dir, folder));
    focusSoon(lv_1);
}

int MediaBrowser::lv_1_beginlabeledit(int index) {
    // The label of a folder is not its name on the disk: rename() would look for " [Resim]" where
    // the folder is called "Resim".
    if (!folderNamedBy(lv_1.label(index)).isEmpty()) return 1;
    // The preview is emptied before the file gets its new name; followRename() fills it again if
    // the file is the chosen picture.
    p_1.setPicture({});
    return 0;
}

bool MediaBrowser::lv_1_endlabeledit(int index, const QString& newlabel) {
    const QString label = lv_1.label(index);
    // Relies on the list still giving the old label while the edit is ending.
    const QString error = media_folder::rename(is_aktif_dir, label, newlabel);
    if (error.isEmpty()) {
        followRename(pathIn(is_aktif_dir, label), pathIn(is_aktif_dir, newlabel));
        return true;
    }
    // Not before the edit has ended: a message box would end it a second time.
    post(&stage.panel, [error] { questions::ask("HATA", error, questions::Stop); });
    return false;
}

/// What is chosen stays chosen, and the audience goes on seeing what it sees.
void MediaBrowser::followRename(const QString& from, const QString& to) {
    if (stage.is_medya == from) {
        stage.is_medya = to;
        if (mediaKind(to) == MediaKind::Picture) p_1.setPicture(to);
    }
    // Tested apart from is_medya: a film made ready to play stays so after a picture has been
    // chosen.
    if (stage.is_medya_aktif == from) chooseToPlay(to, f_path_to_file(to));
    if (gstr_settings.detay_arka_plan_resim == from) gstr_settings.detay_arka_plan_resim = to;
    for (int number = 1; number <= Stage::kBoxes; ++number) {
        DataWindow& box = stage.box(number);
        if (box.property("datawindow", Property::PictureFile).text() == from)
            box.setProperty("datawindow", Property::PictureFile, to);
    }
    followRenameOfFavourite(from, to);
}
