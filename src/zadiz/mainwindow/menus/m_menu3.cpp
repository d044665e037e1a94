/*
 * Removes one verse link, read before the question so that the answer still applies to it.
 */
#include "zadiz/mainwindow/menus/m_menu3.h"

#include "zadiz/annotations/f_rabita_sil.h"
#include "zadiz/app/confirm.h"

void m_menu3::m_sil_clicked() {
    const VerseLink link = currentVerseLink();
    if (confirm("İlgili Ayetlerii silecek misiniz ?")) f_rabita_sil(link);
}
