/*
 * Turns slot names into colours under the current theme number. Setting a theme stores a number
 * and asks the control to redraw; the parts then call of_getcolor() as they paint, and it searches
 * the table anew at each call. No colour is cached, so a change of theme needs no other notice.
 */
#include "glimora/theme/themed.h"

#include "runtime/draw/colours.h"
#include "runtime/text.h"

namespace {
quint32 colourOf(const Themed::Slot& slot, quint32 theme) {
    switch (theme) {
        case Themed::blue:
            return slot.blue;
        case Themed::silver:
            return slot.silver;
        case Themed::olive:
            return slot.olive;
        case Themed::classic:
            return slot.classic;
        case Themed::default_:
            // A 0 in this column means that no colour was given, so the slot takes Classic's.
            return slot.default_ ? slot.default_ : slot.classic;
    }
    return 0;
}
}  // namespace

int Themed::of_settheme(const QString& as_color) {
    static constexpr struct {
        const char* name;
        Theme theme;
    } themes[] = {{"BLUE", blue}, {"SILVER", silver}, {"OLIVE", olive}, {"DEFAULT", default_}};

    const QString name = upperText(as_color);
    for (const auto& entry : themes) {
        if (name == QLatin1String(entry.name)) return of_settheme(entry.theme);
    }
    // "Classic" needs no entry of its own, because it ends here with the unknown names. Both calls
    // go to the virtual overload, so a control that overrides it also sees themes set by name.
    return of_settheme(classic);
}

int Themed::of_settheme(quint32 al_color) {
    il_currenttheme = al_color;
    control_->setRedraw(true);
    return 1;
}

quint32 Themed::of_getcolor(const QString& as_color) const {
    // Only the wanted name is put in upper case, so the names in the table must be written that
    // way to be found. The first match wins.
    const QString name = upperText(as_color);
    for (const Slot& slot : table_) {
        if (name == QLatin1String(slot.name))
            return colours::fromQt(colours::resolve(colourOf(slot, il_currenttheme)));
    }
    return 0;
}

Themed::Shades Themed::shadesFor(bool selected, bool hovered) const {
    const QString slot = selected  ? hovered ? "HOVERSELECTED" : "SELECTED"
                         : hovered ? "HOVER"
                                   : "BACKCOLOR";
    return {of_getcolor(slot + '1'), of_getcolor(slot + '2')};
}

Themed::Theme Themed::firstTheme(const n_cst_theme& theme) {
    if (!theme.of_isappthemed()) return classic;
    constexpr int caption = 1, active = 1, fillColourHint = 3821;
    // The caption's fill colour has to match exactly. Any other value, including the 0 for no
    // style, ends as Classic. With the default argument the plain Desktop reports no active style,
    // so the answer is Classic before this point.
    switch (theme.of_getcolor(caption, active, fillColourHint)) {
        case colours::rgb(0, 84, 229):
            return blue;
        case colours::rgb(164, 163, 190):
            return silver;
        case colours::rgb(170, 184, 134):
            return olive;
    }
    return classic;
}
