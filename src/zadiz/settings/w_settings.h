#pragma once
#include "runtime/window/button.h"
#include "runtime/window/check_box.h"
#include "runtime/window/drop_down_list.h"
#include "runtime/window/edit_mask.h"
#include "runtime/window/group_box.h"
#include "runtime/window/static_text.h"
#include "runtime/window/track_bar.h"
#include "runtime/window/window.h"
#include "zadiz/app/globals.h"

/// "Ayarlar": the look of the presentation, the program's folders and its switches.
///
/// It works on gstr_settings itself, not on a copy. The colours and the transparency are written
/// there as soon as they change, and "İptal" does not take them back; all else waits for "Uygula"
/// or "Tamam", which also save the settings and show them in the presentation.
class w_settings : public TheWindow<w_settings> {
  public:
    explicit w_settings(QWidget* parent);

    /// Writes the controls into the settings and saves them.
    void wf_set();

    // Controls. The first one lies in front.
    CheckBox cbx_9{this, "cbx_9", "EkranGörüntüleri Otomatik isimlendirme"},
        cbx_8{this, "cbx_8", "Sunum Ekranında Büyük İkon Kullan"},  // never shown
        cbx_7{this, "cbx_7", "Video Uyarı Mesajı"},
        cbx_6{this, "cbx_6", "Ayet Detay Tefsir Gözüksün"},
        cbx_4{this, "cbx_4", "Ayet Detay Bilgileri Gözüksün"},
        cbx_3{this, "cbx_3", "Ayet Detay Arapça Hat Gözüksün"},
        cbx_5{this, "cbx_5", "Ayet Detay Arka Plan Gölgelendirme"},
        cbx_2{this, "cbx_2", "Ayet Detay Arka Plan Resmi Gözüksün"},
        cbx_1{this, "cbx_1", "Değişen Ayeti ,Ayet Detay Ekranına Otomatik Yansıt"};

    StaticText st_6{this, "st_6", "Ayet Detay Arka Plan Rengi"},
        st_15{this, "st_15", "Ayet Detay Latince Orjinal Metin Rengi"},
        st_17{this, "st_17", "Ayet Detay Türkçe Metin Rengi"},
        st_18{this, "st_18", "Ayet Detay Sure Adı Rengi"},
        st_21{this, "st_21", "Ayet Detay Ekran Yazı Rengi"},
        st_22{this, "st_22", "Ayet Detay Bilgi Yazı Rengi"};
    StaticText st_7{this, "st_7"}, st_14{this, "st_14"}, st_16{this, "st_16"}, st_19{this, "st_19"},
        st_20{this, "st_20"}, st_23{this, "st_23"};
    /// The eight digits limit typing only: the colour dialog may answer with ten.
    struct ColourEdit : EditMask {
        ColourEdit(QWidget* parent, const char* name) : EditMask(parent, name, 8, Stay) {}
    } em_renk{this, "em_renk"}, em_renk2{this, "em_renk2"}, em_renk3{this, "em_renk3"},
        em_renk4{this, "em_renk4"}, em_renk5{this, "em_renk5"}, em_renk6{this, "em_renk6"};

    LineEdit sle_medya_klasor{this, "sle_medya_klasor"},
        sle_arka_plan_resmi{this, "sle_arka_plan_resmi"},
        sle_ekran_goruntuleri{this, "sle_ekran_goruntuleri"};
    Button cb_1{this, "cb_1", "..."}, cb_4{this, "cb_4", "..."}, cb_7{this, "cb_7", "..."};

    TrackBar htb_5{this, "htb_5", Qt::Horizontal, 0, 100};
    LineEdit sle_zoom{this, "sle_zoom"};  ///< the transparency as a number
    StaticText st_24{this, "st_24", "Ayet Detay Yazı Tipi"};
    DropDownList ddlb_fonts{this, "ddlb_fonts"};

    Button cb_6{this, "cb_6", "OCX Register"}, cb_5{this, "cb_5", "İptal"},
        cb_2{this, "cb_2", "Uygula"}, cb_3{this, "cb_3", "Tamam"};
    GroupBox gb_1{this, "gb_1", "Medya Klasörü"}, gb_2{this, "gb_2", "Arka Plan Resmi"},
        gb_3{this, "gb_3", "Ekran Görüntüleri Klasörü"},
        gb_6{this, "gb_6", "Arka Plan Resmi Şeffaflık Oranı"};

  protected:
    void window_open() override;

  private:
    /// Any text but "0" ticks its box.
    struct Switch {
        CheckBox& box;
        int y;
        QString& setting;
        const char* on = "1";
    };
    struct Colour {
        StaticText &label, &swatch;
        EditMask& edit;
        QString& setting;

        /// Puts a colour into setting, swatch and edit.
        void take(const QString& text) const;
    };
    struct Path {
        GroupBox& frame;
        LineEdit& edit;
        Button& browse;
        QString& setting;
        QString (*choose)();  ///< empty when the user gives up
    };
    static QString chooseFolder();
    static QString choosePicture();

    void buildSwitches();
    void buildColours();
    void buildPaths();
    void buildTransparency();
    void buildFontList();
    void buildButtons();
    void swatch_clicked(const Colour& colour);
    void htb_5_moved(int scrollpos);
    void sle_zoom_modified();
    void apply();

    const Switch switches_[9] = {
        {cbx_1, 24, gstr_settings.otomatik_detaya_yansit},
        {cbx_2, 88, gstr_settings.detay_arka_plan},
        {cbx_5, 152, gstr_settings.detay_brush_mode, "2"},
        {cbx_3, 216, gstr_settings.detay_arapca_yazi},
        {cbx_4, 280, gstr_settings.detay_ayet_bilgi},
        {cbx_6, 344, gstr_settings.detay_tefsir_yazi},
        {cbx_7, 408, gstr_settings.video_uyari_mesaji},
        {cbx_8, 472, gstr_settings.sunum_buyuk_ikon},
        {cbx_9, 1884, gstr_settings.otomatik_isimlendirme},
    };
    const Colour colours_[6] = {
        {st_6, st_7, em_renk, gstr_settings.detay_arka_plan_renk},
        {st_15, st_14, em_renk2, gstr_settings.detay_latince_renk},
        {st_17, st_16, em_renk3, gstr_settings.detay_meal_renk},
        {st_18, st_19, em_renk4, gstr_settings.detay_sure_renk},
        {st_21, st_20, em_renk5, gstr_settings.detay_ekran_yazi_renk},
        {st_22, st_23, em_renk6, gstr_settings.detay_ekran_bilgi_yazi_renk},
    };
    const Path paths_[3] = {
        {gb_1, sle_medya_klasor, cb_1, gstr_settings.media_path, chooseFolder},
        {gb_2, sle_arka_plan_resmi, cb_4, gstr_settings.detay_arka_plan_resim, choosePicture},
        {gb_3, sle_ekran_goruntuleri, cb_7, gstr_settings.detay_ekran_goruntuleri, chooseFolder},
    };
};
