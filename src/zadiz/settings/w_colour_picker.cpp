/*
 * Wraps the colour picker in a modal dialog that exchanges its colour with the caller through
 * gs_tasi. The constructor reads gs_tasi, so the caller must set it before opening the window, and
 * the confirming button writes the answer back.
 */
#include "zadiz/settings/w_colour_picker.h"

#include <QApplication>
#include <QClipboard>
#include <QScreen>
#include <QShortcut>

#include "runtime/draw/fonts.h"
#include "runtime/draw/units.h"
#include "runtime/window/tab_stops.h"
#include "zadiz/app/globals.h"

w_colour_picker::w_colour_picker(QWidget* parent)
    : TheWindow("w_colour_picker", parent, Frame::dialog()) {
    setWindowTitle("Color Picker");
    setOuterSize(1879, 1484);
    move(screen()->geometry().topLeft() + QPoint(units::toPixelsX(832), units::toPixelsY(352)));

    cb_cancel.place(1477, 1248, 315, 88);
    cb_cancel.setFont(fonts::points("MS Sans Serif", 8, true));
    cb_cancel.setDefault(true);
    cb_cancel.clicked.connect(this, &w_colour_picker::cb_cancel_clicked);
    // The keys raise the button's click instead of closing the window directly, so that Escape
    // also stores the colour.
    for (const Qt::Key key : {Qt::Key_Return, Qt::Key_Enter, Qt::Key_Escape})
        new QShortcut(key, this, [this] { cb_cancel.clicked.raise(); });

    cb_select.place(23, 1248, 315, 88);
    cb_select.setShown(false);
    cb_select.clicked.connect(this, &w_colour_picker::cb_select_clicked);

    uo_cp.ue_stddblclk.connect([this] { cb_select.clicked.raise(); });
    uo_cp.showColour(colours::fromText(gs_tasi));
    setTabStops({&uo_cp.dw_std, &uo_cp.em_red, &uo_cp.em_green, &uo_cp.em_blue,
                 &uo_cp.sle_longcolorvalue, &cb_cancel});
}

void w_colour_picker::cb_cancel_clicked() {
    // The answer is stored before the close, because the caller reads gs_tasi once runModal
    // returns.
    gs_tasi = QString::number(uo_cp.uf_get_long());
    requestClose();
}

void w_colour_picker::cb_select_clicked() {
    // The code is copied as a decimal number, and the dialog stays open.
    QApplication::clipboard()->setText(QString::number(uo_cp.uf_get_long()));
    QApplication::beep();
}
