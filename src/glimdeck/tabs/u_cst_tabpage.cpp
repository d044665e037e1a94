/*
 * Gives a new page its size and colour and queues ue_postconstructor(), since a call from this
 * constructor would not reach a derived class's override.
 */
#include "glimdeck/tabs/u_cst_tabpage.h"

#include "runtime/draw/colours.h"

u_cst_tabpage::u_cst_tabpage(QWidget* parent, const char* name) : u_canvas(parent, name) {
    place(0, 0, 1536, 896);
    setBackColour(colours::ButtonFace);
    QMetaObject::invokeMethod(
        this, [this] { run("ue_postconstructor", [this] { ue_postconstructor(); }); },
        Qt::QueuedConnection);
}

int u_cst_tabpage::of_setparent(u_cst_tabcontrol* auo_parent) {
    iuo_parent = auo_parent;
    return 1;
}
