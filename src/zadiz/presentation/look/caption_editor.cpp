#include "zadiz/presentation/look/caption_editor.h"

CaptionEditor::CaptionEditor(Stage& stage) : stage(stage) {
    st_ayet.place(805, 184, 713, 740);
    st_ayet.setReadOnly(true);
    st_ayet.setLineWrapMode(TextBox::WidgetWidth);
    for (ControlBase* control :
         std::initializer_list<ControlBase*>{&st_ayet_no, &cbx_yazi, &mle_yazi, &st_renk})
        control->setShown(false);
}
