#include "zadiz/presentation/screen/box_fit.h"

#include <QCache>
#include <cmath>

#include "runtime/list/data_window.h"
#include "runtime/list/list_content.h"
#include "zadiz/app/globals.h"

namespace {
/// The objects that are as wide as their box.
const char* const kFullWidth[] = {"ayet",    "ayet_latince", "sure_ayet",   "t_1",
                                  "t_2",     "t_3",          "sure_ayet_1", "t_yazi",
                                  "t_yazi2", "t_yazi3",      "ayet_arapca", "ayet_tefsir"};
/// What may lie below the edge of a box that is too small: nothing, then more and more.
const QStringList kLeftToScrolling[] = {{}, {"t_1", "t_2", "ayet_tefsir"}, {"ayet_arapca"}};

QString str_settings::*const kZoomOfBox2On[] = {
    &str_settings::zoom2, &str_settings::zoom3, &str_settings::zoom4, &str_settings::zoom5,
    &str_settings::zoom6, &str_settings::zoom7, &str_settings::zoom8};

/// In pixels. The lowest of several rows may reach a little beyond the edge of the window.
QSize roomIn(const DataWindow& box) {
    const QSize room = box.maximumViewportSize();
    const int beyond = box.geometry().bottom() - box.window()->rect().bottom();
    return beyond > 0 && beyond < room.height() / 2 ? room - QSize(0, beyond) : room;
}

/// Of a heading, "2/Bakara-255", only what the user has noted behind it may stand in a second line.
bool isBroken(const TextBlock& heading) {
    constexpr QPoint kEndOfFirstLine(1'000'000, 0);
    return heading.placeAt(kEndOfFirstLine) < heading.text().section(' ', 0, 0).size();
}

/// Whether heading and words are not divided. Under "Sadece Meal" the translation also begins
/// beside its heading, unless there is a note between them.
bool isWhole(const PlacedBand& band) {
    if (band.height == 0) return true;
    int bareHeading = INT_MAX;  // its height
    for (const PlacedObject& placed : band.objects) {
        const QString& name = placed.object->name;
        if (!placed.text || name == "ayet_tefsir") continue;
        if (!placed.text->isWhole() || placed.text->top() >= bareHeading) return false;
        if (!name.startsWith("sure_ayet")) continue;
        if (isBroken(*placed.text)) return false;
        if (!placed.text->text().contains(' ')) bareHeading = placed.text->height();
    }
    return true;
}

/// Tries zooms on a copy of a box's layout, so that the box itself stays as it is.
class Trial {
  public:
    Trial(const DataWindow& box, bool keepsWhole)
        : box_(box), layout_(box.listLayout()), keepsWhole_(keepsWhole) {}

    void leaveOut(const QString& object) { set(object, Property::Visible, 0); }

    bool fits(int zoom) {
        for (const char* object : kFullWidth)
            set(object, Property::Width, box_fit::textWidth(box_.unitWidth(), zoom));
        const QSize room = roomIn(box_);
        ListContent content(layout_, box_.table(), {zoom, room.width()}, box_.currentRow());
        const PlacedBand& header = content.fixed(LayoutBand::Header);
        const int height =
            header.height + content.lines().height() + content.fixed(LayoutBand::Footer).height;
        if (height > room.height()) return false;
        return !keepsWhole_ || (isWhole(header) && isWhole(content.line(0)));
    }

    /// Between one that fits and one that does not, to within what an eye would notice.
    int largestThatFits(int fitting, int tooLarge) {
        while (tooLarge - fitting > std::max(1, fitting / 50)) {
            const int zoom = std::max(fitting + 1, int(std::sqrt(fitting * tooLarge)));
            (fits(zoom) ? fitting : tooLarge) = zoom;
        }
        return fitting;
    }

  private:
    void set(const QString& object, Property property, int value) {
        layout_.settings(object)->set(property, {value, nullptr});
    }

    const DataWindow& box_;
    ListLayout layout_;
    bool keepsWhole_;
};

int lowered(const DataWindow& box, int zoom, int legible) {
    for (const bool keepsWhole : {true, false}) {
        Trial trial(box, keepsWhole);
        for (const QStringList& objects : kLeftToScrolling) {
            for (const QString& object : objects)
                trial.leaveOut(object);
            if (trial.fits(zoom)) return zoom;
            if (trial.fits(legible)) return trial.largestThatFits(legible, zoom);
        }
    }
    return legible;
}

/// All that the height of a box's content depends on, but for the zoom.
QStringList stateOf(const DataWindow& box) {
    QStringList state{QString::number(box.unitWidth()), QString::number(roomIn(box).height())};
    for (const LayoutBand& band : box.listLayout().bands())
        state << band.settings.value(Property::Height).text();
    for (const char* name : kFullWidth) {
        const LayoutObject& object = *box.listLayout().object(name);
        for (Property property :
             {Property::Visible, Property::Y, Property::FontFace, Property::Text})
            state << object.settings.value(property).text();
    }
    for (int column = 0; column < box.table().columns().count(); ++column)
        state << box.table().value(1, column).text();
    return state;
}
}  // namespace

namespace box_fit {
QString& zoomField(int box, bool isMaximized) {
    if (box > 1) return gstr_settings.*kZoomOfBox2On[box - 2];
    return isMaximized ? gstr_settings.detay_maximized_zoom : gstr_settings.detay_windowed_zoom;
}

void storeZoom(int box, int zoom) {
    zoomField(box, true) = zoomField(box, false) = QString::number(zoom);
    if (box == 1) gstr_settings.zoom = QString::number(zoom);
}

int zoomIn(const QString& field) {
    return PropertyInfo::find(Owner::List, Property::Zoom)->accept(field).integer();
}

int textWidth(int boxWidth, int zoom) {
    constexpr int kMargin = 50, kUnzoomedMargin = 100;
    return std::max(1, (boxWidth - kMargin) * 100 / zoom - kUnzoomedMargin);
}

void apply(DataWindow& box, int zoom) {
    box.setZoom(zoom);
    for (const char* object : kFullWidth)
        box.setProperty(object, Property::Width, textWidth(box.unitWidth(), zoom));
}

int zoomByLength(int boxWidth, int boxHeight, int characters) {
    if (boxWidth <= 0 || boxHeight <= 0 || characters == 0) return 0;
    return int(std::sqrt(double(boxWidth) * boxHeight / characters));
}

int zoomWithoutOverflow(const DataWindow& box, int zoom, int legible) {
    if (zoom <= legible || box.rowCount() == 0) return zoom;
    // A layout asks for every box eight times over, and mostly only one of them has changed.
    static QCache<QStringList, int> known(16);
    const QStringList state = stateOf(box) << QString::number(zoom) << QString::number(legible);
    if (!known.contains(state)) known.insert(state, new int(lowered(box, zoom, legible)));
    return *known.object(state);
}
}  // namespace box_fit
