#include "zadiz/presentation/media/media_browser.h"

MediaBrowser::MediaBrowser(Stage& stage) : stage(stage) {
    p_1.place(55, 184, 713, 740);
    st_aktif_medya.place(2121, 16, 1157, 88);
    sle_dosya_arama.place(1563, 2272, 558, 96);
    dw_files.setShown(false);
    sle_dosya_arama.setShown(false);
    p_preview.setShown(false);
}
