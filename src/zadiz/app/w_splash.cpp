#include "zadiz/app/w_splash.h"

#include "runtime/window/posted.h"
#include "zadiz/app/maker.h"
#include "zadiz/app/small_window.h"

w_splash::w_splash()
    : TheWindow("w_splash", nullptr,
                {.titleBar = false, .resizable = false, .transparency = 50, .animation = 500}) {
    setBackground(small_window::kGreen);
    p_1.takeNaturalSize();
    const int width = p_1.unitWidth(), height = p_1.unitHeight();
    setWorkspace(width, height);
    st_durum.place(60, height - 160, width - 120, 72);
    st_durum.setAlignment(Qt::AlignCenter);
    st_ver.place(width - 760, height - 84, 700, 64);
    uo_2.of_text(QStringLiteral("Geliştiren: ") + maker::kName);
    uo_2.setShown(false);
    sle_1.setShown(false);
}

void w_splash::setStatus(const QString& text) {
    st_durum.setText(text);
    // A repaint is not enough: only events put the window on the screen and fade it in.
    yield(false);
}
