/*
 * Puts the credits into two columns below the picture, whose natural size decides the window's
 * width and the top of the first line.
 */
#include "zadiz/app/w_about_bak.h"

#include "zadiz/app/maker.h"
#include "zadiz/app/small_window.h"

w_about_bak::w_about_bak(QWidget* parent)
    : TheWindow("w_about_bak", parent, small_window::kDialog),
      shl_1(this, "shl_1", maker::kWebSite, maker::kWebSite) {
    setWindowTitle("Program Hakkında");
    setBackground(small_window::kGreen);
    p_1.takeNaturalSize();
    const int width = p_1.unitWidth(), height = p_1.unitHeight(), line = 72;
    setWorkspace(width, height + 9 * line);

    // A width of 2000 gives columns from 60 to 970 and from 1030 to 1940, so the outer margins and
    // the gap are 60 each.
    const int left = 60, right = width / 2 + 30, column = width / 2 - 90;
    const struct {
        ControlBase& control;
        int x, line;
    } places[] = {{st_1, left, 0},   {st_2, left, 1},   {st_3, left, 3},  {st_4, left, 4},
                  {st_5, left, 6},   {st_6, left, 7},   {st_7, right, 0}, {st_8, right, 1},
                  {sle_1, right, 2}, {shl_1, right, 3}, {st_9, right, 5}, {st_10, right, 6},
                  {st_ver, right, 8}};
    // Here place.line is a line number, while the plain line is the height of one line in units.
    for (const auto& place : places)
        place.control.place(place.x, height + place.line * line, column, line);
    for (StaticText* credit : {&st_2, &st_8, &st_10})
        credit->setText(maker::kName);
    for (StaticText* credit : {&st_4, &st_6})
        credit->setText("quran-json, quran-meta");
    for (StaticText* text : {&st_1, &st_2, &st_3, &st_4, &st_5, &st_6, &st_7, &st_8, &st_9, &st_10})
        text->setEnabled(false);
}
