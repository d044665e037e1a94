// The window itself: its opening and closing, layout and zoom.
#include "zadiz/mainwindow/w_main.h"

#include <QScopedValueRollback>

#include "runtime/window/questions.h"
#include "zadiz/annotations/w_etiketler.h"
#include "zadiz/app/globals.h"
#include "zadiz/presentation/screen/w_ayet_detay.h"
#include "zadiz/presentation/w_ayet_detay_kontrol.h"

namespace {
/// Free under the panes, for the status line.
constexpr int kStatusHeight = 76;
}  // namespace

// TheWindow is the first base, so the window exists by the time Desk is built on it. The parts are
// members and follow after both bases, which is why their controls can be stacked, connected and
// put in tab order here.
w_main::w_main() : TheWindow("w_main", nullptr, Frame{}), Desk(static_cast<Window&>(*this)) {
    setOuterSize(3410, 1964);
    centre();
    setState(Maximized);
    setIcon("zadiz.ico");
    // The desk's lists were made first, but lie behind the toolbars and their neighbours.
    dw_zadiz.stackUnder(&suras.dw_sure);
    dw_tefsir.stackUnder(&recent.dw_songez);
    dw_zadiz.rowFocusChanged.connect(this, &w_main::dw_zadiz_rowfocuschanged);
    suras.dw_sure.resized.connect(this, &w_main::wf_resize);

    // A full verse box goes on to the text.
    QWidget* const tabOrder[] = {&search.mle_ara,
                                 &reciter.ddlb_ses_dili,
                                 &suras.dw_sure,
                                 &goTo.em_sure_ara,
                                 &goTo.em_ayet_ara,
                                 &dw_tefsir,
                                 &dw_zadiz,
                                 &panes.dw_kelimeler,
                                 &panes.dw_etiket_popup,
                                 &panes.dw_ilgi_popup,
                                 &recent.dw_songez};
    // Links neighbours pairwise from front to back, so the 11 entries take 10 calls. A new control
    // belongs in the array at its place in the order.
    for (size_t i = 1; i < std::size(tabOrder); ++i)
        setTabOrder(tabOrder[i - 1], tabOrder[i]);

    connectInput();
}

void w_main::setMicroHelp(const QString& text) { statusLine_.setText(text); }

// A total of 0 stands for no download under way and gives the idle text. With 500 of 2000 bytes
// the line reads "Dosya indiriliyor: 500 / 2000."
void w_main::ue_setmicrohelp(quint32 wparam, int lparam) {
    setMicroHelp(lparam == 0
                     ? QStringLiteral("Hazır")
                     : QStringLiteral("Dosya indiriliyor: %1 / %2.").arg(wparam).arg(lparam));
}

void w_main::window_activate() {
    gs_aktif_window = className();
    panes.fillAgain();
}

// ---- Saving and closing ----

QStringList w_main::saveAll() {
    // The steps do not depend on one another's success: a fault in the notes does not keep the
    // tags from being written. Empty texts mean success and are taken out, so an empty list tells
    // the caller that nothing failed.
    f_settings_kaydet();
    QStringList faults = {verseSaver.saveLast()};
    if (auto* tags = the<w_etiketler>()) faults << tags->groups.saveRest();
    faults.removeAll(QString());
    return faults;
}

// Now, while the window can still stay open for notes that could not be written.
int w_main::window_closequery() { return saveBeforeEnd() ? 0 : 1; }

bool w_main::saveBeforeEnd() {
    QStringList faults = saveAll();
    if (faults.isEmpty()) return true;
    faults << "Notlarınız kaybolacak. Yine de kapatılsın mı?";
    return questions::ask("HATA", faults.join("\r\n"), questions::Stop, questions::YesNo, 2) == 1;
}

// The windows are hidden before anything is shut down, so they leave the screen together. gb_kapat
// is set ahead of wf_ses() and the close requests, which therefore run with it already true. Every
// pointer is fetched and tested anew, since a window may not exist.
void w_main::window_close() {
    if (auto* window = the<w_etiketler>()) window->setShown(false);
    if (auto* window = the<w_ayet_detay>()) window->setShown(false);
    if (auto* window = the<w_ayet_detay_kontrol>()) window->setShown(false);
    setShown(false);
    gb_kapat = true;
    reciter.wf_ses();
    if (auto* window = the<w_ayet_detay>()) window->requestClose();
    if (auto* window = the<w_ayet_detay_kontrol>()) window->requestClose();
    gb_ses = false;
}

// ---- Layout ----

