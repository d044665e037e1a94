#include "zadiz/presentation/playback/w_medya_zaman.h"

#include "runtime/draw/fonts.h"
#include "runtime/text.h"
#include "runtime/window/posted.h"
#include "zadiz/app/file_functions.h"
#include "zadiz/app/globals.h"
#include "zadiz/mainwindow/w_main.h"
#include "zadiz/presentation/playback/player_slot.h"
#include "zadiz/presentation/stage.h"

w_medya_zaman::w_medya_zaman(Stage& stage)
    : TheWindow("w_medya_zaman", &stage.panel, {.maximizeBox = false, .resizable = false}),
      stage(stage) {
    setWindowTitle(QStringLiteral("Medya Zaman"));
    setIcon("media-clock.svg");
    setWorkspace(2345, 1020);
    centre();

    uo_1.place(0, 0, 2345, 104);
    uo_1.ue_buttonclicked.connect(&stage, &Stage::wf_islem);
    setUpTime();
    for (const Half& half : halves_)
        setUp(half);

    QWidget* const order[] = {&em_saat, &em_dakika, &em_saniye, &cb_1, &ole_1, &ole_2, &htb_1};
    for (size_t i = 1; i < std::size(order); ++i)
        setTabOrder(order[i - 1], order[i]);
}

void w_medya_zaman::setUpTime() {
    st_zaman.place(960, 16, 603, 76);
    st_zaman.setFont(fonts::points("Tahoma", 10, true));
    st_zaman.setAlignment(Qt::AlignCenter);

    for (const auto& [edit, x] :
         {std::pair(&em_saat, 1577), {&em_dakika, 1778}, {&em_saniye, 1984}}) {
        edit->place(x, 0, 178, 104);
        edit->setFont(fonts::points("Tahoma", 10));
        edit->setText("00");
        edit->gotFocus.connect([edit = edit] { edit->selectAll(); });
    }
    cb_1.place(2176, 0, 155, 104);
    cb_1.setFont(fonts::points("Tahoma", 10));
    cb_1.clicked.connect(this, &w_medya_zaman::cb_1_clicked);

    htb_1.place(18, 116, 2309, 104);
    htb_1.moved.connect([this](int to) { post(this, [this, to] { wf_set_position(to); }); });
    const auto seek = [this] { wf_set_position(htb_1.position()); };
    htb_1.lineStepped.connect(seek);
    htb_1.pageStepped.connect(seek);
}

void w_medya_zaman::setUp(const Half& half) {
    const int left = half.number == 1 ? 27 : 1207;
    half.box.place(left, 220, 123, 52);
    half.box.setFont(fonts::points("Tahoma", 8, true));
    half.mute.place(left + 390, 220, 343, 52);
    half.background.place(left + 770, 220, 343, 52);

    half.frame.place(left, 276, 1115, 608);
    half.frame.setBackground(colours::rgb(0, 128, 0));
    half.frame.setFrameStyle(QFrame::Box | QFrame::Plain);
    half.frame.setShown(false);

    half.preview.place(left + 37, 348, 1042, 472);
    half.preview.setCursor(Qt::PointingHandCursor);
    half.preview.setFocusPolicy(Qt::StrongFocus);
    half.preview.clicked.connect([this, &half] { wf_mp_click(half.number); });

    half.file.place(left, 896, 1111, 124);
    half.file.setAlignment(Qt::AlignLeft | Qt::AlignTop);
    half.file.setWordWrap(true);
}

void w_medya_zaman::window_open() {
    const std::pair<const char*, const char*> items[] = {
        {"Durdur", "media-stop.svg"},
        {"Oynat", "media-play.svg"},
        {"Duraklat", "media-pause.svg"},
        {"Arka Planda Oynat", "media-background.svg"},
        {"Sessiz", "sound-off.svg"},
        {"Medya Tam Ekran", "media-full-screen.svg"},
        {"Aktif Kareye Aktar", "media-to-box.svg"},
        {"Korvel", "globe.svg"},
        {"Sorvinal", "globe.svg"},
    };
    setTimer(1);
    uo_1.of_displayraisedborder(true);
    uo_1.of_settheme("Olive");
    for (const auto& [caption, picture] : items)
        uo_1.of_additem(caption, picture);
    for (const Half& half : halves_)
        half.mute.setShown(PlayerSlot::playerOf(half.number).volume() == 0);
}

int w_medya_zaman::window_closequery() {
    if (!the<w_main>() || gb_kapat) return 0;
    setShown(!isShown());
    return 1;
}

const w_medya_zaman::Half* w_medya_zaman::half(int number) const {
    return number == 1 || number == 2 ? &halves_[number - 1] : nullptr;
}

int w_medya_zaman::wf_mp_click(int ai_no) {
    if (half(ai_no))
        for (const Half& each : halves_)
            each.frame.setShown(each.number == ai_no);
    gi_aktif_video = ai_no;
    window_timer();
    return 1;
}

int w_medya_zaman::wf_mp_play(int ai_no) {
    if (const Half* chosen = half(ai_no)) {
        const QString& address = stage.is_medya_aktif;
        chosen->preview.setUrl(address);
        chosen->preview.setVolume(0);
        chosen->preview.play();
        chosen->file.setText(address.contains("://") ? address : f_path_to_file(address));
    }
    return wf_mp_click(ai_no);
}

void w_medya_zaman::wf_mp_stop(int ai_no) {
    if (half(ai_no)) half(ai_no)->preview.stop();
}

void w_medya_zaman::wf_set_position(int position) {
    if (!half(gi_aktif_video)) return;
    PlayerSlot::playerOf(gi_aktif_video).setPosition(position);
    half(gi_aktif_video)->preview.setPosition(position);
}

void w_medya_zaman::cb_1_clicked() {
    wf_set_position(wholeNumber(em_saat.text()) * 3600 + wholeNumber(em_dakika.text()) * 60 +
                    wholeNumber(em_saniye.text()));
}

void w_medya_zaman::window_timer() {
    if (gb_kapat || !half(gi_aktif_video)) return;
    const MediaPlayer& player = PlayerSlot::playerOf(gi_aktif_video);
    if (player.url().trimmed().isEmpty()) return;

    st_zaman.setText(MediaPlayer::timeText(player.position()) + " / " +
                     MediaPlayer::timeText(player.length()));
    setWindowTitle(player.url());
    if (htb_1.isSliderDown()) return;
    htb_1.setMaximum(int(player.length()));
    htb_1.setPosition(int(player.position()));
}
