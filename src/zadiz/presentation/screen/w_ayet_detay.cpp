#include "zadiz/presentation/screen/w_ayet_detay.h"

#include <QApplication>
#include <QScreen>
#include <QWindow>
#include <ranges>

#include "runtime/draw/units.h"
#include "runtime/media/sound.h"
#include "runtime/window/posted.h"
#include "zadiz/annotations/w_etiketler.h"
#include "zadiz/app/globals.h"
#include "zadiz/content/missing_file.h"
#include "zadiz/mainwindow/w_main.h"
#include "zadiz/presentation/screen/box_fit.h"
#include "zadiz/presentation/screen/box_look.h"
#include "zadiz/presentation/w_ayet_detay_kontrol.h"

namespace {
/// Of boxes 1 to 8, until the first layout.
constexpr QPoint kFirstPlaces[] = {{850, 76},   {850, 676},  {850, 1276}, {850, 1876},
                                   {297, 1016}, {293, 1668}, {293, 2268}, {293, 2868}};

QString title() { return "Tavoren " + gs_versiyon; }
}  // namespace

w_ayet_detay::w_ayet_detay() : TheWindow("w_ayet_detay", nullptr, Frame{}) {
    setBackground(0);
    setIcon("monitor.ico");
    move(0, 0);
    // A verse is fitted to the window: on a low screen its last lines would be out of sight.
    const int room = units::fromPixelsY(screen()->availableGeometry().height());
    setOuterSize(2231, std::min(3148, room));
    for (int number = 1; number <= Stage::kBoxes; ++number) {
        DataWindow& box = *boxes[number];
        box.place(kFirstPlaces[number - 1].x(), kFirstPlaces[number - 1].y(), 1234, 580);
        box.setShown(number == 1);
        // A line between neighbours, which does not tell where the keyboard is.
        box.setFrameStyle(QFrame::Box | QFrame::Plain);
        box.setHorizontalScrollBarPolicy(Qt::ScrollBarAlwaysOff);
        box_look::clearNotes(box);
        connectBox(box);
    }
    ole_pp.place(0, 0, 457, 200);
    ole_mp.place(0, 0, 1120, 960);
    ole_mp2.place(343, 400, 1120, 960);
    ole_mp.setShown(false);
    ole_mp2.setShown(false);
}

w_ayet_detay::~w_ayet_detay() {
    gdw_aktif_detay = nullptr;
    if (auto* control = the<w_ayet_detay_kontrol>()) control->idw_detaylar = {};
}

int w_ayet_detay::numberOf(const DataWindow& list) const {
    const auto found = std::ranges::find(boxes, &list);
    return found == boxes.end() ? 0 : int(found - boxes.begin());
}

void w_ayet_detay::wf_move_window() {
    if (windowHandle()) windowHandle()->startSystemMove();
}

// ---- Look and fit ----

void w_ayet_detay::wf_set() {
    if (gb_ekran_koruyucu) setState(Maximized);
    dw_ayet_detay.place(0, 0, dw_ayet_detay.unitWidth(), dw_ayet_detay.unitHeight());
    for (int number = 1; number <= Stage::kBoxes; ++number) {
        DataWindow& box = *boxes[number];
        if (the<w_ayet_detay_kontrol>()) {
            box_look::setFont(box);
            box_look::setVerseBackground(box);
        }
        const bool isBesideOthers = number == 1 && gl_detay_gorunum != 1;
        const QString& field =
            isBesideOthers ? gstr_settings.zoom : box_fit::zoomField(number, false);
        if (const int zoom = box_fit::zoomIn(field)) box_fit::apply(box, zoom);
        box_look::setColours(box);
        box_look::setExtras(box);
    }
    for (int number = 1; number <= Stage::kBoxes; ++number)
        refitIfAutomatic(*boxes[number]);
    if (auto* main = the<w_main>()) box_look::setColours(main->dw_tefsir);
    setWindowTitle(title() + ' ' + QString::number(gl_web_guncelleme_versiyonu));
}

int w_ayet_detay::wf_resize(int, int, DataWindow& adw) {
    if (!the<w_ayet_detay_kontrol>()) openWindow<w_ayet_detay_kontrol>();
    if (the<w_ayet_detay_kontrol>()->options.fitsAutomatically()) storeFittedZooms();

    const int number = numberOf(adw);
    const bool isMaximized = state() == Maximized;
    int zoom = number && !ib_zooming ? box_fit::zoomIn(box_fit::zoomField(number, isMaximized)) : 0;
    if (zoom == 0) zoom = adw.zoom();
    if (number == 1) box_fit::zoomField(number, isMaximized) = QString::number(zoom);

    const int width = box_fit::textWidth(adw.unitWidth(), zoom);
    // In a box of half the width, the texts are as wide at half the zoom.
    if (adw.zoom() != zoom || adw.property("ayet", Property::Width).integer() != width) {
        box_fit::apply(adw, zoom);
        wf_secim_temizle(adw);
        the<w_ayet_detay_kontrol>()->options.showZoomOf(adw);
    }
    adw.setRedraw(true);
    setWindowTitle(title());
    return 0;
}

