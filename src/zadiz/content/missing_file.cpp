#include "zadiz/content/missing_file.h"

#include <QImage>

#include "runtime/files/paths.h"
#include "runtime/files/safe_file.h"
#include "runtime/media/mp3_length.h"
#include "runtime/window/pointer.h"
#include "zadiz/app/maker.h"
#include "zadiz/pending.h"

namespace {
bool isWhole(const QString& path, const QByteArray& content) {
    return path.endsWith(".mp3") ? mp3Length(content) > 0 : !QImage::fromData(content).isNull();
}
}  // namespace

void fetchMissingFile(const QString& path, const std::function<void(const QString&)>& tell,
                      const QString& announcement) {
    if (paths::fileExists(path) || f_is_connected_net() < 1) return;
    pointer::setWaiting(true);
    if (!announcement.isEmpty()) tell(announcement);
    QByteArray content;
    const bool fetched = f_download(maker::kWebHost, path, 80, "", "", false, "", content) == 0 &&
                         isWhole(path, content) &&
                         saveFile(paths::inProgramFolder(path), content).isEmpty();
    tell(fetched ? path + " dosyası indirildi." : "Hata! " + path + " dosyası indirilemedi.");
    pointer::setWaiting(false);
}
