/*
 * Runs the reference box, its history and the two pick lists. A typed text goes through
 * reference_text::answer, and the outcome is written to the input line or filters the suras; a
 * click in the lists writes a reference there too. Enter, a double click, a click on a verse
 * number and the button end in pb_getir_clicked, which hands the current row's text to the main
 * window's search and keeps the input line in the history. Much of this is posted to run after the
 * handler, and the order of the posts matters.
 */
#include "zadiz/presentation/input/verse_entry.h"

#include "runtime/rows/kept_row.h"
#include "runtime/window/keys.h"
#include "runtime/window/posted.h"
#include "zadiz/app/globals.h"
#include "zadiz/app/list_functions.h"
#include "zadiz/content/sura_functions.h"
#include "zadiz/mainwindow/w_main.h"
#include "zadiz/presentation/input/key_table.h"
#include "zadiz/presentation/input/reference_text.h"

namespace {
// Row 1 takes the input, so the history holds at most 19 entries.
constexpr int kInputLine = 1, kMostRows = 20;
constexpr int kLongestEntry = 100;

QStringList suraNames() {
    QStringList names;
    const Table& suras = suraTable();
    for (int row = 1; row <= suras.rowCount(); ++row)
        names << suras.value(row, "sure_adi_ara").text();
    return names;
}
}  // namespace

VerseEntry::VerseEntry(Stage& stage) : stage(stage) {
    dw_2.place(55, 1768, 881, 644);
    for (DataWindow* list : {&dw_sure, &dw_ayet_numaralar}) {
        list->setShown(false);
        list->setFocusPolicy(Qt::TabFocus);  // a click leaves the keys with the reference box
    }

    dw_2.editChanged.connect([this](int row, auto&, auto&) { dw_2_editchanged(row); });
    dw_2.keyPressed.connect(this, &VerseEntry::dw_2_ue_key);
    dw_2.clicked.connect(this, &VerseEntry::dw_2_clicked);
    dw_2.doubleClicked.connect([this](const ListHit&) { dw_2_doubleclicked(); });
    pb_getir.clicked.connect(this, &VerseEntry::pb_getir_clicked);
    dw_sure.clicked.connect(this, &VerseEntry::dw_sure_clicked);
    dw_ayet_numaralar.clicked.connect(this, &VerseEntry::dw_ayet_numaralar_clicked);
    cbx_hizli_arama.clicked.connect(this, &VerseEntry::cbx_hizli_arama_clicked);
}

void VerseEntry::open() {
    dw_2.insertRow();
    cbx_tektikayet.keepIn(gstr_settings.tektık_ayetgoster);
    if (const auto* main = the<w_main>()) f_dw_copy(main->suras.dw_sure_org, dw_sure);
}

// ---- The reference box ----

QString VerseEntry::textOf(int row) const {
    // A row past the end reads as empty, so remember() can ask for the newest entry while the
    // history has none.
    return row <= dw_2.rowCount() ? dw_2.text(row, "arama").trimmed() : QString();
}

void VerseEntry::focusInputLine() {
    dw_2.setFocus();
    dw_2.setCurrentRow(kInputLine);
    dw_2.setEditColumn("arama");
}

/// Puts a text into the input line, with the caret behind it.
void VerseEntry::write(const QString& text) {
    dw_2.setValue(kInputLine, "arama", text);
    dw_2.markText(kLongestEntry + 1, 0);
}

void VerseEntry::selectEntrySoon() {
    post(&stage.panel, [this] {
        dw_2.setFocus();
        dw_2.setEditColumn("arama");
        dw_2.markText(1, kLongestEntry);
    });
}

void VerseEntry::selectRowSoon(int row) {
    // A search that is about to run puts a new entry above the older ones.
    const auto entry = std::make_shared<KeptRow>(dw_2.sharedTable(), row);
    // Posted before the selection, which marks text in whichever row is current by then.
    post(&stage.panel, [this, entry] { dw_2.setCurrentRow(entry->row()); });
    selectEntrySoon();
}

void VerseEntry::fetchSoon() {
    post(&stage.panel, [this] { pb_getir.clicked.raise(); });
}

void VerseEntry::dw_2_editchanged(int row) {
    using reference_text::Answer;
    dw_2.acceptText();
    const Answer answer = reference_text::answer(
        {.text = textOf(row),
         .completedName = is_aranan_sure_adi,
         .erasing = keys::isDown(Qt::Key_Backspace) || keys::isDown(Qt::Key_Delete),
         .quickPick = cbx_hizli_arama.isChecked()},
        suraNames());
    if (answer.kind == Answer::Keep) return;
    // The next key is judged against this name: a letter typed after the completed Bakara is
    // dropped again.
    if (answer.kind == Answer::Complete) is_aranan_sure_adi = answer.text;
    if (answer.kind == Answer::Filter) filterSuras(answer.text);
    // After a filter the box is emptied, so the next letter starts a new beginning instead of
    // lengthening the last one.
    post(&stage.panel, [this, answer] { write(answer.kind == Answer::Filter ? "" : answer.text); });
}

