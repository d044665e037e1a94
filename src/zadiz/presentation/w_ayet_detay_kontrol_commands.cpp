// The commands of the control window, and its toolbar.
#include "runtime/window/questions.h"
#include "zadiz/app/globals.h"
#include "zadiz/presentation/screen/w_ayet_detay.h"
#include "zadiz/presentation/w_ayet_detay_kontrol.h"

// The caption is both the toolbar's label and the key by which wf_islem() finds the command.
// Callers pass it as a literal, such as "Flaş" from the keys, so a changed caption has to be
// changed there too.
struct w_ayet_detay_kontrol::Command {
    QString caption;
    const char* picture;  ///< null for a command that only the media window's toolbar has
    // A plain function pointer, so the lambdas in the table can capture nothing and get the window
    // as their argument.
    void (*run)(w_ayet_detay_kontrol&);
    bool endsGroup = false;
};

/// In the order of the toolbar.
const QList<w_ayet_detay_kontrol::Command>& w_ayet_detay_kontrol::commands() {
    // Built at the first call and shared afterwards. Most entries raise the click of an existing
    // button, so that toolbar, menu and button run the same handler.
    static const QList<Command> table = {
        {"Ara", "search.svg", [](auto& w) { w.entry.pb_getir.clicked.raise(); }},
        {"Görünümü Uygula", "monitor.svg", [](auto& w) { w.applyView(); }},
        {"Tam Ekran", "full-screen.svg", [](auto& w) { w.p_2.clicked.raise(); }},
        {"Görüntü Kaydet", "camera.svg", [](auto& w) { w.pb_4.clicked.raise(); }},
        {"Dosyaları/Ufak Resimleri Yenile", "reload.svg",
         [](auto& w) { w.media.pb_3.clicked.raise(); }},
        {"Liste Görünümü", "list.svg", [](auto& w) { w.media.pb_gorunum.clicked.raise(); }},
        {"Flaş", "flash.svg", [](auto& w) { w.options.pb_fx.clicked.raise(); }},
        {"Medya Klasörü", "folder.svg", [](auto& w) { w.media.pb_7.clicked.raise(); }, true},
        {"Durdur", "media-stop.svg", [](auto& w) { w.playback.pb_dur.clicked.raise(); }},
        {"Oynat", "media-play.svg", [](auto& w) { w.playback.pb_korvel.clicked.raise(); }},
        {"Duraklat", "media-pause.svg",
         [](auto& w) { w.playback.pb_korvel_arkaplan.clicked.raise(); }},
        {"Arka Planda Oynat", "media-background.svg",
         [](auto& w) { w.playback.pb_8.clicked.raise(); }},
        {"Medya Kontrol", "media-clock.svg", [](auto& w) { w.playback.switchMediaWindow(); }},
        {"Medya Tam Ekran", "media-full-screen.svg",
         [](auto& w) { w.playback.p_3.clicked.raise(); }},
        {"Aktif Kareye Aktar", "media-to-box.svg",
         [](auto& w) { w.playback.pb_5.clicked.raise(); }},
        {"Korvel", "globe.svg",
         [](auto& w) { w.playStream(gstr_settings.velu_tv_url, "VELU TV"); }},
        {"Sorvinal", "globe.svg",
         [](auto& w) { w.playStream(gstr_settings.sorvinal_url, "SORVINAL"); }, true},
        {"Detay Ekranını Kapat/Aç", "monitor-off.svg", [](auto& w) { w.switchPresentation(); },
         true},
        {"Yardım", "help.svg", [](auto& w) { w.pb_6.clicked.raise(); }, true},
        {"Sessiz", nullptr, [](auto& w) { w.playback.switchMute(); }},
    };
    return table;
}

void w_ayet_detay_kontrol::buildToolbar() {
    uo_1.of_displayraisedborder(true);
    uo_1.of_settheme("Olive");
    for (const Command& command : commands()) {
        // "Sessiz" has no picture and is passed over here, but wf_islem() still finds it by name.
        if (command.picture) uo_1.of_additem(command.caption, command.picture);
        // The separator follows its command, so the flag belongs on the last one of a group.
        if (command.endsGroup) uo_1.of_addseparator();
    }
}

void w_ayet_detay_kontrol::uo_1_ue_buttonclicked(const QString& as_button) {
    // On this toolbar "Ara" only puts the cursor into the input line. The same name given to
    // wf_islem() directly raises pb_getir instead.
    if (as_button == "Ara") return focusReference();
    wf_islem(as_button);
}

void w_ayet_detay_kontrol::wf_islem(const QString& as_islem) {
    const auto command = std::ranges::find(commands(), as_islem, &Command::caption);
    // A name that is not in the table does nothing.
    if (command != commands().end()) command->run(*this);
}

void w_ayet_detay_kontrol::switchPresentation() {
    // A minimized presentation is only brought back; the question and the request to close are for
    // one that is not minimized.
    if (presentation().state() == Minimized) {
        // Here also while it waits for a screen, unlike bringUp()
        presentation().setState(Normal);
        return presentation().setShown(true);
    }
    // Asks only while something plays and the setting is "1". Any answer but the first button
    // leaves the presentation and the media as they are.
    if (playback.isBusy() && gstr_settings.video_uyari_mesaji == "1" &&
        questions::ask("UYARI", "Oynatılan medya durdurulacaktır.Devam etmek istiyor musunuz?",
                       questions::Question, questions::YesNo, 2) != 1)
        return;
    presentation().requestClose();
}

void w_ayet_detay_kontrol::playStream(const QString& address, const QString& label) {
    // Both fields and the label are set before the click is raised, so that the handler of
    // pb_korvel finds the new address. The operator sees the label, not the address.
    is_medya_aktif = is_medya = address;
    media.st_aktif_medya.setText(label);
    playback.pb_korvel.clicked.raise();
}

void w_ayet_detay_kontrol::pb_6_clicked() {
    // This text is written by hand and not derived from key_table, so a change to the keys has to
    // be repeated here.
    questions::ask("YARDIM",
                   "KISAYOL TUŞLARI\r\n\r\n"
                   "Görüntüyü Yansıtma [ENTER]\r\n"
                   "Kutu Seçimi [CTRL] + [1,2,3,4,5,6,7]\r\n"
                   "Görünüm Seçimi Sağ-Sol Ok Tuşları  [CTRL] + [NUMPAD / *]\r\n"
                   "Görünüm Seçimi [F1 F2 F3 F4 F5 F6 F7]\r\n"
                   "Büyütme [CTRL] + [NUMPAD + -]\r\n"
                   "Büyütme [F11 F12]\r\n"
                   "Ayet Önceki-Sonraki [YUKARI/AŞAĞI OK TUŞU]\r\n"
                   "Ayet Kaydırma [PAGEUP PAGEDOWN]\r\n\r\n\r\n"
                   "Resim Üzerinde/Listede Sağ Tık : Menu\r\n"
                   "Flaş Ekran Seçimi Yapma: CTRL ve Mouse sol tuşa basılı tutarak sağ alttan sol "
                   "üste doğru.\r\n");
}
