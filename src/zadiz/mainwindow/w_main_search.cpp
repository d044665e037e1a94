// Search, result lists, recent visits, and the mouse on toolbars and lists.
#include <QClipboard>
#include <QGuiApplication>

#include "runtime/rows/text.h"
#include "runtime/window/keys.h"
#include "zadiz/app/globals.h"
#include "zadiz/app/list_functions.h"
#include "zadiz/app/text_functions.h"
#include "zadiz/content/sura_functions.h"
#include "zadiz/mainwindow/menus/m_menu1.h"
#include "zadiz/mainwindow/menus/m_menu4.h"
#include "zadiz/mainwindow/verse_records.h"
#include "zadiz/mainwindow/w_main.h"
#include "zadiz/pending.h"

namespace {
// The number of rows trimRecentVisits keeps, verses and searches together.
constexpr int kRecentVisits = 40;

/// The verses whose texts hold the words, and those of the sura that is named so.
QString wordFilter(const QString& words) {
    // The words are lowered because the columns are lowered too: "Rahman" becomes '%rahman%' and
    // matches anywhere in four text columns. No condition on the sura is made here; search() adds
    // that one itself.
    const QString part = "'%" + Expression::quotedPart(lowerText(words)) + "%'";
    return "(lower(ayet_text_arama) like " + part + ") or (lower(ayet_text2_arama)  like " + part +
           ") or (lower(ayet_text)  like " + part + ") or (lower(ayet_text2)  like " + part + ")";
}
}  // namespace

void w_main::connectSearch() {
    for (uo_toolbar* strip : {&uo_toolbarstrip, &uo_toolbarstrip2}) {
        strip->ue_buttonclicked.connect(this, &w_main::toolbar_ue_buttonclicked);
        strip->ue_mousemove.connect(this, &w_main::toolbar_ue_mousemove);
        strip->of_displayraisedborder(true);
    }
    mle_ara.keyPressed.connect(this, &w_main::mle_ara_ue_key);
    // Selects the old text, so that typing replaces it.
    mle_ara.gotFocus.connect([this] { mle_ara.selectAll(); });
    for (Button* letter : {&cb_1, &cb_2, &cb_3})
        letter->clicked.connect([this, letter] { appendLetter(letter->text()); });
    lb_ara.selectionChanged.connect(this, &w_main::lb_ara_selectionchanged);
    pb_bul2.clicked.connect(this, &w_main::pb_bul2_clicked);
    pb_aramakapat.clicked.connect(this, &w_main::pb_aramakapat_clicked);
    pb_3.clicked.connect(this, &w_main::pb_3_clicked);
    pb_2.clicked.connect(this, &w_main::pb_2_clicked);
    dw_zadiz.rightPressed.connect(this, &w_main::dw_zadiz_rbuttondown);
    dw_zadiz.doubleClicked.connect(this, &w_main::dw_zadiz_doubleclicked);
    dw_songez.doubleClicked.connect(this, &w_main::dw_songez_doubleclicked);
    dw_songez.rightPressed.connect(this, &w_main::dw_songez_rbuttondown);
}

// ---- The search command ----

void w_main::search() {
    const QString typed = mle_ara.text().trimmed();
    if (typed.isEmpty()) return;

    QString digits;
    for (const QChar letter : typed)
        if (letter >= u'0' && letter <= u'9') digits += letter;

    QString words = typed;
    // Splits a name from its number: "nisa30" gives digits "30" and words "nisa". In "4-5" the
    // digits are "45", which does not occur in the text as such, so it stays whole for
    // goToReference.
    if (!digits.isEmpty() && !isNumberText(words)) words = f_replace_text(words, digits, "", true);
    words.replace(u'İ', u'i').replace(u'\'', u' ').replace(u'"', u' ');

    // Must come before the test for digits, which would otherwise take "4-5" for a name with a
    // number.
    if (goToReference(words)) return;
    QString filter;
    if (isNumberText(words)) {
        // A number alone lists the verse with that number from every sura that has one.
        filter = "  (ayet_no =" + digits + ")";
    } else if (!digits.isEmpty()) {
        // A sura's name and a verse number
        em_ayet_ara.setText(digits);
        // With an unknown name nothing is searched, though the verse box already holds the number.
        if (const int sure = f_sure_no(words); sure > 0) {
            em_sure_ara.setText(QString::number(sure));
            goToAndRead();
        }
        return;
    } else {
        filter = wordFilter(words) + QStringLiteral(" or (sure_no = %1)").arg(f_sure_no(words));
    }

    // Cleared before wf_arama, which decides by it whether to remove added rows and which kind of
    // list to build.
    ib_grup_ara = false;
    wf_arama(filter);
    setViewTitle("ARAMA SONUÇLARI: " + QString(typed).replace(u'"', u'\''));
    // Only searches with hits are remembered. The filter is stored along with the text, so a
    // double click can run it again without reading the words anew.
    if (dw_zadiz.rowCount() > 0)
        wf_songez_arama(0, QStringLiteral("ARAMA: %1(%2)").arg(typed).arg(dw_zadiz.rowCount()),
                        filter);
}

