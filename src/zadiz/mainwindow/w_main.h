#pragma once
#include <QProgressBar>

#include "glimdeck/u_statictext.h"
#include "runtime/list/data_window.h"
#include "runtime/window/button.h"
#include "runtime/window/drop_down_list.h"
#include "runtime/window/edit_mask.h"
#include "runtime/window/line_edit.h"
#include "runtime/window/list_box.h"
#include "runtime/window/picture_box.h"
#include "runtime/window/scroll_bar.h"
#include "runtime/window/static_text.h"
#include "runtime/window/window.h"
#include "zadiz/annotations/verse_notes.h"
#include "zadiz/content/verse_saver.h"
#include "zadiz/mainwindow/uo_toolbar.h"

/// The main window: sura list, verse table, side panes, and the commands that all of the program
/// runs through wf_islem().
///
/// The verse table holds the 6236 verses of the main data set (db_id 150) with the user's notes.
/// Every view is a filter over it; the comparison and the tag-group view add rows of their own,
/// which the return to the normal view takes out again.
///
/// Its functions stand in one source file a topic, which the sections below name.
class w_main : public TheWindow<w_main> {
  public:
    w_main();

    // What is shown
    bool ib_ara = false;         ///< a result view: search, favourites, a tag, related verses
    bool ib_grup_ara = false;    ///< the tag-group view, which is a result view too
    bool ib_meal_kiyas = false;  ///< the comparison of translations
    // Changes in progress
    bool ib_rfc = false;     ///< the sura list's next row change is the program's own
    bool ib_resize = false;  ///< the panes are being laid out
    // Look
    bool ib_ayetdaraltma = false;  ///< the verse rows have a fixed height
    int il_kuranzoom = 0;          ///< per cent, kept within il_min_zoom and il_max_zoom
    const int il_min_zoom = 90, il_max_zoom = 200;
    /// The commentary is read in larger letters.
    int commentaryZoom() const { return il_kuranzoom * 12 / 10; }
    QString is_zoom;  ///< the last zoom as a property text
    QString is_sort;  ///< the sura list's last heading sort: "sure_adi A"
    // Recitation and recent visits
    bool ib_ses_clicked = false;
    int ll_son_sure = 0, ll_son_ayet = 0;

    // The window (w_main.cpp)
    void wf_resize();
    void wf_redraw(bool ab_durum);
    void wf_zoom();
    /// Writes settings, notes and tags. Gives why notes or tags could not be written.
    QStringList saveAll();
    /// The same with a question after a failure. False when the user would rather stay.
    bool saveBeforeEnd();
    /// A short hint in the status line.
    void setMicroHelp(const QString& text);

    // Keys (w_main_input.cpp)
    /// Steps by the arrow keys that are held together with Ctrl. False when there are none.
    bool wf_keys();

    // The current verse (w_main_verse.cpp)
    /// Publishes a row of the verse table as the current verse and brings lists, boxes and panes in
    /// line. -1 when it ignores the call: while rows are loaded or the window lays itself out, and
    /// for row 0.
    int wf_ayet_change(int ai_row);
    /// Makes a verse row current and publishes it, also when it was current before.
    void showVerseRow(int row);

    // Commands (w_main_commands.cpp)
    /// Runs the command of that text; any other text does nothing.
    void wf_islem(const QString& as_islem);

    // Views (w_main_views.cpp)
    /// Shows the verses for which the filter holds and lists their suras, or with ib_grup_ara their
    /// tags. -1 when there are none.
    int wf_arama(const QString& as_filter);
    /// The same under a title, from whatever view, and always by suras.
    void showResults(const QString& filter, const QString& title);
    /// Ends whatever view there is and shows a verse in its sura. One that does not exist leaves
    /// the view as it is.
    void returnToNormalView(VerseNumber target);
    /// The title of a view, above the verse table and in its heading.
    void setViewTitle(const QString& title);

    // Recent visits (w_main_recent.cpp)
    /// Records the current verse. -1 when it is the one that was recorded last.
    int wf_songez();
    int wf_songez_arama(int ai_index, const QString& as_text, const QString& as_filter);

    // Of the hidden controls
    int wf_ayet_no_doldur() { return 0; }
    void mle_ara_ue_set(const QString& as_text) { mle_ara.setText(as_text); }

    // Verse content (w_main_content.cpp)
    /// Writes the current verse into a box of verse details. Without a box it takes the first one
    /// of the presentation, which becomes the active one.
    void wf_ayet_detay(DataWindow* adw);
    /// Writes the verse's tags and related verses on a box of verse details, as the panes list
    /// them.
    void writeNotes(DataWindow& box);
    /// Brings the commentary pane up to date while it is shown; with an empty list it is empty.
    int wf_tefsir();
    /// The same whether shown or not, and with an empty list for the verse that was current last.
    void fillCommentary();
    int wf_ses();
    int wf_mealler();
    int wf_meal_kiyas();
    int wf_hat_picture_size();
    int wf_arapca_hat();
    // The progress of a download: so much of so much is done.
    void ue_updatestart() {}
    void ue_setmicrohelp(quint32 wparam, int lparam);
    void ue_updatefinish(quint32 /*wparam*/, int /*lparam*/) {}

