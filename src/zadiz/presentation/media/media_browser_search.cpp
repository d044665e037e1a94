// The quick search through all files below the media folder.
#include <QElapsedTimer>

#include "runtime/draw/units.h"
#include "runtime/rows/expression.h"
#include "runtime/window/pointer.h"
#include "runtime/window/posted.h"
#include "runtime/window/window.h"
#include "zadiz/app/file_functions.h"
#include "zadiz/app/globals.h"
#include "zadiz/app/text_functions.h"
#include "zadiz/presentation/media/media_browser.h"
#include "zadiz/presentation/media/media_kind.h"

void MediaBrowser::connectSearch() {
    dw_files.setShown(false);
    sle_dosya_arama.setShown(false);
    cbx_hizli_dosya_arama.clicked.connect(this, &MediaBrowser::cbx_hizli_dosya_arama_clicked);
    dw_files.clicked.connect([this](const ListHit& hit) { wf_dwfiles_rowchange(hit.row); });
    dw_files.doubleClicked.connect(this, &MediaBrowser::dw_files_doubleclicked);
    sle_dosya_arama.modified.connect(this, &MediaBrowser::sle_dosya_arama_modified);
    sle_dosya_arama.gotFocus.connect([this] { ib_resimliste = true; });
    // If the focus goes to lv_1, the handler there turns the flag on again, since Qt reports the
    // loss before the gain.
    sle_dosya_arama.lostFocus.connect([this] { ib_resimliste = false; });
}

void MediaBrowser::cbx_hizli_dosya_arama_clicked() {
    const bool isOn = cbx_hizli_dosya_arama.isChecked();
    dw_files.setShown(isOn);
    sle_dosya_arama.setShown(isOn);
    if (!isOn) return stage.focusReference();
    wf_klasor_analiz_tree();
    sle_dosya_arama.setFocus();
}

void MediaBrowser::wf_klasor_analiz_tree() {
    constexpr int kMillisecondsToRepaint = 100;
    pointer::setWaiting(true);
    const QStringList files = f_file_list(gstr_settings.media_path).as_file;
    dw_files.reset();
    // A filter left from the last search must not act on the rows of the new scan.
    dw_files.setFilter("");
    QElapsedTimer unpainted;
    unpainted.start();
    for (const QString& path : files) {
        if (!isSearchedKind(path)) continue;
        const QString name = f_path_to_file(path);
        // Keeps the separator at the end: "C:\Medya\a.jpg" without its last 5 letters is
        // "C:\Medya\", so wf_dwfiles() can join the two as they are.
        wf_dwfiles(name, path.chopped(name.size()));
        // Repainting after each file would slow the scan, so it waits until 100 ms have passed.
        if (!unpainted.hasExpired(kMillisecondsToRepaint)) continue;
        yield(false);  // clicks wait, so that no second scan begins inside this one
        unpainted.restart();
    }
    dw_files.setSort("filename A");
    // After the sorting, so that the current row is the first by name.
    dw_files.setCurrentRow(1);
    pointer::setWaiting(false);
}

void MediaBrowser::wf_dwfiles(const QString& as_filename, const QString& as_dir) {
    const int row = dw_files.insertRow();
    dw_files.setValue(row, "filename", as_filename);
    dw_files.setValue(row, "path", QString(as_dir + as_filename));
}

void MediaBrowser::sle_dosya_arama_modified() {
    // The typed text and the file names go through the same replacement, or they would not match.
    // A hit may lie anywhere in the name: "kar" is found in "ankara.jpg" at position 3, which is
    // above 0.
    const QString text = f_turkish_char_replace(sle_dosya_arama.text());
    const bool showsAll = text.isEmpty() || text == "*";
    dw_files.setFilter(showsAll ? QString()
                                : QString("pos(f_turkish_char_replace(filename), %1) > 0")
                                      .arg(Expression::quoted(text)));
    dw_files.setCurrentRow(1);
    // The first hit is chosen as if it had been clicked. Without hits the check of the row count
    // ends the call, and the earlier choice stays.
    wf_dwfiles_rowchange(1);
    // The filter outlasts the text that made it; an empty text or "*" brings all files back.
    sle_dosya_arama.setText({});
}

void MediaBrowser::wf_dwfiles_rowchange(int row) {
    if (row < 1 || row > dw_files.rowCount()) return;
    // A search gets here without a click, so the pointer is read from the screen and turned from
    // pixels into the layout units of kGripAbove.
    const int pointerY = units::fromPixelsY(stage.panel.mapFromGlobal(QCursor::pos()).y());
    ib_resize_flag = stage.panel.outerHeight() - pointerY < kGripAbove;
    choose(dw_files.text(row, "path"), dw_files.text(row, "filename"));
}

void MediaBrowser::dw_files_doubleclicked(const ListHit& hit) {
    // Unlike in the two lists, a double click beside the rows opens nothing.
    if (hit.row < 1) return;
    openChosen();
    focusSoon(dw_files);
}
