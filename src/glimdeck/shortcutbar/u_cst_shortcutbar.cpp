/*
 * Builds the bar from its parts, gives them their colours and stacks them. The setters for style,
 * pattern and shadow store their value and apply the current theme again, while a change of size
 * goes through layOut(). That method works upwards from the tray and gives the space left between
 * header and split bar to the items' controls. Dragging the split bar does not move it freely: it
 * hides or shows one item at a time, and the layout that follows puts the split bar in its new
 * place.
 */
#include "glimdeck/shortcutbar/u_cst_shortcutbar.h"

#include <QScopedValueRollback>

#include "runtime/draw/colours.h"

namespace {
using colours::code, colours::rgb, colours::System;
constexpr quint32 kWhite = rgb(255, 255, 255), kGrey = rgb(128, 128, 128);
constexpr quint32 kCream = rgb(255, 255, 220), kHoney = rgb(247, 192, 91);
constexpr quint32 kOrange = rgb(232, 127, 8), kStraw = rgb(247, 219, 124);
constexpr quint32 kSand = rgb(251, 230, 148), kAmber = rgb(238, 150, 21);
constexpr quint32 kFace = code(System::ButtonFace), kShadow = code(System::ButtonShadow);
constexpr quint32 kScrollBar = code(System::ScrollBar);
constexpr quint32 kInactive = colours::SystemColour + 11;  ///< the border of an inactive window
constexpr Themed::Slot colourTable[] = {
    // name, blue, silver, olive, classic, default
    {"BORDER", rgb(4, 56, 148), rgb(112, 111, 145), rgb(99, 122, 68), kGrey, kShadow},
    {"HEADER1", rgb(89, 135, 214), rgb(168, 167, 191), rgb(175, 192, 130), kGrey, kShadow},
    {"HEADER2", rgb(4, 56, 148), rgb(112, 111, 145), rgb(99, 122, 68), kGrey, kShadow},
    {"SPLITBAR1", rgb(89, 135, 214), rgb(168, 167, 191), rgb(120, 142, 111), rgb(212, 208, 200),
     kFace},
    {"SPLITBAR2", rgb(0, 45, 150), rgb(119, 118, 151), rgb(73, 91, 67), rgb(142, 141, 140),
     kShadow},
    {"HOVER1", kCream, kCream, kCream, rgb(182, 189, 210), kWhite},
    {"HOVER2", kHoney, kHoney, kHoney, rgb(182, 189, 210), kWhite},
    {"BACKCOLOR1", rgb(203, 225, 252), rgb(225, 226, 236), rgb(234, 240, 207), kWhite, kScrollBar},
    {"BACKCOLOR2", rgb(126, 166, 225), rgb(149, 147, 177), rgb(177, 192, 140), rgb(213, 209, 201),
     kFace},
    {"HOVERSELECTED1", kOrange, kOrange, kOrange, rgb(133, 146, 181), kInactive},
    {"HOVERSELECTED2", kStraw, kStraw, kStraw, rgb(133, 146, 181), kInactive},
    {"SELECTED1", kStraw, kSand, kSand, rgb(212, 213, 216), kScrollBar},
    {"SELECTED2", kAmber, kAmber, kAmber, rgb(212, 213, 216), kScrollBar},
    {"ITEMTEXT", 0, 0, 0, 0},
    {"HEADERTEXT", kWhite, kWhite, kWhite, kWhite},
};

/// By which an item covers the one above it, so that the two share a line of their frames.
constexpr int kOverlap = 5;
}  // namespace

u_cst_shortcutbar::u_cst_shortcutbar(QWidget* parent, const char* name)
    : u_canvas(parent, name), ShortcutOwner(this, colourTable) {
    uo_header.of_setparent(this);
    uo_header.of_settextcolor(kWhite, CaptionBand::left);
    uo_icontray.of_setparent(this);
    // From the last to the first, so that each lies in front of the one above it.
    for (int position = kMostItems; position >= 1; --position) {
        // uo_1 is made last and put in front, so iuo_items[position - 1] is the item of that
        // position. Adding at the front of a deque leaves the others at their addresses, which
        // matters because pointers to items are handed around.
        auto& item = iuo_items.emplace_front(this, "uo_" + QByteArray::number(position));
        item.of_setparent(this);
        item.setShown(false);
    }
    st_back.of_setparent(this);
    // The back panel covers the whole height of the bar, so it has to lie behind everything else.
    st_back.lower();
    uo_splitbar.of_setparent(this);
    uo_splitbar.setCursor(Qt::SizeVerCursor);
    uo_splitbar.raise();

    of_settheme(il_currenttheme);
    place(0, 0, 859, 1024);
}

