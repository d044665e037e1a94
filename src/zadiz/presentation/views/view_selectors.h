#pragma once
#include <deque>

#include "runtime/window/track_bar.h"
#include "zadiz/presentation/stage.h"
#include "zadiz/presentation/views/view_table.h"

/// The part of the control window that chooses view and box. A view's radio button lays the
/// presentation out at once, and so does the subtitle bar; a box's button only chooses.
class ViewSelectors {
    Stage& stage;

  public:
    explicit ViewSelectors(Stage& stage);

    /// Its position is the distance of the subtitle strip from the top of the presentation. Only
    /// the operator moves it: when the window's height changes, so does that of the strip.
    TrackBar vtb_altyazi_genislik{&stage.panel, "vtb_altyazi_genislik", Qt::Vertical, 0, 500};

    /// When the control window opens, with the height of the presentation.
    void open(int height);
    /// What a box's button does.
    void choose(view_table::Choice choice);
    /// Checks the chosen view's radio button and enlarges the chosen box's number.
    void showChoice();

  private:
    void addButtons();
    void addViews();
    void chooseView(int view);
    void vtb_altyazi_genislik_moved();

    RadioSet views_;
    // In the order of their tables.
    std::deque<Button> buttons_;
    std::deque<RadioButton> radios_;
    std::deque<PanelFrame> frames_;
};