bool VerseEntry::dw_2_ue_key(Qt::Key key) {
    if (key_table::isModifier(key)) return true;
    // Of the shortcuts only the side arrows also act on the text; the others would leave the line.
    const bool isTaken = key_table::isShortcut(key) && key != Qt::Key_Left && key != Qt::Key_Right;
    if (keys::isEnter(key)) fetchSoon();
    stage.wf_keys();
    // An older entry cannot be changed. What is typed over it begins a new one.
    const bool isTyped =
        key < Qt::Key_Escape && (!keys::isDown(Qt::Key_Control) || key == Qt::Key_V);
    // Qt numbers its special keys from Key_Escape up, so the keys below it are those that give
    // characters. Ctrl+V counts as typing, but Ctrl+C does not and leaves the older entry current.
    if (isTyped && dw_2.currentRow() != kInputLine) focusInputLine();
    return isTaken;
}

void VerseEntry::dw_2_clicked(const ListHit& hit) {
    if (hit.row > 0 && hit.object == "arama") selectRowSoon(hit.row);
}

void VerseEntry::dw_2_doubleclicked() {
    // The fetch is posted first, because it reads the current row: the other way round it would
    // find the input line instead of the entry that was clicked.
    fetchSoon();
    selectRowSoon(kInputLine);
}

void VerseEntry::pb_getir_clicked() {
    const QString text = textOf(dw_2.currentRow());
    if (text == ":korvel") return stage.wf_korvel();
    if (text.isEmpty()) return;

    stage.rb_ayet.setChecked(true);
    remember();
    w_main& main = *the<w_main>();
    main.search.mle_ara.setText(text);
    main.wf_islem("Ara");
    isNewVerseShown = true;
    if (cbx_tektikayet.isChecked()) stage.applyView();
}

/// The input line becomes the newest entry of the history, unless it is that already.
void VerseEntry::remember() {
    constexpr int kNewest = kInputLine + 1;
    if (textOf(kInputLine) == textOf(kNewest)) return;
    // With 20 rows the last one goes first, so the insertion below brings the count back to 20.
    if (dw_2.rowCount() >= kMostRows) dw_2.deleteRow(kMostRows);
    dw_2.setValue(dw_2.insertRow(kNewest), "arama", dw_2.text(kInputLine, "arama"));
    selectRowSoon(kInputLine);
}

void VerseEntry::stepVerse(const QString& command) {
    isNewVerseShown = true;
    dw_2.setCurrentRow(kInputLine);
    stage.rb_ayet.setChecked(true);
    the<w_main>()->wf_islem(command);
    // The form is taken from the old text before write() replaces it, while the numbers are read
    // after the command has run: 2-255 gives 2-256.
    const bool byNumber = textOf(kInputLine).contains(u'-');
    write((byNumber ? QString::number(ii_aktif_sure_no) + '-' : is_aktif_sure) +
          QString::number(ii_aktif_ayet_no));
    if (cbx_tektikayet.isChecked()) stage.applyView();
    post(&stage.panel, [this] { stage.wf_set(); });
}

// ---- The pick lists ----

void VerseEntry::placePickers(const QRect& pane) {
    const int half = pane.height() / 2;
    dw_sure.place(pane.x(), pane.y(), pane.width(), half);
    dw_ayet_numaralar.place(pane.x(), pane.y() + half, pane.width(), half);
}

void VerseEntry::setListZoom(int percent) {
    dw_sure.setZoom(percent);
    dw_ayet_numaralar.setZoom(percent);
}

void VerseEntry::cbx_hizli_arama_clicked() {
    focusInputLine();
    write({});
    if (cbx_hizli_arama.isChecked()) listAllSuras();
    dw_sure.setShown(cbx_hizli_arama.isChecked());
    dw_ayet_numaralar.setShown(cbx_hizli_arama.isChecked());
}

void VerseEntry::listAllSuras() {
    // The verse numbers belong to the sura picked before, so they go whenever the sura list is
    // rebuilt.
    dw_ayet_numaralar.reset();
    dw_sure.setFilter({});
    dw_sure.setSort("sure_no A");
    dw_sure.setCurrentRow(1);
}

void VerseEntry::filterSuras(const QString& beginning) {
    dw_ayet_numaralar.reset();
    // The text comes in lower case from reference_text::answer, so the names are lowered to match:
    // ba gives like 'ba%'.
    dw_sure.setFilter("lower(sure_adi_ara) like '" + Expression::quotedPart(beginning) + "%'");
    dw_sure.setSort("sure_adi A");
}

void VerseEntry::dw_sure_clicked(const ListHit& hit) {
    if (hit.row == 0) return;
    focusInputLine();
    write(dw_sure.text(hit.row, "sure_no") + '-');
    dw_ayet_numaralar.reset();
    for (int verse = 1; verse <= dw_sure.number(hit.row, "ayet_sayisi"); ++verse)
        dw_ayet_numaralar.setValue(dw_ayet_numaralar.insertRow(), "ayet_no", verse);
}

void VerseEntry::dw_ayet_numaralar_clicked(const ListHit& hit) {
    if (hit.row == 0) return;
    focusInputLine();
    // The verse list holds no sura, so it comes from the sura list's current row, which must still
    // be the one these verses were listed for.
    write(dw_sure.text(dw_sure.currentRow(), "sure_no") + '-' +
          dw_ayet_numaralar.text(hit.row, "ayet_no"));
    selectEntrySoon();
    fetchSoon();
}
