#pragma once
#include "runtime/window/popup_menu.h"

/// The menu of the media lists in the presentation's control window.
class m_menu6 : public ThePopupMenu<m_menu6> {
  public:
    m_menu6();

    /// The list that opens the menu enables or disables it.
    MenuItem m_favorilereekle{this, "m_favorilereekle", "Favorilere Ekle", "",
                              m_favorilereekle_clicked};
    MenuItem m_favorilerdençıkart{this, "m_favorilerdençıkart", "Favorilerden Çıkart", "",
                                  m_favorilerdençıkart_clicked};
    MenuItem m_önİzleme{this, "m_önİzleme", "Ön İzleme", "", m_önİzleme_clicked};
    /// Checked while the list of favourites is shown.
    MenuItem m_favorilistesi{this, "m_favorilistesi", "Favori Listesi", "",
                             m_favorilistesi_clicked};

  private:
    static void m_favorilereekle_clicked();
    static void m_favorilerdençıkart_clicked();
    static void m_önİzleme_clicked();
    static void m_favorilistesi_clicked();
};
