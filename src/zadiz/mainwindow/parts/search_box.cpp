/*
 * Tries the typed text as a sura and verse reference, then as plain words, a lone verse number or
 * a sura name with a verse. References and named verses go through the go-to boxes; the rest
 * becomes a filter whose hits the desk shows and the recent list records.
 */
#include "zadiz/mainwindow/parts/search_box.h"

#include "runtime/text.h"
#include "runtime/window/keys.h"
#include "zadiz/app/text_functions.h"
#include "zadiz/content/search_filter.h"
#include "zadiz/content/sura_functions.h"
#include "zadiz/mainwindow/verse_conditions.h"

SearchBox::SearchBox(Desk& desk, GoToBoxes& goTo, RecentVisits& recent)
    : desk(desk), goTo(goTo), recent(recent) {
    mle_ara.keyPressed.connect(this, &SearchBox::mle_ara_ue_key);
    mle_ara.gotFocus.connect([this] { mle_ara.selectAll(); });
}

bool SearchBox::mle_ara_ue_key(Qt::Key key) {
    if (!keys::isDown(Qt::Key_Return)) return desk.stepFromBox(key);
    desk.wf_islem("Ara");
    desk.wf_redraw(true);
    return true;
}

void SearchBox::run() {
    const QString typed = withoutVerseRange(mle_ara.text().trimmed());
    if (typed.isEmpty()) return;

    QString digits;
    for (const QChar letter : typed)
        if (letter >= u'0' && letter <= u'9') digits += letter;

    // A number beside letters is the verse of a named sura, and no part of the name.
    QString words = typed;
    // "nisa30" has the digits "30" and leaves "nisa". "2-255" has the digits "2255", which do not
    // occur in it as one piece, so it stays whole for goToReference.
    if (!digits.isEmpty() && !isNumberText(words)) words = f_replace_text(words, digits, "", true);
    words.replace(u'\'', u' ').replace(u'"', u' ');

    if (goToReference(words)) return;
    // Words that also name a sura bring in that sura's verses beside those that match.
    if (digits.isEmpty())
        showHits(typed, wordFilter(typed) + " or (" + suraIs(f_sure_no(words)) + ')');
    else if (isNumberText(words))
        showHits(typed, "  (ayet_no =" + digits + ')');  // that verse of every sura
    else
        goToNamedSura(words, digits);
}

/// "2-255" or "2 255"
bool SearchBox::goToReference(const QString& text) {
    const QChar separator = text.contains(u'-') ? u'-' : u' ';
    const qsizetype at = text.indexOf(separator);
    if (at < 0 || !isNumberText(QString(text).remove(separator))) return false;
    goTo.setNumbers(text.left(at), text.mid(at + 1));
    goTo.goToAndRead();
    return true;
}

/// "nisa30" or "nisa 30"
void SearchBox::goToNamedSura(const QString& name, const QString& ayet) {
    // Set before the name is looked up, so an unknown sura still leaves its verse number in the
    // box, but nothing is gone to.
    goTo.em_ayet_ara.setText(ayet);
    const int sure = f_sure_no(name);
    if (sure < 1) return;
    goTo.em_sure_ara.setText(QString::number(sure));
    goTo.goToAndRead();
}

void SearchBox::showHits(const QString& typed, const QString& filter) {
    desk.showResults(filter, "ARAMA SONUÇLARI: " + QString(typed).replace(u'"', u'\''));
    // Counted only after showResults has filled the view. A search without hits leaves no entry.
    if (const int hits = desk.dw_zadiz.rowCount())
        recent.wf_songez_arama(0, "ARAMA: " + typed + '(' + QString::number(hits) + ')', filter);
}