    // Notes (w_main_annotations.cpp)
    int wf_etiket_detay(int ai_row);
    int wf_ilgi_detay(int ai_row);
    int wf_fav_set() { return 1; }

    // Controls. The first one lies in front.
    DropDownList ddlb_ses_dili{this, "ddlb_ses_dili", {"Arapça", "Türkçe"}};
    DataWindow dw_ayet_numaralari{this, "dw_ayet_numaralari", "d_ayet_numaralar_ana"};
    uo_toolbar uo_toolbarstrip2{this, "uo_toolbarstrip2"};
    DataWindow dw_sure_ayet{this, "dw_sure_ayet", "d_sure_ayet"};
    ListBox lb_ara{this, "lb_ara"};
    PictureBox p_image{this, "p_image"};
    ListBox lb_sure_ara{this, "lb_sure_ara"}, lb_ayet_ara{this, "lb_ayet_ara"};
    PictureBox p_ikon{this, "p_ikon", "zoretmini.png"};
    DataWindow dw_kelimeler{this, "dw_kelimeler", "d_kelimeler"};
    DataWindow dw_ayet_detay_print{this, "dw_ayet_detay_print", "d_ayet_detay"};
    Button cb_5{this, "cb_5", "tefsir kaydet"}, cb_4{this, "cb_4", "none"};
    DataWindow dw_zadiz_print{this, "dw_zadiz_print", "d_zadiz_print"};
    DataWindow dw_ilgi_popup{this, "dw_ilgi_popup", "d_ilgi_popup"};
    uo_toolbar uo_toolbarstrip{this, "uo_toolbarstrip"};
    DataWindow dw_etiket_popup{this, "dw_etiket_popup", "d_etiket_popup"};
    Button pb_11{this, "pb_11", "", "kllckety2.png", "Etiketler"};
    Button pb_10{this, "pb_10", "", "Preview!", "Ayet Büyüt"};
    Button pb_9{this, "pb_9", "", "SizeVertical!", "Ayet Genişlet/Daralt"};
    Button pb_aramakapat{this, "pb_aramakapat", "", "Undo!", "Ana Ekrana Dön"};
    DataWindow dw_sure_org{this, "dw_sure_org"};
    ScrollBar vsb_1{this, "vsb_1"};
    Button pb_8{this, "pb_8", "", "VCRFirst!", "Önceki Sure"};
    Button pb_7{this, "pb_7", "", "VCRLast!", "Sonraki Sure"};
    Button pb_6{this, "pb_6", "", "VCRPrior!", "Önceki Ayet"};
    Button pb_5{this, "pb_5", "", "VCRNext!", "Sonraki Ayet"};
    Button pb_4{this, "pb_4", "", "contact.gif", "Program Hakkında"};
    StaticText st_yuzde{this, "st_yuzde"};
    Control<QProgressBar> hpb_1{this, "hpb_1"};
    LineEdit mle_ara{this, "mle_ara"};
    Button cb_3{this, "cb_3", "û"}, cb_2{this, "cb_2", "î"}, cb_1{this, "cb_1", "â"};
    Button pb_bul2{this, "pb_bul2", "", "find!", "Ara"};
    Button pb_bul1{this, "pb_bul1", "", "Find!", "Ara"};
    EditMask em_ayet_ara{this, "em_ayet_ara", 3}, em_sure_ara{this, "em_sure_ara", 3};
    StaticText st_1{this, "st_1", "Ara"};
    Button pb_3{this, "pb_3", "", "Print!", "Yazdır"};
    Button pb_2{this, "pb_2", "", "Copy!", "Panoya Kopyala"};
    Button pb_1{this, "pb_1", "", "bookmark.gif", "Seçtiklerim"};
    DataWindow dw_db{this, "dw_db", "dd_database"};
    DataWindow dw_sure{this, "dw_sure", "d_sureler"};
    DataWindow dw_zadiz{this, "dw_zadiz", "d_zadiz"};
    DataWindow dw_songez{this, "dw_songez", "d_songez_popup"};
    DataWindow dw_tefsir{this, "dw_tefsir"};
    u_statictext uo_baslik{this,
                           "uo_baslik",
                           {.transparent = true,
                            .fontname = "Tahoma",
                            .fontsize = 13,
                            .bold = true,
                            .wrap = false,
                            .vtop = false,
                            .vcenter = true}};

    VerseSaver verseSaver{dw_zadiz.sharedTable()};

