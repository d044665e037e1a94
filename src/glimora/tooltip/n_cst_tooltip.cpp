/*
 * Keeps a list of areas with texts and shows one shared tip window for them. Each widget with a
 * tool is watched through an event filter: Qt's ToolTip event looks up the area under the pointer
 * and shows its tip, and a mouse move to another area dismisses it. A tip switched on by
 * of_settrack() is lasting instead; it stands at position_, and resting on another area does not
 * replace it. shown_ keeps its id after the tip is hidden, so it does not prove that a tip is on
 * screen.
 */
#include "glimora/tooltip/n_cst_tooltip.h"

#include <QHelpEvent>
#include <QStyle>

#include "runtime/draw/colours.h"
#include "runtime/draw/units.h"
#include "runtime/window/questions.h"

namespace {
/// From the pointer to the tip, so that neither hides the other.
constexpr QPoint kBesidePointer(2, 20);
}  // namespace

n_cst_tooltip::n_cst_tooltip() {
    of_settiptextcolor(colours::code(colours::System::TipText));
    of_settipbkcolor(colours::code(colours::System::TipBackground));
    of_setmaxwidth(1500);
}

// ---- Tools ----

int n_cst_tooltip::of_addtool(const ControlBase& ado_object, const QString& as_tiptext) {
    return add(ado_object.widget(), ado_object.widget()->rect(), as_tiptext);
}

int n_cst_tooltip::of_addtool(QWidget* aul_handle, const QString& as_tiptext) {
    for (const Tool& tool : tools_) {
        // The handle is tested first because the QPointer of a destroyed widget is null too and
        // would match a null handle. For a known widget the given text is ignored.
        if (aul_handle && tool.widget == aul_handle) return tool.id;
    }
    return add(aul_handle, aul_handle ? aul_handle->rect() : QRect(), as_tiptext);
}

int n_cst_tooltip::add(QWidget* widget, const QRect& area, const QString& text) {
    const int id = toolid++;
    if (!widget) {
        questions::ask("Error", "Cannot register object in the toolwindow control!",
                       questions::Stop);
        return -1;
    }
    tools_.push_back({id, widget, area, text});
    // Without tracking Qt sends moves only while a mouse button is held, and the tip would not go
    // when the pointer changes area.
    widget->setMouseTracking(true);
    // Installing the same filter again does not double it, so a widget with several tools still
    // reports each event once.
    widget->installEventFilter(this);
    return id;
}

int n_cst_tooltip::of_removetool(QWidget* ado_object, int ai_toolid) {
    // Id and widget must both match. The event filter stays on the widget, whose other tools still
    // depend on it.
    const auto removed = std::erase_if(tools_, [&](const Tool& tool) {
        return tool.id == ai_toolid && tool.widget == ado_object;
    });
    if (removed) withdraw(ai_toolid);
    return 1;
}

// The pointer leads into tools_ and is good only until a tool is added or removed.
n_cst_tooltip::Tool* n_cst_tooltip::find(const QWidget* widget, int id) {
    for (Tool& tool : tools_) {
        if (tool.id == id && tool.widget == widget) return &tool;
    }
    return nullptr;
}

const n_cst_tooltip::Tool* n_cst_tooltip::toolAt(const QWidget* widget, QPoint position) const {
    // Where areas overlap, the tool added first wins.
    for (const Tool& tool : tools_) {
        if (tool.widget == widget && tool.area.contains(position)) return &tool;
    }
    return nullptr;
}

void n_cst_tooltip::of_updatetiprect(QWidget* ado_object, int al_uid, const QRect& area) {
    // Counts from the next look-up; a tip already on screen is not moved.
    if (Tool* tool = find(ado_object, al_uid)) tool->area = area;
}

