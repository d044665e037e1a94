#include "zadiz/network/f_web_guncelleme.h"

#include <QFile>
#include <QHash>

#include "runtime/files/paths.h"
#include "runtime/files/safe_file.h"
#include "runtime/files/settings_file.h"
#include "runtime/text.h"
#include "runtime/window/pointer.h"
#include "runtime/window/questions.h"
#include "zadiz/app/globals.h"
#include "zadiz/app/w_splash.h"
#include "zadiz/mainwindow/w_main.h"
#include "zadiz/network/corrections.h"
#include "zadiz/network/p_selvekxmlv1soap.h"
#include "zadiz/network/waiting.h"

namespace {
constexpr char kVersionKey[] = "web_guncelleme_versiyonu";

/// The splash may be gone: a click closes it.
void tell(const QString& status) {
    if (auto* splash = the<w_splash>()) splash->setStatus(status);
}

void applyAfter(int storedVersion, const Corrections& corrections, Table& verses) {
    const int sure = verses.column("sure_no"), ayet = verses.column("ayet_no");
    QHash<std::pair<int, int>, int> rows;
    for (int row = verses.rowCount(); row > 0; --row)
        rows[{verses.value(row, sure).integer(), verses.value(row, ayet).integer()}] = row;

    for (const auto& [version, correction] : corrections.byVersion) {
        const int row = rows.value({correction.sure, correction.ayet});
        if (!row || version <= storedVersion || version > corrections.newestVersion) continue;
        // No events run in between, so that the table is never saved half corrected.
        if (auto* splash = the<w_splash>())
            splash->st_durum.setText(QStringLiteral("Güncelleniyor:%1 %2/%3")
                                         .arg(version)
                                         .arg(correction.sure)
                                         .arg(correction.ayet));
        verses.setValue(row, "ayet_text", correction.text);
    }
}

/// The version comes last: corrections that could not be saved are fetched again at the next start.
QString takeOver(const Corrections& corrections) {
    tell(QStringLiteral("Güncellemeler Başlatılıyor...Versiyon:%1").arg(corrections.newestVersion));
    w_main* main = the<w_main>();
    if (!main) return {};
    applyAfter(gl_web_guncelleme_versiyonu, corrections, main->dw_zadiz.table());
    if (const QString error = main->verseSaver.saveNow(); !error.isEmpty()) return error;

    SettingsFile settings("zadiz.ini");
    settings.setValue("GENEL", kVersionKey, QString::number(corrections.newestVersion));
    if (const QString error = settings.save(); !error.isEmpty()) return error;
    tell("Güncellemeler Tamamlandı...");
    waitUntil([] { return false; }, std::chrono::seconds(1));  // so that it can be read
    return {};
}

/// An empty text, or the failure to show.
QString update() {
    const QString logFile = paths::inProgramFolder("soap.txt");
    QFile::remove(logFile);
    soapconnection connection;
    connection.setsoaplogfile(logFile);
    std::unique_ptr<p_selvekxmlv1soap> service;
    if (connection.createinstance(service) != 0) return "SOAP bağlantısı kurulamadı.";
    try {
        // The answer is read from the log: the result lacks tags that came as markup.
        service->SonGuncellenmisAyetler_v1("", gl_web_guncelleme_versiyonu);
    } catch (const soapexception&) {
        return {};
    }

    const auto log = readFile(logFile);
    if (!log) return "SOAP dosyası  okunamadı.";
    const Corrections corrections = readCorrections(*log);
    if (corrections.newestVersion == 0)
        return "Güncelleme Versiyon bilgisi XML datasından okunamadı.";
    if (gl_web_guncelleme_versiyonu == 0)
        return "Güncelleme Versiyon bilgisi INI dosyasından okunamadı.";
    return gl_web_guncelleme_versiyonu < corrections.newestVersion ? takeOver(corrections) : "";
}
}  // namespace

int f_web_guncelleme() {
    tell("Güncellemeler Kontrol ediliyor...Lütfen Bekleyiniz.");
    gl_web_guncelleme_versiyonu =
        wholeNumber(SettingsFile("zadiz.ini").value("GENEL", kVersionKey, "12000"));
    pointer::setWaiting(true);
    const QString failure = update();
    pointer::setWaiting(false);
    if (failure.isEmpty()) return 0;
    questions::ask("HATA", failure, questions::Stop);
    return -1;
}