  protected:
    void window_resize() override { wf_resize(); }
    void window_activate() override;
    void window_key(Qt::Key) override { wf_keys(); }
    void window_systemkey(Qt::Key) override;
    int window_closequery() override;
    void window_close() override;

  private:
    /// Which verse of a sura is to become current.
    enum Verse { FirstVerse, LastVerse, RandomVerse };

    // w_main.cpp
    void zoomBy(int percent);
    void switchRowHeight();

    // w_main_input.cpp
    void connectInput();
    void toolbar_ue_buttonclicked(const QString& as_button);
    void toolbar_ue_mousemove(const QString& as_button, int ai_xpos, int ai_ypos);
    bool stepFromBox(Qt::Key key);
    void focusText();
    void dw_zadiz_rbuttondown(const ListHit& hit);
    void dw_zadiz_doubleclicked(const ListHit& hit);

    // w_main_commands.cpp
    void switchCommentary();
    void switchSound();
    void copyVerse();
    void copyAllVerses();
    void showInPresentation();
    void switchSlideShow(const QString& order);
    void fillActiveBox();

    // w_main_verse.cpp
    void connectVerse();
    void dw_zadiz_rowfocuschanged(int currentrow) { wf_ayet_change(currentrow); }
    void refreshPanes(int row);
    void emptyPanes();
    void previousVerse();
    void nextVerse();
    void previousSura(Verse verse);
    void nextSura();
    static int randomRow(int rows);
    void showRandomVerse();

    // w_main_suras.cpp
    void connectSuraList();
    void moveSuraListTo(int verseRow);
    void moveSuraListQuietly(int row);
    void dw_sure_rowfocuschanged(int currentrow);
    void followSuraList(int row, Verse verse);
    /// Filters the verse table to a sura, unless it shows just that.
    void showSura(int sure);
    void dw_sure_clicked(const ListHit& hit);
    void sortSuras(const QString& column);
    void openSura(int row);
    void closeSura(int row);

    // w_main_go_to.cpp
    void connectGoTo();
    void pb_bul1_clicked();
    void goToAndRead();
    bool go_to_ue_key(Qt::Key key);
    void em_sure_ara_getfocus();
    void em_ayet_ara_getfocus();
    void showPickList(ListBox& list, int width);
    void lb_sure_ara_selectionchanged(int index);
    void lb_ayet_ara_selectionchanged(int index);

    // w_main_search.cpp
    void connectSearch();
    bool mle_ara_ue_key(Qt::Key key);
    void search();
    bool goToReference(const QString& text);
    void goToNamedSura(const QString& name, const QString& ayet);
    void showHits(const QString& typed, const QString& filter);

    // w_main_views.cpp
    void setLabelsShown(bool shown);
    void showRelatedVerses();
    void listHitsBySura();
    void listHitsByTag();
    void addHits(int sure, int number, const QString& label);

    // w_main_recent.cpp
    void connectRecentVisits();
    void dw_songez_doubleclicked(const ListHit& hit);
    void dw_songez_rbuttondown(const ListHit& hit);

    // w_main_hidden.cpp
    void connectHidden();
    void stepByGoTo(const DataWindow& list, int row);
    void stepVerse(int step);
    void stepSura(int step);
    void appendLetter(const QString& letter);
    void lb_ara_selectionchanged(int index);
    void pb_bul2_clicked();
    void pb_aramakapat_clicked();
    void dw_ayet_numaralari_clicked(const ListHit&);
    void pb_4_clicked();
    void pb_3_clicked();
    void pb_2_clicked();

    // w_main_content.cpp
    void connectContent();
    /// Writes the notes where the settings ask for them.
    void showNotes(DataWindow& box);
    void takeUpRecitation(const QString& file);
    bool isFillingCommentary_ = false;  ///< the pane is not filled again from within
    QString resultTitle_;               ///< of the view that a second "Meal Kıyaslama" returns to
    void dw_zadiz_buttonclicked(const ListHit& hit);
    void ddlb_ses_dili_selectionchanged(int index);
    void pb_10_clicked();
    void cb_5_clicked();
    void cb_4_clicked();

    // w_main_annotations.cpp
    void connectAnnotations();
    VerseNumber linkBegin_;  ///< chosen for a link; it waits for the other verse
    void chooseForLink(VerseNumber verse);
    void dw_zadiz_clicked(const ListHit& hit);
    void dw_ilgi_popup_doubleclicked(const ListHit& hit);
    void dw_ilgi_popup_rbuttondown(const ListHit& hit);
    void dw_etiket_popup_doubleclicked(const ListHit& hit);
    void dw_etiket_popup_rbuttondown(const ListHit& hit);
    void pb_11_clicked();
    void pb_1_clicked();

    QString viewTitle_;             ///< of the view, whatever title a random verse has
    bool titleNamesVerse_ = false;  ///< the title is that of a random verse
    StaticText statusLine_{this, "st_durum"};
};
