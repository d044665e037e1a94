/*
 * Shows the installed font families and tries out a font from a file. The path in st_1 links the
 * steps: cb_2 chooses it, and cb_3 and cb_4 add or remove the font at that path. A successful
 * addition also sets is_fontname, from which showSample draws its word.
 */
#include "zadiz/settings/w_fontlist.h"

#include "runtime/draw/fonts.h"
#include "runtime/files/paths.h"
#include "runtime/window/questions.h"
#include "runtime/window/tab_stops.h"
#include "zadiz/app/file_functions.h"

// There is no close box, so cb_1 is the window's own way out.
w_fontlist::w_fontlist() : TheWindow("w_fontlist", nullptr, Frame{.closeBox = false}) {
    setWindowTitle("Add and Remove Font");
    setIcon("OleGenReg!");
    setOuterSize(1947, 1232);
    centre();

    st_4.place(41, 16, 480, 56);
    dw_1.place(32, 72, 768, 968);
    st_1.place(841, 148, 1047, 72);
    st_6.place(841, 412, 560, 56);
    st_2.place(841, 480, 1047, 72);
    st_5.place(841, 576, 560, 56);
    st_3.place(841, 640, 1047, 152);
    for (StaticText* caption : {&st_4, &st_5, &st_6})
        caption->setFont(fonts::points("Tahoma", 8, true));
    for (StaticText* field : {&st_1, &st_2, &st_3})
        field->setFrameStyle(QFrame::Panel | QFrame::Sunken);

    cb_5.place(1482, 28, 406, 88);
    cb_2.place(1482, 252, 406, 88);
    cb_3.place(1482, 364, 406, 88);
    cb_4.place(1482, 844, 406, 88);
    cb_1.place(1482, 984, 406, 112);
    cb_1.setFont(fonts::points("Tahoma", 10));
    setTabStops({&cb_5, &dw_1, &cb_2, &cb_3, &cb_4, &cb_1});
    // Both buttons work on the path in st_1, and stay disabled until a file has been chosen.
    cb_3.setEnabled(false);
    cb_4.setEnabled(false);

    cb_5.clicked.connect(this, &w_fontlist::cb_5_clicked);
    cb_2.clicked.connect(this, &w_fontlist::cb_2_clicked);
    cb_3.clicked.connect(this, &w_fontlist::cb_3_clicked);
    cb_4.clicked.connect(this, &w_fontlist::cb_4_clicked);
    cb_1.clicked.connect([this] { requestClose(); });
}

void w_fontlist::cb_5_clicked() {
    // Without the reset, a second click would list every family twice.
    dw_1.reset();
    for (const QString& family : fonts::families())
        dw_1.setValue(dw_1.insertRow(), "fontname", family);
}

void w_fontlist::cb_2_clicked() {
    const QString file = questions::openFile("Select Font File", {}, "Font Files (*.TTF *.ttf)");
    // Cancelling leaves the earlier file and the state of the buttons as they were.
    if (file.isEmpty()) return;
    if (!paths::fileExists(file)) {
        questions::ask("Font File Not Found", "Cannot find Font File: " + f_path_to_file(file));
        return;
    }
    st_1.setText(file);
    cb_3.setEnabled(true);
    cb_4.setEnabled(true);
}

void w_fontlist::cb_3_clicked() {
    // An empty family name means that the file could not be added. The name and sample of the last
    // added font then stay.
    const QString family = fonts::addFile(st_1.text());
    if (family.isEmpty()) {
        questions::ask("Error", "Cannot add Font File: " + f_path_to_file(st_1.text()));
        return;
    }
    is_fontname = family;
    st_2.setText(is_fontname);
    showSample();
}

void w_fontlist::cb_4_clicked() {
    fonts::removeFile(st_1.text());
    // The sample is drawn again under the same family name, so it shows what that name yields
    // after the removal.
    showSample();
}

void w_fontlist::showSample() {
    // A font equal to the one it has would not be looked up anew.
    st_3.setFont(font());
    st_3.setFont(fonts::points(is_fontname, 20));
    st_3.setText("Tavoren");
}
