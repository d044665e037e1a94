/*
 * Times the presentation window against PlainScreen, a widget that draws the same verse without
 * having to work out its size. The main window chooses the verse, the presentation follows it, and
 * PlainScreen copies texts and zoom from the presentation's box, so the program has to show a
 * verse before the plain widget can. present() must have switched the following on before verses
 * are measured.
 */
#include "presentation.h"

#include <QCoreApplication>
#include <QFile>
#include <QPainter>

#include "measure.h"
#include "runtime/draw/fonts.h"
#include "runtime/window/posted.h"
#include "zadiz/app/globals.h"
#include "zadiz/mainwindow/w_main.h"
#include "zadiz/presentation/screen/w_ayet_detay.h"
#include "zadiz/presentation/w_ayet_detay_kontrol.h"

namespace {
constexpr QSize kFullHd(1920, 1080), kUltraHd(3840, 2160);

// The windows are looked up at each use, because timeToOpen() replaces two of them; a stored
// reference would outlive its window.
w_main& reader() { return *the<w_main>(); }
w_ayet_detay& screen() { return *the<w_ayet_detay>(); }
w_ayet_detay_kontrol& panel() { return *the<w_ayet_detay_kontrol>(); }

/// What one would write instead. It is told the zoom, so it has nothing to fit.
class PlainScreen : public QWidget {
  public:
    // The calligraphy is drawn at half its width times the zoom, but no wider than the window: an
    // image 1600 wide at 150 % becomes 1200. It is scaled here once, so that painting only copies
    // it. Dropping fading_ makes the next paint draw the new verse.
    void takeOver(const DataWindow& box) {
        zoom_ = box.zoom() / 100.0;
        texts_ = {box.text(1, "sure_ayet"), box.text(1, "ayet_latince"), box.text(1, "ayet")};
        const QImage image(box.text(1, "ayet_arapca"));
        const int wide = std::min(width(), int(image.width() * zoom_ / 2));
        calligraphy_ = QPixmap::fromImage(image.scaledToWidth(wide, Qt::SmoothTransformation));
        fading_ = QPixmap();
        update();
    }
    /// Of a picture of the verse, which is taken once.
    void fade(double opacity) {
        // grab() calls paintEvent() while fading_ is still null, so it gets the fully drawn verse.
        // From then on each step only paints this picture with another opacity.
        if (fading_.isNull()) fading_ = grab();
        opacity_ = opacity;
        update();
    }

  protected:
    void paintEvent(QPaintEvent*) override {
        QPainter painter(this);
        painter.fillRect(rect(), Qt::white);
        if (!fading_.isNull()) {
            painter.setOpacity(opacity_);
            return painter.drawPixmap(0, 0, fading_);
        }
        painter.setFont(fonts::points("Tahoma", 18 * zoom_, true));
        // Each text starts where the one above ended: drawText() reports the space it took, and
        // the top of the room moves down to it.
        QRect room = rect(), taken;
        for (const QString& text : texts_) {
            painter.drawText(room, Qt::TextWordWrap, text, &taken);
            room.setTop(taken.bottom());
        }
        painter.drawPixmap(room.topLeft(), calligraphy_);
    }

