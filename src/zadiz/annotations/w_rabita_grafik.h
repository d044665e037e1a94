#pragma once
#include "runtime/list/data_window.h"
#include "runtime/window/button.h"
#include "runtime/window/window.h"
#include "zadiz/annotations/verse_notes.h"

/// Draws the current verse and, in a row below, the verses that are related to it, each joined to
/// it by a line. Its button draws; the verses are labels only.
class w_rabita_grafik : public TheWindow<w_rabita_grafik> {
  public:
    explicit w_rabita_grafik(QWidget* parent);

    Button cb_1{this, "cb_1", "none"};
    DataWindow dw_1{this, "dw_1", "d_rabita_grafik"};

  protected:
    void window_resize() override;

  private:
    void wf_ekle();
    void addVerse(VerseNumber verse, int x, int y);
    void addLine(int x1, int y1, int x2, int y2);

    int objects_ = 0;  ///< drawn since the window opened, which gives each a name of its own
};