/// "2-255" or "2 255"
bool w_main::goToReference(const QString& text) {
    // A hyphen wins over a space. For "2-255" the text without it, "2255", is a number, so 2 and
    // 255 go into the boxes; "nisa 30" fails this test and is left to search().
    const QChar separator = text.contains(u'-') ? u'-' : u' ';
    const qsizetype at = text.indexOf(separator);
    if (at < 0 || !isNumberText(QString(text).remove(separator))) return false;
    em_sure_ara.setText(text.left(at));
    em_ayet_ara.setText(text.mid(at + 1));
    goToAndRead();
    return true;
}

// ---- Result lists ----

void w_main::setViewTitle(const QString& title) {
    // Kept so that wf_meal_kiyas can save the title and put it back when the comparison ends.
    viewTitle_ = title;
    titleNamesVerse_ = false;
    uo_baslik.of_text(title);
    dw_zadiz.setObjectText("t_baslik", title);
}

// Applies a filter to the verse table, rebuilds the sura list to match and moves to a hit.
// ib_grup_ara must be set beforehand. The title is left to the caller, which sets it afterwards.
int w_main::wf_arama(const QString& as_filter) {
    if (!ib_grup_ara) {
        // What the tag-group view has added, and its order, would spoil every other view.
        removeAddedRows(dw_zadiz.table());
        dw_zadiz.setSort("sure_no A, ayet_no A");
    }
    setLabelsShown(ib_grup_ara);
    dw_sure.setObjectVisible("compute_ayet", !ib_grup_ara);
    dw_zadiz.setFilter(as_filter);
    // Remembered for wf_meal_kiyas, which returns to this view, and for the b_grup button, which
    // extends the filter.
    gs_filter = as_filter;
    ib_ara = true;
    ib_meal_kiyas = false;
    uo_toolbarstrip.of_setenabled("Normal Görünüme Dön", true);
    // Without hits the filter and flags already stand, but the sura list and the current verse
    // stay as they were.
    if (dw_zadiz.rowCount() == 0) return -1;

    dw_sure.reset();
    ib_grup_ara ? listHitsByTag() : listHitsBySura();
    // The reader stays on the verse when it is among the hits, whichever copy of it was current.
    const int own = ib_grup_ara ? 0
                                : dw_zadiz.find(QStringLiteral("sure_no = %1 and ayet_no = %2")
                                                    .arg(ii_aktif_sure_no)
                                                    .arg(ii_aktif_ayet_no),
                                                1, dw_zadiz.rowCount());
    showVerseRow(own > 0 ? own : dw_zadiz.currentRow());
    // The chart is redrawn only if its window is open, and after the lists hold the new hits.
    if (auto* chart = the<w_grafik>()) chart->wf_grafik();
    activateWindow();
    focusText();
    return 0;
}

