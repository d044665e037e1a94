/*
 * Paints a scroll bar as a flat ground, a slider and two arrow heads. Their places still come from
 * the style, so the drawing agrees with the areas that the mouse acts on. With nothing to scroll,
 * the ground is left bare.
 */
#include "runtime/list/list_scroll_bar.h"

#include <QPainter>
#include <QStyleOptionSlider>

void ListScrollBar::paintEvent(QPaintEvent*) {
    QStyleOptionSlider option;
    initStyleOption(&option);
    const auto areaOf = [&](QStyle::SubControl part) {
        return style()->subControlRect(QStyle::CC_ScrollBar, &option, part, this);
    };
    const QColor face = palette().button().color();
    QPainter painter(this);
    painter.fillRect(rect(), face);
    if (minimum() == maximum()) return;
    const int shade = isSliderDown() ? 190 : underMouse() ? 160 : 135;
    painter.fillRect(areaOf(QStyle::SC_ScrollBarSlider).adjusted(2, 2, -2, -2), face.darker(shade));

    painter.setRenderHint(QPainter::Antialiasing);
    painter.setPen(QPen(face.darker(250), 1.5));
    const QPointF along = orientation() == Qt::Vertical ? QPointF(0, 1) : QPointF(1, 0);
    const QPointF wing = along.transposed() * 3.5;
    for (const auto part : {QStyle::SC_ScrollBarSubLine, QStyle::SC_ScrollBarAddLine}) {
        const QPointF middle = QRectF(areaOf(part)).center();
        // On a vertical bar the lower arrow runs from (-3.5, -1.75) through (0, 1.75) to (3.5,
        // -1.75) around the middle, so it points down.
        const QPointF tip = along * (part == QStyle::SC_ScrollBarAddLine ? 1.75 : -1.75);
        const QPointF arrow[] = {middle - tip - wing, middle + tip, middle - tip + wing};
        painter.drawPolyline(arrow, 3);
    }
}
