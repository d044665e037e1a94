#pragma once
#include "glimora/theme/desktop.h"

/// What kind of desktop the program runs on, the colours of its visual style, and arithmetic on
/// colours (0x00BBGGRR).
class n_cst_theme {
  public:
    enum Version {
        windowsxp,
        windows2000,
        windowsnt,
        windows95,
        windows98,
        windowsme,
        windows31,
        windowselse
    };

    n_cst_theme();
    /// The desktop must outlive the service.
    explicit n_cst_theme(const Desktop& desktop);

    void of_setwindowsversion();
    int of_getwindowsversion() const { return ii_windowsversion; }
    bool of_iswindowsxp() const { return ii_windowsversion == windowsxp; }

    /// Whether the desktop has visual styles and the program follows them.
    bool of_isappthemed() const;
    /// A colour of the visual style's windows; 0 when there is no such style.
    quint32 of_getcolor(int ai_partid, int ai_stateid, int ai_propid) const;
    /// Whoever opens a style closes it.
    quint32 of_opentheme(const QString& as_classlist) const;
    void closethemedata(quint32 style) const;
    void of_setwindowtheme(QWidget* aul_handle, const QString& as_subappname,
                           const QString& as_subidlist);
    /// The file of the visual style as last read.
    QString of_getcurrenttheme() const { return is_currentthemename; }
    void of_setcurrenttheme();

    /// Scales run from 0 (unchanged) to 255 (white or black).
    static quint32 of_lightencolor(int al_scale, quint32 al_color);
    static quint32 of_darkencolor(int al_scale, quint32 al_color);
    /// Seven parts of the first colour and three of the second.
    static quint32 of_midcolor(quint32 al_color1, quint32 al_color2);
    static quint32 of_darkencolorxp(quint32 al_color);
    /// From 0 (unchanged) to 1 (white), cut and not rounded.
    static quint32 of_lightencolor(double ad_factor, quint32 al_color);

  private:
    const Desktop& desktop_;
    QString is_currentthemename;
    int ii_windowsversion = windowselse;
};
