#pragma once
#include "runtime/window/popup_menu.h"

/// The menu of the related-verses pane.
class m_menu3 : public ThePopupMenu<m_menu3> {
  public:
    m_menu3() : ThePopupMenu("m_menu3") {}

    /// Asks, and takes away the link between the current verse and the pane's current one.
    MenuItem m_sil{this, "m_sil", "Sil", "delete.svg", m_sil_clicked};

  private:
    static void m_sil_clicked();
};
