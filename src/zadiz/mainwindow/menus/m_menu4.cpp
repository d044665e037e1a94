/*
 * Empties the main window's list of recent visits without asking first.
 */
#include "zadiz/mainwindow/menus/m_menu4.h"

#include "zadiz/mainwindow/w_main.h"

void m_menu4::m_sil_clicked() { the<w_main>()->recent.dw_songez.reset(); }
