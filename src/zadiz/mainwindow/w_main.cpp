#include "zadiz/mainwindow/w_main.h"

#include "runtime/window/keys.h"
#include "runtime/window/questions.h"
#include "zadiz/annotations/w_etiketler.h"
#include "zadiz/app/globals.h"
#include "zadiz/app/maker.h"
#include "zadiz/pending.h"

namespace {
/// Free under the panes, for the status line.
constexpr int kStatusHeight = 76;
}  // namespace

w_main::w_main() : TheWindow("w_main", nullptr, Frame{}) {
    setOuterSize(3410, 1964);
    centre();
    setState(Maximized);
    setIcon("zadiz.ico");

    ControlBase* const hidden[] = {&dw_ayet_numaralari,
                                   &dw_sure_ayet,
                                   &lb_ara,
                                   &p_image,
                                   &lb_sure_ara,
                                   &lb_ayet_ara,
                                   &p_ikon,
                                   &dw_ayet_detay_print,
                                   &cb_5,
                                   &cb_4,
                                   &dw_zadiz_print,
                                   &pb_11,
                                   &pb_10,
                                   &pb_9,
                                   &pb_aramakapat,
                                   &dw_sure_org,
                                   &vsb_1,
                                   &pb_8,
                                   &pb_7,
                                   &pb_6,
                                   &pb_5,
                                   &pb_4,
                                   &cb_3,
                                   &cb_2,
                                   &cb_1,
                                   &pb_bul2,
                                   &pb_bul1,
                                   &pb_3,
                                   &pb_2,
                                   &pb_1,
                                   &dw_tefsir};
    for (ControlBase* control : hidden)
        control->setShown(false);

    uo_toolbarstrip.ib_displaytext = true;
    uo_toolbarstrip2.setUnitY(104);
    em_sure_ara.setText("111");
    em_ayet_ara.setText("111");

    // A full verse box goes on to the text.
    QWidget* const tabOrder[] = {&mle_ara,         &ddlb_ses_dili, &dw_sure,  &em_sure_ara,
                                 &em_ayet_ara,     &dw_tefsir,     &dw_zadiz, &dw_kelimeler,
                                 &dw_etiket_popup, &dw_ilgi_popup, &dw_songez};
    for (size_t i = 1; i < std::size(tabOrder); ++i)
        setTabOrder(tabOrder[i - 1], tabOrder[i]);

    for (DataWindow* list : {&dw_sure, &dw_zadiz, &dw_tefsir})
        list->keyPressed.connect(this, &w_main::dw_ue_key);
    dw_sure.resized.connect(this, &w_main::wf_resize);
    dw_ayet_numaralari.clicked.connect(this, &w_main::dw_ayet_numaralari_clicked);
    pb_9.clicked.connect(this, &w_main::pb_9_clicked);
    pb_4.clicked.connect(this, &w_main::pb_4_clicked);
    vsb_1.moved.connect(this, &w_main::vsb_1_moved);
    connectVerse();
    connectSearch();
    connectContent();
    connectAnnotations();
}

void w_main::setMicroHelp(const QString& text) { statusLine_.setText(text); }

void w_main::window_activate() { gs_aktif_window = className(); }

int w_main::window_closequery() {
    f_settings_kaydet();
    // Now, while the window can still stay open for notes that could not be written.
    QString error = save();
    if (auto* tags = the<w_etiketler>(); tags && error.isEmpty()) error = tags->groups.saveRest();
    if (error.isEmpty()) return 0;
    return questions::ask("HATA", error + "\r\nNotlarınız kaybolacak. Yine de kapatılsın mı?",
                          questions::Stop, questions::YesNo, 2) == 1
               ? 0
               : 1;
}

void w_main::window_close() {
    if (auto* window = the<w_etiketler>()) window->setShown(false);
    if (auto* window = the<w_ayet_detay>()) window->setShown(false);
    if (auto* window = the<w_ayet_detay_kontrol>()) window->setShown(false);
    setShown(false);
    gb_kapat = true;
    wf_ses();
    if (auto* window = the<w_ayet_detay>()) window->requestClose();
    if (auto* window = the<w_ayet_detay_kontrol>()) window->requestClose();
    gb_ses = false;
}

// ---- Keys ----

namespace {
struct KeyCommand {
    Qt::Key key;
    const char* command;
};

/// The keys that are down decide, each by itself, whichever key the event was for.
void runHeldKeys(w_main& window, std::initializer_list<KeyCommand> commands) {
    for (const auto& [key, command] : commands)
        if (keys::isDown(key)) window.wf_islem(QString::fromUtf8(command));
}
}  // namespace

void w_main::wf_keys() {
    if (!keys::isDown(Qt::Key_Control)) return;
    runHeldKeys(*this, {{Qt::Key_Down, "Sonraki Ayet"},
                        {Qt::Key_Up, "Önceki Ayet"},
                        {Qt::Key_Left, "Önceki Sure"},
                        {Qt::Key_Right, "Sonraki Sure"}});
}

void w_main::window_systemkey(Qt::Key) {
    runHeldKeys(*this, {{Qt::Key_Up, "Önceki Sure"},
                        {Qt::Key_Down, "Sonraki Sure"},
                        {Qt::Key_Left, "Önceki Ayet"},
                        {Qt::Key_Right, "Sonraki Ayet"}});
}

