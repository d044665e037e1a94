#include "zadiz/annotations/tag_views.h"

#include <QHash>
#include <algorithm>

#include "zadiz/annotations/verse_notes.h"
#include "zadiz/content/verse_records.h"
#include "zadiz/mainwindow/w_main.h"

namespace {
void showView(const QString& filter, const QString& title, Desk::View view) {
    w_main& main = *the<w_main>();
    main.wf_arama(filter, view);
    main.setViewTitle(title);
}

struct Tag {
    int number, colour;
    QString name;
};

std::vector<Tag> tagsByNumber(const Table& table) {
    std::vector<Tag> tags;
    for (int row = 1; row <= table.rowCount(); ++row)
        tags.push_back({table.value(row, "no").integer(), table.value(row, "renk").integer(),
                        table.value(row, "ad").text()});
    std::stable_sort(tags.begin(), tags.end(),
                     [](const Tag& a, const Tag& b) { return a.number < b.number; });
    return tags;
}

/// The verses that carry each tag, in the order of the text.
QHash<int, std::vector<const Record*>> versesByTag(Table& verses) {
    const int dataSet = verses.column("db_id"), tagList = verses.column("etiket");
    QHash<int, std::vector<const Record*>> byTag;
    for (int i = 0; i < verses.recordCount(); ++i) {
        const Record& verse = verses.recordAt(i);
        if (verse[dataSet].integer() != kMainDataSet) continue;
        for (const int colour : VerseNotes::tagsIn(verse[tagList].text())) {
            auto& tagged = byTag[colour];
            if (tagged.empty() || tagged.back() != &verse) tagged.push_back(&verse);
        }
    }
    return byTag;
}

/// Appends a copy of each verse for each of its tags, with the tag's name as its label and its
/// place in the view in "grup_sira". Gives their number.
int addLabelledCopies(Table& verses, const Table& tags) {
    const int labelColumn = verses.column("aciklama"), placeColumn = verses.column("grup_sira");
    // Only the copies may have a place, and a verse that was compared has kept one.
    for (int i = 0; i < verses.recordCount(); ++i)
        if (verses.recordAt(i)[placeColumn].integer() > 0)
            verses.write(verses.recordAt(i), placeColumn, 0);

    const auto byTag = versesByTag(verses);
    int place = 0;
    for (const Tag& tag : tagsByNumber(tags)) {
        for (const Record* verse : byTag.value(tag.colour)) {
            Record& copy = verses.appendCopy(*verse);
            verses.write(copy, labelColumn, tag.name);
            verses.write(copy, placeColumn, ++place);
        }
    }
    return place;
}
}  // namespace

void showTaggedVerses(int colour, const QString& title) {
    showView(VerseNotes::hasTag(colour), title, Desk::View::Results);
}

void showTaggedVerses(const Table& tags, const QString& title) {
    QStringList conditions;
    for (const Tag& tag : tagsByNumber(tags))
        conditions << '(' + VerseNotes::hasTag(tag.colour) + ')';
    showView(conditions.join("or"), title, Desk::View::TagsBySura);
}

void showTagGroup(const Table& tags, const QString& title) {
    w_main& main = *the<w_main>();
    main.wf_redraw(false);
    const int copies = addLabelledCopies(main.dw_zadiz.table(), tags);
    showView("grup_sira > 0", title, copies > 0 ? Desk::View::TagGroup : Desk::View::TagsBySura);
    main.wf_redraw(true);
}
