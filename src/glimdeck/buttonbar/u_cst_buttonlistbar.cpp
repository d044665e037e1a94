#include "glimdeck/buttonbar/u_cst_buttonlistbar.h"

#include "runtime/draw/colours.h"

namespace {
/// Far beyond any screen, and small enough for the heights of all buttons to be added up.
constexpr int kLargestSize = 32767;

using colours::rgb;
constexpr quint32 kWhite = rgb(255, 255, 255), kGrey = rgb(128, 128, 128);
constexpr quint32 kClassicHover = rgb(182, 189, 210);
constexpr Themed::Slot colourTable[] = {
    // name, blue, silver, olive, classic, default
    {"BORDER", rgb(108, 138, 181), rgb(112, 111, 145), rgb(99, 122, 68), kGrey},
    {"ITEMBORDER", rgb(4, 56, 148), rgb(112, 111, 145), rgb(99, 122, 68), kGrey},
    {"HOVER1", rgb(255, 255, 220), rgb(255, 255, 220), rgb(255, 255, 220), kClassicHover, kWhite},
    {"HOVER2", rgb(247, 192, 91), rgb(247, 192, 91), rgb(247, 192, 91), kClassicHover, kWhite},
    {"BACKGROUND1", rgb(122, 161, 230), rgb(196, 200, 212), rgb(204, 217, 173), kWhite},
    {"BACKGROUND2", rgb(99, 117, 214), rgb(177, 179, 200), rgb(165, 189, 132), kWhite},
    {"HOVERSELECTED1", rgb(232, 127, 8), rgb(232, 127, 8), rgb(232, 127, 8), rgb(133, 146, 181)},
    {"HOVERSELECTED2", rgb(247, 219, 124), rgb(247, 219, 124), rgb(247, 219, 124),
     rgb(133, 146, 181)},
    {"SELECTED1", rgb(247, 219, 124), rgb(251, 230, 148), rgb(251, 230, 148), rgb(212, 213, 216)},
    {"SELECTED2", rgb(238, 150, 21), rgb(238, 150, 21), rgb(238, 150, 21), rgb(212, 213, 216)},
    {"ITEMTEXT", 0, 0, 0, 0},
    ScrollBand::kFill,
    ScrollBand::kBorder,
    ScrollBand::kHoverFill,
    ScrollBand::kHoverBorder,
};
}  // namespace

u_cst_buttonlistbar::u_cst_buttonlistbar(QWidget* parent, const char* name)
    : ThemedPart(parent, name), Themed(this, colourTable) {
    of_setparent(this);
    place(0, 0, 599, 596);
}

// A band that goes from under the pointer would have Qt enter what is left of the bar.
u_cst_buttonlistbar::~u_cst_buttonlistbar() { setEnabled(false); }

const buttons& u_cst_buttonlistbar::button(int number) const {
    static const buttons none;
    return exists(number) ? ist_buttons[number - 1] : none;
}

int u_cst_buttonlistbar::of_additem(const QString& as_text, const QString& as_image) {
    ist_buttons.push_back(
        {.as_text = as_text, .al_image = of_addimage(as_image), .ab_enabled = true});
    return layoutChanged();
}

int u_cst_buttonlistbar::of_addimage(const QString& as_image) {
    images_.emplace_back(as_image);
    chooseImageList();
    return int(images_.size());
}

int u_cst_buttonlistbar::of_setsize(int ai_size) {
    il_currentsize = std::clamp(ai_size, -kLargestSize, kLargestSize);
    chooseImageList();
    return layoutChanged();
}

void u_cst_buttonlistbar::chooseImageList() {
    for (const Size size : {small, medium, large, xlarge}) {
        if (size == il_currentsize && !images_.empty()) il_imagelist = size;
    }
}

int u_cst_buttonlistbar::of_settheme(quint32 al_color) {
    il_currenttheme = al_color;
    return layoutChanged();
}

void u_cst_buttonlistbar::draw(const DeviceContext&) {
    drawBackground("BACKGROUND1", "BACKGROUND2", "BORDER");
    // The rest of the layout shows and hides the bands, which has to wait until painting is over.
    if (ib_dirty) stackButtons();
    in_gradient.of_drawbuttons(this, ist_buttons, of_getcolor("ITEMBORDER"),
                               {images_, il_imagelist}, ib_boldselected, il_currentsize, height());
}
