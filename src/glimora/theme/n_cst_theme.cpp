/*
 * Sorts the system into one of a few Windows versions, reads the visual style through a Desktop,
 * and mixes colours channel by channel. The version comes first: the constructor works it out
 * before anything else, and of_isappthemed() and of_setwindowtheme() have no effect unless it came
 * out as windowsxp. The colour functions are static and share no state with the rest.
 */
#include "glimora/theme/n_cst_theme.h"

#include "runtime/draw/colours.h"

namespace {
const Desktop& ownDesktop() {
    // Built on first use and kept until the program ends, so it outlives an ordinary service that
    // refers to it.
    static const Desktop desktop;
    return desktop;
}

/// Rounded to nearest; no argument here is negative.
int muldiv(int number, int numerator, int denominator) {
    // Adding half the denominator before the division rounds a half upwards: muldiv(5, 7, 10) is
    // (35 + 5) / 10 = 4.
    return (number * numerator + denominator / 2) / denominator;
}

/// A colour made of channels that each come from the same channel of the given ones.
template <class Channel, class... Colours>
quint32 eachChannel(Channel channel, Colours... colours) {
    // The top byte of the given colours is ignored, so a code of a system colour has to be
    // resolved before it comes here. The clamp keeps a result beyond 0 to 255 from spilling into
    // the next channel.
    const auto at = [&](int shift) {
        return std::clamp(channel(int(colours >> shift & 0xff)...), 0, 255);
    };
    return colours::rgb(at(0), at(8), at(16));
}
}  // namespace

n_cst_theme::n_cst_theme() : n_cst_theme(ownDesktop()) {}

n_cst_theme::n_cst_theme(const Desktop& desktop) : desktop_(desktop) {
    of_setwindowsversion();
    if (of_iswindowsxp()) of_setcurrenttheme();
}

void n_cst_theme::of_setwindowsversion() {
    const int major = desktop_.majorVersion(), minor = desktop_.minorVersion();
    ii_windowsversion = windowselse;
    if (desktop_.isNtFamily()) {
        // 5.0 is windows2000 and 5.1 is windowsxp, while 5.2 stays windowselse. Any other major
        // number, 10 for instance, counts as windowsnt.
        if (major != 5)
            ii_windowsversion = windowsnt;
        else if (minor <= 1)
            ii_windowsversion = minor == 0 ? windows2000 : windowsxp;
        return;
    }
    // Outside the NT family the minor number alone decides; one that is not listed leaves
    // windowselse.
    switch (minor) {
        case 0:
        case 3:
            ii_windowsversion = windows95;
            break;
        case 1:
            ii_windowsversion = windows31;
            break;
        case 10:
            ii_windowsversion = windows98;
            break;
        case 90:
            ii_windowsversion = windowsme;
            break;
    }
}

bool n_cst_theme::of_isappthemed() const {
    return of_iswindowsxp() && desktop_.isStyleActive() && desktop_.isStyleApplied();
}

quint32 n_cst_theme::of_opentheme(const QString& as_classlist) const {
    return desktop_.openStyle(as_classlist);
}

void n_cst_theme::closethemedata(quint32 style) const { desktop_.closeStyle(style); }

quint32 n_cst_theme::of_getcolor(int ai_partid, int ai_stateid, int ai_propid) const {
    const quint32 style = of_opentheme("Window");
    // A result of 0 can thus mean either no style or the colour black.
    if (style == 0) return 0;
    const quint32 colour = desktop_.styleColour(style, ai_partid, ai_stateid, ai_propid);
    desktop_.closeStyle(style);
    return colour;
}

void n_cst_theme::of_setcurrenttheme() { is_currentthemename = desktop_.styleFile(); }

void n_cst_theme::of_setwindowtheme(QWidget* aul_handle, const QString& as_subappname,
                                    const QString& as_subidlist) {
    if (!of_iswindowsxp()) return;
    // Reads the file name again before the window's style is set, so that of_getcurrenttheme() is
    // up to date.
    if (of_isappthemed()) of_setcurrenttheme();
    desktop_.setStyle(aul_handle, as_subappname, as_subidlist);
}

quint32 n_cst_theme::of_lightencolor(int al_scale, quint32 al_color) {
    // Adds a share of the distance to white: channel 100 at scale 128 gains muldiv(155, 128, 255)
    // = 78 and becomes 178.
    return eachChannel([&](int c) { return c + muldiv(255 - c, al_scale, 255); }, al_color);
}

quint32 n_cst_theme::of_darkencolor(int al_scale, quint32 al_color) {
    return eachChannel([&](int c) { return muldiv(c, 255 - al_scale, 255); }, al_color);
}

quint32 n_cst_theme::of_midcolor(quint32 al_color1, quint32 al_color2) {
    // The two parts are rounded separately, so white with white gives 179 + 77 = 256, which the
    // clamp brings back to 255.
    return eachChannel([](int a, int b) { return muldiv(7, a, 10) + muldiv(3, b, 10); }, al_color1,
                       al_color2);
}

quint32 n_cst_theme::of_darkencolorxp(quint32 al_color) {
    return eachChannel([](int c) { return muldiv(c, 7, 10); }, al_color);
}

quint32 n_cst_theme::of_lightencolor(double ad_factor, quint32 al_color) {
    // The type of the first argument picks the overload: 1.0 gives white here, whereas an int 1 is
    // one step of 255. Channel 100 at 0.5 comes to 177.5 and is cut to 177.
    return eachChannel([&](int c) { return int(ad_factor * (255 - c) + c); }, al_color);
}
