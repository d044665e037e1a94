#include "zadiz/zadiz.h"

#include <QDateTime>
#include <QDir>
#include <QFile>
#include <QTimer>

#include "runtime/files/paths.h"
#include "runtime/files/settings_file.h"
#include "runtime/files/text_codec.h"
#include "runtime/text.h"
#include "runtime/window/questions.h"
#include "zadiz/annotations/verse_notes.h"
#include "zadiz/annotations/w_etiketler.h"
#include "zadiz/app/globals.h"
#include "zadiz/app/list_functions.h"
#include "zadiz/app/w_bilgi.h"
#include "zadiz/app/w_splash.h"
#include "zadiz/content/content_functions.h"
#include "zadiz/content/sura_functions.h"
#include "zadiz/content/verse_records.h"
#include "zadiz/content/word_meanings.h"
#include "zadiz/mainwindow/f_set_toolbar.h"
#include "zadiz/mainwindow/verse_conditions.h"
#include "zadiz/mainwindow/w_main.h"
#include "zadiz/network/f_download.h"
#include "zadiz/network/f_is_connected_net.h"
#include "zadiz/network/f_prg_guncelleme.h"
#include "zadiz/network/f_web_guncelleme.h"
#include "zadiz/presentation/screen/w_ayet_detay.h"
#include "zadiz/presentation/w_ayet_detay_kontrol.h"

namespace {
QString backupFile() { return paths::inProgramFolder("yedek.dederev.csv"); }

/// Not now, so that the window comes first.
void backUpSoon(w_main& main) {
    constexpr int kDelay = 1000;
    QTimer::singleShot(kDelay, &main, [&main] { saveVerses(main.dw_zadiz.table(), backupFile()); });
}

/// Gives what is wrong with the file, or an empty text.
QString importVerses(const QString& file, Table& verses) {
    const QString fault = verses.importFile(file, 2).error, count = checkVerses(verses);
    VerseNotes::dimUnlinked(verses);  // a link that was begun ended with the program
    return fault.isEmpty() && !count.isEmpty() ? QString("\"%1\": %2").arg(file, count) : fault;
}

/// What could be read is shown, but never written over what may still be rescued.
void protectDamagedVerses(const QString& fault) {
    is_aktif_db_file.clear();
    QString message =
        fault + "\r\nBu dosya değiştirilmeyecek, bu oturumdaki notlar kaydedilmeyecek.";
    Table backup(the<w_main>()->dw_zadiz.table().sharedColumns());
    if (importVerses(backupFile(), backup).isEmpty())
        message += "\r\nSon sağlam hali " + backupFile() + " dosyasındadır.";
    questions::ask("UYARI", message, questions::Exclamation);
}
}  // namespace

bool zadiz::open() {
    registerContentFunctions();
    ib_loading = true;
    gs_appdir = QDir::currentPath();
    for (const char* folder : {"ses", "sestr", "arapca", "etiketler"})
        QDir(gs_appdir).mkdir(folder);
    readVersions();
    f_prg_guncelleme(after(timeLimits.startUp));
    if (gb_kapat) return true;  // the updater has taken over

    auto verses = readVersesMeanwhile();
    auto& splash = openWindow<w_splash>();
    splash.centre();
    splash.setShown(true);

    splash.setStatus("Hazırlanıyor...Ayarlar");
    f_settings();
    splash.setStatus("Hazırlanıyor...Ana Ekran");
    auto& main = openWindow<w_main>();
    id_aktifdw = &main.dw_zadiz;
    splash.setStatus("Hazırlanıyor...Etiketler");
    openWindow<w_etiketler>(&main);
    splash.setStatus("Hazırlanıyor...Veritabanı");
    loadSuras();
    if (!loadVerses(verses.get())) return false;
    main.verseSaver.start();
    ib_loading = false;

    splash.setStatus("Hazırlanıyor...Toolbar");
    f_set_toolbar();
    splash.setStatus("Hazırlanıyor...Kelime Meali");
    f_kelimeleri_yukle();
    splash.setStatus("Hazırlanıyor...Ayet Detay Ekranları");
    openWindow<w_ayet_detay>();
    openWindow<w_ayet_detay_kontrol>();
    if (auto* detail = the<w_ayet_detay>()) detail->wf_set();

    main.il_kuranzoom = wholeNumber(gstr_settings.ana_zoom);
    main.wf_resize();
    main.wf_zoom();
    main.setWindowTitle(QStringLiteral("Tavoren (Kurân-ı Kerîm) %1 %2")
                            .arg(gs_versiyon)
                            .arg(gl_web_guncelleme_versiyonu));
    splash.setStatus("");
    // The window comes to the front before its verse is published: its panes follow it only then.
    main.setShown(true);
    main.dw_zadiz.setFocus();
    showLastReadVerse();
    splash.requestClose();
    showMessageOfTheDay();
    return true;
}

