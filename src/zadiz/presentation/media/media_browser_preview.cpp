// The small and the large preview, and the pictures taken of the presentation.
#include <QDeadlineTimer>

#include "runtime/files/paths.h"
#include "runtime/media/decoder.h"
#include "runtime/window/posted.h"
#include "runtime/window/questions.h"
#include "zadiz/app/file_functions.h"
#include "zadiz/app/globals.h"
#include "zadiz/presentation/media/capture.h"
#include "zadiz/presentation/media/media_browser.h"
#include "zadiz/presentation/media/media_folder.h"
#include "zadiz/presentation/media/media_kind.h"

void MediaBrowser::connectPreviews() {
    p_1.takePreviewLook();
    p_1.clicked.connect(this, &MediaBrowser::p_1_clicked);
    p_1.rightPressed.connect(this, &MediaBrowser::p_1_rbuttondown);
    p_preview.takePreviewLook();
    p_preview.setShown(false);
    p_preview.clicked.connect([this] { p_preview.setShown(false); });
}

/// False, with an empty preview, when the file is no picture that can be read.
bool MediaBrowser::preview(const QString& path) {
    // A missing file empties the preview, so that the picture chosen before does not stay in it.
    p_1.setPicture(paths::fileExists(path) ? path : QString());
    const bool isPicture = p_1.showsPicture();
    // p_1_clicked() and previewedPicture() take the path from p_1, so one that cannot be shown
    // must not remain there.
    if (!isPicture) p_1.setPicture({});
    return isPicture;
}

/// In the words for a video. The press of the mouse that has opened the picture is over by then.
void MediaBrowser::sayUnreadable(const QString& path) {
    // The text is made now and captured by value, since the path is a reference that may be gone
    // when the posted call runs.
    post(&stage.panel, [reason = Decoder::explain(Decoder::Unplayable, path)] {
        questions::ask("HATA", reason, questions::Stop);
    });
}

void MediaBrowser::project(const QString& picture) {
    // The file is read again, as it may have vanished since it was previewed. On failure the stage
    // keeps what it shows.
    if (!preview(picture)) return sayUnreadable(picture);
    stage.rb_medya.setChecked(true);
    stage.applyView();
}

void MediaBrowser::p_1_clicked() {
    // A copy of the path, because preview() sets the picture of p_1 anew while project() is still
    // using it.
    if (const QString picture = p_1.picture(); !picture.isEmpty()) project(picture);
    // When openChosen() has raised this click, the list posts its focusSoon() after this call and
    // so gets the keyboard back.
    post(&stage.panel, [this] { stage.focusReference(); });
}

void MediaBrowser::p_1_rbuttondown() {
    if (p_1.picture().isEmpty()) return;
    p_preview.setPicture(p_1.picture());
    // A second right press hides the large preview again.
    p_preview.setShown(!p_preview.isShown());
    p_preview.raise();
}

void MediaBrowser::switchPreview() {
    // is_medya only decides whether anything happens; the picture that opens is the one in p_1.
    if (mediaKind(stage.is_medya) == MediaKind::Picture) p_1.rightPressed.raise();
}

QString MediaBrowser::captureName() const {
    QList<capture::Box> boxes;
    for (int number = 1; number <= Stage::kBoxes; ++number) {
        const DataWindow& box = stage.box(number);
        // Hidden boxes add nothing to the name, and a shown box without a current row gives its
        // picture with an empty sure_ayet.
        if (box.isShown())
            boxes.append({box.property("datawindow", Property::PictureFile).text(),
                          box.currentRow() > 0 ? box.text(box.currentRow(), "sure_ayet") : ""});
    }
    QString name = capture::nameByContents(boxes);
    // The time names the picture when the boxes yield no name or the setting is "0".
    if (name.isEmpty() || gstr_settings.otomatik_isimlendirme == "0")
        name =
            capture::nameByTime(QDateTime::currentDateTime(), QDeadlineTimer::current().deadline());
    // The ending goes on before the shortening, which keeps the end of a long name and with it
    // ".png".
    return media_folder::shortEnough(name + ".png");
}

void MediaBrowser::capture() {
    const QImage picture = capture::take(*stage.box(1).window());
    // Comes before the saving, so the picture is previewed even if it cannot be saved.
    p_1.showImage(picture);

    const QString& ownFolder = gstr_settings.detay_ekran_goruntuleri;
    const QString path = capture::freePath(paths::inProgramFolder(
        media_folder::pathIn(ownFolder.isEmpty() ? is_aktif_dir : ownFolder, captureName())));
    if (const QString error = capture::save(picture, path); !error.isEmpty()) {
        questions::ask("HATA", error, questions::Stop);
        return;
    }
    // Only without a folder of its own was the picture saved in the listed folder, where lv_1 has
    // to show it.
    if (ownFolder.isEmpty()) {
        const QString name = f_path_to_file(path);
        qDeleteAll(lv_1.findItems(name, Qt::MatchExactly));  // of a file deleted since
        lv_1.add(name, path);
    }
    questions::ask("BİLGİ", "Ekran görüntüsü " + path + " konumuna kaydedildi.");
}
