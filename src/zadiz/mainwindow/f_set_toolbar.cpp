/*
 * Creates the popup menus first, then hands two tables of items to fill(), one for each toolbar of
 * the main window. Whether an entry becomes a control, a button or a separator depends on which of
 * its pointers is set, and the order of a table is the order in which the strip receives its
 * items. The controls in the first table belong to the main window and are only placed on the
 * strip.
 */
#include "zadiz/mainwindow/f_set_toolbar.h"

#include "zadiz/mainwindow/menus/m_menu1.h"
#include "zadiz/mainwindow/menus/m_menu2.h"
#include "zadiz/mainwindow/menus/m_menu3.h"
#include "zadiz/mainwindow/menus/m_menu4.h"
#include "zadiz/mainwindow/menus/m_menu5.h"
#include "zadiz/mainwindow/menus/m_menu6.h"
#include "zadiz/mainwindow/w_main.h"

namespace {
/// A button with a picture, or a control of the window; a separator has neither.
struct Item {
    // For a button this is also the key by which of_setenabled() finds it, so both places must
    // spell it alike.
    const char* caption = nullptr;
    const char* picture = nullptr;
    ControlBase* control = nullptr;
    int width = 0;  ///< of the control
};
// Control and picture both stay null, which leads fill() to its last branch.
constexpr Item kSeparator;
constexpr int kControlHeight = 80;

void fill(uo_toolbar& toolbar, const std::vector<Item>& items) {
    toolbar.of_settheme("Olive");
    // Drawing stays off until the whole strip is filled; the call after the loop has to switch it
    // on again.
    toolbar.setRedraw(false);
    for (const auto& [caption, picture, control, width] : items) {
        // Tested before the picture. The control gets its size before the toolbar takes it over:
        // the entry for em_sure_ara, with width 180, is placed as 180 by 80.
        if (control) {
            control->place(0, 0, width, kControlHeight);
            toolbar.of_addobject(caption, *control);
        } else if (picture) {
            toolbar.of_additem(caption, picture);
        } else {
            toolbar.of_addseparator();
        }
    }
    toolbar.setRedraw(true);
}

/// So that the first right click finds its menu ready.
void createMenus() {
    m_menu1::instance();
    m_menu2::instance();
    m_menu3::instance();
    m_menu4::instance();
    m_menu5::instance();
    m_menu6::instance();
}
}  // namespace

int f_set_toolbar() {
    createMenus();
    // The main window must exist by now, since the pointer is used unchecked and the table below
    // takes addresses of its controls.
    w_main& main = *the<w_main>();
    const std::vector<Item> navigation = {
        {"Önceki Sure", "previous-sura.svg"},
        {"Önceki Ayet", "previous-verse.svg"},
        {"sure", nullptr, &main.goTo.em_sure_ara, 180},
        {"ayet", nullptr, &main.goTo.em_ayet_ara, 180},
        {"Sonraki Ayet", "next-verse.svg"},
        {"Sonraki Sure", "next-sura.svg"},
        kSeparator,
        {"kelime", nullptr, &main.search.mle_ara, 900},
        {"Ara", "search.svg"},
        kSeparator,
        {"Rastgele Ayet", "dice.svg"},
        {"Slide Gösterisi (Rastgele)", "slides-random.svg"},
        {"Slide Gösterisi (Sıralı)", "slides.svg"},
        {"Okuma Dili", nullptr, &main.reciter.ddlb_ses_dili, 400},
        {"Ses", "sound-off.svg"},
        {"Grafik", "graph.svg"},
        {"Yazdır", "printer.svg"},
        kSeparator,
        {"Küçült", "zoom-out.svg"},
        {"Büyüt", "zoom-in.svg"},
        kSeparator,
        {"", nullptr, &main.uo_baslik, 4000},
    };
    const std::vector<Item> view = {
        {"Normal Görünüme Dön", "undo.svg"},
        kSeparator,
        {"Tefsir", "books.svg"},
        {"Meal Kıyaslama", "compare.svg"},
        {"Seçtiklerim", "star.svg"},
        {"Etiketler", "tag.svg"},
        {"İlgili Ayetler", "gears.svg"},
        {"Sunum", "presentation.svg"},
        kSeparator,
        {"Ayarlar", "configure.svg"},
        {"Güncelleme", "update.svg"},
        {"Hakkında", "info.svg"},
    };
    fill(main.uo_toolbarstrip2, navigation);
    fill(main.uo_toolbarstrip, view);
    // The window starts in the normal view, so there is nothing to return from yet. This has to
    // follow fill(), which adds the button.
    main.uo_toolbarstrip.of_setenabled("Normal Görünüme Dön", false);
    return 0;
}
