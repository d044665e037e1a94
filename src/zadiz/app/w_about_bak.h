/*
 * Declares a window whose credits come in pairs: an odd-numbered text is a heading, and the
 * even-numbered one after it says who is credited.
 */
#pragma once
#include "runtime/window/hyperlink_text.h"
#include "runtime/window/picture_box.h"
#include "runtime/window/window.h"
#include "zadiz/app/mail_text.h"
#include "zadiz/app/version_text.h"

/// "Program Hakkında" with the credits in two columns. No command opens it.
class w_about_bak : public TheWindow<w_about_bak> {
  public:
    explicit w_about_bak(QWidget* parent);

    VersionText st_ver{this};
    MailText sle_1{this};
    // Has no initializer here, so the constructor must supply its text and address.
    HyperlinkText shl_1;
    // The second text of each pair starts without content and is filled by the constructor.
    StaticText st_1{this, "st_1", "Veri İşleme"}, st_2{this, "st_2"};
    StaticText st_3{this, "st_3", "Hat ve Ses Dosyaları "}, st_4{this, "st_4"};
    StaticText st_5{this, "st_5", "Meal Dosyaları"}, st_6{this, "st_6"};
    StaticText st_7{this, "st_7", "Dizayn ve Programlama"}, st_8{this, "st_8"};
    StaticText st_9{this, "st_9", "Test ve Uygulama"}, st_10{this, "st_10"};
    PictureBox p_1{this, "p_1", "splash.png"};

  protected:
    void window_clicked() override { requestClose(); }
};
