#pragma once
#include "runtime/window/picture_box.h"
#include "runtime/window/static_text.h"
#include "runtime/window/window.h"
#include "zadiz/app/version_text.h"

/// Shows what the program is doing while it starts.
class w_splash : public TheWindow<w_splash> {
  public:
    w_splash();

    /// Shows a text at once, whether or not events run.
    void setStatus(const QString& text);

    StaticText st_durum{this, "st_durum", "Yükleniyor..."};
    VersionText st_ver{this};
    PictureBox p_1{this, "p_1", "splash.png"};

  protected:
    void window_clicked() override { requestClose(); }
};
