#pragma once
#include "glimora/canvas/u_canvas.h"

class u_cst_tabcontrol;

/// Base of the pages of a tab control, which makes, places and destroys them. A page has its
/// controls as members, lays them out in unitsResized(), and overrides the events that it cares
/// for.
class u_cst_tabpage : public u_canvas {
  public:
    explicit u_cst_tabpage(QWidget* parent, const char* name = "u_cst_tabpage");

    /// This page's tab is about to be selected; anything but 0 refuses.
    virtual int selectionchanging(int /*oldindex*/, int /*newindex*/) { return 0; }
    virtual int selectionchanged(int /*oldindex*/, int /*newindex*/) { return 0; }
    /// Once the code that opened the tab has returned, unless it has closed the tab again.
    virtual void ue_postconstructor() {}
    /// For the window to call: the control does not hand its theme on.
    virtual void of_settheme(const QString& /*as_color*/) {}

    int of_setparent(u_cst_tabcontrol* auo_parent);
    /// Null while the page is being constructed.
    u_cst_tabcontrol* of_getparent() const { return iuo_parent; }

    /// Runs one of its events as a handler.
    template <class Call>
    auto run(const char* event, Call&& call) {
        return handler::run(windowName(), QString(name()), QString::fromLatin1(event), call);
    }

  private:
    u_cst_tabcontrol* iuo_parent = nullptr;
};
