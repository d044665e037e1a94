/*
 * Fetches missing pictures and recitations one after another, with at most one wish waiting per
 * kind. fetchMissingFile() enters the wish in a map and posts fetchAll(), which works until the
 * map is empty. A wish that comes during a download replaces the entry of its kind, and the
 * running fetch notices that by the changed path.
 */
#include "zadiz/content/missing_file.h"

#include <QImage>
#include <QMap>
#include <QScopedValueRollback>

#include "runtime/files/paths.h"
#include "runtime/files/safe_file.h"
#include "runtime/media/mp3_length.h"
#include "runtime/window/posted.h"
#include "zadiz/app/globals.h"
#include "zadiz/network/f_download.h"
#include "zadiz/network/f_is_connected_net.h"

namespace {
enum Kind { Recitation, Picture };
QMap<Kind, WantedFile> wanted;
bool isFetching = false;

bool isWhole(Kind kind, const QByteArray& content) {
    return kind == Recitation ? mp3Length(content) > 0 : !QImage::fromData(content, "PNG").isNull();
}

void fetch(Kind kind) {
    // A copy, since the entry may be replaced or removed while the download runs.
    const WantedFile file = wanted[kind];
    if (!file.window) return void(wanted.remove(kind));
    // For a removed entry value() gives an empty path, so giveUpRecitation() stops a download too.
    const auto isUnwanted = [&] { return wanted.value(kind).path != file.path; };
    if (!file.announcement.isEmpty()) file.tell(file.announcement);
    const auto isCut = kind == Recitation ? isMp3Cut : nullptr;  // a cut picture is none
    // A slide show would rest until somebody answers the message.
    const auto content = downloadFromWebHost(
        file.path, {.isUnwanted = isUnwanted, .isCut = isCut, .isQuiet = gb_ekran_koruyucu});
    if (gb_kapat) return wanted.clear();
    if (isUnwanted()) return file.tell("");

    // This must precede use(): that may ask for the next file of this kind, and a later removal
    // would lose the new wish.
    wanted.remove(kind);
    const bool isKept = content && isWhole(kind, *content) &&
                        saveFile(paths::inProgramFolder(file.path), *content).isEmpty();
    file.tell(isKept ? file.path + " dosyası indirildi."
                     : "Hata! " + file.path + " dosyası indirilemedi.");
    file.use();
}

void fetchAll() {
    // A call posted earlier can arrive during a download; the loop already at work takes its entry
    // too.
    if (isFetching) return;
    const QScopedValueRollback fetching(isFetching, true);
    while (!wanted.isEmpty())
        fetch(wanted.firstKey());
}
}  // namespace

void fetchMissingFile(const WantedFile& file) {
    const Kind kind = file.path.endsWith(".mp3") ? Recitation : Picture;
    if (paths::fileExists(file.path) || f_is_connected_net() < 1) {
        wanted.remove(kind);
        return file.use();
    }
    wanted[kind] = file;
    if (!isFetching) postWork(file.window, fetchAll);
}

bool isRecitationAwaited() { return wanted.contains(Recitation); }
void giveUpRecitation() { wanted.remove(Recitation); }
