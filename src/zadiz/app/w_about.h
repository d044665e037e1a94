#pragma once
#include "runtime/window/hyperlink_text.h"
#include "runtime/window/picture_box.h"
#include "runtime/window/window.h"
#include "zadiz/app/mail_text.h"
#include "zadiz/app/version_text.h"

/// "Program Hakkında": the program's picture, its version, the sources of its texts, and where its
/// maker can be reached.
class w_about : public TheWindow<w_about> {
  public:
    explicit w_about(QWidget* parent);

    MailText sle_1{this};
    HyperlinkText shl_3, shl_2;
    VersionText st_ver{this};
    StaticText st_kaynak;  ///< whose the texts are, as their licence asks
    PictureBox p_1{this, "p_1", "splash.png"};

  protected:
    void window_clicked() override { requestClose(); }
};
