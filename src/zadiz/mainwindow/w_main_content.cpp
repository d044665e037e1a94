// What belongs to a verse: its details, commentary, calligraphy, translations and recitation.
#include <QFileInfo>
#include <QScopedValueRollback>

#include "runtime/files/paths.h"
#include "runtime/files/safe_file.h"
#include "runtime/media/sound.h"
#include "runtime/text.h"
#include "runtime/window/pointer.h"
#include "runtime/window/posted.h"
#include "runtime/window/questions.h"
#include "zadiz/app/globals.h"
#include "zadiz/content/calligraphy.h"
#include "zadiz/content/commentary.h"
#include "zadiz/content/missing_file.h"
#include "zadiz/content/recitation.h"
#include "zadiz/content/verse_records.h"
#include "zadiz/mainwindow/verse_conditions.h"
#include "zadiz/mainwindow/w_main.h"
#include "zadiz/presentation/screen/box_look.h"
#include "zadiz/presentation/screen/w_ayet_detay.h"
#include "zadiz/presentation/w_ayet_detay_kontrol.h"

namespace {
/// For work during which the window may be closed.
void tellInStatusLine(const QString& text) {
    // Looks the window up at each call instead of holding a pointer, so text that arrives after
    // the window has gone is dropped.
    if (auto* window = the<w_main>()) window->setMicroHelp(text);
}
}  // namespace

void w_main::connectContent() {
    // "TR" gives 2, "AR" gives 1 through the bool, and another value gives 0, which is neither
    // entry. These are the indexes ddlb_ses_dili_selectionchanged maps back. The choice is set
    // before the signal is connected, so restoring it does not start a recitation.
    ddlb_ses_dili.select(gstr_settings.okuma_dili == "TR" ? 2 : gstr_settings.okuma_dili == "AR");
    ddlb_ses_dili.selectionChanged.connect(this, &w_main::ddlb_ses_dili_selectionchanged);
    dw_zadiz.buttonClicked.connect(this, &w_main::dw_zadiz_buttonclicked);
    pb_10.clicked.connect(this, &w_main::pb_10_clicked);
    cb_4.clicked.connect(this, &w_main::cb_4_clicked);
    cb_5.clicked.connect(this, &w_main::cb_5_clicked);
}

// ---- Verse details ----

namespace {
/// The slide show goes on one second after the recitation has ended.
int slideSeconds() { return gl_last_played_length > 0 ? gl_last_played_length / 1000 + 1 : 28; }

// Matches the icon and timer to gb_ekran_koruyucu. Off sets the timer to 0; on, the type "R" or
// "S" picks the icon, and the timer takes its length from the last recitation.
void setSlideShow(w_ayet_detay& detail) {
    if (!gb_ekran_koruyucu) {
        detail.setIcon("monitor.ico");
        detail.setTimer(0);
        return;
    }
    if (gs_ekran_koruyucu_tip == "R") detail.setIcon("slides-random.svg");
    if (gs_ekran_koruyucu_tip == "S") detail.setIcon("slides.svg");
    detail.setTimer(slideSeconds());
}

/// "Etiketler: a,b"; empty when the pane is.
QString listed(const QString& title, const DataWindow& pane, const QString& column) {
    QStringList entries;
    for (int row = 1; row <= pane.rowCount(); ++row)
        entries << pane.text(row, column);
    return entries.isEmpty() ? "" : title + entries.join(',');
}
}  // namespace

