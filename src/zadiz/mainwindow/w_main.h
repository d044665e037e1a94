#pragma once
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
#include "zadiz/mainwindow/uo_toolbar.h"

/// The main window: sura list, verse table, side panes, and the commands that all of the program
/// runs through wf_islem().
///
/// The verse table holds the 6236 verses of the main data set (db_id 150) with the user's notes.
/// Every view is a filter over it; the comparison and the tag-group view add rows of their own,
/// which the return to the normal view takes out again.
///
/// Where its functions stand: w_main.cpp (window, layout, zoom, keys), w_main_verse.cpp (the
/// current verse, sura list, go-to), w_main_commands.cpp (the command table), w_main_search.cpp
/// (search, result lists, recent visits), w_main_save.cpp; content/w_main_content.cpp (verse
/// details, commentary, translations, recitation); annotations/w_main_annotations.cpp (favourites,
/// tags, related verses).
class w_main : public TheWindow<w_main> {
  public:
    w_main();

    // What is shown
    bool ib_ara = false;         ///< a result view: search, favourites, a tag, related verses
    bool ib_grup_ara = false;    ///< the tag-group view, which is a result view too
    bool ib_meal_kiyas = false;  ///< the comparison of translations
    // Changes in progress
    bool ib_rfc =
        false;  ///< the sura list's next row change is the program's own: it is not followed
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
    void wf_keys();
    int wf_ayet_no_doldur() { return 0; }
    /// A short hint in the status line.
    void setMicroHelp(const QString& text);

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

    // Search and result lists (w_main_search.cpp)
    /// Shows the verses for which the filter holds and lists their suras. -1 when there are none.
    int wf_arama(const QString& as_filter);
    int wf_songez();
    int wf_songez_arama(int ai_index, const QString& as_text, const QString& as_filter);
    /// The title of a view, above the verse table and in its heading.
    void setViewTitle(const QString& title);

    // Verse content (content/w_main_content.cpp)
    /// Writes the current verse into a box of verse details. Without a box it takes the first one
    /// of the presentation, which becomes the active one.
    void wf_ayet_detay(DataWindow* adw);
    int wf_tefsir();
    int wf_ses();
    int wf_mealler();
    int wf_meal_kiyas();
    int wf_hat_picture_size();
    int wf_arapca_hat();
    // The progress of a download: so much of so much is done.
    void ue_updatestart() {}
    void ue_setmicrohelp(quint32 wparam, int lparam);
    void ue_updatefinish(quint32 /*wparam*/, int /*lparam*/) {}

    // Notes (annotations/w_main_annotations.cpp)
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
    LineEdit mle_ara{this, "mle_ara"};
    Button cb_3{this, "cb_3", "û"}, cb_2{this, "cb_2", "î"}, cb_1{this, "cb_1", "â"};
    Button pb_bul2{this, "pb_bul2", "", "find!", "Ara"};
    Button pb_bul1{this, "pb_bul1", "", "Find!", "Ara"};
    EditMask em_ayet_ara{this, "em_ayet_ara", 3}, em_sure_ara{this, "em_sure_ara", 3};
    Button pb_3{this, "pb_3", "", "Print!", "Yazdır"};
    Button pb_2{this, "pb_2", "", "Copy!", "Panoya Kopyala"};
    Button pb_1{this, "pb_1", "", "bookmark.gif", "Seçtiklerim"};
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

  protected:
    void window_resize() override { wf_resize(); }
    void window_activate() override;
    void window_key(Qt::Key) override { wf_keys(); }
    void window_systemkey(Qt::Key) override;
    int window_closequery() override;
    void window_close() override;

  private:
    void connectVerse();
    void connectSearch();
    void connectContent();
    void connectAnnotations();

    // w_main.cpp
    bool dw_ue_key(Qt::Key);
    bool box_ue_key(Qt::Key key);
    void dw_ayet_numaralari_clicked(const ListHit&);
    void pb_9_clicked();
    void vsb_1_moved(int scrollpos);
    void pb_4_clicked();

    // w_main_verse.cpp
    enum Verse { FirstVerse, LastVerse, RandomVerse };
    static int randomRow(int rows);
    void refreshPanes(int row);
    void moveSuraListTo(int verseRow);
    void moveSuraListQuietly(int row);
    void followSuraList(int row, Verse verse);
    /// Filters the verse table to a sura, unless it shows just that.
    void showSura(int sure);
    void showPickList(ListBox& list, int width);
    void stepByGoTo(const DataWindow& list, int row);
    void stepVerse(int step);
    void stepSura(int step);
    void dw_zadiz_rowfocuschanged(int currentrow) { wf_ayet_change(currentrow); }
    void dw_sure_rowfocuschanged(int currentrow);
    void dw_sure_clicked(const ListHit& hit);
    void sortSuras(const QString& column);
    void openSura(int row);
    void closeSura(int row);
    void pb_bul1_clicked();
    void goToAndRead();
    void focusText();
    bool go_to_ue_key(Qt::Key key);
    void em_sure_ara_getfocus();
    void em_ayet_ara_getfocus();
    void lb_sure_ara_selectionchanged(int index);
    void lb_ayet_ara_selectionchanged(int index);
    void pb_8_clicked();
    void pb_7_clicked();
    void pb_6_clicked();
    void pb_5_clicked();

    // w_main_commands.cpp
    void switchCommentary();
    void switchSound();
    void switchSlideShow(const QString& order);
    void showInPresentation();
    void zoomBy(int percent);
    void copyVerse();
    void copyAllVerses();
    void showRandomVerse();
    void previousSura(Verse verse);
    void previousVerse();
    void nextVerse();
    void nextSura();
    void showFavourites();
    void showRelatedVerses();
    void returnToNormalView();
    void setLabelsShown(bool shown);
    /// Gives an empty text, or why the verses could not be written.
    QString save();

    // w_main_search.cpp
    void search();
    bool goToReference(const QString& text);
    void listHitsBySura();
    void listHitsByTag();
    void addHits(int sure, int number, const QString& label);
    int addRecentVisit();
    void trimRecentVisits();
    void appendLetter(const QString& letter);
    void toolbar_ue_buttonclicked(const QString& as_button);
    void toolbar_ue_mousemove(const QString& as_button, int ai_xpos, int ai_ypos);
    bool mle_ara_ue_key(Qt::Key key);
    void pb_bul2_clicked();
    void pb_aramakapat_clicked();
    void pb_3_clicked();
    void pb_2_clicked();
    void lb_ara_selectionchanged(int index);
    void dw_zadiz_rbuttondown(const ListHit& hit);
    void dw_zadiz_doubleclicked(const ListHit& hit);
    void dw_songez_doubleclicked(const ListHit& hit);
    void dw_songez_rbuttondown(const ListHit& hit);

    // w_main_content.cpp
    /// Writes the verse's tags and related verses on a box of verse details, as the panes list
    /// them.
    void showNotes(DataWindow& box);
    bool isFillingCommentary_ = false;  ///< the pane is not filled again from within
    QString resultTitle_;               ///< of the view that a second "Meal Kıyaslama" returns to
    void dw_zadiz_buttonclicked(const ListHit& hit);
    void ddlb_ses_dili_selectionchanged(int index);
    void pb_10_clicked();
    void cb_5_clicked();
    void cb_4_clicked();

    // w_main_annotations.cpp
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
