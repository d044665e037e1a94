/*
 * Runs the tag manager: two lists over one set of rows, a toolbar, a group drop-down and a search
 * field. Toolbar captions, Enter in the list and clicks on a tag's colour all go through wf_islem,
 * which first takes over a half-typed name and then calls the member for that command. The chosen
 * group in is_aktif_etiket_dosyasi decides the filter of dw_1 and whether it can be edited, and
 * the current row of dw_1 is the tag that commands work on. Tagging and filtering act on the main
 * window's verses, so w_main must exist before this window opens.
 */
#include "zadiz/annotations/w_etiketler.h"

#include <QScreen>

#include "runtime/draw/pictures.h"
#include "runtime/draw/units.h"
#include "runtime/window/keys.h"
#include "runtime/window/questions.h"
#include "zadiz/annotations/tag_views.h"
#include "zadiz/annotations/verse_notes.h"
#include "zadiz/annotations/w_grup_ekle.h"
#include "zadiz/app/confirm.h"
#include "zadiz/app/text_functions.h"
#include "zadiz/mainwindow/w_main.h"

// Stands where otherwise a file name stands. w_grup_ekle refuses names with < or >, so no group
// made there can be mistaken for it.
const QString w_etiketler::kAllGroups = QStringLiteral("<Tümü>");

w_etiketler::w_etiketler(QWidget* parent) : TheWindow("w_etiketler", parent, Frame{}) {
    setWindowTitle("Etiketler");
    setIcon("tag.ico");

    ddplb_etiket.place(0, 0, 731, 80);
    ddplb_etiket.setFrame(false);
    st_1.place(14, 1460, 123, 52);
    sle_ara.place(137, 1444, 951, 92);
    dw_1.place(0, 112, 1093, 1144);
    dw_2.place(0, 112, 1093, 1144);
    dw_2.setShown(false);
    // Row numbers mean the same in both lists from here on, so dw_2_rowfocuschanged can hand its
    // row to dw_1 unchanged.
    dw_2.shareRows(dw_1);

    uo_1.of_settheme("Olive");
    // The captions are also the command names: the toolbar hands them to wf_islem as they are. A
    // caption changed here must change in the table there, and in the list that switchView
    // disables.
    uo_1.of_additem("Ayeti Etiketle", "tag.ico");
    uo_1.of_additem("Etikete Göre Filtrele", "filter.svg");
    uo_1.of_additem("Alfabetik Gruplama", "TreeView!");
    uo_1.of_additem("Çıkart", "minus.svg");
    uo_1.of_additem("Ekle", "plus.ico");
    uo_1.of_addobject("Grup", ddplb_etiket);
    uo_1.of_additem("Gruba Göre Filtrele", "filter.svg");
    uo_1.of_additem("Grup Çıkart", "minus.svg");
    uo_1.of_additem("Grup Ekle", "plus.ico");

    uo_1.ue_buttonclicked.connect(this, &w_etiketler::uo_1_ue_buttonclicked);
    ddplb_etiket.selectionChanged.connect(this, &w_etiketler::ddplb_etiket_selectionchanged);
    sle_ara.keyPressed.connect(this, &w_etiketler::sle_ara_ue_key);
    for (DataWindow* list : {&dw_1, &dw_2}) {
        // The list is captured as a copied pointer, because the loop variable is gone by the time
        // of the first click.
        list->clicked.connect([=, this](const ListHit& hit) { list_clicked(*list, hit); });
        list->doubleClicked.connect([this](const ListHit& hit) {
            if (hit.row) wf_islem("Etikete Göre Filtrele");
        });
    }
    dw_1.keyPressed.connect(this, &w_etiketler::dw_1_ue_key);
    dw_1.itemChanged.connect(this, &w_etiketler::dw_1_itemchanged);
    dw_1.itemError.connect([](int, const QString&, const QString&) { return 1; });
    dw_1.lostFocus.connect([this] { dw_1.acceptText(); });
    dw_2.rowFocusChanged.connect(this, &w_etiketler::dw_2_rowfocuschanged);

    setOuterSize(1792, 1656);
}

