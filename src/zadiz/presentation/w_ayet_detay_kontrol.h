#pragma once
#include "glimdeck/u_cst_toolbarstrip.h"
#include "runtime/window/window.h"
#include "zadiz/presentation/input/key_table.h"
#include "zadiz/presentation/input/verse_entry.h"
#include "zadiz/presentation/look/box_options.h"
#include "zadiz/presentation/look/caption_editor.h"
#include "zadiz/presentation/media/media_browser.h"
#include "zadiz/presentation/playback/playback.h"
#include "zadiz/presentation/stage.h"
#include "zadiz/presentation/views/view_selectors.h"

class w_ayet_detay;

/// "Sunum", the operator's panel beside the presentation. It is made of six parts, which own their
/// controls and handlers; the window calls them in the right order. It is open from start-up on,
/// and while the program runs, closing it only hides it.
class w_ayet_detay_kontrol : public TheWindow<w_ayet_detay_kontrol>, public Stage {
  public:
    w_ayet_detay_kontrol();

    // What is created first lies in front: the pick lists cover the media list.
    VerseEntry entry{*this};
    MediaBrowser media{*this};
    ViewSelectors views{*this};
    BoxOptions options{*this};
    CaptionEditor caption{*this};
    Playback playback{*this};

    u_cst_toolbarstrip uo_1{this, "uo_1"};
    PanelOption cbx_posizyon{*this, "cbx_posizyon", "Her Zaman Üstte", 1972, true};
    CommandButton pb_2{*this, "pb_2", {}};  ///< starts the flash's count anew
    CommandButton p_2{*this, "p_2", "Tam Ekran"};
    CommandButton pb_4{*this, "pb_4", "Ekran görüntüsünü resim olarak kaydet"};
    CommandButton pb_6{*this, "pb_6", "Yardım"};

    /// When the last key was taken, in milliseconds; those that follow it too closely are not.
    quint32 il_last_cpu = 0;

    void wf_gorunum(int ai_no, int ai_dw) override;
    void wf_set() override;
    void wf_islem(const QString& as_islem) override;
    void wf_keys() override;
    void wf_ayet_secim() override;
    void wf_korvel() override {}
    void focusReference() override { entry.focusInputLine(); }
    /// Scrolls the active box by so many layout units, down or up, but never to its very end.
    int wf_scrolldown(int ai_val);

    /// After the presentation has got another size: arranges its boxes as they were. Unlike a
    /// layout, which the operator causes, it sends nothing new to the audience.
    void fitToWindow();

    // For the main window and the menus
    /// The current verse becomes what the active box shows next.
    void showVerse(const QString& st_ayet, const QString& st_ayet_no);
    void setListZoom(int percent) { entry.setListZoom(percent); }
    void showCaption(DataWindow& box) const { caption.showCaption(box); }
    /// Uncovers the boxes under media that have ended, for what the audience is sent next.
    void stopEndedMedia() { playback.stopEnded(); }
    void addFavourite() { media.addFavourite(); }
    void removeFavourite() { media.removeFavourite(); }
    void switchPreview() { media.switchPreview(); }
    void showFavourites(bool shown) { media.showFavourites(shown); }
    /// Lists another media folder, with new thumbnails.
    void showMediaFolder(const QString& folder) { media.showAnew(folder); }

  protected:
    void window_open() override;
    void window_show() override;
    void window_activate() override;
    void window_resize() override { wf_resize(workspaceWidth(), workspaceHeight()); }
    void window_timer() override { options.tick(); }
    void window_mousemove(int flags, int xpos, int ypos) override;
    void window_key(Qt::Key key) override;
    int window_closequery() override;
    void showEvent(QShowEvent* event) override;

  private:
    /// The presentation window; one that is not open is opened, hidden.
    w_ayet_detay& presentation();
    void wf_resize(int newwidth, int newheight);
    void showBoxText(const DataWindow& box);

    // w_ayet_detay_kontrol_layout.cpp
    void arrangeBoxes(int view, int active);
    void fill(DataWindow& box);
    void p_2_clicked();

    // w_ayet_detay_kontrol_commands.cpp
    struct Command;
    static const QList<Command>& commands();
    void buildToolbar();
    void uo_1_ue_buttonclicked(const QString& as_button);
    void switchPresentation();
    void playStream(const QString& address, const QString& label);
    void pb_6_clicked();

    // w_ayet_detay_kontrol_keys.cpp
    /// False when the step leads nowhere, which also ends those after it.
    bool take(const key_table::Step& step);
    void chooseByKey(view_table::Choice choice);
    void zoomBy(int percent);

    /// F4, the key of view 4, has been pressed. The next request to close may be Alt+F4, and is
    /// refused.
    bool ib_altf4 = false;
    /// The reference box and the switches lie above the media, not below the views: it has been
    /// shown on a screen too low for that.
    bool isFolded_ = false;
    std::optional<view_table::Choice> laidOut_;  ///< what the latest layout was for
};
