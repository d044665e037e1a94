/*
 * Clears the ticked kinds of notes from the main window's verses, once the user has confirmed.
 * With all three boxes ticked, reloadVerses replaces the whole table from a file; otherwise
 * clearTickedNotes overwrites single columns. Meanwhile the main window does not redraw, and it is
 * back in its normal view before the result is told.
 */
#include "zadiz/annotations/w_silme.h"

#include "runtime/draw/fonts.h"
#include "runtime/files/paths.h"
#include "runtime/window/questions.h"
#include "zadiz/app/confirm.h"
#include "zadiz/content/verse_records.h"
#include "zadiz/mainwindow/verse_conditions.h"
#include "zadiz/mainwindow/w_main.h"

w_silme::w_silme(QWidget* parent) : TheWindow("w_silme", parent, Frame::dialog()) {
    setWindowTitle("Veritabanı Sıfırlama");
    setIcon("flag.ico");
    setWorkspace(1100, 464);  // wide enough for the title
    cb_1.place(349, 328, 402, 112);
    cbx_3.place(50, 24, 402, 80);
    cbx_2.place(50, 124, 567, 80);
    cbx_1.place(50, 228, 402, 80);
    for (QWidget* control : std::initializer_list<QWidget*>{&cb_1, &cbx_1, &cbx_2, &cbx_3})
        control->setFont(fonts::points("Tahoma", 9));
    cb_1.clicked.connect(this, &w_silme::cb_1_clicked);
}

void w_silme::cb_1_clicked() {
    if (!confirm("Veritabanındaki seçtiğiniz bilgiler silinecektir."
                 "Devam etmek istiyor musunuz?"))
        return;

    w_main& main = *the<w_main>();
    // Must be undone by the call with true below, so nothing in between may return early.
    main.wf_redraw(false);
    QString error;
    if (cbx_1.isChecked() && cbx_2.isChecked() && cbx_3.isChecked())
        error = reloadVerses();
    else
        clearTickedNotes();
    main.wf_islem("Normal Görünüme Dön");
    main.wf_redraw(true);
    if (error.isEmpty())
        questions::ask("UYARI", "İşlem tamamlandı");
    else
        questions::ask("HATA", error, questions::Stop);
}

void w_silme::clearTickedNotes() {
    // Each entry ties a column to its box and to the value that it has without a note. For the
    // picture columns that is a file name, not an empty text.
    const struct {
        const CheckBox& kind;
        const char* column;
        Value value;
    } emptyNotes[] = {
        {cbx_3, "yildiz", "bookmark.png"},
        {cbx_3, "yildiz_secim", 0},
        {cbx_2, "etiket", ""},
        {cbx_2, "aciklama", ""},
        {cbx_2, "grup_sira", 0},
        {cbx_2, "etiket_resim", "kllckety.png"},
        {cbx_1, "ilgi", ""},
        {cbx_1, "ilgi_resim", "run2.png"},
    };
    Table& verses = the<w_main>()->dw_zadiz.table();
    for (const auto& note : emptyNotes) {
        if (!note.kind.isChecked()) continue;
        const int column = verses.column(note.column);
        // Goes over the records and not the visible rows, so verses that a filter hides are
        // cleared too.
        for (int i = 0; i < verses.recordCount(); ++i)
            verses.write(verses.recordAt(i), column, note.value);
    }
}

/// Takes the verses anew from the file without notes. Their translations stay, as corrections may
/// have been fetched since. Gives an error text, and then nothing has changed.
QString w_silme::reloadVerses() {
    Table& verses = the<w_main>()->dw_zadiz.table();
    // A table of its own with the same columns: the file is read and checked here, and the verses
    // in use are replaced only when both went well.
    Table fresh(verses.sharedColumns());
    const ImportResult result = fresh.importFile(paths::inProgramFolder("dederev_bos.csv"), 2);
    if (!result.error.isEmpty()) return result.error;
    // A file can be read without an error and still not hold the verses as they must be.
    if (const QString fault = checkVerses(fresh); !fault.isEmpty())
        return "dederev_bos.csv: " + fault;

    // Must come before takeFrom, after which the old translations are gone.
    copyTranslations(verses, fresh);
    fresh.sort(kTextOrder);  // the main window does not sort again what it has sorted once
    verses.takeFrom(std::move(fresh));
    return {};
}
