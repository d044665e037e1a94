#include "zadiz/presentation/screen/w_ayet_detay.h"

#include "runtime/window/posted.h"
#include "zadiz/app/globals.h"
#include "zadiz/mainwindow/w_main.h"
#include "zadiz/presentation/w_ayet_detay_kontrol.h"

w_ayet_detay::w_ayet_detay() : TheWindow("w_ayet_detay", nullptr, {.forAudience = true}) {
    setBackground(0);
    setIcon("monitor.ico");
    move(0, 0);
    setOuterSize(2231, 3148);
    ole_mp.setShown(false);
    ole_mp2.setShown(false);
    for (int number = 1; number <= Stage::kBoxes; ++number) {
        boxes[number]->place(0, 0, 1234, 580);
        boxes[number]->setShown(number == 1);
    }
}

void w_ayet_detay::window_resize() {
    auto* control = the<w_ayet_detay_kontrol>();
    // A layout would show a hidden window.
    if (!control || !isShown()) return;
    // Until the layout has run, the boxes still have their old sizes.
    setRedraw(false);
    control->options.wf_fx_reset(0);
    gl_detay_gorunum = 0;
    post(this, [this, view = control->il_detaygorunum, box = control->il_detaydw] {
        setRedraw(true);
        if (auto* now = the<w_ayet_detay_kontrol>(); now && isShown()) now->wf_gorunum(view, box);
    });
}

void w_ayet_detay::window_key(Qt::Key key) {
    auto* control = the<w_ayet_detay_kontrol>();
    if (control && key == Qt::Key_Escape) control->p_2.clicked.raise();
}

int w_ayet_detay::window_closequery() {
    if (!the<w_main>() || gb_kapat) return 0;
    setShown(!isShown());
    if (auto* control = the<w_ayet_detay_kontrol>()) control->playback.stopAll();
    return 1;
}

void w_ayet_detay::window_close() {
    if (auto* control = the<w_ayet_detay_kontrol>()) control->playback.stopAll();
}
