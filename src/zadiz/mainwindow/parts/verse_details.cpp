/*
 * Writes the current verse into a one-row form, which is either the commentary pane or a box of
 * the presentation. Both go through wf_ayet_detay(), and fillCommentary() wraps it with the pane's
 * own layout, footer, zoom and colours. The verse itself comes from the shared ii_aktif_ and
 * is_aktif_ variables, so these have to be up to date before a fill. So does p_image, whose
 * measured size is copied into the form. A missing calligraphy file is fetched, and its arrival
 * leads back to measuring and filling.
 */
#include "zadiz/mainwindow/parts/verse_details.h"

#include <QScopedValueRollback>

#include "runtime/files/paths.h"
#include "zadiz/app/globals.h"
#include "zadiz/content/calligraphy.h"
#include "zadiz/content/commentary.h"
#include "zadiz/content/missing_file.h"
#include "zadiz/mainwindow/parts/reciter.h"
#include "zadiz/presentation/screen/box_look.h"
#include "zadiz/presentation/screen/w_ayet_detay.h"
#include "zadiz/presentation/w_ayet_detay_kontrol.h"

VerseDetails::VerseDetails(Desk& desk, const SidePanes& panes) : desk(desk), panes(panes) {
    p_image.setShown(false);
}

// ---- Verse details ----

namespace {
void setSlideShow(w_ayet_detay& detail) {
    if (!gb_ekran_koruyucu) {
        detail.setIcon("monitor.ico");
        detail.setTimer(0);
        return;
    }
    if (gs_ekran_koruyucu_tip == "R") detail.setIcon("slides-random.svg");
    if (gs_ekran_koruyucu_tip == "S") detail.setIcon("slides.svg");
    detail.setTimer(Reciter::slideSeconds());
}
}  // namespace

void VerseDetails::wf_ayet_detay(DataWindow* adw) {
    if (!the<w_ayet_detay>()) openWindow<w_ayet_detay>();
    const int verse = desk.dw_zadiz.currentRow();
    auto* detail = the<w_ayet_detay>();
    if (detail) setSlideShow(*detail);
    // Row 0 means that no verse is current. The commentary pane goes on nevertheless, from the
    // shared variables, which still hold the last verse.
    if (verse == 0 && adw != &desk.dw_tefsir) return;
    if (detail && !adw) adw = gdw_aktif_detay = &detail->dw_ayet_detay;
    if (!adw) return;
    DataWindow& box = *adw;
    if (const auto* control = the<w_ayet_detay_kontrol>()) control->showCaption(box);

    box.reset();
    const int row = box.insertRow();
    panes.showNotes(box);
    box_look::setVerseBackground(box);

    // The three values are put in by one arg() call, so a percent sign in is_aktif_sure is not
    // taken for a placeholder. Sura 2, verse 255 gives "2/", then is_aktif_sure, then "-255".
    QString heading = QStringLiteral("%1/%2-%3")
                          .arg(QString::number(ii_aktif_sure_no), is_aktif_sure,
                               QString::number(ii_aktif_ayet_no));
    const bool labelled = verse > 0 && desk.dw_zadiz.number(verse, "c_aciklama_visible") == 1;
    if (labelled && !is_aktif_aciklama.isEmpty()) heading += " / " + is_aktif_aciklama;
    box.setObjectVisible("t_3", labelled);
    box.setProperty("datawindow.footer", Property::Height, labelled || desk.ib_grup_ara ? 100 : 0);

    box.setValue(row, "sure_ayet", heading);
    box.setValue(row, "ayet_arapca", calligraphyFile(ii_aktif_sure_no, ii_aktif_ayet_no));
    box.setValue(row, "ayet_latince", is_aktif_ayet2);
    box.setValue(row, "ayet", is_aktif_ayet);
    // A box of the presentation, under "Sadece Meal": its heading stands in the first line.
    if (box.property("sure_ayet_1", Property::Visible).isTrue())
        box_look::makeRoomForHeading(box);
    else
        box.setValue(row, "ayet_tefsir", f_tefsir(ii_aktif_sure_no, ii_aktif_ayet_no));
    box.setValue(row, "sure_no", ii_aktif_sure_no);
    box.setValue(row, "p_w", p_image.unitWidth());
    box.setValue(row, "p_h", p_image.unitHeight());
    if (detail) detail->refitIfAutomatic(box);
}

// ---- Commentary ----

void VerseDetails::switchCommentary() {
    desk.dw_tefsir.setShown(!desk.dw_tefsir.isShown());
    // It shares its place with the verse table.
    if (desk.dw_tefsir.isShown()) desk.dw_tefsir.raise();
    desk.focusText();
    // Without a verse the pane is empty.
    if (desk.wf_ayet_change(desk.dw_zadiz.currentRow()) != 0) wf_tefsir();
}

int VerseDetails::wf_tefsir() {
    if (!desk.dw_tefsir.isShown() || isFillingCommentary_) return -1;
    fillCommentary();
    if (desk.dw_zadiz.rowCount() == 0) desk.dw_tefsir.reset();
    return 0;
}

// Unlike wf_tefsir(), this does not ask whether the pane is shown. While it runs, the flag makes
// wf_tefsir() return -1, so a verse change started from here cannot begin a second fill.
void VerseDetails::fillCommentary() {
    const QScopedValueRollback filling(isFillingCommentary_, true);
    if (desk.ib_meal_kiyas) desk.wf_ayet_change(1);

    DataWindow& pane = desk.dw_tefsir;
    pane.setDataObject("d_ayet_detay3");
    wf_ayet_detay(&pane);
    showCommentaryNotes();
    // The label is in the heading; the footer would show an "Açıklama:" with nothing behind it.
    pane.setProperty("datawindow.footer", Property::Height, 0);
    pane.setZoom(desk.commentaryZoom());
    box_look::setColours(pane);
}

void VerseDetails::showCommentaryNotes() {
    DataWindow& pane = desk.dw_tefsir;
    // Until it is opened, the pane has no lines for them.
    for (const char* line : {"t_1", "t_2"})
        if (pane.listLayout().object(line))
            pane.setObjectVisible(line, gstr_settings.detay_ayet_bilgi == "1");
}

// ---- Calligraphy ----

int VerseDetails::wf_hat_picture_size() {
    showCalligraphy(p_image, ii_aktif_sure_no, ii_aktif_ayet_no);
    return 0;
}

int VerseDetails::wf_arapca_hat() {
    if (ib_loading) return -1;
    const QString file = calligraphyFile(ii_aktif_sure_no, ii_aktif_ayet_no);
    if (paths::fileExists(file)) return 0;
    // The download may end after the user has moved on. The file name is captured by value and
    // compared with that of the verse current by then: a picture for 2/5 that arrives at 2/6
    // changes nothing on the screen.
    const auto show = [=, this] {
        if (!paths::fileExists(file) || file != calligraphyFile(ii_aktif_sure_no, ii_aktif_ayet_no))
            return;
        // Measuring comes first, because the fill copies the size of p_image into p_w and p_h.
        wf_hat_picture_size();
        wf_tefsir();
    };
    fetchMissingFile({&desk.host, file, desk.statusTeller(), "", show});
    return 0;
}
