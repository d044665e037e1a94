/*
 * Lays out the about window over its picture: the sources of the texts at the lower left, the
 * contact lines and the version at the lower right.
 */
#include "zadiz/app/w_about.h"

#include "zadiz/app/maker.h"
#include "zadiz/app/small_window.h"

w_about::w_about(QWidget* parent)
    : TheWindow("w_about", parent, small_window::kDialog),
      shl_3(this, "shl_3", maker::kWebSite, maker::kWebSite),
      shl_2(this, "shl_2", QStringLiteral("Okur topluluğu"), maker::kGroup),
      st_kaynak(this, "st_kaynak",
                QStringLiteral("Meal: Diyanet İşleri Başkanlığı\n"
                               "Metinler: Tanzil, The Noble Qur'an\n"
                               "Encyclopedia (quran-json, CC BY-SA 4.0)\n"
                               "Sure bilgileri: quran-meta (MIT)\n"
                               "Hat: Amiri Quran (SIL OFL 1.1)")) {
    setWindowTitle(QStringLiteral("Program Hakkında"));
    setBackground(small_window::kGreen);
    // Must come before the size is read, because the window and the places of its controls are
    // derived from it.
    p_1.takeNaturalSize();
    const int width = p_1.unitWidth(), height = p_1.unitHeight();
    setWorkspace(width, height);

    ControlBase* const lines[] = {&shl_3, &sle_1, &shl_2, &st_ver};
    // Four lines, 76 apart and 72 high, fill the space from height - 340 to height - 40. Another
    // line would need an earlier start.
    int y = height - 340;
    for (ControlBase* line : lines) {
        line->place(width - 960, y, 900, 72);
        y += 76;
    }
    // Ends at width - 960, exactly where the right column begins, and its height of 304 equals
    // four steps of 76.
    st_kaynak.place(60, height - 340, width - 1020, 304);
    shl_3.setAlignment(Qt::AlignRight | Qt::AlignVCenter);
    shl_2.setAlignment(Qt::AlignRight | Qt::AlignVCenter);
    sle_1.setAlignment(Qt::AlignRight);
    st_ver.setEnabled(false);
}
