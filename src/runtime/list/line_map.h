#pragma once
#include <vector>

#include "runtime/list/band_placer.h"
#include "runtime/rows/row_scope.h"

/// One line of a list: a band, drawn for a row or for several rows side by side.
struct ListLine {
    const LayoutBand* band;
    int row = 0;  ///< the first; 0 in a summary without rows
    int rowCount = 1;
    int height = 0;
    bool isMeasured = false;
};

/// The scrolling part of a list from top to bottom: every row with the headers and trailers of its
/// groups, and the summary. Heights are estimated at first and measured line by line, those in
/// sight first, so that a long list is there at once. Lines count from 0, rows from 1.
class LineMap {
  public:
    /// The scope answers for the layout; its row is moved.
    void build(const ListLayout& layout, const BandPlacer& placer, RowScope& scope);

    int count() const { return int(lines_.size()); }
    const ListLine& operator[](int line) const { return lines_[size_t(line)]; }
    int top(int line) const;
    /// Where the headings of groups begin that stand right above a line.
    int topWithHeadings(int line) const;
    int height() const { return top(count()); }
    /// The line at a height, the nearest one above or below the list; -1 in an empty one.
    int at(int y) const;
    /// -1 for a row that does not exist.
    int ofRow(int row) const;
    /// First row of the first group of a level that begins at a row or after it; 0 when none does.
    int groupStart(int row, int level) const;
    /// Whether a row still begins the groups that it began when the map was built.
    bool groupsHold(const ListLayout& layout, RowScope& scope, int row) const;

    /// Gives by how much the line has grown.
    int measure(int line, const BandPlacer& placer, RowScope& scope);
    /// So that it is measured again.
    void forget(int line) { lines_[size_t(line)].isMeasured = false; }
    /// Measures lines for so many milliseconds. False when none are left.
    bool measureMore(const BandPlacer& placer, RowScope& scope, int milliseconds);

  private:
    void add(const LayoutBand* band, int row);
    void estimate(const BandPlacer& placer, RowScope& scope);

    std::vector<ListLine> lines_;
    std::vector<int> lineOfRow_;     ///< from row 1
    std::vector<int> groups_;        ///< the outermost group that begins with a row, 0 for none
    mutable std::vector<int> tops_;  ///< one more than lines; empty when heights have changed
    int nextUnmeasured_ = 0;
};
