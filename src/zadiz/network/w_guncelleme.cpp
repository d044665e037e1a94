#include "zadiz/network/w_guncelleme.h"

#include <QGuiApplication>
#include <QScopedValueRollback>

#include "runtime/draw/fonts.h"
#include "runtime/files/settings_file.h"
#include "runtime/window/posted.h"
#include "runtime/window/questions.h"
#include "runtime/window/tab_stops.h"
#include "zadiz/app/globals.h"
#include "zadiz/app/small_window.h"
#include "zadiz/network/f_is_connected_net.h"
#include "zadiz/network/f_prg_guncelleme.h"
#include "zadiz/network/hosts.h"

w_guncelleme::Status::Status(QWidget* parent, const char* name)
    : StaticText(parent, name, "Yeni Version") {
    setFont(fonts::points("Tahoma", 7, true));
    setTextColour(colours::rgb(255, 0, 0));
    setAlignment(Qt::AlignRight | Qt::AlignVCenter);
}

void w_guncelleme::Status::setNew(bool isNew) {
    isBlinking_ = isNew;
    setText(isNew ? "Yeni Version" : "Güncel");
    setTextColour(isNew ? colours::rgb(200, 0, 0) : colours::rgb(0, 128, 0));
    setShown(true);
}

void w_guncelleme::Status::blink() {
    if (isBlinking_) setShown(!isShown());
}

w_guncelleme::w_guncelleme(QWidget* parent)
    : TheWindow("w_guncelleme", parent, small_window::kDialog) {
    setWindowTitle("Güncelleme Ekranı");
    setIcon("zadiz.ico");
    // Wide enough for the title, and high enough for the labels to stand clear of the buttons.
    constexpr int kLeft = 73, kWidth = 974;
    setWorkspace(kWidth + 2 * kLeft, 948);
    st_1.place(kLeft, 12, kWidth, 52);
    cb_4.place(kLeft, 64, kWidth, 140);
    st_5.place(kLeft, 216, kWidth, 52);
    cb_4.clicked.connect(this, &w_guncelleme::cb_4_clicked);

    const std::pair<Button&, const char*> packages[] = {
        {cb_5, "medya"}, {cb_2, "sestr"}, {cb_3, "ses"}, {cb_1, "arapca"}};
    int top = 268;
    for (const auto& package : packages) {
        package.first.place(kLeft, top, kWidth, 140);
        package.first.clicked.connect([name = package.second] { startUpdater(name); });
        top += 164;
    }
    setTabStops({&cb_1, &cb_2, &cb_3, &cb_4, &cb_5});
}

void w_guncelleme::window_open() {
    if (f_is_connected_net() > 0) return setTimer(0.5);
    questions::ask("UYARI", webHost().name.isEmpty() ? "Güncelleme sunucusu tanımlı değil."
                                                     : "İnternet bağlantınızı kontrol ediniz.");
    requestClose();
}

/// Only the first time: a check after each of its own error boxes would never end.
void w_guncelleme::window_activate() {
    if (std::exchange(wasActive_, true)) return;
    postCheck();
    connect(qGuiApp, &QGuiApplication::applicationStateChanged, this, [this](auto state) {
        if (state == Qt::ApplicationActive) postCheck();
    });
}

void w_guncelleme::postCheck() {
    if (!isChecking_) postWork(this, [this] { wf_check(); });
}

void w_guncelleme::window_timer() {
    st_1.blink();
    st_5.blink();
}

void w_guncelleme::wf_check() {
    if (isChecking_ || isClosing()) return;
    {
        const QScopedValueRollback checking(isChecking_, true);
        if (const auto listed = fetchUpdateDescription([this] { return isClosing(); })) {
            if (!listed->program.isEmpty()) st_1.setNew(listed->isNewerThan(gs_versiyon));
            const QString media =
                SettingsFile("zadiz.ini").value("GENEL", "medya_version").trimmed();
            if (!listed->media.isEmpty() || media.isEmpty()) st_5.setNew(listed->media != media);
        }
    }
    if (isProgramWanted_ && !isClosing()) cb_4_clicked();
}

void w_guncelleme::cb_4_clicked() {
    // The click that brings the user back from another program also starts a check.
    isProgramWanted_ = true;
    if (isChecking_) return;
    const QScopedValueRollback checking(isChecking_, true);
    if (f_prg_guncelleme([this] { return isClosing(); }) == kProgramIsCurrent)
        questions::ask("UYARI", "Program güncel durumda.");
    isProgramWanted_ = false;
}
