/*
 * Lets the user choose what to print and sends one of three forms to the printer. cb_1_clicked
 * asks for the printer, brings the kept verse back and calls the print method of the chosen mode.
 * The card and the list live in the main window and outlast the dialog, so their methods empty and
 * refill them before wf_set applies the chosen fields. The commentary goes through a copy of its
 * pane and ignores those fields. An error comes back as text, and empty text means success.
 */
#include "zadiz/printing/w_yazdir.h"

#include <QPrinter>

#include "runtime/window/pointer.h"
#include "runtime/window/questions.h"
#include "runtime/window/tab_stops.h"
#include "zadiz/app/globals.h"
#include "zadiz/app/list_functions.h"
#include "zadiz/content/calligraphy.h"
#include "zadiz/mainwindow/w_main.h"

w_yazdir::w_yazdir(QWidget* parent)
    : TheWindow("w_yazdir", parent, Frame::dialog()), verse_(*the<w_main>()) {
    setWindowTitle("Yazdır");
    setWorkspace(891, 1252);
    placeControls();
    setTabStops({&cb_1, &cb_2});

    // These checks are the starting choice. They come before enableOptions, which reads the radio
    // buttons to decide what is available.
    for (QAbstractButton* chosen : QList<QAbstractButton*>{&rb_2, &cbx_1, &cbx_2, &cbx_3, &rb_4})
        chosen->setChecked(true);
    enableOptions();
    for (RadioButton* mode : modes_)
        mode->clicked.connect(this, &w_yazdir::enableOptions);
    cb_1.clicked.connect(this, &w_yazdir::cb_1_clicked);
    cb_2.clicked.connect([this] { requestClose(); });
}

void w_yazdir::placeControls() {
    int y = 16;
    for (const auto& [picture, mode] :
         {std::pair(&p_3, &rb_tefsir), std::pair(&p_2, &rb_1), std::pair(&p_1, &rb_2)}) {
        picture->place(119, y + 8, 73, 64);
        mode->place(219, y, 631, 80);
        y += 76;
    }
    gb_1.place(41, 264, 809, 532);
    y = 344;
    // The exchange places a box at the old y and moves y on for the next one: 344, 428, 512 and so
    // on.
    for (CheckBox* field : {&cbx_kelime_meal, &cbx_1, &cbx_2, &cbx_3, &cbx_bilgi})
        field->place(119, std::exchange(y, y + 84), 704, 92);
    gb_2.place(41, 816, 809, 272);
    rb_3.place(119, 880, 357, 92);
    rb_4.place(119, 960, 357, 92);
    cb_1.place(91, 1124, 343, 96);
    cb_2.place(457, 1124, 343, 96);
}

// ---- Options ----

void w_yazdir::enableOptions() {
    // Word meanings belong to the list alone and the calligraphy to the card alone, while the
    // commentary takes no options at all. A disabled box keeps its check, and wf_set goes by the
    // check, not by whether the box is enabled.
    cbx_kelime_meal.setEnabled(rb_2.isChecked());
    cbx_1.setEnabled(rb_1.isChecked());
    for (ControlBase* option : QList<ControlBase*>{&cbx_2, &cbx_3, &cbx_bilgi, &rb_3, &rb_4})
        option->setEnabled(!rb_tefsir.isChecked());
}

namespace {
// Does nothing on a form without rows, so the rows must be in place before this is called.
void fillColumn(DataWindow& form, const char* column, const Value& value) {
    for (int row = 1; row <= form.rowCount(); ++row)
        form.setValue(row, column, value);
}

// An unwanted field is emptied as well as hidden. That erases the text in the hidden form, so
// checking the box again is not enough to bring it back: the form has to be filled anew, as each
// print does.
void showColumn(DataWindow& form, const char* column, const CheckBox& wanted) {
    form.setObjectVisible(column, wanted.isChecked());
    if (!wanted.isChecked()) fillColumn(form, column, "");
}
}  // namespace

// Call this after the form to be printed has its rows, since it writes into them. It treats both
// forms alike, and the one that is not printed may be empty or hold rows from an earlier print.
void w_yazdir::wf_set() {
    w_main& main = *the<w_main>();
    DataWindow &card = main.hidden.dw_ayet_detay_print, &list = main.hidden.dw_zadiz_print;
    card.setObjectVisible("t_1", cbx_bilgi.isChecked());
    card.setObjectVisible("t_2", cbx_bilgi.isChecked());
    list.setObjectVisible("c_kelimeler", cbx_kelime_meal.isChecked());
    showColumn(card, "ayet_arapca", cbx_1);
    // The card takes the size of the calligraphy from the picture in the main window, so the
    // values are read at the time of printing.
    if (cbx_1.isChecked()) {
        fillColumn(card, "p_w", main.details.p_image.unitWidth());
        fillColumn(card, "p_h", main.details.p_image.unitHeight());
    }
    showColumn(card, "ayet_latince", cbx_2);
    showColumn(list, "ayet_text2", cbx_2);
    showColumn(card, "ayet", cbx_3);
    showColumn(list, "ayet_text", cbx_3);
    for (DataWindow* form : {&card, &list})
        form->setProperty("datawindow", Property::PrintBackground, int(rb_3.isChecked()));
}

