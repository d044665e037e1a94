#pragma once
#include <unordered_map>

#include "runtime/list/band_placer.h"
#include "runtime/list/layout_scope.h"
#include "runtime/list/line_map.h"

/// The rows of a table as a layout shows them at one scale, every band ready to be drawn. The list
/// widget has one for the screen and makes another for paper. Layout and table must outlive it; any
/// change to them that rowChanged() or redress() cannot follow needs a new one.
class ListContent {
  public:
    ListContent(const ListLayout& layout, const Table& table, ListScale scale, int currentRow);

    const LineMap& lines() const { return lines_; }
    const ListScale& scale() const { return placer_.scale(); }
    int width() const { return placer_.width(); }

    /// A line as it is drawn. It is kept until it is forgotten.
    const PlacedBand& line(int line);
    /// The header or the footer.
    const PlacedBand& fixed(LayoutBand::Kind kind);
    /// Keeps only what is drawn for these lines.
    void keepOnly(int firstLine, int lastLine);

    /// Measures the lines within a distance of one. Gives by how much those above it have grown.
    int measureAround(int line, int distance);
    /// Measures lines for so many milliseconds. False when none are left.
    bool measureMore(int milliseconds);

    void setCurrentRow(int row);
    /// After a cell of the row has changed. False when the rows now form other groups, so that the
    /// content must be made anew.
    bool rowChanged(int row);
    /// After a transparency has changed, which moves nothing.
    void redress();
    void setPage(int page, int pageCount);

  private:
    const ListLayout& layout_;
    LayoutScope scope_;
    BandPlacer placer_;
    LineMap lines_;
    std::unordered_map<int, PlacedBand> placed_;  ///< by line; header and footer below 0
};
