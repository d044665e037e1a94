/*
 * Sets how the boxes of the presentation look and runs the flash. An option changes properties of
 * the boxes that exist; the zoom bar, automatic fitting and the translation option have the
 * presentation refit them. The zoom bar applies its value to the active box, or with Shift to all,
 * and ib_zoom_scroll marks that time so that fitsAutomatically() answers no. While the flash runs,
 * the timer calls tick(), which fades the active box step by step, and wf_fx_reset() puts back the
 * normal look when the flash stops or moves to another box.
 */
#include "zadiz/presentation/look/box_options.h"

#include <QScopedValueRollback>

#include "runtime/list/text_block.h"
#include "runtime/window/keys.h"
#include "runtime/window/posted.h"
#include "zadiz/app/globals.h"
#include "zadiz/presentation/look/flash.h"
#include "zadiz/presentation/screen/box_fit.h"
#include "zadiz/presentation/screen/box_look.h"
#include "zadiz/presentation/screen/w_ayet_detay.h"

namespace {
void refit(DataWindow& box) {
    // Does nothing while the presentation is not open.
    if (auto* presentation = the<w_ayet_detay>()) presentation->refit(box);
}
}  // namespace

BoxOptions::BoxOptions(Stage& stage) : stage(stage) {
    htb_1.place(59, 1596, 955, 92);
    htb_1.setFocusPolicy(Qt::TabFocus);  // a click leaves the keyboard where it is
    sle_zoom.place(1033, 1596, 155, 84);
    sle_zoom.setReadOnly(true);
    cbx_sadecemeal.setTristate();

    htb_1.moved.connect(this, &BoxOptions::htb_1_moved);
    // Line and page steps are passed on as moves, so htb_1_moved() is the one place that applies a
    // zoom.
    for (auto* stepped : {&htb_1.lineStepped, &htb_1.pageStepped})
        stepped->connect([this] { htb_1.moved.raise(htb_1.position()); });
    sle_zoom.gotFocus.connect([this] { sle_zoom.selectAll(); });
    cbx_ayet_oto_zoom.clicked.connect(this, &BoxOptions::cbx_ayet_oto_zoom_clicked);
    cbx_tvlogo.clicked.connect(this, &BoxOptions::alignHeading);
    cbx_kaydirma_cubuklari.clicked.connect(this, &BoxOptions::cbx_kaydirma_cubuklari_clicked);
    cbx_resim_oto_sigdir.clicked.connect(this, &BoxOptions::cbx_resim_oto_sigdir_clicked);
    cbx_sadecemeal.clicked.connect(this, &BoxOptions::cbx_sadecemeal_clicked);
    pb_fx.clicked.connect(this, &BoxOptions::pb_fx_clicked);
}

void BoxOptions::open() {
    cbx_ayet_oto_zoom.keepIn(gstr_settings.detay_ayet_oto_sigdir);
    cbx_tvlogo.keepIn(gstr_settings.tv_logo);
    cbx_winclassic.keepIn(gstr_settings.windows_klasik_gorunum);
}

QList<DataWindow*> BoxOptions::boxes() const {
    QList<DataWindow*> boxes;
    for (int number = 1; number <= Stage::kBoxes; ++number) {
        if (DataWindow* box = stage.idw_detaylar[number]) boxes << box;
    }
    return boxes;
}

// ---- Zoom ----

void BoxOptions::htb_1_moved(int scrollpos) {
    // The flag falls back when the handler returns, so the work posted below already runs without
    // it.
    const QScopedValueRollback byHand(ib_zoom_scroll, true);
    if (keys::isDown(Qt::Key_Shift)) {
        // The zoom is stored under every number, also for boxes that do not exist, while only
        // existing ones are refitted.
        for (int number = 1; number <= Stage::kBoxes; ++number)
            box_fit::storeZoom(number, scrollpos);
        for (DataWindow* box : boxes())
            refit(*box);
    } else if (stage.il_detaydw >= 1 && stage.il_detaydw <= Stage::kBoxes) {
        box_fit::storeZoom(stage.il_detaydw, scrollpos);
        refit(stage.activeBox());
    }
    sle_zoom.setText(QString::number(scrollpos));
    post(&stage.panel, [this] {
        htb_1.setFocus();
        stage.wf_ayet_secim();
    });
}

void BoxOptions::showZoomOf(const DataWindow& box) {
    const QString zoom = QString::number(box.zoom());
    if (&box != stage.idw_detaylar[stage.il_detaydw] || sle_zoom.text() == zoom) return;
    htb_1.setPosition(box.zoom());
    sle_zoom.setText(zoom);
}

int BoxOptions::wf_oto_zoom_hesapla(const DataWindow& adw) {
    int characters = 0;
    // Hidden texts do not count: 120 characters in ayet, 80 in a hidden ayet_latince and 10 in
    // sure_ayet give 130.
    for (const char* text : {"ayet_latince", "ayet", "sure_ayet"}) {
        if (adw.currentRow() > 0 && adw.property(text, Property::Visible).isTrue())
            characters += int(adw.text(1, text).size());
    }
    return box_fit::zoomByLength(adw.unitWidth(), adw.unitHeight(), characters);
}

void BoxOptions::cbx_ayet_oto_zoom_clicked() {
    for (DataWindow* box : boxes())
        refit(*box);
}