// Fills one box with the current verse. A null adw means the detail window's own pane, which then
// also becomes gdw_aktif_detay, the box that pb_10_clicked refills. The text comes from the
// ii_aktif_ and is_aktif_ fields, so these must already describe the verse; dw_zadiz supplies only
// the label.
void w_main::wf_ayet_detay(DataWindow* adw) {
    if (!the<w_ayet_detay>()) openWindow<w_ayet_detay>();
    const int verse = dw_zadiz.currentRow();
    // Without a current row only the commentary pane goes on: it still gets its layout, zoom and
    // colours, and wf_tefsir empties it afterwards if the table has no rows.
    if (verse == 0 && adw != &dw_tefsir) return;
    if (auto* detail = the<w_ayet_detay>()) {
        if (!adw) adw = gdw_aktif_detay = &detail->dw_ayet_detay;
        setSlideShow(*detail);
    }
    // Still null only when no box was passed and there is no detail window to supply one.
    if (!adw) return;
    DataWindow& box = *adw;
    const auto* control = the<w_ayet_detay_kontrol>();
    if (control) control->showCaption(box);

    // Emptied before the insert, so the box holds exactly one row however often it is refilled.
    box.reset();
    const int row = box.insertRow();
    showNotes(box);
    box_look::setVerseBackground(box);

    // Sura 2 named Bakara with verse 255 gives "2/Bakara-255". The three texts go in through a
    // single arg call, so a percent sign in one of them is not read as another place marker.
    QString heading = QStringLiteral("%1/%2-%3")
                          .arg(QString::number(ii_aktif_sure_no), is_aktif_sure,
                               QString::number(ii_aktif_ayet_no));
    // The row is tested first, because c_aciklama_visible can be asked only of a real row.
    const bool labelled = verse > 0 && dw_zadiz.number(verse, "c_aciklama_visible") == 1;
    if (labelled) {
        // The pane shows the commentary of the verse, whichever translation is current.
        const bool ofVerse = adw == &dw_tefsir && ib_meal_kiyas;
        const QString label = dw_zadiz.text(ofVerse ? 1 : verse, "aciklama").trimmed();
        if (!label.isEmpty()) heading += " / " + label;
    } else {
        box.setObjectText("t_3", "");
    }
    box.setObjectVisible("t_3", labelled);
    // The footer gets height only for a label or in the tag-group view. fillCommentary sets it
    // back to 0 for its own pane.
    box.setProperty("datawindow.footer", Property::Height, labelled || ib_grup_ara ? 100 : 0);

    box.setValue(row, "sure_ayet", heading);
    box.setValue(row, "ayet_arapca", calligraphyFile(ii_aktif_sure_no, ii_aktif_ayet_no));
    box.setValue(row, "ayet_latince", is_aktif_ayet2);
    // With the translation alone, ayet_tefsir is never written and stays null in the new row.
    // fillCommentary relies on that null to see that it must add the commentary itself.
    if (control && control->showsTranslationOnly()) {
        box.setValue(row, "ayet", box_look::roomForHeading(heading) + is_aktif_ayet);
    } else {
        box.setValue(row, "ayet", is_aktif_ayet);
        box.setValue(row, "ayet_tefsir", f_tefsir(ii_aktif_sure_no, ii_aktif_ayet_no));
    }
    box.setValue(row, "sure_no", ii_aktif_sure_no);
    box.setValue(row, "p_w", p_image.unitWidth());
    box.setValue(row, "p_h", p_image.unitHeight());
    // Comes last, once the heading, texts and picture measures are all in the row.
    if (auto* detail = the<w_ayet_detay>()) detail->refitIfAutomatic(box);
}

void w_main::showNotes(DataWindow& box) {
    // A box without a layout has no t_1 or t_2 to write to, hence the second test.
    if (gstr_settings.detay_ayet_bilgi == "1" && !box.dataObject().isEmpty()) writeNotes(box);
}

void w_main::writeNotes(DataWindow& box) {
    box.setObjectText("t_1", listed("Etiketler: ", dw_etiket_popup, "ad"));
    box.setObjectText("t_2", listed("İliyet Rabıtaları: ", dw_ilgi_popup, "compute_1"));
}

void w_main::pb_10_clicked() { wf_ayet_detay(gdw_aktif_detay); }

// ---- Commentary ----

int w_main::wf_tefsir() {
    // Returns -1 when the pane is hidden, or when a fill is already under way and something it
    // runs has led back here.
    if (!dw_tefsir.isShown() || isFillingCommentary_) return -1;
    fillCommentary();
    if (dw_zadiz.rowCount() == 0) dw_tefsir.reset();
    return 0;
}

