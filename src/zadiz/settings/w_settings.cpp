/*
 * Edits the program's settings through tables that tie each setting to its controls. window_open
 * loads the controls, wf_set writes them back and saves, and apply also refreshes the windows that
 * are open. Not everything waits for wf_set: a colour that is taken and a move of the transparency
 * bar change their settings at once. The build methods run in the constructor, before window_open
 * fills what they have set up.
 */
#include "zadiz/settings/w_settings.h"

#include <QScreen>
#include <span>

#include "runtime/draw/fonts.h"
#include "runtime/window/fold.h"
#include "runtime/window/questions.h"
#include "runtime/window/tab_stops.h"
#include "zadiz/mainwindow/w_main.h"
#include "zadiz/presentation/screen/w_ayet_detay.h"
#include "zadiz/presentation/w_ayet_detay_kontrol.h"
#include "zadiz/settings/w_colour_picker.h"

w_settings::w_settings(QWidget* parent)
    : TheWindow("w_settings", parent,
                Frame{.minimizeBox = false,
                      .maximizeBox = false,
                      .resizable = false,
                      .closeBox = false,
                      .smallTitleBar = true}) {
    setWindowTitle("Ayarlar");
    setIcon("configure.ico");
    setWorkspace(1609, 2520);
    // All controls must be in place before foldToFit runs, because it moves those that are already
    // placed. Its limit of 1200 is the y at which buildPaths starts, so the two numbers have to
    // change together.
    buildSwitches();
    buildColours();
    buildPaths();
    buildTransparency();
    buildFontList();
    buildButtons();
    // All from the media folder down, in a second column
    if (foldToFit(*this, screen()->availableGeometry().height(), 1200, {1559, 24}))
        setWorkspace(3168, 1344);
    // Centring waits until the fold has settled the window's size.
    centre();
    for (GroupBox* frame : {&gb_1, &gb_2, &gb_3, &gb_6})
        frame->setTextColour(colours::rgb(128, 128, 0));
    setTabStops({&em_renk, &em_renk2, &sle_medya_klasor, &sle_zoom, &em_renk3, &cb_1,
                 &sle_arka_plan_resmi, &cb_4, &cb_2, &em_renk4, &sle_ekran_goruntuleri, &cb_7,
                 &cb_3, &em_renk5, &cb_5, &em_renk6, &ddlb_fonts, &cb_6});
}

// ---- Loading and applying ----

void w_settings::window_open() {
    // Any text other than "0" counts as on, even an empty one.
    for (const Switch& each : switches_)
        each.box.setChecked(each.setting != "0");
    // Here take assigns the setting to itself; the call is made for the swatch and the edit, which
    // it fills from the same text.
    for (const Colour& colour : colours_)
        colour.take(colour.setting);
    for (const Path& path : paths_)
        path.edit.setText(path.setting);
    // A font that this machine lacks selects nothing, and so it stays in the settings.
    ddlb_fonts.setCurrentIndex(
        ddlb_fonts.findText(gstr_settings.detay_yazi_tipi, Qt::MatchFixedString));
    // Text that is not a number gives 0. The handler is called directly so that the number field
    // is filled too.
    const int transparency = gstr_settings.detay_arka_plan_resim_seffaf.toInt();
    htb_5.setPosition(transparency);
    htb_5_moved(transparency);
    setTopmost(true);
}

void w_settings::wf_set() {
    // This has to be compared before the paths are written below, or the two would always be
    // equal.
    const bool isNewFolder = sle_medya_klasor.text() != gstr_settings.media_path;
    // The value for on comes from the table, as it can differ from one switch to another; off is
    // "0" for all.
    for (const Switch& each : switches_)
        each.setting = each.box.isChecked() ? each.on : "0";
    // The last colour is written by its own handlers alone.
    for (const Colour& colour : std::span(colours_).first(5))
        colour.setting = colour.edit.text();
    for (const Path& path : paths_)
        path.setting = path.edit.text();
    if (ddlb_fonts.selected()) gstr_settings.detay_yazi_tipi = ddlb_fonts.currentText();

    // The control window may not be open, and then there is nothing to tell. It is given the new
    // folder, so this follows the writing of the paths.
    if (auto* control = the<w_ayet_detay_kontrol>(); control && isNewFolder)
        control->showMediaFolder(gstr_settings.media_path);
    // Saving comes last, when every setting has its new value.
    f_settings_kaydet();
}

void w_settings::apply() {
    // The settings are written first, because the windows refreshed below work from them.
    wf_set();
    if (auto* main = the<w_main>()) {
        // With the notes on, the side panes follow the verse behind the control window too.
        if (gstr_settings.detay_ayet_bilgi == "1") main->panes.fillAgain();
        main->details.showCommentaryNotes();
    }
    if (auto* detail = the<w_ayet_detay>()) detail->wf_set();
}

