#pragma once
#include "runtime/window/line_edit.h"
#include "runtime/window/list_view.h"
#include "runtime/window/picture_box.h"
#include "runtime/window/static_text.h"
#include "zadiz/presentation/media/favourites.h"
#include "zadiz/presentation/media/thumbnails.h"
#include "zadiz/presentation/stage.h"

/// The part of the control window that lists, previews and chooses pictures, sounds and films: a
/// folder above the favourites, and a quick search that covers the folder while it is on. In all
/// three a click chooses a file, and a double click opens what was chosen last.
class MediaBrowser {
    Stage& stage;

  public:
    /// Of thumbnails, in pixels.
    static constexpr int kFolderSize = 32, kFavouriteSize = 128;

    explicit MediaBrowser(Stage& stage);

    DataWindow dw_files{&stage.panel, "dw_files", "d_files"};
    LineEdit sle_dosya_arama{&stage.panel, "sle_dosya_arama"};
    DataWindow dw_resim_favori_liste{&stage.panel, "dw_resim_favori_liste",
                                     "d_resim_favori_listesi"};
    /// Hidden by having no size.
    ListView lv_favori{&stage.panel, "lv_favori", 128};
    ListView lv_1{&stage.panel, "lv_1", 64};
    PictureBox p_preview{&stage.panel, "p_preview"}, p_1{&stage.panel, "p_1"};
    StaticText st_aktif_medya{&stage.panel, "st_aktif_medya"};
    PanelOption cbx_tektikresim{stage, "cbx_tektikresim", "Resim Oto. Yansıt", 2040};
    PanelOption cbx_hizli_dosya_arama{stage, "cbx_hizli_dosya_arama", "Hızlı Dosya Arama", 2380};
    CommandButton pb_3{stage, "pb_3", "Medya klasörünü yenile"},
        pb_7{stage, "pb_7", "Dosyaları Explorer'da aç"},
        pb_gorunum{stage, "pb_gorunum", "Liste görünümü"}, cb_11{stage, "cb_11", "Yenile"};
    PanelFrame gb_5{stage, "gb_5", "Ön izleme", {27, 124, 1513, 824}};

    QString is_aktif_dir;        ///< the listed folder
    QString is_medya_favori;     ///< the favourite that was right-clicked last
    bool ib_resimliste = false;  ///< a list or the file search has the keys: the shortcuts are off
    bool ib_dosya_yenile = false;  ///< listing makes all thumbnails anew
    bool ib_resize_flag = false;   ///< the last click has taken hold of the splitter

    /// When the control window opens: lists the media folder and the favourites.
    void open();
    /// Lists a folder, by default the media folder. Its thumbnails follow as they are made.
    void wf_files(const QString& as_path = {});
    /// The same with new thumbnails.
    void showAnew(const QString& folder);
    /// Reads and lists the favourites.
    void wf_files_favori();
    bool isMakingThumbnails() const {
        return folderPictures_.isBusy() || favouritePictures_.isBusy();
    }

    /// Fills the window from the lists' left edge and from `top` on. Answers with the place of the
    /// media list, over which the pick lists lie.
    QRect layOut(int top, int width, int height);
    /// The splitter between the two lists; `obj` names whose coordinates these are.
    void wf_mouse_move(int xpos, int ypos, int flags, const QString& obj);
    /// The file of the previewed picture; empty when there is none.
    QString previewedPicture() const { return p_1.picture(); }
    /// "Görüntü Kaydet": saves a picture of the presentation.
    void capture();

    // The lists' menu: what was chosen last in them is added, removed or previewed.
    void addFavourite();
    void removeFavourite();
    void switchPreview();
    void showFavourites(bool shown);

  private:
    /// How near, in layout units, the splitter is taken hold of from above and from below.
    static constexpr int kGripAbove = 40, kGripBelow = 20;

    // What the three lists share
    void choose(const QString& path, const QString& label);
    void chooseToPlay(const QString& address, const QString& label);
    /// Projects or plays what was chosen last. False when that is no medium.
    bool openChosen();
    void connectList(ListView& list, void (MediaBrowser::*doubleClicked)(int));
    void focusSoon(QWidget& control);
    static void popUpMenu(bool canAdd);
    static void makeMediaPathAbsolute();

    // media_browser_folder.cpp
    void connectFolder();
    void listFolder(const QString& wanted);
    void lv_1_clicked(int index);
    void lv_1_doubleclicked(int index);
    int lv_1_beginlabeledit(int index);
    bool lv_1_endlabeledit(int index, const QString& newlabel);
    void followRename(const QString& from, const QString& to);
    void pb_3_clicked();

    // media_browser_favourites.cpp
    void connectFavourites();
    void lv_favori_clicked(int index);
    void lv_favori_doubleclicked(int index);
    void lv_favori_rightclicked(int index);
    void followRenameOfFavourite(const QString& from, const QString& to);
    void favouritesChanged(const QString& error);
    static void sayNameIsTaken();

    // media_browser_search.cpp
    void connectSearch();
    void wf_klasor_analiz_tree();
    void wf_dwfiles(const QString& as_filename, const QString& as_dir);
    void wf_dwfiles_rowchange(int row);
    void cbx_hizli_dosya_arama_clicked();
    void sle_dosya_arama_modified();
    void dw_files_doubleclicked(const ListHit& hit);

    // media_browser_preview.cpp
    void connectPreviews();
    bool preview(const QString& path);
    void sayUnreadable(const QString& path);
    void project(const QString& picture);
    void p_1_clicked();
    void p_1_rbuttondown();
    QString captureName() const;

    // media_browser_layout.cpp
    int withinReach(int border, int top, int bottom) const;
    void placeSearch();

    /// The one that was to be listed last. While it is not there, is_aktif_dir is another one.
    QString wantedFolder_;
    Favourites favourites_{dw_resim_favori_liste.table()};
    Thumbnails folderPictures_{lv_1, "_t__"}, favouritePictures_{lv_favori, "_tf__"};
};
