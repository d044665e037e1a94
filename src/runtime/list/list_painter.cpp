/*
 * Draws bands that have been placed, with a painter that the caller owns. Places, colours and
 * texts come ready in each PlacedObject; pictures are fetched here, and are held once by file and
 * size in the painter and once, in their ink, on the placed object. Opacity, translation and
 * antialiasing are set back after use, because the next object or the caller draws with the same
 * painter. Pen and brush are not, so each shape sets its own.
 */
#include "runtime/list/list_painter.h"

#include <qdrawutil.h>

#include <QStyle>

#include "runtime/draw/colours.h"
#include "runtime/draw/pictures.h"

namespace {
QBrush groundBrush(const Settings& list, QRect area) {
    QColor colour = colourOf(list.value(Property::BackgroundColour));
    // Nothing is drawn behind a list, so it cannot be seen through.
    if (colour.alpha() == 0) colour = colours::resolve(colours::WindowBackground);
    if (list.value(Property::BrushMode).integer() != ShadedBrush) return colour;
    QLinearGradient shading(area.topLeft(), area.bottomLeft());
    // The lower edge has the colour at 1/1.6 of its brightness.
    shading.setStops({{0, colour}, {1, colour.darker(160)}});
    return shading;
}
}  // namespace

void ListPainter::ground(const Settings& list, QRect area) {
    painter_.fillRect(area, groundBrush(list, area));
    const QString file = list.value(Property::PictureFile).text();
    // The mode decides, not the file: a file name that stands in the settings under another mode
    // draws nothing.
    if (file.isEmpty() || list.value(Property::BrushMode).integer() != PictureBrush) return;
    const bool isFitted = list.value(Property::PictureMode).integer() == FittedPicture;
    const bool keepsShape = list.value(Property::PictureKeepsShape).integer();
    const QPixmap picture =
        pictures::pixmap(file, isFitted ? area.size() : pictures::naturalSize(file),
                         painter_.device()->devicePixelRatioF(),
                         keepsShape ? Qt::KeepAspectRatio : Qt::IgnoreAspectRatio);
    if (picture.isNull()) return;
    if (keepsShape) {
        // A fitted pixmap of 300 by 300 in an area of 400 by 300 is centred, with black strips of
        // 50 at the left and the right. One that is not fitted stays at the top left. The area
        // then shrinks to the picture's place, so that tiling draws it once; without a kept shape
        // the tiles go on over the whole area.
        const Qt::Alignment at = isFitted ? Qt::AlignCenter : Qt::AlignLeft | Qt::AlignTop;
        const QRect place = QStyle::alignedRect(Qt::LeftToRight, at,
                                                picture.deviceIndependentSize().toSize(), area);
        for (const QRect& margin : QRegion(area) - place)
            painter_.fillRect(margin, Qt::black);
        area = place;
    }
    painter_.setOpacity(opacityOf(list.value(Property::PictureTransparency)));
    painter_.drawTiledPixmap(area, picture);
    painter_.setOpacity(1);
}

void ListPainter::band(const PlacedBand& band, QPoint at, int width, const Mark& mark) {
    if (band.height <= 0) return;
    if (band.background.alpha() > 0)
        painter_.fillRect(0, at.y(), width, band.height, band.background);
    painter_.translate(at);
    // The mark is matched by the address of the layout object, which is the same on each line of
    // its band. The caller must pass the mark only with the line that is meant.
    for (const PlacedObject& placed : band.objects)
        object(placed, placed.object == mark.object ? mark : Mark());
    painter_.translate(-at);
}

void ListPainter::foreground(const PlacedBand& band) {
    for (const PlacedObject& placed : band.objects)
        object(placed, {});
}

void ListPainter::selection(QRect area) {
    // At a quarter of full opacity the row shows through, so this has to be drawn after the band.
    QColor tint = colours::system(colours::System::Highlight);
    tint.setAlphaF(0.25);
    painter_.fillRect(area, tint);
}