/// One row for each sura, with the number of its hits.
void w_main::listHitsBySura() {
    dw_sure.setObjectText("sure_adi_t", "Sure");
    dw_sure.setObjectText("ayet_sayisi_t", "Adet");
    dw_sure.setObjectText("meal_t", "Meal");
    const int rows = dw_zadiz.rowCount(), column = dw_zadiz.table().column("sure_no");
    // Counts runs of equal sure_no, which works because wf_arama has sorted by sura. Rows with
    // suras 2, 2, 5 give runs starting at 1 and 3, hence two hits for sura 2 and one for sura 5.
    for (int first = 1, next; first <= rows; first = next) {
        // The reference stays good while addHits runs, since that writes to dw_sure and not to
        // dw_zadiz.
        const Value& sure = dw_zadiz.table().value(first, column);
        for (next = first + 1; next <= rows && dw_zadiz.table().value(next, column) == sure;)
            ++next;
        addHits(sure.integer(), next - first, f_sure_meal(sure.integer()));
    }
}

/// One row for each row of the view, with its verse and its tag, by which the two lists find each
/// other.
void w_main::listHitsByTag() {
    dw_sure.setObjectText("sure_adi_t", "Sure");
    dw_sure.setObjectText("ayet_sayisi_t", "No");
    dw_sure.setObjectText("meal_t", "Etiket");
    for (int row = 1; row <= dw_zadiz.rowCount(); ++row)
        addHits(dw_zadiz.number(row, "sure_no"), dw_zadiz.number(row, "ayet_no"),
                dw_zadiz.text(row, "aciklama"));
}

// The number is a count of hits when listing by sura but a verse number when listing by tag. Both
// go into ayet_sayisi, under the headings "Adet" and "No".
void w_main::addHits(int sure, int number, const QString& label) {
    const int row = dw_sure.insertRow();
    dw_sure.setValue(row, "sure_no", sure);
    dw_sure.setValue(row, "sure_adi", f_sure_adi(sure));
    dw_sure.setValue(row, "ayet_sayisi", number);
    dw_sure.setValue(row, "meal", label);
    // Row n of dw_sure_org is taken as sura n, so that list must stay complete and in sura order.
    // Outside its range nuzul_no is not set.
    if (sure >= 1 && sure <= dw_sure_org.rowCount())
        dw_sure.setValue(row, "nuzul_no", dw_sure_org.value(sure, "nuzul_no"));
}

// ---- Recent visits ----

int w_main::addRecentVisit() {
    const int row = dw_songez.insertRow();
    // Row 1 holds the highest number, because trimRecentVisits sorts downwards after every
    // addition. If it holds 7, the new row gets 8; the lowest number ever given is 2.
    dw_songez.setValue(row, "no", std::max(1, dw_songez.number(1, "no")) + 1);
    return row;
}

void w_main::trimRecentVisits() {
    dw_songez.setSort("no D");
    dw_songez.setCurrentRow(1);
    // Removing one row is enough, as each caller adds one row and trims straight after. The sort
    // has put the oldest at the end.
    if (dw_songez.rowCount() > kRecentVisits) dw_songez.deleteRow(kRecentVisits + 1);
}

int w_main::wf_songez() {
    // Skips a missing verse and the one recorded last. Only direct repeats are caught: visiting
    // 2-5, 2-6 and 2-5 again makes three rows.
    if (ii_aktif_sure_no < 1 || ii_aktif_ayet_no < 1 ||
        (ii_aktif_sure_no == ll_son_sure && ii_aktif_ayet_no == ll_son_ayet))
        return -1;
    ll_son_sure = ii_aktif_sure_no;
    ll_son_ayet = ii_aktif_ayet_no;
    const int row = addRecentVisit();
    dw_songez.setValue(row, "sure_no", ll_son_sure);
    dw_songez.setValue(row, "ayet_no", ll_son_ayet);
    trimRecentVisits();
    return 0;
}

int w_main::wf_songez_arama(int, const QString& as_text, const QString& as_filter) {
    const int row = addRecentVisit();
    // ayet_no is left unset here; dw_songez_doubleclicked tells a search from a verse by that.
    dw_songez.setValue(row, "arama_text", as_text);
    dw_songez.setValue(row, "arama_filtre", as_filter);
    trimRecentVisits();
    return 0;
}

