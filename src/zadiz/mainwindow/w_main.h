#pragma once
#include "glimdeck/u_statictext.h"
#include "zadiz/content/verse_saver.h"
#include "zadiz/mainwindow/desk.h"
#include "zadiz/mainwindow/parts/go_to_boxes.h"
#include "zadiz/mainwindow/parts/hidden_controls.h"
#include "zadiz/mainwindow/parts/recent_visits.h"
#include "zadiz/mainwindow/parts/reciter.h"
#include "zadiz/mainwindow/parts/search_box.h"
#include "zadiz/mainwindow/parts/side_panes.h"
#include "zadiz/mainwindow/parts/sura_list.h"
#include "zadiz/mainwindow/parts/verse_details.h"
#include "zadiz/mainwindow/uo_toolbar.h"

/// The main window: a Desk with eight parts, which own their controls and handlers. The window lays
/// them out, keeps them in line with the view and the current verse, and has the commands that all
/// of the program runs through wf_islem().
class w_main : public TheWindow<w_main>, public Desk {
  public:
    w_main();

    // What is created first lies in front.
    uo_toolbar uo_toolbarstrip2{this, "uo_toolbarstrip2"};
    uo_toolbar uo_toolbarstrip{this, "uo_toolbarstrip"};
    SidePanes panes{*this};
    SuraList suras{*this};
    RecentVisits recent{*this};
    GoToBoxes goTo{*this, suras};
    SearchBox search{*this, goTo, recent};
    Reciter reciter{*this};
    VerseDetails details{*this, panes};
    HiddenControls hidden{*this, suras, goTo, search, details};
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
    const int il_min_zoom = 90, il_max_zoom = 200;
    QString is_zoom;               ///< the last zoom as a property text
    bool ib_ayetdaraltma = false;  ///< the verse rows have a fixed height

    void wf_islem(const QString& as_islem) override;
    bool wf_keys() override;
    int wf_ayet_change(int ai_row) override;

    // The window
    void wf_resize();
    void wf_redraw(bool ab_durum) override;
    /// Brings il_kuranzoom within its limits and gives it to all lists.
    void wf_zoom();
    /// Writes settings, notes and tags. Gives why notes or tags could not be written.
    QStringList saveAll();
    /// The same with a question after a failure. False when the user would rather stay.
    bool saveBeforeEnd();
    void setMicroHelp(const QString& text) override;
    // A download begins, has fetched wparam of lparam bytes, and ends. Only the progress is shown.
    void ue_updatestart() {}
    void ue_setmicrohelp(quint32 wparam, int lparam);
    void ue_updatefinish(quint32 /*wparam*/, int /*lparam*/) {}

    // Views
    void showSura(int sure) override;
    void returnToNormalView(VerseNumber target) override;
    void showResults(const QString& filter, const QString& title) override;
    /// Shows the verses for which the filter holds in one of the result views. -1 when there are
    /// none.
    int wf_arama(const QString& as_filter, View view = View::Results);
    /// Loads the other translations into gds_mealler.
    int wf_mealler();
    /// Shows the current verse in all translations. In a comparison over results it returns to
    /// them.
    int wf_meal_kiyas();
    /// The title of a view, above the verse table and in its heading.
    void setViewTitle(const QString& title);

    // For the other windows and the menus
    void wf_ayet_detay(DataWindow* adw) { details.wf_ayet_detay(adw); }
    /// Shows the current verse in the active box of the presentation, or where its slide show goes
    /// on.
    void fillActiveBox();
    /// To another verse of what is listed. Unlike "Sonraki Ayet" it begins anew at the end.
    void stepSlideShow();
    /// Makes a verse current and has it recited, also when it is and was that already.
    void readAnew(int row);
    int wf_tefsir() { return details.wf_tefsir(); }
    int wf_etiket_detay(int ai_row) { return panes.wf_etiket_detay(ai_row); }
    int wf_ilgi_detay(int ai_row) { return panes.wf_ilgi_detay(ai_row); }
    int wf_fav_set() { return 1; }  ///< has no effect

  protected:
    void window_resize() override { wf_resize(); }
    void window_activate() override;
    void window_key(Qt::Key) override { wf_keys(); }
    void window_systemkey(Qt::Key) override;
    int window_closequery() override;
    void window_close() override;

  private:
    // w_main.cpp
    void zoomBy(int percent);
    void switchRowHeight();

    // w_main_input.cpp
    void connectInput();
    void toolbar_ue_buttonclicked(const QString& as_button);
    void toolbar_ue_mousemove(const QString& as_button, int ai_xpos, int ai_ypos);
    void dw_zadiz_clicked(const ListHit& hit);
    void chooseForLink(VerseNumber verse);
    void dw_zadiz_buttonclicked(const ListHit& hit);
    void dw_zadiz_rbuttondown(const ListHit& hit);
    void dw_zadiz_doubleclicked(const ListHit& hit);

    // w_main_commands.cpp
    void switchSound();
    void copyVerse();
    void copyAllVerses();
    void showInPresentation();
    void switchSlideShow(const QString& order);
    void beginAnew();

    // w_main_verse.cpp
    void dw_zadiz_rowfocuschanged(int currentrow) { wf_ayet_change(currentrow); }
    void refreshPanes(int row);
    bool goesOnInNextSura() const;
    void previousVerse();
    void nextVerse();
    void showRandomVerse();

    // w_main_views.cpp
    void enterView(View view, const QString& filter);
    void setLabelsShown(bool shown);
    void showRelatedVerses();
    void showComparison();
    void returnToResults();

    VerseNumber linkBegin_;         ///< chosen for a link; it waits for the other verse
    QString resultTitle_;           ///< of the view that a second "Meal Kıyaslama" returns to
    QString viewTitle_;             ///< of the view, whatever title a random verse has
    bool titleNamesVerse_ = false;  ///< the title is that of a random verse
    StaticText statusLine_{this, "st_durum"};
};
