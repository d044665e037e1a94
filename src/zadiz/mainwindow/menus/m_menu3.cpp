#include "zadiz/mainwindow/menus/m_menu3.h"

#include "runtime/window/questions.h"
#include "zadiz/annotations/f_rabita_sil.h"

void m_menu3::m_sil_clicked() {
    if (questions::ask("UYARI", "İlgili Ayetlerii silecek misiniz ?", questions::Exclamation,
                       questions::YesNo, 2) == 1)
        f_rabita_sil();
}
