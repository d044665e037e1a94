/*
 * Sets up the operator's window, opens the presentation with it and keeps the panel in step with
 * the chosen box. window_open() gets the presentation before it opens the parts, and window_show()
 * posts the first choice. From then on wf_set() is the way back from a choice to the panel: it
 * marks the buttons and reads zoom, caption and verse from the active box. The flag isFolded_, set
 * when the window is shown, decides where wf_resize() puts the media.
 */
#include "zadiz/presentation/w_ayet_detay_kontrol.h"

#include <QScreen>
#include <QShowEvent>

#include "runtime/draw/units.h"
#include "runtime/window/fold.h"
#include "runtime/window/posted.h"
#include "zadiz/app/globals.h"
#include "zadiz/mainwindow/w_main.h"
#include "zadiz/presentation/screen/w_ayet_detay.h"

w_ayet_detay_kontrol::w_ayet_detay_kontrol()
    : TheWindow("w_ayet_detay_kontrol", nullptr, {}), Stage(static_cast<Window&>(*this)) {
    setWindowTitle(QStringLiteral("Sunum"));
    setIcon("presentation.svg");
    setOuterSize(3346, 2576);
    uo_1.place(0, 0, 617, 104);
    media.dw_files.raise();
    media.sle_dosya_arama.raise();
    // Lets clicks through to whatever lies beneath the label.
    media.st_aktif_medya.setAttribute(Qt::WA_TransparentForMouseEvents);

    uo_1.ue_buttonclicked.connect(this, &w_ayet_detay_kontrol::uo_1_ue_buttonclicked);
    cbx_posizyon.clicked.connect([this] { setTopmost(cbx_posizyon.isChecked()); });
    pb_2.clicked.connect([this] { options.il_sayac = 0; });
    p_2.clicked.connect(this, &w_ayet_detay_kontrol::p_2_clicked);
    pb_4.clicked.connect([this] { media.capture(); });
    pb_6.clicked.connect(this, &w_ayet_detay_kontrol::pb_6_clicked);
}

w_ayet_detay& w_ayet_detay_kontrol::presentation() {
    auto* open = the<w_ayet_detay>();
    w_ayet_detay& window = open ? *open : openWindow<w_ayet_detay>();
    // Set on each call, since a presentation opened anew brings its own boxes.
    idw_detaylar = window.boxes;
    return window;
}

void w_ayet_detay_kontrol::window_open() {
    views.open(presentation().outerHeight());
    buildToolbar();
    entry.open();
    options.open();
    caption.open();
    media.open();
}

void w_ayet_detay_kontrol::window_show() {
    // Raised by hand so that the window takes on the state the check box starts with.
    cbx_posizyon.clicked.raise();
    post(this, [this] { views.choose({1, 1}); });
}

/// It takes its place before it is seen: whole, and on the main window's screen, since another one
/// may be the audience's.
void w_ayet_detay_kontrol::showEvent(QShowEvent* event) {
    const auto* main = the<w_main>();
    // Spontaneous show events come from the window system, such as after restoring; the operator's
    // placement is kept then.
    if (!main || event->spontaneous() || state() == Maximized) return;
    const QRect room = main->screen()->availableGeometry();
    // "Arama" and the switches, from below the views to above the media
    if (foldToFit(*this, room.height(), 1700, {1532, 124})) {
        // Set before the new size, because wf_resize() reads it.
        isFolded_ = true;
        setOuterSize(outerWidth(), units::fromPixelsY(room.height()));
    }
    // The right edge is the main window's or the screen's, whichever is nearer. The panel ends 150
    // units before it, but keeps room for its frame on the left: with 4000 and a width of 3346, x
    // is 504.
    const int right = std::min(main->outerWidth(), units::fromPixelsX(room.width()));
    // The frame is not there yet, so the inside is placed, with room for the frame around it.
    const int x = std::max(right - outerWidth() - 150, outerWidth() - workspaceWidth());
    constexpr int kLowerBorder = 16;
    const int y = outerHeight() - workspaceHeight() + (isFolded_ ? -kLowerBorder : 50);
    setGeometry(QRect(room.topLeft() + QPoint(units::toPixelsX(x), units::toPixelsY(y)), size()));
}

void w_ayet_detay_kontrol::window_activate() {
    focusReference();
    gs_aktif_window = className();
}

int w_ayet_detay_kontrol::window_closequery() {
    // 0 lets the window close, 1 refuses. Without the main window, or once gb_kapat is set,
    // nothing may hold it open.
    if (!the<w_main>() || gb_kapat) return 0;
    // The exchange clears the flag, so F4 spoils one request at most.
    if (std::exchange(ib_altf4, false)) return 1;
    setShown(!isShown());
    playback.pb_dur.clicked.raise();
    return 1;
}

void w_ayet_detay_kontrol::window_mousemove(int flags, int xpos, int ypos) {
    media.wf_mouse_move(xpos, ypos, flags, className());
}

void w_ayet_detay_kontrol::wf_resize(int newwidth, int newheight) {
    uo_1.place(0, 0, outerWidth(), uo_1.unitHeight());
    constexpr int kBelowSwitches = 880;
    const int top = isFolded_ ? kBelowSwitches : uo_1.unitHeight();
    // The media go first, since the pick lists are placed by what layOut() returns.
    entry.placePickers(media.layOut(top, newwidth, newheight));
    if (const auto* main = the<w_main>()) setListZoom(main->il_kuranzoom);
}

void w_ayet_detay_kontrol::showVerse(const QString& st_ayet, const QString& st_ayet_no) {
    // fill() looks at this button; with rb_medya checked the next layout would take the picture
    // instead.
    rb_ayet.setChecked(true);
    caption.st_ayet.setText(st_ayet);
    caption.st_ayet_no.setText(st_ayet_no);
}

void w_ayet_detay_kontrol::wf_set() {
    views.showChoice();
    DataWindow& box = activeBox();
    gdw_aktif_detay = &box;
    options.showZoomOf(box);
    // Must run before the two lines that follow it: it sets cbx_yazi, on which the first depends,
    // and still needs the old isNewVerseShown, so a waiting verse survives this one call.
    showBoxText(box);
    options.cbx_sadecemeal.setEnabled(!caption.cbx_yazi.isChecked());
    entry.isNewVerseShown = false;
    entry.selectEntrySoon();
}

/// Shows on the panel what a box says: its caption, or else its verse, unless a new one waits.
void w_ayet_detay_kontrol::showBoxText(const DataWindow& box) {
    caption.cbx_yazi.setChecked(box.property("t_yazi", Property::Visible).isTrue());
    if (caption.cbx_yazi.isChecked()) {
        const QString text = box.property("t_yazi", Property::Text).text().remove(u'"');
        caption.st_ayet.setText(text);
        caption.mle_yazi.setText(text);
    } else if (box.currentRow() > 0 && !entry.isNewVerseShown) {
        // The heading is the first line and the verse starts after the break; wf_ayet_secim()
        // relies on this when it converts a selection in the field to one in the box.
        caption.st_ayet.setText(box.text(1, "sure_ayet") + "\r\n" + box.text(1, "ayet").trimmed());
    }
}
