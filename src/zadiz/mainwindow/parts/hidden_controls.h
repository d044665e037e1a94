/*
 * Builds a set of buttons, lists, texts and data windows on the desk's host window, each under a
 * string name equal to its member name. The controls are public, so other code can reach them,
 * while the handlers stay private. The object also refers to the sura list, the go-to boxes and
 * the search box, none of which it owns.
 */
#pragma once
#include <QProgressBar>

#include "runtime/window/scroll_bar.h"
#include "runtime/window/static_text.h"
#include "zadiz/mainwindow/desk.h"
#include "zadiz/mainwindow/parts/search_box.h"
#include "zadiz/mainwindow/parts/verse_details.h"

/// The controls that the window carries but never shows. The user reaches what they do through the
/// commands.
class HiddenControls {
    // Must stay ahead of the controls: they are initialised from desk.host, and members are
    // initialised in the order of their declaration.
    Desk& desk;
    // Const, so the handlers can read this list but cannot call what moves it: previousSura,
    // showSuraBelow and showRandomVerse are not const.
    const SuraList& suras;
    GoToBoxes& goTo;
    SearchBox& search;

  public:
    // The first four arguments are kept as references and must outlive this object; details is not
    // kept in a member.
    HiddenControls(Desk& desk, const SuraList& suras, GoToBoxes& goTo, SearchBox& search,
                   VerseDetails& details);

    // Stepping
    Button pb_8{&desk.host, "pb_8", "", "VCRFirst!", "Önceki Sure"};
    Button pb_7{&desk.host, "pb_7", "", "VCRLast!", "Sonraki Sure"};
    Button pb_6{&desk.host, "pb_6", "", "VCRPrior!", "Önceki Ayet"};
    Button pb_5{&desk.host, "pb_5", "", "VCRNext!", "Sonraki Ayet"};
    // Searching
    StaticText st_1{&desk.host, "st_1", "Ara"};
    ListBox lb_ara{&desk.host, "lb_ara"};
    Button cb_3{&desk.host, "cb_3", "û"}, cb_2{&desk.host, "cb_2", "î"},
        cb_1{&desk.host, "cb_1", "â"};
    Button pb_bul2{&desk.host, "pb_bul2", "", "find!", "Ara"};
    Button pb_aramakapat{&desk.host, "pb_aramakapat", "", "Undo!", "Ana Ekrana Dön"};
    // Other commands
    Button pb_1{&desk.host, "pb_1", "", "bookmark.gif", "Seçtiklerim"};
    Button pb_2{&desk.host, "pb_2", "", "Copy!", "Panoya Kopyala"};
    Button pb_3{&desk.host, "pb_3", "", "Print!", "Yazdır"};
    Button pb_4{&desk.host, "pb_4", "", "contact.gif", "Program Hakkında"};
    Button pb_9{&desk.host, "pb_9", "", "SizeVertical!", "Ayet Genişlet/Daralt"};
    Button pb_10{&desk.host, "pb_10", "", "Preview!", "Ayet Büyüt"};
    Button pb_11{&desk.host, "pb_11", "", "kllckety2.png", "Etiketler"};
    Button cb_5{&desk.host, "cb_5", "tefsir kaydet"}, cb_4{&desk.host, "cb_4", "none"};
    ScrollBar vsb_1{&desk.host, "vsb_1"};
    // What is printed
    DataWindow dw_ayet_detay_print{&desk.host, "dw_ayet_detay_print", "d_ayet_detay"};
    DataWindow dw_zadiz_print{&desk.host, "dw_zadiz_print", "d_zadiz_print"};
    // Lists and displays
    DataWindow dw_ayet_numaralari{&desk.host, "dw_ayet_numaralari", "d_ayet_numaralar_ana"};
    DataWindow dw_sure_ayet{&desk.host, "dw_sure_ayet", "d_sure_ayet"};
    DataWindow dw_db{&desk.host, "dw_db", "dd_database"};
    PictureBox p_ikon{&desk.host, "p_ikon", "zoretmini.png"};
    StaticText st_yuzde{&desk.host, "st_yuzde"};
    Control<QProgressBar> hpb_1{&desk.host, "hpb_1"};

    int wf_ayet_no_doldur() { return 0; }  ///< has no effect

  private:
    void stepByGoTo(const DataWindow& list, int row);
    void stepVerse(int step);
    void stepSura(int step);
    void appendLetter(const QString& letter);
    void lb_ara_selectionchanged(int index);
    void pb_bul2_clicked();
    void pb_aramakapat_clicked();
    void dw_ayet_numaralari_clicked(const ListHit&);
    void pb_4_clicked();
    void pb_3_clicked();
    void pb_2_clicked();
    void cb_4_clicked();
    void cb_5_clicked();
};
