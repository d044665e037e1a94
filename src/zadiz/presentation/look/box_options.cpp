#include "zadiz/presentation/look/box_options.h"

BoxOptions::BoxOptions(Stage& stage) : stage(stage) {
    htb_1.place(133, 1588, 890, 92);
    sle_zoom.place(1033, 1588, 155, 84);
    sle_zoom.setReadOnly(true);
    cbx_sadecemeal.setTristate();
}