// ---- The window ----

void w_etiketler::window_open() {
    // This is no file name, so wf_grupdosyalari looks it up as -1 and chooses item 1.
    is_aktif_etiket_dosyasi = kAllGroups;
    wf_grupdosyalari();
}

void w_etiketler::window_show() {
    const auto* main = the<w_main>();
    if (!main) return;
    // Placed by its inside: move() counts from the frame, which Qt does not know the first time.
    constexpr int kTitleBar = 80;
    // Leaves 200 units free to the right, counted from the left edge of the screen: with a main
    // window 4000 wide and this one 1792, x is 2008.
    const int x = main->outerWidth() - outerWidth() - 200, y = 200 + kTitleBar;
    // On the main window's screen, since another one may be the audience's.
    const QPoint corner = main->screen()->availableGeometry().topLeft();
    setGeometry(QRect(corner + QPoint(units::toPixelsX(x), units::toPixelsY(y)), size()));
}

// Both lists get the same rectangle, so switching between them moves nothing. At a height of 1656
// they are 1271 high and end at 1383, and the search field follows at 1406.
void w_etiketler::window_resize() {
    const int width = outerWidth(), height = outerHeight();
    for (DataWindow* list : {&dw_1, &dw_2})
        list->place(0, 112, width - 75, height - 385);
    uo_1.place(0, 0, width, uo_1.unitHeight());
    sle_ara.place(137, height - 250, width - st_1.unitWidth() - 75, 92);
    st_1.setUnitY(height - 230);
}

/// Whoever comes to the window, or back from one of its questions, uses it.
void w_etiketler::changeEvent(QEvent* event) {
    TheWindow::changeEvent(event);
    // Qt sends this on losing the front as well. That does no harm, since isInUse also asks
    // whether the window is active.
    if (event->type() == QEvent::ActivationChange) use_.note();
}

int w_etiketler::window_closequery() {
    // The window is only hidden and the close turned down with 1, so the chosen group and the
    // current tag are still there when it is shown again.
    setShown(false);
    return 1;
}

void w_etiketler::uo_1_ue_buttonclicked(const QString& as_button) {
    // "Grup" is the drop-down itself. wf_islem has no command of that name, so passing it on
    // merely takes over a half-typed name.
    if (as_button == "Grup") ddplb_etiket.setFocus();
    wf_islem(as_button);
}

void w_etiketler::wf_islem(const QString& as_islem) {
    // The toolbar leaves the keyboard in the list, where a name may be half typed.
    if (!dw_1.acceptText()) return;

    static const QHash<QString, void (w_etiketler::*)()> commands = {
        {"Gruba Göre Filtrele", &w_etiketler::showVersesOfGroup},
        {"Grup Çıkart", &w_etiketler::removeGroup},
        {"Grup Ekle", &w_etiketler::addGroup},
        {"Ayeti Etiketle", &w_etiketler::tagVerse},
        {"Etikete Göre Filtrele", &w_etiketler::showVersesOfTag},
        {"Alfabetik Gruplama", &w_etiketler::switchView},
        {"Çıkart", &w_etiketler::removeTag},
        {"Ekle", &w_etiketler::addTag},
    };
    // An unknown caption gives a null member pointer, which the condition skips.
    if (const auto command = commands.value(as_islem)) (this->*command)();
}

// ---- Groups ----

int w_etiketler::wf_grupdosyalari() {
    // Comes first, because the files listed below and the damage asked for in
    // ddplb_etiket_selectionchanged are both results of this load.
    groups.load();
    ddplb_etiket.clear();
    const QIcon picture = pictures::icon("SQL!");
    ddplb_etiket.addItem(picture, kAllGroups);
    for (const QString& file : groups.files())
        ddplb_etiket.addItem(picture, TagGroups::name(file));
    // Item 1 is all groups; it is chosen when the remembered one is not among the files.
    ddplb_etiket.select(int(groups.files().indexOf(is_aktif_etiket_dosyasi)) + 2);
    // Called directly, so that filter, order and read-only state fit the new rows before a row is
    // chosen.
    ddplb_etiket_selectionchanged(ddplb_etiket.selected());
    dw_1.setCurrentRow(1);
    refreshTagPane();
    return 0;
}

