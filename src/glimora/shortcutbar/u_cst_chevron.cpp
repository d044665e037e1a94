/*
 * Paints the options button and opens the options menu on a click. The lit state belongs to the
 * canvas's hovering, which is ended here by hand: on leaving if no menu is open, otherwise when
 * the menu hides.
 */
#include "glimora/shortcutbar/u_cst_chevron.h"

#include "runtime/draw/units.h"

namespace {
constexpr std::string_view kArrows[] = {
    "##.##..",  //
    ".##.##.",  //
    "..##.##",  //
    ".##.##.",  //
    "##.##..",
};
constexpr std::string_view kTriangle[] = {
    ".#####.",  //
    "..###..",  //
    "...#...",
};
}  // namespace

u_cst_chevron::u_cst_chevron(QWidget* parent) : ShortcutPart(parent, "uo_chevron") {
    place(0, 0, 82, 100);
    setCursor(Qt::PointingHandCursor);
}

void u_cst_chevron::draw(const DeviceContext& hdc) {
    drawBackground(iuo_parent->shadesFor(false, of_ismousecaptured()));
    of_drawchevron(hdc);
}

int u_cst_chevron::of_drawchevron(const DeviceContext& ahdc) const {
    const QPoint at(units::toPixelsX(27), units::toPixelsY(35));
    ahdc.mark(at, kArrows, Qt::black);
    ahdc.mark(at + QPoint(0, 9), kTriangle, Qt::black);
    return 1;
}

void u_cst_chevron::leftClicked(int, int) {
    if (!iuo_parent || !iuo_parent->of_getparentwindow()) return;
    // This destroys the menu of the click before. The new one reads theme, captions and shown
    // states afresh, so none of them can be out of date.
    menu_ = std::make_unique<m_shortcutoptions>(*iuo_parent);
    menu_->of_loadmenu();
    connect(menu_.get(), &QMenu::aboutToHide, this, &u_cst_chevron::endHover);
    // At the tray's 78 by 108 units this gives (83, -482), so the menu starts well above the
    // button.
    const QPoint corner(units::toPixelsX(unitWidth() + 5), units::toPixelsY(unitHeight() - 590));
    menu_->popup(mapToGlobal(corner));
}

void u_cst_chevron::leaveEvent(QEvent*) {
    if (!menu_ || !menu_->isVisible()) endHover();
}