void w_ayet_detay::refitIfAutomatic(DataWindow& box) {
    const auto* control = the<w_ayet_detay_kontrol>();
    if (control && control->options.fitsAutomatically() && numberOf(box) && box.rowCount() > 0)
        refit(box);
}

void w_ayet_detay::storeFittedZooms() {
    // What can still be read depends on the size of the whole picture, not of the box.
    const int legible = std::max(50, workspaceHeight() / 80);
    for (int number = 1; number <= Stage::kBoxes; ++number) {
        const DataWindow& box = *boxes[number];
        const int zoom =
            box_fit::zoomWithoutOverflow(box, BoxOptions::wf_oto_zoom_hesapla(box), legible);
        box_fit::storeZoom(number, zoom);
    }
}

int w_ayet_detay::wf_kaydet() {
    for (int number = 1; number <= Stage::kBoxes; ++number)
        box_fit::storeZoom(number, boxes[number]->zoom());
    f_settings_kaydet();
    return 0;
}

// ---- Events of the window ----

void w_ayet_detay::window_resize() {
    auto* control = the<w_ayet_detay_kontrol>();
    if (!control || !isShown()) return;
    // Until the posted call has run, the boxes still have their old sizes.
    setRedraw(false);
    control->options.wf_fx_reset(0);
    gl_detay_gorunum = 0;
    post(this, [this] {
        if (auto* now = the<w_ayet_detay_kontrol>()) now->fitToWindow();
        setRedraw(true);
    });
}

void w_ayet_detay::window_key(Qt::Key key) {
    auto* control = the<w_ayet_detay_kontrol>();
    if (control && key == Qt::Key_Escape) control->p_2.clicked.raise();
}

namespace {
constexpr double kLookAgain = 1;  ///< seconds until a slide show that rests may go on

/// The verse stays while somebody chooses from a menu or a list, or answers a dialog; or chooses a
/// tag for it; or goes to another one by number, whose place the next verse would take. And its
/// time begins only when its recitation is there, or is known not to come.
bool isVerseHeld(const w_main& main) {
    const auto* tags = the<w_etiketler>();
    return QApplication::activePopupWidget() || QApplication::activeModalWidget() ||
           (tags && tags->isInUse()) || main.goTo.isInUse() || isRecitationAwaited();
}
}  // namespace

/// One step of the slide show. The verse that becomes current sets the timer for the next one.
void w_ayet_detay::window_timer() {
    auto* main = the<w_main>();
    if (!main || !gb_ekran_koruyucu) return;
    if (isVerseHeld(*main)) return setTimer(kLookAgain);
    if (auto* control = the<w_ayet_detay_kontrol>()) control->playback.stopEnded();
    const bool hasRested = rests_;
    if (restUnderFilm()) return;
    hasRested ? main->readAnew(main->dw_zadiz.currentRow()) : main->stepSlideShow();
}

bool w_ayet_detay::restUnderFilm() {
    rests_ = !isSeen(&slideBox()) || ole_mp.fillsScreen() || ole_mp2.fillsScreen();
    if (!rests_) return false;
    sound::stop();
    setTimer(kLookAgain);
    return true;
}

bool w_ayet_detay::isSeen(const DataWindow* box) const {
    const QWidget* front = childAt(box->geometry().center());
    return box == front || box->isAncestorOf(front);
}

DataWindow& w_ayet_detay::slideBox() {
    // A picture gives way only where there is no other room.
    enum { Free, Picture, Unseen };
    const auto room = [this](const DataWindow* box) {
        return !isSeen(box) ? Unseen : box_look::hasOwnPicture(*box) ? Picture : Free;
    };
    DataWindow* active = gdw_aktif_detay ? gdw_aktif_detay : &dw_ayet_detay;
    if (isSeen(active)) {
        slideBox_ = active;
    } else if (!isSeen(slideBox_)) {
        DataWindow* best = *std::ranges::min_element(boxes | std::views::drop(1), {}, room);
        slideBox_ = isSeen(best) ? best : active;
    }
    return *slideBox_;
}

int w_ayet_detay::window_closequery() {
    if (!the<w_main>() || gb_kapat) return 0;
    setShown(!isShown());
    if (auto* control = the<w_ayet_detay_kontrol>()) control->playback.stopAll();
    return 1;
}

void w_ayet_detay::window_close() {
    if (auto* control = the<w_ayet_detay_kontrol>()) control->playback.stopAll();
    gb_ekran_koruyucu = false;
    wf_kaydet();
}
