#pragma once
#include "runtime/window/line_edit.h"
#include "runtime/window/track_bar.h"
#include "zadiz/presentation/stage.h"

/// The part of the control window that sets how the boxes look: zoom, options and flash.
class BoxOptions {
    Stage& stage;

  public:
    explicit BoxOptions(Stage& stage);

    TrackBar htb_1{&stage.panel, "htb_1", Qt::Horizontal, 10, 400};
    LineEdit sle_zoom{&stage.panel, "sle_zoom"};
    PanelOption cbx_sadecemeal{stage, "cbx_sadecemeal", "Sadece Meal", 1700};
    PanelOption cbx_winclassic{stage, "cbx_winclassic", "Windows Klasik", 1836};
    PanelOption cbx_tvlogo{stage, "cbx_tvlogo", "Sure Adı Ortala", 1904};
    PanelOption cbx_resim_oto_sigdir{stage, "cbx_resim_oto_sigdir", "Resim Oto. Sığdır", 2108,
                                     true};
    PanelOption cbx_kaydirma_cubuklari{stage, "cbx_kaydirma_cubuklari", "Kaydırma Çubukları", 2244,
                                       true};
    PanelOption cbx_ayet_oto_zoom{stage, "cbx_ayet_oto_zoom", "Ayet Oto. Sığdır", 2312};
    CommandButton pb_fx{stage, "pb_fx", "Flash"};
    PanelFrame gb_6{stage, "gb_6", "Büyütme (SHIFT ile tümüne uygular)", {27, 1536, 1180, 160}};

    bool ib_fx = false;  ///< the flash runs
    int il_sayac = 0;    ///< how far it has come; every layout sets it to 0

    /// When the control window opens.
    void open();
    /// The control window's timer: one step of the flash, on the active box.
    void tick();
    /// On the zoom bar, if it is the active box.
    void showZoomOf(const DataWindow& box);
    /// Takes the flash off a box, or with 0 off all, and fits it again.
    int wf_fx_reset(int ai_detay);
    /// The zoom at which the texts of a box would fill it, going by their length; 0 without any.
    static int wf_oto_zoom_hesapla(const DataWindow& adw);
    /// "Ayet Oto. Sığdır" is ticked, and the operator is not just setting a zoom by hand.
    bool fitsAutomatically() const { return cbx_ayet_oto_zoom.isChecked() && !ib_zoom_scroll; }
    /// Centres the heading of box 1 or not, as "Sure Adı Ortala" says.
    void alignHeading();
    /// "Sadece Meal" is ticked, and not in its third state.
    bool showsTranslationOnly() const {
        return cbx_sadecemeal.isChecked() && !cbx_sadecemeal.isThirdState();
    }

  private:
    void htb_1_moved(int scrollpos);
    void cbx_ayet_oto_zoom_clicked();
    void cbx_kaydirma_cubuklari_clicked();
    void cbx_resim_oto_sigdir_clicked();
    void cbx_sadecemeal_clicked();
    void pb_fx_clicked();

    /// Of the presentation; none while it has not been opened.
    QList<DataWindow*> boxes() const;
    void arrangeTranslation(DataWindow& box) const;

    bool ib_zoom_scroll = false;  ///< while the zoom bar's value is applied
    int flashingBox_ = 1;         ///< at the last step of the flash
};
