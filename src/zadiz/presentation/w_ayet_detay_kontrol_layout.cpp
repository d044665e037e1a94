// What the control window does to the presentation: layout, full screen, scrolling and marking.
#include "runtime/draw/units.h"
#include "zadiz/app/globals.h"
#include "zadiz/mainwindow/w_main.h"
#include "zadiz/presentation/screen/box_look.h"
#include "zadiz/presentation/screen/w_ayet_detay.h"
#include "zadiz/presentation/views/view_geometry.h"
#include "zadiz/presentation/w_ayet_detay_kontrol.h"

namespace {
int indentOf(const QString& text) {
    return int(std::ranges::find_if_not(text, [](QChar sign) { return sign == u' '; }) -
               text.begin());
}
}  // namespace

void w_ayet_detay_kontrol::wf_gorunum(int ai_no, int ai_dw) {
    if (auto* open = the<w_ayet_detay>()) open->bringUp();
    w_ayet_detay& window = presentation();
    DataWindow& active = box(ai_dw);
    window.setRedraw(false);
    pb_2.clicked.raise();
    playback.stopEnded();
    arrangeBoxes(ai_no, ai_dw);

    gdw_aktif_detay = &active;
    gl_detay_gorunum = ai_no;
    laidOut_ = {ai_no, ai_dw};
    fill(active);
    options.alignHeading();
    caption.showCaption(activeBox());
    options.wf_fx_reset(0);
    playback.placePlayers();
    // The slide show stays in sight. Of several verses at once, each has the box that it was given.
    auto* main = the<w_main>();
    if (main && gb_ekran_koruyucu && ai_dw == il_detaydw && !window.restUnderFilm() &&
        &window.slideBox() != &active)
        main->fillActiveBox();

    entry.isNewVerseShown = false;
    if (ai_dw != 8) il_detaydw_sakla = ai_dw;
    window.setRedraw(true);
}

void w_ayet_detay_kontrol::fitToWindow() {
    const auto [view, active] = laidOut_.value_or(view_table::Choice{il_detaygorunum, il_detaydw});
    arrangeBoxes(view, active);
    gl_detay_gorunum = view;
    options.wf_fx_reset(0);
    playback.placePlayers();
}

void w_ayet_detay_kontrol::arrangeBoxes(int view, int active) {
    const w_ayet_detay& window = presentation();
    TrackBar& strip = views.vtb_altyazi_genislik;
    strip.setMaximum(window.outerHeight());
    const auto places = view_geometry::places({
        .view = view,
        .box = active,
        .keptRows = il_detaydw_sakla,
        .window = {window.outerWidth(), window.outerHeight()},
        .margins = view_geometry::margins(options.cbx_winclassic.isChecked(), !window.hasBorder()),
        .stripTop = strip.position(),
    });
    for (int number = 1; places && number <= kBoxes; ++number) {
        const auto& place = places->at(number - 1);
        if (place) box(number).place(*place);
        box(number).setShown(place.has_value());
    }
    // The arrow keys there go on scrolling a verse when the box that was clicked has gone.
    if (window.focusWidget() == &window && box(active).isShown()) box(active).setFocus();
}

/// With the current verse or the previewed picture, whichever is the source. While the main window
/// shows no verse, such as after a search without hits, the audience keeps what it sees.
void w_ayet_detay_kontrol::fill(DataWindow& box) {
    const auto clear = [&] {
        presentation().wf_secim_temizle(box);
        box.reset();
    };
    if (rb_ayet.isChecked() && !caption.cbx_yazi.isChecked()) {
        auto* main = the<w_main>();
        if (!main || main->dw_zadiz.currentRow() == 0) return;
        if (!box_look::hasConfiguredPicture(box)) {
            clear();
            box_look::setVerseBackground(box);
        }
        main->wf_ayet_detay(&box);
    } else if (rb_medya.isChecked()) {
        clear();
        box.setProperty("datawindow.footer", Property::Height, 0);
        box_look::setPicture(box, media.previewedPicture());
    }
}

void w_ayet_detay_kontrol::p_2_clicked() {
    w_ayet_detay& window = presentation();
    window.setRedraw(false);
    window.setBorder(!window.hasBorder());
    applyView();
}

int w_ayet_detay_kontrol::wf_scrolldown(int ai_val) {
    DataWindow& box = activeBox();
    // At a small zoom a few units are less than a pixel.
    const int pixel = units::fromPixelsY(100) / std::max(box.zoom(), 1) + 1;
    const int step = ai_val > 0   ? std::max(ai_val, pixel)
                     : ai_val < 0 ? std::min(ai_val, -pixel)
                                  : 0;
    const int target = box.property("datawindow", Property::ScrollPosition).integer() + step;
    if (target < box.property("datawindow", Property::ScrollMaximum).integer())
        box.setProperty("datawindow", Property::ScrollPosition, std::max(target, 0));
    return 0;
}

void w_ayet_detay_kontrol::wf_ayet_secim() {
    DataWindow& box = gdw_aktif_detay ? *gdw_aktif_detay : activeBox();
    box.setProperty("ayet", Property::TabSequence, 20);
    box.setEditColumn("ayet");
    // The field's first line is the heading. "Sadece Meal" may have indented the box's translation.
    const TextBox& field = caption.st_ayet;
    const int heading = int(field.text().indexOf(u'\n')) + 1;
    const int shift = indentOf(box.rowCount() ? box.text(1, "ayet") : QString());
    box.markText(field.selectedStart() - heading + shift, field.selectedLength());
    // The keys stay with the operator, where the shortcuts hear them.
    entry.dw_2.setFocus();
}