// ---- Printing ----

void w_yazdir::cb_1_clicked() {
    w_main& main = *the<w_main>();
    QPrinter printer(QPrinter::HighResolution);
    // The verse is brought back only once the printer has been accepted. If either step fails,
    // nothing is printed, no error is shown and the dialog closes.
    if (questions::setUpPrinter(printer) && verse_.bringBack()) {
        pointer::setWaiting(true);
        main.hidden.dw_zadiz_print.setObjectVisible("aciklama",
                                                    main.ib_grup_ara || main.ib_meal_kiyas);
        const QString error = rb_tefsir.isChecked() ? printCommentary(printer)
                              : rb_2.isChecked()    ? printList(printer)
                                                    : printCard(printer);
        // The waiting pointer ends before the error box opens, because that box needs an answer
        // from the user.
        pointer::setWaiting(false);
        if (!error.isEmpty()) questions::ask("HATA", error, questions::Stop);
    }
    requestClose();
}

QString w_yazdir::printCommentary(QPrinter& printer) {
    w_main& main = *the<w_main>();
    DataWindow& pane = main.dw_tefsir;
    // A pane that is shown and has rows is printed as it stands. Otherwise it is filled first, so
    // that there is something to copy.
    if (!pane.isShown() || pane.rowCount() == 0) {
        main.details.fillCommentary();
        // In the comparison, filling the pane has made the first translation the current one.
        if (main.ib_meal_kiyas) main.wf_ayet_change(main.dw_zadiz.currentRow());
    }
    // The colours are changed on a copy, which leaves the pane on the screen as it is.
    DataWindow sheet(nullptr, "dw_tefsir");
    f_dw_copy(pane, sheet);
    // The pane has the colours of the presentation, whose ground is not printed.
    constexpr int kPalest = 200;
    for (const char* text : {"sure_ayet", "ayet_arapca", "ayet_latince", "ayet", "ayet_tefsir"}) {
        // Light text would vanish on white paper, so it gets the normal text colour. Yellow (255,
        // 255, 0) has a grey value of 215 and is replaced; cyan (0, 255, 255) has 167 and stays,
        // as does a value of exactly 200.
        if (qGray(colourOf(sheet.property(text, Property::Colour)).rgb()) > kPalest)
            sheet.setProperty(text, Property::Colour, qint64(colours::WindowText));
    }
    return sheet.print(printer);
}

QString w_yazdir::printList(QPrinter& printer) {
    const DataWindow& verses = the<w_main>()->dw_zadiz;
    DataWindow& list = the<w_main>()->hidden.dw_zadiz_print;
    // The rows of the previous print are still here, and the copies would otherwise be added below
    // them.
    list.reset();
    for (int row = 1; row <= verses.rowCount(); ++row)
        list.table().appendCopy(verses.table().record(row));
    list.setObjectText("t_baslik", verses.property("t_baslik", Property::Text).text());
    wf_set();
    return list.print(printer);
}

QString w_yazdir::printCard(QPrinter& printer) {
    w_main& main = *the<w_main>();
    DataWindow& card = main.hidden.dw_ayet_detay_print;
    // The values come from the globals of the current verse. For ayet_arapca the value is the name
    // of a picture file, not the text itself.
    const std::pair<const char*, QString> fields[] = {
        {"sure_ayet", QStringLiteral("%1 / %2 - %3")
                          .arg(QString::number(ii_aktif_sure_no), is_aktif_sure,
                               QString::number(ii_aktif_ayet_no))},
        {"ayet_arapca", calligraphyFile(ii_aktif_sure_no, ii_aktif_ayet_no)},
        {"ayet_latince", is_aktif_ayet2},
        {"ayet", is_aktif_ayet},
    };
    card.reset();
    const int row = card.insertRow();
    for (const auto& [column, text] : fields) {
        card.setValue(row, column, text);
        card.setProperty(column, Property::FontFace, gstr_settings.detay_yazi_tipi);
    }
    // The card keeps its texts between prints, so the notes of an earlier verse are cleared before
    // writeNotes may put in new ones.
    card.setObjectText("t_1", "");
    card.setObjectText("t_2", "");
    if (cbx_bilgi.isChecked()) main.panes.writeNotes(card);
    wf_set();
    card.setZoom(185);
    return card.print(printer);
}
