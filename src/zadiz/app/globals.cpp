/*
 * Gives the program's shared variables their starting values: sura 0 and verse 1 as the current
 * verse, no active list or detail box, no translations table, and a detail view and video player
 * that both start as number 1.
 */
#include "zadiz/app/globals.h"

int ii_aktif_sure_no = 0, ii_aktif_ayet_no = 1;
QString is_aktif_sure, is_aktif_ayet, is_aktif_ayet2, is_aktif_aciklama;

QString gs_appdir, is_aktif_db_file, gs_filter;
DataWindow* id_aktifdw = nullptr;
bool ib_loading = false, gb_kapat = false;
QString gs_aktif_window, gs_tasi;

const QString gs_versiyon = QStringLiteral("2.9.4");
int gl_web_guncelleme_versiyonu = 0, gl_yama_versiyon = 0;

str_settings gstr_settings;

std::shared_ptr<Table> gds_mealler;
int gl_meal_kiyas_last_row = 0;
// With 115 elements, sura numbers 1 to 114 index the array directly and element 0 stays spare.
std::array<QString, 115> gs_kelimeler_sure;

bool gb_ses = false, gb_ekran_koruyucu = false;
QString gs_last_played, gs_ekran_koruyucu_tip;
int gl_last_played_length = 0;

int gl_detay_gorunum = 1, gi_aktif_video = 1;
DataWindow* gdw_aktif_detay = nullptr;