// ---- Options ----

void BoxOptions::alignHeading() {
    stage.box(1).setProperty("sure_ayet", Property::Alignment,
                             int(cbx_tvlogo.isChecked() ? TextBlock::Centre : TextBlock::Left));
}

void BoxOptions::cbx_kaydirma_cubuklari_clicked() {
    for (DataWindow* box : boxes())
        box->setVerticalScrollBarPolicy(
            cbx_kaydirma_cubuklari.isChecked() ? Qt::ScrollBarAsNeeded : Qt::ScrollBarAlwaysOff);
}

void BoxOptions::cbx_resim_oto_sigdir_clicked() {
    for (DataWindow* box : boxes())
        box->setProperty("datawindow", Property::PictureMode,
                         cbx_resim_oto_sigdir.isChecked() ? FittedPicture : NaturalPicture);
}

// ---- "Sadece Meal" ----

void BoxOptions::cbx_sadecemeal_clicked() {
    for (DataWindow* box : boxes()) {
        // The layout changes first, because the fit has to go by the new one.
        arrangeTranslation(*box);
        refit(*box);
    }
    post(&stage.panel, [this] { stage.wf_ayet_secim(); });
}

void BoxOptions::arrangeTranslation(DataWindow& box) const {
    // Unticked sets isFull, ticked sets isInLine, and the third state sets neither.
    const bool isFull = !cbx_sadecemeal.isChecked(), isInLine = showsTranslationOnly();
    box.setProperty("datawindow", Property::ReadOnly, isInLine);
    box.setProperty("ayet", Property::Y, isFull ? 184 : 0);
    box.setObjectVisible("ayet_latince", isFull);
    box_look::showOptionalObjects(box);
    box.setObjectVisible("sure_ayet_1", isInLine);
    box.setProperty("datawindow.header", Property::Height, isInLine ? 0 : 100);
    box.setProperty("datawindow.header", Property::AutoHeight, !isInLine);
    // The step is relative, so this must run once per change of state. A round through the three
    // states adds -200, 0 and 200 and brings ayet_arapca back to where it was; a second run while
    // ticked would move it another 200.
    const int step = isFull ? 200 : isInLine ? -200 : 0;
    box.setProperty("ayet_arapca", Property::Y,
                    box.property("ayet_arapca", Property::Y).integer() + step);

    if (isInLine)
        box_look::makeRoomForHeading(box);
    else if (box.rowCount() > 0)
        box.setValue(1, "ayet", box.text(1, "ayet").trimmed());
}

// ---- Flash ----

namespace {
void fadeTexts(DataWindow& box, int transparency) {
    for (const char* text : {"ayet", "ayet_latince", "sure_ayet", "sure_ayet_1"})
        box.setProperty(text, Property::Transparency, transparency);
    box.setProperty("ayet_arapca", Property::BackgroundTransparency, transparency);
}

void fadeHighlights(DataWindow& box, int transparency) {
    for (const char* highlight : w_ayet_detay::kHighlights)
        box.setProperty(highlight, Property::BackgroundTransparency, transparency);
}

bool isHighlighted(const DataWindow& box) {
    return std::ranges::any_of(w_ayet_detay::kHighlights, [&](const char* highlight) {
        return box.property(highlight, Property::Width).integer() > flash::kHighlightWidth;
    });
}
}  // namespace

void BoxOptions::pb_fx_clicked() {
    ib_fx = !ib_fx;
    if (!ib_fx) wf_fx_reset(0);
    // Makes the first tick find no change of box, so that it resets nothing.
    flashingBox_ = stage.il_detaydw;
    stage.panel.setTimer(ib_fx ? flash::kTickSeconds : 0);
}

void BoxOptions::tick() {
    // When another box has become active since the last step, the one left behind gets its normal
    // look back.
    const int left = std::exchange(flashingBox_, stage.il_detaydw);
    if (left != flashingBox_) wf_fx_reset(left);

    DataWindow& box = stage.activeBox();
    // The counter goes 0, 2 and so on to 98 and round again, 50 steps in about 1.7 seconds. At 10
    // the content is 70 per cent transparent, at 80 it reaches 0, and from 82 to 98 it is below
    // that. Highlights run their course twice a round: 70 at 0, 22 at 48, 70 again at 50.
    il_sayac = flash::next(il_sayac);
    if (isHighlighted(box)) return fadeHighlights(box, flash::ofHighlights(il_sayac));
    box.setProperty("datawindow", Property::PictureTransparency, flash::ofContent(il_sayac));
    fadeTexts(box, flash::ofContent(il_sayac));
}

int BoxOptions::wf_fx_reset(int ai_detay) {
    for (int number = 1; number <= Stage::kBoxes; ++number) {
        DataWindow* box = stage.idw_detaylar[number];
        if (!box || (ai_detay != 0 && ai_detay != number)) continue;
        refit(*box);
        box->setProperty("datawindow", Property::Transparency, 0);
        box_look::restorePictureTransparency(*box);
        fadeTexts(*box, 0);
        // Highlights return to their own resting transparency, not to 0 like the texts.
        fadeHighlights(*box, w_ayet_detay::kHighlightTransparency);
    }
    return 0;
}
