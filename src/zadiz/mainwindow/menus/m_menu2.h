#pragma once
#include "runtime/window/popup_menu.h"

/// The menu of the tag pane. Its items act on the pane's current tag and on the current verse.
class m_menu2 : public ThePopupMenu<m_menu2> {
  public:
    m_menu2() : ThePopupMenu("m_menu2") {}

    MenuItem m_etiketegörefiltrele{this, "m_etiketegörefiltrele", "Etikete Göre Filtrele",
                                   "tag.svg", m_etiketegörefiltrele_clicked};
    MenuItem m_sil{this, "m_sil", "Sil", "delete.svg", m_sil_clicked};

  private:
    static void m_etiketegörefiltrele_clicked();
    static void m_sil_clicked();
};