void n_cst_tooltip::of_settiptext(QWidget* ado_object, int al_uid, const QString& as_tiptext) {
    Tool* tool = find(ado_object, al_uid);
    if (!tool) return;
    tool->text = as_tiptext;
    // A tip on screen takes the new text at once, a lasting one at its set position and another
    // where it stands. Otherwise the text is just stored.
    if (shown_ != al_uid) return;
    if (tip_.isLasting())
        show(*tool, position_);
    else if (tip_.isVisible())
        show(*tool, tip_.pos());
}

// ---- Showing ----

bool n_cst_tooltip::eventFilter(QObject* watched, QEvent* event) {
    // The cast holds because add() installs this filter on widgets alone.
    auto* widget = static_cast<QWidget*>(watched);
    if (event->type() == QEvent::MouseMove)
        pointerMoved(widget, static_cast<QMouseEvent*>(event)->position().toPoint());
    // Moves are passed on to the widget. Only a ToolTip event that led to a tip is consumed, so
    // the widget does not handle it as well.
    if (event->type() != QEvent::ToolTip || !widget->isEnabled()) return false;

    const auto* help = static_cast<QHelpEvent*>(event);
    const Tool* tool = toolAt(widget, help->pos());
    if (!tool || tool->text.isEmpty() || tip_.isLasting()) return false;
    show(*tool, help->globalPos() + kBesidePointer);
    return true;
}

void n_cst_tooltip::show(const Tool& tool, QPoint corner) {
    shown_ = tool.id;
    tip_.setText(tool.text);
    if (tool.text.isEmpty())
        tip_.hide();
    else
        tip_.showAt(corner, tool.widget);
}

void n_cst_tooltip::withdraw(int id) {
    // A tip that belongs to another tool stays.
    if (shown_ != id) return;
    tip_.setLasting(false);
    tip_.hide();
}

void n_cst_tooltip::of_relaymsg(QWidget* ado_object) {
    pointerMoved(ado_object, ado_object->mapFromGlobal(QCursor::pos()));
}

void n_cst_tooltip::pointerMoved(const QWidget* widget, QPoint position) {
    const Tool* tool = toolAt(widget, position);
    if (!tool || tool->id != shown_) tip_.dismiss();
}

void n_cst_tooltip::of_settrack(QWidget* ado_object, int ai_uid, bool ab_status) {
    const Tool* tool = find(ado_object, ai_uid);
    if (!tool) return;
    if (!ab_status) return withdraw(ai_uid);
    tip_.setLasting(true);
    // Until of_settipposition() is called the position is (0, 0).
    show(*tool, position_);
}

void n_cst_tooltip::of_settipposition(int ai_x, int ai_y) {
    position_ = QPoint(ai_x, ai_y);
    if (tip_.isLasting()) tip_.move(position_);
}

// ---- Look ----

void n_cst_tooltip::of_setmaxwidth(int al_maxwidth) {
    tip_.setMaximumTextWidth(units::toPixelsX(al_maxwidth));
}

void n_cst_tooltip::setColour(QPalette::ColorRole role, quint32 colour) {
    // A changed copy is set back whole, which keeps the other roles. The colour is resolved now,
    // so a system colour's code is not kept.
    QPalette look = tip_.palette();
    look.setColor(role, colours::resolve(colour));
    tip_.setPalette(look);
}

void n_cst_tooltip::of_settiptitle(int ai_icon, const QString& as_title) {
    static constexpr QStyle::StandardPixmap icons[] = {QStyle::SP_MessageBoxInformation,
                                                       QStyle::SP_MessageBoxWarning,
                                                       QStyle::SP_MessageBoxCritical};
    // The icons stand in the order of the enumerators from tti_info on: tti_info is 1 and takes
    // icons[0], tti_error is 3 and takes icons[2]. Any other number gives a title without an icon.
    const bool hasIcon = ai_icon >= tti_info && ai_icon <= tti_error;
    tip_.setTitle(hasIcon ? tip_.style()->standardIcon(icons[ai_icon - tti_info]) : QIcon(),
                  as_title);
}
