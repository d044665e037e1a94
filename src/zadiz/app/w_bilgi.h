#pragma once
#include "runtime/window/hyperlink_text.h"
#include "runtime/window/picture_box.h"
#include "runtime/window/text_box.h"
#include "runtime/window/window.h"
#include "zadiz/app/version_text.h"

/// Shows one text, such as the message of the day, until the user closes it.
class w_bilgi : public TheWindow<w_bilgi> {
  public:
    w_bilgi(QWidget* parent, const QString& message);

    TextBox mle_1{this, "mle_1"};
    VersionText st_ver{this};
    PictureBox p_1{this, "p_1", "zoretlogo2.png"};
    HyperlinkText shl_1;

  protected:
    void window_clicked() override { requestClose(); }
};
