/*
 * Saves or copies the presentation's picture, or docks its window to one half of the primary
 * screen. A handler does nothing while the window it needs is missing.
 */
#include "zadiz/mainwindow/menus/m_menu5.h"

#include <QGuiApplication>
#include <QScreen>

#include "runtime/draw/units.h"
#include "runtime/list/data_window.h"
#include "zadiz/presentation/screen/w_ayet_detay.h"
#include "zadiz/presentation/w_ayet_detay_kontrol.h"
#include "zadiz/sysutil/n_bitmap.h"

namespace {
enum Half { Left, Right };

void dock(Half half) {
    auto* detail = the<w_ayet_detay>();
    if (!detail) return;
    const QSize screen = QGuiApplication::primaryScreen()->size();
    // Kept in the runtime's units, which setOuterSize() takes, while move() takes pixels. On a
    // screen 1920 pixels wide the right half starts at about pixel 960.
    const int width = units::fromPixelsX(screen.width()) / 2;
    detail->move(half == Left ? 0 : units::toPixelsX(width), 0);
    detail->setOuterSize(width, units::fromPixelsY(screen.height()));
}
}  // namespace

void m_menu5::m_kaydet_clicked() {
    if (auto* control = the<w_ayet_detay_kontrol>()) control->wf_islem("Görüntü Kaydet");
}

void m_menu5::m_resmipanoyakopyala_clicked() {
    if (auto* detail = the<w_ayet_detay>())
        n_bitmap().of_controlcapture(detail->dw_ayet_detay, true);
}

void m_menu5::m_solayasla_clicked() { dock(Left); }
void m_menu5::m_sağayasla_clicked() { dock(Right); }