void w_settings::buildButtons() {
    cb_6.place(46, 2384, 380, 104);
    cb_5.place(512, 2384, 343, 104);
    cb_2.place(864, 2384, 343, 104);
    cb_3.place(1216, 2384, 343, 104);
    cb_6.clicked.connect([] { questions::ask("UYARI", "Kaydedilecek bir bileşen yok."); });
    // This closes without apply, so edited paths and switches are dropped. Colours already taken
    // and the transparency keep their new values in memory.
    cb_5.clicked.connect([this] { requestClose(); });
    cb_2.clicked.connect([this] {
        apply();
        ddlb_fonts.setFocus();
    });
    cb_3.clicked.connect([this] {
        apply();
        requestClose();
    });
}

// ---- Switches ----

void w_settings::buildSwitches() {
    for (const Switch& each : switches_)
        each.box.place(50, each.y, 1458, 80);
    cbx_8.setShown(false);
    // The background is a picture or a shading, not both.
    cbx_2.clicked.connect([this] { cbx_5.setChecked(false); });
    // Each click clears the other box, even when it unchecks its own, so both can be off.
    cbx_5.clicked.connect([this] { cbx_2.setChecked(false); });
}

// ---- Colours ----

void w_settings::buildColours() {
    int y = 576;
    for (const Colour& colour : colours_) {
        colour.label.place(55, y + 16, 997, 64);
        colour.label.setEnabled(false);
        colour.swatch.place(1070, y + 8, 114, 80);
        colour.swatch.setFrameStyle(QFrame::Panel | QFrame::Raised);
        colour.swatch.setCursor(Qt::PointingHandCursor);
        // The handlers hold a reference to the table entry, so the entries must stay where they
        // are while the window lives.
        colour.swatch.clicked.connect([this, &colour] { swatch_clicked(colour); });
        colour.edit.place(1211, y, 348, 96);
        colour.edit.modified.connect([&colour] { colour.take(colour.edit.text()); });
        y += 100;
    }
}

// Changes the setting, the swatch and the edit together, so that the three cannot drift apart. The
// setting changes at once, without waiting for wf_set.
void w_settings::Colour::take(const QString& text) const {
    setting = text;
    swatch.setBackground(colours::fromText(text));
    edit.setText(text);
}

void w_settings::swatch_clicked(const Colour& colour) {
    // gs_tasi carries the colour both ways. If the dialog is left by its close box, the text
    // stored here is still there, and take puts the same colour back.
    gs_tasi = colour.edit.text();
    openWindow<w_colour_picker>(this).runModal();
    colour.take(gs_tasi);
}

// ---- Folders and the picture ----

void w_settings::buildPaths() {
    int y = 1200;
    for (const Path& path : paths_) {
        path.frame.place(50, y, 1509, 212);
        path.edit.place(110, y + 76, 1257, 104);
        path.browse.place(1381, y + 76, 133, 104);
        path.browse.setCursor(Qt::PointingHandCursor);
        // An empty choice means that the user cancelled, and the old path stays. A new one goes
        // only into the edit, and reaches the setting in wf_set.
        path.browse.clicked.connect([&path] {
            if (const QString chosen = path.choose(); !chosen.isEmpty()) path.edit.setText(chosen);
        });
        y += 224;
    }
}

QString w_settings::chooseFolder() { return questions::chooseFolder("Select a folder", {}); }

QString w_settings::choosePicture() {
    return questions::openFile("Aç", {},
                               "(*.jpg);;(*.png*);;(*.bmp);;(*.gif);;(*.jpeg);;All Files (*.*)");
}

// ---- Transparency ----

void w_settings::buildTransparency() {
    gb_6.place(50, 2040, 1509, 200);
    htb_5.place(82, 2116, 1157, 92);
    sle_zoom.place(1262, 2120, 178, 76);
    // The two step events bring no position, so it is read from the bar; moved passes it along.
    const auto stepped = [this] { htb_5_moved(htb_5.position()); };
    htb_5.lineStepped.connect(stepped);
    htb_5.pageStepped.connect(stepped);
    htb_5.moved.connect(this, &w_settings::htb_5_moved);
    sle_zoom.gotFocus.connect([this] { sle_zoom.selectAll(); });
    sle_zoom.modified.connect(this, &w_settings::sle_zoom_modified);
}

// The setting and the number field are both written here, whichever control the change came from.
void w_settings::htb_5_moved(int scrollpos) {
    gstr_settings.detay_arka_plan_resim_seffaf = QString::number(scrollpos);
    sle_zoom.setText(gstr_settings.detay_arka_plan_resim_seffaf);
}

void w_settings::sle_zoom_modified() {
    const int typed = sle_zoom.text().toInt();
    // A number outside the bar's range is ignored: the bar and the setting keep their last value,
    // while the typed text stays in the field.
    if (typed < htb_5.minimum() || typed > htb_5.maximum()) return;
    htb_5.setPosition(typed);
    htb_5_moved(typed);
}

// ---- Font ----

void w_settings::buildFontList() {
    st_24.place(55, 2276, 548, 64);
    st_24.setEnabled(false);
    ddlb_fonts.place(613, 2264, 946, 88);
    ddlb_fonts.setVisibleItems(15);
    // The families must be in the list before window_open looks for the one in the settings.
    ddlb_fonts.addItems(fonts::families());
}
