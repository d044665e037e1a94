#pragma once
#include "runtime/list/text_block.h"
#include "runtime/window/static_text.h"
#include "runtime/window/text_box.h"
#include "zadiz/presentation/stage.h"

/// The part of the control window that holds the verse field and the on-screen caption.
class CaptionEditor {
    Stage& stage;

  public:
    explicit CaptionEditor(Stage& stage);

    TextBox st_ayet{&stage.panel, "st_ayet"};
    StaticText st_ayet_no{&stage.panel, "st_ayet_no", "none"};
    CheckBox cbx_yazi{&stage.panel, "cbx_yazi", "Ekran Yazısı"};
    TextBox mle_yazi{&stage.panel, "mle_yazi"};
    StaticText st_renk{&stage.panel, "st_renk"};
    CommandButton pb_alinti{stage, "pb_alinti", "Alıntı"}, pb_ortala{stage, "pb_ortala", "Ortala"},
        pb_sola_yasla{stage, "pb_sola_yasla", "Sola Yasla"},
        pb_saga_yasla{stage, "pb_saga_yasla", "Sağa Yasla"};

    bool ib_yazigiris = false;  ///< a caption is being typed: the shortcuts are off

    /// When the control window opens.
    void open();
    /// Writes the verse field on a box as its caption, or hides that, as "Ekran Yazısı" says.
    void showCaption(DataWindow& box) const;
    /// Empties a box and shows a text with a shadow in it; or only hides that text.
    int wf_set_textart(DataWindow& adw, const QString& as_yazi, quint32 as_renk,
                       bool ab_onoff) const;

  private:
    void st_ayet_ue_mousemove(int xpos, int ypos);
    void st_ayet_getfocus();
    void st_ayet_ue_mouse_up(int xpos, int ypos);
    void connectCaptionControls();
    void st_renk_clicked();

    TextBlock::Alignment il_yazi_aligment = TextBlock::Justified;
    bool isOverLink_ = false;  ///< the pointer was last seen over the verse field's first line
};