void w_etiketler::ddplb_etiket_selectionchanged(int index) {
    // Undoes the + 2 of wf_grupdosyalari: item 2 is files()[0], while item 1, or 0 for no choice,
    // means all groups.
    is_aktif_etiket_dosyasi = index < 2 ? kAllGroups : groups.files()[index - 2];
    dw_1.setFilter(isAllGroups()
                       ? QString()
                       : "etiket_dosyasi = " + Expression::quoted(is_aktif_etiket_dosyasi));
    sortTags();
    const bool isDamaged = !groups.damage(is_aktif_etiket_dosyasi).isEmpty();
    // A new tag takes the chosen entry as its file, and all groups together are not a file. The
    // state is set before the message about damage, so the list is already locked while that
    // message is open.
    dw_1.setProperty("datawindow", Property::ReadOnly, isAllGroups() || isDamaged);
    if (isDamaged) tellOfDamage();
}

// The dialog itself sets the new group as chosen and reloads this window, so nothing is left to do
// after it.
void w_etiketler::addGroup() { openWindow<w_grup_ekle>(this).runModal(); }

void w_etiketler::removeGroup() {
    // A copy, so that the file removed is the one named in the question, even if the chosen group
    // changes meanwhile.
    const QString file = is_aktif_etiket_dosyasi;
    if (isAllGroups() || !confirm('\'' + file + "' Etiket Grubunu silecek misiniz ?")) return;
    if (!groups.remove(file)) questions::ask("HATA", "Dosya silinemedi.", questions::Stop);
    // Done after a failed removal too: the reload then lists the groups as they are on disk.
    is_aktif_etiket_dosyasi = kAllGroups;
    wf_grupdosyalari();
}

// ---- The two lists ----

void w_etiketler::sortTags() {
    // The letters first: "Â" has a place of its own among them, but not among the names.
    dw_2.isShown() ? dw_2.setSort("compute_1 A, ad A, no A")
                   : dw_1.setSort("compute_2 A, no A, ad A");
    // Sorting moves the rows, so the other list is brought to the same tag and that tag scrolled
    // into view.
    dw_2.setCurrentRow(dw_1.currentRow());
    dw_1.showRow(dw_1.currentRow());
}

void w_etiketler::switchView() {
    // Both references are bound before anything is shown or hidden, as the choice depends on what
    // is visible now.
    DataWindow &before = dw_1.isShown() ? dw_1 : dw_2, &now = dw_1.isShown() ? dw_2 : dw_1;
    now.setShown(true);
    // Comes before the old list is hidden, since Qt passes the focus of a hidden widget on to
    // another one. Somebody typing in the search field keeps the focus there.
    if (!sle_ara.hasFocus()) now.setFocus();
    before.setShown(false);
    now.modify(the<w_main>()->is_zoom);
    // Must follow the switch, because sortTags picks the order by which list is shown.
    sortTags();
    for (const char* item : {"Ekle", "Çıkart", "Grup Ekle", "Grup Çıkart"})
        uo_1.of_setenabled(item, dw_1.isShown());
}

