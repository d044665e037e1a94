/*
 * Lists the frozen widgets in order, so that an earlier length serves as a mark to go back to.
 */
#include "runtime/window/frozen.h"

#include <vector>

#include "runtime/window/control.h"
#include "runtime/window/window.h"

namespace frozen {
namespace {
std::vector<QWidget*> widgets;
}

size_t count() { return widgets.size(); }
void add(QWidget* widget) { widgets.push_back(widget); }
void remove(QWidget* widget) { std::erase(widgets, widget); }

void thawFrom(size_t count) {
    // ControlBase::setRedraw(true) calls remove(), which shortens the list and so brings the loop
    // to its end.
    while (widgets.size() > count) {
        if (auto* window = qobject_cast<Window*>(widgets.back()))
            window->setRedraw(true);
        else
            dynamic_cast<ControlBase&>(*widgets.back()).setRedraw(true);
    }
}
}  // namespace frozen
