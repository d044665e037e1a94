#pragma once
#include "runtime/window/line_edit.h"

/// The maker's mail address, which the user can mark and copy.
class MailText : public LineEdit {
  public:
    explicit MailText(QWidget* parent);
};
