#pragma once
#include "runtime/window/button.h"
#include "runtime/window/check_box.h"
#include "runtime/window/group_box.h"
#include "runtime/window/picture_box.h"
#include "runtime/window/radio_button.h"
#include "runtime/window/window.h"
#include "zadiz/mainwindow/kept_verse.h"

class QPrinter;

/// "Yazdır": prints the current verse's commentary, its card, or the verse list as it is shown. The
/// card and the list go through two hidden lists of the main window, which hold copies. No choice
/// outlives the dialog.
class w_yazdir : public TheWindow<w_yazdir> {
    RadioSet modes_, backgrounds_;

  public:
    explicit w_yazdir(QWidget* parent);

    /// Gives the card and the list the chosen fields and background, whichever is printed.
    void wf_set();

    RadioButton rb_2{this, "rb_2", "Ayet Listesi Yazdır", modes_},
        rb_1{this, "rb_1", "Ayet Detayı Yazdır", modes_},
        rb_tefsir{this, "rb_tefsir", "Ayet Tefsiri Yazdır", modes_};
    PictureBox p_1{this, "p_1", "EditDataFreeform!"}, p_2{this, "p_2", "Tab!"},
        p_3{this, "p_3", "Tab!"};
    CheckBox cbx_bilgi{this, "cbx_bilgi", "Ayet Bilgi"}, cbx_3{this, "cbx_3", "Türkçe Metin"},
        cbx_2{this, "cbx_2", "Arapça Latin Harfleri"}, cbx_1{this, "cbx_1", "Orjinal Arapça Metin"},
        cbx_kelime_meal{this, "cbx_kelime_meal", "Kelime Meali"};
    RadioButton rb_4{this, "rb_4", "Beyaz", backgrounds_},
        rb_3{this, "rb_3", "Renkli", backgrounds_};
    Button cb_1{this, "cb_1", "Yazdır"}, cb_2{this, "cb_2", "İptal"};
    GroupBox gb_1{this, "gb_1", "Yazdırılacak Alanlar"}, gb_2{this, "gb_2", "Zemin Rengi"};

  private:
    void placeControls();
    void enableOptions();
    void cb_1_clicked();
    // Each gives an error text.
    QString printCommentary(QPrinter& printer);
    QString printList(QPrinter& printer);
    QString printCard(QPrinter& printer);

    const KeptVerse verse_;
};
