/*
 * Works out where the objects of a list band lie for one row, how high the band becomes, and what
 * each object looks like. The constructor measures each object once without a row and sorts them
 * from top to bottom. For a row, arrange() goes through them in that order, lets fill() give each
 * its size and text, and shifts it by what was placed above it; heightOf() then derives the height
 * of the band. place() returns all that drawing needs, while height() runs the same steps without
 * the looks. Both share the caches of texts and fonts, which even const methods change.
 */
#include "runtime/list/band_placer.h"

#include <algorithm>

#include "runtime/draw/fonts.h"
#include "runtime/draw/pictures.h"
#include "runtime/files/paths.h"
#include "runtime/list/length.h"
#include "runtime/rows/row_scope.h"

namespace {
// A column below 0 means that the object shows its own Text setting; otherwise its content comes
// from the record, and is empty where there is none.
Value contentOf(const LayoutObject& object, const Scope& scope) {
    if (object.column < 0) return object.settings.value(Property::Text, scope);
    return scope.record ? (*scope.record)[object.column] : Value();
}

/// The name of its file. Rows may come from anybody: they must not lead out of the program folder,
/// to another machine least of all.
QString pictureOf(const LayoutObject& object, const Scope& scope) {
    const QString name = contentOf(object, scope).text();
    return object.column < 0 || paths::isInProgramFolder(name) ? name : QString();
}
}  // namespace

// Without a border the text must be set, as its height is needed. A single line is centred: 16
// pixels high in an area of 30, it starts 7 below the top. Several lines start at the top.
QPoint PlacedObject::textAt() const {
    if (border != None) return area.topLeft() + QPoint(5, 3);
    const int spare = area.height() - text->height();
    return area.topLeft() + QPoint(0, text->lineCount() == 1 ? spare / 2 : 0);
}

// Searches from the back, because the object drawn last lies in front. The result points into
// `objects` and holds only as long as that list is unchanged.
const PlacedObject* PlacedBand::at(QPoint point) const {
    const auto found = std::find_if(objects.rbegin(), objects.rend(), [&](const auto& placed) {
        return placed.area.contains(point);
    });
    return found == objects.rend() ? nullptr : &*found;
}

// The designs keep pointers to the objects of the layout, so the layout must outlive the placer.
BandPlacer::BandPlacer(const ListLayout& layout, ListScale scale) : layout_(layout), scale_(scale) {
    for (const LayoutObject& object : layout.objects()) {
        const Settings& look = object.settings;
        const auto depends = [&](Property property) {
            const Setting* setting = look.find(property);
            return setting && setting->expression;
        };
        // An object whose place and size hold no expression keeps its measured area for every row;
        // fill() measures the others again.
        const bool isFixed = !depends(Property::X) && !depends(Property::Y) &&
                             !depends(Property::Width) && !depends(Property::Height);
        const QString heading = look.value(Property::Heading).text();
        designs_.push_back({&object, area(object, nullptr), isFixed,
                            look.value(Property::AutoHeight).isTrue(),
                            look.value(Property::SlidesUp).isTrue(),
                            heading.isEmpty() ? nullptr : layout.object(heading)});
    }
    // arrange() relies on this order: what lies above an object must be placed before it. Objects
    // with the same top keep the order of the layout.
    std::stable_sort(designs_.begin(), designs_.end(),
                     [](const Design& a, const Design& b) { return a.area.top() < b.area.top(); });
}

// The right edge of the furthest object outside the foreground that has an area and is visible
// when asked without a row.
int BandPlacer::width() const {
    int width = 0;
    for (const Design& design : designs_) {
        if (layout_.bandOf(*design.object).kind == LayoutBand::Foreground) continue;
        if (!design.area.isEmpty() && design.object->settings.value(Property::Visible).isTrue())
            width = std::max(width, design.area.right() + 1);
    }
    return width;
}

PlacedBand BandPlacer::place(const LayoutBand& band, const Scope& scope) const {
    std::vector<Placement> placements = arrange(band, scope, Drawing);
    PlacedBand result;
    // Has to come before the loop, which moves the placed objects out of the placements.
    result.height = heightOf(band, placements);
    result.background = colourOf(band.settings.value(Property::BackgroundColour, scope));
    for (Placement& placement : placements) {
        if (placement.isVisible) result.objects.push_back(std::move(placement.placed));
    }
    // The objects of a layout lie one behind the other in drawing order.
    std::sort(result.objects.begin(), result.objects.end(),
              [](const auto& a, const auto& b) { return a.object < b.object; });
    return result;
}

int BandPlacer::height(const LayoutBand& band, const Scope& scope) const {
    const bool grows = band.settings.value(Property::AutoHeight).isTrue();
    // A band that does not grow has its drawn height whatever it holds, so heightOf() never looks
    // at the empty list.
    return heightOf(band, grows ? arrange(band, scope, Height) : std::vector<Placement>());
}

