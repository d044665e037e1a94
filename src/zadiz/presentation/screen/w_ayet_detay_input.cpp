// What the mouse and the keys do in a box of the presentation.
#include <QGuiApplication>
#include <QScopedValueRollback>

#include "runtime/window/keys.h"
#include "zadiz/presentation/screen/w_ayet_detay.h"
#include "zadiz/presentation/w_ayet_detay_kontrol.h"

namespace {
/// Whether the mouse can mark the words of the verse.
void setMarkable(DataWindow& box, bool isMarkable) {
    box.setProperty("ayet", Property::TabSequence, isMarkable ? 20 : 0);
    box.setProperty("ayet_latince", Property::TabSequence, isMarkable ? 10 : 0);
}
}  // namespace

void w_ayet_detay::connectBox(DataWindow& box) {
    box.keyPressed.connect([this, &box](Qt::Key) { return wf_key(box) != 0; });
    box.clicked.connect([this, &box](const ListHit& hit) {
        // Stored before wf_click, because wf_secim_kutusu takes the place from this member.
        clickedAt_ = {hit.x, hit.y};
        wf_click(box);
    });
    box.doubleClicked.connect([this, &box](const ListHit&) { wf_secim_temizle(box); });
    box.scrolledDown.connect([this, &box](int position) { wf_scroll(box, position); });
    box.lostFocus.connect([this, &box] { wf_lose_focus(box); });
}

int w_ayet_detay::wf_click(DataWindow& adw) {
    // Shift may have gone down while another program had the keyboard.
    const bool highlights =
        keys::isDown(Qt::Key_Shift) || QGuiApplication::keyboardModifiers() & Qt::ShiftModifier;
    // Words can be marked only after a click without Shift, until the box scrolls or loses the
    // keyboard.
    setMarkable(adw, !highlights);
    if (highlights)
        wf_secim_kutusu(adw);
    else
        wf_secim_temizle(adw);
    return 0;
}

void w_ayet_detay::wf_secim_kutusu(DataWindow& adw) {
    if (auto* control = the<w_ayet_detay_kontrol>(); control && control->options.ib_fx)
        control->options.pb_fx.clicked.raise();

    // The count is shared by all boxes and runs from 1 to 3: after the third highlight, 3 % 3 = 0
    // picks the first again.
    const int turn = ll_secim_kutu_sira % int(kHighlights.size());
    ll_secim_kutu_sira = turn + 1;
    // Clicks are measured as zoomed, properties are not: 300 at a zoom of 150 becomes 200. The
    // zoom must not be 0.
    const auto unzoomed = [&](int length) { return length * 100 / adw.zoom(); };
    const std::pair<Property, int> settings[] = {
        {Property::X, unzoomed(clickedAt_.x())},
        {Property::Y, unzoomed(clickedAt_.y())},
        {Property::Width, unzoomed(1)},
        {Property::Height, unzoomed(1)},
        {Property::BackgroundTransparency, kHighlightTransparency},
        {Property::Visible, 1},
    };
    for (const auto& [property, value] : settings)
        adw.setProperty(kHighlights[turn], property, value);
    // Kept relative to the content, so that wf_scroll can place it anew: a click at 200 with the
    // list scrolled by 500 is stored as 700.
    yy[numberOf(adw)][turn] =
        unzoomed(clickedAt_.y()) + adw.property("datawindow", Property::ScrollPosition).integer();
}

int w_ayet_detay::wf_secim_temizle(DataWindow& adw) {
    for (const char* highlight : kHighlights)
        adw.setObjectVisible(highlight, false);
    return 0;
}

void w_ayet_detay::wf_scroll(DataWindow& adw, int al_scroll_pos) {
    setMarkable(adw, false);
    for (size_t i = 0; i < kHighlights.size(); ++i) {
        const int height = adw.property(kHighlights[i], Property::Height).integer();
        // Scrolled on to 600, that highlight goes to 700 - 600 = 100, less its own height.
        adw.setProperty(kHighlights[i], Property::Y, yy[numberOf(adw)][i] - al_scroll_pos - height);
    }
}

int w_ayet_detay::wf_key(DataWindow& adw) {
    if (!keys::isDown(Qt::Key_Control)) return 0;
    {
        // Makes wf_resize keep the zoom that the box shows instead of fetching the stored one. The
        // flag is put back before the command below runs.
        const QScopedValueRollback zooming(ib_zooming, true);
        refit(adw);
    }
    // The control window exists by now, since wf_resize opens it when there is none.
    if (keys::isDown(Qt::Key_P)) the<w_ayet_detay_kontrol>()->wf_islem("Görüntü Kaydet");
    return 0;
}

int w_ayet_detay::wf_lose_focus(DataWindow& adw) {
    setMarkable(adw, false);
    return 0;
}
