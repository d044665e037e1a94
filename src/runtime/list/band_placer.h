#pragma once
#include <QCache>
#include <QPixmap>
#include <QRect>
#include <algorithm>
#include <memory>
#include <vector>

#include "runtime/list/list_layout.h"
#include "runtime/list/text_block.h"

/// How large a list is drawn: layout units to pixels at its zoom.
struct ListScale {
    int zoom = 100;  ///< per cent
    int width = 0;   ///< of the list's inside, in pixels
    /// Pixels from the top of its band at which a picture must end; on paper, the page.
    int pictureRoom = INT_MAX;

    int x(double units) const { return pixels(units * 7 * zoom / 3200); }
    int y(double units) const { return pixels(units * zoom / 400); }
    int widthInUnits() const { return int(width * 3200.0 / (7 * zoom)); }
    int heightInUnits(int height) const { return int(height * 400.0 / zoom); }
    bool operator==(const ListScale&) const = default;

  private:
    /// Limited, so that sums cannot overflow whatever size a row or a broken picture gives.
    static int pixels(double number) { return int(std::lround(std::clamp(number, -1e6, 1e6))); }
};

/// An object as it stands in its band for one row. Pixels from the band's top left.
struct PlacedObject {
    const LayoutObject* object;
    QRect area;
    std::shared_ptr<TextBlock> text = {};  ///< null where it shows none
    QString picture = {};                  ///< name of its file
    mutable QPixmap drawn = {};            ///< the picture, once it has been drawn
    QColor colour = {}, background = {};
    double opacity = 1;
    double penWidth = 0;  ///< of a rectangle, like its rounding
    QSize corner = {};
    enum Border { None, Raised, Lowered } border = None;

    /// Where its text begins: a single line stands in the middle of its height.
    QPoint textAt() const;
};

/// A band for one row: what is drawn, and where.
struct PlacedBand {
    int height = 0;
    QColor background;
    std::vector<PlacedObject> objects;  ///< in drawing order

    /// The topmost object at a point; null where there is none.
    const PlacedObject* at(QPoint point) const;
};

/// Works out where the objects of a band stand for a row, and how high the band is. The same for
/// the screen and for paper. It refers to the layout, which must stay as it is meanwhile.
class BandPlacer {
  public:
    BandPlacer(const ListLayout& layout, ListScale scale);

    PlacedBand place(const LayoutBand& band, const Scope& scope) const;
    int height(const LayoutBand& band, const Scope& scope) const;
    /// Works out colours and transparency for a row, which move nothing.
    void dress(PlacedObject& placed, const Scope& scope) const;
    const ListScale& scale() const { return scale_; }
    /// Right edge of the objects as the layout draws them.
    int width() const;

  private:
    /// An object as the layout draws it, before a row changes anything.
    struct Design {
        const LayoutObject* object;
        QRect area;
        bool isFixed;  ///< no row changes its area
        bool grows, slidesUp;
        const LayoutObject* heading;  ///< behind which its text begins; mostly null
    };
    struct Placement {
        const Design* design;
        PlacedObject placed;
        bool isVisible = true;

        int top() const { return design->area.top(); }
        /// What lies below an object moves by this.
        int movedBy() const { return placed.area.bottom() - design->area.bottom(); }
    };
    enum Purpose { Height, Drawing };

    /// The area for a row, or without one.
    QRect area(const LayoutObject& object, const Scope* scope) const;
    std::vector<Placement> arrange(const LayoutBand& band, const Scope& scope,
                                   Purpose purpose) const;
    Placement fill(const Design& design, const Scope& scope, bool grows, Purpose purpose,
                   const std::shared_ptr<TextBlock>& heading) const;
    int heightOf(const LayoutBand& band, const std::vector<Placement>& placements) const;
    static int endOf(const std::vector<Placement>& placements);
    std::shared_ptr<TextBlock> text(const LayoutObject& object, const Scope& scope, QSize room,
                                    const std::shared_ptr<TextBlock>& heading) const;
    QFont font(const Settings& look, const Scope& scope) const;

    const ListLayout& layout_;
    ListScale scale_;
    std::vector<Design> designs_;  ///< from the topmost down
    struct KnownFont {
        QString face;
        double points;
        bool bold, italic, underline;
        QFont font;
    };
    mutable std::vector<KnownFont> fonts_;
    /// Breaking a text into lines is most of the work, and each is needed at least twice: to
    /// measure its band and to draw it. So the last ones are kept.
    struct KnownText {
        QFont font;
        QSize room;
        std::shared_ptr<TextBlock> heading, block;
    };
    mutable QCache<std::pair<const LayoutObject*, QString>, KnownText> texts_{300};
};
