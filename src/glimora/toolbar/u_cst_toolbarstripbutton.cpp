/*
 * Runs a strip button's mouse states and fits its width to its caption. A move over the button
 * captures the mouse, and holding that capture is what counts as hovered; ib_selected and
 * ib_mouseleave add whether it is pressed and whether the pointer has been dragged off. Drawing
 * the caption also measures it, and a changed measure queues fitToCaption(), which sets the width
 * and has the strip lay out its items again. Events go to the strip, so a button needs its owner
 * before it is used.
 */
#include "glimora/toolbar/u_cst_toolbarstripbutton.h"

#include "runtime/draw/colours.h"
#include "runtime/draw/units.h"

namespace {
constexpr int kWidthWithoutCaption = 104;
}

u_cst_toolbarstripbutton::u_cst_toolbarstripbutton(QWidget* parent)
    : u_cst_toolbarstripitem(parent, "u_cst_toolbarstripbutton") {
    place(0, 0, 105, 88);
    // Registered without a text; mouseenter() fills in the caption and the area each time.
    il_id = inv_tooltip.of_addtool(*this, "");
}

// ---- Settings ----

int u_cst_toolbarstripbutton::of_settext(const QString& as_text) {
    // Asks for no redraw: the new caption is measured the next time drawCaption() runs.
    is_text = as_text;
    return 1;
}

int u_cst_toolbarstripbutton::of_setimage(const QString& as_image) {
    is_image = as_image;
    picture_.load(as_image);
    setRedraw(true);
    return 1;
}

int u_cst_toolbarstripbutton::of_displaytext(bool ab_display) {
    ib_displaytext = ab_display;
    if (!ab_display) {
        setUnitWidth(carried() ? carried()->unitWidth() : kWidthWithoutCaption);
        // With 0 a fit that is still queued does nothing, and the next caption drawn counts as
        // changed, so the width is worked out again.
        il_oldwidth = 0;
    }
    if (iuo_parent) iuo_parent->of_reorganize();
    setRedraw(true);
    return 1;
}

int u_cst_toolbarstripbutton::of_setenabled(bool ab_switch) {
    setEnabled(ab_switch);
    setRedraw(true);
    return 1;
}

int u_cst_toolbarstripbutton::of_settype(int ai_type) {
    il_currenttype = ai_type;
    return 1;
}

int u_cst_toolbarstripbutton::of_setobject(ControlBase* ado_object) {
    ido_object.take(ado_object);
    return 1;
}

// ---- Mouse ----

QString u_cst_toolbarstripbutton::identity() const {
    if (il_currenttype == button) return is_text;
    return carried() ? carried()->name() : QString();
}

void u_cst_toolbarstripbutton::mousemove(int xpos, int ypos) {
    // A position exactly on the right or bottom edge still counts as inside.
    const bool outside = xpos < 0 || ypos < 0 || xpos > unitWidth() || ypos > unitHeight();
    // Another mouse button is held; leaving is reported once it is released.
    if (outside && !ib_selected) return;
    // The answer 1 is taken to mean that the capture has just begun, so entering is reported once
    // and not at each move.
    if (of_capturemouse() == 1) mouseenter();
    // Dragging off a pressed button drops the pressed look and dragging back restores it. The
    // redraw is asked for only when the side changes.
    if (ib_selected && ib_mouseleave != outside) {
        ib_mouseleave = outside;
        setRedraw(true);
    }
    iuo_parent->ue_mousemove.post(identity(), xpos, ypos);
}

void u_cst_toolbarstripbutton::mouseenter() {
    // Size and caption may have changed since the last visit, so the tool gets both afresh.
    if (il_id > 0) {
        inv_tooltip.of_updatetiprect(this, il_id, rect());
        inv_tooltip.of_settiptext(this, il_id, is_text);
    }
    setRedraw(true);
    iuo_parent->ue_mouseenter.post(identity());
}

