#include "zadiz/app/w_splash.h"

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
}

void w_splash::setStatus(const QString& text) {
    st_durum.setText(text);
    repaint();
}
