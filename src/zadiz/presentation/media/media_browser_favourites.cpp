// The list of favourites, among which live streams may stand.
#include "runtime/files/paths.h"
#include "runtime/window/posted.h"
#include "runtime/window/questions.h"
#include "zadiz/app/file_functions.h"
#include "zadiz/app/globals.h"
#include "zadiz/presentation/media/media_browser.h"
#include "zadiz/presentation/media/media_kind.h"

namespace {
/// The setting with the address of the stream that a label names; null for any other label.
const QString* streamNamedBy(const QString& label) {
    const std::pair<const char*, const QString*> streams[] = {
        {"*SORVINAL.mms", &gstr_settings.sorvinal_url},
        {"*VELU TV.mms", &gstr_settings.velu_tv_url},
        {"*VELU TV-ENG.mms", &gstr_settings.velu_tv_en_url},
    };
    for (const auto& [name, address] : streams)
        if (label.contains(name)) return address;
    return nullptr;
}
}  // namespace

void MediaBrowser::connectFavourites() {
    dw_resim_favori_liste.setShown(false);
    lv_favori.setFocusPolicy(Qt::NoFocus);  // until it is shown
    connectList(lv_favori, &MediaBrowser::lv_favori_doubleclicked);
    lv_favori.clicked.connect(this, &MediaBrowser::lv_favori_clicked);
    lv_favori.rightClicked.connect(this, &MediaBrowser::lv_favori_rightclicked);
}

void MediaBrowser::wf_files_favori() {
    favourites_.load();
    favouritePictures_.begin();
    const QStringList paths = favourites_.paths();
    if (!paths.isEmpty()) makeMediaPathAbsolute();
    for (const QString& path : paths)
        favouritePictures_.add(path, kFavouriteSize, ib_dosya_yenile);
}

void MediaBrowser::lv_favori_clicked(int index) {
    ib_resize_flag = lv_favori.pointerY() < kGripBelow;
    if (index < 1) return;
    const QString label = lv_favori.label(index);
    const bool isKnown = favourites_.contains(label);
    if (const QString* stream = streamNamedBy(label)) {
        stage.is_medya = isKnown ? favourites_.pathOf(label) : label;
        chooseToPlay(*stream, label);
    } else if (isKnown) {
        choose(favourites_.pathOf(label), label);
    }
}

void MediaBrowser::lv_favori_doubleclicked(int index) {
    // The click on a label without a row has chosen nothing: another file would open in its name.
    const QString label = lv_favori.label(index);
    if (index < 1 || favourites_.contains(label) || streamNamedBy(label)) {
        const MediaKind kind = mediaKind(stage.is_medya);
        if (isVideoOrSound(kind) || kind == MediaKind::Slides) stage.wf_islem("Aktif Kareye Aktar");
        openChosen();
    }
    focusSoon(lv_favori);
}

void MediaBrowser::lv_favori_rightclicked(int index) {
    if (index < 1) return;
    is_medya_favori = lv_favori.label(index);
    popUpMenu(false);
}

// All changes read the file first: it may have been edited or mended since it was listed.

void MediaBrowser::addFavourite() {
    const QString path = stage.is_medya;
    if (mediaKind(path) == MediaKind::None || !paths::fileExists(path)) {
        questions::ask("UYARI", "Önce listeden bir resim, video ya da ses dosyası seçiniz.");
        return;
    }
    favourites_.load();
    if (!favourites_.contains(f_path_to_file(path)))
        return favouritesChanged(favourites_.add(path));
    sayNameIsTaken();
}

void MediaBrowser::sayNameIsTaken() {
    questions::ask("UYARI",
                   "Favorilere bu isimde bir dosya daha önce eklenmiş.Eğer Dosya Adı aynı ama "
                   "farklı bir dosya ise adını değiştirip ekleyiniz.");
}

void MediaBrowser::removeFavourite() {
    if (is_medya_favori.isEmpty()) return;
    favourites_.load();
    favouritesChanged(favourites_.remove(is_medya_favori));
}

/// A favourite that takes the name of another one leaves the list, where it would open the other.
void MediaBrowser::followRenameOfFavourite(const QString& from, const QString& to) {
    const QString name = f_path_to_file(from);
    favourites_.load();
    if (!favourites_.contains(name) || favourites_.pathOf(name) != from) return;
    const bool isTaken = favourites_.contains(f_path_to_file(to));
    const QString error = isTaken ? favourites_.remove(name) : favourites_.move(name, to);
    // The edit of the name has yet to end: a message box would end it a second time.
    post(&stage.panel, [=, this] {
        favouritesChanged(error);
        if (isTaken) sayNameIsTaken();
    });
}

void MediaBrowser::favouritesChanged(const QString& error) {
    wf_files_favori();
    if (!error.isEmpty()) questions::ask("HATA", error, questions::Stop);
}