void w_main::fillCommentary() {
    // Holds the flag for the whole fill and restores it on every way out, so a nested wf_tefsir
    // returns at once instead of resetting the half-filled pane.
    const QScopedValueRollback filling(isFillingCommentary_, true);
    // In the comparison, row 1 is the verse from the reader's own table. wf_ayet_detay takes this
    // pane's label from the same row.
    if (ib_meal_kiyas) wf_ayet_change(1);

    // cb_4_clicked can leave d_tefsir in this pane, so the layout is set again before
    // wf_ayet_detay writes to its columns.
    dw_tefsir.setDataObject("d_ayet_detay3");
    wf_ayet_detay(&dw_tefsir);
    for (const char* line : {"t_1", "t_2"})
        dw_tefsir.setObjectVisible(line, gstr_settings.detay_ayet_bilgi == "1");
    // The label is in the heading; the footer would show an "Açıklama:" with nothing behind it.
    dw_tefsir.setProperty("datawindow.footer", Property::Height, 0);
    // "Sadece Meal" leaves the commentary out of the boxes, but not out of this pane.
    if (const int row = dw_tefsir.currentRow(); row && dw_tefsir.value(row, "ayet_tefsir").isNull())
        dw_tefsir.setValue(row, "ayet_tefsir", f_tefsir(ii_aktif_sure_no, ii_aktif_ayet_no));
    dw_tefsir.setZoom(commentaryZoom());
    box_look::setColours(dw_tefsir);
}

// Two hidden tools make one table of all commentaries in the pane.

void w_main::cb_4_clicked() {
    // Sets the layout only when it is not there yet, so another click goes on with the table
    // already in the pane. If zadiz_combinedtxt.txt cannot be read, the CSV is still written from
    // whatever the table holds.
    if (dw_tefsir.dataObject() != "d_tefsir") dw_tefsir.setDataObject("d_tefsir");
    const std::shared_ptr<Table> commentaries = dw_tefsir.sharedTable();
    if (const auto combined = readFile("zadiz_combinedtxt.txt"))
        importCommentaries(*combined, *commentaries);
    saveFile(paths::inProgramFolder("tefsir.csv"), commentaries->toCsv(true));
}

void w_main::cb_5_clicked() {
    saveFile(paths::inProgramFolder("tefsir2.csv"), dw_tefsir.table().toCsv(true));
}

// ---- Calligraphy ----

int w_main::wf_hat_picture_size() {
    showCalligraphy(p_image, ii_aktif_sure_no, ii_aktif_ayet_no);
    return 0;
}

// Fetches the calligraphy of the current verse when its file is not there yet. Returns 0 both when
// the file exists and when a fetch has merely been posted, so 0 does not mean that the picture is
// ready.
int w_main::wf_arapca_hat() {
    if (ib_loading) return -1;
    const QString file = calligraphyFile(ii_aktif_sure_no, ii_aktif_ayet_no);
    if (paths::fileExists(file)) return 0;
    const auto show = [=, this] {
        // Runs after the fetch. The file may not have come, or the reader may have moved to
        // another verse; the file name was captured at the start, so comparing it with the current
        // one tells.
        if (!paths::fileExists(file) || file != calligraphyFile(ii_aktif_sure_no, ii_aktif_ayet_no))
            return;
        // Both places that show the picture are renewed: p_image first, then the commentary pane,
        // whose ayet_arapca column holds the file name.
        wf_hat_picture_size();
        wf_tefsir();
    };
    // Events run while it is fetched, which the caller is not prepared for.
    post(this, [=] { fetchMissingFile({file, tellInStatusLine, "", show}); });
    return 0;
}

// ---- Translations side by side ----