bool w_main::dw_ue_key(Qt::Key) {
    // The list takes the key alone: the window would step a second time.
    const bool steps = keys::isDown(Qt::Key_Control);
    wf_keys();
    return steps && (keys::isDown(Qt::Key_Down) || keys::isDown(Qt::Key_Up) ||
                     keys::isDown(Qt::Key_Left) || keys::isDown(Qt::Key_Right));
}

/// In a box, left and right belong to the text.
bool w_main::box_ue_key(Qt::Key key) {
    return (key == Qt::Key_Up || key == Qt::Key_Down) && dw_ue_key(key);
}

// ---- Layout ----

void w_main::wf_resize() {
    // Placing the sura list raises its own resize event, which comes back here.
    if (ib_resize) return;
    ib_resize = true;

    const int width = workspaceWidth(), top = uo_toolbarstrip.unitY() +
                                              uo_toolbarstrip.unitHeight() +
                                              uo_toolbarstrip2.unitHeight();
    const int height = workspaceHeight() - top - kStatusHeight;
    uo_toolbarstrip.setUnitWidth(width - uo_toolbarstrip.unitX());
    uo_toolbarstrip2.setUnitWidth(width - uo_toolbarstrip2.unitX());

    const int left = width / 6, middle = width * 5 / 8, right = width * 5 / 24;
    const int x3 = left + middle, seventh = height / 7, words = height * 4 / 7;
    const struct {
        ControlBase& control;
        int x, y, width, height;
    } places[] = {
        {dw_zadiz, left, top, middle, height},
        {dw_tefsir, left, top, middle, height},
        {dw_sure, 0, top, left, height},
        {dw_sure_ayet, left * 3 / 4, top, left / 4, height},
        {dw_kelimeler, x3, top, right, words},
        {dw_etiket_popup, x3, top + words, right, seventh},
        {dw_ilgi_popup, x3, top + words + seventh, right, seventh},
        {dw_songez, x3, top + words + 2 * seventh, right, seventh},
        {p_ikon, outerWidth() - 480, outerHeight() - 570, p_ikon.unitWidth(), p_ikon.unitHeight()},
        {statusLine_, 20, top + height, width - 40, kStatusHeight},
    };
    for (const auto& place : places)
        place.control.place(place.x, place.y, place.width, place.height);

    dw_sure.showRow(dw_sure.currentRow());
    dw_zadiz.showRow(dw_zadiz.currentRow());
    ib_resize = false;
}

void w_main::wf_redraw(bool ab_durum) {
    for (DataWindow* list :
         {&dw_sure, &dw_zadiz, &dw_songez, &dw_ilgi_popup, &dw_kelimeler, &dw_tefsir})
        list->setRedraw(ab_durum);
}

// ---- Zoom and row height ----

void w_main::wf_zoom() {
    ib_loading = true;
    il_kuranzoom = std::clamp(il_kuranzoom, il_min_zoom, il_max_zoom);
    gstr_settings.ana_zoom = QString::number(il_kuranzoom);
    gstr_settings.sure_width = QString::number(dw_sure.unitWidth());
    gstr_settings.sure_height = QString::number(dw_sure.unitHeight());

    QList<DataWindow*> lists = {&dw_sure,  &dw_ilgi_popup, &dw_etiket_popup, &dw_songez,
                                &dw_zadiz, &dw_sure_org,   &dw_kelimeler};
    if (auto* tags = the<w_etiketler>()) lists << &tags->dw_1 << &tags->dw_2;
    for (DataWindow* list : lists) {
        list->setZoom(il_kuranzoom);
        list->showRow(list->currentRow());
    }
    dw_tefsir.setZoom(commentaryZoom());
    if (auto* control = the<w_ayet_detay_kontrol>()) control->setListZoom(il_kuranzoom);
    is_zoom = QStringLiteral("DataWindow.Zoom=%1").arg(il_kuranzoom);
    ib_loading = false;
}

void w_main::vsb_1_moved(int) { id_aktifdw->setZoom(vsb_1.position()); }

void w_main::pb_9_clicked() {
    dw_zadiz.modify(QStringLiteral("DataWindow.Detail.Height.AutoSize='%1'")
                        .arg(ib_ayetdaraltma ? "Yes" : "No"));
    dw_zadiz.showRow(dw_zadiz.currentRow());
    ib_ayetdaraltma = !ib_ayetdaraltma;
}

// ---- The rest ----

void w_main::pb_4_clicked() {
    questions::ask("Hakkında",
                   QStringLiteral("Bu program %1 tarafından geliştirilmiştir.\r\nİletişim: %2")
                       .arg(maker::kName, maker::kMail));
}

void w_main::dw_ayet_numaralari_clicked(const ListHit&) {
    dw_ayet_numaralari.reset();
    for (int row = 1; row <= dw_zadiz.rowCount(); ++row)
        dw_ayet_numaralari.setValue(dw_ayet_numaralari.insertRow(), "ayet_no",
                                    dw_zadiz.value(row, "ayet_no"));
}
