#pragma once
#include <QString>
#include <array>
#include <memory>

#include "zadiz/app/str_settings.h"

class DataWindow;
class Table;

/// What the whole program shares. All of it is read and written on the one user-interface thread.

// The current verse: the current row of the main window's verse table, published by
// w_main::wf_ayet_change().
extern int ii_aktif_sure_no, ii_aktif_ayet_no;
extern QString is_aktif_sure;   ///< the sura's name
extern QString is_aktif_ayet;   ///< translation
extern QString is_aktif_ayet2;  ///< transliteration
/// What the text is labelled with: its translator in a comparison, its tag in the tag-group view.
extern QString is_aktif_aciklama;

extern QString gs_appdir;  ///< the program folder
/// "dederev.csv" in it; empty when that is damaged and must not be replaced.
extern QString is_aktif_db_file;
extern QString gs_filter;       ///< what the verse table shows
extern DataWindow* id_aktifdw;  ///< the active verse list: the main window's verse table
extern bool ib_loading;         ///< rows change by the thousand: row-change handlers stay idle
extern bool gb_kapat;           ///< the program is closing
/// "w_main" or "w_ayet_detay_kontrol", whichever came to the front last.
extern QString gs_aktif_window;
extern QString gs_tasi;  ///< what a dialog hands back to the window that opened it

// Versions
extern const QString gs_versiyon;        ///< of the program
extern int gl_web_guncelleme_versiyonu;  ///< of the texts: the last correction that they hold
extern int gl_yama_versiyon;             ///< the last patch

extern str_settings gstr_settings;

// Translations and word meanings
extern std::shared_ptr<Table> gds_mealler;  ///< null until the first comparison
extern int gl_meal_kiyas_last_row;          ///< the verse row that the comparison was started from
extern std::array<QString, 115> gs_kelimeler_sure;  ///< from 1: the word-meaning file of each sura

// Recitation and slide show
extern bool gb_ses;                    ///< the sound is on
extern QString gs_last_played;         ///< the file, also when it was only measured
extern int gl_last_played_length;      ///< milliseconds
extern bool gb_ekran_koruyucu;         ///< a slide show is running
extern QString gs_ekran_koruyucu_tip;  ///< "R" random, "S" in sura order

// Presentation
extern int gl_detay_gorunum;         ///< the view
extern DataWindow* gdw_aktif_detay;  ///< the active box
extern int gi_aktif_video;           ///< the active player, 1 or 2