// Without a scope this gives the area of the design, with one that of a row. X and width may
// depend on the width of the list; Y and height are whole units.
QRect BandPlacer::area(const LayoutObject& object, const Scope* scope) const {
    const auto value = [&](Property property) {
        return scope ? object.settings.value(property, *scope) : object.settings.value(property);
    };
    const auto across = [&](Property property) {
        return Length::from(value(property)).value_or(Length()).of(scale_.widthInUnits());
    };
    const double x = across(Property::X), y = value(Property::Y).integer();
    // Both edges are scaled and then subtracted, so that objects which share an edge in units
    // share it in pixels too. Scaling the height by itself could leave a gap of a pixel.
    const int left = scale_.x(x), top = scale_.y(y);
    return QRect(left, top, scale_.x(x + across(Property::Width)) - left,
                 scale_.y(y + value(Property::Height).integer()) - top);
}

std::vector<BandPlacer::Placement> BandPlacer::arrange(const LayoutBand& band, const Scope& scope,
                                                       Purpose purpose) const {
    const bool bandGrows = band.settings.value(Property::AutoHeight).isTrue();
    std::vector<Placement> placements;
    for (const Design& design : designs_) {
        // Compares addresses: the band must be the one inside the layout, as a copy would match no
        // object.
        if (&layout_.bandOf(*design.object) != &band) continue;
        RowScope row(scope);
        // An object may show a later row than the band's own: with the band at row 10, place 2
        // reads row 12.
        if (design.object->place > 0) row.moveTo(scope.row + design.object->place);
        std::shared_ptr<TextBlock> heading;
        // Finds the heading only if it was placed earlier, thus comes before this object in the
        // sorted order.
        for (const Placement& earlier : placements)
            if (design.heading == earlier.design->object) heading = earlier.placed.text;
        Placement placement = fill(design, row, bandGrows && design.grows, purpose, heading);
        // It moves with what lies above it: down where that has grown, up where it may slide.
        std::optional<int> shift;
        int nearest = INT_MIN;
        for (auto above = placements.rbegin(); above != placements.rend(); ++above) {
            // The bottom in the design decides what lies above, not the grown one. bottom() is the
            // last row inside, so an object over rows 0 to 19 is above one that starts at 20. A
            // hidden object counts only if it slides up; otherwise its space stays empty.
            const int bottom = above->design->area.bottom();
            if (!(above->isVisible || above->design->slidesUp) || bottom >= placement.top())
                continue;
            // What lies higher still has moved the nearest one already.
            if (design.slidesUp && bottom < nearest) continue;
            nearest = std::max(nearest, above->top());
            // The first one found sets the shift even if it is negative; comparing with 0 at once
            // would stop all sliding up. Of several, the one that moved furthest down wins, so
            // that none is overlapped.
            shift = std::max(shift.value_or(above->movedBy()), above->movedBy());
        }
        // An object that may not slide up never rises above its place in the design.
        const int least = design.slidesUp ? INT_MIN : 0;
        placement.placed.area.translate(0, std::max(shift.value_or(0), least));
        placements.push_back(std::move(placement));
    }
    return placements;
}

BandPlacer::Placement BandPlacer::fill(const Design& design, const Scope& scope, bool grows,
                                       Purpose purpose,
                                       const std::shared_ptr<TextBlock>& heading) const {
    const LayoutObject& object = *design.object;
    const Settings& look = object.settings;
    Placement placement{&design, {&object, design.area}};
    QRect& area = placement.placed.area;
    // Also hides an object for a later row when there is no record for it. The height of 0 lets
    // arrange() and endOf() treat its space as free.
    if (!look.value(Property::Visible, scope).isTrue() || (object.place > 0 && !scope.record)) {
        placement.isVisible = false;
        area.setHeight(0);
        return placement;
    }
    if (!design.isFixed) area = this->area(object, &scope);
    if (grows && object.kind == LayoutObject::Picture) {
        const QSize size = pictures::naturalSize(pictureOf(object, scope));
        // A growing picture takes the height that its shape needs within its area: 800 x 600 in an
        // area of 400 x 400 becomes 300 high. A missing one takes no height.
        area.setHeight(size.isEmpty() ? 0 : size.scaled(area.size(), Qt::KeepAspectRatio).height());
    }
    // Cuts the area at pictureRoom but leaves at least one row: with room for 500, a top of 480
    // and a height of 100, 20 rows remain.
    if (object.kind == LayoutObject::Picture && area.bottom() >= scale_.pictureRoom)
        area.setBottom(std::max(area.top(), scale_.pictureRoom - 1));
    const bool isText = object.kind == LayoutObject::Text || object.kind == LayoutObject::Cell ||
                        object.kind == LayoutObject::Button;
    // Text that keeps its height has no effect on the band, so it is laid out only for drawing.
    if (isText && (grows || purpose == Drawing)) {
        // A room of height 0 stands for text that may grow; the block then tells the height of the
        // area. Only such text takes its heading into account.
        placement.placed.text = grows ? text(object, scope, {area.width(), 0}, heading)
                                      : text(object, scope, area.size(), nullptr);
        if (grows) area.setHeight(placement.placed.text->height());
    }
    if (purpose == Drawing) dress(placement.placed, scope);
    return placement;
}

