/*
 * Turns the sura list of the main window into one chart series that fills this window. The series
 * is a snapshot taken on opening, so later changes in the list reach the chart only through
 * another call of wf_grafik. Both the data and the window's place come from the main window, which
 * must therefore exist before this one opens.
 */
#include "zadiz/printing/w_grafik.h"

#include <QScreen>

#include "runtime/draw/units.h"
#include "zadiz/mainwindow/w_main.h"

w_grafik::w_grafik(QWidget* parent) : TheWindow("w_grafik", parent, Frame{.smallTitleBar = true}) {
    setWindowTitle("Grafik");
    setIcon("graph.ico");
    setBackground(colours::rgb(255, 255, 255));
    setOuterSize(2592, 1036);
    setMinimumSize(200, 130);  // pixels; the axes and their texts need them
    gr_1.clicked.connect(
        [this] { gr_1.setType(gr_1.type() == Chart::Columns ? Chart::Line : Chart::Columns); });
}

void w_grafik::window_open() { wf_grafik(); }

/// It stands in the lower right corner of the main window, but never off the screen.
void w_grafik::window_show() {
    if (!isShown()) return;
    const w_main& main = *the<w_main>();
    const QPoint corner =
        main.pos() + QPoint(units::toPixelsX(main.outerWidth() - outerWidth() - 100),
                            units::toPixelsY(main.outerHeight() - outerHeight() - 100));
    const QRect area = main.screen()->availableGeometry();
    const QSize outer = units::toPixels(0, 0, outerWidth(), outerHeight()).size();
    // The inner min holds the right and lower edges on the screen; the outer max comes last, so a
    // window larger than the screen keeps its upper left corner visible. With an area from 0 to
    // 1919 and a window 600 wide, a corner at 1500 moves to 1319.
    move(std::max(area.left(), std::min(corner.x(), area.right() - outer.width())),
         std::max(area.top(), std::min(corner.y(), area.bottom() - outer.height())));
}

int w_grafik::wf_grafik() {
    const DataWindow& suras = the<w_main>()->suras.dw_sure;
    const auto heading = [&](const char* name) {
        return suras.property(name, Property::Text).text();
    };
    Chart::Series series{
        "Sure", "Sure " + heading("sure_no_t"), "Ayet " + heading("ayet_sayisi_t"), {}};
    for (int row = 1; row <= suras.rowCount(); ++row) {
        // The verse rows of an open sura have no count.
        const Value count = suras.value(row, "ayet_sayisi");
        // A null count becomes a point without a value, not a zero, and the row still keeps its
        // label in the series.
        series.points.push_back({QString::number(suras.number(row, "sure_no")),
                                 count.isNull() ? std::nullopt : std::optional(count.integer())});
    }
    gr_1.setSeries(std::move(series));
    return 0;
}