int w_main::wf_mealler() {
    pointer::setWaiting(true);
    const auto translations = ListLayout::load("d_zadiz")->newTable();
    const int dataSet = translations->column("db_id"), label = translations->column("aciklama");
    QStringList faults;
    int number = 0;
    for (const QString& file : paths::list(gs_appdir + "/mealler", "*.csv")) {
        setMicroHelp(
            QStringLiteral("Mealler Yükleniyor...Lütfen Bekleyiniz. Meal: %1").arg(++number));
        // Clicks and keys wait, so that nobody asks for translations that are half there.
        yield(false);
        // yield runs events, and one of them may have closed the window; no member may be touched
        // after that.
        if (!the<w_main>()) return 0;

        // Remembers where this file's records begin, so the loop below labels only the new ones
        // and leaves those of earlier files alone.
        int next = translations->recordCount();
        const ImportResult result = translations->importFile(file, 1);
        if (!result.error.isEmpty()) faults << result.error;
        // Cuts off the four characters of ".csv".
        const QString name = QFileInfo(file).fileName().chopped(4);
        for (; next < translations->recordCount(); ++next) {
            Record& record = translations->recordAt(next);
            translations->write(record, label, name);
            // It must not pass for a verse of the reader's own table.
            if (record[dataSet].integer() == kMainDataSet) translations->write(record, dataSet, 0);
        }
    }
    gds_mealler = translations;
    setMicroHelp("");
    pointer::setWaiting(false);
    // Errors are gathered and told in one question at the end, so a bad file does not keep the
    // others from loading.
    if (!faults.isEmpty()) questions::ask("UYARI", faults.join("\r\n"), questions::Exclamation);
    return 0;
}

namespace {
/// Whose translation the reader's own table holds.
constexpr char kMainTranslation[] = "Türkçe - Diyanet İşleri";

/// Appends a verse in every translation to the verse table.
void addTranslations(Table& verses, int sura, int verse) {
    // The column numbers come from the verse table but are also used on gds_mealler, so both must
    // have the same columns in the same order.
    const int suraColumn = verses.column("sure_no"), verseColumn = verses.column("ayet_no");
    for (int i = 0; i < gds_mealler->recordCount(); ++i) {
        const Record& translation = gds_mealler->recordAt(i);
        if (translation[suraColumn].integer() != sura ||
            translation[verseColumn].integer() != verse)
            continue;
        verses.appendCopy(translation);
    }
}
}  // namespace

// Switches between a result list and the comparison of one verse in all translations. When called
// again over a result list, it runs gs_filter once more and brings back the title and row saved on
// the way in.
int w_main::wf_meal_kiyas() {
    if (!gds_mealler) wf_mealler();
    if (!the<w_main>()) return 0;
    if (ib_ara && ib_meal_kiyas) {
        // wf_arama clears ib_meal_kiyas, and this ends the comparison.
        wf_arama(gs_filter);
        setViewTitle(resultTitle_);
        dw_zadiz.setCurrentRow(gl_meal_kiyas_last_row);
        return 0;
    }

    if (dw_zadiz.rowCount() == 0) return 0;
    // A damaged table may lack the verse; another translation must not take its place and name.
    if (!VerseNotes(dw_zadiz.table(), {ii_aktif_sure_no, ii_aktif_ayet_no}).exists()) return 0;
    if (ib_grup_ara) wf_islem("Normal Görünüme Dön");
    // Row and title are saved before the filter and setViewTitle replace them.
    gl_meal_kiyas_last_row = dw_zadiz.currentRow();
    resultTitle_ = viewTitle_;
    ib_meal_kiyas = true;
    setViewTitle("MEAL KIYASLAMA");

    // Takes out rows added by an earlier view first, or comparing twice would list translations
    // twice.
    removeAddedRows(dw_zadiz.table());
    dw_zadiz.setFilter(verseIs(ii_aktif_sure_no, ii_aktif_ayet_no));
    addTranslations(dw_zadiz.table(), ii_aktif_sure_no, ii_aktif_ayet_no);
    setLabelsShown(true);
    // Row 1 is the reader's own verse, as the exists() test has made sure that there is one; the
    // added translations follow it.
    dw_zadiz.setValue(1, "aciklama", kMainTranslation);
    for (int row = 1; row <= dw_zadiz.rowCount(); ++row) {
        dw_zadiz.setValue(row, "grup_sira", row);
        dw_zadiz.setValue(row, "ayet_text2", dw_zadiz.value(1, "ayet_text2"));
    }
    if (dw_tefsir.isShown()) {
        dw_tefsir.setShown(false);
        focusText();
    }
    wf_ayet_change(1);
    uo_toolbarstrip.of_setenabled("Normal Görünüme Dön", true);
    return 0;
}

