#pragma once
#include "glimora/painter/drawing_arithmetic.h"
#include "runtime/draw/device_context.h"

/// The core that all gradient painters share. A painter belongs to one control and draws only while
/// that control paints: it is given the device context first (of_sethdc), and then measures the
/// control that it is handed with each call. Without a device context it draws nothing.
class GradientPainter : public DrawingArithmetic {
  public:
    enum Style { xp, vistaembossed, vistaoriginal, vistaglass, custom };
    enum Align { align_left, align_center, align_right };

    struct Text {
        QString text = {};
        quint32 color = 0;
        QString font = {};
        int size = 0;  ///< height of the letters in pixels
        bool bold = false;
        int align = align_left;
        int x = 0, y = 0, right = 0, bottom = 0;  ///< edges in layout units
        bool displayshadow = false;               ///< only some painters know shadows
        bool elipse = false;                      ///< shortens instead of wrapping
        bool underline = false, wordwrap = false;
    };

    virtual ~GradientPainter() = default;

    int of_sethdc(const DeviceContext* al_hdc);

    /// Fills the control in one of the styles, with a frame of one pixel if wanted. This painter
    /// knows style xp only and draws nothing for the others.
    virtual void of_verticalgradient(quint32 al_color1, quint32 al_color2,
                                     const QWidget* ado_palette, bool ab_displayborder,
                                     quint32 al_bordercolor, int ai_style);
    void of_xpgradient(quint32 al_color1, quint32 al_color2, const QWidget* ado_palette,
                       bool ab_displayborder, quint32 al_bordercolor);
    /// Framed in white if the last gradient had a frame.
    void of_verticalgradient(quint32 al_color1, quint32 al_color2, const QWidget* ado_palette);
    /// The same over the control measured last.
    void of_verticalgradient(quint32 al_color1, quint32 al_color2);

    /// Measures a control; false when there is none.
    bool of_setdevicecontext(const QWidget* ado_palette);
    bool of_setdevicecontext(const QWidget* ado_palette, int ai_style, bool ab_border);

    /// 0 when there is nothing to draw. A text that is neither shortened nor right-aligned is
    /// measured first and drawn within its own width, so that a centred line starts at x.
    virtual int of_drawtext(const QWidget* ado_palette, const Text& text);
    /// Two rows of a text that is repeated across a control of that size in layout units.
    int of_drawpattern(const QWidget* ado_palette, const QString& as_text, quint32 al_color,
                       const QString& as_font, int al_size, int al_width, int al_height);
    /// Between points in layout units, without its last pixel. A double line has a white one below.
    void of_drawline(int x1, int y1, int x2, int y2, quint32 al_color1,
                     bool ab_double = false) const;
    int of_createfont(const QString& as_name, int al_size, bool ab_underline);

    /// Right and bottom edge of the text drawn last, in layout units.
    int il_newwidth = 0, il_newheight = 0;
    bool ib_displayborder = false;

  protected:
    /// From edges; the right and bottom ones are exclusive, as everywhere in drawing.
    static QRect between(int left, int top, int right, int bottom) {
        return QRect(left, top, right - left, bottom - top);
    }
    /// From edges in layout units to pixels.
    static QRect boxOf(const Text& text);
    /// Between points in layout units, moved by `shift` times its thickness.
    void drawLine(int x1, int y1, int x2, int y2, QColor colour, QPoint shift) const;

    /// Whether a text is aligned between the edges that were given, or within its own width.
    enum Span { OwnWidth, WholeBox };
    /// What of_drawtext() does, with the box and with il_newwidth and il_newheight in pixels.
    int drawTextInPixels(const QWidget* ado_palette, const Text& text, QRect box, Span span);
    /// The same with the text's own edges, and with results in layout units.
    int drawTextInUnits(const QWidget* ado_palette, const Text& text, Span span);
    /// Draws a text as it falls in the box (pixels), unmeasured.
    void write(const Text& text, QRect box);

    const DeviceContext* il_hdc = nullptr;
    QFont iul_font, iul_fontbold;
    /// The control measured last, in pixels: all of it, the area inside its frame, and the upper
    /// and lower band of the styles that have two.
    QRect dc_rect, corner, vistacorner1, vistacorner3;

  private:
    const QFont& fontOf(const Text& text);
    void fill(quint32 top, quint32 bottom, quint32 frame) const;
};
