#pragma once
#include "runtime/list/data_window.h"
#include "runtime/window/group_box.h"
#include "runtime/window/horizontal_scroll_bar.h"
#include "runtime/window/spin_edit.h"
#include "runtime/window/static_text.h"

/// Lets the user choose one colour: by its red, green and blue, by its number, or from a grid of
/// swatches. The colour is the background of the preview. A code for a system colour stays as it
/// is, and shows as a blue above 255, until the user changes a channel.
class u_colour_picker : public Control<QWidget> {
  public:
    /// Starts with the background colour of the presentation.
    u_colour_picker(QWidget* parent, const char* name);

    quint32 uf_get_long() const { return st_colour.background(); }
    /// Shows a colour in the channels and the preview. The number field, in which the user may be
    /// typing it, is left alone.
    void uf_set_long(quint32 al_colour);
    /// Shows it in the number field too.
    void showColour(quint32 colour);
    /// Composes the colour from the edits of the channels.
    void uf_newcolour();

    /// A double click in the grid, whose first click has chosen the colour.
    Event<void()> ue_stddblclk{this, "ue_stddblclk"};

    static constexpr int kFull = 255;  ///< of a channel
    SpinEdit sle_longcolorvalue{this, "sle_longcolorvalue", 10, colours::Desktop, EditMask::Stay};
    StaticText st_1{this, "st_1", "Değer"};
    DataWindow dw_std{this, "dw_std", "d_colour_picker"};
    StaticText st_colour{this, "st_colour"};
    StaticText st_2{this, "st_2", "Kırmızı"}, st_3{this, "st_3", "Yeşil"},
        st_4{this, "st_4", "Mavi"};
    HorizontalScrollBar hsb_red{this, "hsb_red", kFull}, hsb_green{this, "hsb_green", kFull},
        hsb_blue{this, "hsb_blue", kFull};
    SpinEdit em_red{this, "em_red", 3, kFull, EditMask::Stay},
        em_green{this, "em_green", 3, kFull, EditMask::Stay},
        em_blue{this, "em_blue", 3, kFull, EditMask::Stay};
    GroupBox gb_1{this, "gb_1", "Tanımlı Renkler"}, gb_2{this, "gb_2"};

  private:
    struct Channel {
        StaticText& label;
        HorizontalScrollBar& bar;
        SpinEdit& edit;
        quint32 labelColour;

        void show(int value) const;
        int typed() const { return std::min(edit.text().toInt(), kFull); }
    };
    void placeChannel(const Channel& channel, int y);
    void connectChannel(const Channel& channel);
    void dw_std_clicked(const ListHit& hit);

    const Channel red_{st_2, hsb_red, em_red, colours::rgb(255, 0, 0)},
        green_{st_3, hsb_green, em_green, colours::rgb(0, 128, 0)},
        blue_{st_4, hsb_blue, em_blue, colours::rgb(0, 0, 128)};
};
