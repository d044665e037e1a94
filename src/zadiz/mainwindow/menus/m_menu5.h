#pragma once
#include "runtime/window/popup_menu.h"

/// The menu of the presentation's picture. No window opens it.
class m_menu5 : public ThePopupMenu<m_menu5> {
  public:
    m_menu5() : ThePopupMenu("m_menu5") {}

    MenuItem m_kaydet{this, "m_kaydet", "Resim Olarak Kaydet", "save.svg", m_kaydet_clicked};
    MenuItem m_resmipanoyakopyala{this, "m_resmipanoyakopyala", "Resmi Panoya Kopyala", "copy.svg",
                                  m_resmipanoyakopyala_clicked};
    /// The left and the right half of the screen.
    MenuItem m_solayasla{this, "m_solayasla", "Sola Yasla", "", m_solayasla_clicked};
    MenuItem m_sağayasla{this, "m_sağayasla", "Sağa Yasla", "", m_sağayasla_clicked};

  private:
    static void m_kaydet_clicked();
    static void m_resmipanoyakopyala_clicked();
    static void m_solayasla_clicked();
    static void m_sağayasla_clicked();
};
