#pragma once
#include "runtime/window/popup_menu.h"

/// The menu of the recent-visits list.
class m_menu4 : public ThePopupMenu<m_menu4> {
  public:
    m_menu4() : ThePopupMenu("m_menu4") {}

    MenuItem m_sil{this, "m_sil", "Temizle", "delete.svg", m_sil_clicked};

  private:
    static void m_sil_clicked();
};