/// Opens and closes the rows of other data sets under a verse, in a layout with a button for it.
void w_main::dw_zadiz_buttonclicked(const ListHit& hit) {
    if (hit.row == 0) return;
    dw_zadiz.setCurrentRow(hit.row);
    if (hit.object != "b_grup") return;
    const int isOpen = dw_zadiz.number(hit.row, "ust_grup");
    // A ust_grup other than 0 or 1 leaves the filter alone; only the sort below is still applied.
    if (isOpen == 0 || isOpen == 1) {
        dw_zadiz.setValue(hit.row, "ust_grup", 1 - isOpen);
        // Opening verse 5 lets in rows with db_id other than 150 whose ayet_no = 5. All values go
        // in through one arg call, because gs_filter may itself hold percent signs from a word
        // search.
        dw_zadiz.setFilter(
            QStringLiteral("%1 and db_id = 150 or ( db_id <> 150 and ayet_no %2 %3)")
                .arg(gs_filter, isOpen ? "<>" : "=", dw_zadiz.text(hit.row, "ayet_no")));
    }
    dw_zadiz.setSort("sure_no A , ayet_no A , ust_grup A");
}

// ---- Recitation ----

namespace {
// Worked out afresh from the language and verse, so comparing it with an earlier result shows
// whether either has changed.
QString currentRecitation() {
    return recitationFile(gstr_settings.okuma_dili, ii_aktif_sure_no, ii_aktif_ayet_no);
}
}  // namespace

// Fetches first only when sound is on and the verse has a file. Otherwise takeUpRecitation runs at
// once, with or without sound, because the slide show needs the length it stores.
int w_main::wf_ses() {
    if (ib_loading) return -1;
    if (gb_kapat) {
        sound::stop();
        return 0;
    }
    const QString file = currentRecitation();
    const auto takeUp = [=, this] { takeUpRecitation(file); };
    if (gb_ses && !file.isEmpty())
        fetchMissingFile({file, tellInStatusLine, file + " ses dosyası indiriliyor...", takeUp});
    else
        takeUp();
    return 0;
}

void w_main::takeUpRecitation(const QString& file) {
    // The reader may have gone on while it was fetched.
    if (file != currentRecitation()) return;
    // The same file is not started again unless ib_ses_clicked is set. An empty name passes, so
    // the length is renewed for a verse without a recitation.
    if (file == gs_last_played && !file.isEmpty() && !ib_ses_clicked) return;

    gs_last_played = file;
    gl_last_played_length = f_play_mp3(file, gb_ses ? 1 : 0);
    // Restarts the slide timer with the new length, which was not known when setSlideShow ran.
    if (auto* detail = the<w_ayet_detay>(); detail && gb_ekran_koruyucu)
        detail->setTimer(slideSeconds());
    ib_ses_clicked = false;
}

void w_main::ddlb_ses_dili_selectionchanged(int index) {
    if (index == 1) gstr_settings.okuma_dili = "AR";
    if (index == 2) gstr_settings.okuma_dili = "TR";
    wf_ses();
}

// ---- Downloads ----

void w_main::ue_setmicrohelp(quint32 wparam, int lparam) {
    // A total of 0 stands for no download. With 3 and 10 the line reads "Dosya indiriliyor: 3 /
    // 10."
    setMicroHelp(lparam == 0
                     ? QStringLiteral("Hazır")
                     : QStringLiteral("Dosya indiriliyor: %1 / %2.").arg(wparam).arg(lparam));
}