u_cst_shortcutbar::~u_cst_shortcutbar() {
    dropFocusWithin(this);
    // Saving happens in the destructor's body because the items, whose captions and states are
    // read, are destroyed only after it.
    of_savesettings();
}

// ---- Look ----

int u_cst_shortcutbar::of_settheme(quint32 al_color) {
    for (u_canvas* part :
         std::initializer_list<u_canvas*>{this, &uo_header, &uo_splitbar, &uo_icontray})
        part->setBackColour(al_color);
    for (u_cst_shortcutitem* item : usedItems())
        item->setBackColour(al_color);
    uo_icontray.of_setbackcolor(al_color);
    // The qualified name calls the base version; without it this override would call itself
    // without end.
    return Themed::of_settheme(al_color);
}

int u_cst_shortcutbar::of_setstyle(int ai_style) {
    il_currentstyle = ai_style;
    // Applying the unchanged theme again runs the whole path of a theme change, so the new style
    // takes effect through the same code.
    return of_settheme(of_gettheme());
}

int u_cst_shortcutbar::of_setpattern(int al_pattern) {
    il_currentpattern = al_pattern;
    return of_settheme(of_gettheme());
}

int u_cst_shortcutbar::of_setshadowtext(bool ab_switch) {
    ib_shadowtext = ab_switch;
    return of_settheme(of_gettheme());
}

int u_cst_shortcutbar::of_setsize(int al_size) {
    setRedraw(false);
    il_currentsize = al_size;
    // Goes through the whole pool and not just the used items, so that one added later already has
    // this size.
    for (u_cst_shortcutitem& item : iuo_items)
        item.of_setsize(al_size);
    layOut();
    setRedraw(true);
    return 1;
}

int u_cst_shortcutbar::of_displayheaderimage(bool ab_switch) {
    ib_headerimage = ab_switch;
    uo_header.layOut();
    setRedraw(true);
    return 1;
}

bool u_cst_shortcutbar::of_displayclosebutton(bool ab_display) {
    // Covers unused items too, so the setting also holds for those added afterwards.
    for (u_cst_shortcutitem& item : iuo_items)
        item.ib_displayclosebutton = ab_display;
    return ab_display;
}

// ---- Layout ----

void u_cst_shortcutbar::layOut() {
    const int width = unitWidth() - 2;
    const int trayTop = unitHeight() - uo_icontray.unitHeight();
    // A little more than an item takes, so that the split bar stands clear of the stack.
    const int allowance = il_currentsize == small ? 120 : 132;
    // Room is reserved by the number of shown items: three small ones put the split bar 360 units
    // above where it stands with none. Hidden items take no room.
    const int splitTop = trayTop - uo_splitbar.unitHeight() - shownCount() * allowance;
    st_back.place(0, 0, width, unitHeight());
    uo_header.setUnitWidth(width);
    uo_icontray.place(0, trayTop, width, uo_icontray.unitHeight());
    uo_splitbar.place(5, splitTop, width - 10, uo_splitbar.unitHeight());

    const int contentTop = uo_header.unitHeight();
    int y = trayTop;
    // Works upwards from the tray, so the last shown item is at the bottom. With the tray at 800
    // and items 100 high, the last goes to 705 and the next to 610, whose lower edge at 710
    // overlaps it by the 5 units of kOverlap.
    for (int position = itemCount(); position >= 1; --position) {
        u_cst_shortcutitem& item = *itemAt(position);
        if (item.isShown()) {
            y -= item.unitHeight() - kOverlap;
            item.place(0, y, width, item.unitHeight());
        }
        // Hidden items are included because a selected item keeps its control on show while it
        // sits in the tray. The area starts 5 units in and ends 3 above the split bar.
        item.of_position(5, contentTop, unitWidth() - 15, splitTop - contentTop - 3);
    }
}

void u_cst_shortcutbar::splitBarPointedAt(int ypos) {
    // A step lays out the bar, which moves the split bar under the pointer; ib_move keeps a report
    // that arrives meanwhile from starting a second step inside the first.
    if (!ib_startsplit || ib_move) return;
    const QScopedValueRollback stepping(ib_move, true);
    // More than the split bar moves in a step, so that no step sets off one in the other direction.
    const int step = il_currentsize == small ? 128 : il_currentsize == large ? 134 : 0;
    // ypos counts from the top of the split bar. At the small size, the pointer must be more than
    // 64 units below its lower edge to hide an item, or more than 64 above its top to show one.
    // Each call moves one item at most.
    if (ypos > uo_splitbar.unitHeight() + step / 2)
        of_showfewer();
    else if (ypos < -step / 2)
        of_showmore();
}