bool w_etiketler::sle_ara_ue_key(Qt::Key key) {
    use_.note();
    if (!keys::isEnter(key) && key != Qt::Key_Down) return false;
    // An empty text would make the pattern %%, which fits every name. The key still counts as
    // handled.
    if (sle_ara.text().isEmpty()) return true;
    // "ırmak" finds "Irmaklar", which in small letters without a language would be "irmaklar".
    const QString pattern = Expression::quoted('%' + f_turkish_char_replace(sle_ara.text()) + '%');
    const QString condition = "f_turkish_char_replace(ad_arama) like " + pattern +
                              " or f_turkish_char_replace(ad) like " + pattern;
    // Goes on after the current tag and then starts over from the top: with 10 rows and row 4
    // current it looks at 5 to 11, then at all. The end is one past the last row so that with row
    // 10 current the start, 11, does not exceed it.
    int row = dw_1.find(condition, dw_1.currentRow() + 1, dw_1.rowCount() + 1);
    if (row < 1) row = dw_1.find(condition);
    dw_1.setCurrentRow(row);
    // What is tagged next must be what is seen.
    dw_2.setCurrentRow(row);
    return true;
}

// Takes a record and not a row number, so that tags hidden by the filter can be named as well.
QString w_etiketler::titleOf(const Record& tag) const {
    const Columns& columns = dw_1.table().columns();
    return QStringLiteral("%1 [%2]").arg(
        tag[columns.indexOf("ad")].text(),
        TagGroups::name(tag[columns.indexOf("etiket_dosyasi")].text()));
}

QString w_etiketler::tagTitle(int colour) const {
    const Table& tags = dw_1.table();
    const int colourColumn = tags.column("renk");
    const Record* hidden = nullptr;
    // Walks the records, which count from 0 and include those the filter hides. If two groups have
    // a tag of this colour and the second group is chosen, the first match is only remembered and
    // the second one is returned.
    for (int i = 0; i < tags.recordCount(); ++i) {
        const Record& tag = tags.recordAt(i);
        if (tag[colourColumn].integer() != colour) continue;
        // Groups may share a colour; the one that is being looked at comes first.
        if (tag.isShown()) return titleOf(tag);
        if (!hidden) hidden = &tag;
    }
    return hidden ? titleOf(*hidden) : QString();
}

// ---- Tags and verses ----

void w_etiketler::tagVerse() {
    w_main& main = *the<w_main>();
    if (main.goTo.hasJustBeenLeft()) return;
    const int verse = main.dw_zadiz.currentRow(), tag = dw_1.currentRow();
    // Row 0 means that nothing is current. A tag without a colour has nothing that a verse could
    // keep.
    if (!verse || !tag || dw_1.value(tag, "renk").isNull()) return;
    // Taken from the tag's own row, because with all groups shown the chosen entry names no file.
    const QString group = dw_1.text(tag, "etiket_dosyasi");
    // A tag is written once it is named. The verse must not keep a colour that no tag stands for.
    const bool isUnwritten = dw_1.text(tag, "ad").isEmpty() && groups.damage(group).isEmpty();
    // The group is written only after the verse has taken the tag; a full verse leaves the file
    // alone.
    if (!VerseNotes(main.dw_zadiz.table(), verse).addTag(dw_1.number(tag, "renk")))
        questions::ask("UYARI", "Bu ayete daha fazla etiket eklenemez.", questions::Exclamation);
    else if (isUnwritten)
        saveGroup(group);
    refreshTagPane();
}

/// The main window's pane shows the names that tags have here.
void w_etiketler::refreshTagPane() {
    w_main& main = *the<w_main>();
    main.wf_etiket_detay(main.dw_zadiz.currentRow());
}

void w_etiketler::showVersesOfTag() {
    const int tag = dw_1.currentRow();
    // Verses are looked up by colour alone, so a tag of the same colour in another group brings
    // its verses too, under this tag's title.
    if (tag) showTaggedVerses(dw_1.number(tag, "renk"), titleOf(dw_1.table().record(tag)));
}

void w_etiketler::showVersesOfGroup() {
    the<w_main>()->wf_islem("Normal Görünüme Dön");
    // An empty group ends here, with the main window already back in its normal view.
    if (dw_1.rowCount() == 0) return;
    if (isAllGroups())
        showTaggedVerses(dw_1.table(), "Tüm Etiketler");
    else
        showTagGroup(dw_1.table(), TagGroups::name(is_aktif_etiket_dosyasi));
}