void ListPainter::object(const PlacedObject& placed, const Mark& mark) {
    painter_.setOpacity(placed.opacity);
    if (placed.object->kind == LayoutObject::Button) {
        button(placed);
    } else if (placed.object->kind == LayoutObject::Rectangle) {
        rectangle(placed);
    } else if (placed.object->kind == LayoutObject::Line) {
        const Settings& look = placed.object->settings;
        // Pen widths are kept in quarters: a width of 5 draws a pen of 1.25.
        painter_.setPen(QPen(placed.colour, look.value(Property::PenWidth).number() / 4));
        const QPoint end(placed.area.width(), placed.area.height());  // may lie to the left
        painter_.drawLine(placed.area.topLeft(), placed.area.topLeft() + end);
    } else if (placed.background.alpha() > 0) {
        painter_.fillRect(placed.area, placed.background);
    }
    if (placed.border != PlacedObject::None)
        qDrawShadePanel(&painter_, placed.area, QPalette(), placed.border == PlacedObject::Lowered);
    if (!placed.picture.isEmpty()) picture(placed);
    // A single letter cannot be shortened, not even where it has no room at all.
    if (placed.text && placed.area.width() > 0)
        placed.text->draw(painter_, placed.textAt(), placed.colour, mark.start, mark.length);
    painter_.setOpacity(1);
}

void ListPainter::picture(const PlacedObject& placed) {
    // Paper has many more dots to a pixel, more than a picture is worth.
    constexpr double kFinest = 4;
    // On a screen with a ratio of 2 and no scaling this gives 2. A printer of 600 dots to the inch
    // is painted at a scale of 6.25, which is held at 4.
    const double dots =
        std::min(kFinest, painter_.worldTransform().m11() * painter_.device()->devicePixelRatioF());
    // Small ones are shown in many rows; a large one belongs to its row and goes with it.
    constexpr int kSmall = 128;
    const auto keeping = placed.area.width() > kSmall ? pictures::HeldByCaller : pictures::Kept;
    // One that is missing may be there the next time.
    if (placed.drawn.isNull() || placed.drawn.devicePixelRatio() != dots) {
        // The dots are not part of the key, so one ListPainter must draw at one scale; after a
        // change it would go on with pixmaps made for the old one.
        QPixmap& shown = shown_[{placed.picture, placed.area.size()}];
        if (shown.isNull())
            shown = pictures::pixmap(placed.picture, placed.area.size(), dots, Qt::KeepAspectRatio,
                                     keeping);
        placed.drawn = pictures::inInk(shown, placed.colour);
    }
    // The pixmap keeps its shape and may be smaller than its area. It then stays at the top left,
    // unless Centre moves it in both directions.
    QRectF area(placed.area.topLeft(), placed.drawn.deviceIndependentSize());
    if (placed.object->settings.value(Property::Alignment).integer() == TextBlock::Centre)
        area.moveCenter(QRectF(placed.area).center());
    // Between two dots it would be blurred, and slow to draw.
    area.moveTopLeft(area.topLeft().toPoint());
    painter_.drawPixmap(area, placed.drawn, QRectF());
}

// A corner is kept as a whole width and height, while drawRoundedRect() takes radii: a corner 12
// wide is rounded by 6.
void ListPainter::rectangle(const PlacedObject& placed) {
    painter_.setRenderHint(QPainter::Antialiasing);
    // The round cap shapes the single point below, which becomes a round dot as wide as the pen.
    painter_.setPen(QPen(placed.colour, placed.penWidth, Qt::SolidLine, Qt::RoundCap));
    painter_.setBrush(placed.background);
    // Of one that is smaller than its border, a dot is left.
    if (std::max(placed.area.width(), placed.area.height()) < placed.penWidth)
        painter_.drawPoint(placed.area.topLeft());
    else
        painter_.drawRoundedRect(placed.area, placed.corner.width() / 2.0,
                                 placed.corner.height() / 2.0);
    painter_.setRenderHint(QPainter::Antialiasing, false);
}

void ListPainter::button(const PlacedObject& placed) {
    painter_.setRenderHint(QPainter::Antialiasing);
    painter_.setPen(colours::system(colours::System::ButtonShadow));
    painter_.setBrush(placed.background);
    // The pen runs along the middle of its line. Half a pixel inwards, a line one pixel wide fills
    // whole pixels and stays inside the area.
    painter_.drawRoundedRect(QRectF(placed.area).adjusted(0.5, 0.5, -0.5, -0.5), 3, 3);
    painter_.setRenderHint(QPainter::Antialiasing, false);
}
