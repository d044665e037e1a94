#pragma once
#include "runtime/window/button.h"
#include "runtime/window/check_box.h"
#include "runtime/window/window.h"

/// Clears the user's notes on all verses, of the kinds that are ticked. Like any change of notes,
/// this reaches the disk a moment later.
class w_silme : public TheWindow<w_silme> {
  public:
    explicit w_silme(QWidget* parent);

    Button cb_1{this, "cb_1", "Sil"};
    CheckBox cbx_3{this, "cbx_3", "Seçtiklerim"}, cbx_2{this, "cbx_2", "Ayet Etiketleri"},
        cbx_1{this, "cbx_1", "İlgili Ayetler"};

  private:
    void cb_1_clicked();
    void clearTickedNotes();
    QString reloadVerses();
};