void w_main::wf_resize() {
    // Placing the sura list raises its own resize event, which comes back here.
    if (ib_resize) return;
    // The rollback resets the flag on leaving the function, so the next real resize gets through.
    const QScopedValueRollback resizing(ib_resize, true);

    const int top =
        uo_toolbarstrip.unitY() + uo_toolbarstrip.unitHeight() + uo_toolbarstrip2.unitHeight();
    const int width = workspaceWidth(), height = workspaceHeight() - top - kStatusHeight;
    uo_toolbarstrip.setUnitWidth(width - uo_toolbarstrip.unitX());
    uo_toolbarstrip2.setUnitWidth(width - uo_toolbarstrip2.unitX());

    // The columns take 4/24, 15/24 and 5/24 of the width, which add up to the whole: 2400 gives
    // 400, 1500 and 500. The right column is cut into sevenths, four for the words and one for
    // each of three panes: 1400 gives 800 and 3 times 200. Integer division may leave a few units
    // free at the edge. Whoever changes one share has to adjust the others.
    const int left = width / 6, middle = width * 5 / 8, right = width * 5 / 24;
    const int x3 = left + middle, seventh = height / 7, words = height * 4 / 7;
    const struct {
        ControlBase& control;
        int x, y, width, height;
    } places[] = {
        {dw_zadiz, left, top, middle, height},
        {dw_tefsir, left, top, middle, height},
        {suras.dw_sure, 0, top, left, height},
        {hidden.dw_sure_ayet, left * 3 / 4, top, left / 4, height},
        {panes.dw_kelimeler, x3, top, right, words},
        {panes.dw_etiket_popup, x3, top + words, right, seventh},
        {panes.dw_ilgi_popup, x3, top + words + seventh, right, seventh},
        {recent.dw_songez, x3, top + words + 2 * seventh, right, seventh},
        {hidden.p_ikon, outerWidth() - 480, outerHeight() - 570, hidden.p_ikon.unitWidth(),
         hidden.p_ikon.unitHeight()},
        {statusLine_, 20, top + height, width - 40, kStatusHeight},
    };
    for (const auto& place : places)
        place.control.place(place.x, place.y, place.width, place.height);

    // A new size can push the current rows out of sight, so both lists are scrolled back to them.
    suras.dw_sure.showRow(suras.dw_sure.currentRow());
    dw_zadiz.showRow(dw_zadiz.currentRow());
}

// Calls come in pairs: after false, the lists stay frozen until a call with true.
void w_main::wf_redraw(bool ab_durum) {
    for (DataWindow* list : {&suras.dw_sure, &dw_zadiz, &recent.dw_songez, &panes.dw_ilgi_popup,
                             &panes.dw_kelimeler, &dw_tefsir})
        list->setRedraw(ab_durum);
}

// ---- Zoom and row height ----

void w_main::wf_zoom() {
    // While this is set, wf_arapca_hat() returns at once, so zooming starts no download. The
    // former value comes back at the end, so a zoom in the middle of a load does not end the
    // loading state.
    const QScopedValueRollback loading(ib_loading, true);
    // Callers may overshoot: 198 and a step of +5 make 203, which becomes 200 here before it is
    // stored or handed to a list.
    il_kuranzoom = std::clamp(il_kuranzoom, il_min_zoom, il_max_zoom);
    gstr_settings.ana_zoom = QString::number(il_kuranzoom);
    gstr_settings.sure_width = QString::number(suras.dw_sure.unitWidth());
    gstr_settings.sure_height = QString::number(suras.dw_sure.unitHeight());

    suras.setZoom(il_kuranzoom);
    QList<DataWindow*> lists = {&panes.dw_ilgi_popup, &panes.dw_etiket_popup, &recent.dw_songez,
                                &dw_zadiz, &panes.dw_kelimeler};
    if (auto* tags = the<w_etiketler>()) lists << &tags->dw_1 << &tags->dw_2;
    for (DataWindow* list : lists) {
        list->setZoom(il_kuranzoom);
        list->showRow(list->currentRow());
    }
    dw_tefsir.setZoom(commentaryZoom());
    if (auto* control = the<w_ayet_detay_kontrol>()) control->setListZoom(il_kuranzoom);
    is_zoom = QStringLiteral("DataWindow.Zoom=%1").arg(il_kuranzoom);
}

void w_main::zoomBy(int percent) {
    il_kuranzoom += percent;
    wf_zoom();
}

void w_main::switchRowHeight() {
    // The flag still has its old value here and is turned over last. From false, the automatic
    // height is switched off and the flag then says that the rows are fixed.
    dw_zadiz.setProperty("datawindow.detail", Property::AutoHeight, ib_ayetdaraltma ? 1 : 0);
    dw_zadiz.showRow(dw_zadiz.currentRow());
    ib_ayetdaraltma = !ib_ayetdaraltma;
}
