#pragma once
#include "glimora/canvas/u_canvas.h"
#include "glimora/painter/drawing_arithmetic.h"
#include "runtime/draw/colours.h"

/// A caption over one colour, a gradient of two, or nothing at all. Every setter repaints it.
class u_statictext : public u_canvas, public DrawingArithmetic {
  public:
    static constexpr int box = 2;  ///< border style; any other makes more room

    struct Properties {
        quint32 backcolor = colours::ButtonFace,
                backcolor2 = 0;  ///< may be codes of system colours
        bool vgradientfill = false, hgradientfill = false;
        bool transparent = false;
        QString text = {}, fontname = {};
        int fontsize = 0;       ///< height of the letters in pixels
        quint32 fontcolor = 0;  ///< a plain colour
        bool bold = false, italic = false, underline = false, strikeout = false;
        int escapement = 0;  ///< turns the line, in tenths of a degree to the left
        bool ellipsis = false, wrap = true;
        bool left = true, center = false, right = false;     ///< center comes before right
        bool vtop = true, vcenter = false, vbottom = false;  ///< the last two keep to one line
        bool border = false;                                 ///< only makes room for one
        int borderstyle = box;
    };

    u_statictext(QWidget* parent, const char* name);
    u_statictext(QWidget* parent, const char* name, const Properties& initial);

    Properties properties;

    int of_redraw();
    int of_text(const QString& as_text);
    int of_fontname(const QString& as_font);
    int of_fontsize(int al_size);
    int of_fontcolor(quint32 al_color);
    int of_backcolor(quint32 al_color);
    int of_backcolor2(quint32 al_color);
    int of_bold(bool ab_bold);
    int of_italic(bool ab_italic);
    int of_underline(bool ab_underline);
    int of_strikeout(bool ab_strikeout);
    int of_escapement(int al_escapement);
    /// Switched on, it switches its partner off; switched off, it leaves it as it is.
    int of_ellipsis(bool ab_ellipsis);
    int of_wrap(bool ab_wrap);
    int of_vgradient(bool ab_vgradient);
    int of_hgradient(bool ab_hgradient);
    int of_alignleft();
    int of_aligncenter();
    int of_alignright();
    int of_valigntop();
    int of_valigncenter();
    int of_valignbottom();
    int of_transparent(bool ab_transparent);

    int onpaint(const DeviceContext& hdc) override;
    int of_drawtext(const DeviceContext& ahdc);
    /// Makes the regular and the bold font.
    int of_createfont();
    /// A colour with the codes of system colours resolved; "transparent" stays as it is.
    static quint32 of_getcolor(quint32 al_color);

  private:
    template <class Value, class Given>
    int set(Value& property, const Given& value) {
        property = value;
        return of_redraw();
    }
    int align(bool left, bool center, bool right);
    int valign(bool top, bool center, bool bottom);
    int textFlags() const;

    QFont iul_font, iul_fontbold;
};