void w_main::dw_songez_doubleclicked(const ListHit& hit) {
    if (hit.row == 0) return;
    if (!dw_songez.value(hit.row, "ayet_no").isNull()) {
        // For a verse, the current sura and verse are set first, as the normal view goes back to
        // them.
        ii_aktif_ayet_no = dw_songez.number(hit.row, "ayet_no");
        ii_aktif_sure_no = dw_songez.number(hit.row, "sure_no");
        return wf_islem("Normal Görünüme Dön");
    }
    // Read before wf_arama runs, while hit.row still means the row that was double-clicked.
    const QString title = dw_songez.text(hit.row, "arama_text");
    ib_grup_ara = false;
    wf_arama(dw_songez.text(hit.row, "arama_filtre"));
    setViewTitle(title);
}

void w_main::dw_songez_rbuttondown(const ListHit& hit) {
    if (hit.row) m_menu4::instance().popUp();
}

// ---- Toolbars and search box ----

void w_main::toolbar_ue_buttonclicked(const QString& as_button) {
    if (as_button == "sure") em_sure_ara.setFocus();
    if (as_button == "ayet") em_ayet_ara.setFocus();
    if (as_button == "kelime") mle_ara.setFocus();
    // Every button name goes on to wf_islem, including the three that have just moved the focus.
    wf_islem(as_button);
}

void w_main::toolbar_ue_mousemove(const QString& as_button, int, int) {
    static const QHash<QString, QString> hints = {
        {"mle_ara", "Örnek :  Sure-Ayet Arama: nisa30 ya da 4-5 ,  Kelime olarak arama: \"isa\" "},
        {"em_sure_ara", "Sure No yazıp ENTER'a basın."},
        {"em_ayet_ara", "Ayet No yazıp ENTER'a basın."},
        {"ddlb_ses_dili", "Okuma Dili"},
        {"uo_baslik", ""},
    };
    // A button without an entry shows its own name. uo_baslik has an empty entry, so its name does
    // not appear.
    setMicroHelp(hints.value(as_button, as_button));
}

bool w_main::mle_ara_ue_key(Qt::Key key) {
    // Asks whether Return is down rather than looking at the key passed in; with Return up, the
    // key goes to box_ue_key.
    if (!keys::isDown(Qt::Key_Return)) return box_ue_key(key);
    wf_islem("Ara");
    wf_redraw(true);
    return true;
}

// ---- The mouse on the verse table ----

void w_main::dw_zadiz_rbuttondown(const ListHit& hit) {
    dw_zadiz.setCurrentRow(hit.row);
    wf_songez();
    const QString marked = dw_zadiz.markedText();
    m_menu1::instance().setSearchText(marked);
    m_menu1::instance().popUp();
}

void w_main::dw_zadiz_doubleclicked(const ListHit& hit) {
    // The click before has made the row the current verse, which the normal view returns to.
    if (hit.object == "ayet_no" || hit.object == "c_ayet_uzun") wf_islem("Normal Görünüme Dön");
}

// ---- Hidden search, print and copy buttons ----

void w_main::appendLetter(const QString& letter) {
    mle_ara.setText(mle_ara.text() + letter);
    mle_ara.setFocus();
    // Taking the focus selects the whole text through the gotFocus handler, so the move to the end
    // has to come after setFocus.
    if (letter == cb_1.text()) mle_ara.end(false);
}

void w_main::lb_ara_selectionchanged(int index) {
    mle_ara.setText(lb_ara.text(index));
    lb_ara.setShown(false);
    mle_ara.setFocus();
}

void w_main::pb_bul2_clicked() {
    const QString typed = mle_ara.text().trimmed();
    if (typed.isEmpty()) return;
    ib_grup_ara = false;
    // Unlike search(), takes the input as words only: digits are not split off, no reference is
    // followed and nothing is added to the recent visits.
    wf_arama(wordFilter(typed));
    setViewTitle("ARAMA SONUÇLARI: '" + typed + "'");
}

void w_main::pb_aramakapat_clicked() {
    pb_aramakapat.setShown(false);
    returnToNormalView();
}

void w_main::pb_3_clicked() { id_aktifdw->print(); }

void w_main::pb_2_clicked() {
    QGuiApplication::clipboard()->setText(QStringLiteral("%1\n%2 [%3-%4]")
                                              .arg(is_aktif_ayet2, is_aktif_ayet, is_aktif_sure)
                                              .arg(ii_aktif_ayet_no));
}
