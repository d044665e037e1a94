// The places of the lists, and the splitter between them.
#include "runtime/window/window.h"
#include "zadiz/mainwindow/menus/m_menu6.h"
#include "zadiz/presentation/media/media_browser.h"

namespace {
bool showsFavourites() { return m_menu6::instance().m_favorilistesi.isChecked(); }
}  // namespace

QRect MediaBrowser::layOut(int top, int width, int height) {
    const int left = lv_1.unitX();
    int bottom = height;
    if (showsFavourites()) {
        bottom = withinReach(height - lv_favori.unitHeight(), top, height);
        lv_favori.place(left, bottom, width - left, height - bottom);
    }
    const QRect folder(left, top, width - left, bottom - top);
    lv_1.place(folder);
    placeSearch();
    p_preview.place(0, 0, width, height);
    return folder;
}

/// A place for the border between the lists, from which it can be dragged back: the search line
/// fits above it, and below it is something to take hold of.
int MediaBrowser::withinReach(int border, int top, int bottom) const {
    return std::max(std::min(border, bottom - kGripBelow), top + sle_dosya_arama.unitHeight());
}

/// Over the list of the folder.
void MediaBrowser::placeSearch() {
    const int line = sle_dosya_arama.unitHeight(), rest = lv_1.unitHeight() - line;
    dw_files.place(lv_1.unitX(), lv_1.unitY(), lv_1.unitWidth(), rest);
    sle_dosya_arama.place(lv_1.unitX(), lv_1.unitY() + rest, lv_1.unitWidth(), line);
}

void MediaBrowser::showFavourites(bool shown) {
    constexpr int kRoom = 604;  // for one row of pictures and the first line of their labels
    const int top = lv_1.unitY(), bottom = stage.panel.workspaceHeight();
    const int border = shown ? withinReach(bottom - kRoom, top, bottom) : bottom;
    lv_1.setUnitHeight(border - top);
    lv_favori.place(lv_1.unitX(), border, shown ? lv_1.unitWidth() : 0, bottom - border);
    // Enter in a list that nobody sees would open the last choice before the audience.
    lv_favori.setFocusPolicy(shown ? Qt::StrongFocus : Qt::NoFocus);
    if (!shown && stage.panel.focusWidget() == &lv_favori) stage.focusReference();
    placeSearch();
}

void MediaBrowser::wf_mouse_move(int, int ypos, int flags, const QString& obj) {
    const bool isBelow = obj == lv_favori.name();
    if (isBelow || obj == lv_1.name()) {
        const bool isNear = isBelow ? ypos < kGripBelow : lv_1.unitHeight() - ypos < kGripAbove;
        (isBelow ? lv_favori : lv_1)
            .viewport()
            ->setCursor(isNear ? Qt::SizeVerCursor : Qt::ArrowCursor);
    }
    if (!ib_resize_flag || flags != 1 || !showsFavourites()) return;

    // A move over the upper list lifts the border past the pointer, and the next one, then over the
    // lower list, puts it right.
    constexpr int kBelow = 50;
    const int top = lv_1.unitY(), bottom = stage.panel.workspaceHeight() - kBelow;
    const int favori_y_resize = isBelow ? ypos + lv_1.unitHeight() - kGripBelow : ypos - top;
    const int border = withinReach(top + favori_y_resize, top, bottom);
    lv_1.setUnitHeight(border - top);
    lv_favori.place(lv_favori.unitX(), border, lv_favori.unitWidth(), bottom - border);
    placeSearch();
}
