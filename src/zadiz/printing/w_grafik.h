#pragma once
#include "runtime/window/chart.h"
#include "runtime/window/window.h"

/// "Grafik": the main window's sura list as a chart, which is the verses of each sura, or the hits
/// of a search. A click switches between columns and a line.
class w_grafik : public TheWindow<w_grafik> {
  public:
    explicit w_grafik(QWidget* parent);

    /// Fills the chart anew from the sura list as it is shown.
    int wf_grafik();

    Chart gr_1{this, "gr_1"};

  protected:
    void window_open() override;
    void window_resize() override { gr_1.place(0, 0, outerWidth(), outerHeight() - 100); }
    void window_show() override;
};
