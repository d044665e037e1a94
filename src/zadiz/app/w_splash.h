#pragma once
#include "glimdeck/u_statictext.h"
#include "runtime/window/picture_box.h"
#include "runtime/window/static_text.h"
#include "runtime/window/window.h"
#include "zadiz/app/mail_text.h"
#include "zadiz/app/version_text.h"

/// Shows what the program is doing while it starts.
class w_splash : public TheWindow<w_splash> {
  public:
    w_splash();

    /// Shows a text at once. Events other than clicks and keys run meanwhile.
    void setStatus(const QString& text);

    StaticText st_durum{this, "st_durum", "Yükleniyor..."};
    VersionText st_ver{this};
    PictureBox p_1{this, "p_1", "splash.png"};
    // The credits, which are hidden.
    u_statictext uo_2{
        this,
        "uo_2",
        {.fontsize = 12, .left = false, .center = true, .vtop = false, .vcenter = true}};
    MailText sle_1{this};

  protected:
    void window_clicked() override { requestClose(); }
};
