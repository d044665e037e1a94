/*
 * Keeps the bands that have been placed by line number, so that drawing a line finds its band
 * ready or has it placed on the spot. The line map tells which row and which band a line is and
 * how high it is; the placer fills the band in for the row that a RowScope is moved to. A placed
 * band is a snapshot, so whatever changes the current row, the page or a cell must drop or dress
 * anew the bands it touches.
 */
#include "runtime/list/list_content.h"

ListContent::ListContent(const ListLayout& layout, const Table& table, ListScale scale,
                         int currentRow)
    : layout_(layout), scope_(layout, table, currentRow), placer_(layout, scale) {
    RowScope row(scope_);
    lines_.build(layout, placer_, row);
}

const PlacedBand& ListContent::line(int line) {
    const auto known = placed_.find(line);
    if (known != placed_.end()) return known->second;
    RowScope row(scope_);
    row.moveTo(lines_[line].row);
    return placed_[line] = placer_.place(*lines_[line].band, row);
}

const PlacedBand& ListContent::fixed(LayoutBand::Kind kind) {
    // Lines count from 0, so these keys cannot clash with one. keepOnly() spares them by their
    // sign, and redress() dresses them as row 1.
    const int key = kind == LayoutBand::Header ? -1 : -2;
    const auto known = placed_.find(key);
    if (known != placed_.end()) return known->second;
    const LayoutBand* band = layout_.band(kind);
    RowScope row(scope_);
    row.moveTo(1);
    return placed_[key] = band ? placer_.place(*band, row) : PlacedBand();
}

void ListContent::keepOnly(int firstLine, int lastLine) {
    std::erase_if(placed_, [=](const auto& entry) {
        return entry.first >= 0 && (entry.first < firstLine || entry.first > lastLine);
    });
}

int ListContent::measureAround(int line, int distance) {
    if (line < 0) return 0;
    RowScope row(scope_);
    int growth = 0;
    // Growth above pushes the line itself down, so it is added up for the caller; growth below
    // moves nothing above it. Each height is read after measuring, so the distance is covered in
    // corrected heights.
    for (int above = line - 1, height = 0; above >= 0 && height < distance; --above) {
        growth += lines_.measure(above, placer_, row);
        height += lines_[above].height;
    }
    for (int below = line, height = 0; below < lines_.count() && height < distance; ++below) {
        lines_.measure(below, placer_, row);
        height += lines_[below].height;
    }
    return growth;
}

bool ListContent::measureMore(int milliseconds) {
    RowScope row(scope_);
    return lines_.measureMore(placer_, row, milliseconds);
}

void ListContent::setCurrentRow(int row) {
    // The old and the new current row were both placed while the old one was current.
    for (int changed : {scope_.currentRow, row})
        placed_.erase(lines_.ofRow(changed));
    scope_.currentRow = row;
}

bool ListContent::rowChanged(int row) {
    RowScope scope(scope_);
    if (!lines_.groupsHold(layout_, scope, row)) return false;
    const int line = lines_.ofRow(row);
    if (line >= 0) lines_.forget(line);
    // Headings and totals may count what has changed.
    std::erase_if(placed_, [&](const auto& entry) {
        return entry.first == line || entry.first < 0 ||
               lines_[entry.first].band->kind != LayoutBand::Detail;
    });
    return true;
}

void ListContent::redress() {
    RowScope row(scope_);
    for (auto& [line, band] : placed_) {
        for (PlacedObject& placed : band.objects) {
            // With rows side by side, an object at place 2 on a line that starts at row 7 shows
            // row 9.
            row.moveTo((line < 0 ? 1 : lines_[line].row) + placed.object->place);
            placer_.dress(placed, row);
        }
    }
}

void ListContent::setPage(int page, int pageCount) {
    scope_.page = page;
    scope_.pageCount = pageCount;
    placed_.clear();
}
