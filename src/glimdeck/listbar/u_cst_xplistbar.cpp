/*
 * Gives a list bar its theme colours, its background and its scroll bands. The constructor hands
 * the colour table to ListBarOwner and has the bands call scrollStep for each direction. Painting
 * and backgroundAt both start from BACKGROUND1 and BACKGROUND2: draw fills the whole bar, while
 * backgroundAt works out the blend for a single row. A change to the colours or names used by one
 * therefore has to be made in the other.
 */
#include "glimdeck/listbar/u_cst_xplistbar.h"

#include <cmath>

#include "runtime/draw/colours.h"

namespace {
using colours::rgb;
constexpr quint32 kWhite = rgb(255, 255, 255), kFace = rgb(212, 208, 200);
constexpr quint32 kGrey = rgb(128, 128, 128), kBlack = 0;
constexpr Themed::Slot colourTable[] = {
    // name, blue, silver, olive, classic
    {"SPECIALCIRCLEBORDER", rgb(118, 165, 226), rgb(205, 212, 231), rgb(191, 207, 157), kGrey},
    {"SPECIALCIRCLEFILL", rgb(47, 96, 195), rgb(111, 117, 151), rgb(130, 164, 80), kGrey},
    {"CIRCLEBORDER", rgb(181, 188, 221), rgb(191, 191, 205), rgb(202, 213, 190), kGrey},
    {"CIRCLEFILL", kWhite, kWhite, kWhite, kWhite},
    {"SPECIALARROW", rgb(172, 205, 255), rgb(230, 230, 230), rgb(202, 213, 190), kWhite},
    {"BORDER", rgb(4, 56, 148), rgb(112, 111, 145), rgb(99, 122, 68), kGrey},
    {"BACKGROUND1", rgb(122, 161, 230), rgb(196, 200, 212), rgb(204, 217, 173), kWhite},
    {"BACKGROUND2", rgb(99, 117, 214), rgb(177, 179, 200), rgb(165, 189, 132), kWhite},
    {"HEADER1", kWhite, kWhite, rgb(255, 252, 236), kFace},
    {"HEADER2", rgb(199, 212, 247), rgb(214, 215, 224), rgb(224, 231, 184), kFace},
    {"HEADERSPECIAL1", rgb(32, 89, 201), rgb(112, 111, 145), rgb(119, 140, 64), kGrey},
    {"HEADERSPECIAL2", rgb(32, 89, 201), rgb(180, 182, 199), rgb(150, 168, 103), kFace},
    {"ITEMBACK1", rgb(214, 223, 247), rgb(240, 241, 245), rgb(246, 246, 236), kWhite},
    {"ITEMBACK2", rgb(214, 223, 247), rgb(240, 241, 245), rgb(246, 246, 236), kWhite},
    {"HEADERSPECIALTEXT", kWhite, kWhite, kWhite, kWhite},
    {"ITEMTEXT", rgb(33, 93, 198), rgb(63, 61, 61), rgb(86, 102, 45), kBlack},
    {"ITEMTEXTSELECTED", rgb(66, 142, 255), rgb(126, 124, 124), rgb(114, 146, 29), kBlack},
    {"HEADERSPECIALTEXTSELECTED", rgb(122, 161, 230), rgb(196, 200, 212), rgb(204, 217, 173),
     kWhite},
    ScrollBand::kFill,
    ScrollBand::kBorder,
    ScrollBand::kHoverFill,
    ScrollBand::kHoverBorder,
    {"LINE", rgb(122, 161, 230), rgb(196, 200, 212), rgb(204, 217, 173), kFace},
};
}  // namespace

u_cst_xplistbar::u_cst_xplistbar(QWidget* parent, const char* name)
    : ThemedPart(parent, name),
      ListBarOwner(this, colourTable),
      bands(this, this, [this](ScrollBands::Direction direction) { scrollStep(direction); }) {
    of_setparent(this);
    place(0, 0, 1006, 1292);
}

// The body runs before members and base classes are destroyed, so the focus is dealt with while
// the bar is still whole.
u_cst_xplistbar::~u_cst_xplistbar() { dropFocusWithin(this); }

void u_cst_xplistbar::draw(const DeviceContext&) {
    drawBackground("BACKGROUND1", "BACKGROUND2", "BORDER");
}

QColor u_cst_xplistbar::backgroundAt(int row) const {
    // At least 1, so that a bar of height 2 or less neither divides by zero nor gives clamp an
    // upper bound below its lower one.
    const int rows = qMax(height() - 2, 1);  // inside the frame
    // Rows outside the frame take the colour of the nearest row inside. At height 102 there are
    // 100 rows: row 51 is 0.5 of the way, and rows from 100 on stay at 0.99, just short of the
    // bottom colour.
    const double way = double(std::clamp(row - 1, 0, rows - 1)) / rows;
    const QColor top = colours::resolve(of_getcolor("BACKGROUND1"));
    const QColor bottom = colours::resolve(of_getcolor("BACKGROUND2"));
    // Fractions are cut off: halfway between the blue theme's reds, 122 and 99, lies 110.5, which
    // becomes 110.
    const auto mixed = [way](int from, int to) { return int(std::lerp(from, to, way)); };
    return QColor(mixed(top.red(), bottom.red()), mixed(top.green(), bottom.green()),
                  mixed(top.blue(), bottom.blue()));
}