void zadiz::readVersions() {
    const SettingsFile file("zadiz.ini");
    gl_web_guncelleme_versiyonu =
        wholeNumber(file.value("GENEL", "web_guncelleme_versiyonu", "12000"));
    gl_yama_versiyon = wholeNumber(file.value("GENEL", "yama_version", "0"));
}

void zadiz::loadSuras() {
    w_main& main = *the<w_main>();
    const QString fault = loadSuraTable(paths::inProgramFolder("sureler.csv"));
    if (!fault.isEmpty()) questions::ask("UYARI", fault, questions::Exclamation);
    main.suras.dw_sure.table().copyFrom(suraTable());
    f_dw_copy(main.suras.dw_sure, main.suras.dw_sure_org);
}

/// On another thread: it takes about as long as making the windows.
std::future<zadiz::ReadVerses> zadiz::readVersesMeanwhile() {
    is_aktif_db_file = paths::inProgramFolder("dederev.csv");
    return std::async(std::launch::async,
                      [table = ListLayout::load("d_zadiz")->newTable(), file = is_aktif_db_file] {
                          return ReadVerses{table, importVerses(file, *table)};
                      });
}

bool zadiz::loadVerses(const ReadVerses& read) {
    if (!paths::fileExists(is_aktif_db_file)) {
        questions::ask("UYARI", is_aktif_db_file + " Veri dosyası bulunamadı.");
        return false;
    }
    w_main& main = *the<w_main>();
    main.dw_zadiz.table().takeFrom(std::move(*read.table));
    if (read.fault.isEmpty()) {
        if (f_is_connected_net() > 0) f_web_guncelleme();
        backUpSoon(main);
    } else {
        protectDamagedVerses(read.fault);
    }

    ii_aktif_sure_no = 1;
    gs_filter = "sure_no = 1";
    main.dw_zadiz.setSort(kTextOrder);
    main.dw_zadiz.setFilter(gs_filter);
    return true;
}

void zadiz::showLastReadVerse() {
    w_main& main = *the<w_main>();
    main.goTo.setNumbers(gstr_settings.son_okunan_sure, gstr_settings.son_okunan_ayet);
    main.goTo.pb_bul1.clicked.raise();
    // On a first start there is none, and the first verse is current.
    if (is_aktif_sure.isEmpty()) main.showVerseRow(main.dw_zadiz.currentRow());
}

void zadiz::showMessageOfTheDay() {
    const auto message = downloadFromWebHost("zoret_message.txt", {DownloadLimits::kText});
    if (message && !message->isEmpty())
        openWindow<w_bilgi>(the<w_main>(), textcodec::decode(*message)).runModal();
}

void zadiz::systemerror(const ErrorReport& error) {
    constexpr int kSilent = 5;
    if (error.number == kSilent) return;

    const QString now =
        QLocale(QLocale::Turkish).toString(QDateTime::currentDateTime(), "dd-MMM-yyyy HH:mm:ss");
    const QString record = QStringList{now + " --- ",
                                       " Window : " + error.window,
                                       " Objesi : " + error.object,
                                       " Eventi : " + error.event,
                                       " Numarası : " + QString::number(error.number),
                                       " Satır No : " + QString::number(error.line),
                                       " Açıklaması : " + error.text}
                               .join('\r');
    QFile log("error_log.txt");
    const bool isOpen = log.open(QIODevice::Append);
    if (isOpen) log.write((record + "\r\n").toUtf8());
    log.close();

    // An error that comes back with every mouse move must not bury the user in messages.
    static bool isTelling = false;
    if (isTelling) return;
    isTelling = true;
    isOpen ? questions::ask("Error Log", record)
           : questions::ask("HATA", "Error Log oluşturulamadı");
    isTelling = false;
}
