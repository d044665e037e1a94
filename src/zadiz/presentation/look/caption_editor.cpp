/*
 * Handles the verse field st_ayet and puts its text on a box as a caption. One field serves both:
 * its first line acts as a link that applies the verse view, and text typed in mle_yazi is copied
 * into it, from where showCaption() takes it. The colour is kept in the settings and the alignment
 * in il_yazi_aligment, and both reach a box only when wf_set_textart() runs with the caption on.
 */
#include "zadiz/presentation/look/caption_editor.h"

#include "runtime/window/posted.h"
#include "zadiz/app/globals.h"
#include "zadiz/presentation/screen/w_ayet_detay.h"
#include "zadiz/settings/w_colour_picker.h"

namespace {
/// The lower edge of the verse field's first line, which names the verse and is a link to it.
constexpr int kLinkHeight = 45;

// Reads the setting afresh each time, so a newly picked colour holds from the next caption on.
quint32 captionColour() { return colours::fromText(gstr_settings.detay_ekran_yazi_renk); }
}  // namespace

CaptionEditor::CaptionEditor(Stage& stage) : stage(stage) {
    st_ayet.place(805, 184, 713, 740);
    st_ayet.setReadOnly(true);
    st_ayet.setLineWrapMode(TextBox::WidgetWidth);
    st_ayet.setHorizontalScrollBarPolicy(Qt::ScrollBarAlwaysOff);  // Arabic letters stand out a bit
    for (ControlBase* control :
         std::initializer_list<ControlBase*>{&st_ayet_no, &cbx_yazi, &mle_yazi, &st_renk})
        control->setShown(false);
    st_ayet.setAlignment(Qt::AlignHCenter);
    st_ayet.document()->setDocumentMargin(1);
    QPalette look = st_ayet.palette();
    look.setColor(QPalette::Base, colours::resolve(colours::ButtonFace));
    st_ayet.setPalette(look);

    st_ayet.mouseMoved.connect(this, &CaptionEditor::st_ayet_ue_mousemove);
    st_ayet.gotFocus.connect(this, &CaptionEditor::st_ayet_getfocus);
    st_ayet.mouseUp.connect(this, &CaptionEditor::st_ayet_ue_mouse_up);
    connectCaptionControls();
}

void CaptionEditor::open() { st_renk.setBackground(captionColour()); }

// ---- The verse field ----

void CaptionEditor::st_ayet_ue_mousemove(int, int ypos) {
    // Kept for st_ayet_getfocus(), because gaining the focus brings no pointer position.
    isOverLink_ = ypos < kLinkHeight;
    st_ayet.viewport()->setCursor(isOverLink_ ? Qt::PointingHandCursor : Qt::IBeamCursor);
}

void CaptionEditor::st_ayet_getfocus() {
    if (!isOverLink_) return;
    stage.rb_ayet.setChecked(true);
    stage.applyView();
    // So that the next click on the link brings the focus again.
    post(&stage.panel, [this] { stage.focusReference(); });
}

void CaptionEditor::st_ayet_ue_mouse_up(int, int ypos) {
    if (ypos <= kLinkHeight) return;
    auto* presentation = the<w_ayet_detay>();
    // There may be no presentation or no active box; wf_ayet_secim() runs in either case.
    if (presentation && gdw_aktif_detay) presentation->wf_secim_temizle(*gdw_aktif_detay);
    stage.wf_ayet_secim();
}

// ---- The caption ----

void CaptionEditor::connectCaptionControls() {
    cbx_yazi.clicked.connect([this] {
        showCaption(stage.activeBox());
        post(&stage.panel, [this] { stage.wf_set(); });
    });
    mle_yazi.gotFocus.connect([this] {
        ib_yazigiris = true;
        mle_yazi.selectAll();
    });
    mle_yazi.lostFocus.connect([this] { ib_yazigiris = false; });
    mle_yazi.modified.connect([this] { st_ayet.setText(mle_yazi.text().trimmed()); });
    pb_alinti.clicked.connect([this] { st_ayet.setText(u'“' + st_ayet.text().trimmed() + u'”'); });
    st_renk.clicked.connect(this, &CaptionEditor::st_renk_clicked);

    const auto aligns = [this](Button& button, TextBlock::Alignment alignment,
                               Qt::Alignment preview) {
        // Alignment and preview are captured by value, because the handler outlives this call. The
        // field has its own alignment: left in the field goes with justified in the box.
        button.clicked.connect([=, this] {
            il_yazi_aligment = alignment;
            st_ayet.setAlignment(preview);
        });
    };
    aligns(pb_sola_yasla, TextBlock::Justified, Qt::AlignLeft);
    aligns(pb_ortala, TextBlock::Centre, Qt::AlignHCenter);
    aligns(pb_saga_yasla, TextBlock::Right, Qt::AlignRight);
}

void CaptionEditor::st_renk_clicked() {
    // gs_tasi carries the colour into the picker and back. The setting is written once the modal
    // picker is done, and a text that it left alone keeps the old colour.
    gs_tasi = gstr_settings.detay_ekran_yazi_renk;
    openWindow<w_colour_picker>(&stage.panel).runModal();
    gstr_settings.detay_ekran_yazi_renk = gs_tasi;
    st_renk.setBackground(captionColour());
}

void CaptionEditor::showCaption(DataWindow& box) const {
    wf_set_textart(box, st_ayet.text(), captionColour(), cbx_yazi.isChecked());
}

int CaptionEditor::wf_set_textart(DataWindow& adw, const QString& as_yazi, quint32 as_renk,
                                  bool ab_onoff) const {
    // Switching off skips this block: the box is not emptied, and the caption's text and colour
    // stay as they are.
    if (ab_onoff) {
        adw.setObjectVisible("t_1", false);
        adw.setObjectVisible("t_2", false);
        adw.reset();
        adw.insertRow();
        for (const char* layer : {"t_yazi", "t_yazi2", "t_yazi3"}) {
            adw.setObjectText(layer, as_yazi);
            adw.setProperty(layer, Property::Alignment, int(il_yazi_aligment));
            adw.setProperty(layer, Property::Transparency, 0);
        }
        adw.setProperty("t_yazi", Property::Colour, qint64(as_renk));
    }
    adw.setProperty("datawindow", Property::ReadOnly, ab_onoff);
    for (const Property axis : {Property::X, Property::Y}) {
        // Both other layers are placed from t_yazi, not from where they stand, so repeated calls
        // do not shift them: with t_yazi at 100 they go to 101 and 98.
        const int place = adw.property("t_yazi", axis).integer();
        adw.setProperty("t_yazi2", axis, place + 1);
        adw.setProperty("t_yazi3", axis, place - 2);
    }
    adw.setObjectVisible("t_yazi", ab_onoff);
    adw.setObjectVisible("t_yazi2", ab_onoff);
    return 0;
}
