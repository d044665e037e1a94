/*
 * Passes the menu's choices on to the presentation's control window, and does nothing while there
 * is none.
 */
#include "zadiz/mainwindow/menus/m_menu6.h"

#include "zadiz/presentation/w_ayet_detay_kontrol.h"

m_menu6::m_menu6() : ThePopupMenu("m_menu6") { m_favorilistesi.setCheckable(true); }

void m_menu6::m_favorilereekle_clicked() {
    if (auto* control = the<w_ayet_detay_kontrol>()) control->addFavourite();
}

void m_menu6::m_favorilerdençıkart_clicked() {
    if (auto* control = the<w_ayet_detay_kontrol>()) control->removeFavourite();
}

void m_menu6::m_önİzleme_clicked() {
    if (auto* control = the<w_ayet_detay_kontrol>()) control->switchPreview();
}

// The item's check mark is taken as the wanted state, which is why the constructor makes the item
// checkable.
void m_menu6::m_favorilistesi_clicked() {
    if (auto* control = the<w_ayet_detay_kontrol>())
        control->showFavourites(instance().m_favorilistesi.isChecked());
}
