#pragma once
#include "runtime/window/line_edit.h"
#include "runtime/window/picture_box.h"
#include "runtime/window/static_text.h"
#include "zadiz/presentation/stage.h"

/// The part of the control window that lists, previews and chooses pictures, sounds and films.
class MediaBrowser {
    Stage& stage;

  public:
    explicit MediaBrowser(Stage& stage);

    DataWindow dw_files{&stage.panel, "dw_files"};
    LineEdit sle_dosya_arama{&stage.panel, "sle_dosya_arama"};
    PictureBox p_preview{&stage.panel, "p_preview"}, p_1{&stage.panel, "p_1"};
    StaticText st_aktif_medya{&stage.panel, "st_aktif_medya"};
    PanelOption cbx_tektikresim{stage, "cbx_tektikresim", "Resim Oto. Yansıt", 2040};
    PanelOption cbx_hizli_dosya_arama{stage, "cbx_hizli_dosya_arama", "Hızlı Dosya Arama", 2380};
    CommandButton pb_3{stage, "pb_3", "Medya klasörünü yenile"},
        pb_7{stage, "pb_7", "Dosyaları Explorer'da aç"},
        pb_gorunum{stage, "pb_gorunum", "Liste görünümü"};
    PanelFrame gb_5{stage, "gb_5", "Ön izleme", {27, 124, 1513, 824}};

    bool ib_resimliste = false;  ///< a list or the file search has the keys: the shortcuts are off

    /// When the control window opens: lists the media folder and the favourites.
    void open() {}
    /// Fills the window from the lists' left edge and from `top` on. Answers with the place of the
    /// media list, over which the pick lists lie.
    QRect layOut(int top, int width, int height) { return {1559, top, width - 1559, height - top}; }
    /// The splitter between the two lists; `obj` names whose coordinates these are.
    void wf_mouse_move(int /*xpos*/, int /*ypos*/, int /*flags*/, const QString& /*obj*/) {}
    /// The file of the previewed picture; empty when there is none.
    QString previewedPicture() const { return p_1.picture(); }
    /// "Görüntü Kaydet": saves a picture of the presentation.
    void capture() {}

    // The lists' menu: what was chosen last in them is added, removed or previewed.
    void addFavourite() {}
    void removeFavourite() {}
    void switchPreview() {}
    void showFavourites(bool /*shown*/) {}
};