void u_cst_toolbarstripbutton::mouseleave(int xpos, int ypos) {
    ib_selected = ib_mouseleave = false;
    setRedraw(true);
    // The last position is reported only if the capture was still held here, and before the
    // leaving itself.
    if (of_releasemouse() == 1) iuo_parent->ue_mousemove.post(identity(), xpos, ypos);
    iuo_parent->ue_mouseleave.post(identity());
}

void u_cst_toolbarstripbutton::lbuttondown(int, int) {
    ib_selected = true;
    setRedraw(true);
}

void u_cst_toolbarstripbutton::lbuttonup(int, int) {
    // Has to be read before the flags are cleared. A release outside the button is no click.
    const bool clicked = ib_selected && !ib_mouseleave;
    ib_selected = ib_mouseleave = false;
    of_releasemouse();
    setRedraw(true);
    // Comes last, so that a handler finds the button already released and its capture given up.
    if (clicked) iuo_parent->ue_buttonclicked.raise(is_text);
}

void u_cst_toolbarstripbutton::changeEvent(QEvent* event) {
    u_cst_toolbarstripitem::changeEvent(event);
    if (event->type() != QEvent::EnabledChange || isEnabled()) return;
    // Disabled, also with its strip or window, it will not hear of the pointer leaving.
    of_releasemouse();
    // A press cut short this way is forgotten, so a later release does not count as a click.
    ib_selected = ib_mouseleave = false;
}

// ---- Painting ----

void u_cst_toolbarstripbutton::showEvent(QShowEvent*) {
    // Outside a paint the caption is only measured, which gives the width before it is first seen.
    if (iuo_parent) drawCaption();
}

void u_cst_toolbarstripbutton::draw(const DeviceContext& hdc) {
    // The background goes first, as it would cover the picture and the caption.
    drawLook();
    picture_.draw(hdc, QPoint(units::toPixelsX(12), units::toPixelsY(12)), 16, isEnabled());
    drawCaption();
}

void u_cst_toolbarstripbutton::drawLook() {
    // A button pressed with the pointer dragged off still holds the capture, so it falls through
    // to the highlight colours.
    if (!of_ismousecaptured() || il_currenttype == object)
        drawBackground("BACKGROUND1", "BACKGROUND2");
    else if (ib_selected && !ib_mouseleave)
        drawBackground("SELECTED1", "SELECTED2", "HIGHLIGHTBORDER");
    else
        drawBackground("HIGHLIGHT1", "HIGHLIGHT2", "HIGHLIGHTBORDER");
}

void u_cst_toolbarstripbutton::drawCaption() {
    if (!ib_displaytext && !is_image.trimmed().isEmpty()) return;
    in_gradient.of_drawtext(this, {.text = is_text,
                                   .color = isEnabled() ? 0 : colours::rgb(100, 100, 100),
                                   .font = "Tahoma",
                                   .size = 11,
                                   .x = is_image.isEmpty() ? 20 : 100,
                                   .y = 15,
                                   .right = unitWidth() - 60,
                                   .bottom = 72});
    // This ends the cycle of fitting and painting: the new width brings another paint, which
    // measures the same caption and stops here.
    if (in_gradient.il_newwidth == il_oldwidth) return;
    il_oldwidth = in_gradient.il_newwidth;
    QMetaObject::invokeMethod(this, &u_cst_toolbarstripbutton::fitToCaption, Qt::QueuedConnection);
}

void u_cst_toolbarstripbutton::fitToCaption() {
    if (il_oldwidth == 0) return;  // captions have been switched off meanwhile
    // A caption whose right edge is at 180 makes the item 200 wide. With a carried control of 300
    // it becomes 500, and the control stands from 188 to 488.
    int width =
        is_text.isEmpty() && il_currenttype != object ? kWidthWithoutCaption : il_oldwidth + 20;
    if (ControlBase* control = carried(); control && il_currenttype == object) {
        width += control->unitWidth();
        control->place(il_oldwidth + 8, 2, control->unitWidth(), control->unitHeight());
    }
    setUnitWidth(width);
    // Comes after the width is set, because the strip is to be laid out with the new one.
    iuo_parent->of_reorganize();
}
