#pragma once
#include <span>

#include "glimora/theme/n_cst_theme.h"
#include "runtime/window/control.h"

/// The colour theme of a composite control, which its parts ask for their colours by slot name each
/// time they paint.
class Themed {
  public:
    /// Each is also a colour, which a control may show behind its parts. Any other number can be
    /// set too; its slots have no colours.
    enum Theme : quint32 {
        blue = 16306873,
        silver = 15788264,
        olive = 13626090,
        classic = 16184306,
        default_ = 0
    };
    /// Colours may be codes of system colours. Default has Classic's colour unless it is given one.
    struct Slot {
        const char* name;
        quint32 blue, silver, olive, classic, default_ = 0;
    };
    /// The two ends of a gradient.
    struct Shades {
        quint32 first, second;
    };

    virtual ~Themed() = default;

    /// "Blue", "Silver", "Olive", "Classic" or "Default", in any case; any other name is Classic.
    int of_settheme(const QString& as_color);
    virtual int of_settheme(quint32 al_color);
    quint32 of_gettheme() const { return il_currenttheme; }
    /// A plain colour; 0 (black) for a slot or theme that is not in the table.
    virtual quint32 of_getcolor(const QString& as_color) const;
    /// The slots 1 and 2 of "BACKCOLOR", "HOVER", "SELECTED" or "HOVERSELECTED".
    Shades shadesFor(bool selected, bool hovered) const;

    /// What a new control begins with: the theme that goes with the desktop's visual style.
    static Theme firstTheme(const n_cst_theme& theme = n_cst_theme());

  protected:
    Themed(ControlBase* control, std::span<const Slot> table)
        : il_currenttheme(firstTheme()), control_(control), table_(table) {}

    quint32 il_currenttheme;

  private:
    ControlBase* control_;
    std::span<const Slot> table_;
};
