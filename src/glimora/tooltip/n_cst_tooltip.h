#pragma once
#include <QPointer>
#include <vector>

#include "glimora/tooltip/tip_window.h"
#include "runtime/window/control.h"

/// The tips of one control. A tool is an area of a widget, in the widget's pixels, with a text of
/// its own; its tip appears once the pointer rests there. Ids count from 1 and are never given
/// twice. An id that a widget does not have changes nothing.
class n_cst_tooltip : public QObject {
  public:
    enum Icon { tti_none, tti_info, tti_warning, tti_error };

    n_cst_tooltip();

    /// Makes a further tool of the whole control.
    int of_addtool(const ControlBase& ado_object, const QString& as_tiptext);
    /// Answers with the id of a widget that is a tool already. -1, with a message, for none.
    int of_addtool(QWidget* aul_handle, const QString& as_tiptext);
    int of_removetool(QWidget* ado_object, int ai_toolid);
    void of_updatetiprect(QWidget* ado_object, int al_uid, const QRect& area);
    void of_settiptext(QWidget* ado_object, int al_uid, const QString& as_tiptext);

    /// Shows a tool's tip at the place given by of_settipposition() until it is switched off.
    void of_settrack(QWidget* ado_object, int ai_uid, bool ab_status);
    void of_settipposition(int ai_x, int ai_y);
    /// The pointer has moved over a widget: the tip of another area goes.
    void of_relaymsg(QWidget* ado_object);

    void of_setfont(const QFont& hfont) { tip_.setFont(hfont); }
    QFont of_getfont() const { return tip_.font(); }
    void of_setmaxwidth(int al_maxwidth);  ///< layout units
    void of_settipbkcolor(quint32 aul_color) { setColour(QPalette::Window, aul_color); }
    void of_settiptextcolor(quint32 aul_color) { setColour(QPalette::WindowText, aul_color); }
    void of_settiptitle(int ai_icon, const QString& as_title);

  protected:
    bool eventFilter(QObject* watched, QEvent* event) override;

  private:
    struct Tool {
        int id;
        QPointer<QWidget> widget;
        QRect area;
        QString text;
    };
    int add(QWidget* widget, const QRect& area, const QString& text);
    Tool* find(const QWidget* widget, int id);
    const Tool* toolAt(const QWidget* widget, QPoint position) const;
    /// A tool without a text has no tip.
    void show(const Tool& tool, QPoint corner);
    /// Hides the tip if it is that tool's.
    void withdraw(int id);
    void pointerMoved(const QWidget* widget, QPoint position);
    void setColour(QPalette::ColorRole role, quint32 colour);

    std::vector<Tool> tools_;
    int toolid = 1;
    int shown_ = 0;  ///< the tool whose tip was shown last
    QPoint position_;
    TipWindow tip_;
};