// The lower edge of the lowest object that has any height, or 0 if there is none; such a band
// vanishes.
int BandPlacer::endOf(const std::vector<Placement>& placements) {
    int end = 0;
    for (const Placement& placement : placements) {
        const QRect& area = placement.placed.area;
        if (area.height() > 0) end = std::max(end, area.bottom() + 1);
    }
    return end;
}

int BandPlacer::heightOf(const LayoutBand& band, const std::vector<Placement>& placements) const {
    const int drawn = scale_.y(band.settings.value(Property::Height).integer());
    if (!band.settings.value(Property::AutoHeight).isTrue()) return drawn;
    // Only here can the band become lower than it was drawn.
    if (band.settings.value(Property::SlidesUp).isTrue()) return endOf(placements);
    // The space that the layout leaves below the lowest of the growing objects stays.
    int end = 0, grownEnd = 0, space = drawn;
    for (const Placement& placement : placements) {
        if (!placement.isVisible) continue;
        const int bottom = placement.placed.area.bottom() + 1;
        end = std::max(end, bottom);
        if (!placement.design->grows) continue;
        grownEnd = std::max(grownEnd, bottom);
        // In a band drawn 40 high, a growing text over rows 0 to 19 leaves a space of 20. If it
        // grows to 50, the band becomes 50 + 20 = 70 high.
        space = std::min(space, drawn - placement.design->area.bottom() - 1);
    }
    return std::max({drawn, end, grownEnd + std::max(0, space)});
}

// Colours and transparency are read for the row, but border, pen and corners without it.
void BandPlacer::dress(PlacedObject& placed, const Scope& scope) const {
    const Settings& look = placed.object->settings;
    if (placed.object->kind == LayoutObject::Picture)
        placed.picture = pictureOf(*placed.object, scope);
    placed.colour = colourOf(look.value(Property::Colour, scope));
    placed.background = colourOf(look.value(Property::BackgroundColour, scope));
    placed.opacity = opacityOf(look.value(Property::Transparency, scope));
    placed.border = PlacedObject::Border(look.value(Property::Border).integer());
    // A picture is the background of its object.
    const double ground = opacityOf(look.value(Property::BackgroundTransparency, scope));
    if (placed.object->kind == LayoutObject::Picture)
        placed.opacity *= ground;
    else
        placed.background.setAlphaF(placed.background.alphaF() * ground);
    if (placed.object->kind != LayoutObject::Rectangle) return;
    // At zoom 100 a pen width of 4 gives 1, at zoom 200 it gives 2.
    placed.penWidth = look.value(Property::PenWidth).number() * scale_.zoom / 400;
    placed.corner = {scale_.x(look.value(Property::CornerWidth).number()),
                     scale_.y(look.value(Property::CornerHeight).number())};
}

std::shared_ptr<TextBlock> BandPlacer::text(const LayoutObject& object, const Scope& scope,
                                            QSize room,
                                            const std::shared_ptr<TextBlock>& heading) const {
    const std::pair key(&object, contentOf(object, scope).text());
    const QFont letters = font(object.settings, scope);
    // The key holds only the object and its words, so room, font and heading are compared as well.
    // A heading counts as the same only if it is the same block; the entry holds on to that block,
    // so its address cannot pass to another one meanwhile. Text measured by height() is thus found
    // again by place().
    const KnownText* known = texts_.object(key);
    if (known && known->room == room && known->font == letters && known->heading == heading)
        return known->block;
    const auto alignment =
        TextBlock::Alignment(object.settings.value(Property::Alignment).integer());
    auto block = std::make_shared<TextBlock>(key.second, letters, room.width(), alignment,
                                             room.height(), heading.get());
    // The cache owns the entry and may drop it at any time. The caller shares the block, which
    // lives on in the placed object.
    texts_.insert(key, new KnownText{letters, room, heading, block});
    return block;
}

// Face and height are the same for all rows; only bold, italic and underline can change with the
// row. So fonts_ gets at most eight entries for each pair of face and height, and a plain search
// is enough.
QFont BandPlacer::font(const Settings& look, const Scope& scope) const {
    const QString face = look.value(Property::FontFace).text();
    const double points = look.value(Property::FontHeight).number() * scale_.zoom / 100;
    const bool bold = look.value(Property::FontWeight, scope).number() >= 700;
    const bool italic = look.value(Property::FontItalic, scope).isTrue();
    const bool underline = look.value(Property::FontUnderline, scope).isTrue();
    for (const KnownFont& known : fonts_) {
        if (known.points == points && known.bold == bold && known.italic == italic &&
            known.underline == underline && known.face == face)
            return known.font;
    }
    fonts_.push_back({face, points, bold, italic, underline,
                      fonts::points(face, points, bold, italic, underline)});
    return fonts_.back().font;
}