  private:
    QStringList texts_;
    QPixmap calligraphy_, fading_;
    double zoom_ = 1, opacity_ = 1;
};

void resize(PlainScreen& plain, QSize size) {
    screen().resize(size);
    plain.resize(size);
    for (int round = 0; round < 3; ++round)
        yield();
}

/// Of the main window, which the presentation follows.
double timeToGoTo(int sure, int ayet) {
    // The yield is part of the timed work, so that the presentation has its turn to follow before
    // the painting.
    return timeToShow(screen(), [=] {
        reader().returnToNormalView({sure, ayet});
        yield();
    });
}

double timeOfPlainVerse(PlainScreen& plain) {
    return timeToShow(plain, [&] { plain.takeOver(screen().dw_ayet_detay); });
}

void measureVerses(PlainScreen& plain) {
    constexpr int kSteps = 30;
    // The program takes the steps in both columns, because the plain widget needs its box filled
    // with the next verse. `figure` decides which time counts: the first caller passes the
    // program's on, the second ignores it and returns that of the plain widget.
    const auto meanOfSteps = [](const std::function<double(double ours)>& figure) {
        timeToGoTo(2, 1);
        double time = 0;
        for (int step = 0; step < kSteps; ++step)
            time += figure(timeToShow(screen(), [] {
                reader().wf_islem("Sonraki Ayet");
                yield();
            }));
        return time / kSteps;
    };
    resize(plain, kFullHd);
    measure(
        "Next verse, fitted to 1920 x 1080",
        [&] { return meanOfSteps([](double ours) { return ours; }); },
        [&] { return meanOfSteps([&](double) { return timeOfPlainVerse(plain); }); });

    resize(plain, kUltraHd);
    int nudge = 0;
    measure(
        "2:282, fitted to 3840 x 2160",
        [&] {
            // At the same size as before its fit would be known.
            timeToGoTo(2, 281);
            // The height goes from 2159 down to 2141, then to 2160, and starts over, so no run has
            // the height of the one before. It changes while 2:281 is shown; fitting 2:282 is then
            // left to the timed step.
            resize(plain, kUltraHd - QSize(0, ++nudge % 20));
            return timeToGoTo(2, 282);
        },
        [&] { return timeOfPlainVerse(plain); });
}

// Both windows show the verse before the measuring. Only the first run of the plain side has to
// take the picture that fade() uses, and the best of many runs leaves that cost out.
void measureFlash(PlainScreen& plain, int sure, int ayet) {
    timeToGoTo(sure, ayet);
    timeOfPlainVerse(plain);
    measure(
        QStringLiteral("Step of the flash, %1:%2 at 3840 x 2160").arg(sure).arg(ayet),
        [] {
            // Always from another value into the half-faded middle of its course.
            panel().options.il_sayac = panel().options.il_sayac == 40 ? 40 : 38;
            return timeToShow(screen(), [] { panel().options.tick(); });
        },
        [&] { return timeToShow(plain, [&] { plain.fade(0.6); }); });
    panel().options.wf_fx_reset(0);
}

/// Where the system tells it; 0 elsewhere.
int megabytesInUse() {
    QFile status("/proc/self/status");
    if (!status.open(QFile::ReadOnly)) return 0;
    // The line reads like "VmRSS: 123456 kB". The first word after the label is the number of
    // kilobytes, here giving 120 MB.
    return QString(status.readAll()).section("VmRSS:", 1).simplified().section(' ', 0, 0).toInt() /
           1024;
}

/// The presentation follows the main window and fits each verse.
void present() {
    gstr_settings.otomatik_detaya_yansit = "1";
    panel().options.cbx_ayet_oto_zoom.setChecked(true);
    panel().applyView();
}

/// What the start of the program spends on the two windows.
double timeToOpen() {
    // The old windows are closed before the clock starts. deleteLater() only posts an event, so
    // the deferred deletions are sent explicitly; otherwise they could fall into the timed part.
    gb_kapat = true;
    screen().requestClose();
    panel().requestClose();
    gb_kapat = false;
    yield();
    QCoreApplication::sendPostedEvents(nullptr, QEvent::DeferredDelete);
    return timeOf([] {
        openWindow<w_ayet_detay>();
        openWindow<w_ayet_detay_kontrol>();
        screen().wf_set();
    });
}
}  // namespace

void measurePresentation() {
    printHeading("plain widget");
    measure("Opening both windows, hidden", timeToOpen);
    present();
    PlainScreen plain;
    // Tells Qt not to clear the background first. This holds only as long as paintEvent() fills
    // the whole widget.
    plain.setAttribute(Qt::WA_OpaquePaintEvent);
    plain.show();
    measureVerses(plain);
    measureFlash(plain, 2, 255);
    measureFlash(plain, 112, 1);
}

void measureSlideShow() {
    present();
    screen().resize(kFullHd);
    int step = 0;
    // The marks are totals, since step is kept between them: 1 verse, then 199 more, then 800,
    // then 1000. Memory that goes on rising from mark to mark is being held on to.
    for (const int steps : {1, 200, 1000, 2000}) {
        for (; step < steps; ++step)
            timeToShow(screen(), [] {
                reader().wf_islem("Rastgele Ayet");
                yield();
            });
        print(QStringLiteral("Memory at random verse %1").arg(steps),
              QStringLiteral("%1 MB").arg(megabytesInUse()), "", "");
    }
}
