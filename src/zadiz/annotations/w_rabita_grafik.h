#pragma once
#include "runtime/list/data_window.h"
#include "runtime/window/button.h"
#include "runtime/window/window.h"
#include "zadiz/annotations/verse_notes.h"

/// Draws the current verse and, in a row below, the verses that are related to it, each joined to
/// it by a line. Its button draws; the verses are labels only. No command opens it.
class w_rabita_grafik : public TheWindow<w_rabita_grafik> {
  public:
    explicit w_rabita_grafik(QWidget* parent);

    /// Draws the graph anew.
    void wf_ekle();
    /// The related verses of a row of the verse table, without those that do not exist. Gives
    /// their number, -1 for a row without links.
    int wf_rabita(int ai_row, QList<VerseNumber>& ai_return_rows) const;
    int wf_button(int ai_x, int ai_y, int ai_w, int ai_h, const QString& as_text,
                  const QString& as_name);
    int wf_line(int ai_x1, int ai_y1, int ai_x2, int ai_y2, const QString& as_name);

    Button cb_1{this, "cb_1", "none"};
    DataWindow dw_1{this, "dw_1", "d_rabita_grafik"};

  protected:
    void window_resize() override;
};
