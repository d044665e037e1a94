/*
 * Builds the view and box controls from two tables and turns a click on them into the stage's
 * chosen view and box. The handlers write il_detaygorunum and il_detaydw and lead to wf_set(),
 * which in the control window comes back to showChoice() to mark the result. The deques grow in
 * the order of their tables, so one index serves both.
 */
#include "zadiz/presentation/views/view_selectors.h"

#include "runtime/draw/fonts.h"
#include "runtime/window/posted.h"

namespace {
/// A view's radio button lies across the upper edge of the frame around its buttons.
const struct {
    // Views 5 and 6 have no row, so an index here is not a view number: view 7 is at index 4.
    int view;
    const char *radio, *caption, *frame;
    QRect place;
} kViews[] = {
    {1, "rb_1", "Görünüm 1", "gb_1", {27, 968, 371, 340}},
    {2, "rb_2", "Görünüm 2", "gb_2", {407, 968, 371, 340}},
    {3, "rb_3", "Görünüm 3", "gb_3", {787, 968, 371, 340}},
    {4, "rb_4", "Görünüm 4", "gb_4", {1167, 968, 373, 340}},
    {7, "rb_7", "Görünüm 7", "gb_10", {27, 1316, 1180, 212}},
    {8, "rb_8", "Altyazı", "gb_9", {1216, 1316, 324, 380}},
};

QFont numberFont(bool chosen) { return fonts::pixels("Tahoma", chosen ? 24 : 15, chosen); }
}  // namespace

ViewSelectors::ViewSelectors(Stage& stage) : stage(stage) {
    addButtons();
    addViews();
    vtb_altyazi_genislik.place(1412, 1384, 110, 288);
    vtb_altyazi_genislik.setFocusPolicy(Qt::TabFocus);  // a click leaves the keyboard where it is
    // The new position is dropped here, since the layout reads it from the bar itself.
    vtb_altyazi_genislik.moved.connect([this](int) { vtb_altyazi_genislik_moved(); });
    vtb_altyazi_genislik.lineStepped.connect(this, &ViewSelectors::vtb_altyazi_genislik_moved);
    vtb_altyazi_genislik.pageStepped.connect([this] { this->stage.focusReference(); });
}

void ViewSelectors::addButtons() {
    for (const auto& [name, choice, caption, place] : view_table::buttons()) {
        // A deque leaves its elements in place when it grows at the end, so references to earlier
        // controls stay valid.
        Button& button = buttons_.emplace_back(&stage.panel, name, QString::number(caption));
        button.place(place);
        button.setFont(numberFont(false));
        button.setFocusPolicy(Qt::NoFocus);
        button.setCursor(Qt::PointingHandCursor);
        button.clicked.connect([this, choice] { choose(choice); });
    }
}

void ViewSelectors::addViews() {
    for (const auto& [view, name, caption, frame, place] : kViews) {
        RadioButton& radio = radios_.emplace_back(&stage.panel, name, caption, views_);
        // Starts 5 units inside the frame and is capped at 400: a frame of 371 gives 379, that of
        // view 7 with its 1180 gives 400.
        radio.place(place.x() + 5, place.y(), std::min(place.width() + 8, 400), 60);
        radio.setTextColour(Stage::kCaptionColour);
        radio.setFocusPolicy(Qt::NoFocus);
        radio.clicked.connect([this, view] { chooseView(view); });
        frames_.emplace_back(stage, frame, QString(), place).leaveRoomFor(radio);
    }
}

void ViewSelectors::open(int height) {
    // The maximum goes first, so that the position is in range when it is set. With a height of
    // 2100 the strip begins at 1800 and takes the lowest seventh.
    vtb_altyazi_genislik.setMaximum(height);
    vtb_altyazi_genislik.setTickInterval(height / 7);
    vtb_altyazi_genislik.setPosition(int(height - height / 7.0));
}

void ViewSelectors::choose(view_table::Choice choice) {
    // Keeps the box that is being left, because view 7 shows that many rows beside box 8: coming
    // from box 3 leaves three. Choosing 8 again must not overwrite it.
    if (choice.box == 8 && stage.il_detaydw != 8) stage.il_detaydw_sakla = stage.il_detaydw;
    stage.il_detaygorunum = choice.view;
    stage.il_detaydw = choice.box;
    stage.wf_set();
}

void ViewSelectors::chooseView(int view) {
    stage.il_detaygorunum = view;
    stage.wf_set();
    stage.applyView();
}

void ViewSelectors::vtb_altyazi_genislik_moved() {
    stage.il_detaygorunum = 8;
    post(&stage.panel, [this] { stage.wf_set(); });
    // The box is captured now, so a choice made before the posted call runs does not change which
    // box is laid out.
    post(&stage.panel, [this, box = stage.il_detaydw] { stage.wf_gorunum(8, box); });
}

void ViewSelectors::showChoice() {
    for (size_t index = 0; index < radios_.size(); ++index)
        radios_[index].setChecked(kViews[index].view == stage.il_detaygorunum);
    for (size_t index = 0; index < buttons_.size(); ++index) {
        const view_table::BoxButton& entry = view_table::buttons()[index];
        const bool chosen =
            entry.choice == view_table::Choice{stage.il_detaygorunum, stage.il_detaydw};
        buttons_[index].setFont(numberFont(chosen));
        // If no button has this pair of view and box, no number is enlarged and il_detaykutu keeps
        // its former value.
        if (chosen) stage.il_detaykutu = entry.caption;
    }
}
