// Making, naming and removing tags in the tag manager.
#include <QRandomGenerator>

#include "runtime/draw/colours.h"
#include "runtime/rows/kept_row.h"
#include "runtime/text.h"
#include "runtime/window/keys.h"
#include "runtime/window/questions.h"
#include "zadiz/annotations/verse_notes.h"
#include "zadiz/annotations/w_etiketler.h"
#include "zadiz/app/confirm.h"
#include "zadiz/mainwindow/w_main.h"

namespace {
/// With the circumflex letters plain, in capitals too.
QString withPlainVowels(QString name) {
    // A circumflexed capital becomes a small plain letter: "Âdem" gives "adem".
    for (const auto& [circumflexed, plain] : {std::pair("â", "a"), {"î", "i"}, {"û", "u"}})
        name.replace(circumflexed, plain, Qt::CaseInsensitive);
    return name;
}

/// A tag is found by its name and by this form of it.
QString searchForm(const QString& name) {
    return withPlainVowels(name).replace(u'İ', u'i').replace(u'I', u'ı');
}

// For telling whether two names are the same tag, so spaces around them and capitals do not count.
QString compared(const QString& name) { return lowerTurkish(name.trimmed()); }
}  // namespace

/// All groups together are not edited, nor is one whose file could not be read whole: writing it
/// would lose what the file still holds.
bool w_etiketler::canEdit() {
    const bool isDamaged = !groups.damage(is_aktif_etiket_dosyasi).isEmpty();
    if (isDamaged) tellOfDamage();
    // All groups together are turned down without a message, a damaged group with one.
    return !isAllGroups() && !isDamaged;
}

void w_etiketler::tellOfDamage() {
    const QString& file = is_aktif_etiket_dosyasi;
    questions::ask("HATA",
                   QStringLiteral("'%1' etiket grubunun dosyası tam okunamadı. Dosya olduğu gibi "
                                  "kalacak ve grup değiştirilemeyecek.\n\n%2")
                       .arg(TagGroups::name(file), groups.damage(file)),
                   questions::Stop);
}

void w_etiketler::saveGroup(const QString& group) {
    // Noted before saving. A notice leads to a reload, after which row numbers no longer hold, and
    // the colour is what finds the tag again.
    const int row = dw_1.currentRow(), colour = row ? dw_1.number(row, "renk") : 0;
    const auto [file, error, notice] = groups.save(group);
    if (!error.isEmpty()) questions::ask("HATA", error, questions::Stop);
    if (!notice.isEmpty()) {
        questions::ask("UYARI", notice, questions::Exclamation);
        // The group may now be in another file, so the choice follows it; with all groups shown
        // the choice stays.
        if (!isAllGroups()) is_aktif_etiket_dosyasi = file;
        wf_grupdosyalari();
        // The file is part of the condition because another group may have a tag of the same
        // colour.
        dw_1.setCurrentRow(dw_1.find(QStringLiteral("renk = %1 and etiket_dosyasi = ").arg(colour) +
                                     Expression::quoted(file)));
    }
    refreshTagPane();
}

void w_etiketler::addTag() {
    if (!canEdit()) return;
    // The upper bound is excluded, so each part lies between 1 and 255.
    const auto random = [] { return QRandomGenerator::global()->bounded(1, 256); };
    int colour = 0;
    // Draws again while a tag in the list has that colour. Only the rows of the chosen group are
    // compared, so other groups may still share it; tagTitle allows for that.
    do {
        colour = int(colours::rgb(random(), random(), random()));
    } while (dw_1.find(QStringLiteral("renk = %1").arg(colour)) > 0);

    const int current = dw_1.currentRow();
    // In an empty list the current row and the count are both 0, so it takes the same way as a
    // list whose last row is current.
    const int row = dw_1.insertRow(current == dw_1.rowCount() ? 0 : current);
    dw_1.setValue(row, "renk", colour);
    // The count already includes the new row: after 5 tags it is 6 and the number becomes 7,
    // beyond all numbers given by dw_1_itemchanged, which numbers the rows anew once the tag is
    // named.
    dw_1.setValue(row, "no", dw_1.rowCount() + 1);
    dw_1.setValue(row, "etiket_dosyasi", is_aktif_etiket_dosyasi);
    dw_1.setFocus();
    dw_1.setCurrentRow(row);
    // Nothing is written yet. The group is saved when the name is accepted or when tagVerse gives
    // the nameless tag to a verse.
    dw_1.setEditColumn("ad");
}

/// It has no name yet, and no verse carries it: nobody would miss it.
bool w_etiketler::isNew(int row) const {
    const Table& verses = the<w_main>()->dw_zadiz.table();
    return dw_1.text(row, "ad").trimmed().isEmpty() &&
           !VerseNotes::isAnyTagged(verses, dw_1.number(row, "renk"));
}

void w_etiketler::removeTag() {
    if (!canEdit() || dw_1.rowCount() == 0) return;
    // Other events can run while the question is open, so the row is held by KeptRow and asked for
    // again before deleting.
    const KeptRow tag(dw_1.sharedTable(), dw_1.currentRow());
    const QString name = dw_1.text(tag.row(), "ad").trimmed();
    if (!isNew(tag.row()) && !confirm('\'' + name + "' Etiketini silecek misiniz ?")) return;
    dw_1.deleteRow(tag.row());
    saveGroup(is_aktif_etiket_dosyasi);
}

void w_etiketler::list_clicked(DataWindow& list, const ListHit& hit) {
    use_.note();
    if (!hit.row) return;
    // Must come before the command below, because tagVerse reads the current row of dw_1. A click
    // in dw_2 reaches it through dw_2_rowfocuschanged.
    list.setCurrentRow(hit.row);
    dw_1.setValue(hit.row, "ad_arama", withPlainVowels(dw_1.text(hit.row, "ad")));
    if (hit.object == "renk") wf_islem("Ayeti Etiketle");
}

bool w_etiketler::dw_1_ue_key(Qt::Key key) {
    use_.note();
    if (!keys::isEnter(key)) return false;
    // By way of wf_islem the name being typed is accepted first; if it is refused, no new row is
    // made.
    wf_islem("Ekle");
    return true;
}

int w_etiketler::dw_1_itemchanged(int row, const QString&, const QString& data) {
    constexpr int refused = 1, written = 2;
    // Commas and quotation marks have a meaning in the group's CSV file, so they become spaces:
    // Sabır,"şükür" is kept as Sabır and şükür with two spaces between.
    const QString name = QString(data).replace(u',', u' ').replace(u'"', u' ').trimmed();
    if (name.isEmpty()) {
        const KeptRow newTag(dw_1.sharedTable(), isNew(row) ? row : 0);
        questions::ask("Uyarı", "Boş Etiket Giremezsiniz.");
        dw_1.deleteRow(newTag.row());
        return refused;
    }
    // Only the rows of the chosen group are compared, so another group may have a tag of the same
    // name.
    for (int other = 1; other <= dw_1.rowCount(); ++other) {
        if (other == row || compared(dw_1.text(other, "ad")) != compared(name)) continue;
        questions::ask("Uyarı", "Bu etiket zaten var.");
        return refused;
    }

    // The cleaned name is stored here, and the result says so, lest the text as typed replace it.
    dw_1.setValue(row, "ad", name);
    dw_1.setValue(row, "ad_arama", searchForm(name));
    // Closes the gaps left by removed tags and brings a new tag's number down to its place.
    for (int place = 1; place <= dw_1.rowCount(); ++place)
        dw_1.setValue(place, "no", place);
    saveGroup(is_aktif_etiket_dosyasi);
    return written;
}
