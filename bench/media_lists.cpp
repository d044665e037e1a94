/*
 * Fills folders with media files and times how the control panel lists and searches them. A single
 * generated photo serves for all of them through hard links, so thousands of files take hardly any
 * space. The photo must exist before either measurement, and the panel must be shown.
 */
#include "media_lists.h"

#include <QCoreApplication>
#include <QDir>
#include <QElapsedTimer>
#include <QRandomGenerator>
#include <QThread>
#include <filesystem>

#include "measure.h"
#include "zadiz/app/globals.h"
#include "zadiz/presentation/w_ayet_detay_kontrol.h"

namespace {
/// Twelve million pixels, with so much grain that the file is as large as a camera's.
void makePhoto(const QString& path) {
    // The small image has one random 32-bit value for each pixel and is then enlarged four times
    // each way. The fixed seed gives the same photo in every run.
    QImage grain(1000, 750, QImage::Format_RGB32);
    QRandomGenerator(1).fillRange(reinterpret_cast<quint32*>(grain.bits()),
                                  grain.sizeInBytes() / 4);
    grain.scaled(4000, 3000, Qt::IgnoreAspectRatio, Qt::SmoothTransformation).save(path, "jpg", 70);
}

/// The same file under many names.
void fill(const QString& folder, const QString& file, const QString& name, int count) {
    // create_hard_link() throws if the name is taken, so a folder can be filled only once.
    QDir().mkpath(folder);
    for (int number = 0; number < count; ++number)
        std::filesystem::create_hard_link(file.toStdU16String(),
                                          (folder + '/' + name.arg(number)).toStdU16String());
}

void measureListing(w_ayet_detay_kontrol& panel) {
    fill("photos", "photo.jpg", "IMG_%1.JPG", 200);
    double longestWait = 0;
    const double time = timeOf([&] {
        longestWait = timeToShow(panel, [&] { panel.media.wf_files("photos"); });
        // Each round of events counts as one pause of the window, and the longest is kept. The
        // sleep between rounds adds to the total time but not to a pause.
        while (panel.media.isMakingThumbnails()) {
            longestWait = std::max(longestWait, timeOf([] { QCoreApplication::processEvents(); }));
            QThread::msleep(5);
        }
    });
    printTime("200 photos, until all have a thumbnail", time);
    printTime("... and the window's longest pause", longestWait);
    // Comes after the loop, when the thumbnails of the folder have been made once.
    measure("200 photos, the next time",
            [&] { return timeToShow(panel, [&] { panel.media.wf_files("photos"); }); });
}

void measureQuickSearch(w_ayet_detay_kontrol& panel) {
    // A hundred folders of a hundred files. The folder's number is filled in before "%1.mp3" is
    // appended, which leaves that mark for fill(): folder 3, file 7 becomes "Ramazan Sohbeti 3 -
    // Kısım 7.mp3".
    for (int folder = 0; folder < 100; ++folder)
        fill(QString("many/%1").arg(folder), "photo.jpg",
             QString("Ramazan Sohbeti %1 - Kısım ").arg(folder) + "%1.mp3", 100);
    gstr_settings.media_path = "many";
    MediaBrowser& media = panel.media;
    measure("Quick search, finding 10,000 files", [&] {
        media.cbx_hizli_dosya_arama.setChecked(true);
        return timeToShow(panel, [&] { media.cbx_hizli_dosya_arama.clicked.raise(); });
    });
    measure("Quick search, a word among them", [&] {
        media.sle_dosya_arama.setText("kisim 7");
        return timeToShow(panel, [&] { media.sle_dosya_arama.modified.raise(); });
    });
    media.cbx_hizli_dosya_arama.click();
}
}  // namespace

void measureMediaLists() {
    w_ayet_detay_kontrol& panel = *the<w_ayet_detay_kontrol>();
    panel.setShown(true);
    makePhoto("photo.jpg");
    measureListing(panel);
    measureQuickSearch(panel);
}
