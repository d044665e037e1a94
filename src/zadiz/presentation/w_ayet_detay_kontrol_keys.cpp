// The keys of the control window.
#include <QDeadlineTimer>

#include "runtime/window/posted.h"
#include "zadiz/presentation/w_ayet_detay_kontrol.h"

void w_ayet_detay_kontrol::window_key(Qt::Key key) {
    // A modifier alone is passed over; otherwise pressing Ctrl would start the pause and the digit
    // after it would be lost.
    if (!key_table::isModifier(key)) wf_keys();
}

void w_ayet_detay_kontrol::wf_keys() {
    constexpr quint32 kKeyPause = 150;
    const auto now = quint32(QDeadlineTimer::current().deadline());
    // The unsigned difference stays right when the counter wraps: from 4294967290 to 100 it is
    // 106, which is still too soon.
    if (now - il_last_cpu < kKeyPause) return;
    // Only a key that passes the pause moves the time on, so a key held down gets through again
    // and again instead of blocking itself.
    il_last_cpu = now;
    if (media.ib_resimliste || caption.ib_yazigiris) return;

    // A step that returns false also skips the change of focus below.
    for (const key_table::Step& step : key_table::steps())
        if (!take(step)) return;
    post(this, [this] { entry.dw_2.setFocus(); });
}

bool w_ayet_detay_kontrol::take(const key_table::Step& step) {
    using namespace key_table;
    // Read afresh for each step, so a step starts from what the one before it chose.
    const view_table::Choice now{il_detaygorunum, il_detaydw};
    switch (step.action) {
        case Project:
            // Lays out only if the check box belonging to the current source is on; otherwise the
            // key just selects the entry.
            if ((rb_medya.isChecked() && media.cbx_tektikresim.isChecked()) ||
                (rb_ayet.isChecked() && entry.cbx_tektikayet.isChecked()))
                applyView();
            entry.selectEntrySoon();
            break;
        case ShowView:
            if (step.number == 4) ib_altf4 = true;
            chooseByKey({step.number, now.box});
            applyView();
            break;
        // Goes round from rb_ayet to rb_medya to rb_bos and back to rb_ayet.
        case NextSource:
            (rb_ayet.isChecked()    ? rb_medya
             : rb_medya.isChecked() ? rb_bos
                                    : rb_ayet)
                .setChecked(true);
            break;
        case Zoom:
            zoomBy(step.number);
            break;
        case PreviousBox:
        case NextBox: {
            const auto next =
                step.action == NextBox ? view_table::nextBox(now) : view_table::previousBox(now);
            if (next) chooseByKey(*next);
            return next.has_value();
        }
        case NextVerse:
            entry.stepVerse("Sonraki Ayet");
            break;
        case PreviousVerse:
            entry.stepVerse("Önceki Ayet");
            break;
        case Scroll:
            wf_scrolldown(step.number);
            break;
        case ChooseByDigit:
            chooseByKey(view_table::ofDigit(step.number));
            break;
        case Flash:
            wf_islem("Flaş");
            break;
        case NextView:
            chooseByKey({view_table::nextView(now.view), now.box});
            break;
        case PreviousView:
            chooseByKey({view_table::previousView(now.view), now.box});
            break;
        case Capture:
            wf_islem("Görüntü Kaydet");
            break;
    }
    return true;
}

/// The panel follows once all that the keys ask for has been done.
void w_ayet_detay_kontrol::chooseByKey(view_table::Choice choice) {
    // Set at once, not posted, because applyView() or a further step may follow directly.
    il_detaygorunum = choice.view;
    il_detaydw = choice.box;
    post(this, [this] { wf_set(); });
}

void w_ayet_detay_kontrol::zoomBy(int percent) {
    // The bar ends below what the fit reaches.
    const int zoom = activeBox().zoom() + percent;
    // Counts from the box's own zoom, so 100 and a step of 10 give 110. The handler is handed this
    // number itself and does not depend on where the bar stops.
    options.sle_zoom.setText(QString::number(zoom));
    options.htb_1.setPosition(zoom);
    options.htb_1.moved.raise(zoom);
}
