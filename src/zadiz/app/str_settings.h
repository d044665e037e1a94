#pragma once
#include <QString>

/// The user's preferences and the last reading position. Every field is a text, kept in "zadiz.ini"
/// under its own name; whoever uses a number, a colour or a flag converts it there.
struct str_settings {
    QString otomatik_detaya_yansit;
    QString detay_arka_plan;
    QString detay_arka_plan_resim;
    QString detay_arapca_yazi;
    QString detay_arka_plan_renk;
    QString zoom;
    QString detay_ayet_bilgi;
    QString son_okunan_ayet;
    QString son_okunan_sure;
    QString detay_windowed_zoom;
    QString detay_maximized_zoom;
    QString media_path;
    QString detay_brush_mode;
    QString detay_latince_renk;
    QString detay_meal_renk;
    QString detay_arka_plan_resim_seffaf;
    QString zoom2;
    QString zoom3;
    QString zoom4;
    QString zoom5;
    QString zoom6;
    QString zoom7;
    QString zoom8;
    QString detay_sure_renk;
    QString detay_ekran_yazi_renk;
    QString tektık_ayetgoster;
    QString windows_klasik_gorunum;
    QString tektık_resimgoster;
    QString ana_zoom;
    QString sure_width;
    QString sure_height;
    QString detay_ekran_bilgi_yazi_renk;
    QString detay_yazi_tipi;
    QString tv_logo;
    QString okuma_dili;
    QString velu_tv_url;
    QString velu_tv_en_url;
    QString sorvinal_url;
    QString medya_liste_yazi_boyutu;
    QString medya_liste_yazi_bold;
    QString detay_ayet_oto_sigdir;
    QString detay_tefsir_yazi;
    QString video_uyari_mesaji;
    QString sunum_buyuk_ikon;
    QString detay_ekran_goruntuleri;
    QString otomatik_isimlendirme;
};

/// Fills gstr_settings from "zadiz.ini"; a missing key takes its default.
int f_settings();
/// Writes gstr_settings back, all at once, and leaves every other key of the file alone. Answers -1
/// and tells the user when it could not.
int f_settings_kaydet();
