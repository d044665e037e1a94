/*
 * Lays the rows of a table out as a column of lines and answers where each line and row is.
 * build() makes the lines and gives them estimated heights; measure() and measureMore() later
 * replace these with real ones. Tops are sums over the heights, worked out when asked for and
 * thrown away when a height changes. The lines point to bands of the layout, which must therefore
 * stay in place as long as the map is used.
 */
#include "runtime/list/line_map.h"

#include <QElapsedTimer>
#include <algorithm>

namespace {
/// The outermost group that begins with a row; 0 when the row goes on with the one above.
int groupAt(const ListLayout& layout, RowScope& scope, int row) {
    // Keys are compared from the outermost inwards and the first that differs decides. With
    // country and city as groups, a new country gives 1 even if the city is called the same. The
    // scope is left on another row.
    int level = 0;
    for (const auto& key : layout.groups()) {
        ++level;
        scope.moveTo(row);
        const Value here = drawnValue(*key, scope);
        scope.moveTo(row - 1);
        if (row == 1 || drawnValue(*key, scope) != here) return level;
    }
    return 0;
}
}  // namespace

void LineMap::build(const ListLayout& layout, const BandPlacer& placer, RowScope& scope) {
    *this = LineMap();
    const int rows = scope.table->rowCount(), levels = int(layout.groups().size());
    const int across = layout.list().value(Property::RowsAcross).integer();
    const LayoutBand* detail = layout.band(LayoutBand::Detail);
    for (int row = 1; row <= rows; ++row) {
        const int group = groupAt(layout, scope, row);
        groups_.push_back(group);
        if (group > 0) {
            // Trailers close from the inside out and belong to the row above, the last of its
            // group. With three levels and group 2 the order is trailers 3 and 2, then headers 2
            // and 3.
            for (int level = levels; row > 1 && level >= group; --level)
                add(layout.band(LayoutBand::GroupTrailer, level), row - 1);
            for (int level = group; level <= levels; ++level)
                add(layout.band(LayoutBand::GroupHeader, level), row);
        }
        ListLine* last = lines_.empty() ? nullptr : &lines_.back();
        // A header or trailer in between starts a new line. Seven rows, three across, in one group
        // give lines of 3, 3 and 1.
        if (last && last->band == detail && last->rowCount < across)
            ++last->rowCount;
        else
            add(detail, row);
        lineOfRow_.push_back(count() - 1);
    }
    for (int level = levels; rows > 0 && level >= 1; --level)
        add(layout.band(LayoutBand::GroupTrailer, level), rows);
    add(layout.band(LayoutBand::Summary), rows);
    estimate(placer, scope);
}

void LineMap::add(const LayoutBand* band, int row) {
    if (band) lines_.push_back({band, row});
}

void LineMap::estimate(const BandPlacer& placer, RowScope& scope) {
    // A few lines spread over the list tell how high the others are about to be.
    constexpr int kSamples = 4;
    // Ten lines give a step of 2, so five are measured. The minimum of 1 keeps the loop moving in
    // a short list.
    const int step = std::max(1, count() / kSamples);
    struct Sample {
        const LayoutBand* band;
        int height, count;
    };
    std::vector<Sample> samples;
    const auto sampleOf = [&](const LayoutBand* band) -> Sample& {
        for (Sample& sample : samples) {
            if (sample.band == band) return sample;
        }
        return samples.emplace_back(Sample{band, 0, 0});
    };
    for (int line = 0; line < count(); line += step) {
        measure(line, placer, scope);
        Sample& sample = sampleOf(lines_[size_t(line)].band);
        sample.height += lines_[size_t(line)].height;
        ++sample.count;
    }
    for (int line = 0; line < count(); ++line) {
        if (lines_[size_t(line)].isMeasured) continue;
        Sample& sample = sampleOf(lines_[size_t(line)].band);
        // The samples missed this band, so its first line becomes the sample, which also keeps the
        // division below from meeting a zero.
        if (sample.count == 0) {
            measure(line, placer, scope);
            sample = {sample.band, lines_[size_t(line)].height, 1};
        } else {
            lines_[size_t(line)].height = sample.height / sample.count;
        }
    }
    // Estimates are written without measure(), so the tops must be dropped here.
    tops_.clear();
}

int LineMap::top(int line) const {
    if (tops_.empty()) {
        int top = 0;
        tops_.reserve(lines_.size() + 1);
        for (const ListLine& each : lines_) {
            tops_.push_back(top);
            top += each.height;
        }
        // One more entry holds the end of the list: heights of 20 and 30 give 0, 20, 50.
        tops_.push_back(top);
    }
    return tops_[size_t(line)];
}

int LineMap::topWithHeadings(int line) const {
    while (line > 0 && (*this)[line - 1].band->kind == LayoutBand::GroupHeader)
        --line;
    return top(line);
}

int LineMap::at(int y) const {
    if (lines_.empty()) return -1;
    top(0);
    const auto below = std::upper_bound(tops_.begin(), tops_.end() - 1, y);
    return std::max(0, int(below - tops_.begin()) - 1);
}

int LineMap::ofRow(int row) const {
    return row < 1 || row > int(lineOfRow_.size()) ? -1 : lineOfRow_[size_t(row - 1)];
}

int LineMap::groupStart(int row, int level) const {
    for (int candidate = std::max(row, 1); candidate <= int(groups_.size()); ++candidate) {
        const int group = groups_[size_t(candidate - 1)];
        // An outer group that begins also begins those inside it, hence the comparison with <=.
        if (group > 0 && group <= level) return candidate;
    }
    return 0;
}

bool LineMap::groupsHold(const ListLayout& layout, RowScope& scope, int row) const {
    // The next row counts too, because its groups are judged against the values of this one.
    for (int candidate : {row, row + 1}) {
        if (candidate < 1 || candidate > int(groups_.size())) continue;
        if (groupAt(layout, scope, candidate) != groups_[size_t(candidate - 1)]) return false;
    }
    return true;
}

int LineMap::measure(int index, const BandPlacer& placer, RowScope& scope) {
    ListLine& line = lines_[size_t(index)];
    if (line.isMeasured) return 0;
    scope.moveTo(line.row);
    // The old height may be an estimate, so the growth can be negative.
    const int growth = placer.height(*line.band, scope) - line.height;
    line.height += growth;
    line.isMeasured = true;
    if (growth != 0) tops_.clear();
    return growth;
}

bool LineMap::measureMore(const BandPlacer& placer, RowScope& scope, int milliseconds) {
    QElapsedTimer time;
    time.start();
    // The clock is read before each line, so the last one may run over. The next call goes on
    // where this one stopped.
    while (nextUnmeasured_ < count() && time.elapsed() < milliseconds)
        measure(nextUnmeasured_++, placer, scope);
    return nextUnmeasured_ < count();
}
