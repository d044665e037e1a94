/*
 * Supplies a caption band with two colours, from a theme's row in the table or from a pair set by
 * hand. of_getcolor() is where both meet: while ownColours_ holds a pair it answers for HEADER1
 * and HEADER2, and every other name goes to the theme. Choosing a theme drops the pair.
 */
#include "glimdeck/u_cst_xpheader.h"

#include "runtime/draw/colours.h"
#include "runtime/text.h"

namespace {
using colours::rgb;
constexpr quint32 kGrey = rgb(128, 128, 128);
constexpr quint32 kShadow = colours::code(colours::System::ButtonShadow);
constexpr Themed::Slot colourTable[] = {
    // name, blue, silver, olive, classic, default
    {"HEADER1", rgb(89, 135, 214), rgb(168, 167, 191), rgb(175, 192, 130), kGrey, kShadow},
    {"HEADER2", rgb(4, 56, 148), rgb(112, 111, 145), rgb(99, 122, 68), kGrey, kShadow},
};
}  // namespace

u_cst_xpheader::u_cst_xpheader(QWidget* parent, const char* name)
    : CaptionBand(parent, name), Themed(this, colourTable) {
    of_setparent(this);
    of_settheme(il_currenttheme);
    layOut();
}

int u_cst_xpheader::of_settheme(quint32 al_theme) {
    // Must go before HEADER2 is read below, or the frame would take the second own colour instead
    // of the theme's.
    ownColours_.reset();
    Themed::of_settheme(al_theme);
    if (al_theme == blue || al_theme == silver || al_theme == olive || al_theme == classic)
        il_bordercolor = of_getcolor("HEADER2");
    return 1;
}

int u_cst_xpheader::of_setcolor(quint32 al_gradient1, quint32 al_gradient2) {
    // Comes first because it clears ownColours_; the other way round the new pair would be lost at
    // once.
    of_settheme(default_);
    ownColours_ = Shades{al_gradient1, al_gradient2};
    return 1;
}

quint32 u_cst_xpheader::of_getcolor(const QString& as_color) const {
    if (ownColours_ && upperText(as_color) == "HEADER1") return ownColours_->first;
    if (ownColours_ && upperText(as_color) == "HEADER2") return ownColours_->second;
    return Themed::of_getcolor(as_color);
}

int u_cst_xpheader::of_setstyle(int ai_style) {
    il_currentstyle = ai_style;
    setRedraw(true);
    return 1;
}

int u_cst_xpheader::of_setshadowtext(bool ab_switch) {
    ib_shadowtext = ab_switch;
    setRedraw(true);
    return 1;
}

void u_cst_xpheader::draw(const DeviceContext& hdc) {
    CaptionBand::draw(hdc);
    paint.raise(hdc);
}
